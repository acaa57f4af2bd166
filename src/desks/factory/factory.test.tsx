/*
 * Drives the factory screens as a user would, against a test shop, and then asks that shop what
 * was really saved. `soapWorks` sets up three items and one recipe, syncs them, and hands back the
 * shop's helpers with `items` for reading lists. The tests cover replacing a recipe, posting
 * production made offline, writing a recipe from within production, and finding the way back from
 * an order. Buttons are mostly reached through `press`, which waits for them to appear.
 */
import { screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { Desk } from '#/desks/kit/Desk'
import { database } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import type { Bom, ProductionEntry } from './client'
import { Production } from './parts/production/Production'
import { Recipes } from './parts/recipes/Recipes'
import { FactoryScreen } from './screens/FactoryScreen'

const NOW = '2026-12-22T06:00:00Z'

// Only Date is faked. Real timers keep running, which the waiting in `findBy…` and `waitFor`
// depends on.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
// Clears the local database so that entries kept by one test can't turn up in the next.
afterEach(async () => {
  vi.useRealTimers()
  await database.reset()
})

/** Soap of oil, with a recipe. */
async function soapWorks() {
  const shop = await openShop('manufacturing', NOW)
  const item = async (name: string) => {
    // The price is in paise: 100_00 is Rs 100.
    const sent = { name, unit: 'KGS', hsnCode: '3401', sellingPricePaise: 100_00 }
    return (await shop.make('/products', sent)).id
  }
  const [soap, oil] = [await item('Soap'), await item('Oil')]
  // Lye is left without a recipe: it serves as a replacement material in one test and as an item
  // lacking a recipe in another.
  await item('Lye')
  await shop.send('PUT /manufacturing/boms', {
    productId: soap,
    outputQty: '10',
    lines: [{ productId: oil, quantity: '7', wastageBps: 0 }],
  })
  // The items and the recipe were made on the server; this brings the local store up to date
  // before a screen opens.
  await syncNow()
  // The comma in `<Row,>` keeps the parser from taking the type parameter for a JSX tag in a .tsx
  // file.
  const items = async <Row,>(path: string) =>
    (await shop.send<{ items: Row[] }>(`GET /manufacturing/${path}`)).data.items
  return { ...shop, items }
}

/**
 * Finds by role and name and waits, so a button that appears after a step can be pressed without a
 * separate wait. It rejects if two buttons match, which is why repeated names are picked by index
 * below.
 */
const press = (name: string | RegExp) => screen.findByRole('button', { name })

it('asks before a new recipe takes the place of the one that an item has', async () => {
  const { items } = await soapWorks()
  const user = showScreen(<Recipes />)
  await user.click(await press('New recipe'))
  await user.click(await press('Pick an item'))
  await user.click(await press(/^Soap/))
  await user.click(await press('Add a material'))
  await user.click(await press('Pick an item'))
  await user.click(await press(/^Lye/))
  await user.type(screen.getByLabelText('Quantity'), '3')
  await user.click(await press('Save recipe'))
  await screen.findByText('Soap has a recipe already. Saving this one takes its place.')
  await user.click(await press('Not now'))
  // Declining must leave the server's recipe as it was, still made of oil. The first row is
  // enough, as soap's is the only recipe.
  expect((await items<Bom>('boms'))[0]?.lines).toMatchObject([{ name: 'Oil' }])

  // The form has kept its input, so the same recipe can be saved again without retyping.
  await user.click(await press('Save recipe'))
  await user.click(await press('Replace'))
  await waitFor(async () =>
    expect((await items<Bom>('boms'))[0]?.lines).toMatchObject([{ name: 'Lye' }]),
  )
})

it('posts production that was entered without a signal once, by the recipe', async () => {
  const { items, goOffline, goOnline } = await soapWorks()
  const user = showScreen(<Production />)
  await user.click(await press('New production entry'))
  // Cut off after the form is open, so that filling in and posting both happen without a
  // connection.
  await goOffline()
  // The scrap has another one.
  await user.click((await screen.findAllByRole('button', { name: 'Pick an item' }))[0]!)
  await user.click(await press(/^Soap/))
  await user.type(screen.getByLabelText('Quantity made'), '20')
  await user.click(await press('Post production'))
  await screen.findByText(/^Saved on this phone\. It is numbered/)
  // The server has nothing yet; the entry waits on the phone.
  expect(await items('production')).toEqual([])
  await goOnline()
  await syncNow()
  await screen.findByText(/^PE/)
  // Matching against an array of one also checks the length, so an entry posted twice would fail
  // here. The typed 20 comes back as "20.000".
  expect(await items<ProductionEntry>('production')).toMatchObject([{ quantity: '20.000' }])
})

it('writes a missing recipe where the item is made', async () => {
  const { items } = await soapWorks()
  const user = showScreen(<Production />)
  await user.click(await press('New production entry'))
  await user.click((await screen.findAllByRole('button', { name: 'Pick an item' }))[0]!)
  await user.click(await press(/^Lye/))
  await user.click(await press('New recipe'))
  await user.click(await press('Add a material'))
  // Two forms are open at once, and the last matching button belongs to the recipe.
  await user.click((await screen.findAllByRole('button', { name: 'Pick an item' })).at(-1)!)
  await user.click((await screen.findAllByRole('button', { name: /^Oil/ })).at(-1)!)
  // A string label is matched whole, so this does not hit "Quantity made" in the form around it.
  await user.type(screen.getByLabelText('Quantity'), '2')
  await user.click(await press('Save recipe'))
  // The words go once the recipe is saved and its form has closed; only then is the production
  // entry finished.
  await waitFor(() => expect(screen.queryByText('New recipe')).toBeNull())
  await user.type(screen.getByLabelText('Quantity made'), '3')
  await user.click(await press('Post production'))
  await waitFor(async () =>
    expect(await items<ProductionEntry>('production')).toMatchObject([{ quantity: '3.000' }]),
  )
})

it('leads from an order back to the list, by the arrow as by the phone’s button', async () => {
  const { make, items } = await soapWorks()
  const { id: contactId } = await make('/contacts', { displayName: 'Meena Stores' })
  const [recipe] = await items<Bom>('boms')
  const { id: orderId } = await make('/manufacturing/work-orders', {
    contactId,
    productId: recipe?.productId,
    quantity: '50',
  })
  // Stands in for leaving the desk, so the test can tell a step back inside it from a step out.
  const back = vi.fn()
  const user = showScreen(
    <Desk inputs={{ orderId }} shell={{ back, open: vi.fn() }}>
      <FactoryScreen />
    </Desk>,
  )
  // What is saved on its page leaves it open.
  await user.type(await screen.findByLabelText('What for'), 'Mixing')
  await user.type(screen.getByLabelText('Amount'), '300')
  await user.click(await press('Add cost'))
  // Text typed in an input isn't matched by `findByText`, so this finds the saved cost on the
  // page.
  await screen.findByText('Mixing')

  // 60 against an order of 50 brings up the warning, and the unsaved text makes Back ask first.
  await user.type(await screen.findByLabelText('Quantity sent'), '60')
  await screen.findByText('More than is left to send on this order')
  await user.click(await press('Back'))
  await screen.findByText('Leave without saving?')
  await user.click(await press('Leave'))
  await user.click(await press(/^WO.*Soap/))
  await user.click(await press('Back'))
  await press('New')
  // Both steps back so far went from an order to the list, so the desk itself was never left.
  expect(back).not.toHaveBeenCalled()

  // Going to another panel and returning shows the list, not the order opened before. Back then
  // has nothing to close and leaves the desk, exactly once.
  await user.click(await press(/^WO.*Soap/))
  await user.click(await screen.findByText('Recipes (BOM)'))
  await user.click(await screen.findByText('Work orders'))
  await press('New')
  await user.click(await press('Back'))
  expect(back).toHaveBeenCalledOnce()
})
