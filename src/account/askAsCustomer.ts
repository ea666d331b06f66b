import { cancel, select } from 'typed-redux-saga'
import { changeLoading } from '@/core/appSlice'
import { ask, type AskOptions } from '@/core/ask'
import type { Answer } from '@/core/gateway/answers'
import { store } from '@/core/store'
import { jwtSelector } from './zolvaSlice'

/** Asks the lender for the customer. Who has logged out meanwhile hears nothing more of it: the workflow ends. */
export function* askAsCustomer<Data>(send: (token: string) => Promise<Answer<Data>>, options?: AskOptions) {
  const token = yield* select(jwtSelector)
  const answer = yield* ask(() => send(token), options)
  if (token !== (yield* select(jwtSelector))) {
    // Nobody goes on who could take it away.
    if (options?.overlay === 'untilDone') store.dispatch(changeLoading(false))
    yield* cancel()
  }
  return answer
}
