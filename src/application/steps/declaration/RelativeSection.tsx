import { useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import { CloseIcon } from '@/assets/icons/CloseIcon'
import { relativesDropDown } from '@/core/tables/choices'
import type { DECLARATION_FORM } from '@/core/tables/formNames'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormInput } from '@/forms/inputs/FormInput'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import { useTexts } from '@/i18n/translator'
import { COLORS } from '@/ui/colors'
import { useDimensions } from '@/ui/dimensions'
import { DebouncedTouchableOpacity, HIT_SLOP } from '@/ui/press/DebouncedTouchableOpacity'

/** Shows the fields for each director of the lender to whom the applicant is related. */
export function RelativeSection() {
  const t = useTexts(['declaration', 'common'])
  const { responsiveSize } = useDimensions()
  const form = useFormContext<FormValues[typeof DECLARATION_FORM]>()
  const count = useSyncExternalStore(form.subscribe, () => form.getValue('relatives')?.length ?? 0)
  const remove = (index: number) =>
    form.setValue(
      'relatives',
      form.getValue('relatives')?.filter((_, place) => place !== index),
    )
  return Array.from({ length: count }, (_, index) => (
    <View key={index}>
      <FormInput name={`relatives.${index}.name`} label={t('form_relationship_name')} autoCapitalize="words" />
      <FormDropdown name={`relatives.${index}.type`} label={t('form_your_relationship')} data={relativesDropDown} />
      {index > 0 && (
        <DebouncedTouchableOpacity
          aria-label={t('common:spoken.remove')}
          hitSlop={HIT_SLOP}
          style={styles.remove}
          onPress={() => remove(index)}
        >
          <CloseIcon width={responsiveSize(16)} color={COLORS.gray_800} />
        </DebouncedTouchableOpacity>
      )}
    </View>
  ))
}

const styles = StyleSheet.create({
  remove: { position: 'absolute', top: 0, right: 0 },
})
