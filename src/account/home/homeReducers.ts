import type { PayloadAction } from '@reduxjs/toolkit'
import { errorDialog, set, type Reducers } from '@/account/reducers'

/** The position of a part of the account home, for the tutorial to point at. */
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
  /** Amounts are shown, not masked. Null when the customer never chose. */
  eyeAmountShow: boolean | null
  positions: Positions
  /** The tutorial is at its repayment step. */
  repaymentTutorialStatus: boolean
  /** Whether the toast that the account is set up has been shown since the login. */
  isSetupTold: boolean
}

export const homeState: HomeState = {
  eyeAmountShow: false,
  positions,
  repaymentTutorialStatus: false,
  isSetupTold: false,
}

export const homeReducers = {
  activateAccount() {},
  requestReleaseSPAccount(
    _state,
    _action: PayloadAction<{ account: string; successCallback: (data: unknown) => void }>,
  ) {},
  requestReleaseSPAccountSuccess(_state, _action: PayloadAction<unknown>) {},
  requestReleaseSPAccountFailure(state) {
    state.dialog = errorDialog
  },
  zolvaUpdateEyeAmountShow(_state, _action: PayloadAction<boolean>) {},
  zolvaUpdateEyeAmountShowSuccess: set('eyeAmountShow'),
  zolvaUpdateEyeAmountShowFailure() {},
  getEyeAmountShow() {},
  setPosition(state, { payload }: PayloadAction<Position>) {
    Object.assign(state.positions, { [payload.name]: payload.data })
  },
  setRepaymentTutorialStatus: set('repaymentTutorialStatus'),
  setSetupTold: set('isSetupTold'),
  changeDialogMsg(state, { payload }: PayloadAction<string>) {
    state.dialog = { message: payload }
  },
} satisfies Reducers
