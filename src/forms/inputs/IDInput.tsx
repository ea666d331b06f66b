import { useImperativeHandle, useRef, type ReactNode, type Ref } from 'react'
import { TextInput, View } from 'react-native'
import type { HkidValue } from '@/core/records/application'
import { useTexts } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'
import { COLORS } from '@/ui/colors'
import { isIOS, makeStyle } from '@/ui/dimensions'
import { LATO_REGULAR } from '@/ui/fonts'
import { Text, useFontSize } from '@/ui/Text'
import type { AnyFieldName } from '../formValues'
import { getFieldAccessibility, getFilledFieldAccessibility } from '../fieldAccessibility'
import { FieldFrame, type FieldFrameOptions } from '../kit/FieldFrame'
import { useField, useInputRef } from '../useField'
import { ID_NUM_MASK, getIdNumLength, parseCheckCharacter } from './hkidMask'
import { TextBox, FIELD_TEXT_SIZE, type TextBoxProps } from './TextBox'

type IDInputProps = Pick<FieldFrameOptions, 'label' | 'inputContainerStyle' | 'children'> &
  Omit<
    TextBoxProps,
    'value' | 'onChangeText' | 'onSubmitEditing' | 'onClear' | 'mask' | 'isWrong' | 'style' | 'end'
  > & {
    name: AnyFieldName
    /** Called with the number without its check character. */
    onChangeText?: (idNum: string) => void
    /** Called when a letter or digit is typed, or Return is pressed, in the box of the check character. */
    onSubmitEditing?: () => void
    /** The value comes from iAM Smart. Shows `iAMSmartComponent` beside the field. */
    isIAMSmartFlow?: boolean
    iAMSmartComponent?: ReactNode
    ref?: Ref<TextInput>
  }

const EMPTY: HkidValue = { idNum: '', checksum: '' }

/**
 * Shows a field for the number of a Hong Kong identity card. The check character has its own box, in brackets as on the
 * card.
 */
export function IDInput({
  name,
  label,
  inputContainerStyle,
  children,
  disabled = false,
  onChangeText,
  onSubmitEditing,
  isIAMSmartFlow = false,
  iAMSmartComponent,
  ref,
  ...rest
}: IDInputProps) {
  const style = useStyle()
  const fontSize = useFontSize(FIELD_TEXT_SIZE)
  const t = useTexts()
  const field = useField<HkidValue | ''>(name)
  const { idNum, checksum } = field.value || EMPTY
  const idNumBox = useRef<TextInput>(null)
  const idNumRef = useInputRef(field, idNumBox)
  useImperativeHandle(ref, () => idNumBox.current!)
  const checksumBox = useRef<TextInput>(null)

  function typeIdNum(typed: string, overflow: string) {
    const { idNum, checksum } = field.getValue() || EMPTY
    const isComplete = typed.length === getIdNumLength(typed)
    const isLonger = typed.length > idNum.length
    if (overflow) {
      field.onChange({ idNum: typed, checksum: overflow.charAt(0) })
    } else {
      field.onChange({ idNum: typed, checksum: isComplete && isLonger ? '' : checksum })
    }
    if (typed !== idNum) onChangeText?.(typed)
    if (overflow || (isComplete && isLonger)) checksumBox.current?.focus()
  }

  function typeChecksum(typed: string) {
    const next = parseCheckCharacter(typed)
    field.onChange({ ...(field.getValue() || EMPTY), checksum: next })
    if (!next) return typed || idNumBox.current?.focus()
    dismissKeyboard()
    onSubmitEditing?.()
  }

  const bracketColor = field.isWrong ? COLORS.primary : disabled ? COLORS.gray_700 : COLORS.gray_900
  return (
    <FieldFrame
      {...{ field, label, inputContainerStyle, children }}
      rightComponent={isIAMSmartFlow && iAMSmartComponent}
      takesText
      control={
        <TextBox
          autoCapitalize="characters"
          submitBehavior="submit"
          onSubmitEditing={() => checksumBox.current?.focus()}
          {...getFieldAccessibility(field, label)}
          {...rest}
          testID={`${name}__idInput`}
          ref={idNumRef}
          disabled={disabled}
          value={idNum}
          mask={ID_NUM_MASK}
          isWrong={field.isWrong}
          onChangeText={typeIdNum}
          end={
            <View style={style.brackets}>
              <Text size={FIELD_TEXT_SIZE} color={bracketColor}>
                (
              </Text>
              <TextInput
                testID={`${name}__checkSumInput`}
                aria-label={t('spoken.check_character')}
                {...getFilledFieldAccessibility({ text: checksum, label: t('spoken.check_character') })}
                ref={checksumBox}
                value={checksum}
                editable={!disabled}
                maxLength={1}
                selectTextOnFocus
                autoCapitalize="characters"
                autoCorrect={false}
                autoComplete="off"
                keyboardType={isIOS ? 'numbers-and-punctuation' : 'default'}
                allowFontScaling={false}
                contextMenuHidden
                onChangeText={typeChecksum}
                onKeyPress={({ nativeEvent }) => {
                  if (nativeEvent.key === 'Backspace' && !checksum) idNumBox.current?.focus()
                }}
                onSubmitEditing={() => onSubmitEditing?.()}
                onBlur={field.onBlur}
                style={[style.checksum, { fontSize }, (disabled || isIAMSmartFlow) && style.given]}
              />
              <Text size={FIELD_TEXT_SIZE} color={bracketColor}>
                )
              </Text>
            </View>
          }
        />
      }
    />
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  brackets: { flexDirection: 'row', alignItems: 'center' },
  checksum: {
    width: responsiveSize(36),
    height: responsiveSize(40),
    padding: 0,
    textAlign: 'center',
    fontFamily: LATO_REGULAR,
    color: COLORS.gray_900,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  given: { color: COLORS.gray_700 },
}))
