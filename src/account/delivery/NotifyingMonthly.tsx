import { useRoute, type RouteProp } from '@react-navigation/native'
import { navigateToZolvaHome } from '@/account/accountHome'
import { userInfoSelector } from '@/account/zolvaSlice'
import { navigationRef, type RouteParams } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { FormSection } from '@/forms/kit/FormSection'
import { useTexts } from '@/i18n/translator'
import { ThankYou } from '@/shared/result/ThankYou'
import { DocumentSubmissionCard } from '@/shared/uploads/DocumentSubmissionCard'
import { StatementChannels } from './StatementChannels'
import { parseStatementOption } from './statementOptions'

declare module '@/core/navigation' {
  interface RouteParams {
    NotifyingMonthly: { option: string }
  }
}

/** Shows that the lender has saved how to notify the customer of new statements. */
export function NotifyingMonthly() {
  const t = useTexts('common')
  const { params } = useRoute<RouteProp<Partial<Pick<RouteParams, 'NotifyingMonthly'>>>>()
  const email = useAppSelector(userInfoSelector)?.email
  const option = parseStatementOption(params?.option)
  return (
    <ThankYou
      mainText
      topText={t('SUCCESSFUL.show_hint')}
      buttonLabel={t('SUCCESSFUL.back_zolva')}
      onPressButton={() => navigateToZolvaHome(navigationRef)}
    >
      <DocumentSubmissionCard>
        <FormSection style={{ paddingTop: 20 }}>
          {option && <StatementChannels option={option} separator="+" email={email} justifyContent="center" />}
        </FormSection>
      </DocumentSubmissionCard>
    </ThankYou>
  )
}
