/*
 * Runs the labels screen against a test shop: three items are asked for on the floor, one of them
 * is counted down to nothing, and the PDF is made. What then remains on the server's list shows
 * that only items whose labels were made are taken off it.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { syncNow } from '#/store/sync/syncNow'
import { loadIndustry } from '#/trade/loadIndustry'
import { LabelsScreen } from './LabelsScreen'

it('makes the labels that were asked for on the floor, and takes them off its list', async () => {
  const { make, send } = await openShop('retail')
  const ids = []
  for (const [name, sku] of [
    ['Kettle', 'K1'],
    ['Iron', 'I1'],
    ['Toaster', null],
  ]) {
    const item = { name, sku, hsnCode: '8516', sellingPricePaise: 89_900 }
    ids.push((await make('/products', item)).id)
  }
  await Promise.all([syncNow(), loadIndustry()])
  // Kettle gets 3, Iron 4 and Toaster 5. Toaster has neither barcode nor SKU, so with Iron at
  // nought only Kettle's 3 are left.
  const lines = ids.map((productId, at) => ({ productId, qty: at + 3, clientId: `l${at}` }))
  await make('/pos/labels', { lines })

  const user = showScreen(<LabelsScreen onBack={() => {}} />)
  await user.click(await screen.findByRole('button', { name: 'Asked for on the shop floor' }))
  for (let left = 4; left > 0; left--) {
    await user.click(await screen.findByRole('button', { name: 'One label less of Iron' }))
  }
  await user.click(await screen.findByRole('button', { name: 'Make PDF · 3 labels' }))
  await waitFor(async () => {
    const { data } = await send<{ items: { name: string }[] }>('GET /pos/labels')
    expect(data.items.map(({ name }) => name)).toEqual(['Iron', 'Toaster'])
  })
})
