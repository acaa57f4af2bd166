/*
 * Takes the wholesale desk through its routes: cutting rolls, packs of sizes, agents' commission,
 * and bales with their lorry receipts. Each test opens a shop of its own with `wholesaler` and
 * changes it step by step, so later expectations rest on the earlier calls. A standard bill is ten
 * pieces at 1,000 rupees plus 5% GST, which is 10,500. Many checks compare just the named fields,
 * but lists must match in length and order.
 */
import { expect, test } from 'vitest'
import type { Cut } from '#/desks/retail/garments/client'
import type {
  AgentCommissionRow,
  AgentOutstanding,
  Bale,
  ClothRoll,
  GodownDispatchRow,
  LrBook,
  RollSummary,
} from '#/desks/retail/garments/types'
import { testShop } from '#server/demo/testShop'

const BASE = '/garments/wholesale'

/**
 * Opens the shop and adds helpers for goods, bills and reading. Stock may go below zero, so a bill
 * can be issued without buying anything first.
 */
function wholesaler() {
  const server = testShop('garments', '2026-11-14T06:00:00Z')
  const { make, send, clock } = server
  const item = async (name: string, more: object = {}) =>
    (
      await make('/products', {
        name,
        hsnCode: '6204',
        defaultGstRateBps: 500,
        sellingPricePaise: 1_000_00,
        negativeStockPolicy: 'ALLOW',
        ...more,
      })
    ).id
  // Writes and issues a bill, and returns its id. The agent is a name typed on the bill, not a
  // link to the list of agents, and the field is left out when none is given.
  const bill = async (contactId: string, productId: string, agentName?: string, more = {}) => {
    const { id } = await make('/invoices', {
      contactId,
      invoiceDate: new Date(clock.now).toISOString(),
      lines: [{ productId, quantity: '10' }],
      ...(agentName && { tradeFields: { agentName } }),
      ...more,
    })
    await send(`POST /invoices/${id}/issue`, {})
    return id
  }
  const read = async <Answer>(path: string) => (await send<Answer>(`GET ${BASE}${path}`)).data
  return { ...server, item, bill, read }
}

type Rolls = { summary: RollSummary[]; items: ClothRoll[] }

test('cuts are counted by the shop’s rule, and the last one takes what is left', async () => {
  const { item, make, send, read } = wholesaler()
  // Cuts are rounded up to half metres, and a rest below 3 metres is a fent.
  const rules = { cutStepMetres: '0.5', cutMode: 'UP', fentBelowMetres: '3', agentRateBps: 200 }
  await send(`PUT ${BASE}/settings`, rules)
  const productId = await item('Suiting', { unit: 'MTR' })
  const rolls = ['T1', 'T2'].map((rollNo) => ({ rollNo, length: '12.2', unitKind: 'THAN' }))
  await make(`${BASE}/rolls`, { productId, rolls })
  // The search finds T1 though it is typed in small letters.
  const id = (await read<Rolls>('/rolls?status=LIVE&q=t1')).items[0]!.id
  // Gives either the refusal's text or what was taken off and what is left, so both outcomes can
  // be compared in one line.
  const cut = async (length: string) => {
    const { data, error } = await send<Cut>(`POST ${BASE}/rolls/${id}/cut`, { length })
    return error ?? [data.debited, data.remaining]
  }
  // 3.2 is counted as 3.5, and 12.2 - 3.5 = 8.7.
  expect(await cut('3.2')).toEqual(['3.5', '8.7'])
  // 5.7 is counted as 6, and the 2.7 left is below 3, which makes the roll a fent.
  expect(await cut('5.7')).toEqual(['6', '2.7'])
  expect((await read<Rolls>('/rolls?status=FENT')).items).toMatchObject([{ remaining: '2.7' }])
  // T2 is whole with 12.2 and T1 has 2.7, together 14.9. The stock figure is still 0 after rolls
  // were received and cut.
  expect((await read<Rolls>('/rolls?status=LIVE')).summary).toMatchObject([
    { wholeRolls: 1, partMetres: '2.7', totalMetres: '14.9', fentRolls: 1, stockMetres: '0' },
  ])
  // Asking for more than is left is refused, not shortened.
  expect(await cut('2.8')).toBe('Only 2.7 m are left on T1.')
  // 2.6 would round up to 3, more than the roll has. The cut takes the 2.7 that is there and the
  // roll is used up.
  expect(await cut('2.6')).toEqual(['2.7', '0'])
  expect((await read<Rolls>('/rolls?status=USED')).items).toMatchObject([{ status: 'USED' }])

  // Cloth never leaves a roll for nothing.
  await send(`PUT ${BASE}/settings`, { ...rules, cutMode: 'NEAREST' })
  // T1 is used, so the first live roll is now T2, still with its full 12.2.
  const other = (await read<Rolls>('/rolls?status=LIVE')).items[0]!.id
  const small = await send<Cut>(`POST ${BASE}/rolls/${other}/cut`, { length: '0.2' })
  // The nearest half metre to 0.2 is zero, so one whole step is taken instead: 12.2 - 0.5 = 11.7.
  expect(small.data).toEqual({ measured: '0.2', debited: '0.5', remaining: '11.7' })
})

test('a pack holds the sizes of one article, and comes apart into them', async () => {
  const { item, make, send } = wholesaler()
  const [kurta, shirt] = [await item('Kurta'), await item('Shirt')]
  const sizes = [
    await item('Kurta S', { parentProductId: kurta }),
    await item('Kurta M', { parentProductId: kurta }),
  ]
  // The first size goes in once and the second twice, so the two lines can be told apart when the
  // pack is opened.
  const pack = (ids: readonly string[]) => ({
    kind: 'PACK',
    name: 'Kurtas',
    lines: ids.map((productId, at) => ({ productId, quantity: at + 1 })),
  })
  const other = await item('Shirt S', { parentProductId: shirt })
  const refused = async (ids: string[]) => (await send(`POST ${BASE}/bundles`, pack(ids))).error
  // A pack fails when one size belongs to another article, and also when the article itself is
  // named in place of a size.
  expect(await refused([sizes[0]!, other])).toMatch(/only the sizes of one article/)
  expect(await refused([kurta])).toMatch(/^Pick a size/)
  const { id } = await make(`${BASE}/bundles`, pack(sizes))
  // Three packs of 1 and 2 give 3 and 6.
  const { data } = await send(`GET ${BASE}/bundles/${id}/expand?packs=3`)
  expect(data).toMatchObject({
    lines: [
      { name: 'Kurta S', quantity: 3 },
      { name: 'Kurta M', quantity: 6 },
    ],
  })
})

interface Report {
  items: AgentCommissionRow[]
  totalDuePaise: number
}

test('an agent earns on the bills that name him, also after he is called otherwise', async () => {
  const { item, bill, make, send, read, clock } = wholesaler()
  const buyer = (await make('/contacts', { displayName: 'Asha Stores', stateCode: '24' })).id
  const saree = await item('Saree')
  // Freight is nobody's sale.
  const freight = { name: 'Freight', amountPaise: 800_00, gstRateBps: 500 }
  // Written in small letters and with a space at the end, to show that the agent added later as
  // Dinesh still gets this bill.
  await bill(buyer, saree, 'dinesh ', { additionalCharges: [freight] })
  await bill(buyer, saree, 'Mukesh')
  await bill(buyer, saree)
  const report = () => read<Report>('/agents/report')
  // Agents who are not in the list have a row but earn nothing yet. The bill without an agent has
  // no row.
  expect((await report()).items).toMatchObject([
    { name: 'dinesh', inList: false, salesPaise: 10_000_00, commissionPaise: 0 },
    { name: 'Mukesh', inList: false },
  ])
  // Added after the bill was written, and still the bill counts: 2% of 10,000 is 200, without
  // freight or tax.
  const { id } = await make(`${BASE}/agents`, { name: 'Dinesh', phone: '98250', rateBps: 200 })
  const pay = (amountPaise: number) =>
    send(`POST ${BASE}/agents/pay`, { agentId: id, amountPaise, paymentSource: 'CASH' })
  // One paisa above the 200 due is refused; after 150 is paid, 50 stays.
  expect((await pay(200_01)).error).toBe('Only ₹200.00 of commission is due to Dinesh.')
  expect((await pay(150_00)).error).toBeUndefined()
  // The new name must not cut him off from bills under the old one. The phone is not sent this
  // time, and so it is null afterwards.
  await send(`PUT ${BASE}/agents/${id}`, { name: 'Dineshbhai', rateBps: 200 })
  expect((await report()).items[0]).toMatchObject({ agentId: id, duePaise: 50_00 })
  expect((await read<{ items: object[] }>('/agents')).items).toMatchObject([{ phone: null }])

  // What was earned stays due to him; what he brings later is on the same row.
  clock.now += 60_000
  await send(`DELETE ${BASE}/agents/${id}`)
  clock.now += 60_000
  await bill(buyer, saree, 'Dineshbhai')
  const [gone] = (await report()).items
  // Both bills count as sales, 20,000 together, but the one written after he was removed earns
  // nothing, so the 50 stays as it was.
  expect(gone).toMatchObject({ inList: false, salesPaise: 20_000_00, duePaise: 50_00 })
  expect(gone).not.toHaveProperty('agentId')

  const open = await read<{ items: AgentOutstanding[]; totalOutstandingPaise: number }>(
    '/agents/outstanding',
  )
  // The bill that says "dinesh" is counted under his present name, next to the one written after
  // he was removed.
  expect(open.items.map(({ name, openBills }) => [name, openBills])).toEqual([
    ['Dineshbhai', 2],
    ['Mukesh', 1],
  ])
  // Three bills at 10,500 and the freight of 800 with its 5%. The fourth bill names no agent and
  // is left out.
  expect(open.totalOutstandingPaise).toBe(3 * 10_500_00 + 840_00)
})

test('bales leave on one receipt, each from where it lies', async () => {
  const { app, owner, item, bill, make, send, read } = wholesaler()
  const buyer = (await make('/contacts', { displayName: 'Asha Stores', stateCode: '24' })).id
  const other = (await make('/contacts', { displayName: 'Ravi', stateCode: '24' })).id
  const saree = await item('Saree')
  const store = (await make('/godowns', { name: 'Store' })).id
  const invoiceId = await bill(buyer, saree)
  const lines = [
    { productId: saree, description: 'Saree', quantity: '10', unit: 'PCS' },
    { description: 'Lining', quantity: '2.5', unit: 'MTR' },
    { description: 'Lining, red', quantity: '1.5', unit: 'MTR' },
  ]
  const pack = (body: object) => send<Bale>(`POST ${BASE}/bales`, { lines, ...body })
  // The bale names one customer and the bill another.
  expect((await pack({ contactId: other, invoiceId })).error).toBe(
    'This bill is another customer’s.',
  )
  const first = (await pack({ contactId: buyer, invoiceId, godownId: store })).data
  // Totals are kept by unit, not by goods: 2.5 + 1.5 metres of two linings make 4.
  expect(first.totals).toEqual([
    { quantity: '10', unit: 'PCS' },
    { quantity: '4', unit: 'MTR' },
  ])
  const wrong = (await pack({})).data
  await send(`DELETE ${BASE}/bales/${wrong.id}`)
  const second = (await pack({ contactId: other })).data
  // The number of the deleted bale is not given out again.
  expect([first, wrong, second].map(({ baleNo }) => baleNo)).toEqual(['B-1', 'B-2', 'B-3'])

  const dispatch = (ids: string[]) =>
    send(`POST ${BASE}/bales/dispatch`, { baleIds: ids, lrNo: '77', transporterName: 'Patel' })
  await dispatch([first.id])
  // All of them leave, or none.
  expect((await dispatch([second.id, first.id])).error).toMatch(/^Bale B-1 is not waiting/)
  expect((await read<{ items: Bale[] }>('/bales?status=PACKED')).items).toHaveLength(1)
  await dispatch([second.id])
  await send(`POST ${BASE}/bales/${first.id}/delivered`, {})
  // Both bales went under number 77, on separate calls, and share one row. It is not delivered
  // while one of them is still on its way.
  expect(await read<LrBook>('/lr-book')).toMatchObject({
    items: [
      { lrNo: '77', baleNos: ['B-1', 'B-3'], buyers: ['Asha Stores', 'Ravi'], delivered: false },
    ],
    transporters: ['Patel'],
  })
  const { items } = await read<{ items: GodownDispatchRow[] }>('/dispatch-by-godown')
  // The bale packed without a godown and the bill's own line fall under the dash, the other bale
  // under its store.
  expect(items).toEqual([
    { godownId: null, godownName: '—', lines: 1, bills: 1, bales: 1 },
    { godownId: store, godownName: 'Store', lines: 0, bills: 0, bales: 1 },
  ])

  // Each paper speaks the language of the screen from which it was asked for.
  const fileOf = async (path: string, lang: string) => {
    // Asked of the app directly, as the answer is read as text.
    const headers = { Authorization: `Bearer ${owner.token}` }
    const url = `/api/v1${BASE}${path}?format=csv&lang=${lang}`
    return (await app.request(url, { headers })).text()
  }
  const list = `/bales/${first.id}/packing-list`
  expect(await fileOf(list, 'en')).toMatch(/^\W*Item,Quantity,Unit\s.*Packing list B-1/su)
  expect(await fileOf(list, 'gu')).toMatch(/^\W*આઇટમ,.*પેકિંગ લિસ્ટ B-1/su)
  // No days are asked for, so the file covers the current month, which ends on the 30th.
  expect(await fileOf('/lr-book/export', 'hi')).toMatch(/बिल्टी नंबर,.*2026 से 30/su)
  expect(await fileOf('/agents/export', 'hi')).toMatch(/एजेंट,.*एजेंट कमीशन/su)
})

test('a bale’s lorry receipt stands on its bill, where nobody typed one', async () => {
  const { item, bill, make, send } = wholesaler()
  const buyer = (await make('/contacts', { displayName: 'Asha Stores', stateCode: '24' })).id
  const saree = await item('Saree')
  const lines = [{ productId: saree, description: 'Saree', quantity: '10', unit: 'PCS' }]
  // Packs one bale for the bill and sends it off. The dispatch itself has to succeed each time,
  // even when nothing on the bill changes.
  const dispatch = async (invoiceId: string, lrNo: string, more: object = {}) => {
    const { id } = await make(`${BASE}/bales`, { contactId: buyer, invoiceId, lines })
    const sent = { baleIds: [id], lrNo, transporterName: 'Patel Roadways', ...more }
    expect((await send(`POST ${BASE}/bales/dispatch`, sent)).error).toBeUndefined()
  }
  const onBill = async (id: string) => {
    const { data } = await send<Record<string, unknown>>(`GET /invoices/${id}`)
    return [data['dispatchNumber'], data['transporterName'], data['vehicleNumber']]
  }
  const own = await bill(buyer, saree)
  await dispatch(own, 'LR 4410', { vehicleNo: 'GJ05AB1234' })
  expect(await onBill(own)).toEqual(['LR 4410', 'Patel Roadways', 'GJ05AB1234'])
  // It is written anew with its texts.
  await send(`PATCH /invoices/${own}`, { notes: 'Two bales' }, { 'X-Edit-Reason': 'Forgotten' })
  expect(await onBill(own)).toEqual(['LR 4410', 'Patel Roadways', 'GJ05AB1234'])

  // A second lorry has a receipt of its own, and a third one's number would not fit.
  await dispatch(own, 'LR 4410', { vehicleNo: 'GJ05ZZ9999' })
  await dispatch(own, 'VRL-882014', { transporterName: 'Other', vehicleNo: 'GJ05ZZ9999' })
  // The two numbers take 19 characters; with this one they would take 42, so it is left off.
  await dispatch(own, 'SURAT-AHMEDABAD-77120')
  expect(await onBill(own)).toEqual(['LR 4410, VRL-882014', 'Patel Roadways', 'GJ05AB1234'])

  const typed = await bill(buyer, saree, undefined, { dispatchNumber: 'By hand' })
  await dispatch(typed, 'LR 4411')
  // Fields are filled one by one: the typed number stays, the empty transporter is filled in, and
  // the vehicle stays empty because none was sent.
  expect(await onBill(typed)).toEqual(['By hand', 'Patel Roadways', undefined])
})
