/*
 * Checks the spare-parts trade of a vehicle shop through its routes: warranty claims against
 * suppliers, old batteries taken in exchange, the scrap register and the list of vehicles parts
 * are tagged to. openShop gives each test a fresh shop and helpers that buy, sell and read
 * balances. A test then drives one piece through bills, notes and registers and compares what the
 * separate books say about it, since the same battery or claim can be reached by several ways and
 * must count once.
 */
import { expect, test } from 'vitest'
import type { ScrapBook, WarrantyClaim } from '#/desks/vehicles/client'
import { billVehicle } from '#/desks/vehicles/rules/billVehicle'
import { fitTag, parseFitTag } from '#/desks/vehicles/rules/fitTag'
import { type VehicleEntry, vehiclesWith } from '#/desks/vehicles/rules/vehicleList'
import type { OldItemList } from '#/desks/vehicles/oldItems/client'
import type { FoundSerial } from '#/masters/stock/inventory/client'
import type { Bill } from '#server/core/bills/bills'
import { balancesAt } from '#server/core/books/books'
import { stockAtCost } from '#server/core/figures/costs'
import { payments } from '#server/core/payments/payments'
import { leftOf } from '#server/core/purchases/takeIn'
import { testShop } from '#server/demo/testShop'

/**
 * Serves as the date of bills and entries and, with a time added, as the clock of the shop, so
 * that everything happens on one day.
 */
const DAY = '2026-11-14'

/**
 * Opens a shop and returns its server together with helpers bound to it. The helpers work on the
 * same books, so amounts add up over the steps of a test.
 */
function openShop() {
  const server = testShop('automobile', `${DAY}T06:00:00Z`)
  const { make, send, shop } = server
  // No GST and a price of 4,000, so a bill for one battery comes to exactly 4,000 unless a test
  // passes something else in more.
  const battery = (more: object = {}) =>
    make('/products', {
      name: 'Battery 35Ah',
      hsnCode: '8507',
      defaultGstRateBps: 0,
      sellingPricePaise: 4_000_00,
      ...more,
    })
  // Makes a bill for one piece to a new contact named Kiran and issues it. The fields in line
  // belong to the bill's line, while tradeFields belong to the whole bill; the line may carry
  // tradeFields of its own.
  const sell = async (productId: string, line: object = {}, tradeFields: object = {}) => {
    const buyer = await make('/contacts', { displayName: 'Kiran' })
    const bill = await make('/invoices', {
      contactId: buyer.id,
      invoiceDate: `${DAY}T06:00:00Z`,
      lines: [{ productId, quantity: '1', ...line }],
      tradeFields,
    })
    return make(`/invoices/${bill.id}/issue`, {})
  }
  /** One piece with the number EX100, from a supplier who is owed for it. */
  const bring = async (productId: string) => {
    const supplier = await make('/contacts', { displayName: 'Exo Batteries', type: 'VENDOR' })
    const line = { productId, description: 'Battery', quantity: '1', unitCostPaise: 3_000_00 }
    const bought = await make('/purchases/bills', {
      vendorName: 'Exo Batteries',
      contactId: supplier.id,
      billNumber: '7',
      billDate: DAY,
      lines: [{ ...line, hsnCode: '8507', gstRateBps: 0 }],
    })
    // Lines are counted from 1 here, so this puts the serial number on the first and only line.
    const serials = [{ lineNumber: 1, serials: ['EX100'] }]
    await make(`/purchases/bills/${bought.id}/receive`, { serials })
    return supplier
  }
  // Gives undefined when the account is not among the balances, which differs from 0. Sales and
  // what is owed to suppliers come out negative, money and costs positive.
  const balance = (account: string) =>
    balancesAt(shop, DAY).find((one) => one.account === account)?.paise
  const owed = async (id: string) => (await send<Bill>(`GET /invoices/${id}`)).data.balanceDuePaise
  return { ...server, battery, bring, sell, balance, owed }
}

test('a failed battery: found with its warranty, claimed once, and owed by the supplier', async () => {
  const { make, send, battery, bring, sell, balance } = openShop()
  const { id: productId } = await battery({
    tracksSerials: true,
    autoPart: { partNo: 'B35', warrantyMonths: 24 },
  })
  const supplier = await bring(productId)
  const tradeFields = { warrantyTill: '2027-05-14' }
  // The warranty date goes into the line, not the bill, and the lookup below has to return it from
  // there.
  await sell(productId, { serialNumbers: ['EX100'], tradeFields })

  // The first letters are enough: EX1 finds EX100.
  const { data: found } = await send<{ items: FoundSerial[] }>(
    'GET /inventory/serials/lookup?q=EX1',
  )
  expect(found.items).toMatchObject([
    {
      productId,
      soldAt: `${DAY}T06:00:00Z`,
      product: { warrantyMonths: 24 },
      line: { tradeFields },
    },
  ])

  const claim = { serialNo: 'EX100', productId }
  const { id } = await make('/auto/claims', claim)
  const { data: sent } = await send<{ items: WarrantyClaim[] }>('GET /auto/claims')
  // The claim named no supplier. It was found through the purchase on which the number EX100 came
  // in.
  expect(sent.items).toMatchObject([{ supplierContactId: supplier.id }])
  // The same piece cannot be claimed a second time while this claim stands.
  expect((await send('POST /auto/claims', claim)).status).toBe(409)
  const { data: drafted } = await send<{ debitNoteId: string }>(
    `POST /auto/claims/${id}/debit-note`,
    {},
  )
  // Asking again for the debit note answers with the same draft, so the supplier is not charged
  // twice.
  expect((await send(`POST /auto/claims/${id}/debit-note`, {})).data).toEqual(drafted)
  expect((await make(`/debit-notes/${drafted.debitNoteId}/issue`, {})).id).toBe(drafted.debitNoteId)
  // The purchase left 3,000 owed to the supplier, and the issued debit note for one piece takes
  // off the same 3,000.
  expect(balance('payables')).toBe(0)

  await send(`PATCH /auto/claims/${id}`, { status: 'CREDITED', creditPaise: 3_000_00, notes: '' })
  const { data } = await send<{ items: WarrantyClaim[] }>('GET /auto/claims?status=CREDITED')
  // The empty notes that were sent come back as null.
  expect(data.items).toMatchObject([{ creditPaise: 3_000_00, notes: null }])
})

test('an old battery comes off its bill once, and the books take it in at that', async () => {
  const { make, send, battery, sell, balance, owed } = openShop()
  const bill = await sell((await battery()).id)
  const entry = {
    direction: 'IN',
    kind: 'BATTERY',
    quantity: 1,
    valuePaise: 800_00,
    entryDate: DAY,
    weightGrams: 12_500,
    invoiceId: bill.id,
  }
  const { id } = await make('/auto/scrap', entry)
  // Three go out although one came in. The register takes that and goes below zero, and invoiceId
  // is overwritten so that this entry belongs to no bill.
  await make('/auto/scrap', { ...entry, direction: 'OUT', quantity: 3, invoiceId: undefined })
  expect((await send(`POST /auto/scrap/${id}/apply-to-bill`, {})).status).toBe(200)
  // 4,000 less the 800 allowed for the old battery.
  expect(await owed(bill.id)).toBe(3_200_00)
  // No cash has moved, so money stays at 0, and the 800 is booked as cost of goods. Sales stay at
  // the full 4,000, since the battery is a way of paying and no discount.
  expect([balance('money'), balance('costOfGoods'), balance('sales')]).toEqual([
    0, 800_00, -4_000_00,
  ])
  // Once it has paid for the bill, the entry can neither be applied again nor be deleted.
  expect((await send(`POST /auto/scrap/${id}/apply-to-bill`, {})).status).toBe(409)
  expect((await send(`DELETE /auto/scrap/${id}`)).status).toBe(409)
  // 1 in and 3 out leave -2. The weight is that of the entry and is not multiplied by the
  // quantity: 12,500 in and 12,500 out make 0. The two empty objects stand for the other kinds,
  // whatever they hold.
  expect((await send<ScrapBook>('GET /auto/scrap')).data).toMatchObject({
    onHand: [{ kind: 'BATTERY', quantity: -2, weightGrams: 0 }, {}, {}],
    byParty: [{ name: 'Kiran', qty: 1, valuePaise: 800_00, appliedPaise: 800_00 }],
    totals: { inQty: 1, outQty: 3 },
  })
})

test('an old battery pays its own customer’s part of a bill, and no insurer’s', async () => {
  const { make, send, battery, owed } = openShop()
  const { id: contactId } = await make('/contacts', { displayName: 'Kiran' })
  const lines = [{ productId: (await battery()).id, quantity: '1' }]
  // The insurer bears 2,900 of the 4,000, which leaves 1,100 for the customer.
  const claim = { claimType: 'CASHLESS', insurerSharePaise: 2_900_00 }
  const job = { contactId, itemName: 'Swift', problem: 'Hit', lines, ...claim }
  const { id: jobId } = await make('/job-orders', job)
  const { data } = await send<{ invoiceId: string }>(
    `POST /job-orders/${jobId}/convert-to-invoice`,
    {},
  )
  const { invoiceId } = data
  await make(`/invoices/${invoiceId}/issue`, {})
  const taken = { direction: 'IN', kind: 'BATTERY', quantity: 1, entryDate: DAY, invoiceId }
  const apply = async (valuePaise: number) => {
    const { id } = await make('/auto/scrap', { ...taken, valuePaise })
    return (await send(`POST /auto/scrap/${id}/apply-to-bill`, {})).status
  }
  // Of 4,000 the customer owes 1,100.
  expect([await apply(1_250_00), await owed(invoiceId)]).toEqual([200, 2_900_00])
  // The battery of 1,250 paid just the 1,100 and left the insurer's 2,900 alone. Nothing of the
  // customer's part is left now, so a second battery is refused and the amount owed does not
  // change.
  expect([await apply(400_00), await owed(invoiceId)]).toEqual([409, 2_900_00])
})

test('whatever becomes of the payment for an old battery, no money is left that nobody has', async () => {
  const { make, send, shop, battery, sell, balance, owed } = openShop()
  const { id: productId } = await battery()
  // Sells a battery, takes an old one in and applies it to the bill. The payment is not in the
  // answer, so the newest one in the shop is taken for it; nothing else may be paid in between.
  const paidWith = async (valuePaise: number) => {
    const { id: invoiceId } = await sell(productId)
    const taken = { direction: 'IN', kind: 'BATTERY', quantity: 1, entryDate: DAY, valuePaise }
    const { id } = await make('/auto/scrap', { ...taken, invoiceId })
    await make(`/auto/scrap/${id}/apply-to-bill`, {})
    const [payment] = payments(shop).list({ newestFirst: true })
    return { invoiceId, payment: `/payments/${payment?.id}` }
  }
  // The balances are those of the whole shop, so what one case leaves behind is still in the
  // figures of the next.
  const books = () => [balance('money'), balance('costOfGoods')]

  const first = await paidWith(850_00)
  await make(`${first.payment}/refund`, { amountPaise: 850_00, reason: 'Took it home again' })
  // The refund undoes it all: the bill is owed in full again, and neither money nor cost keeps any
  // of the 850.
  expect([await owed(first.invoiceId), ...books()]).toEqual([4_000_00, 0, 0])

  // It was cash after all.
  const second = await paidWith(850_00)
  await send(`PATCH ${second.payment}`, { source: 'CASH' }, { 'X-Edit-Reason': 'Typed wrong' })
  // As cash, the 850 moves from cost of goods to money, and the bill still has 4,000 - 850 = 3,150
  // to pay.
  expect([await owed(second.invoiceId), ...books()]).toEqual([3_150_00, 850_00, 0])

  // The bill names it later, at what was agreed.
  const third = await paidWith(850_00)
  const old = { tradeFields: { oldModel: 'Exo 35Ah', oldItemPaise: 600_00 } }
  await send(`PATCH /invoices/${third.invoiceId}`, old, { 'X-Edit-Reason': 'Forgotten' })
  // The old item on the bill is worth 600 and takes the place of the 850 that was applied, so
  // 3,400 is owed and the cost is 600. The 850 in money is still the cash of the second case.
  expect([await owed(third.invoiceId), ...books()]).toEqual([3_400_00, 850_00, 600_00])
})

test('an old battery that stands on its bill pays there, also once it was sold on', async () => {
  const { make, send, battery, sell } = openShop()
  // Passed as the third argument of sell, so the old battery stands on the bill itself, where its
  // 850 already counts.
  const old = { oldModel: 'Exo 35Ah', oldItemRs: '850', oldItemPaise: 850_00 }
  const { id: invoiceId } = await sell((await battery()).id, {}, old)
  const taken = { direction: 'IN', kind: 'BATTERY', quantity: 1, valuePaise: 850_00 }
  const { id } = await make('/auto/scrap', { ...taken, entryDate: DAY, invoiceId })
  const apply = async () => (await send(`POST /auto/scrap/${id}/apply-to-bill`, {})).details?.code
  // The scrap entry for the same bill must not pay a second time.
  expect(await apply()).toBe('OLD_ITEM_ON_BILL')
  const sold = { status: 'SOLD', soldForRs: '900' }
  // The list of old items names an item by the id of its bill with old- in front.
  expect((await send(`PATCH /old-items/old-${invoiceId}`, sold)).status).toBe(200)
  // Having been sold on does not take the battery off the bill, so the refusal stays the same.
  expect(await apply()).toBe('OLD_ITEM_ON_BILL')
})

test('an old battery is in hand in both registers, and goes to the recycler in both', async () => {
  const { make, send, shop, battery, sell } = openShop()
  const { id: productId } = await battery()
  const taken: string[] = []
  // Two bills with old batteries worth 650 and 900. Each is also settled by a payment from the
  // source OTHER for the same amount. The ids are kept in order, the 650 first.
  for (const paise of [650_00, 900_00]) {
    const { id } = await sell(productId, {}, { oldModel: 'Old 35Ah', oldItemPaise: paise })
    const exchange = { source: 'OTHER', reference: 'Exchange', amountPaise: paise }
    const payment = await make('/payments', exchange)
    const allocations = [{ invoiceId: id, amountPaise: paise }]
    await make(`/payments/${payment.id}/allocate`, { allocations })
    taken.push(id)
  }
  // Reads the count in the scrap register, the count among the old items and the value of the
  // stock at cost, which have to move together.
  const inHand = async () => {
    const { onHand } = (await send<ScrapBook>('GET /auto/scrap')).data
    const { summary } = (await send<OldItemList>('GET /old-items')).data
    return [onHand[0]?.quantity, summary[0]?.heldCount, stockAtCost(shop, DAY)]
  }
  // Two batteries in both registers, worth 650 + 900 = 1,550.
  expect(await inHand()).toEqual([2, 2, 1_550_00])
  const entry = { kind: 'BATTERY', quantity: 1, valuePaise: 0, entryDate: DAY }
  // Typed here, too, it is the same battery.
  await make('/auto/scrap', { ...entry, direction: 'IN', invoiceId: taken[0] })
  expect(await inHand()).toEqual([2, 2, 1_550_00])
  const sent = await make('/auto/scrap', { ...entry, direction: 'OUT', valuePaise: 700_00 })
  // Sending one out takes the first that came, the one of 650, and leaves 900. The 700 it fetched
  // plays no part in the value of the stock.
  expect(await inHand()).toEqual([1, 1, 900_00])
  await send(`DELETE /auto/scrap/${sent.id}`)
  // Deleting the entry brings the battery back in both registers and at its old value.
  expect(await inHand()).toEqual([2, 2, 1_550_00])
  await send(`PATCH /old-items/old-${taken[1]}`, { status: 'SOLD' })
  // This time the second battery is named and leaves, so the one of 650 remains. It works in the
  // other direction, too: a sale among the old items lowers the scrap register.
  expect(await inHand()).toEqual([1, 1, 650_00])
  // What comes with a new vehicle is a vehicle.
  await sell(productId, { tradeFields: { vChassisNo: 'ME4JF50' } }, { oldItemPaise: 40_000_00 })
  // The old vehicle adds one to the old items and nothing to the scrap batteries. The value of the
  // stock is cut off and not compared.
  expect((await inHand()).slice(0, 2)).toEqual([1, 2])
})

test('an old battery whose bill is cancelled after it was recycled is missing in neither register', async () => {
  const { make, send, battery, sell } = openShop()
  const { id: productId } = await battery()
  const old = { oldModel: 'Old 35Ah', oldItemPaise: 700_00 }
  const first = await sell(productId, {}, old)
  await sell(productId, {}, old)
  const entry = { kind: 'BATTERY', direction: 'OUT', quantity: 1, valuePaise: 0, entryDate: DAY }
  await make('/auto/scrap', entry)
  // The scrap entry has already sent out one battery, and the cancelled bill now takes its own
  // away.
  await make(`/invoices/${first.id}/cancel`, { reason: 'Wrong customer' })
  const { onHand } = (await send<ScrapBook>('GET /auto/scrap')).data
  const { summary } = (await send<OldItemList>('GET /old-items')).data
  // Two came, one went out, and one bill is void. Counting both losses would give 0, but it is the
  // same battery, so the one from the second bill is still in hand.
  expect([onHand[0]?.quantity, summary[0]?.heldCount]).toEqual([1, 1])
})

test('a failed part of a box is owed as one piece, and once, whatever became of its claim', async () => {
  const { make, send, battery, balance } = openShop()
  const { id: productId } = await battery()
  const supplier = await make('/contacts', { displayName: 'Exo Batteries', type: 'VENDOR' })
  // Buys from the one supplier and receives the goods. The line comes last, so a purchase can set
  // its own unit and factor.
  const buy = async (billNumber: string, line: object) => {
    const bill = await make('/purchases/bills', {
      vendorName: 'Exo Batteries',
      contactId: supplier.id,
      billNumber,
      billDate: DAY,
      lines: [{ productId, description: 'Battery', hsnCode: '8507', gstRateBps: 0, ...line }],
    })
    await make(`/purchases/bills/${bill.id}/receive`, {})
  }
  // Two boxes of 10 at 30,000 each: one piece costs 3,000, and 60,000 is owed. The single battery
  // on the next bill brings that to 63,000.
  await buy('1', { quantity: '2', unit: 'BOX', unitFactor: '10', unitCostPaise: 30_000_00 })
  await buy('2', { quantity: '1', unitCostPaise: 3_000_00 })

  // Claims a piece, issues the debit note for it and deletes the claim, but hands back the id of
  // the note, which outlives the claim.
  const claim = async (serialNo: string) => {
    const { id } = await make('/auto/claims', { serialNo, productId })
    const { data } = await send<{ debitNoteId: string }>(`POST /auto/claims/${id}/debit-note`, {})
    await make(`/debit-notes/${data.debitNoteId}/issue`, {})
    await send(`DELETE /auto/claims/${id}`)
    return data.debitNoteId
  }
  const first = await claim('EX1')
  // The first claim is gone, yet the same number leads to the same debit note, so a deleted claim
  // opens no way to a second credit.
  expect(await claim('EX1')).toBe(first)
  // 63,000 less one piece of 3,000, although EX1 was claimed twice.
  expect(balance('payables')).toBe(-60_000_00)
  // Nothing can go back on the last bill any more.
  await claim('EX2')
  // The debit note falls on the bill with the boxes now, and takes off 3,000 for a piece and not
  // 30,000 for a box.
  expect(balance('payables')).toBe(-57_000_00)
})

test('makes with names in another script are told apart, and parts can be tagged to them', async () => {
  const { make, send } = openShop()
  // The model is filed under the slug that the server made for its make. If both names gave the
  // same slug, the two makes and their models could not be told apart.
  for (const name of ['ફોર્સ', 'આઇશર']) {
    const sent = { level: 'MAKE', name }
    const { slug } = (await send<VehicleEntry>('POST /auto/vehicle-list', sent)).data
    await make('/auto/vehicle-list', { level: 'MODEL', name: `${name} ૨૦૦`, make: slug })
  }
  const { items } = (await send<{ items: VehicleEntry[] }>('GET /auto/vehicle-list')).data
  const all = vehiclesWith(items)
  // Looks up the make and the model by the names as they would stand on a bill, and gives back ids
  // from the list.
  const found = billVehicle(all, 'આઇશર', 'આઇશર ૨૦૦')
  // An empty id is in place of one that was not found; no entry has it, so the line below fails
  // then.
  const [make2, model] = [found?.makes[0] ?? '', found?.models?.[0] ?? '']
  expect(all.find(({ id }) => id === make2)?.name).toBe('આઇશર')
  // A tag is written and read back, and both ids have to survive that unchanged.
  expect(parseFitTag(fitTag(make2, model))).toMatchObject({ make: make2, model })
})

test.each(['the buyer', 'the supplier'])(
  'a failed part that %s is credited for first lies on no shelf in the end',
  async (first) => {
    const { make, send, shop, battery, sell } = openShop()
    const { id: productId } = await battery({ tracksSerials: true })
    const line = { productId, description: 'Battery', quantity: '1', unitCostPaise: 3_000_00 }
    const bought = await make('/purchases/bills', {
      vendorName: 'Exo Batteries',
      billNumber: '7',
      billDate: DAY,
      lines: [{ ...line, hsnCode: '8507', gstRateBps: 0 }],
    })
    const serials = [{ lineNumber: 1, serials: ['EX100'] }]
    await make(`/purchases/bills/${bought.id}/receive`, { serials })
    const { id: originalInvoiceId } = await sell(productId, { serialNumbers: ['EX100'] })
    const { lines } = (await send<Bill>(`GET /invoices/${originalInvoiceId}`)).data
    // The claim and both notes are prepared before either note is issued, so the two runs differ
    // in the order of issuing alone.
    const claim = await make('/auto/claims', { serialNo: 'EX100', productId })
    const { data } = await send<{ debitNoteId: string }>(
      `POST /auto/claims/${claim.id}/debit-note`,
      {},
    )
    const creditNote = await make('/credit-notes', {
      originalInvoiceId,
      reason: 'Goods returned',
      lines: [{ originalInvoiceLineId: lines[0]?.id, quantity: '1', serialNumbers: ['EX100'] }],
    })
    const notes = [`/credit-notes/${creditNote.id}`, `/debit-notes/${data.debitNoteId}`]
    // toReversed gives a new array and leaves notes as it was. The credit note brings the piece
    // back into stock, the debit note takes it out to the supplier.
    for (const note of first === 'the buyer' ? notes : notes.toReversed()) {
      await make(`${note}/issue`, {})
    }
    // Bought, sold, returned and sent back: 1 - 1 + 1 - 1 = 0. In the other order the sum has to
    // be the same.
    expect(leftOf(shop, productId, {})).toBe(0)
    const found = await send<{ items: FoundSerial[] }>('GET /inventory/serials/lookup?q=EX100')
    expect(found.data.items[0]?.status).not.toBe('IN_STOCK')
  },
)

test('what a maker gave for a failed part is found by its own number when it fails, too', async () => {
  const { make, send, shop, battery, bring, sell } = openShop()
  const { id: productId } = await battery({ tracksSerials: true })
  const supplier = await bring(productId)
  await sell(productId, { serialNumbers: ['EX100'] })
  const find = async (number: string) =>
    (await send<{ items: FoundSerial[] }>(`GET /inventory/serials/lookup?q=${number}`)).data.items
  // Claims a part and closes the claim with the number of the part the maker gave for it. No sale
  // is made for the new number.
  const replace = async (serialNo: string, replacementSerialNo: string) => {
    const { id } = await make('/auto/claims', { serialNo, productId })
    await send(`PATCH /auto/claims/${id}`, { status: 'REPLACED', replacementSerialNo })
  }
  await replace('EX100', 'RPL200')
  // The replacement fails in turn, so RPL300 leads back to EX100 over two claims.
  await replace('RPL200', 'RPL300')
  const sold = { productId, soldAt: `${DAY}T06:00:00Z`, status: 'SOLD' }
  // Small letters find numbers in capitals. Both replacements count as sold at the time of the
  // first sale, because they took the place of the part that was sold then.
  expect(await find('rpl')).toMatchObject([
    { ...sold, serialNo: 'RPL200' },
    { ...sold, serialNo: 'RPL300' },
  ])
  const { id } = await make('/auto/claims', { serialNo: 'RPL300', productId })
  // The two earlier claims are REPLACED by now, so SENT leaves just the new one.
  const { data: claims } = await send<{ items: WarrantyClaim[] }>('GET /auto/claims?status=SENT')
  // RPL300 was on no purchase; its supplier is the one who delivered EX100.
  expect(claims.items).toMatchObject([{ supplierContactId: supplier.id }])
  const { data } = await send<{ debitNoteId: string }>(`POST /auto/claims/${id}/debit-note`, {})
  await make(`/debit-notes/${data.debitNoteId}/issue`, {})
  // One piece came in and one was sold. The replacements and the debit note for the last of them
  // must not push the stock below 0 or add to it.
  expect(leftOf(shop, productId, {})).toBe(0)

  // The first part may have been sold before anybody took it in.
  await sell(productId, { serialNumbers: ['EX700'] })
  await replace('EX700', 'NEW800')
  // EX700 was on no purchase, but its sale is enough for the replacement to be found, by the first
  // letters of its number.
  expect(await find('new8')).toMatchObject([{ ...sold, serialNo: 'NEW800' }])
})
