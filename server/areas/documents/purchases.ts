/*
 * Answers the requests about what a shop buys: bills from suppliers, payments to them, money taken
 * back from them and purchase orders. Each route checks a right, parses the body with one of the
 * schemas below and hands the work to functions in core, mostly with the shop as their first
 * argument. Routes that write a bill run their checks before the first write, then note a version
 * with the bill as it was before, where there was one. Payments of a bill or a supplier both go
 * through recordPaid, which is given the function that does the paying. A deleted bill stays as a
 * row with the status WITHDRAWN, and later requests go by that status.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import { paysNewBill } from '#/documents/purchases/new/rules/distributorTerms'
import { keepInBooks } from '../../core/books/books'
import { takesAhead } from '../../core/banking/debts'
import { takeCashBack } from '../../core/banking/moneyBack'
import { checkTds, tdsFields } from '../../core/banking/tds'
import { openDay } from '../../core/expenses/openDay'
import { checkYearOpen } from '../../core/books/closedYears'
import { PURCHASE_HEADS, valuesOf } from '../../core/books/heads'
import { daysOfYear } from '../../core/books/years'
import { businessOf, schemeOn } from '../../core/business/business'
import { confirmedReason } from '../../core/settings/confirmed'
import { noteVersion } from '../../core/changes/history'
import { fiscalYearOf } from '../../core/documents/numbers'
import { contacts } from '../../core/parties/parties'
import { checkCharged } from '../../core/projects/projects'
import { purchaseList, sentBill } from '../../core/purchases/answers'
import { isEndOfNumber, isSameNumber } from '../../core/purchases/billNumbers'
import {
  addPurchase,
  lastPacks,
  type PurchaseBill,
  purchaseBills,
} from '../../core/purchases/bills'
import { purchaseSource, supplierPaymentSource } from '../../core/purchases/books'
import { costAnew } from '../../core/purchases/costAnew'
import { correctPack } from '../../core/purchases/correctPack'
import { nameItem } from '../../core/purchases/nameItem'
import {
  cancelOrder,
  changeDraft,
  confirmOrder,
  orderProgress,
  placeOrder,
  purchaseOrders,
  sentOrder,
} from '../../core/purchases/orders'
import { movePayments, otherGstin, otherSupplier } from '../../core/purchases/otherSupplier'
import { payOldBalance } from '../../core/purchases/oldBalance'
import { accountsIn, owedBack } from '../../core/purchases/owedBack'
import { payOpenBills } from '../../core/purchases/payOpenBills'
import { OLD_PAID_INDEX } from '../../core/purchases/paidBefore'
import { msmeDue, payablesAging, payablesBySupplier } from '../../core/purchases/payables'
import {
  cashWarningOn,
  type NewPayment,
  paidName,
  paymentsOn,
  type SupplierPayment,
  supplierPayments,
  voidPayment,
} from '../../core/purchases/payments'
import { paySupplier } from '../../core/purchases/paySupplier'
import { pricedPurchase, purchaseInput } from '../../core/purchases/price'
import { dropDrafts, returnsOn } from '../../core/purchases/returns'
import { supplierStatement } from '../../core/purchases/statement'
import { takeIn, takeOut } from '../../core/purchases/takeIn'
import { seedPurchases } from '../../demo/seedPurchases'
import { area, type Call } from '../../frame/area'
import { anyDay, day, paise, quantity, text, wholeNumber } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import { may } from '../../frame/rights'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'

// Runs when the module is loaded, so importing it is enough to register both sources, with no
// request needed.
keepInBooks(purchaseSource, supplierPaymentSource)

/**
 * Every field may be left out, and a field left out keeps its value in the bill. For dueDate,
 * itcDecision and contractProjectId a null is a value of its own and is written, so undefined and
 * null must not be merged here.
 */
const changes = z.object({
  vendorName: text(200).optional(),
  vendorGstin: z.string().trim().max(15).optional(),
  billNumber: z.string().trim().max(60).optional(),
  dueDate: anyDay.nullish(),
  itcDecision: z.enum(['ALLOW', 'BLOCK']).nullish(),
  itcClause: z.string().max(40).optional(),
  contractProjectId: z.string().nullish(),
})

/**
 * A missing godownId and a null one both arrive as null, and missing serials as an empty list.
 * lineNumber counts from 1, not 0. The looseObject lets further keys of a detail through, where a
 * plain z.object would strip them.
 */
const taken = z.object({
  godownId: z
    .string()
    .nullish()
    .transform((id) => id ?? null),
  serials: z
    .array(
      z.object({
        lineNumber: z.int().min(1),
        serials: z.array(z.string().max(60)).max(1000),
        details: z.array(z.looseObject({ serialNo: z.string() })).optional(),
      }),
    )
    .default([]),
  onChallans: z.array(z.object({ challanId: z.string(), productId: z.string() })).optional(),
  isCounted: z.boolean().optional(),
})

/**
 * A field left out becomes null here, so correctPack sees no difference between "not sent" and
 * "sent as null". An MRP of 0 is refused; no MRP has to be null.
 */
const packPrinted = z.object({
  lineId: z.string(),
  batchExpDate: anyDay.nullish().transform((given) => given ?? null),
  mrpPaise: paise
    .min(1)
    .nullish()
    .transform((given) => given ?? null),
})

const itemNamed = z.object({
  lineId: z.string(),
  productId: z.string(),
  batchNo: text(60)
    .nullish()
    .transform((given) => given ?? null),
  batchExpDate: anyDay.nullish().transform((given) => given ?? null),
})

const modes = ['CASH', 'UPI', 'BANK', 'CHEQUE', 'CARD', 'OTHER'] as const

/**
 * The reference is trimmed first, so one of blanks alone becomes an empty string, and || turns
 * that into null; ?? would keep it. Zero is no payment: the least is 1 paisa. Both recordPaid and
 * givenBack build on this schema, so a change here reaches payments and cash back alike.
 */
const payment = z.object({
  amountPaise: paise.min(1),
  mode: z.enum(modes),
  bankAccountId: z
    .string()
    .nullish()
    .transform((id) => id ?? null),
  reference: z
    .string()
    .trim()
    .max(100)
    .nullish()
    .transform((given) => given || null),
  ...tdsFields.shape,
  idempotencyKey: z.string().max(200).optional(),
})

/** Older phones know cash alone, and do not name it. */
const givenBack = payment
  .pick({ amountPaise: true, bankAccountId: true, reference: true })
  .extend({ mode: z.enum(modes).default('CASH') })

/**
 * An order needs 1 to 500 lines. Changing a draft picks only the lines out of this schema, so the
 * same limits hold there, and a supplier or date sent along is stripped.
 */
const order = z.object({
  vendorName: text(200),
  contactId: z.string().nullish(),
  contractProjectId: z.string().nullish(),
  expectedDate: anyDay.nullish(),
  lines: z
    .array(
      z.object({
        description: text(300),
        quantity,
        unitCostPaise: paise,
        productId: z.string().nullish(),
        unit: z.string().max(20).nullish(),
      }),
    )
    .min(1, 'Add what you order.')
    .max(500),
})

/**
 * The day in India by the shop's own clock, madeAt, rather than the server's local date. Bill days
 * are compared with it as strings, so both must keep the same year-first form.
 */
const today = (shop: Shop): string => indiaDay(shop.madeAt())

type Paper = Pick<
  Saved<PurchaseBill>,
  'id' | 'billNumber' | 'contactId' | 'vendorName' | 'vendorGstin' | 'totalPaise'
>

/**
 * One paper is one bill. Who is registered for GST gives a number once a year in each state: copied in again under
 * another day, it would be owed, and its credit claimed, twice. Whoever bills out of small booklets soon begins again
 * with 1. The GSTIN says whose paper it is: the name may be typed once, and picked once.
 */
function checkNew(
  shop: Shop,
  bill: Omit<Paper, 'id'> & Pick<PurchaseBill, 'billDate'>,
  ownId?: string,
): void {
  // Takes a bill not yet saved as well as one being changed, which is why the id comes apart as
  // ownId.
  const { billNumber, contactId, vendorName, vendorGstin, billDate, totalPaise } = bill
  if (!billNumber) return
  // With a GSTIN the search spans the whole fiscal year of the bill, not that of today. Without
  // one it spans the day of the bill alone, so number 7 may come again from such a supplier on the
  // next day.
  const days = (vendorGstin && daysOfYear(fiscalYearOf(billDate))) || {
    from: billDate,
    to: billDate,
  }
  // The surest mark both papers carry decides: GSTIN, then contact, then name. Two spellings of a
  // name under one GSTIN are one supplier, while two different GSTINs are two suppliers even under
  // the same name. The name counts only where a GSTIN and a contact are each missing on at least
  // one side.
  const isTheirs = (one: Paper): boolean => {
    if (vendorGstin && one.vendorGstin) return one.vendorGstin === vendorGstin
    return contactId && one.contactId ? one.contactId === contactId : one.vendorName === vendorName
  }
  const known = shop.rows<Paper & { day: string }>(PURCHASE_HEADS, valuesOf(days)).find((one) => {
    const number = one.billNumber ?? ''
    // Two booklets of one supplier may both have come to this number, but hardly on one day to the same rupees.
    const isSameBill =
      isSameNumber(number, billNumber) ||
      (one.day === billDate && one.totalPaise === totalPaise && isEndOfNumber(number, billNumber))
    // A bill being changed is itself among the rows and would always match its own number, so its
    // id is left out. For a new bill ownId is undefined and no row is skipped.
    return one.id !== ownId && isTheirs(one) && isSameBill
  })
  // The message gives the number as it stands in the books, which may be written differently from
  // the one just typed.
  if (known) {
    refuse(409, 'BILL_KNOWN', `Bill ${known.billNumber} of ${vendorName} is in your books already.`)
  }
}

/** No return of a shop without GST would ever tell of that tax. */
function checkMayPayGst(
  shop: Shop,
  { reverseCharge, billDate }: Pick<PurchaseBill, 'reverseCharge' | 'billDate'>,
): void {
  // What counts is the registration on the day of the bill, so a bill from before the shop
  // registered is judged by that earlier state.
  if (reverseCharge && schemeOn(businessOf(shop), billDate).registrationType === 'unregistered') {
    refuse(
      422,
      'NOT_REGISTERED',
      'Only a shop with GST pays it under reverse charge. Switch that off on this bill.',
    )
  }
}

/** When that was, for a payment of another day than today. */
function paidThen(shop: Shop, paidOn: string | null | undefined): Pick<NewPayment, 'paidAt'> {
  // A day sent along goes through openDay first; none means today. For today no paidAt is set,
  // which leaves the time to whoever records the payment. Another day gets noon in India: 12:00 at
  // +05:30 is 06:30 UTC, so the date is the same in both.
  const came = paidOn ? openDay(shop, paidOn) : today(shop)
  return came === today(shop) ? {} : { paidAt: `${came}T12:00:00+05:30` }
}

/**
 * The steps shared by paying one bill and paying a supplier: read the body, check it, pay through
 * the function given, log. That function must return at least one payment, since the first one
 * names the log entry and the answer.
 */
function recordPaid(call: Call, pay: (sent: NewPayment) => readonly Saved<SupplierPayment>[]) {
  const { shop, body, log } = call
  // The key and the day are taken out here, so that pay receives neither; the day comes back as
  // paidAt if it isn't today.
  const { idempotencyKey: _, paidOn, ...sent } = body(payment.extend({ paidOn: day.nullish() }))
  // Stands before pay, so a refusal here comes while nothing has been recorded.
  checkTds(call, sent)
  const paid = pay({ ...sent, ...paidThen(shop, paidOn) })
  // Any amount pays something.
  const [first] = paid as [Saved<SupplierPayment>]
  // One sum may be split over several bills: 5,000 paid as 3,000 and 2,000 is logged and answered
  // as 5,000, while the answer's payment is the one of 3,000 alone.
  const amountPaise = sumOf(paid, (one) => one.amountPaise)
  log({ type: 'PURCHASE_PAYMENT_RECORDED', subject: paidName(shop, first), amountPaise })
  return { payment: first, amountPaise, cashWarning: cashWarningOn(shop, first) }
}

/**
 * Routes are keyed by method and path, and deeds repeats those keys: each writing route stands
 * under one deed, the GET routes under none. A renamed or added writing route has to be changed in
 * both places.
 */
export const answers = area({
  tables: OLD_PAID_INDEX,
  module: 'purchases',
  seed: seedPurchases,
  answers: {
    'GET /purchases/bills': may('purchases.read', ({ shop, query }) =>
      purchaseList(shop, {
        stage: query.stage,
        search: query.search,
        contactId: query.contactId,
        limit: Math.min(Math.max(wholeNumber(query.limit, 50, 1_000_000), 1), 200),
      }),
    ),
    'GET /purchases/last-packs': may('purchases.read', ({ shop }) => ({ items: lastPacks(shop) })),
    'POST /purchases/bills': may('purchases.write', (call) => {
      const { shop, body, log } = call
      const input = body(purchaseInput)
      // Everything from here to addPurchase can still refuse the bill without leaving anything
      // behind, so a new check belongs above that call.
      const bill = pricedPurchase(shop, input)
      checkYearOpen(shop, bill.billDate)
      if (bill.billDate > today(shop)) {
        refuse(422, 'DAY_TO_COME', 'That day is still to come. Choose today or an earlier one.')
      }
      checkMayPayGst(shop, bill)
      checkNew(shop, bill)
      // The result goes unused: the call matters only if the look-up throws, and it would then do
      // so before the bill is added.
      if (bill.purchaseOrderId) purchaseOrders(shop).get(bill.purchaseOrderId)
      // Once the bill is there, this pays it. Only a discount on the rest depends on it: few bills have one.
      const asksRest = input.paidPaise > 0 && bill.cashDiscountBps > 0
      const owesPaise = asksRest ? owedBack(shop).leftWith(accountsIn(shop)(bill)) : 0
      const saved = addPurchase(shop, bill)
      // Noted before the payment below, so the first version is the bill as it was entered.
      noteVersion(call, 'purchase_bill', 'original', saved)
      log({ subject: saved.vendorName })
      if (input.paidPaise > 0) {
        const paid = {
          amountPaise: input.paidPaise,
          mode: input.paymentMode,
          reference: null,
          bankAccountId: input.paymentBankAccountId,
          ...paidThen(shop, input.paidOn),
        }
        const { totalPaise, cashDiscountBps } = saved
        // Tells whether the buyer paid just what settles the rest after the supplier's debt to the
        // shop. With a total of 100,000 paise and 20,000 owed back, a match passes 80,000 to
        // paySupplier, and any other amount passes the full 100,000. Where owesPaise was not asked
        // for it is 0, and both cases pass the total.
        const isRest = input.paidPaise === paysNewBill(totalPaise, owesPaise, cashDiscountBps)
        paySupplier(shop, saved, paid, isRest ? totalPaise - owesPaise : totalPaise)
      }
      return sentBill(shop, saved)
    }),
    'GET /purchases/bills/{id}': may('purchases.read', ({ shop, params }) =>
      sentBill(shop, purchaseBills(shop).get(params.id)),
    ),
    'PATCH /purchases/bills/{id}': may('purchases.write', (call) => {
      const { shop, params, body } = call
      // itcClause and vendorGstin are split off because neither is written as sent: the clause
      // depends on the decision, and the GSTIN goes through otherGstin.
      const { itcClause, vendorGstin, ...given } = body(changes)
      const reason = confirmedReason(call, 'edit')
      const before = purchaseBills(shop).get(params.id)
      if (before.status !== 'OPEN') refuse(409, 'BILL_WITHDRAWN', 'This bill was taken back.')
      checkCharged(shop, given.contractProjectId)
      checkYearOpen(shop, before.billDate)
      const { vendorName = before.vendorName, billNumber = before.billNumber } = given
      // Stays null when the name is the same or was not sent. Spreading null adds nothing, and the
      // same null later keeps movePayments from running.
      const moved =
        vendorName === before.vendorName ? null : otherSupplier(shop, before, vendorName)
      // The GSTIN is worked out on the bill as already moved to the new supplier, and is spread
      // last, so one sent along wins over what the move brought. An empty string clears it to
      // null; undefined leaves it alone.
      const supplier = {
        ...moved,
        ...(vendorGstin !== undefined &&
          otherGstin(shop, { ...before, ...moved }, vendorGstin || null)),
      }
      // Only a changed number or a supplier change that brings taxes can make this bill a double
      // of another. A new due date alone skips the search. The own id goes along so that the bill
      // doesn't find itself.
      if (supplier.taxes || billNumber !== before.billNumber) {
        checkNew(shop, { ...before, ...supplier, vendorName, billNumber }, before.id)
      }
      // Null counts as a decision too, one that is taken back. BLOCK without a clause stores
      // 'owner', ALLOW and null clear the clause, and a request without itcDecision leaves the
      // stored clause as it is, even if it sends itcClause.
      const isDecided = given.itcDecision !== undefined
      // The write is handed over as a function, so the bill must not be changed before this call.
      // The bill to be costed is handed over as a function as well, so that it can be read afresh
      // instead of using the row in before.
      const after = costAnew(
        shop,
        () => [purchaseBills(shop).get(before.id)],
        () =>
          purchaseBills(shop).change(before.id, {
            ...supplier,
            ...given,
            ...(isDecided && {
              itcBlockedClause: given.itcDecision === 'BLOCK' ? (itcClause ?? 'owner') : null,
            }),
          }),
      )
      // Has to follow the change, because it works from the bill that already carries the new
      // supplier.
      if (moved) movePayments(shop, after)
      noteVersion(call, 'purchase_bill', 'edit', after, { before, reason })
      return sentBill(shop, after)
    }),
    'DELETE /purchases/bills/{id}': may('purchases.write', (call) => {
      const { shop, params } = call
      const bill = purchaseBills(shop).get(params.id)
      const withdrawReason = confirmedReason(call, 'delete')
      // Deleting twice does no harm: the second request ends here, with nothing taken out again
      // and no second version noted.
      if (bill.status === 'WITHDRAWN') return
      checkYearOpen(shop, bill.billDate)
      // Comes before the first write, so a bill refused for its returns keeps its drafts, goods
      // and payments.
      const returned = returnsOn(shop, bill.id).length
      if (returned > 0) {
        refuse(409, 'HAS_RETURNS', `This bill has ${returned} debit note(s) raised against it.`)
      }
      dropDrafts(shop, bill.id)
      takeOut(shop, bill)
      // Each payment on the bill is voided with the reason given for the bill itself, through the
      // same function as the route that voids a single payment.
      for (const { id } of paymentsOn(shop, bill.id)) voidPayment(shop, id, withdrawReason)
      const after = purchaseBills(shop).change(bill.id, { status: 'WITHDRAWN', withdrawReason })
      noteVersion(call, 'purchase_bill', 'delete', after, { before: bill, reason: withdrawReason })
    }),
    'POST /purchases/bills/{id}/receive': may('purchases.write', (call) => {
      const { shop, params, body } = call
      const before = purchaseBills(shop).get(params.id)
      const after = takeIn(shop, before, body(taken))
      // This route asks for no confirmed reason, unlike an edit of the bill or of a pack, and
      // marks the version with isUsual instead.
      noteVersion(call, 'purchase_bill', 'edit', after, { before, isUsual: true })
      return sentBill(shop, after)
    }),
    'POST /purchases/bills/{id}/item': may('purchases.write', (call) => {
      const { shop, params, body } = call
      const before = purchaseBills(shop).get(params.id)
      const after = nameItem(shop, before, body(itemNamed))
      noteVersion(call, 'purchase_bill', 'edit', after, { before, isUsual: true })
      return sentBill(shop, after)
    }),
    'POST /purchases/bills/{id}/pack': may('purchases.write', (call) => {
      const { shop, params, body } = call
      const printed = body(packPrinted)
      // With a later date, goods that have expired could be sold.
      const reason = confirmedReason(call, 'edit')
      const before = purchaseBills(shop).get(params.id)
      const after = correctPack(shop, before, printed)
      noteVersion(call, 'purchase_bill', 'edit', after, { before, reason })
      return sentBill(shop, after)
    }),
    'POST /purchases/bills/{id}/payments': may('purchases.write', (call) => {
      const { shop, params } = call
      const bill = purchaseBills(shop).get(params.id)
      // One bill makes one payment; it is wrapped in a list because recordPaid also serves
      // suppliers, where there can be several.
      const { cashWarning } = recordPaid(call, (sent) => [paySupplier(shop, bill, sent)])
      return { bill: sentBill(shop, bill), cashWarning }
    }),
    'POST /purchases/suppliers/{id}/payments': may('purchases.write', (call) => {
      const { shop, params, body } = call
      const party = contacts(shop).get(params.id)
      const sentAs = z.object({ onBills: z.boolean(), isAhead: z.boolean() }).partial()
      // The body is read twice, here for the two flags and in recordPaid for the payment. Each
      // schema strips the keys it doesn't name, so the flags never reach the payment.
      const { onBills, isAhead } = body(sentAs)
      // With onBills the sum goes to the open bills and isAhead is not looked at. Otherwise it
      // goes to the old balance, and paying ahead needs both the flag and the consent of
      // takesAhead for this supplier.
      return recordPaid(call, (sent) =>
        onBills
          ? payOpenBills(shop, party, sent)
          : [payOldBalance(shop, party, sent, isAhead && takesAhead(shop, party))],
      )
    }),
    'POST /purchases/suppliers/{id}/cash-back': may('purchases.write', (call) => {
      const given = call.body(givenBack)
      const { amountPaise } = given
      const party = contacts(call.shop).get(call.params.id)
      // Logged only after this has gone through, so a refusal leaves no entry.
      takeCashBack(call.shop, party, given)
      call.log({ subject: party.displayName, amountPaise })
      return { amountPaise }
    }),
    'GET /purchases/payments': may('purchases.read', ({ shop, query }) => ({
      items: supplierPayments(shop).list({
        newestFirst: true,
        limit: 100,
        where: { voidedAt: null, billId: query.purchaseBillId, contactId: query.contactId },
      }),
    })),
    'POST /purchases/payments/{id}/void': may('purchases.write', ({ shop, params, body }) => {
      voidPayment(shop, params.id, body(z.object({ reason: text() })).reason)
    }),

    'GET /purchases/suppliers/msme-due': may('purchases.read', ({ shop }) => ({
      items: msmeDue(shop),
    })),
    'GET /purchases/suppliers/payables': may('purchases.read', ({ shop }) =>
      payablesBySupplier(shop),
    ),
    'GET /purchases/suppliers/{id}/statement': may('purchases.read', ({ shop, params }) =>
      supplierStatement(shop, contacts(shop).get(params.id)),
    ),
    'GET /billing-reports/payables-aging': may('purchases.read', ({ shop }) => payablesAging(shop)),

    'GET /purchase-orders': may('purchases.read', ({ shop, query }) => {
      // Held between 1 and 200: a limit of 500 gives 200, and none gives 20. The lower bound also
      // keeps the division for totalPages from dividing by zero.
      const limit = Math.min(Math.max(wholeNumber(query.limit, 20, 1_000_000), 1), 200)
      const page = Math.max(wholeNumber(query.page, 1, 1_000_000), 1)
      // Pages count from 1, so page 3 at 20 a page skips 40 orders.
      const items = purchaseOrders(shop).list({
        newestFirst: true,
        limit,
        offset: (page - 1) * limit,
      })
      // Counts without a filter, as the list above has none; a filter added to one must go into
      // both. 45 orders at 20 a page make 3 pages, and no orders make 0.
      const total = purchaseOrders(shop).count()
      return {
        items: items.map((one) => sentOrder(shop, one)),
        pagination: { total, totalPages: Math.ceil(total / limit) },
      }
    }),
    'POST /purchase-orders': may('purchases.write', ({ shop, body }) =>
      sentOrder(shop, placeOrder(shop, body(order))),
    ),
    'PATCH /purchase-orders/{id}': may('purchases.write', ({ shop, params, body }) =>
      changeDraft(shop, params.id, body(order.pick({ lines: true })).lines),
    ),
    'POST /purchase-orders/{id}/confirm': may('purchases.write', ({ shop, params }) =>
      confirmOrder(shop, params.id),
    ),
    'GET /purchase-orders/{id}': may('purchases.read', ({ shop, params }) =>
      orderProgress(shop, purchaseOrders(shop).get(params.id)),
    ),
    'POST /purchase-orders/{id}/cancel': may('purchases.write', ({ shop, params, body }) =>
      cancelOrder(shop, params.id, body(z.object({ reason: text() })).reason),
    ),
  },

  deeds: {
    'recorded a purchase': ['POST /purchases/bills'],
    'changed a purchase': ['PATCH /purchases/bills/{id}'],
    'deleted a purchase': ['DELETE /purchases/bills/{id}'],
    'received purchased goods': ['POST /purchases/bills/{id}/receive'],
    'corrected the expiry or MRP of a pack': ['POST /purchases/bills/{id}/pack'],
    'said which item a purchased row is': ['POST /purchases/bills/{id}/item'],
    'paid a supplier': [
      'POST /purchases/bills/{id}/payments',
      'POST /purchases/suppliers/{id}/payments',
    ],
    'took money back from a supplier': ['POST /purchases/suppliers/{id}/cash-back'],
    'cancelled a payment to a supplier': ['POST /purchases/payments/{id}/void'],
    'ordered goods from a supplier': [
      'POST /purchase-orders',
      'PATCH /purchase-orders/{id}',
      'POST /purchase-orders/{id}/confirm',
    ],
    'cancelled a purchase order': ['POST /purchase-orders/{id}/cancel'],
  },
})
