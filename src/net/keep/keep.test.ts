import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { ApiError, NetworkError } from '../errors'
import {
  emptyKeep,
  enqueue,
  idOfNew,
  keepRead,
  keptRead,
  readKeep,
  type QueuedWrite,
} from './model'
import { isKeptRead, isQueuedWrite, labelOfWrite } from './paths'
import {
  dismissKeptRefusals,
  flushKept,
  forgetKept,
  keepGet,
  keepWrite,
  keptPendingCount,
  keptRefusals,
  keptWaitingNow,
  onKeptChange,
  sendAlong,
  setKeepBackend,
} from './store'

let file: string | null
let saves: number
let diskFull: boolean
let aside: string | null
/**
 * Not emptied before each test, unlike the four variables above, so the check for size 0 further
 * down also counts bodies that an earlier test left behind.
 */
const bodies = new Map<string, string>()

beforeEach(async () => {
  vi.useFakeTimers({ now: 1_000_000 })
  ;[file, saves, diskFull, aside] = [null, 0, false, null]
  // The backend has to be in place before the first call that loads or saves. Its functions read
  // the variables when called, so a test can change file or diskFull halfway through.
  setKeepBackend({
    load: async () => file,
    save: async (text) => {
      if (diskFull) throw new Error('no space left')
      saves++
      file = text
    },
    setAside: async () => {
      aside = file
      file = null
    },
    saveBody: async (name, text) => void bodies.set(name, text),
    loadBody: async (name) => bodies.get(name) ?? null,
    removeBody: async (name) => void bodies.delete(name),
  })
  // Clears what the previous test left in memory; otherwise the next one would go on with that
  // queue instead of loading its own file.
  await forgetKept()
})
afterEach(() => void vi.useRealTimers())

const write = (method: string, path: string, body: object = {}, key: string | null = null) =>
  keepWrite('shop', { method, path, body: JSON.stringify(body), key })
/**
 * Makes the error that keepGet throws when it has no kept answer to give.
 */
const missing = () => new Error('missing')
const offline = async () => {
  throw new NetworkError()
}

it('knows what may be kept and queued', () => {
  const reads = {
    '/rentals?page=1&limit=50': true,
    '/rentals/availability?x=1': false,
    '/dairy/cycles/preview': true,
    '/dairy/cycles/sheet': false,
    '/manufacturing/loads/trucks': true,
    '/fleet/to-pay/lr/7': true,
    '/invoices': false,
  }
  for (const [path, kept] of Object.entries(reads)) expect(isKeptRead(path), path).toBe(kept)
  expect([isQueuedWrite('post', '/rentals'), isQueuedWrite('DELETE', '/rentals/1')]).toEqual([
    true,
    false,
  ])
  expect(labelOfWrite('PUT', '/care/settings/vet')).toBe('Procedure list')
})

// 151 answers go in and number 0 falls out while number 1 stays, so 150 are held. The two long
// texts then pass the limit on size together, though one alone fits.
it('drops the oldest answers beyond the limits, never the newest', () => {
  let doc = emptyKeep()
  for (let i = 0; i <= 150; i++) doc = keepRead(doc, 'shop', `/rentals/${i}`, i, i)
  expect([keptRead(doc, 'shop', '/rentals/0'), keptRead(doc, 'shop', '/rentals/1')?.data]).toEqual([
    null,
    1,
  ])
  for (const path of ['/amc/sites', '/rentals']) {
    // Both get the same time, 999, so the one put in last has to count as the newer.
    doc = keepRead(doc, 'shop', path, 'x'.repeat(4_000_001), 999)
  }
  expect(keptRead(doc, 'shop', '/rentals')).not.toBeNull()
  expect(keptRead(doc, 'shop', '/amc/sites')).toBeNull()
  // This small answer is older than the long one that was dropped, yet it stays: making room does
  // not clear out everything older.
  expect(keptRead(doc, 'shop', '/rentals/150')?.data).toBe(150)
})

it('shows a held record as the waiting writes will leave it', async () => {
  const rentals = {
    items: [
      { id: 'R1', status: 'OUT', lines: [] },
      { id: 'R2', status: 'OUT', lines: [] },
    ],
    openCounts: { BOOKED: 0, OUT: 2 },
  }
  const list = (fetchAnswer = offline) => keepGet('shop', '/rentals', fetchAnswer, false, missing)
  await keepGet('shop', '/rentals', async () => rentals, false, missing)
  await keepGet('shop', '/rentals/R1', async () => rentals.items[0], false, missing)
  const answer = await write('POST', '/rentals/R1/return', {}, 'k1')
  // The write is answered with the held record as it will become, so a screen can go on as if the
  // server had replied.
  expect(answer).toMatchObject({ id: 'R1', status: 'RETURNED', queued: true })
  expect(await write('POST', '/rentals', { contactId: 'C1' }, 'k2')).toEqual({
    id: 'queued',
    queued: true,
  })
  // The new rental comes first as BOOKED, R1 shows its return, and R2 has no waiting write and
  // stays OUT.
  const shown = [{ status: 'BOOKED', queued: true }, { status: 'RETURNED' }, { status: 'OUT' }]
  const never = vi.fn(offline)
  // With true as the fourth argument the kept answer is given without asking the server at all.
  expect(await keepGet('shop', '/rentals', never, true, missing)).toMatchObject({ items: shown })
  expect(never).not.toHaveBeenCalled()
  // The line is back before the changes went out: the next edit begins with them, too.
  expect(await list(async () => rentals as never)).toMatchObject({ items: shown })
  await expect(keepGet('shop', '/realty/units', offline, true, missing)).rejects.toThrow('missing')
  // A 404 is an answer from the server, so it must reach the caller and not be covered by the kept
  // list, as a lost connection is.
  const gone = async () => {
    throw new ApiError(404, 'gone')
  }
  await expect(list(gone)).rejects.toThrow('gone')
})

it('takes a waiting sale off its lot, unless the server may have counted it already', async () => {
  const lot = { id: 'L1', unit: 'QTL', leftQty: '12.5', soldQty: '0', bagsLeft: 25, sales: 0 }
  const read = (answer: () => Promise<unknown>) =>
    keepGet('shop', '/mandi/lots/L1', answer, false, missing)
  await read(async () => ({ ...lot, saleValuePaise: 0 }))
  const path = '/mandi/lots/L1/sales'
  const sale = { contactId: 'B1', quantity: '2.25', bags: 5, ratePaise: 100_00 }
  await write('POST', path, sale, 'k1')
  const sold = { leftQty: '10.25', soldQty: '2.25', bagsLeft: 20, status: 'PART_SOLD' }
  // 12.5 less 2.25 leaves 10.25, 25 bags less 5 leave 20, and 2.25 at 100_00 paise adds 225_00 to
  // the sale value.
  expect(await read(offline)).toMatchObject({ ...sold, saleValuePaise: 225_00 })

  // The answer to the next one got lost. Then the lot is read as the server has it.
  const body = JSON.stringify({ ...sale, quantity: '10.25', bags: 20 })
  // A triedAt marks a write that was already sent once without an answer, so the server may have
  // booked it.
  await keepWrite('shop', { method: 'POST', path, body, key: 'k2', triedAt: Date.now() })
  expect(await read(offline)).toMatchObject({ leftQty: '0', status: 'SOLD', canSell: false })
  // Moves the clock on, so that the coming read is later than the try.
  await vi.advanceTimersByTimeAsync(1000)
  // The server has booked the second sale of 10.25 but not yet the first of 2.25.
  const there = { ...lot, leftQty: '2.25', soldQty: '10.25', bagsLeft: 5, saleValuePaise: 1025_00 }
  await read(async () => there)
  // Only the untried sale is still taken off: 10.25 and 2.25 make 12.5 sold. Counting the tried
  // one twice would give 22.75, and soldQty shows that where leftQty would stop at 0 either way.
  expect(await read(offline)).toMatchObject({ leftQty: '0', soldQty: '12.5', status: 'SOLD' })
})

it('saves reads after a quiet time and writes at once', async () => {
  const read = (path: string, answer: object = { id: 'R1' }) =>
    keepGet('shop', path, async () => answer, false, missing)
  await read('/rentals')
  await vi.advanceTimersByTimeAsync(1000)
  await read('/rentals/R1')
  // Some network's answer, and none of the server's.
  await read('/rentals/R2', {})
  await vi.advanceTimersByTimeAsync(2400)
  // 3400 ms after the first read and 2400 ms after the last, nothing is on file yet.
  expect(saves).toBe(0)
  await write('POST', '/rentals')
  // The one save made for the write carries the waiting reads too, and the empty answer for R2 is
  // not among them.
  expect([saves, file?.includes('/rentals/R1'), file?.includes('/rentals/R2')]).toEqual([
    1,
    true,
    false,
  ])
  await vi.advanceTimersByTimeAsync(5000)
  // No second save follows, since the write's save already covered the reads.
  expect(saves).toBe(1)
  await read('/fee-plans')
  await forgetKept()
  await vi.advanceTimersByTimeAsync(5000)
  // Forgetting also cancels the save that the read of the fee plans had set up.
  expect(saves).toBe(1)
})

it('counts a write as kept only once the file holds it', async () => {
  await write('PATCH', '/rentals/R1', { note: 'first' })
  diskFull = true
  await expect(write('PATCH', '/rentals/R1', { note: 'second' })).rejects.toThrow('could not keep')
  // The failed save must leave the queue as it was, or the app would show a change as kept that a
  // restart loses.
  expect(keptWaitingNow('shop')?.waiting.map(({ body }) => body)).toEqual(['{"note":"first"}'])
  diskFull = false
  await write('PATCH', '/rentals/R1', { note: 'third' })
  // A later change of the same fields takes the place of the waiting one, so one write is left and
  // not two.
  expect(keptWaitingNow('shop')?.waiting.map(({ body }) => body)).toEqual(['{"note":"third"}'])
  await forgetKept()
  expect(await keptPendingCount()).toBe(1)
})

it('tells that a change is kept once it is on file, and not before', async () => {
  const told: boolean[] = []
  // The listener notes what the file holds at the moment it is called. What onKeptChange returns
  // is run at the end of the test, so that later tests do not call it.
  onTestFinished(onKeptChange(() => told.push(file?.includes('mine') ?? false)))
  await write('PATCH', '/rentals/R1', { note: 'mine' })
  expect(told).toEqual([true])
})

it('sends all that was changed, in the order in which it was, though the clock goes back', async () => {
  await write('PATCH', '/rentals/R1', { note: 'a', days: 2 })
  // Later writes now carry an earlier time than the first, so sorting by time would send them in
  // the wrong order.
  vi.setSystemTime(0)
  await write('PATCH', '/rentals/R1', { note: 'b' })
  await write('PATCH', '/rentals/R1', { note: 'c' })
  await write('POST', '/rentals/R1/return', {}, 'k1')
  // Its first try may still be on its way: under its key the server knows it, whenever that arrives.
  const late = { method: 'PATCH', path: '/rentals/R2', body: '{"note":"late"}', triedAt: 1 }
  await keepWrite('shop', { ...late, key: 'k2' })
  await write('PATCH', '/rentals/R2', { note: 'newer' }, 'k3')
  const sent: unknown[] = []
  await flushKept('shop', async ({ path, body }) => sent.push([path, body]))
  // The first body has days, which the next lacks, so it goes out by itself; "c" replaces "b",
  // which has the same fields. The late write was tried already and must not be merged with the
  // newer one.
  expect(sent).toEqual([
    ['/rentals/R1', '{"note":"a","days":2}'],
    ['/rentals/R1', '{"note":"c"}'],
    ['/rentals/R1/return', '{}'],
    ['/rentals/R2', '{"note":"late"}'],
    ['/rentals/R2', '{"note":"newer"}'],
  ])
})

it('refuses the 501st write instead of losing the first', async () => {
  const one: QueuedWrite = { key: null, method: 'PATCH', path: '', body: '', label: '', at: 0 }
  let doc = emptyKeep()
  // Each write has its own path, so none replaces another and the queue really reaches 500.
  for (let i = 0; i < 500; i++) doc = enqueue(doc, 'shop', { ...one, path: `/rentals/${i}` }) ?? doc
  file = JSON.stringify(doc)
  await expect(write('POST', '/rentals')).rejects.toThrow('500 changes on this phone')
  // Replacing a write that already waits needs no further place, so it passes even with a full
  // queue.
  await write('PATCH', '/rentals/7')
  expect(await keptPendingCount()).toBe(500)
})

it('puts an unreadable file aside', async () => {
  // Cut off in the middle, as after a save that was interrupted. The text must survive aside while
  // the new write goes into a fresh file.
  file = '{"v":1,"shops":{"shop":{"queue":['
  await write('POST', '/rentals')
  expect(aside).toContain('"queue":[')
  expect(readKeep(file)).not.toBeNull()
})

it('sends in order, keeps refusals and stops when the server is out of reach', async () => {
  for (const id of ['A', 'B', 'C', 'D']) await write('POST', `/rentals/${id}/status`, {}, id)
  const answers: Record<string, number> = { B: 422, D: 503 }
  const sendOne = async ({ key }: QueuedWrite) => {
    const status = answers[key ?? '']
    if (status) throw new ApiError(status, `refused ${key}`)
  }
  const [first, second] = await Promise.all([
    flushKept('shop', sendOne),
    flushKept('shop', sendOne),
  ])
  // Both calls report the same two sent, so they share one run. B is refused and C still goes,
  // while D's 503 ends the run and leaves D waiting.
  expect([first, second]).toEqual([
    { sent: 2, left: 1 },
    { sent: 2, left: 1 },
  ])
  expect(keptWaitingNow('shop')?.refused).toMatchObject([{ reason: 'refused B' }])
  // These statuses say nothing against the change itself, so it goes on waiting and is not put
  // with the refusals. The same holds for the 428 that asks for a PIN.
  for (const status of [401, 408, 429]) {
    answers['D'] = status
    expect(await flushKept('shop', sendOne)).toEqual({ sent: 0, left: 1 })
  }
  const locked = async () => {
    throw new ApiError(428, 'PIN, please', { code: 'CONFIRM_REQUIRED' })
  }
  expect(await flushKept('shop', locked)).toEqual({ sent: 0, left: 1 })
  await dismissKeptRefusals('shop')
  expect(keptWaitingNow('shop')?.refused).toEqual([])
})

it('brings 200 writes of one moment to the server once and in order, whenever the phone dies', async () => {
  const photo = 'x'.repeat(30_000)
  const made = Array.from({ length: 200 }, (_, n) => ({
    path: `/rentals/R${n % 7}/${n % 2 ? 'deposit' : 'advance'}`,
    body: { n, name: `Customer ${n}`, ...(n % 50 === 0 && { photo }) },
    key: `k${n}`,
  }))
  // All are started together under a clock that stands still, so their times are equal and only
  // the order of the calls can tell them apart.
  await Promise.all(made.map(({ path, body, key }) => write('POST', path, body, key)))
  // Four bodies carry the photo, n being 0, 50, 100 and 150. The file stays shorter than those
  // four, as long bodies can go through saveBody.
  expect(file?.length).toBeLessThan(photo.length * 4)

  const booked = new Map<string | null, string | null>()
  let sendings = 0
  const server = async ({ key, body }: QueuedWrite) => {
    sendings++
    // The phone dies while it waits for the answer: what it knew is gone, its file stays.
    if (sendings % 9 === 0) await forgetKept()
    if (key?.endsWith('3')) throw new ApiError(422, 'The booking is closed.')
    // Lost before it is booked, whereas the error after the booking loses only the answer. The
    // second kind is sent again, and the key keeps it from being booked twice.
    if (sendings % 11 === 0) throw new NetworkError()
    if (!booked.has(key)) booked.set(key, body)
    if (sendings % 13 === 0) throw new NetworkError()
  }
  // The pending count includes refusals, which no flush sends again, so without taking them off
  // the loop would not end.
  const unsent = async () => (await keptPendingCount()) - (await keptRefusals('shop')).length
  while ((await unsent()) > 0) await flushKept('shop', server)

  const refused = keptWaitingNow('shop')?.refused ?? []
  expect(refused).toHaveLength(20)
  // The newest refusal stands first, so the last in the list is the earliest one, k3.
  expect(refused.at(-1)).toMatchObject({
    whose: 'Customer 3',
    reason: 'The booking is closed.',
    body: JSON.stringify(made[3]?.body),
  })
  const wanted = made.filter(({ key }) => !key.endsWith('3'))
  // A Map keeps the order in which keys were added, so this checks order, content and single
  // booking at once.
  expect([...booked]).toEqual(wanted.map(({ key, body }) => [key, JSON.stringify(body)]))
  expect(bodies.size).toBe(0)
})

it('sends what was done with something new under the id that it got, also when it was entered again', async () => {
  const sale = { contactId: 'B1', quantity: '5', bags: 0, ratePaise: 100 }
  const arrival = { contactId: 'F1', productId: 'P1', bags: 0, netQty: '20', arrivalDate: '' }
  await write('POST', '/mandi/lots', arrival, 'k1')
  const [made] = keptWaitingNow('shop')?.waiting ?? []
  // Until the server gives an id, later writes name the new lot by this one.
  const id = made && idOfNew(made)
  await write('POST', `/mandi/lots/${id}/sales`, sale, 'k2')
  const sent: string[] = []
  const refusing = async ({ path }: QueuedWrite) => {
    sent.push(path)
    throw new ApiError(422, 'Give Wheat a unit first')
  }
  await flushKept('shop', refusing)
  // The server could make nothing of the sale.
  expect(sent).toEqual(['/mandi/lots'])
  const refused = keptWaitingNow('shop')?.refused ?? []
  // The sale is refused along with its lot without being sent, and stands first as the newer
  // refusal.
  expect(refused).toMatchObject([{ key: 'k2' }, { key: 'k1' }])

  // Stands for the lot entered again and accepted as L9. The sale goes back to waiting, with L9 in
  // its path in place of the provisional id.
  await sendAlong('shop', refused[1]!, { id: 'L9' })
  await flushKept('shop', async ({ path }) => void sent.push(path))
  expect(sent.at(-1)).toBe('/mandi/lots/L9/sales')
  await dismissKeptRefusals('shop', refused)
  expect(keptWaitingNow('shop')?.refused).toEqual([])
})
