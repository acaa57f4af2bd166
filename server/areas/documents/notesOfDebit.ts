/*
 * Answers the requests for sales debit notes, which charge a customer more for lines of an earlier
 * bill. A note is drafted against one bill, may be changed, and is then issued or, as a draft,
 * cancelled. The core functions do the work; the handlers check rights, input and the version that
 * the form began with. There is no pay-back here, since these notes ask for money.
 */
import { z } from 'zod'
import { keepInBooks } from '../../core/books/books'
import { confirmedReason } from '../../core/settings/confirmed'
import { checkSeen } from '../../core/changes/edits'
import { noteVersion } from '../../core/changes/history'
import { salesDebitNoteSource } from '../../core/notes/books'
import { noteLockOf } from '../../core/notes/noteLock'
import { type SalesDebitNote, salesDebitNotes } from '../../core/notes/debitNotes'
import { cancelDebitDraft, changeDebit, draftDebit, issueDebit } from '../../core/notes/issueDebit'
import { debitNoteOnPaper } from '../../core/notes/paper'
import { putOnPaper } from '../../core/papers/documents'
import { area } from '../../frame/area'
import { paise, quantity, text } from '../../frame/input'
import { pageOf } from '../../frame/pages'
import type { Saved } from '../../frame/records'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

// Importing the module is what makes these notes known to the books and to the printed papers.
keepInBooks(salesDebitNoteSource)
putOnPaper('SALES_DEBIT_NOTE', debitNoteOnPaper)

/**
 * The extra is per unit and at least 1 paisa, so a line that adds nothing is refused. The quantity
 * may be left out. The bill is added by POST alone and is no part of a change.
 */
const content = z.object({
  reason: text(500),
  lines: z
    .array(
      z.object({
        originalInvoiceLineId: z.string(),
        additionalUnitPricePaise: paise.min(1),
        quantity: quantity.nullish(),
        description: z.string().max(500).nullish(),
      }),
    )
    .min(1, 'Enter an extra amount on at least one item.')
    .max(1000),
})

/**
 * The saved note keeps noteDate; debitNoteDate is the same value under a second name for the
 * client.
 */
const sent = (shop: Shop, note: Saved<SalesDebitNote>) => ({
  ...note,
  debitNoteDate: note.noteDate,
  editLock: noteLockOf(shop, note),
})

export const answers = area({
  answers: {
    'GET /sales-debit-notes': may('billing.read', ({ shop, query }) => {
      const { status, originalInvoiceId, contactId } = query
      const where = { status, originalInvoiceId, contactId }
      const { items, pagination } = pageOf(
        query,
        salesDebitNotes(shop).list({ where, newestFirst: true }),
      )
      return { items: items.map((note) => sent(shop, note)), pagination }
    }),
    'POST /sales-debit-notes': may('billing.adjust', ({ shop, body }) =>
      sent(shop, draftDebit(shop, body(content.extend({ originalInvoiceId: z.string() })))),
    ),
    'GET /sales-debit-notes/{id}': may('billing.read', ({ shop, params }) =>
      sent(shop, salesDebitNotes(shop).get(params.id)),
    ),
    'PATCH /sales-debit-notes/{id}': may('billing.adjust', (call) => {
      const { shop, params, body, header } = call
      const changes = body(content)
      const before = salesDebitNotes(shop).get(params.id)
      // A form that began with an older version has to be stopped here, before changeDebit writes
      // over what was saved since.
      checkSeen(shop, salesDebitNotes(shop), before.id, header('X-Base-Version'))
      const isIssued = before.status === 'ISSUED'
      // An issued note is already with the customer, so its change takes a reason, and noteVersion
      // gets the state before and after. That is why before is read ahead of the change.
      const reason = isIssued ? confirmedReason(call, 'edit') : null
      const after = changeDebit(shop, before.id, changes)
      if (isIssued) noteVersion(call, 'sales_debit_note', 'edit', after, { before, reason })
      return sent(shop, after)
    }),
    'POST /sales-debit-notes/{id}/issue': may('billing.adjust', ({ shop, params, header }) => {
      // Only a note that is not issued yet is compared with the version in the header. A repeated
      // press goes straight on to issueDebit.
      if (salesDebitNotes(shop).get(params.id).status !== 'ISSUED') {
        checkSeen(shop, salesDebitNotes(shop), params.id, header('X-Base-Version'))
      }
      return sent(shop, issueDebit(shop, params.id))
    }),
    'POST /sales-debit-notes/{id}/cancel': may('billing.adjust', ({ shop, params }) =>
      sent(shop, cancelDebitDraft(shop, params.id)),
    ),
  },

  deeds: {
    'started a debit note': ['POST /sales-debit-notes'],
    'changed a debit note': ['PATCH /sales-debit-notes/{id}'],
    'issued a debit note': ['POST /sales-debit-notes/{id}/issue'],
    'cancelled a debit note': ['POST /sales-debit-notes/{id}/cancel'],
  },
})
