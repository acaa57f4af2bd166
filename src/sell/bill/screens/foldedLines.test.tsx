/*
 * Checks how the lines of an open bill fold away as the next item is added. A line with all it
 * needs shrinks to a button with its name, unit and quantity, while one that lacks something stays
 * open. The tests add items through the picker and tell the states apart by the expanded flag and
 * by whether the price box is there. No bill is saved.
 */
import { act, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { giveCode } from '#/platform/readerCodes'
import { database } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { NewInvoiceScreen } from './NewInvoiceScreen'

afterEach(async () => {
  clearQueryCache()
  await database.reset()
})

it('says of a finished line that it is sold by the box', async () => {
  const { make } = await openShop('kirana', new Date().toISOString())
  const bolt = { name: 'Bolt', hsnCode: '7318', unit: 'PCS', defaultGstRateBps: 1800 }
  const unitRates = [{ unit: 'BOX', factor: '144', ratePaise: 1_137_60 }]
  await make('/products', { ...bolt, sellingPricePaise: 8_75, unitRates })
  await syncNow()
  const user = showScreen(<NewInvoiceScreen onBack={() => {}} onDone={() => {}} />)
  const add = async () => {
    await user.click(await screen.findByText('Add item'))
    // In the picker the name runs straight into "HSN", so this pattern cannot hit the button of a
    // folded line such as "Bolt, BOX".
    await user.click(await screen.findByRole('button', { name: /^BoltHSN/ }))
  }
  await add()
  await user.click(await screen.findByText('BOX'))
  // The second bolt folds the first line and gets one of its own, since the first is sold by the
  // box.
  await add()
  await screen.findByRole('button', { name: 'Bolt, BOX', expanded: false })
  // One less than a single box is none.
  await user.click(screen.getAllByRole('button', { name: 'Remove' })[0]!)
  expect(screen.queryByRole('button', { name: 'Bolt, BOX' })).toBeNull()
  // The bolt sold by the piece must survive the removal of the box.
  expect(screen.getAllByLabelText('Quantity of Bolt')).toHaveLength(1)
})

it('folds a line that is finished, and goes on saying what is wrong with it', async () => {
  const { make } = await openShop('kirana', new Date().toISOString())
  const taxed = { unit: 'PCS', defaultGstRateBps: 1800 }
  await make('/products', {
    ...taxed,
    name: 'Lamp',
    hsnCode: '9405',
    sellingPricePaise: 740_00,
    mrpPaise: 800_00,
  })
  await make('/products', { ...taxed, name: 'Bucket', sellingPricePaise: 120_00 })
  const mug = { ...taxed, name: 'Mug', hsnCode: '3924', barcode: '8901234500017' }
  await make('/products', { ...mug, sellingPricePaise: 45_00 })
  await syncNow()
  const user = showScreen(<NewInvoiceScreen onBack={() => {}} onDone={() => {}} />)
  const add = async (name: string) => {
    await user.click(await screen.findByText('Add item'))
    await user.click(await screen.findByRole('button', { name: new RegExp(`^${name}HSN`) }))
  }
  const box = (label: string) => screen.queryByLabelText<HTMLInputElement>(label)

  await add('Lamp')
  await user.type(await screen.findByLabelText('Price for Lamp'), '900')
  await add('Bucket')
  // The lamp has all it needs; the bucket lacks its code, and stays open behind the next line.
  await waitFor(() => expect(box('Price for Lamp')).toBeNull())
  expect(box('Quantity of Lamp')?.value).toBe('1')
  expect(screen.getByText(/over the MRP/)).toBeTruthy()
  await add('Lamp')
  expect(screen.getByPlaceholderText('type HSN')).toBeTruthy()
  expect(box('Price for Bucket')).toBeTruthy()

  // A reader goes on while a price is typed.
  const price = screen.getAllByLabelText('Price for Lamp')[0]
  await user.type(price!, '75')
  act(() => giveCode('8901234500017'))
  await screen.findByLabelText('Price for Mug')
  // The mug's line is added by the reader, yet the cursor must stay in the price, or the next
  // digits would land elsewhere.
  expect(document.activeElement).toBe(price)

  // getByRole fails on two matches, so this also shows that the second lamp, still being typed in,
  // has not folded.
  await user.click(screen.getByRole('button', { name: 'Lamp', expanded: false }))
  expect(screen.getAllByLabelText('Price for Lamp').length).toBeGreaterThan(0)
})
