/*
 * Renders the gifts as a group of radio buttons, with an error text below them. The list keeps no
 * selection of its own: a press hands the whole gift to `onSelectGift`, and the parent passes the
 * result back as `selectedGift`. The ids and accessibility props are derived from one field name,
 * which ties the options, the heading and the error together for screen readers.
 */
import type { Ref } from 'react'
import { Image, View } from 'react-native'
import { Checkable } from '@/forms/checks/Checkable'
import { getErrorId, getLabelId, getOptionAccessibility } from '@/forms/fieldAccessibility'
import { ErrorText } from '@/forms/kit/ErrorText'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import type { WelcomeGift } from './crossSellSlice'

type WelcomeGiftListProps = {
  enabled: boolean
  listHeading: string
  welcomeGifts: readonly WelcomeGift[]
  /**
   * Compared by `id` only, so a gift stays selected when the list is loaded again with new
   * objects.
   */
  selectedGift?: WelcomeGift
  /** Already translated. */
  errorMsg?: string
  /** The first gift gets the focus if the form is sent without one. */
  firstGiftRef?: Ref<View>
  onSelectGift: (gift: WelcomeGift) => void
}

/**
 * Shared by the label, the options and the error text. If they used different names, their ids
 * would no longer match.
 */
const FIELD = 'welcomeGift'

/** Shows the gifts from which a new holder of the credit card can choose. Shows nothing unless `enabled`. */
export function WelcomeGiftList({
  enabled,
  listHeading,
  welcomeGifts,
  selectedGift,
  errorMsg,
  firstGiftRef,
  onSelectGift,
}: WelcomeGiftListProps) {
  const style = useStyle()
  // Returns only after the hook above, because hooks must run in the same order in each render.
  if (!enabled) return null
  return (
    <View role="radiogroup" aria-label={listHeading}>
      <Text nativeID={getLabelId(FIELD)} role="heading" variant="bold" size={16} align="center" style={style.heading}>
        {listHeading}
      </Text>
      {welcomeGifts.map((gift, index) => (
        <WelcomeGiftItem
          key={gift.id}
          ref={index === 0 ? firstGiftRef : undefined}
          {...getOptionAccessibility({ name: FIELD, errorText: errorMsg ?? '' })}
          item={gift}
          isSelected={gift.id === selectedGift?.id}
          onSelectGift={onSelectGift}
        />
      ))}
      <ErrorText nativeID={getErrorId(FIELD)} label={errorMsg} />
    </View>
  )
}

type WelcomeGiftItemProps = {
  item: WelcomeGift
  isSelected: boolean
  /**
   * Not picked out by name below: it reaches `Checkable` through `rest`, together with the
   * accessibility props. The list sets it for the first gift only.
   */
  ref?: Ref<View>
  onSelectGift: (gift: WelcomeGift) => void
}

/** Shows a gift. Once it is chosen, its description appears too. Also takes the props of `getOptionAccessibility`. */
function WelcomeGiftItem({ item, isSelected, onSelectGift, ...rest }: WelcomeGiftItemProps) {
  const style = useStyle()
  // Image, description and disclaimer may each be missing or empty. The `!!` checks below turn an
  // empty string into false, since React Native can't render a bare string outside a `Text`.
  const { image, giftName, description, disclaimer } = item
  return (
    <Checkable
      {...rest}
      role="radio"
      aria-checked={isSelected}
      onPress={() => onSelectGift(item)}
      style={[style.gift, isSelected && style.selected]}
    >
      <View style={style.row}>
        {!!image && <Image source={{ uri: image }} resizeMode="contain" style={style.picture} />}
        <Text variant="bold" size={12} style={style.name}>
          {giftName}
        </Text>
      </View>
      {isSelected && !!(description || disclaimer) && (
        <>
          <View style={style.line} />
          {!!description && (
            <Text size={12} color={COLORS.black}>
              {description}
            </Text>
          )}
          {!!disclaimer && (
            <Text size={12} color={COLORS.cc_disclaimer} style={!!description && style.apart}>
              {disclaimer}
            </Text>
          )}
        </>
      )}
    </Checkable>
  )
}

/**
 * The picture's height follows from its width: in a row 300 wide it measures 120 by 60. `apart` is
 * applied only when a description precedes the disclaimer, so a disclaimer alone sits right under
 * the line.
 */
const useStyle = makeStyle(() => ({
  heading: { marginBottom: 8 },
  gift: {
    width: '100%',
    marginVertical: 4,
    padding: 8,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: COLORS.gray_300,
    backgroundColor: COLORS.gray_100,
  },
  selected: { borderColor: COLORS.secondary, backgroundColor: COLORS.cc_gift_selected },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  picture: { width: '40%', aspectRatio: 2 },
  name: { flex: 1 },
  line: { height: 1, marginVertical: 8, backgroundColor: COLORS.secondary },
  apart: { marginTop: 20 },
}))
