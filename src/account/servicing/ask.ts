import { call, put, select } from 'typed-redux-saga'
import { showAlert } from '@/core/alerts'
import { stopIfEnded } from '@/account/session/stopIfEnded'
import { jwtSelector } from '@/account/zolvaSlice'
import { changeLoading } from '@/core/appSlice'
import type { ApiResponse } from '@/core/gateway/httpService'

type Reply<T> = ApiResponse<T | null> | undefined

/** Asks the gateway for the customer, under the overlay. No reply comes when the call fails: then the client tells why. */
export function* ask<Answer>(send: (token: string) => Promise<Answer>) {
  const jwt = yield* select(jwtSelector)
  let answer: Answer | undefined
  yield* put(changeLoading(true))
  try {
    answer = yield* call(send, jwt)
  } catch {
    // The client tells why.
  }
  // Not in a `finally`: a step there would wake a cancelled handler again, and its guard takes the overlay away.
  yield* put(changeLoading(false))
  yield* stopIfEnded(jwt)
  return answer
}

export const isGood = (reply: Reply<unknown>) => Number(reply?.status?.status) === 200

export const dataOf = <T>(reply: Reply<T>) => (isGood(reply) ? reply?.data : undefined)

/** For a reply that was not good. */
export const tellRefusal = (reply: Reply<unknown>) => reply && showAlert({ message: 'common:SERVER_ERROR' })
