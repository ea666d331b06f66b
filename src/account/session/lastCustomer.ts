import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import { pick } from '@/core/pick'
import { credentials } from '@/platform/credentials'

const SERVICE = 'ovUserInfo'

const FIELDS = ['sex', 'surnameEn', 'surnameCn', 'givenNameEn', 'givenNameChi', 'mobile'] as const

/** Who logged in last on this device. The login screen greets them by name. */
export type LastCustomer = Partial<Pick<ZolvaUserInfo, 'username' | (typeof FIELDS)[number]>>

export const lastCustomer = {
  async read(): Promise<LastCustomer | null> {
    try {
      const stored = await credentials.get(SERVICE)
      return stored && JSON.parse(stored.password)
    } catch (error) {
      captureErrorWithExtraData(error)
      return null
    }
  },
  keep(username: string, userInfo: ZolvaUserInfo) {
    return credentials.set(username, JSON.stringify({ username, ...pick(userInfo, FIELDS) }), SERVICE)
  },
  forget: () => credentials.remove(SERVICE),
  /** For a phone without room for the next one, who would type their password into the account of the last. */
  async forgetOthers(username: string) {
    const last = await lastCustomer.read()
    if (last?.username !== username) await lastCustomer.forget().catch(captureErrorWithExtraData)
  },
}
