/*
 * Shows the link that opens the direct marketing choices, followed by a note on the next step. The
 * link's wording comes from the translated markup, while the nested `Text` supplies its underline
 * and press handling.
 */
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { FormSection } from '@/forms/kit/FormSection'
import { MarkupText } from '@/i18n/MarkupText'
import { useTexts } from '@/i18n/translator'
import { Text } from '@/ui/Text'
import { getPressableTextProps } from '@/ui/text/getPressableTextProps'

/**
 * Needs nothing from a render, so it lives outside the component and remains the same function
 * throughout.
 */
const openOptOuts = () => navigate(ROUTES.MarketingOptOutForm)

/** Shows the link to the screen where the applicant can refuse direct marketing. */
export function Marketing() {
  // Keys passed to this `t` need no namespace, whereas `MarkupText` below gets its key with the
  // prefix.
  const t = useTexts('mobileVerification')
  return (
    <FormSection style={{ gap: 10 }}>
      <Text size={10}>
        <MarkupText text="mobileVerification:form_marketing_optout_label">
          <Text size={10} underline {...getPressableTextProps('link', openOptOuts)} />
        </MarkupText>
      </Text>
      <Text size={10}>{t('form_next_step_label')}</Text>
    </FormSection>
  )
}
