/*
 * Turns a bill draft and the shop's settings, stock and prices into one Bill with lines, totals,
 * credit, warnings and whether it may be saved. Control runs one way: modes and the bill's time, a
 * price for each row, offers reckoned on those prices, lines, and the estimate over them. Costs,
 * margins and totals are read off the estimate, and the first problem is looked for last, on the
 * finished bill. Prices, lines and views stand in the order of draft.rows and are joined by index,
 * so no step may drop or reorder a row.
 */
import { exportProblem } from '#/billing/headerProblem'
import { indiaDay } from '#/billing/indiaDay'
import { isBelowMinPrice, lineCostPaise } from '#/billing/lineChecks'
import { localCredit } from '#/billing/localCredit'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { serviceRateOn } from '#/billing/serviceItem'
import { marginCalcOf } from '#/billing/marginScheme'
import { inBaseUnit } from '#/billing/packUnits'
import { slabMoveKey } from '#/billing/slabMoves'
import { offersBase } from '#/billing/offersBase'
import { rateOn } from '#/billing/taxInput'
import { tellsTransport } from '#/billing/transportFields'
import { qtyToMillis, rupeesToPaise } from '#/billing/units'
import { firstProblem } from '../checks/firstProblem'
import { type JewelEstimate, soldFields } from '#/trade/rules/jewels/jewelLine'
import { hasGst } from '#/store/numbers/documentKind'
import type { BillDraft, BillRow } from '../draft/BillDraft'
import { factorMillisOf, unitFactorOf } from '../draft/billRow'
import { billLeaks } from '../rules/billLeaks'
import { fefoPick, namedBatch, soldFrom } from '../rules/fefoPick'
import { packSold } from '../rules/packSold'
import { financerOf } from '../rules/instalments'
import { toPayPaise } from '../rules/paidNow'
import { batchFaultsOf } from './batchFaultsOf'
import type { Bill, BillLineView, BillTotalsView } from './Bill'
import { billInput } from './billInput'
import { billLine } from './billLine'
import { type BillModes, billModes, billTimeOf } from './billModes'
import type { BillShop } from './BillShop'
import { type Estimate, estimateBill } from './estimateBill'
import { type LineOffer, lineOffers } from './lineOffers'
import { listPriceOf } from './listPrices'
import { cataloguePriceOf, jewelOf, priceOf } from './priceOf'

/**
 * Stands in for rows that lineOffers returns nothing for, so that billLine and the views can read
 * an offer without a null check.
 */
export const NO_OFFER: LineOffer = {
  schemeId: null,
  free: '',
  discountPaise: 0,
  name: null,
  isReached: false,
  toAdd: '',
}

const NO_BATCH = { batch: null, soldBatch: null, batchMrpPaise: null, batchPackMillis: null }

/**
 * Two batches are told apart: the one fefoPick proposes at the bill's time, and the one the row
 * sells from, which heeds the batch picked in the draft. The pick is kept by product, so two rows
 * of one product share it. Pack prices are looked up only when asked for, and a zero among them
 * becomes null.
 */
function batchOf(row: BillRow, draft: BillDraft, shop: BillShop, hasPackPrices: boolean) {
  const now = billTimeOf(draft, shop)
  const batches = row.product && shop.batches.get(row.product.id)
  if (!row.product || !batches) return NO_BATCH
  const batchId = draft.batches[row.product.id]?.batchId
  const sold = soldFrom(batches, batchId, now)
  const millis = inBaseUnit(qtyToMillis(row.qty) ?? 0, unitFactorOf(row))
  const pack = hasPackPrices ? packSold(row.product, batches, { batchId, millis, now }) : {}
  return {
    batch: fefoPick(batches, now),
    soldBatch: sold && namedBatch(sold),
    batchMrpPaise: pack.mrpPaise || null,
    batchPackMillis: pack.packMillis || null,
  }
}

type LineFlags = Pick<BillLineView, 'costPaise' | 'marginPaise' | 'isBelowMin'>

const NO_FLAGS: LineFlags = { costPaise: null, marginPaise: null, isBelowMin: false }

/**
 * Cost, margin and the check against the lowest price, for a product row that is priced and has a
 * readable quantity; other rows get NO_FLAGS. The free quantity comes from the finished line, so
 * pieces given by a scheme are counted as well as typed ones.
 */
function flagsFor(
  { product, qty, tradeFields }: BillRow,
  item: Estimate['items'][number],
  factor: number,
  freeQty: string | null | undefined,
) {
  const millis = qtyToMillis(qty)
  if (!product || !item || millis === null) return NO_FLAGS
  const { taxablePaise, landPaise } = item.amounts
  const costPaise =
    // A used item cost what was paid for this one piece.
    marginCalcOf(tradeFields)?.landFixedPaise ??
    // What is given free was bought, too.
    lineCostPaise(millis + (qtyToMillis(freeQty ?? '') ?? 0), factor, product.purchasePricePaise)
  // Two sold at 150 rupees before tax with one free, each bought at 100, bring 300 and cost 300:
  // the margin is 0. The lowest price is checked against the paid quantity alone.
  return {
    costPaise,
    marginPaise: costPaise === null ? null : taxablePaise + landPaise - costPaise,
    isBelowMin: isBelowMinPrice(
      item.amounts.netPaise,
      millis,
      factor,
      product.minSellingPricePaise,
    ),
  }
}

const sum = (values: readonly number[]): number => values.reduce((all, value) => all + value, 0)

/**
 * Sums up the bill from the estimate and the costs by row. The margin is null as soon as one
 * product row has no known cost, since a partial sum would look too high. A row without a product
 * does not hinder it and counts with a cost of 0.
 */
function totalsOf(
  draft: BillDraft,
  { items, charges, priced }: Estimate,
  costs: readonly (number | null)[],
  offersPaise: number,
): BillTotalsView {
  const { billSum } = priced
  const agentPaise = sum(
    charges.map(({ charge, amounts }) => (charge.pureAgent ? amounts.totalPaise : 0)),
  )
  // What is collected as a pure agent is shown by itself, and must not count as land or raise the
  // margin.
  const landPaise = billSum.landPaise - agentPaise
  const isCostKnown = draft.rows.every(({ product }, i) => !product || costs[i] !== null)
  return {
    offPaise: billSum.discountPaise,
    billOffPaise: priced.billDiscountPaise,
    billOffInLinesPaise: sum(items.map((item) => item?.amounts.billDiscountPaise ?? 0)),
    offersPaise: Math.min(offersPaise, priced.billDiscountPaise),
    subtotalPaise: billSum.taxablePaise,
    taxPaise: billSum.taxPaise,
    cessPaise: billSum.cessPaise,
    landPaise,
    agentPaise,
    liquorPaise: sum(
      items.map((item, i) =>
        draft.rows[i]?.product?.isLiquor ? (item?.amounts.taxablePaise ?? 0) : 0,
      ),
    ),
    roundOffPaise: billSum.roundOffPaise,
    tcsPaise: billSum.tcsPaise,
    totalPaise: billSum.totalPaise,
    marginPaise: isCostKnown
      ? billSum.taxablePaise + landPaise - sum(costs.map((cost) => cost ?? 0))
      : null,
  }
}

/** A typed amount that is none, or more than is left to be paid in money. */
function wrongPaid({ paid }: BillDraft, mostPaise: number): boolean[] {
  const amounts = paid.map(({ amount }) => (amount.trim() === '' ? 0 : rupeesToPaise(amount)))
  // With 1,000 rupees to pay, 600 and 500 are both marked, as neither alone is the wrong one; an
  // empty amount counts as 0 and stays unmarked. An unreadable text is marked by itself and adds
  // nothing to the sum.
  const isTooMuch = sum(amounts.map((paise) => paise ?? 0)) > mostPaise
  return amounts.map((paise) => paise === null || (isTooMuch && paise > 0))
}

/**
 * Tells billLeaks what the draft already carries. Missing HSN codes count only where the seller
 * has GST on the day of the bill, and not for liquor.
 */
const holdsOf = ({ options, shipTo, reverseCharge, rows }: BillDraft, needsCodes: boolean) => ({
  transport: tellsTransport(options),
  shipTo: shipTo !== null,
  exportInfo: options.supplyType !== undefined,
  reverseCharge,
  tcs: options.tcsRateBps !== undefined,
  priceList: Boolean(options.priceListId),
  hsnMissing:
    needsCodes && rows.some(({ product }) => product && !product.hsnCode && !product.isLiquor),
})

/**
 * Null without a customer or before the debts are there. Only the part to be paid in money is
 * added to what is owed.
 */
function creditOf(
  { customer, options }: BillDraft,
  { debts, now }: BillShop,
  inMoneyPaise: number,
) {
  if (!customer || !debts) return null
  const { openingPaise, aheadPaise, aheadThenPaise = aheadPaise } = debts
  // One name stands for many people: what one of them owes, or has paid ahead, is no other one's.
  const isStranger = isWalkInParty(customer)
  const credit = localCredit(isStranger ? [] : debts.bills, debts.paid, {
    termsDays: customer.paymentTermsDays,
    now,
    // The customer neither borrows a finance company's part and that of old gold, nor pays them from the account.
    billPaise: financerOf(options.tradeFields) ? 0 : inMoneyPaise,
    limitPaise: customer.creditLimitPaise,
    ...(!isStranger && { openingPaise, aheadPaise }),
  })
  // Where aheadThenPaise is not given, today's advance stands in for it; no more than what goes on
  // account can be paid from it.
  return { ...credit, paidByThenPaise: Math.min(credit.onAccountPaise, aheadThenPaise) }
}

/** For a line that is not priced yet. */
function rateToday({ product, service }: BillRow, billOfSupply: boolean, day: string) {
  if (billOfSupply) return 0
  return product ? rateOn(product, day).rateBps : service && serviceRateOn(service, day).rateBps
}

/** A line that nobody touched keeps what it was sold by, as it keeps its price. */
const pricedFields = (row: BillRow, jewel: JewelEstimate | null) =>
  jewel?.ok && !row.stored ? { tradeFields: soldFields(row.tradeFields, jewel) } : {}

/**
 * Undefined means not read yet; a null passes. Until both are there, the bill can be shown but not
 * saved.
 */
const isRead = (shop: BillShop): boolean => shop.seller !== undefined && shop.roundOff !== undefined

/** Works out the whole bill. Pure, and quick enough to run at every key. */
export function deriveBill(draft: BillDraft, shop: BillShop): Bill {
  const modes: BillModes = billModes(draft, shop)
  const time = billTimeOf(draft, shop)
  const day = indiaDay(time)
  const { rows } = draft
  const jewels = rows.map((row) =>
    modes.jewellery ? jewelOf(row, shop.rateBoard, shop.heldRates ?? []) : null,
  )
  const listed = rows.map((row, i) => listPriceOf(row, Boolean(jewels[i]), draft, shop.listPrices))
  // The rate board tells what an ornament costs before GST; a line that nobody touched stays as it was saved.
  const isOfBoard = rows.map((row, i) => jewels[i] !== null && row.stored === null)
  // The price list decides first whether tax is included, then the row, except for an ornament
  // priced from the board.
  const inclusive = rows.map((row, i) => listed[i]?.inclusive ?? (row.inclusive && !isOfBoard[i]))
  const prices = rows.map((row, i) => listed[i]?.pricePaise ?? priceOf(row, jewels[i] ?? null))
  const schemes = modes.offers ? (shop.offers?.schemes ?? null) : null
  const offers = lineOffers(rows, prices, schemes, time)
  const offerOf = ({ rowId }: BillRow) => offers.get(rowId) ?? NO_OFFER
  // The order of the spreads matters: billLine sets priceIncludesTax and tradeFields from the row,
  // and the values worked out here have to replace them.
  const lines = rows.map((row, i) => ({
    ...billLine(row, prices[i] ?? null, offerOf(row)),
    priceIncludesTax: inclusive[i] ?? false,
    ...pricedFields(row, jewels[i] ?? null),
  }))
  const input = billInput(draft, shop)
  const estimate = estimateBill(draft, shop, lines, input, {
    billOfSupply: modes.billOfSupply,
    day,
  })

  // Free pieces leave the batch too, so the quantity a scheme gives is handed over for rows where
  // none is typed.
  const faults = batchFaultsOf(draft, shop, time, (i) => lines[i]?.freeQty ?? '')

  const views = rows.map((row, i): BillLineView => {
    const item = estimate.items[i] ?? null
    const factorMillis = factorMillisOf(row)
    return {
      pricePaise: prices[i] ?? null,
      cataloguePaise: jewels[i] ? (prices[i] ?? null) : cataloguePriceOf(row),
      isListed: Boolean(listed[i]),
      inclusive: inclusive[i] ?? false,
      factorMillis,
      amounts: item?.amounts ?? null,
      rateBps: item?.rateBps ?? rateToday(row, modes.billOfSupply, day),
      offer: offerOf(row),
      jewel: jewels[i] ?? null,
      ...flagsFor(row, item, factorMillis, lines[i]?.freeQty),
      ...batchOf(row, draft, shop, modes.pharmacy),
      batchFault: faults?.get(row.rowId) ?? null,
    }
  })
  const offersPaise = input.options?.offersPaise ?? 0
  const totals = totalsOf(
    draft,
    estimate,
    views.map(({ costPaise }) => costPaise),
    offersPaise,
  )
  // Credit and the check of the paid amounts both start from this sum and not from the total.
  const inMoneyPaise = toPayPaise(totals.totalPaise, input.options?.tradeFields)
  // Problem and canSave are left out of the type because firstProblem needs this object before
  // they can be known.
  const bill: Omit<Bill, 'problem' | 'canSave'> = {
    day,
    modes,
    sections: billLeaks(shop.trade, holdsOf(draft, hasGst(shop.seller, day)), shop.prefs),
    views,
    lines,
    input,
    charges: estimate.charges,
    totals,
    toPayPaise: inMoneyPaise,
    couponBasePaise: offersBase(
      estimate.items.map((item) => item?.amounts.netPaise ?? 0),
      { bps: input.options?.billDiscountBps, paise: input.options?.billDiscountPaise },
    ),
    slabMoves: estimate.slabMoves,
    credit: creditOf(draft, shop, inMoneyPaise),
    wrongPaid: wrongPaid(draft, inMoneyPaise),
  }
  // An empty bill reports no problem, but canSave below still refuses it.
  const problem = rows.length > 0 ? firstProblem({ draft, shop, bill }) : null
  // Slab moves have to be seen before saving: the draft holds the key of those that were shown,
  // and other moves give another key, which blocks again. Without moves slabsSeen is not looked
  // at, so an old key does no harm.
  return {
    ...bill,
    problem,
    canSave:
      draft.customer !== null &&
      rows.length > 0 &&
      isRead(shop) &&
      problem === null &&
      exportProblem(draft.options) === null &&
      slabMoveKey(bill.slabMoves) === (bill.slabMoves.length > 0 ? draft.slabsSeen : ''),
  }
}
