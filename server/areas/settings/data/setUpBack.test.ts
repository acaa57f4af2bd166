/*
 * Checks that a shop's records, put into another shop or back into the same one, rebuild what was
 * set up and what was owed. Each test fills a shop, takes its records with recordsOfShop, and
 * passes them to restore inside a transaction. The shop restored into is sometimes bare and
 * sometimes partly typed in again, which shows what is matched, what is added and what is left
 * alone. The order matters: the records are a picture of the moment they were taken, so the
 * setting up has to come before them.
 */
import { expect, test } from 'vitest'
import { SIGN_IN } from '#/sell/till/rules/roleCan'
import { planRestore, restore } from '#server/core/backups/restore'
import { recordsOfShop } from '#server/core/backups/snapshots'
import { type Business, businessOf } from '#server/core/business/business'
import { seriesOf } from '#server/core/documents/numbers'
import { stockAtCost } from '#server/core/figures/costs'
import { preferencesOf, savePreferences } from '#server/core/messages/preferences'
import { toldSchedule } from '#server/core/backups/schedule'
import { consentOn, setConsent } from '#server/core/messages/contactConsents'
import { offeredItems } from '#server/core/onlineStore/catalogue'
import { storeOf } from '#server/core/onlineStore/settings'
import { checkCoupon, coupons } from '#server/core/prices/offers'
import { pointsOf, saveLoyalty } from '#server/core/prices/loyalty'
import { priceLists, slabsFor } from '#server/core/prices/priceLists'
import { payablesBySupplier } from '#server/core/purchases/payables'
import { areas, stations, tables } from '#server/core/restaurant/floorPlan'
import { recipeOf } from '#server/core/restaurant/recipes'
import { trustSettingsOf } from '#server/core/settings/trust'
import { godowns, placeGoods, placesOf } from '#server/core/stock/godowns'
import { ALL_DAYS } from '#server/core/books/voucher'
import { earningsOf } from '#server/core/commission/earnings'
import { payCommission } from '#server/core/commission/pay'
import { setRate } from '#server/core/commission/rates'
import { SALESMEN } from '#server/core/garments/salesmen'
import { testShop } from '#server/demo/testShop'
import { Shop } from '#server/frame/shop'

/**
 * Money is in paise and rates are in hundredths of a percent, so this sells at ₹100 with 5% GST.
 */
const DAL = { name: 'Dal', hsnCode: '0713', defaultGstRateBps: 500, sellingPricePaise: 100_00 }

test('what a shop had set up comes back with it, beside what was typed there meanwhile', async () => {
  const [old, next] = [testShop('restaurant'), testShop('restaurant')]
  const { shop, make, send } = old
  const asha = await make('/contacts', { displayName: 'Asha', phone: '9800000001' })
  setConsent(shop, asha.id, {
    channel: 'whatsapp',
    status: 'opted_out',
    source: 'desk',
    legalBasis: null,
  })
  const [dal, rice] = [
    await make('/products', DAL),
    await make('/products', { ...DAL, name: 'Rice' }),
  ]
  await send(`PUT /restaurant/recipes/${dal.id}`, {
    lines: [{ ingredientProductId: rice.id, quantity: '0.2' }],
  })
  const hall = areas(shop).add({ name: 'Hall', sortOrder: 0, deletedAt: null })
  const table = { seats: 4, areaId: hall.id, sortOrder: 0, deletedAt: null }
  tables(shop).add({ ...table, name: 'T1' })
  tables(shop).add({ ...table, name: 'T2' })
  // Already deleted when the records are taken, so it must not appear among the tables of the next
  // shop.
  tables(shop).add({ ...table, name: 'T9', deletedAt: shop.db.stamp() })
  const kitchen = { categoryIds: [], deletedAt: null }
  stations(shop).add({ ...kitchen, name: 'Tandoor', isDefault: true })
  // Two lists, as the next shop will have typed Staff but not Hotels: one meets its namesake, the
  // other arrives new.
  for (const name of ['Hotels', 'Staff']) {
    const list = await make('/price-lists', { name })
    const price = { productId: rice.id, pricePaise: 80_00, minQuantity: 1 }
    await make(`/price-lists/${list.id}/items`, { items: [price] })
  }
  // One point for each ₹10, with no expiry, so the balance below cannot shrink with time.
  saveLoyalty(shop, {
    enabled: true,
    earnPoints: 1,
    earnPerPaise: 10_00,
    redeemValuePaise: 1_00,
    minRedeemPoints: 0,
    expiryDays: null,
  })
  // Two at ₹100 make ₹200, and 5% GST brings the bill to ₹210. That is what Asha pays, and at a
  // point for each ₹10 it earns her 21.
  const lines = [{ productId: rice.id, quantity: '2', unitPricePaise: 100_00 }]
  const bill = await make('/invoices', { contactId: asha.id, lines })
  await make(`/invoices/${bill.id}/issue`, {})
  const paid = await make('/payments', { source: 'CASH', amountPaise: 210_00, contactId: asha.id })
  await send(`POST /payments/${paid.id}/allocate`, {
    allocations: [{ invoiceId: bill.id, amountPaise: 210_00 }],
  })
  expect(pointsOf(shop, asha.id).balance).toBe(21)
  // The one sales order of the old shop. It uses up number 1, so the next shop has to go on from 2
  // though it has made none itself.
  await make('/sales-orders', { contactId: asha.id, lines })

  // The owner has begun to type it all again.
  const sameDal = await next.make('/products', DAL)
  // Spelt with a small h on purpose: T2 must land in this area, so names are matched without
  // regard to case.
  const sameHall = areas(next.shop).add({ name: 'hall', sortOrder: 3, deletedAt: null })
  // Six seats against the four in the old shop, to show that a table typed again keeps its own
  // details.
  tables(next.shop).add({ ...table, name: 'T1', areaId: sameHall.id, seats: 6 })
  // Both shops have a default station. The one already there stays the default, and Tandoor must
  // arrive with the flag off.
  stations(next.shop).add({ ...kitchen, name: 'Kitchen', isDefault: true })
  const staff = await next.make('/price-lists', { name: 'Staff' })

  const kept = recordsOfShop(shop)
  const plan = planRestore(next.shop, kept)
  const setUp = plan.entities.find(({ entity }) => entity === 'set_up')
  // The number created has to equal what the plan foretold, so a plan shown beforehand can be
  // relied on.
  expect(next.database.transaction(() => restore(next.shop, kept)).created).toMatchObject({
    set_up: setUp?.toCreate,
  })
  // Planning again after the restore finds nothing to create, so a second run would not double
  // anything.
  expect(planRestore(next.shop, kept).totalToCreate).toBe(0)

  expect(consentOn(next.shop, asha.id, 'whatsapp')).toBe('opted_out')
  // Dal was typed again and has a new id, so the recipe must move over to it. Rice was not, so it
  // keeps its old id. The quantity 0.2 is held in thousandths, as 200.
  expect(recipeOf(next.shop, sameDal.id)).toEqual([{ productId: rice.id, millis: 200 }])
  expect(tables(next.shop).list()).toMatchObject([
    { name: 'T1', seats: 6 },
    { name: 'T2', areaId: sameHall.id },
  ])
  expect(stations(next.shop).list()).toMatchObject([
    { name: 'Kitchen', isDefault: true },
    { name: 'Tandoor', isDefault: false },
  ])
  // A list that is there keeps the prices that it has there.
  const pricesOn = (id: string) => slabsFor(next.shop, id, { productId: rice.id }).length
  // Staff was typed without prices and stays at none, although the old list of that name had one.
  // Hotels is new here and brings its one price along.
  const lists = priceLists(next.shop).list()
  expect(lists.map(({ id, name }) => [name, pricesOn(id)])).toEqual([
    ['Staff', 0],
    ['Hotels', 1],
  ])
  // The list typed in the next shop is still the same record, not replaced by the old one.
  expect(lists[0]?.id).toBe(staff.id)
  expect(pointsOf(next.shop, asha.id).balance).toBe(21)
  // A second order of that number would be in customers' hands.
  expect(seriesOf(next.shop, 'sales-order', 'SO', '2026-27').nextNumber).toBe(2)
})

test('what the shop owes its suppliers is owed in the next one, and what was paid is not', async () => {
  const [old, next] = [testShop(), testShop()]
  const { make, send, shop } = old
  const owed = { openingBalancePaise: 700_00, openingBalanceDate: '2026-04-01' }
  // Three ways to owe: an opening balance paid off in full, an opening balance with a bill on top,
  // and a bill alone to a contact who also buys.
  const [paid, billed, both] = [
    await make('/contacts', { displayName: 'Paid', type: 'VENDOR', ...owed }),
    await make('/contacts', { displayName: 'Billed', type: 'VENDOR', ...owed }),
    await make('/contacts', { displayName: 'Buys, too', type: 'BOTH' }),
  ]
  // Deleted, though still to be paid.
  const gone = await make('/contacts', { displayName: 'Gone', type: 'VENDOR', ...owed })
  await send(`DELETE /contacts/${gone.id}`)
  const cash = { amountPaise: 700_00, mode: 'CASH' }
  expect((await send(`POST /purchases/suppliers/${paid.id}/payments`, cash)).status).toBe(200)
  // Nobody has typed what it costs: the purchases say so.
  const oil = await make('/products', { name: 'Oil', hsnCode: '1512', defaultGstRateBps: 500 })
  // The bill charges 18%, not the 5% of the product. Ten at ₹50 make ₹500, and with tax ₹590.
  const line = { productId: oil.id, description: 'Oil', unitCostPaise: 50_00, gstRateBps: 1800 }
  // Each of the two suppliers delivers ten, so receiving both bills puts 20 in stock.
  for (const { id: contactId } of [billed, both]) {
    const lines = [{ ...line, quantity: '10' }]
    const bill = { vendorName: 'Mill', contactId, billNumber: contactId.slice(0, 8), lines }
    const { id } = await make('/purchases/bills', { ...bill, billDate: '2026-12-20' })
    await send(`POST /purchases/bills/${id}/receive`, {})
  }
  const godown = { name: 'City', isDefault: false, isActive: true }
  // The same godown is added to both shops under separate ids, so the goods have to find their
  // place by its name.
  const [city, sameCity] = [old, next].map((of) => godowns(of.shop).add(godown).id)
  placeGoods(shop, city!, [{ productId: oil.id, quantity: '12' }])
  // Keyed by contact id, which the restore keeps here, so the two shops can be compared row for
  // row.
  const payables = (of: Shop) =>
    new Map(payablesBySupplier(of).items.map((row) => [row.contactId, row.payablePaise]))
  next.database.transaction(() => restore(next.shop, recordsOfShop(shop)))
  expect(payables(next.shop)).toEqual(payables(shop))
  // In order: ₹700 less ₹700 paid is nothing, ₹700 and ₹590 make ₹1,290, the bill alone is ₹590,
  // and the deleted supplier is still owed ₹700.
  expect([paid, billed, both, gone].map(({ id }) => payables(next.shop).get(id))).toEqual([
    0, 1290_00, 590_00, 700_00,
  ])
  // Twenty at ₹59, tax included, come to ₹1,180. The cost has to arrive with the goods, since the
  // product itself was given none.
  expect([shop, next.shop].map((of) => stockAtCost(of, '2026-12-22'))).toEqual([1180_00, 1180_00])
  const places = placesOf(next.shop, oil.id).get(oil.id)
  // Counted in thousandths: 12 of the 20 were placed in City, and the remaining 8 are outside it.
  expect([places?.get(sameCity!), places?.get('')]).toEqual([12_000, 8_000])
})

test('a shop that is still there gets its tables back, and no offer that somebody has ended', async () => {
  const { make, send, shop, database } = testShop('restaurant')
  const table = { name: 'T1', seats: 4, areaId: null, sortOrder: 0, deletedAt: null }
  const { id } = tables(shop).add(table)
  const list = await make('/price-lists', { name: 'Diwali' })
  const coupon = { code: 'TEN', kind: 'PERCENT', valueBps: 1000, isActive: true }
  const { id: couponId } = await make('/offers/coupons', coupon)
  // Taken while all three are still in use, so the records know nothing of the deletions that
  // follow.
  const kept = recordsOfShop(shop)
  for (const path of [
    `restaurant/tables/${id}`,
    `price-lists/${list.id}`,
    `offers/coupons/${couponId}`,
  ]) {
    expect((await send(`DELETE /${path}`)).status).toBe(200)
  }
  // An exact match: set-up is the only kind that may be created, as the shop still has the rest.
  expect(database.transaction(() => restore(shop, kept)).created).toEqual({ set_up: 2 })
  expect(tables(shop).list()).toMatchObject([{ name: 'T1', deletedAt: null }])
  // The list is there again but switched off, and so is the coupon. Bringing either back active
  // would revive an offer that was ended after the records were taken.
  expect(priceLists(shop).list()).toMatchObject([{ name: 'Diwali', isActive: false }])
  expect(coupons(shop).list()).toMatchObject([{ code: 'TEN', isActive: false }])
})

test('a coupon that its customer has used is used in a shop that comes back', async () => {
  const { shop, make } = testShop()
  // A second shop in the same database. It is given a copy of the business record first, so that
  // the restore has a business to work on.
  const next = new Shop(shop.db, 'shop-2')
  next.records<Business>('business').add(businessOf(shop), next.id)
  const asha = await make('/contacts', { displayName: 'Asha' })
  const dal = await make('/products', DAL)
  // ₹50 off, and for Asha alone, so the check further down has to name her as the customer.
  const gift = { code: 'ASHA', kind: 'FLAT', valuePaise: 50_00, contactId: asha.id }
  await make('/offers/coupons', gift)
  const lines = [{ productId: dal.id, quantity: '1' }]
  const sale = { contactId: asha.id, couponCode: 'ASHA', lines }
  const bill = await make('/invoices', { ...sale, invoiceDate: '2026-12-22T06:00:00.000Z' })
  await make(`/invoices/${bill.id}/issue`, {})
  shop.db.transaction(() => restore(next, recordsOfShop(shop)))
  const use = { code: 'ASHA', basePaise: 100_00, contactId: asha.id }
  // The old shop is asked as well, to show that both refuse for the same reason. The next one has
  // issued no bill itself, so its answer can come only from what was restored.
  for (const where of [shop, next]) {
    expect(checkCoupon(where, use).reason).toBe('This coupon has been used already.')
  }
})

test('a shop that is opened anew bills, prints and files as the one did that was lost', async () => {
  const { shop, send } = testShop()
  // These differ from what the new business is opened with, so finding them there afterwards
  // proves that the restore carried them.
  const details = {
    registrationType: 'composition',
    gstFilingFrequency: 'QUARTERLY',
    aatoCrore: 1.2,
    phone: '9800000001',
  }
  expect((await send(`PATCH /businesses/${shop.id}`, details)).status).toBe(200)
  await send('PUT /trust/settings', { requirePinToEdit: true })
  await send('PUT /backup-schedule', { enabled: true, frequency: 'DAILY', hour: 21 })
  savePreferences(shop, { receivableRemindersEnabled: true })
  const kept = recordsOfShop(shop)
  // Opens the business through its route, as an owner would, so it starts with the defaults of a
  // new shop and with registration type regular.
  const open = async (gstin: string) => {
    const { data, error } = await send<{ id: string }>('POST /businesses', {
      legalName: 'Mehta Stores',
      industryType: 'kirana',
      stateCode: '24',
      registrationType: 'regular',
      gstin,
      tosAccepted: true,
      privacyAccepted: true,
      ageConfirmed: true,
      aiProcessingConsent: false,
      marketingConsent: false,
    })
    expect(error).toBeUndefined()
    return new Shop(shop.db, data.id)
  }

  const next = await open('24AAKFS4821M1ZW')
  // A phone typed after opening. It must outlast the restore, which carries the older number from
  // the details above.
  next.records<Business>('business').change(next.id, { phone: '9811111111' })
  shop.db.transaction(() => restore(next, kept))
  const { address, fssaiNumber } = businessOf(shop)
  // The scheme, filing frequency, turnover, address and food licence number come from the old
  // shop, while the phone and legal name stay as typed. The phone stands after the spread so that
  // it overrides the old one.
  expect(businessOf(next)).toMatchObject({
    ...details,
    address,
    fssaiNumber,
    phone: '9811111111',
    legalName: 'Mehta Stores',
  })
  // One switch from each of three separate settings, all turned on in the old shop before its
  // records were taken.
  expect([
    trustSettingsOf(next).requirePinToEdit,
    preferencesOf(next).receivableRemindersEnabled,
    toldSchedule(next, true).enabled,
  ]).toEqual([true, true, true])
  expect(planRestore(next, kept).totalToCreate).toBe(0)

  // Another registration is under no scheme of this one.
  const other = await open('24AAACC1206D1ZM')
  shop.db.transaction(() => restore(other, kept))
  // The address still comes over, but the composition scheme does not: the business stays regular,
  // as it was opened.
  expect(businessOf(other)).toMatchObject({ registrationType: 'regular', address })
})

test('an online store comes back switched off, with all that was in it', async () => {
  // Two targets are used: typed has a database of its own and a dal entered by hand, while beside,
  // made further down, shares the old shop's database.
  const [old, typed] = [testShop(), testShop()]
  const { shop, make, send } = old
  const dal = await make('/products', DAL)
  const store = { slug: 'mehta', displayName: 'Mehta', isLive: true, acceptsOrders: true }
  await send('PUT /store/settings', store)
  const entry = { productId: dal.id, isVisible: true, onlinePricePaise: 90_00 }
  await send('PUT /store/catalogue', { items: [entry] })
  const sameDal = await typed.make('/products', DAL)
  const beside = new Shop(shop.db, 'shop-2')
  beside.records<Business>('business').add(businessOf(shop), beside.id)
  const kept = recordsOfShop(shop)
  // Restores into the given shop and tells which items its store offers and at what price.
  const offeredIn = (next: Shop) => {
    next.db.transaction(() => restore(next, kept))
    return offeredItems(next).map(({ item, pricePaise }) => [item.id, pricePaise])
  }
  // The entry must point to the dal that was typed here, not to the old id, and keep its online
  // price of ₹90 rather than the ₹100 of the product.
  expect(offeredIn(typed.shop)).toEqual([[sameDal.id, 90_00]])
  // Everything matches the old store except isLive, so nothing is on sale until somebody switches
  // it on.
  expect(storeOf(typed.shop)).toMatchObject({ ...store, isLive: false })
  offeredIn(beside)
  // The old shop still holds the slug in this database. The shop beside it gets no store at all,
  // and the old store stays live and unchanged.
  expect([storeOf(beside), storeOf(shop)]).toMatchObject([null, store])
})

test('whoever stands at the counter keeps the PIN, and is owed the commission that was due', async () => {
  const { shop, make, send, join, owner } = testShop('garments')
  const shirt = await make('/products', { ...DAL, name: 'Shirt' })
  const asha = await make('/contacts', { displayName: 'Asha' })
  const { id: cashier } = await make('/pos/staff', {
    name: 'Ravi',
    posRole: 'cashier',
    pin: '4826',
  })
  // A rate of 10%. Three shirts at ₹100 earn ₹30, and the ₹10 paid out below leaves ₹20 due.
  setRate(shop, SALESMEN, { personId: owner.id, rateBps: 1_000 })
  const lines = [{ productId: shirt.id, quantity: '3' }]
  const bill = await make('/invoices', { contactId: asha.id, lines })
  expect((await send(`POST /invoices/${bill.id}/issue`, {})).error).toBeUndefined()
  payCommission(shop, SALESMEN, {
    personId: owner.id,
    amountPaise: 10_00,
    paymentSource: 'CASH',
  })
  const due = (of: Shop) => earningsOf(of, SALESMEN, ALL_DAYS).map(({ duePaise }) => duePaise)
  // Lost twice: what came back once is still due.
  let lost = shop
  // A chain: shop-2 is filled from the first shop, then shop-3 from shop-2, so the second round
  // works on dues that were themselves restored.
  for (const id of ['shop-2', 'shop-3']) {
    const next = new Shop(shop.db, id)
    next.records<Business>('business').add(businessOf(shop), id)
    const kept = recordsOfShop(lost)
    // The records also go back into the shop they came from, which must not count its own
    // commission twice.
    for (const of of [next, lost]) shop.db.transaction(() => restore(of, kept))
    expect([due(lost), due(next)]).toEqual([[20_00], [20_00]])
    const check = { pin: '4826', action: SIGN_IN }
    // The cashier is found by the old id, and the PIN chosen in the first shop must open this one
    // too.
    const { status } = await join(next, 'owner', id).send(
      `POST /pos/staff/${cashier}/verify`,
      check,
    )
    expect(status).toBe(200)
    lost = next
  }
  // Another server knows nobody who signed in on the first.
  const other = testShop('garments').shop
  // Swaps the owner's id for one that means nobody here, so the commission belongs to a person
  // this server cannot look up.
  const kept = recordsOfShop(lost).map((record) =>
    record.kind === 'commissionBefore'
      ? { ...record, data: record.data.replace(owner.id, 'elsewhere') }
      : record,
  )
  other.db.transaction(() => restore(other, kept))
  const name = SALESMEN.nameOf(shop, owner.id)
  // Makes sure there is a real name to compare, or the match below would prove little.
  expect(name).not.toBe('')
  // With no such person to ask, the name has to come from the restored record itself, along with
  // the ₹20 still due.
  expect(earningsOf(other, SALESMEN, ALL_DAYS)).toMatchObject([{ name, duePaise: 20_00 }])
})
