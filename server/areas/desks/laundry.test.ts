/*
 * Runs the laundry desk through its HTTP routes against a test shop whose clock the tests set by
 * hand. A test takes bags in, moves them, bills them, and then reads bills, lists, reports or
 * notifications to see what came of it. Where a refusal or a header matters the request goes
 * through send, which gives back the data along with any error details, while make hands over the
 * data directly. Amounts are in paise, written so that 17_00 reads as ₹17.00.
 */
import { expect, test } from 'vitest'
import type { AlreadyBilled } from '#/documents/client'
import type { LaundryQuote, LaundryTicket } from '#/desks/laundry/rules/bag'
import type { GuideReply } from '#/assistant/rules/guideReply'
import type { TopInsight } from '#/books/reports/client'
import type { NotificationPage } from '#/settings/account/alerts/client'
import type { Bill } from '../../core/bills/bills'
import { keepConsent } from '../../core/consents'
import { testShop } from '../../demo/testShop'
import { chooseAccess } from '../../frame/access'

/**
 * Spread first into a bag, so that a test can switch on express or pickup after it.
 */
const USUAL = { express: false, pickup: false, delivery: false }

// Follows two bags from the quote to one bill, then a third that is paid for before it goes out.
// The steps build on each other: the price change in the middle decides what later bags cost, and
// the count of found bags depends on how many were taken in before.
test('bags of one customer go on one bill, which comes to what was said when they came in', async () => {
  const { make, send, clock } = testShop('services', '2026-12-22T06:00:00Z')
  const { id: contactId } = await make('/contacts', {
    displayName: 'Hetal Joshi',
    phone: '9825011111',
  })
  const rates = [{ name: 'Shirt', ratePaise: 17_00 }]
  const list = { rates, expressBps: 3500, handlingFeePaise: 45_00 }
  await send('PUT /laundry/settings', list)
  // Of two prices the first would count, whichever the shop means.
  const twice = { ...list, rates: [...rates, { name: 'shirt', ratePaise: 20_00 }] }
  expect((await send('PUT /laundry/settings', twice)).details?.code).toBe('NAME_TWICE')
  // The shirt has no rate and gets ₹17 from the list although its name is written in small letters
  // there as Shirt. The carpet isn't on the list, so it brings its own price.
  const lines = [
    { item: 'shirt', quantity: 3 },
    { item: 'Carpet', quantity: 1, ratePaise: 310_00 },
  ]
  const napkins = { item: 'Napkin', quantity: 3, ratePaise: 2_50 }
  // The ₹361 of washing, ₹126 of surcharge and ₹45 for handling make the ₹532 expected here. The
  // first bag below is express with pickup and has to come to the same.
  const quoted = await send<LaundryQuote>('POST /laundry/quote', {
    express: true,
    handling: true,
    lines,
  })
  // 51 + 310 = 361; 35 % of it is 126.35, and a surcharge comes to whole rupees.
  expect(quoted.data).toMatchObject({ problem: null, expressPaise: 126_00, totalPaise: 532_00 })
  const bag = { ...USUAL, contactId, customerName: 'Hetal Joshi', lines }
  const first = await make('/laundry/tickets', { ...bag, tagNo: '7', express: true, pickup: true })
  // Neither express nor fetched, so it is ₹361 and three napkins at ₹2.50, which is ₹368.50.
  const second = await make('/laundry/tickets', {
    ...bag,
    tagNo: '8',
    lines: [...lines, napkins],
  })
  // Has to be read before the clock moves on, as it stands for a time when the shirt still cost
  // ₹17.
  const before = { 'X-Made-At': new Date(clock.now).toISOString() }
  clock.now += 60_000
  await send('PUT /laundry/settings', { ...list, rates: [{ name: 'Shirt', ratePaise: 99_00 }] })
  const late = { ...bag, tagNo: '6', lines: [{ item: 'Shirt', quantity: 1 }] }
  // Every call takes in another bag with the tag 6, which adds to the number found by the search
  // below.
  const takenIn = (headers = {}) => send<LaundryTicket>('POST /laundry/tickets', late, headers)
  expect((await takenIn()).data.totalPaise).toBe(99_00)
  // Written down without a signal, before the price went up.
  expect((await takenIn(before)).data.totalPaise).toBe(17_00)
  const unpriced = { ...bag, tagNo: '9', lines: [{ item: 'Curtain', quantity: 1 }] }
  expect((await send('POST /laundry/tickets', unpriced)).details?.code).toBe('NO_PRICE')

  // Her number stands on her own page.
  const found = await send<{ items: unknown[] }>('GET /laundry/tickets?search=98250 11111')
  // The first two bags and the two late ones. None has a phone of its own, so they are found by
  // the contact's, and the space typed into the number doesn't matter.
  expect(found.data.items.length).toBe(4)

  const ids = [first.id, second.id]
  const move = async (id: string, status: string) =>
    (await send<LaundryTicket>(`POST /laundry/tickets/${id}/status`, { status })).data
  // Nobody is told of a bag that has only just come in, or that they have.
  expect(
    (await send<LaundryTicket>(`GET /laundry/tickets/${first.id}`)).data.readyMessage,
  ).toBeNull()
  expect(await move(first.id, 'READY')).toMatchObject({
    customerPhone: '9825011111',
    readyMessage: expect.stringMatching(/^Your laundry is ready: bag 7/),
  })
  for (const id of ids) expect((await move(id, 'DELIVERED')).readyMessage).toBeNull()
  // Pressed before, and sent when the signal was back.
  expect((await move(ids[0]!, 'READY')).status).toBe('DELIVERED')
  // Both bags are out by now, and a delivered bag can still be billed.
  const { data: made } = await send<{ invoiceId: string }>('POST /laundry/bill', { ids })
  const { data: bill } = await send<Bill>(`GET /invoices/${made.invoiceId}`)
  // ₹532 for the first bag and ₹368.50 for the second, ₹900.50 together. The second keeps its old
  // prices, though the list has changed since.
  expect(bill.totalPaise).toBe(532_00 + 361_00 + 7_50)
  // By its day a hotel knows what it is billed for, and by its tag a bag is checked.
  expect(bill.lines.map(({ sourceName }) => sourceName)).toContain('Napkin, tag 8, 22 Dec 2026')
  // Asking twice for the same bags leads back to the bill already made, so a repeated press makes
  // no second one.
  const again = await send<{ invoiceId: string }>('POST /laundry/bill', { ids })
  expect(again.data.invoiceId).toBe(made.invoiceId)

  // Who pays first and takes the bag then is asked for nothing when it goes out.
  const paid = (await takenIn()).data
  // The list has said ₹99 for a shirt since the change above.
  expect(paid.toPayPaise).toBe(99_00)
  const { invoiceId } = (
    await send<{ invoiceId: string }>('POST /laundry/bill', { ids: [paid.id] })
  ).data
  // Tells whether the list of unbilled bags names this one. It does while the bill is a draft, and
  // stops once the bill is issued.
  const isUnbilled = async () => {
    const path = 'GET /laundry/tickets?status=unbilled'
    const { data } = await send<{ items: LaundryTicket[] }>(path)
    return data.items.some(({ id }) => id === paid.id)
  }
  expect(await isUnbilled()).toBe(true)
  await send(`POST /invoices/${invoiceId}/issue`)
  expect(await isUnbilled()).toBe(false)
  const cancelled = await send(`POST /laundry/tickets/${paid.id}/status`, { status: 'CANCELLED' })
  expect(cancelled.details?.code).toBe('BILLED')
  // The payment is first taken from the contact and then set against the bill for its full ₹99,
  // which leaves nothing to pay at delivery.
  const source = { amountPaise: 99_00, source: 'CASH', contactId: bag.contactId }
  const { data: payment } = await send<{ id: string }>('POST /payments', source)
  await send(`POST /payments/${payment.id}/allocate`, {
    allocations: [{ invoiceId, amountPaise: 99_00 }],
  })
  expect((await move(paid.id, 'DELIVERED')).toPayPaise).toBe(0)
})

test('who has paid ahead is asked for what that leaves of their bags, and for no other bag', async () => {
  const { make, send } = testShop('services', '2026-12-22T06:00:00Z')
  // Makes a contact with one bag per price, tagged 1, 2 and so on, one blanket in each. They are
  // taken in one after another, so ids keeps the order of the prices.
  const open = async (displayName: string, ...prices: number[]) => {
    const { id: contactId } = await make('/contacts', { displayName })
    const ids: string[] = []
    for (const [at, ratePaise] of prices.entries()) {
      const lines = [{ item: 'Blanket', quantity: 1, ratePaise }]
      const bag = { ...USUAL, contactId, customerName: displayName, tagNo: String(at + 1), lines }
      ids.push((await make('/laundry/tickets', bag)).id)
    }
    // Marks the bags ready and gives, for each, what is to be paid and the core of its message. It
    // can be called again later, as marking a ready bag ready once more is accepted.
    const ready = async () => {
      const bags = await Promise.all(
        ids.map((id) => send<LaundryTicket>(`POST /laundry/tickets/${id}/status`, READY)),
      )
      const { data } = await send<{ items: LaundryTicket[] }>(
        `GET /laundry/tickets?search=${displayName}`,
      )
      // The list is newest first and is turned round to match ids. It has to say the same as the
      // answers for single bags, though its sums are worked out by another path.
      expect(data.items.toReversed()).toEqual(bags.map((bag) => bag.data))
      // The pattern cuts the opening words and the last sentence. It looks for a full stop with a
      // space after it, so the one inside ₹120.00 stays.
      return bags.map(({ data: { toPayPaise, readyMessage = '' } }) => [
        toPayPaise,
        readyMessage?.replace(/^Your laundry is |\. [^.]*$/g, ''),
      ])
    }
    return { contactId, ids, ready }
  }
  // Read inside ready, so it has to be set before the first call of that, not before open is
  // written.
  const READY = { status: 'READY' }
  const ahead = await open('Hetal', 420_00, 600_00)
  const { contactId } = ahead
  await make('/payments', { contactId, source: 'UPI', amountPaise: 900_00 })
  // Of the ₹900, bag 1 takes its ₹420. The ₹480 left goes to bag 2, which is short of its ₹600 by
  // ₹120.
  expect(await ahead.ready()).toEqual([
    [0, 'ready, and paid: bag 1'],
    [120_00, 'ready: bag 2, 1 piece, ₹120.00'],
  ])
  // Once the second is on a draft, that has the money first.
  await send('POST /laundry/bill', { ids: ahead.ids.slice(1) })
  // Bag 2 now takes ₹600 first, and the ₹300 left falls ₹120 short of the ₹420 for bag 1. The sum
  // still open is the same, only on the other bag.
  expect(await ahead.ready()).toEqual([
    [120_00, 'ready: bag 1, 1 piece, ₹120.00'],
    [0, 'ready, and paid: bag 2'],
  ])

  const monthly = await open('Sagar', 300_00, 700_00)
  const { data } = await send<{ invoiceId: string }>('POST /laundry/bill', { ids: monthly.ids })
  await send(`POST /invoices/${data.invoiceId}/issue`)
  // Once one issued bill covers both bags, each shows the whole ₹1,000 open on it as the sum to
  // pay, while its message names the price of that bag alone.
  expect(await monthly.ready()).toEqual([
    [1000_00, 'ready: bag 1, 1 piece, ₹300.00'],
    [1000_00, 'ready: bag 2, 1 piece, ₹700.00'],
  ])
})

test('a walk-in’s bag that went out without a bill is still to be billed for a month', async () => {
  const { make, clock, join, shop } = testShop('services', '2026-12-22T06:00:00Z')
  const lines = [{ item: 'Kurta', quantity: 4, ratePaise: 45_00 }]
  const bag = { ...USUAL, customerName: 'Jignesh', lines }
  // Takes a bag in and moves it straight to its last status, both on 22 December.
  const goes = async (tagNo: string, status: string) => {
    const { id } = await make('/laundry/tickets', { ...bag, tagNo })
    await make(`/laundry/tickets/${id}/status`, { status })
  }
  await goes('1', 'DELIVERED')
  await goes('2', 'CANCELLED')
  // Sets the clock to the morning of that day and reads the list through a newly joined user.
  const unbilled = async (day: string) => {
    clock.now = Date.parse(`${day}T06:00:00Z`)
    const path = 'GET /laundry/tickets?status=unbilled'
    const { data } = await join(shop).send<{ items: LaundryTicket[] }>(path)
    return data.items.map(({ tagNo, totalPaise }) => [tagNo, totalPaise])
  }
  // Four kurtas at ₹45 are ₹180. The bag is still listed on 20 January, 29 days after it went out,
  // and is gone on the 30th day. The cancelled bag isn't listed at all.
  expect(await unbilled('2026-12-23')).toEqual([['1', 180_00]])
  expect(await unbilled('2027-01-20')).toEqual([['1', 180_00]])
  expect(await unbilled('2027-01-21')).toEqual([])
})

test('a shirt is a shirt in reports, whichever bag it came in, and the guide says whose bag is due', async () => {
  const { make, send, shop, owner } = testShop('services', '2026-12-22T06:00:00Z')
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  const { id: contactId } = await make('/contacts', { displayName: 'Walk-in customer' })
  const lines = [{ item: 'શર્ટ', quantity: 2, ratePaise: 59_00 }]
  const bag = { ...USUAL, express: true, customerName: 'Nayna', lines }
  // With no rates on the list the price comes from the line. Half of the ₹118 for two shirts is a
  // surcharge of ₹59 on each bag.
  await send('PUT /laundry/settings', { rates: [], expressBps: 5000, handlingFeePaise: 0 })
  // The first tag has a comma in it, like the ones that part item, tag and day in the name of a
  // bill line. The report has to find the item in spite of it.
  for (const tagNo of ['A, 1', '2']) {
    const { id } = await make('/laundry/tickets', { ...bag, tagNo })
    // The bags were taken in without a contact, so the one to bill is named here.
    const { data } = await send<{ invoiceId: string }>('POST /laundry/bill', {
      ids: [id],
      contactId,
    })
    const { data: bill } = await send<Bill>(`POST /invoices/${data.invoiceId}/issue`)
    const back = { originalInvoiceId: data.invoiceId, reason: 'Burnt' }
    const line = { originalInvoiceLineId: bill.lines[0]?.id, quantity: '1' }
    // Both bags are billed, but just the second has a shirt credited.
    if (tagNo !== '2') continue
    const note = await make('/credit-notes', { ...back, lines: [line] })
    await send(`POST /credit-notes/${note.id}/issue`, {})
  }
  const { data } = await send<TopInsight>('GET /insights/top?kind=items')
  // Two shirts in each bag less the one credited make 3. The surcharge was billed once per bag and
  // not credited, so it stays at 2.
  expect(data.rows.map(({ label, quantity }) => [label, quantity])).toEqual([
    ['શર્ટ', '3'],
    ['Express surcharge', '2'],
  ])
  const message = 'આવતીકાલે કઈ બેગ આપવાની છે'
  // Asks in Gujarati which bag is to be given tomorrow. The reply has to name the customer and the
  // number of the bag.
  const { data: told } = await send<GuideReply>('POST /agent/guide/ask', { message })
  expect(told.say).toContain('\nNayna · LB-0001 (2)')
})

test('who bills a hotel’s bags is told of washing that somebody has billed by hand since', async () => {
  const { make, send, clock } = testShop('services', '2026-12-22T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Hotel Sagar' })
  // Issues a bill written by hand, a minute after whatever came before, so that bills and bag have
  // a clear order in time.
  const byHand = async (description: string, hsnCode: string) => {
    clock.now += 60_000
    const invoiceDate = new Date(clock.now).toISOString()
    const line = { description, hsnCode, gstRateBps: 1800, quantity: '30', unitPricePaise: 45_00 }
    const { id } = await make('/invoices', { contactId, invoiceDate, lines: [line] })
    await make(`/invoices/${id}/issue`, {})
  }
  await byHand('Sheets of November', '999712')
  clock.now += 60_000
  const lines = [{ item: 'Sheet', quantity: 30, ratePaise: 45_00 }]
  const bag = { ...USUAL, tagNo: '4', contactId, customerName: 'Hotel Sagar', lines }
  const { id } = await make('/laundry/tickets', bag)
  // Of the three bills this is the one to be told of. The one for November was made before the bag
  // came in, and the one for the carpet has a code that doesn't begin with 9997.
  await byHand('Sheets washed', '9997')
  await byHand('Carpet laid', '995474')
  const { data } = await send<{ invoiceId: string }>('POST /laundry/bill', { ids: [id] })
  const before = await send<AlreadyBilled>(`GET /invoices/${data.invoiceId}/billed-already`)
  expect(before.data.billed.flatMap(({ goods }) => goods.map(({ name }) => name))).toEqual([
    'Sheets washed',
  ])
})

test('the owner hears of a washed bag that a cashier calls off', async () => {
  const { shop, join, clock } = testShop('services')
  const payal = join(shop, 'staff', 'payal')
  // The cashier may bill and take payments, which is enough to take bags in and to call them off.
  chooseAccess(shop, payal.id, { boxes: ['billing.read', 'billing.write', 'payments.write'] })
  const takeIn = async (tagNo: string) => {
    const usual = { express: false, pickup: false, delivery: false, customerName: 'Ramila' }
    const lines = [{ item: 'Saree', quantity: 3, ratePaise: 95_00 }]
    const { data } = await payal.send<LaundryTicket>('POST /laundry/tickets', {
      ...usual,
      tagNo,
      lines,
    })
    return data.id
  }
  const callOff = (by: Pick<typeof payal, 'send'>, id: string) =>
    by.send(`POST /laundry/tickets/${id}/status`, { status: 'CANCELLED' })
  // These two stay uncancelled until the next day. The bag after them is called off at once and
  // has to cause no notice.
  const washed = [await takeIn('41'), await takeIn('42')]
  // Typed wrong a moment ago.
  await callOff(payal, await takeIn('43'))
  // One day in milliseconds. Neither bag is marked ready in between, yet the notice calls the bag
  // finished.
  clock.now += 86_400_000
  const owner = join(shop)
  await callOff(join(shop, 'staff', 'payal'), washed[0]!)
  // The owner's own cancelling isn't reported back to the owner, so the list below has a single
  // entry.
  await callOff(owner, washed[1]!)
  const { data } = await owner.send<NotificationPage>('GET /notifications')
  // Three sarees at ₹95 make the ₹285 in the title. Comparing the whole list also proves that the
  // other two bags gave no notice.
  expect(data.notifications.map(({ title, body }) => [title, body])).toEqual([
    [expect.stringMatching(/payal.* cancelled LB-0001 of ₹285.00, which was finished/), 'Ramila'],
  ])
})
