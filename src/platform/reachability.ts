import { addEventListener, configure, fetch } from '@react-native-community/netinfo'

// Left to itself the library asks a stranger's server every minute whether it can be reached.
configure({ reachabilityShouldRun: () => false })

/** Null means unknown. */
export const isConnected = async (): Promise<boolean | null> => (await fetch()).isConnected

export const onConnectionChange = (listener: (connected: boolean | null) => void): (() => void) =>
  addEventListener(state => listener(state.isConnected))

/** The phone's own, where it tells; mobile networks don't. */
export async function ipAddress(): Promise<string> {
  const { details } = await fetch()
  return details && 'ipAddress' in details ? String(details.ipAddress ?? '') : ''
}
