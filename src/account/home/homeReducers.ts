import type { PayloadAction } from '@reduxjs/toolkit'
import { errorDialog, setField, type ZolvaReducers } from '@/account/reducers'

/** The position of a part of the account home. */
type TutorialAnchor = { pageX: number; pageY: number; width: number; height: number; done: boolean }

const anchor: TutorialAnchor = { pageX: 0, pageY: 0, width: 0, height: 0, done: false }
const hiddenAnchor: TutorialAnchor = { ...anchor, pageX: -500 }

const positions = {
  availableCreditLimit: hiddenAnchor,
  creditLimit: hiddenAnchor,
  increaseCreditLimit: anchor,
  fundTransfer: anchor,
  repaymentQR: anchor,
  repaymentQRCard: anchor,
  repaymentMethod: anchor,
  acctRepaymentQRCode: anchor,
  showTutorial: false,
}
type Positions = typeof positions
type Position =
  { name: Exclude<keyof Positions, 'showTutorial'>; data: TutorialAnchor } | { name: 'showTutorial'; data: boolean }

type HomeState = {
  /** Whether credit amounts are shown. Null if the customer has never chosen; then they are hidden. */
  eyeAmountShow: boolean | null
  positions: Positions
  /** Whether the tutorial is at its last step, which explains repayments. */
  repaymentTutorialStatus: boolean
  /** Whether the customer has been told since the login that the account is set up. */
  isSetupTold: boolean
}

export const homeState: HomeState = {
  eyeAmountShow: false,
  positions,
  repaymentTutorialStatus: false,
  isSetupTold: false,
}

export const homeReducers = {
  /** Activates the active account. */
  activateAccount() {},
  /** Asks the lender to reopen a suspended account. */
  requestReleaseSPAccount(
    _state,
    _action: PayloadAction<{ account: string; successCallback: (data: unknown) => void }>,
  ) {},
  requestReleaseSPAccountSuccess(_state, _action: PayloadAction<unknown>) {},
  requestReleaseSPAccountFailure(state) {
    state.dialog = errorDialog
  },
  /** Shows or hides credit amounts, and stores the choice on the phone. */
  zolvaUpdateEyeAmountShow(_state, _action: PayloadAction<boolean>) {},
  zolvaUpdateEyeAmountShowSuccess: setField('eyeAmountShow'),
  zolvaUpdateEyeAmountShowFailure() {},
  /** Reads from the phone whether to show credit amounts. */
  getEyeAmountShow() {},
  setPosition(state, { payload }: PayloadAction<Position>) {
    Object.assign(state.positions, { [payload.name]: payload.data })
  },
  setRepaymentTutorialStatus: setField('repaymentTutorialStatus'),
  setSetupTold: setField('isSetupTold'),
  changeDialogMsg(state, { payload }: PayloadAction<string>) {
    state.dialog = { message: payload }
  },
} satisfies ZolvaReducers
