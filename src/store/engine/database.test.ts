/*
 * Runs the store against a real SQLite database in memory, opened anew for each test and shared
 * through `driver` and `db`. Most tests write through `db.write`, then read back what was saved,
 * or count the driver's calls to see what it cost. The small helpers work on customers: `add` has
 * to stand inside a write block, while `names` also works outside one. Observers are told some
 * time after a write, so the tests wait for a later read before they look at what was told.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { eq, sortBy } from '../clauses'
import { openSqlite } from '../drivers/sqlite.node'
import { openDatabase } from '../openDatabase'
import type { Database } from './Database'
import type { Driver } from './driver'

let driver: Driver
let db: Database

beforeEach(async () => {
  driver = await openSqlite(':memory:')
  db = openDatabase(driver)
})
afterEach(() => db.close())

/**
 * The query names no order, yet several tests expect the names in the order in which they were
 * added.
 */
const names = async () => (await db.collection('customers').query().fetch()).map((c) => c.name)
const add = (name: string) => db.collection('customers').create({ name })

describe('a write block', () => {
  it('saves a bill with its lines, or nothing of it', async () => {
    const bill = (lines: number) =>
      db.write(async () => {
        const { id } = db.collection('invoices').create({ total_paise: 100 })
        // A read in between must see the bill, and must not save it early.
        expect((await db.collection('invoices').find(id)).totalPaise).toBe(100)
        for (let i = 0; i < lines; i++) {
          db.collection('invoice_lines').create({ id: `line ${i % 2}`, invoice_id: id })
        }
      })
    await expect(bill(3)).rejects.toThrow('line 0')
    // The read inside the block had already sent the bill to SQLite, so the count is 0 only
    // because the transaction was rolled back.
    expect(await db.collection('invoices').query().count()).toBe(0)
    await bill(2)
    expect(await db.collection('invoices').query().count()).toBe(1)
    // SQLite itself refuses this one: the line's id is taken.
    await expect(bill(1)).rejects.toThrow('UNIQUE')
    // A new block knows nothing of the ids that earlier ones saved, so here `create` passes and
    // the error comes when the block commits. The bill of that block goes back with its line:
    // still one bill and two lines.
    expect(await db.collection('invoices').query().count()).toBe(1)
    expect(await db.collection('invoice_lines').query().count()).toBe(2)
  })

  it('runs alone, in the order asked, and the next goes on after a refused one', async () => {
    const order: string[] = []
    // The block named first waits longest. Were they to run side by side, c would end before a,
    // and the order below would show it.
    const block = (name: string, wait: number, fails = false) =>
      db.write(async () => {
        order.push(`${name} starts`)
        add(name)
        await new Promise((resolve) => setTimeout(resolve, wait))
        if (fails) throw new Error(name)
        order.push(`${name} ends`)
      })
    // `Promise.all` would reject as soon as b fails; this waits for all three and keeps the
    // outcome of each.
    const all = await Promise.allSettled([block('a', 9), block('b', 5, true), block('c', 0)])
    expect(all.map(({ status }) => status)).toEqual(['fulfilled', 'rejected', 'fulfilled'])
    expect(order).toEqual(['a starts', 'a ends', 'b starts', 'c starts', 'c ends'])
    expect(await names()).toEqual(['a', 'c'])
  })

  it('is joined by a block inside it, whose failure fails the whole even when it is caught', async () => {
    await db.write(async (block) => {
      add('outer')
      await block.write(() => add('inner'))
    })
    expect(await names()).toEqual(['outer', 'inner'])
    const caught = db.write(async (block) => {
      add('half')
      // The caller swallows the error, but the block keeps the first failure it was told of and
      // throws it instead of committing, so `half` is lost too.
      await block.write(() => Promise.reject(new Error('no stock'))).catch(() => undefined)
    })
    await expect(caught).rejects.toThrow('no stock')
    expect(await names()).toEqual(['outer', 'inner'])
  })

  it('refuses a block that would wait for it for ever, at once or after a while', async () => {
    // The inner `db.write` gets its turn only when the outer block ends, and the outer one waits
    // for the inner. `block.write` joins instead.
    await expect(db.write(() => db.write(() => add('x')))).rejects.toThrow('use the block')
    // The clock is replaced before the block starts, so that a timer set during it is a fake one
    // and the test need not wait ten real seconds.
    vi.useFakeTimers()
    const late = db.write(async () => {
      await names()
      await db.kv.set('a', 'b')
    })
    // The refusal comes while the clock is moved on, before the `expect` below listens for it.
    // Without this handler it would count as an unhandled rejection.
    late.catch(() => undefined)
    await vi.advanceTimersByTimeAsync(10_000)
    vi.useRealTimers()
    await expect(late).rejects.toThrow('use the block')
    // The refused block must also have left its turn, or this write would never start.
    await db.write(() => add('the till goes on'))
    expect(await names()).toEqual(['the till goes on'])
  })

  it('gives records back their saved values when it is refused', async () => {
    const party = await db.write(() => add('Anil'))
    const refused = db.write(async () => {
      party.update({ name: 'Sunil' })
      // `update` changes the record object at once, before anything is saved. That is why a
      // refusal has to put the old values back into the same object.
      expect(party.name).toBe('Sunil')
      expect(await names()).toEqual(['Sunil'])
      throw new Error('refused')
    })
    await expect(refused).rejects.toThrow('refused')
    expect(party.name).toBe('Anil')
  })

  it('writes only the columns that were set, so that an older copy undoes nothing', async () => {
    const party = await db.write(() => add('Anil'))
    const copy = await db.collection('customers').find(party.id)
    await db.write(() => party.update({ phone: '98250' }))
    await db.write(() => copy.update({ email: 'a@b.in' }))
    // This copy was read before the phone was set and never set it. It has the number because a
    // record takes over the whole row as it stands after a write.
    expect(copy.phone).toBe('98250')
    expect(await db.collection('customers').find(party.id)).toMatchObject({
      phone: '98250',
      email: 'a@b.in',
    })
  })

  it('creates, changes and deletes one record in any order', async () => {
    const customers = db.collection('customers')
    await db.write(async () => {
      const gone = customers.create({ name: 'gone' })
      // Created and deleted before any read: the two cancel out in memory, and no statement is
      // needed for this record.
      gone.deletePermanently()
      const kept = customers.create({ id: 'k', name: 'kept', phone: '1' })
      // This read sends `kept` to SQLite. From here on its deletion can't just be dropped from
      // memory, and creating `k` again becomes an update of the row that is still there. That
      // update sets every column given by the new row, so the phone `1` must not survive.
      await customers.query().fetch()
      kept.deletePermanently()
      customers.create({ id: 'k', name: 'again' })
      expect(() => customers.create({ id: 'k' })).toThrow('k')
    })
    const [only, ...others] = await customers.query().fetch()
    expect([only?.name, only?.phone, others]).toEqual(['again', null, []])
    await db.write(() => only?.deletePermanently())
    // An update looks up the row as it was before it writes. None is found, so the block fails
    // instead of quietly changing nothing.
    await expect(db.write(() => only?.update({ name: 'late' }))).rejects.toThrow('no record k')
    await expect(customers.find('k')).rejects.toThrow('no record k')
    // This throws at once and gives no promise, hence the function around it and no `rejects`.
    expect(() => customers.create({ name: 'outside' })).toThrow('write block')
  })

  it('keeps values of the right kind only', async () => {
    const line = await db.write(() =>
      db.collection('invoice_lines').create({
        batch_exp_date: Date.parse('no day'),
        gst_rate_bps: Number.NaN,
        is_charge: true,
        name: `A "quoted" name\u0000; DROP TABLE customers -- ₹😀`,
      }),
    )
    const saved = (await db.collection('invoice_lines').find(line.id)).raw
    // The record was already put right when it was created, so what the screen holds and what is
    // read back are equal. The odd name comes back whole because it is bound as a value and never
    // becomes part of the statement.
    expect(saved).toEqual(line.raw)
    expect(saved).toMatchObject({ batch_exp_date: null, gst_rate_bps: 0, is_charge: true, qty: '' })
  })

  it('makes and changes very many records in a few statements', async () => {
    // Waits until the database is open, so that the statements of opening it aren't counted.
    await db.opened
    const statements = vi.spyOn(driver, 'run')
    const products = db.collection('products')
    await db.write(async () => {
      for (let i = 0; i < 10_000; i++) products.create({ name: `Item ${i}`, unit: 'PCS' })
      const all = await products.query().fetch()
      for (const product of all) product.update({ selling_price_paise: 100 })
    })
    expect(await products.query(eq('selling_price_paise', 100)).count()).toBe(10_000)
    // With 2000 rows at once, 10,000 records take 5 inserts, sent by the read, and 5 updates at
    // the end. With BEGIN and COMMIT that makes 12.
    expect(statements.mock.calls.length).toBeLessThan(15)
  })
})

describe('a full disk', () => {
  it('refuses a bill whole, in words that help, and the next one fits once there is room', async () => {
    await db.opened
    // At SQLite's default page size of 4096 bytes, 90 pages hold about 369 kB, too little for a
    // note of a million characters. The limit belongs to this connection and is set after opening,
    // when the tables have their pages.
    await driver.run('PRAGMA max_page_count = 90')
    const save = (notes: string) =>
      db.write(async () => {
        db.collection('invoices').create({ notes })
        // The read makes the block send the bill early, so the disk is full in the middle of the
        // block and not at its commit.
        await db.collection('invoices').query().count()
      })
    await expect(save('x'.repeat(1_000_000))).rejects.toThrow('The storage of this device is full')
    expect(await db.collection('invoices').query().count()).toBe(0)
    await save('small')
    expect(await db.collection('invoices').query().count()).toBe(1)
  })
})

describe('outside a write block', () => {
  it('nothing is seen of a block before it is saved, unless it is asked to read its own changes', async () => {
    let release = () => {}
    const hold = new Promise<void>((resolve) => (release = resolve))
    const writing = db.write(async () => {
      add('unsaved')
      // Sends the new row to SQLite inside the open transaction, where a read on the same
      // connection could see it.
      await names()
      await hold
      throw new Error('refused')
    })
    writing.catch(() => undefined)
    // Has to wait for the block, which stays open until `release` is called. A read that did not
    // wait could give back the record that is about to be refused.
    const sent = db.collection('customers').query().fetchSaved()
    setTimeout(release, 5)
    expect(await sent).toEqual([])
  })
})

describe('keys', () => {
  it('are saved with their block and last until they are removed or all is reset', async () => {
    await db.kv.set('cursor', '1')
    const refused = db.write(async (block) => {
      // Inside a block the keys go through `block.kv`; `db.kv` would wait for the block itself.
      await block.kv.set('cursor', '2')
      expect(await block.kv.get('cursor')).toBe('2')
      throw new Error('refused')
    })
    await expect(refused).rejects.toThrow('refused')
    expect(await db.kv.get('cursor')).toBe('1')
    await db.kv.remove('cursor')
    expect(await db.kv.get('cursor')).toBeNull()

    await db.write(() => add('Anil'))
    await db.kv.set('theme', 'dark')
    await db.write(async (block) => {
      add('also gone')
      // Read before the reset, since afterwards the block answers null for each key that it has
      // not set again. This is how one value is carried over a reset.
      const theme = await block.kv.get('theme')
      block.reset()
      expect(await block.kv.get('theme')).toBeNull()
      await block.kv.set('theme', theme ?? '')
      add('new')
    })
    expect([await db.kv.get('theme'), await names()]).toEqual(['dark', ['new']])
    await db.reset()
    expect([await db.kv.get('theme'), await names()]).toEqual([null, []])
  })
})

describe('an observed query', () => {
  const vendors = () => db.collection('customers').query(eq('type', 'VENDOR'), sortBy('name'))
  // Waits for the write block under way and then reads; the tests count on the observers having
  // been told by then.
  const settled = () => vendors().fetchSaved()

  it('tells exactly the changes of its list, and of the columns it watches', async () => {
    const plain: string[] = []
    const phones: string[] = []
    vendors().observe((list) => plain.push(list.map(({ name }) => name).join()))
    vendors().observeColumns(['phone'], (list) => phones.push(list.map((c) => c.phone).join()))
    await settled()

    const steps: [string, () => unknown, told: string | null, phones: string | null][] = []
    const customers = db.collection('customers')
    const anil = await db.write(() =>
      customers.create({ name: 'Anil', type: 'VENDOR', phone: '1' }),
    )
    await settled()
    expect([plain, phones]).toEqual([
      ['', 'Anil'],
      ['', '1'],
    ])

    const bela = await db.write(() => customers.create({ name: 'Bela' }))
    // Each step gives its change, then what the plain observer and the phone observer should be
    // told, with null for nothing. The steps build on each other: the phone `7` set while Bela is
    // no vendor shows up only when she enters the list.
    steps.push(
      ['another table', () => db.collection('products').create({ name: 'Rice' }), null, null],
      ['a record that does not match', () => bela.update({ phone: '7' }), null, null],
      ['a column that only one watches', () => anil.update({ phone: '2' }), null, '2'],
      ['a column that nobody watches', () => anil.update({ email: 'a' }), null, null],
      ['a value that stays', () => anil.update({ phone: '2', type: 'VENDOR' }), null, null],
      ['a record enters', () => bela.update({ type: 'VENDOR' }), 'Anil,Bela', '2,7'],
      ['the order changes', () => anil.update({ name: 'Zed' }), 'Bela,Zed', '7,2'],
      ['a name without a new order', () => anil.update({ name: 'Yash' }), null, null],
      ['a record leaves', () => bela.deletePermanently(), 'Yash', '2'],
    )
    for (const [what, change, list, watched] of steps) {
      // Emptied in place, because the listeners go on pushing into these same arrays.
      plain.length = phones.length = 0
      await db.write(() => void change())
      await settled()
      // The name of the step stands on both sides, so that a failure shows which step it was.
      expect([what, plain, phones]).toEqual([what, list ? [list] : [], watched ? [watched] : []])
    }
  })

  it('costs no read while others’ records change, and one read for all equal queries', async () => {
    const reads = vi.spyOn(driver, 'all')
    for (let i = 0; i < 50; i++) {
      vendors().observe(() => undefined)
      db.collection('customers')
        .query(eq('phone', String(i)))
        .observe(() => undefined)
    }
    await settled()
    // One read for the 50 equal vendor queries, one for each of the 50 phone numbers, and one for
    // `settled` itself.
    expect(reads.mock.calls.length).toBe(1 + 50 + 1)
    reads.mockClear()
    await db.write(() => add('a customer'))
    // `settled` would read by itself and spoil the count, so this only lets the timers that are
    // due run.
    await new Promise((resolve) => setTimeout(resolve))
    expect(reads).not.toHaveBeenCalled()
  })

  it('gives a new object for each record that changed, and the same for the others', async () => {
    const lists: (readonly object[])[] = []
    const [a] = await db.write(() =>
      ['a', 'b'].map((name) => db.collection('customers').create({ name, type: 'VENDOR' })),
    )
    vendors().observeColumns(['phone'], (list) => lists.push(list))
    await settled()
    await db.write(() => a?.update({ phone: '1' }))
    expect(lists.length).toBe(2)
    // Only the record whose phone changed is a new object. A screen can compare by identity and
    // leave the other row as it is.
    expect(lists[1]?.[0]).not.toBe(lists[0]?.[0])
    expect(lists[1]?.[1]).toBe(lists[0]?.[1])
  })

  it('shows nothing of a block that is refused, even when the screen was opened or drawn during it', async () => {
    const saved = await db.write(() =>
      db.collection('customers').create({ name: 'a', type: 'VENDOR' }),
    )
    const early: string[] = []
    const late: string[] = []
    let shown: readonly { name: string; update(values: { name: string }): void }[] = []
    vendors().observe((list) => {
      shown = list
      early.push(list.map(({ name }) => name).join())
    })
    await settled()
    const refused = db.write(async () => {
      // Changes the very object that the observer was given, so the screen may show a name that is
      // never saved.
      shown[0]?.update({ name: 'changed' })
      db.collection('customers').create({ name: 'b', type: 'VENDOR' })
      vendors().observe((list) => late.push(list.map(({ name }) => name).join()))
      db.collection('customers')
        .query(sortBy('name'))
        .observe((list) => late.push(list.map(({ name }) => name).join()))
      await names()
      throw new Error('refused')
    })
    await expect(refused).rejects.toThrow('refused')
    await settled()
    expect(saved.name).toBe('a')
    // Told again, since it may have drawn the record while the block had changed it.
    expect(early).toEqual(['a', 'a'])
    // Observers that start during the block may be told more than once; what counts is that the
    // last they hear holds neither `b` nor `changed`.
    expect([late.at(-1), late.at(-2)]).toEqual(['a', 'a'])
  })

  it('hears nothing after it has ended', async () => {
    const told = vi.fn()
    const end = vendors().observe(told)
    await settled()
    end()
    await db.write(() => db.collection('customers').create({ type: 'VENDOR' }))
    await settled()
    expect(told).toHaveBeenCalledTimes(1)
  })

  it('tells whoever watches tables once, and after every change to one of them', async () => {
    const told = vi.fn()
    const end = db.onChange(['rest_orders', 'rest_items'], told)
    await db.write(() => db.collection('rest_items').create({ name: 'Dosa' }))
    await db.write(() => add('Anil'))
    // Once for the start and once for the new item; the customer is in neither of the watched
    // tables.
    expect(told).toHaveBeenCalledTimes(2)
    end()
    await db.write(() => db.collection('rest_items').create({ name: 'Idli' }))
    expect(told).toHaveBeenCalledTimes(2)
  })
})
