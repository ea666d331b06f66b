import { View, type StyleProp, type ViewStyle } from 'react-native'
import { EditIcon } from '@/assets/icons/EditIcon'
import { SeparatorRounded } from '@/forms/kit/Separator'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'

type CardHeaderProps = {
  title: string
  /** Shows an edit button, and is called when it is pressed. */
  onPressEdit?: () => void
  /** Shows the curved top edge with its shadow. */
  showTop?: boolean
  containerStyle?: StyleProp<ViewStyle>
  headingStyle?: StyleProp<ViewStyle>
}

/**
 * Shows the title of a card, with an edit button if `onPressEdit` is set. The curved top edge overlaps the card above.
 */
export function CardHeader({ title, onPressEdit, showTop = true, containerStyle, headingStyle }: CardHeaderProps) {
  const style = useStyle()
  const t = useTexts()
  const { responsiveSize } = useDimensions()
  return (
    <View style={style.sheet}>
      {showTop && <SeparatorRounded style={style.top} />}
      <View style={[style.inside, containerStyle]}>
        <View style={[style.row, headingStyle]}>
          <Text role="heading" variant="bold" size={18} style={style.title}>
            {title}
          </Text>
          {onPressEdit && (
            <DebouncedTouchableOpacity
              aria-label={`${t('edit')} ${title}`}
              hitSlop={{ top: 8, bottom: 8, left: 8, right: 8 }}
              style={style.pencil}
              onPress={onPressEdit}
            >
              <EditIcon width={responsiveSize(24)} />
            </DebouncedTouchableOpacity>
          )}
        </View>
      </View>
    </View>
  )
}

const useStyle = makeStyle(({ isTablet, formWidth, responsiveSize }) => ({
  sheet: { width: '100%', marginBottom: responsiveSize(16) },
  top: { marginTop: -responsiveSize(40) },
  inside: { marginTop: -1, paddingHorizontal: 20, backgroundColor: COLORS.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 50,
    ...(isTablet && { width: formWidth, alignSelf: 'center' }),
  },
  title: { flexShrink: 1 },
  pencil: {
    width: responsiveSize(36),
    height: responsiveSize(36),
    alignItems: 'center',
    justifyContent: 'center',
  },
}))
