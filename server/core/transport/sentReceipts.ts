/*
 * Turns stored receipts into the shape the application receives. A list goes through sentReceipts,
 * which joins in party names and the bill; a single receipt takes the same path in sentReceipt and
 * then gains its proof pictures and other receipts with the same e-way bill number.
 */
import type { LorryReceipt } from '#/desks/transport/rules/lorryReceipt'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { freightBills } from './freightBill'
import { lorryReceipts, type Receipt, receiptsWith } from './lorryReceipts'
import { proofs } from './proofs'

interface Party {
  id: string
  name: string
  phone: string | null
}

/**
 * Fetches the parties of all the receipts in one query. The ids travel as a single JSON parameter
 * that json_each unpacks, so the SQL stays the same for any number of them, and the Set removes
 * repeats. Ids without a contact are simply absent from the map.
 */
function partiesOf(shop: Shop, receipts: readonly Saved<Receipt>[]): Map<string, Party> {
  const ids = receipts.flatMap((lr) => [lr.consignorContactId, lr.consigneeContactId])
  const rows = shop.rows<Party>(
    `SELECT id, json_extract(data, '$.displayName') AS name, json_extract(data, '$.phone') AS phone
     FROM records WHERE business_id = :business AND kind = 'contact'
       AND id IN (SELECT value FROM json_each(:ids))`,
    { ids: JSON.stringify([...new Set(ids)]) },
  )
  return new Map(rows.map((party) => [party.id, party]))
}

/** As the application gets them: with the parties' names, and the bill that counts. */
export function sentReceipts(shop: Shop, receipts: readonly Saved<Receipt>[]): LorryReceipt[] {
  const parties = partiesOf(shop, receipts)
  return receipts.map((receipt) => {
    // These three fields are taken out here so that the spread below does not send them along.
    const { truck: _truck, paymentIds: _payments, bookedInShiftId: _shift, ...lr } = receipt
    const bill = freightBills.billOf(shop, receipt)
    const [consignor, consignee] = [lr.consignorContactId, lr.consigneeContactId].map((id) =>
      parties.get(id),
    )
    // The bill's id is written after the spread and so replaces the stored invoiceId, becoming
    // null when billOf finds none. The draft mark is added only for a draft; spreading false adds
    // nothing.
    return {
      ...lr,
      invoiceId: bill?.id ?? null,
      ...(bill?.status === 'DRAFT' && { isDraft: true }),
      consignorName: consignor?.name ?? '',
      consignorPhone: consignor?.phone ?? null,
      consigneeName: consignee?.name ?? '',
      consigneePhone: consignee?.phone ?? null,
    }
  })
}

/** One receipt with its proof of delivery, and where else its e-way bill number stands. */
export function sentReceipt(shop: Shop, id: string): LorryReceipt {
  const receipt = lorryReceipts(shop).get(id)
  const [sent] = sentReceipts(shop, [receipt])
  const { photo = null, signature = null } = proofs(shop).find(id) ?? {}
  const { ewayBillNo } = receipt
  // The search can return this very receipt, so it is left out further down, together with
  // cancelled ones.
  const others = ewayBillNo ? receiptsWith(shop, 'ewayBillNo', ewayBillNo) : []
  return {
    ...sent!,
    podPhoto: photo,
    podSignature: signature,
    ewayAlsoOn: others.flatMap((one) =>
      one.id === id || one.status === 'CANCELLED' ? [] : one.number,
    ),
  }
}
