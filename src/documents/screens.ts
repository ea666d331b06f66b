import { ROUTES } from '@/core/tables/routes'
import { resetToHomePage } from '@/shared/flow/flowReset'
import { backToMenuButtons, quitDocumentLinkButton, quitDocumentsButton } from '@/shared/flow/quitButtons'
import { onDemand } from '@/ui/stack/onDemand'
import { swipeBack, type Screen } from '@/ui/stack/ScreenStack'

/** The screens that submit documents, from the menu or from a link, and the contact screen. */
export const documentScreens: Screen[] = [
  {
    name: ROUTES.DocumentSubmission,
    title: 'common:document_submission',
    getComponent: onDemand(async () => (await import('./submission/BranchAndRefNo')).BranchAndRefNo),
    params: { allowBack: false, ...quitDocumentsButton },
  },
  {
    name: ROUTES.DocumentSubmissionContact,
    title: 'common:document_submission',
    getComponent: onDemand(
      async () => (await import('./submission/DocumentSubmissionContact')).DocumentSubmissionContact,
    ),
    params: quitDocumentsButton,
  },
  {
    name: ROUTES.DocumentSubmissionUpload,
    title: 'common:document_submission',
    getComponent: onDemand(
      async () => (await import('./submission/DocumentSubmissionUpload')).DocumentSubmissionUpload,
    ),
    params: quitDocumentsButton,
  },
  {
    name: ROUTES.DocumentSubmissionSuccessful,
    title: 'documentSubmission:upload_successful_title',
    getComponent: onDemand(
      async () => (await import('./submission/DocumentSubmissionSuccessful')).DocumentSubmissionSuccessful,
    ),
    params: { allowBack: false },
  },

  // From a link
  {
    name: ROUTES.SubmissionLandingPage,
    title: 'documentSubmission:title_document_submission',
    getComponent: onDemand(async () => (await import('./link/SubmissionLandingPage')).SubmissionLandingPage),
    params: { allowBack: false, ...quitDocumentLinkButton },
  },
  {
    name: ROUTES.SubmissionUploadPage,
    title: 'documentSubmission:title_document_submission',
    getComponent: onDemand(async () => (await import('./link/SubmissionUpload')).SubmissionUpload),
    params: { allowBack: false, ...quitDocumentLinkButton },
  },
  {
    name: ROUTES.SubmissionSuccessPage,
    title: 'documentSubmission:title_document_submission',
    getComponent: onDemand(async () => (await import('./link/SubmissionSuccessPage')).SubmissionSuccessPage),
    params: { allowBack: false, onPressRightBtn: resetToHomePage },
  },

  // Contact
  {
    name: ROUTES.ContactUs,
    title: 'contactUs:title',
    getComponent: onDemand(async () => (await import('./contact/ContactUs')).ContactUs),
    options: swipeBack,
    params: backToMenuButtons,
  },
]
