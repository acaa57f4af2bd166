/*
 * Works the packs, rolls and bales tabs as a user would, against a shop server opened within the
 * test, and checks both the words on the screen and what was kept. Products made through `item`
 * exist on the server first; `syncNow` brings them to the local database, so it runs before a tab
 * that picks products is shown. The date is fixed before each test and the local database is reset
 * after it, so that no test builds on the records of another.
 */
import { screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { listBales } from '#server/core/garments/bales'
import { listRolls } from '#server/core/garments/rolls'
import { Desk } from '#/desks/kit/Desk'
import { eq } from '#/store/clauses'
import { database, products } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { BalesTab } from './bales/BalesTab'
import { PacksTab } from './packs/PacksTab'
import { RollsTab } from './rolls/RollsTab'

/**
 * The server and the faked `Date` both start from this moment, so they agree on what day it is.
 */
const NOW = '2026-11-14T06:00:00Z'

// Only `Date` is faked. `findBy…` and `waitFor` poll with real timers, and would wait for ticks
// that nobody advances if those were faked too.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
afterEach(async () => {
  vi.useRealTimers()
  await database.reset()
})

/**
 * Opens the shop and adds `item`, which makes a product over the server's API and hands back its
 * id alone. Fields in `more` come last in the object, so they win over the defaults, as `unit:
 * 'MTR'` does for cloth.
 */
async function open() {
  const server = await openShop('garments', NOW)
  const item = async (name: string, more: object = {}) =>
    (
      await server.make('/products', {
        name,
        hsnCode: '6204',
        defaultGstRateBps: 500,
        sellingPricePaise: 1_000_00,
        ...more,
      })
    ).id
  return { ...server, item }
}

it('takes the sizes of one article into a pack, and opens a bill with those of three packs', async () => {
  const { item } = await open()
  const [kurta, shirt] = [await item('Kurta'), await item('Shirt')]
  // The parent is what makes two products sizes of one article: both kurtas share one, the small
  // shirt has another, and the refusal further down rests on that.
  await item('Kurta small', { parentProductId: kurta })
  await item('Kurta large', { parentProductId: kurta })
  await item('Shirt small', { parentProductId: shirt })
  await syncNow()
  const shell = { back: vi.fn(), open: vi.fn() }
  const user = showScreen(
    <Desk inputs={{}} shell={shell}>
      <PacksTab />
    </Desk>,
  )
  await user.click(await screen.findByText('+ New pack or set'))
  const pick = async (name: string) => {
    await user.type(screen.getByPlaceholderText('Search a size of the article'), name)
    await user.click(await screen.findByRole('button', { name }))
  }
  await pick('Kurta small')
  await screen.findByLabelText('Kurta small')
  await pick('Shirt small')
  await screen.findByText('A size-run pack takes only the sizes of one article.')
  await user.click(screen.getByText('OK'))
  await pick('Kurta large')
  const large = await screen.findByLabelText('Kurta large')
  // The emptied quantity stays through the first save, where the missing name is reported. Only
  // when the name is filled does the next save complain of the quantity.
  await user.clear(large)
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await screen.findByText('Name: Give it a name')
  await user.type(screen.getByLabelText('Name'), 'Kurtas')
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await screen.findByText('Kurta large: Each quantity is a whole number from 1 to 999')
  await user.type(large, '2')
  await user.click(screen.getByRole('button', { name: 'Save' }))

  await user.click(await screen.findByText('Kurtas'))
  await user.click(await screen.findByText('Sell or buy'))
  const packs = await screen.findByLabelText('How many packs')
  await user.clear(packs)
  await user.click(screen.getByText('Sell on a bill'))
  await screen.findByText('Enter how many packs')
  await user.type(packs, '3')
  // One pack holds one small, as nothing was typed for it, and two large: three packs make 3 × 1 +
  // 3 × 2 = 9 pieces.
  await screen.findByText('9 pieces: Kurta small × 3, Kurta large × 6')
  await user.click(screen.getByText('Sell on a bill'))
  await waitFor(() => expect(shell.open).toHaveBeenCalled())
  const [route] = shell.open.mock.calls[0]!
  // The cart names a product by its id in the local database, so the record is looked up there
  // instead of using the id that `item` returned.
  const [small] = await products.query(eq('name', 'Kurta small')).fetch()
  expect(route).toMatchObject({
    name: 'newInvoice',
    cart: { customerId: null, lines: [{ productId: small?.id, qty: '3' }, { qty: '6' }] },
  })
})

it('takes rolls in, of which the next begins with the shade of the last', async () => {
  const { item, shop } = await open()
  await item('Suiting', { unit: 'MTR' })
  await syncNow()
  const user = showScreen(<RollsTab />)
  await user.click(await screen.findByText('+ Receive rolls'))
  await user.type(screen.getByPlaceholderText('Search the fabric'), 'suit')
  await user.click(await screen.findByRole('button', { name: 'Suiting' }))
  await screen.findByText('Change')
  await user.type(screen.getByLabelText('Shade'), 'Navy')
  await user.click(screen.getByText('Save rolls'))
  await screen.findByText('Enter at least one roll')
  await user.type(screen.getByLabelText('Roll no.'), 'T-1')
  await user.type(screen.getByLabelText('Metres'), '40.5')
  await user.click(screen.getByText('+ Add another roll'))
  // The second row has taken over the shade but has no number or metres. The list compared below
  // must have exactly one entry, so this row may not be saved as a roll.
  expect(screen.getAllByLabelText('Shade')[1]).toHaveProperty('value', 'Navy')
  await user.click(screen.getByText('Save rolls'))
  await screen.findByText(/^T-1/)
  expect(listRolls(shop, { status: 'LIVE' }).items).toMatchObject([
    { rollNo: 'T-1', shade: 'Navy', length: '40.5' },
  ])
})

it('leaves a bale in its godown when its note is changed', async () => {
  const { shop, make } = await open()
  await make('/godowns', { name: 'Shop', isDefault: true })
  // The bale lies in the godown that is not the default. A form that began with the default one
  // would show "Shop" here and move the bale on saving.
  const { id: godownId } = await make('/godowns', { name: 'Store' })
  const lines = [{ description: 'Kurta', quantity: '12', unit: 'PCS' }]
  await make('/garments/wholesale/bales', { godownId, lines })
  const user = showScreen(<BalesTab />)
  await user.click(await screen.findByText('B-1'))
  await user.click(await screen.findByText('Edit'))
  await user.type(await screen.findByLabelText('Notes'), 'Fragile')
  expect((await screen.findByRole('radio', { name: 'Store' })).getAttribute('aria-checked')).toBe(
    'true',
  )
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() =>
    expect(listBales(shop, 'OPEN')).toMatchObject([{ notes: 'Fragile', godownName: 'Store' }]),
  )
})
