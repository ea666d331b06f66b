import { Dimensions } from 'react-native'
import { device } from './device'
import { lenderModule } from './lenderModules'

/** The whole screen, system bars included. */
export const screenSize = () => Dimensions.get('screen')

/** The lender's own measure of an Android screen; nothing where there is none. */
export async function measureScreen() {
  const measure = device.platform === 'android' ? lenderModule('OvfModule') : undefined
  if (!measure) return undefined
  const [width, isTablet] = await Promise.all([measure.getScreenWidth(), measure.isTablet()])
  return { width, isTablet }
}
