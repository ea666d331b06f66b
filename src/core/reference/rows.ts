import { number, record, text } from '@/core/shapes'
import type { District } from './districtSlice'
import type { Bank, BranchRow, Nationality, Option } from './optionSlice'

/* What a row must hold to be of use. One without it would be a choice without words, or one that nobody can send. */

export const isDistrict = record<District>({
  areaCode: text,
  districtCode: text,
  districtDescriptionEng: text,
  districtDescriptionChi: text,
})
export const isOption = record<Option>({ key: text, val1: text, val2: text, type: text, level: number })
export const isBank = record<Bank>({ bankCode: text, bankName: text })
export const isBranch = record<BranchRow>({ name: text, address: text })
export const isNationality = record<Nationality>({ value: text, nameEn: text, nameTc: text })
