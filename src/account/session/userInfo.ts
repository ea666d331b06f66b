import { call } from 'typed-redux-saga'
import { showErrorDialog } from '@/shared/flow/sessionDialogs'
import { AccountService } from './accountService'

/** The customer and their accounts; nothing when they have none. It throws once it is said why it can't be read. */
export function* readUserInfo(jwt: string) {
  const { status, data } = yield* call(AccountService.getZolvaUserInfo, jwt)
  const userInfo = data?.userInfo
  if (Number(status.status) === 200 && (!userInfo || Array.isArray(userInfo.accountDetails))) return userInfo
  showErrorDialog({ serverError: true })
  throw new Error('NO_USER_INFO')
}
