/*
 * Plays through the label screen in a shop where most items have no code. It checks the help after
 * "One of each" and the way to changing many items, first free and then held by a count made by
 * hand.
 */
import { screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { syncNow } from '#/store/sync/syncNow'
import { loadIndustry } from '#/trade/loadIndustry'
import { LabelsScreen } from './LabelsScreen'

// In a file of its own: the phone must not hold the items of another test's shop.
it('says why one of each makes no labels, and leads to where all get their codes at once', async () => {
  const { make } = await openShop('garments')
  // Two of the three have neither barcode nor SKU, so "One of each" leaves them out and the help
  // appears.
  for (const [name, sku] of [
    ['Kurti M', null],
    ['Kurti L', null],
    ['Shawl', 'S1'],
  ]) {
    await make('/products', { name, sku, hsnCode: '6211', sellingPricePaise: 649_00 })
  }
  // The screen reads the phone's items, so they have to be there before it is shown.
  await Promise.all([syncNow(), loadIndustry()])
  const onChangeItems = vi.fn()
  const user = showScreen(<LabelsScreen onBack={() => {}} onChangeItems={onChangeItems} />)
  const press = async (name: string) => user.click(await screen.findByRole('button', { name }))
  await press('One of each')
  screen.getByText('Give them a barcode or a SKU first.')
  await press('Change many items')
  expect(onChangeItems).toHaveBeenCalledTimes(1)

  // What somebody has counted would be gone.
  await press('One label more of Shawl')
  await press('Change many items')
  // Still one call: this press only asks, and "Leave" makes the second.
  expect(onChangeItems).toHaveBeenCalledTimes(1)
  await press('Leave')
  expect(onChangeItems).toHaveBeenCalledTimes(2)
})
