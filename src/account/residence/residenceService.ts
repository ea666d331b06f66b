/*
 * Translates the answers of the residential form into the gateway's field names and sends them
 * together with the documents, under the caller's token.
 */
import { sendWithDocuments, type ChangeRequest } from '@/account/changes/changeRequest'
import { API_PATHS } from '@/core/tables/paths'
import type { ResidentialInfo } from './residenceReducers'

export const ResidenceService = {
  /** Sends a change of address or home phone number, with documents that prove it. */
  change({ detail, documents }: ChangeRequest<{ residentialInfo: ResidentialInfo }>, token: string) {
    const home = detail.residentialInfo
    // A customer who changes only the phone number may have no `districtAndArea`. The `?.` then
    // leaves area and district undefined, where a plain access would throw.
    const request = {
      residentialRoom: home.flatOrRoom,
      residentialFloor: home.floor,
      residentialBlock: home.blockOrTower,
      residentialBuilding: home.estateOrGarden,
      residentialStreetNo: home.streetOrRoadNo,
      residentialStreet: home.streetOrRoad,
      residentialArea: home.districtAndArea?.area,
      residentialDistrict: home.districtAndArea?.district,
      residenceType: home.residenceType,
      residentialPhone: home.residentialPhoneNo,
    }
    return sendWithDocuments(API_PATHS.mobile.user.changeResidentialInformation, { request }, documents, token)
  },
}
