/*
 * Answers requests that concern no particular customer. The version and `sysconfig` routes read
 * `lender.settings` anew for each request, so a changed setting appears in the next reply.
 */
import { Type } from '@sinclair/typebox'
import { getOwnEntry, successReply, type Gateway, jsonRequest, bodilessRequest } from './apiFormat'

const STORE_IDS = { IOS: '0000000001', ANDROID: 'hk.orvane.tallyra', OTHERS: 'tallyra' }

/** Adds the routes for the health check, the minimum app version and the server's configuration (`sysconfig`). */
export function addConfigurationRoutes(gateway: Gateway) {
  gateway.get('/ovfmobilegateway/healthCheck', { schema: bodilessRequest }, () => successReply('ok'))

  // The reply is a list of rows. In the first, `val1` is the Chinese message and `val2` the
  // English one. In the others, such as `MIN_MOBILEAPP_VERSION_IOS`, `val1` is the version and
  // `val2` the ID in the store. All systems get the same minimum version.
  gateway.post('/ovfmobilegateway/api/common/getLatestAppVersion', { schema: jsonRequest({}) }, ({ lender }) => {
    const { minimumAppVersion } = lender.settings
    return successReply([
      {
        key: 'LATEST_MOBILEAPP_VERSION_CONTENT',
        val1: '請更新應用程式以繼續使用。最低版本：',
        val2: 'Please update the app to go on. Lowest version:',
      },
      ...Object.entries(STORE_IDS).map(([system, id]) => ({
        key: `MIN_MOBILEAPP_VERSION_${system}`,
        val1: minimumAppVersion,
        val2: id,
      })),
    ])
  })

  gateway.post(
    '/ovfmobilegateway/api/common/sysconfig/:type',
    { schema: { ...jsonRequest({}), params: Type.Object({ type: Type.String() }) } },
    ({ lender, params }, reply) => {
      // The type comes from the path. An unknown one gets the server's usual reply for a missing
      // route, while an empty list counts as found.
      const rows = getOwnEntry(lender.settings.sysconfig, params.type)
      return rows ? successReply(rows) : reply.callNotFound()
    },
  )
}
