import { StyleSheet, View } from 'react-native'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { FormSection } from '@/forms/kit/FormSection'
import { SeparatorRounded } from '@/forms/kit/Separator'
import { useTexts } from '@/i18n/translator'
import { GuideCard } from '@/shared/referral/GuideCard'
import { SectionHeading } from '@/shared/referral/Headings'
import { LinkButton } from '@/shared/referral/LinkButton'
import { ReferralCode } from '@/shared/referral/ReferralCode'

type CampaignSectionProps = {
  /** The customer's code for friends. Empty while unknown. */
  referralCode: string
  /** The code belongs to the customer of an online loan. The programme's screen then shows this code first. */
  fromStl?: boolean
}

/** Shows the referral programme below a completed loan, with the customer's referral code if it is known. */
export function CampaignSection({ referralCode, fromStl = false }: CampaignSectionProps) {
  const t = useTexts('mgm')
  return (
    <View>
      <SeparatorRounded />
      <FormSection useFormWidth>
        <SectionHeading />
        <LinkButton label={t('campaign_section.see_more')} onPress={() => navigate(ROUTES.MGMProgram, { fromStl })} />
      </FormSection>
      {!!referralCode && (
        <ReferralCode share code={referralCode} customTitle={t('campaign_section.your_referral_code')} />
      )}
      <FormSection useFormWidth style={styles.guide}>
        <GuideCard transparent showTitle={false} />
      </FormSection>
    </View>
  )
}

const styles = StyleSheet.create({
  guide: { marginTop: 8 },
})
