import type { LorryReceiptBody } from './lorryReceipt'

export type FreightPayers = Pick<LorryReceiptBody, 'billTo' | 'gstPaidBy'>

/** Of what nobody has chosen: whoever pays the driver gets the bill, and owes its GST unless the transporter does. */
export function freightPayers(
  paymentBasis: LorryReceiptBody['paymentBasis'],
  chosen: { [Key in keyof FreightPayers]?: FreightPayers[Key] | '' },
  isOurGst = false,
): FreightPayers {
  const payer = paymentBasis === 'TO_PAY' ? 'CONSIGNEE' : 'CONSIGNOR'
  return {
    billTo: chosen.billTo || payer,
    gstPaidBy: chosen.gstPaidBy || (isOurGst ? 'TRANSPORTER' : payer),
  }
}

/** Of a stored receipt that is paid in another way now: whoever is as it usually is goes along. */
export function movedPayers(
  { billTo, gstPaidBy }: FreightPayers,
  from: LorryReceiptBody['paymentBasis'],
  to: LorryReceiptBody['paymentBasis'],
): FreightPayers {
  const [before, after] = [freightPayers(from, {}), freightPayers(to, {})]
  return {
    billTo: billTo === before.billTo ? after.billTo : billTo,
    gstPaidBy: gstPaidBy === before.gstPaidBy ? after.gstPaidBy : gstPaidBy,
  }
}
