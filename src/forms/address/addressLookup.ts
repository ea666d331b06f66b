import axios from 'axios'
import { settings } from '@/platform/settings'

type Text = string | null

export type Block = {
  BlockDescriptor?: Text
  BlockNo?: Text
  /** "Y": the descriptor comes before the number, as in "BLOCK 1". */
  BlockDescriptorPrecedenceIndicator?: Text
}
export type Estate = { EstateName?: Text; EngPhase?: { PhaseName?: Text } | null }
export type Street = { BuildingNoFrom?: Text; BuildingNoTo?: Text; StreetName?: Text }

/** An address in English, as the government's lookup service returns it. Any part may be missing. */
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

type LookupResponse = {
  SuggestedAddress?:
    | { Address?: { PremisesAddress?: { EngPremisesAddress?: EnglishAddress; ChiPremisesAddress?: ChineseAddress } } }[]
    | null
}

const MOST_SUGGESTIONS = 10
const TIMEOUT_MS = 10_000

/**
 * Returns up to ten addresses that match a typed text. They come from the government's lookup service, not from the
 * lender. The service gets only the typed text. Rejects if the request fails, or is cancelled by `signal`.
 */
export async function getAddressByText(text: string, signal?: AbortSignal): Promise<SuggestedAddress[]> {
  if (!text) return []
  const { data } = await axios.get<LookupResponse>(`${settings.addressLookupHost}/lookup`, {
    params: { q: text, n: MOST_SUGGESTIONS, b: 0, t: 50 },
    headers: { Accept: 'application/json', 'Accept-Language': 'en, zh-Hant' },
    timeout: TIMEOUT_MS,
    signal,
  })
  if (typeof data !== 'object') throw new Error('The address lookup gave no JSON')
  return (data.SuggestedAddress ?? []).map(({ Address }) => ({
    engAddress: Address?.PremisesAddress?.EngPremisesAddress,
    chiAddress: Address?.PremisesAddress?.ChiPremisesAddress,
  }))
}
