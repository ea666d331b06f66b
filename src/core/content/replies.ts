import type { GatewayReply } from '@/core/gateway/httpService'

/** What the gateway answered with, if it did. */
export const contentOf = <Content>(reply?: GatewayReply<Content>) =>
  reply?.status === 200 ? reply.data?.data : undefined

export function listIn<Row>(reply?: GatewayReply): Row[] | undefined {
  const content = contentOf(reply)
  return Array.isArray(content) ? content : undefined
}
