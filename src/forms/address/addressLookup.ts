import axios from 'axios'
import { settings } from '@/platform/settings'

type Text = string | null

export type Block = {
  BlockDescriptor?: Text
  BlockNo?: Text
  /** "Y": the descriptor stands before the number. */
  BlockDescriptorPrecedenceIndicator?: Text
}
export type Estate = { EstateName?: Text; EngPhase?: { PhaseName?: Text } | null }
export type Street = { BuildingNoFrom?: Text; BuildingNoTo?: Text; StreetName?: Text }

/** An address as the government's service writes it. Any part may be missing. */
export type EnglishAddress = {
  EngBlock?: Block | null
  BuildingName?: Text
  EngEstate?: Estate | null
  EngStreet?: Street | null
  /** "HK", "KLN" or "NT" */
  Region?: Text
}
type ChineseAddress = {
  ChiBlock?: Block | null
  BuildingName?: Text
  ChiEstate?: Estate | null
  ChiStreet?: Street | null
}
export type SuggestedAddress = { engAddress?: EnglishAddress | null; chiAddress?: ChineseAddress | null }

type Reply = {
  SuggestedAddress?:
    | { Address?: { PremisesAddress?: { EngPremisesAddress?: EnglishAddress; ChiPremisesAddress?: ChineseAddress } } }[]
    | null
}

const MOST_SUGGESTIONS = 10
const PATIENCE_MS = 10_000

/** Asks the government's address lookup service, not the lender's gateway: it learns nothing but the typed text. */
export async function getAddressByText(text: string, signal?: AbortSignal): Promise<SuggestedAddress[]> {
  if (!text) return []
  const { data } = await axios.get<Reply>(`${settings.addressLookupHost}/lookup`, {
    params: { q: text, n: MOST_SUGGESTIONS, b: 0, t: 50 },
    headers: { Accept: 'application/json', 'Accept-Language': 'en, zh-Hant' },
    timeout: PATIENCE_MS,
    signal,
  })
  if (typeof data !== 'object') throw new Error('The address lookup gave no JSON')
  return (data.SuggestedAddress ?? []).map(({ Address }) => ({
    engAddress: Address?.PremisesAddress?.EngPremisesAddress,
    chiAddress: Address?.PremisesAddress?.ChiPremisesAddress,
  }))
}
