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

/** All of a party that is paid in the same way; a bill where only some of it bears our GST is refused. */
export const goesWith = <Row extends Billed & Pick<LorryReceipt, 'paymentBasis' | 'gstPaidBy'>>(
  first: Row,
  rows: readonly Row[],
): Row[] => {
  const wayOf = ({ paymentBasis, gstPaidBy }: Row) =>
    `${paymentBasis} ${gstPaidBy === 'TRANSPORTER'}`
  return rows.filter((lr) => canPick(lr, [first]) && wayOf(lr) === wayOf(first))
}

/** One freight bill goes to one party: that of the receipt that was ticked first. */
export function canPick(lr: Billed, [first]: readonly Billed[]): boolean {
  return canBeBilled(lr) && (first === undefined || billToId(first) === billToId(lr))
}
