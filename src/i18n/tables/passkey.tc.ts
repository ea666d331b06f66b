import { HOTLINE_SPACED } from './lender'

export const passkey = {
  title: '通行密鑰(Passkey)綁定',
  setupFail: '通行密鑰(Passkey)尚未成功設定',
  setupSuccess: '通行密鑰(Passkey)已成功設定',
  infoNotMatch: '資料不匹配',
  infoNotMatchDesc: `你輸入的資料不正確，請重新輸入。如需協助，請致電我們的客戶服務專線 ${HOTLINE_SPACED}。`,
  setupNow: '立即設定',
  notNow: '現在不要',
  continueBinding: '繼續綁定',
  skipAndRemind: '跳過並在30日後提醒我',
  skipBindingQuestion: '跳過通行密鑰設定？',
  skipBindingRecommend: `設定通行密鑰(Passkey)可讓你於下次登錄時享受更快、更安全的體驗。如需協助，請致電客戶服務熱線 ${HOTLINE_SPACED}。`,
  skipBindingRecommendFurther: `然而，如果你的登記手機號碼不再使用，請聯絡我們的客戶服務專線${HOTLINE_SPACED}。`,
  setupPasskey: '設定通行密鑰',
  setupPasskeyLineBreak: '通行密鑰',
  passkeyCreation: '建立通行密鑰(Passkey)',
  setupSecureAccess: '設定安全裝置訪問',
  setupSecureAccessDesc:
    '設定通行密鑰(Passkey)，使用指紋或FaceID快速且安全地登入。避免使用共用裝置，保護你的帳戶安全。',
  binding: '我們需要你的資料來進行綁定。',
  feature: {
    one: '使用生物辨識技術快速登入。',
    two: '透過防網路釣魚技術增強安全性。',
    three: '無需記住密碼，減少登入問題。',
  },
}
