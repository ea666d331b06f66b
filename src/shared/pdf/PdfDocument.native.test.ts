import { ALONE, draw, pressOn, readSurface } from '@/platform/testing/phoneViews'
import { holdClock, pass } from '@/platform/testing/phoneMotion'
import { breakPages, callFromPage, endPage, pageInFront } from '@/platform/testing/phonePages'
import { createElement } from 'react'
import { PdfDocument } from './PdfDocument'

const file = 'JVBERi0='
const RETRY = '請再試一次'
const offersRetry = () => readSurface(ALONE).includes(RETRY)
const isRead = () => pageInFront().given?.file === file

async function open() {
  let isShown = false
  // A plain function, because Expo doesn't accept a mock function of Jest here.
  await draw(createElement(PdfDocument, { file, onShown: () => void (isShown = true) }))
  await pass(1000)
  return () => isShown
}

beforeAll(holdClock)
afterEach(() => breakPages(false))

test('the web view has the document as soon as it starts', async () => {
  const isShown = await open()
  expect(isRead()).toBe(true)
  callFromPage('onShown')
  expect(isShown()).toBe(true)
  await pass(60_000)
  expect(offersRetry()).toBe(false)
})

test('offers to try again if the web view never starts', async () => {
  breakPages(true)
  await open()
  expect([isRead(), offersRetry()]).toEqual([false, false])
  await pass(20_000)
  expect(offersRetry()).toBe(true)
  breakPages(false)
  pressOn(ALONE, RETRY)
  await pass(1000)
  expect([isRead(), offersRetry()]).toEqual([true, false])
})

test('reloads a web view that the phone has removed, unless it is removed again at once', async () => {
  await open()
  for (const name of ['first', 'second']) {
    await pass(60_000)
    endPage()
    await pass(1000)
    expect([name, isRead(), offersRetry()]).toEqual([name, true, false])
  }
  const { tag } = pageInFront()
  endPage()
  await pass(60_000)
  expect([pageInFront().tag, offersRetry()]).toEqual([tag, true])
})
