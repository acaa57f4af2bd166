/*
 * Gives a shop a purchase order and four supplier bills in different states: partly paid, overdue,
 * against an order, and with goods still to come. It runs only where the favourite supplier is a
 * contact. The order is stored first, because one of the bills refers to its id. Each bill is then
 * parsed, priced and saved, and where it applies its goods are taken in and a part is paid. Other
 * suppliers and products may be missing, in which case the papers carry the names as plain text.
 */
import { indiaDay } from '#/billing/indiaDay'
import { products } from '../core/items/items'
import { contacts } from '../core/parties/parties'
import { addPurchase, purchaseBills } from '../core/purchases/bills'
import { purchaseOrders } from '../core/purchases/orders'
import { paySupplier } from '../core/purchases/paySupplier'
import { pricedPurchase, purchaseInput } from '../core/purchases/price'
import { takeIn } from '../core/purchases/takeIn'
import { giveNumber } from '../core/documents/numbers'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000
const FAVOURITE = 'Shakti Soap Agency'

interface Paper {
  vendor: string
  number: string
  /** How long ago it was written, and when it is due from today. */
  age: number
  /**
   * Days from today, below zero when overdue; null leaves the bill without a due date.
   */
  due: number | null
  rupees: number
  paidRupees?: number
  orderId?: string
  goods: string
  pieces: number
  /**
   * Keeps the goods out of stock although the bill is saved.
   */
  isToCome?: true
}

/** A small supplier at day 40 of 45, a late bill, one whose goods are still to come, half an order. */
export function seedPurchases(shop: Shop): void {
  const now = shop.db.now()
  const dayAt = (days: number): string => indiaDay(now + days * DAY_MS)
  const partyOf = (displayName: string) => contacts(shop).first({ displayName })
  const small = partyOf(FAVOURITE)
  if (!small) return
  // The terms of 45 days agree with this supplier's bill below, which is 40 days old and due in 5.
  contacts(shop).change(small.id, { msmeType: 'SMALL', paymentTermsDays: 45 })
  const itemNamed = (name: string) => products(shop).first({ name, isActive: true })
  const [first] = products(shop).list({ where: { isActive: true }, limit: 1 })
  const oil = 'Groundnut oil 15 L'

  // Made here and not left to the store, because giveNumber needs the id before the order is saved
  // and a bill below points to it.
  const orderId = crypto.randomUUID()
  const orderDate = dayAt(-9)
  const mill = partyOf('Charotar Oil Mills')
  // Stored before the check for past bills, so a shop with its own history gets this order too. It
  // asks for 10 of the groundnut oil and 4 of the mustard oil; the bill below brings 6 of the
  // first, so 4 of each are still to come.
  purchaseOrders(shop).add(
    {
      orderNumber: giveNumber(shop, {
        documentType: 'purchase-order',
        id: orderId,
        date: orderDate,
      }),
      orderDate,
      expectedDate: dayAt(3),
      vendorName: 'Charotar Oil Mills',
      contactId: mill?.id ?? null,
      vendorGstin: mill?.gstin ?? null,
      cancelReason: null,
      notes: null,
      contractProjectId: null,
      lines: [[oil, '10'] as const, ['Mustard oil 15 L', '4'] as const].map(
        ([description, quantity]) => ({
          id: crypto.randomUUID(),
          productId: itemNamed(description)?.id ?? null,
          description,
          quantity,
          unit: null,
          unitCostPaise: 2_150_00,
          hsnCode: null,
        }),
      ),
    },
    orderId,
  )

  // A shop with a past has bills of its own.
  if (purchaseBills(shop).first({ vendorName: FAVOURITE })) return
  // The pieces divide the amounts evenly, which keeps the unit cost in whole paise. The oil bill
  // comes to 2,150 rupees apiece, the same as on the order.
  const papers: Paper[] = [
    {
      vendor: FAVOURITE,
      number: 'SSA/1184',
      age: 40,
      due: 5,
      rupees: 18_400,
      paidRupees: 6_000,
      goods: 'Washing powder 4 kg',
      pieces: 50,
    },
    {
      vendor: 'Gujarat Grain Depot',
      number: 'GGD-771',
      age: 34,
      due: -4,
      rupees: 26_750,
      goods: 'Basmati rice 10 kg',
      pieces: 25,
    },
    {
      vendor: 'Charotar Oil Mills',
      number: 'COM/26/302',
      age: 2,
      due: 28,
      rupees: 12_900,
      orderId,
      goods: oil,
      pieces: 6,
    },
    {
      vendor: 'Nadiad Dairy Supply',
      number: '5521',
      age: 1,
      due: null,
      rupees: 3_120,
      goods: first?.name ?? 'Milk',
      pieces: 1,
      isToCome: true,
    },
  ]
  for (const { vendor, number, age, due, rupees, paidRupees = 0, ...paper } of papers) {
    const party = partyOf(vendor)
    const { goods, pieces, isToCome } = paper
    // Only the grocery has them on its shelves.
    const item = itemNamed(goods)
    // The unit cost is the bill amount in paise shared over the pieces: 18,400 rupees for 50
    // pieces gives 36,800 paise, or 368 rupees each. Where the shop does not keep the product, the
    // line has no product id and takes a GST rate of 5 percent.
    const bill = pricedPurchase(
      shop,
      purchaseInput.parse({
        billDate: dayAt(-age),
        vendorName: vendor,
        contactId: party?.id,
        billNumber: number,
        vendorGstin: party?.gstin,
        dueDate: due === null ? null : dayAt(due),
        purchaseOrderId: paper.orderId,
        lines: [
          {
            description: goods,
            quantity: String(pieces),
            unitCostPaise: (rupees * 100) / pieces,
            gstRateBps: item?.defaultGstRateBps ?? 500,
            productId: item?.id,
          },
        ],
      }),
    )
    const saved = addPurchase(shop, bill)
    // Stock can be raised only for a product the shop keeps, so other bills are saved without it.
    if (item && !isToCome) takeIn(shop, saved, { godownId: null, serials: [] })
    // Zero, the default, skips the payment. The favourite supplier gets 6,000 rupees, less than
    // the bill, so a balance stays open.
    if (paidRupees) {
      const reference = 'UTR 4402118'
      const amountPaise = paidRupees * 100
      paySupplier(shop, saved, { amountPaise, mode: 'UPI', bankAccountId: null, reference })
    }
  }
}
