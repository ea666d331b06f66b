import { call, put, select } from 'typed-redux-saga'
import { showAlert } from '@/shared/notices/alerts'
import { activeAccountSelector, jwtSelector } from '@/account/zolvaSlice'
import { changeLoading } from '@/app/appSlice'
import type { ApiResponse } from '@/core/gateway/httpService'

type Reply<T> = ApiResponse<T | null> | undefined

/** Asks the gateway for the customer, under the overlay. No reply comes when the call fails: then the client tells why. */
export function* ask<Answer>(send: (token: string) => Promise<Answer>) {
  yield* put(changeLoading(true))
  try {
    return yield* call(send, yield* select(jwtSelector))
  } catch {
    return undefined
  } finally {
    yield* put(changeLoading(false))
  }
}

export const isGood = (reply: Reply<unknown>) => Number(reply?.status.status) === 200

export const dataOf = <T>(reply: Reply<T>) => (isGood(reply) ? reply?.data : undefined)

/** For a reply that was not good. */
export const tellRefusal = (reply: Reply<unknown>) => reply && showAlert({ message: 'common:SERVER_ERROR' })

/** The number of the account on screen. */
export function* selectAccountNo() {
  return (yield* select(activeAccountSelector))?.account ?? ''
}
