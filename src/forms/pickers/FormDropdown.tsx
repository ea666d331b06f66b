import { useEffect, useImperativeHandle, useRef, useState, type ComponentType, type ReactNode, type Ref } from 'react'
import { Pressable, StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { ChevronDownIcon } from '@/assets/icons/ChevronDownIcon'
import { useTexts } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { HitArea } from '@/ui/press/HitArea'
import { Text } from '@/ui/Text'
import { fieldAccess } from '../fieldAccess'
import { focusControl } from '../focusControl'
import { FieldFrame, type FieldFrameOptions } from '../kit/FieldFrame'
import { useField } from '../useField'
import { labelOf, valueOf, type DropdownOption, type OptionShape } from './options'
import { PickerSheet } from './PickerSheet'
import { SheetModal } from './SheetModal'

export type DropdownHandle = { openPopUp(): void; closePopUp(): void }

type BoxProps = Pick<FieldFrameOptions, 'left' | 'right' | 'containerStyle'> & {
  /** The path of the field in the form. */
  name: string
  label?: string
  data?: readonly DropdownOption[]
  /** The fields of an option that hold its value and its label, in place of `value` and the translated `label`. */
  pickerValueKey?: string
  pickerLabelKey?: string
  formatType?: OptionShape['formatType']
  /** Shown instead of the chosen label, when not empty. */
  displayValue?: string
  /** The field whose error is shown. */
  errorFieldName?: string
  /** Shows the label on the sheet alone. */
  zolva?: boolean
  showArrow?: boolean
  whiteArrow?: boolean
  /** Lets a long text take up to six lines. */
  isMultilines?: boolean
  /** Shows `icon`, iAM Smart's mark, beside the box. */
  isIAMSmartFlow?: boolean
  icon?: ReactNode
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

type FormDropdownProps<Params> = BoxProps & {
  /** Called with a picked value once the field has it. */
  onPressSingleItem?: (value: string) => void
  /** With `multiStep`, called before a press opens the sheet. */
  onPress?: () => void
  multiStep?: boolean
  onClose?: () => void
  /** A sheet of the screen's own, and what it is given. It reports its result to the screen, which closes it. */
  CustomDropdownContent?: ComponentType<Params>
  customDropdownParams?: Params
  /** `icon` alone opens the sheet. The label is read out. */
  showIconOnly?: boolean
  ref?: Ref<DropdownHandle>
}

/** In this time the keyboard goes away. */
const OPENS_AFTER_MS = 250
/** In this time the sheet goes away. */
const PICKED_AFTER_MS = 100

/** A field whose value is chosen from a sheet. */
export function FormDropdown<Params extends object>({
  onPressSingleItem,
  onPress,
  multiStep = false,
  onClose,
  CustomDropdownContent,
  customDropdownParams,
  showIconOnly = false,
  ref,
  ...box
}: FormDropdownProps<Params>) {
  const [isOpen, setOpen] = useState(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])

  function openPopUp() {
    dismissKeyboard()
    clearTimeout(timer.current)
    timer.current = setTimeout(() => setOpen(true), OPENS_AFTER_MS)
  }
  function closePopUp() {
    clearTimeout(timer.current)
    setOpen(false)
    if (isOpen) onClose?.()
  }
  useImperativeHandle(ref, () => ({ openPopUp, closePopUp }))

  function press() {
    if (multiStep) onPress?.()
    openPopUp()
  }
  return (
    <>
      {showIconOnly ? <IconButton {...box} onPress={press} /> : <Box {...box} onPress={press} />}
      {isOpen && (
        <SheetModal label={box.label} onClose={closePopUp}>
          {CustomDropdownContent ? (
            <CustomDropdownContent {...(customDropdownParams as Params)} />
          ) : (
            <Options {...box} onPick={value => {
              closePopUp()
              setTimeout(() => onPressSingleItem?.(value), PICKED_AFTER_MS)
            }} />
          )}
        </SheetModal>
      )}
    </>
  )
}
