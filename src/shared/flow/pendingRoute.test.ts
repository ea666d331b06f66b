import { followPending } from './pendingRoute'

const home = {}
const landing = { currentRouteCanLogin: true }
const accountHome = { currentRouteCanLogin: true, isSubsequentRoute: true }

const transaction = 'ZolvaTransaction'
const now = (notiRoute: typeof transaction | 'ContactUs' | 'ZolvaRegistration') => ({ notiRoute })
const afterLogin = { notiSubsequentRoute: 'ZolvaStatement' } as const

test.each([
  ['home leads to the account area', home, now(transaction), 'Zolva', now(transaction)],
  ['home opens other screens', home, now('ContactUs'), 'ContactUs', {}],
  ['home leaves what waits for a login', home, afterLogin, undefined, undefined],
  ['the landing page asks for a login', landing, now(transaction), 'ZolvaLogin', { notiSubsequentRoute: transaction }],
  ['the landing page opens what comes in place of a login', landing, now('ZolvaRegistration'), 'ZolvaRegistration', {}],
  ['whoever has logged in needs no registration', accountHome, now('ZolvaRegistration'), 'ZolvaHome', {}],
  ['the landing page leaves other screens to home', landing, now('ContactUs'), 'HomeScreen', now('ContactUs')],
  ['the account home opens what waited for the login', accountHome, afterLogin, 'ZolvaStatement', {}],
  ['the account home opens the latest', accountHome, { ...now(transaction), ...afterLogin }, transaction, {}],
  ['the account home leaves other screens to home', accountHome, now('ContactUs'), 'HomeScreen', now('ContactUs')],
  ['nothing is pending', accountHome, {}, undefined, undefined],
])('%s', (_, screen, pending, goTo, left) => {
  const step = followPending(pending, screen)
  expect(step?.goTo).toBe(goTo)
  expect(step?.left).toEqual(left)
})
