/*
 * Follows a change of a GST rate from its announcement to the bills and the questions asked about
 * them. The tests announce a change on the shop directly, move the clock past its first day and
 * sell through the usual requests, so that totals show which rate was charged. A price of 100
 * rupees makes those totals easy to read: 118 is 18%, 105 is 5% and 100 is none. After the clock
 * moves they join the shop again before sending more.
 */
import { expect, test } from 'vitest'
import type { RateNotice } from '#/billing/rateNotices'
import type { Bill } from '../../core/bills/bills'
import { announceRate } from '../../core/rates/rateChanges'
import { rateQuestions } from '../../core/returns/rateQuestions'
import { testShop } from '../../demo/testShop'

test('a new rate is told before its day, charged from it, and questioned where it was forgotten', async () => {
  const { shop, clock, join } = testShop('kirana', '2026-08-05T06:00:00Z')
  let member = join(shop)
  const make = async <Made>(path: string, body: object) =>
    (await member.send<Made & { id: string }>(`POST ${path}`, body)).data
  const item = async (name: string, defaultGstRateBps: number) =>
    (
      await make('/products', {
        name,
        hsnCode: '330749',
        defaultGstRateBps,
        sellingPricePaise: 100_00,
      })
    ).id
  // Both have a code under the prefix 3307, but just the first is at 18%, the rate that the change
  // starts from.
  const [camphor, incense] = [await item('Camphor', 1800), await item('Incense', 500)]
  const change = {
    prefix: '3307',
    fromRateBps: 1800,
    toRateBps: 500,
    from: '2026-08-10',
    notification: '9/2026',
  }
  announceRate(shop, change)
  // Announced twice on purpose: the list read below has one notice and no others, so repeating an
  // announcement adds nothing.
  announceRate(shop, change)

  const read = async () =>
    (await member.send<{ items: RateNotice[] }>('GET /gst/rate-changes')).data.items
  const [notice, ...others] = await read()
  expect(others).toEqual([])
  expect(notice).toMatchObject({
    effectiveFrom: '2026-08-10',
    seenAt: null,
    billsAtOldRate: 0,
    items: [{ productId: camphor, fromRateBps: 1800, toRateBps: 500 }],
  })
  const changesOf = async (id: string) =>
    (await member.send<{ gstRateChanges: object[] | null }>(`GET /products/${id}`)).data
      .gstRateChanges
  // Goods that are at 5% already do not change, and an item made after the announcement, like the
  // one below, still gets the change if its rate is the old one.
  expect(await changesOf(incense)).toBeNull()
  expect(await changesOf(camphor)).toMatchObject([{ from: '2026-08-10', rateBps: 500 }])
  expect(await changesOf(await item('Room spray', 1800))).toMatchObject([{ rateBps: 500 }])

  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id
  const sell = async (more: object = {}) => {
    const { id } = await make('/invoices', {
      contactId,
      invoiceDate: new Date(clock.now).toISOString(),
      lines: [{ productId: camphor, quantity: '1', ...more }],
    })
    return (await make<Bill>(`/invoices/${id}/issue`, {})).totalPaise
  }
  expect(await sell()).toBe(118_00)
  // Six days on from 5 August is the 11th, one day after the new rate began.
  clock.now += 6 * 86_400_000
  member = join(shop)
  expect(await sell()).toBe(105_00)
  // A till that has not heard of it.
  expect(await sell({ gstRateBps: 1800 })).toBe(118_00)
  // The line that came with 18% of its own keeps it, is counted in the notice as one bill at the
  // old rate, and is what rateQuestions asks about. The bill before it, at 5%, is neither.
  expect((await read())[0]?.billsAtOldRate).toBe(1)
  expect(await rateQuestions(shop, '2026-08-11')).toMatchObject([
    { line: { invoicedRateBps: 1800 } },
  ])

  const { data: seen } = await member.send<{ seenAt: string }>(
    `POST /gst/rate-changes/${notice!.id}/seen`,
    {},
  )
  // The time that was answered when the notice was marked as seen is the one that the list shows
  // from then on.
  expect((await read())[0]?.seenAt).toBe(seen.seenAt)
  expect((await member.send('POST /gst/rate-changes/none/seen', {})).status).toBe(404)
})

// The rate follows the date of the bill and not the day on which it is written: the four bills
// below are all written on 25 August. The 9th is still at 18%, the 10th and 19th are at 5% and the
// 20th is free, so a change holds from its first day on.
test('a rate that changes twice does so on the bills of each time, also of those written later', async () => {
  const { shop, clock, join } = testShop('kirana', '2026-08-05T06:00:00Z')
  const make = async <Made>(path: string, body: object) =>
    (await join(shop).send<Made & { id: string }>(`POST ${path}`, body)).data
  const camphor = { name: 'Camphor', hsnCode: '3307', sellingPricePaise: 100_00 }
  const { id: productId } = await make('/products', { ...camphor, defaultGstRateBps: 1800 })
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  const change = { prefix: '3307', notification: null }
  announceRate(shop, { ...change, fromRateBps: 1800, toRateBps: 500, from: '2026-08-10' })
  clock.now += 10 * 86_400_000
  // This is announced on 15 August, when the first change is in force. It therefore starts from
  // 5%, while the product was made at 18%.
  announceRate(shop, { ...change, fromRateBps: 500, toRateBps: 0, from: '2026-08-20' })
  clock.now += 10 * 86_400_000
  const totals = []
  for (const day of ['09', '10', '19', '20']) {
    const invoiceDate = `2026-08-${day}T06:00:00.000Z`
    const lines = [{ productId, quantity: '1' }]
    const draft = await make<Bill>('/invoices', { contactId, invoiceDate, lines })
    totals.push((await make<Bill>(`/invoices/${draft.id}/issue`, {})).totalPaise)
  }
  expect(totals).toEqual([118_00, 105_00, 105_00, 100_00])
  expect(await rateQuestions(shop, '2026-08-25')).toEqual([])
})

test('a bill is questioned at a rate that none of the goods of its short code has', async () => {
  const { shop, make } = testShop('kirana', '2026-08-05T06:00:00Z')
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  const soap = { name: 'Rin Bar', hsnCode: '3401', sellingPricePaise: 30_00 }
  const { id: productId } = await make('/products', { ...soap, defaultGstRateBps: 1800 })
  // Three lines of the same soap: at its own 18%, at 5% and at 40%. Goods under 3401 can bear
  // either of the first two, so neither is questioned.
  const lines = [{}, { gstRateBps: 500 }, { gstRateBps: 4000 }].map((rate) => {
    return { productId, quantity: '1', ...rate }
  })
  const invoiceDate = '2026-08-05T06:00:00.000Z'
  const { id } = await make('/invoices', { contactId, invoiceDate, lines })
  await make(`/invoices/${id}/issue`, {})
  // Two rates are possible for this code, so the question names both and engineRateBps is null.
  expect(await rateQuestions(shop, '2026-08-05')).toMatchObject([
    { reason: 'HSN 3401 is taxed at 5% or 18%, not at 40%.', engineRateBps: null },
  ])
})

// The prefix 9997 covers the service code 999721. Of two services with that code, the one at 5%
// becomes exempt and the one at 18% is left alone.
test('a new rate for work reaches services too, on the phone and in the books', async () => {
  const { shop, clock, join } = testShop('services', '2026-08-05T06:00:00Z')
  const first = join(shop)
  const work = async (name: string, rate: object) =>
    (
      await first.send<{ id: string }>('POST /service-items', {
        name,
        sacCode: '999721',
        sellingPricePaise: 100_00,
        ...rate,
      })
    ).data.id
  const haircut = await work('Haircut', { defaultGstRateBps: 500 })
  await work('Bridal', { defaultGstRateBps: 1800 })
  const change = { prefix: '9997', fromRateBps: 500, toRateBps: 0, notification: null }
  announceRate(shop, { ...change, from: '2026-08-10' })

  const { data } = await first.send<{ items: object[] }>('GET /service-items')
  const exempt = { from: '2026-08-10', rateBps: 0, exempt: true, notification: null }
  expect(data.items).toMatchObject([
    { name: 'Haircut', gstRateChanges: [exempt] },
    { name: 'Bridal', gstRateChanges: null },
  ])

  const { id: contactId } = (
    await first.send<{ id: string }>('POST /contacts', { displayName: 'Kiran', stateCode: '24' })
  ).data
  // Joins anew for each sale, because the clock moves between them.
  const sell = async (more: object = {}) => {
    const member = join(shop)
    const invoiceDate = new Date(clock.now).toISOString()
    const lines = [{ serviceItemId: haircut, quantity: '1', ...more }]
    const { data: bill } = await member.send<Bill & { id: string }>('POST /invoices', {
      contactId,
      invoiceDate,
      lines,
    })
    return (await member.send<Bill>(`POST /invoices/${bill.id}/issue`, {})).data.totalPaise
  }
  expect(await sell()).toBe(105_00)
  clock.now += 6 * 86_400_000
  expect(await sell()).toBe(100_00)
  // A rate sent with the line wins over the new one: 105 again, and the notice counts this bill.
  // The notice gives the id of the service under productId.
  expect(await sell({ gstRateBps: 500 })).toBe(105_00)
  const notices = await join(shop).send<{ items: RateNotice[] }>('GET /gst/rate-changes')
  expect(notices.data.items).toMatchObject([
    { billsAtOldRate: 1, items: [{ productId: haircut, name: 'Haircut', hsnCode: '999721' }] },
  ])
})
