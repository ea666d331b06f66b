import { useImperativeHandle, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTexts } from '@/i18n/translator'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'
import { useCountdown } from './useCountdown'

const LIFE_OF_A_CODE = 60

export type CountDownHandle = { startTimer: () => void; clearTimer: () => void }

type OtpCountDownProps = {
  /** What is wrong with the code. */
  statusText: string
  onExpired: () => void
  onResend: () => void
  ref?: Ref<CountDownHandle>
}

/** How long the code is good for. After that a new one can be asked for. */
export function OtpCountDown({ statusText, onExpired, onResend, ref }: OtpCountDownProps) {
  const t = useTexts()
  const { left, restart, stop } = useCountdown(LIFE_OF_A_CODE, onExpired)
  useImperativeHandle(ref, () => ({ startTimer: restart, clearTimer: stop }), [restart, stop])
  return (
    <View style={styles.column}>
      {/* Android reads out what appears in a view, but not in a text. One that only lays out others it leaves out. */}
      <View collapsable={false} role="alert" aria-live="polite">
        <Text color={COLORS.primary}>{statusText}</Text>
      </View>
      {left > 0 ? (
        <Text role="timer" color={COLORS.gray_600}>
          {t('resend_in_second', { count: left })}
        </Text>
      ) : (
        <TextButton label={t('resend')} labelColor={COLORS.gray_600} onPress={onResend} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { marginTop: 20, alignItems: 'center', gap: 4 },
})
