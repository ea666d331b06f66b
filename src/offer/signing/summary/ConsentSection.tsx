import type { ReactNode } from 'react'
import { CheckBox } from '@/forms/checks/CheckBox'
import type { AnyFieldName } from '@/forms/formValues'
import { FormSection } from '@/forms/kit/FormSection'
import { SeparatorRounded } from '@/forms/kit/Separator'
import { TermsHeading } from '@/shared/consent/TermsHeading'
import { FileButton } from '@/ui/buttons/FileButton'
import { Text } from '@/ui/Text'

export type ConsentSectionConfig = {
  heading: string
  desc?: string
  /** Replaces `desc`. */
  customDesc?: ReactNode
  /**
   * `spoken` is the label for screen readers. With `disablePressText` only the box takes presses, because the label
   * contains links.
   */
  checkbox?: { fieldName: AnyFieldName; label: ReactNode; spoken?: string; disablePressText?: boolean }[]
  actionButtonConfig?: { label: string; onPress: () => void }
}

/** Shows something that the borrower agrees to, with its check boxes and an optional button. */
export const ConsentSection = ({ config }: { config: ConsentSectionConfig }) => (
  <>
    <SeparatorRounded style={{ marginTop: 24 }} />
    <FormSection useFormWidth>
      <TermsHeading title={config.heading} align="center" />
      {config.customDesc ?? (config.desc ? <Text size={10}>{config.desc}</Text> : null)}
      {config.checkbox?.map(({ fieldName, label, spoken, disablePressText }) => (
        <CheckBox
          key={fieldName}
          name={fieldName}
          {...{ label, spoken }}
          labelSize={10}
          isTriggerArea={disablePressText}
          containerStyle={{ marginTop: 8 }}
        />
      ))}
      {config.actionButtonConfig && <FileButton {...config.actionButtonConfig} />}
    </FormSection>
  </>
)
