import { formatDate } from '@/core/helpers/formats'
import type { HkidInfo } from '@/core/records/application'
import type { RecognisedCard } from './types'

const NOTHING_READ = '-1'

/**
 * Returns the values for the identity card form: what the lender has read from the photo and, for the rest, the
 * `current` values. But `permResident` becomes "N" if `card.hkpr` is undefined. Returns undefined if nothing could be
 * read.
 */
export function handleOcrResult(card: RecognisedCard | undefined, current: HkidInfo) {
  if (!card || card.resultStatus === NOTHING_READ) return undefined
  const number = card.customerId?.replace('-', '')
  return {
    englishSurname: card.surname || current.englishSurname,
    englishGivenName: card.givenname || current.englishGivenName,
    chineseSurname: card.chineseSurname || current.chineseSurname,
    chineseGivenName: card.chineseGivenname || current.chineseGivenName,
    dob: formatDate(card.dob || current.dob),
    gender: card.gender || current.gender,
    hkid: number ? { idNum: number.slice(0, -1), checksum: number.slice(-1) } : current.hkid,
    permResident: card.hkpr === null ? current.permResident : card.hkpr ? 'Y' : 'N',
    ecoTrxId: card.ecoTrxId ?? '',
  }
}
