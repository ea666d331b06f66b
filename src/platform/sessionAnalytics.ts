import type * as Clarity from '@microsoft/react-native-clarity'
import { loadModule } from './sharedCode'

// The library is loaded at the first call, because most builds record nothing.
const clarity = (): Promise<typeof Clarity> => loadModule(() => import('@microsoft/react-native-clarity'))

/** Records how the app is used in a session, with Microsoft Clarity. */
export const sessionAnalytics = {
  async start(projectId: string) {
    const { initialize, LogLevel } = await clarity()
    initialize(projectId, { logLevel: LogLevel.None })
  },
  async setScreenName(name: string) {
    await (await clarity()).setCurrentScreenName(name)
  },
  /** Ends the current recording and starts a new one. `callback` gets the ID of the new session. */
  async startNewSession(callback: (id: string) => void) {
    await (await clarity()).startNewSession(id => callback(String(id)))
  },
  async setCustomUserId(id: string) {
    await (await clarity()).setCustomUserId(id)
  },
  async setCustomSessionId(id: string) {
    await (await clarity()).setCustomSessionId(id)
  },
  async setTag(name: string, value: string) {
    await (await clarity()).setCustomTag(name, value)
  },
}
