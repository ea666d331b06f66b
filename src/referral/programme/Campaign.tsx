/*
 * Draws the campaign part of the reward screen: a heading, a banner and a table that sets loan
 * amounts against rewards. All words and table rows come from the translations, so a new reward
 * level needs no change here. `RewardTable` builds one head row and one row for each translated
 * entry, both through `Row`.
 */
import { StyleSheet, View } from 'react-native'
import { CampaignBanner } from '@/assets/pictures/CampaignBanner'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormSection } from '@/forms/kit/FormSection'
import { SeparatorRounded } from '@/forms/kit/Separator'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { useDimensions } from '@/ui/dimensions'
import { Text } from '@/ui/Text'

/**
 * Both the base size and the minimum. If `responsiveSize` gives 88 on a small screen, the banner
 * stays at 110; if it gives 140, the banner grows to 140.
 */
const BANNER_HEIGHT = 110

/** Shows the rewards for referrals. */
export function Campaign() {
  const t = useTexts('mgm')
  const { responsiveSize } = useDimensions()
  return (
    <View>
      <SeparatorRounded />
      <FormHeading text={t('campaign_title')} />
      <View style={styles.banner}>
        <CampaignBanner height={Math.max(BANNER_HEIGHT, responsiveSize(BANNER_HEIGHT))} />
      </View>
      <RewardTable />
    </View>
  )
}

/**
 * With `returnObjects` the translation returns a list instead of a text. Each entry needs a unique
 * `id`, which is the key of its row.
 */
function RewardTable() {
  const t = useTexts('mgm')
  return (
    <FormSection useFormWidth>
      <Text variant="bold" size={12} align="center" color={COLORS.gray_900} style={styles.title}>
        {t('table.title')}
      </Text>
      <View style={styles.table}>
        <Row isHead cells={[t('table.amount_heading'), t('table.reward_heading')]} />
        {t('mgm:table.data', { returnObjects: true }).map(({ id, range, reward }) => (
          <Row key={id} cells={[range, reward]} />
        ))}
      </View>
      <Text variant="bold" size={12}>
        {t('remarks')}
      </Text>
      <Text size={12}>{t('remarks_1')}</Text>
    </FormSection>
  )
}

/**
 * The text of a cell is also its key, so the cells of one row must differ from each other.
 */
const Row = ({ cells, isHead = false }: { cells: string[]; isHead?: boolean }) => (
  <View style={styles.row}>
    {cells.map(words => (
      <View key={words} style={[styles.cell, isHead && styles.head]}>
        <Text variant="bold" size={isHead ? 10 : 11} align="center" color={isHead ? COLORS.white : COLORS.gray_900}>
          {words}
        </Text>
      </View>
    ))}
  </View>
)

/**
 * The cells have square corners; `overflow: 'hidden'` on the table cuts them to its rounded ones.
 */
const styles = StyleSheet.create({
  banner: { alignItems: 'center', marginBottom: 20 },
  title: { marginBottom: 8 },
  /** The background shows as lines between the rows. */
  table: { gap: 2, marginBottom: 16, borderRadius: 12, overflow: 'hidden', backgroundColor: COLORS.white },
  row: { flexDirection: 'row' },
  cell: { flex: 1, justifyContent: 'center', padding: 8, backgroundColor: COLORS.mgm_content_cell },
  head: { backgroundColor: COLORS.mgm_header_cell },
})
