/*
 * Answers the requests about customers' payments: listing, taking, correcting, applying to bills,
 * matching, refunding and cancelling. A handler that changes money parses the body first, then
 * runs the checks that may refuse, and only then calls the core function that writes, so that a
 * refusal leaves the payment as it was. What depends on the written payment, such as history, logs
 * and set-offs, comes after it. The rules about amounts and bills live in the core modules, and
 * this code decides which of them apply and in what order.
 */
import { z } from 'zod'
import { onlyNamed } from '#/masters/rules/onlyNamed'
import { joinCheque } from '../core/banking/cheques'
import { checkTds } from '../core/banking/tds'
import { keepInBooks } from '../core/books/books'
import { confirmedReason } from '../core/settings/confirmed'
import { openDay } from '../core/expenses/openDay'
import { checkNotPart, checkNotSetOff, takeBackSetOff } from '../core/expenses/setOff'
import { WAITING_INDEX } from '../core/figures/owedInAll'
import { EARNED_INDEX, keptDepositSource } from '../core/held/books'
import { HELD_INDEX } from '../core/held/heldMoney'
import { noteVersion } from '../core/changes/history'
import { freeLateMoney } from '../core/jewellery/schemes'
import { packToRenew } from '../core/memberships/packToRenew'
import { allocate, allocationInput, checkNotHeld } from '../core/payments/apply'
import { cancelPayment, correctPayment } from '../core/payments/correct'
import { refundPayment } from '../core/payments/giveBack'
import { payments } from '../core/payments/payments'
import { checkMayLower } from '../core/payments/receivedMoney'
import { paymentInput, takePayment } from '../core/payments/take'
import { contacts } from '../core/parties/parties'
import { suggestMatches } from '../core/payments/matches'
import { tellAsSale } from '../core/payments/tellAsSale'
import { checkPaysOnce, withExchange } from '../core/registers/notYetPaid'
import { checkStaysOnBill } from '../core/registers/takeOldItem'
import { checkNoPayout } from '../core/restaurant/paidOut'
import { checkNotHandedIn } from '../core/till/handedIn'
import { cameEarlier } from '../core/till/shiftRecords'
import { area } from '../frame/area'
import { day, paise, text } from '../frame/input'
import { evenLater, may } from '../frame/rights'
import { newestPage } from '../frame/pages'
import type { Shop } from '../frame/shop'

// Runs as the module loads, before any request is answered.
keepInBooks(keptDepositSource)

/**
 * A refund needs at least one paisa and a reason. The source is borrowed from the payment input so
 * that both accept the same values, and it stays optional because the handler treats a missing one
 * differently from any that is named.
 */
const refundInput = z.object({
  amountPaise: paise.min(1),
  reason: text(500),
  reference: text(120).nullish(),
  source: paymentInput.shape.source.optional(),
})

/** Without its customer, money would never come off what they owe. */
function payerOf(shop: Shop, payerName: string | null | undefined): string | null {
  // A missing or empty name ends here, before the customers are read.
  if (!payerName) return null
  // Vendors are left out so that a supplier of the same name neither gets the payment nor stands
  // in the way of the customer. A name that settles on nobody gives null, and the payment is then
  // taken without a customer.
  const customers = contacts(shop.whole)
    .list({ where: { isActive: true } })
    .filter(({ type }) => type !== 'VENDOR')
  return onlyNamed(customers, payerName, ({ displayName }) => displayName)?.id ?? null
}

/**
 * When money came that is typed later. Whoever could name another day without the right to refund would have the cash,
 * and today's drawer would not miss it.
 */
function earlierDay(shop: Shop, receivedOn: string) {
  // The right to lower is asked for only when cameEarlier returns something. Otherwise the result
  // is empty, and spreading it into the payment adds nothing.
  const came = cameEarlier(shop, openDay(shop, receivedOn))
  if (came) checkMayLower(shop)
  return came
}

/**
 * A mask for pick: the fields that a correction may touch. The customer and the reference are not
 * among them.
 */
const CORRECTABLE = { amountPaise: true, source: true, receivedAt: true } as const

export const answers = area({
  tables: HELD_INDEX + EARNED_INDEX + WAITING_INDEX,

  answers: {
    'GET /payments': may('payments.read', ({ shop, query }) =>
      newestPage(query, payments(shop), { status: query.status, contactId: query.contactId }),
    ),
    'GET /payments/{id}': may('payments.read', ({ shop, params }) => {
      const payment = payments(shop).get(params.id)
      // The lock is worked out on each read and added to the answer, so it follows the status and
      // is not stored with the payment.
      const isCancelled = payment.status === 'CANCELLED'
      const editLock = isCancelled
        ? { editable: false, reason: 'This payment is cancelled.' }
        : { editable: true }
      return { ...payment, editLock }
    }),
    'POST /payments': evenLater('payments.write', (call) => {
      // receivedOn is split off here because it is not passed on as it stands. It is turned into
      // the fields of earlierDay first.
      const { receivedOn, ...paid } = call.body(paymentInput.extend({ receivedOn: day.nullish() }))
      const came = receivedOn ? earlierDay(call.shop, receivedOn) : null
      // The fields from earlierDay are spread last, so they win over what the caller sent. The
      // checks below then see the payment as it will be taken.
      const sent = withExchange(call.shop, { ...paid, ...came })
      checkTds(call, sent)
      checkPaysOnce(call.shop, sent)
      // A customer who was named by id wins, and the payer's name is looked up only without one.
      const contactId = sent.contactId ?? payerOf(call.shop, sent.payerName)
      checkNoPayout(call.shop, contactId)
      // What a till sends later was taken with its bill.
      if (!contactId && !call.shop.hasWaited) {
        // Puts the payment into the terms of a handover from the till: the notes become the
        // category and the payer's name becomes the party.
        const {
          notes: category = null,
          payerName: partyName = null,
          amountPaise: totalPaise,
        } = sent
        checkNotHandedIn(call.shop, { category, partyName, totalPaise }, true)
      }
      const payment = takePayment(call.shop, { ...sent, contactId })
      joinCheque(call.shop, payment)
      noteVersion(call, 'payment', 'original', payment)
      // The pack is added to the answer alone, after the payment and its first version are
      // written.
      const pack = packToRenew(call.shop, payment.contactId)
      return pack ? { ...payment, pack } : payment
    }),
    'PATCH /payments/{id}': may('payments.write', (call) => {
      const { shop, params, body } = call
      const changes = body(paymentInput.pick(CORRECTABLE).partial())
      // Read before anything changes, since the checks and the defaults below compare the
      // correction with it.
      const before = payments(shop).get(params.id)
      checkNotPart(shop, before.id)
      checkNotSetOff(shop, { paymentId: before.id })
      // What was called cash until now has taken nothing of an old item.
      const countedPaise = before.source === 'OTHER' ? before.amountPaise : 0
      // Only what is new has to pass the check. A payment of 5000 already under OTHER and raised
      // to 7000 counts 2000, while one of 5000 that was cash and becomes OTHER counts all 5000.
      const morePaise = (changes.amountPaise ?? before.amountPaise) - countedPaise
      checkPaysOnce(shop, {
        source: changes.source ?? before.source,
        reference: before.reference,
        forInvoices: before.allocations.map(({ invoiceId }) => ({
          invoiceId,
          amountPaise: morePaise,
        })),
      })
      const reason = confirmedReason(call, 'edit')
      // The old time is filled in where none was sent, so correctPayment gets a time on every
      // call.
      const receivedAt = changes.receivedAt ?? before.receivedAt
      const after = correctPayment(shop, before.id, { ...changes, receivedAt }, { reason })
      freeLateMoney(shop, after)
      // Read once more because freeLateMoney runs after the correction, and the answer should show
      // the payment as it stands then.
      return payments(shop).get(before.id)
    }),
    'POST /payments/{id}/allocate': evenLater('payments.write', (call) => {
      const { allocations } = call.body(z.object({ allocations: z.array(allocationInput).min(1) }))
      // Kept from before the change, because the history below records it next to the result.
      const before = payments(call.shop).get(call.params.id)
      // Older phones name the bill only here. Store credit and what a finance company pays name no payer, and what somebody
      // has corrected to "other" since it came is money.
      if (before.payerName && before.updatedAt === before.createdAt) {
        // The bills of this call stand in for those that were not named when the money came. The
        // reference is written only if it differs, and before allocate, so that the payment
        // already carries it when it is applied.
        const { reference } = withExchange(call.shop, { ...before, forInvoices: allocations })
        if (reference !== before.reference) payments(call.shop).change(before.id, { reference })
      }
      const after = allocate(call.shop, before.id, allocations)
      noteVersion(call, 'payment', 'allocate', after, { before })
      tellAsSale(call, after)
      return after
    }),
    'POST /payments/{id}/reconcile': may('payments.write', ({ shop, params }) =>
      suggestMatches(shop, params.id),
    ),
    'POST /payments/{id}/refund': may('billing.refund', (call) => {
      const { reference = null, source, ...refund } = call.body(refundInput)
      const before = payments(call.shop).get(call.params.id)
      // Store credit came as no money, and would leave no drawer either.
      const way = source ?? (before.storeCreditOf && 'CASH')
      // The guards come before refundPayment, so money that is held, part of something else or set
      // off is refused while nothing has been written yet.
      checkNotHeld(before)
      checkNotPart(call.shop, before.id)
      checkNotSetOff(call.shop, { paymentId: before.id })
      // For money the shop keeps the old goods.
      if ((way ?? 'OTHER') === 'OTHER') checkStaysOnBill(call.shop, before)
      // The source is left out when none was named and the payment is no store credit, so
      // refundPayment can tell that nobody chose one.
      return refundPayment(call.shop, before.id, {
        ...refund,
        reference,
        ...(way && { source: way }),
      })
    }),
    'POST /payments/{id}/cancel': may('billing.refund', (call) => {
      const { reason = null } = call.body(z.object({ reason: z.string().max(500).nullish() }))
      checkNotPart(call.shop, call.params.id)
      // Has to run while the payment is still in force and on its bill, so it comes before
      // cancelPayment.
      checkStaysOnBill(call.shop, payments(call.shop).get(call.params.id))
      const after = cancelPayment(call.shop, call.params.id, reason)
      // Follows the cancelling, so a cancel that is refused leaves the set-off in place. Without a
      // reason from the caller the set-off still gets one.
      takeBackSetOff(call.shop, { paymentId: after.id }, reason ?? 'Payment cancelled')
      call.log({ type: 'PAYMENT_UPDATED', detail: 'cancelled' })
      return after
    }),
  },

  deeds: {
    'used a payment on bills': ['POST /payments/{id}/allocate'],
    'checked a payment': ['POST /payments/{id}/reconcile'],
    'paid a customer back': ['POST /payments/{id}/refund'],
  },
})
