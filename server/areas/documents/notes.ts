/*
 * Answers the requests for credit notes: listing, drafting, changing, issuing, cancelling a draft
 * and paying money back. The handlers stand behind the right named in may and leave the sums and
 * the writing to the core functions. Apart from the pay-back routes, a note leaves here through
 * sent, which adds what a form needs. An issued note can still be changed, but then a reason is
 * taken first and a version is kept afterwards.
 */
import { z } from 'zod'
import { keepInBooks } from '../../core/books/books'
import { confirmedReason } from '../../core/settings/confirmed'
import { checkSeen } from '../../core/changes/edits'
import { noteVersion } from '../../core/changes/history'
import { creditNoteSource } from '../../core/notes/books'
import { noteLockOf } from '../../core/notes/noteLock'
import { CREDIT_INDEX, type CreditNote, creditNotes } from '../../core/notes/creditNotes'
import {
  cancelCreditDraft,
  changeCredit,
  draftCredit,
  issueCredit,
} from '../../core/notes/issueCredit'
import { creditNoteOnPaper } from '../../core/notes/paper'
import { checkOwed, payBackOf, settle } from '../../core/notes/payBack'
import { putOnPaper } from '../../core/papers/documents'
import { area } from '../../frame/area'
import { paise, quantity, text } from '../../frame/input'
import { pageOf } from '../../frame/pages'
import type { Saved } from '../../frame/records'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

// Both registrations run when the module is first imported, before a request is answered.
keepInBooks(creditNoteSource)
putOnPaper('CREDIT_NOTE', creditNoteOnPaper)

/**
 * POST and PATCH share this shape. The bill is not in it: POST adds originalInvoiceId, so a PATCH
 * has no field that moves a note to another bill. A typed amount is at least 1 paisa.
 */
const content = z.object({
  reason: text(120),
  lines: z
    .array(
      z.object({
        originalInvoiceLineId: z.string(),
        quantity,
        amountPaise: paise.min(1).nullish(),
        description: z.string().max(500).nullish(),
        serialNumbers: z.array(z.string().max(60)).max(1000).nullish(),
      }),
    )
    .min(1, 'Enter how many came back on at least one item.')
    .max(1000),
})

/**
 * The date goes out twice, as noteDate and as creditNoteDate. The lock is worked out anew for each
 * answer and is not part of the saved note.
 */
const sent = (shop: Shop, note: Saved<CreditNote>) => ({
  ...note,
  creditNoteDate: note.noteDate,
  editLock: noteLockOf(shop, note),
})

export const answers = area({
  tables: CREDIT_INDEX,

  answers: {
    'GET /credit-notes': may('billing.read', ({ shop, query }) => {
      const { status, originalInvoiceId, contactId } = query
      const where = { status, originalInvoiceId, contactId }
      const { items, pagination } = pageOf(
        query,
        creditNotes(shop).list({ where, newestFirst: true }),
      )
      return { items: items.map((note) => sent(shop, note)), pagination }
    }),
    'POST /credit-notes': may('billing.adjust', ({ shop, body }) =>
      sent(shop, draftCredit(shop, body(content.extend({ originalInvoiceId: z.string() })))),
    ),
    'GET /credit-notes/{id}': may('billing.read', ({ shop, params }) =>
      sent(shop, creditNotes(shop).get(params.id)),
    ),
    'PATCH /credit-notes/{id}': may('billing.adjust', (call) => {
      const { shop, params, body, header } = call
      const changes = body(content)
      const before = creditNotes(shop).get(params.id)
      // This has to come before changeCredit, which gives the note a newer state to compare with.
      checkSeen(shop, creditNotes(shop), before.id, header('X-Base-Version'))
      const isIssued = before.status === 'ISSUED'
      // The status is read before the change, and the reason is taken before anything is written.
      // A draft needs neither reason nor version.
      const reason = isIssued ? confirmedReason(call, 'edit') : null
      const after = changeCredit(shop, before.id, changes)
      if (isIssued) noteVersion(call, 'credit_note', 'edit', after, { before, reason })
      return sent(shop, after)
    }),
    'POST /credit-notes/{id}/issue': may('billing.adjust', ({ shop, params, header }) => {
      // A second press on an issued note skips the version check, because the form still holds the
      // version from before the issue.
      if (creditNotes(shop).get(params.id).status !== 'ISSUED') {
        checkSeen(shop, creditNotes(shop), params.id, header('X-Base-Version'))
      }
      return sent(shop, issueCredit(shop, params.id))
    }),
    'POST /credit-notes/{id}/cancel': may('billing.adjust', ({ shop, params }) =>
      sent(shop, cancelCreditDraft(shop, params.id)),
    ),

    'GET /credit-notes/{id}/pay-back': may('billing.read', ({ shop, params }) =>
      payBackOf(shop, creditNotes(shop).get(params.id)),
    ),
    'POST /credit-notes/{id}/pay-back': may('billing.refund', ({ shop, params, body }) => {
      const { source, bankAccountId, amountPaise } = body(
        z.object({
          source: z.enum(['CASH', 'UPI', 'BANK']),
          bankAccountId: z.string().nullish(),
          amountPaise: paise.min(1).nullish(),
        }),
      )
      const note = creditNotes(shop).get(params.id)
      // The result is not used, so checkOwed can stop a payment only by throwing, and must do so
      // before settle.
      checkOwed(shop, note, amountPaise)
      const way = { source, bankAccountId: bankAccountId ?? null }
      settle(shop, note, way, amountPaise ?? undefined)
      return payBackOf(shop, note)
    }),
  },

  deeds: {
    'started a credit note': ['POST /credit-notes'],
    'changed a credit note': ['PATCH /credit-notes/{id}'],
    'issued a credit note': ['POST /credit-notes/{id}/issue'],
    'cancelled a credit note': ['POST /credit-notes/{id}/cancel'],
    'paid a customer back': ['POST /credit-notes/{id}/pay-back'],
  },
})
