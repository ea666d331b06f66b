/*
 * Shows an existing customer a remark on how to edit, followed by one block for each detail that
 * is marked as changed in the customer slice. A block is a heading with a ticked box and a card
 * from `cards.tsx`, which reads its own form. The ids in the slice only decide which blocks
 * appear; `PARTS` decides their order.
 */
import { StyleSheet, View } from 'react-native'
import { isDirtySelector } from '@/application/customer/customerSlice'
import { EditIcon } from '@/assets/icons/EditIcon'
import { useAppSelector } from '@/core/store'
import { EXISTING_CUSTOMER_INFO_MAPPER } from '@/core/tables/customers'
import { CheckBoxDisplay } from '@/forms/checks/CheckBoxDisplay'
import { useTexts, type TextKey } from '@/i18n/translator'
import { Card } from '@/application/card/Card'
import { COLORS } from '@/ui/colors'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { Text } from '@/ui/Text'
import { Employment, Marital, Residential } from './cards'

const { MARITAL, RESIDENTIAL, EMPLOYMENT } = EXISTING_CUSTOMER_INFO_MAPPER

/**
 * The order here is the order on the screen: with 2 and 0 stored as changed, in that order, the
 * marital status still comes before the occupation. `as const` keeps the titles as literal types
 * instead of plain strings.
 */
const PARTS = [
  { id: MARITAL, title: 'swa:marital_status', Part: Marital },
  { id: RESIDENTIAL, title: 'common:residential_information', Part: Residential },
  { id: EMPLOYMENT, title: 'preview:occupation_or_company_details', Part: Employment },
] as const

/** Shows the details that an existing customer has changed since the last loan. */
export function ExistingInfoUpdate() {
  const t = useTexts('preview')
  const style = useStyle()
  const { responsiveSize } = useDimensions()
  const changed = useAppSelector(isDirtySelector)
  return (
    <View style={style.column}>
      <Card contentViewStyle={style.remark}>
        <Text color={COLORS.gray_600}>
          {t('edit_info_description_one')}
          <EditIcon width={responsiveSize(16)} color={COLORS.gray_600} />
          {t('edit_info_description_two')}
        </Text>
      </Card>
      {PARTS.filter(({ id }) => changed.includes(id)).map(({ id, title, Part }) => (
        <View key={id}>
          <InfoHeader title={title} />
          <Part cardStyle={style.part} />
        </View>
      ))}
    </View>
  )
}

/**
 * The ticked box is decoration with an empty label, so it is hidden from screen readers, which get
 * the heading alone.
 */
function InfoHeader({ title }: { title: TextKey }) {
  // No namespace is set, because the titles bring their own, such as `swa:` and `common:`.
  const t = useTexts()
  const style = useStyle()
  return (
    <Card contentViewStyle={style.remark}>
      <View style={styles.heading}>
        <Text role="heading" variant="bold" size={16} style={styles.title}>
          {t(title)}
        </Text>
        <View aria-hidden>
          <CheckBoxDisplay checked label="" />
        </View>
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  title: { flexShrink: 1 },
})

const useStyle = makeStyle(({ responsiveSize }) => ({
  column: { paddingBottom: responsiveSize(40), backgroundColor: COLORS.white },
  remark: { paddingBottom: responsiveSize(16) },
  part: { paddingBottom: responsiveSize(20) },
}))
