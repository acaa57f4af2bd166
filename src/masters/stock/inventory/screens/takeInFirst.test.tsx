/*
 * Follows one unreceived purchase bill through the places where its goods could be entered a
 * second time by hand. The bill is synced to the phone first, then the stock screen, the stock
 * desk while offline and the stock count must each point to it. Receiving the bill at the end must
 * empty the server's list of goods not taken in.
 */
import { cleanup, screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { syncNow } from '#/store/sync/syncNow'
import { StockProScreen } from '../../desk/StockProScreen'
import { InventoryScreen } from './InventoryScreen'

/**
 * The 26 are 2 boxes and half a free one at 10 pieces each, which is 25, and 1 loose piece from
 * the second line.
 */
const WORDS =
  'Bill SK-81 of Sona Steel has 26 PCS of this, not taken into stock yet. Take those in from the bill, not here.'

it('leads to the bill on which goods stand, wherever they are entered or counted by hand', async () => {
  const { make, send, goOffline, goOnline } = await openShop()
  const { id: productId } = await make('/products', {
    name: 'Kettle',
    unit: 'PCS',
    hsnCode: '8516',
    defaultGstRateBps: 1800,
    sellingPricePaise: 600_00,
  })
  // Shared by both lines of the bill; the second overrides the cost, as a piece costs a tenth of a
  // box.
  const line = { productId, description: 'Kettle', unitCostPaise: 4800_00, gstRateBps: 1800 }
  const { id } = await make('/purchases/bills', {
    vendorName: 'Sona Steel',
    billNumber: 'SK-81',
    billDate: '2026-12-20',
    lines: [
      { ...line, quantity: '2', freeQuantity: '0.5', unit: 'BOX', unitFactor: '10' },
      { ...line, quantity: '1', unitCostPaise: 480_00 },
    ],
  })
  // Brings the item and its bill to the phone, which the offline part below relies on.
  await syncNow()
  const onOpenBill = vi.fn<(id: string) => void>()
  const props = { onBack: vi.fn<() => void>(), onOpenBill }
  let user = showScreen(<InventoryScreen {...props} />)
  await user.click(await screen.findByText('Kettle'))
  await user.click(await screen.findByText('Adjust stock'))
  await screen.findByText(WORDS)
  // Taking goods out cannot enter the bill's goods twice, so the warning goes until adding is
  // chosen again.
  await user.click(screen.getByText('− Remove'))
  expect(screen.queryByText(WORDS)).toBeNull()
  await user.click(screen.getByText('+ Add'))
  await user.click(screen.getByText('Open the bill'))
  expect(onOpenBill).toHaveBeenLastCalledWith(id)

  cleanup()
  // The phone has kept it.
  await goOffline()
  user = showScreen(<StockProScreen {...props} />)
  await user.type(await screen.findByPlaceholderText(/^Add item/), 'kettle')
  await user.click(await screen.findByText('Kettle'))
  await screen.findByText(WORDS)

  cleanup()
  await goOnline()
  user = showScreen(<StockProScreen {...props} initialTab="count" />)
  await user.click(await screen.findByText('Start count'))
  await screen.findByText(
    /^Bill SK-81 of Sona Steel is not taken into stock yet\. Take it in first/,
  )

  // Once the goods are received, nothing is left to warn about.
  await send(`POST /purchases/bills/${id}/receive`, { serials: [] })
  expect((await send('GET /inventory/not-taken-in')).data).toEqual({ items: [] })
})
