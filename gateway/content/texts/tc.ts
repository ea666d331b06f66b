/*
 * Supplies the Chinese wording under the same keys as en.ts, with contracts and declarations
 * assembled from parts in the same way. Rows, clauses and statements become HTML while the module
 * loads, and the {{...}} placeholders stay in the text to be filled later. From en.ts it takes
 * just the type, which is erased when compiled, so loading the Chinese texts does not load the
 * English ones. The parts are separate copies: a change to a clause, a row or the layout of a
 * contract has to be made in both files.
 */
import type { en } from './en'
import { figuresTable, numberedList, section } from './html'

/**
 * Same ten rows in the same order as the English table. The placeholders are the same too, except
 * for the two dates, which use the ZH names to get a date written for Chinese readers. Labels may
 * be translated, but a placeholder may not. The percent sign is added here, so the rate must
 * arrive without one.
 */
const loanFigures = figuresTable([
  ['借款人', '{{borrowerName}}'],
  ['身份證號碼', '{{borrowerHKID}}'],
  ['貸款戶口號碼', '{{loanACno}}'],
  ['貸款額', '{{loanAmountFormatted}}'],
  ['供款期數', '{{numberOfInstalment}}'],
  ['每月還款額', '{{instAmount}}'],
  ['年利率', '{{annualInterestRateBInPercentage}}%'],
  ['收款戶口', '{{bankNameForWidthdrawal}} {{bankAccountForWidthdrawal}}'],
  ['生效日', '{{ZHdateOfAgreementFormatted}}'],
  ['屆滿日', '{{ZHdateOfMaturityFormatted}}'],
])
/**
 * Leaves out the two instalment rows and the end date, as a revolving loan has no fixed schedule.
 * The row for the credit limit (信貸額) reads {{loanAmountFormatted}}, the placeholder used for the
 * loan amount above.
 */
const creditFigures = figuresTable([
  ['借款人', '{{borrowerName}}'],
  ['身份證號碼', '{{borrowerHKID}}'],
  ['貸款戶口號碼', '{{loanACno}}'],
  ['信貸額', '{{loanAmountFormatted}}'],
  ['年利率', '{{annualInterestRateBInPercentage}}%'],
  ['收款戶口', '{{bankNameForWidthdrawal}} {{bankAccountForWidthdrawal}}'],
  ['生效日', '{{ZHdateOfAgreementFormatted}}'],
])

/**
 * Goes last in the agreements for referred loans, after clause 6, which is why its heading has no
 * number. There is no space around the placeholder because Chinese text runs on without one.
 */
const thirdParty = section(
  '第三方',
  '本貸款由{{thirdReferralName}}轉介。該第三方由貸款人委任，借款人並無向其支付任何費用，亦無須支付。借款人與第三方所訂協議之副本附於本協議。',
)
/**
 * Keep these six clauses in the same order as in en.ts: `creditTerms` below reuses them from index
 * 2 on, and the typed numbers have to match. By clause 6 the English text prevails when the two
 * differ, so a change of meaning belongs in en.ts as well and not just here.
 */
const loanTerms = [
  section('1. 貸款', '貸款人向借款人貸出上列貸款額。款項於借款人確認本協議當日或下一個工作天存入借款人本人之戶口。'),
  section(
    '2. 還款',
    '借款人按月以等額還款，首期於款項發放後一個月到期。每期還款先支付自上期起累計之利息，其餘償還本金。',
    '借款人可隨時提早還款，利息只計算至還款當日。',
  ),
  section(
    '3. 逾期還款',
    '逾期之供款按上列利率逐日計算利息，直至收到款項為止。貸款人採取其他行動前，會先提醒借款人並提出還款安排。',
  ),
  section('4. 借款人之確認', '借款人確認所提供之一切資料均屬真實完整，並無申請破產亦無此打算，而貸款只供本人使用。'),
  section('5. 冷靜期', '借款人可於簽署後七日內歸還貸款以取消本協議，期間不收利息及費用。'),
  section('6. 法律', '本協議受香港特別行政區法律（包括《放債人條例》）管限。中英文本如有歧義，以英文本為準。'),
]
/**
 * Replaces the first two loan clauses and keeps the other four, so the numbering runs from 1 to 6
 * without a break. Clauses 3 to 6 are shared with the instalment loans, and rewording one of them
 * changes both contracts.
 */
const creditTerms = [
  section('1. 循環信貸', '借款人可於信貸額內隨時提取、還款及再次提取。利息只按已提取之金額及日數計算。'),
  section('2. 月結單', '貸款人每月發出月結單，列明結欠、最低還款額及到期日。還款多於最低還款額可節省利息。'),
  ...loanTerms.slice(2),
]
/**
 * Prints the figures before the clauses, since clauses 1 and 3 refer to them as 上列 (listed above).
 * join('') keeps commas from appearing between the clauses. The markup matches that of the English
 * `agreement`, so both languages come out with the same structure.
 */
const agreement = (title: string, sums: string, terms: string[]) => `<p><b>${title}</b></p>${sums}${terms.join('')}`

/**
 * The statements in `more` continue the list after the three fixed ones, so a single extra
 * statement becomes number 4. The opening sentence ends in a full-width colon and leads into the
 * list, so the list has to follow it directly.
 */
const declaration = (...more: string[]) =>
  section('借款人聲明', '本人{{borrowerName}}，身份證號碼{{borrowerHKID}}，就貸款戶口{{loanACno}}聲明：') +
  numberedList(
    '本人已以本人明白之語言閱讀貸款協議，並已聆聽其摘要。',
    '貸款人已解釋利率、供款及逾期還款之後果。',
    '本人已有充分時間考慮及徵詢意見，並自願確認貸款。',
    ...more,
  )
/**
 * For loans without a referral. It says the opposite of `withThirdParty`, so a declaration takes
 * one of the two.
 */
const noThirdParty = '本人並無就取得本貸款與任何人士或公司訂立協議，亦無任何人已經或將會就此向本人收費。'
/**
 * For referred loans, alongside the agreements that carry the `thirdParty` clause. It needs a
 * value for {{thirdReferralName}}, which opens the sentence.
 */
const withThirdParty = '{{thirdReferralName}}曾協助本人申請。該第三方並無亦不會向本人收費，而貸款人持有雙方協議之副本。'

/**
 * The Record type ties this object to the keys of `en`: a key added there without a translation
 * here fails to compile, and so does an extra key here. The check covers the keys and that the
 * values are strings, not what they say. A misspelt placeholder, a forgotten list item or a clause
 * in the wrong order still compiles, so compare those with en.ts by eye. Keys keep the spelling
 * they have in `en`, since both languages are looked up by the same names.
 */
export const tc: Record<keyof typeof en, string> = {
  INFORMATION_DISCLAIMER: '忠告：借錢梗要還，咪俾錢中介',
  INFORMATION_HOTLINE: '查詢熱線：',
  INFORMATION_MONEY_LENDER: '放債人牌照號碼：0000/2024',
  OTHER_ENQUIRY_METHODS_CONTACT: '1000 0001',
  OTHER_ENQUIRY_METHODS_CONTACT_FOR_TRACKING: '1000 0002',
  OTHER_ENQUIRY_METHODS_EMAIL: 'hello@tallyra.example',
  OTHER_ENQUIRY_METHODS_EMAIL_SUBJECT: 'Tallyra應用程式查詢',
  OTHER_ENQUIRY_METHODS_EMAIL_BODY: '查詢內容：\n\n\n請致電：\n',

  APP_USAGE_TNC: [
    '<p><b>Tallyra應用程式使用條款及細則</b></p>',
    '<p>請細閱全文。以下條款說明你可以對我們有甚麼期望，以及我們對你的要求。按下「我同意」即表示你接受本條款。</p>',
    section(
      '1. 我們是誰',
      '本應用程式由香港持牌放債人Orvane Finance（下稱「我們」）營運。條款中的「你」指使用本應用程式的人士。',
    ),
    section(
      '2. 應用程式的用途',
      '你可以申請私人貸款、跟進申請進度、接受貸款批核，以及管理你的循環貸款戶口。本應用程式不能取代你為貸款所簽署的協議；如兩者有別，以協議為準。',
    ),
    section(
      '3. 誰可以使用',
      '年滿18歲並持有香港身份證的人士均可使用。請只為自己使用，切勿以他人名義申請，即使對方要求你這樣做。',
    ),
    section(
      '4. 保障戶口安全',
      '請妥善保管密碼、一次性密碼及手機，不要與他人共用。我們絕不會以電話、短訊或電郵索取這些資料。如遺失手機，或發現並非由你進行的操作，請立即通知我們。',
      '如你以面容或指紋登入，任何已在該手機登記面容或指紋的人士均可登入你的戶口。',
    ),
    section(
      '5. 你提供的資料',
      '請提供真實完整的資料。我們可能向信貸資料服務機構、你的僱主及公共登記冊核實。資料不實可能令申請終止，而明知故犯可能屬違法。',
    ),
    section(
      '6. 你的個人資料',
      '我們只收集審批申請、管理戶口及履行法律責任所需的資料。我們的私隱政策聲明列明我們保存甚麼資料、保存多久，以及誰可以查閱。你可以索取資料副本並要求更正。',
    ),
    section(
      '7. 我們的訊息',
      '我們會在應用程式內及以短訊通知你申請及戶口的消息。你可以選擇是否接收優惠資訊，並可隨時免費更改。',
    ),
    section(
      '8. 系統維護',
      '我們可能需要暫停應用程式以進行維護，並會盡可能預先通知。到期的還款仍須準時繳付：你可以到分行、經銀行轉賬或到便利店還款。',
    ),
    section(
      '9. 我們的責任',
      '我們會用心營運本應用程式。除法律規定外，因你的手機、網絡或我們無法控制的第三者所引致的損失，我們概不負責。',
    ),
    section('10. 連結', '本應用程式會開啟地圖、政府服務等其他機構的網頁。該等網頁受其本身條款約束，內容與我們無關。'),
    section(
      '11. 修訂',
      '我們可能修訂本條款。如修訂對你有重要影響，我們會於最少30日前在應用程式內通知你。如你不同意，可停止使用本應用程式，並到任何分行辦理手續。',
    ),
    section('12. 法律及語言', '本條款受香港特別行政區法律管限。中英文本如有歧義，以英文本為準。'),
    section(
      '13. 如何聯絡我們',
      '如對本條款有任何疑問，可致電查詢熱線、以電郵聯絡我們，或親臨任何分行。我們的職員樂意逐項解釋，並會給你充分時間考慮。',
    ),
    '<p>忠告：借錢梗要還，咪俾錢中介</p>',
  ].join(''),
  BIOMERIC_LOGIN_TNC:
    '<p>使用生物認證登入時，由你的手機確認你的身份，然後開啟你的戶口。你的面容或指紋不會離開手機，我們亦無法看到。</p>' +
    numberedList(
      '任何已在這部手機登記面容或指紋的人士均可登入你的戶口。請只登記你本人的。',
      '如手機內的指紋有所更改，我們會再次要求輸入密碼。',
      '你可以隨時在選單關閉生物認證登入。',
      '如遺失手機，請立即通知我們。',
    ),

  ECO_DISCLAIMER_1: '批核結果及所需時間視乎你的文件及我們的審核而定。',
  ECO_DISCLAIMER_2: '請準備身份證，並在光線充足的地方進行。',
  ECO_TNC2_T1: '網上申請條款',
  ECO_TNC2_H1: '身份核實',
  ECO_TNC2_S1:
    '<p>為免他人冒用你的名義申請，我們會把你的身份證與你的面容照片比對。</p>' +
    numberedList(
      '你同意我們及為我們核實身份的公司拍攝你的身份證及面容，並加以比對。',
      '申請期間我們會保存照片；如獲批貸款，則保存七年，否則於六個月內刪除。',
      '照片只用於此項核實，不作其他用途。',
      '你可以略過核實，但需親臨分行，批核時間亦會較長。',
    ),
  ECO_TNC2_H2: '信貸資料',
  ECO_TNC2_S2:
    '<p>我們會向信貸資料服務機構查詢你其他貸款的還款紀錄，並向其提供你在我們的還款紀錄。</p>' +
    numberedList(
      '你同意我們現時及於貸款期間索取你的信貸報告。',
      '你可以向任何機構索取報告副本並要求更正。',
      '如因信貸報告而拒絕申請，我們會告知你並說明機構名稱。',
    ),
  ECO_TNC2_H3: '網上簽署',
  ECO_TNC2_S3:
    '<p>你在應用程式內的確認等同你的簽署。</p>' +
    numberedList(
      '我們會向你的手機發出一次性密碼。輸入密碼即證明由你本人簽署。',
      '確認前請細閱每份文件。你可以把文件儲存在手機。',
      '請身處香港以自己的手機申請，切勿接受任何收費人士的協助。',
    ),

  LOAN_APPLICATION_TNC1_H1: '個人資料私隱政策聲明',
  LOAN_APPLICATION_TNC1_H3: '客戶聲明',
  LOAN_APPLICATION_TNC1_S1:
    '我們收集你的個人資料，以審批申請、管理貸款及履行法律責任。如沒有這些資料，我們無法審批你的申請。',
  LOAN_APPLICATION_TNC1_S2: '我們的私隱政策聲明列明我們保存甚麼資料、保存多久，以及誰可以查閱。',
  LOAN_APPLICATION_TNC1_S3: '你可以索取資料副本並要求更正。請致函任何分行的保障資料主任。',
  LOAN_APPLICATION_TNC4_S1:
    '本人並無就取得本貸款或為其提供擔保而與任何人士或公司訂立協議（與本人律師就法律服務所訂的協議除外）。',
  LOAN_APPLICATION_TNC5_S1: '並無任何人士已經或將會就本申請向本人收取任何費用或報酬。',
  LOAN_APPLICATION_TNC6_S1:
    '<p>本人聲明</p>' +
    numberedList(
      '本申請的一切資料均屬真實、正確及完整，並由本人填寫；',
      '本人並無破產，亦無申請或打算申請破產；',
      '貸款供本人使用，而本人有能力以收入還款；',
      '本人同意Orvane Finance向信貸資料服務機構、本人僱主及公共登記冊核實資料。',
    ),
  LOAN_APPLICATION_TNC10_S1:
    '<p><b>披露第三方資料</b></p><p>根據《放債人條例》，我們必須知道是否有人協助你取得本貸款。如有，請先親臨任何分行再繼續申請。</p>' +
    numberedList('本人並無與該等人士或公司訂立協議。', '並無任何人士已經或將會就本申請向本人收費。'),
  LOAN_APPLICATION_DM_TNC2_S1:
    '我們希望向你介紹適合你的貸款、信用卡及獎賞，但必須得到你的同意。請選擇你「不」希望接收資訊的方式：',
  LOAN_APPLICATION_DM_TNC2_S2: '我們會為此使用你的姓名及聯絡資料，絕不出售。詳情請參閱：',
  LOAN_APPLICATION_DM_TNC2_S3: '私隱政策聲明',
  LOAN_APPLICATION_DM_TNC2_S4: '你可以隨時致電熱線或致函我們更改選擇，費用全免。',

  MGM_TNC_SUBTITLE: '推薦計劃條款',
  MGM_TNC_CONTENT: numberedList(
    '凡現有或曾經借貸的客戶均可推薦朋友。',
    '朋友於網上申請時須輸入你的推薦碼，其後不能補交。',
    '貸款成功發放後，朋友可享HK$300，你則可享計劃列表所示的獎賞。',
    '請先徵得朋友同意，切勿向不認識的人發送推薦碼。',
    '獎賞會於60日內存入你的還款戶口。',
    '我們可隨時終止計劃，已獲得的獎賞不受影響。',
  ),

  REVOLVING_LOAN_CHECKBOX_NAME: 'Zolva循環貸款',
  REVOLVING_LOAN_CHECKBOX_DESC:
    '隨時提取、還款、再提取，毋須重新申請。利息逐日計算，只按已用金額收取，未動用的信貸額免收利息。一經批核，即可用手機提取現金及管理戶口。',
  REVOLVING_LOAN_CHECKBOX_LABEL: '首年豁免年費',
  REVOLVING_LOAN_CHECKBOX_NOTE: '信貸額視乎你的信貸報告而定。',
  CREDIT_CARD_CHECKBOX_NAME: 'Orvane信用卡',
  CREDIT_CARD_CHECKBOX_DESC:
    '日常消費之選，迎新禮品任你揀。信用卡一經批核，即可用手機付款，毋須等候實體卡寄到；本地及海外簽賬同樣賺取積分，積分永不過期。',
  CREDIT_CARD_CHECKBOX_LABEL: '迎新禮品',
  CREDIT_CARD_CHECKBOX_NOTE: '只適用於新客戶。\\n禮品數量有限，送完即止。',

  LOAN_PREAPPROVAL_DELARATION_S2: numberedList(
    '本人所提供的一切資料均屬真實完整。',
    '本人並無破產，亦無申請或打算申請破產。',
    '本人明白優先批核於信件所列日期終止；如本人接受前信貸報告轉差，亦會終止。',
  ),
  LOAN_AGREEMENT_FOR_NO_SHOW_LOAN: agreement('貸款協議（無須親臨分行）', loanFigures, loanTerms),
  ADDITIONAL_LICENSING_FOR_NO_SHOW_LOAN: declaration(noThirdParty, '本人於網上簽署，無須親臨分行。'),
  ONLINE_CONFIRM_LOAN_AGREEMENT_P1: agreement('貸款協議', loanFigures, loanTerms),
  ONLINE_CONFIRM_LOAN_AGREEMENT_P2: agreement('貸款協議', loanFigures, [
    section('免息優惠{{campaignType}}', '如準時繳付所有供款，首月利息將於最後一期退還。'),
    ...loanTerms,
  ]),
  ONLINE_CONFIRM_LOAN_AGREEMENT_3RD_PARTY: agreement('貸款協議', loanFigures, [...loanTerms, thirdParty]),
  ONLINE_CONFIRM_ADDITIONAL_LICENSING: declaration(noThirdParty),
  ONLINE_CONFIRM_ADDITIONAL_LICENSING_3RD_PARTY: declaration(withThirdParty),
  LOAN_CONFIRM_REVOV_AGREE: agreement('循環貸款協議', creditFigures, creditTerms),
  LOAN_CONFIRM_REVOV_AGREE_3RD: agreement('循環貸款協議', creditFigures, [...creditTerms, thirdParty]),
  DECLARATION_REVOLV_LOAN: declaration(noThirdParty),
  DECLARATION_REVOLV_LOAN_3RD: declaration(withThirdParty),
  STL_DDA_AGREEMENT:
    section('直接付款授權書', '本人授權本人的銀行於供款到期日，從本人指定的戶口向Orvane Finance支付供款。') +
    numberedList(
      '本人的銀行無須證實本人是否已獲通知該等付款。',
      '如戶口結餘不足，本人的銀行可拒絕付款並收取慣常費用。',
      '如屬聯名戶口，所有持有人均須負責。',
      '本授權書於貸款還清前一直有效，或直至本人於兩個工作天前以書面終止。',
      '如本人結束或更改戶口，會通知銀行及貸款人。',
    ),
}
