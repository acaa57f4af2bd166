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
export function canPick(lr: Billed, [first]: readonly Billed[]): boolean {
  return canBeBilled(lr) && (first === undefined || billToId(first) === billToId(lr))
}
