import { randomUUID } from 'node:crypto'
import type { LastPack } from '#/documents/purchases/client'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { TaxHead } from '../books/voucher'
import { giveNumber } from '../documents/numbers'
import { type Product, products } from '../items/items'
import { contacts } from '../parties/parties'
import { licenceOf } from '../pharmacy/licences'

export interface PurchaseLine {
  id: string
  lineNumber: number
  productId: string | null
  /** The item that it turned out to be once the others were in stock: its goods are still to be taken in. */
  laterProductId?: string
  description: string
  hsnCode: string | null
  quantity: string
  /** The pack that it was bought in, and how many of the item's own units that holds. */
  unit: string | null
  unitFactor: string | null
  freeQuantity: string | null
  unitCostPaise: number
  discountBps: number
  discountPaise: number
  gstRateBps: number
  batchNo: string | null
  batchMfgDate: string | null
  batchExpDate: string | null
  mrpPaise: number | null
  ptrPaise: number | null
  ptsPaise: number | null
  schemeText: string | null
  /** That of the day, if the item had one: a medicine may be put into another one by law. */
  drugSchedule?: string
  tradeFields: Record<string, unknown> | null
  taxablePaise: number
  taxPaise: number
  totalPaise: number
}

/** A supplier's bill, copied in. What was paid on it and what came back stand in records of their own. */
export interface PurchaseBill {
  vendorName: string
  contactId: string | null
  vendorGstin: string | null
  /** The drug licence by which he sold, if he had one. */
  vendorLicenceNo?: string | null
  billNumber: string | null
  /** By which the shop files the paper; none on those of earlier versions. */
  ownNumber?: string
  billDate: string
  dueDate: string | null
  lines: PurchaseLine[]
  /** Goods and freight before GST. */
  subtotalPaise: number
  /** What the supplier charged; nothing under reverse charge. */
  inputGstPaise: number
  /** What the shop owes the government itself. */
  reverseChargeGstPaise: number
  taxes: Record<TaxHead, number>
  freightPaise: number
  freightGstRateBps: number
  tcsPaise: number
  roundOffPaise: number
  totalPaise: number
  reverseCharge: boolean
  rcmCategory: string | null
  cashDiscountBps: number
  itcDecision: 'ALLOW' | 'BLOCK' | null
  itcBlockedClause: string | null
  purchaseOrderId: string | null
  contractProjectId: string | null
  tradeFields: Record<string, unknown> | null
  notes: string | null
  receivedAt: string | null
  godownId: string | null
  /** A bill that was taken back stays on record and counts nowhere. */
  status: 'OPEN' | 'WITHDRAWN'
  withdrawReason: string | null
}

/** The lines whose goods are still to come into stock, each with its item. */
export const linesToTakeIn = ({ receivedAt, lines }: PurchaseBill): PurchaseLine[] =>
  lines.flatMap((line) => {
    const productId = receivedAt ? line.laterProductId : line.productId
    return productId ? { ...line, productId } : []
  })

/** All of them, those that were taken back too. */
export const purchaseBills = (shop: Shop): Records<PurchaseBill> =>
  shop.records<PurchaseBill>('purchaseBill', 'Purchase bill')

type NewPurchase = Omit<
  PurchaseBill,
  'ownNumber' | 'vendorLicenceNo' | 'receivedAt' | 'godownId' | 'status' | 'withdrawReason'
>

export const withSchedule = (line: PurchaseLine, item: Product | null): PurchaseLine =>
  typeof item?.drugSchedule === 'string' && item.drugSchedule
    ? { ...line, drugSchedule: item.drugSchedule }
    : line

/** Copies a bill in, with the shop's own number for it. */
export function addPurchase(shop: Shop, bill: NewPurchase): Saved<PurchaseBill> {
  const id = randomUUID()
  const ownNumber = giveNumber(shop, { documentType: 'purchase-bill', id, date: bill.billDate })
  const supplier = bill.contactId ? contacts(shop.whole).find(bill.contactId) : null
  const vendorLicenceNo = licenceOf(supplier)
  return purchaseBills(shop).add(
    {
      ...bill,
      ownNumber,
      ...(vendorLicenceNo && { vendorLicenceNo }),
      lines: bill.lines.map((line) =>
        withSchedule(line, line.productId ? products(shop).find(line.productId) : null),
      ),
      receivedAt: null,
      godownId: null,
      status: 'OPEN',
      withdrawReason: null,
    },
    id,
  )
}

/** The pack in which each item was bought the last time; none for what came in its own unit. */
export const lastPacks = (shop: Shop): LastPack[] =>
  shop
    .rows<LastPack & { newest: string }>(
      // With max() alone SQLite takes the other columns from the row that has it.
      `SELECT line.value ->> 'productId' AS productId, line.value ->> 'unit' AS unit,
         line.value ->> 'unitFactor' AS factor, max(data ->> 'billDate' || created_at) AS newest
       FROM records, json_each(data, '$.lines') AS line
       WHERE business_id = :business AND kind = 'purchaseBill' AND data ->> 'status' = 'OPEN'
         AND line.value ->> 'productId' IS NOT NULL
       GROUP BY line.value ->> 'productId'`,
    )
    .flatMap(({ productId, unit, factor }) => (unit && factor ? { productId, unit, factor } : []))

/**
 * Those that count, the newest paper first.
 * @param contactId where only this supplier's are asked for
 */
export const openPurchases = (shop: Shop, contactId?: string): Saved<PurchaseBill>[] =>
  purchaseBills(shop)
    .list({ where: { status: 'OPEN', contactId }, newestFirst: true })
    .toSorted((a, b) => (a.billDate === b.billDate ? 0 : a.billDate < b.billDate ? 1 : -1))
