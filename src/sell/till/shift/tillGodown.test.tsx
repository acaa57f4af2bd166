/*
 * Follows the godown picked in the shift sheet into the bills written afterwards. It uses a test
 * shop with two godowns and real writes, reads the godown back from each bill's options, and then
 * checks who else sees the choice and whether it survives a wipe of the local shop.
 */
import { act, renderHook, screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { decodeOptions } from '#/billing/billOptions'
import { chosenGodown, useGodownChoice } from '#/masters/stock/useGodownChoice'
import { writeBill } from '#/sell/counter/pay/writeSale'
import { wipeLocalShop } from '#/store/owner/wipeLocalShop'
import { addProduct } from '#/store/writes/items'
import { ShiftSheet } from './ShiftSheet'

it('sells from the shelves of the shop in which the till stands, once it was told', async () => {
  // The sheet hides the godown picker from a restaurant, so the shop needs another trade.
  const { make } = await openShop('garments')
  const first = await make('/godowns', { name: 'Bharuch' })
  const second = await make('/godowns', { name: 'Ankleshwar' })
  const saree = await addProduct({
    name: 'Saree',
    hsnCode: '5407',
    unit: 'PCS',
    gstRateBps: 500,
    sellingPricePaise: 640_00,
  })
  // Writes a one-line bill under the given id and gives the godown noted in it, or undefined when
  // it names none.
  const leavesFrom = async (id: string) => {
    const cart = { lines: [{ key: 'a', productId: saree.id, qty: '1' }], customerId: null }
    const till = { storeId: null, staffId: null, sessionId: null, extra: {} }
    const sale = { cart, products: new Map([[saree.id, saree]]), inclusiveDefault: true, ...till }
    const { billOptions } = await writeBill(sale, null, { id, totalPaise: 0, parts: [] })
    return decodeOptions(billOptions).godownId
  }
  const rules = { askOpeningCash: true, blindClose: false }
  const user = showScreen(
    <ShiftSheet rules={rules} shop="shop" counterName="M1" online onClose={() => {}} />,
  )
  // The picker has to have loaded its godowns before one can be pressed.
  await screen.findByText('Bharuch · default')
  // Seeing the default is not choosing it: until somebody picks, the bill names no godown.
  expect(await leavesFrom('bill-1')).toBeUndefined()
  await user.click(screen.getByText('Ankleshwar'))
  await act(async () => {})
  expect(await leavesFrom('bill-2')).toBe(second.id)
  // A bill that has no choice of its own follows the till's.
  const bills = renderHook(() => useGodownChoice('bill', 'till')).result
  await waitFor(() => expect(bills.current.godownId).toBe(second.id))
  // What is bought goes on arriving where it always did.
  const purchases = renderHook(() => useGodownChoice()).result
  await waitFor(() => expect(purchases.current.godownId).toBe(first.id))

  // The choice belongs to the place where the device stands, so it has to outlast the shop's local
  // data.
  await wipeLocalShop()
  await waitFor(async () => expect(await chosenGodown('till')).toBe(second.id))
})
