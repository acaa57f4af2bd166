/*
 * Serves what is done with a bill once it is made: printing, sharing, receipts, lists, withdrawal
 * and cancellation, and the pages a customer opens from a shared link. Under answers a route first
 * names the right it needs, and its handler then passes the shop and the parsed request to core
 * functions, which do the drawing, sending and reckoning. The helpers below supply what several
 * sums together must say: which bills are open, what of a balance is not asked for, and whether a
 * till may take a bill back. Both ways of undoing a bill make their checks before cancelBill runs
 * and note a version after it. Amounts are whole paise.
 */
import { z } from 'zod'
import { type Bill, bills, sentBill, takesMoney } from '../../core/bills/bills'
import { cancelBill } from '../../core/bills/cancel'
import { editLockOf } from '../../core/bills/edit'
import { fitsOn } from '../../core/bills/fitsOn'
import { challanOf } from '../../core/bills/goods'
import { engineRatesOf } from '../../core/bills/madeHere'
import { challans } from '../../core/challans/challans'
import { noteVersion } from '../../core/changes/history'
import { tellAccountant } from '../../core/settings/rulesSetAside'
import { confirmedReason } from '../../core/settings/confirmed'
import { openLinkOf } from '../../core/collect/paymentLinks'
import { askedBill } from '../../core/deskBills/askedBill'
import { originOf } from '../../core/documents/originOf'
import { hasRealEway } from '../../core/einvoice/ewayBills'
import { openBills } from '../../core/figures/dues'
import {
  billsAsked,
  onAccountOf,
  owedInAllBy,
  paidAheadBy,
  toAskOn,
} from '../../core/figures/owedInAll'
import {
  companiesOn,
  handedInOn,
  toPayOn,
  toPayWithoutAdvance,
  unpaidBills,
} from '../../core/figures/terms'
import { insurerPaidOn } from '../../core/jobs/insurerShare'
import { keptOnAccount } from '../../core/notes/unusedMoney'
import { owedForOldItem } from '../../core/registers/oldItems'
import { draftInsteadOf } from '../../core/returns/rateQuestions'
import type { Saved } from '../../frame/records'
import { withReturned } from '../../core/stock/pieces'
import { bulkFile, bulkInput, bulkStatus, startBulk } from '../../core/papers/bulk'
import { signerOf } from '../../core/papers/certificate'
import { furnitureOf, slipChoices } from '../../core/papers/furniture'
import { standingForPhones } from '../../core/papers/standing'
import {
  chooseLook,
  fallbackFrom,
  lookCatalogue,
  lookInput,
  sampleStyle,
} from '../../core/papers/looks'
import {
  deliveries,
  email,
  hasReachedCustomer,
  sharedBefore,
  sharedBy,
  shareLink,
  whatsapp,
  withdraw,
} from '../../core/papers/deliveries'
import { drawn, findOnPaper, lookOf } from '../../core/papers/documents'
import { emailReceipt, makeReceipt, receiptFile, whatsappReceipt } from '../../core/papers/receipts'
import { billFile, billPages } from '../../core/papers/renderings'
import { sampleBill } from '../../core/papers/sample'
import { sharedFile, sharedPage } from '../../core/papers/sharedPage'
import { upiSlip } from '../../core/papers/upiSlip'
import { contacts } from '../../core/parties/parties'
import { readerOf } from '../../core/parties/reader'
import { checkNothingTaken } from '../../core/payments/apply'
import { checkNotBoughtBack } from '../../core/registers/boughtBack'
import { overrideReasonOk } from '#/billing/ruleRefusal'
import { localSlipDocument, localSlipExtras } from '#/sell/issued/render/localSlipDocument'
import { RULE_OVERRIDES } from '#/billing/ruleOverrides'
import { area, type Call } from '../../frame/area'
import { evenLater, may, only } from '../../frame/rights'
import { refuse } from '../../frame/refusal'
import { found, newestPage, pageOf } from '../../frame/pages'
import type { Shop } from '../../frame/shop'

/**
 * Both texts are trimmed before the limit of 300 is applied, so spaces at the ends do not count.
 * Either may be missing or null; whether a reason is needed at all is decided in the handler,
 * where the state of the bill is known.
 */
const cancelInput = z.object({
  reason: z.string().trim().max(300).nullish(),
  sentOverrideReason: z.string().trim().max(300).nullish(),
})

/**
 * A missing template and a null one mean the same: the handler passes null on for both.
 */
const sharing = z.object({ template: z.string().max(40).nullish() })

/**
 * The address is optional here since WhatsApp does without it; the handler asks for it only when
 * the channel is EMAIL.
 */
const sending = z.object({
  channel: z.enum(['EMAIL', 'WHATSAPP']),
  recipientEmail: z.email().nullish(),
})

/** Where the document of a request can be paid online now. */
const payLinkOf = (call: Call<'{type}/{id}'>): string | null =>
  call.params.type === 'INVOICE' ? openLinkOf(call.shop, call.params.id, originOf(call)) : null

/**
 * Also those of which a finance company is to pay the rest: its transfer is for several buyers' bills at once. The money of
 * one buyer is not for them.
 */
function openBillsOf(shop: Shop, contactId?: string) {
  // Asked for one buyer, the map stays empty, so the function leaves by the early return and bills
  // that wait for a finance company are not added.
  const companies = contactId ? new Map<string, never>() : companiesOn(shop)
  const asked = openBills(shop, contactId)
  if (companies.size === 0) return { open: asked, companies }
  // The two filters are complements, so a bill that both lists hold comes out once. Of bills A and
  // B where a company is to pay for B, A is taken from openBills and B from unpaidBills, even if
  // openBills has B as well. The sort then merges the halves by due day; toSorted is stable, so on
  // the same day the bills without a company stay first.
  const open = [
    ...asked.filter(({ id }) => !companies.has(id)),
    ...unpaidBills(shop).filter(({ id }) => companies.has(id)),
  ].toSorted((a, b) => (a.dueDay === b.dueDay ? 0 : a.dueDay < b.dueDay ? -1 : 1))
  // The companies go back with the bills, as the search below looks through what is held there for
  // a bill.
  return { open, companies }
}

/**
 * By its number, its customer, or the finance company and what that has approved it by. The names are looked up at once:
 * few are sought among thousands of bills.
 */
function openBillsFound(shop: Shop, contactId?: string, search?: string) {
  // Every filter below starts from this list, so a search can narrow what is open but never bring
  // in a bill that is not.
  const { open, companies } = openBillsOf(shop, contactId)
  // A search of nothing but spaces counts as none, and the names need not be read.
  if (!search?.trim()) return open
  const named = contacts(shop.whole)
    .list()
    .filter(({ displayName }) => found(search, displayName))
  // A set, as the filter below asks it once for every open bill.
  const ids = new Set(named.map(({ id }) => id))
  // A bill stays if its buyer was found by name, or if the search fits its number or one of the
  // texts kept for its company. A bill without a company adds an empty list, so only its number is
  // left to match.
  return open.filter(
    ({ id, contactId: buyerId, invoiceNumber }) =>
      ids.has(buyerId) || found(search, invoiceNumber, ...(companies.get(id) ?? [])),
  )
}

export const answers = area({
  answers: {
    'GET /invoices/{id}/print': may('billing.read', ({ shop, user, params }) => {
      const bill = bills(shop).get(params.id)
      return { ...furnitureOf(shop, bill.totalPaise, user.id), ...standingForPhones(shop, bill) }
    }),
    'GET /billing-deliveries/templates': may('billing.read', ({ shop }) => lookCatalogue(shop)),
    'GET /billing-deliveries/templates/{template}/sample': may(
      'billing.read',
      ({ shop, user, params, query }) =>
        billFile(
          [sampleBill(shop, query.documentType, user.id)],
          query,
          sampleStyle(params.template, query.colour),
        ),
    ),
    'GET /billing-deliveries/pdf-template-preferences': may('billing.read', ({ shop, query }) => ({
      fallbackFrom: fallbackFrom(shop, query.documentType, query.estimateKind),
    })),
    'PUT /billing-deliveries/pdf-template-preferences': only(['owner', 'admin'], ({ shop, body }) =>
      chooseLook(shop, body(lookInput)),
    ),
    'POST /billing-deliveries/documents/{type}/bulk-pdf': may(
      'billing.share',
      ({ shop, user, params, body }) => startBulk(shop, params.type, body(bulkInput), user.id),
    ),
    'GET /billing-deliveries/bulk-pdf/{id}': may('billing.share', ({ shop, user, params }) =>
      bulkStatus(shop, params.id, user.id),
    ),
    'GET /billing-deliveries/bulk-pdf/{id}/file': may('billing.share', ({ shop, user, params }) =>
      bulkFile(shop, params.id, user.id),
    ),
    'POST /payments/{id}/receipt': may('payments.read', ({ shop, params }) =>
      makeReceipt(shop, params.id),
    ),
    'POST /payments/receipts/{id}/send': may('payments.read', ({ shop, params, body }) => {
      emailReceipt(shop, params.id, body(z.object({ recipientEmail: z.email() })).recipientEmail)
    }),
    'POST /payments/receipts/{id}/send-whatsapp': may('payments.read', ({ shop, params }) =>
      whatsappReceipt(shop, params.id),
    ),
    'GET /payments/receipts/{id}/pdf': may('payments.read', ({ shop, params, query }) =>
      receiptFile(shop, params.id, query.printFormat),
    ),
    'GET /billing-deliveries/documents/{type}/{id}/pdf': may(
      'billing.read',
      ({ shop, user, params, query }) => {
        // In this handler found is the document, and hides the search helper of the same name that
        // is imported above.
        const found = findOnPaper(shop, params.type, params.id)
        // documentType is set after the query is spread, so the type in the path wins over one
        // given in the query. The look is chosen from the same document that is drawn, with the
        // template of the query as a wish.
        return billFile(
          [drawn(shop, found, user.id)],
          { ...query, documentType: params.type },
          lookOf(shop, params.type, found, query.template),
          signerOf(shop),
        )
      },
    ),
    'GET /billing-deliveries/documents/{type}/{id}/pages': may(
      'billing.read',
      ({ shop, user, params, query }) => {
        // One lookup serves both the look and the drawing, so the two cannot speak of different
        // documents.
        const found = findOnPaper(shop, params.type, params.id)
        const look = lookOf(shop, params.type, found, query.template)
        return billPages(drawn(shop, found, user.id), { ...query, documentType: params.type }, look)
      },
    ),
    'GET /billing-deliveries/documents/{type}/{id}/preview': may('billing.read', (call) => {
      const { shop, params } = call
      const found = findOnPaper(shop, params.type, params.id)
      const { bill } = found
      const paper = drawn(shop, found)
      // It is what a chat tells the customer.
      const balanceDuePaise = takesMoney(bill) ? toAskOn(shop, bill) : bill.balanceDuePaise
      // The balance is set after the spread and so replaces the one in the slip document. For a
      // bill that takes money it is what the customer is asked for now, which can be less than
      // what is open on it.
      return {
        document: { ...localSlipDocument(paper), balanceDuePaise },
        slip: {
          ...localSlipExtras(paper),
          ...upiSlip(shop, bill),
          ...slipChoices(shop),
          payLink: payLinkOf(call),
        },
      }
    }),
    'POST /billing-deliveries/documents/{type}/{id}/share-link': may(
      'billing.share',
      ({ shop, params, body }) =>
        shareLink(shop, params.type, params.id, body(sharing).template ?? null),
    ),
    'POST /billing-deliveries/documents/{type}/{id}/send': may('billing.share', (call) => {
      const { shop, params } = call
      const { channel, recipientEmail } = call.body(sending)
      // WhatsApp leaves here, before the address is looked at: a request without recipientEmail is
      // refused only for e-mail.
      if (channel === 'WHATSAPP') return whatsapp(shop, params.type, params.id)
      if (!recipientEmail) refuse(422, 'NO_EMAIL', 'Type the e-mail address to send it to.')
      // For a type other than INVOICE the link is null, and the mail goes out without a way to pay
      // online.
      const mail = { to: recipientEmail, payLink: payLinkOf(call) }
      return email(shop, params.type, params.id, mail)
    }),
    'GET /billing-deliveries': may('billing.read', ({ shop, query }) =>
      deliveries(shop)
        .list({
          where: { documentType: query.documentType, documentId: query.documentId },
          newestFirst: true,
        })
        .filter(
          ({ documentType, documentId }) =>
            documentType !== 'INVOICE' || bills(shop).find(documentId) !== null,
        )
        .map(({ secret: _secret, codeMark: _codeMark, ...delivery }) => delivery),
    ),
    'POST /billing-deliveries/{id}/revoke': may('billing.share', ({ shop, params }) => {
      withdraw(shop, params.id)
    }),
    'GET /invoices': may('billing.read', ({ shop, query }) => {
      // Read from the books: a shop has tens of thousands of paid bills, and few that are not.
      if (query.unpaidOnly === 'true') {
        // This branch goes by contact and search only; the status in the query plays no part in
        // it.
        const open = openBillsFound(shop, query.contactId, query.search)
        // The page is cut after the search, so the pagination counts the bills found and not all
        // the open ones.
        const { items, pagination } = pageOf(query, open)
        // Keyed by bill, so that the amounts are reckoned once for the list and not again for each
        // row of the page.
        const asked = new Map(
          billsAsked(shop, query.contactId).map((bill) => [bill.id, bill.balanceDuePaise]),
        )
        // The whole bill is fetched only for the rows of this page. dueDate and balanceDuePaise
        // come after the spread and replace those of the stored bill with the figures of the open
        // list. A bill that billsAsked leaves out is sent with askedPaise 0: it can take money
        // though its customer is asked for none.
        const sent = items.map(({ id, dueDay: dueDate, balanceDuePaise }) => ({
          ...sentBill(bills(shop).get(id)),
          dueDate,
          // What money can be put on, and what its customer still has to pay: some of it may be on their account.
          balanceDuePaise,
          askedPaise: asked.get(id) ?? 0,
        }))
        return { items: sent, pagination }
      }
      const where = { contactId: query.contactId, status: query.status }
      // Goes by the name as it was written on the bill, while the unpaid list above searches the
      // names that contacts have now. A renamed customer can therefore be found differently in the
      // two.
      const isFound = (bill: Bill) =>
        found(query.search, bill.invoiceNumber, String(bill.buyerSnapshot.displayName))
      // Only a search has to read all the bills that fit the filter, as the match is made in
      // memory; without one, newestPage is handed the store and the filter to get its page.
      const { items, pagination } = query.search?.trim()
        ? pageOf(query, bills(shop).list({ where, newestFirst: true }).filter(isFound))
        : newestPage(query, bills(shop), where)
      return { items: items.map(sentBill), pagination }
    }),
    'GET /invoices/{id}': may('billing.read', ({ shop, params }) => {
      const bill = bills(shop).get(params.id)
      // The returned goods are added only to what is sent. The sums below are reckoned from the
      // bill as it is stored.
      const sent = sentBill(withReturned(shop, bill))
      return {
        ...sent,
        ...notAsked(shop, bill),
        handedInPaise: handedInOn(shop, bill),
        toCustomerPaise: owedForOldItem(shop, bill.id),
        insurer: insurerPaidOn(shop, bill.id),
        editLock: editLockOf(shop, bill),
        engineRates: engineRatesOf(shop, bill),
        draftInsteadId: draftInsteadOf(shop, bill.id),
        onChallan: leftWith(shop, bill),
        hasEwayBill: hasRealEway(shop, bill.id),
      }
    }),
    // The till gave up its payment, and makes another bill: no manager is asked for that.
    'POST /invoices/{id}/withdraw': evenLater('billing.write', (call) => {
      // The state before the change is kept, as the history needs it beside the new one. A bill
      // that is cancelled already is given back unchanged, so a till that repeats its request gets
      // an answer and no second entry. Only an ISSUED bill has to pass the check; a draft goes
      // straight on.
      const before = bills(call.shop).get(call.params.id)
      if (before.status === 'CANCELLED') return before
      if (before.status === 'ISSUED') checkWithdrawable(call.shop, before)
      const reason = 'The payment was given up at the till'
      const after = cancelBill(call.shop, before.id, reason)
      noteVersion(call, 'invoice', 'cancel', after, { before, reason })
      return after
    }),
    'POST /invoices/{id}/cancel': may('billing.cancel', (call) => {
      // The right to cancel is not enough by itself: the role must be owner or admin too.
      call.only('owner', 'admin')
      const { reason: given, sentOverrideReason: override } = call.body(cancelInput)
      const reason = confirmedReason(call, 'cancel', given)
      const before = bills(call.shop).get(call.params.id)
      // Both checks stand before cancelBill, so a refusal leaves the bill untouched. They are
      // skipped for a bill that is cancelled already, so that a repeated request is not refused on
      // their account.
      if (before.status !== 'CANCELLED') {
        checkNothingTaken(call.shop, before.id)
        checkNotBoughtBack(call.shop, before)
      }
      // Asked before the cancellation and kept, since the refusal, the note to the accountant and
      // the history must all go by the same answer.
      const isHeld = hasReachedCustomer(call.shop, 'INVOICE', before.id)
      // The first request for a bill that was sent ends here with canOverride, and the client can
      // repeat it with sentOverrideReason. A text that overrideReasonOk turns down is treated like
      // none.
      if (before.status !== 'CANCELLED' && isHeld && !overrideReasonOk(override)) {
        refuse(
          409,
          'CANCEL_AFTER_SENT',
          'The customer already has this bill. Say why it is cancelled all the same.',
          { canOverride: true },
        )
      }
      const after = cancelBill(call.shop, before.id, reason)
      // On a repeat nothing has changed, so neither the accountant nor the history hears of it a
      // second time.
      if (before.status !== 'CANCELLED') {
        if (isHeld && override) {
          tellAccountant(call.shop, RULE_OVERRIDES.CANCEL_AFTER_SENT, {
            reason: override,
            about: before.invoiceNumber,
          })
        }
        // An override counts only if the customer had the bill. "Wrong rate" and "He agreed" are
        // noted as "Wrong rate · He agreed"; if both are empty the join gives an empty text, which
        // becomes null.
        const reasons = [reason, isHeld ? override : null].filter(Boolean)
        noteVersion(call, 'invoice', 'cancel', after, {
          before,
          reason: reasons.join(' · ') || null,
        })
      }
      return after
    }),
  },

  deeds: {
    'took back a bill whose payment was given up': ['POST /invoices/{id}/withdraw'],
    'changed what prints on bills': ['PUT /billing-deliveries/pdf-template-preferences'],
    'sent a document to a customer': [
      'POST /billing-deliveries/documents/{type}/bulk-pdf',
      'POST /billing-deliveries/documents/{type}/{id}/share-link',
      'POST /billing-deliveries/documents/{type}/{id}/send',
    ],
    'sent a receipt': [
      'POST /payments/{id}/receipt',
      'POST /payments/receipts/{id}/send',
      'POST /payments/receipts/{id}/send-whatsapp',
    ],
    'ended the link to a document': ['POST /billing-deliveries/{id}/revoke'],
  },

  pages: {
    'GET /s/{code}': {
      async begin(call) {
        // The reader is awaited first, and the lookup of the code waits in the function that is
        // returned. That part runs without a pause, so the share is looked up when the page is
        // made and not before the wait.
        const reader = await readerOf(call)
        return () => sharedPage(sharedBy(call.house, call.params.code), reader)
      },
    },
    'GET /s/{code}/pdf': {
      async begin(call) {
        const reader = await readerOf(call)
        return () => sharedFile(sharedBy(call.house, call.params.code), reader)
      },
    },
    // Of an earlier version, and still in the customers' chats.
    'GET /api/v1/billing-deliveries/shared/{shop}/{id}/{secret}': {
      async begin(call) {
        const reader = await readerOf(call)
        // The address carries shop, document and secret separately, so the shop is opened from the
        // path before the share can be looked up in it.
        const { shop, id, secret } = call.params
        return () => sharedPage(sharedBefore(call.house.shop(shop), id, secret), reader)
      },
    },
  },
})

/** The number of the challan on which the goods had left: they stay out with it, whatever becomes of the bill. */
function leftWith(shop: Shop, bill: Saved<Bill>): string | null {
  // Takes the first challan if there are several; with none, id is undefined and the answer is
  // null.
  const [id] = challanOf(shop, bill.id, bill)
  return id ? challans(shop.whole).get(id).challanNumber : null
}

/**
 * What of an open balance its customer is not asked for today, and what they have paid of that on account. If goods come
 * back, such money pays their other debts first. Of a draft, the same of what it will ask for.
 */
function notAsked(shop: Shop, bill: Saved<Bill>) {
  // A draft has no balance yet, so it is first turned into the bill it would become. If 10,000
  // fits on that, 7,000 is to be paid and 500 is on account, 3,500 is not asked for.
  if (bill.status === 'DRAFT') {
    const draft = askedBill(bill)
    const onAccountPaise = onAccountOf(shop, draft)
    return { notAskedPaise: fitsOn(draft) - toPayOn(shop, draft) + onAccountPaise, onAccountPaise }
  }
  // On a bill that takes no money nothing can be open, and the optional sums below are left out
  // altogether.
  if (!takesMoney(bill)) return { notAskedPaise: 0, onAccountPaise: 0 }
  const askedPaise = toAskOn(shop, bill)
  const onAccountPaise = onAccountOf(shop, bill)
  // Who has paid ahead owes nothing on any bill.
  const paidAheadPaise = askedPaise === 0 ? paidAheadBy(shop.whole, bill.contactId) : 0
  // If 31,450 fits on the bill and 5,950 is asked, 25,500 is not asked for; the floor of 0 covers
  // a bill on which more is asked than fits. The advance is the difference that it makes to what
  // is to be paid.
  const told = {
    notAskedPaise: Math.max(0, fitsOn(bill) - askedPaise),
    onAccountPaise,
    advancePaise: toPayWithoutAdvance(shop, bill) - toPayOn(shop, bill),
    paidAheadPaise,
  }
  // The sums below matter only where money on account is involved, so they are not reckoned for
  // other bills.
  if (onAccountPaise === 0) return told
  // Money paid ahead is told separately and must not count twice: 1,000 kept with 400 paid ahead
  // leaves 600. While something is still asked on this bill, paidAheadPaise is 0 and all that is
  // kept counts.
  const keptPaise = Math.max(0, keptOnAccount(shop, bill.contactId) - paidAheadPaise)
  // One sum for both, as phones with older code take it off what goes back.
  const owedElsewherePaise = owedInAllBy(shop.whole, bill.contactId) - askedPaise + keptPaise
  // Spreading false adds nothing, so a sum that is not above 0 is absent from the answer and not
  // sent as 0.
  return {
    ...told,
    ...(keptPaise > 0 && { keptPaise }),
    ...(owedElsewherePaise > 0 && { owedElsewherePaise }),
  }
}

/**
 * Three days of 86,400,000 milliseconds each, the unit in which the clock and Date.parse count.
 */
const WITHDRAWN_WITHIN_MS = 3 * 86_400_000

/**
 * Whoever may not cancel bills takes back only what a till made to be paid at once, and nobody paid. A customer who holds
 * the bill has paid for it, whatever was booked. A till without a connection sends bill and withdrawal together, so
 * its days count from when the bill came in.
 */
function checkWithdrawable(shop: Shop, bill: Saved<Bill>): void {
  const { id, createdAt, untilPaid, paidPaise, creditedPaise } = bill
  // Money comes first: a bill that is both paid and too old is refused as BILL_PAID, which tells
  // the till more than BILL_STANDS would. A credit counts like a payment.
  if (paidPaise > 0 || creditedPaise > 0) {
    refuse(409, 'BILL_PAID', 'This bill has been paid. It stays.')
  }
  // The comparison is strict, so a bill that came in exactly three days ago can still be
  // withdrawn.
  const isOld = shop.db.now() - Date.parse(createdAt) > WITHDRAWN_WITHIN_MS
  // All three must hold for a withdrawal: made to be paid at once, recent, and not yet with the
  // customer. The deliveries are asked last, and only if the first two have not decided it.
  if (!untilPaid || isOld || hasReachedCustomer(shop, 'INVOICE', id)) {
    refuse(409, 'BILL_STANDS', 'This bill stands. Only a cancellation takes it back.')
  }
}
