/*
 * Shows the applicant's identity from one of two sources, chosen by whether the applicant is
 * logged in. For an account holder, the name comes from the account and the card number from the
 * contact form. For a visitor, everything comes from the identity card form, with marks for values
 * from iAM Smart. Both ways share the helpers that format names and card numbers.
 */
import { userInfoSelector } from '@/account/zolvaSlice'
import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { useIamSmartProfile } from '@/application/iamSmart/useIamSmartProfile'
import type { HkidValue } from '@/core/records/application'
import { useAppSelector } from '@/core/store'
import { HKID_FORM, ZOLVA_CONTACT_FORM } from '@/core/tables/formNames'
import { useTexts } from '@/i18n/translator'
import { Card } from '@/application/card/Card'
import { useFormAnswers, useChoiceLabels } from './cards'
import { AnswerField, AnswerRow } from './AnswerField'

/**
 * Empty and missing parts are dropped before joining, so no stray comma appears: 'POON' and 'YAN
 * YAN' give "POON, YAN YAN", while a missing surname and '欣' give just "欣".
 */
const fullName = (...names: (string | undefined)[]) => names.filter(Boolean).join(', ')
/**
 * Puts the check digit in brackets: 'A123456' and '3' become "A123456(3)". Without a number the
 * result is empty too, so no lone brackets are shown.
 */
const cardNumber = (hkid?: HkidValue) => hkid?.idNum && `${hkid.idNum}(${hkid.checksum})`

/**
 * Shows who applies: the name and the identity card number of a logged-in customer, or all details of a visitor's
 * identity card.
 */
export function HKID() {
  // Two components instead of one with branches, as each calls its own set of hooks.
  return useAppSelector(isApplicantLoggedInSelector) ? <AccountHolder /> : <Visitor />
}

function AccountHolder() {
  const t = useTexts()
  const user = useAppSelector(userInfoSelector)
  const { hkid } = useFormAnswers(ZOLVA_CONTACT_FORM)
  return (
    <Card>
      <AnswerRow>
        <AnswerField label={t('preview:english_name')} value={fullName(user?.surnameEn, user?.givenNameEn)} />
      </AnswerRow>
      <AnswerRow>
        <AnswerField label={t('personalInfo:form_hkid_label')} value={cardNumber(hkid)} />
      </AnswerRow>
    </Card>
  )
}

function Visitor() {
  const t = useTexts('personalInfo')
  const toLabel = useChoiceLabels()
  const { mark } = useIamSmartProfile()
  // A missing `permResident` is shown as the label of 'N'. Each name has one mark for both of its
  // parts, looked up by the given name.
  const person = useFormAnswers(HKID_FORM)
  return (
    <Card>
      <AnswerRow>
        <AnswerField
          label={t('preview:english_name')}
          value={fullName(person.englishSurname, person.englishGivenName)}
          mark={mark('englishGivenName')}
        />
        <AnswerField
          label={t('preview:chinese_name')}
          value={fullName(person.chineseSurname, person.chineseGivenName)}
          mark={mark('chineseGivenName')}
        />
      </AnswerRow>
      <AnswerRow>
        <AnswerField label={t('form_dob_label')} value={person.dob} mark={mark('dob')} />
        <AnswerField label={t('form_hkid_label')} value={cardNumber(person.hkid)} mark={mark('hkid')} />
      </AnswerRow>
      <AnswerRow>
        <AnswerField label={t('form_gender_label')} value={toLabel('common', person.gender)} mark={mark('gender')} />
        <AnswerField label={t('form_resident_status_label')} value={toLabel('common', person.permResident || 'N')} />
      </AnswerRow>
    </Card>
  )
}
