/*
 * Ornaments are followed through a demo shop: billed, credited, lent on approval, sent for
 * hallmarking, weighed in their tray and set with stones. Each test opens its own shop with
 * openShop, sends requests as the desk would, and compares what the registers say before and
 * after. Most of the checks rest on the same few grams, so a change to the two opening rings
 * changes the expected figures throughout. Dates hang on START, which is the shop's clock.
 */
import { expect, test } from 'vitest'
import type { Bill } from '#server/core/bills/bills'
import type {
  HallmarkBatch,
  HuidCheck,
  HuidRegister,
  Memo,
  StockTakeCheck,
} from '#/desks/jewellery/pieces/client'
import type { MetalStock } from '#/desks/jewellery/rates/client'
import type { RateLock } from '#/trade/jewels/client'
import type { TagList } from '#/desks/jewellery/tags/client'
import { onHandOf } from '#server/core/stock/stock'
import { testShop } from '#server/demo/testShop'

const START = '2026-12-24T06:00:00Z'

/** A jeweller with two rings and a chain in their trays, at ₹12,100 a gram. */
async function openShop() {
  const server = testShop('jewellery', START)
  const { make, send } = server
  // The rate is given in rupees and sent in paise, so 12_100 goes out as 12_10_000. The answer is
  // handed back unchecked, which lets a test look at a refusal.
  const setRate = (rupees: number, more: object = {}) =>
    send('PUT /metal-rates', {
      rates: [{ metal: 'GOLD', purity: '22K', kind: 'SELL', ratePerGramPaise: rupees * 100 }],
      ...more,
    })
  await setRate(12_100)
  const ornament = (name: string) =>
    make('/products', {
      name,
      hsnCode: '7113',
      unit: 'PCS',
      defaultGstRateBps: 300,
      sellingPricePaise: 50_000_00,
      tradeFields: { metal: 'GOLD', purity: '22K', netWt: '4' },
    })
  const ring = await ornament('Ring')
  const add = (tags: readonly object[]) =>
    send('POST /jewellery/tags', { productId: ring.id, tags })
  // R101 nets 4.240 − 0.120 = 4.120 g, and R102 is given as 4.35 g net, with no gross weight.
  // Together they make the 8.470 g that the tests start from. The small r is on purpose: the
  // register holds the tag as R101.
  await add([
    { tagNo: 'r101', grossWt: '4.240', stoneWt: '0.120', tray: 'Tray 1', huid: 'A7K2M9' },
    { tagNo: 'R102', netWt: '4.35', tray: 'Tray 1', huid: 'B3P8T4' },
  ])
  const meena = await make('/contacts', { displayName: 'Meena', billingAddress: { city: 'Anand' } })
  // A draft names its piece in the line's tradeFields and takes nothing out of the tray; that
  // happens when it is issued. Meena is the customer unless a test names another.
  const draft = (tagNo: string, fields: object = {}, contactId = meena.id) =>
    make('/invoices', {
      contactId,
      invoiceDate: START,
      lines: [{ productId: ring.id, quantity: '1', tradeFields: { tagNo, ...fields } }],
    })
  // Drafts and issues in one go, and gives back the bill's id. A refused issue makes it throw, so
  // a test that wants to read the refusal uses draft and send instead.
  const sell = async (tagNo: string, fields: object = {}, contactId = meena.id) => {
    const { id } = await draft(tagNo, fields, contactId)
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  const register = async (query = '') => (await send<TagList>(`GET /jewellery/tags${query}`)).data
  /** What lies in Tray 1, what the shop has of 22K, and how many pieces it has. */
  const weights = async () => {
    // The three figures part when a ring is away: the first counts what lies in the tray, while
    // the other two still count what the shop owns.
    const { summary } = await register()
    const stock = (await send<MetalStock>('GET /jewellery/stock-by-metal')).data
    return [summary.trays[0]?.netGrams, stock.items[0]?.netGrams, summary.inStock]
  }
  return { ...server, add, draft, sell, meena, register, ring, setRate, weights }
}

test('a piece is sold once, and comes back with a credit note or a cancelled bill', async () => {
  const { draft, make, register, sell, send, weights } = await openShop()
  expect(await weights()).toEqual(['8.470', '8.470', 2])

  const bill = await sell('R102')
  expect(await weights()).toEqual(['4.120', '4.120', 1])
  expect((await register('?status=SOLD')).items).toMatchObject([
    { tagNo: 'R102', soldOnBill: expect.stringMatching(/\d/) },
  ])
  // The tag is typed in small letters with a space after it and still means R102. The draft is
  // accepted though the ring is sold; the refusal comes on issue.
  const second = await draft('r102 ')
  expect((await send(`POST /invoices/${second.id}/issue`, {})).error).toMatch(
    /^Tag R102 is sold already, on bill /,
  )

  const { lines } = (await send<Bill>(`GET /invoices/${bill}`)).data
  // A credit note points at the line of the bill, not at the tag, so the ring has to be found
  // again through that line.
  const back = [{ originalInvoiceLineId: lines[0]?.id, quantity: '1' }]
  const note = await make('/credit-notes', { originalInvoiceId: bill, reason: 'Back', lines: back })
  await make(`/credit-notes/${note.id}/issue`, {})
  expect(await weights()).toEqual(['8.470', '8.470', 2])

  // The very draft that was refused above goes through now, as the credit note has put R102 back
  // in stock.
  await make(`/invoices/${second.id}/issue`, {})
  expect(await weights()).toEqual(['4.120', '4.120', 1])
  // What came back from the first bill is the second one's by now.
  expect((await send(`PATCH /invoices/${bill}`, { terms: 'Thank you' })).status).toBe(200)
  // The ring comes back from the second bill, which had it last.
  await make(`/invoices/${second.id}/cancel`, { reason: 'Wrong customer' })
  expect(await weights()).toEqual(['8.470', '8.470', 2])
})

test('a piece that is sold by its HUID alone is gone from its tray as well', async () => {
  const { draft, make, register, sell, weights } = await openShop()
  // No tag number is given, and the HUID is in small letters. The register must find R102 by it
  // and take its 4.350 g out of the tray, which leaves 4.120.
  const bill = await sell('', { huid: 'b3p8t4' })
  expect(await weights()).toEqual(['4.120', '4.120', 1])
  expect((await register('?status=SOLD')).items).toMatchObject([{ tagNo: 'R102' }])
  await make(`/invoices/${bill}/cancel`, { reason: 'Wrong customer' })
  expect(await weights()).toEqual(['8.470', '8.470', 2])
  await make(`/invoices/${(await draft('R102')).id}/issue`, {})
  // It was sold before, and is known by its tag: nobody has it twice.
  await sell('', { huid: 'B3P8T4' })
  expect(await weights()).toEqual(['4.120', '4.120', 1])
})

test('a piece has one number and one HUID; one that was sold and bought back may have its HUID again', async () => {
  const { add, register, sell, send } = await openShop()
  // One request each, in the order of the messages below. The second clashes within itself, as R7
  // and r7 are one tag. The last fails on its sum: 4 g gross less 1 g of stones is 3 g, not 4.
  const refusals = [
    [{ tagNo: 'R101', netWt: '4' }],
    [
      { tagNo: 'R7', netWt: '4' },
      { tagNo: 'r7', netWt: '5' },
    ],
    [{ tagNo: 'R8', netWt: '4', huid: 'b3p8t4' }],
    [{ tagNo: 'R8', netWt: '4', huid: 'B3P8' }],
    [{ tagNo: 'R8' }],
    [{ tagNo: 'R8', grossWt: '4', stoneWt: '1', netWt: '4' }],
  ]
  const words = []
  // Sent one after another, so that each answer stands at the place of its request.
  for (const tags of refusals) words.push((await add(tags)).error)
  expect(words).toEqual([
    'Tag R101 is in the register already.',
    'Tag R7 is in the register already.',
    'HUID B3P8T4 is in stock already, as tag R102.',
    'Tag R8: a HUID is 6 letters or digits.',
    'Tag R8: type its gross weight, or its net weight.',
    'Tag R8: the net weight must be the gross weight less the stones.',
  ])

  const bill = await sell('R102')
  // R102 is sold, so its HUID is free for the same ring under a new tag.
  expect((await add([{ tagNo: 'R9', netWt: '4.3', huid: 'B3P8T4' }])).status).toBe(200)
  // It cannot come back a second time from the bill that it was sold on first.
  const { error } = await send(`POST /invoices/${bill}/cancel`, { reason: 'Late' })
  expect(error).toBe('HUID B3P8T4 is in stock already, as tag R9.')

  const [r9] = (await register('?search=R9')).items
  // An empty tray is kept as null, so the piece lies in no tray at all.
  expect((await send(`PATCH /jewellery/tags/${r9?.id}`, { tray: '' })).data).toMatchObject({
    tray: null,
  })
  // R9 is unsold and may be struck from the register. R102 may not, as a bill stands behind it.
  expect((await send(`DELETE /jewellery/tags/${r9?.id}`)).status).toBe(200)
  const [sold] = (await register('?status=SOLD')).items
  expect((await send(`DELETE /jewellery/tags/${sold?.id}`)).error).toMatch(/^Tag R102 is sold/)
})

test('a bill that is priced by a held rate ends it, for as long as the bill stands', async () => {
  const { make, meena, sell, send, setRate, shop, join } = await openShop()
  // The metal in small letters and the purity as 916 still find the rate that was set for GOLD
  // 22K, as the 12_100_00 below shows.
  const hold = { contactId: meena.id, metal: 'gold', purity: '916', validTill: '2026-12-31' }
  // Somebody who joins the same shop with the sales role may not hold a rate.
  const sales = join(shop, 'sales')
  expect((await sales.send('POST /jewellery/rate-locks', hold)).status).toBe(403)
  // The shop's day is 24 December, so a hold that ends on the 23rd would be over before it began.
  expect(
    (await send('POST /jewellery/rate-locks', { ...hold, validTill: '2026-12-23' })).status,
  ).toBe(422)
  const { id } = await make('/jewellery/rate-locks', hold)
  const status = async (query = '') => {
    const { data } = await send<{ items: RateLock[] }>(`GET /jewellery/rate-locks${query}`)
    return data.items.map((one) => [one.ratePerGramPaise, one.status])
  }
  // The day's rate moves to ₹12,750, and the hold keeps the ₹12,100 of the day it was made.
  await setRate(12_750)
  expect(await status(`?contactId=${meena.id}`)).toEqual([[12_100_00, 'OPEN']])

  const other = await make('/contacts', { displayName: 'Asha', billingAddress: { city: 'Anand' } })
  // Asha's bill names the hold that is Meena's. The bill is issued, but the hold stays open for
  // the one it was made for.
  await sell('R101', { rateLockId: id }, other.id)
  expect(await status()).toEqual([[12_100_00, 'OPEN']])
  const bill = await sell('R102', { rateLockId: id })
  expect(await status()).toEqual([[12_100_00, 'USED']])
  // A hold that a standing bill has used cannot be cancelled.
  expect((await send(`DELETE /jewellery/rate-locks/${id}`)).status).toBe(409)
  // Changing the customer of an issued bill has to work the hold out again both ways: to Asha it
  // opens, back to Meena it is used.
  const moved = (contactId: string) => send(`PATCH /invoices/${bill}`, { contactId })
  expect((await moved(other.id)).status).toBe(200)
  expect(await status()).toEqual([[12_100_00, 'OPEN']])
  expect((await moved(meena.id)).status).toBe(200)
  expect(await status()).toEqual([[12_100_00, 'USED']])
  await make(`/invoices/${bill}/cancel`, { reason: 'Wrong ring' })
  // Cancelling the bill opens the hold once more, and now it can be deleted. It stays in the list
  // as CANCELLED.
  expect(await status('?status=OPEN')).toEqual([[12_100_00, 'OPEN']])
  expect((await send(`DELETE /jewellery/rate-locks/${id}`)).status).toBe(200)
  expect(await status()).toEqual([[12_100_00, 'CANCELLED']])
})

test('the history tells each change of a rate, and what stood there before', async () => {
  const { send, setRate } = await openShop()
  // The same rate again is no change, so the history below has two entries and not three.
  await setRate(12_100)
  // From ₹12,100 to ₹1,275 looks like a lost digit and is refused, and the history shows no trace
  // of it. The ₹12,750 that follows is about 5% more and goes through.
  expect((await setRate(1_275)).details?.code).toBe('RATE_JUMP')
  await setRate(12_750)
  const { data } = await send<{ items: object[] }>('GET /metal-rates/history?metal=GOLD')
  expect(data.items).toMatchObject([
    { ratePerGramPaise: 12_750_00, previousRatePerGramPaise: 12_100_00 },
    { ratePerGramPaise: 12_100_00, previousRatePerGramPaise: null },
  ])
})

test('a piece without a tag is billed on a bill of whoever has it, read as people write its number', async () => {
  const { draft, make, meena, send } = await openShop()
  const ravi = await make('/contacts', { displayName: 'Ravi', billingAddress: { city: 'Anand' } })
  // This piece is in no tag register, so the memo has to carry its description, purity and weight
  // itself. No issued bill can be matched to it by tag, and its line is settled by hand with a
  // bill number.
  const pieces = [{ description: 'Old ring', purity: '22K', netG: '4.5' }]
  const { data: memo } = await send<Memo>('POST /jewellery/memos', { contactId: ravi.id, pieces })
  const issue = async (tag: string, contactId: string) => {
    const { id } = await draft(tag, {}, contactId)
    return (await send<Bill>(`POST /invoices/${id}/issue`, {})).data.invoiceNumber ?? ''
  }
  // The second issue waits for the first, so the two bills are numbered in this order.
  const [hers, his] = [await issue('R102', meena.id), await issue('R101', ravi.id)]
  const bill = (invoiceNumber: string) =>
    send<Memo>(`POST /jewellery/memos/${memo.id}/lines/${memo.lines[0]?.id}/settle`, {
      outcome: 'BILLED',
      invoiceNumber,
    })
  // The bill must belong to the customer who has the piece: Meena's is refused on Ravi's memo.
  expect((await bill(hers)).error).toBe(`Bill ${hers} is not a bill of Ravi.`)
  // Keeps the digits at the end of the number and drops the zeros before them, so an ending of
  // 0002 would be typed as 2. The memo must still store the full number.
  const last = String(Number(his.match(/\d+$/)?.[0]))
  expect((await bill(last)).data.lines).toMatchObject([{ status: 'BILLED', invoiceNumber: his }])
})

test('a ring goes out on approval, is sold by its tag, and comes back with a credit note', async () => {
  const { draft, make, meena, register, send, weights } = await openShop()
  const [ring] = (await register('?search=R102')).items
  const pieces = [{ tagId: ring?.id }]
  const { data: memo } = await send<Memo>('POST /jewellery/memos', { contactId: meena.id, pieces })
  // It is still the shop's, but not in its tray.
  expect(await weights()).toEqual(['4.120', '8.470', 2])
  // A second memo, a hallmark batch and a deletion are all turned away with the same words, which
  // name the memo that has the ring.
  const again = [
    await send('POST /jewellery/memos', { contactId: meena.id, pieces }),
    await send('POST /jewellery/hallmark-batches', { centre: 'Anand', pieces }),
    await send(`DELETE /jewellery/tags/${ring?.id}`),
  ]
  const out = `Tag R102 is out on approval, with memo ${memo.number}.`
  expect(again.map(({ error }) => error)).toEqual([out, out, out])
  const settle = `POST /jewellery/memos/${memo.id}/lines/${memo.lines[0]?.id}/settle`
  // Without a bill number the bill is looked for by the ring's tag, and none has been issued for
  // it so far.
  expect((await send(settle, { outcome: 'BILLED' })).error).toMatch(/is on no issued bill yet/)

  const other = await make('/contacts', { displayName: 'Ravi', billingAddress: { city: 'Anand' } })
  const { id: wrong } = await draft('R102', {}, other.id)
  // Ravi cannot be sold what Meena has at home. Her own bill for the same ring goes through just
  // below.
  expect((await send(`POST /invoices/${wrong}/issue`, {})).error).toBe(out)
  const { id: bill } = await draft('R102')
  await make(`/invoices/${bill}/issue`, {})
  const memoNow = async () => (await send<{ items: Memo[] }>('GET /jewellery/memos')).data.items[0]
  // Two counts from the HUID register: in stock, then sold. A ring on approval still counts as in
  // stock.
  const huids = async () => {
    const { data } = await send<HuidRegister>('GET /jewellery/huid-register')
    return [data.inStock, data.sold]
  }
  // Nobody settled the memo: issuing the bill did it. With its one line billed, nothing is out and
  // the memo closes.
  expect(await memoNow()).toMatchObject({
    status: 'CLOSED',
    counts: { out: 0, billed: 1 },
    lines: [{ status: 'BILLED', invoiceNumber: expect.stringMatching(/\d/) }],
  })
  expect([await weights(), await huids()]).toEqual([
    ['4.120', '4.120', 1],
    [1, 1],
  ])

  const { lines } = (await send<Bill>(`GET /invoices/${bill}`)).data
  const back = [{ originalInvoiceLineId: lines[0]?.id, quantity: '1' }]
  const note = await make('/credit-notes', { originalInvoiceId: bill, reason: 'Back', lines: back })
  await make(`/credit-notes/${note.id}/issue`, {})
  // The credit note brings the ring to the shop, not back to Meena on approval: the line turns to
  // RETURNED and loses its bill number.
  expect((await memoNow())?.lines).toMatchObject([{ status: 'RETURNED', invoiceNumber: null }])
  expect([await weights(), await huids()]).toEqual([
    ['8.470', '8.470', 2],
    [2, 0],
  ])
})

test('hallmark results come a few at a time, and give the tags their HUIDs', async () => {
  const { add, register, send, weights } = await openShop()
  await add([{ tagNo: 'R7', netWt: '5', tray: 'Tray 1' }])
  const [r7] = (await register('?search=R7')).items
  // Two pieces at ₹45 each make ₹90, which is 9,000 paise. One has a tag and the other is just
  // described, and both are charged for.
  const { data: batch } = await send<HallmarkBatch>('POST /jewellery/hallmark-batches', {
    centre: 'Anand Hallmark',
    chargePerPieceRs: '45',
    pieces: [{ tagId: r7?.id }, { description: 'Bangle', purity: '22k', netG: '12.5' }],
  })
  expect(batch).toMatchObject({ chargePaise: 90_00, status: 'SENT' })
  // The new tag adds 5 g to the 8.470 g of 22K. It is at the centre, so the tray has no more than
  // before. The bangle has no tag and is counted in neither.
  expect(await weights()).toEqual(['8.470', '13.470', 3])

  const receive = (results: object[]) =>
    send<HallmarkBatch>(`POST /jewellery/hallmark-batches/${batch.id}/receive`, { results })
  const [ring, bangle] = batch.pieces
  const passed = (piece: typeof ring, huid: string) => ({
    pieceId: piece?.id,
    outcome: 'PASSED',
    huid,
  })
  // R101 has this HUID and is in stock, so no other piece may be given it.
  expect((await receive([passed(ring, 'A7K2M9')])).error).toBe(
    'HUID A7K2M9 is in stock already, as tag R101.',
  )
  // The two differ in their letters' case alone and are one HUID. Nothing of the refused request
  // is kept, for the ring takes the same HUID in the next one.
  expect((await receive([passed(ring, 'k4d8q2'), passed(bangle, 'K4D8Q2')])).error).toBe(
    'HUID K4D8Q2 is on two pieces.',
  )
  // One result of two is in. The batch stays SENT, while the ring is already back in its tray with
  // its 5 g.
  expect((await receive([passed(ring, 'k4d8q2')])).data).toMatchObject({
    status: 'SENT',
    counts: { pending: 1, passed: 1 },
  })
  expect(await weights()).toEqual(['13.470', '13.470', 3])
  const { data: check } = await send<HuidCheck>('GET /jewellery/huid/k4d8q2/check')
  expect(check).toMatchObject({ formatOk: true, inRegister: { tagNo: 'R7', status: 'IN_STOCK' } })
  const rejected = { pieceId: bangle?.id, outcome: 'REJECTED', rejectReason: 'Solder' }
  const paid = async () => (await send<{ items: object[] }>('GET /finance/expenses')).data.items
  // The centre is not paid while a piece is still waiting for its result.
  expect(await paid()).toEqual([])
  expect((await receive([rejected])).data.status).toBe('RECEIVED')
  // Sent again, it pays nobody twice.
  await receive([rejected])
  // The whole ₹90 is booked, the rejected bangle included, and once, though its result was sent
  // twice.
  expect(await paid()).toMatchObject([{ category: 'Hallmarking charges', totalPaise: 90_00 }])
})

test('a tray is weighed against what lies in it', async () => {
  const { meena, register, send, join, shop } = await openShop()
  // The scale shows pieces and tray together, and trayG is the tray alone: 158.600 − 150 leaves
  // 8.600 g of ornaments. That is 0.010 more than the book's 8.590 and still a match.
  const weigh = async (weighedG: string, trayG = '150') => {
    const tray = { tray: 'Tray 1', weighedG, trayG }
    return (await send<StockTakeCheck>('POST /jewellery/stock-takes/check', tray)).data
  }
  // 4.240 with its stones, and 4.350 that nobody weighed with any.
  expect(await weigh('158.600')).toMatchObject({
    verdict: 'MATCH',
    bookGrams: '8.590',
    diffGrams: '0.010',
    noGrossWeight: 1,
  })
  // 158.5 − 150 is 8.500 g, which is 0.090 under the book and too much to let pass.
  expect((await weigh('158.5')).verdict).toBe('SHORT')
  const [ring] = (await register('?search=R102')).items
  await send('POST /jewellery/memos', { contactId: meena.id, pieces: [{ tagId: ring?.id }] })
  // With R102 out, the book expects just the 4.240 g of R101, so the same 8.600 g on the scale is
  // now 4.360 too many.
  expect(await weigh('158.600')).toMatchObject({ verdict: 'EXCESS', onApproval: 1 })
  // Who only looks at the shop may compare, and saves nothing.
  const viewer = join(shop, 'viewer')
  expect((await viewer.send('POST /jewellery/stock-takes/check', { weighedG: '1' })).status).toBe(
    200,
  )
  expect((await viewer.send('POST /jewellery/stock-takes', { weighedG: '1' })).status).toBe(403)
})

test('one certificate is one stone, which is moved once', async () => {
  const { register, send, sell } = await openShop()
  const stone = {
    kind: 'DIAMOND',
    carats: '0.52',
    pieces: 1,
    lab: 'IGI',
    certNo: 'LG5',
    costRs: '9000',
  }
  const { data } = await send<{ id: string; carats: string }>('POST /jewellery/stones', stone)
  // The same lab and certificate number are refused while the first stone is in stock.
  expect((await send('POST /jewellery/stones', stone)).status).toBe(409)
  const move = (to: object) => send(`POST /jewellery/stones/${data.id}/status`, to)
  const [ring] = (await register('?search=R102')).items
  // Whoever repairs the ring has to know which certificate is in it.
  expect((await move({ status: 'SET', tagId: ring?.id })).data).toMatchObject({ tagNo: 'R102' })
  // Taking the stone out of its setting clears the tag as well.
  expect((await move({ status: 'IN_STOCK' })).data).toMatchObject({ tagNo: null })
  expect((await move({ status: 'SOLD', invoiceNumber: 'X1' })).error).toBe('There is no bill X1.')
  const bill = await sell('R101')
  const number = (await send<Bill>(`GET /invoices/${bill}`)).data.invoiceNumber
  expect((await move({ status: 'SOLD', invoiceNumber: number })).status).toBe(200)
  // A stone on a standing bill is the customer's and cannot be returned. The same request is
  // accepted at the end, once the bill is cancelled.
  expect((await move({ status: 'RETURNED' })).status).toBe(409)
  expect((await send('GET /jewellery/stones')).data).toMatchObject({
    items: [{ carats: '0.52', costPaise: 9_000_00, invoiceNumber: number }],
    summary: { inStock: 0, inStockCostPaise: 0 },
  })
  // Without its bill it is the shop's again, and can go to somebody else.
  await send(`POST /invoices/${bill}/cancel`, { reason: 'Wrong customer' })
  expect((await send('GET /jewellery/stones?status=IN_STOCK')).data).toMatchObject({
    items: [{ certNo: 'LG5', invoiceNumber: null }],
    summary: { inStock: 1 },
  })
  expect((await move({ status: 'RETURNED' })).status).toBe(200)
})

test('a stone that is bought back has its certificate again, and is there once', async () => {
  const { sell, send } = await openShop()
  const stone = { kind: 'DIAMOND', carats: '0.52', pieces: 1, lab: 'GIA', certNo: 'G7' }
  const add = () => send<{ id: string }>('POST /jewellery/stones', stone)
  const { id } = (await add()).data
  const bill = await sell('R101')
  const { invoiceNumber } = (await send<Bill>(`GET /invoices/${bill}`)).data
  await send(`POST /jewellery/stones/${id}/status`, { status: 'SOLD', invoiceNumber })
  // The first stone is sold, so its certificate may come in again. The next try is refused, as by
  // then one with this certificate is in stock.
  expect((await add()).status).toBe(200)
  expect((await add()).details?.code).toBe('CERTIFICATE_THERE')
  // The cancelled bill would bring the first stone back next to the one that was bought back. Both
  // rows stay in the list, but one stone counts as in stock.
  await send(`POST /invoices/${bill}/cancel`, { reason: 'Wrong customer' })
  const { data } = await send('GET /jewellery/stones')
  expect(data).toMatchObject({ items: [{}, {}], summary: { inStock: 1 } })
})

test('a stone goes with the ring that it is set in', async () => {
  const { register, sell, send } = await openShop()
  const stone = { kind: 'DIAMOND', carats: '0.52', pieces: 1, costRs: '90000' }
  const { data } = await send<{ id: string }>('POST /jewellery/stones', stone)
  // Gives just the error, which is undefined when the move is accepted.
  const move = async (to: object) =>
    (await send(`POST /jewellery/stones/${data.id}/status`, to)).error
  const { id: tagId } = (await register('?search=R101')).items[0]!
  await move({ status: 'SET', tagId })
  // Deleting the tag would leave the stone set in a ring that the register no longer has, so the
  // stone has to come out first.
  expect((await send(`DELETE /jewellery/tags/${tagId}`)).error).toMatch(
    /^A stone is set in .* R101/,
  )
  const bill = await sell('R101')
  // The stone was sold along with the ring and cannot be taken out of it until the bill is
  // cancelled.
  expect(await move({ status: 'IN_STOCK' })).toMatch(/^Tag R101 is sold already, on bill /)
  await send(`POST /invoices/${bill}/cancel`, { reason: 'Wrong customer' })
  expect(await move({ status: 'IN_STOCK' })).toBeUndefined()
  expect((await send(`DELETE /jewellery/tags/${tagId}`)).status).toBe(200)
})

test('a ring that is out with a challan lies in no tray, and is sold to nobody else', async () => {
  const { make, meena, register, ring, sell, send, weights } = await openShop()
  const asha = await make('/contacts', { displayName: 'Asha', billingAddress: { city: 'Anand' } })
  // Each call writes a new challan and tries to dispatch it. The challan itself can be written for
  // a ring that is out; it is the dispatch that is refused.
  const send101 = async () => {
    const tradeFields = { tagNo: 'R101', netWt: '4.12' }
    const lines = [{ productId: ring.id, quantity: '1', tradeFields }]
    const goods = { contactId: meena.id, reason: 'SUPPLY_ON_APPROVAL', lines }
    const { id } = await make('/delivery-challans', goods)
    return { id, error: (await send(`POST /delivery-challans/${id}/dispatch`, {})).error }
  }
  const where = async () => {
    const [tag] = (await register('?search=R101')).items
    return [tag?.status, tag?.away, tag?.holderName, (await weights())[0]]
  }
  // In the order of where(): status, where it is away, who has it, grams in the tray. At Meena's
  // the ring is still IN_STOCK, but its 4.120 g are gone from the 8.470, which leaves 4.350.
  const inTray = ['IN_STOCK', null, null, '8.470']
  const atHome = ['IN_STOCK', 'ON_APPROVAL', 'Meena', '4.350']
  const { id } = await send101()
  expect(await where()).toEqual(atHome)
  expect((await send101()).error).toMatch(/^Tag R101 is out on approval/)
  await expect(sell('R101', {}, asha.id)).rejects.toThrow('Tag R101 is out on approval')

  const bill = async () => {
    const path = `POST /delivery-challans/${id}/convert-to-invoice`
    const { invoiceId } = (await send<{ invoiceId: string }>(path, {})).data
    await make(`/invoices/${invoiceId}/issue`, {})
    return invoiceId
  }
  const first = await bill()
  expect(await where()).toEqual(['SOLD', null, null, '4.350'])
  // A cancelled bill does not bring the ring home. The challan still stands, so it is with Meena
  // again until it is received back.
  await make(`/invoices/${first}/cancel`, { reason: 'Wrong price' })
  expect(await where()).toEqual(atHome)
  await make(`/delivery-challans/${id}/receive-back`, {})
  expect(await where()).toEqual(inTray)
})

test('a ring that is taken off the bill of its challan is back in its tray, for anybody to buy', async () => {
  const { make, meena, register, ring, sell, send, shop } = await openShop()
  const asha = await make('/contacts', { displayName: 'Asha', billingAddress: { city: 'Anand' } })
  const before = onHandOf(shop, ring.id)
  // onHandOf counts in thousandths of a piece, so one ring is 1000. The result is the change since
  // the start: −2 means both rings have left.
  const left = () => (onHandOf(shop, ring.id) - before) / 1000
  const line = (tagNo: string) => ({ productId: ring.id, quantity: '1', tradeFields: { tagNo } })
  const lines = [line('R101'), line('R102')]
  const goods = { contactId: meena.id, reason: 'SUPPLY_ON_APPROVAL', lines }
  const { id } = await make('/delivery-challans', goods)
  await make(`/delivery-challans/${id}/dispatch`, {})
  const path = `POST /delivery-challans/${id}/convert-to-invoice`
  const { invoiceId } = (await send<{ invoiceId: string }>(path, {})).data
  // R102 comes off the draft before it is issued. Meena keeps R101 alone, and the challan must not
  // hold R102 any longer.
  await send(`PATCH /invoices/${invoiceId}`, { lines: [line('R101')] })
  await make(`/invoices/${invoiceId}/issue`, {})
  // The rows come with R102 first and R101 second, and the checks by index further down count on
  // that.
  const where = async () =>
    (await register()).items.map(({ tagNo, status, away }) => [tagNo, status, away])
  expect(await where()).toEqual([
    ['R102', 'IN_STOCK', null],
    ['R101', 'SOLD', null],
  ])

  // She thinks of it again, and buys it at the till.
  const again = await make('/delivery-challans', { ...goods, lines: [line('R102')] })
  await make(`/delivery-challans/${again.id}/dispatch`, {})
  const bill = await sell('R102')
  // R101 and R102 are gone, one each. The second challan and the bill at the till both took R102
  // out, and it must count once.
  expect(left()).toBe(-2)
  await make(`/invoices/${bill}/cancel`, { reason: 'Wrong price' })
  // Here the cancelled bill does bring the ring home, for the sale at the till had settled the
  // challan. Otherwise Asha could not buy it in the next step.
  expect(left()).toBe(-1)
  await sell('R102', {}, asha.id)
  expect((await where())[0]).toEqual(['R102', 'SOLD', null])

  // What she brings back stays in its tray, too, though her bill is cancelled afterwards.
  const { data: kept } = await send<{ lines: { id: string }[] }>(`GET /invoices/${invoiceId}`)
  const back = { originalInvoiceLineId: kept.lines[0]?.id, quantity: '1' }
  const credit = { originalInvoiceId: invoiceId, reason: 'Too small', lines: [back] }
  const note = await make('/credit-notes', credit)
  await make(`/credit-notes/${note.id}/issue`, {})
  // The credit note has already brought R101 back. Cancelling the bill as well must not add it a
  // second time: the count stays at −1, which is the ring Asha bought.
  await make(`/invoices/${invoiceId}/cancel`, { reason: 'Typed wrong' })
  expect((await where())[1]).toEqual(['R101', 'IN_STOCK', null])
  expect(left()).toBe(-1)
})

test('a ring that is out with a challan and sold at the till has left the shop once', async () => {
  const { make, meena, register, ring, sell, shop } = await openShop()
  const lines = ['R101', 'R102'].map((tagNo) => ({
    productId: ring.id,
    quantity: '1',
    tradeFields: { tagNo },
  }))
  const goods = { contactId: meena.id, reason: 'SUPPLY_ON_APPROVAL', lines }
  const before = onHandOf(shop, ring.id)
  const { id } = await make('/delivery-challans', goods)
  await make(`/delivery-challans/${id}/dispatch`, {})
  const bill = await sell('R101')
  const left = () => (onHandOf(shop, ring.id) - before) / 1000
  // Both rings left with the challan. Selling R101 afterwards takes no third piece out.
  expect(left()).toBe(-2)
  // Just R102 comes back with the challan, as R101 is sold by now: −2 becomes −1. Cancelling the
  // bill brings the other one, and the count is 0.
  await make(`/delivery-challans/${id}/receive-back`, {})
  expect(left()).toBe(-1)
  await make(`/invoices/${bill}/cancel`, { reason: 'Wrong price' })
  expect(left()).toBe(0)
  expect((await register()).items.map(({ away }) => away)).toEqual([null, null])
})

test('a challan may go along with the bill or the memo that a ring is out with', async () => {
  const { make, meena, register, ring, sell } = await openShop()
  const { items } = await register('?search=R102')
  await make('/jewellery/memos', { contactId: meena.id, pieces: [{ tagId: items[0]?.id }] })
  // R101 is sold, so its challan has to name the bill. R102 is out on a memo to the same Meena,
  // and its challan needs nothing more.
  const sent = { R101: { invoiceId: await sell('R101') }, R102: {} }
  for (const [tagNo, more] of Object.entries(sent)) {
    const lines = [{ productId: ring.id, quantity: '1', tradeFields: { tagNo } }]
    const goods = { contactId: meena.id, reason: 'SUPPLY_ON_APPROVAL', lines, ...more }
    // A refused dispatch would throw here, so reaching the check below already shows that both
    // papers were allowed. They change neither ring's place.
    await make(`/delivery-challans/${(await make('/delivery-challans', goods)).id}/dispatch`, {})
  }
  expect((await register()).items.map(({ tagNo, status, away }) => [tagNo, status, away])).toEqual([
    ['R102', 'IN_STOCK', 'ON_APPROVAL'],
    ['R101', 'SOLD', null],
  ])
})
