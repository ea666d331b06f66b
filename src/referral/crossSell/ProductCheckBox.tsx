/*
 * Draws one product as a card whose tick lives in a form field. The card and the round check box
 * share one `toggle`, which closes the keyboard and writes the opposite of the field's value. The
 * form is the only place that holds the choice, so the box is redrawn from there. Properties that
 * the card doesn't use itself go on to the check box.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CircleCheckBox, type CircleCheckBoxProps } from '@/forms/checks/CircleCheckBox'
import type { AnyFieldName } from '@/forms/formValues'
import { useField } from '@/forms/useField'
import { useTexts } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { Pressable } from '@/ui/press/Pressable'
import { MoreText } from '@/ui/text/MoreText'

/**
 * `checked` and `onValueChange` are left out because the form field supplies them. They also come
 * after `rest` below, while a caller may replace the size and the border colour.
 */
type ProductCheckBoxProps = Omit<CircleCheckBoxProps, 'checked' | 'onValueChange'> & {
  /** The form field that holds whether the customer wants the product. */
  name: AnyFieldName
  /**
   * Also the spoken name of the check box, since the card itself is hidden from screen readers.
   */
  title?: string
  description?: string
  /** An advantage of the product, in a few words. */
  label?: string
  /**
   * The two colours go to different elements: the background to the box around the label, the
   * other to its text.
   */
  labelStyle: { backgroundColor: string; color: string }
  note?: string
  icon?: ReactNode
}

/** Shows a product on a card. A press on the card chooses the product or drops it. */
export function ProductCheckBox({
  name,
  title,
  description = '',
  label,
  labelStyle,
  note = '',
  icon,
  ...rest
}: ProductCheckBoxProps) {
  const t = useTexts('crossSell')
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  // The value may still be undefined before the first press. `toggle` then turns it into true, and
  // `!!` shows it as not ticked.
  const field = useField<boolean>(name)
  const toggle = () => {
    dismissKeyboard()
    field.choose(!field.value)
  }
  return (
    <View style={style.place}>
      <View style={style.shadow} />
      {/* Screen readers use the check box instead of the card. */}
      <Pressable
        role="none"
        tabIndex={-1}
        accessible={false}
        onPress={toggle}
        style={({ pressed }) => [style.card, pressed && style.pressed]}
      >
        <View style={style.top}>
          <View style={style.words}>
            <View style={style.tagLine}>
              {icon}
              {!!label && (
                <View style={[style.label, { backgroundColor: labelStyle.backgroundColor }]}>
                  <Text size={14} color={labelStyle.color} style={style.italic}>
                    {label}
                  </Text>
                </View>
              )}
            </View>
            <Text variant="bold" size={14} color={COLORS.black}>
              {title}
            </Text>
          </View>
          <CircleCheckBox
            aria-label={title}
            size={responsiveSize(20)}
            borderColor={COLORS.gray_500}
            {...rest}
            checked={!!field.value}
            onValueChange={toggle}
          />
        </View>
        <View style={style.line} />
        <MoreText
          size={12}
          color={COLORS.gray_700}
          text={
            <>
              {`${description}\n\n`}
              <Text size={10} color={COLORS.gray_700}>{`${t('note_label')}\n${note}`}</Text>
            </>
          }
        />
      </Pressable>
    </View>
  )
}

/**
 * How far the shadow sticks out to the right and below. A transform takes up no space in the
 * layout, so `place` adds this to its bottom margin: 8 + 4 = 12 leaves a gap of 8 under the
 * shadow.
 */
const SHADOW = 4

/**
 * The shadow is absolute, so the card alone decides the size of `place`, and the shadow takes on
 * the same size. It is rendered before the card and therefore lies behind it. `words` takes the
 * remaining width, which keeps the check box at the edge and makes long titles wrap.
 */
const useStyle = makeStyle(() => ({
  place: { marginHorizontal: 20, marginBottom: 8 + SHADOW },
  shadow: {
    ...StyleSheet.absoluteFill,
    borderRadius: 8,
    backgroundColor: COLORS.gray,
    transform: [{ translateX: SHADOW }, { translateY: SHADOW }],
  },
  card: {
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: COLORS.gray_300,
    backgroundColor: COLORS.gray_100,
  },
  pressed: { backgroundColor: COLORS.gray_200 },
  top: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, gap: 6 },
  tagLine: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { flexShrink: 1, paddingHorizontal: 6, borderRadius: 3 },
  italic: { fontStyle: 'italic' },
  line: { height: 1, marginVertical: 10, backgroundColor: COLORS.gray_400 },
}))
