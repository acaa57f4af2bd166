import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { lineSubtotalPaise, qtyToMillis } from '#/billing/units'
import type { DeliveryChallan } from '#/documents/sales/client'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { CHALLAN_GENERAL, CHALLAN_REASON_TABLE, CHALLAN_RETURNABLE } from '#/trade/data/reasons'
import { anyDay, paise, quantity, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { batchesSold } from '../bills/batchesSold'
import { bills } from '../bills/bills'
import { followBills } from '../bills/followers'
import { challanOf, checkExpiry, type GoodsSold, sellGoods } from '../bills/goods'
import { atOwnPrices } from '../bills/makeDraft'
import { salesmanOfSource } from '../bills/makerOf'
import { goodsMillis, withListPrice } from '../bills/sell'
import { takenBackOf } from '../bills/takenBack'
import { mayBeCredited } from '../bills/worthOf'
import { bookedDay, checkYearOpen, countsStockAsBefore } from '../books/closedYears'
import { BILL_IDS, valuesOf } from '../books/heads'
import { FIRST_DAY } from '../books/voucher'
import { checkTotal } from '../documents/checkTotal'
import { DeskBills } from '../deskBills/DeskBills'
import { countAsInHand, renewFrom } from '../figures/averages'
import { type Product, products } from '../items/items'
import { gramsOfPiece, pricesToday } from '../jewellery/ornamentPrices'
import { giveNumber } from '../documents/numbers'
import { orderedPrices } from '../orders/orderedPrices'
import { contacts } from '../parties/parties'
import { batchSold, bookSerials } from '../stock/pieces'
import { listOf } from '../prices/priceLists'
import { moveStock, signedMillis } from '../stock/stock'
import { checkCharged } from '../projects/projects'
import { checkUnits } from '../items/units'

const words = (longest: number) => z.string().trim().max(longest).nullish()
const REASONS = [...CHALLAN_GENERAL, CHALLAN_REASON_TABLE.vehicle].map(([code]) => code)

const shipTo = z.object({
  name: text(200).optional(),
  line1: text(200),
  line2: text(200).optional(),
  city: text(80),
  state: z.string().max(80),
  stateCode: z.string().regex(/^\d{2}$/),
  pincode: z
    .string()
    .regex(/^\d{6}$/)
    .optional(),
})

const header = {
  contactId: z.string(),
  reason: z.string().refine((code) => REASONS.includes(code), 'Choose why the goods are going.'),
  vehicleNumber: words(20),
  notes: words(2000),
  contractProjectId: words(100),
  lrNumber: words(30),
  ewayBillNumber: words(12).refine(
    (number) => !number || /^\d{12}$/.test(number),
    'An e-way bill number has 12 digits.',
  ),
  poNumber: words(40),
  poDate: anyDay.nullish(),
  deliveryDate: anyDay.nullish(),
  shipTo: shipTo.nullish(),
  tradeFields: z.record(z.string(), z.unknown()).nullish(),
}

const lines = z
  .array(
    z.object({
      productId: z.string(),
      quantity,
      description: words(500),
      batchId: words(100),
      serialNumbers: z.array(text(60)).max(1000).nullish(),
      /** What was agreed for these goods; else they are billed at the price that the customer has then. */
      ratePaise: paise.nullish(),
      /** An ornament is billed by what it weighs. */
      tradeFields: z.record(z.string(), z.unknown()).nullish(),
    }),
  )
  .min(1, 'Add at least one item.')
  .max(500)

export const challanInput = z.object({
  ...header,
  lines,
  /** The bill whose goods go on the challan: they have left the stock with it. */
  invoiceId: z.string().nullish(),
})

type ChallanInput = z.output<typeof challanInput>

export interface Challan extends Omit<ChallanInput, 'lines' | 'invoiceId'> {
  status: DeliveryChallan['status']
  challanNumber: string | null
  challanDate: string
  buyerSnapshot: { displayName: string; gstin: string | null; phone: string | null }
  lines: (GoodsSold & {
    productId: string
    hsnCode: string
    unit: string
    description: string | null
    /** What one of them is worth to this customer, as the paper that goes along has to say. */
    valuePaise: number
    /** Whether GST is in that; missing where it goes by the item. */
    valueIncludesTax?: boolean | undefined
    ratePaise?: number | null
    tradeFields?: Readonly<Record<string, unknown>> | null
  })[]
  dispatchedAt: string | null
  receivedBackAt: string | null
  receivedBackNote: string | null
  cancelReason: string | null
  /** The last bill made from it. While that is not cancelled, the goods are billed. */
  invoiceId: string | null
}

export const challans = (shop: Shop): Records<Challan> =>
  shop.records<Challan>('deliveryChallan', 'Delivery challan')

/** Goods that are still out are "unbilled" when their bill, the last one named, is cancelled. */
export type ChallanDeed = 'sent' | 'back' | 'unbilled'
type Follow = (shop: Shop, challan: Saved<Challan>, deed: ChallanDeed, billId?: string) => void

const FOLLOWERS: Follow[] = []

/** For a register of single pieces, which has to know that one left with a challan. */
export const followChallans = (follow: Follow): void => void FOLLOWERS.push(follow)

const tell: Follow = (...deed) => {
  for (const follow of FOLLOWERS) follow(...deed)
}

const LONGEST_DISPATCH = 40

/** The lorry receipt and the challan, as far as the bill has room for both. */
function wentWith({ lrNumber, challanNumber }: Challan): string | null {
  if (!lrNumber) return challanNumber
  const both = `${lrNumber} / ${challanNumber}`
  return both.length > LONGEST_DISPATCH ? lrNumber : both
}

type Priced = Pick<ChallanInput, 'contactId' | 'reason' | 'lines'>

/** What was agreed for these goods, or for the order that they are a part of; else they are priced on the bill's day. */
function agreedPrices(shop: Shop, { contactId, reason, lines: goods }: Priced) {
  // Who keeps what he had on approval has ordered nothing, and another ring weighs more than the one that was ordered.
  const open = goods.filter(
    ({ productId }) =>
      reason !== 'SUPPLY_ON_APPROVAL' && !isJewelItem(products(shop).find(productId)?.tradeFields),
  )
  const ordered = orderedPrices(shop, contactId, open)
  return ({ productId, ratePaise }: Pick<Priced['lines'][number], 'productId' | 'ratePaise'>) => {
    if (typeof ratePaise === 'number') return { unitPricePaise: ratePaise }
    return open.some((line) => line.productId === productId) ? ordered(productId) : {}
  }
}

const challanBills = new DeskBills<Challan>({
  origin: 'CHALLAN',
  sellsGoods: true,
  records: challans,
  cancelled: (shop, bill, freed) => {
    for (const challan of freed) {
      if (challan.status === 'DISPATCHED' && !challan.receivedBackAt) {
        tell(shop, challan, 'unbilled', bill.id)
      }
    }
  },
  nameOf: ({ challanNumber }) => challanNumber ?? 'This challan',
  // A credit note puts its goods on the shelf: billed again, they would never leave it.
  cameBack() {},
  write: (shop, [challan]) => {
    const priceOf = agreedPrices(shop, challan)
    return {
      contactId: challan.contactId,
      salespersonUserId: salesmanOfSource(shop, { kind: 'deliveryChallan', id: challan.id }),
      tradeFields: challan.tradeFields ?? null,
      vehicleNumber: challan.vehicleNumber ?? null,
      poNumber: challan.poNumber ?? null,
      poDate: challan.poDate ?? null,
      deliveryDate: challan.deliveryDate ?? null,
      ewayBillNumber: challan.ewayBillNumber ?? null,
      shipTo: challan.shipTo ?? null,
      dispatchNumber: wentWith(challan),
      priceListId: listOf(shop, challan.contactId),
      lines: challan.lines.map((line) => ({
        productId: line.productId,
        quantity: line.quantity,
        description: line.description,
        batchId: line.batchId,
        serialNumbers: line.serialNumbers,
        tradeFields: line.tradeFields,
        ...priceOf(line),
      })),
    }
  },
})

/** The challan with the bill that stands for its goods; a cancelled one stands for nothing. */
export function sentChallan(shop: Shop, challan: Saved<Challan>) {
  const { invoiceId: _invoiceId, ...rest } = challan
  const bill = challan.status === 'DRAFT' ? null : challanBills.billOf(shop, challan)
  return { ...rest, invoice: bill && { id: bill.id, status: bill.status } }
}

/** Thousandths of an item that went out on a challan, and came back with a credit note on its bill. */
export function millisBack({ whole }: Shop, challan: Saved<Challan>, productId: string): number {
  const bill = challanBills.billOf(whole, challan)
  if (!bill || !mayBeCredited(bill)) return 0
  const own = bill.lines.filter((line) => line.productId === productId)
  return takenBackOf(whole, bill)(own.map(({ id }) => id)).millis
}

/** What one of the goods will be billed at: as agreed, by the list of the customer, or at its own price. */
function worthOf(shop: Shop, challan: Priced) {
  const priceListId = listOf(shop, challan.contactId)
  const agreedOf = agreedPrices(shop, challan)
  const priceOf = pricesToday(shop)
  return (item: Saved<Product>, line: Priced['lines'][number]) => {
    const { productId, quantity: sent } = line
    const [own] = atOwnPrices(shop, [{ productId, quantity: sent, ...agreedOf(line) }])
    // An ornament is priced by its weight, whatever a list says.
    const listed =
      own && !isJewelItem(item.tradeFields) ? withListPrice(shop, own, priceListId) : own
    return {
      valuePaise: listed?.unitPricePaise ?? priceOf(item, line.tradeFields) ?? 0,
      valueIncludesTax: listed?.priceIncludesTax ?? undefined,
    }
  }
}

function goodsOf(shop: Shop, challan: Priced): Challan['lines'] {
  const worth = worthOf(shop, challan)
  const goods = challan.lines.map(({ serialNumbers, tradeFields, ...line }) => {
    const item = products(shop).get(line.productId)
    const { name, hsnCode, unit } = item
    const { valuePaise, valueIncludesTax } = worth(item, { ...line, tradeFields })
    checkTotal(lineSubtotalPaise(qtyToMillis(line.quantity) ?? 0, valuePaise))
    return {
      id: randomUUID(),
      productId: line.productId,
      quantity: line.quantity,
      sourceName: name,
      hsnCode: hsnCode ?? '',
      unit: unit ?? 'PCS',
      description: line.description || null,
      batchId: line.batchId || null,
      freeQuantity: null,
      unitFactor: gramsOfPiece(item, tradeFields),
      batchNo: null,
      batchExpDate: null,
      serialNumbers: serialNumbers?.length ? serialNumbers : null,
      valuePaise,
      valueIncludesTax,
      ratePaise: line.ratePaise ?? null,
      tradeFields: tradeFields ?? null,
    }
  })
  checkUnits(shop, goods)
  return goods
}

function buyerOf(shop: Shop, contactId: string): Challan['buyerSnapshot'] {
  const { displayName, gstin = null, phone = null } = contacts(shop).get(contactId)
  return { displayName, gstin, phone }
}

const now = (shop: Shop): string => new Date(shop.madeAt()).toISOString()

export function writeChallan(shop: Shop, { invoiceId = null, ...sent }: ChallanInput) {
  if (invoiceId && bills(shop).get(invoiceId).status !== 'ISSUED') {
    refuse(409, 'BILL_NOT_ISSUED', 'This bill is not issued.')
  }
  checkCharged(shop, sent.contractProjectId)
  return challans(shop).add({
    ...sent,
    lines: goodsOf(shop, sent),
    buyerSnapshot: buyerOf(shop, sent.contactId),
    status: 'DRAFT',
    challanNumber: null,
    challanDate: now(shop),
    dispatchedAt: null,
    receivedBackAt: null,
    receivedBackNote: null,
    cancelReason: null,
    invoiceId,
  })
}

/** The documents with which goods of a challan have left already. */
function goneWith(shop: Shop, { invoiceId }: Challan): string[] {
  const bill = invoiceId ? bills(shop.whole).find(invoiceId) : null
  return bill?.status === 'ISSUED' ? [bill.id, ...challanOf(shop, bill.id, bill)] : []
}

/** What is not sent stays: an older application knows fewer of the fields. */
export function changeChallan(
  shop: Shop,
  id: string,
  { lines: goods, invoiceId: _invoiceId, ...changes }: Partial<ChallanInput>,
): Saved<Challan> {
  const before = challans(shop).get(id)
  if (before.status !== 'DRAFT') {
    refuse(
      409,
      'CHALLAN_SENT',
      'Only a draft can be changed. Cancel this challan and make a new one.',
    )
  }
  checkCharged(shop, changes.contractProjectId)
  return challans(shop).change(id, {
    ...changes,
    // Another customer has other prices.
    ...((goods || changes.contactId) && {
      lines: goodsOf(shop, { ...before, ...changes, lines: goods ?? before.lines }),
    }),
    ...(changes.contactId && { buyerSnapshot: buyerOf(shop, changes.contactId) }),
  })
}

/** Goods that the customer may keep must not be past their date. */
const FOR_SALE = ['LINE_SALE', 'SUPPLY_ON_APPROVAL', 'VEHICLE_DELIVERY']

/** The batch that each line takes: its bill has to name the same one. */
function withBatches(shop: Shop, id: string, lines: Challan['lines']): Challan['lines'] {
  const taken = new Map<string, number>()
  const take = (batchId: string, line: Challan['lines'][number]): number => {
    const millis = (taken.get(batchId) ?? 0) + goodsMillis(line)
    taken.set(batchId, millis)
    return millis
  }
  // What somebody picked is not there for the others.
  for (const line of lines) if (line.batchId) take(line.batchId, line)
  return lines.map((line) => {
    const batch = batchSold(shop, line, { time: shop.madeAt(), besides: id })
    if (!batch) return line
    const { batchNo, expDate: batchExpDate, quantityInStock } = batch
    const isEnough = () => (signedMillis(quantityInStock) ?? 0) >= take(batch.batchId, line)
    const batchId = line.batchId ?? (isEnough() ? batch.batchId : null)
    return { ...line, batchId, batchNo, batchExpDate }
  })
}

export function dispatchChallan(shop: Shop, id: string, godownId: string | null): Saved<Challan> {
  const draft = challans(shop).get(id)
  if (draft.status === 'DISPATCHED') return draft
  if (draft.status === 'CANCELLED') refuse(409, 'CHALLAN_CANCELLED', 'This challan is cancelled.')
  const dispatchedAt = now(shop)
  checkYearOpen(shop, dispatchedAt)
  const leaving = {
    contactId: draft.contactId,
    invoiceDate: dispatchedAt,
    lines: withBatches(shop, id, draft.lines),
  }
  if (FOR_SALE.includes(draft.reason)) checkExpiry(leaving)
  const challanNumber = giveNumber(shop, {
    documentType: 'delivery-challan',
    id,
    date: dispatchedAt,
  })
  sellGoods(shop, id, leaving, {
    godownId,
    notes: challanNumber,
    goneWith: goneWith(shop, draft),
  })
  const sent = challans(shop).change(id, {
    status: 'DISPATCHED',
    challanNumber,
    dispatchedAt,
    challanDate: dispatchedAt,
    lines: leaving.lines.map((line) => ({ ...line, batchNo: batchesSold(shop, { id }, line) })),
  })
  tell(shop, sent, 'sent')
  return sent
}

/** Puts back what is still out, today: what was in stock on the days between stays as it was. */
function bringBack(shop: Shop, challan: Saved<Challan>): void {
  const { id, challanNumber } = challan
  checkYearOpen(shop, shop.madeAt())
  const out = shop.rows<{
    productId: string
    godownId: string | null
    batchId: string | null
    millis: number
  }>(
    `SELECT product_id AS productId, godown_id AS godownId, batch_id AS batchId,
       -sum(millis) AS millis
     FROM stock_moves WHERE business_id = :business AND document_id = :id
     GROUP BY +product_id, godown_id, batch_id HAVING sum(millis) <> 0`,
    { id },
  )
  const movedOn = indiaDay(shop.madeAt())
  for (const move of out) {
    moveStock(shop, { ...move, type: 'SALE', movedOn, notes: challanNumber }, id)
  }
  bookSerials(shop, id, [])
  tell(shop, challan, 'back')
}

function checkNotBilled(shop: Shop, challan: Saved<Challan>): void {
  if (sentChallan(shop, challan).invoice) {
    refuse(409, 'CHALLAN_BILLED', 'A bill was made from this challan. Cancel the bill first.')
  }
}

export function receiveBack(shop: Shop, id: string, note: string | null): Saved<Challan> {
  const challan = challans(shop).get(id)
  if (challan.receivedBackAt) return challan
  if (challan.status !== 'DISPATCHED') {
    refuse(409, 'CHALLAN_NOT_OUT', 'The goods of this challan are not out.')
  }
  if (!CHALLAN_RETURNABLE.includes(challan.reason)) {
    refuse(
      409,
      'CHALLAN_FOR_GOOD',
      'These goods were not sent to come back. Cancel the challan instead.',
    )
  }
  checkNotBilled(shop, challan)
  bringBack(shop, challan)
  return challans(shop).change(id, { receivedBackAt: now(shop), receivedBackNote: note })
}

export function cancelChallan(shop: Shop, id: string, cancelReason: string): Saved<Challan> {
  const challan = challans(shop).get(id)
  if (challan.status === 'CANCELLED') return challan
  checkNotBilled(shop, challan)
  if (challan.status === 'DISPATCHED' && !challan.receivedBackAt) bringBack(shop, challan)
  return challans(shop).change(id, { status: 'CANCELLED', cancelReason })
}

/** The draft bill of the goods that are out, or the bill that they left with. */
export function billChallan(shop: Shop, id: string): { invoiceId: string } {
  const challan = challans(shop).get(id)
  const { invoice } = sentChallan(shop, challan)
  if (invoice) return { invoiceId: invoice.id }
  if (challan.status !== 'DISPATCHED' || challan.receivedBackAt) {
    refuse(409, 'CHALLAN_NOT_OUT', 'The goods of this challan are not out.')
  }
  return { invoiceId: challanBills.make(shop, [id]).id }
}

/** Most are billed, and each evening asks for those that are not. */
export const CHALLAN_INDEX = `
  CREATE INDEX IF NOT EXISTS challans_by_bill ON records (business_id, json_extract(data, '$.invoiceId'), id)
    WHERE kind = 'deliveryChallan';
`

interface Out {
  productId: string
  day: string
  millis: number
  /** The day in the books of the bill that sold them; null while there is none. */
  soldOn: string | null
}

/**
 * What was out on challans at the end of a day, or went out later. What is used up is gone: nobody is billed for it,
 * nor for what a site was charged with.
 */
const goodsOut = ({ whole }: Shop, day: string): Out[] =>
  whole.rows<Out>(
    `WITH challan AS MATERIALIZED (
       SELECT id, json_extract(data, '$.invoiceId') AS billId FROM records INDEXED BY challans_by_bill
       WHERE business_id = :business AND kind = 'deliveryChallan'
         AND (json_extract(data, '$.invoiceId') IS NULL
           OR json_extract(data, '$.invoiceId') NOT IN (${BILL_IDS})))
     SELECT product_id AS productId, moved_on AS day, -sum(millis) AS millis,
       (SELECT coalesce(json_extract(data, '$.bookedOn'),
          date(json_extract(data, '$.invoiceDate'), '+330 minutes')) FROM records AS bill
        WHERE business_id = :business AND kind = 'invoice' AND bill.id = billId
          AND json_extract(data, '$.status') = 'ISSUED') AS soldOn
     FROM challan CROSS JOIN records USING (id) CROSS JOIN stock_moves AS move
     WHERE records.business_id = :business AND kind = 'deliveryChallan'
       AND json_extract(data, '$.reason') <> 'OWN_USE'
       AND NOT (json_extract(data, '$.reason') = 'OTHER'
         AND json_extract(data, '$.contractProjectId') IS NOT NULL)
       AND move.business_id = :business AND move.document_id = challan.id
     GROUP BY challan.id, product_id, moved_on`,
    valuesOf({ from: FIRST_DAY, to: day }),
  )

/**
 * Goods that are out on a challan are the shop's until their bill sells them: else the month in which they leave
 * shows a loss, and that of the bill a profit without a cost.
 */
countAsInHand((shop) => {
  const hasAny = challans(shop.whole).first({}) !== null
  let out: readonly Out[] = []
  let since: string | null = null
  return (day) => {
    const away = new Map<string, number>()
    if (!hasAny || countsStockAsBefore(shop, day)) return away
    if (since === null || day < since) {
      out = goodsOut(shop, day)
      since = day
    }
    for (const { productId, day: movedOn, millis, soldOn } of out) {
      if (movedOn > day || (soldOn && soldOn <= day)) continue
      away.set(productId, (away.get(productId) ?? 0) + millis)
    }
    return away
  }
})

followBills((shop, bill) => {
  for (const id of challanOf(shop, bill.id, bill)) {
    const items = new Set(
      challans(shop.whole)
        .get(id)
        .lines.map(({ productId }) => productId),
    )
    for (const itemId of items) renewFrom(shop, itemId, bookedDay(bill, bill.invoiceDate))
  }
})
