import { useEffect } from 'react'
import { updateIAMSmartFormInfo } from '@/application/iamSmart/iAMSmartSlice'
import { useIamSmart } from '@/application/iamSmart/useIamSmart'
import { store } from '@/core/store'
import { maritalMapper, maritalStatusDropDown } from '@/core/tables/choices'
import { CheckBoxOption } from '@/forms/checks/CheckBoxOption'
import { OptionGroup } from '@/forms/checks/OptionGroup'
import { useOuterForm } from '@/forms/Form'
import { useTexts } from '@/i18n/translator'

/** What iAM Smart has said, as long as the applicant leaves it so. */
export function useMaritalStatusFromIamSmart() {
  const { profile, mark } = useIamSmart()
  const status = profile?.isMaritalStatusChanged ? undefined : maritalMapper[profile?.maritalStatus ?? '']
  return { status, mark: status ? mark('maritalStatus') : undefined }
}

type MaritalStatusRadioProps = {
  /** Takes over what iAM Smart knows, as long as nothing is chosen. */
  isPrefilled?: boolean
  onPressOption?: () => void
}

/** What the options of a marital status share, however they are drawn. */
export function useMaritalStatusOptions({ isPrefilled = false, onPressOption }: MaritalStatusRadioProps) {
  const { getValue, setValue } = useOuterForm<{ maritalStatus?: string }>()
  const { status, mark } = useMaritalStatusFromIamSmart()

  useEffect(() => {
    if (isPrefilled && status && !getValue('maritalStatus')) setValue('maritalStatus', status)
  }, [isPrefilled, status, getValue, setValue])

  function choose() {
    if (status) store.dispatch(updateIAMSmartFormInfo({ isMaritalStatusChanged: true }))
    onPressOption?.()
  }
  return { status, mark, choose }
}

export function MaritalStatusRadio(props: MaritalStatusRadioProps) {
  const t = useTexts(['swa', 'common'])
  const { mark, choose } = useMaritalStatusOptions(props)
  return (
    <OptionGroup name="maritalStatus" label={t('marital_heading')} rightComponent={mark}>
      {maritalStatusDropDown.map(({ value }) => (
        <CheckBoxOption
          key={value}
          name="maritalStatus"
          value={value}
          label={t(`common:${value}`)}
          onPressOption={choose}
        />
      ))}
    </OptionGroup>
  )
}
