import { PasswordRuleFailed } from '@/assets/pictures/PasswordRuleFailed'
import { PasswordRuleNeutral } from '@/assets/pictures/PasswordRuleNeutral'
import { COLORS } from '@/ui/colors'
import { Checkable } from './Checkable'
import { CheckMark } from './CheckMark'
import type { CircleCheckBoxProps } from './CircleCheckBox'

export type PasswordRegStateBoxProps = Omit<CircleCheckBoxProps, 'isIAMSmartFlow' | 'isEditable'>

/** Shows whether a new password meets a rule (`checked`), breaks it (`error`) or isn't typed yet (neither). */
export function PasswordRegStateBox({
  checked = false,
  error = false,
  size = 20,
  backgroundColor = COLORS.transparent,
  borderColor,
  iconColor = COLORS.LinearGradient_100,
  readonly = false,
  onValueChange,
  ...rest
}: PasswordRegStateBoxProps) {
  const Empty = error ? PasswordRuleFailed : PasswordRuleNeutral
  return (
    <Checkable
      aria-checked={checked}
      {...rest}
      disabled={readonly || !onValueChange}
      onPress={() => onValueChange?.(!checked)}
    >
      <CheckMark
        {...{ checked, error, size, backgroundColor, borderColor, iconColor }}
        checkedBorderColor={iconColor}
        empty={<Empty width={size} />}
      />
    </Checkable>
  )
}
