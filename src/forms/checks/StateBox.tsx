import { COLORS } from '@/ui/colors'
import { useDimensions } from '@/ui/dimensions'
import { CheckRow, type CheckRowOptions } from './CheckRow'
import { PasswordRegStateBox, type PasswordRegStateBoxProps } from './PasswordRegStateBox'

type StateBoxProps = CheckRowOptions & Omit<PasswordRegStateBoxProps, 'size'> & { checkBoxSize?: number }

/** Shows a rule for passwords with its text, and whether the typed password meets it. */
export function StateBox({
  label,
  labelSize = 12,
  labelStyle,
  containerStyle,
  checkBoxSize = 20,
  checked,
  error,
  ...rest
}: StateBoxProps) {
  const { responsiveSize } = useDimensions()
  const color = checked ? COLORS.LinearGradient_100 : error ? COLORS.primary : COLORS.black
  return (
    <PasswordRegStateBox
      {...(typeof label === 'string' && { 'aria-label': label })}
      {...rest}
      {...{ checked, error }}
      size={responsiveSize(checkBoxSize)}
      hasPressableLabel={typeof label === 'string'}
      renderRow={box => (
        <CheckRow
          {...{ label, labelSize, containerStyle, color, box }}
          labelStyle={[labelStyle, checked && { color }]}
        />
      )}
    />
  )
}
