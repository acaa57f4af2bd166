/*
 * Pins down the rules between a bank statement and the books: which column must still be picked,
 * what survives a change of money columns, what body a bank line is saved with, and which entries
 * are offered for it. The rules are called directly on small made-up values, with no server or
 * screen.
 */
import { expect, it } from 'vitest'
import type { LineDraft, StatementMapping } from '../client'
import { candidatesFor } from './candidatesFor'
import { lineDraftBody, startLine } from './lineDraftBody'
import { mappingProblem, startingMapping, withAmountMode } from './statementMapping'

// The cases follow the order in which the columns are asked for. Column 0 counts as picked, so
// `credit: 0` is enough for the money and gives null.
it.each<[Partial<StatementMapping>, string | null]>([
  [{}, 'date'],
  [{ date: 0 }, 'narration'],
  [{ date: 0, narration: 1 }, 'money'],
  [{ date: 0, narration: 1, credit: 0 }, null],
  [{ date: 0, narration: 1, amount: 3 }, null],
])('of the columns %j the next to pick is %j', (picked, next) =>
  expect(mappingProblem({ ...startingMapping({ headerRow: 2 }), ...picked })).toBe(next),
)

it('forgets the columns of the other way to write money', () => {
  const mapping = { headerRow: 0, date: 0, narration: 1, debit: 2, credit: 3 }
  expect(withAmountMode(mapping, true)).toMatchObject({ debit: null, credit: null })
  expect(withAmountMode({ ...mapping, amount: 4 }, false)).toMatchObject({ amount: null, debit: 2 })
})

it('keeps the party of a bank line only while its name stands there', () => {
  const draft: LineDraft = {
    kind: 'receipt',
    reading: { kind: 'bill' },
    amountPaise: 500,
    date: '2026-06-01',
    narration: 'NEFT',
    contactId: 'kiran',
    contactName: 'Kiran',
    invoiceId: 'bill',
  }
  const form = startLine(draft)
  const bodyOf = (changes: object, of = draft) => lineDraftBody(of, { ...form, ...changes })
  expect(bodyOf({ name: ' Kiran ' })).toEqual({
    kind: 'receipt',
    contactId: 'kiran',
    notes: 'NEFT',
    invoiceId: 'bill',
  })
  // Another name drops `contactId`, with `isAsRead` off the invoice goes too, and an emptied note
  // is left out of the body.
  expect(bodyOf({ name: 'Ravi', note: '', isAsRead: false })).toEqual({
    kind: 'receipt',
    payerName: 'Ravi',
  })
  expect(bodyOf({ name: ' ', category: ' Rent ' }, { ...draft, kind: 'expense' })).toEqual({
    kind: 'expense',
    category: 'Rent',
    notes: 'NEFT',
  })
})

it('offers for a bank line what can be a part of it, those of its days first', () => {
  const entry = (id: string, date: string, inPaise: number, outPaise = 0) => ({
    id,
    date,
    inPaise,
    outPaise,
    kind: 'payment',
    description: '',
  })
  const book = [
    entry('late', '2026-06-20', 300),
    entry('paid', '2026-06-10', 0, 500),
    entry('more', '2026-06-10', 501),
    entry('near', '2026-06-09', 500),
  ]
  const line = { txnDate: '2026-06-10', creditPaise: 500, debitPaise: 0 }
  // 'paid' went out while the line came in, and 501 is more than the line's 500. 'near' is one day
  // off and 'late' ten, so 'near' leads although it stands last in the book.
  expect(candidatesFor(line, book).map(({ id }) => id)).toEqual(['near', 'late'])
})
