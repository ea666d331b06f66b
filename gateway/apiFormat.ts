import { type TProperties, Type } from '@sinclair/typebox'
import type { TypeBoxTypeProvider } from '@fastify/type-provider-typebox'
import type { FastifyInstance, FastifyRequest, RawServerDefault } from 'fastify'
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { ApiResponse, CodeResponse } from '@/core/gateway/types'

/** The Fastify server. Its routes take the types of their parameters from TypeBox schemas. */
export type Gateway = FastifyInstance<
  RawServerDefault,
  IncomingMessage,
  ServerResponse,
  FastifyInstance['log'],
  TypeBoxTypeProvider
>

/** Returns a successful reply with `data`, in the format of most replies. */
export const successReply = <T>(data: T): ApiResponse<T> => ({ status: { status: 200 }, data })
/**
 * Returns a reply that refuses a request. `error` is a code. Most routes send it with HTTP 200, because the app reads
 * `status` from the body.
 */
export const refusalReply = (status: number, error: string): ApiResponse<null> => ({
  status: { status, error },
  data: null,
})
/** The reply to an invalid or expired token for a repeated identity check. */
export const expiredTokenReply = { ...refusalReply(401, 'INVALID_TOKEN'), error: { data: { resultStatus: '1' } } }
/** Returns a reply in the format of document links and the referral programme. `code` 0 means success. */
export const codedReply = <T>(code: number, data?: T): CodeResponse<T> => ({ code, data })

const text = Type.String()
/** Schema of a time: ISO 8601, in UTC with milliseconds. */
export const isoTime = Type.String({ pattern: String.raw`^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$` })

/** Fields that describe the device. Nearly all requests with a body have them. */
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

/** Returns the schema of an object with exactly these fields. Others are refused. */
export const strictObject = <Fields extends TProperties>(fields: Fields) =>
  Type.Object(fields, { additionalProperties: false })

/**
 * Returns the schema of an object with `fields`, the device's fields and the sending time (`submitTime`). A field of
 * `fields` replaces the usual one of the same name.
 */
const withDevice = <Fields extends TProperties>(fields: Fields) => {
  const own = { ...deviceInfo, submitTime: isoTime }
  return strictObject({ ...own, ...fields } as Omit<typeof own, keyof Fields> & Fields)
}

/** Value of the route option `schema` for a request without a body. */
export const bodilessRequest = { headers }
/**
 * Returns the value of the route option `schema` for a request with a JSON body. Beside `fields`, the body has the
 * device's fields and the sending time.
 */
export const jsonRequest = <Fields extends TProperties>(fields: Fields) => ({
  headers,
  body: withDevice(fields),
})
/** Returns the value of the route option `schema` for a request whose JSON body has only these fields. */
export const jsonRequestWithoutDevice = <Fields extends TProperties>(fields: Fields) => ({
  headers,
  body: strictObject(fields),
})
/**
 * Returns the value of the route option `schema` for a request that is answered with a file. Its JSON body is that of
 * `jsonRequest`, but the app sends it without the usual headers.
 */
export const downloadRequest = <Fields extends TProperties>(fields: Fields) => ({
  body: withDevice(fields),
})
/**
 * Returns the value of the route option `schema` for a multipart request. Its parts are `fields` and the fields
 * of `deviceInfo`. Requests with other parts, or without the header `X-DEVICE-ID`, are refused.
 */
export const multipartRequestWithDevice = <Fields extends TProperties>(fields: Fields) => ({
  headers: Type.Object(deviceId),
  body: strictObject({ ...deviceInfo, ...fields }),
})
/**
 * Returns the value of the route option `schema` for a multipart request with these parts. Use `files` for a part with
 * files, and `jsonPart(…)` for one with JSON. Requests with other parts, or without the header `X-DEVICE-ID`, are
 * refused.
 */
export const multipartRequest = <Fields extends TProperties>(parts: Fields) => ({
  headers: Type.Object(deviceId),
  body: strictObject(parts),
})
/**
 * Returns the schema of a JSON record with `fields`, the device's fields and the sending time. Use it in
 * `multipartRequest`.
 */
export const jsonPart = withDevice

/**
 * Returns the entry with this name, or undefined. Names come from requests, so inherited ones such as "constructor"
 * give undefined too.
 */
export const getOwnEntry = <Entry>(table: Record<string, Entry>, name: string): Entry | undefined =>
  Object.hasOwn(table, name) ? table[name] : undefined

/**
 * Returns the address that the request was sent to, such as "http://localhost:4100". Phones need absolute addresses.
 */
export const getOrigin = ({ protocol, host }: Pick<FastifyRequest, 'protocol' | 'host'>) => `${protocol}://${host}`
