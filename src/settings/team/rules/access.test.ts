/*
 * Pins the rules of access as data: how ticking a box pulls others along, which presets are
 * offered, what a trade hides, and how changes are told. Most expectations are ordered lists, so
 * the order of the grid is tested along with the content.
 */
import { expect, test } from 'vitest'
import { accessChanges } from './accessChanges'
import { ACCESS_NEEDS, GRID_BOXES } from './accessGrid'
import { accessGridFor } from './accessGridFor'
import { ACCESS_PRESETS, offeredPresets, presetBoxesFor } from './accessPresets'
import { type RecordScope, scopeChanges } from './recordScope'
import { toggleBox, withNeeds } from './toggleBox'

/**
 * An id that no preset has throws here, which fails the tests at once.
 */
const boxesOf = (id: string) => ACCESS_PRESETS.find((preset) => preset.id === id)!.boxes

// Each row is the boxes before, the box, whether it is ticked, and the boxes after. In the fourth,
// the cashier loses contacts.read and with it contacts.write, billing.write and payments.write, so
// 7 of 11 boxes stay. In the last, billing.refund goes because payments.write, which it needs,
// needs billing.read.
test.each([
  [
    'brings what it needs',
    [],
    'billing.refund',
    true,
    'billing.read payments.read payments.write billing.refund contacts.read',
  ],
  [
    'buys from somebody, something',
    [],
    'purchases.write',
    true,
    'contacts.read catalog.read purchases.read purchases.write',
  ],
  [
    'is no box of the grid',
    ['dashboard.read', 'billing.read'],
    'exports.read',
    true,
    'billing.read',
  ],
  [
    'takes along what needs it',
    boxesOf('cashier'),
    'contacts.read',
    false,
    'billing.read billing.share payments.read pos.read catalog.read inventory.read ai.read',
  ],
  ['takes along through others', GRID_BOXES.slice(0, 8), 'billing.read', false, 'payments.read'],
] as const)('a box that %s', (_, before, box, on, after) => {
  expect(toggleBox(before, box, on).join(' ')).toBe(after)
})

test('each of the 20 presets works as it stands, and has as many boxes as its job needs', () => {
  // Fails when a preset lacks a box that another needs, or lists its boxes out of grid order.
  for (const { boxes } of ACCESS_PRESETS) expect(withNeeds(boxes)).toEqual(boxes)
  // The need found on the box's own line comes first, then the fixed ones.
  expect(ACCESS_NEEDS.get('payments.write')).toEqual([
    'payments.read',
    'billing.read',
    'contacts.read',
  ])
  expect(Object.fromEntries(ACCESS_PRESETS.map(({ id, boxes }) => [id, boxes.length]))).toEqual({
    cashier: 11,
    salesman: 13,
    pharmacist: 11,
    parts_counter: 10,
    stock_keeper: 7,
    accountant: 26,
    manager: 32,
    viewer: 6,
    captain: 1,
    cook: 1,
    booking_clerk: 10,
    yard_clerk: 10,
    patti_clerk: 6,
    payout_cashier: 8,
    site_engineer: 8,
    sales_executive: 13,
    service_advisor: 13,
    technician: 4,
    admin: 35,
    custom: 0,
  })
})

test('presets and lines are offered where they fit', () => {
  const offered = (...of: Parameters<typeof offeredPresets>) =>
    offeredPresets(...of)
      .map(({ id }) => id)
      .join(' ')
  // The same two ids give different offers: unknown sections count as parts only, which lets
  // parts_counter in, while the section workshop lets technician in instead.
  const workshop = ['parts_counter', 'technician']
  expect([
    offered('owner', ['captain', 'cashier'], null),
    offered(null, workshop, null),
    offered('admin', workshop, ['workshop']),
  ]).toEqual([
    'cashier stock_keeper accountant manager viewer captain admin custom',
    'cashier parts_counter stock_keeper accountant manager viewer custom',
    'cashier stock_keeper accountant manager viewer technician custom',
  ])
  // The mandi hides the stock line, so inventory.read and inventory.write drop out of the
  // technician's four boxes.
  expect(presetBoxesFor(boxesOf('technician'), 'mandi')).toEqual(['billing.read', 'catalog.read'])

  const labels = (...of: Parameters<typeof accessGridFor>) =>
    accessGridFor(...of).flatMap(({ lines }) => lines.map(({ label }) => label))
  expect(labels('transport')).not.toContain('Counter (POS) screen')
  expect(labels('transport')).toContain('Services and freight charges')
  // The ticked box brings the hidden line back.
  expect(labels('transport', ['pos.read'])).toContain('Counter (POS) screen')
  expect(labels(null)).toHaveLength(20)
})

test('a change is told line by line before it is saved', () => {
  // Add and edit share billing.write, so losing that one box is told as two actions.
  expect(accessChanges(['billing.read', 'billing.write'], ['billing.read', 'gst.read'])).toEqual([
    { kind: 'lose', actions: ['add', 'edit'], line: 'Sales bills, estimates and orders' },
    { kind: 'gain', actions: ['see'], line: 'GST summaries and returns' },
  ])
  const scope = (recordScope: RecordScope['recordScope'], billAnyCustomer: boolean) => ({
    recordScope,
    billAnyCustomer,
  })
  // Billing any customer is told only where the new scope is OWN: the second case reports anyOn
  // although the flag was true before.
  expect([
    scopeChanges(scope('OWN', true), scope('ALL', true)),
    scopeChanges(scope('ALL', true), scope('OWN', true)),
    scopeChanges(scope('OWN', true), scope('OWN', false)),
  ]).toEqual([['all'], ['own', 'anyOn'], ['anyOff']])
})
