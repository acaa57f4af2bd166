/*
 * Drives the data tools screen through its buttons and texts, then reads the shop's own lists to
 * see what was really saved. Most tests start with `open`, which puts a list in place of the
 * picked file, chooses it and returns helpers for the rest; the bin test renders its tab alone.
 * The screen's requests go through the global fetch, so the helpers swap that one function to
 * delay or lose an answer. Each test opens its own shop, and counts of items begin from there.
 */
import { act, screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { products } from '#server/core/items/items'
import { contacts } from '#server/core/parties/parties'
import { setChosenFile } from '#/platform/pickFile.node'
import { BinTab } from './BinTab'
import { DataToolsScreen } from './DataToolsScreen'

const LIST = 'Item name,HSN,Price,Tax\nLamp,9405,900,18\nBulb,9405,90,18\n'

async function open(list = LIST) {
  const shop = await openShop()
  setChosenFile('list.csv', list)
  const user = showScreen(<DataToolsScreen onBack={() => {}} />)
  const press = async (name: string | RegExp) =>
    user.click(await screen.findByRole('button', { name }))
  // Taken before anything is stubbed, so `on` can still pass requests through it and `asBefore`
  // can put it back.
  const answer = globalThis.fetch
  /** Holds back the answer to one kind of request, or loses it. */
  const on = (path: RegExp, then: (answered: Response) => Promise<Response>) =>
    vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
      // The request is answered in full before `then` sees it. An answer that is lost afterwards
      // therefore belongs to work the shop has already done.
      const answered = await answer(url, init)
      return path.test(url) ? then(answered) : answered
    })
  const asBefore = () => vi.stubGlobal('fetch', answer)
  await press('Choose a .csv or .xlsx')
  return { ...shop, user, press, on, asBefore }
}

it('drops what was checked by other columns than those on the screen', async () => {
  const { press, on } = await open()
  // Keeps the check on its way until the test lets go, which leaves time to change a column
  // meanwhile.
  const waiting = Promise.withResolvers<void>()
  on(/mapping$/, async (answered) => {
    await waiting.promise
    return answered
  })
  await press('Check the rows')
  // The tap moves Price on to another field and replaces the mapping, so the answer still on its
  // way belongs to columns no longer shown.
  await press(/^Price/)
  await act(async () => waiting.resolve())
  // While the check runs the button reads "Checking…". Waiting for its usual label proves the late
  // answer was handled; without that, the absence of a result would prove nothing.
  await screen.findByRole('button', { name: 'Check the rows' })
  expect(screen.queryByText(/rows are good/)).toBeNull()
  await screen.findByText('Still need a column for: Sale price (₹)')
})

it('says in its figures what a list would do, and asks for the GST of which it says nothing', async () => {
  const { user, press, shop } = await open()
  await press('Check the rows')
  // 18% of 900 is 162, which makes 1,062. Once the switch says GST is included, the rows are
  // checked again and 900 is the whole price.
  await screen.findByText('Sells at ₹900.00 + GST = ₹1,062.00')
  await screen.findByText('Does not come in: Stock on hand, Purchase price')
  await user.click(screen.getByRole('switch', { name: 'The prices in the file include GST' }))
  await screen.findByText('Sells at ₹900.00 incl. GST')
  await press('Import 2 rows')
  await screen.findByText(/^2 items brought in/)
  expect(
    products(shop)
      .list()
      .map((item) => item.priceIncludesTax),
  ).toEqual([true, true])
})

it('brings a list in once, though its answer was lost', async () => {
  const { press, on, asBefore, shop } = await open()
  await press('Check the rows')
  await screen.findByText('2 of 2 rows are good')
  on(/commit$/, async () => {
    throw new TypeError('Failed to fetch')
  })
  await press('Import 2 rows')
  await screen.findByText(/^The answer got lost, so this is not confirmed yet/)
  asBefore()
  // Both presses commit the same preview. The count of 2 instead of 4 shows that the second one
  // added nothing.
  await press('Import 2 rows')
  await screen.findByText(/^2 items brought in/)
  expect(products(shop).count()).toBe(2)
})

it('offers to check the rows again when the shop has changed since', async () => {
  const { press, make } = await open()
  await press('Check the rows')
  await screen.findByText('2 of 2 rows are good')
  // Made directly in the shop, past the screen, so the check on display is out of date. A rate of
  // 1800 basis points is the 18% of the list.
  await make('/products', { name: 'Lamp', hsnCode: '9405', defaultGstRateBps: 1800 })
  await press('Import 2 rows')
  await screen.findByText('The shop has changed since. Check the rows again.')
  await press('Check the rows')
  await screen.findByText(/^1 of 2 rows are good/)
})

it('takes goods without a rate once it is told how they are sold', async () => {
  const { user, press, shop } = await open('Item name,HSN,Price\nHoney,0409,90\nRice,1006,60\n')
  await press('Check the rows')
  await screen.findByText(/^0 of 2 rows are good/)
  // Each answer starts a check of its own. When the second comes while the first check is running,
  // that check repeats itself with both answers.
  for (const loose of await screen.findAllByText(/^Loose, weighed/)) await user.click(loose)
  await press('Import 2 rows')
  await screen.findByText(/^2 items brought in/)
  expect(products(shop).list()).toMatchObject([{ gstVariant: 'loose' }, { gstVariant: 'loose' }])
})

it('asks before a deleted customer comes back beside another one with the same number', async () => {
  const { shop, make, send } = await openShop()
  // The same number is written in two ways, with and without the country code and spaces, and must
  // still be recognised as one. The balance is ₹1,42,650.00 in paise, its digits grouped the
  // Indian way.
  const owing = { phone: '+91 98250 11223', openingBalancePaise: 1_42_650_00 }
  const { id } = await make('/contacts', { displayName: 'Ramesh', ...owing })
  await send(`DELETE /contacts/${id}`)
  await make('/contacts', { displayName: 'Ramesh Traders', ...owing, phone: '9825011223' })
  const user = showScreen(<BinTab />)
  // Takes the last match, so the same helper presses the button in the list first and the one in
  // the question after it.
  const restore = async () => user.click((await screen.findAllByText('Restore')).at(-1)!)
  await restore()
  await screen.findByText(/^Ramesh Traders is in your list already. Bring back the deleted one/)
  expect(contacts(shop).get(id).isActive).toBe(false)
  await restore()
  await waitFor(() => expect(contacts(shop).get(id).isActive).toBe(true))
})

it('takes one code for the rows that have none, and checks them again with another', async () => {
  const { user, press, shop } = await open(
    'Item name,HSN,Price,Tax\nLamp,9405,900,18\nBulb,,90,18\n',
  )
  await press('Check the rows')
  await screen.findByText(/^1 of 2 rows are good/)
  const code = screen.getByLabelText('HSN code')
  screen.getByText('Some rows have none. One typed here is used for all of them.')
  // Typing a code drops the check at once, because those rows were checked without it.
  await user.type(code, '9405')
  expect(screen.queryByText(/rows are good/)).toBeNull()
  await press('Check the rows')
  await press('Import 2 rows')
  await screen.findByText(/^2 items brought in/)
  expect(
    products(shop)
      .list()
      .map(({ hsnCode }) => hsnCode),
  ).toEqual(['9405', '9405'])
})
