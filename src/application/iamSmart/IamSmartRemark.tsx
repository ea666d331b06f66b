/*
 * Renders the iAM Smart icon with a translated remark beside it.
 */
import { StyleSheet, View } from 'react-native'
import { useTexts } from '@/i18n/translator'
import { Text } from '@/ui/Text'
import { IamSmartIcon } from './useIamSmartProfile'

/** Shows the note that the marked values come from iAM Smart. */
export function IamSmartRemark() {
  const t = useTexts('personalInfo')
  return (
    <View style={styles.row}>
      <IamSmartIcon />
      <Text size={12} style={styles.words}>
        {t('iAMSmart_footer_remark')}
      </Text>
    </View>
  )
}

/**
 * The text may shrink, so a long translation wraps beside the icon instead of running out of the
 * row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8 },
  words: { flexShrink: 1 },
})
