/*
 * Drives the bill editor hook against a test shop and checks what settled() answers when it is
 * called straight after a change. One test is about a coupon that the phone has not read yet, the
 * other about goods that run short. Both create their records in the shop, sync, wait until the
 * editor has started, and only then change the bill.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { afterEach, expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { database } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { findLocalCustomer, findLocalProduct } from '../localFinders'
import { newRow } from '../draft/billRow'
import { useBillEditor } from './useBillEditor'

// Both tests use the same local database, so the customer and lamp of one must not remain for the
// next.
afterEach(() => database.reset())

it('knows what a coupon gives before the bill is saved, however soon that is', async () => {
  const shop = await openShop('kirana', new Date().toISOString())
  const party = await shop.make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const lamp = await shop.make('/products', {
    name: 'Lamp',
    hsnCode: '9405',
    unit: 'PCS',
    sellingPricePaise: 100_00,
    defaultGstRateBps: 0,
  })
  // Brings the customer and the lamp to the phone, where they are looked up further down by the
  // ids that the shop gave them.
  await syncNow()
  const { result } = renderHook(() => useBillEditor({}, () => {}))
  await waitFor(() => expect(result.current.isStarted).toBe(true))
  // Made after this phone has read the shop's offers.
  await shop.make('/offers/coupons', { code: 'TEN', kind: 'PERCENT', valueBps: 1000 })
  const [customer, item] = [await findLocalCustomer(party.id), await findLocalProduct(lamp.id)]

  async function saved(coupon: string, qty: string) {
    await act(async () => {
      const { change, latest } = result.current
      // The three calls share one editor, so the rows of the call before are taken off first;
      // otherwise the totals would add up.
      for (const { rowId } of latest().rows) change({ do: 'remove', rowId })
      change({ do: 'customer', customer })
      change({ do: 'add', rows: [newRow(item!, qty, false)] })
      change({ do: 'set', values: { coupon } })
    })
    // Called with no wait after the changes, so the coupon's discount has to be found out by
    // settled() itself.
    const { bill } = await act(() => result.current.settled())
    return [bill.totals.totalPaise, bill.input.options?.couponCode, bill.problem]
  }
  // Two lamps at 100_00 make 200_00, and 1000 basis points off that, which is 10 percent, leave
  // 180_00. The GST rate of 0 keeps tax out of the sum.
  expect(await saved('TEN', '2')).toEqual([180_00, 'TEN', null])
  expect(await saved('TEN', '5')).toEqual([450_00, 'TEN', null])
  // With it the server would refuse the whole bill.
  expect(await saved('TENN', '1')).toEqual([100_00, undefined, null])
})

it('looks for goods that are not sold once they are gone before the bill is saved', async () => {
  const shop = await openShop('kirana', new Date().toISOString())
  const party = await shop.make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const lamp = await shop.make('/products', {
    name: 'Lamp',
    hsnCode: '9405',
    unit: 'PCS',
    sellingPricePaise: 100_00,
    defaultGstRateBps: 0,
    negativeStockPolicy: 'BLOCK',
  })
  // Recorded before the sync, with three pieces: the four that are billed below are one too many,
  // which the BLOCK policy turns into a problem.
  await shop.make('/stock-movements', { productId: lamp.id, type: 'OPENING', quantityDelta: '3' })
  await syncNow()
  const { result } = renderHook(() => useBillEditor({}, () => {}))
  await waitFor(() => expect(result.current.isStarted).toBe(true))
  const [customer, item] = [await findLocalCustomer(party.id), await findLocalProduct(lamp.id)]
  await act(async () => {
    result.current.change({ do: 'customer', customer })
    result.current.change({ do: 'add', rows: [newRow(item!, '4', false)] })
  })
  const problem = 'Lamp: only 3 in stock, and this shop sells no more than it has.'
  expect((await act(() => result.current.settled())).bill.problem).toBe(problem)
  // The rendered bill must show the same problem as the settled one, not just the answer that the
  // caller gets.
  expect(result.current.bill.problem).toBe(problem)
})
