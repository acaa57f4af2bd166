/*
 * Makes 300 rounds of random writes to an in-memory database while lists, pairs of columns and
 * totals are observed, then compares what the observers were last told with a fresh read of the
 * same query. The observers note their answers in `lists`, `totals` and `growing`, which the
 * checks at the end of a round read. The rolls share one seeded state, so adding or removing a
 * single `roll` shifts those after it and changes the rest of the run.
 */
import { expect, it } from 'vitest'
import {
  atLeast,
  below,
  eq,
  like,
  notEq,
  oneOf,
  or,
  skip,
  sortBy,
  take,
  type Clause,
  type Condition,
} from '../clauses'
import { openSqlite } from '../drivers/sqlite.node'
import { openDatabase } from '../openDatabase'

/** The same numbers on every run, so that a failure can be looked at again. */
function dice(seed: number): (sides: number) => number {
  let state = seed
  return (sides) => {
    // `>>> 0` keeps the state between 0 and 2 ** 32 - 1, so the quotient stays below 1 and
    // `dice(7)(6)` gives 0 to 5.
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0
    return Math.floor((state / 2 ** 32) * sides)
  }
}

const QUERIES: Clause<'customers'>[][] = [
  [],
  [eq('type', 'a')],
  [eq('type', 'a'), sortBy('name'), take(3)],
  [eq('type', null), sortBy('phone', 'falling'), sortBy('name')],
  [notEq('deleted_at', null), eq('name', 'b')],
  [oneOf('type', ['a', null]), like('name', '%B%'), take(2)],
  [or(eq('phone', 'c'), eq('type', 'b')), sortBy('name', 'falling')],
  [atLeast('deleted_at', 1), below('deleted_at', 2)],
  [notEq('type', 'a'), sortBy('name'), skip(2), take(2)],
]

const COUNTED: Condition<'customers'>[][] = [[], [eq('type', 'a')], [below('deleted_at', 2)]]

/** Groups come in no order. */
const textOf = (answer: unknown): string =>
  JSON.stringify(
    answer instanceof Map ? Array.from(answer, (entry) => JSON.stringify(entry)).sort() : answer,
  )

it('every open list stays what a new read gives, and is told only what is new', async () => {
  const roll = dice(7)
  const db = openDatabase(openSqlite(':memory:'))
  const customers = db.collection('customers')
  // The last two texts sort differently by UTF-16 unit and by character: the emoji begins with
  // D83D, below FF21, yet its number 1F600 is above it. `b` and `B` try the case rules of `like`
  // and `eq`.
  const letter = () => ['a', 'b', 'B', '\u{1F600}', '\uFF21', null][roll(6)] ?? null
  const values = () => ({
    [['type', 'name', 'phone', 'email'][roll(4)] ?? 'name']: letter() ?? '',
    type: roll(3) === 0 ? null : letter(),
    deleted_at: roll(2) === 0 ? null : roll(3),
    credit_limit_paise: roll(4) === 0 ? null : roll(100),
  })

  const lists = QUERIES.map((clauses) => {
    const list = { clauses, ids: '', repeats: 0, names: '' }
    const query = customers.query(...clauses)
    query.observe((records) => {
      const ids = records.map(({ id }) => id).join()
      if (ids === list.ids && ids !== '') list.repeats++
      list.ids = ids
    })
    // Names and phones can change while the ids stay the same, which the observer above would not
    // show.
    query.observeColumns(['name', 'phone'], (records) => {
      list.names = records.map(({ name, phone }) => `${name}/${phone}`).join()
    })
    return list
  })

  const totals = COUNTED.flatMap((conditions) => {
    const query = customers.query(...conditions)
    return [
      query.total('credit_limit_paise', 'deleted_at'),
      query.totalsBy('type', 'credit_limit_paise'),
      query.totalsBy('deleted_at'),
    ].map((question) => {
      const watched = { question, told: '' }
      question.observe((answer: unknown) => (watched.told = textOf(answer)))
      return watched
    })
  })

  const growing = { most: 1, ids: '', leave: () => {} }
  const grown = () => customers.query(notEq('type', 'a'), sortBy('name'), take(growing.most))
  const grow = () => {
    // The old observer leaves first, or it would go on writing ids of another length into
    // `growing`.
    growing.leave()
    growing.most = 1 + roll(8)
    growing.leave = grown().observe((records) => {
      growing.ids = records.map(({ id }) => id).join()
    })
  }

  grow()

  for (let step = 0; step < 300; step++) {
    if (roll(3) === 0) grow()
    // About one write in ten throws after making its changes; the lists must still equal a fresh
    // read.
    const refused = roll(10) === 0
    const work = db.write(async (block) => {
      if (roll(60) === 0) block.reset()
      for (let change = roll(4); change >= 0; change--) {
        const all = await customers.query().fetch()
        // Three rolls lie past the end and create a record: with 5 records, 5 to 7 do. An empty
        // table thus always gets one.
        const one = all[roll(all.length + 3)]
        if (!one) customers.create(values())
        else if (roll(3) === 0) one.deletePermanently()
        else one.update(values())
      }
      // A page of the server's records.
      for (let more = roll(60) === 0 ? 70 : 0; more > 0; more--) customers.create(values())
      if (refused) throw new Error('refused')
    })
    // The write has not been awaited yet, so a list may be opened while it is still going on.
    if (roll(4) === 0) grow()
    await work.catch(() => undefined)
    // Some changes come while a list is still being read again.
    if (roll(3) === 0) continue
    await customers.query().fetchSaved()
    for (const list of lists) {
      const now = await customers.query(...list.clauses).fetch()
      expect([step, list.clauses, list.ids]).toEqual([
        step,
        list.clauses,
        now.map(({ id }) => id).join(),
      ])
      expect(list.names).toBe(now.map(({ name, phone }) => `${name}/${phone}`).join())
    }
    const long = await grown().fetch()
    expect([step, growing.ids]).toEqual([step, long.map(({ id }) => id).join()])
    for (const { question, told } of totals) {
      expect([step, question.key, told]).toEqual([
        step,
        question.key,
        textOf(await question.fetch()),
      ])
    }
  }
  expect(lists.map(({ repeats }) => repeats)).toEqual(lists.map(() => 0))
})
