import { cancel, select } from 'typed-redux-saga'
import { jwtSelector } from '@/account/zolvaSlice'

/** Ends the workflow when the customer has logged out since it began. What it was waiting for is nobody's now. */
export function* stopIfEnded(jwt: string) {
  if (jwt !== (yield* select(jwtSelector))) yield* cancel()
}
