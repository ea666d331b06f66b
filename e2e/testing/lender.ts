import { expect, type APIRequestContext } from '@playwright/test'
import type { Settings } from '../../gateway/settings'
import type { LoggedRequest, Switch } from '../../gateway/switches'

export type Lender = ReturnType<typeof createLenderControl>

const GATEWAY = '/ovfmobilegateway/'

/**
 * Returns functions that control what the local gateway answers to one phone. `request` must send the ID of this phone
 * as `X-DEVICE-ID`. The paths that the functions take may leave out `/ovfmobilegateway/`. `expectFailure` is called
 * with each path whose answers the test changes, because requests to it may then fail.
 */
export function createLenderControl(request: APIRequestContext, expectFailure: (path: string) => void) {
  const toFullPath = (path: string) => (path.startsWith('/') ? path : GATEWAY + path)
  const expectOk = async (reply: ReturnType<typeof request.post>) => expect((await reply).ok()).toBe(true)
  return {
    /**
     * Changes the gateway's answers to this path from now on, for example to `{ status: 500 }`. Also allows requests to
     * the path to fail. A "*" at the end of the path stands for any ending.
     */
    changeAnswer(path: string, change: Omit<Switch, 'path'>) {
      expectFailure(toFullPath(path).replace('*', ''))
      return expectOk(request.post('/test/switches', { data: { ...change, path: toFullPath(path) } }))
    },
    /** Changes some settings of the gateway. */
    changeSettings: (settings: Partial<Settings>) => expectOk(request.patch('/test/settings', { data: settings })),
    /** Takes back all changes of answers and settings. */
    resetChanges: () => expectOk(request.delete('/test/switches')),
    /** Sends a POST request, and returns the answer's body. `token` is that of a login. Fails after an error status. */
    async send(path: string, body: object, token = '') {
      const headers = { 'Accept-Language': 'en-US', Authorization: `Bearer ${token}` }
      const reply = await request.post(toFullPath(path), { data: body, headers })
      expect(reply.ok(), await reply.text()).toBe(true)
      return reply.json()
    },
    /** Returns the latest requests to the phone's lender, up to 1000, in their order. Includes those of `send`. */
    async getCalls(): Promise<LoggedRequest[]> {
      return (await request.get('/test/calls')).json()
    },
    /** Returns the paths of `getCalls`, without `/ovfmobilegateway/`. */
    async getCalledPaths() {
      return (await this.getCalls()).map(({ path }) => path.replace(GATEWAY, ''))
    },
  }
}
