/*
 * Lays out the address part of the residential form: district first, then flat and floor side by
 * side, block, estate, and street number beside street. It keeps no values of its own. The fields
 * work through the form around it, and their names are the keys that `ResidenceService.change`
 * later reads from the answers, so a field renamed here must be renamed there as well.
 */
import { View } from 'react-native'
import type { ZOLVARESIDENTIAL_FORM } from '@/core/tables/formNames'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormInput } from '@/forms/inputs/FormInput'
import { useTexts } from '@/i18n/translator'
import { DistrictField } from '@/shared/address/DistrictField'
import { StreetNoField } from '@/shared/address/StreetNoField'

/** Shows the address fields of `ZolvaResidential`. */
export function ZolvaResidentialAddressForm() {
  const t = useTexts('zolvaResidential')
  // Needs a form above it in the tree. The type argument ties `goToField` to the fields of this
  // one form.
  const { goToField } = useFormContext<FormValues[typeof ZOLVARESIDENTIAL_FORM]>()
  const text = { autoCapitalize: 'words' } as const
  // This keyboard begins with digits but also has letters, for a floor such as 12A or G.
  const number = { ...text, keyboardType: 'numbers-and-punctuation' } as const
  return (
    <>
      <DistrictField
        name="districtAndArea"
        label={t('zolvaResidential_district')}
        onChosen={() => goToField('flatOrRoom')}
      />
      <View style={{ flexDirection: 'row' }}>
        <FormInput left name="flatOrRoom" label={t('zolvaResidential_flat')} maxLength={4} {...text} />
        <FormInput right name="floor" label={t('zolvaResidential_floor').trim()} maxLength={3} {...number} />
      </View>
      <FormInput name="blockOrTower" label={t('zolvaResidential_block')} maxLength={40} {...text} />
      <FormInput name="estateOrGarden" label={t('zolvaResidential_estate')} maxLength={40} {...text} />
      <View style={{ flexDirection: 'row' }}>
        <StreetNoField name="streetOrRoadNo" label={t('zolvaResidential_streetNo')} {...number} />
        <FormInput right name="streetOrRoad" label={t('zolvaResidential_street')} maxLength={40} {...text} />
      </View>
    </>
  )
}
