import { iAMSmartAppInstalledSelector } from '@/application/iamSmart/iAMSmartSlice'
import { authAccessTokenSelector, idvSessionSettingSelector, retakeIdvSecretSelector } from '@/application/idvSlice'
import { booleanConvert, formatDateWithHyphen, formatHKID } from '@/core/helpers/formats'
import type { HkidInfo } from '@/core/records/application'
import type { RootState } from '@/core/store'
import type { RetakeRequest } from './types'

/**
 * Returns the data of the request that submits a repeated identity check. Doesn't send it. `card` has the values of the
 * identity card form.
 */
export function createRetakeRequest(state: Pick<RootState, 'idv' | 'iAMSmart'>, card: HkidInfo = {}): RetakeRequest {
  const { hkid = { idNum: '', checksum: '' } } = card
  const { referenceNo = '', token = '' } = retakeIdvSecretSelector(state)
  const { ecoTrxId, ...session } = idvSessionSettingSelector(state)
  return {
    referenceNo,
    token,
    ecoAuthToken: authAccessTokenSelector(state),
    ecoTrxId: ecoTrxId ?? undefined,
    iamSmartInstalled: iAMSmartAppInstalledSelector(state),
    ...session,
    retakeIdvApplicationRequest: {
      surname: card.englishSurname,
      givenname: card.englishGivenName,
      chineseSurname: card.chineseSurname,
      chineseGivenname: card.chineseGivenName,
      customerId: formatHKID(hkid.idNum + hkid.checksum),
      dob: formatDateWithHyphen(card.dob),
      gender: card.gender,
      hkpr: booleanConvert(card.permResident),
    },
  }
}
