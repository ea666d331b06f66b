import { phone } from './simulatedPhone'
import type { sessionAnalytics as phoneAnalytics } from './sessionAnalytics'

const record = async (...call: string[]) => void phone.recording.push(call.join(' '))

export const sessionAnalytics: typeof phoneAnalytics = {
  start: projectId => record('start', projectId),
  setScreenName: name => record('screen', name),
  async startNewSession(callback) {
    await record('session')
    callback(crypto.randomUUID())
  },
  setCustomUserId: id => record('user', id),
  setCustomSessionId: id => record('id', id),
  setTag: (name, value) => record('tag', name, value),
}
