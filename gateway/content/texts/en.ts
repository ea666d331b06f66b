/*
 * Builds the lender's English wording, from one-line labels to whole loan contracts in HTML, as
 * one flat object of strings. While the module loads, the helpers from './html' turn rows, clauses
 * and list items into markup, `agreement` joins a title, a figures table and clauses, and
 * `declaration` joins a fixed opening with further statements. The results still hold {{...}}
 * placeholders, so nothing here depends on a particular borrower or loan. The constants must stand
 * above `en`, because a `const` read before its line has run throws. The keys of `en` also dictate
 * the keys of the Chinese texts in tc.ts.
 */
import { figuresTable, numberedList, section } from './html'

/**
 * The table at the top of the four instalment loan agreements, built once and shared, so a changed
 * row shows up in each of them. Placeholder names are matched as text by whatever fills them in,
 * so their spelling must stay exactly as it is, however odd. The percent sign stands outside its
 * placeholder: the value has to be a bare number, and 12.5 becomes "12.5%". The amount rows add no
 * currency or unit, so what is shown there comes wholly from the value. The EN prefix picks dates
 * written for English readers; tc.ts uses the ZH ones.
 */
const loanFigures = figuresTable([
  ['Borrower', '{{borrowerName}}'],
  ['Identity card', '{{borrowerHKID}}'],
  ['Loan account', '{{loanACno}}'],
  ['Loan amount', '{{loanAmountFormatted}}'],
  ['Number of instalments', '{{numberOfInstalment}}'],
  ['Monthly instalment', '{{instAmount}}'],
  ['Interest rate per annum', '{{annualInterestRateBInPercentage}}%'],
  ['Paid out to', '{{bankNameForWidthdrawal}} {{bankAccountForWidthdrawal}}'],
  ['In force from', '{{ENdateOfAgreementFormatted}}'],
  ['Ends on', '{{ENdateOfMaturityFormatted}}'],
])
/**
 * The shorter table for the two revolving loan agreements. It has seven rows instead of ten: the
 * number of instalments, the monthly instalment and the end date are left out, since a credit line
 * that is drawn and repaid at will has no fixed schedule. The credit limit is filled from
 * {{loanAmountFormatted}}, the same placeholder that gives the loan amount in `loanFigures`, so
 * one set of values serves both tables. Keep the rows for the limit and the rate, because the
 * clauses in `creditTerms` refer to the credit limit and to "the rate above".
 */
const creditFigures = figuresTable([
  ['Borrower', '{{borrowerName}}'],
  ['Identity card', '{{borrowerHKID}}'],
  ['Loan account', '{{loanACno}}'],
  ['Credit limit', '{{loanAmountFormatted}}'],
  ['Interest rate per annum', '{{annualInterestRateBInPercentage}}%'],
  ['Paid out to', '{{bankNameForWidthdrawal}} {{bankAccountForWidthdrawal}}'],
  ['In force from', '{{ENdateOfAgreementFormatted}}'],
])

/**
 * An extra clause for agreements on loans that came through a referral. Its heading has no number,
 * so it can follow clause 6 of either `loanTerms` or `creditTerms` without renumbering. It is one
 * finished HTML string, not an array, and is therefore added as a single last element, as in
 * [...loanTerms, thirdParty]. Use it only where {{thirdReferralName}} gets a value, since the
 * first sentence makes no sense without the name. The declaration that goes with such an agreement
 * is the one built from `withThirdParty`, so that both documents tell the same story.
 */
const thirdParty = section(
  'Third party',
  'This loan was referred by {{thirdReferralName}}. The Lender has appointed it, and the Borrower has paid it nothing and owes it nothing. A copy of the agreement between the Borrower and the third party is attached.',
)
/**
 * The six clauses of an instalment loan, one array element per clause; a clause with two
 * paragraphs, such as the second, is still one element. The order matters beyond the printed page:
 * `creditTerms` takes over everything from index 2 on, so a clause inserted among the first two,
 * or moved across that border, would end up in or drop out of the revolving agreements as well.
 * The numbers are typed into the headings and not computed, so adding or removing a clause means
 * renumbering by hand. "The loan amount above" and "the rate above" rely on the figures table
 * being printed before the clauses.
 */
const loanTerms = [
  section(
    '1. The loan',
    'The Lender lends the Borrower the loan amount above. It is paid out to the Borrower’s own account on the day on which the Borrower confirms this agreement, or on the next working day.',
  ),
  section(
    '2. Repayment',
    'The Borrower repays in equal monthly instalments, the first one month after the loan is paid out. Each instalment pays the interest that has grown since the last one, and then the loan itself.',
    'The Borrower may repay early at any time. Interest is then charged up to the day of repayment and not beyond.',
  ),
  section(
    '3. Late payment',
    'An instalment that arrives late bears interest at the rate above for each day until it arrives. The Lender first reminds the Borrower and offers a plan before it takes any other step.',
  ),
  section(
    '4. The Borrower’s word',
    'The Borrower confirms that all information given is true and complete, that no bankruptcy has been filed or is planned, and that the loan is for the Borrower’s own use.',
  ),
  section(
    '5. Changing one’s mind',
    'The Borrower may cancel this agreement within seven days of signing by paying the loan back. No interest and no fee is charged for those days.',
  ),
  section(
    '6. Law',
    'This agreement follows the laws of the Hong Kong Special Administrative Region, including the Money Lenders Ordinance. When the English and the Chinese text differ, the English text counts.',
  ),
]
/**
 * The clauses of a revolving loan: two of its own in place of the loan and repayment clauses, then
 * the shared rest. slice(2) skips indexes 0 and 1 of `loanTerms` and returns the remaining four in
 * a new array, so the headings run on without a gap: 1 and 2 from here, then 3 to 6 from there. A
 * third clause of its own would need a new number for the shared ones, which they cannot have
 * without changing the instalment agreements too. An edit to clauses 3 to 6 therefore changes both
 * kinds of contract and has to make sense for both.
 */
const creditTerms = [
  section(
    '1. The credit line',
    'The Borrower may draw any amount up to the credit limit, repay it and draw it again. Interest is charged on what is drawn, for the days for which it is drawn.',
  ),
  section(
    '2. Monthly statement',
    'Each month the Lender sends a statement with the balance, the minimum payment and the date by which it is due. Paying more than the minimum saves interest.',
  ),
  ...loanTerms.slice(2),
]
/**
 * Puts a contract together in reading order: title, figures, clauses. The figures come first
 * because the clauses point back to them with "above". `sums` and the elements of `terms` must
 * already be HTML, and nothing is escaped here, `title` included. join('') is needed because an
 * array placed directly in a template string would be joined with commas, which would show up
 * between the clauses. With `loanFigures` and `loanTerms` the result is a bold title, a table of
 * ten rows and six sections; an empty `terms` would leave just the title and the table. The title
 * uses the same bold paragraph as the headings made by `section`.
 */
const agreement = (title: string, sums: string, terms: string[]) => `<p><b>${title}</b></p>${sums}${terms.join('')}`

/**
 * Builds the borrower's declaration: a section with the borrower's name, identity card and loan
 * account as placeholders, followed by a numbered list. The three statements written here open the
 * list, and those in `more` follow in the order given. The numbers come from the ol element, so
 * statements carry none of their own. declaration(withThirdParty) gives four items, while the
 * declaration for a loan without a branch visit passes two statements and gets five. Callers pass
 * exactly one of `noThirdParty` and `withThirdParty`; without either, the declaration would say
 * nothing about intermediaries. Statements are in the first person, to fit the opening "I, ...
 * declare".
 */
const declaration = (...more: string[]) =>
  section(
    'Declaration by the borrower',
    'I, {{borrowerName}}, holder of identity card {{borrowerHKID}}, declare for loan account {{loanACno}}:',
  ) +
  numberedList(
    'I have read the loan agreement in a language that I understand, and I have listened to its summary.',
    'The Lender has explained the interest rate, the instalments and what happens when I pay late.',
    'I have had time to think it over and to ask for advice, and I confirm the loan of my own will.',
    ...more,
  )
/**
 * Statement for a borrower who applied without a helper, used in three declarations: the two for
 * instalment loans without a referral and the one for revolving loans. It is plain text, because
 * `numberedList` adds the li element around it. The application form has similar promises under
 * LOAN_APPLICATION_TNC4_S1, LOAN_APPLICATION_TNC5_S1 and LOAN_APPLICATION_TNC10_S1, but those are
 * strings of their own and do not follow a change made here.
 */
const noThirdParty =
  'I have made no agreement with any other person or company to obtain this loan, and nobody has charged me or will charge me for it.'
/**
 * The counterpart of `noThirdParty` for referred loans. The two contradict each other, so a
 * declaration may hold one or the other but not both. It goes into the two declarations whose
 * agreements end with the `thirdParty` clause, and it names the helper through the same
 * {{thirdReferralName}} placeholder. The name is the subject of the first sentence, so an empty
 * value would leave a statement about nobody in a document that the borrower confirms.
 */
const withThirdParty =
  '{{thirdReferralName}} helped me with this application. It has not charged me and will not charge me, and the Lender holds a copy of our agreement.'

/** The lender's English texts by key. Some are HTML. The app loads them at run time. */
export const en = {
  INFORMATION_DISCLAIMER: "Warning: You have to repay your loans. Don't pay any intermediaries.",
  INFORMATION_HOTLINE: 'Enquiry Hotline:',
  INFORMATION_MONEY_LENDER: "Money Lender's Licence No.: 0000/2024",
  OTHER_ENQUIRY_METHODS_CONTACT: '1000 0001',
  OTHER_ENQUIRY_METHODS_CONTACT_FOR_TRACKING: '1000 0002',
  OTHER_ENQUIRY_METHODS_EMAIL: 'hello@tallyra.example',
  OTHER_ENQUIRY_METHODS_EMAIL_SUBJECT: 'Enquiry from the Tallyra app',
  OTHER_ENQUIRY_METHODS_EMAIL_BODY: 'My question:\n\n\nPlease call me at:\n',

  APP_USAGE_TNC: [
    '<p><b>Terms and Conditions for Using the Tallyra App</b></p>',
    '<p>Please read these terms to the end. They say what you can expect from us and what we ask of you. By pressing “I Agree” you accept them.</p>',
    section(
      '1. Who we are',
      'The app is run by Orvane Finance (“we”), a licensed money lender in Hong Kong. In these terms “you” are the person who uses the app.',
    ),
    section(
      '2. What the app does',
      'You can apply for a personal loan, follow your application, accept an offer and run your revolving loan account. The app does not replace the agreement that you sign for a loan. When the two differ, the agreement counts.',
    ),
    section(
      '3. Who may use it',
      'You may use the app when you are 18 or older and hold a Hong Kong identity card. Please use it for yourself only. Never apply in the name of somebody else, even when that person asks you to.',
    ),
    section(
      '4. Keeping your account safe',
      'Keep your password, your one-time passwords and your phone to yourself. We never ask for them by telephone, message or e-mail. Tell us at once when your phone is lost or when you see anything that you did not do.',
      'If you let your phone recognise your face or fingerprint, everybody whose face or fingerprint is stored on that phone can log in to your account.',
    ),
    section(
      '5. What you tell us',
      'Give us true and complete information. We may check it with credit reference agencies, your employer and public registers. Wrong information may end your application, and knowingly giving it may be an offence.',
    ),
    section(
      '6. Your personal data',
      'We collect what we need to judge your application, to run your account and to meet our duties under the law. Our Privacy Policy Statement says what we keep, for how long, and who may see it. You may ask for a copy of your data and have mistakes put right.',
    ),
    section(
      '7. Messages from us',
      'We send you messages about your application and your account, in the app and by SMS. You choose whether we may also tell you about offers. You can change your choice at any time, free of charge.',
    ),
    section(
      '8. When the app rests',
      'We may have to close the app for maintenance. We tell you beforehand when we can. A payment that is due stays due: you can always pay at our branches, by bank transfer or at convenience stores.',
    ),
    section(
      '9. What we answer for',
      'We run the app with care. We do not answer for losses caused by your phone, by your network or by others whom we cannot control, unless the law says that we must.',
    ),
    section(
      '10. Links to others',
      'The app opens pages of others, such as maps and government services. Their own terms apply there, and we have no hand in what they show.',
    ),
    section(
      '11. Changes',
      'We may change these terms. We tell you in the app at least 30 days before a change that matters to you. If you do not agree, you can stop using the app and deal with us at any branch.',
    ),
    section(
      '12. Law and language',
      'These terms follow the laws of the Hong Kong Special Administrative Region. When the English and the Chinese text differ, the English text counts.',
    ),
    section(
      '13. How to reach us',
      'If anything in these terms is unclear, call our hotline, write us an e-mail or visit any branch. Our staff gladly explain each point and give you the time to think it over.',
    ),
    '<p>Warning: You have to repay your loans. Don’t pay any intermediaries.</p>',
  ].join(''),
  BIOMERIC_LOGIN_TNC:
    '<p>With biometric login your phone recognises you and then opens your account. Your face or fingerprint never leaves the phone, and we never see it.</p>' +
    numberedList(
      'Everybody whose face or fingerprint is stored on this phone can log in to your account. Store only your own.',
      'When the fingerprints on this phone change, we ask for your password again.',
      'You can turn biometric login off at any time in the menu.',
      'Tell us at once when you lose your phone.',
    ),

  ECO_DISCLAIMER_1: 'Approval and the time it takes depend on your documents and on our checks.',
  ECO_DISCLAIMER_2: 'Have your identity card ready and find a bright place.',
  ECO_TNC2_T1: 'Terms for Online Application',
  ECO_TNC2_H1: 'Identity verification',
  ECO_TNC2_S1:
    '<p>To make sure that nobody applies in your name, we compare your identity card with a picture of your face.</p>' +
    numberedList(
      'You let us, and the companies that check identities for us, take pictures of your identity card and your face and compare them.',
      'We keep the pictures for as long as your application runs, and for seven years when a loan comes of it. Otherwise we delete them within six months.',
      'The pictures serve this check and nothing else.',
      'You may skip the check. We then ask you to visit a branch, and approval takes longer.',
    ),
  ECO_TNC2_H2: 'Credit reference',
  ECO_TNC2_S2:
    '<p>We ask credit reference agencies how you have repaid other loans, and tell them how you repay ours.</p>' +
    numberedList(
      'You let us ask for your credit report now, and again while you have a loan with us.',
      'You may ask any agency for a copy of your report and have mistakes put right.',
      'When a report was a reason to refuse you, we tell you so and name the agency.',
    ),
  ECO_TNC2_H3: 'Signing online',
  ECO_TNC2_S3:
    '<p>What you confirm in the app counts as your signature.</p>' +
    numberedList(
      'We send a one-time password to your mobile phone. Entering it shows that you are the one who signs.',
      'Read every document before you confirm it. You can save each of them on your phone.',
      'Please apply from Hong Kong, on your own phone, without help from anybody who asks for money.',
    ),

  LOAN_APPLICATION_TNC1_H1: 'Personal Data Privacy Policy Statement',
  LOAN_APPLICATION_TNC1_H3: 'Customer Declaration',
  LOAN_APPLICATION_TNC1_S1:
    'We collect your personal data to judge your application, to run your loan and to meet our duties under the law. Without it we cannot decide on your application.',
  LOAN_APPLICATION_TNC1_S2: 'Our Privacy Policy Statement says what we keep, for how long, and who may see it.',
  LOAN_APPLICATION_TNC1_S3:
    'You may ask for a copy of your data and have mistakes put right. Write to our Data Protection Officer at any branch.',
  LOAN_APPLICATION_TNC4_S1:
    'I have made no agreement with any person or company to obtain this loan or to guarantee it, other than with my own solicitor for legal services.',
  LOAN_APPLICATION_TNC5_S1: 'Nobody has charged me, or will charge me, any fee or reward for this application.',
  LOAN_APPLICATION_TNC6_S1:
    '<p>I declare that</p>' +
    numberedList(
      'all information in this application is true, correct and complete, and I filled it in myself;',
      'I am not bankrupt, I have not filed for bankruptcy and I do not plan to;',
      'the loan is for my own use, and I can repay it out of my income;',
      'I let Orvane Finance check this information with credit reference agencies, my employer and public registers.',
    ),
  LOAN_APPLICATION_TNC10_S1:
    '<p><b>Disclosure of information about third parties</b></p><p>Under the Money Lenders Ordinance we must know whether somebody helped you to obtain this loan. If somebody did, please visit one of our branches before you go on.</p>' +
    numberedList(
      'I have made no agreement with such a person or company.',
      'Nobody has charged me or will charge me for this application.',
    ),
  LOAN_APPLICATION_DM_TNC2_S1:
    'We would like to tell you about loans, cards and rewards that may suit you. We may only do so if you let us. Tick the ways in which you do NOT want to hear from us:',
  LOAN_APPLICATION_DM_TNC2_S2: 'We use your name and contact details for this and never sell them. For more, read our',
  LOAN_APPLICATION_DM_TNC2_S3: 'Privacy Policy Statement',
  LOAN_APPLICATION_DM_TNC2_S4:
    'You can change your choice at any time, free of charge, by calling our hotline or writing to us.',

  MGM_TNC_SUBTITLE: 'Terms of the Referral Programme',
  MGM_TNC_CONTENT: numberedList(
    'You may refer a friend when you have, or had, a loan with us.',
    'Your friend enters your referral code when applying online. A code cannot be added later.',
    'Once the loan has been paid out, your friend receives HK$300, and you the reward in the programme’s table.',
    'Please ask your friend first. Do not send codes to people whom you do not know.',
    'Rewards arrive within 60 days on the account from which you repay your loan.',
    'We may end the programme at any time. Rewards already earned stay yours.',
  ),

  REVOLVING_LOAN_CHECKBOX_NAME: 'Zolva Revolving Loan',
  REVOLVING_LOAN_CHECKBOX_DESC:
    'Draw, repay and draw again, without another application. You pay interest by the day, and only on what you use.',
  REVOLVING_LOAN_CHECKBOX_LABEL: 'No annual fee in the first year',
  REVOLVING_LOAN_CHECKBOX_NOTE: 'The credit limit depends on your credit report.',
  CREDIT_CARD_CHECKBOX_NAME: 'Orvane Credit Card',
  CREDIT_CARD_CHECKBOX_DESC:
    'A card for every day, with a welcome gift of your choice. Pay with your phone as soon as the card is approved, and earn points on every purchase.',
  CREDIT_CARD_CHECKBOX_LABEL: 'Welcome gift',
  CREDIT_CARD_CHECKBOX_NOTE: 'For new cardholders only.\\nWhile stocks last.',

  LOAN_PREAPPROVAL_DELARATION_S2: numberedList(
    'All information that I have given is true and complete.',
    'I am not bankrupt, I have not filed for bankruptcy and I do not plan to.',
    'I understand that the prioritised approval ends on the date in the letter, and when my credit report gets worse before I accept.',
  ),
  LOAN_AGREEMENT_FOR_NO_SHOW_LOAN: agreement('Loan Agreement (without a visit to a branch)', loanFigures, loanTerms),
  ADDITIONAL_LICENSING_FOR_NO_SHOW_LOAN: declaration(
    noThirdParty,
    'I signed online and did not have to visit a branch.',
  ),
  ONLINE_CONFIRM_LOAN_AGREEMENT_P1: agreement('Loan Agreement', loanFigures, loanTerms),
  ONLINE_CONFIRM_LOAN_AGREEMENT_P2: agreement('Loan Agreement', loanFigures, [
    section(
      'Interest-free campaign {{campaignType}}',
      'The interest of the first month is given back with the last instalment when all instalments have been paid on time.',
    ),
    ...loanTerms,
  ]),
  ONLINE_CONFIRM_LOAN_AGREEMENT_3RD_PARTY: agreement('Loan Agreement', loanFigures, [...loanTerms, thirdParty]),
  ONLINE_CONFIRM_ADDITIONAL_LICENSING: declaration(noThirdParty),
  ONLINE_CONFIRM_ADDITIONAL_LICENSING_3RD_PARTY: declaration(withThirdParty),
  LOAN_CONFIRM_REVOV_AGREE: agreement('Revolving Loan Agreement', creditFigures, creditTerms),
  LOAN_CONFIRM_REVOV_AGREE_3RD: agreement('Revolving Loan Agreement', creditFigures, [...creditTerms, thirdParty]),
  DECLARATION_REVOLV_LOAN: declaration(noThirdParty),
  DECLARATION_REVOLV_LOAN_3RD: declaration(withThirdParty),
  STL_DDA_AGREEMENT:
    section(
      'Direct Debit Authorisation',
      'I let my bank pay my instalments to Orvane Finance from the account that I have named, on the days on which they are due.',
    ) +
    numberedList(
      'My bank need not check whether I have been told of a payment.',
      'When there is too little money on the account, my bank may refuse to pay and may charge its usual fee.',
      'When a joint account is debited, all its holders answer for it.',
      'This authorisation holds until my loan is repaid, or until I end it in writing two working days ahead.',
      'I tell my bank and Orvane Finance when I close or change the account.',
    ),
}
