import type { Action } from '@reduxjs/toolkit'
import { isUnread } from '@/account/inbox/openedMessages'
import { setZolvaLoginSuccess, setZolvaLogoutSuccess } from '@/account/zolvaSlice'
import {
  changeNotification,
  getNotificationById,
  getNotifications,
  getNotificationsSuccess,
  getOldNotificationById,
  loadingSelector,
  notificationInfoSelector,
  notificationSelector,
  removeNotificationById,
  updateNotificationLang,
} from '@/core/appSlice'
import { mockNavigationRef } from '@/core/content/testing/mockNavigationRef'
import { getCallsTo, eventually, gateway, goodAnswer, changeAnswers } from '@/core/content/testing/gatewaySetup'
import { runRootSaga, store } from '@/core/store'
import { STORAGES } from '@/core/tables/storageKeys'
import { i18n } from '@/i18n/translator'
import { device } from '@/platform/device'
import { phone } from '@/platform/simulatedPhone'
import { storage } from '@/platform/storage'
import { rootNotificationSaga } from './notificationSaga'
import { NotificationService } from './notificationService'

const { lender } = gateway
const INBOX = 'api/common/notifications'
const BUSY = 'The system is busy, please try again.'
const REFUSED = { body: { status: { status: 500, error: 'SERVER_ERROR' }, data: null } }

beforeAll(() => {
  i18n.changeLanguage('en')
  runRootSaga(rootNotificationSaga)
})
afterEach(() => jest.restoreAllMocks())
beforeEach(() => {
  lender.switches.length = 0
  store.dispatch(setZolvaLogoutSuccess())
  store.dispatch(getNotificationsSuccess([]))
  store.dispatch(removeNotificationById())
})

async function run(action: Action) {
  store.dispatch(action)
  await eventually(() => expect(loadingSelector(store.getState())).toBe(false))
}
const list = () => notificationInfoSelector(store.getState())
const unread = () => list().flatMap(message => (isUnread(message) ? message.id : []))
const remembered = async () => JSON.parse((await storage.get(STORAGES.NOTIFICATION_TUTORIAL)) ?? 'null')
const listing = (...ids: (string | number)[]) => {
  lender.switches.length = 0
  changeAnswers(goodAnswer(ids.map(id => ({ id, titleInAppEn: `No. ${id}` }))), INBOX)
}

test('a message is unread until it is opened, also after a restart', async () => {
  listing('12', 13, 'a')
  await run(getNotifications())
  expect(unread()).toEqual(['12', 13, 'a'])
  await run(changeNotification({ id: 12 }))
  expect(unread()).toEqual([13, 'a'])
  await eventually(async () => expect(await remembered()).toContainEqual({ id: '12', isRead: false }))

  store.dispatch(getNotificationsSuccess([]))
  listing(12, 'a')
  await run(getNotifications())
  expect(unread()).toEqual(['a'])

  listing()
  await run(getNotifications())
  expect(list()).toEqual([])
  expect(await remembered()).toEqual([])
})

test('opening a message by a link, before the list has loaded, keeps which others were opened', async () => {
  await storage.set(STORAGES.NOTIFICATION_TUTORIAL, JSON.stringify([{ isRead: false, id: 'a' }]))
  store.dispatch(changeNotification({ id: 'b' }))
  await eventually(async () => expect(await remembered()).toHaveLength(2))
  listing('a', 'b', 'c')
  await run(getNotifications())
  expect(unread()).toEqual(['c'])
})

test('stores no messages if the customer logs out while the list is loading', async () => {
  store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'token' }))
  listing('a')
  const read = storage.get
  const slow = jest.spyOn(storage, 'get').mockImplementation(async key => {
    const value = await read(key)
    if (key === STORAGES.NOTIFICATION_TUTORIAL) store.dispatch(setZolvaLogoutSuccess())
    return value
  })
  await run(getNotifications())
  expect(slow).toHaveBeenCalledWith(STORAGES.NOTIFICATION_TUTORIAL)
  expect(list()).toEqual([])
})

test('messages can be opened with full storage', async () => {
  phone.set({ isStorageFull: true })
  listing('a', 'b')
  await run(getNotifications())
  expect(unread()).toEqual(['a', 'b'])
  await run(changeNotification({ id: 'a' }))
  expect(unread()).toEqual(['b'])
})

test.each(['{', '{"id":1}', 'null', '[null,7]'])('the inbox loads with damaged data on the phone: %s', async text => {
  await storage.set(STORAGES.NOTIFICATION_TUTORIAL, text)
  listing('a')
  await run(getNotifications())
  expect(unread()).toEqual(['a'])
})

test.each([REFUSED, goodAnswer(null), { status: 500 }, { body: '' }, { body: '<html>' }])(
  'keeps the old list and shows an error if the answer is %j',
  async failure => {
    const { alerts } = mockNavigationRef()
    listing('a')
    await run(getNotifications())
    lender.switches.length = 0
    changeAnswers(failure, INBOX)
    await run(getNotifications())
    expect(list()).toHaveLength(1)
    expect(await remembered()).toHaveLength(1)
    await eventually(() => expect(alerts).toMatchObject([{ message: BUSY }]))
  },
)

describe('one message', () => {
  const [message] = lender.notifications
  const id = message!.id

  test('is requested with the access token, but without one if it is of the older kind', async () => {
    store.dispatch(setZolvaLoginSuccess({ authenticated: true, jwt: 'token' } as never))
    await run(getNotificationById(id))
    expect(notificationSelector(store.getState())).toMatchObject({ id, titleInAppEn: message?.titleInAppEn })
    await run(getOldNotificationById('1001'))
    expect(notificationSelector(store.getState())).toMatchObject({ id: '1001', titleEn: 'Good friends share rewards' })
    expect(lender.calls.map(({ headers }) => headers.authorization)).toEqual(['Bearer token', undefined])
  })

  const withdrawn = lender.notifications.find(({ isWithdrawn }) => isWithdrawn)!.id
  test.each([
    ['was withdrawn', getNotificationById(withdrawn), {}],
    ['is unknown', getOldNotificationById('7'), {}],
    ['comes as a web page', getNotificationById(id), { body: '<html>' }],
  ])('that %s is not shown, and an error appears', async (_name, action, change) => {
    const { alerts } = mockNavigationRef()
    changeAnswers(change, `${INBOX}/${id}`)
    await run(action)
    await eventually(() => expect(alerts.map(({ message }) => message)).toContain(BUSY))
    expect(notificationSelector(store.getState())).toBeNull()
  })

  test("can't start another request, such as a logout, through a forged id", async () => {
    await NotificationService().getNotificationById('token', '../user/signOut')
    expect(() => NotificationService().updateNotificationClickCount('..')).toThrow()
    expect(lender.calls.map(({ path }) => path)).toEqual([`/ovfmobilegateway/${INBOX}/../user/signOut`])
    expect(getCallsTo('/signOut').map(({ status }) => status)).toEqual([404])
  })
})

test("sets the language of push messages to the app's language", async () => {
  store.dispatch(updateNotificationLang())
  const id = await device.uniqueId()
  await eventually(() => expect(lender.pushLanguages.get(id)).toBe('en_US'))
})
