/*
 * Checks the printed and the plain text form of a route sheet on one set of rows, already narrowed
 * to the doors to visit: grouping, numbering, loads, route filter and escaping.
 */
import { expect, test } from 'vitest'
import type { SheetRow } from '../types/round'
import { routeSheetHtml, routeSheetText, rowsToWalk } from './routeSheet'

/**
 * The name is also the subscription id, so rows that must be told apart need different names.
 */
const row = (customerName: string, more: Partial<SheetRow>): SheetRow => ({
  subscriptionId: customerName,
  customerName,
  customerPhone: null,
  productName: 'Milk',
  usualQuantity: '1',
  unit: 'L',
  route: null,
  note: null,
  tracksCans: false,
  cansOut: null,
  monthBilled: false,
  mark: null,
  ...more,
})

const words = {
  title: 'Route sheet',
  day: 'Day',
  noRoute: 'No route',
  no: 'No.',
  customer: 'Customer',
  item: 'Item',
  quantity: 'Usual',
  cans: 'Cans with them',
  done: 'Done',
  load: 'Load for the route',
  stops: 'Stops',
}

test('the paper of the round has its doors and its load, and nobody who wants nothing', () => {
  // House 13 is not planned and the callback drops House 15, so North keeps two doors, numbered
  // without gaps. Its load is 1 + 0.50 = 1.5 L.
  const rows = rowsToWalk(
    [
      row('House 12', { route: 'North' }),
      row('House 13', { route: 'North', planned: false }),
      row('House 14', { route: 'North', usualQuantity: '0.50', note: 'Ring twice' }),
      row('House 15', { route: 'North' }),
      row('Shop <3>', { productName: 'Curd', usualQuantity: '2', unit: null }),
    ],
    ({ customerName }) => customerName === 'House 15',
  )
  const paper = { day: '2025-06-01', rows, route: '', words, shop: 'Corner Dairy' }
  expect(routeSheetText(paper).split('\n')).toEqual([
    'Corner Dairy - Route sheet (2025-06-01)',
    '',
    'North (2)',
    '[ ] 1. House 12 - Milk 1 L',
    '[ ] 2. House 14 - Milk 0.50 L (Ring twice)',
    'Load for the route: Milk 1.5 L',
    '',
    'No route (1)',
    '[ ] 1. Shop <3> - Curd 2',
    'Load for the route: Curd 2',
  ])
  // The filter ignores case and outer spaces, so ' north ' finds North. Curd belongs to no route
  // and drops out.
  const html = routeSheetHtml({ ...paper, route: ' north ' })
  expect(html).not.toContain('Curd')
  expect(routeSheetHtml(paper)).toContain('Shop &lt;3&gt;')
})
