import { logEvent } from '@/platform/analytics'

export const FIREBASE_EVENT = {
  button: {
    swa: {
      tncAgree: 'Tnc_Accept_Button',
      dmConsentConfirm: 'DM_Consent_Confirm_Button',
      scanSkip: 'Scanning_Skip_Button',
      scanNotSkip: 'Scanning_Not_Now_Button',
      preview: 'Preview_Submit_Button',
      TUDone: 'Application_TUDone_Button',
      previewEdit: 'Preview_Edit_Save_Button',
    },
    zolva: { newComerLogin: 'Login_Landing_New_Comer_Button' },
    pal: { quit: 'Confirm_To_Quit_Button', documentSubmission: 'Document_Submission_Upload_Button' },
  },
  page: { swa: 'Loan_Request_Page_View' },
} as const

/** The union of all strings in a nested table. */
type NamesIn<Table> = Table extends string ? Table : { [Key in keyof Table]: NamesIn<Table[Key]> }[keyof Table]

/** Logs an event to Firebase Analytics. The event has no parameters, so that no customer data leaves the app. */
export const handleEventLogger = (name: NamesIn<typeof FIREBASE_EVENT>) => logEvent(name)
