/*
 * Runs drafts of bills through their whole life against the local database and checks what comes
 * out. Rows made by newRow go into a draft, changeBill applies changes to it, deriveBill works out
 * lines and totals, and createLocalInvoice and loadBill carry it into a saved bill and back. Other
 * tests put a draft aside, as row forms, a held bill or a stored copy, and check what survives the
 * way back. The database and the session start anew before each test, with the same soap and the
 * same customer in place. The trade and the person at the till are state outside the database, so
 * tests that change them register their own clean-up.
 */
import { beforeEach, expect, it, onTestFinished } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import { preferences } from '#/billing/preferences'
import { clearSession } from '#/net/session'
import { database, products } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Product } from '#/store/records/Product'
import { createLocalInvoice } from '#/store/writes/bills'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { goUnasked, setAtTheTill } from '#/sell/till/staff/atTheTill'
import { holdTrade } from '#/trade/currentTrade'
import { warrantyEndsOn } from '#/trade/rules/warranty'
import { deriveBill } from '../estimate/deriveBill'
import { testBillShop } from '../estimate/testBill'
import { decodeDraft, DRAFT_MAX_AGE_MS, encodeDraft } from '../rules/invoiceDraft'
import { localLastPrices } from '../localFinders'
import { type BillDraft, EMPTY_DRAFT, isReverseCharged } from './BillDraft'
import { newRow, rowInsteadOf, serialsNeeded } from './billRow'
import { changeBill } from './changeBill'
import { clearDraft, readDraft, saveDraft } from './draftFile'
import { draftOfHeld, heldBill } from './holdBill'
import { loadBill } from './loadBill'
import { rememberPrices } from './rememberPrices'
import { formOfRow, rowsFromForms } from './rowsFromForms'
import { typedTerms } from './typedTerms'

/**
 * Written anew before each test: 20 rupees a piece with 18% GST, or 210 rupees for a box of 12. A
 * box is cheaper than twelve pieces on purpose, so a price taken from the wrong unit shows up in
 * the numbers.
 */
let soap: Product
let meena: Customer

beforeEach(async () => {
  await database.reset()
  await clearSession()
  soap = await addProduct({
    name: 'Soap',
    hsnCode: '3401',
    unit: 'PCS',
    sellingPricePaise: 2000,
    gstRateBps: 1800,
  })
  // The offer below names its item as 'soap', so the product needs that server id or no line would
  // match the scheme. The factor is text, as the quantities of a row are.
  await database.write(() =>
    soap.update({
      server_id: 'soap',
      unit_rates: JSON.stringify([{ unit: 'BOX', factor: '12', ratePaise: 21_000 }]),
    }),
  )
  meena = await addCustomer({ name: 'Meena' })
})

const draftOf = (...rows: BillDraft['rows']): BillDraft => ({ ...EMPTY_DRAFT, rows })
const scheme = {
  id: 's1',
  name: 'Two and one',
  kind: 'BUY_X_GET_Y' as const,
  buyQty: '2',
  freeQty: '1',
  productId: 'soap',
  isActive: true,
}
/**
 * The only shop here with a scheme running. Calling testBillShop without offers gives the same
 * bill a shop where the scheme does not exist.
 */
const withOffer = testBillShop('kirana', {
  offers: { schemes: [scheme], coupons: [], loyalty: null, savedAt: '' },
})

it('counts the pieces that need a serial number', () => {
  // Free pieces need numbers too, and both counts are in the line's unit: 2 boxes and 1 free make
  // 3, times 12 gives 36. Half a piece cannot carry a number, so its answer is null and not a
  // rounded count.
  const row = { ...newRow(soap, '2', false), unit: 'BOX', free: '1' }
  expect([serialsNeeded(row), serialsNeeded(newRow(soap, '0.5', false))]).toEqual([36, null])
})

it('puts as many strips of another medicine in the place of strips', async () => {
  const medicine = async (unit: string, packs: object[]) => {
    const item = await addProduct({ name: unit, hsnCode: '3004', unit, sellingPricePaise: 10_00 })
    await database.write(() => item.update({ unit_rates: JSON.stringify(packs) }))
    return item
  }
  // Ten tablets to the strip, which is what turns 2 strips into 20 where the other medicine has no
  // strip to sell.
  const strip = { unit: 'STRIP', factor: '10', ratePaise: 95_00 }
  const [tablets, packed] = [await medicine('TAB', []), await medicine('TAB', [strip])]
  const strips = await medicine('STRIP', [])
  const instead = (row: BillDraft['rows'][number], other: Product) => {
    const { qty, unit } = rowInsteadOf(row, other, false)
    return [qty, unit]
  }
  // Three ways to keep the same amount: an item with the same pack keeps 2 strips, one that knows
  // only tablets gets 20 of its own unit, and one counted in strips gets 2. A null unit means the
  // item's own.
  const two = { ...newRow(packed, '2', false), unit: 'STRIP' }
  expect([packed, tablets, strips].map((other) => instead(two, other))).toEqual([
    ['2', 'STRIP'],
    ['20', null],
    ['2', null],
  ])
  // The other way round, the strip is the old item's own unit and a pack of the new one. Carrying
  // over the null would sell 2 tablets in place of 2 strips.
  expect(instead(newRow(strips, '2', false), packed)).toEqual(['2', 'STRIP'])
})

it('shares an offer over the lines of its item, and lets what is typed win', () => {
  // Neither line shows the whole count: 1 and 3 make 4 pieces, which is twice "buy 2", so 2 are
  // free. They all land on the later line, and the first one names no scheme.
  const [one, three] = [newRow(soap, '1', false), newRow(soap, '3', false)]
  const offered = deriveBill(draftOf(one, three), withOffer)
  expect(offered.lines.map(({ freeQty, schemeId }) => [freeQty, schemeId])).toEqual([
    [null, null],
    ['2', 's1'],
  ])
  // A typed 5 stands as it is and loses the scheme's id, so the offer is not credited with what
  // somebody gave away by hand. The single piece on the other line is too few for the offer.
  const typed = deriveBill(draftOf(one, { ...three, free: '5' }), withOffer)
  expect(typed.lines.map(({ freeQty, schemeId }) => [freeQty, schemeId])).toEqual([
    [null, null],
    ['5', null],
  ])
})

it('keeps the offer of a bill that is opened again, and works it out anew once a line changes', async () => {
  // Two lines of 2 make 4 pieces and 2 free ones. Two lines are needed here, because the test is
  // about a change to one line reaching the terms stored with the other.
  const made = deriveBill(draftOf(newRow(soap, '2', false), newRow(soap, '2', false)), withOffer)
  const opened = await loadBill(await createLocalInvoice(meena, made.lines, made.input))
  const freeOf = (draft: BillDraft, shop = withOffer) =>
    deriveBill(draft, shop).lines.map(({ freeQty, schemeId }) => [freeQty, schemeId])
  // The offer has ended, and still this bill was made with it.
  expect(freeOf(opened, testBillShop())).toEqual([
    [null, null],
    ['2', 's1'],
  ])
  const [first] = opened.rows
  // The quantity is one of the fields that pricing depends on, so changeRow drops the stored terms
  // of this line and, by way of withoutTerms, those of the other line with the same item. Were the
  // second line to keep its own, it would still show 2 free pieces; now 4 and 2 make 6, and 3 are
  // free.
  const changed = changeBill(opened, {
    do: 'row',
    rowId: first?.rowId ?? '',
    values: { qty: '4' },
  })
  expect(freeOf(changed)).toEqual([
    [null, null],
    ['3', 's1'],
  ])
})

it('keeps the rate of the meal on what was served with it', async () => {
  const cola = await addProduct({
    name: 'Cola',
    hsnCode: '2202',
    unit: 'PCS',
    sellingPricePaise: 3000,
    gstRateBps: 4000,
  })
  // The meal's 5% has to win over the 40% of the item: 2 at 3000 paise are 6000, with 300 of tax
  // 6300. Taking the rate from the item again would make it 8400 when the bill is opened.
  const served = { product: cola, qty: '2', tableService: { gstRateBps: 500 } }
  const bill = await createLocalInvoice(meena, [served])
  const again = deriveBill(await loadBill(bill), testBillShop())
  expect([bill.totalPaise, again.totals.totalPaise, again.totals.taxPaise]).toEqual([
    6300, 6300, 300,
  ])
})

it('keeps a line whose item has left the phone', async () => {
  const made = deriveBill(draftOf(newRow(soap, '3', false)), testBillShop())
  const bill = await createLocalInvoice(meena, made.lines, made.input)
  // Deleted for good, so loading the bill cannot find the product and has to build the line from
  // what the bill itself has stored.
  await database.write(async () => (await products.find(soap.id)).deletePermanently())
  const again = deriveBill(await loadBill(bill), testBillShop())
  expect([again.lines.length, again.problem, again.totals.totalPaise]).toEqual([
    1,
    null,
    bill.totalPaise,
  ])
})

it('takes a remembered price along with its customer only', async () => {
  const row = newRow(soap, '1', false)
  const asha = await addCustomer({ name: 'Asha' })
  const forMeena = changeBill(draftOf(row), { do: 'customer', customer: meena })
  // Carries the customer's id because the prices are read apart from the draft, and somebody else
  // may be chosen before they arrive. The change is used again below for just that case.
  const told = {
    do: 'remember',
    customerId: meena.id,
    prices: [{ rowId: row.rowId, price: '18', inclusive: true }],
  } as const
  const remembered = changeBill(forMeena, told)
  expect(remembered.rows).toMatchObject([{ price: '18', inclusive: true }])
  // The row noted that it was without GST before 18 rupees with GST were filled in. Choosing Asha
  // puts both back; clearing the price alone would leave the catalogue's price marked as including
  // its tax.
  const forAsha = changeBill(remembered, { do: 'customer', customer: asha })
  expect(forAsha.rows).toMatchObject([{ price: '', inclusive: false }])
  // Read for Meena, told too late.
  expect(changeBill(forAsha, told)).toBe(forAsha)
  // A remembered price fills only a line whose price is still open, so the 15 that was typed first
  // stays although the customer is the right one.
  const typed = changeBill(forMeena, { do: 'row', rowId: row.rowId, values: { price: '15' } })
  expect(changeBill(typed, told)).toEqual(typed)
  // Without its tax the catalogue's price would be too low by as much.
  const emptied = changeBill(remembered, { do: 'row', rowId: row.rowId, values: { price: '' } })
  expect(emptied.rows).toMatchObject([{ price: '', inclusive: false }])
  // The bill was put aside in between.
  const rows = await rowsFromForms(
    remembered.rows.map((row) => formOfRow(row)),
    false,
  )
  // Works only if the row's form also carries what the price was before it was remembered.
  // Otherwise Meena's 18 would come back looking typed, and stay for Asha.
  const again = changeBill({ ...remembered, rows }, { do: 'customer', customer: asha })
  expect(again.rows).toMatchObject([{ price: '', inclusive: false }])
})

it('leaves prices to the price list of a bill, and does not remember them', async () => {
  const row = newRow(soap, '1', false)
  const told = (price: string) =>
    ({
      do: 'remember',
      customerId: meena.id,
      prices: [{ rowId: row.rowId, price, inclusive: false }],
    }) as const
  const regular = changeBill({ ...draftOf(row), customer: meena }, told('18'))
  expect(regular.rows).toMatchObject([{ price: '18' }])
  // Choosing a list by hand clears the remembered price, since a price on the line would beat the
  // list. From then on the draft turns down remembered prices, as the next check shows.
  const festive = changeBill(regular, { do: 'options', values: { priceListId: 'diwali' } })
  expect(festive.rows).toMatchObject([{ price: '' }])
  expect(changeBill(festive, told('18')).rows).toMatchObject([{ price: '' }])

  const day = Date.parse('2026-12-01')
  // Each sale gets a date of its own, one millisecond after the other, so which one was last is
  // certain.
  const sell = (unitPricePaise: number, invoiceDate: number, options: object) =>
    createLocalInvoice(meena, [{ product: soap, qty: '1', unitPricePaise }], {
      invoiceDate,
      options,
    })
  await sell(1800, day, {})
  // The newest bill, but made under a price list. The lookup has to pass over it and find the 1800
  // of the bill before.
  await sell(1200, day + 1, { priceListId: 'diwali' })
  expect((await localLastPrices(meena, [soap])).get(soap.id)?.ratePaise).toBe(1800)
  // Who paid the ordinary price pays that of tomorrow, too.
  await sell(soap.sellingPricePaise, day + 2, {})
  expect((await localLastPrices(meena, [soap])).size).toBe(0)
})

it('asks no more than before of a customer whose own price is from before GST', async () => {
  const line = { product: soap, qty: '1', unitPricePaise: 1500, priceIncludesTax: false }
  const bill = await createLocalInvoice(meena, [line])
  // The row starts as a shop would have it whose prices include GST, the opposite of how the
  // earlier bill was priced. The remembered price must bring its own side of the tax along.
  const taxed = newRow(soap, '1', true)
  const remembered = async () => {
    let draft: BillDraft = { ...draftOf(taxed), customer: meena }
    // The changes come through a callback, each applied to the draft as it is by then, the same
    // way a screen would do it.
    await rememberPrices(meena, draft.rows, (change) => {
      draft = changeBill(draft, change)
    })
    return draft.rows
  }
  expect(await remembered()).toMatchObject([{ price: '15', inclusive: false }])
  // A bill of supply charges no tax, so the 15 rupees were all that she paid. Kept as a price
  // before GST, the line would now cost her 17.70.
  await database.write(() => bill.update({ document_type: 'BILL_OF_SUPPLY' }))
  expect(await remembered()).toMatchObject([{ price: '15', inclusive: true }])
})

it('takes what the shop’s scale has printed for no price of the customer’s own', async () => {
  const rice = { name: 'Rice', hsnCode: '1006', unit: 'KGS', gstRateBps: 500 }
  const item = await addProduct({ ...rice, sellingPricePaise: 60_00 })
  const remembers = async (qty: string, unitPricePaise: number, priceIncludesTax: boolean) => {
    const line = { product: item, qty, unitPricePaise, priceIncludesTax }
    // The price in paise is added to the time, and the prices rise from call to call, so the
    // latest call is also the latest bill. The lookup would otherwise be free to answer from an
    // earlier one.
    await createLocalInvoice(meena, [line], { invoiceDate: Date.now() + unitPricePaise })
    return (await localLastPrices(meena, [item])).size === 1
  }
  // A sticker of 99.98 rupees, at 60 with and without its GST; then a price that somebody gave her.
  expect(await remembers('1.666', 60_01, true)).toBe(false)
  // 60 rupees and 5% GST are 63, so this is the catalogue's price with its tax. The next one,
  // 63.50, is nobody's rounding and counts as her own.
  expect(await remembers('1.587', 63_00, true)).toBe(false)
  expect(await remembers('1', 63_50, true)).toBe(true)
})

it('asks again for points and for credit when the customer changes', () => {
  const draft = { ...draftOf(newRow(soap, '1', false)), customer: meena, points: '50' }
  const allowed = changeBill(draft, {
    do: 'options',
    values: { creditOverrideReason: 'Pays on Friday', poNumber: '7' },
  })
  // Choosing the same customer again changes nothing but the customer's record, so points and the
  // leave for credit stay.
  expect(changeBill(allowed, { do: 'customer', customer: meena })).toEqual(allowed)
  // The order number belongs to the bill and stays; the points and the reason for more credit were
  // granted to Meena and go.
  const forNobody = changeBill(allowed, { do: 'customer', customer: null })
  expect([forNobody.points, forNobody.options]).toEqual(['', { poNumber: '7' }])
})

it('leaves the delivery address and the ID of one customer behind', () => {
  const shipTo = {
    name: 'Site',
    line1: 'Plot 4',
    line2: '',
    city: '',
    stateCode: '24',
    pincode: '',
  }
  const options = { poNumber: '7', tradeFields: { buyerIdProof: 'DL 12', readyOn: '2026-12-30' } }
  // Nobody is chosen yet, so the address and the ID count as those of the customer who comes next.
  // Only a change away from a chosen customer drops them.
  const typed = { ...EMPTY_DRAFT, shipTo, options }
  const forMeena = changeBill(typed, { do: 'customer', customer: meena })
  expect(forMeena).toMatchObject({ shipTo, options })
  // From the trade fields just the ID goes, and the day the goods are ready stays, being about the
  // order and not about who buys.
  const forNobody = changeBill(forMeena, { do: 'customer', customer: null })
  expect([forNobody.shipTo, forNobody.options]).toEqual([
    null,
    { poNumber: '7', tradeFields: { readyOn: '2026-12-30' } },
  ])
})

it('takes what a vehicle filled in along with it, and leaves what somebody typed', async () => {
  const [red, blue] = [
    { serialNo: 'A1', colour: 'Red', engineNo: 'E1', keyNo: 'K1' },
    { serialNo: 'B2', colour: 'Blue', engineNo: 'E2' },
  ]
  // Typed before any vehicle is picked, and different from the red one's colour, so that a vehicle
  // overwriting it would be noticed.
  const row = { ...newRow(soap, '1', false), tradeFields: { vColour: 'Matte red' } }
  const { rowId } = row
  // The numbers are set first and the details follow one at a time, as the stock may know a
  // vehicle only after its number is on the line.
  const pick = (draft: BillDraft, ...vehicles: (typeof red | typeof blue)[]) =>
    vehicles.reduce<BillDraft>(
      (now, vehicle) => changeBill(now, { do: 'vehicle', rowId, vehicle }),
      changeBill(draft, { do: 'chassis', rowId, serials: vehicles.map((one) => one.serialNo) }),
    )
  const first = pick(draftOf(row), red)
  const facts = { vChassisNo: 'A1', vColour: 'Matte red', vEngineNo: 'E1', vKeyNo: 'K1' }
  expect(first.rows[0]?.tradeFields).toEqual(facts)
  const second = { vChassisNo: 'B2', vColour: 'Matte red', vEngineNo: 'E2' }
  // The blue one has no key number, and the red one's must not stay behind. Only the typed colour
  // outlasts both.
  expect(pick(pick(first), blue).rows[0]?.tradeFields).toEqual(second)
  // One set of fields cannot describe two vehicles, so all that was filled in goes, the chassis
  // number included.
  expect(pick(first, red, blue).rows[0]?.tradeFields).toEqual({ vColour: 'Matte red' })
  // The bill was put aside in between.
  const rows = await rowsFromForms(
    first.rows.map((row) => formOfRow(row)),
    false,
  )
  // After the way through the form the typed colour leaves with the old vehicle too, unlike above,
  // and the new chassis number is all that remains.
  const again = changeBill(draftOf(...rows), {
    do: 'chassis',
    rowId: rows[0]?.rowId ?? '',
    serials: ['C3'],
  })
  expect(again.rows[0]?.tradeFields).toEqual({ vChassisNo: 'C3' })
})

it('puts the customer in as the patient until somebody types another', async () => {
  const patient = (name: string, patientAge?: number) =>
    addCustomer({ name, tradeFields: { ...(patientAge && { patientAge }), uhid: `U-${name}` } })
  const [asha, bina] = [await patient('Asha', 42), await patient('Bina', 30)]
  const first = changeBill(EMPTY_DRAFT, { do: 'prefill', customer: asha })
  expect(first.options).toMatchObject({ patientName: 'Asha', patientAge: '42' })
  const typed = changeBill(first, { do: 'options', values: { patientAge: '43' } })
  // Name and number were filled in and follow the customer, while the age was typed over and stays
  // 43. Each field is judged by itself, not the patient as a whole.
  expect(changeBill(typed, { do: 'prefill', customer: bina }).options).toEqual({
    patientName: 'Bina',
    patientAge: '43',
    doctorName: undefined,
    tradeFields: { uhid: 'U-Bina' },
  })
  // A walk-in customer follows: Asha's name and number are nobody else's.
  expect(changeBill(typed, { do: 'prefill', customer: null }).options).toEqual({
    patientAge: '43',
  })

  // A dog's owner is no patient of the vet.
  onTestFinished(() => holdTrade({}))
  // The trade is held outside the draft and decides how the same customer is used: at a vet's the
  // patient is the animal.
  holdTrade({ industryType: 'clinic', sections: ['vet'] })
  const { patientName, patientAge } = changeBill(EMPTY_DRAFT, {
    do: 'prefill',
    customer: asha,
  }).options
  expect([patientName, patientAge]).toEqual([undefined, undefined])
  const tommy = changeBill(EMPTY_DRAFT, { do: 'options', values: { patientName: 'Tommy' } })
  expect(changeBill(tommy, { do: 'prefill', customer: asha }).options.patientName).toBe('Tommy')
})

it('has whoever buys without a name pay at once, and nobody who is known', async () => {
  const walkIn = await addCustomer({ name: 'Walk-in' })
  const choose = (customer: Customer, draft: Partial<BillDraft> = {}) =>
    changeBill({ ...EMPTY_DRAFT, ...draft }, { do: 'customer', customer })
  const bought = choose(walkIn)
  // The second half matters as much: what the walk-in switched on is switched off again for Meena,
  // who may buy on credit.
  expect([bought.isPaidNow, choose(meena, bought).isPaidNow]).toEqual([true, false])
  // Turned off by hand it stays off, and whoever said how it is paid has it paid.
  expect(choose(walkIn, { ...bought, isPaidNow: false }).isPaidNow).toBe(false)
  const byUpi = { ...bought, paid: [{ source: 'UPI', amount: '' }] as const }
  expect(choose(meena, byUpi).isPaidNow).toBe(true)
  // No walk-in stood before this tick, so it was made by hand, and choosing a known customer
  // leaves it alone.
  expect(choose(meena, { isPaidNow: true }).isPaidNow).toBe(true)
  const bill = await createLocalInvoice(meena, [{ product: soap, qty: '1' }])
  // A bill that exists already is not marked as paid just because its customer is changed to a
  // walk-in.
  expect(choose(walkIn, { bill }).isPaidNow).toBe(false)
  // Somebody who may write bills but holds no other box is not given the payment either.
  holdTrade({ industryType: 'kirana', myBoxes: ['billing.write'] })
  onTestFinished(() => holdTrade({}))
  expect(choose(walkIn).isPaidNow).toBe(false)
})

it('brings back two boxes as two boxes, at their price and with their tax', async () => {
  const row = {
    ...newRow(soap, '2', false),
    unit: 'BOX',
    price: '200',
    pct: '5',
    inclusive: true,
  }
  // Totals are compared because a lost unit, price, discount or tax flag would each move them: two
  // boxes at 200 less 5% are 380 rupees, GST included.
  const before = deriveBill(draftOf(row), testBillShop()).totals
  await saveDraft({ customerId: meena.id, lines: [formOfRow(row)] })
  const copy = await readDraft()
  const rows = await rowsFromForms(copy?.lines ?? [], false)
  expect(deriveBill(draftOf(...rows), testBillShop()).totals).toEqual(before)
  // The end lies far in the past, but it is marked as worked out by itself, so it is counted anew,
  // 12 months from today, when the row comes back.
  const warranty = { warrantyAuto: true, warrantyMonths: 12, warrantyTill: '2020-01-31' }
  const aside = formOfRow({ ...row, tradeFields: warranty })
  const [back] = await rowsFromForms([aside], false)
  expect(back?.tradeFields).toEqual({ ...warranty, warrantyTill: warrantyEndsOn(indiaDay(), 12) })
  // What only names an item and a quantity takes the rest from the item and the shop.
  const [bare] = await rowsFromForms([{ productId: soap.id, qty: '1' }], true)
  expect(bare).toMatchObject({ price: '', unit: null, inclusive: true })
  await clearDraft()
  expect(await readDraft()).toBeNull()
})

it('keeps the earlier day of a bill that is put aside, and the warranty from that day', async () => {
  const sold = { warrantyAuto: true, warrantyMonths: 12, warrantyTill: '2027-12-22' }
  const draft = { ...EMPTY_DRAFT, rows: [{ ...newRow(soap, '1', false), tradeFields: sold }] }
  const day = { do: 'day', from: '2026-12-22', to: '2026-11-30', today: '2026-12-22' } as const
  // Moving the bill moves the warranty that was counted from its day: 12 months from 30 November
  // 2026. Bringing it back from being held must count from that day as well, not from today.
  const moved = changeBill(draft, day)
  const { draft: back } = await draftOfHeld(heldBill(moved))
  for (const { billDay, rows } of [moved, back]) {
    expect([billDay, rows[0]?.tradeFields?.['warrantyTill']]).toEqual(['2026-11-30', '2027-11-30'])
  }
  expect(changeBill(moved, { ...day, from: day.to, to: day.today }).billDay).toBe('')
})

it('sells an ornament for what it weighs, with GST on top, also once it was held', async () => {
  const gold = { metal: 'GOLD', purity: '22K', netWt: '4' }
  const ring = await addProduct({
    name: 'Ring',
    hsnCode: '7113',
    unit: 'PCS',
    sellingPricePaise: 0,
    gstRateBps: 300,
    tradeFields: gold,
  })
  // An earlier sale of the same ring for 20,000 rupees. Remembering it would be wrong, since that
  // one weighed less.
  await createLocalInvoice(meena, [{ product: ring, qty: '1', unitPricePaise: 2_000_000 }])
  // The shop's prices have their GST in them, and the customer had a lighter one before.
  const row = { ...newRow(ring, '1', true), tradeFields: { ...gold, netWt: '8' } }
  let draft: BillDraft = { ...draftOf(row), customer: meena }
  await rememberPrices(meena, [row], (change) => {
    draft = changeBill(draft, change)
  })
  const rate = { metal: 'GOLD', purity: '22K', ratePerGramPaise: 1_000_000, rateDay: '' }
  // 8 grams at 10,000 rupees are 80,000, and 3% on top makes 82,400, even though the row is marked
  // as including GST. The row's weight counts, not the 4 grams of the item.
  const rateBoard = { items: [rate], buyingItems: [] }
  const { totals } = deriveBill(draft, testBillShop('jewellery', { rateBoard }))
  expect(totals).toMatchObject({ subtotalPaise: 8_000_000, totalPaise: 8_240_000 })
  // No price goes into the held line, only the weight, so the ornament can be priced by the rate
  // of the day on which the bill is taken up.
  expect(heldBill(draft).form.lines).toEqual([
    { productId: ring.id, qty: '1', tradeFields: row.tradeFields },
  ])
})

it('holds a bill with everything that is typed on it', async () => {
  const row = { ...newRow(soap, '2', false), unit: 'BOX', tradeFields: { tagNo: 'T7' } }
  const draft: BillDraft = {
    ...draftOf(row),
    customer: meena,
    billPct: '5',
    charges: [{ name: 'Freight', amount: '50', rate: '18', sac: '' }],
    options: { patientName: 'Asha' },
    notes: 'Gift',
    leftovers: [{ name: 'Ribbon', qty: '2', unit: null }],
  }
  const held = heldBill(draft)
  // At the counter, which sells pieces: those of two boxes, at the price of a box.
  expect(held.form.lines).toEqual([
    { productId: soap.id, qty: '24', unitPricePaise: 1750, priceIncludesTax: false },
  ])
  // A typed price is for the whole box: 300 rupees over 12 pieces are 25 each, and it keeps saying
  // that GST is included.
  const priced = draftOf({ ...row, price: '300', inclusive: true })
  // What the counter has to say of it.
  expect([held, heldBill(priced)].map(({ form }) => form.hadDiscount)).toEqual([true, undefined])
  expect(heldBill(priced).form.lines).toMatchObject([
    { qty: '24', unitPricePaise: 2500, priceIncludesTax: true },
  ])
  // A price that a cashier may not bill does not get there by being held.
  setAtTheTill({ id: 'm', name: 'Meena', posRole: 'cashier', pin: null, isActive: true })
  goUnasked(() => true, null, false)
  onTestFinished(() => {
    setAtTheTill(null)
    goUnasked(() => true)
  })
  // The same draft as before, but now the cashier's typed 25 is replaced by the 17.50 that the
  // box's own price makes per piece.
  expect(heldBill(priced).form.lines).toMatchObject([{ unitPricePaise: 1750 }])
  // Somebody allowed these typed terms for this draft, and with that noted the price passes even
  // with a cashier at the till.
  const termsAllowed = typedTerms(priced)
  expect(heldBill({ ...priced, termsAllowed }).form.lines).toMatchObject([{ unitPricePaise: 2500 }])
  // Turned to text and back, as stored data would be, so anything that JSON cannot carry would be
  // missing from the comparison.
  const { draft: back, leftOff } = await draftOfHeld(JSON.parse(JSON.stringify(held)))
  // Rows get new ids and products are loaded anew, so ids stand in for records here, and the
  // unit's factor is left out. All the rest has to match field by field.
  const withoutId = ({ rows, customer, ...typed }: BillDraft) => ({
    ...typed,
    customer: customer?.id,
    rows: rows.map((one) => ({ ...one, rowId: '', product: one.product?.id, unitFactor: null })),
  })
  expect([withoutId(back), leftOff]).toEqual([withoutId(draft), 0])
})

it('costs what the customer was told, where GST began while the bill was held', async () => {
  const priced = draftOf({ ...newRow(soap, '1', false), price: '25', pct: '10' })
  const held = heldBill(priced, true)
  // Whichever way the shop's setting stands when the bill is taken up, the 25 stays 25 and only
  // the tax flag follows the setting. Converting the price would ask for a different sum than the
  // customer was told.
  for (const priceIncludesTaxDefault of [true, false]) {
    await preferences.take(async () => ({ priceIncludesTaxDefault }))
    const inclusive = priceIncludesTaxDefault
    // On the long form, and as the counter has it.
    const { typed: _typed, ...form } = { typed: null, ...held.form }
    for (const bill of [held, { ...held, form }]) {
      // Without the typed part the price still comes back, but the 10% off does not, and the
      // result has to say so.
      const { draft, lostDiscount } = await draftOfHeld(JSON.parse(JSON.stringify(bill)))
      expect(draft.rows).toMatchObject([{ price: '25', inclusive }])
      expect(lostDiscount).toBe(bill !== held)
    }
  }
})

it('accepts a copy of a bill for a day, and nothing that is no copy', () => {
  const line = { productId: 'p', qty: '1' }
  const text = encodeDraft({ customerId: null, lines: [line] }, 1000)
  expect(text).toBe('{"at":1000,"customerId":null,"lines":[{"productId":"p","qty":"1"}]}')
  // The limit itself is still within the time allowed; the first refused copy is one millisecond
  // older.
  expect(decodeDraft(text, 1000 + DRAFT_MAX_AGE_MS)?.lines).toEqual([line])
  // Every copy but the first is read at a time when age cannot be the reason, so each of those is
  // refused for its shape: missing, broken, a list, or with a number and a text in each other's
  // place.
  const refused: [string | null, number][] = [
    [text, 1001 + DRAFT_MAX_AGE_MS],
    [null, 0],
    ['{', 0],
    ['[]', 0],
    ['{"at":"1","lines":[]}', 0],
    ['{"at":1,"customerId":7,"lines":[{"productId":"p","qty":1}]}', 1],
  ]
  for (const [copy, now] of refused) expect(decodeDraft(copy, now)).toBeNull()
})

it('leaves the tax to a registered buyer, and to nobody who comes after them', async () => {
  const mill = await addCustomer({ name: 'Mill', gstin: '24AAACC4175D1Z4' })
  const marked: BillDraft = { ...draftOf(), customer: mill, reverseCharge: true }
  expect(isReverseCharged(marked)).toBe(true)
  // Passing through Meena, who has no GSTIN, clears the mark, and it does not come back with the
  // mill. It has to be set again on purpose.
  const moved = [meena, mill].reduce(
    (draft, customer) => changeBill(draft, { do: 'customer', customer }),
    marked,
  )
  expect(moved).toMatchObject({ customer: mill, reverseCharge: false })
  // An order of a delivery app has no such buyer, and its tax is the app's.
  const order = { customer: meena, options: { ecoGstin: '24AAACC1206D1ZM' } }
  expect(isReverseCharged({ ...marked, ...order })).toBe(true)
})
