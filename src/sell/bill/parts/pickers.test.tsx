/*
 * Tests both pickers against a real store in a freshly opened shop, by typing and clicking as a
 * user would. The cases cover what a search finds and in which order, codes from a barcode reader,
 * the walk-in entry, suppliers who become customers, hidden details and the words for an empty
 * result. Many steps wait, since the lists follow the store and the typed text with a delay.
 */
import { screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { readerTypes } from '#test/readerTypes'
import { showScreen } from '#test/showScreen'
import { database } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Product } from '#/store/records/Product'
import { clearQueryCache } from '#/store/useQuery'
import { addProduct, updateProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { holdTrade } from '#/trade/currentTrade'
import { setLang } from '#/i18n/tr'
import { CustomerPicker } from './CustomerPicker'
import { ProductPicker } from './ProductPicker'

const nothing = () => {}
beforeEach(async () => {
  await openShop('automobile')
})
// Cached query results would otherwise carry the parties and items of one case into the next.
afterEach(async () => {
  clearQueryCache()
  await database.reset()
})

/**
 * The extra fields are spread last, so a case can override the defaults as well as add to them.
 */
const part = (name: string, more: object = {}): Promise<Product> =>
  addProduct({ name, hsnCode: '8708', unit: 'PCS', sellingPricePaise: 100_00, ...more })
/**
 * Gives the texts in the order of the page, so a comparison checks the sorting too; no match gives
 * an empty list instead of an error.
 */
const names = (pattern: RegExp) => screen.queryAllByText(pattern).map((row) => row.textContent)

it('finds an item by its name, its other names and its numbers, what fits the vehicle first', async () => {
  const pad = await part('Brake pad', {
    autoPart: { partNo: '00-MP 2210', fits: ['maruti/swift'] },
  })
  // The star fits any vehicle, so Bulb ranks with the pad that names the model.
  const lamp = await part('Bulb', { autoPart: { fits: ['*'] } })
  await part('Axle')
  const onPick = vi.fn<(item: Product) => void>()
  const user = showScreen(
    <ProductPicker
      visible
      onClose={nothing}
      onPick={onPick}
      services={null}
      onPickService={nothing}
      vehicle={{ makes: ['maruti'], models: ['swift'], year: null }}
    />,
  )
  await screen.findByText('Axle')
  // By name alone Axle would lead; the two that fit go before it and keep their name order between
  // them.
  expect(names(/^(Axle|Brake pad|Bulb)/)).toEqual(['Brake pad · Fits', 'Bulb · Fits', 'Axle'])
  // Services given as null, not left out, bring up this hint.
  screen.getByText('Connect once to read your services.')

  const search = screen.getByPlaceholderText('Search items…')
  await user.type(search, 'mp2210')
  await waitFor(() => expect(names(/^(Axle|Brake pad|Bulb)/)).toEqual(['Brake pad · Fits']))
  // The other name came from the server meanwhile.
  await user.clear(search)
  // Nobody types again after this: the row must appear through the change in the store alone.
  await user.type(search, 'headlight')
  await screen.findByText('Nothing found.')
  await updateProduct(lamp, { aliases: 'Headlight' })
  await screen.findByText('Bulb · Fits')

  // A reader finds what the list leaves out.
  await updateProduct(pad, { notForSale: true, barcode: '8900000100019' })
  await user.clear(search)
  // The pad is gone from the list because forSale is true unless the caller says otherwise.
  await waitFor(() => expect(names(/^(Axle|Brake pad|Bulb)/)).toEqual(['Bulb · Fits', 'Axle']))
  await user.type(search, '8900000100019{Enter}')
  await waitFor(() => expect(onPick.mock.calls.map(([{ name }]) => name)).toEqual(['Brake pad']))
})

it('takes what a reader types for a code, whatever has the focus, and never the first item', async () => {
  await part('Axle')
  await part('Bulb', { barcode: '8900000100019' })
  const onPick = vi.fn<(item: Product) => void>()
  const user = showScreen(<ProductPicker visible onClose={nothing} onPick={onPick} />)
  const axle = await screen.findByRole('button', { name: /^Axle/ })
  // With the focus on a row, the Enter that ends a reader's code could press that row; Axle must
  // not be picked.
  axle.focus()
  await readerTypes(user, '8900000100019')
  await waitFor(() => expect(onPick).toHaveBeenCalled())
  expect(onPick.mock.calls.map(([{ name }]) => name)).toEqual(['Bulb'])

  axle.focus()
  await readerTypes(user, '8900000100026')
  await screen.findByText('No item with code 8900000100026')
  // Still the one call from the first code; an unknown one picks nothing.
  expect(onPick).toHaveBeenCalledTimes(1)
  // It is read as a code, and the next key begins a new search.
  const search = screen.getByPlaceholderText<HTMLInputElement>('Search items…')
  await user.click(search)
  await user.keyboard('bul')
  // Had the code stayed in the field, the value would be the code followed by 'bul'.
  expect(search.value).toBe('bul')
})

it('offers a walk-in customer until the shop has one', async () => {
  await addCustomer({ name: 'Ramesh', aliases: 'Bunty' })
  await addCustomer({ name: 'Wholesaler', type: 'VENDOR' })
  const onPick = vi.fn<(customer: Customer) => void>()
  await setLang('hi')
  const user = showScreen(<CustomerPicker visible onClose={nothing} onPick={onPick} />)
  await screen.findByText('Ramesh')
  expect(screen.queryByText('Wholesaler')).toBeNull()
  const search = screen.getByRole('textbox')
  // Ramesh is found by his other name in capitals, while the walk-in entry goes because its name
  // does not contain 'bunty'.
  await user.type(search, 'BUNTY')
  const walkIn = () => screen.queryByText('→')
  await waitFor(() => expect(walkIn()).toBeNull())
  screen.getByText('Ramesh')
  await user.clear(search)
  await user.type(search, 'WALK')
  // The arrow stands in for the label, which is in Hindi here.
  await user.click(await screen.findByText('→'))
  await waitFor(() => expect(onPick).toHaveBeenCalled())
  // Known by this name whatever the language of the screen.
  expect(onPick.mock.calls[0]?.[0].name).toBe('Walk-in customer')
  // 'WALK' is still typed, so the entry can only have gone because the shop now has such a party.
  await waitFor(() => expect(walkIn()).toBeNull())
  await user.clear(search)
  await user.type(search, 'बिना')
  await screen.findByText('बिना नाम')
  // The language is not part of the rendered picker, and later cases look for English words.
  await setLang('en')
})

it('offers a supplier where no customer has the name, and makes him a customer, too', async () => {
  await addCustomer({ name: 'Girish', billingAddress: { city: 'Gondal' } })
  // 5_000_00 paise are 5,000 rupees, on the supplier's side of the account.
  const owed = { type: 'VENDOR', openingBalancePaise: 5_000_00 } as const
  await addCustomer({ name: 'Girnar Cooling', phone: '9825012345', ...owed })
  const onPick = vi.fn<(party: Customer) => void>()
  const user = showScreen(<CustomerPicker visible onClose={nothing} onPick={onPick} />)
  await screen.findByText('Girish')
  const search = screen.getByRole('textbox')
  // 'gir' fits the supplier's name as well, and 'gondal' fits Girish by his town alone; either way
  // one customer found is enough to hold the supplier back.
  for (const typed of ['gir', 'gondal']) {
    await user.clear(search)
    await user.type(search, typed)
    await waitFor(() => expect(names(/^Gir/)).toEqual(['Girish']))
  }
  await user.clear(search)
  await user.type(search, 'girnar')
  await screen.findByText(/^Supplier.*9825012345/)
  await user.click(screen.getByText('Girnar Cooling'))
  await waitFor(() => expect(onPick.mock.lastCall?.[0].type).toBe('BOTH'))
  // The same 5,000 rupees with the sign turned, as the record now counts from the customer's side.
  expect(onPick.mock.lastCall?.[0].openingBalancePaise).toBe(-5_000_00)
  await user.clear(search)
  await user.type(search, 'gir')
  // As BOTH he is read with the customers, so the search that hid him before now lists him by
  // name.
  await waitFor(() => expect(names(/^Gir/)).toEqual(['Girish', 'Girnar Cooling']))
})

it('says of nobody whose phone number is hidden that there is none', async () => {
  await addCustomer({ name: 'Ramesh' })
  const other = await addCustomer({ name: 'Bina' })
  // Marks Bina as a party of whom only the name is shown.
  await database.write(() => other.update({ custom_fields: '{"isNameOnly":true}' }))
  showScreen(<CustomerPicker visible onClose={nothing} onPick={nothing} />)
  await screen.findByText('Bina')
  // The one such line belongs to Ramesh, who really has no number.
  expect(names(/^No phone/)).toHaveLength(1)
})

// The first right allows adding a customer, the second does not, and the words must differ
// accordingly.
it.each([
  ['contacts.write', /^No customers match — add one/],
  ['billing.write', 'No customer matches. Ask the owner to add them.'],
])(
  'says with %s that nobody has the typed name, and not that there are no customers',
  async (...row) => {
    const [box, words] = row
    await addCustomer({ name: 'Ramesh' })
    holdTrade({ industryType: 'kirana', myBoxes: [box] })
    // Registered before the checks, so the trade is put back even when one of them fails.
    onTestFinished(() => holdTrade({}))
    const user = showScreen(<CustomerPicker visible onClose={nothing} onPick={nothing} />)
    await screen.findByText('Ramesh')
    await user.type(screen.getByRole('textbox'), 'Suresh')
    await screen.findByText(words)
  },
)
