/*
 * Takes goods in a test pharmacy from purchase bills to debit notes: bills are received into
 * batches, the expiry desk lists what has expired or soon will, and picked rows become return
 * drafts that move stock once issued. Each test sets up its own shop, and the `key` of a desk row
 * is what the drafts take as `batchId`. `send` hands back an error instead of throwing, so a
 * refused step may show only in a later expectation.
 */
import { expect, test } from 'vitest'
import type { ExpiryDesk } from '#/masters/stock/client'
import type { PurchaseDebitNote } from '#/documents/sales/notes/client'
import { vouchersOf } from '../../core/books/books'
import { ALL_DAYS } from '../../core/books/voucher'
import { creditClaims } from '../../core/purchases/creditClaims'
import { onHandOf } from '../../core/stock/stock'
import { testShop } from '../../demo/testShop'

test('what expires goes back to whoever brought it, once, and never more than came', async () => {
  const { make, send, shop } = testShop('pharmacy', '2026-12-22T06:00:00Z')
  const medicine = { hsnCode: '3004', tracksBatches: true }
  const tablets = (await make('/products', { name: 'Tablets', ...medicine })).id
  const batch = { batchNo: 'A1', batchExpDate: '2027-01-10' }
  // Two distributors each bring 2 boxes of 12 under the same batch number and date, so one batch
  // of 48 has two bills behind it, and at most 24 can go back on either.
  for (const [billNumber, contactId] of [
    ['M/1', (await make('/contacts', { displayName: 'Medico', type: 'VENDOR' })).id],
    ['K/9', (await make('/contacts', { displayName: 'Kesar', type: 'VENDOR' })).id],
  ]) {
    const line = {
      productId: tablets,
      description: 'Tablets',
      quantity: '2',
      unit: 'BOX',
      ...batch,
    }
    // M/1 is entered first but dated later, so the desk naming Medico below shows that the bill
    // date counts and not the order of entry.
    const bill = await make('/purchases/bills', {
      billDate: billNumber === 'M/1' ? '2026-12-20' : '2026-12-02',
      billNumber,
      contactId,
      vendorName: billNumber === 'M/1' ? 'Medico' : 'Kesar',
      lines: [{ ...line, unitFactor: '12', unitCostPaise: 240_00, gstRateBps: 500 }],
    })
    await send(`POST /purchases/bills/${bill.id}/receive`, { serials: [] })
  }
  // Syrup tracks no batches, so its expiry sits on the product. It comes in as opening stock
  // without a bill, which leaves the desk no supplier to name and nothing to return it on.
  const syrup = { ...medicine, tracksBatches: false, tradeFields: { expiryOn: '2026-12-21' } }
  const productId = (await make('/products', { name: 'Syrup', ...syrup })).id
  await send('POST /stock-movements', { productId, type: 'OPENING', quantityDelta: '3' })

  const { data: desk } = await send<ExpiryDesk>('GET /expiry-desk?days=30')
  expect(desk).toMatchObject({
    counts: { expired: 1, soon: 1 },
    items: [
      {
        supplierName: 'Medico',
        rows: [
          { productName: 'Tablets', quantityInStock: '48', returnable: true, billNumber: 'M/1' },
        ],
      },
      { rows: [{ productName: 'Syrup', returnable: false }] },
    ],
  })
  expect(desk.items[1]?.supplierId).toBeNull()

  const batchId = desk.items[0]?.rows[0]?.key
  const back = async (...items: object[]) => {
    const { data } = await send<{ items: { debitNoteId?: string; error?: string }[] }>(
      'POST /expiry-desk/return-drafts',
      { items },
    )
    return data.items
  }
  const [draft, ...none] = await back({ batchId, quantity: '18' })
  expect(none).toEqual([])
  // What waits in a draft is not drafted again; the rest goes to the next one who brought some.
  expect(await back({ batchId, quantity: '20' }, { batchId }, { productId })).toEqual([
    { debitNoteId: expect.any(String) },
    { debitNoteId: expect.any(String) },
    { error: 'No purchase bill is left on which Syrup can go back.' },
  ])
  // After the first 18, 30 of the 48 were free. The two requests above used them up, so nothing is
  // left to draft.
  expect(await back({ batchId })).toEqual([{ error: 'The return of Tablets is drafted already.' }])
  await send(`POST /debit-notes/${draft?.debitNoteId}/issue`, {})
  // Only the issued draft of 18 has left stock: 48 - 18 = 30, in thousandths. The other drafts
  // still wait and take nothing off.
  expect(onHandOf(shop, tablets)).toBe(30_000)
})

test('all that goes back to one distributor is on one note, for what its bills say', async () => {
  const { make, send, shop } = testShop('pharmacy', '2026-12-22T06:00:00Z')
  const medicine = { hsnCode: '3004', tracksBatches: true }
  const productId = (await make('/products', { name: 'Tablets', ...medicine })).id
  const contactId = (await make('/contacts', { displayName: 'Medico', type: 'VENDOR' })).id
  // Each line brings 5 tablets without GST, so a batch is worth 5 times its cost: 150.00, 160.00
  // and 150.00, or 460.00 in all.
  const buy = async (billNumber: string, batches: readonly [string, number][]) => {
    const { id } = await make('/purchases/bills', {
      billDate: '2026-12-20',
      billNumber,
      contactId,
      vendorName: 'Medico',
      lines: batches.map(([batchNo, unitCostPaise]) => ({
        productId,
        description: 'Tablets',
        quantity: '5',
        batchNo,
        unitCostPaise,
        batchExpDate: '2026-12-10',
        gstRateBps: 0,
      })),
    })
    await send(`POST /purchases/bills/${id}/receive`, {})
    return id
  }
  const first = await buy('M/1', [
    ['A1', 30_00],
    ['A2', 32_00],
  ])
  await buy('M/2', [['A3', 30_00]])
  const { data: desk } = await send<ExpiryDesk>('GET /expiry-desk?days=30')
  const rows = desk.items[0]?.rows ?? []
  expect(
    rows.map(({ valuePaise }) => valuePaise).toSorted((a, b) => Number(a) - Number(b)),
  ).toEqual([150_00, 150_00, 160_00])

  const items = rows.map(({ key: batchId }) => ({ batchId }))
  const made = await send<{ items: { debitNoteId: string }[] }>('POST /expiry-desk/return-drafts', {
    items,
  })
  // Each item answers with the id of its note. The set folds equal ids into one, so an empty
  // `others` proves that both bills share a note.
  const [id, ...others] = new Set(made.data.items.map(({ debitNoteId }) => debitNoteId))
  expect(others).toEqual([])
  const notes = async (of = '') =>
    (await send<{ debitNotes: PurchaseDebitNote[] }>(`GET /debit-notes${of}`)).data.debitNotes
  const batches = ['A1', 'A2', 'A3'].map((batchNo) => expect.objectContaining({ batchNo }))
  const whole = { totalPaise: 460_00, rows: expect.arrayContaining(batches) }
  expect(await notes()).toMatchObject([{ id, status: 'DRAFT', ...whole }])
  // Asking by one bill still gives the whole note with all three batches, not only the part that
  // falls on M/1.
  expect(await notes(`?purchaseBillId=${first}`)).toMatchObject([whole])

  await send(`POST /debit-notes/${id}/issue`, {})
  const [note, ...rest] = await notes('?status=ISSUED')
  expect([note, rest, onHandOf(shop, productId)]).toMatchObject([whole, [], 0])
  expect(creditClaims(shop, true).items).toMatchObject([
    { debitNoteId: id, debitNoteNumber: note?.debitNoteNumber, totalPaise: 460_00 },
  ])
  const [entry, ...more] = vouchersOf(shop, ALL_DAYS).filter(({ type }) => type === 'debit-note')
  expect([entry?.amountPaise, more]).toEqual([460_00, []])
  // What the distributor doesn't allow is owed on each of its bills.
  const owed = async () =>
    (await send<{ items: { payablePaise: number }[] }>('GET /purchases/bills')).data.items.map(
      ({ payablePaise }) => payablePaise,
    )
  await send(`POST /debit-notes/${id}/allowed`, { amountPaise: 414_00 })
  // 414.00 of 460.00 is 90%, so 46.00 is not allowed and is shared out by what each bill has on
  // the note: 10% of 150.00 is 15.00, and 10% of 310.00 is 31.00.
  expect((await owed()).toSorted((a, b) => a - b)).toEqual([15_00, 31_00])
  await send(`POST /debit-notes/${id}/cancel`, {}, { 'X-Edit-Reason': 'Kept%20it' })
  // Cancelling brings all 15 tablets back and makes both bills payable in full again, even after a
  // sum was allowed.
  expect([await notes('?status=ISSUED'), onHandOf(shop, productId)]).toEqual([[], 15_000])
  expect((await owed()).toSorted((a, b) => a - b)).toEqual([150_00, 310_00])
})

test('a draft on a purchase that was taken back does not keep its goods from going back on the right one', async () => {
  const { make, send } = testShop('pharmacy', '2026-12-22T06:00:00Z')
  const productId = (await make('/products', { name: 'Tablets', hsnCode: '3004' })).id
  const goods = { productId, description: 'Tablets', quantity: '10', unitCostPaise: 50_00 }
  const buy = async () => {
    const lines = [{ ...goods, gstRateBps: 500, batchNo: 'A1', batchExpDate: '2027-01-10' }]
    const bill = { billDate: '2026-12-20', vendorName: 'Medico', lines }
    const { id } = await make('/purchases/bills', bill)
    await send(`POST /purchases/bills/${id}/receive`, {})
    return id
  }
  // Fetches the desk anew each time, as `drafted` and `returnable` change with the drafts and
  // bills behind the row.
  const rowNow = async () =>
    (await send<ExpiryDesk>('GET /expiry-desk?days=30')).data.items[0]?.rows[0]
  const wrong = await buy()
  await send('POST /expiry-desk/return-drafts', { items: [{ batchId: (await rowNow())?.key }] })
  // No quantity was given, so the whole batch is drafted and nothing is left to return.
  expect(await rowNow()).toMatchObject({ drafted: true, returnable: false })
  await send(`DELETE /purchases/bills/${wrong}`, undefined, { 'X-Edit-Reason': 'Typed%20twice' })
  // The same batch number, date and quantity come in again, so a draft matched on these alone
  // would still block the row.
  await buy()
  expect(await rowNow()).toMatchObject({ drafted: false, returnable: true })
})

test('one number with and without its date: what was picked goes back, and no draft waits for ever', async () => {
  const { make, send } = testShop('pharmacy', '2026-12-22T06:00:00Z')
  const productId = (await make('/products', { name: 'Tablets', hsnCode: '3004' })).id
  const goods = { productId, description: 'Tablets', unitCostPaise: 50_00, gstRateBps: 500 }
  const buy = async (quantity: string, batchExpDate: string | null) => {
    const lines = [{ ...goods, quantity, batchNo: 'A1', batchExpDate }]
    const bill = { billDate: '2026-12-20', vendorName: 'Medico', lines }
    const { id } = await make('/purchases/bills', bill)
    await send(`POST /purchases/bills/${id}/receive`, {})
    // The bill is read back because the debit note below needs the id of its line.
    return (await send<{ id: string; lines: { id: string }[] }>(`GET /purchases/bills/${id}`)).data
  }
  const stock = async () => {
    type Batches = { items: { quantityInStock: string }[] }
    const { data } = await send<Batches>(`GET /inventory/batches?productId=${productId}`)
    return data.items.map(({ quantityInStock }) => quantityInStock)
  }
  const undated = await buy('40', null)
  await buy('3', '2027-01-10')
  const torn = await make('/debit-notes', {
    originalPurchaseBillId: undated.id,
    purchaseBillLineId: undated.lines[0]?.id,
    quantity: '8',
    reason: 'Torn',
  })
  expect((await send(`POST /debit-notes/${torn.id}/issue`, {})).error).toBeUndefined()
  // The 8 torn came off the undated batch only, 40 - 8 = 32, though the dated one has the same
  // number.
  expect(await stock()).toEqual(['3', '32'])

  // Read before the next purchase, so the key picked here must go on pointing to the dated batch.
  const { data: desk } = await send<ExpiryDesk>('GET /expiry-desk?days=30')
  // The newest bill that could have brought them does not tell the date.
  await buy('5', null)
  const items = [{ batchId: desk.items[0]?.rows[0]?.key }]
  const { data } = await send<{ items: { debitNoteId: string }[] }>(
    'POST /expiry-desk/return-drafts',
    { items },
  )
  await send(`POST /debit-notes/${data.items[0]?.debitNoteId}/issue`, {})
  // All 3 of the dated batch went back, and the undated one keeps its 32 + 5 = 37.
  expect(await stock()).toEqual(['0', '37'])
})
