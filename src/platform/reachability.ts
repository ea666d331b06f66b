import { addEventListener, fetch as readConnection } from '@react-native-community/netinfo'

/** Null means unknown. */
export const isConnected = async (): Promise<boolean | null> => (await readConnection()).isConnected

export const onConnectionChange = (listener: (connected: boolean | null) => void): (() => void) =>
  addEventListener(state => listener(state.isConnected))
