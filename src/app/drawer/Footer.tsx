import dayjs from 'dayjs'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { languageJsonSelector } from '@/core/content/cmsSlice'
import { useAppSelector } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { device } from '@/platform/device'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { Text } from '@/ui/Text'

/** Shows the app's version, the copyright, and the texts that the law requires of a money lender. */
export function Footer() {
  const style = useStyle()
  const t = useTexts()
  const { bottom } = useSafeAreaInsets()
  const { INFORMATION_DISCLAIMER, INFORMATION_HOTLINE, OTHER_ENQUIRY_METHODS_CONTACT, INFORMATION_MONEY_LENDER } =
    useAppSelector(languageJsonSelector)

  const lines = [
    INFORMATION_DISCLAIMER,
    [INFORMATION_HOTLINE, OTHER_ENQUIRY_METHODS_CONTACT].filter(Boolean).join(' '),
    t('splash.copyright', { currentYear: dayjs().format('YYYY') }),
    INFORMATION_MONEY_LENDER,
  ]
  return (
    <View style={style.footer}>
      <Text size={12} color={COLORS.gray_800} style={style.version}>
        v{device.appVersion}
      </Text>
      <View style={[style.panel, { paddingBottom: 16 + bottom }]}>
        {lines.map(
          (line, index) =>
            line && (
              <Text key={index} size={10} color={COLORS.gray_800}>
                {line}
              </Text>
            ),
        )}
      </View>
    </View>
  )
}

const useStyle = makeStyle(({ responsiveSize }) => ({
  footer: { marginTop: 'auto' },
  version: { paddingVertical: 12 },
  panel: {
    padding: 16,
    gap: 2,
    borderTopLeftRadius: responsiveSize(18),
    borderBottomLeftRadius: responsiveSize(18),
    backgroundColor: COLORS.gray_200,
  },
}))
