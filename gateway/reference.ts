import { banksIn } from './content/banks'
import { BRANCHES } from './content/branches'
import { DISTRICTS } from './content/districts'
import { listNationalities } from './content/nationalities'
import { OPTIONS } from './content/occupations'
import { good, type Gateway, jsonCall, plainCall } from './kit'

/** The lists that forms and pickers choose from. */
export function referenceCalls(gateway: Gateway) {
  gateway.get('/ovfmobilegateway/api/v2/common/branches', { schema: plainCall }, () => good(BRANCHES))
  gateway.get('/ovfmobilegateway/api/v2/common/districts', { schema: plainCall }, () => good(DISTRICTS))
  gateway.get('/ovfmobilegateway/api/common/nationalities', { schema: plainCall }, () => good(listNationalities()))

  gateway.post('/ovfmobilegateway/api/common/getAllDistricts', { schema: jsonCall({}) }, () => good(DISTRICTS))
  gateway.post('/ovfmobilegateway/api/common/getOption', { schema: jsonCall({}) }, () => good(OPTIONS))
  gateway.post('/ovfmobilegateway/api/common/getAllBankModels', { schema: jsonCall({}) }, ({ body }) =>
    good(banksIn(body.language === 'en_US' ? 'en' : 'tc')),
  )
}
