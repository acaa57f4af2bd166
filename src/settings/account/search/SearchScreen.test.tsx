/*
 * Runs the search screen against a test shop with a server and a local database, and checks what a
 * person sees and which route a press hands over. The tests follow one search through its states:
 * too short, found, cut off, empty, offline and partly denied. Others cover drafts that exist in
 * two places, the app's own screens and translated expense names.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { makeDraft } from '#server/core/bills/makeDraft'
import { setLang } from '#/i18n/tr'
import { setSession } from '#/net/session'
import { database } from '#/store/database'
import { createLocalInvoice } from '#/store/writes/bills'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { SearchScreen } from './SearchScreen'

/**
 * The field is found by this English placeholder, so it must match the text in `SearchScreen` to
 * the letter.
 */
const SEARCH = 'Search anything — bills, customers, items, settings…'

it('opens what was found, and asks for nothing by signs alone or without a connection', async () => {
  const { make, goOffline, goOnline, shop, join } = await openShop('retail')
  const { id } = await make('/contacts', { displayName: 'રમેશ Patel', phone: '9825011518' })
  // Seven items are two more than a group shows at first, which makes the button for more results
  // appear.
  for (let n = 1; n <= 7; n += 1) {
    await make('/products', { name: `Kettle ${n}`, hsnCode: '8516', sellingPricePaise: n * 100_00 })
  }
  const onOpen = vi.fn()
  const show = () =>
    showScreen(<SearchScreen onBack={() => {}} onOpen={onOpen} canOpen={() => true} />)
  const user = show()
  const field = screen.getByPlaceholderText(SEARCH)
  // Of these four characters only the k counts, one short of the two that a search needs.
  await user.type(field, '%_k ')
  screen.getByText('Type at least 2 letters or digits — % and _ do not count.')
  await user.clear(field)
  await user.type(field, 'રમેશ')
  await user.click(await screen.findByText('રમેશ Patel'))
  expect(onOpen).toHaveBeenCalledWith({ name: 'customers', openId: id })

  await user.clear(field)
  await user.type(field, 'kettle')
  await waitFor(() => expect(screen.getAllByText(/^Kettle \d$/)).toHaveLength(5))
  await user.click(screen.getByText('Show more results'))
  await waitFor(() => expect(screen.getAllByText(/^Kettle \d$/)).toHaveLength(7))
  // The field now reads "kettles", which no item contains.
  await user.type(field, 's')
  await screen.findByText('No match')
  await goOffline()
  await screen.findByText(/^Search needs a connection/)
  // Offline, an earlier "No match" must go, since nobody is looking any more.
  expect(screen.queryByText('No match')).toBeNull()
  await goOnline()
  // The answer returns with the connection alone; nothing is typed in between.
  await screen.findByText('No match')

  await setSession(join(shop, 'captain').token, 'for tests')
  // One more letter makes a new query, so the server is asked again, this time with the captain's
  // token.
  await user.type(field, 's')
  await screen.findByText('Some places were not searched')
  await screen.findByText('Nothing matched in the places your account can search.')
})

it('opens a draft where it is: on this phone, or on the server that made it', async () => {
  const { make, shop } = await openShop('retail')
  const { id: contactId } = await make('/contacts', { displayName: 'Hotel Sagar' })
  const tea = {
    name: 'Tea',
    unit: 'PCS',
    hsnCode: '0902',
    sellingPricePaise: 100_00,
    defaultGstRateBps: 500,
  }
  const { id: productId } = await make('/products', tea)
  const { id } = makeDraft(shop, 'RECURRING', { contactId, lines: [{ productId, quantity: '1' }] })
  const onOpen = vi.fn()
  const user = showScreen(<SearchScreen onBack={() => {}} onOpen={onOpen} canOpen={() => true} />)
  await user.type(screen.getByPlaceholderText(SEARCH), 'sagar')
  // The customer and the draft carry the same name, so the text is found more than once. The first
  // is taken, which relies on the bills standing above the parties.
  const open = async () => user.click((await screen.findAllByText('Hotel Sagar'))[0]!)
  await open()
  await waitFor(() =>
    expect(onOpen).toHaveBeenLastCalledWith({ name: 'draftInvoice', serverInvoiceId: id }),
  )
  // The server has refused to issue it, and the phone says why.
  const customer = await addCustomer({ name: 'Hotel Sagar' })
  const own = await createLocalInvoice(customer, [
    { product: await addProduct({ ...tea, gstRateBps: 500 }), qty: '1', unitPricePaise: 100_00 },
  ])
  // The server's id is what ties the phone's bill to the hit. The search is not repeated after
  // this: the same row now leads elsewhere, because the lookup happens on the press.
  await database.write(() => own.update({ server_id: id }))
  await open()
  await waitFor(() => expect(onOpen).toHaveBeenLastCalledWith({ name: 'invoice', id: own.id }))
})

it('finds the shop’s own screens by whatever people call them', async () => {
  await openShop('kirana')
  const user = showScreen(<SearchScreen onBack={() => {}} onOpen={() => {}} canOpen={() => true} />)
  const field = screen.getByPlaceholderText(SEARCH)
  await user.type(field, 'excel')
  await screen.findByText(/^Data tools/)
  await user.clear(field)
  await user.type(field, 'भाव')
  // Screens are matched during the render that follows the typing, so their absence can be checked
  // without waiting.
  expect(screen.queryByText('Rate board')).toBeNull()
})

it('calls an expense by its name in the language of the screen', async () => {
  const { make } = await openShop('retail')
  await make('/finance/expenses', {
    category: 'Rent',
    vendorName: 'Raj Estate',
    expenseDate: '2026-12-01T00:00:00.000Z',
    taxablePaise: 100_00,
    gstRateBps: 0,
    paymentSource: 'UPI',
  })
  await setLang('gu')
  try {
    const user = showScreen(
      <SearchScreen onBack={() => {}} onOpen={() => {}} canOpen={() => true} />,
    )
    // The placeholder is translated as well by now, so the field is found by its role.
    await user.type(screen.getByRole('textbox'), 'raj')
    await screen.findByText('Raj Estate')
    expect(screen.queryByText('Rent')).toBeNull()
  } finally {
    // The language is shared by the whole module, and without the reset a failure here would carry
    // over into later tests.
    await setLang('en')
  }
})
