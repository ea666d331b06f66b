import { BRANCHES } from './content/branches'
import { good, type Gateway } from './kit'

/** The lists that forms and pickers choose from. */
export function referenceCalls(gateway: Gateway) {
  gateway.get('/ovfmobilegateway/api/v2/common/branches', () => good(BRANCHES))
}
