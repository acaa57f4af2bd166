/*
 * Checks which weight prices a gold item. The same rate and the same gross and stone weights are
 * used for a bangle sold by the piece and a bar sold by the gram, so the different totals come
 * from the unit and quantity.
 */
import { screen } from '@testing-library/react'
import { it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { setCurrentTrade } from '#/trade/useTrade'
import { refreshBoard } from '#/trade/jewels/rateBoard'
import { addProduct } from '#/store/writes/items'
import { NewInvoiceScreen } from './NewInvoiceScreen'

it('weighs an ornament by its gross weight and stones, and a bar by its quantity', async () => {
  const { send } = await openShop('jewellery', new Date().toISOString())
  setCurrentTrade('jewellery')
  const rate = { metal: 'GOLD', purity: '22K', kind: 'SELL', ratePerGramPaise: 12_000_00 }
  await send('PUT /metal-rates', { rates: [rate] })
  await refreshBoard()
  const tradeFields = { metal: 'GOLD', purity: '22K' }
  const item = { hsnCode: '7113', sellingPricePaise: 1_00, gstRateBps: 0, tradeFields }
  await addProduct({ ...item, name: 'Bangle', unit: 'PCS' })
  await addProduct({ ...item, name: 'Bar', unit: 'GMS' })
  const user = showScreen(<NewInvoiceScreen onBack={() => {}} onDone={() => {}} />)
  // Clears first, because a box such as the quantity may already hold a value and typing would add
  // to it; tab then leaves the field.
  const fill = async (label: string, text: string) => {
    const box = await screen.findByLabelText(label)
    await user.clear(box)
    await user.type(box, text)
    await user.tab()
  }
  const pick = async (name: string) => {
    await user.click(await screen.findByText('Add item'))
    await user.click(await screen.findByRole('button', { name: new RegExp(`^${name}HSN`) }))
  }
  const weigh = async () => {
    await fill('Gross weight (g)', '5.4')
    await fill('Stone weight (g)', '0.2')
  }
  await pick('Bangle')
  await weigh()
  // 5.4 − 0.2 = 5.2 g, at 12,000 a gram.
  await screen.findByRole('button', { name: /₹62,400\.00/ })
  // With the bangle gone, the total and the weight boxes below belong to the bar alone.
  await user.click(screen.getByRole('button', { name: 'Remove' }))
  await pick('Bar')
  await fill('Quantity of Bar', '5')
  await user.click(screen.getByRole('button', { name: /^More details/ }))
  await weigh()
  // 5 g by quantity makes 60,000; had the weights counted, it would be 62,400 again.
  await screen.findByRole('button', { name: /₹60,000\.00/ })
})
