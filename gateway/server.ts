import type { TypeBoxTypeProvider } from '@fastify/type-provider-typebox'
import fastify, { type FastifyError } from 'fastify'
import { accessCalls } from './access'
import { accountCalls } from './accounts'
import { approvalCalls } from './approvals'
import { addressLookup } from './addressLookup'
import { applicationCalls } from './applications'
import { configurationCalls } from './configuration'
import { credentialCalls } from './credentials'
import { confirmationCalls } from './confirmations'
import { crossOrigin } from './crossOrigin'
import { crossSellCalls } from './crossSell'
import { customerCalls } from './customers'
import { deviceCalls } from './devices'
import { documentCalls } from './documents'
import { iamSmartCalls } from './iamSmart'
import { identityCalls } from './identity'
import type { Gateway } from './kit'
import { mediaCalls } from './media'
import { notificationCalls } from './notifications'
import { offerCalls } from './offers'
import { oneTimePasswordCalls } from './oneTimePasswords'
import { phones } from './phones'
import { recordingCalls } from './recordings'
import { referralCalls } from './referral'
import { referenceCalls } from './reference'
import { repaymentCalls } from './repayments'
import { savingCalls } from './saving'
import { outsideServices } from './services'
import { servicingCalls } from './servicing'
import { testSwitches } from './switches'
import { unfinishedCalls } from './unfinished'
import { readUploads } from './uploads'
import { compileSchema } from './validation'
import { website } from './website'

type Options = {
  log?: string
  /** All phones have the same lender, `gateway.lender`. */
  isShared?: boolean
}

export function buildGateway({ log = process.env.GATEWAY_LOG ?? 'warn', isShared = false }: Options = {}): Gateway {
  const gateway: Gateway = fastify({
    logger: { level: log, base: null, timestamp: false, formatters: { level: level => ({ level }) } },
    forceCloseConnections: true,
    bodyLimit: 64 * 1024 * 1024,
  }).withTypeProvider<TypeBoxTypeProvider>()
  gateway.setValidatorCompiler(compileSchema)

  gateway.setNotFoundHandler((request, reply) => {
    request.log.warn(`unknown call: ${request.method} ${request.call.path}`)
    return reply.code(404).send({ status: { status: 404, error: 'UNKNOWN_PATH' } })
  })
  gateway.setErrorHandler((error: FastifyError, request, reply) => {
    const status = error.statusCode ?? 500
    if (status >= 500) request.log.error(error)
    else request.log.warn(`refused call: ${request.method} ${request.call.path}: ${error.message}`)
    return reply.code(status).send({ status: { status, error: status >= 500 ? 'SERVER_ERROR' : error.message } })
  })

  phones(gateway, isShared)
  testSwitches(gateway)
  crossOrigin(gateway)
  readUploads(gateway)

  configurationCalls(gateway)
  mediaCalls(gateway)
  referenceCalls(gateway)
  customerCalls(gateway)
  accessCalls(gateway)
  deviceCalls(gateway)
  credentialCalls(gateway)
  oneTimePasswordCalls(gateway)
  accountCalls(gateway)
  servicingCalls(gateway)
  repaymentCalls(gateway)
  identityCalls(gateway)
  iamSmartCalls(gateway)
  savingCalls(gateway)
  applicationCalls(gateway)
  crossSellCalls(gateway)
  unfinishedCalls(gateway)
  offerCalls(gateway)
  confirmationCalls(gateway)
  approvalCalls(gateway)
  recordingCalls(gateway)
  referralCalls(gateway)
  documentCalls(gateway)
  notificationCalls(gateway)

  addressLookup(gateway)
  outsideServices(gateway)
  website(gateway)
  return gateway
}
