/*
 * Shows TradeCard in a demo shop of each trade and checks both the words on the card and the
 * records listed afterwards. shopWith opens the shop and gives the helpers; a test then makes its
 * parties and records, shows a prepared task, presses Save and polls until the card has reported a
 * result. The cases run through missing answers, a repeated press, a lost reply and refusals.
 * Where one test goes through several cards, cleanup takes the old one off the page first, because
 * screen searches the whole document.
 */
import { cleanup, screen } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { EXAMPLE_TASKS } from '#/assistant/rules/exampleReplies'
import { todayIso } from '#/billing/calendarDay'
import { dayPlus } from '#/billing/lawDays'
import type { SaveResult } from '#/trade/rules/guide/guideSave'
import type { TradeTaskAction } from '#/assistant/rules/preparedAction'
import type { Route } from '#/shell/areas'
import type { Trade } from '#server/demo/trades'
import { database } from '#/store/database'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { CardMemory, InCard } from '../parts/CardMemory'
import { TradeCard } from './TradeCard'

// The push is awaited before the reset, so that work left by one test is not still under way when
// the next begins. The query cache is cleared as well, since its rows belong to the database being
// wiped.
afterEach(async () => {
  await pushNowAndWait()
  clearQueryCache()
  await database.reset()
})

/**
 * The items stay plain objects because the matchers pick out the fields they compare.
 */
interface Listed {
  items: readonly object[]
}

/**
 * Adds to the opened shop what the card tests share. Each call has its own saved and opened lists,
 * so two shops in one test do not mix their results.
 */
async function shopWith(trade: Trade) {
  const shop = await openShop(trade)
  const { make, send } = shop
  // Gives back the shape a task holds under party, so the result can be put straight into one.
  const party = async (type: string, displayName: string) => {
    const { id } = await make('/contacts', { type, displayName, stateCode: '24' })
    return { contactId: id, name: displayName }
  }
  // The card's callbacks push into these same arrays after shopWith has returned, which is why a
  // test can poll saved for its length.
  const saved: SaveResult[] = []
  const opened: Route[] = []
  // The saved prop stays undefined whatever onSaved reports, so the card remains live and Save can
  // be pressed a second time. Each show makes a new CardMemory, so the next card starts without
  // the answers of the last one.
  const show = (p: TradeTaskAction) =>
    showScreen(
      <InCard value={new CardMemory()}>
        <TradeCard
          p={p}
          say=""
          has
          open
          online
          declined={false}
          saved={undefined}
          onSaved={(result) => saved.push(result)}
          onDecline={() => undefined}
          onOpen={(route) => opened.push(route)}
        />
      </InCard>,
    )
  const all = async (path: string) => (await send<Listed>(`GET ${path}`)).data.items
  return { ...shop, party, show, saved, opened, all }
}

it('books a lorry receipt once it knows who gets what', async () => {
  const { party, show, saved, opened, all } = await shopWith('transport')
  const [gita, metro] = [await party('CUSTOMER', 'Gita Stores'), await party('CUSTOMER', 'Metro')]
  // LorryBoxes turns away a customer with no serverId, so the sync comes before Metro is picked.
  await pushNowAndWait()
  const user = show({ ...EXAMPLE_TASKS.lr_new, party: gita })
  // Only the consignee is asked for here. The goods are never typed in this test: they come with
  // the example task as the starting value of the goods box.
  await screen.findByText('Pick the consignee.')
  await user.click(await screen.findByText(/^Metro/))
  await user.click(await screen.findByText('Save'))
  await expect.poll(() => saved).toHaveLength(1)
  // toMatchObject on an array also compares its length, so a second note would fail. Freight is in
  // paise: 6500_00 is 6,500 rupees.
  expect(await all('/consignment-notes')).toMatchObject([
    {
      number: saved[0]?.name,
      consigneeContactId: metro.contactId,
      freightPaise: 6500_00,
      paymentBasis: 'TO_PAY',
      billTo: 'CONSIGNEE',
      vehicleNo: 'GJ03AB1234',
    },
  ])
  // formOf gets the prepared task and not the picked row, so the form starts from the consignee as
  // it was said.
  await user.click(screen.getByText('Open the form'))
  expect(opened).toMatchObject([{ name: 'lorryReceipts', start: { consigneeSaid: 'Metro' } }])
})

it('takes no arrival twice', async () => {
  const { make, party, show, saved, all } = await shopWith('mandi')
  const farmer = await party('VENDOR', 'Ramji')
  const { id } = await make('/products', {
    name: 'Jeera',
    unit: 'KGS',
    hsnCode: '0909',
    sellingPricePaise: 0,
  })
  await pushNowAndWait()
  // Farmer, bags, product and weight are fixed here, so that both presses below send the very same
  // arrival.
  const said = {
    ...EXAMPLE_TASKS.mandi_arrival,
    party: farmer,
    values: { bags: 12 },
    lines: [
      {
        quantity: '612.5',
        spokenName: 'jeera',
        match: { productId: id, name: 'Jeera', unit: 'KGS' },
      },
    ],
  }
  const user = show(said)
  await user.click(await screen.findByText('Save'))
  await expect.poll(() => saved).toHaveLength(1)
  // The button is still there because the saved prop never changed. This press repeats the arrival
  // and is refused with a problem, after which the card offers no Save.
  await user.click(screen.getByText('Save'))
  await screen.findByText(/is already in today with the same bags and weight/)
  expect(screen.queryByText('Save')).toBeNull()
  // One lot in the list shows that the second press added nothing.
  expect(await all('/mandi/lots')).toMatchObject([{ bags: 12, contactId: farmer.contactId }])
})

it('takes in a job once, though the answer to it got lost', async () => {
  const { party, show, saved, all } = await shopWith('automobile')
  // The customer is made before fetch is replaced, as making one after that would fail on its own
  // lost answer.
  const user = show({ ...EXAMPLE_TASKS.job_new, party: await party('CUSTOMER', 'Gita') })
  const answered = globalThis.fetch
  // The real call is awaited first and the error thrown after it, so the POST has reached the
  // server and only its answer is lost. Thrown earlier, no job would be booked and the second
  // press would prove nothing. Calls other than POST go through as usual.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await answered(url, init)
    if (init?.method === 'POST') throw new TypeError('Network request failed')
    return answer
  })
  await user.click(await screen.findByText('Save'))
  await screen.findByText(/not confirmed yet/)
  // "Nothing was saved" would be a guess.
  expect(screen.queryByText('Decline')).toBeNull()
  // With the real fetch back, the second press sends the same task again. Exactly one job in the
  // list then shows that the first was recognised and not booked twice.
  vi.stubGlobal('fetch', answered)
  await user.click(screen.getByText('Save'))
  await expect.poll(() => saved).toHaveLength(1)
  expect(await all('/job-orders')).toHaveLength(1)
})

it('takes in a job, a guest and a house that wants milk, each once', async () => {
  const garage = await shopWith('automobile')
  const gita = await garage.party('CUSTOMER', 'Gita Stores')
  const atGarage = garage.show({ ...EXAMPLE_TASKS.job_new, party: gita })
  await atGarage.click(await screen.findByText('Save'))
  await expect.poll(() => garage.saved).toHaveLength(1)
  expect(await garage.all('/job-orders')).toMatchObject([
    { number: garage.saved[0]?.name, itemName: 'Mixer', estimatePaise: 450_00 },
  ])
  // The garage card still has its Save button, and findByText fails when it finds two.
  cleanup()

  const lodge = await shopWith('restaurant')
  const guest = await lodge.party('CUSTOMER', 'Asha Rao')
  // Prices are in paise and rates in basis points: 1_200_00 is 1,200 rupees, and 500 below is 5%.
  const night = { name: 'A night', sacCode: '996311', sellingPricePaise: 1_200_00 }
  const service = await lodge.make('/service-items', { ...night, defaultGstRateBps: 500 })
  const room = await lodge.make('/rooms', { number: '7', serviceItemId: service.id, maxGuests: 2 })
  const atLodge = lodge.show({
    ...EXAMPLE_TASKS.room_checkin,
    party: guest,
    values: { roomId: room.id, room: '7', guests: 2, nights: 2 },
  })
  await screen.findByText('Choose the ID proof and type its last 4 characters.')
  await atLodge.click(screen.getByText('Aadhaar'))
  // The hyphen is stripped, so '4-12' leaves '412'. That is three characters, and the card goes on
  // asking.
  await atLodge.type(screen.getByPlaceholderText('Last 4'), '4-12')
  await screen.findByText('Choose the ID proof and type its last 4 characters.')
  // Makes it '412a', which is four letters or digits and enough to save; small letters count too.
  await atLodge.type(screen.getByPlaceholderText('Last 4'), 'a')
  await atLodge.click(screen.getByText('Save'))
  await expect.poll(() => lodge.saved).toHaveLength(1)
  expect(await lodge.all('/room-stays')).toMatchObject([{ status: 'CHECKED_IN', roomNumber: '7' }])
  cleanup()

  const dairy = await shopWith('kirana')
  const house = await dairy.party('CUSTOMER', 'Kiran')
  const milk = await dairy.make('/products', { name: 'Milk', unit: 'LTR', hsnCode: '0401' })
  const curd = await dairy.make('/products', { name: 'Curd', unit: 'KGS', hsnCode: '0403' })
  // The lines go by the product ids under match; the spoken names differ from the product names on
  // purpose of showing that.
  const atDairy = dairy.show({
    ...EXAMPLE_TASKS.delivery_customer_new,
    party: house,
    lines: [
      { quantity: '1.50', spokenName: 'doodh', match: { productId: milk.id, name: 'Milk' } },
      { quantity: '1', spokenName: 'dahi', match: { productId: curd.id, name: 'Curd' } },
    ],
  })
  await atDairy.click(await screen.findByText('Save'))
  await expect.poll(() => dairy.saved).toHaveLength(1)
  // The quantity comes back without its trailing zero: '1.50' was sent and '1.5' is expected.
  const daily = (productName: string, usualQuantity: string): unknown =>
    expect.objectContaining({ customerName: 'Kiran', productName, usualQuantity })
  const houses = await dairy.all('/delivery/subscriptions')
  // arrayContaining accepts the two in either order.
  expect(houses).toEqual(expect.arrayContaining([daily('Milk', '1.5'), daily('Curd', '1')]))
})

it('lets nobody go with the bill forgotten', async () => {
  const garage = await shopWith('automobile')
  const { contactId } = await garage.party('CUSTOMER', 'Gita Stores')
  const labour = { description: 'Labour', hsnCode: '998714', gstRateBps: 1800 }
  const job = await garage.make('/job-orders', {
    contactId,
    itemName: 'Alto',
    problem: 'Clutch',
    lines: [{ ...labour, quantity: '1', unitPricePaise: 900_00 }],
  })
  // Turns the job into a bill that is still a draft, which sets up the first refusal below.
  const draft = await garage.send<{ invoiceId: string }>(
    `POST /job-orders/${job.id}/convert-to-invoice`,
    {},
  )
  // One object shared by all the deliver calls. Changing its id further down points the next card
  // at another job.
  const target = { id: job.id, label: 'Alto' }
  const values = { status: 'DELIVERED' }
  // show runs before the awaited argument of click, so the card is already on the page when Save
  // is looked for. Each call puts up a new card, hence the cleanup before the next one.
  const deliver = async () =>
    garage
      .show({ ...EXAMPLE_TASKS.job_status, target, values })
      .click(await screen.findByText('Save'))
  await deliver()
  await screen.findByText(/Open the job to see where it stands/)
  cleanup()
  // The bill is now issued but no payment has been made, so the refusal changes from the state of
  // the job to the money owed.
  await garage.make(`/invoices/${draft.data.invoiceId}/issue`, {})
  await deliver()
  await screen.findByText(/is still to pay/)
  // After both refusals the job still has the status it started with.
  expect(await garage.all('/job-orders')).toMatchObject([{ status: 'RECEIVED' }])
  cleanup()

  const part = await garage.make('/products', {
    name: 'Belt',
    hsnCode: '8484',
    defaultGstRateBps: 1800,
  })
  // A job whose only line costs nothing and which was never turned into a bill: it is refused too,
  // with words of its own.
  const free = await garage.make('/job-orders', {
    contactId,
    itemName: 'Alto',
    problem: 'Belt, under warranty',
    lines: [{ productId: part.id, quantity: '1', unitPricePaise: 0 }],
  })
  target.id = free.id
  await deliver()
  await screen.findByText(/^There is no bill yet/)
  cleanup()

  const lodge = await shopWith('restaurant')
  const { contactId: guestId } = await lodge.party('CUSTOMER', 'Asha Rao')
  const night = { name: 'A night', sacCode: '996311', sellingPricePaise: 1_200_00 }
  const service = await lodge.make('/service-items', { ...night, defaultGstRateBps: 500 })
  const room = await lodge.make('/rooms', { number: '7', serviceItemId: service.id, maxGuests: 2 })
  // From today to tomorrow, a stay of one night.
  const days = { checkInOn: todayIso(), checkOutOn: dayPlus(todayIso(), 1) }
  const proof = { idProofType: 'AADHAAR', idProofLast4: '4120' }
  const stay = await lodge.make('/room-stays', {
    contactId: guestId,
    roomId: room.id,
    guests: 1,
    ...days,
    ...proof,
  })
  // The stay is made first and checked in by a second call, so that the card has a guest in the
  // house to check out.
  await lodge.send(`POST /room-stays/${stay.id}/status`, { status: 'CHECKED_IN' })
  const atLodge = lodge.show({
    ...EXAMPLE_TASKS.room_checkout,
    target: { id: stay.id, label: '7' },
  })
  await atLodge.click(await screen.findByText('Save'))
  await expect.poll(() => lodge.saved).toHaveLength(1)
  // Unlike the delivery above, the checkout goes through without a bill, and the result's name
  // carries the reminder that one is still to be made.
  expect(lodge.saved[0]?.name).toBe('Asha Rao. The checkout bill is still to be made: open Rooms.')
  cleanup()

  const gym = await shopWith('services')
  const { contactId: memberId } = await gym.party('CUSTOMER', 'Hetal')
  const fee = { name: 'Gym fee', sacCode: '999723', defaultGstRateBps: 500 }
  const { id: serviceItemId } = await gym.make('/service-items', fee)
  const pack = { section: 'gym', cycle: 'MONTHLY', name: 'Monthly', durationDays: 30 }
  const plan = await gym.make('/fee-plans', { ...pack, pricePaise: 1500_00, serviceItemId })
  const joined = { contactId: memberId, feePlanId: plan.id, startOn: todayIso() }
  const { id } = await gym.make('/enrolments', joined)
  // Joining has already made a bill. It is looked up and issued here before the card asks for the
  // renewal, which then makes a new draft.
  const [first] = (await gym.send<{ bills: { id: string }[] }>(`GET /enrolments/${id}`)).data.bills
  await gym.send(`POST /invoices/${first?.id}/issue`, {})
  const atGym = gym.show({ ...EXAMPLE_TASKS.enrol_renew, target: { id, label: 'Hetal' } })
  await atGym.click(await screen.findByText('Save'))
  await expect.poll(() => gym.saved).toHaveLength(1)
  // toContain leaves room for more words, since standingOf puts 'Saved.' and the like around a
  // name and the name itself may run on.
  expect(gym.saved[0]?.name).toContain('Hetal. Bill made as a draft: open it to check and issue.')
})
