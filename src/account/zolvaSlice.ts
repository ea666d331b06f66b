import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import type { InstallmentAccount, ZolvaAccount, ZolvaUserInfo } from '@/core/records/accountHolder'
import type {
  AutoPayRequest,
  BankAccountInfo,
  CompanyInfo,
  CreditLimitRequest,
  LoginPayload,
  RecoveryRequest,
  RegistrationDetails,
  RequestReference,
  ResidentialInfo,
  SignInResult,
  StatementDatesResult,
  TransactionsResult,
  TutorialAnchor,
} from './types'

const USER_INFO_FIELDS = [
  'surnameEn',
  'surnameCn',
  'givenNameEn',
  'givenNameChi',
  'email',
  'greetingStr',
  'greetingStrEn',
  'eStatement',
  'accountDetails',
  'sex',
  'passwordExpired',
  'customerId',
  'mobile',
] as const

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

type FundTransfer = {
  transferAmount: number | null
  availableCreditLimit: number | null
  actualTransferDate: string | null
  refNum: string | null
}
type ForgotPasswordResetInfo = RecoveryRequest & { tempJwtToken: string; resultStatus: string }

type Upload<Detail> = { detail: Detail; documents: UploadDocumentModel[]; successCallback?: () => void }

export type ZolvaState = {
  isLogin: boolean
  /** The access token; empty while logged out. */
  jwt: string
  /** Seconds since 1970. */
  jwtExpiryTime?: number | null
  /** The last user; like `userInfo` it outlives the logout, for the login screen to greet. */
  username: string
  userInfo: Pick<ZolvaUserInfo, (typeof USER_INFO_FIELDS)[number]> | null
  accountDetail: ZolvaAccount[] | null
  /** Those that are effective. */
  activeAccounts: ZolvaAccount[]
  activeInstallmentAccounts: InstallmentAccount[]
  /** The account on screen, which every account call is about. */
  activeAccount: ZolvaAccount | null
  activeInstallmentAccount: InstallmentAccount | null
  /** False while the chosen account is not yet effective. */
  accountActive: boolean
  hasAccount: boolean
  /** The next account load keeps to the accounts that are not yet effective. */
  firstTimeLogin: boolean
  /** The next account load keeps the active account. */
  refreshAccountDetails: boolean
  /** The account to make active at the next account load. */
  preselectAccountNo: string
  isLogout: boolean
  dialog: { message: string } | null
  qrCode: string | null
  bankAccountInfo: Partial<BankAccountInfo>
  referenceNumber: string | null
  statement: StatementDatesResult | null
  transaction: TransactionsResult | null
  companyInfo: CompanyInfo | null
  companySubmit: RequestReference | null
  residentialInfo: ResidentialInfo | null
  residentialSubmit: RequestReference | null
  increaseCreditInfo: CreditLimitRequest | null
  fundTransfer: FundTransfer
  registrationDetails: RegistrationDetails
  forgotPasswordResetInfo: ForgotPasswordResetInfo | null
  /** Amounts are shown, not masked. Null when the customer never chose. */
  eyeAmountShow: boolean | null
  positions: Positions
  zolvaHomeHeaderHeight: number
  /** The tutorial stands at its repayment step. */
  repaymentTutorialStatus: boolean
}

export const zolvaState: ZolvaState = {
  isLogin: false,
  jwt: '',
  jwtExpiryTime: null,
  username: '',
  userInfo: null,
  accountDetail: null,
  activeAccounts: [],
  activeInstallmentAccounts: [],
  activeAccount: null,
  activeInstallmentAccount: null,
  accountActive: true,
  hasAccount: false,
  firstTimeLogin: false,
  refreshAccountDetails: false,
  preselectAccountNo: '',
  isLogout: true,
  dialog: null,
  qrCode: null,
  bankAccountInfo: {},
  referenceNumber: null,
  statement: null,
  transaction: null,
  companyInfo: null,
  companySubmit: null,
  residentialInfo: null,
  residentialSubmit: null,
  increaseCreditInfo: null,
  fundTransfer: { transferAmount: null, availableCreditLimit: null, actualTransferDate: null, refNum: null },
  registrationDetails: {
    loanAccountNo: '',
    customerId: '',
    dob: '',
    email: '',
    mobile: '',
    tempJwtToken: '',
    username: '',
    password: '',
  },
  forgotPasswordResetInfo: null,
  eyeAmountShow: false,
  positions,
  zolvaHomeHeaderHeight: 0,
  repaymentTutorialStatus: false,
}

const failed = { message: 'Error' }

/** A reducer that keeps its payload in one field. */
const set =
  <Field extends keyof ZolvaState>(field: Field) =>
  (state: ZolvaState, { payload }: PayloadAction<ZolvaState[Field]>) => {
    state[field] = payload
  }

function pick<T extends object, Key extends keyof T>(record: T, keys: readonly Key[]) {
  return Object.fromEntries(keys.map(key => [key, record[key]])) as Pick<T, Key>
}

/** Actions without an effect here wake the account workflows. */
export const zolvaSlice = createSlice({
  name: 'zolva',
  initialState: zolvaState,
  reducers: {
    // Session
    zolvaLogin(_state, _action: PayloadAction<LoginPayload>) {},
    handleLoginSuccess(
      _state,
      _action: PayloadAction<{ loginPayload: LoginPayload; responseData: SignInResult & { expiryTime?: number } }>,
    ) {},
    setZolvaLoginSuccess(
      state,
      { payload }: PayloadAction<{ authenticated: boolean; jwt: string; username?: string; expiryTime?: number }>,
    ) {
      state.isLogin = payload.authenticated
      state.jwt = payload.jwt
      state.jwtExpiryTime = payload.expiryTime
      state.username = payload.username || state.username
      state.isLogout = false
    },
    setZolvaLoginFailure() {},
    zolvaLogout(_state, _action: PayloadAction<{ routeToLogin: boolean }>) {},
    setZolvaLogoutSuccess: ({ eyeAmountShow, userInfo, username }) => ({
      ...zolvaState,
      eyeAmountShow,
      userInfo,
      username,
    }),
    setZolvaLogoutFailure() {},
    resetZolvaLogout: ({ eyeAmountShow }) => ({ ...zolvaState, eyeAmountShow }),
    setIsLogout: set('isLogout'),

    // User information and accounts
    getZolvaUserInfoSuccess(state, { payload }: PayloadAction<ZolvaUserInfo>) {
      state.userInfo = pick(payload, USER_INFO_FIELDS)
    },
    getZolvaUserInfoFailure() {},
    getZolvaAccountDetail() {},
    getZolvaAccountDetailSuccess: set('accountDetail'),
    /** Without a number it only refreshes the user information. */
    setSelectedAccount(_state, _action: PayloadAction<string | undefined>) {},
    setAccountActive: set('accountActive'),
    setHasAccount: set('hasAccount'),
    setFirstTimeLogin: set('firstTimeLogin'),
    setRefreshAccountDetails: set('refreshAccountDetails'),
    setActiveAccount: set('activeAccount'),
    setActiveInstallmentAccount: set('activeInstallmentAccount'),
    setActiveAccounts: set('activeAccounts'),
    setActiveInstallmentAccounts: set('activeInstallmentAccounts'),
    setPreselectAccountNo: set('preselectAccountNo'),

    // Repayment code, statements and transactions
    /** For the active account unless another number is given. */
    getZolvaGenQRCode(_state, _action: PayloadAction<string | undefined>) {},
    getZolvaGenQRCodeSuccess(state, { payload }: PayloadAction<{ qrCode: string }>) {
      state.qrCode = payload.qrCode
    },
    getZolvaGenQRCodeFailure(state) {
      state.qrCode = null
    },
    getZolvaStatementDate() {},
    getZolvaStatementDateSuccess(state, { payload }: PayloadAction<StatementDatesResult>) {
      state.statement = pick(payload, ['statementDates', 'errorMsg', 'remark', 'resultStatus', 'tempJwtToken'])
    },
    getZolvaStatementDateFailure() {},
    getEStatementData(_state, _statementDate: PayloadAction<string>) {},
    getZolvaTransaction() {},
    getZolvaTransactionSuccess(state, { payload }: PayloadAction<TransactionsResult>) {
      state.transaction = pick(payload, ['transactionRecords', 'errorMsg', 'remark', 'resultStatus', 'tempJwtToken'])
    },
    getZolvaTransactionFailure() {},

    // Profile updates and AutoPay
    zolvaUpdateEmail(_state, _action: PayloadAction<{ email: string }>) {},
    setZolvaUpdateEmailSuccess(state, { payload }: PayloadAction<{ data: { email: string } }>) {
      if (state.userInfo) state.userInfo.email = payload.data.email
    },
    setZolvaUpdateEmailFailure(state) {
      state.dialog = failed
    },
    zolvaUpdateStatementOption(_state, _action: PayloadAction<{ email: string; option: string }>) {},
    setZolvaUpdateStatementOptionSuccess(state, { payload }: PayloadAction<{ data: { option: string } }>) {
      if (state.userInfo) state.userInfo.eStatement = payload.data.option
    },
    setZolvaUpdateStatementOptionFailure(state) {
      state.dialog = failed
    },
    setECompany: set('companyInfo'),
    companySubmit(_state, _action: PayloadAction<Upload<{ companyInfoShow: CompanyInfo }>>) {},
    getCompanySubmitSuccess: set('companySubmit'),
    getCompanySubmitFailure() {},
    setZolvaResidentialInfo: set('residentialInfo'),
    residentialSubmit(_state, _action: PayloadAction<Upload<{ residentialInfo: ResidentialInfo }>>) {},
    getResidentialSubmitSuccess: set('residentialSubmit'),
    getResidentialSubmitFailure() {},
    bankAccountInformation(state, { payload }: PayloadAction<BankAccountInfo>) {
      state.bankAccountInfo = pick(payload, [
        'bankCode',
        'bankAccount',
        'bankName',
        'hkId',
        'englishName',
        'otherBankName',
      ])
    },
    zolvaAutoPay(_state, _action: PayloadAction<Upload<AutoPayRequest>>) {},
    getZolvaAutoPaySuccess(state, { payload }: PayloadAction<RequestReference>) {
      state.referenceNumber = payload.referenceNumber
    },
    getZolvaAutoPayFailure() {},

    // Money and account servicing
    increaseCreditLimitInfo: set('increaseCreditInfo'),
    increaseCreditLimit(
      _state,
      _action: PayloadAction<{ increaseCreditInfo: CreditLimitRequest; successCallback?: () => void }>,
    ) {},
    increaseCreditLimitSuccess(state, { payload }: PayloadAction<{ referenceNumber?: string }>) {
      if (state.increaseCreditInfo) state.increaseCreditInfo.referenceNumber = payload.referenceNumber
    },
    increaseCreditLimitFailure() {},
    setCreditDetails(state, { payload }: PayloadAction<{ transferAmount: number; availableCreditLimit: number }>) {
      Object.assign(state.fundTransfer, pick(payload, ['transferAmount', 'availableCreditLimit']))
    },
    submitFundTransfer(_state, _action: PayloadAction<{ accountNumber: string; drawAmount: number }>) {},
    submitFundTransferSuccess(state, { payload }: PayloadAction<{ actualTransferDate: string; refNum: string }>) {
      Object.assign(state.fundTransfer, pick(payload, ['actualTransferDate', 'refNum']))
    },
    submitFundTransferFailure(state) {
      state.dialog = failed
    },
    resetFundTransfer(state) {
      state.fundTransfer = zolvaState.fundTransfer
    },
    requestReleaseSPAccount(
      _state,
      _action: PayloadAction<{ account: string; successCallback: (data: unknown) => void }>,
    ) {},
    requestReleaseSPAccountSuccess(_state, _action: PayloadAction<unknown>) {},
    requestReleaseSPAccountFailure(state) {
      state.dialog = failed
    },
    activateAccount() {},

    // Credentials, registration and recovery
    zolvaVerifyCurrentPassword(
      _state,
      _action: PayloadAction<{
        username: string
        currentPassword: string
        /** Go on to the screen for the new password. Otherwise the asking screen goes on by itself. */
        routeNext?: boolean
        whenSuccess?: () => void
        whenFailed?: () => void
      }>,
    ) {},
    zolvaResetPassword(
      _state,
      _action: PayloadAction<{ oldPassword: string; newPassword: string; routeHome?: boolean }>,
    ) {},
    getZolvaResetPasswordSuccess() {},
    getZolvaResetPasswordFailure(state) {
      state.dialog = failed
    },
    skipPasswordChange() {},
    skipPasswordChangeSuccess() {},
    skipPasswordChangeFailure() {},
    setRegistrationDetails(
      _state,
      _action: PayloadAction<Omit<RegistrationDetails, 'tempJwtToken' | 'username' | 'password'>>,
    ) {},
    setRegistrationDetailsSuccess(
      state,
      { payload }: PayloadAction<Omit<RegistrationDetails, 'username' | 'password'>>,
    ) {
      Object.assign(
        state.registrationDetails,
        pick(payload, ['loanAccountNo', 'customerId', 'dob', 'email', 'mobile', 'tempJwtToken']),
      )
    },
    setLoginCredentials(_state, _action: PayloadAction<{ username: string; password: string }>) {},
    setLoginCredentialsSuccess(state, { payload }: PayloadAction<{ username: string; password: string }>) {
      Object.assign(state.registrationDetails, pick(payload, ['username', 'password']))
    },
    resetRegistrationDetails(state) {
      state.registrationDetails = zolvaState.registrationDetails
    },
    verifyForgetPassword(_state, _action: PayloadAction<RecoveryRequest>) {},
    verifyForgetPasswordSuccess(state, { payload }: PayloadAction<ForgotPasswordResetInfo>) {
      state.forgotPasswordResetInfo = pick(payload, [
        'username',
        'dob',
        'mobile',
        'customerId',
        'loanAccountNo',
        'forgotUsername',
        'tempJwtToken',
        'resultStatus',
      ])
    },
    verifyForgetPasswordFailure() {},
    forgotPasswordReset(
      _state,
      _action: PayloadAction<{
        dob: string
        mobile: string
        password: string
        rePassword: string
        tempJwtToken: string
        username: string
      }>,
    ) {},
    forgotPasswordResetSuccess() {},
    forgotPasswordResetFailure() {},
    verifyForgetUsername(_state, _action: PayloadAction<RecoveryRequest>) {},
    verifyForgetUsernameSuccess(_state, _action: PayloadAction<RecoveryRequest>) {},
    verifyForgetUsernameFailure() {},

    // Presentation
    zolvaUpdateEyeAmountShow(_state, _action: PayloadAction<boolean>) {},
    zolvaUpdateEyeAmountShowSuccess: set('eyeAmountShow'),
    zolvaUpdateEyeAmountShowFailure() {},
    getEyeAmountShow() {},
    setPosition(state, { payload }: PayloadAction<Position>) {
      Object.assign(state.positions, { [payload.name]: payload.data })
    },
    setZolvaHomeHeaderHeight: set('zolvaHomeHeaderHeight'),
    setRepaymentTutorialStatus: set('repaymentTutorialStatus'),
    changeDialogMsg(state, { payload }: PayloadAction<string>) {
      state.dialog = { message: payload }
    },
  },
  selectors: {
    isLoginSelector: state => state.isLogin,
    jwtSelector: state => state.jwt,
    jwtExpiryTimeSelector: state => state.jwtExpiryTime,
    usernameSelector: state => state.username,
    userInfoSelector: state => state.userInfo,
    accountDetailSelector: state => state.accountDetail,
    activeAccountsSelector: state => state.activeAccounts,
    activeAccountSelector: state => state.activeAccount,
    activeInstallmentAccountsSelector: state => state.activeInstallmentAccounts,
    activeInstallmentAccountSelector: state => state.activeInstallmentAccount,
    accountActiveSelector: state => state.accountActive,
    hasAccountSelector: state => state.hasAccount,
    firstTimeLoginSelector: state => state.firstTimeLogin,
    refreshAccountDetailsSelector: state => state.refreshAccountDetails,
    preselectAccountNoSelector: state => state.preselectAccountNo,
    isLogoutSelector: state => state.isLogout,
    dialogSelector: state => state.dialog,
    zolvaGenQRCode: state => state.qrCode,
    bankAccountSelector: state => state.bankAccountInfo,
    referenceSelector: state => state.referenceNumber,
    eStatementSelector: state => state.statement,
    transactionSelector: state => state.transaction,
    companyInfoSelector: state => state.companyInfo,
    companySubmitSelector: state => state.companySubmit,
    residentialSelector: state => state.residentialInfo,
    residentialSubmitSelector: state => state.residentialSubmit,
    increaseCreditSelector: state => state.increaseCreditInfo,
    fundTransferSelector: state => state.fundTransfer,
    registrationDetailsSelector: state => state.registrationDetails,
    forgotPasswordInfoSelector: state => state.forgotPasswordResetInfo,
    eyeAmountShowSelector: state => state.eyeAmountShow,
    positionSelector: state => state.positions,
    zolvaHomeHeaderHeightSelector: state => state.zolvaHomeHeaderHeight,
    isRepaymentTutorialSelector: state => state.repaymentTutorialStatus,
  },
})

export const {
  zolvaLogin,
  handleLoginSuccess,
  setZolvaLoginSuccess,
  setZolvaLoginFailure,
  zolvaLogout,
  setZolvaLogoutSuccess,
  setZolvaLogoutFailure,
  resetZolvaLogout,
  setIsLogout,
  getZolvaUserInfoSuccess,
  getZolvaUserInfoFailure,
  getZolvaAccountDetail,
  getZolvaAccountDetailSuccess,
  setSelectedAccount,
  setAccountActive,
  setHasAccount,
  setFirstTimeLogin,
  setRefreshAccountDetails,
  setActiveAccount,
  setActiveInstallmentAccount,
  setActiveAccounts,
  setActiveInstallmentAccounts,
  setPreselectAccountNo,
  getZolvaGenQRCode,
  getZolvaGenQRCodeSuccess,
  getZolvaGenQRCodeFailure,
  getZolvaStatementDate,
  getZolvaStatementDateSuccess,
  getZolvaStatementDateFailure,
  getEStatementData,
  getZolvaTransaction,
  getZolvaTransactionSuccess,
  getZolvaTransactionFailure,
  zolvaUpdateEmail,
  setZolvaUpdateEmailSuccess,
  setZolvaUpdateEmailFailure,
  zolvaUpdateStatementOption,
  setZolvaUpdateStatementOptionSuccess,
  setZolvaUpdateStatementOptionFailure,
  setECompany,
  companySubmit,
  getCompanySubmitSuccess,
  getCompanySubmitFailure,
  setZolvaResidentialInfo,
  residentialSubmit,
  getResidentialSubmitSuccess,
  getResidentialSubmitFailure,
  bankAccountInformation,
  zolvaAutoPay,
  getZolvaAutoPaySuccess,
  getZolvaAutoPayFailure,
  increaseCreditLimitInfo,
  increaseCreditLimit,
  increaseCreditLimitSuccess,
  increaseCreditLimitFailure,
  setCreditDetails,
  submitFundTransfer,
  submitFundTransferSuccess,
  submitFundTransferFailure,
  resetFundTransfer,
  requestReleaseSPAccount,
  requestReleaseSPAccountSuccess,
  requestReleaseSPAccountFailure,
  activateAccount,
  zolvaVerifyCurrentPassword,
  zolvaResetPassword,
  getZolvaResetPasswordSuccess,
  getZolvaResetPasswordFailure,
  skipPasswordChange,
  skipPasswordChangeSuccess,
  skipPasswordChangeFailure,
  setRegistrationDetails,
  setRegistrationDetailsSuccess,
  setLoginCredentials,
  setLoginCredentialsSuccess,
  resetRegistrationDetails,
  verifyForgetPassword,
  verifyForgetPasswordSuccess,
  verifyForgetPasswordFailure,
  forgotPasswordReset,
  forgotPasswordResetSuccess,
  forgotPasswordResetFailure,
  verifyForgetUsername,
  verifyForgetUsernameSuccess,
  verifyForgetUsernameFailure,
  zolvaUpdateEyeAmountShow,
  zolvaUpdateEyeAmountShowSuccess,
  zolvaUpdateEyeAmountShowFailure,
  getEyeAmountShow,
  setPosition,
  setZolvaHomeHeaderHeight,
  setRepaymentTutorialStatus,
  changeDialogMsg,
} = zolvaSlice.actions

export const {
  isLoginSelector,
  jwtSelector,
  jwtExpiryTimeSelector,
  usernameSelector,
  userInfoSelector,
  accountDetailSelector,
  activeAccountsSelector,
  activeAccountSelector,
  activeInstallmentAccountsSelector,
  activeInstallmentAccountSelector,
  accountActiveSelector,
  hasAccountSelector,
  firstTimeLoginSelector,
  refreshAccountDetailsSelector,
  preselectAccountNoSelector,
  isLogoutSelector,
  dialogSelector,
  zolvaGenQRCode,
  bankAccountSelector,
  referenceSelector,
  eStatementSelector,
  transactionSelector,
  companyInfoSelector,
  companySubmitSelector,
  residentialSelector,
  residentialSubmitSelector,
  increaseCreditSelector,
  fundTransferSelector,
  registrationDetailsSelector,
  forgotPasswordInfoSelector,
  eyeAmountShowSelector,
  positionSelector,
  zolvaHomeHeaderHeightSelector,
  isRepaymentTutorialSelector,
} = zolvaSlice.selectors
