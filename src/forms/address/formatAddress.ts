import type { Block, Estate, Street, SuggestedAddress } from './addressLookup'
import { shortenBlock } from './shortenAddress'

/** What a picked address puts into the fields of a form. */
export type AddressFields = {
  blockOrTower: string
  streetOrRoadNo: string
  streetOrRoad: string
  estateOrGarden: string
  /** The large area: "HK", "KL" or "NT". */
  district?: string
}

/** A text with what stands around it; nothing when it is empty. */
const part = (text: string | null | undefined, after: string, before = '') => (text ? before + text + after : '')

function blockText(block: Block | null | undefined) {
  const { BlockDescriptor, BlockNo, BlockDescriptorPrecedenceIndicator } = block ?? {}
  const words = [BlockNo, BlockDescriptor].filter(Boolean)
  return part((BlockDescriptorPrecedenceIndicator === 'Y' ? words.reverse() : words).join(' '), ', ')
}

function estateText(estate: Estate | null | undefined) {
  const phase = estate?.EngPhase?.PhaseName
  return part(estate?.EstateName, phase ? ' ' : ', ') + part(phase, ', ')
}

const streetText = (street: Street | null | undefined) =>
  part(street?.BuildingNoFrom, ' ') + part(street?.BuildingNoTo, ' ', '- ') + (street?.StreetName ?? '')

/** Without the comma that would lead to the next part. */
const clean = (text: string | null | undefined) => (text ?? '').trim().replace(/,$/, '').trim()

/** An address in a line of each language, and split into the fields of a form. */
export function formatAddress({ engAddress, chiAddress }: SuggestedAddress) {
  const { EngBlock, BuildingName, EngEstate, EngStreet, Region } = engAddress ?? {}
  const block = (shortenBlock(blockText(EngBlock) + (BuildingName ?? ''), false) ?? '') + (BuildingName ? ', ' : '')
  const estate = estateText(EngEstate)

  const fieldValues: AddressFields = {
    // Where there is no estate, the building takes its place.
    blockOrTower: estate ? clean(block) : '',
    estateOrGarden: clean(estate || block),
    streetOrRoadNo: clean(EngStreet?.BuildingNoFrom),
    streetOrRoad: clean(EngStreet?.StreetName),
    district: Region ? clean(Region.replace('KLN', 'KL')) : undefined,
  }
  const formattedAddress = {
    engFullAddress: block + estate + streetText(EngStreet),
    chiFullAddress:
      blockText(chiAddress?.ChiBlock) +
      part(chiAddress?.BuildingName, ', ') +
      estateText(chiAddress?.ChiEstate) +
      streetText(chiAddress?.ChiStreet),
  }
  return { formattedAddress, fieldValues }
}
