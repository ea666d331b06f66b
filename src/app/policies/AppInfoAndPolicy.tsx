import { ChevronRightIcon } from '@/assets/icons/ChevronRightIcon'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'
import { POLICIES } from './policies'

/** Shows the list of the lender's policies. */
export function AppInfoAndPolicy() {
  const style = useStyle()
  const t = useTexts('drawerMenu')
  const { BUTTON_ICON_SIZE } = useIcons()
  return (
    <ScrollContainer paddingForTablet>
      {POLICIES.map(({ title, media }) => (
        <DebouncedTouchableOpacity
          key={media}
          style={style.row}
          onPress={() => navigate(ROUTES.PdfViewer, { media, title })}
        >
          <Text style={style.label}>{t(title)}</Text>
          <ChevronRightIcon {...BUTTON_ICON_SIZE} />
        </DebouncedTouchableOpacity>
      ))}
    </ScrollContainer>
  )
}

const useStyle = makeStyle(() => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 20,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderColor: COLORS.gray_300,
  },
  label: { flex: 1 },
}))
