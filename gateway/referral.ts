import { createHash } from 'node:crypto'
import { Type } from '@sinclair/typebox'
import { customerId } from './customers'
import { codedReply, type Gateway, jsonRequest } from './apiFormat'

const CODE_IS_INVALID = 1101
const IS_THE_SAME_PERSON = 1102
const EMPTY_DATA = 1004

/**
 * Returns the referral code of the customer with this identity card number: eight characters. The same customer always
 * gets the same code.
 */
export const deriveReferralCode = (customerId: string) =>
  createHash('sha256').update(customerId).digest('hex').slice(0, 8).toUpperCase()

/**
 * Adds three routes for the referral programme. The first returns a customer's referral code. The second checks the
 * code that a friend enters. The third returns the branch of the code's owner, which is always "Other Branch".
 */
export function addReferralRoutes(gateway: Gateway) {
  const referralCode = Type.String({ pattern: '^[A-Za-z0-9]{1,11}$' })

  gateway.post('/ovfmobilegateway/api/mgm/getReferralCode', { schema: jsonRequest({ customerId }) }, ({ body }) =>
    codedReply(0, { referralCode: deriveReferralCode(body.customerId) }),
  )

  gateway.post(
    '/ovfmobilegateway/api/mgm/validateReferralCode',
    { schema: jsonRequest({ referralCode, customerId: Type.Optional(customerId) }) },
    ({ lender, body }) => {
      const owner = lender.people.find(person => deriveReferralCode(person.customerId) === body.referralCode)
      if (!owner) return codedReply(CODE_IS_INVALID)
      return owner.customerId === body.customerId ? codedReply(IS_THE_SAME_PERSON) : codedReply(0, { isValid: true })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/mgm/getLastDisbursedBranch',
    { schema: jsonRequest({ referralCode }) },
    ({ lender, body }) => {
      const isKnown = lender.people.some(person => deriveReferralCode(person.customerId) === body.referralCode)
      return isKnown ? codedReply(0, 'Other Branch') : codedReply(EMPTY_DATA)
    },
  )
}
