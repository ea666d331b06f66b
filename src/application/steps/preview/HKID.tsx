import { userInfoSelector } from '@/account/zolvaSlice'
import { isAccountHolderSelector } from '@/application/customer/accountHolder'
import { useIamSmart } from '@/application/iamSmart/useIamSmart'
import type { HkidValue } from '@/core/records/application'
import { useAppSelector } from '@/core/store'
import { HKID_FORM, ZOLVA_CONTACT_FORM } from '@/core/tables/formNames'
import { useTexts } from '@/i18n/translator'
import { Card } from '@/application/card/Card'
import { useAnswers, useChoices } from './cards'
import { Value, Values } from './Value'

const fullName = (...names: (string | undefined)[]) => names.filter(Boolean).join(', ')
const cardNumber = (hkid?: HkidValue) => hkid?.idNum && `${hkid.idNum}(${hkid.checksum})`

/**
 * Shows who applies: the name and the identity card number of a logged-in customer, or all details of a visitor's
 * identity card.
 */
export function HKID() {
  return useAppSelector(isAccountHolderSelector) ? <AccountHolder /> : <Visitor />
}

function AccountHolder() {
  const t = useTexts()
  const user = useAppSelector(userInfoSelector)
  const { hkid } = useAnswers(ZOLVA_CONTACT_FORM)
  return (
    <Card>
      <Values>
        <Value label={t('preview:english_name')} value={fullName(user?.surnameEn, user?.givenNameEn)} />
      </Values>
      <Values>
        <Value label={t('personalInfo:form_hkid_label')} value={cardNumber(hkid)} />
      </Values>
    </Card>
  )
}

function Visitor() {
  const t = useTexts('personalInfo')
  const toLabel = useChoices()
  const { mark } = useIamSmart()
  const person = useAnswers(HKID_FORM)
  return (
    <Card>
      <Values>
        <Value
          label={t('preview:english_name')}
          value={fullName(person.englishSurname, person.englishGivenName)}
          mark={mark('englishGivenName')}
        />
        <Value
          label={t('preview:chinese_name')}
          value={fullName(person.chineseSurname, person.chineseGivenName)}
          mark={mark('chineseGivenName')}
        />
      </Values>
      <Values>
        <Value label={t('form_dob_label')} value={person.dob} mark={mark('dob')} />
        <Value label={t('form_hkid_label')} value={cardNumber(person.hkid)} mark={mark('hkid')} />
      </Values>
      <Values>
        <Value label={t('form_gender_label')} value={toLabel('common', person.gender)} mark={mark('gender')} />
        <Value label={t('form_resident_status_label')} value={toLabel('common', person.permResident || 'N')} />
      </Values>
    </Card>
  )
}
