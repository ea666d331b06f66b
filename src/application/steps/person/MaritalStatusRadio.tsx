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
 * Returns the marital status from iAM Smart as `status`, and the icon that marks it as `mark`. Both are undefined if
 * iAM Smart doesn't know the status, or once the applicant has chosen one.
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
 * Returns the marital `status` from iAM Smart, its icon (`mark`), and `handlePress`. Call `handlePress` when the
 * applicant presses an option. It hides the icon and calls `onPressOption`, but doesn't store the choice. With
 * `isPrefilled`, the hook also selects the status from iAM Smart if none is chosen yet.
 */
export function useMaritalStatusOptions({ isPrefilled = false, onPressOption }: MaritalStatusRadioProps) {
  const { getValue, setValue } = useFormContext<{ maritalStatus?: string }>()
  const { status, mark } = useMaritalStatusFromIamSmart()

  useEffect(() => {
    if (isPrefilled && status && !getValue('maritalStatus')) setValue('maritalStatus', status)
  }, [isPrefilled, status, getValue, setValue])

  function handlePress() {
    if (status) store.dispatch(updateIAMSmartFormInfo({ isMaritalStatusChanged: true }))
    onPressOption?.()
  }
  return { status, mark, handlePress }
}

/** Shows the marital status as a group of options. */
export function MaritalStatusRadio(props: MaritalStatusRadioProps) {
  const t = useTexts(['swa', 'common'])
  const { mark, handlePress } = useMaritalStatusOptions(props)
  return (
    <OptionGroup name="maritalStatus" label={t('marital_heading')} rightComponent={mark}>
      {maritalStatusDropDown.map(({ value }) => (
        <CheckBoxOption
          key={value}
          name="maritalStatus"
          value={value}
          label={t(`common:${value}`)}
          onPressOption={handlePress}
        />
      ))}
    </OptionGroup>
  )
}
