import { inBaseUnit } from '#/billing/packUnits'
import { qtyToMillis } from '#/billing/units'
import type { ExchangeRequest, ExchangeResult } from '#/desks/retail/offers/exchange/client'
import { asSwapped, type CameBack } from '#/desks/retail/rules/exchange'
import type { Saved } from '../../frame/records'
import { Refusal, refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills, createDraft, issueBill } from '../bills/bills'
import { fitsOn } from '../bills/fitsOn'
import { checkCredit } from '../bills/followers'
import { checkAddress } from '../bills/madeHere'
import { takeMakerOf } from '../bills/makerOf'
import type { LineInput } from '../bills/input'
import { asPriced, atOwnPrices } from '../bills/makeDraft'
import { products } from '../items/items'
import { payFrom } from '../deskBills/payFrom'
import { paidAheadBy, toAskOn } from '../figures/owedInAll'
import { type CreditNote, issuedCredits } from '../notes/creditNotes'
import { draftCredit, issueCredit } from '../notes/issueCredit'
import { payBackOf, settle } from '../notes/payBack'
import { payBill } from '../payments/payBill'
import { payments } from '../payments/payments'
import { holdCredit } from '../payments/take'
import { listOf } from '../prices/priceLists'
import { fieldOf } from '../reports/trade/billFacts'
import { godownOf } from '../stock/stock'

const HALF_A_RUPEE = 50

/**
 * How the new bill is rounded where it comes to what came back; null for the usual way. The last note on a bill takes what
 * rounding has left of it, and for another size the customer would owe a rupee.
 */
function roundingAs(note: CreditNote, bill: Bill): number | null {
  const unrounded = ({ totalPaise, roundOffPaise }: CreditNote | Bill) => totalPaise - roundOffPaise
  const isEven = Math.abs(unrounded(bill) - unrounded(note)) < HALF_A_RUPEE
  return isEven ? note.totalPaise - unrounded(bill) : null
}

/** What was paid for the goods that came back is for the new bill, as far as that goes: no money is handed over. */
function moneyFor(shop: Shop, note: Saved<CreditNote>, totalPaise: number): string | null {
  if (totalPaise === 0 || payBackOf(shop, note).owedPaise === 0) return null
  const { contactId, creditNoteNumber: reference, id: storeCreditOf } = note
  const amountPaise = settle(shop, note, { source: 'OTHER', isKept: true }, totalPaise)
  return holdCredit(shop, { contactId, amountPaise, reference, storeCreditOf }).id
}

/** What a note took back, and what it was worth by then: some may have been taken off since it was billed. */
const backOn = ({ lines }: CreditNote, old: Bill): CameBack[] =>
  lines.map(({ originalInvoiceLineId, productId, quantity, lineTotalPaise: paidPaise }) => {
    const { unitFactor } = old.lines.find(({ id }) => id === originalInvoiceLineId) ?? {}
    return {
      id: productId ?? '',
      millis: inBaseUnit(qtyToMillis(quantity) ?? 0, unitFactor),
      paidPaise,
    }
  })

/** The bill that went out for what the last note on this line took back, found by the money that moved there. */
function billInstead(shop: Shop, old: Saved<Bill>, lineId: unknown): string | null {
  const note = issuedCredits(shop, old.id).findLast(({ lines }) =>
    lines.some(({ originalInvoiceLineId }) => originalInvoiceLineId === lineId),
  )
  const moved = note && payments(shop.whole).first({ storeCreditOf: note.id })
  return moved?.allocations.at(-1)?.invoice.invoiceNumber ?? null
}

/** Who comes a second time brings the first bill: it cannot tell where the goods are now. */
function draftBack(
  shop: Shop,
  old: Saved<Bill>,
  back: Pick<ExchangeRequest, 'returnLines' | 'reason'>,
): Saved<CreditNote> {
  const { returnLines, reason } = back
  const returned = { originalInvoiceId: old.id, reason, lines: [...returnLines] }
  try {
    // An order whose goods are exchanged is done: billed again, they would be paid for twice.
    return draftCredit(shop, { ...returned, freesNothing: true })
  } catch (error) {
    const lineId = error instanceof Refusal && error.details['allBack']
    const line = old.lines.find(({ id }) => id === lineId)
    const number = line && billInstead(shop, old, line.id)
    if (!number) throw error
    return refuse(
      422,
      'MORE_THAN_BILLED',
      `${line.sourceName}: all of it came back already. What went out instead is on ${number}.`,
    )
  }
}

function linesOut(
  shop: Shop,
  sent: ExchangeRequest['newBill']['lines'],
  back: readonly CameBack[],
): LineInput[] {
  const goods = sent.map(({ productId: id, quantity }) => ({ id, quantity }))
  const lines = asSwapped(goods, back, (id) => products(shop).find(id))
  return lines.map(({ id: productId, quantity, paidPaise }) => ({
    productId,
    quantity,
    ...(paidPaise !== undefined && { unitPricePaise: paidPaise, priceIncludesTax: true }),
  }))
}

/** Goods come back from a bill and others go out, in one step. */
export function exchange(
  shop: Shop,
  { originalInvoiceId, returnLines, newBill, reason, ...terms }: ExchangeRequest,
): ExchangeResult {
  const { paidBy, creditOverrideReason } = terms
  const old = bills(shop).get(originalInvoiceId)
  const aheadBeforePaise = paidAheadBy(shop.whole, old.contactId)
  const note = issueCredit(shop, draftBack(shop, old, { returnLines, reason }).id)
  const backPaise = payBackOf(shop, note).owedPaise
  const aheadPaise = Math.max(0, paidAheadBy(shop.whole, old.contactId) - backPaise)
  const agentName = fieldOf(old, 'agentName')
  const input = {
    contactId: old.contactId,
    invoiceDate: new Date(shop.madeAt()).toISOString(),
    placeOfSupplyStateCode: old.placeOfSupplyStateCode,
    priceListId: listOf(shop, old.contactId),
    // Whoever sold the goods that came back, or brought the buyer, earns on those that go out.
    ...(old.salespersonUserId && { salespersonUserId: old.salespersonUserId }),
    ...(agentName && { tradeFields: { agentName } }),
    lines: atOwnPrices(shop, linesOut(shop, newBill.lines, backOn(note, old))),
  }
  const draft = createDraft(shop, asPriced(shop, input))
  checkAddress(draft)
  takeMakerOf(shop, draft.id, { kind: 'invoice', id: old.id })
  const roundOffPaise = roundingAs(note, draft)
  // Once it is issued, what is on the customer's account has paid it.
  const movedId = moneyFor(shop, note, roundOffPaise === null ? draft.totalPaise : note.totalPaise)
  const issued = issueBill(shop, draft.id, {
    // From where the old ones lie again: another shop still has its own pieces.
    godownId: godownOf(shop, note.id),
    roundOffPaise,
    creditOverrideReason,
    askCredit: false,
  })
  // Phones offer a customer's own price again. Nobody gave one here: what was taken off once stays with these pieces.
  const lines = issued.lines.map((line) => ({
    ...line,
    ownPricePaise: line.inclusivePricePaise ?? line.unitPricePaise,
  }))
  bills(shop).change(issued.id, { lines })
  if (movedId) payFrom(shop, issued.id, [movedId])
  const movedPaidPaise = bills(shop).get(issued.id).paidPaise - issued.paidPaise
  const unpaid = bills(shop).get(issued.id)
  if (paidBy) payBill(shop, unpaid, { source: paidBy, amountPaise: toAskOn(shop, unpaid) })
  const bill = bills(shop).get(issued.id)
  // What takes the place of goods that were owed for lends nothing more.
  const forgivenPaise = fitsOn(old) - fitsOn(bills(shop).get(old.id))
  if (fitsOn(bill) > forgivenPaise && !creditOverrideReason) checkCredit(shop, bill)
  return {
    creditNote: { id: note.id, creditNoteNumber: note.creditNoteNumber },
    invoice: { id: bill.id, invoiceNumber: bill.invoiceNumber },
    returnedPaise: note.totalPaise,
    newBillPaise: bill.totalPaise,
    movedPaidPaise,
    refundDuePaise: payBackOf(shop, note).owedPaise,
    freedPaise: Math.max(0, Math.min(aheadPaise - aheadBeforePaise, note.totalPaise - backPaise)),
    // Not what the customer has paid on account.
    balanceDuePaise: toAskOn(shop, bill),
  }
}
