import { useEffect, useState } from 'react'
import { lastCustomer, type LastCustomer } from '@/account/session/lastCustomer'
import { userInfoSelector, usernameSelector } from '@/account/zolvaSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { useAppSelector } from '@/core/store'

/** Who logged in last, since the start or before it. It takes a moment until that is known. */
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

/** The title and the name, in English for everybody. The first who has them counts. */
export function addressOf(people: LastCustomer[]) {
  const sex = people.find(person => person.sex)?.sex
  const names = people.flatMap(({ surnameEn, givenNameEn }) => [surnameEn, givenNameEn])
  return (TITLES[sex ?? ''] ?? '') + (names.find(name => name != null) ?? '')
}
