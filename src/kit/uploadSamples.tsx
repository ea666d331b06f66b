/*
 * Shows the upload section empty, with files and with no room for more. The section sits in a
 * `KitForm`, whose values supply the files already held.
 */
import type { UploadedDocument } from '@/core/records/documents'
import { UploadSection } from '@/shared/uploads/UploadSection'
import { KitForm } from './formSamples'
import type { KitSample } from './samples'

const PIXEL = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M/wHwAEAQH/7yMK/gAAAABJRU5ErkJggg=='

/**
 * Reaches the section through the form: `docs.workProof` is also the path at which the sample "Two
 * files" puts this list.
 */
const held: UploadedDocument[] = [
  { uuid: '1', docType: 'docs.workProof', fileName: 'workproof_1.png', fileType: 'image/png', content: PIXEL },
  { uuid: '2', docType: 'docs.workProof', fileName: 'workproof_2.pdf', fileType: 'application/pdf', content: '' },
]

export const samples: KitSample[] = [
  {
    name: 'Nothing yet',
    render: () => (
      <KitForm>
        <UploadSection title="Address Proof" docType="addressProof" />
      </KitForm>
    ),
  },
  {
    name: 'Two files',
    render: () => (
      <KitForm values={{ docs: { workProof: held } }}>
        <UploadSection title="Work Proof" docType="workProof" />
      </KitForm>
    ),
  },
  {
    name: 'No more',
    // A check that returns false refuses further files whatever the count, so no files are needed
    // to show this state.
    render: () => (
      <KitForm>
        <UploadSection title="Other Document" docType="otherDocument" validateFileCount={() => false} />
      </KitForm>
    ),
  },
]
