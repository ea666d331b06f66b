import { useImperativeHandle, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTexts } from '@/i18n/translator'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'
import { TimerText } from '@/ui/TimerText'
import { useCountdown } from './useCountdown'

/** How long a one-time password is valid, in seconds. */
const LIFE_OF_A_CODE = 60

export type CountDownHandle = { startTimer: () => void; clearTimer: () => void }

type OtpCountDownProps = {
  /** What is wrong with the one-time password. */
  statusText: string
  onExpired: () => void
  onResend: () => void
  ref?: Ref<CountDownHandle>
}

/** Shows how many seconds the one-time password is still valid. After that, shows a button to request a new one. */
export function OtpCountDown({ statusText, onExpired, onResend, ref }: OtpCountDownProps) {
  const t = useTexts()
  const { left, restart, stop } = useCountdown(LIFE_OF_A_CODE, onExpired)
  useImperativeHandle(ref, () => ({ startTimer: restart, clearTimer: stop }), [restart, stop])
  return (
    <View style={styles.column}>
      {/*
       * Android announces what appears in a view, but not in a text. It removes views that only lay out others, unless
       * `collapsable` is false.
       */}
      <View collapsable={false} role="alert" aria-live="polite">
        <Text color={COLORS.primary}>{statusText}</Text>
      </View>
      {left > 0 ? (
        <TimerText label={t('spoken.time_left')} color={COLORS.gray_600}>
          {t('resend_in_second', { count: left })}
        </TimerText>
      ) : (
        <TextButton label={t('resend')} labelColor={COLORS.gray_600} onPress={onResend} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { marginTop: 20, alignItems: 'center', gap: 4 },
})
