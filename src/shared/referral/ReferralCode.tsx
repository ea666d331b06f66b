import { View } from 'react-native'
import { CopyIcon } from '@/assets/icons/CopyIcon'
import { ShareIcon } from '@/assets/icons/ShareIcon'
import { useAppSelector } from '@/core/store'
import { useLanguage, useTexts } from '@/i18n/translator'
import { lastDbBranchSelector } from '@/core/mgmSlice'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'
import { constructShareMgmMessage, copyMgmMsgToClipboard, handleShare } from './shareMessage'

type ReferralCodeProps = {
  code: string
  /** The button opens the share sheet. Without this, it copies the message for friends. */
  share?: boolean
  customTitle?: string
}

/** Shows a customer's own referral code, with a button to share or to copy it. */
export function ReferralCode({ code, share = false, customTitle }: ReferralCodeProps) {
  const t = useTexts('mgm')
  const style = useStyle()
  const language = useLanguage()
  const { ICON_SIZE_M } = useIcons()
  const branch = useAppSelector(lastDbBranchSelector)
  const Icon = share ? ShareIcon : CopyIcon

  function shareOrCopy() {
    if (share) void handleShare(language, code, branch)
    else void copyMgmMsgToClipboard(constructShareMgmMessage(language, code, branch))
  }
  return (
    <View style={style.card}>
      <View style={style.words}>
        <Text size={12} color={COLORS.gray_800}>
          {customTitle ?? t('my_referral_code')}
        </Text>
        <Text selectable variant="black" size={22} lineHeight={1.3} color={COLORS.gray_900}>
          {code}
        </Text>
      </View>
      <DebouncedTouchableOpacity aria-label={t(share ? 'share' : 'copy')} style={style.button} onPress={shareOrCopy}>
        <Icon {...ICON_SIZE_M} />
      </DebouncedTouchableOpacity>
    </View>
  )
}

const useStyle = makeStyle(({ isTablet, formWidth }) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    ...(isTablet ? { width: formWidth, alignSelf: 'center' } : { marginHorizontal: 20 }),
    paddingVertical: 12,
    paddingLeft: 20,
    paddingRight: 8,
    borderRadius: 12,
    backgroundColor: COLORS.secondary_light,
  },
  words: { flex: 1 },
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
}))
