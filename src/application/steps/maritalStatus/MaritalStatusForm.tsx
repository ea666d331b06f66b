import { StyleSheet, View } from 'react-native'
import { navigate } from '@/core/navigation'
import { maritalStatusDropDown } from '@/core/tables/choices'
import type { ROUTES } from '@/core/tables/routes'
import { CheckBoxOption } from '@/forms/checks/CheckBoxOption'
import { FormErrorText } from '@/forms/kit/ErrorText'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormSection } from '@/forms/kit/FormSection'
import { useAnswerKeys } from '@/forms/pickers/rowKeys'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { useMaritalStatusOptions } from '../person/MaritalStatusRadio'

type MaritalStatusFormProps = {
  /** Opened as soon as a status is chosen. */
  jumpProperty?: typeof ROUTES.Residential
}

/** The marital status as the one question of a page. */
export function MaritalStatusForm({ jumpProperty }: MaritalStatusFormProps) {
  const t = useTexts(['swa', 'common'])
  const { status, mark, choose } = useMaritalStatusOptions({
    isPrefilled: true,
    onPressOption: () => jumpProperty && navigate(jumpProperty),
  })
  return (
    <FormSection>
      <FormHeading text={t('marital_heading')} />
      <View ref={useAnswerKeys()} role="radiogroup" aria-label={t('marital_heading')} style={styles.panel}>
        {maritalStatusDropDown.map(({ value }) => (
          <View key={value} style={styles.row}>
            <CheckBoxOption
              name="maritalStatus"
              value={value}
              label={t(`common:${value}`)}
              unselect={false}
              onPressOption={choose}
            />
            {value === status && mark}
          </View>
        ))}
      </View>
      <FormErrorText name="maritalStatus" />
    </FormSection>
  )
}

const styles = StyleSheet.create({
  panel: { marginBottom: 8, padding: 12, borderRadius: 12, backgroundColor: COLORS.gray_300 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
})
