import { Dimensions } from 'react-native'

/** The pretended phone's screen is the window. */
export const screenSize = () => Dimensions.get('window')

export const measureScreen = async (): Promise<{ width: number; isTablet: boolean } | undefined> => undefined
