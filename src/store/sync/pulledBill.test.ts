/*
 * Checks that export details sent with a pulled bill reach its options, and that a supply type
 * left out is told apart from one sent as null.
 */
import { expect, it } from 'vitest'
import { decodeOptions } from '#/billing/billOptions'
import { headerOptions } from './pulledBill'

const zone = { supplyType: 'SEZ', exportType: 'WITH_IGST', destinationCountryCode: 'IN' }

it('knows on every phone that a bill went abroad or to a special economic zone', () => {
  const pulled = (bill: object, stored: string | null = null) =>
    decodeOptions(headerOptions(stored, { id: 'b1', ...bill }, [], (id) => id))
  expect(pulled({ ...zone, shippingBillDate: '2026-09-20T00:00:00.000Z' })).toMatchObject({
    ...zone,
    shippingBillDate: '2026-09-20',
  })
  const stored = JSON.stringify(zone)
  // Left out, so the stored zone stays.
  expect(pulled({}, stored)).toMatchObject(zone)
  // Null clears the stored export details too.
  expect(pulled({ supplyType: null }, stored)).toEqual({})
})
