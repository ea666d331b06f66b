import { listen } from './page'
import { phone } from './pretendedPhone'

const connected = () => phone.conditions.online && globalThis.navigator?.onLine !== false

export const isConnected = async (): Promise<boolean | null> => connected()

export function onConnectionChange(listener: (connected: boolean | null) => void): () => void {
  const tell = () => listener(connected())
  const stops = [phone.on('conditions', tell), listen(globalThis, ['online', 'offline'], tell)]
  // As on the phone, the listener learns the present state first.
  tell()
  return () => stops.forEach(stop => stop())
}

export const ipAddress = async () => phone.conditions.ipAddress
