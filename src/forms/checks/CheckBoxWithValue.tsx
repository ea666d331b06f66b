import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { getOptionAccessibility } from '../fieldAccessibility'
import { RegisteredControl } from '../kit/RegisteredControl'
import { useControlRef } from '../useField'
import { Checkable } from './Checkable'
import { CheckMark } from './CheckMark'
import { CheckRow } from './CheckRow'
import { useOption, type OptionSettings } from './useOption'

type CheckBoxWithValueProps = OptionSettings & {
  label: string
  labelSize?: number
  labelStyle?: StyleProp<TextStyle>
  optionStyle?: StyleProp<ViewStyle>
  /** The option is the left one of two in a row. */
  left?: boolean
  /** The option is the right one of two in a row. */
  right?: boolean
  testID?: string
}

/** Shows one option of a question as a plain row. Without `value`, the row is a check box. */
export function CheckBoxWithValue({
  label,
  labelSize,
  labelStyle,
  optionStyle,
  left = false,
  right = false,
  testID,
  ...settings
}: CheckBoxWithValueProps) {
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  const { field, checked, choose } = useOption(settings)
  return (
    <RegisteredControl field={field} style={[style.region, left && style.left, right && style.right]}>
      <Checkable
        ref={useControlRef(field)}
        role={settings.value === undefined ? 'checkbox' : 'radio'}
        aria-label={label}
        {...getOptionAccessibility(field)}
        aria-checked={checked}
        onPress={choose}
        testID={testID}
      >
        <CheckRow
          {...{ label, labelSize, labelStyle }}
          variant="bold"
          color={field.isWrong ? COLORS.primary : COLORS.gray_900}
          containerStyle={optionStyle}
          box={<CheckMark size={responsiveSize(16)} checked={checked} error={field.isWrong} />}
        />
      </Checkable>
    </RegisteredControl>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  region: { flex: 1, marginVertical: responsiveSize(5) },
  left: { marginRight: responsiveSize(4) },
  right: { marginLeft: responsiveSize(4) },
}))
