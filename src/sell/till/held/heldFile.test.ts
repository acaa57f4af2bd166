/*
 * Checks the phone's file of held bills through its public functions, with the alert replaced by a
 * mock and single reads or writes made to fail. The cases cover simultaneous changes, the limit, a
 * swap that fails at each stage, damaged text and a refusing disk. They share one file and one
 * alert mock, so both are reset before each test. The last test needs no file: it checks what a
 * cart keeps when it is turned into a held form and back.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { documents } from '#/platform/files'
import type { CounterCart } from '../rules/cart'
import { cartOfHeld, HELD_MAX, heldForm, type HeldBill, readHeld } from '../rules/heldBills'
import { holdBillHere, readHeldCarts, swapHeldHere, takeHeldHere } from './heldFile'

const alert = vi.hoisted(() => vi.fn<(title: string, message?: string) => void>())
vi.mock('#/platform/alert', () => ({ alert }))

const FILE = 'held-bills.json'
const bill = (id: string, qty = '1'): HeldBill => ({
  id,
  heldAt: '2026-12-22T10:00:00.000Z',
  customer: 'City Stores',
  lines: 1,
  form: { customerId: null, lines: [{ productId: 'soap', qty }] },
})

beforeEach(async () => {
  alert.mockClear()
  await documents.remove(FILE)
})

test('bills held at the same moment are all there, up to the most that a phone holds', async () => {
  // Exactly as many as fit, all started without waiting. If the changes did not take turns,
  // several would read the same old list and overwrite each other's bill.
  const ids = Array.from({ length: HELD_MAX }, (_, i) => `h${i}`)
  await Promise.all(ids.map((id) => holdBillHere(bill(id))))
  // The newest bill stands first, so the order is the reverse of the one in which they were held.
  expect((await readHeldCarts()).map(({ id }) => id)).toEqual(ids.toReversed())
  expect(await holdBillHere(bill('eleventh'))).toBe('full')
  // The list is full, but an id that is already in it replaces its bill, so the length stays the
  // same and the new quantity of 5 is what comes back below.
  expect(await holdBillHere(bill('h3', '5'))).toMatchObject({ held: { length: HELD_MAX } })

  const taken = await takeHeldHere('h3')
  expect(taken?.bill.form.lines).toEqual([{ productId: 'soap', qty: '5' }])
  expect(taken?.rest).toEqual(await readHeldCarts())
  expect(await takeHeldHere('h3')).toBeNull()
})

test('a bill that comes back leaves the list once it is written where it goes on', async () => {
  await holdBillHere(bill('back'))
  // Reads the file directly, because `readHeldCarts` would wait for its turn behind the very swap
  // that is waiting for this callback.
  const inFile = async () => readHeld(await documents.readText(FILE)).map(({ id }) => id)
  // The swap has already written the open bill to the list when this refusal comes, so it has to
  // write the former list back.
  const refused = swapHeldHere('back', bill('open'), () => Promise.reject(new Error('full')))
  await expect(refused).rejects.toThrow('full')
  expect(await inFile()).toEqual(['back'])

  let whilePhoneMayGoOff: string[] = []
  const left = await swapHeldHere('back', bill('open'), async () => {
    whilePhoneMayGoOff = await inFile()
  })
  // While `keep` runs, both bills are in the file: a stop at this point leaves one twice rather
  // than nowhere.
  expect(whilePhoneMayGoOff).toEqual(['open', 'back'])
  expect(left?.map(({ id }) => id)).toEqual(['open'])
  expect(await inFile()).toEqual(['open'])

  const stuck = await swapHeldHere('open', null, async () => {
    // Set up inside `keep`, after the first write of the swap, so that the refusal hits the last
    // one. The bill then stays in the file, and the answer has to say so.
    vi.spyOn(documents, 'write').mockRejectedValueOnce(new Error('full'))
  })
  expect(stuck?.map(({ id }) => id)).toEqual(await inFile())
})

test('what cannot be read is put aside before the next bill is held', async () => {
  // One entry has text where the number of lines belongs, so it alone is dropped. The cut text in
  // the second case is no longer JSON, and nothing of it is kept.
  const text = JSON.stringify([bill('good'), { ...bill('bad'), lines: '1' }])
  for (const [written, kept] of [
    [text, ['good']],
    [text.slice(0, -9), []],
  ] as const) {
    await documents.write(FILE, written)
    expect((await readHeldCarts()).map(({ id }) => id)).toEqual(kept)
    expect(await documents.readText('held-bills-unreadable.json')).toBe(written)
  }
  expect(alert).toHaveBeenCalledTimes(2)
  await holdBillHere(bill('next'))
  // One bill, since the second damaged text left an empty list. The alert count stays at two
  // because each damaged read also rewrote the file in readable form.
  expect(await readHeldCarts()).toHaveLength(1)
  expect(alert).toHaveBeenCalledTimes(2)
})

test('a phone that cannot write says so, and one that cannot read overwrites nothing', async () => {
  await holdBillHere(bill('kept'))
  // A failed read must not pass for an empty list, or the write after it would replace the bill
  // `kept`.
  vi.spyOn(documents, 'readText').mockRejectedValueOnce(new Error('busy'))
  expect(await holdBillHere(bill('next'))).toBe('failed')
  vi.spyOn(documents, 'write').mockRejectedValueOnce(new Error('full'))
  expect(await holdBillHere(bill('next'))).toBe('failed')
  expect((await readHeldCarts()).map(({ id }) => id)).toEqual(['kept'])
})

test('an ornament comes back at its own price, and a billed cart as its bill says', () => {
  const ring = { productId: 'ring', qty: '1', unitPricePaise: 950_000, detail: '22K · 4.2 g' }
  const cart: CounterCart = {
    lines: [{ key: 'a', ...ring, note: 'gift' }],
    customerId: 'asha',
    discountBps: 100,
  }
  // The note and the discount are not carried over, and the line gets a new key; the price and the
  // detail stay. With a bill on the cart, all of it comes back unchanged.
  expect(cartOfHeld(heldForm(cart))).toEqual({
    lines: [{ key: 'ring:r0', ...ring }],
    customerId: 'asha',
  })
  const billed = { ...cart, bill: { invoiceId: 'b', content: 'c' } }
  expect(cartOfHeld(heldForm(billed))).toEqual(billed)
})
