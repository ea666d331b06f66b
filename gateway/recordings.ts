import { Type } from '@sinclair/typebox'
import type { FastifyReply, FastifyRequest } from 'fastify'
import { createMelody } from './drawing/melody'
import { strictObject, type Gateway } from './apiFormat'

/**
 * Length and pitch of the recordings. The loan agreement's is longer than the 30 seconds that borrowers have to listen.
 */
const RECORDINGS = { LOAN_AGREE: { seconds: 38, pitch: 0 }, ADDIT_LIC: { seconds: 18, pitch: 5 } }

/**
 * Adds the routes that send recordings of the loan agreement and of the borrower's declaration. Each recording is a
 * melody in place of a voice.
 */
export function addRecordingRoutes(gateway: Gateway) {
  const recordings = new Map<string, Buffer>()
  const params = strictObject({
    language: Type.Union([Type.Literal('en'), Type.Literal('zh_hk')]),
    type: Type.Union([Type.Literal('LOAN_AGREE'), Type.Literal('ADDIT_LIC')]),
    identifier: Type.String({ minLength: 1 }),
  })
  for (const flow of ['loanOffer', 'confirmation']) {
    gateway.get(
      `/ovfmobilegateway/api/${flow}/confirmation-audio/:language/:type/:identifier`,
      { schema: { params } },
      (request, reply) => {
        const { language, type } = request.params
        const { seconds, pitch } = RECORDINGS[type]
        const name = `${language}/${type}`
        const recording = recordings.get(name) ?? createMelody(seconds, pitch + (language === 'en' ? 0 : 2))
        recordings.set(name, recording)
        return sendRange(request, reply.type('audio/wav'), recording)
      },
    )
  }
}

/**
 * Replies with the part of the file that the `Range` header requests, or with the whole file. Players request a part
 * when the user moves the slider, for example.
 */
function sendRange({ headers }: FastifyRequest, reply: FastifyReply, bytes: Buffer) {
  reply.header('Accept-Ranges', 'bytes')
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(headers.range ?? '') ?? []
  if (!first && !last) return reply.send(bytes)
  // Without a start, the range is the end of the file.
  const start = first ? Number(first) : Math.max(0, bytes.length - Number(last))
  const end = first && last ? Math.min(Number(last), bytes.length - 1) : bytes.length - 1
  if (start > end) return reply.code(416).header('Content-Range', `bytes */${bytes.length}`).send()
  return reply
    .code(206)
    .header('Content-Range', `bytes ${start}-${end}/${bytes.length}`)
    .send(bytes.subarray(start, end + 1))
}
