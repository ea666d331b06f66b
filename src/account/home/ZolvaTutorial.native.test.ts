import { render, pressWithoutTouch, waitUntil } from '@/platform/testing/renderer'
import { getOpenModalTexts } from '@/platform/testing/nativeWindows'
import { createElement, type RefObject } from 'react'
import type { View } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { i18n } from '@/i18n/translator'
import { ZolvaTutorial } from './ZolvaTutorial'

const target = {
  current: { measureInWindow: (answer: (...place: number[]) => void) => answer(40, 200, 100, 40) },
} as RefObject<View | null>
const targets = {
  availableCreditLimit: target,
  creditLimit: target,
  fundTransfer: target,
  increaseCreditLimit: target,
  repaymentQR: target,
  repaymentCode: target,
}

test('shows each step when the button is pressed, and closes after the last one', async () => {
  const tour = createElement(ZolvaTutorial, { targets, onDismiss() {} })
  await render(createElement(SafeAreaProvider, { initialMetrics: initialWindowMetrics }, tour))
  for (const [words, button] of [
    ['tot_cre_lim', 'next'],
    ['click_2_transfer', 'transaction_button'],
    ['repayment_tutorial_text', 'transaction_button'],
  ] as const) {
    const isShown = () => getOpenModalTexts().some(text => text.includes(i18n.t(`zolva:${words}`)))
    await waitUntil(isShown)
    expect([words, isShown()]).toEqual([words, true])
    pressWithoutTouch(1, i18n.t(`zolva:${button}`))
  }
  await waitUntil(() => !getOpenModalTexts().length)
  expect(getOpenModalTexts()).toEqual([])
})
