import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { optionAccess } from '../fieldAccess'
import { ScrollIntoView } from '../kit/ScrollIntoView'
import { useViewRef } from '../useField'
import { Checkable } from './Checkable'
import { CheckMark } from './CheckMark'
import { CheckRow } from './CheckRow'
import { useOption, type OptionRule } from './useOption'

type CheckBoxWithValueProps = OptionRule & {
  label: string
  labelSize?: number
  labelStyle?: StyleProp<TextStyle>
  optionStyle?: StyleProp<ViewStyle>
  /** One of a pair that shares a line. */
  left?: boolean
  right?: boolean
  testID?: string
}

/** An answer on a plain line. */
export function CheckBoxWithValue({
  label,
  labelSize,
  labelStyle,
  optionStyle,
  left = false,
  right = false,
  testID,
  ...rule
}: CheckBoxWithValueProps) {
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  const { field, checked, choose } = useOption(rule)
  return (
    <ScrollIntoView field={field} style={[style.region, left && style.left, right && style.right]}>
      <Checkable
        ref={useViewRef(field)}
        role={rule.value === undefined ? 'checkbox' : 'radio'}
        aria-label={label}
        {...optionAccess(field)}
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
    </ScrollIntoView>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  region: { flex: 1, marginVertical: responsiveSize(5) },
  left: { marginRight: responsiveSize(4) },
  right: { marginLeft: responsiveSize(4) },
}))
