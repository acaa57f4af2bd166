/*
 * Checks how phones and the shop stay in step: pulling changes page by page with a cursor, and
 * settling edits that crossed. Each pull hands its nextCursor to the next request, so a lost or
 * repeated row shows in the ids gathered. An edit can carry the version it started from in
 * X-Base-Version; where it replaces another phone's change, a conflict opens, and keepServer puts
 * the replaced value back.
 */
import { expect, test } from 'vitest'
import type { Conflict } from '../core/changes/edits'
import type { Contact } from '../core/parties/parties'
import { testShop } from '../demo/testShop'
import type { Saved } from '../frame/records'

interface Made {
  id: string
  updatedAt: string
}

interface Changes {
  changes: Record<string, { id: string }[]>
  nextCursor: { since: string; sinceId: string | null }
  hasMore: boolean
}

test('a pull misses nothing and repeats nothing, also when the clock is set back', async () => {
  const { send, make, clock } = testShop()
  const pull = async (cursor: Changes['nextCursor']) => {
    const { data } = await send<Changes>(
      `GET /sync/changes?since=${cursor.since}&sinceId=${cursor.sinceId ?? ''}`,
    )
    return { ...data, ids: Object.values(data.changes).flatMap((rows) => rows.map(({ id }) => id)) }
  }
  const made: string[] = []
  // One more than a page of 500 holds, so the last row must come on a second page.
  for (let n = 0; n < 501; n++) made.push((await make('/contacts', { displayName: `P${n}` })).id)
  const first = await pull({ since: '1970-01-01T00:00:00.000Z', sinceId: null })
  const second = await pull(first.nextCursor)
  expect([first.ids.length, first.hasMore, second.ids.length, second.hasMore]).toEqual([
    500,
    true,
    1,
    false,
  ])
  // The newest contact comes first, and the two pages join without a gap or a repeat.
  expect([...first.ids, ...second.ids]).toEqual(made.toReversed())

  // An hour back, so by the clock the soap is older than what was pulled. It must still come after
  // the cursor, and just once.
  clock.now -= 3_600_000
  const late = await make('/products', { name: 'Soap' })
  const third = await pull(second.nextCursor)
  expect(third.ids).toEqual([late.id])
  expect((await pull(third.nextCursor)).ids).toEqual([])
})

test('a new phone gets its items before old bills, and what changes meanwhile after them', async () => {
  const { send, make, shop } = testShop()
  const soap = await make('/products', { name: 'Soap', sellingPricePaise: 10_00 })
  const asha = await make('/contacts', { displayName: 'Asha' })
  const paid: string[] = []
  // Added straight to the records, after the soap and the contact, and more than two pages of 500
  // hold.
  for (let n = 0; n < 1100; n++) paid.push(shop.records('payment').add({ amountPaise: n }).id)
  await send(`PATCH /products/${soap.id}`, { sellingPricePaise: 12_00 })

  let cursor: Changes['nextCursor'] = { since: '1970-01-01T00:00:00.000Z', sinceId: null }
  const pages: (Changes & { arrived: string[] })[] = []
  do {
    const after = `since=${cursor.since}&sinceId=${encodeURIComponent(cursor.sinceId ?? '')}`
    const { data } = await send<Changes & { arrived: string[] }>(`GET /sync/changes?${after}`)
    pages.push(data)
    cursor = data.nextCursor
    // Between the first page and the second, the soap gets a new price and the oldest payment
    // changes. That payment has not been pulled yet, so it must come once, at the end, and not in
    // its old place as well.
    if (pages.length === 1) {
      await send(`PATCH /products/${soap.id}`, { sellingPricePaise: 15_00 })
      shop.records('payment').change(paid[0]!, { amountPaise: 1 })
    }
  } while (pages.at(-1)?.hasMore)
  const [first, ...later] = pages
  expect(first).toMatchObject({
    arrived: expect.arrayContaining(['products', 'contacts']),
    changes: { products: [{ sellingPricePaise: 12_00 }], contacts: [{ id: asha.id }] },
  })
  expect(first?.changes['payments']?.[0]?.id).toBe(paid.at(-1))
  // By this moment edits are compared: nothing is seen through to it before all was read.
  expect(pages.map(({ nextCursor }) => nextCursor.since.slice(0, 4))).toEqual([
    '1970',
    '1970',
    '2026',
  ])
  expect(later.flatMap(({ changes }) => changes['products'])).toMatchObject([
    { sellingPricePaise: 15_00 },
  ])
  const came = pages.flatMap(({ changes }) => changes['payments'] ?? []).map(({ id }) => id)
  expect(came).toEqual([...paid.slice(1).toReversed(), paid[0]])
})

test('an edit based on an old version is taken, and what it replaced can be put back', async () => {
  const { make, phone, send } = testShop()
  const { id, updatedAt } = await make('/contacts', { displayName: 'Kiran', phone: '1' })
  // Edits start from the first version unless told otherwise, as from a phone that has not heard
  // of later changes.
  const edit = (from: string, changes: object, base = updatedAt) =>
    phone(from)<Saved<Contact>>(`PATCH /contacts/${id}`, changes, { 'X-Base-Version': base })
  const open = async () =>
    (await send<{ conflicts: Saved<Conflict>[] }>('GET /sync/conflicts?resolution=UNRESOLVED')).data
      .conflicts

  // One phone edits twice from the same old version. It replaces its own 1 with 2, which is no
  // conflict.
  await edit('phone-1', { displayName: 'Kiran Patel', phone: '1' })
  await edit('phone-1', { displayName: 'Kiran Patel', phone: '2' })
  expect(await open()).toEqual([])

  // Empty tags, a zero balance and a null PAN replace nothing on a contact that had none, and the
  // name is the one in use.
  await edit('phone-2', { displayName: 'Kiran Patel', tags: [], openingBalancePaise: 0, pan: null })
  expect(await open()).toEqual([])
  await edit('phone-1', { email: 'kiran@example.in' })

  // Kiran Patel came from phone-1, and this edit sets Kiran again. It is taken at once, and the
  // conflict keeps Kiran Patel as the server's side. The number 2 is already in use and replaces
  // nothing.
  const crossed = await edit('phone-2', { displayName: 'Kiran', phone: '2' })
  expect(crossed.data.displayName).toBe('Kiran')
  const [conflict] = await open()
  expect(conflict).toMatchObject({
    entity: 'contact',
    recordId: id,
    versions: { server: { displayName: 'Kiran Patel' }, client: { displayName: 'Kiran' } },
  })

  // Made on the newest version, after the conflict opened. Putting the name back must leave this 3
  // alone, as the check after the resolving shows.
  await edit('phone-1', { phone: '3' }, crossed.data.updatedAt)
  // It tells what is in use today, and nothing once the earlier name is back by hand.
  await send(`PATCH /contacts/${id}`, { displayName: 'Kiranbhai' })
  expect(await open()).toMatchObject([{ versions: { client: { displayName: 'Kiranbhai' } } }])
  await send(`PATCH /contacts/${id}`, { displayName: 'Kiran Patel' })
  expect(await open()).toEqual([])
  // Typing Kiran again brings the conflict back, so the empty list before it did not mean that it
  // was settled.
  await send(`PATCH /contacts/${id}`, { displayName: 'Kiran' })
  expect(await open()).toHaveLength(1)
  const resolve = `POST /sync/conflicts/${conflict?.id}/resolve`
  // Resolving twice, as after a lost answer, must end the same as resolving once.
  await send(resolve, { resolution: 'keepServer' })
  await send(resolve, { resolution: 'keepServer' })
  expect((await send(`GET /contacts/${id}`)).data).toMatchObject({
    displayName: 'Kiran Patel',
    phone: '3',
  })
  expect(await open()).toEqual([])
})

test('no credit, GST on top and nil-rated are answers, also where nothing was said before', async () => {
  const { make, send } = testShop()
  const party = { creditLimitPaise: 0, paymentTermsDays: 0 }
  const item = { priceIncludesTax: false, defaultGstRateBps: 0, purchasePricePaise: 0 }
  for (const [path, name, noughts] of [
    ['/contacts', { displayName: 'Kiran' }, party],
    ['/products', { name: 'Milk', hsnCode: '0401', sellingPricePaise: 30_00 }, item],
  ] as const) {
    const { id } = await make(path, name)
    // One field goes in each request, so every 0 or false must be stored by itself and not be
    // taken for a field left empty.
    for (const [field, value] of Object.entries(noughts)) {
      await send(`PATCH ${path}/${id}`, { [field]: value })
    }
    expect((await send(`GET ${path}/${id}`)).data).toMatchObject(noughts)
  }
})

test('what is put back is followed as what is typed by hand', async () => {
  const { make, phone, send } = testShop('pharmacy')
  const drug = { hsnCode: '3004', sellingPricePaise: 100_00, defaultGstRateBps: 500 }
  const item = await make('/products', { name: 'Crocin', ...drug, priceIncludesTax: false })
  const party = await make('/contacts', { displayName: 'Kiran', stateCode: '27' })
  const lines = [{ productId: item.id, quantity: '1' }]

  /** Two phones change the same, and the earlier one is right. */
  const crossed = async (path: string, from: Made, earlier: object, later: object) => {
    // Both edits start from the same version, so the second replaces the first one's value and
    // opens a conflict. Each conflict is resolved before the next pair crosses, so the first in
    // the list is the one just made.
    const base = { 'X-Base-Version': from.updatedAt }
    await phone('phone-1')(`PATCH ${path}/${from.id}`, earlier, base)
    await phone('phone-2')(`PATCH ${path}/${from.id}`, later, base)
    const { data } = await send<{ conflicts: Saved<Conflict>[] }>(
      'GET /sync/conflicts?resolution=UNRESOLVED',
    )
    return `POST /sync/conflicts/${data.conflicts[0]?.id}/resolve`
  }
  const byBatch = await crossed(
    '/products',
    item,
    { tracksBatches: true },
    { tracksBatches: false },
  )
  // The stock comes in while the item does not track batches. Once tracksBatches is put back,
  // those 10 must stand in a batch.
  await send('POST /stock-movements', { productId: item.id, type: 'OPENING', quantityDelta: '10' })
  await send(byBatch, { resolution: 'keepServer' })
  const { data: batches } = await send(`GET /inventory/batches?productId=${item.id}`)
  expect(batches).toMatchObject({ items: [{ quantityInStock: '10' }] })

  // By the time that ₹105 with GST on top is put back, the item's price has its GST in it.
  const byPrice = await crossed(
    '/products',
    item,
    { sellingPricePaise: 105_00 },
    { sellingPricePaise: 110_00 },
  )
  const inPrice = { sellingPricePaise: 130_00, priceIncludesTax: true }
  await send(`PATCH /products/${item.id}`, inPrice)
  // ₹105 was set as a price without GST. Putting back the number alone would leave it read as one
  // with GST in it, so priceIncludesTax must return to false along with it.
  await send(byPrice, { resolution: 'keepServer' })
  const onTop = { sellingPricePaise: 105_00, priceIncludesTax: false }
  expect((await send(`GET /products/${item.id}`)).data).toMatchObject(onTop)
  // Back to ₹100, so that GST at 500 basis points, or 5%, comes to ₹5 in the sums below.
  await send(`PATCH /products/${item.id}`, { sellingPricePaise: 100_00 })

  const inState = await crossed('/contacts', party, { stateCode: '24' }, { stateCode: '29' })
  const order = await make('/sales-orders', { contactId: party.id, lines })
  const bill = `POST /sales-orders/${order.id}/convert-to-invoice` as const
  const { data: draft } = await send<{ invoiceId: string }>(bill, {})
  const taxes = async () => (await send(`GET /invoices/${draft.invoiceId}`)).data
  // The customer stands in state 29 here, so the draft has ₹5 of IGST. Putting back 24 makes it a
  // sale within the state, and the same ₹5 splits into ₹2.50 CGST and ₹2.50 SGST, though no
  // request touched the draft itself.
  expect(await taxes()).toMatchObject({ igstPaise: 5_00 })
  await send(inState, { resolution: 'keepServer' })
  expect(await taxes()).toMatchObject({ igstPaise: 0, cgstPaise: 2_50, sgstPaise: 2_50 })
})
