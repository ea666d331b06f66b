import { memo } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { useTexts, type TextKey } from '@/i18n/translator'
import { useDimensions } from '@/ui/dimensions'
import { newPasswordRegex } from '../validation/patterns'
import { StateBox } from './StateBox'

const RULES: [label: TextKey, isMet: (password: string) => boolean][] = [
  ['zolva:pass_requiment_1', ({ length }) => length >= 6 && length <= 30],
  ['zolva:pass_requiment_2', password => newPasswordRegex.test(password)],
]

type PasswordValidationProps = { password?: string; Style?: StyleProp<ViewStyle> }

/** Shows the rules for a new password, and which of them the typed one meets. */
export const PasswordValidation = memo(function PasswordValidation({ password = '', Style }: PasswordValidationProps) {
  const t = useTexts()
  const { responsiveSize } = useDimensions()
  return (
    <View style={Style}>
      {RULES.map(([label, isMet]) => (
        <StateBox
          key={label}
          readonly
          label={t(label)}
          labelSize={10}
          containerStyle={[styles.rule, { marginBottom: responsiveSize(15) }]}
          checked={!!password && isMet(password)}
          error={!!password && !isMet(password)}
        />
      ))}
    </View>
  )
})

const styles = StyleSheet.create({
  rule: { alignItems: 'center' },
})
