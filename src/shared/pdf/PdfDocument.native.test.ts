import { RENDER_SURFACE, render, pressWithoutTouch, getSurfaceText } from '@/platform/testing/renderer'
import { stopClock, advanceTime } from '@/platform/testing/timeAndAnimations'
import {
  keepDomComponentsBlank,
  callDomComponentProp,
  endWebPageProcess,
  getWebPage,
} from '@/platform/testing/webViews'
import { createElement } from 'react'
import { PdfDocument } from './PdfDocument'

const file = 'JVBERi0='
const RETRY = '請再試一次'
const offersRetry = () => getSurfaceText(RENDER_SURFACE).includes(RETRY)
const isRead = () => getWebPage().domProps?.file === file

async function open() {
  let isShown = false
  // A plain function, because Expo doesn't accept a mock function of Jest here.
  await render(createElement(PdfDocument, { file, onShown: () => void (isShown = true) }))
  await advanceTime(1000)
  return () => isShown
}

beforeAll(stopClock)
afterEach(() => keepDomComponentsBlank(false))

test('the web view has the document as soon as it starts', async () => {
  const isShown = await open()
  expect(isRead()).toBe(true)
  callDomComponentProp('onShown')
  expect(isShown()).toBe(true)
  await advanceTime(60_000)
  expect(offersRetry()).toBe(false)
})

test('offers to try again if the web view never starts', async () => {
  keepDomComponentsBlank(true)
  await open()
  expect([isRead(), offersRetry()]).toEqual([false, false])
  await advanceTime(20_000)
  expect(offersRetry()).toBe(true)
  keepDomComponentsBlank(false)
  pressWithoutTouch(RENDER_SURFACE, RETRY)
  await advanceTime(1000)
  expect([isRead(), offersRetry()]).toEqual([true, false])
})

test('reloads a web view that the phone has removed, unless it is removed again at once', async () => {
  await open()
  for (const name of ['first', 'second']) {
    await advanceTime(60_000)
    endWebPageProcess()
    await advanceTime(1000)
    expect([name, isRead(), offersRetry()]).toEqual([name, true, false])
  }
  const { tag } = getWebPage()
  endWebPageProcess()
  await advanceTime(60_000)
  expect([getWebPage().tag, offersRetry()]).toEqual([tag, true])
})
