import { HOTLINE_SPACED } from './lender'

export const deviceBinding = {
  deviceUnbinding: '解除裝置綁定',
  personalInfo: {
    descriptionUnbind: '我們需要你的資料以綁定。',
  },
  notification: {
    deviceUnbindSuccess: '裝置已解除綁定。現在你可以在此裝置上登入。',
  },
  alert: {
    personalInfo: {
      notMatchTitle: '資料不匹配',
      notMatchTDescription: `你輸入的資料不正確，請重新輸入。如需協助，請致電我們的客戶服務專線 ${HOTLINE_SPACED}。`,
    },
  },
  skipUnbind: {
    title: '取消裝置綁定？',
    content: `為保護你的權益，請驗證身份以綁定此設備。未完成驗證將無法於此設備登錄。如需協助，請致電客戶服務熱線 ${HOTLINE_SPACED}。`,
    btn: {
      continue: '取消裝置綁定',
    },
  },
}
