/*
 * Checks what a till holds against a cart from its copy of the batches: expired stock, too little
 * in a batch, and a price above the batch's MRP. The cases share two batches of one item and a
 * fixed clock, so the results do not depend on the day of the run.
 */
import { expect, it } from 'vitest'
import { batchFaults } from './batchFaults'
import { overMrp } from './overMrp'

/**
 * On this day "old" expired yesterday and "new" is still good, so only the 3 pieces of "new" can
 * be sold unpicked.
 */
const NOW = Date.parse('2026-12-23T06:00:00Z')
const batch = (batchId: string, quantityInStock: string, expDate: string) => ({
  batchId,
  batchNo: batchId,
  quantityInStock,
  expDate,
})
const stock = [batch('old', '9', '2026-12-22'), batch('new', '3', '2027-06-30')]
const itemsWith = (negativeStockPolicy: string | null = null) =>
  new Map([['pill', { serverId: 's', tracksBatches: true, negativeStockPolicy }]])
const line = (key: string, qty: string, batchId?: string) => ({
  key,
  productId: 'pill',
  qty,
  ...(batchId && { batchId }),
})

// After the batches come the keys expected as expired, then as short. Two lines of 2 ask for 4 of
// the 3 in stock: the first still fits, so only "b" is short.
it.each([
  ['sells what expires first and still may', [line('a', '3')], stock, [], []],
  ['has too little in that batch', [line('a', '4')], stock, [], ['a']],
  ['takes from one batch on two lines', [line('a', '2'), line('b', '2')], stock, [], ['b']],
  ['has an expired batch picked by hand', [line('a', '1', 'old')], stock, ['a'], []],
  ['has only expired stock left', [line('a', '1')], stock.slice(0, 1), ['a'], []],
  ['knows nothing of the batches', [line('a', '99')], undefined, [], []],
])('a till that %s', (_what, lines, batches, expired, short) => {
  const faults = batchFaults(lines, itemsWith(), () => batches, { shopRule: 'BLOCK', now: NOW })
  expect([[...faults.expired], [...faults.short]]).toEqual([expired, short])
})

it('does not miss in a batch what came in on this phone', () => {
  // The batch holds 3000 thousandths and the line wants 4000: 999 more leave it short, 1000 just
  // cover it.
  const short = (millis: number) =>
    batchFaults([line('a', '4')], itemsWith(), () => stock, {
      shopRule: 'BLOCK',
      now: NOW,
      waiting: new Map([['s', millis]]),
    }).short.size
  expect([short(999), short(1000)]).toEqual([1, 0])
})

it('goes by the item’s own rule before the shop’s when a batch holds too little', () => {
  const found = (own: string | null, shopRule: string) => {
    const rules = { shopRule, now: NOW }
    const { short, warned } = batchFaults([line('a', '4')], itemsWith(own), () => stock, rules)
    return [short.size, warned.size]
  }
  expect([found(null, 'BLOCK'), found(null, 'WARN'), found(null, 'ALLOW')]).toEqual([
    [1, 0],
    [0, 1],
    [0, 0],
  ])
  expect([found('ALLOW', 'BLOCK'), found('BLOCK', 'ALLOW'), found('WARN', 'BLOCK')]).toEqual([
    [0, 0],
    [1, 0],
    [0, 1],
  ])
})

it('goes by the MRP of the batch that is sold, which may be of a strip', () => {
  const [old, young] = stock.map((one) => ({ ...one, expDate: '2027-06-30', packMillis: 15_000 }))
  const batches = [
    { ...old!, mrpPaise: 90_00 },
    { ...young!, mrpPaise: 105_00 },
  ]
  const tablets = { mrpPaise: 6_40, unitRates: [] }
  const over = (picked?: string, known?: typeof batches) =>
    overMrp(line('a', '15', picked), tablets, known, { netPaise: 96_00, totalPaise: 96_80 }, NOW)
  // Fifteen tablets are one pack: 96.80 is 6.80 over an MRP of 90 and within 105. With no batches
  // known the item's 6.40 a tablet allows 96.00, which leaves 80 paise over.
  expect([over('old', batches), over('new', batches), over()]).toEqual([6_80, 0, 80])
  // Nine come from the first pack and the others from the next, which may say less.
  const [dear, cheap] = [
    { ...batches[0]!, mrpPaise: 105_00 },
    { ...batches[1]!, mrpPaise: 90_00 },
  ]
  expect([over('', [dear, cheap]), over('old', [dear, cheap])]).toEqual([6_80, 0])
})
