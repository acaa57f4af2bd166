/*
 * Runs the restaurant desk from the screen down to the server's answers. Each test opens a shop,
 * creates its rows through make or send, brings them to the phone with syncNow, and then presses
 * what a screen shows or calls the order functions directly. The outcome is read from the screen,
 * from the phone's own tables or by a further request. The clock, the trade and the database are
 * shared by the tests, so they are put back after each one.
 */
import { cleanup, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { eq } from '#/store/clauses'
import { database, products, restItems, restOrders } from '#/store/database'
import { addSyncSteps } from '#/store/sync/deskSteps'
import { syncNow } from '#/store/sync/syncNow'
import { setCurrentTrade } from '#/trade/useTrade'
import { FloorBoardSheet } from './floor/FloorBoardSheet'
import { FloorSettingsCard } from './floor/FloorSettingsCard'
import { restaurantTasks } from './guideTask'
import { RecipeCard } from './parts/RecipeCard'
import { RestaurantSetupScreen } from './setup/RestaurantSetupScreen'
import { addDish } from './orders/dishes'
import { refreshFloor } from './orders/floor'
import { liveOrders } from './orders/liveOrders'
import { openOrder } from './orders/openOrder'
import { sendKot } from './orders/tickets'
import { KitchenScreen } from './screens/KitchenScreen'
import { NewTokenSheet } from './sheets/NewTokenSheet'
import { applyRestaurant } from './sync/applyRestaurant'
import { pushRestaurant } from './sync/pushRestaurant'

/**
 * Given both to the fake Date and to openShop, so that the phone and the shop start from the same
 * moment.
 */
const NOW = '2026-12-22T14:30:00Z'
/** The application asks again by itself before it gives up. */
const SLOW = { timeout: 12_000 }

// Registered once for the module, before any test calls syncNow, which needs these steps to carry
// the restaurant's rows.
addSyncSteps({ pushRestaurant, applyRestaurant })

// Only Date is faked. Timers stay real, so the waiting in findBy and waitFor still runs out by
// itself, while the date stands still until a test moves it.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
afterEach(async () => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  // The trade and the database live outside the tests: without these two resets the next test
  // would begin with what this one left.
  setCurrentTrade(null)
  await database.reset()
})

/**
 * 500 basis points are 5% and 100_00 paise are 100 rupees. What is in more is spread last, so it
 * adds to these values or replaces them.
 */
const item = (name: string, more: object = {}) => ({
  name,
  hsnCode: '996331',
  defaultGstRateBps: 500,
  sellingPricePaise: 100_00,
  ...more,
})

/** Until the line is back, what the server says to such a request does not arrive. */
function loseAnswers(path: string): () => void {
  // The fetch that is in place at the time of the call is kept, both to pass requests on and to be
  // put back later.
  const server = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // The request is sent and answered before anything is thrown. So the server has already done
    // the work, and a second try meets that changed state.
    const answer = await server(url, init)
    // A TypeError is what fetch itself rejects with when the network fails. Paths that do not
    // contain the given text are answered as usual.
    if (url.includes(path)) throw new TypeError('lost')
    return answer
  })
  return () => void vi.stubGlobal('fetch', server)
}

// The first press seats the party at the server though the phone hears nothing of it. The second
// press must end in that same order and not open another.
it('gives guests one table, although the list did not answer', async () => {
  const { make } = await openShop('restaurant', NOW)
  for (const name of ['T1', 'T2']) {
    await make('/restaurant/tables', { name, seats: 4, areaId: null })
  }
  await make('/restaurant/waiting', {
    guestName: 'Mehul',
    phone: null,
    partySize: 3,
    quotedMinutes: 10,
  })
  await syncNow()
  const onSeated = vi.fn()
  const user = showScreen(<FloorBoardSheet visible onClose={vi.fn()} onSeated={onSeated} />)
  await user.click(await screen.findByRole('button', { name: 'Give a table' }))
  const second = await screen.findByText('T2 (4)')
  // Only now, when the lists have been read and the table is on the screen, do the answers to
  // seating get lost.
  const lineIsBack = loseAnswers('/seat')
  await user.click(second)
  await screen.findByText(/^The answer got lost/, undefined, SLOW)
  const again = screen.getByRole('button', { name: /T2 .* Try again/ })
  // After a lost answer only T2 may be tried again. Were T1 still on offer, the party could be
  // seated twice.
  expect(screen.queryByText('T1 (4)')).toBeNull()
  lineIsBack()
  await user.click(again)
  await waitFor(() => expect(onSeated).toHaveBeenCalledOnce())
  const open = await restOrders.query(liveOrders).fetch()
  // Exactly one open order, with the id that onSeated was given, and with the party size and name
  // of the waiting entry.
  expect(open.map(({ id, guests, customerName }) => [id, guests, customerName])).toEqual([
    [onSeated.mock.calls[0]?.[0], 3, 'Mehul'],
  ])
})

it('says before a table is booked that the party does not fit it', async () => {
  const { make } = await openShop('restaurant', NOW)
  await make('/restaurant/tables', { name: 'T1', seats: 2, areaId: null })
  await syncNow()
  const user = showScreen(<FloorBoardSheet visible onClose={vi.fn()} onSeated={vi.fn()} />)
  await user.type((await screen.findAllByLabelText('Guest name'))[0]!, 'Mehul')
  // Backspace removes the digit that the field starts with, so that it holds 5 alone. Five people
  // against two seats brings up the message.
  await user.type(screen.getAllByLabelText('Number of people')[0]!, '{Backspace}5')
  await user.click(await screen.findByText('T1 (2)'))
  await screen.findByText(/^That table has 2 seats and the party is 5\./)
})

it('tells the kitchen of an allergy of who has booked, or waited at the door', async () => {
  const { make } = await openShop('restaurant', NOW)
  const allergic = { tradeFields: { allergy: 'peanuts' } }
  // The contact's number is written without country code or spaces, the guest's below with both.
  // The allergy is found only if the two count as the same number.
  await make('/contacts', { displayName: 'Rukhsana', phone: '9825012345', ...allergic })
  await make('/products', item('Thali'))
  for (const name of ['T1', 'T2']) {
    await make('/restaurant/tables', { name, seats: 4, areaId: null })
  }
  const guest = { guestName: 'Rukhsana', phone: '+91 98250 12345', partySize: 2 }
  await make('/restaurant/reservations', { ...guest, reservedFor: NOW, tableId: null, note: null })
  await make('/restaurant/waiting', { ...guest, quotedMinutes: null })
  await syncNow()
  const [thali] = await products.query().fetch()
  // The booking is seated first and takes T1, so the party from the door gets T2. Both ways of
  // seating have to lead to the contact's allergy.
  for (const [arrives, table] of [
    ['Guest arrived', 'T1 (4)'],
    ['Give a table', 'T2 (4)'],
  ]) {
    const onSeated = vi.fn()
    const user = showScreen(<FloorBoardSheet visible onClose={vi.fn()} onSeated={onSeated} />)
    await user.click(await screen.findByRole('button', { name: arrives }))
    await user.click(await screen.findByText(table!))
    await waitFor(() => expect(onSeated).toHaveBeenCalledOnce())
    // The id from onSeated is all that addDish and sendKot are given of the order.
    const order = { id: onSeated.mock.calls[0]?.[0] }
    await addDish(order, thali!, '1')
    await sendKot(order)
    // Takes the sheet off the screen, else the next round would find the buttons of two sheets.
    cleanup()
  }
  showScreen(<KitchenScreen onBack={vi.fn()} />)
  // One warning for each of the two tickets: a single one would mean that one way of seating lost
  // the allergy.
  expect(await screen.findAllByText('!! ALLERGY: peanuts')).toHaveLength(2)
})

it('brings nobody’s food to the caller before', async () => {
  const { make } = await openShop('restaurant', NOW)
  const caller = (displayName: string, phone: string, line1: string) =>
    make('/contacts', { displayName, phone, billingAddress: { line1 } })
  await caller('Asha', '9825012345', '4 Lake Road')
  await caller('Ravi', '9898012345', '7 Mill Lane')
  await syncNow()
  const user = showScreen(
    <NewTokenSheet kind="DELIVERY" apps={[]} onClose={vi.fn()} onOpened={vi.fn()} />,
  )
  const phone = await screen.findByLabelText('Phone')
  // The field is emptied first, as typing would otherwise add to the number before.
  const call = async (number: string) => {
    await user.clear(phone)
    await user.type(phone, number)
  }
  await call('9825012345')
  await screen.findByDisplayValue('4 Lake Road')
  // Another known number replaces the name and address that the first one filled in, though those
  // fields are no longer empty.
  await call('9898012345')
  await screen.findByDisplayValue('7 Mill Lane')
  screen.getByDisplayValue('Ravi')
  // What was typed is his own word.
  const address = screen.getByLabelText('Delivery address')
  await user.clear(address)
  await user.type(address, 'At the office')
  // A number nobody has takes away the name that was filled in for Ravi, but leaves the address
  // that was typed by hand.
  await call('9000000000')
  await waitFor(() => expect(screen.queryByDisplayValue('Ravi')).toBeNull())
  screen.getByDisplayValue('At the office')
})

it('sells no portion of a dish that is finished, until tomorrow', async () => {
  const { make, send } = await openShop('restaurant', NOW)
  const { id: paneer } = await make('/products', item('Kadhai paneer'))
  // A portion is a product of its own that points to its dish. Only the dish goes on the list
  // below, so the portion has to be refused through its parent.
  const half = { parentProductId: paneer, variantSize: 'Half' }
  const { id: productId } = await make('/products', item('Kadhai paneer Half', half))
  await send('PUT /restaurant/sold-out', { productIds: [paneer] })
  await syncNow()
  // The finished dishes come with the floor, which is read here in addition to the sync.
  await refreshFloor()
  const order = await openOrder({ orderType: 'TAKEAWAY' })
  const [portion] = await products.query(eq('server_id', productId)).fetch()
  const match = { productId, name: 'Kadhai paneer Half' }
  const said = { values: { table: 'T1' }, lines: [{ match, quantity: '2' }] }
  const byGuide = () =>
    restaurantTasks.table_order.save(said as never, order.id, { online: true } as never)
  // Both ways to add a dish are tried, directly and through the guide, since each could miss the
  // check.
  await expect(addDish(order, portion!, '2')).rejects.toThrow('is finished for today')
  await expect(byGuide()).rejects.toThrow('is finished for today')
  // 86_400_000 ms is one day. Nothing is sent or read anew: the same list no longer counts once
  // the date has moved on.
  vi.setSystemTime(Date.parse(NOW) + 86_400_000)
  await addDish(order, portion!, '2')
  await byGuide()
  // Four attempts, two rows: the refused ones left nothing behind.
  expect(await restItems.query().fetch()).toHaveLength(2)
})

it('changes only a recipe that was read, and keeps what was typed when the signal returns', async () => {
  const { make, send, goOffline, goOnline } = await openShop('restaurant', NOW)
  const { id: dal } = await make('/products', item('Dal', { unit: 'KGS' }))
  await make('/products', item('Salt', { unit: 'KGS' }))
  const { id: dish } = await make('/products', item('Dal fry'))
  const lines = [{ ingredientProductId: dal, quantity: '0.1' }]
  await send(`PUT /restaurant/recipes/${dish}`, { lines })
  await syncNow()
  const lineIsBack = loseAnswers('/recipes/')
  const user = showScreen(<RecipeCard dishServerId={dish} />)
  const again = await screen.findByRole('button', { name: 'Try again' }, SLOW)
  // While the recipe is unread there is no field to add to. Saving from an empty form would drop
  // the dal that is stored.
  expect(screen.queryByLabelText('+ Add ingredient')).toBeNull()
  lineIsBack()
  await user.click(again)

  await user.type(await screen.findByLabelText('+ Add ingredient'), 'sal')
  await user.click(await screen.findByRole('button', { name: 'Salt (KGS)' }))
  await user.type(screen.getByLabelText('Salt for one dish'), '0.005')
  // The signal goes and returns while 0.005 is typed but not saved. A new load at that moment must
  // not overwrite the field.
  await goOffline()
  await goOnline()
  expect(screen.getByLabelText('Salt for one dish')).toHaveProperty('value', '0.005')
  await user.click(screen.getByRole('button', { name: 'Save recipe' }))
  await screen.findByText(/^Recipe saved/)
  // Dal was read and never touched, Salt was added: both being there shows that the save sends the
  // full recipe.
  expect((await send(`GET /restaurant/recipes/${dish}`)).data).toMatchObject({
    lines: [
      { name: 'Dal', quantity: '0.1' },
      { name: 'Salt', quantity: '0.005' },
    ],
  })
})

it('does not undo what another cook has finished', async () => {
  const { make, send } = await openShop('restaurant', NOW)
  const { id: fish } = await make('/products', item('Fish'))
  const { id: soup } = await make('/products', item('Soup'))
  await syncNow()
  const user = showScreen(<FloorSettingsCard />)
  const soupIsOut = await screen.findByRole('switch', { name: 'Soup' })
  // The card is already drawn when the other cook's list arrives at the server, so the card's own
  // view of what is finished is out of date.
  await send('PUT /restaurant/sold-out', { productIds: [fish] })
  await user.click(soupIsOut)
  // The count of 2 shows that soup was added to the server's list. Sending the card's old list
  // plus soup would have brought fish back.
  await screen.findByRole('button', { name: 'Bring all 2 back' })
  const { data } = await send('GET /restaurant/floor')
  expect(data).toMatchObject({ settings: { soldOutProductIds: [fish, soup] } })
})

it('shows an area by its new name, and which station is the default one now', async () => {
  const { make } = await openShop('restaurant', NOW)
  await make('/restaurant/areas', { name: 'Hall', sortOrder: 0 })
  for (const [name, isDefault] of [
    ['Tandoor', true],
    ['Bar', false],
  ]) {
    await make('/restaurant/stations', { name, categoryIds: [], isDefault })
  }
  await syncNow()
  const user = showScreen(<RestaurantSetupScreen />)
  // Several rows have an Edit button; the first belongs to the area, as the name Hall in the
  // opened field confirms.
  await user.click((await screen.findAllByRole('button', { name: 'Edit' }))[0]!)
  const name = await screen.findByDisplayValue('Hall')
  await user.clear(name)
  await user.type(name, 'Garden')
  await user.click(screen.getAllByRole('button', { name: 'Save' })[0]!)
  await screen.findAllByText('Garden', undefined, SLOW)
  // getByRole fails on more than one match, so this also checks that Tandoor, the default so far,
  // has no such button.
  await user.click(screen.getByRole('button', { name: 'Make default' }))
  await screen.findByText('Bar · default', undefined, SLOW)
})
