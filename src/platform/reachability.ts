import { addEventListener, configure, fetch } from '@react-native-community/netinfo'

// By default the library contacts a foreign server every minute to test the connection.
configure({ reachabilityShouldRun: () => false })

/** Returns whether the phone has a network connection, or null if that is unknown. */
export const isConnected = async (): Promise<boolean | null> => (await fetch()).isConnected

/**
 * Calls `listener` with whether the phone has a network connection, and again after each change. Null means unknown.
 * Returns a function that removes the listener.
 */
export const onConnectionChange = (listener: (connected: boolean | null) => void): (() => void) =>
  addEventListener(state => listener(state.isConnected))

/**
 * Returns the phone's IP address in the local network. Returns an empty text if the phone doesn't report it, as in
 * mobile networks.
 */
export async function getIpAddress(): Promise<string> {
  const { details } = await fetch()
  return details && 'ipAddress' in details ? String(details.ipAddress ?? '') : ''
}
