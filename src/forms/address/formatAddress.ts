import type { Block, Estate, Street, SuggestedAddress } from './addressLookup'
import { shortenBlock } from './shortenAddress'

/** The values for the form's address fields from an address that was found. */
export type AddressFields = {
  blockOrTower: string
  streetOrRoadNo: string
  streetOrRoad: string
  estateOrGarden: string
  /** One of Hong Kong's three areas: "HK", "KL" or "NT". */
  district?: string
}

/** Puts `before` and `after` around a text, unless it is empty. */
const wrap = (text: string | null | undefined, after: string, before = '') => (text ? before + text + after : '')

function blockText(block: Block | null | undefined) {
  const { BlockDescriptor, BlockNo, BlockDescriptorPrecedenceIndicator } = block ?? {}
  const words = [BlockNo, BlockDescriptor].filter(Boolean)
  return wrap((BlockDescriptorPrecedenceIndicator === 'Y' ? words.reverse() : words).join(' '), ', ')
}

function estateText(estate: Estate | null | undefined) {
  const phase = estate?.EngPhase?.PhaseName
  return wrap(estate?.EstateName, phase ? ' ' : ', ') + wrap(phase, ', ')
}

const streetText = (street: Street | null | undefined) =>
  wrap(street?.BuildingNoFrom, ' ') + wrap(street?.BuildingNoTo, ' ', '- ') + (street?.StreetName ?? '')

/** Removes the blanks around a text, and a comma at its end. */
const trimEnd = (text: string | null | undefined) => (text ?? '').trim().replace(/,$/, '').trim()

/**
 * Converts an address from the lookup service. `formattedAddress` has the address in one line, in English and in
 * Chinese. `fieldValues` has the values for a form's address fields, in English.
 */
export function formatAddress({ engAddress, chiAddress }: SuggestedAddress) {
  const { EngBlock, BuildingName, EngEstate, EngStreet, Region } = engAddress ?? {}
  const block = (shortenBlock(blockText(EngBlock) + (BuildingName ?? ''), false) ?? '') + (BuildingName ? ', ' : '')
  const estate = estateText(EngEstate)

  const fieldValues: AddressFields = {
    // Without an estate, the building goes into the estate's field.
    blockOrTower: estate ? trimEnd(block) : '',
    estateOrGarden: trimEnd(estate || block),
    streetOrRoadNo: trimEnd(EngStreet?.BuildingNoFrom),
    streetOrRoad: trimEnd(EngStreet?.StreetName),
    district: Region ? trimEnd(Region.replace('KLN', 'KL')) : undefined,
  }
  const formattedAddress = {
    engFullAddress: block + estate + streetText(EngStreet),
    chiFullAddress:
      blockText(chiAddress?.ChiBlock) +
      wrap(chiAddress?.BuildingName, ', ') +
      estateText(chiAddress?.ChiEstate) +
      streetText(chiAddress?.ChiStreet),
  }
  return { formattedAddress, fieldValues }
}
