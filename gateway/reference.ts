/*
 * Serves fixed content lists, each wrapped by `successReply`. The handlers read nothing from the
 * lender, so the answers don't depend on the phone or on a login. Only the bank list looks at the
 * body of the request.
 */
import { listBanks } from './content/banks'
import { BRANCHES } from './content/branches'
import { DISTRICTS } from './content/districts'
import { listNationalities } from './content/nationalities'
import { JOB_OPTIONS } from './content/occupations'
import { successReply, type Gateway, jsonRequest, bodilessRequest } from './apiFormat'

/** Adds the routes for lists that the app offers for choice: branches, districts, nationalities, jobs and banks. */
export function addReferenceRoutes(gateway: Gateway) {
  gateway.get('/ovfmobilegateway/api/v2/common/branches', { schema: bodilessRequest }, () => successReply(BRANCHES))
  gateway.get('/ovfmobilegateway/api/v2/common/districts', { schema: bodilessRequest }, () => successReply(DISTRICTS))
  gateway.get('/ovfmobilegateway/api/common/nationalities', { schema: bodilessRequest }, () =>
    successReply(listNationalities()),
  )

  // Returns the same `DISTRICTS` as the GET route above, so a change to that list reaches both.
  gateway.post('/ovfmobilegateway/api/common/getAllDistricts', { schema: jsonRequest({}) }, () =>
    successReply(DISTRICTS),
  )
  gateway.post('/ovfmobilegateway/api/common/getOption', { schema: jsonRequest({}) }, () => successReply(JOB_OPTIONS))
  // Only the exact value `en_US` selects English. Any other language that the schema lets through
  // gets the Chinese names.
  gateway.post('/ovfmobilegateway/api/common/getAllBankModels', { schema: jsonRequest({}) }, ({ body }) =>
    successReply(listBanks(body.language === 'en_US' ? 'en' : 'tc')),
  )
}
