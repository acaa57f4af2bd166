/*
 * Checks the menu that `manageMenu` builds for a trade, its sections and a role: the row labels,
 * the groups that start open, the rows closed to a role and the groups that remain. `menuOf` lets
 * every row lead somewhere, so that only the shop and the role decide what comes out. The check on
 * pictures reads the table of groups directly.
 */
import { expect, it } from 'vitest'
import { GROUP_PICTURES } from '#/trade/data/pictures'
import { templateFor } from '#/trade/rules/templateFor'
import { MANAGE_GROUPS } from './manageGroups'
import { manageMenu } from './manageMenu'

const menuOf = (trade: string, sections: string[], role: string | null = 'owner') =>
  manageMenu(templateFor(trade, sections), sections, role, () => true)

const rowOf = (key: string, ...shop: Parameters<typeof menuOf>) =>
  menuOf(...shop)
    .flatMap(({ rows }) => rows)
    .find((row) => row.key === key)

// Events alone read "Event bookings", but events with tailoring read "Job orders": the special
// label needs a shop with a single kind of job.
it.each([
  ['memberships', 'services', ['coaching', 'subscription'], 'Students'],
  ['jobOrders', 'services', ['tailoring', 'events'], 'Job orders'],
  ['jobOrders', 'services', ['events'], 'Event bookings'],
  ['jobOrders', 'services', ['printing'], 'Job orders'],
  ['creditNotes', 'pharmacy', [], 'Medicine returns'],
  ['salesOrders', 'retail', [], 'Sales orders'],
])('calls %s in a %s shop with %j what its people call it', (key, trade, sections, label) =>
  expect(rowOf(key, trade, sections)?.label).toBe(label),
)

it.each([
  ['restaurant', [], ['Pellmark', 'Restaurant']],
  ['automobile', ['workshop'], ['Pellmark', 'Sell', 'Your trade']],
  ['services', ['gym', 'laundry', 'courier', 'amc'], ['Pellmark']],
  ['kirana', [], ['Pellmark']],
])('opens in a %s shop with %j what it does itself', (trade, sections, open) => {
  const groups = menuOf(trade, sections).filter(({ startsOpen }) => startsOpen)
  const everywhere = ['Every day', 'Money in and out']
  // The two titles in `everywhere` are dropped, so that each expected list holds only what sets a
  // trade apart.
  expect(groups.map(({ title }) => title).filter((one) => !everywhere.includes(one))).toEqual(open)
})

it('keeps the owner’s rows from everybody else, once the role is known', () => {
  const closed = (role: string | null) =>
    menuOf('kirana', [], role)
      .flatMap(({ rows }) => rows)
      .filter(({ ownerOnly }) => ownerOnly)
      .map(({ key }) => key)
  expect(closed(null)).toEqual([])
  expect(closed('owner')).toEqual([])
  expect(closed('admin')).toEqual(['oldBusiness'])
  expect(closed('staff')).toEqual(['customFields', 'mergeDuplicates', 'oldBusiness', 'caAccess'])
})

it('leaves out groups without a row, and keeps the place of the others', () => {
  // The id is the place in the whole table, counted from 0 before empty groups are dropped, so a
  // group added ahead of this one changes the 34.
  const signOutOnly = manageMenu(templateFor('kirana'), [], null, (key) => key === 'signOut')
  expect(signOutOnly.map(({ id, title }) => [id, title])).toEqual([['34', 'Settings']])
})

it('gives no two groups the same picture', () => {
  const pictures = MANAGE_GROUPS.map(({ key }) => GROUP_PICTURES[key])
  expect(new Set(pictures).size).toBe(MANAGE_GROUPS.length)
})
