/*
 * Changes the gold rate while a bill is open and checks that the screen reprices it, names the old
 * and new totals, and drops the notice on OK. The rate is sent to the server and then read back
 * into the board, which is where the open screen gets the news.
 */
import { screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { setCurrentTrade } from '#/trade/useTrade'
import { refreshBoard } from '#/trade/jewels/rateBoard'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { NewInvoiceScreen } from './NewInvoiceScreen'

it('says what an open bill came to before the metal rate changed', async () => {
  const { send } = await openShop('jewellery', new Date().toISOString())
  setCurrentTrade('jewellery')
  // Takes rupees per gram and sends paise. Without the refresh the board would keep the earlier
  // rate.
  const setRate = async (rupees: number) => {
    const rate = { metal: 'GOLD', purity: '22K', kind: 'SELL', ratePerGramPaise: rupees * 100 }
    await send('PUT /metal-rates', { rates: [rate] })
    await refreshBoard()
  }
  await setRate(12_000)
  // The price of ₹1 is there to be ignored: 5 g at 12,000 makes 60,000, and with no tax the total
  // shows the metal alone.
  await addProduct({
    name: 'Chain',
    hsnCode: '7113',
    unit: 'PCS',
    sellingPricePaise: 1_00,
    gstRateBps: 0,
    tradeFields: { metal: 'GOLD', purity: '22K', netWt: '5' },
  })
  await addCustomer({ name: 'Meena' })
  const user = showScreen(<NewInvoiceScreen onBack={() => {}} onDone={() => {}} />)
  await user.click(await screen.findByText('Select or add customer'))
  await user.click(await screen.findByRole('button', { name: /Meena/ }))
  await user.click(await screen.findByText('Add item'))
  await user.click(await screen.findByRole('button', { name: /^Chain/ }))
  await screen.findByRole('button', { name: /₹60,000\.00/ })
  // The bill stays open: 5 × 12,100 = 60,500.
  await setRate(12_100)
  const words = 'The metal rate has changed: ₹60,000.00 before, ₹60,500.00 now. Tell the customer.'
  await screen.findByText(words)
  await user.click(screen.getByRole('button', { name: 'OK' }))
  expect(screen.queryByText(words)).toBeNull()
  // OK removes the words, not the new price.
  screen.getByRole('button', { name: /₹60,500\.00/ })
})
