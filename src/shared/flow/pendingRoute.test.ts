import { resolvePendingRoute } from './pendingRoute'

const home = {}
const landing = { currentRouteCanLogin: true }
const accountHome = { currentRouteCanLogin: true, isSubsequentRoute: true }

const transaction = 'ZolvaTransaction'
const now = (notiRoute: typeof transaction | 'ContactUs' | 'ZolvaRegistration') => ({ notiRoute })
const afterLogin = { notiSubsequentRoute: 'ZolvaStatement' } as const

test.each([
  ['the home screen first opens the account area', home, now(transaction), 'Zolva', now(transaction)],
  ['the home screen opens screens outside the account area', home, now('ContactUs'), 'ContactUs', {}],
  ['the home screen ignores a route that waits for a login', home, afterLogin, undefined, undefined],
  [
    'the landing screen opens the login, and the route waits for it',
    landing,
    now(transaction),
    'ZolvaLogin',
    { notiSubsequentRoute: transaction },
  ],
  ['the landing screen opens a screen for visitors', landing, now('ZolvaRegistration'), 'ZolvaRegistration', {}],
  ['the account home ignores a screen for visitors', accountHome, now('ZolvaRegistration'), 'ZolvaHome', {}],
  [
    'the landing screen leaves other screens to the home screen',
    landing,
    now('ContactUs'),
    'HomeScreen',
    now('ContactUs'),
  ],
  ['the account home opens a route that waited for the login', accountHome, afterLogin, 'ZolvaStatement', {}],
  [
    'the account home opens the newer of two routes',
    accountHome,
    { ...now(transaction), ...afterLogin },
    transaction,
    {},
  ],
  [
    'the account home leaves other screens to the home screen',
    accountHome,
    now('ContactUs'),
    'HomeScreen',
    now('ContactUs'),
  ],
  ['no screen opens if no route is pending', accountHome, {}, undefined, undefined],
])('%s', (_, screen, pending, goTo, remaining) => {
  const step = resolvePendingRoute(pending, screen)
  expect(step?.goTo).toBe(goTo)
  expect(step?.remaining).toEqual(remaining)
})
