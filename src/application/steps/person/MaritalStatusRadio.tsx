import { useEffect } from 'react'
import { updateIAMSmartFormInfo } from '@/application/iamSmart/iAMSmartSlice'
import { useIamSmartProfile } from '@/application/iamSmart/useIamSmartProfile'
import { store } from '@/core/store'
import { maritalMapper, maritalStatusDropDown } from '@/core/tables/choices'
import { CheckBoxOption } from '@/forms/checks/CheckBoxOption'
import { OptionGroup } from '@/forms/checks/OptionGroup'
import { useFormContext } from '@/forms/Form'
import { useTexts } from '@/i18n/translator'

/**
 * Returns the marital status from iAM Smart and the icon that marks it. Both are undefined once the applicant has
 * chosen another one.
 */
export function useMaritalStatusFromIamSmart() {
  const { profile, mark } = useIamSmartProfile()
  const status = profile?.isMaritalStatusChanged ? undefined : maritalMapper[profile?.maritalStatus ?? '']
  return { status, mark: status ? mark('maritalStatus') : undefined }
}

type MaritalStatusRadioProps = {
  /** Selects the status from iAM Smart if none is chosen yet. */
  isPrefilled?: boolean
  onPressOption?: () => void
}

/**
 * Returns what a list of marital statuses needs. `status` is the one from iAM Smart, and `mark` the icon for it.
 * `choose` is for each option's `onPressOption`. With `isPrefilled`, also fills in the status from iAM Smart.
 */
export function useMaritalStatusOptions({ isPrefilled = false, onPressOption }: MaritalStatusRadioProps) {
  const { getValue, setValue } = useFormContext<{ maritalStatus?: string }>()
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

/** Shows the marital status as a group of options. */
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
