import type {
  AutoPayRequest,
  CompanyInfo,
  LoginPayload,
  RequestReference,
  ResidentialInfo,
  SignedIn,
  StatementDatesResult,
  TransactionsResult,
} from '@/account/types'
import type { Upload } from '@/account/zolvaState'
import { answerTo, type Answer } from '@/core/gateway/answers'
import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { HttpService, type ApiResponse, type RequestOptions } from '@/core/gateway/httpService'
import { FILE_PWD_PROTECTED_ERR_MSG, isPwdProtectedFile } from '@/core/gateway/uploads'
import { getPushToken } from '@/core/helpers/pushToken'
import { toArrayBuffer, type UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import type { InstallmentAccount, ZolvaAccount, ZolvaUserInfo } from '@/core/records/accountHolder'
import { anything, figure, flag, ifGiven, optional, record, rowsOf, text, words } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import { readToken } from './token'

const { auth, user, zolva } = API_PATHS.mobile

export type TransferResult = {
  resultStatus?: string
  errorMsg?: string
  transferResult?: { actualTransferDate: string; refNum: string }
}

async function ask<T>(path: string, body?: object, token?: string, options?: RequestOptions) {
  return judge<T>((await HttpService().post<T>(path, body, options, token)).data)
}

async function send<T>(path: string, json: Record<string, object>, documents: UploadDocumentModel[], token: string) {
  const doc = toArrayBuffer(documents) ?? []
  const reply = await HttpService().uploadFormDataFromJson(path, { blob: { doc }, json }, undefined, token)
  const answer = reply.data as ApiResponse<T | null>
  // The gateway says this in several places.
  if (isPwdProtectedFile(answer)) return { status: { status: 400, error: FILE_PWD_PROTECTED_ERR_MSG }, data: null }
  return judge<T>(answer)
}

/** What does not come in the gateway's envelope did not come from the gateway, and counts as refused. */
const judge = <T>(answer?: Partial<ApiResponse<T | null>>): ApiResponse<T | null> => ({
  status: answer?.status ?? { status: 502 },
  data: answer?.data ?? null,
})

const userInfo = record<ZolvaUserInfo>({
  username: optional(text),
  accountDetails: rowsOf(
    record<ZolvaAccount>({
      account: words,
      accountRawStatus: optional(text),
      lastLoginTime: optional(text),
      balanceModel: optional(
        record<NonNullable<ZolvaAccount['balanceModel']>>({
          balance: optional(figure),
          availableCreditLimit: optional(figure),
          creditLimit: optional(figure),
          minPayAmount: optional(figure),
          paymentDueDate: optional(text),
          lastPaymentDate: optional(text),
        }),
      ),
    }),
  ),
  installmentAccountDetails: optional(rowsOf(record<InstallmentAccount>({ account: words }))),
})

const signIn = record({
  authenticated: optional(flag),
  jwt: optional(text),
  resultStatus: optional(text),
  deviceBound: optional(flag),
  passkeySupported: optional(flag),
})

/** The gateway's side of the account area. Each answers with the gateway's reply, good or refused. */
export const AccountService = {
  /** Whoever is let in gets a token that can be read. Everybody else is refused. */
  async zolvaLogin({ username, password, passkey }: LoginPayload): Promise<Answer<SignedIn>> {
    const device = DeviceInfoService()
    const [{ uuid, deviceModel, appVersion }, system, fcmToken] = await Promise.all([
      device.getDeviceInfo(),
      device.getOsInfo(),
      getPushToken(),
    ])
    const phone = { fcmToken: fcmToken ?? '', deviceId: uuid, deviceModel, ...system, appVersion }
    const request = { ...(passkey ? { passkey } : { username, password }), ...phone }
    const answer = await answerTo(HttpService().post(auth.signIn, request), signIn, 'verdict')
    if (answer.outcome !== 'good') return answer
    const { data } = answer
    const { authenticated = false, jwt = '', resultStatus: code } = data
    const claims = authenticated ? readToken(jwt) : undefined
    if (!claims) return { outcome: 'refused', code, data, isTold: false }
    const { exp: expiryTime, userName } = claims
    return { outcome: 'good', data: { ...data, authenticated, jwt, expiryTime, userName } }
  },
  zolvaLogout: (token: string, options?: RequestOptions) =>
    answerTo(HttpService().post(user.signOut, {}, options, token), anything),
  /** `userInfo` is missing when the customer has no accounts. */
  getZolvaUserInfo: (token: string) =>
    answerTo(HttpService().post(user.info, {}, {}, token), record({ userInfo: ifGiven(userInfo) })),

  getZolvaGenQRCode: (request: { loanAccountNo: string }, token: string) =>
    ask<{ qrCode: string }>(zolva.genQrcode, request, token),
  getZolvaTransaction: (request: { loanAccountNo: string }, token: string) =>
    ask<TransactionsResult>(zolva.getTransactionRecord, request, token),
  getZolvaStatementDate: (request: { accountNumber: string }, token: string) =>
    ask<StatementDatesResult>(zolva.getStatementDates, request, token),
  /** False when there is none, the failure itself when it can't be had. */
  getMonthlyStatement: (body: { loanAccountNo: string; statementDate: string }, token: string) =>
    HttpService().getFile({ url: zolva.generateEStatement, body, zolvaToken: token, addDeviceInfoParams: false }),

  zolvaUpdateEmail: (request: { email: string }, token: string) =>
    ask<{ email: string }>(user.statement.updateEmail, request, token),
  zolvaUpdateStatementOption: (request: { email: string; option: string }, token: string) =>
    ask<{ option: string }>(user.statement.updateReceivingMethod, request, token),
  zolvaApplyAutoPay({ detail, documents }: Upload<AutoPayRequest>, token: string) {
    const { loanAccountNo, customerId, bankAccount, bankAccountHolder, bankCode, otherBank } = detail
    const bank = otherBank || detail.bank
    return send<RequestReference>(
      zolva.applyAutoPay,
      {
        request: { loanAccountNo, customerId, bankAccount, bankAccountHolder, bank, bankCode, otherBank },
        agreemenRequest: {
          loanAccountNo,
          autopayBankAccountDetail: {
            bankCode,
            bankName: bank,
            bankAccountNo: bankAccount,
            bankAccountHolder,
            bankAccountHolderId: customerId,
          },
        },
      },
      documents,
      token,
    )
  },
  setZolvaCompanyInfo({ detail, documents }: Upload<{ companyInfoShow: CompanyInfo }>, token: string) {
    const company = detail.companyInfoShow
    const request = {
      employmentStatus: company.employmentStatus,
      nameOfCompany: company.companyName,
      industry: company.employmentDetail?.industry,
      occupation: company.employmentDetail?.occupation,
      position: company.employmentDetail?.position,
      officeRoom: company.officeRoom,
      officeFloor: company.officeFloor,
      officeBlock: company.officeBlock,
      officeBuilding: company.officeBuilding,
      officeStreetNo: company.officeStreetNo,
      officeStreet: company.officeStreet,
      officeArea: company.officeDistrictAndArea?.area,
      officeDistrict: company.officeDistrictAndArea?.district,
      officePhone: company.officeTel,
      income: company.monthlyIncome,
    }
    return send<RequestReference>(user.changeOccupationInformation, { request }, documents, token)
  },
  setResidentialInfo({ detail, documents }: Upload<{ residentialInfo: ResidentialInfo }>, token: string) {
    const home = detail.residentialInfo
    const request = {
      residentialRoom: home.flatOrRoom,
      residentialFloor: home.floor,
      residentialBlock: home.blockOrTower,
      residentialBuilding: home.estateOrGarden,
      residentialStreetNo: home.streetOrRoadNo,
      residentialStreet: home.streetOrRoad,
      residentialArea: home.districtAndArea?.area,
      residentialDistrict: home.districtAndArea?.district,
      residenceType: home.residenceType,
      residentialPhone: home.residentialPhoneNo,
    }
    return send<RequestReference>(user.changeResidentialInformation, { request }, documents, token)
  },

  fundTransfer: (request: { accountNumber: string; drawAmount: number }, token: string) =>
    ask<TransferResult>(zolva.fundTransfer, request, token),
  requestReleaseSPAccount: (loanAccountNo: string, token: string) =>
    ask(zolva.requestReleaseSPAccount, { loanAccountNo }, token),
  applyEffectLoan: (loanAccountNo: string, token: string) =>
    ask<{ resultStatus?: string }>(zolva.effectLoan, { loanAccountNo }, token),
}
