/*
 * Answers the calls that bring a bank statement into a money account and then settle its lines.
 * For preview and import, sheetIn runs first and what it gives reaches the handler as rows. Import
 * keeps the chosen mapping and header cells on the account as statementFormat, and preview hands
 * that back to previewOf, so one statement's choice serves the next. After that a line is worked
 * on by its lineId: matched, unmatched, ignored or posted. The deeds at the end repeat the route
 * strings, so a route renamed above must be renamed there too.
 */
import { createHash } from 'node:crypto'
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { STATEMENT_MAX_BYTES } from '#/books/banking/rules/statementMapping'
import { moneyAccounts } from '../../core/banking/accounts'
import { bankReconciliation } from '../../core/banking/brs'
import { statementOf } from '../../core/banking/ledger'
import { draftOf } from '../../core/banking/lineDraft'
import { olderAnswers, party, saidByOlder, toldToOlder } from '../../core/banking/olderPhones'
import { postLine } from '../../core/banking/postLine'
import {
  ignore,
  lineOf,
  matchEntries,
  reconciliationOf,
  suggestionsFor,
  unmatch,
} from '../../core/banking/reconcile'
import { linesIn, previewOf } from '../../core/banking/statementFile'
import { takeLines } from '../../core/banking/statementLines'
import { daysAsked } from '../../core/figures/periods'
import { readApart } from '../../core/reading/readApart'
import { area, type UploadedFile } from '../../frame/area'
import { day, readInput, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import { may } from '../../frame/rights'

const USUAL_DAYS = 30

/**
 * Null and a missing key are both taken, for a statement that has no such column. Zero is a real
 * column, the first, so test for null and not for falsehood.
 */
const column = z.int().min(0).max(500).nullish()
/**
 * headerRow is an index into the rows as read, counted from 0. Date and narration are the two
 * columns that a mapping cannot do without.
 */
const mapping = z.object({
  headerRow: z.int().min(0).max(50_000),
  date: z.int().min(0, 'Pick the Date column.'),
  narration: z.int().min(0, 'Pick the Narration column.'),
  reference: column,
  balance: column,
  debit: column,
  credit: column,
  amount: column,
  drCr: column,
  dateFormat: z.enum(['DMY', 'MDY', 'YMD']).optional(),
})

const line = z.object({ lineId: z.string() })
// As many as there are: one line pays all that came by UPI on a day.
const entries = z.array(z.object({ kind: z.string(), id: z.string() })).min(1)

/**
 * The kind decides which id must come along: bounced without a chequeId is refused by the schema,
 * while cards needs nothing more.
 */
const settles = z.discriminatedUnion('kind', [
  z.object({ kind: z.literal('cards') }),
  z.object({ kind: z.literal('bounced'), chequeId: z.string() }),
  z.object({ kind: z.literal('failed'), wentLineId: z.string() }),
  z.object({ kind: z.literal('loan'), loanId: z.string() }),
  z.object({ kind: z.literal('debts'), to: party }),
  z.object({ kind: z.literal('refund'), from: party }),
])

/**
 * Of the fields added here only kind must be sent. What older phones say comes in through
 * olderAnswers and is turned by saidByOlder before postLine gets it.
 */
const draft = olderAnswers.extend({
  kind: z.enum(['receipt', 'expense']),
  contactId: z.string().optional(),
  payerName: text(191).optional(),
  category: text(80).optional(),
  notes: text().optional(),
  invoiceId: z.string().optional(),
  settles: settles.optional(),
  otherAccountId: z.string().optional(),
})

async function sheetIn({ file }: Record<string, UploadedFile>): Promise<string[][]> {
  if (!file) return refuse(400, 'NO_FILE', 'Choose the statement file first.')
  // The size is checked before the sheet is read, so that no work goes into a file over the limit.
  // A file of exactly the limit passes.
  if (file.bytes.length > STATEMENT_MAX_BYTES) {
    refuse(
      413,
      'TOO_LARGE',
      'That file is bigger than 5 MB. Download a shorter period from the bank.',
    )
  }
  return readApart('sheet', file.bytes)
}

/**
 * Broken JSON becomes null, which the mapping schema refuses like any other wrong input, instead
 * of a SyntaxError coming out of the handler.
 */
function parsed(json: string): unknown {
  try {
    return JSON.parse(json)
  } catch {
    return null
  }
}

export const answers = area({
  module: 'banking',
  answers: {
    'GET /bank-accounts/{id}/statement': may(
      'banking.read',
      ({ shop: { whole }, params, query }) => {
        const today = indiaDay(whole.db.now())
        // An empty from counts as missing. With both ends counted, 1 - 30 gives 30 days: on 30
        // June the statement starts on 1 June.
        const from = query.from || (addDays(today, 1 - USUAL_DAYS) ?? today)
        const days = daysAsked({ from, to: query.to || today }, whole.db.now())
        return statementOf(whole, params.id, days)
      },
    ),
    'POST /bank-accounts/{id}/statements/preview': may(
      'banking.write',
      ({ files }) => sheetIn(files),
      ({ shop, params, files }, rows) =>
        previewOf(
          files['file']?.name ?? '',
          rows,
          moneyAccounts(shop).get(params.id).statementFormat,
        ),
    ),
    'POST /bank-accounts/{id}/statements/import': may(
      'banking.write',
      ({ files }) => sheetIn(files),
      ({ shop: { whole }, params: { id }, body }, rows) => {
        // The mapping comes beside the file as JSON in a text field, so it is checked twice: first
        // as a string, then for its shape.
        const chosen = readInput(mapping, parsed(body(z.object({ mapping: z.string() })).mapping))
        const isCard = moneyAccounts(whole).get(id).type === 'CREDIT_CARD'
        // The key is made from the cells as read, not from the bytes or the mapping: the same rows
        // give the same key even when other columns are picked.
        const fileKey = createHash('sha256').update(JSON.stringify(rows)).digest('base64url')
        const taken = takeLines(whole, id, linesIn(rows, chosen, isCard), fileKey)
        // Comes after takeLines, so a mapping with which the import threw is not remembered. A
        // headerRow past the last row leaves the headers empty.
        moneyAccounts(whole).change(id, {
          statementFormat: { mapping: chosen, headers: rows[chosen.headerRow] ?? [] },
        })
        // Asked for after the lines are taken in, so that the new ones can be among the
        // suggestions.
        return { ...taken, autoMatchSuggestions: suggestionsFor(whole, id) }
      },
    ),

    'GET /bank-accounts/{id}/reconciliation': may(
      'banking.read',
      ({ shop: { whole }, params }) => reconciliationOf(whole, params.id),
      (_, found) => found,
    ),
    'POST /bank-accounts/{id}/reconciliation/match': may(
      'banking.write',
      ({ shop: { whole }, params, body }) => {
        const sent = body(line.extend({ entries }))
        return matchEntries(whole, params.id, sent.lineId, sent.entries)
      },
    ),
    'POST /bank-accounts/{id}/reconciliation/unmatch': may(
      'banking.write',
      ({ shop: { whole }, params, body }) => unmatch(whole, params.id, body(line).lineId),
    ),
    'POST /bank-accounts/{id}/reconciliation/ignore': may(
      'banking.write',
      ({ shop: { whole }, params, body }) => {
        // The wanted state is sent, not a flip of the present one, so a call that is repeated asks
        // for the same thing.
        const { lineId, ignored } = body(line.extend({ ignored: z.boolean() }))
        return ignore(whole, params.id, lineId, ignored)
      },
    ),
    'GET /bank-accounts/{id}/reconciliation/lines/{lineId}/draft': may(
      'banking.read',
      ({ shop: { whole }, params, query }) =>
        toldToOlder(draftOf(whole, lineOf(whole, params.id, params.lineId), query.contactId)),
    ),
    'POST /bank-accounts/{id}/reconciliation/lines/{lineId}/post': may(
      'banking.write',
      ({ shop: { whole }, params, body }) =>
        postLine(whole, params.id, params.lineId, saidByOlder(body(draft))),
    ),
    'GET /bank-accounts/{id}/brs': may(
      'banking.read',
      ({ shop: { whole }, params, query }) =>
        bankReconciliation(
          whole,
          params.id,
          query.asOf ? readInput(day, query.asOf) : indiaDay(whole.db.now()),
        ),
      (_, found) => found,
    ),
  },

  deeds: {
    'brought in a bank statement': ['POST /bank-accounts/{id}/statements/import'],
    'matched the bank statement': [
      'POST /bank-accounts/{id}/reconciliation/match',
      'POST /bank-accounts/{id}/reconciliation/unmatch',
      'POST /bank-accounts/{id}/reconciliation/ignore',
      'POST /bank-accounts/{id}/reconciliation/lines/{lineId}/post',
    ],
  },
})
