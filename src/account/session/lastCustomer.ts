import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import type { ZolvaUserInfo } from '@/core/records/accountHolder'
import { pick } from '@/core/pick'
import { credentials } from '@/platform/credentials'

const SERVICE = 'ovUserInfo'

const FIELDS = ['sex', 'surnameEn', 'surnameCn', 'givenNameEn', 'givenNameChi', 'mobile'] as const

/** The customer who was last logged in on this device. The login screen greets them by name. */
export type LastCustomer = Partial<Pick<ZolvaUserInfo, 'username' | (typeof FIELDS)[number]>>

/** Reads, stores and removes the last customer in the phone's secure storage. */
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
  store(username: string, userInfo: ZolvaUserInfo) {
    return credentials.set(username, JSON.stringify({ username, ...pick(userInfo, FIELDS) }), SERVICE)
  },
  clear: () => credentials.remove(SERVICE),
  /**
   * Removes the last customer, unless it is `username`.
   * Call it if the new customer couldn't be stored, for example because the storage is full. Otherwise the login screen
   * would still greet the last one, and the new customer would enter their password for the wrong account.
   */
  async clearUnless(username: string) {
    const last = await lastCustomer.read()
    if (last?.username !== username) await lastCustomer.clear().catch(captureErrorWithExtraData)
  },
}
