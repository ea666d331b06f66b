import { cancel, select, type SagaGenerator } from 'typed-redux-saga'
import { changeLoading } from '@/core/appSlice'
import { ask, type AskOptions } from '@/core/ask'
import { commit, type CommitOptions } from '@/core/commit'
import type { Answer } from '@/core/gateway/answers'
import { store } from '@/core/store'
import { jwtSelector } from './zolvaSlice'

export type Send<Data> = (token: string) => Promise<Answer<Data>>

/** Asks the lender for the customer. Who has logged out meanwhile hears nothing more of it: the workflow ends. */
export const askAsCustomer = <Data>(send: Send<Data>, options?: AskOptions) =>
  whileLoggedIn(token => ask(() => send(token), options), options)

/** The same for what moves money or sends a form. */
export const commitAsCustomer = <Data>(send: Send<Data>, options: CommitOptions) =>
  whileLoggedIn(token => commit(() => send(token), options), options)

function* whileLoggedIn<Data>(question: (token: string) => SagaGenerator<Answer<Data>>, options?: AskOptions) {
  const token = yield* select(jwtSelector)
  const answer = yield* question(token)
  if (token !== (yield* select(jwtSelector))) {
    // Nobody goes on who could take it away.
    if (options?.overlay === 'untilDone') store.dispatch(changeLoading(false))
    yield* cancel()
  }
  return answer
}
