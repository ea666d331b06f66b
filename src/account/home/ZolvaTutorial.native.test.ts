import { draw, pressOn, waitUntil } from '@/platform/testing/phoneViews'
import { windowsShown } from '@/platform/testing/phoneWindows'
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
  await draw(createElement(SafeAreaProvider, { initialMetrics: initialWindowMetrics }, tour))
  for (const [words, button] of [
    ['tot_cre_lim', 'next'],
    ['click_2_transfer', 'transaction_button'],
    ['repayment_tutorial_text', 'transaction_button'],
  ] as const) {
    const isShown = () => windowsShown().some(text => text.includes(i18n.t(`zolva:${words}`)))
    await waitUntil(isShown)
    expect([words, isShown()]).toEqual([words, true])
    pressOn(1, i18n.t(`zolva:${button}`))
  }
  await waitUntil(() => !windowsShown().length)
  expect(windowsShown()).toEqual([])
})
