import { Dimensions } from 'react-native'
import { device } from './device'
import { getLenderModule } from './lenderModules'

/** Returns the size of the whole screen in points, system bars included. */
export const getScreenSize = () => Dimensions.get('screen')

/**
 * Returns the `width` of an Android screen in points, and whether the phone is a tablet by the lender's own rule.
 * Returns undefined on iOS, and if the build lacks the lender's native module. Rejects if the module fails.
 */
export async function measureAndroidScreen() {
  const measure = device.platform === 'android' ? getLenderModule('OvfModule') : undefined
  if (!measure) return undefined
  const [width, isTablet] = await Promise.all([measure.getScreenWidth(), measure.isTablet()])
  return { width, isTablet }
}
