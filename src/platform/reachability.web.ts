import { addListeners } from './htmlDocument'
import { phone } from './simulatedPhone'

const connected = () => phone.conditions.online && globalThis.navigator?.onLine !== false

export const isConnected = async (): Promise<boolean | null> => connected()

/**
 * Tells `listener` whether the phone is online: at once, and whenever that may have changed. The phone is offline if
 * `phone.conditions.online` is false, or if the browser is offline. Returns a function that removes the listener.
 */
export function onConnectionChange(listener: (connected: boolean | null) => void): () => void {
  const report = () => listener(connected())
  const stops = [phone.on('conditions', report), addListeners(globalThis, ['online', 'offline'], report)]
  // On phones the listener also gets the current state first.
  report()
  return () => stops.forEach(stop => stop())
}

export const getIpAddress = async () => phone.conditions.ipAddress
