/*
 * Drives the screens for old items, brand schemes, bookings, part fitment and commission as a user
 * would, by visible labels, against a shop that `openShop` sets up. Each test opens its own shop,
 * renders one screen, and checks what the screen shows; some also read the server's answer or the
 * phone's own records. Where a test needs products or contacts on the phone, `syncNow` has to run
 * after they are made and before the screen is shown. The clock stands still at one moment, and
 * the trade and the database are reset after each test.
 */
import { act, screen, waitFor, within } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { contacts } from '#server/core/parties/parties'
import { runBackGuards } from '#/shell/backGuards'
import { database, products } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { setCurrentTrade } from '#/trade/useTrade'
import { BrandSchemes } from './brandSchemes/parts/BrandSchemes'
import { Commission } from './commission/parts/Commission'
import { BookingBoard } from './deals/parts/BookingBoard'
import { OldItemsRegister } from './oldItems/parts/OldItemsRegister'
import { AutoPartsScreen } from './screens/AutoPartsScreen'

/**
 * Falls in the April-to-March year 2026-27, which the expected entry number carries.
 */
const NOW = '2026-11-14T06:00:00Z'

// Only `Date` is faked. With timers faked as well, the `findBy` queries could wait without end.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
// The trade and the database outlive a test, so what one leaves behind would show up in the next.
afterEach(async () => {
  vi.useRealTimers()
  setCurrentTrade(null)
  await database.reset()
})

it('keeps a typed purchase through a refusal and without a connection, and books it once', async () => {
  const { goOffline, goOnline } = await openShop('jewellery', NOW)
  const user = showScreen(<OldItemsRegister metalOnly />)
  await user.click(await screen.findByRole('button', { name: 'Buy an old item' }))
  const form = within(screen.getByRole('group', { name: 'Buy an old item' }))
  expect(form.queryByText('Other item')).toBeNull()
  // A comma in place of the point is refused, which gives the form a first failure to survive.
  await user.type(form.getByLabelText('Weight in (g)'), '8,5')
  await user.type(form.getByLabelText('Paid for'), '90000')
  await user.click(form.getByRole('button', { name: 'Save' }))
  await form.findByText('Type the weight in grams, like 10.250.')

  await goOffline()
  form.getByText('Saving needs the internet. What you typed stays here.')
  // The arrow and the phone's button ask before it goes.
  act(() => expect(runBackGuards()).toBe(true))
  // Declines to leave, so the form stays. The price typed earlier is not typed again below, and
  // the purchase can only be saved if it was kept.
  await user.click(await screen.findByRole('button', { name: 'Not now' }))
  await goOnline()
  await user.clear(form.getByLabelText('Weight in (g)'))
  await user.type(form.getByLabelText('Weight in (g)'), '8.5')
  await user.click(form.getByRole('button', { name: 'Save' }))

  // Number 0001 shows that the refused try used up no number.
  const entry = within(await screen.findByRole('group', { name: 'OI/2026-27/0001' }))
  entry.getByText('Gold 22K')
  // Fine weight: 8.5 g of 22K gold at 916 parts in a thousand is 8.5 × 0.916 = 7.786.
  entry.getByText('7.786')
  expect(screen.queryByRole('group', { name: 'Buy an old item' })).toBeNull()
})

it('asks before a form undoes what another device has noted, and shows what that was', async () => {
  const { make, send } = await openShop('automobile', NOW)
  const scheme = { brandName: 'Exo', title: 'Diwali', kind: 'SCHEME', expectedRs: '5000' }
  const { id } = await make('/brand-schemes', scheme)
  const user = showScreen(<BrandSchemes />)
  await user.click(await screen.findByRole('button', { name: 'Update' }))
  await user.type(screen.getByLabelText('Received so far (₹)'), '100')
  // Plays the other device. It must come after the form was opened, so that the form began with a
  // version that is now out of date.
  await send(`PATCH /brand-schemes/${id}`, { receivedRs: '2000', notes: '' })
  const entry = within(screen.getByRole('group', { name: 'Exo · Diwali' }))
  await user.click(entry.getByRole('button', { name: 'Save' }))
  // Turns down the offer to save over the other amount. The list then shows 2,000, while the box
  // still holds the typed 100.
  await user.click(await screen.findByRole('button', { name: 'Not now' }))
  await entry.findByText('₹2,000.00')
  expect(screen.getByLabelText('Received so far (₹)')).toHaveProperty('value', '100')
})

it('leads a booking from the customer to the inspection', async () => {
  const { send } = await openShop('automobile', NOW)
  const user = showScreen(<BookingBoard enquiries={false} />)
  await screen.findByText('No booking yet')
  await user.click(screen.getByRole('button', { name: 'Take a booking' }))
  await user.type(screen.getByLabelText('Customer name'), 'Hina Pathan')
  await user.type(screen.getByLabelText('Booking amount (Rs)'), '5000')
  await user.click(screen.getByText('UPI'))
  await user.click(screen.getByRole('button', { name: 'Save booking' }))
  await user.click(await screen.findByRole('button', { name: 'Open' }))
  // Typed in small letters and expected in capitals below.
  await user.type(screen.getByLabelText('Chassis no.'), 'mblha10')
  await user.click(screen.getByRole('button', { name: 'Allot this vehicle' }))
  await screen.findByText('MBLHA10')
  // `toMatchObject` compares the length of arrays too, so the booking amount has led to exactly
  // one payment.
  expect((await send('GET /payments')).data).toMatchObject({ items: [{ source: 'UPI' }] })

  await user.click(screen.getByRole('button', { name: 'Open' }))
  for (const check of screen.getAllByRole('switch')) await user.click(check)
  await user.click(screen.getByRole('button', { name: 'Inspection done' }))
  const card = await screen.findByRole('group', { name: 'Hina Pathan' })
  // The customer's card can be there before its new state is, so the text inside it is waited for.
  await waitFor(() => within(card).getByText('PDI done'))
})

it('tags a part to a vehicle on this phone, without a connection too', async () => {
  const { make, goOffline } = await openShop('automobile', NOW)
  const part = { hsnCode: '8708', defaultGstRateBps: 1800, sellingPricePaise: 900_00 }
  await make('/products', { ...part, name: 'Brake shoe', autoPart: { partNo: 'BS-77' } })
  // Brings the product onto the phone while there is still a connection; after `goOffline` it
  // could not arrive.
  await syncNow()
  await goOffline()
  const user = showScreen(<AutoPartsScreen tab="fitment" onBack={() => {}} onImport={undefined} />)
  // Goes from kind to make to model, as the chips on offer depend on the choice before.
  for (const name of ['Four-wheeler', 'Maruti Suzuki', 'Swift']) {
    await user.click(await screen.findByText(name))
  }
  await screen.findByText('No parts tagged to this vehicle yet.')
  // Finds "BS-77", so neither capitals nor the hyphen matter in a search by number.
  await user.type(screen.getByLabelText('Search by any number'), 'bs77')
  await user.type(screen.getByLabelText('From year'), '2018')
  // Two digits are no year: the tag is refused with a hint, and the list of tagged parts stays
  // empty.
  await user.type(screen.getByLabelText('To year'), '19')
  await user.click(await screen.findByRole('button', { name: 'Tag to this vehicle' }))
  await screen.findByText('Type the year as four digits, like 2019')
  screen.getByText('No parts tagged to this vehicle yet.')
  // An empty box is allowed and leaves that end open, so the tag ends in "2018-" with nothing
  // after the hyphen.
  await user.clear(screen.getByLabelText('To year'))
  await user.click(screen.getByRole('button', { name: 'Tag to this vehicle' }))
  await screen.findByRole('button', { name: 'Remove from this vehicle' })
  // Read from the phone's own records, as there is no connection. The part number must survive the
  // change of `fits`.
  const [item] = await products.query().fetch()
  expect(item?.autoPart).toMatchObject({ partNo: 'BS-77', fits: ['maruti/swift@2018-'] })
})

it('pays a mechanic what is due, never more, and once', async () => {
  const { shop, make, send } = await openShop('automobile', NOW)
  setCurrentTrade('automobile')
  const mechanic = { displayName: 'Yusuf Vohra', type: 'CUSTOMER', isActive: true } as const
  const { id } = contacts(shop).add({ ...mechanic, tags: ['mechanic'] })
  const shoe = { name: 'Brake shoe', hsnCode: '8708', sellingPricePaise: 1_000_00 }
  const item = { ...shoe, defaultGstRateBps: 1800, negativeStockPolicy: 'ALLOW' }
  const { id: productId } = await make('/products', item)
  // Two at ₹1,000 make ₹2,000 before tax. At 1200 basis points, or 12%, the commission is ₹240;
  // the 18% tax earns none.
  const lines = [{ productId, quantity: '2' }]
  const tradeFields = { mechanicContactId: id }
  const bill = await make('/invoices', { contactId: id, invoiceDate: NOW, lines, tradeFields })
  await make(`/invoices/${bill.id}/issue`, {})
  await send('PUT /auto/mechanic-rates', { contactId: id, rateBps: 1200 })
  await syncNow()
  const user = showScreen(<Commission />)

  const pay = async (rupees: string) => {
    await user.clear(await screen.findByLabelText('Amount'))
    await user.type(screen.getByLabelText('Amount'), rupees)
    // More than one button can carry this name once the form is open; the last on the page is the
    // one that pays.
    await user.click(screen.getAllByRole('button', { name: 'Pay commission' }).at(-1)!)
  }
  await user.click(await screen.findByRole('button', { name: /Yusuf Vohra.*240/ }))
  await user.click(await screen.findByRole('button', { name: 'Pay commission' }))
  // One paisa above the ₹240 due is already too much.
  await pay('240.01')
  await screen.findByText('That is more than the commission still due')
  await pay('140')
  // 240 less 140 leaves ₹100 due.
  await screen.findByRole('button', { name: /Yusuf Vohra.*₹100\.00/ })
  expect(screen.queryByLabelText('Amount')).toBeNull()
  // Exactly one payout is kept, so the refused try left none behind.
  expect((await send('GET /auto/commission/payouts')).data).toMatchObject({
    items: [{ contactId: id, amountPaise: 140_00, paymentSource: 'CASH' }],
  })
})

it('knows a mechanic by the tag, however it was typed, and never a supplier', async () => {
  const { shop } = await openShop('automobile', NOW)
  setCurrentTrade('automobile')
  // Both parties carry the same tag, with spaces and a capital, so only their type can tell them
  // apart.
  const party = { isActive: true, tags: [' Mechanic '] }
  contacts(shop).add({ ...party, displayName: 'Yusuf Vohra', type: 'CUSTOMER' })
  contacts(shop).add({ ...party, displayName: 'Exo Batteries', type: 'VENDOR' })
  await syncNow()
  const user = showScreen(<Commission />)
  await user.click(await screen.findByText('Yusuf Vohra'))
  // Means something only after the mechanic was found: before the list is there, the supplier
  // would be absent anyway.
  expect(screen.queryByText('Exo Batteries')).toBeNull()
  // 2.555% would be 255.5 basis points, which is not a whole number; 2.5% is 250 and is taken.
  await user.type(screen.getByLabelText('Commission %'), '2.555')
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await screen.findByText('Pick a person or a category, and the %')
  await user.click(screen.getByRole('button', { name: 'OK' }))
  await user.clear(screen.getByLabelText('Commission %'))
  await user.type(screen.getByLabelText('Commission %'), '2.5')
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await screen.findByText('2.5%')
})
