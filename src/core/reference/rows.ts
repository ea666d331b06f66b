import { figure, optional, read, record, rowsOf, text, words } from '@/core/shapes'
import type { District } from './districtSlice'
import type { Bank, BranchRow, Nationality, Option } from './optionSlice'

/* What a row must hold to be of use. One without it would be a choice without words, or one that nobody can send. */

export const district = record<District>({
  areaCode: text,
  districtCode: text,
  districtDescriptionEng: text,
  districtDescriptionChi: text,
})
export const option = record<Option>({
  key: text,
  val1: text,
  val2: text,
  type: text,
  level: figure,
  // Who leaves it out means that there is none.
  parent: given => read(words, given) ?? null,
})
export const bank = record<Bank>({ bankCode: text, bankName: text })
const coordinate = record({ lat: figure, lng: figure })
const branch = record<BranchRow>({
  name: text,
  address: text,
  coordinate: optional(coordinate),
  branchDetail: optional(text),
})
/** The branches in both languages. */
export const branches = record({ en: optional(rowsOf(branch)), tc: optional(rowsOf(branch)) })
export const nationality = record<Nationality>({
  value: text,
  displayOrder: optional(figure),
  nameEn: text,
  nameTc: text,
  nameSc: optional(text),
})
