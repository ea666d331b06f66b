type Approval = {
  customerId: string
  /** What was approved: a loan (A), a credit line (B), both (C), or a card product (I, P). */
  type: 'A' | 'B' | 'C' | 'I' | 'P'
  custName: string
  preApprovalAmount: number | null
  preApprovalZolvaAmount: number
  preApprovalNumberOfInstalment: number | null
  isExpired?: boolean
}

const loan = { preApprovalAmount: 100_000, preApprovalNumberOfInstalment: 48, preApprovalZolvaAmount: 0 }
const chan = { customerId: 'A123456-3', custName: 'CHAN MEI LING' }

/** Prioritised approvals, by the number in the lender's letter. The customers didn't apply for them. */
export const APPROVALS: Record<string, Approval> = {
  '51000000001': { ...chan, type: 'A', ...loan },
  '51000000002': {
    ...chan,
    type: 'B',
    preApprovalAmount: null,
    preApprovalNumberOfInstalment: null,
    preApprovalZolvaAmount: 60_000,
  },
  '51000000003': { ...chan, type: 'C', ...loan, preApprovalZolvaAmount: 30_000 },
  '51000000004': { ...chan, type: 'I', ...loan },
  '51000000005': { ...chan, type: 'P', ...loan },
  '51000000009': { ...chan, type: 'A', ...loan, isExpired: true },
}
