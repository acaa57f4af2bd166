/*
 * Drives the garments, exchange and coupon screens against a test server, and checks both what is
 * shown and what the server's books hold afterwards. Every test starts with `open`; those that
 * exchange goods then post a bill through the server's routes and call `syncNow`, so that the
 * phone's database has the goods before the screen opens. `swapKurtiForSaree` does the typing that
 * two of them share. Money is in paise, so 1_680_00 is ₹1,680.00.
 */
import { act, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { bills } from '#server/core/bills/bills'
import type { Business } from '#server/core/business/business'
import { coupons } from '#server/core/prices/offers'
import { onHandOf } from '#server/core/stock/stock'
import { refreshSeller } from '#/billing/seller'
import { eq } from '#/store/clauses'
import { database, products } from '#/store/database'
import { forgetBusiness } from '#/store/sync/business'
import { syncNow } from '#/store/sync/syncNow'
import { setCurrentTrade } from '#/trade/useTrade'
import { GarmentsScreen } from './garments/screens/GarmentsScreen'
import { ExchangeScreen } from './offers/exchange/ExchangeScreen'
import { LoyaltyScreen } from './offers/loyalty/LoyaltyScreen'

const NOW = '2026-11-14T06:00:00Z'

// Only `Date` is faked: the timers behind `findBy…`, `waitFor` and typing must keep running, or
// the tests would hang.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
// Clock, trade and phone database outlive a single test, so without this the next one would begin
// with what the last one left.
afterEach(async () => {
  vi.useRealTimers()
  setCurrentTrade(null)
  await database.reset()
})

/**
 * Opens a garments shop with one customer, and hands back the server's helpers together with
 * `item` and `sell`. Goods have 5% GST inside the price and may go below zero stock, so no test
 * has to buy them in first. `more` is spread last and can replace any of these defaults.
 */
async function open() {
  const server = await openShop('garments', NOW)
  const { make, send, clock } = server
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const item = async (name: string, rupees: number, more: object = {}) =>
    (
      await make('/products', {
        name,
        hsnCode: '6204',
        defaultGstRateBps: 500,
        sellingPricePaise: rupees * 100,
        priceIncludesTax: true,
        negativeStockPolicy: 'ALLOW',
        ...more,
      })
    ).id
  // Makes the bill and issues it in a second call, dated by the server's clock. No payment is made
  // here, so the whole amount stays due unless the test pays it. `offer` goes into the single
  // line, for instance as a free quantity.
  const sell = async (productId: string, quantity: string, offer: object = {}) => {
    const invoiceDate = new Date(clock.now).toISOString()
    const lines = [{ productId, quantity, priceIncludesTax: true, ...offer }]
    const { id } = await make('/invoices', { contactId, invoiceDate, lines })
    await send(`POST /invoices/${id}/issue`, {})
    return id
  }
  return { ...server, contactId, item, sell }
}

// Commission is reckoned before GST: ₹1,050 with 5% inside is ₹1,000, and 10% of that is the ₹100
// which the amount box starts with.
it('sets a rate, pays what is due by it and no more, and offers no terms to who sells no cloth', async () => {
  const { item, sell, owner } = await open()
  await sell(await item('Kurti', 1_050), '1')
  const user = showScreen(<GarmentsScreen tab="terms" />)
  await screen.findByText('SALES BY BRAND')
  expect(screen.queryByText('Payment terms')).toBeNull()

  await user.click(screen.getByText('Commission rates'))
  await screen.findByText('No commission rates yet.')
  await user.type(screen.getByLabelText('Commission %'), '10')
  // Pressed with a rate but no person, to see it refused. The 10 that was typed has to survive
  // that, as it is not typed again before the second press.
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await screen.findByText('Pick a person or a category, and the %')
  await user.click(await screen.findByRole('radio', { name: owner.id }))
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await screen.findByText('10%')

  await user.click(screen.getByText('Commission'))
  await user.click(await screen.findByText(owner.id))
  await user.click(await screen.findByText('Pay commission'))
  const amount = await screen.findByLabelText('Amount')
  expect(amount).toHaveProperty('value', '100')
  // Typed behind the 100 that is already there, which makes 100.01: a single paisa too much must
  // be refused.
  await user.type(amount, '.01')
  await screen.findByText('That is more than the commission still due')
  await user.clear(amount)
  await user.type(amount, '40')
  await user.click(screen.getByRole('button', { name: 'Pay commission' }))
  // ₹100 less the ₹40 just paid. The figure stands in two places, and both must follow the
  // payment.
  await waitFor(() => expect(screen.getAllByText(/Still due ₹60.00/)).toHaveLength(2))
})

// Meets three refusals in turn before the exchange goes through: nothing going out, a quantity
// that is no number, and a saree without a server id.
it('stops an exchange at goods that cannot be sent, and names them', async () => {
  const { item, sell, shop } = await open()
  const kurti = await item('Kurti', 840)
  await item('Saree', 1_050)
  const billId = await sell(kurti, '3')
  await syncNow()
  const user = showScreen(<ExchangeScreen serverInvoiceId={billId} />)
  await user.type(await screen.findByLabelText('Quantity of Kurti coming back'), '1')
  await user.click(await screen.findByText('Other — type your own'))
  await user.type(screen.getByLabelText('Type the reason'), 'Too long')
  await user.click(screen.getByRole('button', { name: 'Exchange' }))
  await screen.findByText('Exchange: Pick what comes back and what goes out')

  await user.click(screen.getByText('+ Add item'))
  await user.click(await screen.findByText('Saree'))
  const quantity = await screen.findByLabelText('Quantity of Saree')
  await user.clear(quantity)
  await user.type(quantity, 'x')
  await user.click(screen.getByRole('button', { name: 'Exchange' }))
  await screen.findByText('Saree: Type the quantity, like 1 or 2.5.')
  await user.clear(quantity)
  await user.type(quantity, '1')
  await screen.findAllByText('₹1,050.00')
  // An item that was added on this phone a moment ago.
  const [saree] = await products.query(eq('name', 'Saree')).fetch()
  // Changes the id in the phone's database alone; the server keeps the saree throughout. `act`
  // lets the screen take in the write before the next step looks at it.
  const setServerId = (serverId: string | null) =>
    act(() => database.write(() => saree!.update({ server_id: serverId })))
  const known = saree!.serverId
  await setServerId(null)
  await screen.findByText(/^Saree has not reached the server yet/)
  await user.click(screen.getByRole('button', { name: 'Exchange' }))
  // Still just the first bill: pressing the button while the saree is unknown must not have made
  // another.
  expect(bills(shop).count()).toBe(1)

  await setServerId(known)
  await user.click(screen.getByRole('button', { name: 'Exchange' }))
  await screen.findByText('Exchange done')
  // Nothing was paid on the old bill: the customer owes for the saree, and two kurtis.
  screen.getByText('Customer pays now')
  // Three kurtis at ₹840 came to ₹2,520. One back leaves ₹1,680 due on the old bill, and the
  // saree's ₹1,050 stands in full on the new one.
  expect(
    bills(shop)
      .list()
      .map(({ balanceDuePaise }) => balanceDuePaise),
  ).toEqual([1_680_00, 1_050_00])
})

/**
 * Fills in one kurti back and one saree out, and stops short of pressing Exchange so that the
 * caller can check the screen first. The saree's quantity is not typed, as it starts at one.
 */
async function swapKurtiForSaree(billId: string) {
  const user = showScreen(<ExchangeScreen serverInvoiceId={billId} />)
  await user.type(await screen.findByLabelText('Quantity of Kurti coming back'), '1')
  await user.click(await screen.findByText('Other — type your own'))
  await user.type(screen.getByLabelText('Type the reason'), 'Too long')
  await user.click(screen.getByText('+ Add item'))
  await user.click(await screen.findByText('Saree'))
  await screen.findByLabelText('Quantity of Saree')
  return user
}

it('exchanges the goods of a shop without GST, which have no rate', async () => {
  const { make, sell, shop } = await open()
  // Changed straight in the server's records, so what the phone holds about the business and the
  // seller has to be renewed before anything is billed.
  shop.records<Business>('business').change(shop.id, { registrationType: 'unregistered' })
  forgetBusiness()
  await refreshSeller()
  const item = async (name: string) =>
    (await make('/products', { name, sellingPricePaise: 500_00, negativeStockPolicy: 'ALLOW' })).id
  const billId = await sell(await item('Kurti'), '1')
  await item('Saree')
  await syncNow()
  const user = await swapKurtiForSaree(billId)
  await user.click(screen.getByRole('button', { name: 'Exchange' }))
  await screen.findByText('Exchange done')
  // The ₹500 kurti that came back clears the old bill, and the saree's ₹500 is owed on the new
  // one.
  expect(
    bills(shop)
      .list()
      .map(({ balanceDuePaise }) => balanceDuePaise),
  ).toEqual([0, 500_00])
})

// The limit of ₹2,600 has room for the ₹2,520 already owed. After the exchange it would be ₹1,680
// for two kurtis and ₹1,050 for the saree, ₹2,730 together, so the new bill cannot go on credit.
it('takes the rest of an exchange at once from whom the shop lends no more', async () => {
  const { item, sell, shop, send, contactId } = await open()
  const kurti = await item('Kurti', 840)
  await item('Saree', 1_050)
  const billId = await sell(kurti, '3')
  await send('PUT /business-preferences', { creditLimitAction: 'BLOCK' })
  await send(`PATCH /contacts/${contactId}`, { creditLimitPaise: 2_600_00 })
  await syncNow()
  const user = await swapKurtiForSaree(billId)
  // The kurti that is back was never paid for: it takes nothing off the saree.
  const offOldBill = () =>
    screen.getByText('Not paid yet: comes off the old bill').parentElement?.textContent
  expect(offOldBill()).toContain('₹840.00')
  await user.click(screen.getByRole('button', { name: 'Exchange' }))
  // The first press issues nothing; it brings up this second button, which takes the whole ₹1,050
  // along with the bill.
  await user.click(await screen.findByRole('button', { name: 'Take ₹1,050.00 and issue it' }))
  await screen.findByText('Exchange done')
  screen.getByText('Not paid yet: comes off the old bill')
  const balances = bills(shop)
    .list()
    .map(({ balanceDuePaise }) => balanceDuePaise)
  // The payment goes to the new bill alone, and the two kurtis that were kept are still owed for.
  expect(balances).toEqual([1_680_00, 0])
})

// Two shirts paid for and one free share ₹1,260 among three, so each that comes back is worth ₹420
// and not ₹630.
it('swaps a shirt for another size, and counts the free one', async () => {
  const { item, sell, shop, make, send, contactId } = await open()
  const parentProductId = await item('Shirt', 630)
  const [medium, large] = [
    await item('Shirt · M', 630, { parentProductId, variantSize: 'M' }),
    await item('Shirt · L', 630, { parentProductId, variantSize: 'L' }),
  ]
  const billId = await sell(medium, '2', { freeQuantity: '1' })
  const { id: priceListId } = await make('/price-lists', { name: 'Old friends' })
  // 1000 basis points are 10%, which makes a ₹630 shirt ₹567. The customer gets this list only
  // after the sale, so the old bill keeps its full price.
  await send(`PUT /price-lists/${priceListId}/rate-card`, { defaultOffBps: 1000, brandOffs: [] })
  await send(`PATCH /contacts/${contactId}`, { priceListId })
  const { id: paymentId } = await make('/payments', {
    source: 'CASH',
    amountPaise: 1_260_00,
    contactId,
  })
  const allocations = [{ invoiceId: billId, amountPaise: 1_260_00 }]
  // Settles the old bill in full, 2 × ₹630. What comes back has therefore been paid for and counts
  // towards the new goods, unlike the unpaid kurti of the test before.
  await send(`POST /payments/${paymentId}/allocate`, { allocations })
  await syncNow()
  const user = showScreen(<ExchangeScreen serverInvoiceId={billId} />)
  await screen.findByText('Sold 3 · ₹1,260.00')
  await user.type(screen.getByLabelText('Quantity of Shirt · M coming back'), '1')
  await user.click(await screen.findByText('Other — type your own'))
  await user.type(screen.getByLabelText('Type the reason'), 'Too small')
  await user.click(screen.getByText('+ Add item'))
  await user.click(await screen.findByText('Shirt'))
  await user.type(await screen.findByLabelText('Quantity of L —'), '1')
  await user.click(screen.getByRole('button', { name: 'Add 1 line(s)' }))
  await screen.findByLabelText('Quantity of Shirt · L')
  // By the list of the customer the large one costs 567 rupees, but each of the three had cost 420.
  await screen.findByText('Even exchange — nothing to pay')
  // Whoever takes a second one pays for that by the list.
  const quantity = screen.getByLabelText('Quantity of Shirt · L')
  await user.clear(quantity)
  // The first large one is still covered by the ₹420 that came back, so only the second is
  // charged, at ₹567.
  await user.type(quantity, '2')
  const payNow = () => screen.getByText('Customer pays (about)').parentElement?.textContent
  await waitFor(() => expect(payNow()).toContain('₹567.00'))
  await user.click(screen.getByRole('button', { name: 'Exchange' }))
  await screen.findByText('Exchange done')
  screen.getByText('Customer pays now')
  screen.getByText('₹567.00')
  // Three medium ones went out, the free one included, and one came back: -2. Two large ones went
  // out: -2. The parent product is only a heading for its sizes and must not move. Stock is
  // counted in thousandths, hence the division.
  expect([medium, large, parentProductId].map((id) => onHandOf(shop, id) / 1000)).toEqual([
    -2, -2, 0,
  ])
})

it('says what is wrong with a code, and makes the coupon in capitals', async () => {
  const { shop } = await open()
  const user = showScreen(<LoyaltyScreen />)
  await user.click(screen.getByText('Coupons'))
  await user.type(await screen.findByLabelText('Code'), 'a.b')
  await user.click(screen.getByText('% off'))
  await user.type(screen.getByLabelText('Percent off'), '12.5')
  await user.click(screen.getByRole('button', { name: 'Add coupon' }))
  await screen.findByText('Code: A code of 3 to 32 letters or digits, like DIWALI50.')
  await user.clear(screen.getByLabelText('Code'))
  await user.type(screen.getByLabelText('Code'), 'asha')
  await user.click(screen.getByRole('button', { name: 'Add coupon' }))
  await screen.findByText('12.5% off · used 0')
  // One coupon in the list shows that the refused code `a.b` made none. 12.5% is kept as 1250
  // basis points, and `asha` as `ASHA`.
  expect(coupons(shop).list()).toMatchObject([{ code: 'ASHA', valueBps: 1250, kind: 'PERCENT' }])
})
