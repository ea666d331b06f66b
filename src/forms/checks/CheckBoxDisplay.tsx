import { useId } from 'react'
import { COLORS } from '@/ui/colors'
import { useDimensions } from '@/ui/dimensions'
import { getFieldAccessibility, getLabelId } from '../fieldAccessibility'
import { CheckRow, type CheckRowOptions, type SpokenLabel } from './CheckRow'
import { CircleCheckBox, type CircleCheckBoxProps } from './CircleCheckBox'

type CheckBoxDisplayProps = CheckRowOptions &
  SpokenLabel &
  Omit<CircleCheckBoxProps, 'size'> & {
    checkBoxSize?: number
    /** The label can be pressed too. */
    clickableText?: boolean
  }

/** Shows a check box outside a form. The parent holds its state in `checked`. */
export function CheckBoxDisplay({
  label,
  spoken,
  labelSize,
  labelStyle,
  containerStyle,
  checkBoxSize = 20,
  checked = false,
  error = false,
  readonly = false,
  clickableText = false,
  onValueChange,
  ...rest
}: CheckBoxDisplayProps) {
  const { responsiveSize } = useDimensions()
  const id = useId()
  return (
    <CircleCheckBox
      {...getFieldAccessibility({ id, isWrong: error, errorText: '' }, spoken ?? label)}
      {...rest}
      {...{ checked, error, readonly, onValueChange }}
      size={responsiveSize(checkBoxSize)}
      backgroundColor={readonly ? COLORS.gray_700 : COLORS.primary}
      // Nothing happens when the label of a read-only box is pressed. But it may contain links.
      hasPressableLabel={clickableText || (readonly && typeof label === 'string')}
      renderRow={box => (
        <CheckRow
          {...{ label, labelSize, labelStyle, containerStyle, box }}
          nativeID={getLabelId(id)}
          color={error ? COLORS.primary : COLORS.black}
        />
      )}
    />
  )
}
