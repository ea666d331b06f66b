import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import { pick } from '@/core/pick'
import { credentials } from '@/platform/credentials'

const SERVICE = 'ovUserInfo'

const FIELDS = ['sex', 'surnameEn', 'surnameCn', 'givenNameEn', 'givenNameChi', 'mobile'] as const

/** The customer who was last logged in on this device. The login screen greets them by name. */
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
  /**
   * Forgets the last customer, unless it is `username`.
   * Call it when the phone's storage is full and can't keep the new customer. Otherwise the login screen still names
   * the last one, and the new customer enters their password for the wrong account.
   */
  async forgetOthers(username: string) {
    const last = await lastCustomer.read()
    if (last?.username !== username) await lastCustomer.forget().catch(captureErrorWithExtraData)
  },
}
