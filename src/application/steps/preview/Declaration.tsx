import { DECLARATION_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { CheckBoxDisplay } from '@/forms/checks/CheckBoxDisplay'
import { useTexts } from '@/i18n/translator'
import { Card } from '@/application/card/Card'
import { SectionHeader } from '@/application/card/SectionHeader'
import { useAnswers, useChoices } from './cards'
import { Value, Values } from './Value'

/** Shows the header of the `Declaration` card, with an edit button. */
export const DeclarationHeader = () => (
  <SectionHeader title="common:Relationship_with_us" editRoute={ROUTES.EditDeclaration} />
)

/** Shows the applicant's relationship with the lender's staff. */
export function Declaration() {
  const t = useTexts('declaration')
  const toLabel = useChoices()
  const { formerEmployee, anyRelatives, relatives = [] } = useAnswers(DECLARATION_FORM)
  return (
    <Card>
      <Values>
        <Value label={t('form_my_relationship_whether')} value={toLabel('declaration', formerEmployee || 'N')} />
      </Values>
      {anyRelatives === 'N' && <CheckBoxDisplay checked readonly label={t('form_promise')} labelSize={11} />}
      {relatives.map(({ name, type }, index) => (
        <Values key={index}>
          <Value label={t('preview:name_of_related_employees')} value={name} />
          <Value label={t('preview:relationship')} value={type} />
        </Values>
      ))}
    </Card>
  )
}
