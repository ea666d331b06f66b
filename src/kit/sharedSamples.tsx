/*
 * Lists samples of parts that several areas of the app use, such as figure rows, declarations,
 * referral cards and result pages. Small parts are rendered directly as elements, while whole
 * screens go to `createScreenSample` as components with a title. Where a screen takes its content
 * from a store instead of props, its sample passes a `prepare` function that dispatches the data.
 * The declaration goes to `formStore`, while the iAM Smart profile and the loan offer go to
 * `store`.
 */
import { useMemo, useRef, useState } from 'react'
import { View } from 'react-native'

import { getIAMSmartFormInfoSuccess, updateIAMSmartFlowStatus } from '@/application/iamSmart/iAMSmartSlice'
import { Declaration, DeclarationHeader } from '@/application/steps/preview/Declaration'
import { ContactIcon } from '@/assets/icons/ContactIcon'
import { SecurityIcon } from '@/assets/icons/SecurityIcon'
import { store } from '@/core/store'
import { DECLARATION_FORM } from '@/core/tables/formNames'
import { formStore, UPDATE_FORM } from '@/forms/formStore'
import { FormInput } from '@/forms/inputs/FormInput'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { useLocalForm } from '@/forms/useForm'
import { changeLoanOfferSchema } from '@/forms/validation'
import { getLoanOfferResultSuccess } from '@/offer/online/stlSlice'
import { Card } from '@/application/card/Card'
import { CardHeader } from '@/application/card/CardHeader'
import { SectionHeader } from '@/application/card/SectionHeader'
import { SuggestionChips } from '@/forms/kit/SuggestionChips'
import { CoachMarks } from '@/ui/popups/CoachMarks'
import { IamSmartRemark } from '@/application/iamSmart/IamSmartRemark'
import { useIamSmartProfile } from '@/application/iamSmart/useIamSmartProfile'
import { LoanRequestForm } from '@/shared/loanRequest/LoanRequestForm'
import { InfoButton } from '@/shared/notices/InfoButton'
import { Campaign } from '@/referral/programme/Campaign'
import { CampaignSection } from '@/offer/CampaignSection'
import { GuideCard } from '@/shared/referral/GuideCard'
import { MGMDescription, MGMHeading } from '@/shared/referral/Headings'
import { ReferralCode } from '@/shared/referral/ReferralCode'
import { ThankYou } from '@/shared/result/ThankYou'
import { FigureRow } from '@/shared/rows/FigureRow'
import { MenuRow } from '@/shared/rows/MenuRow'
import { Button } from '@/ui/buttons/Button'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import type { KitSample } from './samples'
import { createScreenSample } from './createScreenSample'

/**
 * Serves as the handler for presses that have no effect in a sample.
 */
const nothing = () => undefined
/**
 * Created once when the module loads. React elements are immutable, so the same one can appear
 * wherever `Figures` is shown.
 */
const explanation = <InfoButton header="revolvingLoan:revolvingLoan_account" message="revolvingLoan:balance_hint" />

/**
 * Used both alone and inside a card in `Review`. The last row has by far the longest texts, so a
 * layout that leaves too little room for label or value shows there first.
 */
const Figures = () => (
  <View>
    <FigureRow label="Available Credit" value="HK$ 42,000" />
    <FigureRow label="Current Due Amount" value="HK$ 3,180" isDue info={explanation} />
    <FigureRow label="利息總額及其他費用" value="中國銀行（香港）有限公司 012-345-6-789012-3" bar />
  </View>
)

/**
 * The top padding belongs to the inner view, so it scrolls away with the content.
 */
const Review = () => (
  <ScrollContainer>
    <View style={{ paddingTop: 40 }}>
      <SectionHeader title="common:loan_information" editRoute="EditLoanRequest" />
      <Card>
        <FigureRow label="Loan Amount" value="HK$ 50,000" />
        <FigureRow label="Repayment Period" value="48 Months" />
      </Card>
      <CardHeader title="Summary" />
      <Card>
        <Figures />
      </Card>
    </View>
  </ScrollContainer>
)

/**
 * Takes no props, so two samples can share it. They differ in `prepare` alone: one dispatches the
 * values of `declare` first, the other dispatches nothing.
 */
const Relationship = () => (
  <ScrollContainer>
    <DeclarationHeader />
    <Declaration />
  </ScrollContainer>
)

/** Fills in the declaration of an applicant who works for the lender, as a relative does. */
function declare() {
  // The list of relatives goes together with the answer "Y" in `anyRelatives`. Each relative is an
  // object with a name and a type, so a further one is a further entry in the array.
  const values = { formerEmployee: 'staff', anyRelatives: 'Y', relatives: [{ name: 'Chan Tai Man', type: 'Parents' }] }
  // Written straight to the form store under the declaration's id, since `Declaration` gets no
  // values through props. The empty `errors` go with the values in the same payload.
  formStore.dispatch({ type: UPDATE_FORM, payload: { id: DECLARATION_FORM, data: { values, errors: {} } } })
}

/**
 * Keeps the chosen amount, not its position, and derives each mark from it. At first 3000 is
 * marked; a press on 5000 stores 5000, which marks that chip and unmarks the other in the same
 * render. The amounts must therefore differ from each other.
 */
function Chips() {
  // Has to be one of the amounts below, or no chip is marked at first.
  const [chosen, choose] = useState(3000)
  const amounts = [2000, 3000, 5000, 10000]
  return (
    <SuggestionChips
      chips={amounts.map(amount => ({
        label: `HK$${amount.toLocaleString('en')}`,
        isMarked: amount === chosen,
        onPress: () => choose(amount),
      }))}
    />
  )
}

/**
 * The form itself starts empty. What iAM Smart knows reaches the inputs through `fieldProps`,
 * which is spread last and so wins over `name` and `label` if it returns a prop of the same name.
 */
function Filled() {
  const form = useLocalForm({})
  const { fieldProps } = useIamSmartProfile()
  return (
    <FormContainer form={form} footer={<FormFooter />}>
      <FormSection>
        <FormInput name="chineseSurname" label="Chinese surname" {...fieldProps('chineseSurname')} />
        <FormInput name="floor" label="Floor" {...fieldProps('floor')} />
        <IamSmartRemark />
      </FormSection>
    </FormContainer>
  )
}

/**
 * The guide is open from the start. It is mounted only while `isOpen` is true, so the button
 * brings up a new instance, which keeps no state of its own from the last time.
 */
function Guided() {
  const [isOpen, setOpen] = useState(true)
  const first = useRef<View>(null)
  const second = useRef<View>(null)
  // Holds the ref objects, not the views, because `current` is still null during the first render.
  // Refs keep their identity, so the empty dependency list never leaves a stale target, and
  // `CoachMarks` gets the same array in every render.
  const marks = useMemo(
    () => [
      { target: first, text: 'Repay here, by FPS or at a shop' },
      { target: second, text: 'What protects your account' },
    ],
    [],
  )
  return (
    <ScrollContainer>
      <FormSection>
        <MenuRow ref={first} icon={<ContactIcon width={32} />} title="Repayment" onPress={nothing} />
        <MenuRow title="Statements" onPress={nothing} />
        <View style={{ height: 200 }} />
        <MenuRow ref={second} icon={<SecurityIcon width={32} />} title="Security" onPress={nothing} separated={false} />
        <Button label="Show the guide" onPress={() => setOpen(true)} />
      </FormSection>
      {isOpen && <CoachMarks marks={marks} buttonLabel="Ok, I got it" onPress={() => setOpen(false)} />}
    </ScrollContainer>
  )
}

/**
 * The names given to `LoanRequestForm` decide which form values it works on, so
 * `repayTenorFieldName` has to match the key in `initialValues` for the term of 12 to arrive. The
 * scroll state lives here because the inner form sets it and the container around it obeys it.
 */
function ChangedOffer() {
  const [isScrollable, setScrollable] = useState(true)
  const form = useLocalForm({ schema: changeLoanOfferSchema, initialValues: { revisedRepaymentTerms: '12' } })
  return (
    <FormContainer form={form} scrollEnabled={isScrollable} paddingForTablet={false} footer={<FormFooter />}>
      <LoanRequestForm
        changeLoanRequest
        showTable
        amountFieldName="revisedLoanAmount"
        repayTenorFieldName="revisedRepaymentTerms"
        otherTenorFieldName="revisedOtherTerms"
        setScrollable={setScrollable}
      />
    </FormContainer>
  )
}

/**
 * 24 instalments of 2,424 come to 58,176, which is 8,176 more than the loan of 50,000. Change the
 * three numbers together to keep the offer plausible.
 */
const offer = { loanAmount: 50_000, installmentTerm: 24, installmentAmount: 2424 }

const Result = () => (
  <ThankYou
    headText="THANK YOU FOR YOUR APPLICATION"
    mainText
    topText="Your application has been received."
    midText="We will tell you the result by text message."
    yourReference="Your reference number"
    referenceNumber="AI2024120100123"
    hotline="Enquiry hotline: 1000 0001"
    buttonLabel="Back to home"
    onPressButton={nothing}
  />
)

/**
 * `CampaignSection` brings its own guide and code, so both appear twice on this screen. It would
 * leave out the code if `referralCode` were empty. Without `fromStl`, its link opens the programme
 * with `fromStl: false`.
 */
const Programme = () => (
  <ScrollContainer>
    <FormSection useFormWidth style={{ paddingTop: 20, gap: 16 }}>
      <MGMHeading headingText="Refer your friends and earn rewards together" />
      <GuideCard />
      <MGMDescription />
    </FormSection>
    <Campaign />
    <ReferralCode code="MGM00000001" />
    <CampaignSection referralCode="MGM00000001" />
  </ScrollContainer>
)

/** Simulates data from iAM Smart. */
function prepare() {
  // Sets the flow's status as well as the data, before `Filled` asks `useIamSmartProfile` for its
  // field props.
  store.dispatch(updateIAMSmartFlowStatus(true))
  store.dispatch(getIAMSmartFormInfoSuccess({ chineseSurname: '陳', residentialFloor: '12' }))
}

/**
 * Each `render` is a function, so no element is created until a sample is shown. Screens are
 * passed as components, because a navigator has to create them itself.
 */
export const samples: KitSample[] = [
  { name: 'Figures', render: () => <Figures /> },
  {
    name: 'Menu row',
    render: () => <MenuRow icon={<ContactIcon width={32} />} title="Contact us" onPress={nothing} />,
  },
  { name: 'Suggestions', render: () => <Chips /> },
  createScreenSample('Cards', Review, { title: 'Preview' }),
  createScreenSample('Nobody at the lender', Relationship, { title: 'Preview' }),
  createScreenSample('Relatives at the lender', Relationship, { title: 'Preview', prepare: declare }),
  createScreenSample('Filled in by iAM Smart', Filled, { title: 'Personal Info', prepare }),
  createScreenSample('Guide', Guided, { title: 'Account Setting' }),
  createScreenSample('Loan request for an offer', ChangedOffer, {
    title: 'Change Loan Information',
    // `void` drops the action that `dispatch` returns, so `prepare` yields undefined.
    prepare: () => void store.dispatch(getLoanOfferResultSuccess(offer)),
  }),
  createScreenSample('Referral programme', Programme, { title: 'Members Get Members' }),
  createScreenSample('Result', Result, { title: 'Completed' }),
]
