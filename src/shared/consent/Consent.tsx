import type { ReactNode } from 'react'
import { CheckBox } from '@/forms/checks/CheckBox'
import { CheckBoxDisplay } from '@/forms/checks/CheckBoxDisplay'
import type { SpokenLabel } from '@/forms/checks/CheckRow'
import type { AnyFieldName } from '@/forms/formValues'

type ConsentProps = SpokenLabel & {
  name: AnyFieldName
  label: ReactNode
  /** The applicant has agreed already. The box is ticked and can't be changed. */
  readonly?: boolean
  /** The label contains links. A press on the label then doesn't tick the box. */
  hasLinks?: boolean
}

/** Shows a checkbox for something that the applicant has to agree to. */
export const Consent = ({ name, label, spoken, readonly = false, hasLinks = false }: ConsentProps) =>
  readonly ? (
    <CheckBoxDisplay readonly checked {...{ label, spoken }} containerStyle={SPACE} />
  ) : (
    <CheckBox name={name} {...{ label, spoken }} isTriggerArea={hasLinks} containerStyle={SPACE} />
  )

const SPACE = { marginVertical: 6 }
