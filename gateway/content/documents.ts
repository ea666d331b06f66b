import { en } from './texts/en'
import { numberedList, section } from './texts/html'
import { tc } from './texts/tc'

/**
 * One document in one language. `html` is a fragment, so bodies can be extended by joining
 * strings, as the privacy statement for loan applications does with two more texts. The bodies
 * written out below don't repeat `title`. Figures in them are plain text that nothing
 * recalculates. The example in the Important Declaration, HK$50,000 over 12 months at 12%, follows
 * from 1% a month: 50,000 x 0.01 / (1 - 1.01^-12) is about 4,442. Whoever changes the amount, term
 * or rate must work out the instalment again and enter it in both languages.
 */
type Paper = { title: string; html: string }

/**
 * The body of the privacy statement, an introduction and six sections per language. `join('')` is
 * needed because `join()` without an argument would put a comma between the sections. The numbers
 * in the headings are part of the strings, so inserting or removing a section means renumbering
 * the later ones, in both languages. The same goes for the periods, such as seven years, six
 * months and 40 days, which each language states for itself. An edit shows up in two documents:
 * `PRIVACY_POLICY@PDF`, which has this text alone, and `LOAN_APPLICATION_PRIVACY_POLICY@PDF`,
 * which adds more after it.
 */
const privacy: Record<'en' | 'tc', string> = {
  en: [
    '<p>Orvane Finance follows the Personal Data (Privacy) Ordinance. This statement says how we treat what you tell us.</p>',
    section(
      '1. What we collect',
      'Your name, identity card number, date of birth and contact details; your address, work and income; pictures of your identity card and your face; your bank account; and how you repay.',
    ),
    section(
      '2. What we need it for',
      'To judge your application, to check your identity, to run your loan, to collect what is due, to prevent fraud and to meet our duties under the law. We use it to tell you about offers only if you let us.',
    ),
    section(
      '3. Who may see it',
      'Our staff, as far as their work needs it; companies that work for us and are bound to secrecy; credit reference agencies; and authorities who have a right to ask. We never sell it.',
    ),
    section(
      '4. How long we keep it',
      'For seven years after your loan is repaid. When no loan comes of an application, for six months.',
    ),
    section(
      '5. How we protect it',
      'We encrypt it on its way and where it rests, and we record who looks at it. Our staff never ask for your password or a one-time password.',
    ),
    section(
      '6. Your rights',
      'You may ask whether we hold data about you, receive a copy, have mistakes put right, and withdraw your consent to offers free of charge. Write to the Data Protection Officer at any branch. We answer within 40 days.',
    ),
  ].join(''),
  tc: [
    '<p>Orvane Finance遵守《個人資料（私隱）條例》。本聲明說明我們如何處理你所提供的資料。</p>',
    section(
      '1. 我們收集的資料',
      '你的姓名、身份證號碼、出生日期及聯絡資料；住址、職業及收入；身份證及面容照片；銀行戶口；以及還款紀錄。',
    ),
    section(
      '2. 資料的用途',
      '審批申請、核實身份、管理貸款、收取欠款、防止欺詐及履行法律責任。只有在你同意下，我們才會用以介紹優惠。',
    ),
    section(
      '3. 誰可以查閱',
      '因工作需要的職員；為我們工作並受保密約束的公司；信貸資料服務機構；以及有權索取資料的機關。我們絕不出售資料。',
    ),
    section('4. 保存期限', '貸款還清後保存七年。如申請未獲批貸款，則保存六個月。'),
    section('5. 保安措施', '資料於傳送及儲存時均經加密，查閱紀錄亦會保存。我們的職員絕不會索取你的密碼或一次性密碼。'),
    section(
      '6. 你的權利',
      '你可以查詢我們是否持有你的資料、索取副本、要求更正，以及免費撤回接收優惠的同意。請致函任何分行的保障資料主任，我們會於40日內回覆。',
    ),
  ].join(''),
}

const prioritised = (product: Record<'en' | 'tc', string>): Record<'en' | 'tc', Paper> => ({
  en: {
    title: 'Prioritised Approval: Terms',
    html:
      `<p>These terms apply to the prioritised approval of ${product.en}.</p>` +
      numberedList(
        'The approval is meant for you alone. You cannot pass it on.',
        'It ends on the date in our letter. Until then you may choose any amount up to the approved one.',
        'Before paying out we look at your credit report once more. If it has become worse, we may change or withdraw the approval and tell you why.',
        'Interest, instalments and fees are those that the app shows before you accept.',
        'You may cancel within seven days by paying the money back, without interest.',
      ) +
      en.LOAN_PREAPPROVAL_DELARATION_S2,
  },
  tc: {
    title: '優先批核條款',
    html:
      `<p>本條款適用於${product.tc}的優先批核。</p>` +
      numberedList(
        '優先批核只供你本人使用，不得轉讓。',
        '優先批核於信件所列日期終止。在此之前，你可以選擇不超過批核額的任何金額。',
        '發放款項前，我們會再次查閱你的信貸報告。如報告轉差，我們可更改或撤回批核，並會說明原因。',
        '利息、供款及費用以你接受前應用程式所顯示者為準。',
        '你可以於七日內歸還款項以取消貸款，無須支付利息。',
      ) +
      tc.LOAN_PREAPPROVAL_DELARATION_S2,
  },
})

/** The lender's PDF documents, by the key under which the app requests them. */
export const DOCUMENTS: Record<string, Record<'en' | 'tc', Paper>> = {
  'TERMS_AND_CONDITIONS@PDF': {
    en: { title: 'Terms and Conditions', html: en.APP_USAGE_TNC },
    tc: { title: '條款及細則', html: tc.APP_USAGE_TNC },
  },
  'PRIVACY_POLICY@PDF': {
    en: { title: 'Privacy Policy Statement', html: privacy.en },
    tc: { title: '私隱政策聲明', html: privacy.tc },
  },
  'LOAN_APPLICATION_PRIVACY_POLICY@PDF': {
    en: {
      title: 'Personal Data Privacy Policy Statement for Loan Applications',
      html: privacy.en + en.ECO_TNC2_S1 + en.ECO_TNC2_S2,
    },
    tc: { title: '貸款申請個人資料私隱政策聲明', html: privacy.tc + tc.ECO_TNC2_S1 + tc.ECO_TNC2_S2 },
  },
  'HYPERLINK_POLICY@PDF': {
    en: {
      title: 'Hyperlink Policy',
      html:
        section(
          'Links to other sites',
          'The app and our web site lead to pages of others. We choose them with care but have no hand in them, and we do not answer for what they say or sell. Their own terms and privacy policies apply.',
        ) +
        section(
          'Links to our site',
          'You may link to our pages as long as nobody can think that we recommend you. Do not show our pages inside your own, and take the link away when we ask you to.',
        ) +
        section(
          'Before you follow a link',
          'We never send links that ask for your password, your one-time password or your card number.',
        ),
    },
    tc: {
      title: '超連結政策',
      html:
        section(
          '連結至其他網站',
          '本應用程式及我們的網站會連結至其他機構的網頁。我們審慎挑選連結，但對其內容及產品概不負責。該等網頁受其本身的條款及私隱政策約束。',
        ) +
        section(
          '連結至我們的網站',
          '你可以連結至我們的網頁，但不得令人以為我們推薦你，亦不得把我們的網頁嵌入你的網頁。如我們提出要求，請移除連結。',
        ) +
        section('開啟連結之前', '我們絕不會發送要求你輸入密碼、一次性密碼或卡號的連結。'),
    },
  },
  'IMPORTANT_DECLARATION@PDF': {
    en: {
      title: 'Important Declaration',
      html:
        section(
          'We lend without intermediaries',
          'Orvane Finance charges nothing for an application. No person or company may take a fee from you for a loan with us. If somebody does, do not pay, and report it to the police and to us.',
        ) +
        section(
          'Interest',
          'The annualised percentage rate of our personal loans lies between 6% and 36%. An example: HK$50,000 over 12 months at 12% takes 12 instalments of HK$4,442.',
        ) +
        section(
          'If repaying becomes hard',
          'Talk to us early. We can lengthen the term, lower the instalments or let you pause. Free advice is also offered by social service centres.',
        ),
    },
    tc: {
      title: '重要聲明',
      html:
        section(
          '我們不經中介放貸',
          'Orvane Finance不會就申請收取任何費用。任何人士或公司均不得就我們的貸款向你收費。如有人收費，切勿支付，並請向警方及我們舉報。',
        ) +
        section(
          '利息',
          '我們的私人貸款實際年利率介乎6%至36%。例子：HK$50,000貸款分12個月攤還，年利率12%，每月還款HK$4,442。',
        ) +
        section(
          '如還款有困難',
          '請及早與我們商討。我們可以延長還款期、減低供款或讓你暫停還款。社會服務中心亦提供免費輔導。',
        ),
    },
  },
  'NOTICES_TO_CUSTOMER@PDF': {
    en: {
      title: 'Notices to Customers',
      html:
        section(
          'Opening hours',
          'All branches open from 9:00am to 7:00pm on weekdays and from 9:00am to 1:00pm on Saturdays. They are closed on Sundays and public holidays.',
        ) +
        section(
          'Typhoons and rainstorms',
          'Branches close when Typhoon Signal No. 8 or the Black Rainstorm Signal is hoisted, and open two hours after it is lowered. A payment due on such a day counts as on time on the next working day.',
        ) +
        section(
          'Fees',
          'A copy of a statement older than 12 months costs HK$50. A returned direct debit costs HK$100. There is no fee for repaying early.',
        ),
    },
    tc: {
      title: '客戶通告',
      html:
        section('營業時間', '所有分行星期一至五上午9時至下午7時、星期六上午9時至下午1時營業，星期日及公眾假期休息。') +
        section(
          '颱風及暴雨',
          '八號颱風信號或黑色暴雨警告信號生效時，分行暫停營業，信號除下兩小時後恢復。當日到期的還款於下一個工作天繳付亦視作準時。',
        ) +
        section('收費', '索取12個月前的月結單副本每份HK$50；自動轉賬退回每次HK$100；提早還款不收費用。'),
    },
  },
  'BEWARE_SCAMS@PDF': {
    en: {
      title: 'Beware of Scams',
      html:
        '<p>Somebody who calls in our name may not be one of us. These four signs give them away:</p>' +
        numberedList(
          'They ask you to pay first: a deposit, a guarantee or a handling fee.',
          'They ask for your password, a one-time password or a picture of your identity card.',
          'They want you to install another app, or to move the talk to a chat.',
          'They are in a hurry. We are not: you can always call back.',
        ) +
        section(
          'What to do',
          'Hang up. Call our hotline 1000 0001 and ask. If you have already paid or told them something, call the police too.',
        ),
    },
    tc: {
      title: '慎防詐騙',
      html:
        '<p>自稱是我們職員的來電者，未必是我們的人。以下四個跡象可助你識破騙徒：</p>' +
        numberedList(
          '要求你先付款，例如按金、保證金或手續費。',
          '索取你的密碼、一次性密碼或身份證照片。',
          '要求你安裝其他應用程式，或轉用聊天程式溝通。',
          '催促你立即決定。我們不會催促，你可以隨時回電。',
        ) +
        section('怎樣做', '請掛線，然後致電我們的熱線1000 0001查證。如你已付款或透露資料，亦請報警。'),
    },
  },
  'AUTOPAY_AGREEMENT@PDF': {
    en: { title: 'Direct Debit Authorisation', html: en.STL_DDA_AGREEMENT },
    tc: { title: '直接付款授權書', html: tc.STL_DDA_AGREEMENT },
  },
  'LOAN_PREAPPROVAL_FLOW_A@PDF': prioritised({ en: 'an instalment loan', tc: '分期貸款' }),
  'LOAN_PREAPPROVAL_FLOW_B@PDF': prioritised({ en: 'a Zolva revolving loan', tc: 'Zolva循環貸款' }),
  'LOAN_PREAPPROVAL_FLOW_C@PDF': prioritised({
    en: 'an instalment loan with a Zolva revolving loan',
    tc: '分期貸款連Zolva循環貸款',
  }),
}
