import type { ComponentType, ReactNode, Ref } from 'react'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { ChevronDownIcon } from '@/assets/icons/ChevronDownIcon'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { Pressable } from '@/ui/press/Pressable'
import type { AnyFieldName } from '../formValues'
import { getFieldAccessibility } from '../fieldAccessibility'
import { FieldFrame, type FieldFrameOptions } from '../kit/FieldFrame'
import { FIELD_TEXT_SIZE } from '../inputs/TextBox'
import { useField, useControlRef } from '../useField'
import { getOptionLabel, getOptionValue, type DropdownOption, type OptionFields } from './options'
import { PickerSheet } from './PickerSheet'
import { SheetModal } from './SheetModal'
import { useSheet, type DropdownHandle } from './useSheet'

type FormDropdownProps<Params> = Pick<FieldFrameOptions, 'left' | 'right' | 'containerStyle'> & {
  /** The name of the field in the form. */
  name: AnyFieldName
  label?: string
  /** The options. */
  data?: readonly DropdownOption[]
  /** The key of an option's value. Default: `value`. */
  pickerValueKey?: string
  /** The key of an option's label, which is shown as it is. Default: `label`, which is translated. */
  pickerLabelKey?: string
  formatType?: OptionFields['formatType']
  /** Shown instead of the chosen option's label, unless it is empty. */
  displayValue?: string
  /** The field whose error is shown. Default: `name`. */
  errorFieldName?: AnyFieldName
  /** Called with the chosen value, once the form has it. */
  onPressSingleItem?: (value: string) => void
  /** With `multiStep`: called when the field is pressed, before its sheet opens. */
  onPress?: () => void
  /** Makes a press on the field call `onPress`. */
  multiStep?: boolean
  /** Called when the user or the screen closes the sheet. */
  onClose?: () => void
  /**
   * The content of the sheet, in place of the options in `data`. It must report the choice by a callback in
   * `customDropdownParams`, and the callback must store it and close the sheet by `ref`.
   */
  CustomDropdownContent?: ComponentType<Params>
  customDropdownParams?: Params
  /** Shows the label only on the sheet, not above the field. */
  zolva?: boolean
  showArrow?: boolean
  whiteArrow?: boolean
  /** Wraps a long text, up to six lines. */
  isMultilines?: boolean
  /** Shown beside the field, such as the iAM Smart icon. */
  icon?: ReactNode
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  ref?: Ref<DropdownHandle>
}

/** The form gets the chosen value after this time, while the sheet closes. */
const CHOSEN_AFTER_MS = 100

/** Shows a field whose value is chosen from a sheet. */
export function FormDropdown<Params extends object>({
  name,
  label,
  left,
  right,
  containerStyle,
  data = [],
  pickerValueKey: valueKey,
  pickerLabelKey: labelKey,
  formatType,
  displayValue,
  errorFieldName,
  onPressSingleItem,
  onPress,
  multiStep = false,
  onClose,
  CustomDropdownContent,
  customDropdownParams,
  zolva = false,
  showArrow = true,
  whiteArrow = false,
  isMultilines = false,
  icon,
  style,
  textStyle,
  ref,
}: FormDropdownProps<Params>) {
  const styles = useStyle()
  const t = useTexts()
  const { BUTTON_ICON_SIZE } = useIcons()
  const field = useField(name, { errorName: errorFieldName })
  const sheet = useSheet(onClose, ref)

  const shape = { valueKey, labelKey, formatType }
  const chosen = data.find(option => getOptionValue(option, shape) === field.value)
  const text = displayValue || (chosen ? getOptionLabel(chosen, shape, t) : '')
  // A text that begins with the label needs no other.
  const spokenTexts = label && text.startsWith(label) ? [text] : [label, text]

  function pick(value: string) {
    sheet.closePopUp()
    setTimeout(() => {
      field.onChange(value)
      onPressSingleItem?.(value)
    }, CHOSEN_AFTER_MS)
  }
  return (
    <FieldFrame
      {...{ field, left, right, containerStyle }}
      label={zolva ? undefined : label}
      rightComponent={icon}
      open={sheet.openPopUp}
      control={
        <Pressable
          role="button"
          {...getFieldAccessibility(field)}
          aria-label={spokenTexts.filter(Boolean).join(' ')}
          ref={useControlRef(field)}
          testID={`${name}__dropdown`}
          hitSlop={5}
          style={({ pressed }) => [styles.box, pressed && styles.pressed, field.isWrong && styles.wrong, style]}
          onPress={() => {
            if (multiStep) onPress?.()
            sheet.openPopUp()
          }}
        >
          <Text
            numberOfLines={isMultilines ? 6 : 1}
            size={FIELD_TEXT_SIZE}
            color={COLORS.gray_900}
            style={[styles.text, textStyle]}
          >
            {text}
          </Text>
          {showArrow && <ChevronDownIcon {...BUTTON_ICON_SIZE} color={whiteArrow ? COLORS.white : COLORS.gray_800} />}
        </Pressable>
      }
    >
      <SheetModal label={label ?? text} isOpen={sheet.isOpen} onClose={sheet.closePopUp}>
        {CustomDropdownContent ? (
          <CustomDropdownContent {...(customDropdownParams as Params)} />
        ) : (
          <PickerSheet {...shape} header={label} data={data} selectedValue={field.value} onConfirm={pick} />
        )}
      </SheetModal>
    </FieldFrame>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: responsiveSize(44),
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: COLORS.gray_400,
    backgroundColor: COLORS.gray_100,
  },
  pressed: { backgroundColor: COLORS.gray_300 },
  wrong: { borderColor: COLORS.primary, backgroundColor: COLORS.primary_50 },
  text: { flex: 1 },
}))
