import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { ExpandIcon } from '@/assets/icons/ExpandIcon'
import { SeparatorRounded } from '@/forms/kit/Separator'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { DebouncedTouchableOpacity, HIT_SLOP } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'

type DocumentSubmissionCardProps = {
  title?: string
  /** Called when the button to add something is pressed. Without a handler, there is no such button. */
  onPress?: () => void
  /** Shows a curved upper edge with a shadow. */
  showTop?: boolean
  /** On tablets, limits the heading and the content to the width of a form. */
  spacingForTablet?: boolean
  containerStyle?: StyleProp<ViewStyle>
  headingStyle?: StyleProp<ViewStyle>
  contentViewStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Shows a card for documents that the customer submits. */
export function DocumentSubmissionCard({
  title,
  onPress,
  showTop = true,
  spacingForTablet = true,
  containerStyle,
  headingStyle,
  contentViewStyle,
  children,
}: DocumentSubmissionCardProps) {
  const style = useStyle()
  const t = useTexts()
  const { ICON_SIZE_M } = useIcons()
  const column = spacingForTablet && style.column
  return (
    <View>
      {showTop && <SeparatorRounded />}
      <View style={[style.body, containerStyle]}>
        {!!title && (
          <View style={[style.heading, column, headingStyle]}>
            <Text role="heading" variant="bold" size={16} style={style.title}>
              {title}
            </Text>
            {onPress && (
              <DebouncedTouchableOpacity
                aria-label={`${t('spoken.add')} ${title}`}
                testID="addBtn"
                hitSlop={HIT_SLOP}
                onPress={onPress}
              >
                <ExpandIcon {...ICON_SIZE_M} color={COLORS.primary} />
              </DebouncedTouchableOpacity>
            )}
          </View>
        )}
        <View style={[column, contentViewStyle]}>{children}</View>
      </View>
    </View>
  )
}

const useStyle = makeStyle(({ isTablet, formWidth }) => ({
  body: { paddingBottom: 20, backgroundColor: COLORS.white },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 44,
    paddingHorizontal: isTablet ? 0 : 20,
  },
  title: { flexShrink: 1 },
  column: isTablet ? { width: formWidth, alignSelf: 'center' } : {},
}))
