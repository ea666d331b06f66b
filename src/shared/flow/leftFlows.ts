import { forgetting } from '@/core/forgetting'
import { store, type RootState } from '@/core/store'
import * as forms from '@/core/tables/formNames'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { emptyForms } from '@/forms/formStore'
import type { FormId } from '@/forms/formValues'

type Flow = {
  /** As long as one of them is open, its reader can come back. */
  screens: readonly RouteName[]
  forms?: readonly FormId[]
  /** A slice that goes with the flow, but for these fields. */
  slice?: [name: keyof RootState, stays?: readonly string[]]
}

const FLOWS: readonly Flow[] = [
  {
    screens: [ROUTES.LoanOffer],
    forms: [forms.LOGIN_LOAN_OFFER_FORM, forms.STL_APPLICATION_FORM, forms.CHANGE_LOAN_FORM, forms.DOCS_FORM],
    // Home goes on telling of the application that was sent from this phone, and a link may ask it to begin one.
    slice: ['stl', ['loanStatus', 'startSWA']],
  },
  { screens: [ROUTES.LoanConfirmation], forms: [forms.LOANCONFIRMATION_FORM], slice: ['loanConfirmation'] },
  {
    screens: [
      ROUTES.ApprovalLoan,
      ROUTES.ApprovalLoanInformation,
      ROUTES.ApprovalLoanDeclaration,
      ROUTES.ApprovalLoanSummary,
      ROUTES.ApprovalLoanCompleted,
    ],
    forms: [
      forms.APPROVALLOAN_FORM,
      forms.APPROVALLOANINFORMATION_FORM,
      forms.APPROVALLOANDECLARATION_FORM,
      forms.APPROVALLOANSUMMARY_FORM,
    ],
    slice: ['pal'],
  },
  {
    screens: [
      ROUTES.DocumentSubmission,
      ROUTES.DocumentSubmissionContact,
      ROUTES.DocumentSubmissionUpload,
      ROUTES.DocumentSubmissionSuccessful,
    ],
    forms: [forms.DOC_SUBMISSION_FORM, forms.CUSTOM_DOCUMENT_SUBMISSION_FORM],
  },
  {
    screens: [ROUTES.SubmissionLandingPage, ROUTES.SubmissionUploadPage, ROUTES.SubmissionSuccessPage],
    slice: ['document'],
  },
]

let open: readonly Flow[] = []

/**
 * Whoever holds the phone next finds nothing of a flow that was left for good, whichever way: by its cross, by a link or
 * by a message that was tapped. The application itself goes when the next one begins.
 */
export function forgetLeftFlows({ routes }: { routes: readonly { name: string }[] }) {
  const names: ReadonlySet<string> = new Set(routes.map(({ name }) => name))
  const before = open
  open = FLOWS.filter(({ screens }) => screens.some(name => names.has(name)))
  for (const flow of before) if (!open.includes(flow)) forgetFlow(flow)
}

function forgetFlow({ forms = [], slice }: Flow) {
  emptyForms(forms)
  if (!slice) return
  const [name, stays = []] = slice
  const all = Object.keys(store.getState())
  store.dispatch(forgetting(Object.fromEntries(all.map(other => [other, other === name ? stays : true]))))
}
