/*
 * Builds the declaration section of the preview from the stored answers of `DECLARATION_FORM`. The
 * header and the card are separate exports, and only the header leads to the edit screen. The card
 * shows the applicant's own relationship first, then either the promise or the relatives,
 * depending on what is stored.
 */
import { DECLARATION_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { CheckBoxDisplay } from '@/forms/checks/CheckBoxDisplay'
import { useTexts } from '@/i18n/translator'
import { Card } from '@/application/card/Card'
import { SectionHeader } from '@/application/card/SectionHeader'
import { useFormAnswers, useChoiceLabels } from './cards'
import { AnswerField, AnswerRow } from './AnswerField'

/** Shows the header of the `Declaration` card, with an edit button. */
export const DeclarationHeader = () => (
  <SectionHeader title="common:Relationship_with_us" editRoute={ROUTES.EditDeclaration} />
)

/** Shows the applicant's relationship with the lender's staff. */
export function Declaration() {
  const t = useTexts('declaration')
  const toLabel = useChoiceLabels()
  // Without relatives the list is empty and adds no rows. A missing `formerEmployee` is shown as
  // the label of 'N', but `anyRelatives` has no such fallback: the promise appears only for a
  // stored 'N'.
  const { formerEmployee, anyRelatives, relatives = [] } = useFormAnswers(DECLARATION_FORM)
  return (
    <Card>
      <AnswerRow>
        <AnswerField label={t('form_my_relationship_whether')} value={toLabel('declaration', formerEmployee || 'N')} />
      </AnswerRow>
      {anyRelatives === 'N' && <CheckBoxDisplay checked readonly label={t('form_promise')} labelSize={11} />}
      {relatives.map(({ name, type }, index) => (
        <AnswerRow key={index}>
          <AnswerField label={t('preview:name_of_related_employees')} value={name} />
          <AnswerField label={t('preview:relationship')} value={type} />
        </AnswerRow>
      ))}
    </Card>
  )
}
