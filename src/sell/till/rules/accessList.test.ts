/*
 * Compares the whole access table as text under three settings of the switches.
 */
import { expect, test } from 'vitest'
import { POS_GUARDED } from './posConfig'
import { accessList, rolesWith } from './accessList'

/**
 * Each row becomes "actions | roles that may | roles that need a PIN"; nothing follows the last
 * bar when no role needs one.
 */
const shown = (managerPinFor: readonly string[]) =>
  accessList(managerPinFor).map(({ group, rows }) => [
    group,
    ...rows.map((row) =>
      [row.actions, rolesWith(row, 'yes'), rolesWith(row, 'pin')].map(String).join(' | '),
    ),
  ])

test('who may do what follows the switches for the cashier alone', () => {
  const sell = 'sell,takePayment,holdBill,closeShift | admin,manager,cashier | '
  // Expected to be the same whatever is switched, as these groups hold no guarded action.
  const rest = [
    [
      'floor',
      'priceCheck,addCustomer,labelList | admin,manager,cashier,floor | ',
      'stockCount,addItem,sendToCounter | admin,manager,floor | ',
      'editItemPrice | admin,manager | floor',
    ],
    ['top', 'approveCount | admin | ', 'seeCost,seeReports,billHistory | admin,manager | '],
  ]
  expect(shown(['void', 'refund', 'discountOverCap'])).toEqual([
    ['sell', sell],
    [
      'bill',
      'discountOverCap,void,refund | admin,manager | cashier',
      'priceChange,openDrawer,deleteLine | admin,manager,cashier | ',
    ],
    ...rest,
  ])
  // With all switches on, or all off, the six actions have equal cells and merge into one row; the
  // mixed setting above splits them into two.
  const all = 'discountOverCap,priceChange,void,refund,openDrawer,deleteLine'
  expect(shown(POS_GUARDED)[1]).toEqual(['bill', `${all} | admin,manager | cashier`])
  expect(shown([])[1]).toEqual(['bill', `${all} | admin,manager,cashier | `])
})
