/*
 * Sells from a lot to a buyer, and later changes the rate of that sale or cancels it. A new sale
 * and a changed rate are both priced by `rated`, so their amounts are reckoned in one way.
 * Changing and cancelling first go through `checkFree`, which refuses a sale that is cancelled, on
 * an issued bill or settled in a patti. What gets past it may still be on a draft bill, and
 * `buyerBills` is told so that the draft keeps up.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { lineSubtotalPaise } from '#/billing/units'
import { ratePerUnit } from '#/desks/mandi/rules/calledRate'
import { BAGS_MAX, canSellLot, saleProblem } from '#/desks/mandi/rules/lotRules'
import { qtyMilli } from '#/desks/mandi/rules/quantities'
import { RATE_UNITS } from '#/desks/mandi/rules/rateUnits'
import { day, paise, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkTotal } from '../documents/checkTotal'
import { openDay } from '../expenses/openDay'
import { contacts } from '../parties/parties'
import { buyerBills } from './makeBill'
import { type Lot, lotWithSales } from './lots'
import { type Sale, sales } from './sales'
import { checkFree } from './saleState'

/**
 * Spread into both inputs, so that a rate is read alike when selling and when correcting. Without
 * a unit it counts as called for the lot's own.
 */
const calledRate = {
  ratePaise: paise.min(1),
  rateUnit: z.enum(RATE_UNITS).default('LOT'),
}

export const saleInput = z.object({
  ...calledRate,
  /** The buyer. */
  contactId: text(100),
  quantity: z.string().max(20),
  bags: z.int().min(0).max(BAGS_MAX),
  /** Empty for the day on which it was entered. */
  saleDate: z.union([day, z.literal('')]).optional(),
})

export const rateInput = z.object({ ...calledRate, reason: z.string().trim().max(300).optional() })

type Called = Pick<z.output<typeof saleInput>, 'ratePaise' | 'rateUnit'>

/** The rate as it was called, and as bills and pattis reckon with it. */
function rated(
  { unit }: Pick<Lot, 'unit'>,
  { ratePaise: called, rateUnit }: Called,
  { quantityMilli, bags }: Pick<Sale, 'quantityMilli' | 'bags'>,
) {
  const ratePaise = ratePerUnit({ ratePaise: called, rateUnit }, { unit, quantityMilli, bags })
  // `ratePerUnit` answers with a number or with a problem. Returning here also tells TypeScript
  // that a number is left below.
  if (typeof ratePaise !== 'number') return refuse(422, ratePaise.code, ratePaise.problem)
  // As the line of a bill comes to.
  const amountPaise = lineSubtotalPaise(quantityMilli, ratePaise)
  checkTotal(amountPaise)
  // The called figure is kept only for another unit than the lot's own; the amount comes from the
  // converted rate, not from it.
  return { ratePaise, rateUnit, rateTypedPaise: rateUnit === 'LOT' ? null : called, amountPaise }
}

export function sellLot(shop: Shop, lotId: string, sent: z.output<typeof saleInput>): Saved<Sale> {
  const { lot, state, leftMilli, bagsLeft } = lotWithSales(shop, lotId)
  if (!canSellLot(state)) {
    refuse(409, 'LOT_NOT_OPEN', 'Nothing of this lot is left to sell', { state })
  }
  const { quantity, bags, contactId } = sent
  // Weight and bags are judged against what is left of each, before anything is stored.
  const problem = saleProblem(quantity, leftMilli, bags, bagsLeft)
  if (problem) refuse(422, 'BAD_SALE', problem)
  // An empty day has to fall through to today in India just as an absent one does, hence `||` and
  // not `??`.
  const saleDate = openDay(shop, sent.saleDate || indiaDay(shop.madeAt()))
  // Selling on the day of arrival is allowed.
  if (saleDate < lot.arrivalDate) {
    refuse(422, 'BEFORE_ARRIVAL', 'The sale day cannot be before the day the lot arrived')
  }
  // The record and `rated` get the same figures, so the stored amount fits the stored quantity and
  // bags.
  const sold = { quantityMilli: qtyMilli(quantity) ?? 0, bags }
  return sales(shop).add({
    lotId,
    contactId: contacts(shop).get(contactId).id,
    ...sold,
    ...rated(lot, sent, sold),
    saleDate,
    cancelReason: null,
    invoiceId: null,
  })
}

export function changeRate(shop: Shop, id: string, sent: z.output<typeof rateInput>): Saved<Sale> {
  const sale = sales(shop).get(id)
  const lot = checkFree(shop, sale)
  // Quantity and bags come from the stored sale: only the rate and what follows from it are
  // replaced.
  const after = sales(shop).change(id, rated(lot, sent, sale))
  // Comes after the change, because the bill has to be given the sale with its new amount.
  buyerBills.follow(shop, after)
  return after
}

export function cancelSale(shop: Shop, id: string, cancelReason: string): Saved<Sale> {
  const sale = sales(shop).get(id)
  // Asked again after a lost answer, it changes nothing.
  if (sale.cancelReason !== null) return sale
  // This would refuse a cancelled sale with a 409, so the early return above has to come first.
  checkFree(shop, sale)
  buyerBills.takeOff(shop, sale, 'Its sales were cancelled')
  // Any text but null marks the sale as cancelled, even an empty one. From then on `soldOfLots`
  // leaves it out, and its weight and bags no longer count as sold.
  return sales(shop).change(id, { cancelReason })
}
