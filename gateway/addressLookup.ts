import { Type } from '@sinclair/typebox'
import { findAddresses } from './content/addresses'
import { strictObject, type Gateway } from './apiFormat'

/** Adds a simulated version of the government's address lookup service. All its addresses are invented. */
export function addAddressLookupRoutes(gateway: Gateway) {
  const number = Type.String({ pattern: String.raw`^\d+$` })
  gateway.get(
    '/address-lookup/lookup',
    { schema: { querystring: strictObject({ q: Type.String({ minLength: 1 }), n: number, b: number, t: number }) } },
    ({ query: { q, n } }) => {
      const found = findAddresses(q, Number(n))
      return {
        RequestAddress: { AddressLine: [q] },
        // The real service leaves the list out when it finds nothing.
        ...(found.length && {
          SuggestedAddress: found.map(({ address, score }) => ({
            Address: { PremisesAddress: address },
            ValidationInformation: { Score: Math.round(100 * score) },
          })),
        }),
      }
    },
  )
}
