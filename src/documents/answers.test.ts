/*
 * Checks what DocumentService makes of the gateway's responses. Each row of the table names a case
 * and gives the call, the response body, the HTTP status and the expected answer.
 */
import type { Answer } from '@/core/gateway/answers'
import { callWithResponse } from '@/core/gateway/testing/localGateway'
import { toUploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { DocumentService } from './link/documentService'

const good = (data: unknown) => ({ outcome: 'good', data })

/**
 * D-1 is the fallback: it appears in the answer only if the response has no submissionNo, while
 * D-2 in the first case replaces it.
 */
const link = () => DocumentService.verifyLink('D-1', '2026-01-02T03:04:05.000Z')
const pdf = toUploadDocumentModel({ fileName: 'Tax_1.pdf', content: btoa('%PDF-1.4') })
const upload = () => DocumentService.uploadDocument('token', 'D-1', [pdf])
const mobile = '60000001'

test.each<[string, () => Promise<Answer<unknown>>, unknown, number, unknown]>([
  [
    'accepts documents with a title in one language',
    link,
    { code: 0, data: { submissionNo: 'D-2', mobile, requiredDocs: [null, { fileName: 'Tax', contentCn: null }] } },
    200,
    good({ submissionNo: 'D-2', mobile, requiredDocs: [{ fileName: 'Tax' }] }),
  ],
  [
    'accepts a link without documents, and uses its own submission number',
    link,
    { code: '0', data: { mobile, requiredDocs: null } },
    200,
    good({ submissionNo: 'D-1', mobile, requiredDocs: [] }),
  ],
  ['accepts uploaded files whatever the status is', upload, { code: 0 }, 500, good(undefined)],
])('%s', async (_name, ask, body, status, answer) => {
  // toEqual treats a property that is undefined like a missing one, so contentCn may be either
  // here, but not null.
  expect(await callWithResponse(ask, body, status)).toEqual(answer)
})
