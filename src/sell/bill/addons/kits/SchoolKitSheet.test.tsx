/*
 * Takes the kit sheet through one chain against a test shop: it adds a product, makes a kit in the
 * form, reads it back over the route, then sells it offline. The offline half needs the kit that
 * the online half saved, so the steps cannot be reordered.
 */
import { screen } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { database } from '#/store/database'
import { addProduct } from '#/store/writes/items'
import { clearQueryCache } from '#/store/useQuery'
import type { SchoolKit } from '#/sell/bill/rules/kitDiscounts'
import { SchoolKitSheet } from './SchoolKitSheet'

afterEach(async () => {
  clearQueryCache()
  await database.reset()
})

it('makes a book list once, and sells from it without a connection', async () => {
  const { send, goOffline } = await openShop('retail')
  const atlas = { name: 'Atlas', hsnCode: '4901', unit: 'PCS', gstRateBps: 0 }
  await addProduct({ ...atlas, sellingPricePaise: 240_00 })
  const onAdd = vi.fn<(kit: SchoolKit) => void>()
  const user = showScreen(<SchoolKitSheet onAdd={onAdd} onClose={() => {}} />)
  await user.click(await screen.findByText('+ New school kit'))
  await user.type(screen.getByLabelText('Kit name'), ' Class 5 ')
  // The second press finds the book in the kit already.
  for (const _ of [1, 2]) {
    await user.click(screen.getByText('Search a book or item to add'))
    await user.click(await screen.findByText('Atlas'))
  }
  // getByLabelText throws on two matches, so this also proves that the second press made no second
  // line.
  const quantity = screen.getByLabelText('Quantity of Atlas')
  const save = () => screen.getByRole('button', { name: 'Save kit' })
  await user.clear(quantity)
  await user.type(quantity, '0')
  screen.getByText('Each item needs a quantity above zero.')
  expect(save().getAttribute('aria-disabled')).toBe('true')
  // Typed behind the 0 that already stands there, so the box reads 0.5 and the kit can be saved.
  await user.type(quantity, '.5')
  await user.type(screen.getByLabelText(/^Kit price/), '0')
  await user.click(save())

  await screen.findByText('Class 5')
  const { data } = await send<{ items: SchoolKit[] }>('GET /stationery/kits')
  // The price typed as 0 comes back as null, which means a kit without a price of its own.
  expect(data.items).toMatchObject([{ kitPricePaise: null, lines: [{ quantity: '0.5' }] }])
  await goOffline()
  expect(screen.getByRole('button', { name: 'Change' }).getAttribute('aria-disabled')).toBe('true')
  await user.click(screen.getByText('Add to bill'))
  expect(onAdd.mock.calls[0]?.[0].name).toBe('Class 5')
})
