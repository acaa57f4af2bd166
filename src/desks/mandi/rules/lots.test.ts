/*
 * Tests the lot rules next to fyRange, isProduceHsn and the rate helpers. The lot builder supplies
 * a standing lot of 10 bags and 12.5 QTL, and each case overrides just what it is about.
 */
import { expect, it } from 'vitest'
import { fyRange } from './fyRange'
import { lotTotals, sameArrival } from './lots'
import { isProduceHsn } from './produce'
import { rateLine, rateUnitsFor } from './rateUnits'

const lot = (id: string, changes: object = {}) => ({
  id,
  status: 'ARRIVED',
  contactId: 'ramesh',
  productId: 'wheat',
  bags: 10,
  netQty: '12.5',
  unit: 'QTL',
  ...changes,
})

it('knows an arrival that was entered before', () => {
  // "012.50" must match the "12.5" of the builder, as weights are compared in their plain form.
  // The cancelled lot and the one with 11 bags are passed over.
  const typed = { contactId: 'ramesh', productId: 'wheat', bags: 10, netQty: '012.50' }
  const lots = [lot('old', { status: 'CANCELLED' }), lot('more', { bags: 11 }), lot('same')]
  expect(sameArrival(lots, typed)?.id).toBe('same')
  expect(sameArrival(lots, typed, 'same')).toBeNull()
})

it('adds lots up by their units', () => {
  const lots = [
    lot('a', { unit: 'KGS', netQty: '3' }),
    lot('b', { netQty: '2.5' }),
    lot('c', { netQty: '0.25' }),
    lot('d', { status: 'CANCELLED' }),
  ]
  // Units keep the order in which they come up: 2.5 and 0.25 QTL make 2750 thousandths, written
  // "2.750".
  expect(lotTotals(lots)).toEqual({
    lots: 3,
    bags: 30,
    byUnit: [
      { unit: 'KGS', netQty: '3.000' },
      { unit: 'QTL', netQty: '2.750' },
    ],
  })
  expect(lotTotals(lots, true).lots).toBe(4)
  // Its unsold bags are a new lot, and came once.
  const carried = lot('e', { bags: 4, netQty: '5', carriedFromLotId: 'b' })
  expect(lotTotals([...lots, carried])).toEqual(lotTotals(lots))
  // Lot d is cancelled and not counted, so its carried bags are: 30 + 4 = 34.
  const fromCancelled = { ...carried, carriedFromLotId: 'd' }
  expect(lotTotals([...lots, fromCancelled]).bags).toBe(34)
})

it('says a rate as it was called, and what it comes to', () => {
  const money = (paise: number) => `₹${paise / 100}`
  const same = (text: string) => text
  const sale = { ratePaise: 2450, unit: 'KGS', rateUnit: 'QTL', rateTypedPaise: 245_000 }
  expect(rateLine(sale, money, same)).toEqual({
    main: '₹2450 per quintal (100 kg)',
    sub: '₹24.5 / KGS',
  })
  expect(rateLine({ ...sale, rateTypedPaise: null }, money, same)).toEqual({
    main: '₹24.5',
    sub: null,
  })
  expect(rateUnitsFor(' qtl ')).toHaveLength(5)
  expect(rateUnitsFor('BOX')).toEqual(['LOT', 'BAG'])
})

// The year turns on 1 April, so 31 March 2026 still belongs to the one begun in 2025.
it.each([
  ['2026-03-31', 0, '2025-04-01'],
  ['2026-03-31', 1, '2024-04-01'],
  ['2026-04-01', 0, '2026-04-01'],
])('finds the financial year of %s, %i back', (day, back, from) =>
  expect(fyRange(day, back).from).toBe(from),
)

it.each([
  [[undefined, '', '7', '0713 10', '1006', '1701', '5201', '2302'], true],
  [['00', '1702', '5204', '9403'], false],
])('takes the codes %o for produce: %o', (codes, isProduce) =>
  expect(codes.map(isProduceHsn)).toEqual(codes.map(() => isProduce)),
)
