import { numeric, optional, parseOrUndefined, record, validItemsOf, text, nonBlankText } from '@/core/shapes'
import type { District } from './districtSlice'
import type { Bank, BranchRow, Nationality, Option } from './optionSlice'

/*
 * The shapes of the rows in the gateway's lists. They check only the fields without which a choice would have no label,
 * or couldn't be sent.
 */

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
  level: numeric,
  // The lender may leave this field out if the row has no parent.
  parent: given => parseOrUndefined(nonBlankText, given) ?? null,
})
export const bank = record<Bank>({ bankCode: text, bankName: text })
const coordinate = record({ lat: numeric, lng: numeric })
const branch = record<BranchRow>({
  name: text,
  address: text,
  coordinate: optional(coordinate),
  branchDetail: optional(text),
})
export const branches = record({ en: optional(validItemsOf(branch)), tc: optional(validItemsOf(branch)) })
export const nationality = record<Nationality>({
  value: text,
  displayOrder: optional(numeric),
  nameEn: text,
  nameTc: text,
  nameSc: optional(text),
})
