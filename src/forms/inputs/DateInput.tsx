import type { ReactNode, Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { CalendarIcon } from '@/assets/icons/CalendarIcon'
import { useTexts } from '@/i18n/translator'
import { useIcons } from '@/ui/dimensions'
import { Pressable } from '@/ui/press/Pressable'
import type { AnyFieldName } from '../formValues'
import { getFieldAccessibility } from '../fieldAccessibility'
import { focusControl } from '../focusControl'
import { FieldFrame, type FieldFrameOptions } from '../kit/FieldFrame'
import { useField, useInputRef } from '../useField'
import { DATE_MASK } from './mask'
import { TextBox, type TextBoxProps } from './TextBox'

export type DateInputProps = Pick<
  FieldFrameOptions,
  'label' | 'left' | 'right' | 'containerStyle' | 'inputContainerStyle' | 'children'
> &
  Omit<TextBoxProps, 'value' | 'onChangeText' | 'onBlur' | 'onClear' | 'mask' | 'isWrong' | 'style' | 'end' | 'ref'> & {
    name: AnyFieldName
    /**
     * Called when the calendar icon is pressed. If `editable` is false, a press anywhere in the field calls it. It
     * should open a date picker.
     */
    onPressIcon?: () => void
    onChangeText?: (date: string) => void
    /** The date comes from iAM Smart and can't be changed. Shows `iAMSmartComponent` beside it. */
    isIAMSmartFlow?: boolean
    iAMSmartComponent?: ReactNode
    ref?: Ref<{ focus: () => void }>
  }

/** Shows a field for a date, which the form stores as YYYY/MM/DD. */
export function DateInput({
  name,
  label,
  left,
  right,
  containerStyle,
  inputContainerStyle,
  children,
  editable = true,
  disabled = false,
  onPressIcon,
  onChangeText,
  isIAMSmartFlow = false,
  iAMSmartComponent,
  ref,
  ...rest
}: DateInputProps) {
  const field = useField(name)
  const t = useTexts()
  const { ICON_SIZE_S } = useIcons()
  const fieldRef = useInputRef(field, ref)
  const value = field.value ?? ''
  const isLocked = disabled || isIAMSmartFlow
  const calendar = (
    <View style={isLocked && styles.faint}>
      <CalendarIcon {...ICON_SIZE_S} />
    </View>
  )
  const box = (
    <TextBox
      keyboardType="number-pad"
      {...(editable ? getFieldAccessibility(field, label) : { tabIndex: -1 })}
      {...rest}
      testID={`${name}__input`}
      ref={editable ? fieldRef : undefined}
      editable={editable}
      disabled={isLocked}
      mask={DATE_MASK}
      value={DATE_MASK.parse(value)}
      isWrong={field.isWrong}
      onChangeText={digits => {
        const date = DATE_MASK.format(digits)
        field.onChange(date)
        onChangeText?.(date)
      }}
      onBlur={field.onBlur}
      end={
        editable && onPressIcon ? (
          <Pressable
            role="button"
            aria-label={t('spoken.choose_date')}
            disabled={isLocked}
            hitSlop={12}
            onPress={onPressIcon}
          >
            {calendar}
          </Pressable>
        ) : (
          calendar
        )
      }
    />
  )
  return (
    <FieldFrame
      {...{ field, label, left, right, containerStyle, inputContainerStyle, children }}
      rightComponent={isIAMSmartFlow && iAMSmartComponent}
      takesText={editable}
      open={editable || isLocked ? undefined : onPressIcon}
      control={
        editable ? (
          box
        ) : (
          <>
            <View aria-hidden style={styles.untouched}>
              {box}
            </View>
            <Pressable
              role="button"
              {...getFieldAccessibility(field)}
              aria-label={[label, value].filter(Boolean).join(' ')}
              ref={view => fieldRef(view && { focus: () => focusControl(view) })}
              disabled={isLocked}
              onPress={onPressIcon}
              style={StyleSheet.absoluteFill}
            />
          </>
        )
      }
    />
  )
}

const styles = StyleSheet.create({
  faint: { opacity: 0.5 },
  untouched: { pointerEvents: 'none' },
})
