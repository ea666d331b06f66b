import { useEffect, useState } from 'react'
import { lastCustomer, type LastCustomer } from '@/account/session/lastCustomer'
import { userInfoSelector, usernameSelector } from '@/account/zolvaSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { useAppSelector } from '@/core/store'

/**
 * Returns the customer who was last logged in on this device:
 * - `username`: empty if no customer is remembered
 * - `records`: the customer's name and title, for `formatSalutation`
 * - `isRead`: false until the phone's storage has been read
 * - `clear`: removes the customer from the phone's storage. Also dispatch `resetZolvaLogout`, which removes them from
 *   the redux store
 */
export function useRememberedCustomer() {
  const username = useAppSelector(usernameSelector)
  const userInfo = useAppSelector(userInfoSelector)
  const [stored, setStored] = useState<LastCustomer | null>()
  useEffect(() => void lastCustomer.read().then(setStored), [])

  function clear() {
    setStored(null)
    lastCustomer.clear().catch(captureErrorWithExtraData)
  }
  return {
    isRead: stored !== undefined,
    username: (username && userInfo ? username : stored?.username) ?? '',
    records: [userInfo, stored].filter(person => !!person),
    clear,
  }
}

const TITLES: Record<string, string> = { M: 'Mr. ', F: 'Ms. ' }

/**
 * Returns the customer's title and English surname, such as "Ms. Chan". If the surname is missing, uses the given name.
 * An empty surname doesn't count as missing.
 * All `records` are about this customer. Title and name each come from the first record that has one.
 */
export function formatSalutation(records: LastCustomer[]) {
  const sex = records.find(person => person.sex)?.sex
  const names = records.flatMap(({ surnameEn, givenNameEn }) => [surnameEn, givenNameEn])
  return (TITLES[sex ?? ''] ?? '') + (names.find(name => name != null) ?? '')
}
