import { expect, test } from 'vitest'
import type { SlipDocument } from '../../../src/sell/issued/types'
import type { Bill } from '../../core/bills/bills'
import { products } from '../../core/items'
import { inWords } from '../../core/papers/inWords'
import { savePrintSettings } from '../../core/printSettings'
import { onHandOf } from '../../core/stock'
import { testShop } from '../../demo/testShop'
import type { Saved } from '../../frame/records'
import { decodedPath } from '../../../scripts/test/decodedPath'

const REASON = { 'X-Edit-Reason': encodeURIComponent('One came back') }

async function soldBill() {
  const server = testShop()
  const { make, send } = server
  const contactId = (await make('/contacts', { displayName: 'રમેશ <b>', stateCode: '24' })).id
  const product = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 3333, defaultGstRateBps: 500 }
  const productId = (await make('/products', product)).id
  const lines = [{ productId, quantity: '3' }]
  const { id } = await make('/invoices', { contactId, invoiceDate: '2026-12-22T06:00:00Z', lines })
  const paper = `/billing-deliveries/documents/INVOICE/${id}`
  const draft = await send(`GET ${paper}/preview?printFormat=A4`)
  expect(draft.details?.code).toBe('NOT_ISSUED')
  await send(`POST /invoices/${id}/issue`, {})
  const payment = { source: 'CASH', amountPaise: 5000, contactId }
  const { id: paymentId } = await make('/payments', payment)
  const allocations = [{ invoiceId: id, amountPaise: 5000 }]
  await send(`POST /payments/${paymentId}/allocate`, { allocations })
  return { ...server, id, paper }
}

test('the server’s paper has the bill’s figures and what was paid', async () => {
  const { send, paper, id } = await soldBill()
  // 99.99 with 5 per cent: 2.50 a head, and a paisa rounded up.
  const { data } = await send<{ document: SlipDocument }>(`GET ${paper}/preview?printFormat=A4`)
  expect(data.document).toMatchObject({
    taxableAmountPaise: 9999,
    cgstPaise: 250,
    sgstPaise: 250,
    roundOffPaise: 1,
    totalPaise: 10_500,
    paidBy: [{ source: 'CASH', amountPaise: 5000 }],
    paidInCash: true,
  })
  const furniture = await send(`GET /invoices/${id}/print`)
  expect(furniture.data).toMatchObject({ totalInWords: 'Rupees One Hundred Five Only' })
  expect(inWords(12_34_56_789_05)).toBe(
    'Rupees Twelve Crore Thirty Four Lakh Fifty Six Thousand Seven Hundred Eighty Nine and Five Paise Only',
  )
})

test('the payment code opens a UPI application with what is still owed', async () => {
  const { send, paper, shop } = await soldBill()
  savePrintSettings(shop, { bankUpiId: 'asha@upi', upiPayeeName: 'Asha & Sons' })
  const { data } = await send<{ slip: { upiBox: { qr: { size: number; path: string } } } }>(
    `GET ${paper}/preview?printFormat=A4`,
  )
  expect(await decodedPath(data.slip.upiBox.qr)).toMatch(
    /^upi:\/\/pay\?pa=asha%40upi&pn=Asha%20%26%20Sons&am=55&cu=INR&tn=INV/,
  )
})

test('the PDF comes as a file', async () => {
  const { app, owner, paper } = await soldBill()
  const answer = await app.request(`/api/v1${paper}/pdf?printFormat=A5&copies=ORIGINAL`, {
    headers: { Authorization: `Bearer ${owner.token}` },
  })
  expect(answer.headers.get('Content-Type')).toBe('application/pdf')
  expect((await answer.text()).slice(0, 5)).toBe('%PDF-')
  const pages = await app.request(
    `/api/v1${paper}/pages?printFormat=A4&copies=ORIGINAL,DUPLICATE`,
    {
      headers: { Authorization: `Bearer ${owner.token}` },
    },
  )
  const { data } = (await pages.json()) as { data: { pages: { image: string }[] } }
  // A machine without a browser draws none.
  expect([0, 2]).toContain(data.pages.length)
}, 30_000)

test('a link shows the bill until it is withdrawn or old', async () => {
  const { app, clock, send, paper, id } = await soldBill()
  const look = async (url: string) => {
    const answer = await app.request(url)
    return { status: answer.status, text: await answer.text() }
  }
  const { data } = await send<{ shareUrl: string }>(`POST ${paper}/share-link`, {})
  const shown = await look(data.shareUrl)
  expect(shown.text).toContain('રમેશ &lt;b&gt;')
  expect((await look(`${data.shareUrl.slice(0, -1)}!`)).status).toBe(404)

  const list = () =>
    send<{ id: string; events: unknown[] }[]>(
      `GET /billing-deliveries?documentType=INVOICE&documentId=${id}`,
    )
  const [delivery] = (await list()).data
  expect(delivery?.events).toHaveLength(1)
  expect(JSON.stringify(delivery)).not.toContain(data.shareUrl.split('/').at(-1))
  await send(`POST /billing-deliveries/${delivery?.id}/revoke`, {})
  expect((await look(data.shareUrl)).status).toBe(404)

  const later = await send<{ shareUrl: string }>(`POST ${paper}/share-link`, {})
  clock.now += 31 * 86_400_000
  expect((await look(later.data.shareUrl)).status).toBe(404)
})

test('a finished bill changes under its number, never below what was paid, and remembers how', async () => {
  const { send, id, shop } = await soldBill()
  const read = async () => (await send<Saved<Bill>>(`GET /invoices/${id}`)).data
  const before = await read()
  const [line] = before.lines
  const stock = () => onHandOf(shop, line?.productId ?? '')
  expect(stock()).toBe(-3000)
  // The item is taxed higher by now, but the bill is of its own day.
  products(shop).change(line?.productId ?? '', { defaultGstRateBps: 1800 })
  const change = (quantity: string) => {
    const lines = [{ productId: line?.productId, quantity, unitPricePaise: 3333 }]
    return send(`PATCH /invoices/${id}`, { lines, notes: 'One came back' }, REASON)
  }
  expect((await change('1')).details?.code).toBe('LESS_THAN_PAID')
  expect((await read()).lines).toEqual(before.lines)
  expect((await change('2')).status).toBe(200)
  expect(await read()).toMatchObject({
    invoiceNumber: before.invoiceNumber,
    totalPaise: 7000,
    balanceDuePaise: 2000,
    editLock: { editable: true },
  })
  expect(stock()).toBe(-2000)

  const { data } = await send<{ versions: object[] }>(`GET /trust/history/invoice/${id}`)
  expect(data.versions).toMatchObject([
    {
      version: 2,
      action: 'edit',
      reason: 'One came back',
      changes: expect.arrayContaining([
        { field: 'totalPaise', from: 10_500, to: 7000 },
        { field: 'lines[1].quantity', from: '3', to: '2' },
      ]),
    },
    { version: 1, action: 'original', changes: [] },
  ])
})

test('a bill in instalments counts what came in against the oldest', async () => {
  const { make, send, shop } = testShop('retail')
  const contactId = (await make('/contacts', { displayName: 'Kiran', stateCode: '24' })).id
  const phone = { name: 'Phone', hsnCode: '8517', sellingPricePaise: 900_00, defaultGstRateBps: 0 }
  const { id } = await make('/invoices', {
    contactId,
    invoiceDate: new Date(shop.db.now()).toISOString(),
    tradeFields: { instalments: '3' },
    lines: [{ productId: (await make('/products', phone)).id, quantity: '1' }],
  })
  await make(`/invoices/${id}/issue`, {})
  const payment = await make('/payments', { source: 'CASH', amountPaise: 400_00, contactId })
  const allocations = [{ invoiceId: id, amountPaise: 400_00 }]
  await make(`/payments/${payment.id}/allocate`, { allocations })
  const { data } = await send<{ rows: object[] }>(`GET /instalments/invoice/${id}`)
  expect(data.rows).toMatchObject([
    { no: 1, state: 'PAID' },
    { no: 2, leftPaise: 200_00, state: 'PART' },
    { no: 3, leftPaise: 300_00, state: 'UPCOMING' },
  ])
})
