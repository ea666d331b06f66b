import type { Person } from './people'
import { numberedList, section } from './texts/html'

const HOUR = 3_600_000
const DAY = 24 * HOUR
const ago = (time: number, now = Date.now()) => new Date(now - time).toISOString()

/**
 * Creates the inbox messages that a new lender starts with, the latest first. All users get them. `clicks` counts how
 * often a message was opened from a push notification. A message with `isWithdrawn` is listed, but can't be opened.
 */
export const createInboxMessages = () => [
  {
    id: '9b7e6d5c-4f3a-42b1-8d0e-1c2b3a4d5e6f',
    titleInAppEn: 'We never ask for your password',
    titleInAppTc: '我們絕不會索取你的密碼',
    bodyInAppEn:
      section('Beware of scams', 'Somebody calls in our name and offers you a loan? We never:') +
      numberedList('ask for your password or a one-time password;', 'ask you to pay before you get a loan;') +
      '<p>Hang up, and call our hotline: <a href="tel:+85210000001">1000 0001</a>.</p>',
    bodyInAppTc:
      section('慎防詐騙', '有人以我們的名義來電，向你推銷貸款？我們絕不會：') +
      numberedList('索取你的密碼或一次性密碼；', '要求你先付款才獲貸款。') +
      '<p>請掛線，並致電我們的熱線：<a href="tel:+85210000001">1000 0001</a>。</p>',
    sendTimestamp: ago(2.5 * HOUR),
    clicks: 0,
    isWithdrawn: false,
  },
  {
    id: '2c4a6e80-13b5-4d7f-a902-b4c6d8e0f213',
    titleInAppEn: 'Typhoon: our branches close at 2 pm today',
    titleInAppTc: '颱風消息：各分行今日下午2時關門',
    bodyInAppEn: '',
    bodyInAppTc: '',
    sendTimestamp: ago(1.5 * DAY),
    clicks: 0,
    isWithdrawn: true,
  },
  {
    id: '5f0c1d2e-8a41-4b6f-9c3d-2e7a1b4c5d6e',
    titleInAppEn: 'Welcome to Tallyra',
    titleInAppTc: '歡迎使用Tallyra',
    bodyInAppEn: section(
      'Good to have you here',
      'Apply for a loan, follow it and repay it, all in one place. Your account waits under <a href="tallyra://zolva/detail">account details</a>.',
    ),
    bodyInAppTc: section(
      '很高興認識你',
      '申請、跟進、還款，一個應用程式全部搞掂。你可以在<a href="tallyra://zolva/detail">戶口資料</a>查看戶口。',
    ),
    sendTimestamp: ago(20 * DAY),
    clicks: 0,
    isWithdrawn: false,
  },
]

/**
 * Creates the inbox message that reminds a customer of the next repayment. The text names neither the date nor the
 * amount. Returns undefined for a customer without a revolving loan. Don't add the message to `lender.notifications`,
 * which all users get. `now` is in milliseconds.
 */
export function createRepaymentReminder({ accounts }: Person, now: number) {
  const number = accounts.at(-1)?.account
  if (!number) return undefined
  const details = (words: string) => `<a href="tallyra://zolva/detail/${number}">${words}</a>`
  return {
    id: 'e1d2c3b4-a596-4877-b869-5a4b3c2d1e0f',
    titleInAppEn: 'Your next repayment is coming up',
    titleInAppTc: '你的下期還款日快到',
    bodyInAppEn: section(
      `Account ${number}`,
      `How much is due, and by when, stands in your ${details('account details')}.`,
      'Have you paid already? Then there is nothing left to do.',
    ),
    bodyInAppTc: section(
      `戶口${number}`,
      `還款金額及到期日已列於你的${details('戶口資料')}。`,
      '如已還款，則毋須理會此訊息。',
    ),
    sendTimestamp: ago(HOUR / 3, now),
  }
}

/** Messages of an older format, which have a picture. Their ids aren't UUIDs. */
export const PUBLIC_MESSAGES = [
  {
    id: '1002',
    titleEn: 'Never miss a due date',
    titleTc: '自動轉賬，準時還款',
    contentEn: 'Set up AutoPay once, and your bank pays each month on time. See what is due next:',
    contentTc: '只需設定一次自動轉賬，銀行便會每月準時代你還款。查看下期還款：',
    sendDate: ago(25 * DAY),
    banner: 'REPAYMENT_BANNER_2',
    page: '/zolva/due',
  },
  {
    id: '1001',
    titleEn: 'Good friends share rewards',
    titleTc: '好友同行，齊享獎賞',
    contentEn: 'Refer a friend: your friend receives HK$300, and you up to HK$60,000.',
    contentTc: '推薦朋友，朋友可享HK$300，你可享高達HK$60,000獎賞。',
    sendDate: ago(40 * DAY),
    banner: 'HOME_BANNER_2',
    page: '/mgm',
  },
]
