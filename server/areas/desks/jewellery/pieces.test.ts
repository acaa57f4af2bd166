import { expect, test } from 'vitest'
import type { Bill } from '../../../core/bills/bills'
import type { MetalStock, RateLock } from '#/desks/jewellery/rates/client'
import type { TagList } from '#/desks/jewellery/tags/client'
import { testShop } from '../../../demo/testShop'

const START = '2026-12-24T06:00:00Z'

/** A jeweller with two rings and a chain in their trays, at ₹12,100 a gram. */
async function openShop() {
  const server = testShop('jewellery', START)
  const { make, send } = server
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
  await add([
    { tagNo: 'r101', grossWt: '4.240', stoneWt: '0.120', tray: 'Tray 1', huid: 'A7K2M9' },
    { tagNo: 'R102', netWt: '4.35', tray: 'Tray 1', huid: 'B3P8T4' },
  ])
  const meena = await make('/contacts', { displayName: 'Meena' })
  const draft = (tagNo: string, fields: object = {}, contactId = meena.id) =>
    make('/invoices', {
      contactId,
      invoiceDate: START,
      lines: [{ productId: ring.id, quantity: '1', tradeFields: { tagNo, ...fields } }],
    })
  const sell = async (tagNo: string, fields: object = {}, contactId = meena.id) => {
    const { id } = await draft(tagNo, fields, contactId)
    await make(`/invoices/${id}/issue`, {})
    return id
  }
  const register = async (query = '') => (await send<TagList>(`GET /jewellery/tags${query}`)).data
  /** What lies in Tray 1, what the shop has of 22K, and how many pieces it has. */
  const weights = async () => {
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
  const second = await draft('r102 ')
  expect((await send(`POST /invoices/${second.id}/issue`, {})).error).toMatch(
    /^Tag R102 is sold already, on bill /,
  )

  const { lines } = (await send<Bill>(`GET /invoices/${bill}`)).data
  const back = [{ originalInvoiceLineId: lines[0]?.id, quantity: '1' }]
  const note = await make('/credit-notes', { originalInvoiceId: bill, reason: 'Back', lines: back })
  await make(`/credit-notes/${note.id}/issue`, {})
  expect(await weights()).toEqual(['8.470', '8.470', 2])

  await make(`/invoices/${second.id}/issue`, {})
  expect(await weights()).toEqual(['4.120', '4.120', 1])
  // What came back from the first bill is the second one's by now.
  expect((await send(`PATCH /invoices/${bill}`, { terms: 'Thank you' })).status).toBe(200)
  await make(`/invoices/${second.id}/cancel`, { reason: 'Wrong customer' })
  expect(await weights()).toEqual(['8.470', '8.470', 2])
})

test('a piece has one number and one HUID; one that was sold and bought back may have its HUID again', async () => {
  const { add, register, sell, send } = await openShop()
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
  expect((await add([{ tagNo: 'R9', netWt: '4.3', huid: 'B3P8T4' }])).status).toBe(200)
  // It cannot come back a second time from the bill that it was sold on first.
  const { error } = await send(`POST /invoices/${bill}/cancel`, { reason: 'Late' })
  expect(error).toBe('HUID B3P8T4 is in stock already, as tag R9.')

  const [r9] = (await register('?search=R9')).items
  expect((await send(`PATCH /jewellery/tags/${r9?.id}`, { tray: '' })).data).toMatchObject({
    tray: null,
  })
  expect((await send(`DELETE /jewellery/tags/${r9?.id}`)).status).toBe(200)
  const [sold] = (await register('?status=SOLD')).items
  expect((await send(`DELETE /jewellery/tags/${sold?.id}`)).error).toMatch(/^Tag R102 is sold/)
})

test('a bill that is priced by a held rate ends it, for as long as the bill stands', async () => {
  const { make, meena, sell, send, setRate, shop, join } = await openShop()
  const hold = { contactId: meena.id, metal: 'gold', purity: '916', validTill: '2026-12-31' }
  const sales = join(shop, 'sales')
  expect((await sales.send('POST /jewellery/rate-locks', hold)).status).toBe(403)
  expect(
    (await send('POST /jewellery/rate-locks', { ...hold, validTill: '2026-12-23' })).status,
  ).toBe(422)
  const { id } = await make('/jewellery/rate-locks', hold)
  const status = async (query = '') => {
    const { data } = await send<{ items: RateLock[] }>(`GET /jewellery/rate-locks${query}`)
    return data.items.map((one) => [one.ratePerGramPaise, one.status])
  }
  await setRate(12_750)
  expect(await status(`?contactId=${meena.id}`)).toEqual([[12_100_00, 'OPEN']])

  const other = await make('/contacts', { displayName: 'Asha' })
  await sell('R101', { rateLockId: id }, other.id)
  expect(await status()).toEqual([[12_100_00, 'OPEN']])
  const bill = await sell('R102', { rateLockId: id })
  expect(await status()).toEqual([[12_100_00, 'USED']])
  expect((await send(`DELETE /jewellery/rate-locks/${id}`)).status).toBe(409)
  await make(`/invoices/${bill}/cancel`, { reason: 'Wrong ring' })
  expect(await status('?status=OPEN')).toEqual([[12_100_00, 'OPEN']])
  expect((await send(`DELETE /jewellery/rate-locks/${id}`)).status).toBe(200)
  expect(await status()).toEqual([[12_100_00, 'CANCELLED']])
})

test('the history tells each change of a rate, and what stood there before', async () => {
  const { send, setRate } = await openShop()
  await setRate(12_100)
  expect((await setRate(1_275)).details?.code).toBe('RATE_JUMP')
  await setRate(12_750)
  const { data } = await send<{ items: object[] }>('GET /metal-rates/history?metal=GOLD')
  expect(data.items).toMatchObject([
    { ratePerGramPaise: 12_750_00, previousRatePerGramPaise: 12_100_00 },
    { ratePerGramPaise: 12_100_00, previousRatePerGramPaise: null },
  ])
})
