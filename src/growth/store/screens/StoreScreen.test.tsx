/*
 * Runs the store screen against a test shop and checks the outcome both in the page and in the
 * server's records. A wrapper around fetch drops chosen PUT requests, which lets a test fail one
 * save and let the next one through. The first test follows a new store from typing to a save that
 * fails and then succeeds. The second one changes several items at once, loses one request midway
 * and checks that only the rest is sent again.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { storeEntries } from '#server/core/onlineStore/catalogue'
import { storeOf } from '#server/core/onlineStore/settings'
import { syncNow } from '#/store/sync/syncNow'
import { StoreScreen } from './StoreScreen'

// Keeps the module's real rules and replaces only the slicing, so three changes become three lists
// of one. With larger slices, two changes could travel in one request and would fail or succeed
// together.
vi.mock('../rules/catalogueChanges', async (original) => ({
  ...(await original<object>()),
  // A request for each item, so that two are enough to see the second one fail.
  slicesOf: <Each,>(all: readonly Each[]) => all.map((one) => [one]),
}))

/**
 * Opens a shop, puts the faulty line in place and then draws the screen, so that requests from the
 * first load on already pass through the wrapper.
 */
async function openStore() {
  const shop = await openShop('kirana')
  // Taken before the stub is set. Read later, it would be the stub itself, and each request would
  // call itself without end.
  const honest = globalThis.fetch
  /** What is in the changes that get lost on their way. */
  const lost = new Set<string>()
  // Drops a request only if it is a PUT and its body holds one of the chosen words. Loads still
  // work meanwhile, and an empty set lets everything through.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // A body that is not text counts as empty, so no chosen word matches it.
    const text = typeof init?.body === 'string' ? init.body : ''
    const isLost = [...lost].some((word) => text.includes(word))
    // fetch rejects with a TypeError when the network fails, so the client meets the same kind of
    // error as on a real broken line, not an answer with a status.
    if (init?.method === 'PUT' && isLost) throw new TypeError('no line')
    return honest(url, init)
  })
  const user = showScreen(<StoreScreen onBack={() => {}} onOpenInvoice={() => {}} />)
  // Waits for the button to appear, because most presses follow a load or a save that is still on
  // its way.
  const press = async (name: string) => user.click(await screen.findByRole('button', { name }))
  // Reads the accessible attribute, which tells how the button presents itself. It does not wait,
  // so the button must be on the page already.
  const isOff = (name: string) =>
    screen.getByRole('button', { name }).getAttribute('aria-disabled') === 'true'
  // The set itself is handed out, not a copy: a word added or cleared by a test counts from the
  // next request on.
  return { ...shop, user, press, isOff, lost }
}

it('sets up a store that is switched off, under a link that can be one', async () => {
  const { shop, user, press, isOff, lost, goOffline, goOnline } = await openStore()
  await press('Set up the store')
  await user.type(screen.getByLabelText('STORE NAME'), ' Mehta Stores ')
  const link = screen.getByLabelText<HTMLInputElement>('LINK')
  // The capital becomes small, and the space and the exclamation mark fall away, so four typed
  // characters leave 'me'.
  await user.type(link, 'M e!')
  expect(link.value).toBe('me')
  // The name is filled in by now, so it is the link alone that keeps the button disabled.
  expect(isOff('Save')).toBe(true)
  // Typing continues after what is there: 'me' and 'hta' give 'mehta', which is accepted.
  await user.type(link, 'hta')
  await goOffline()
  // The link is part of the request's body, so this word makes a save of the form fail at the
  // fetch too.
  lost.add('mehta')
  await press('Save')
  await screen.findByText('Saving needs the internet. What you typed stays here.')
  // The message alone would not prove it: the server must have no store either.
  expect(storeOf(shop)).toBeNull()
  // Both hindrances go before the second press. Nothing is typed again, so the save below can only
  // succeed if the form kept its text.
  lost.clear()
  await goOnline()
  await press('Save')
  await screen.findByText('Saved. Your store is switched off — nobody can see it.')
  // The name arrives without the spaces typed around it, and the switch nobody touched is stored
  // as off.
  expect(storeOf(shop)).toMatchObject({ slug: 'mehta', displayName: 'Mehta Stores', isLive: false })
})

it('knows the price of every item, and says what is live when a part of the changes fails', async () => {
  const { shop, make, user, press, isOff, lost } = await openStore()
  // Makes a product through the server's own route and gives back its id, by which the store's
  // entries are found. Prices are in paise: 90_00 is ₹90.
  const item = async (name: string, sellingPricePaise: number) =>
    (await make('/products', { name, hsnCode: '0902', defaultGstRateBps: 500, sellingPricePaise }))
      .id
  // Fills the catalogue with 600 hidden entries before Tea's is added, so the editor has to know
  // 601 of them to be sure of the one it shows.
  for (let at = 0; at < 600; at++) {
    const entry = { productId: `old-${at}`, isVisible: false, onlinePricePaise: null }
    storeEntries(shop).add(entry, entry.productId)
  }
  // The calls are awaited one after another, so the ids come in the order of the names on the
  // left. Wax has a selling price of 0, which is what makes it need an online price later.
  const [oil, tea, bare] = [
    await item('Oil', 90_00),
    await item('Tea', 80_00),
    await item('Wax', 0),
  ]
  // Tea is visible at ₹99 online against a selling price of ₹80, so a field that shows 99 must
  // have read the store's entry and not the product.
  storeEntries(shop).add({ productId: tea, isVisible: true, onlinePricePaise: 99_00 }, tea)
  // The editor lists items from the device's own database, so the products made on the server have
  // to be synced before it opens.
  await syncNow()
  await press('Set up the store')
  await user.type(screen.getByLabelText('STORE NAME'), 'Mehta')
  await user.type(screen.getByLabelText('LINK'), 'mehta')
  await press('Save')

  await press('Choose items')
  const price = await screen.findByLabelText<HTMLInputElement>('Online price of Tea')
  expect(price.value).toBe('99')
  const flip = async (name: string) => user.click(screen.getByRole('switch', { name }))
  // Switching Wax on with its price left blank would fall back to a selling price of 0, so the
  // editor asks for one.
  await flip('Wax')
  await screen.findByText('Write an online price above ₹0 for Wax.')
  // A typed 0 is no valid price and brings the other message. It takes precedence over the missing
  // price.
  await user.type(screen.getByLabelText('Online price of Wax'), '0')
  await screen.findByText('Write a price like 125 or 125.50.')
  expect(isOff('Save 1 change')).toBe(true)
  // Adds to the 0 that is there, giving 0.50, which is 50 paise and therefore above ₹0.
  await user.type(screen.getByLabelText('Online price of Wax'), '.50')
  // Oil needs no price of its own, as it has a selling price of ₹90. It is switched on after Wax,
  // so it stands second among the changes and goes out second.
  await flip('Oil')

  // Only Oil's request holds this id, so Wax gets through first and the loss comes after one
  // success.
  lost.add(oil)
  await press('Save 2 changes')
  await screen.findByText(/^Live already: 1\./)
  // An item without an entry counts as not live, which is Oil's state before its change arrives.
  const isLive = (id: string) => storeEntries(shop).find(id)?.isVisible ?? false
  // Wax stays live although the save as a whole stopped; what was sent is not taken back.
  expect([isLive(bare), isLive(oil)]).toEqual([true, false])
  lost.clear()
  // The count on the button fell from 2 to 1, since the change that went through is no longer
  // waiting.
  await press('Save 1 change')
  // The number covers both presses: 1 item from the first and 1 from the second.
  await screen.findByText('Saved 2 items.')
  await waitFor(() => expect(isLive(oil)).toBe(true))
  // Tea was never changed, so its price of ₹99 must have come through both saves untouched.
  expect(storeEntries(shop).find(tea)?.onlinePricePaise).toBe(99_00)
})
