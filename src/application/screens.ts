/*
 * Describes the loan application's screens as data: each entry ties a route name to a title, a
 * loader for the component and, where needed, header options and starting params. The `import()`
 * calls sit inside functions, so a step's module is requested when its loader runs and not when
 * this list is read. Each loader picks a named export, which can differ from the route:
 * `MarketingOptOutForm` loads `MarketingOptions`, and `EditOccupation` loads `EditEmployment`.
 * Steps move on by navigating to these route names, so an entry and the calls that open it must
 * use the same `ROUTES` key. Shared quit params are spread last and would override an equal key
 * before them.
 */
import { goBack } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { quitApplicationButton, quitApplicationAlertButton } from '@/shared/flow/quitButtons'
import { onDemand } from '@/ui/stack/onDemand'
import { noHeader, type Screen } from '@/ui/stack/ScreenStack'

/** The screens of the loan application, and those that resume one. */
export const applicationScreens: Screen[] = [
  {
    name: ROUTES.TutorialScreen,
    title: 'common:loan_application',
    getComponent: onDemand(async () => (await import('./tutorial/SwiftapplyTutorial')).SwiftapplyTutorial),
    options: noHeader,
    params: { allowBack: false, ...quitApplicationButton },
  },
  {
    name: ROUTES.TnC,
    title: 'common:terms_and_conditions',
    getComponent: onDemand(async () => (await import('./steps/terms/TnC')).TnC),
    params: quitApplicationButton,
  },
  {
    name: ROUTES.MGMReferral,
    title: 'mgm:title',
    getComponent: onDemand(async () => (await import('./steps/referral/MGMReferral')).MGMReferral),
    params: { allowBack: false, ...quitApplicationButton },
  },
  {
    name: ROUTES.MobileVerificationInfo,
    title: 'common:mobile_verification',
    getComponent: onDemand(async () => (await import('./steps/contact/MobileVerificationInfo')).MobileVerificationInfo),
    params: { allowBack: false, ...quitApplicationButton },
  },
  {
    name: ROUTES.ZolvaMobileVerificationInfo,
    title: 'common:zolva_mobile_verification',
    getComponent: onDemand(
      async () => (await import('./steps/contact/ZolvaMobileVerificationInfo')).ZolvaMobileVerificationInfo,
    ),
    params: { allowBack: false, ...quitApplicationButton },
  },
  {
    name: ROUTES.MarketingOptOutForm,
    title: 'common:direct_marketing_form',
    getComponent: onDemand(async () => (await import('./steps/contact/MarketingOptions')).MarketingOptions),
    params: { allowBack: false },
  },
  {
    name: ROUTES.ClickAgreeScreen,
    // The heading depends on what is being agreed to, so it is computed from the params and not
    // looked up under a fixed text key. This entry has no params of its own, so the title has to
    // come from whoever opens the screen. `??` replaces only null and undefined, so a missing
    // title leaves the heading blank and doesn't show the word "undefined". `String` turns a param
    // of another type into text, for example 5 into "5".
    title: ({ title }) => String(title ?? ''),
    getComponent: onDemand(async () => (await import('./steps/terms/ClickAgree')).ClickAgree),
  },
  {
    name: ROUTES.LoanRequest,
    title: 'common:loan_information',
    getComponent: onDemand(async () => (await import('./steps/loanRequest/LoanRequest')).LoanRequest),
    params: { allowBack: false, ...quitApplicationButton },
  },
  {
    name: ROUTES.HkidSelection,
    title: 'common:hkid_verification',
    getComponent: onDemand(async () => (await import('./idv/HkidSelection')).HkidSelection),
    params: quitApplicationButton,
  },
  {
    name: ROUTES.HkidTutorial,
    // One tutorial screen serves two checks, and the `isSelfie` param decides which heading it
    // gets. With `isSelfie: true` the key is `common:facial_recognition`; with false, or when the
    // param is missing, it is `common:hkid_verification`. The params below don't set `isSelfie`,
    // so a caller that wants the selfie heading must pass it. A title function returns the
    // finished text, which is why it translates the key itself with the `t` it is given, whereas
    // the plain string titles in this list are just keys.
    title: ({ isSelfie }, t) => t(isSelfie ? 'common:facial_recognition' : 'common:hkid_verification'),
    getComponent: onDemand(async () => (await import('./idv/tutorial/HkidTutorial')).HkidTutorial),
    params: { allowBack: false, whiteItem: true, isTransparent: true, ...quitApplicationButton },
  },
  {
    name: ROUTES.UploadTu,
    title: 'swa:processing',
    getComponent: onDemand(async () => (await import('./idv/UploadTu')).UploadTu),
    options: noHeader,
  },
  {
    name: ROUTES.HKIDInfo,
    title: 'common:hkid_info',
    getComponent: onDemand(async () => (await import('./steps/identityCard/HKIDInfo')).HKIDInfo),
    params: { allowBack: false, ...quitApplicationAlertButton },
  },
  {
    name: ROUTES.PersonalInfo,
    title: 'common:personal_info',
    getComponent: onDemand(async () => (await import('./steps/person/PersonalInfo')).PersonalInfo),
    params: { allowBack: false, ...quitApplicationAlertButton },
  },
  {
    name: ROUTES.Promotions,
    title: 'common:promotions',
    getComponent: onDemand(async () => (await import('./steps/promotions/Promotions')).Promotions),
    params: { allowBack: false },
  },
  {
    name: ROUTES.Expense,
    title: 'common:expenses',
    getComponent: onDemand(async () => (await import('./steps/expense/Expense')).Expense),
    params: quitApplicationAlertButton,
  },
  {
    name: ROUTES.Declaration,
    title: 'common:Relationship_with_us',
    getComponent: onDemand(async () => (await import('./steps/declaration/Declaration')).Declaration),
    params: { onPressLeftBtn: goBack },
  },
  {
    name: ROUTES.ExistingCustomerUpdate,
    title: 'common:update_information',
    getComponent: onDemand(
      async () => (await import('./steps/existingCustomer/ExistingCustomerUpdate')).ExistingCustomerUpdate,
    ),
  },
  {
    name: ROUTES.MaritalStatus,
    title: 'swa:marital_status',
    getComponent: onDemand(async () => (await import('./steps/maritalStatus/MaritalStatus')).MaritalStatus),
    params: quitApplicationButton,
  },
  {
    name: ROUTES.Residential,
    title: 'common:residential_information',
    getComponent: onDemand(async () => (await import('./steps/residential/Residential')).Residential),
    params: quitApplicationAlertButton,
  },
  {
    name: ROUTES.Occupation,
    title: 'common:occupation',
    getComponent: onDemand(async () => (await import('./steps/occupation/Occupation')).Occupation),
    params: { onPressLeftBtn: goBack, ...quitApplicationAlertButton },
  },
  {
    name: ROUTES.EmploymentInfo,
    title: 'common:employment_info',
    getComponent: onDemand(async () => (await import('./steps/occupation/EmploymentInfo')).EmploymentInfo),
    params: quitApplicationAlertButton,
  },
  {
    name: ROUTES.Preview,
    title: 'common:preview',
    getComponent: onDemand(async () => (await import('./steps/preview/Preview')).Preview),
    params: { allowBack: false, hideRipple: true, ...quitApplicationAlertButton },
  },

  // They change answers. The preview opens most of them.
  {
    name: ROUTES.EditMGM,
    title: 'common:mgm',
    getComponent: onDemand(async () => (await import('./steps/referral/EditMGMReferral')).EditMGMReferral),
  },
  {
    name: ROUTES.EditContact,
    title: 'common:mobile_verification',
    getComponent: onDemand(async () => (await import('./steps/contact/EditContact')).EditContact),
  },
  {
    name: ROUTES.EditZolvaContact,
    title: 'common:mobile_verification',
    getComponent: onDemand(async () => (await import('./steps/contact/EditZolvaContact')).EditZolvaContact),
  },
  {
    name: ROUTES.EditLoanRequest,
    title: 'common:loan_information',
    getComponent: onDemand(async () => (await import('./steps/loanRequest/EditLoanRequest')).EditLoanRequest),
  },
  {
    name: ROUTES.EditPersonalInfo,
    title: 'common:personal_info',
    getComponent: onDemand(async () => (await import('./steps/person/EditInfo')).EditInfo),
  },
  {
    name: ROUTES.EditPromo,
    title: 'common:promotions',
    getComponent: onDemand(async () => (await import('./steps/promotions/EditPromo')).EditPromo),
  },
  {
    name: ROUTES.EditExpense,
    title: 'common:expenses',
    getComponent: onDemand(async () => (await import('./steps/expense/EditExpense')).EditExpense),
  },
  {
    name: ROUTES.EditDeclaration,
    title: 'common:declaration',
    getComponent: onDemand(async () => (await import('./steps/declaration/EditDeclaration')).EditDeclaration),
  },
  {
    name: ROUTES.EditMaritalStatus,
    title: 'common:marital_status',
    getComponent: onDemand(async () => (await import('./steps/maritalStatus/EditMaritalStatus')).EditMaritalStatus),
  },
  {
    name: ROUTES.EditResidential,
    title: 'common:residential_information',
    getComponent: onDemand(async () => (await import('./steps/residential/EditResidential')).EditResidential),
  },
  {
    name: ROUTES.EditOccupation,
    title: 'common:occupation',
    getComponent: onDemand(async () => (await import('./steps/occupation/EditEmployment')).EditEmployment),
  },

  // Submission
  {
    name: ROUTES.SubmitApplication,
    title: 'swa:submitting',
    getComponent: onDemand(async () => (await import('./steps/result/SubmitApplication')).SubmitApplication),
    options: noHeader,
  },
  {
    name: ROUTES.LoanApplThankYou,
    title: 'common:loan_application_completed',
    getComponent: onDemand(async () => (await import('./steps/result/LoanApplThankYou')).LoanApplThankYou),
    params: { allowBack: false },
  },

  // Resumed application
  {
    name: ROUTES.VerifyInfoResumeApplication,
    title: 'common:mobile_verification',
    getComponent: onDemand(
      async () => (await import('./resume/VerifyInfoResumeApplication')).VerifyInfoResumeApplication,
    ),
    params: { allowBack: false, ...quitApplicationButton },
  },
  {
    name: ROUTES.SummaryInfoResumeApplication,
    title: 'common:resume_summary',
    getComponent: onDemand(
      async () => (await import('./resume/SummaryInfoResumeApplication')).SummaryInfoResumeApplication,
    ),
    params: { allowBack: false, hideRipple: true, ...quitApplicationButton },
  },
]
