/*
 * Follows delivery marks from the tap, through the file on the phone and the batches sent, to what
 * is left after the server's answer. The file objects live as long as the module, so memory and
 * files are cleared before each test and a shop is signed in again. Checks read the file where a
 * restart must not lose anything, and the memory where the screen would look.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { clearSession, setSession } from '#/net/session'
import { documents } from '#/platform/files'
import { forgetShopMemory } from '#/store/owner/shopMemory'
import { keepLists, listsFile } from './listsFile'
import { marksFile, pushDeliveryMarks, sendAllMarks } from './marksFile'
import { keepSheet, sheetFor } from './rules/deliveryLists'
import {
  DELIVERY_FILE,
  type DeliveryMark,
  forgetRefused,
  parseStore,
  pendingFor,
  queueMark,
  refusedFor,
} from './rules/deliveryMarks'
import type { SentMark } from './types/round'

const SHOP = 'b1'
const DAY_MS = 86_400_000

// The order matters: forgetting may still write waiting marks, so the files are removed after it,
// and the new session comes last.
beforeEach(async () => {
  await forgetShopMemory()
  for (const name of [
    'delivery-marks.json',
    'delivery-marks-damaged.json',
    'delivery-lists.json',
  ]) {
    await documents.remove(name)
  }
  // Only the middle part of this token has content: the user, and the shop under which the marks
  // are queued.
  await setSession(`x.${btoa(JSON.stringify({ sub: 'u1', businessId: SHOP }))}.x`, 'refresh')
})
afterEach(async () => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
  await clearSession()
})

/**
 * Made at 07:00 in India on its own day, which is 01:30 UTC.
 */
const mark = (subscriptionId: string, more: Partial<DeliveryMark> = {}): DeliveryMark => ({
  subscriptionId,
  day: '2027-07-30',
  status: 'DELIVERED',
  at: Date.parse('2027-07-30T07:00:00+05:30'),
  ...more,
})

/**
 * All marks go into one change. The result is false when the file could not be written.
 */
const queue = (...marks: DeliveryMark[]) =>
  marksFile.change((store) => marks.reduce((now, one) => queueMark(now, SHOP, one), store))

/**
 * Reads the file and not the memory, to show what would survive a restart.
 */
const onPhone = async () => parseStore(await documents.readText(DELIVERY_FILE))

/** A server that says of each mark why it refuses it, or nothing. */
function serve(judge: (mark: SentMark) => string | null) {
  // Returned while still empty and filled as requests arrive. A batch is added before it is
  // judged, so a judge sees a length of 1 during the first request.
  const batches: SentMark[][] = []
  vi.stubGlobal('fetch', async (_: unknown, { body }: { body: string }) => {
    const { marks } = JSON.parse(body) as { marks: SentMark[] }
    batches.push(marks)
    const told = marks.map((one) => ({ ...one, reason: judge(one) }))
    const data = {
      applied: told.filter(({ reason }) => reason === null),
      rejected: told.filter(({ reason }) => reason !== null),
    }
    return new Response(JSON.stringify({ success: true, data }), {
      headers: { 'content-type': 'application/json' },
    })
  })
  return batches
}

it('sends a long round in batches, the oldest first, and says why it comes late', async () => {
  // Ten days after the day of the default mark, so that one counts as late.
  vi.setSystemTime(Date.parse('2027-08-09T10:00:00+05:30'))
  const batches = serve(() => null)
  // A higher index is an older mark, so s1199 has to go first. All of these are older than 'late',
  // which therefore lands in the last batch: 1201 marks make 500, 500 and 201.
  const marks = Array.from({ length: 1200 }, (_, at) => mark(`s${at}`, { at: 1_000_000 - at }))
  await queue(...marks, mark('late'))
  // Two calls at the same time share one run; with two runs there would be more than three
  // batches.
  expect(await Promise.all([pushDeliveryMarks(), pushDeliveryMarks()])).toEqual([0, 0])
  expect(batches.map(({ length }) => length)).toEqual([500, 500, 201])
  expect(batches[0]?.[0]?.subscriptionId).toBe('s1199')
  const late = batches[2]?.find(({ subscriptionId }) => subscriptionId === 'late')
  expect(late).toMatchObject({
    backdateReason: 'Marked on time, sent late',
    madeAt: expect.stringContaining('2027-07-30T01:3'),
  })
  vi.useRealTimers()
  expect(pendingFor(await onPhone(), SHOP)).toEqual([])
})

it('keeps what is marked again meanwhile, and each refusal until somebody has seen it', async () => {
  await queue(mark('a', { cansReturned: 2 }), mark('b', { customerName: 'Asha' }))
  // One hour newer, for the same subscription and day.
  const again = mark('a', { at: mark('a').at + DAY_MS / 24, status: 'SKIPPED' })
  const batches = serve(({ subscriptionId }) => {
    // Queued while the first request is under way, so settling that batch must not remove it. The
    // judge runs for both marks of the batch and queues it twice, yet one is sent.
    if (batches.length === 1) void queue(again)
    return subscriptionId === 'b' ? 'This month is billed' : null
  })
  // A refused mark no longer waits, so nothing is left to send although 'b' was not accepted.
  expect(await pushDeliveryMarks()).toBe(0)
  expect(batches.map((batch) => batch.map(({ status }) => status))).toEqual([
    ['DELIVERED', 'DELIVERED'],
    ['SKIPPED'],
  ])
  const [refused] = refusedFor(await onPhone(), SHOP)
  expect(refused).toMatchObject({ mark: { customerName: 'Asha' }, reason: 'This month is billed' })
  await marksFile.change((store) => forgetRefused(store, SHOP, refused!))
  expect(refusedFor(await onPhone(), SHOP)).toEqual([])

  // Marked twice before anything is sent: the later one, with the cans that were counted.
  await queue(mark('a', { cansReturned: 2 }), mark('a', { at: Date.now() }))
  expect(pendingFor(await onPhone(), SHOP)).toMatchObject([{ cansReturned: 2 }])
})

it('shows a mark that was sent until the sheet is read again', async () => {
  const row = { subscriptionId: 'a', usualQuantity: '1.5', mark: null }
  const sheet = { items: [row], routes: [], tomorrow: { day: '2027-07-31', items: [] } }
  await keepLists((store) => keepSheet(store, SHOP, '2027-07-30', { at: 1, data: sheet as never }))
  await queue(mark('a'))
  serve(() => null)
  await sendAllMarks()
  // Asks the file object, since the lists are written only after a quiet spell and may not be on
  // the phone yet.
  const kept = sheetFor(await listsFile.load(), SHOP, '2027-07-30')
  // The mark names no quantity, so the usual 1.5 of the row is filled in.
  expect(kept?.data.items[0]?.mark).toEqual({ status: 'DELIVERED', quantity: '1.5' })
})

it('says when a mark could not be kept, and puts a damaged file aside', async () => {
  // Only the first write fails; the ones after it reach the real function again.
  vi.spyOn(documents, 'write').mockRejectedValueOnce(new Error('No space'))
  expect(await queue(mark('a'))).toBe(false)
  // `saved` still shows the empty file, although the mark is already in `store`.
  expect(marksFile.get()).toMatchObject({ isUnkept: true, saved: { shops: {} } })
  // The next tap writes both.
  expect(await queue(mark('b'))).toBe(true)
  expect(pendingFor(await onPhone(), SHOP)).toHaveLength(2)

  // Memory has to be emptied first, or load would answer from it and never read the broken text
  // written next.
  await forgetShopMemory()
  await documents.write(DELIVERY_FILE, '{"v":1,"shops":{"b1":{"pend')
  expect(pendingFor(await marksFile.load(), SHOP)).toEqual([])
  expect(marksFile.get().isDamaged).toBe(true)
  expect(await documents.readText('delivery-marks-damaged.json')).toContain('"pend')
  await marksFile.dropDamaged()
  expect(marksFile.get().isDamaged).toBe(false)

  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('No signal')))
  await queue(mark('c'))
  // It must reject and not return quietly, since bills made after it would lack the mark. Only 'c'
  // waits, because the damaged file was replaced by an empty store.
  await expect(sendAllMarks()).rejects.toThrow()
  expect(pendingFor(await onPhone(), SHOP)).toHaveLength(1)
})
