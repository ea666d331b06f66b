import { type TProperties, Type } from '@sinclair/typebox'
import type { TypeBoxTypeProvider } from '@fastify/type-provider-typebox'
import type { FastifyInstance, FastifyRequest, RawServerDefault } from 'fastify'
import type { IncomingMessage, ServerResponse } from 'node:http'

export type Gateway = FastifyInstance<
  RawServerDefault,
  IncomingMessage,
  ServerResponse,
  FastifyInstance['log'],
  TypeBoxTypeProvider
>

type Reply<T> = { status: { status: number; error?: string }; data: T }

/** The envelope of most replies. */
export const good = <T>(data: T): Reply<T> => ({ status: { status: 200 }, data })
/** A call that was understood and refused. It travels under HTTP 200, because the app reads the status inside. */
export const refusalReply = (status: number, error: string): Reply<null> => ({ status: { status, error }, data: null })
/** The token that opens an identity check has ended. */
export const expiredTokenReply = { ...refusalReply(401, 'INVALID_TOKEN'), error: { data: { resultStatus: '1' } } }
/** How document links and the referral programme are answered. */
export const codedReply = <T>(code: number, data?: T) => ({ code, data })

const text = Type.String()
/** ISO 8601, in UTC with milliseconds. */
export const isoTime = Type.String({ pattern: String.raw`^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$` })

/** What the app tells about itself with every call that has a body. */
export const deviceInfo = {
  deviceOs: text,
  deviceOsVersion: text,
  deviceMarketModel: text,
  deviceType: Type.Union([Type.Literal('phone'), Type.Literal('tablet'), Type.Literal('other')]),
  appVersion: text,
  language: Type.Union([Type.Literal('zh_tw'), Type.Literal('en_US')]),
  uuid: Type.String({ minLength: 1 }),
  deviceModel: text,
  cmsVersion: text,
  srcOfSubmission: Type.Union(
    ['iPhoneApp2', 'iPadApp2', 'androidApp2', 'androidPad2', 'Others2'].map(source => Type.Literal(source)),
  ),
}

const deviceId = { 'x-device-id': Type.String({ minLength: 1 }) }
const headers = Type.Object({
  ...deviceId,
  'accept-language': Type.Union([Type.Literal('zh-tw'), Type.Literal('en-US')]),
})

/** An object with these fields and no others. */
export const strictObject = <Fields extends TProperties>(fields: Fields) =>
  Type.Object(fields, { additionalProperties: false })

/** The caller's fields take the place of the device's when they share a name. */
const withDevice = <Fields extends TProperties>(fields: Fields) => {
  const own = { ...deviceInfo, submitTime: isoTime }
  return strictObject({ ...own, ...fields } as Omit<typeof own, keyof Fields> & Fields)
}

/** A call without a body. */
export const bodilessRequest = { headers }
/** A call with a JSON body: the device's record, the time of sending, and the fields of its own. */
export const jsonRequest = <Fields extends TProperties>(fields: Fields) => ({
  headers,
  body: withDevice(fields),
})
/** A call whose JSON body has the fields of its own only. */
export const jsonRequestWithoutDevice = <Fields extends TProperties>(fields: Fields) => ({
  headers,
  body: strictObject(fields),
})
/** A call that is answered with a file. The app sends these without its usual headers. */
export const downloadRequest = <Fields extends TProperties>(fields: Fields) => ({
  body: withDevice(fields),
})
/** A multipart call whose device record comes as parts of its own. */
export const formRequest = <Fields extends TProperties>(fields: Fields) => ({
  headers: Type.Object(deviceId),
  body: strictObject({ ...deviceInfo, ...fields }),
})
/** A multipart call whose parts are JSON records and files. Each record brings the device's. */
export const multipartRequest = <Fields extends TProperties>(parts: Fields) => ({
  headers: Type.Object(deviceId),
  body: strictObject(parts),
})
export const jsonPart = withDevice

/** What a table holds under a name that came from outside. */
export const getOwnEntry = <Entry>(table: Record<string, Entry>, name: string): Entry | undefined =>
  Object.hasOwn(table, name) ? table[name] : undefined

/** The address at which the caller reached us. Pictures and pages are given in full, as a phone needs them. */
export const getOrigin = ({ protocol, host }: Pick<FastifyRequest, 'protocol' | 'host'>) => `${protocol}://${host}`
