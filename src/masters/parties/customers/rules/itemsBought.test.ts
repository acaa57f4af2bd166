/*
 * Checks itemsBought and balancePoints on small hand-made bills and ledgers, comparing whole
 * results so that order, names and the rounding of points are tested along with the sums.
 */
import { expect, test } from 'vitest'
import { balancePoints } from './balancePoints'
import { itemsBought } from './itemsBought'

const line = (productId: string | null, name: string, quantity: string, unit = 'PCS') => ({
  productId,
  name,
  quantity,
  unit,
  isCharge: false,
})

test('what a customer bought, the latest first, each unit by itself', () => {
  // Rice drops out because 1e3 is no plain quantity, and Delivery because it is a charge. Soap in
  // pieces is 1.5 + 2 + 0.25 = 3.75 on three bills; the undated last bill adds to the sum but
  // leaves the name Neem soap.
  const bills = [
    {
      date: '2026-12-20',
      lines: [
        line('soap', 'Soap', '1.5'),
        line('soap', 'Soap', '2', 'BOX'),
        { ...line(null, 'Delivery', '1'), isCharge: true },
        line('rice', 'Rice', '1e3'),
      ],
    },
    { date: '2026-12-22', lines: [line('soap', 'Neem soap', '2'), line(null, 'Sugar ', '0.25')] },
    { date: '', lines: [line('soap', 'Soap', '0.25'), line(null, 'sugar', '1')] },
  ]
  expect(
    itemsBought(bills).map((item) => [item.name, item.quantity, item.unit, item.bills]),
  ).toEqual([
    ['Neem soap', '3.75', 'PCS', 3],
    ['Sugar', '1.25', 'PCS', 2],
    ['Soap', '2', 'BOX', 1],
  ])
})

test('a balance that goes above and below nothing owed', () => {
  const at = (...balances: number[]) =>
    balances.map((runningBalancePaise, day) => ({
      date: `2026-12-0${day + 1}`,
      voucherType: 'payment',
      voucherId: '',
      debitPaise: 0,
      creditPaise: 0,
      runningBalancePaise,
    }))
  // From a low of -500 the balances span 1000, so nothing owed lies at 60 - 0.5 * 52 - 4 = 30.
  expect(balancePoints({ openingBalancePaise: 0, lines: at(500, -500) })).toEqual({
    points: '0.0,30.0 150.0,4.0 300.0,56.0',
    zeroY: 30,
    highestPaise: 500,
  })
  expect(balancePoints({ openingBalancePaise: 0, lines: at(500) })).toBeNull()

  // Bought for 300 on the day on which 450 were owed, and paid at once.
  const date = '2026-12-01'
  // With one date for both lines, 750 is not how the day ended, and 450 stays the highest.
  const paidAtOnce = at(750, 450).map((line) => ({ ...line, date }))
  expect(balancePoints({ openingBalancePaise: 450, lines: paidAtOnce })?.highestPaise).toBe(450)
})
