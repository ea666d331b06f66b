import { listBanks } from './content/banks'
import { BRANCHES } from './content/branches'
import { DISTRICTS } from './content/districts'
import { listNationalities } from './content/nationalities'
import { OPTIONS } from './content/occupations'
import { good, type Gateway, jsonRequest, bodilessRequest } from './kit'

/** Adds the routes for the lists that forms offer: branches, districts, nationalities, jobs and banks. */
export function addReferenceRoutes(gateway: Gateway) {
  gateway.get('/ovfmobilegateway/api/v2/common/branches', { schema: bodilessRequest }, () => good(BRANCHES))
  gateway.get('/ovfmobilegateway/api/v2/common/districts', { schema: bodilessRequest }, () => good(DISTRICTS))
  gateway.get('/ovfmobilegateway/api/common/nationalities', { schema: bodilessRequest }, () =>
    good(listNationalities()),
  )

  gateway.post('/ovfmobilegateway/api/common/getAllDistricts', { schema: jsonRequest({}) }, () => good(DISTRICTS))
  gateway.post('/ovfmobilegateway/api/common/getOption', { schema: jsonRequest({}) }, () => good(OPTIONS))
  gateway.post('/ovfmobilegateway/api/common/getAllBankModels', { schema: jsonRequest({}) }, ({ body }) =>
    good(listBanks(body.language === 'en_US' ? 'en' : 'tc')),
  )
}
