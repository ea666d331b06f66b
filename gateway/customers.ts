import { Type } from '@sinclair/typebox'
import { successReply, type Gateway, jsonRequest, refusalReply } from './apiFormat'
import type { Lender } from './lender'

/** Schema of an identity card number, with a hyphen before its check character: "A123456-3". */
export const customerId = Type.String({ pattern: String.raw`^[A-Z]{1,2}\d{6}-[0-9A]$` })
/** Schema of a mobile number of Hong Kong, without the country code. */
export const mobileNo = Type.String({ pattern: String.raw`^\d{8}$` })

/**
 * Adds two routes for applicants. Both look for a customer with this identity card number and this mobile number. One
 * returns whether there is one. The other returns the customer's address, type of residence, marital status and
 * employment status.
 */
export function addCustomerRoutes(gateway: Gateway) {
  const find = ({ people }: Lender, wanted: { customerId: string; mobileNo: string }) =>
    people.find(({ customerId, mobile }) => customerId === wanted.customerId && mobile === wanted.mobileNo)

  gateway.post(
    '/ovfmobilegateway/api/v2/common/verifyCustomerType',
    { schema: jsonRequest({ customerId, mobileNo, ecoTrxId: Type.String() }) },
    ({ lender, body }) => successReply({ customerType: find(lender, body) ? 'exist' : 'new' }),
  )

  gateway.post(
    '/ovfmobilegateway/api/v2/common/getExistingCustomerInfo',
    { schema: jsonRequest({ customerId, mobileNo }) },
    ({ lender, body }) => {
      const person = find(lender, body)
      if (!person) return refusalReply(404, 'CUSTOMER_NOT_FOUND')
      const { maritalStatus, residence, residenceType, employmentStatus } = person
      const address = Object.entries(residence).map(([part, text]) => [`residential${part}`, text])
      return successReply({ maritalStatus, residenceType, employmentStatus, ...Object.fromEntries(address) })
    },
  )
}
