import type { LorryReceipt } from './lorryReceipt'

type Billed = Pick<
  LorryReceipt,
  'id' | 'status' | 'invoiceId' | 'billTo' | 'consignorContactId' | 'consigneeContactId'
>

/** The party whose bill the freight is. */
const billToId = ({ billTo, consignorContactId, consigneeContactId }: Billed): string =>
  billTo === 'CONSIGNOR' ? consignorContactId : consigneeContactId

export const canBeBilled = ({ status, invoiceId }: Billed): boolean =>
  !invoiceId && status !== 'CANCELLED'

/** One freight bill goes to one party: that of the receipt that was ticked first. */
export function canPick(lr: Billed, picked: readonly string[], shown: readonly Billed[]): boolean {
  if (picked.includes(lr.id)) return true
  if (!canBeBilled(lr)) return false
  if (picked.length === 0) return true
  const first = shown.find(({ id }) => id === picked[0])
  return first !== undefined && billToId(first) === billToId(lr)
}
