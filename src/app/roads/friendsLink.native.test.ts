import { Airbridge } from 'airbridge-react-native-sdk'
import { storage } from '@/platform/storage'
import { STORAGES } from '@/core/tables/storageKeys'
import { fill, MOMENT, press, readToTheEnd, views } from '@/platform/testing/phoneHand'
import { tapLink } from '@/platform/testing/phoneLinks'
import { pass } from '@/platform/testing/phoneMotion'
import { isField } from '@/platform/testing/phoneTyping'
import { MGM_FORM } from '@/core/tables/formNames'
import { formStore } from '@/forms/formStore'
import { closeApp, openApp, reachPage } from '../testing/wholeApp'

afterAll(closeApp)

const getTypedTexts = () => views().flatMap(view => (isField(view) ? [view.props?.text] : []))
const getReferralCode = () => formStore.getState()[MGM_FORM]?.values?.referralCode

test('a referral code that arrives late is added to the open application, and a tapped referral link starts a new one', async () => {
  const attributionLinks = jest.spyOn(Airbridge, 'setOnDeeplinkReceived')
  await storage.set(STORAGES.STORAGE_LANGUAGE, 'en')
  await openApp()
  await press('APPLY NOW')
  await press(/^Start/)
  await readToTheEnd()
  await press('I read & accept')
  await reachPage('MobileVerificationInfo')
  await fill('Mobile No.', '61234567')
  attributionLinks.mock.lastCall![0]('tallyra://mgm/x/FRIEND1')
  await pass(2000)
  await reachPage('MobileVerificationInfo')
  expect([...getTypedTexts(), getReferralCode()]).toEqual(['6123 4567', '', 'FRIEND1'])

  await tapLink('https://www.tallyra.example/en/mgm/x/FRIEND2')
  await reachPage('TutorialScreen')
  await pass(MOMENT)
  await press(/^Start/)
  await readToTheEnd()
  await press('I read & accept')
  await reachPage('MGMReferral')
  expect(getTypedTexts()).toEqual(['FRIEND2'])
})
