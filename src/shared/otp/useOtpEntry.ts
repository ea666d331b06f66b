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
import { showOtpFailure } from './otpAlerts'
import type { CountDownHandle } from './OtpCountDown'
import { OTP_LENGTH } from './OtpField'

/**
 * The result of checking a one-time password. "failed": the request failed, which `useOtpEntry` shows in an alert.
 * "alertShown": it failed too, but an alert was already shown.
 */
export type OtpVerdict = 'good' | 'wrong' | 'expired' | 'failed' | 'alertShown'

const VERDICT_BY_CODE: Partial<Record<string, OtpVerdict>> = {
  [ANSWER_CODES.WRONG_CODE]: 'wrong',
  [ANSWER_CODES.EXPIRED_CODE]: 'expired',
}
/**
 * Returns why a check of a one-time password has failed: the password is wrong or has expired, or the request itself
 * failed.
 */
export const getOtpVerdict = ({ code = '' }: Failure): OtpVerdict => VERDICT_BY_CODE[code] ?? 'failed'

type OtpRequests = {
  /** Checks the one-time password, and calls `answer` with the result. */
  verify: (code: string, answer: (verdict: OtpVerdict) => void) => void
  /** Requests a new one-time password, and calls `answer` with whether it was sent. */
  resend: (answer: (isSent: boolean) => void) => void
}

const STATUS_TEXTS: Partial<Record<OtpVerdict, TextKey>> = {
  wrong: 'common:password_invalid',
  expired: 'common:password_expired',
}

/**
 * Returns the state and the handlers of a screen where a one-time password is entered. Checks the password as soon as
 * all six digits are typed. A wrong one is reported in `status`. Shows an alert if the password has expired or couldn't
 * be checked.
 */
export function useOtpEntry({ verify, resend }: OtpRequests) {
  const [code, setCode] = useState('')
  const [verdict, setVerdict] = useState<OtpVerdict>()
  const stage = useRef<'typing' | 'sent' | 'used'>('typing')
  const field = useRef<TextInput>(null)
  const countDown = useRef<CountDownHandle>(null)

  const whenSettled = useWhenSettled()
  const focusWhenSettled = useCallback(() => whenSettled(() => field.current?.focus()), [whenSettled])

  /** Clears the one-time password, because it can't be used any more. */
  const clearCode = useCallback(() => {
    stage.current = 'typing'
    setCode('')
    setVerdict(undefined)
    countDown.current?.clearTimer()
  }, [])

  useFocusEffect(
    useCallback(() => {
      // The one-time password was correct, but the customer has returned, because the flow couldn't continue. It needs
      // a new one.
      if (stage.current === 'used') clearCode()
      focusWhenSettled()
    }, [clearCode, focusWhenSettled]),
  )

  function requestNewCode() {
    clearCode()
    resend(isSent => {
      if (!isSent) return
      countDown.current?.startTimer()
      field.current?.focus()
    })
  }

  function showExpiryAlert() {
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
          requestNewCode()
        },
        secondaryBtnOnClick() {
          goBack()
          goBack()
        },
        showCloseIcon: false,
      },
    )
  }

  function showVerdict(next: OtpVerdict) {
    stage.current = next === 'good' ? 'used' : 'typing'
    setVerdict(next)
    if (next === 'wrong') {
      setCode('')
      focusWhenSettled()
    }
    if (next === 'expired') showExpiryAlert()
    if (next === 'failed') showOtpFailure()
  }

  function submit(digits = code) {
    if (stage.current !== 'typing' || digits.length !== OTP_LENGTH) return
    stage.current = 'sent'
    dismissKeyboard()
    setVerdict(undefined)
    verify(digits, showVerdict)
  }

  return {
    code,
    field,
    countDown,
    isComplete: code.length === OTP_LENGTH,
    isWrong: verdict === 'wrong' || verdict === 'expired',
    status: verdict && STATUS_TEXTS[verdict],
    change(digits: string) {
      // The last one-time password was correct, but the flow couldn't continue. Another one may be sent.
      if (stage.current === 'used') stage.current = 'typing'
      setCode(digits)
      setVerdict(undefined)
      if (digits !== code) submit(digits)
    },
    submit: () => (code.length < OTP_LENGTH ? field.current?.focus() : submit()),
    showExpiryAlert,
    requestNewCode,
  }
}

export type OtpEntry = ReturnType<typeof useOtpEntry>
