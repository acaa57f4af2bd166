/*
 * Sets up a transport shop with a sender and a receiver, and returns helpers that post a lorry
 * receipt and change its status. The clock stands on the date the receipts carry.
 */
import type { LorryReceipt, LorryReceiptBody } from '#/desks/transport/rules/lorryReceipt'
import { testShop } from './testShop'

/** A transporter with two parties, and how its receipts are written and moved. */
export async function transporter() {
  const shop = testShop('transport', '2026-12-10T10:00:00+05:30')
  const party = (displayName: string, more = {}) =>
    shop.make('/contacts', { type: 'CUSTOMER', displayName, stateCode: '24', ...more })
  const [sender, receiver] = [await party('Shree Cement'), await party('Patel Traders')]
  // A complete receipt between the two parties; fields in more win over these defaults.
  const body = (more: Partial<LorryReceiptBody> = {}): LorryReceiptBody => ({
    lrDate: '2026-12-10',
    fromPlace: 'Anand',
    toPlace: 'Pune',
    freightPaise: 12_000_00,
    consignorContactId: sender.id,
    consigneeContactId: receiver.id,
    goodsDescription: '40 bags cement',
    paymentBasis: 'TO_BE_BILLED',
    billTo: 'CONSIGNOR',
    gstPaidBy: 'CONSIGNOR',
    ...more,
  })
  // Hands back the answer with its error instead of throwing, so a test can check a refusal too.
  const write = (more?: Partial<LorryReceiptBody>) =>
    shop.send<LorryReceipt>('POST /consignment-notes', body(more))
  const move = (id: string, more: object) =>
    shop.send<LorryReceipt>(`POST /consignment-notes/${id}/status`, more)
  return { ...shop, party, sender, receiver, body, write, move }
}
