import { section } from './texts/html'

/** Messages of the inbox. `clicks` counts how often people opened one from a push message. */
export const newNotifications = () => [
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
    sendTimestamp: '2024-12-20T02:00:00.000Z',
    clicks: 0,
  },
  {
    id: '9b7e6d5c-4f3a-42b1-8d0e-1c2b3a4d5e6f',
    titleInAppEn: 'We never ask for your password',
    titleInAppTc: '我們絕不會索取你的密碼',
    bodyInAppEn: section(
      'Beware of scams',
      'Somebody asks you to pay before you get a loan? Hang up, and call our hotline 1000 0001.',
    ),
    bodyInAppTc: section('慎防詐騙', '有人要求你先付款才獲貸款？請掛線，並致電我們的熱線1000 0001。'),
    sendTimestamp: '2024-12-12T07:30:00.000Z',
    clicks: 0,
  },
]

/** Messages of the older kind, with a picture. Their ids are no UUIDs. */
export const PUBLIC_MESSAGES = [
  {
    id: '1001',
    titleEn: 'Good friends share rewards',
    titleTc: '好友同行，齊享獎賞',
    contentEn: 'Refer a friend: your friend receives HK$300, and you up to HK$60,000.',
    contentTc: '推薦朋友，朋友可享HK$300，你可享高達HK$60,000獎賞。',
    sendDate: '2024-11-28T04:00:00.000Z',
    banner: 'HOME_BANNER_2',
    page: '/mgm',
  },
]
