import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { getOptionAccessibility } from '../fieldAccessibility'
import { RegisteredControl } from '../kit/RegisteredControl'
import { useControlRef } from '../useField'
import { Checkable } from './Checkable'
import { CheckMark } from './CheckMark'
import { useOption, type OptionSettings } from './useOption'

type CheckBoxOptionProps = OptionSettings & {
  label: string
  labelSize?: number
  labelStyle?: StyleProp<TextStyle>
  optionStyle?: StyleProp<ViewStyle>
  /** The option is the left one of two in a row. */
  left?: boolean
  /** The option is the right one of two in a row. */
  right?: boolean
  /** The value comes from iAM Smart. It can't be changed if `isEditable` is false. */
  isIAMSmartFlow?: boolean
  isEditable?: boolean
  testID?: string
}

/** Shows one option of a question as a card. Without `value`, the card is a check box. */
export function CheckBoxOption({
  label,
  labelSize = 14,
  labelStyle,
  optionStyle,
  left = false,
  right = false,
  isIAMSmartFlow = false,
  isEditable = true,
  testID,
  ...settings
}: CheckBoxOptionProps) {
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  const { field, checked, choose } = useOption(settings)
  const isLocked = isIAMSmartFlow && !isEditable
  return (
    <RegisteredControl field={field} style={[style.region, left && style.left, right && style.right]}>
      <Checkable
        ref={useControlRef(field)}
        role={settings.value === undefined ? 'checkbox' : 'radio'}
        aria-label={label}
        {...getOptionAccessibility(field)}
        aria-checked={checked}
        disabled={isLocked}
        onPress={choose}
        testID={testID}
        style={({ pressed }) => [
          style.card,
          checked && style.chosen,
          field.isWrong && style.wrong,
          pressed && style.pressed,
          optionStyle,
        ]}
      >
        <Text
          size={labelSize}
          variant={checked ? 'bold' : 'regular'}
          style={[style.label, labelStyle, { color: isLocked ? COLORS.gray_600 : COLORS.gray_900 }]}
        >
          {label}
        </Text>
        <CheckMark size={responsiveSize(16)} checked={checked} error={field.isWrong} />
      </Checkable>
    </RegisteredControl>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  region: { flex: 1, marginVertical: responsiveSize(5) },
  left: { marginRight: responsiveSize(4) },
  right: { marginLeft: responsiveSize(4) },
  card: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    minHeight: responsiveSize(50),
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: COLORS.gray_100,
    backgroundColor: COLORS.gray_100,
  },
  chosen: { borderColor: COLORS.gray_300 },
  wrong: { borderColor: COLORS.primary },
  pressed: { backgroundColor: COLORS.gray_300 },
  label: { flexShrink: 1 },
}))
