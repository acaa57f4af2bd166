import { indiaDay } from '#/billing/indiaDay'
import { placeOfSupplyFor } from '#/billing/placeOfSupply'
import { TABLE_SERVICE_SAC } from '#/billing/tableService'
import { billTcsPaise } from '#/billing/tcs'
import { isGoodsCode } from '#/desks/restaurant/rules/tableService'
import { isMandiBill } from '#/documents/sales/credit/rules/mandi'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { isWeighed } from '#/trade/rules/jewels/weighed'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bookedDay, checkYearOpen, yearClosedWords } from '../books/closedYears'
import { checkPaid, moveBill, returnOwnMoney } from '../payments/apply'
import {
  bills,
  checkReverseCharge,
  draftOf,
  inputs,
  OLD_BILL_WORDS,
  refuseIssued,
  type Bill,
} from './bills'
import { businessOf } from '../business/business'
import { checkEwayTells } from '../einvoice/ewayBills'
import { reportedWords } from '../einvoice/irns'
import { products } from '../items/items'
import { checkUnits } from '../items/units'
import { weighedAgain } from '../jewellery/ornamentPrices'
import { checkNoted } from '../notes/checkNoted'
import { contacts } from '../parties/parties'
import { listOf } from '../prices/priceLists'
import { tellPaidBefore } from '../purchases/paidBefore'
import { tableShop } from '../restaurant/tableShop'
import { checkPrescription } from './checkPrescription'
import { withDueDayOf } from './dueDay'
import { asOneDeed, tellFollowers } from './followers'
import { withAllBatches } from './batchesSold'
import { tellOfMargins } from './tellOfMargins'
import { checkExpiry, sellGoods, withBatches } from './goods'
import type { BillInput, LineInput } from './input'
import { checkAddress, lacksAddress, madeAs, placeNow } from './madeHere'
import { atOwnPrices, checkPrices } from './makeDraft'
import { asBefore, type BillLine, tcsOfBill, tcsOn } from './price'
import { withLineIds, withUnseen } from './sameLines'
import { godownOf } from '../stock/stock'

const MANDI_WORDS = 'This bill is made of auction sales. Put it right with a credit note.'

/** Whether a bill may still change, and the sentence for one that may not. */
export function editLockOf(shop: Shop, bill: Saved<Bill>) {
  const { id, status, invoiceDate, origin } = bill
  if (status === 'CANCELLED') return { editable: false, reason: 'This bill is cancelled.' }
  if (status === 'OLD') return { editable: false, reason: OLD_BILL_WORDS }
  if (status === 'ISSUED' && isMandiBill(origin)) return { editable: false, reason: MANDI_WORDS }
  const issuedWords = () =>
    reportedWords(shop, id) ?? yearClosedWords(shop, bookedDay(bill, invoiceDate))
  const reason = madeAs({ origin })?.lockedWords ?? (status === 'DRAFT' ? null : issuedWords())
  return reason ? { editable: false, reason } : { editable: true }
}

/** The rates of the day of sale, and the price unless another is typed, stay on what was sold then. */
function asSold(shop: Shop, line: LineInput, before: readonly BillLine[]): LineInput {
  const own = before.find(({ id }) => id === line.id)
  const sold =
    own ?? before.find(({ productId }) => productId !== null && productId === line.productId)
  if (!sold) return atOwnPrices(shop, [line])[0] ?? line
  const item = products(shop).find(line.productId ?? '')
  const isMarkedSince = sold.productId === line.productId && item?.isLiquor && !sold.isLiquor
  const taxed = {
    ...line,
    // Liquor has no code, and bears no GST.
    ...(isMarkedSince && { isLiquor: false, hsnCode: line.hsnCode || sold.hsnCode }),
    gstRateBps: line.gstRateBps ?? sold.gstRateBps,
    cessBps: line.cessBps ?? sold.cessBps,
  }
  if (own && isWeighed(own.tradeFields)) return weighedAgain(taxed, own)
  // A second bangle has a weight of its own.
  if (!own && isJewelItem(item?.tradeFields)) return taxed
  if (line.unitPricePaise != null || (line.unit && line.unit !== sold.unit)) return taxed
  return {
    ...taxed,
    unitPricePaise: sold.inclusivePricePaise ?? sold.unitPricePaise,
    priceIncludesTax: sold.priceIncludesTax,
  }
}

/** A cola that is put on a table's bill later was served there like the rest, and takes the rate of the meal. */
function asServed(shop: Shop, line: LineInput, before: Saved<Bill>): LineInput {
  const item = products(shop).find(line.productId ?? '')
  if (!item || item.isLiquor || !isGoodsCode(item.hsnCode)) return line
  const meal = before.lines.find(({ hsnCode }) => hsnCode === TABLE_SERVICE_SAC)
  const isNew = !before.lines.some(({ id }) => id === line.id)
  const isTable = before.tradeFields?.['tableOrderId'] != null && tableShop(shop).tableRule
  return isNew && meal && isTable
    ? { ...line, tableService: true, gstRateBps: meal.gstRateBps }
    : line
}

/** An item that was renamed, or is packed anew, is still on the bill what it was when it was sold. */
function asNamed(
  line: BillLine,
  before: readonly BillLine[],
  { lines: sent }: Pick<BillInput, 'lines'>,
): BillLine {
  const was = before.find(({ id }) => id === line.id)
  if (!was || was.productId !== line.productId || was.serviceItemId !== line.serviceItemId) {
    return line
  }
  const { sourceName, mrpPaise, ownPricePaise, drugSchedule, unit, unitFactor, isExempt } = was
  // A box that the shop has given up since is still what the customer bought.
  const askedUnit = sent.find(({ id }) => id === line.id)?.unit
  const isSameUnit = !askedUnit || askedUnit === unit
  // A dish that moves to or from a table changes its code.
  const isServed = [was, line].some(({ hsnCode }) => hsnCode === TABLE_SERVICE_SAC)
  return {
    ...line,
    sourceName,
    mrpPaise,
    ownPricePaise,
    drugSchedule,
    ...(isExempt !== undefined && { isExempt }),
    hsnCode: isServed ? line.hsnCode : was.hsnCode,
    // A bar may have been weighed again.
    ...(isSameUnit && { unit, ...(!isJewelItem(line.tradeFields) && { unitFactor }) }),
  }
}

const isText = ({ productId, serviceItemId }: LineInput): boolean => !productId && !serviceItemId

/** Phones change items and services only: lines of mere text, which they do not send, stay. */
export const withTexts = (lines: LineInput[], kept: readonly LineInput[]): LineInput[] =>
  lines.some(isText) ? lines : [...lines, ...kept.filter(isText)]

/**
 * The TCS of its day stays: who is to pay some since then paid none on this bill, and owes none for a note that is
 * written on it; and what was collected is owed to the tax office.
 */
function withTcsOfDay(shop: Shop, input: BillInput, before: Saved<Bill>): BillInput {
  if (input.contactId !== before.contactId || input.tcsRateBps != null) return input
  const { rateBps, section, dayIso } = tcsOn(shop, input)
  const { tcsTaken } = before
  if (tcsTaken) {
    const isSame = tcsTaken.rateBps === rateBps && tcsTaken.section === section
    return isSame ? input : { ...input, ...tcsOfBill(tcsTaken) }
  }
  const isLater =
    before.tcsPaise === 0 && billTcsPaise(before.totalPaise, rateBps, section, dayIso) > 0
  return isLater ? { ...input, tcsRateBps: 0 } : input
}

/**
 * Where it was supplied. A state that was typed wrong is put right with the customer and the bill, within its month;
 * later the same customer has moved, and the month's tax is settled.
 */
function placeOf(
  shop: Shop,
  before: Saved<Bill>,
  kept: BillInput,
): BillInput['placeOfSupplyStateCode'] {
  const monthOf = (day: string) => day.slice(0, 7)
  const isOfThisMonth = monthOf(indiaDay(before.invoiceDate)) === monthOf(indiaDay(shop.madeAt()))
  return isOfThisMonth || kept.contactId !== before.contactId
    ? placeNow(shop, before, kept)
    : before.placeOfSupplyStateCode
}

/** Where a finished bill will be supplied once somebody saves it again. */
export function placeAsEdited(shop: Shop, bill: Saved<Bill>): string {
  const buyer = contacts(shop.whole).get(bill.contactId)
  return (
    placeOf(shop, bill, inputs(shop).get(bill.id)) ??
    placeOfSupplyFor(buyer.gstin, businessOf(shop).stateCode, buyer.stateCode)
  )
}

/** All that a finished bill is to be with what is changed of it. Its series and day stay. */
export function editedInput(
  shop: Shop,
  before: Saved<Bill>,
  changes: Partial<BillInput>,
): BillInput {
  const kept = inputs(shop).get(before.id)
  const { invoiceDate, series } = kept
  const contactId = changes.contactId ?? kept.contactId
  const place = placeOf(shop, before, { ...kept, contactId })
  const lines = changes.lines ? withTexts(changes.lines, kept.lines) : kept.lines
  const isMoved = contactId !== kept.contactId
  const named = withLineIds(
    {
      ...kept,
      // Those that it did not need stayed with the customer, who may have used them since.
      ...(kept.loyaltyPointsRedeem && { loyaltyPointsRedeem: before.loyaltyPointsRedeemed }),
      // The points were the first customer's, and so were the prices of what is added now.
      ...(isMoved && { loyaltyPointsRedeem: null, priceListId: listOf(shop, contactId) }),
      ...changes,
      // Phones send the place that they have read with what they want to know the total of.
      placeOfSupplyStateCode: place,
      contactId,
      invoiceDate,
      series,
      lines,
      offersPaise: changes.lines || isMoved ? undefined : kept.offersPaise,
    },
    before.lines,
  )
  const sold = named.lines.map((line) => asServed(shop, asSold(shop, line, before.lines), before))
  const edited = { ...named, lines: withUnseen(sold, kept.lines) }
  return withTcsOfDay(shop, withDueDayOf(shop, kept, edited), before)
}

/**
 * Who has moved to another state since was billed where he lived, under the GSTIN that he had there. Who has no drug
 * licence any more had one when he bought.
 */
function billedTo(after: Bill, before: Saved<Bill>): Bill['buyerSnapshot'] {
  const { stateCode, gstin, billingAddress, drugLicenceNo } = before.buyerSnapshot
  const buyer = {
    ...(drugLicenceNo && after.contactId === before.contactId ? { drugLicenceNo } : {}),
    ...after.buyerSnapshot,
  }
  const isMoved =
    after.contactId === before.contactId &&
    after.placeOfSupplyStateCode === before.placeOfSupplyStateCode &&
    Boolean(stateCode) &&
    after.buyerSnapshot['stateCode'] !== stateCode
  return isMoved ? { ...buyer, stateCode, gstin, billingAddress } : buyer
}

/** Works a finished bill out anew with what is changed of it. Its number and day stay. */
export function editIssued(shop: Shop, id: string, changes: Partial<BillInput>): Saved<Bill> {
  return checkPaid(
    shop,
    asOneDeed(() => workOutAnew(shop, id, changes)),
  )
}

/** Gives the bill as it was. */
function workOutAnew(shop: Shop, id: string, changes: Partial<BillInput>): Saved<Bill> {
  const { status: stood, contactId: first } = bills(shop).get(id)
  if (stood === 'ISSUED' && changes.contactId && changes.contactId !== first) {
    returnOwnMoney(shop, id, first)
  }
  const before = bills(shop).get(id)
  if (before.status !== 'ISSUED') return refuseIssued(before)
  // Its lines are what the farmers' pattis are reckoned with.
  if (isMandiBill(before.origin)) refuse(409, 'MANDI_BILL', MANDI_WORDS)
  const lockedWords = madeAs(before)?.lockedWords
  if (lockedWords) refuse(409, 'BILL_LOCKED', lockedWords)
  checkYearOpen(shop, bookedDay(before, before.invoiceDate))
  const reported = reportedWords(shop, id)
  if (reported) refuse(409, 'BILL_REPORTED', reported)
  const godownId = godownOf(shop, id)
  // Until it is priced, its own coupon and points count as not used.
  bills(shop).change(id, { status: 'DRAFT' })

  const input = editedInput(shop, before, changes)
  const { contactId } = input
  const draft = {
    ...draftOf(shop, input, ...asBefore(shop, before, input)),
    bookedOn: before.bookedOn,
  }
  if (changes.lines) {
    const given = new Set(
      before.lines.flatMap((line) => (line.unitPricePaise === 0 ? line.id : [])),
    )
    const asked = input.lines.filter(({ id: lineId }) => !given.has(lineId ?? ''))
    checkPrices(shop, asked, draft.lines)
  }
  const lines = draft.lines.map((line) => asNamed(line, before.lines, input))
  const after = withBatches(shop, id, { ...draft, lines }, { before: before.lines })
  checkExpiry(after, before.lines)
  const quantities = new Map(before.lines.map((line) => [line.id, Number(line.quantity)]))
  checkUnits(
    shop,
    after.lines.filter(({ id: lineId, quantity }) => quantities.get(lineId) !== Number(quantity)),
  )
  checkPrescription(shop, before, after)
  const balanceDuePaise =
    after.totalPaise + before.debitedPaise - before.creditedPaise - before.paidPaise
  checkReverseCharge(after, before)
  const buyerSnapshot = billedTo(after, before)
  // What has none already is put right all the same.
  if (!lacksAddress(before)) checkAddress({ ...after, buyerSnapshot })
  checkNoted(shop, before, after)
  checkEwayTells(shop, before, after)
  inputs(shop).replace(id, input)
  if (contactId !== before.contactId) {
    moveBill(shop, id, before.contactId, contactId)
    // An advance that waited for it is not free any more.
    tellPaidBefore(shop, before.contactId)
  }
  sellGoods(shop, id, after, { godownId, isChange: true })
  const { status, invoiceNumber, paidPaise, creditedPaise, debitedPaise } = before
  const bill = bills(shop).change(id, {
    ...withAllBatches(shop, id, after),
    buyerSnapshot,
    status,
    invoiceNumber,
    paidPaise,
    creditedPaise,
    debitedPaise,
    balanceDuePaise,
  })
  tellOfMargins(shop, bill, before)
  tellFollowers(shop, bill, 'changed')
  return before
}
