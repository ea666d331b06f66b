/*
 * Renders the content of a popup from which the applicant goes on to iAM Smart. The list of shared
 * data is one translated text with commas, split here into bullets. The continue button starts the
 * launch and closes the popup only once iAM Smart has opened, while the cancel button closes it
 * directly.
 */
import { View } from 'react-native'
import { IamSmartMark } from '@/assets/pictures/IamSmartMark'
import { useTexts } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { TextButton } from '@/ui/buttons/TextButton'
import { COLORS } from '@/ui/colors'
import { makeStyle, useIcons } from '@/ui/dimensions'
import { useClosePopUp } from '@/ui/popups/popUpRoute'
import { Text } from '@/ui/Text'
import { launchIAMSmart } from './launchIAMSmart'

/** Shows which data iAM Smart will share, and the button that opens the iAM Smart app. It is the content of a popup. */
export function IamSmartAuthorization() {
  const style = useStyle()
  const t = useTexts('iAMSmart')
  const { ICON_SIZE_S } = useIcons()
  const close = useClosePopUp()
  return (
    <>
      <Text size={12} color={COLORS.gray_900}>
        {t('authorize_form.main_message')}
      </Text>
      <View role="list" style={style.items}>
        {t('authorize_form.items')
          .split(',')
          .map(item => (
            <Text key={item} role="listitem" size={12} color={COLORS.gray_900} style={style.item}>
              {`• ${item.trim()}`}
            </Text>
          ))}
      </View>
      <Button
        label={t('authorize_form.continue_btn')}
        icon
        iconComponent={<IamSmartMark {...ICON_SIZE_S} />}
        uppercase={false}
        buttonStyle={style.button}
        onPress={async () => {
          // Without a ticket this resolves to false, so the popup stays open for another try.
          if (await launchIAMSmart()) close()
        }}
      />
      <TextButton label={t('authorize_form.cancel_btn')} onPress={close} />
    </>
  )
}

/**
 * Each item takes half the width and the row wraps, so five items fill three rows, the last one
 * half empty.
 */
const useStyle = makeStyle(({ responsiveSize }) => ({
  items: { flexDirection: 'row', flexWrap: 'wrap', marginVertical: responsiveSize(16), rowGap: 4 },
  item: { width: '50%' },
  button: { backgroundColor: COLORS.iam_smart },
}))
