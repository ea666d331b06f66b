import { useEffect, useState } from 'react'
import { lastCustomer, type LastCustomer } from '@/account/session/lastCustomer'
import { userInfoSelector, usernameSelector } from '@/account/zolvaSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { useAppSelector } from '@/core/store'

/** Returns the customer who was last logged in on this device. `isRead` is false until the stored one has been read. */
export function useRememberedCustomer() {
  const username = useAppSelector(usernameSelector)
  const userInfo = useAppSelector(userInfoSelector)
  const [stored, setStored] = useState<LastCustomer | null>()
  useEffect(() => void lastCustomer.read().then(setStored), [])

  function forget() {
    setStored(null)
    lastCustomer.forget().catch(captureErrorWithExtraData)
  }
  return {
    isRead: stored !== undefined,
    username: (username && userInfo ? username : stored?.username) ?? '',
    people: [userInfo, stored].filter(person => !!person),
    forget,
  }
}

const TITLES: Record<string, string> = { M: 'Mr. ', F: 'Ms. ' }

/**
 * Returns the customer's title and English name, such as "Ms. Chan". `people` are records of the same customer: the
 * first that has a field is used.
 */
export function formatSalutation(people: LastCustomer[]) {
  const sex = people.find(person => person.sex)?.sex
  const names = people.flatMap(({ surnameEn, givenNameEn }) => [surnameEn, givenNameEn])
  return (TITLES[sex ?? ''] ?? '') + (names.find(name => name != null) ?? '')
}
