/*
 * Assembles the gateway from the route groups of the other modules. `buildGateway` creates the
 * Fastify server, sets how it validates requests and reports errors, adds what the routes have in
 * common, and then adds the routes. Handlers get their simulated lender through the setup by
 * `addLenderPerPhone`. Every error that reaches the two handlers here is answered in one format, a
 * `status` object with a number and a text.
 */
import type { TypeBoxTypeProvider } from '@fastify/type-provider-typebox'
import fastify, { type FastifyError } from 'fastify'
import { addLoginRoutes } from './login'
import { addSessionRoutes } from './sessions'
import { addApprovalRoutes } from './approvals'
import { addAddressLookupRoutes } from './addressLookup'
import { addApplicationRoutes } from './applications'
import { addConfigurationRoutes } from './configuration'
import { addCredentialRoutes } from './credentials'
import { addConfirmationRoutes } from './confirmations'
import { allowLocalOrigins } from './localOrigins'
import { addCrossSellRoutes } from './crossSell'
import { addCustomerRoutes } from './customers'
import { addDeviceRoutes } from './devices'
import { addDocumentRoutes } from './documents'
import { addIamSmartRoutes } from './iamSmart'
import { addIdentityRoutes } from './identity'
import type { Gateway } from './apiFormat'
import { addMediaRoutes } from './media'
import { addNotificationRoutes } from './notifications'
import { addOfferRoutes } from './offers'
import { addOneTimePasswordRoutes } from './oneTimePasswords'
import { addLenderPerPhone } from './phones'
import { addRecordingRoutes } from './recordings'
import { addReferralRoutes } from './referral'
import { addReferenceRoutes } from './reference'
import { addRepaymentRoutes } from './repayments'
import { addSavingRoutes } from './saving'
import { addThirdPartyRoutes } from './thirdPartyServices'
import { addServicingRoutes } from './servicing'
import { addTestControls } from './switches'
import { addResumeRoutes } from './drafts'
import { parseMultipartBodies } from './uploads'
import { compileSchema } from './validation'
import { addWebsiteRoutes } from './website'

type Options = {
  /** Log level. Default: `GATEWAY_LOG`, or "warn". */
  log?: string
  /** All phones share one lender, `gateway.lender`. Default: each phone has its own. */
  isShared?: boolean
}

/**
 * Creates the local gateway, a Fastify server that answers like the lender's servers. Call `listen` to start it. Each
 * phone gets a simulated lender of its own, unless `isShared` is true.
 */
export function buildGateway({ log = process.env.GATEWAY_LOG ?? 'warn', isShared = false }: Options = {}): Gateway {
  // The log lines leave out process id, host name and time, and show the level as a word.
  // `forceCloseConnections` lets `close` finish without waiting for connections that clients keep
  // open. The body limit is 64 MiB, since Fastify's default of 1 MiB is small for uploaded
  // pictures.
  const gateway: Gateway = fastify({
    logger: { level: log, base: null, timestamp: false, formatters: { level: level => ({ level }) } },
    forceCloseConnections: true,
    bodyLimit: 64 * 1024 * 1024,
  }).withTypeProvider<TypeBoxTypeProvider>()
  // Replaces Fastify's own validator, so the schemas of all routes are checked by `compileSchema`,
  // and its messages reach the caller.
  gateway.setValidatorCompiler(compileSchema)

  // Also runs for a known path with another method or capitalisation, so these get 404 as well.
  gateway.setNotFoundHandler((request, reply) => {
    request.log.warn(`unknown call: ${request.method} ${request.call.path}`)
    return reply.code(404).send({ status: { status: 404, error: 'UNKNOWN_PATH' } })
  })
  gateway.setErrorHandler((error: FastifyError, request, reply) => {
    // Fastify's validation errors carry status 400. An error without a status was thrown
    // unexpectedly and counts as 500.
    const status = error.statusCode ?? 500
    if (status >= 500) request.log.error(error)
    else request.log.warn(`refused call: ${request.method} ${request.call.path}: ${error.message}`)
    // The caller sees the message of a refused request, such as the name of the wrong field. For a
    // server error the details stay in the log.
    return reply.code(status).send({ status: { status, error: status >= 500 ? 'SERVER_ERROR' : error.message } })
  })

  // These four calls set up what the route groups build on, such as the lender that handlers take
  // from their request and the parsing of multipart bodies.
  addLenderPerPhone(gateway, isShared)
  addTestControls(gateway)
  allowLocalOrigins(gateway)
  parseMultipartBodies(gateway)

  // Fastify finds a route by method and path, whatever the order in which routes were added.
  // Adding the same method and path twice throws an error here, at the start.
  addConfigurationRoutes(gateway)
  addMediaRoutes(gateway)
  addReferenceRoutes(gateway)
  addCustomerRoutes(gateway)
  addLoginRoutes(gateway)
  addDeviceRoutes(gateway)
  addCredentialRoutes(gateway)
  addOneTimePasswordRoutes(gateway)
  addSessionRoutes(gateway)
  addServicingRoutes(gateway)
  addRepaymentRoutes(gateway)
  addIdentityRoutes(gateway)
  addIamSmartRoutes(gateway)
  addSavingRoutes(gateway)
  addApplicationRoutes(gateway)
  addCrossSellRoutes(gateway)
  addResumeRoutes(gateway)
  addOfferRoutes(gateway)
  addConfirmationRoutes(gateway)
  addApprovalRoutes(gateway)
  addRecordingRoutes(gateway)
  addReferralRoutes(gateway)
  addDocumentRoutes(gateway)
  addNotificationRoutes(gateway)

  addAddressLookupRoutes(gateway)
  addThirdPartyRoutes(gateway)
  addWebsiteRoutes(gateway)
  // The server isn't listening yet, so the caller chooses the port.
  return gateway
}
