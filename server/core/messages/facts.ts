/*
 * Works out what a message to a customer says from the records as they stand when it is asked for,
 * not as they were when the message was queued. `factsNow` chooses by the message's kind; its
 * helpers look up the document, give back a reason code if the message is no longer needed, and
 * otherwise pass their amounts to `factsOf`, which adds the names and the whole balance. A string
 * result therefore means "do not send". `overdueFacts` and `quotationFacts` can also be called
 * directly by whoever already holds the dues or the quotation.
 */
import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import type { MessageValues } from '#/money/messaging/rules/wording'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { businessOf } from '../business/business'
import { hasDueDay, openBills } from '../figures/dues'
import { type OwedInAll, owedInAllBy, toAskOn } from '../figures/owedInAll'
import { creditNotes } from '../notes/creditNotes'
import { shareLink } from '../papers/deliveries'
import { makeReceipt } from '../papers/receipts'
import { contacts } from '../parties/parties'
import { payments } from '../payments/payments'
import { printSettingsOf } from '../settings/printSettings'
import { toRemind } from '../reminders/toRemind'
import { orders } from '../orders/salesOrders'
import { type Quotation, quotations, standing } from '../quotations/quotations'
import type { Message } from './queue'
import { messagingOf } from './settings'
import { languageOfParty } from './spokenTo'
import { withOldBalance } from './standardWordings'
import type { Facts } from './wordings'

/** "1,180.00": wordings bring their own sign. */
const amountText = (paise: number): string => formatPaise(paise).replace(/[^\d.,-]/g, '')

/**
 * `amountPaise` becomes the amount in the wording; `duePaise` is no text, but goes beside the
 * values in `Facts`.
 */
interface About {
  contactId: string
  amountPaise: number
  duePaise: number
  number: string | null
  dueDay?: string | undefined
  link?: string
  /** All that the customer owes, where whoever asks knows it already. */
  owedPaise?: number
}

export function factsOf(shop: Shop, about: About): Facts {
  const { tradeName, legalName } = businessOf(shop)
  const { googleReviewUrl } = printSettingsOf(shop)
  const name = tradeName || legalName
  const { contactId, amountPaise, duePaise, number } = about
  // A given 0 counts as known; only a missing value is worked out here. It becomes `balance`,
  // which covers the customer's whole account and so can be more than `duePaise`.
  const owedPaise = about.owedPaise ?? owedInAllBy(shop, contactId)
  const values: MessageValues = {
    party: contacts(shop).find(contactId)?.displayName,
    amount: amountText(amountPaise),
    invoice_no: number,
    due_date: about.dueDay && dayDigits(about.dueDay, '/'),
    balance: amountText(owedPaise),
    link: about.link,
    shop: name,
    review_link: typeof googleReviewUrl === 'string' ? googleReviewUrl : null,
  }
  return { values, duePaise, contactId }
}

/** Of all bills past their day, and what is owed from before: whoever owes on three reads one message. */
export function overdueFacts(shop: Shop, { contactId, bills: open, ...dues }: OwedInAll): Facts {
  // Bills that are not late yet add neither their number nor their day.
  const late = open.filter(({ daysLate }) => daysLate > 0)
  const numbers = late.map(({ invoiceNumber }) => invoiceNumber).join(', ')
  const [old] = dues.openingAsked
  // The old balance counts here with its day, if it has one, and late bills only if they pass
  // `hasDueDay`. The earliest of these days is the one named, which sorting as text finds while
  // days are written year first. If there are none, the first late bill's day stands in and
  // `hasNoDay` is set.
  const named = [old, ...late.filter(hasDueDay)].flatMap((one) => one?.dueDay ?? [])
  const facts = factsOf(shop, {
    contactId,
    amountPaise: dues.overduePaise,
    duePaise: dues.overduePaise,
    owedPaise: dues.owedPaise,
    number: old ? withOldBalance(numbers, languageOfParty(shop, contactId)) : numbers,
    dueDay: named.toSorted()[0] ?? late[0]?.dueDay,
  })
  // `hasNoBill` is true where only the old balance is overdue, so the message has no invoice to
  // name.
  return { ...facts, hasNoBill: late.length === 0, hasNoDay: named.length === 0 }
}

function billFacts(shop: Shop, { kind, documentId }: Message): Facts | string {
  const bill = bills(shop).find(documentId ?? '')
  const isHeldBack = bill && shop.records('heldBackMessage').find(bill.id)
  // A missing bill ends here too, since its status is then undefined.
  if (bill?.status !== 'ISSUED' || isHeldBack) return 'not_sent_for_this_bill'
  const duePaise = toAskOn(shop, bill)
  // Only the alert stops once nothing is due; the invoice itself still goes to a customer who has
  // paid.
  if (kind === 'sale_alert' && duePaise <= 0) return 'paid_in_full'
  const { shareUrl } = shareLink(shop, 'INVOICE', bill.id)
  // A bill that is not among the open ones is not found here: it gets no due day, and `hasNoDay`
  // becomes true below.
  const open = openBills(shop, bill.contactId).find(({ id }) => id === bill.id)
  // The day by which all of it is paid.
  const dueDay = open?.asked.at(-1)?.dueDay
  // With `totalPaise` 118000 and `duePaise` 68000, an invoice message says 1,180.00 and a
  // `sale_alert` 680.00.
  const facts = factsOf(shop, {
    contactId: bill.contactId,
    // On credit is what it still asks for.
    amountPaise: kind === 'sale_alert' ? duePaise : bill.totalPaise,
    duePaise,
    number: bill.invoiceNumber,
    dueDay,
    link: messagingOf(shop).origin + shareUrl,
  })
  return { ...facts, hasNoDay: !dueDay || !open || !hasDueDay({ day: open.day, dueDay }) }
}

function noteFacts(shop: Shop, { documentId }: Message): Facts | string {
  const note = creditNotes(shop).find(documentId ?? '')
  if (note?.status !== 'ISSUED') return 'not_sent_for_this_bill'
  const { shareUrl } = shareLink(shop, 'CREDIT_NOTE', note.id)
  // Nothing is asked for with a credit note, so `duePaise` is 0; the balance still shows what the
  // customer owes in all.
  return factsOf(shop, {
    contactId: note.contactId,
    amountPaise: note.totalPaise,
    duePaise: 0,
    number: note.creditNoteNumber,
    link: messagingOf(shop).origin + shareUrl,
  })
}

function paymentFacts(shop: Shop, { kind, documentId, contactId }: Message): Facts | string {
  const payment = payments(shop).find(documentId ?? '')
  const isTaken = payment && payment.status !== 'CANCELLED' && payment.status !== 'REFUNDED'
  if (!isTaken) return 'not_sent_for_this_bill'
  // A receipt needs at least one bill that the payment went to. A `payment_alert` goes out without
  // one, with an empty number.
  if (kind === 'receipt' && payment.allocations.length === 0) return 'not_sent_for_this_bill'
  const { amountPaise, tdsPaise, allocations, receivedAt } = payment
  const numbers = allocations.map(({ invoice }) => invoice.invoiceNumber).join(', ')
  // 100000 paise with 2000 of `tdsPaise` is told as 980.00. `duePaise` is what the customer owes
  // in all, not on these bills alone, and the due day carries the day the money came in.
  return factsOf(shop, {
    contactId,
    // What the customer kept back as tax was not received.
    amountPaise: amountPaise - (tdsPaise ?? 0),
    duePaise: owedInAllBy(shop, contactId),
    number: kind === 'receipt' ? makeReceipt(shop, payment.id).receiptNumber : numbers,
    dueDay: indiaDay(receivedAt),
  })
}

/** @param link where the customer reads it, once it is sent */
export const quotationFacts = (shop: Shop, quotation: Quotation, link?: string): Facts =>
  factsOf(shop, {
    contactId: quotation.contactId,
    amountPaise: quotation.totalPaise,
    duePaise: 0,
    number: quotation.estimateNumber,
    ...(link && { link }),
  })

/** Nobody is asked about an offer that he has answered. */
function offerFacts(shop: Shop, { documentId }: Message): Facts | string {
  const quotation = quotations(shop).find(documentId ?? '')
  // The status comes from `standing`, not straight from the record, and any other than `SENT` ends
  // the message.
  if (!quotation || standing(shop, quotation).status !== 'SENT') return 'not_sent_for_this_bill'
  const { shareUrl } = shareLink(shop, 'ESTIMATE', quotation.id)
  return quotationFacts(shop, quotation, messagingOf(shop).origin + shareUrl)
}

function orderFacts(shop: Shop, { documentId }: Message): Facts | string {
  const order = orders(shop).find(documentId ?? '')
  if (!order || order.status === 'cancelled') return 'not_sent_for_this_bill'
  const { contactId, orderNumber, totalPaise, deliveryDueDate } = order
  // The due day here is the day of delivery, not of payment, and is left out where the order has
  // none. No link is given.
  return factsOf(shop, {
    contactId,
    amountPaise: totalPaise,
    duePaise: 0,
    number: orderNumber,
    ...(deliveryDueDate && { dueDay: deliveryDueDate }),
  })
}

/** What a waiting message says by now, or why it need not be sent any more. */
export function factsNow(shop: Shop, message: Saved<Message>): Facts | string {
  // Kinds not listed fall to the overdue reminder, so a new kind without a case of its own would
  // be sent as one.
  switch (message.kind) {
    case 'invoice':
    case 'sale_alert':
      return billFacts(shop, message)
    case 'credit_note':
      return noteFacts(shop, message)
    case 'receipt':
    case 'payment_alert':
      return paymentFacts(shop, message)
    case 'quotation':
    case 'quotation_followup':
      return offerFacts(shop, message)
    case 'order':
      return orderFacts(shop, message)
    default: {
      // No entry for this contact, or one with nothing overdue, ends the reminder.
      const [dues] = toRemind(shop, message.contactId)
      return dues && dues.overduePaise > 0 ? overdueFacts(shop, dues) : 'nothing_overdue_now'
    }
  }
}
