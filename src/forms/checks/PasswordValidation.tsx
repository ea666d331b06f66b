import { memo } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { useTexts, type TextKey } from '@/i18n/translator'
import { useDimensions } from '@/ui/dimensions'
import { newPasswordRegex } from '../validation/patterns'
import { StateBox } from './StateBox'

const RULES: [label: TextKey, isKept: (password: string) => boolean][] = [
  ['zolva:pass_requiment_1', ({ length }) => length >= 6 && length <= 30],
  ['zolva:pass_requiment_2', password => newPasswordRegex.test(password)],
]

type PasswordValidationProps = { password?: string; Style?: StyleProp<ViewStyle> }

/** Shows while a new password is typed which of the rules it keeps. */
export const PasswordValidation = memo(function PasswordValidation({ password = '', Style }: PasswordValidationProps) {
  const t = useTexts()
  const { responsiveSize } = useDimensions()
  return (
    <View style={Style}>
      {RULES.map(([label, isKept]) => (
        <StateBox
          key={label}
          readonly
          label={t(label)}
          labelSize={10}
          containerStyle={[styles.rule, { marginBottom: responsiveSize(15) }]}
          checked={!!password && isKept(password)}
          error={!!password && !isKept(password)}
        />
      ))}
    </View>
  )
})

const styles = StyleSheet.create({
  rule: { alignItems: 'center' },
})
