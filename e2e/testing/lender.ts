import { expect, type APIRequestContext } from '@playwright/test'
import type { Settings } from '../../gateway/settings'
import type { Call, Switch } from '../../gateway/switches'

export type Lender = ReturnType<typeof lenderOf>

const GATEWAY = '/ovfmobilegateway/'

/** Steers the local gateway for one phone. Paths of the lender's own gateway are given without their beginning. */
export function lenderOf(request: APIRequestContext, expectFailure: (path: string) => void) {
  const full = (path: string) => (path.startsWith('/') ? path : GATEWAY + path)
  const done = async (reply: ReturnType<typeof request.post>) => expect((await reply).ok()).toBe(true)
  return {
    /** Calls end otherwise from now on. A "*" at the end of the path stands for the rest. */
    change(path: string, change: Omit<Switch, 'path'>) {
      expectFailure(full(path).replace('*', ''))
      return done(request.post('/test/switches', { data: { ...change, path: full(path) } }))
    },
    set: (settings: Partial<Settings>) => done(request.patch('/test/settings', { data: settings })),
    /** All is as it was before. */
    mend: () => done(request.delete('/test/switches')),
    /** Asks as the app does. */
    async ask(path: string, body: object, token = '') {
      const headers = { 'Accept-Language': 'en-US', Authorization: `Bearer ${token}` }
      const reply = await request.post(full(path), { data: body, headers })
      expect(reply.ok(), await reply.text()).toBe(true)
      return reply.json()
    },
    async calls(): Promise<Call[]> {
      return (await request.get('/test/calls')).json()
    },
    /** The paths that the phone has called, in their order. */
    async asked() {
      return (await this.calls()).map(({ path }) => path.replace(GATEWAY, ''))
    },
  }
}
