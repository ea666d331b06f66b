import { buildGateway } from './server'

test('an unknown path is a clear refusal', async () => {
  const gateway = buildGateway()
  const address = await gateway.listen({ port: 0, host: '127.0.0.1' })
  const reply = await fetch(`${address}/ovfmobilegateway/nothing`)
  expect(reply.status).toBe(404)
  expect(await reply.json()).toEqual({ status: { status: 404, error: 'UNKNOWN_PATH' } })
  await gateway.close()
})
