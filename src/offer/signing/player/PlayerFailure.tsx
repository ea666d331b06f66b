import { View } from 'react-native'
import { PhoneIcon } from '@/assets/icons/PhoneIcon'
import { RefreshIcon } from '@/assets/icons/RefreshIcon'
import { openPhoneCall } from '@/core/helpers/links'
import { useTexts } from '@/i18n/translator'
import { settings } from '@/platform/settings'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { makeStyle } from '@/ui/dimensions'
import { LiveRegion } from '@/ui/LiveRegion'
import { Text } from '@/ui/Text'

/**
 * Shows that a recording can't be played, with buttons to try again or to call the lender. The loan can't be signed
 * without listening to it.
 */
export function PlayerFailure({ onRetry }: { onRetry: () => void }) {
  const styles = useStyle()
  const t = useTexts()
  return (
    <View style={styles.card}>
      <LiveRegion role="alert" spoken={t('loanInformation:recording_failed')}>
        <Text size={12} align="center" color={COLORS.gray_900}>
          {t('loanInformation:recording_failed')}
        </Text>
      </LiveRegion>
      <View style={styles.actions}>
        <TextButton
          icon
          iconComponent={<RefreshIcon width={20} height={20} />}
          label={t('common:DOCUMENTSUBMISSION.TRYAGAIN')}
          onPress={onRetry}
        />
        <TextButton
          icon
          iconComponent={<PhoneIcon width={20} height={20} />}
          label={t('zolva:call_hotline')}
          onPress={() => void openPhoneCall(settings.hotline)}
        />
      </View>
    </View>
  )
}

const useStyle = makeStyle(() => ({
  card: {
    paddingTop: 12,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: COLORS.white,
    boxShadow: `0 3px 8px ${COLORS.black}4D`,
  },
  actions: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-around' },
}))
