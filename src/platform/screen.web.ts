import { Dimensions } from 'react-native'

/** Returns the size of the browser's window, which is the screen of the simulated phone. */
export const getScreenSize = () => Dimensions.get('window')

export const measureAndroidScreen = async (): Promise<{ width: number; isTablet: boolean } | undefined> => undefined
