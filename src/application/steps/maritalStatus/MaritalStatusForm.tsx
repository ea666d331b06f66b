/*
 * Lists the marital statuses in one column and puts the iAM Smart icon in the row whose value
 * equals the status from there. `useMaritalStatusOptions` supplies that status, the icon and the
 * press handler, and selects the known status in the surrounding form when none is chosen. A press
 * runs `handlePress`, which withdraws the icon and then calls the navigation callback given here.
 */
import { StyleSheet, View } from 'react-native'
import { navigate } from '@/core/navigation'
import { maritalStatusDropDown } from '@/core/tables/choices'
import type { ROUTES } from '@/core/tables/routes'
import { CheckBoxOption } from '@/forms/checks/CheckBoxOption'
import { OptionGroup } from '@/forms/checks/OptionGroup'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { useMaritalStatusOptions } from '../person/MaritalStatusRadio'

type MaritalStatusFormProps = {
  /** The screen that opens as soon as a status is chosen. */
  jumpProperty?: typeof ROUTES.Residential
}

/** Shows the marital status as a list, for screens that ask nothing else. */
export function MaritalStatusForm({ jumpProperty }: MaritalStatusFormProps) {
  const t = useTexts(['swa', 'common'])
  const { status, mark, handlePress } = useMaritalStatusOptions({
    isPrefilled: true,
    // Without `jumpProperty` the `&&` stops here, so a press leaves the applicant on this screen.
    // The prefill doesn't go through this callback, so a status from iAM Smart alone opens no
    // other screen.
    onPressOption: () => jumpProperty && navigate(jumpProperty),
  })
  return (
    <FormSection>
      <OptionGroup isHeading name="maritalStatus" label={t('marital_heading')} columns={1} answersStyle={styles.panel}>
        {maritalStatusDropDown.map(({ value }) => (
          <View key={value} style={styles.row}>
            <CheckBoxOption
              name="maritalStatus"
              value={value}
              label={t(`common:${value}`)}
              unselect={false}
              onPressOption={handlePress}
            />
            {value === status && mark}
          </View>
        ))}
      </OptionGroup>
    </FormSection>
  )
}

const styles = StyleSheet.create({
  panel: { padding: 12, borderRadius: 12, backgroundColor: COLORS.gray_300 },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
})
