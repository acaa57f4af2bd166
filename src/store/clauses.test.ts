/*
 * Holds each condition to one meaning in two places: the SQL that a query runs and the `matcher`
 * that judges rows in memory. The first test writes the four rows and runs every case through
 * both. The sorting test reads the same rows from the shared database, so it depends on the first
 * having run.
 */
import { describe, expect, it } from 'vitest'
import {
  atLeast,
  below,
  eq,
  like,
  notEq,
  notLike,
  oneOf,
  or,
  skip,
  sortBy,
  take,
  type Condition,
} from './clauses'
import { openSqlite } from './drivers/sqlite.node'
import { matcher } from './engine/matcher'
import { openDatabase } from './openDatabase'

const db = openDatabase(openSqlite(':memory:'))
const products = db.collection('products')

/**
 * Between them the rows hold null, an empty string, zero, a flag that is unset, and names with
 * `%`, `_`, a backslash and a capital beyond A to Z, so each case can tell these apart.
 */
const ROWS = [
  { id: 'a', name: 'Basmati Rice', barcode: null, cess_rate_bps: 100, tracks_batches: true },
  { id: 'b', name: 'basmati 100% pure_', barcode: '', cess_rate_bps: null, tracks_batches: false },
  { id: 'c', name: 'ÉCLAIR', barcode: '890', cess_rate_bps: 0, tracks_batches: null },
  { id: 'd', name: String.raw`rice\bran`, barcode: '891', cess_rate_bps: 0, tracks_batches: true },
]

/**
 * Each case is a label, conditions that must all hold, and the ids expected, joined in the order
 * the rows were created. For example, `below` 100 gives `cd`: `a` has exactly 100 and `b` has
 * null.
 */
const CASES: [string, Condition<'products'>[], string][] = [
  ['null matches only null', [eq('barcode', null)], 'a'],
  ['a value matches no null', [eq('cess_rate_bps', 0)], 'cd'],
  ['a flag', [eq('tracks_batches', true)], 'ad'],
  ['what differs, empty values too', [notEq('tracks_batches', true)], 'bc'],
  ['what is not null', [notEq('barcode', null)], 'bcd'],
  ['one of', [oneOf('barcode', ['890', '', 'x'])], 'bc'],
  ['one of, null among them', [oneOf('barcode', ['891', null])], 'ad'],
  ['one of none', [oneOf('id', [])], ''],
  ['one of flags', [oneOf('tracks_batches', [true, null])], 'acd'],
  ['a part, whatever its case', [like('name', '%RICE%')], 'ad'],
  ['a start', [like('name', 'basmati%')], 'ab'],
  ['an end', [like('name', '%e_')], 'b'],
  ['the whole', [like('name', 'basmati rice')], 'a'],
  ['parts in their order', [like('name', 'b%t%r%')], 'ab'],
  ['parts that would overlap', [like('name', 'basmati rice%rice')], ''],
  ['a backslash is itself', [like('name', String.raw`%e\b%`)], 'd'],
  ['letters beyond A to Z keep their case', [like('name', 'éclair')], ''],
  ['a pattern finds no empty column', [like('barcode', '%')], 'bcd'],
  ['whatever does not fit, empty values too', [notLike('barcode', '%9%')], 'ab'],
  ['from a number on, nothing empty', [atLeast('cess_rate_bps', 0)], 'acd'],
  ['up to a number, without it', [below('cess_rate_bps', 100)], 'cd'],
  ['either', [or(eq('id', 'a'), eq('barcode', '891'))], 'ad'],
  ['either of none', [or()], ''],
  ['all of several', [eq('tracks_batches', true), like('name', '%i%'), notEq('id', 'a')], 'd'],
]

describe('conditions', () => {
  it('mean the same to SQLite and to the judge of changes', async () => {
    await db.write(() => {
      for (const row of ROWS) products.create(row)
    })
    // Rows are read back instead of using `ROWS`, so the matcher judges them as the database
    // returns them.
    const rows = (await products.query().fetch()).map(({ raw }) => raw)
    for (const [what, conditions, ids] of CASES) {
      const found = await products.query(...conditions).fetch()
      // The label is compared along with the ids so that a failure names its case.
      expect([what, found.map(({ id }) => id).join('')]).toEqual([what, ids])
      const judged = rows.filter(matcher(conditions))
      expect([what, judged.map(({ id }) => id).join('')]).toEqual([what, ids])
    }
  })

  it('sort in the order given, then by age, and take the first', async () => {
    const ids = async (...clauses: Parameters<typeof products.query>) =>
      (await products.query(...clauses).fetch()).map(({ id }) => id).join('')
    // 100 comes first, then `c` and `d` tie at 0 and are ordered by barcode, 890 before 891; the
    // null of `b` comes last when falling.
    expect(await ids(sortBy('cess_rate_bps', 'falling'), sortBy('barcode'))).toBe('acdb')
    // No row was given a unit, so all tie and the order of creation decides.
    expect(await ids(sortBy('unit'))).toBe('abcd')
    expect(await ids(sortBy('barcode', 'falling'), take(2))).toBe('dc')
    // The count respects `take`: 3, although four rows exist.
    expect(await products.query(take(3)).count()).toBe(3)
    expect(await ids(sortBy('id'), skip(1), take(2))).toBe('bc')
    // SQLite allows OFFSET only after a LIMIT, so `skip` without `take` is a case of its own.
    expect(await ids(skip(3))).toBe('d')
  })

  it('never carry a column that the schema lacks into a statement', () => {
    // The cast gets the name past the compiler, so only the check at run time can stop it. Column
    // names cannot be bound as parameters, and the quote in this one would end a quoted name
    // early.
    const column = 'name" OR 1=1 --' as 'name'
    expect(() => products.query(eq(column, '')).observe(() => undefined)).toThrow('no column')
  })
})
