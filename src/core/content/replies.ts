import type { GatewayReply } from '@/core/gateway/httpService'

/** What the gateway answered with, if it did. Nobody has looked at it yet: its reader says what shape it must have. */
export const answerOf = (reply?: GatewayReply): unknown => (reply?.status === 200 ? reply.data?.data : undefined)
