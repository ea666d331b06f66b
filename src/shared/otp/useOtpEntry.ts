import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { showAlert } from '@/core/alerts'
import type { Failure } from '@/core/gateway/answers'
import { goBack } from '@/core/navigation'
import { ANSWER_CODES } from '@/core/tables/resultCodes'
import { useWhenSettled } from '@/core/whenSettled'
import type { TextKey } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'
import { tellFailure } from './otpAlerts'
import type { CountDownHandle } from './OtpCountDown'
import { CODE_LENGTH } from './OtpField'

/** What became of a code. "told": the customer has read why nothing came of it. */
export type Verdict = 'good' | 'wrong' | 'expired' | 'failed' | 'told'

const VERDICTS: Partial<Record<string, Verdict>> = {
  [ANSWER_CODES.WRONG_CODE]: 'wrong',
  [ANSWER_CODES.EXPIRED_CODE]: 'expired',
}
export const verdictOf = ({ code = '' }: Failure): Verdict => VERDICTS[code] ?? 'failed'

type Flow = {
  verify: (code: string, answer: (verdict: Verdict) => void) => void
  resend: (answer: (isSent: boolean) => void) => void
}

const STATUS: Partial<Record<Verdict, TextKey>> = {
  wrong: 'common:password_invalid',
  expired: 'common:password_expired',
}

/** What all pages for a one-time password do: take six digits, send them once, tell the verdict, ask for a new code. */
export function useOtpEntry({ verify, resend }: Flow) {
  const [code, setCode] = useState('')
  const [verdict, setVerdict] = useState<Verdict>()
  const stage = useRef<'typing' | 'sent' | 'used'>('typing')
  const field = useRef<TextInput>(null)
  const countDown = useRef<CountDownHandle>(null)

  const whenSettled = useWhenSettled()
  const focusWhenSettled = useCallback(() => whenSettled(() => field.current?.focus()), [whenSettled])

  /** The code can't be used any more. */
  const dropCode = useCallback(() => {
    stage.current = 'typing'
    setCode('')
    setVerdict(undefined)
    countDown.current?.clearTimer()
  }, [])

  useFocusEffect(
    useCallback(() => {
      // The code was good, and yet the customer is here again: the flow could not go on.
      if (stage.current === 'used') dropCode()
      focusWhenSettled()
    }, [dropCode, focusWhenSettled]),
  )

  function askForNewCode() {
    dropCode()
    resend(isSent => {
      if (!isSent) return
      countDown.current?.startTimer()
      field.current?.focus()
    })
  }

  function tellExpiry() {
    if (stage.current !== 'typing') return
    setVerdict('expired')
    field.current?.blur()
    showAlert(
      {
        header: 'common:password_expired',
        message: 'mobileVerification:has_been_expired',
        primaryBtnTitle: 'common:resend',
        secondaryBtnTitle: 'common:back',
      },
      {
        primaryBtnOnClick() {
          goBack()
          askForNewCode()
        },
        secondaryBtnOnClick() {
          goBack()
          goBack()
        },
        showCloseIcon: false,
      },
    )
  }

  function judge(next: Verdict) {
    stage.current = next === 'good' ? 'used' : 'typing'
    setVerdict(next)
    if (next === 'wrong') {
      setCode('')
      focusWhenSettled()
    }
    if (next === 'expired') tellExpiry()
    if (next === 'failed') tellFailure()
  }

  function submit(digits = code) {
    if (stage.current !== 'typing' || digits.length !== CODE_LENGTH) return
    stage.current = 'sent'
    dismissKeyboard()
    setVerdict(undefined)
    verify(digits, judge)
  }

  return {
    code,
    field,
    countDown,
    isComplete: code.length === CODE_LENGTH,
    isWrong: verdict === 'wrong' || verdict === 'expired',
    status: verdict && STATUS[verdict],
    change(digits: string) {
      // The flow had its good code and is still here: it takes another.
      if (stage.current === 'used') stage.current = 'typing'
      setCode(digits)
      setVerdict(undefined)
      if (digits !== code) submit(digits)
    },
    submit: () => (code.length < CODE_LENGTH ? field.current?.focus() : submit()),
    tellExpiry,
    askForNewCode,
  }
}

export type OtpEntry = ReturnType<typeof useOtpEntry>
