import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import {
  type Bill,
  bills,
  createDraft,
  inputs,
  issueBill,
  isWhole,
  writeDraft,
} from '../../core/bills/bills'
import { editedInput, editIssued } from '../../core/bills/edit'
import { askForCredit } from '../../core/bills/followers'
import { goodsToTake, stockChecks } from '../../core/bills/goods'
import { asTyped, type BillInput, billInput } from '../../core/bills/input'
import { asBefore, priceBill } from '../../core/bills/price'
import { checkLowestPrices } from '../../core/bills/lowestPrice'
import { atOwnPrices } from '../../core/bills/makeDraft'
import { INSTALMENT_INDEX, instalmentsOf } from '../../core/bills/instalments'
import { soldBy } from '../../core/bills/soldBy'
import { atStorePrices } from '../../core/onlineStore/orders'
import { stopLinksTo } from '../../core/collect/paymentLinks'
import { withdrawLinks } from '../../core/papers/deliveries'
import { confirmedReason } from '../../core/settings/confirmed'
import { checkSeen, isEditedByOthers, noteEdit } from '../../core/changes/edits'
import { stopAtLimit } from '../../core/figures/credit'
import { toAskOn } from '../../core/figures/owedInAll'
import { FINANCED_INDEX, toPayDownOn } from '../../core/figures/terms'
import { hasHistory, HISTORY_BOXES, noteVersion, versionsOf } from '../../core/changes/history'
import { checkMakingCap } from '../../core/jewellery/makingCap'
import { advanceForBill, applyOffered } from '../../core/orders/moneyForBills'
import { checkOffersLeft, COUPON_INDEX } from '../../core/prices/offers'
import { payBill } from '../../core/payments/payBill'
import { languageOfParty } from '../../core/messages/spokenTo'
import { paymentInput } from '../../core/payments/take'
import { fieldOf } from '../../core/reports/trade/billFacts'
import { orders } from '../../core/restaurant/orders'
import { isFiled } from '../../core/returns/filings'
import { periodOfMonth } from '../../core/returns/periods'
import { takeSteps } from '../../frame/activity'
import { area } from '../../frame/area'
import { day, paise, readInput, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { evenLater, may } from '../../frame/rights'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

const issueTerms = z.object({
  godownId: z.string().nullish(),
  roundOffPaise: z.int().min(-99).max(99).nullish(),
  untilPaid: z.boolean().nullish(),
  told: z
    .object({
      roundOffPaise: z.int(),
      totalPaise: paise,
      tcsRateBps: z.int().min(0).optional(),
      tcsSection: z.string().nullish(),
    })
    .nullish(),
  /** How a customer pays on the spot what the bill asks for. */
  paidBy: paymentInput.shape.source.nullish(),
  creditOverrideReason: text(240).nullish(),
  askCredit: z.literal(true).optional(),
  soldBy: soldBy.nullish(),
  offline: z
    .object({ sequence: z.int().min(1), number: z.string(), soldBy: soldBy.nullish() })
    .nullish(),
})

/** A bill of today need not say so. */
const newBill = billInput.extend({ invoiceDate: billInput.shape.invoiceDate.optional() })
const previewInput = newBill.extend({ editOfInvoiceId: z.string().nullish() })

/** Phones say whether GST is in a price. Where nothing is said, as by the assistant, it is as on the item's own. */
const dated = (shop: Shop, { invoiceDate, ...sent }: z.output<typeof newBill>): BillInput => ({
  ...sent,
  lines: atOwnPrices(shop, sent.lines),
  invoiceDate: invoiceDate ?? new Date(shop.madeAt()).toISOString(),
})

/** A form that was opened this morning makes a bill of now, with the offers that there are now. */
function asOfNow(shop: Shop, input: BillInput): BillInput {
  const now = new Date(shop.madeAt()).toISOString()
  return indiaDay(input.invoiceDate) === indiaDay(now) ? { ...input, invoiceDate: now } : input
}

askForCredit(stopAtLimit)

export const answers = area({
  tables: INSTALMENT_INDEX + FINANCED_INDEX + COUPON_INDEX,

  answers: {
    'POST /invoices': evenLater('billing.write', ({ shop, body }) =>
      createDraft(shop, dated(shop, asTyped(body(newBill)))),
    ),
    'PATCH /invoices/{id}': evenLater('billing.write', (call) => {
      const { shop, user, params, body, header, can, may: must } = call
      const changes = asTyped(body(billInput.partial()))
      const before = bills(shop).get(params.id)
      // A phone that sends a whole bill takes it for a draft: it is told that the bill is issued.
      if (before.status !== 'ISSUED' || isWhole(changes)) {
        if (changes.lines && !isWhole(changes)) {
          checkSeen(shop, bills(shop), before.id, header('X-Base-Version'))
        }
        const { lines } = changes
        return writeDraft(shop, before.id, {
          ...changes,
          ...(lines && { lines: atOwnPrices(shop, lines) }),
        })
      }
      // Phones send drafts later, never the change of a finished bill.
      must('billing.write')
      // All its lines are sent: taken from an older reading, they would undo what the other device did.
      if (isEditedByOthers(shop, before.id, header('X-Base-Version'))) {
        refuse(
          409,
          'BILL_CHANGED',
          'This bill was changed on another device since you opened it. Look at it as it is now, then change it.',
        )
      }
      if (!can('reports.read')) {
        const stood = editedInput(shop, before, {})
        const edited = editedInput(shop, before, changes)
        checkLowestPrices(shop, edited, stood)
        checkMakingCap(shop, edited, stood)
      }
      const reason = confirmedReason(call, 'edit')
      const after = editIssued(shop, before.id, changes)
      const isMoved = after.contactId !== before.contactId
      if (isMoved) {
        withdrawLinks(shop.whole, 'INVOICE', after.id)
        stopLinksTo(shop.whole, after.id)
      }
      // Else a small bill that grows later would go over it.
      const owesMore = isMoved || after.balanceDuePaise > before.balanceDuePaise
      if (owesMore && user.role !== 'owner') stopAtLimit(shop, after)
      noteEdit(shop, after.id, after.updatedAt)
      noteVersion(call, 'invoice', 'edit', after, { before, reason })
      return after
    }),
    'POST /invoices/{id}/issue': evenLater('billing.write', (call) => {
      const { shop, user, params, body, header, can, may: must, only } = call
      const { paidBy, ...terms } = body(issueTerms)
      if (paidBy) must('payments.write')
      if (terms.creditOverrideReason) only('owner')
      // Whoever looks at a draft agrees to what it said.
      if (bills(shop).get(params.id).status === 'DRAFT') {
        checkSeen(shop, bills(shop), params.id, header('X-Base-Version'))
      }
      const input = inputs(shop).get(params.id)
      // What was printed without a connection is in the customer's hands, and so is what a till was paid for: a manager
      // has let it go for less there, or the lowest price rose since. The guests of a table have paid the menu's prices
      // of that hour, less a discount that has a limit of its own.
      const isPaid =
        terms.offline || terms.soldBy || orders(shop).find(fieldOf(input, 'tableOrderId'))
      if (!isPaid && !can('reports.read')) {
        checkLowestPrices(shop, input, atStorePrices(shop, bills(shop).get(params.id), input))
        checkMakingCap(shop, input)
      }
      const pay = (bill: Saved<Bill>) => {
        const amountPaise = toAskOn(shop, bill) || toPayDownOn(shop, bill)
        if (paidBy) payBill(shop, bill, { source: paidBy, amountPaise })
      }
      const issued = issueBill(shop, params.id, { ...terms, pay })
      takeSteps(shop, user.id, [{ type: 'INVOICE_CREATED', resourceId: issued.id }])
      return issued
    }),

    'POST /invoices/preview': may('billing.read', ({ shop, body }) => {
      const { editOfInvoiceId, ...sent } = asTyped(body(previewInput))
      const before = editOfInvoiceId ? bills(shop).get(editOfInvoiceId) : null
      // A finished bill keeps the rates of its day, and its own goods and offers count as not used.
      const input = before ? editedInput(shop, before, sent) : asOfNow(shop, dated(shop, sent))
      const priced = before
        ? priceBill(shop, input, ...asBefore(shop, before, input))
        : priceBill(shop, input)
      if (!editOfInvoiceId) checkOffersLeft(shop, input)
      const lines = editOfInvoiceId
        ? goodsToTake(shop, editOfInvoiceId, priced.lines)
        : priced.lines
      return {
        interState: priced.interState,
        placeOfSupplyStateCode: priced.placeOfSupplyStateCode,
        lines: priced.lines.map((line, index) => ({
          index,
          quantity: line.quantity,
          unitPricePaise: line.unitPricePaise,
          inclusivePricePaise: line.inclusivePricePaise,
          discountPaise: line.discountPaise,
          lineTotalPaise: line.lineTotalPaise,
        })),
        totals: priced.figures,
        checks: { stock: stockChecks(shop, { ...input, lines }, editOfInvoiceId) },
      }
    }),

    'GET /invoices/{id}/advance': may('billing.read', ({ shop, params }) => ({
      advance: advanceForBill(shop, params.id),
    })),
    'POST /invoices/{id}/advance': may('payments.write', ({ shop, params, body }) => {
      applyOffered(shop, params.id, body(z.object({ sourceId: z.string() })).sourceId)
      return { advance: advanceForBill(shop, params.id) }
    }),
    'GET /instalments/invoice/{id}': may('billing.read', ({ shop, params }) => {
      const bill = bills(shop).get(params.id)
      return { ...instalmentsOf(shop, bill), lang: languageOfParty(shop, bill.contactId) }
    }),
    'GET /trust/history/{kind}/{id}': may(
      ['billing.read', 'payments.read', 'purchases.read'],
      ({ shop, params, may: must }) => {
        const { kind, id } = params
        if (!hasHistory(kind)) return { versions: [] }
        must(HISTORY_BOXES[kind])
        return { versions: versionsOf(shop, kind, id) }
      },
    ),

    'GET /invoices/date-check': may('billing.read', ({ shop, query }) => {
      const month = readInput(day, query.date).slice(0, 7)
      const filed = isFiled(shop, 'GSTR1', periodOfMonth(month, false))
      return { warning: filed ? `The GST return of ${month} is filed already.` : null }
    }),
  },

  deeds: { 'used an advance on a bill': ['POST /invoices/{id}/advance'] },
})
