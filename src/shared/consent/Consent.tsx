import type { ReactNode } from 'react'
import { CheckBox } from '@/forms/checks/CheckBox'
import { CheckBoxDisplay } from '@/forms/checks/CheckBoxDisplay'
import type { SpokenLabel } from '@/forms/checks/CheckRow'
import type { AnyFieldName } from '@/forms/formValues'

type ConsentProps = SpokenLabel & {
  name: AnyFieldName
  label: ReactNode
  /** Was given already. */
  readonly?: boolean
  /** The label has links of its own, so that a press on it does not tick the box. */
  hasLinks?: boolean
}

/** One thing that the applicant has to agree to. */
export const Consent = ({ name, label, spoken, readonly = false, hasLinks = false }: ConsentProps) =>
  readonly ? (
    <CheckBoxDisplay readonly checked {...{ label, spoken }} containerStyle={SPACE} />
  ) : (
    <CheckBox name={name} {...{ label, spoken }} isTriggerArea={hasLinks} containerStyle={SPACE} />
  )

const SPACE = { marginVertical: 6 }
