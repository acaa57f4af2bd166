/*
 * Drives the money cards on a real screen against a test shop and checks what ends up in its
 * books. `shopOfGita` sets up the shop and can lose answers on their way back; `cardOf` mounts a
 * card whose memory outlives closing; `press` waits for a button before using it. Most tests then
 * follow one path: open a card, correct it, save, and compare the words shown with the stored
 * bills and payments. Repeated presses after a lost answer must leave one document, and money must
 * not be booked before somebody saves.
 */
import { cleanup, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { MoneyAction } from '#/assistant/rules/cardOf'
import type { SaveResult } from '#/trade/rules/guide/guideSave'
import { indiaDay } from '#/billing/indiaDay'
import { documents } from '#/platform/files'
import { database } from '#/store/database'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { holdTrade } from '#/trade/currentTrade'
import { prefilledRoute } from '#/assistant/guide/flow/prefilledRoute'
import { entryDraft } from '#/documents/purchases/expenses/rules/entryDraft'
import { CardMemory, InCard } from '../parts/CardMemory'
import type { MadeDoc } from '../parts/cardProps'
import { MoneyCard } from './MoneyCard'

// Queued writes are pushed first, then the cache and the database are emptied; the other way round
// a late write could land in the next test's shop.
afterEach(async () => {
  await pushNowAndWait()
  clearQueryCache()
  await database.reset()
})

interface Listed {
  items: readonly object[]
}

/** A shop that buys from Metro and sells to Gita: rice at ₹60 and turmeric at ₹320 a kilo, 5 % on top. */
async function shopOfGita() {
  const shop = await openShop()
  const { make, send } = shop
  // Returns id and name together, the very shape in which the payment cards take their party.
  const add = async (type: string, displayName: string) => ({
    contactId: (await make('/contacts', { type, displayName, stateCode: '24' })).id,
    name: displayName,
  })
  const [gita, metro] = [await add('CUSTOMER', 'Gita Stores'), await add('VENDOR', 'Metro Traders')]
  const sell = async (name: string, sellingPricePaise: number) => {
    const tax = { hsnCode: '1006', defaultGstRateBps: 500, unit: 'KGS' }
    const { id } = await make('/products', { name, sellingPricePaise, ...tax })
    // A hundred kilo of opening stock, so that there are goods for the sales below.
    await make('/stock-movements', { productId: id, type: 'OPENING', quantityDelta: '100' })
    // The same object serves as `match` in the lines of a card.
    return { productId: id, name, unit: 'KGS' }
  }
  const [rice, turmeric] = [await sell('Chawal', 60_00), await sell('Haldi', 320_00)]
  await pushNowAndWait()

  /** The server does what such a request asks for, and its answers get lost. */
  let lost: RegExp | null = null
  // The fetch in place at this moment is kept; the stub below calls it to reach the test server.
  const reach = globalThis.fetch
  const sent: string[] = []
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await reach(url, init)
    // Notes what was written: requests other than GET, leaving out previews, which only work out a
    // total. An empty list therefore means that nothing was booked.
    if (init?.method !== 'GET' && !url.includes('/preview')) sent.push(url)
    // Thrown after the server has answered, so the entry exists although the card sees a failure.
    // Only POST is affected; reads go on working, and the tests can look at the books meanwhile.
    if (init?.method === 'POST' && lost?.test(url)) throw new TypeError('Network request failed')
    return answer
  })
  // A pattern starts the losing of answers, null ends it.
  const lose = (path: RegExp | null) => void (lost = path)
  const all = async (path: string) => (await send<Listed>(`GET ${path}`)).data.items
  // Lists what is open on each unpaid bill of Gita, in paise. A settled bill drops out, so []
  // means that she owes nothing on bills.
  const owed = async () => {
    const open = await all(`/invoices?contactId=${gita.contactId}&unpaidOnly=true`)
    return (open as { balanceDuePaise: number }[]).map(({ balanceDuePaise }) => balanceDuePaise)
  }
  return { ...shop, gita, metro, rice, turmeric, lose, all, owed, sent }
}

const nothingOpen = { need: [], checks: [] } as const

/** The card in the guide's sheet, which can be closed and opened again. */
function cardOf(p: MoneyAction) {
  // Made once for each `cardOf` and not at each `open`, which is what lets a reopened card go on
  // where it stood. A second `cardOf` starts with an empty memory.
  const card = new CardMemory()
  const saved: SaveResult[] = []
  const opened: (MadeDoc | MoneyAction)[] = []
  const open = () => {
    // The old screen is taken down first, or two cards would be found at once. `saved.at(-1)` is
    // read at this point, so a result that comes later reaches the card only when it is opened
    // again.
    cleanup()
    return showScreen(
      <InCard value={card}>
        <MoneyCard
          p={p}
          saved={saved.at(-1)}
          declined={false}
          onSaved={(result) => void saved.push(result)}
          onDecline={() => {}}
          onOpenForm={(asItStands) => void opened.push(asItStands)}
          onOpenDoc={(made) => void opened.push(made)}
        />
      </InCard>,
    )
  }
  return { open, saved, opened }
}

/** A button that is still at work takes no press. */
async function press(user: ReturnType<typeof showScreen>, name: string): Promise<void> {
  // Looked up again at every try, since a render may replace the button. As the lookup throws
  // while there is none, the wait covers a button that has yet to appear.
  const button = () => screen.getByRole('button', { name })
  await waitFor(() => expect(button().getAttribute('aria-disabled')).not.toBe('true'))
  await user.click(button())
}

it('follows a bill that was told as paid with its payment, unless it was paid otherwise since', async () => {
  const { gita, rice, all, make, owed } = await shopOfGita()
  // Two kilo at ₹60.00 and 5 % GST make ₹126.00. The payment was said without an amount, so the
  // card that follows must offer all of it, with UPI chosen as it was said.
  const sold = async () => {
    const sale = cardOf({
      ...nothingOpen,
      action: 'sale',
      draft: {
        customer: { match: { contactId: gita.contactId, displayName: gita.name } },
        lines: [{ quantity: '2', spokenItemName: 'chawal', spokenUnit: 'kilo', match: rice }],
      },
      prices: [null],
      paid: { amountPaise: null, paidBy: 'UPI' },
    })
    const user = sale.open()
    await screen.findAllByText('₹126.00')
    await press(user, 'Save bill')
    await screen.findByRole('button', { name: 'Issue bill' })
    await press(user, 'Issue bill')
    await screen.findByText(/^Bill .+ is issued.$/)
    // The hint to take the payment on the bill would contradict the payment card, so it must be
    // absent.
    expect(screen.queryByText(/^Paid already/)).toBeNull()
    expect(screen.getByDisplayValue('126')).toBeTruthy()
    expect(screen.getByRole('radio', { name: 'UPI' }).getAttribute('aria-checked')).toBe('true')
    return user
  }
  // Nothing is booked before somebody saves it.
  const user = await sold()
  // Issuing the bill has booked no money, although it was said to be paid.
  expect(await owed()).toEqual([126_00])
  await press(user, 'Save')
  await screen.findByText(/^Payment saved and put against the oldest bills/)
  expect(await owed()).toEqual([])

  const again = await sold()
  // The first bill is settled and no longer listed, so the one found is the second.
  const [bill] = (await all('/invoices?unpaidOnly=true')) as { id: string }[]
  // The second bill is paid past the card, while its payment card is still on screen with ₹126.00
  // in it.
  const { id } = await make('/payments', {
    source: 'CASH',
    amountPaise: 126_00,
    contactId: gita.contactId,
  })
  const allocations = [{ invoiceId: bill!.id, amountPaise: 126_00 }]
  await make(`/payments/${id}/allocate`, { allocations })
  await press(again, 'Save')
  await screen.findByText('This bill is paid already. Nothing was saved.')
  // One payment comes from the first sale and one was made by hand. A third would mean that the
  // card had taken the money twice.
  expect(await all('/payments')).toHaveLength(2)
})

it('bills a cash sale to nobody in particular, unless somebody is picked or owes a part', async () => {
  const { gita, rice, all } = await shopOfGita()
  // The customer is neither matched nor named, so the amount paid alone decides whether somebody
  // must be picked.
  const soldFor = (amountPaise: number | null) =>
    cardOf({
      ...nothingOpen,
      action: 'sale',
      draft: {
        customer: { match: null, spokenName: null },
        lines: [{ quantity: '2', spokenItemName: 'chawal', spokenUnit: 'kilo', match: rice }],
      },
      prices: [60_00],
      paid: { amountPaise, paidBy: 'CASH' },
    })
  // ₹50.00 of ₹126.00 leaves ₹76.00 owing, and a debt needs a name.
  soldFor(50_00).open()
  await screen.findByText('Pick the customer.')

  // Paid without an amount counts as paid in full, so the bill can go to the walk-in customer.
  let user = soldFor(null).open()
  await screen.findByText('Walk-in customer')
  await press(user, 'Save bill')
  await press(user, 'Issue bill')
  await screen.findByText(/^Bill .+ is issued.$/)
  await press(user, 'Save')
  await screen.findByText(/^Payment saved/)
  // The payment card settled the walk-in bill, which leaves 0 on it.
  expect(await all('/invoices')).toMatchObject([{ balanceDuePaise: 0 }])

  user = soldFor(120_00).open()
  // Now the party that stands for them is there.
  await screen.findAllByText('₹126.00')
  // More than one button may bear this name; the first belongs to the customer at the top of the
  // card.
  const [change] = await screen.findAllByRole('button', { name: 'Change' })
  await user.click(change!)
  const search = screen.getByPlaceholderText('Type the customer name')
  await user.clear(search)
  await user.type(search, 'git')
  await user.click(await screen.findByText(/^Gita Stores/))
  await screen.findAllByText('₹126.00')
  await press(user, 'Save bill')
  await screen.findByRole('button', { name: 'Issue bill' })
  // The bill is looked for under Gita's id, which shows that the pick replaced the walk-in
  // customer.
  expect(await all(`/invoices?contactId=${gita.contactId}`)).toHaveLength(1)
})

it('bills what was said, and takes the money for it, once, though the answers get lost', async () => {
  // Rice comes to 3 × ₹60.00 = ₹180.00 and turmeric to 0.25 × ₹320.00 = ₹80.00. With 5 % on
  // ₹260.00 the bill is ₹273.00.
  const { gita, rice, turmeric, lose, all, owed } = await shopOfGita()
  const sale = cardOf({
    ...nothingOpen,
    action: 'sale',
    draft: {
      customer: { match: { contactId: gita.contactId, displayName: gita.name } },
      lines: [
        { quantity: '3', spokenItemName: 'chawal', spokenUnit: 'kilo', match: rice },
        { quantity: '250', spokenItemName: 'haldi', spokenUnit: 'gram', match: turmeric },
      ],
    },
    prices: [null, null],
  })
  let user = sale.open()
  await screen.findByText('₹273.00')
  // 250 gram were said, but the item is kept in kilo, so the box must show 0.25.
  expect(screen.getByDisplayValue('0.25')).toBeTruthy()
  expect(await all('/invoices')).toEqual([])

  // Matches only addresses that end in /invoices or /issue, so both the making and the issuing of
  // a bill lose their answers.
  lose(/\/(invoices|issue)$/)
  await press(user, 'Save bill')
  await screen.findByText(/not confirmed yet. Press again/)
  // Declining would claim that nothing was saved, which nobody can know while the answer is
  // missing.
  expect(screen.queryByText('Decline')).toBeNull()
  user = sale.open()
  // Making the bill now gets an answer and issuing does not, so the repeated press has to find the
  // draft that the lost one already made.
  lose(/\/issue$/)
  await press(user, 'Save bill')
  await press(user, 'Issue bill')
  await screen.findByText(/not confirmed yet. Press again/)
  // What was saved as a draft is still one when the sheet opens again.
  lose(null)
  user = sale.open()
  await press(user, 'Issue bill')
  await screen.findByText(/^Bill .+ is issued.$/)
  expect(screen.getByText(/^Paid already\? Open the bill/)).toBeTruthy()
  // Two presses on Save and two on Issue, with one bill to show for them, and one result reported.
  expect(await all('/invoices')).toHaveLength(1)
  expect(await owed()).toEqual([273_00])
  expect(sale.saved).toEqual([{ name: gita.name, queued: false }])

  const paid = { ...nothingOpen, action: 'payment', party: gita, amountPaise: 200_00 } as const
  // The balance given here is the ₹273.00 of the bill just issued.
  const payment = cardOf({ ...paid, balancePaise: 273_00 })
  user = payment.open()
  lose(/\/payments$/)
  await press(user, 'Save')
  await screen.findByText(/not confirmed yet. Press again/)
  // The payment's own answer comes through this time, and the next step, putting it against bills,
  // loses its answer.
  lose(/\/allocate$/)
  await press(user, 'Save')
  // ₹273.00 less ₹200.00. The books are right already, though the card cannot know it and asks for
  // another press.
  await waitFor(async () => expect(await owed()).toEqual([73_00]))
  await screen.findByText(/not confirmed yet. Press again/)
  lose(null)
  user = payment.open()
  await press(user, 'Save')
  await screen.findByText('Payment saved and put against the oldest bills (1).')
  // Three presses across two openings of the card made a single payment, which was applied once.
  expect(await all('/payments')).toHaveLength(1)
  expect(await owed()).toEqual([73_00])
})

it('takes money off an old balance, which is on no bill, and calls it no advance', async () => {
  const { make } = await shopOfGita()
  // An opening balance is a debt without an invoice, so there is no bill against which the payment
  // could be put.
  const old = { openingBalancePaise: 500_00, openingBalanceDate: '2026-11-30' }
  const { id: contactId } = await make('/contacts', { displayName: 'Nila', ...old })
  const party = { contactId, name: 'Nila' }
  const paid = { ...nothingOpen, action: 'payment', party, amountPaise: 300_00 } as const
  // ₹300.00 is less than the ₹500.00 owed. No bill takes any of it, and only the balance handed to
  // the card keeps it from being called an advance.
  await press(cardOf({ ...paid, balancePaise: 500_00 }).open(), 'Save')
  await screen.findByText('Payment saved and taken off what they owe.')
})

it('bills a customer by his price list, with GST in a price or on top as the item says', async () => {
  const { gita, rice, make, send, all } = await shopOfGita()
  const { id: priceListId } = await make('/price-lists', { name: 'Wholesale' })
  // Listed at ₹50.00 against the usual ₹60.00, from a quantity of 1, so the two kilo below fall
  // under it.
  const listed = { productId: rice.productId, minQuantity: 1, pricePaise: 50_00 }
  await make(`/price-lists/${priceListId}/items`, { items: [listed] })
  const almonds = { name: 'Badam', hsnCode: '0802', defaultGstRateBps: 500, unit: 'PCS' }
  // GST is inside this price, so a packet adds ₹490.00 to the bill and nothing on top. A rice
  // price has GST added to it.
  const price = { sellingPricePaise: 490_00, priceIncludesTax: true }
  const { id: productId } = await make('/products', { ...almonds, ...price })
  await send(`PATCH /contacts/${gita.contactId}`, { priceListId })
  // The new list, item and customer are synced before a card is opened.
  await pushNowAndWait()
  const saleTo = () =>
    cardOf({
      ...nothingOpen,
      action: 'sale',
      draft: {
        customer: { match: { contactId: gita.contactId, displayName: gita.name } },
        lines: [
          { quantity: '2', spokenItemName: 'chawal', spokenUnit: 'kilo', match: rice },
          {
            quantity: '1',
            spokenItemName: 'badam',
            match: { productId, name: 'Badam', unit: 'PCS' },
          },
        ],
      },
      prices: [null, null],
    })
  // No price was said for either line, so both must come from the list or the item.
  const sale = saleTo()
  const user = sale.open()
  // Rice comes to ₹100 and 5 % on top.
  await screen.findByText('₹595.00')
  // The listed price stands as the placeholder of an empty box: it is what will be charged, not
  // something that was typed.
  screen.getByPlaceholderText('₹50.00')
  await press(user, 'Save bill')
  await screen.findByRole('button', { name: 'Issue bill' })
  expect(await all('/invoices')).toMatchObject([{ totalPaise: 595_00 }])

  // Pressed before the price lists have been read, it waits for them.
  const lists = Promise.withResolvers<void>()
  const reach = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // Holds back the price lists alone until the test lets go; everything else is answered at
    // once.
    if (url.includes('/price-lists')) await lists.promise
    return reach(url, init)
  })
  const next = saleTo()
  // The press comes while the lists are still held. A card that did not wait would charge ₹60.00
  // for rice and reach ₹616.00.
  await press(next.open(), 'Save bill')
  lists.resolve()
  await screen.findByRole('button', { name: 'Issue bill' })
  const bill = { totalPaise: 595_00 }
  expect(await all('/invoices')).toMatchObject([bill, bill])

  // Lists that cannot be read again keep no bill from being saved, by the list that the card has found.
  const last = saleTo().open()
  await screen.findByText('₹595.00')
  // From here on reading the lists fails, after the card has already shown a total worked out from
  // them.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (url.includes('/price-lists')) throw new TypeError('Network request failed')
    return reach(url, init)
  })
  await press(last, 'Save bill')
  await screen.findByRole('button', { name: 'Issue bill' })
  expect(await all('/invoices')).toMatchObject([bill, bill, bill])

  // Nor do they make a bill at everybody's prices where the card has found none yet.
  await press(saleTo().open(), 'Save bill')
  // This card was opened with the lists out of reach, and its bill too must come to ₹595.00 and
  // not to ₹616.00. The wait is on the books, as the test looks for no closing words.
  await waitFor(async () => expect(await all('/invoices')).toMatchObject([bill, bill, bill, bill]))
})

it('pays a supplier once, the oldest bills first, though the application ends meanwhile', async () => {
  const { metro, rice, make, all, lose } = await shopOfGita()
  // Makes a bill of one piece without GST, so the cost given is the amount owed.
  const owe = (billNumber: string, billDate: string, unitCostPaise: number) => {
    const line = { ...rice, description: 'Rice', quantity: '1', unitCostPaise, gstRateBps: 0 }
    const { contactId, name: vendorName } = metro
    return make('/purchases/bills', { contactId, vendorName, billNumber, billDate, lines: [line] })
  }
  // Entered in the order C, A, B, while their dates run A, B, C. Paying in the order of entry
  // would therefore show.
  await owe('C', '2026-06-02', 910_00)
  await owe('A', '2026-05-03', 640_00)
  await owe('B', '2026-05-18', 1150_00)
  const pay = (amountPaise: number) =>
    cardOf({ ...nothingOpen, action: 'pay_supplier', party: metro, amountPaise })

  // The three bills add up to ₹2,700.00. One paisa more must be refused, and Save is withheld.
  pay(2700_01).open()
  await screen.findByText(/^That is ₹0.01 more than the unpaid bills from Metro Traders/)
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull()

  // ₹1,500.00 covers A with ₹640.00 and leaves ₹860.00 for B, which keeps ₹290.00 of its ₹1,150.00
  // open.
  let user = pay(1500_00).open()
  await screen.findByText('bill A of 03 May 2026, ₹640.00 unpaid')
  lose(/\/payments$/)
  await press(user, 'Save')
  await screen.findByText(/not confirmed yet. Press again/)
  lose(null)
  // Only A has been paid. The part for B must not be sent before it is known what became of the
  // first.
  expect(await all('/purchases/payments')).toMatchObject([{ amountPaise: 640_00 }])

  // The same is asked for again, and meant to be more: first what became of the press is told.
  const again = pay(1800_00)
  user = again.open()
  // This is a new card with an empty memory, so the earlier press is known from somewhere outside
  // the card. It shows the old ₹1,500.00 and not the ₹1,800.00 now asked for, until that press is
  // settled.
  await screen.findByText(/^Your last press here got no answer/)
  expect(screen.getByDisplayValue('1500')).toBeTruthy()
  await press(user, 'Save')
  await screen.findByText(
    'Recorded ₹1,500.00 — A is now fully paid; applied to B, ₹290.00 still due.',
  )
  // ₹640.00 stands there once, so the repeated press did not pay A again; it only added B's
  // ₹860.00.
  expect(await all('/purchases/payments')).toMatchObject([
    { amountPaise: 860_00 },
    { amountPaise: 640_00 },
  ])
  expect(again.saved).toEqual([{ name: metro.name, queued: false }])
  // Once the press is answered its note must be gone from the file, or a later card would ask
  // about it again.
  expect(await documents.readText('unanswered.json')).toBe('[]')
})

it('follows goods that were paid at once with their payment, and a scrap dealer owes their GST himself', async () => {
  const { make, send, all } = await shopOfGita()
  // The trade is held for the whole process, so it is put back to empty when the test ends.
  holdTrade({ industryType: 'retail', sections: ['scrap'] })
  onTestFinished(() => holdTrade({}))
  const { id: contactId } = await make('/contacts', { type: 'VENDOR', displayName: 'Savita' })
  // 14 kilo at ₹31.00 are ₹434.00. GST at 18 % is ₹78.12, which the dealer owes himself, so it is
  // kept out of what the seller gets.
  const scrap = { name: 'Lokhand', hsnCode: '7204', unit: 'KGS', defaultGstRateBps: 1800 }
  const { id: productId } = await make('/products', { ...scrap, sellingPricePaise: 36_00 })
  await pushNowAndWait()
  const match = { productId, name: 'Lokhand', unit: 'KGS' }
  const bought = cardOf({
    ...nothingOpen,
    action: 'purchase',
    supplier: { contactId, name: 'Savita' },
    lines: [{ quantity: '14', spokenName: 'lokhand', unit: 'KGS', pricePaise: 31_00, match }],
    paid: { amountPaise: null, paidBy: 'CASH' },
  })
  const user = bought.open()
  await screen.findByText('₹434.00')
  // Handing over to the form must carry the scrap flag and leave the rate empty. It does not
  // finish the card, which is saved afterwards.
  await press(user, 'Open the form')
  expect(await prefilledRoute(bought.opened[0] as MoneyAction)).toMatchObject({
    scrap: true,
    guide: { lines: [{ productId, gstRate: '' }] },
  })
  await press(user, 'Save purchase bill')
  await screen.findByText(/^Purchase bill saved/)
  const [bill] = (await all('/purchases/bills')) as { id: string }[]
  // Read anew at each call: first the payable is ₹434.00 with the GST recorded beside it, and
  // after the payment it is 0.
  const read = async () => (await send(`GET /purchases/bills/${bill?.id}`)).data
  expect(await read()).toMatchObject({ payablePaise: 434_00, reverseChargeGstPaise: 78_12 })
  await screen.findByText(/, ₹434.00 unpaid$/)
  // This Save belongs to the payment card that appeared under the finished purchase; its amount
  // was not said and so is the whole bill.
  await press(user, 'Save')
  await screen.findByText(/Recorded ₹434.00/)
  expect(await read()).toMatchObject({ payablePaise: 0 })
})

it('writes nothing before Save, and hands the form what was put right', async () => {
  const { gita, metro, rice, all, sent, goOffline, goOnline } = await shopOfGita()
  const lines = [
    { quantity: '10', spokenName: 'chawal', unit: 'KGS', pricePaise: 48_00, match: rice },
  ]
  // 'Met' was heard and matched to nobody, so the card has to ask for the supplier.
  const purchase = cardOf({ ...nothingOpen, action: 'purchase', spokenSupplier: 'Met', lines })
  let user = purchase.open()
  await screen.findByText('Pick the supplier.')
  // Gita is a customer only and must not be offered as a supplier.
  expect(screen.queryByText('Gita Stores')).toBeNull()
  await user.click(await screen.findByText(/^Metro Traders/))
  // Who has no GSTIN charges no GST.
  await screen.findByText('₹480.00')
  const price = screen.getByLabelText('Item cost')
  await user.clear(price)
  await user.type(price, '50')
  // 10 × ₹50.00, again without GST. The changed cost must reach both the form and, further down,
  // the saved bill.
  await screen.findByText('₹500.00')
  await press(user, 'Open the form')
  // The form gets the supplier who was picked and the cost that was typed, not the 'Met' and
  // ₹48.00 that the card began with.
  expect(purchase.opened).toMatchObject([
    { supplier: metro, lines: [{ quantity: '10', pricePaise: 50_00, match: { name: 'Chawal' } }] },
  ])
  await goOffline()
  await screen.findByText('Saving a purchase bill from Ask needs the internet. Nothing was saved.')
  expect(screen.queryByText('Save purchase bill')).toBeNull()
  await goOnline()
  // Typing, picking, opening the form and losing the connection have written nothing up to here.
  expect(sent).toEqual([])
  await press(user, 'Save purchase bill')
  await screen.findByText(/^Purchase bill saved/)
  expect(await all('/purchases/bills')).toMatchObject([{ totalPaise: 500_00 }])

  const party = { party: gita, spokenParty: null }
  // The same lines serve for a quotation, this time with the customer known from the start.
  user = cardOf({ ...nothingOpen, action: 'quotation', ...party, lines }).open()
  await press(user, 'Save quotation')
  await screen.findByText(/^Quotation/)
  expect(await all('/estimates')).toHaveLength(1)

  const spent = { amountPaise: 850_00, what: 'Diesel', paidBy: 'UPI' } as const
  const expense = { ...spent, vehicleNo: 'GJ23AT4410' }
  const bought = cardOf({ ...nothingOpen, action: 'expense', expense })
  user = bought.open()
  await press(user, 'Open the form')
  // Its form takes no cash out of the till.
  const form = await prefilledRoute(bought.opened[0] as MoneyAction)
  // The draft is read only if the route is the expense form; any other route gives false or
  // undefined and fails the comparison.
  expect(form?.name === 'expenses' && entryDraft(form)).toMatchObject({
    amount: '850',
    category: 'Diesel',
    source: 'UPI',
    vehicle: 'GJ23AT4410',
  })
  // Opening the form has left the card usable, so it can still save the expense itself.
  await press(user, 'Save')
  await screen.findByText('Saved.')
  // Nobody was named as paid, so the payee is stored as null and not as an empty name.
  expect(await all('/finance/expenses')).toMatchObject([
    { totalPaise: 850_00, vendorName: null, vehicleNo: 'GJ23AT4410' },
  ])
})

it('leads to the patti on which a farmer is paid, and for an advance to his page', async () => {
  const { make, clock } = await openShop('mandi')
  // The day comes from the shop's own clock, so the lot, its sale and the patti all fall on the
  // same one.
  const day = indiaDay(clock.now)
  const { id: contactId } = await make('/contacts', { displayName: 'Mohan Patel', type: 'VENDOR' })
  const buyer = await make('/contacts', { displayName: 'Asha Mills' })
  const wheat = await make('/products', { name: 'Wheat', hsnCode: '1001', unit: 'QTL' })
  const party = { contactId, name: 'Mohan Patel' }
  // Opens a new card, checks the sentence and that there is no Save, then follows the link. What
  // comes back is the route to which the link leads.
  const lead = async (sentence: string, label: string, isAdvance = false) => {
    const said = { party, amountPaise: 5_000_00, isAdvance }
    const card = cardOf({ ...nothingOpen, action: 'pay_supplier', ...said })
    const user = card.open()
    await screen.findByText(sentence)
    expect(screen.queryByRole('button', { name: 'Save' })).toBeNull()
    await user.click(screen.getByText(label))
    return prefilledRoute(card.opened[0] as MoneyAction)
  }
  const nothing = { moisturePct: '', sampleCut: '', grade: '', driverName: '', driverPhone: '' }
  // Five quintal have arrived but are not sold, so the farmer has a lot and no patti yet.
  const arrival = { contactId, productId: wheat.id, arrivalDate: day, netQty: '5', bags: 10 }
  const { id: lotId } = await make('/mandi/lots', { ...nothing, ...arrival, tarePerBagGm: 0 })
  const page = { name: 'mandi', view: { mode: 'farmer', id: contactId } }
  const onPage = 'What a farmer gets without a patti is written on his page.'
  // Without a patti the card leads to the farmer's page, even though an advance was not mentioned.
  expect(await lead(onPage, "Farmer's page")).toEqual(page)
  const sale = { contactId: buyer.id, quantity: '5', bags: 10, ratePaise: 2_400_00, saleDate: day }
  // The lot is sold before the patti is made from it.
  await make(`/mandi/lots/${lotId}/sales`, sale)
  const patti = { contactId, lotIds: [lotId], pattiDate: day, advanceRecoveredPaise: 0 }
  const { id } = await make('/mandi/pattis', patti)
  // The same request now leads to the patti, with the id of the one just made.
  const onPatti = await lead('A farmer is paid on his patti.', 'Open the patti')
  expect(onPatti).toEqual({ name: 'mandi', view: { mode: 'patti', id } })
  // An advance goes to his page even though there is a patti by now.
  expect(await lead(onPage, "Farmer's page", true)).toEqual(page)
})

it('asks whether an expense pays what is owed, and says whom it has paid', async () => {
  const { make, metro, lose, all } = await shopOfGita()
  // ₹19,000.00 is owed without GST, more than the ₹15,000.00 to be spent, so the whole expense
  // could go towards it.
  await make('/purchases/bills', {
    vendorName: metro.name,
    contactId: metro.contactId,
    billDate: indiaDay(),
    lines: [{ description: 'Haldi', quantity: '1', unitCostPaise: 19_000_00, gstRateBps: 0 }],
  })
  // Only a spoken name is given and no contact, so the supplier has to be found by name.
  const expense = { amountPaise: 15_000_00, what: 'Spices', spokenParty: metro.name }
  // Each call makes a card with a memory of its own, so what the second one knows cannot come from
  // the first card's memory.
  const spend = () => cardOf({ ...nothingOpen, action: 'expense', expense }).open()
  const first = spend()
  await press(first, 'Save')
  const question = 'Metro Traders is owed ₹19,000.00. Does this pay it?'
  await screen.findByText(question)
  // 'Not now' closes the question without saving or settling anything, so the next press must ask
  // it again.
  await first.click(screen.getByText('Not now'))
  expect(screen.queryByText(question)).toBeNull()
  await press(first, 'Save')
  await screen.findByText(question)
  // The dot in the pattern stands for any character and so matches the slash in the address.
  lose(/finance.expenses/)
  await first.click(screen.getByText('Yes'))
  await screen.findByText(/^The answer got lost/)
  lose(null)
  // The next card goes on with the press, and with what was answered.
  await press(spend(), 'Save')
  await screen.findByText(
    /^₹15,000.00 paid to Metro Traders. Cash paid to this supplier today is now ₹15,000.00. Above/,
  )
  // The money went into the books once, as a payment to the supplier, and left no expense that
  // would count it a second time.
  expect(await all('/purchases/payments')).toMatchObject([{ amountPaise: 15_000_00 }])
  expect(await all('/finance/expenses')).toEqual([])
})

it('charges an expense to the site that was said, unless another is pressed', async () => {
  const { make, send } = await openShop('contractor')
  // The trade is set for this test alone and emptied again at its end.
  holdTrade({ industryType: 'contractor' })
  onTestFinished(() => holdTrade({}))
  const { id: contactId } = await make('/contacts', { displayName: 'Anand Hostel Society' })
  const site = { name: 'Hostel Anand', contactId, startOn: '2026-12-01' }
  const { id: siteId } = await make('/contract-projects', { ...site, contractValuePaise: 900_00 })
  const expense = { amountPaise: 640_00, what: 'Petrol', siteId }
  // Collects the site of each expense. An entry without the field gives false, which the
  // comparisons below would not accept.
  const charged = async () => {
    const { data } = await send<Listed>('GET /finance/expenses')
    return data.items.map((one) => 'contractProjectId' in one && one.contractProjectId)
  }
  const spend = async (isPressed: boolean) => {
    const card = cardOf({ ...nothingOpen, action: 'expense', expense })
    const user = card.open()
    // The end of the name is matched, because other words may stand before it. The site that was
    // said must be chosen from the start.
    const chosen = await screen.findByRole('radio', { name: /Hostel Anand$/ })
    expect(chosen.getAttribute('aria-checked')).toBe('true')
    if (isPressed) await user.click(screen.getByText('No project / site'))
    // The form is opened before saving, while the card can still be changed, and must get the same
    // choice: no site is an empty id there.
    await press(user, 'Open the form')
    const form = await prefilledRoute(card.opened[0] as MoneyAction)
    expect(form?.name === 'expenses' && entryDraft(form).projectId).toBe(isPressed ? '' : siteId)
    await press(user, 'Save')
    await screen.findByText('Saved.')
    // After saving the site can no longer be changed here, so the choice must be gone.
    expect(screen.queryByRole('radio', { name: /Hostel Anand$/ })).toBeNull()
  }
  await spend(false)
  expect(await charged()).toEqual([siteId])
  await spend(true)
  // Compared as sets, since the order of the list does not matter. With no site pressed, the
  // expense is stored with null.
  expect(new Set(await charged())).toEqual(new Set([siteId, null]))
})

it('takes goods back, and the customer owes less once the note is issued', async () => {
  const { gita, rice, make, send, owed } = await shopOfGita()
  // Three kilo at ₹60.00 and 5 % make a bill of ₹189.00, or ₹63.00 a kilo.
  const line = { productId: rice.productId, quantity: '3' }
  const { id } = await make('/invoices', { contactId: gita.contactId, lines: [line] })
  await make(`/invoices/${id}/issue`, {})
  const { data: bill } = await send<{
    invoiceNumber: string
    totalPaise: number
    lines: { id: string }[]
  }>(`GET /invoices/${id}`)
  // The line of the bill is named by its id along with how much was billed, so the return can be
  // tied to that line.
  const match = { ...rice, invoiceLineId: bill.lines[0]?.id ?? '', billedQuantity: '3' }
  const card = cardOf({
    ...nothingOpen,
    action: 'credit_note',
    party: gita,
    invoice: { id, number: bill.invoiceNumber, totalPaise: bill.totalPaise },
    lines: [
      { quantity: '1', spokenName: 'chawal', match },
      { quantity: '2', spokenName: 'poha', match: null },
    ],
  })
  // Rice matches a line of the bill and poha does not. The card says so, yet the rice can still be
  // returned.
  let user = card.open()
  await screen.findByText('"poha" is not on this bill.')
  const quantity = screen.getByLabelText('Quantity coming back')
  // An emptied quantity and an emptied reason must each be asked for in turn before anything is
  // saved.
  await user.clear(quantity)
  await screen.findByText('Type how many came back.')
  await user.type(quantity, '1')
  await user.clear(screen.getByLabelText('Reason'))
  await screen.findByText('Type the reason.')
  await user.type(screen.getByLabelText('Reason'), 'Torn bag')
  await press(user, 'Open the form')
  // The form takes the quantity under the id of the bill's line, next to the reason that was
  // typed.
  expect(await prefilledRoute(card.opened[0] as MoneyAction)).toMatchObject({
    returnStart: { [match.invoiceLineId]: '1', reason: 'Torn bag' },
  })
  await press(user, 'Save return')
  await screen.findByText(/^Saved as a draft/)
  // A draft note takes nothing off the debt: all ₹189.00 is still owed.
  expect(await owed()).toEqual([189_00])
  // Opened again, the card goes on with the saved draft and offers to issue it.
  user = card.open()
  await press(user, 'Issue credit note')
  await screen.findByText(/^Credit note .+ is issued.$/)
  // One kilo with its GST is ₹63.00, and ₹189.00 less that is ₹126.00.
  expect(await owed()).toEqual([126_00])
})
