/*
 * Launches iAM Smart with a simulated lender and a simulated phone, then compares the links that
 * the phone has recorded. The saga has to run before the first launch, because launchIAMSmart
 * waits for the ticket that the saga requests.
 */
import { gateway, changeAnswers } from '@/core/content/testing/gatewaySetup'
import { runRootSaga, store } from '@/core/store'
import { waitForNetworkSearch } from '@/platform/networkSearch'
import { phone } from '@/platform/simulatedPhone'
import { settings } from '@/platform/settings'
import { iAMSmartSaga } from './iAMSmartSaga'
import { launchIAMSmart } from './launchIAMSmart'

beforeAll(() => void runRootSaga(iAMSmartSaga))
// Empties the phone's own array in place, so that a test sees only the links it has opened itself.
beforeEach(() => void (phone.opened.length = 0))
afterAll(waitForNetworkSearch)

const scheme = settings.iamSmartUrlScheme
const WAYS_BACK = {
  'ios-phone': `source=App_Link&clientRedirectURI=${settings.iamSmartClientRedirectUri}`,
  'android-phone': 'source=App_Package&packageName=hk.orvane.tallyra&activityClass=hk.orvane.tallyra.MainActivity',
} as const

test.each(['ios-phone', 'android-phone'] as const)(
  'on an %s iAM Smart gets the parameters to return with, and a new state each time',
  async device => {
    phone.set({ device })
    phone.answer('iamSmart', 'left')
    phone.answer('iamSmart', 'left')
    changeAnswers({ body: { status: { status: '200' }, data: 'T' } }, 'api/idv/requestIamSmarTicket')
    expect([await launchIAMSmart(), await launchIAMSmart()]).toEqual([true, true])
    const states = phone.opened.map(address => {
      // The state is random and comes last in the link, so cutting it off leaves a start that can
      // be compared exactly.
      const [start, state] = address.split('&state=')
      expect(start).toBe(`${scheme}v2_anon_form-filling?ticketID=T&${WAYS_BACK[device]}`)
      return state
    })
    // Two equal states would leave a set of size 1.
    expect(new Set(states).size).toBe(2)
  },
)

// An HTTP error, an error status inside the body, and a body that isn't JSON must all end the same
// way.
test.each([{ status: 500 }, { body: { status: { status: 400 } } }, { body: '<html>' }])(
  'iAM Smart does not open without a ticket (%j)',
  async change => {
    changeAnswers(change, 'api/idv/requestIamSmarTicket')
    expect(await launchIAMSmart()).toBe(false)
    expect(phone.opened).toEqual([])
    expect(store.getState().app.loading).toBe(false)
    expect(gateway.lender.calls).toHaveLength(1)
  },
)
