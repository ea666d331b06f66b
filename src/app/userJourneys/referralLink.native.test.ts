/*
 * Checks two ways in which a referral code reaches an application. A code reported late by the
 * attribution SDK must join the open form without disturbing it, while a link tapped by the user
 * must start a new application with the code filled in. The test calls the callback that the app
 * gave to the SDK, so the spy has to be in place before the app starts.
 */
import { Airbridge } from 'airbridge-react-native-sdk'
import { storage } from '@/platform/storage'
import { STORAGES } from '@/core/tables/storageKeys'
import { fill, AFTER_PRESS_MS, press, scrollToEnd, getViewsOnAllSurfaces } from '@/platform/testing/touchInput'
import { openLinkFromOtherApp } from '@/platform/testing/deepLinks'
import { advanceTime } from '@/platform/testing/timeAndAnimations'
import { isTextField } from '@/platform/testing/textFields'
import { MGM_FORM } from '@/core/tables/formNames'
import { formStore } from '@/forms/formStore'
import { stopApp, startApp, waitForScreen } from '../testing/startApp'

afterAll(stopApp)

/**
 * Every text field gives one entry, even when it is empty, and other views give none.
 */
const getTypedTexts = () => getViewsOnAllSurfaces().flatMap(view => (isTextField(view) ? [view.props?.text] : []))
/**
 * Gives undefined as long as the form or its values don't exist.
 */
const getReferralCode = () => formStore.getState()[MGM_FORM]?.values?.referralCode

test('a referral code that arrives late is added to the open application, and a tapped referral link starts a new one', async () => {
  const attributionLinks = jest.spyOn(Airbridge, 'setOnDeeplinkReceived')
  await storage.set(STORAGES.STORAGE_LANGUAGE, 'en')
  await startApp()
  await press('APPLY NOW')
  await press(/^Start/)
  await scrollToEnd()
  await press('I read & accept')
  await waitForScreen('MobileVerificationInfo')
  await fill('Mobile No.', '61234567')
  attributionLinks.mock.lastCall![0]('tallyra://mgm/x/FRIEND1')
  await advanceTime(2000)
  await waitForScreen('MobileVerificationInfo')
  // The phone number is shown in groups, the other field stays empty, and the code is found only
  // in the form's store.
  expect([...getTypedTexts(), getReferralCode()]).toEqual(['6123 4567', '', 'FRIEND1'])

  await openLinkFromOtherApp('https://www.tallyra.example/en/mgm/x/FRIEND2')
  await waitForScreen('TutorialScreen')
  await advanceTime(AFTER_PRESS_MS)
  await press(/^Start/)
  await scrollToEnd()
  await press('I read & accept')
  await waitForScreen('MGMReferral')
  expect(getTypedTexts()).toEqual(['FRIEND2'])
})
