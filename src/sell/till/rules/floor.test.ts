/*
 * Checks the rules behind a floor phone and its counter, from seats and shifts to baskets, labels
 * and refused approvals. The tests hand plain values to the rules and compare what comes back; the
 * time is passed in where it matters. They share only the device builder and keep no state between
 * them, so their order is free.
 */
import { expect, test } from 'vitest'
import type { ShopDevice } from '#/store/device/client'
import { addCounted } from './addCounted'
import { basketWith, EMPTY_BASKET, heldBody } from './baskets'
import { nearExpiry } from './expiry'
import { cardButtons, hubTools, itemScanTypes } from './hubTools'
import { afterLabelSend, labelLines } from './labels'
import { counterShift, myShift } from './openShifts'
import { pinAnswer } from './pinAnswer'
import { cleanCounters, countersOf, readSeat, seatAsk, seatOf } from './seats'

/**
 * An active, unpaired counter unless `more` says otherwise. Its tag is the id in capitals, the
 * name expected below for a counter that still has the common label.
 */
const device = (id: string, more: Partial<ShopDevice> = {}): ShopDevice => ({
  id,
  deviceId: `mob-${id}`,
  label: 'Android phone',
  platform: 'MOB',
  userName: null,
  lastSeenAt: null,
  isActive: true,
  isThisInstall: false,
  app: 'counter',
  pairedToId: null,
  offlineTag: id.toUpperCase(),
  ...more,
})

test('the shop’s counters have names that tell them apart, and their phones', () => {
  // Both p1 and p2 are paired to m2, but p1 is inactive, so p2 is the companion. The device
  // without an app is no counter.
  const counters = countersOf([
    device('m1'),
    device('m2', { label: 'Front till' }),
    device('p1', { pairedToId: 'm2', isActive: false }),
    device('p2', { pairedToId: 'm2', label: 'Asha’s phone' }),
    device('full', { app: null }),
  ])
  expect(counters).toEqual([
    { id: 'm1', label: 'M1', companion: null },
    { id: 'm2', label: 'Front till', companion: { id: 'p2', label: 'Asha’s phone' } },
  ])
  expect(cleanCounters(JSON.parse(JSON.stringify(counters)))).toEqual(counters)
  // An entry without a text id is dropped; a malformed companion costs only itself, and its
  // counter stays.
  expect(cleanCounters([null, { id: 5 }, { id: 'a', companion: { id: 7 } }])).toEqual([
    { id: 'a', label: null, companion: null },
  ])
  expect(cleanCounters('none')).toEqual([])
  // m1 has no companion yet and can be joined. With m2 alone, whose place is taken, the answer is
  // the message.
  expect(seatAsk(counters, 'Full.')).toMatchObject({ kind: 'join', counter: { id: 'm1' } })
  expect(seatAsk(counters.slice(1), 'Full.')).toMatchObject({ kind: 'full', message: 'Full.' })
})

test('a seat is read back as it was, and keeps its counter’s name while it is the same counter', () => {
  const kept = { kind: 'companion', counterId: 'm2', counterLabel: 'Front till' } as const
  expect(readSeat(JSON.stringify(kept))).toEqual(kept)
  expect(readSeat('{"kind":"counter","counterId":5}')).toEqual({ kind: 'counter' })
  // Broken JSON and unknown kinds read as null instead of throwing.
  expect(['null', '{', '{"kind":"desk"}', ''].map(readSeat)).toEqual([null, null, null, null])
  expect(seatOf({ pairedToId: 'm2' }, kept, null)).toEqual(kept)
  // The kept label belongs to m2, so pairing with m3 must drop it.
  expect(seatOf({ pairedToId: 'm3' }, kept, null)).toEqual({ kind: 'companion', counterId: 'm3' })
  expect(seatOf({ pairedToId: null }, kept, null)).toEqual({ kind: 'counter' })
})

test('a counter finds its own shift, and a floor phone that of its counter', () => {
  const shift = (id: string, stationName: string, status = 'OPEN') => ({ id, stationName, status })
  const shifts = [shift('old', 'M1', 'CLOSED'), shift('a', 'M2'), shift('b', 'M1')]
  // The kept id wins over the name, so 'a' is found although it is M2's. 'old' is closed and
  // filtered out first, which leaves the name to find 'b'.
  expect([myShift(shifts, 'a', 'M1')?.id, myShift(shifts, 'old', 'M1')?.id]).toEqual(['a', 'b'])
  expect([myShift(shifts, null, ''), myShift(shifts, 'old', 'M9')]).toEqual([null, null])
  expect([counterShift(shifts, 'M1')?.id, counterShift(shifts, 'M9')]).toEqual(['b', null])
  // Only 'a' is open in this slice, so it is taken despite its name; myShift has no such fallback.
  expect(counterShift(shifts.slice(0, 2), 'M9')?.id).toBe('a')

  // Each store has its "Counter 1".
  const here = { ...shift('here', 'Counter 1'), device: 'till-1' }
  const there = { ...shift('there', 'Counter 1'), device: 'till-2' }
  expect(myShift([here], null, 'Counter 1', 'till-2')).toBeNull()
  // Shifts of another install are filtered out before the kept id is looked up, so 'here' cannot
  // win.
  expect(myShift([here, there], 'here', 'Counter 1', 'till-2')?.id).toBe('there')
  expect(counterShift([here, there], 'Counter 1', 'till-2')?.id).toBe('there')
  // Neither shift is till-3's, and with two open there is no single one to fall back on.
  expect(counterShift([here, { ...there, stationName: 'M2' }], 'Counter 1', 'till-3')).toBeNull()
})

test('a floor phone offers what its person may do', () => {
  expect(hubTools('pharmacy', null, 'cashier', false)).toEqual([
    'priceCheck',
    'nearExpiry',
    'addCustomer',
    'payQr',
  ])
  // With no list of boxes given, all six pharmacy tools pass.
  expect(hubTools('pharmacy', null, null, true)).toHaveLength(6)
  // What the server would refuse of this account.
  expect(hubTools('pharmacy', null, null, true, ['billing.write'])).toEqual([
    'priceCheck',
    'nearExpiry',
    'payQr',
  ])
  const buttons = (role: string, seatKind: 'counter' | 'companion') =>
    cardButtons({ trade: 'garments', sections: null, role, noPinStaff: false, seatKind }).join()
  // An admin sells at the counter itself, so the basket button appears only on the companion
  // phone.
  expect([buttons('admin', 'counter'), buttons('admin', 'companion')]).toEqual([
    'count,label,price',
    'count,label,price,basket',
  ])
  expect([buttons('cashier', 'companion'), buttons('floor', 'counter')]).toEqual([
    'label',
    'count,label,price,basket',
  ])
  const till = { trade: 'kirana', sections: null, role: null, seatKind: 'counter' } as const
  const cashiers = { ...till, noPinStaff: true, myBoxes: ['billing.write', 'contacts.write'] }
  // Without their boxes, count and price go; label needs none, and a kirana has no basket tool.
  expect(cardButtons(cashiers)).toEqual(['label'])
  const types = ['ean13', 'qr']
  expect([itemScanTypes('kirana', types), itemScanTypes('pharmacy', types)]).toEqual([
    ['ean13'],
    types,
  ])
})

test('what expires soon is listed, the earliest first', () => {
  const now = Date.parse('2026-06-30T12:00:00Z')
  const item = (expiryOn: unknown) => ({ tradeFields: { expiryOn } })
  // 28 September is 90 days after `now` and still listed; the 29th is not. The day itself only
  // warns, and what is no date is left out.
  const days = ['2026-09-28', '2026-09-29', '2026-06-30', '2026-06-29', 'soon', null]
  expect(nearExpiry(days.map(item), now).map(({ iso, tone }) => [iso, tone])).toEqual([
    ['2026-06-29', 'bad'],
    ['2026-06-30', 'warn'],
    ['2026-09-28', 'warn'],
  ])
})

test('counts add up exactly, and no typing mistake counts', () => {
  const sums = [addCounted(null, '2.5'), addCounted('10', ' 0.250 '), addCounted('0', '0')]
  expect(sums).toEqual(['2.5', '10.25', '0'])
  // Four decimals, a minus sign or nothing typed give null, not the old count, so a mistake cannot
  // pass for a sum.
  expect([addCounted('1', '0.1234'), addCounted('1', '-2'), addCounted('1', '')]).toEqual([
    null,
    null,
    null,
  ])
})

test('a basket is sent whole or not yet', () => {
  const basket = basketWith(basketWith(EMPTY_BASKET, 'soap', '1'), 'rice', ' 2.5 ')
  // A new quantity replaces the item's line and moves it to the end.
  expect(basketWith(basket, 'soap', '3').lines.map(({ productId }) => productId)).toEqual([
    'rice',
    'soap',
  ])
  expect(basketWith(basket, 'rice', ' ').lines).toHaveLength(1)
  const items = new Map([
    ['soap', { serverId: 's1', name: 'x'.repeat(300), sellingPricePaise: 2000 }],
    ['rice', { serverId: null, name: 'Rice', sellingPricePaise: 0 }],
  ])
  const queued = { ...basket, label: 'From Asha’s phone', customerName: '' }
  const body = (of: typeof queued) => heldBody(of, 'shift', (id) => items.get(id), null)
  // Rice has no server id yet, so the whole basket waits; sending soap alone would lose the rice
  // unnoticed.
  expect(body(queued)).toBeNull()
  expect(body({ ...queued, lines: [] })).toBeNull()
  expect(body({ ...queued, lines: basket.lines.slice(0, 1) })).toEqual({
    sessionId: 'shift',
    label: 'From Asha’s phone',
    lines: [{ productId: 's1', name: 'x'.repeat(191), quantity: '1', unitPricePaise: 2000 }],
  })
})

test('labels are sent two hundred at a time, and whatever was passed over waits', () => {
  const queued = Array.from({ length: 250 }, (_, i) => ({
    clientId: `l${i}`,
    productId: `p${i}`,
    name: 'Soap',
    qty: i === 0 ? 0 : 1500,
  }))
  const lines = labelLines(queued, (id) => `s-${id}`)
  // Of 250 queued, 200 go; a quantity of 0 is raised to 1, and 1500 is cut to 999.
  expect([lines.length, lines[0]?.qty, lines[1]?.qty]).toEqual([200, 1, 999])
  const sent = lines.map(({ clientId }) => clientId)
  // The 50 never sent, and l7, which was passed over.
  expect(afterLabelSend(queued, sent, ['l7'])).toHaveLength(51)
  expect(labelLines(queued, () => null)).toEqual([])
})

// A 429 without details waits the usual 60 seconds. A bare 403 is still a refusal, while 404, 503
// and an error without a status leave the check to the phone.
test.each([
  [{ status: 429 }, { kind: 'locked', seconds: 60 }],
  [
    { status: 429, details: { code: 'PIN_LOCKED', retryAfterSeconds: 12 } },
    { kind: 'locked', seconds: 12 },
  ],
  [
    { status: 401, details: { code: 'PIN_WRONG', triesLeft: 3 } },
    { kind: 'wrong', triesLeft: 3 },
  ],
  [{ status: 401, details: { code: 'PIN_WRONG' } }, { kind: 'wrong' }],
  [{ status: 403, details: { code: 'NOT_AN_APPROVER' } }, { kind: 'notApprover' }],
  [{ status: 403 }, { kind: 'notApprover' }],
  [{ status: 404 }, { kind: 'device' }],
  [{ status: 503 }, { kind: 'device' }],
  [new Error('offline'), { kind: 'device' }],
])('an approval refused with %j', (error, verdict) => {
  expect(pinAnswer(error)).toEqual(verdict)
})
