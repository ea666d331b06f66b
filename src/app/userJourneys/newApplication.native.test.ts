/*
 * Takes a newly installed app through language, onboarding, contact details, photos, personal data
 * and work to a submitted application. Each form has to be completed before the next one appears,
 * so the order of the steps follows the order of the screens. What was entered along the way is
 * compared at the end with the one request that carries the application.
 */
import { fill, press, pressAllWithRole, scrollToEnd, swipeToPage, selectOnWheel } from '@/platform/testing/touchInput'
import { screenReaderFocusTexts } from '@/platform/testing/viewTree'
import { phone } from '@/platform/simulatedPhone'
import { ONE_TIME_PASSWORD } from '../../../gateway/content/people'
import { stopApp, startApp, waitForScreen } from '../testing/startApp'

/**
 * Gives the phone a picture to hand over. It is called again before each press that needs a photo,
 * once for the identity card and once for the selfie.
 */
const providePhoto = () => phone.answer('file', new File(['800x600'], '1.jpg', { type: 'image/jpeg' }))

afterAll(stopApp)

test('a visitor applies for a loan, from the first start of the app to the submission', async () => {
  const gateway = await startApp({ isNew: true })
  await scrollToEnd()
  // No language has been stored here, so the first screen is operated by its Chinese label until
  // English is chosen.
  await press('語言')
  await press('English')
  await press('I Agree')
  await waitForScreen('Onboarding')
  for (const page of [1, 2, 3, 4]) await swipeToPage(page)
  await press('EXPLORE NOW')
  await waitForScreen('HomeScreen')

  await press('APPLY NOW')
  await press(/^Start/)
  await scrollToEnd()
  await press('I read & accept')
  await waitForScreen('MobileVerificationInfo')
  await fill('Mobile No.', '61234567')
  await fill('email', 'tai.man@hotmail.com')
  await pressAllWithRole('checkbox')
  await press('Continue')
  await waitForScreen('OtpPage')
  await fill('OTP Verification', ONE_TIME_PASSWORD)

  await waitForScreen('LoanRequest')
  await fill('How much do you need?', '80000')
  // The pattern accepts the wheel's text with or without a space after the number.
  await selectOnWheel('How long do you want to repay?', /^24 ?Months$/)
  await press('Continue')

  await press(/^New Smart ID Card/)
  providePhoto()
  await press('SCAN ID')
  providePhoto()
  await press('TAKE SELFIE')
  await waitForScreen('HKIDInfo')
  await press(/^Date of Birth/)
  await selectOnWheel('Year', '1988')
  await selectOnWheel('Month', 'May')
  await selectOnWheel('Day', '20')
  await press('Confirm')
  await press('Continue')
  await press('Single')
  await press('Hong Kong')
  await press('Continue')

  await fill('Promo Code', 'NONE')
  await press('Continue')
  // The refusal of a wrong promo code is checked through the last text that received the screen
  // reader's focus. The form stays open, so a valid code can follow.
  expect(screenReaderFocusTexts.at(-1)).toMatch(/invalid/i)
  await fill('Promo Code', 'WELCOME')
  await press('Continue')
  await fill(/repay monthly/, '1000')
  await fill(/essential living/, '8000')
  await press('Continue')

  await fill('Search by Estate/Block', 'Willow')
  await press(/LANTERN ROAD/)
  await press('Central and Western')
  await fill('Flat/ Room', 'B')
  await fill('Floor', '12')
  await press('Type of Residence')
  await press('Rented')
  await press('Continue')

  await press('Continue')
  await press('Government & Public Bodies')
  await press('Civil Servant')
  await press('Clerical Officer')
  await fill('Monthly Income', '25000')
  await press('Continue')
  await fill('Name of Employer/ Company', 'Harbour Services')
  await fill('Office Phone No.', '21234567')
  await press('Continue')

  await waitForScreen('Preview')
  await press('Confirm and Submit')
  await waitForScreen('LoanApplThankYou')

  // The last matching call is taken, so earlier calls to the same path don't matter.
  const sent = gateway.lender.calls.findLast(({ path }) => path.endsWith('applyIdv'))
  // The dot in the property name makes Jest look inside value. Choices arrive as codes, such as CW
  // for Central and Western, the date set on three wheels arrives as 1988-05-20, and the customer
  // number is one that no step typed.
  expect(sent?.parts?.[0]).toHaveProperty(
    'value.loanApplicationRequest',
    expect.objectContaining({
      loanAmountRequired: 80_000,
      repaymentTerms: '24',
      customerId: 'Y123456-9',
      dob: '1988-05-20',
      mobile: '61234567',
      email: 'tai.man@hotmail.com',
      position: 'E0603',
      income: 25_000,
      officePhone: '21234567',
      monthlyEssentialLivingExpense: 8000,
      promoCode: 'WELCOME',
      residentialFloor: '12',
      residentialDistrict: 'CW',
    }),
  )
})
