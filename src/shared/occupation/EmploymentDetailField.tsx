import { useImperativeHandle, useRef, type Ref } from 'react'
import { jobFormatter } from '@/core/helpers/addresses'
import type { ApplicationForms } from '@/core/records/application'
import { useFormContext } from '@/forms/Form'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useFieldValue } from '@/forms/useForm'
import { useTexts } from '@/i18n/translator'
import { OccupationSheet } from './OccupationSheet'

type Occupation = ApplicationForms['occupationValues']

const CHOICES = ['industry', 'occupation', 'position'] as const

/** Returns the first of industry, occupation and position that isn't chosen yet. */
export const findMissingOccupationChoice = (detail: Occupation['employmentDetail']) =>
  CHOICES.find(choice => !detail?.[choice])

const NO_OCCUPATION = {
  occupation: undefined,
  occupationValue: undefined,
  position: undefined,
  positionValue: undefined,
}

/**
 * Returns `detail` after the employment status has changed from `status` to `next`. A change to or from self-employment
 * keeps only the industry, because the self-employed have another list of occupations. All other changes keep
 * everything.
 */
export function adjustEmploymentDetail<Detail extends { industry?: string | null }>(
  detail: Detail | undefined,
  status: string | undefined,
  next: string,
) {
  if ((status === 'selfEmployed') === (next === 'selfEmployed')) return detail
  return detail?.industry ? { ...detail, ...NO_OCCUPATION } : undefined
}

type EmploymentDetailProps = {
  /** Called after the form has stored all three choices. */
  onChosen: () => void
  ref?: Ref<DropdownHandle>
}

/** Shows a field that opens a sheet to choose industry, occupation and position. */
export function EmploymentDetailField({ onChosen, ref }: EmploymentDetailProps) {
  const t = useTexts('occupation')
  const form = useFormContext<Occupation>()
  const employmentStatus = useFieldValue(form, 'employmentStatus')
  const detail = useFieldValue(form, 'employmentDetail')
  const missing = findMissingOccupationChoice(detail)
  const dropdown = useRef<DropdownHandle>(null)
  useImperativeHandle(ref, () => dropdown.current!)
  return (
    <FormDropdown
      ref={dropdown}
      name="employmentDetail"
      errorFieldName={`employmentDetail.${missing ?? 'industry'}`}
      label={t('industry_occupation_position')}
      displayValue={missing ? '' : jobFormatter(detail)}
      isMultilines
      CustomDropdownContent={OccupationSheet}
      customDropdownParams={{
        employmentStatus,
        industryValue: detail?.industryValue,
        occupationValue: detail?.occupationValue,
        positionValue: detail?.positionValue,
        onFinish(chosen) {
          dropdown.current?.closePopUp()
          form.setValue('employmentDetail', chosen)
          onChosen()
        },
      }}
    />
  )
}
