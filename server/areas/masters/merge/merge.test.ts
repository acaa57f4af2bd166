/*
 * Checks what a merge of two parties or two items does to a shop: which values the kept record
 * ends with, which pairs are refused, and where work goes that still names the duplicate. Nearly
 * all tests begin with open(), set up a pair, sometimes ask for the preview, merge, and then read
 * the result through requests or directly from the core. A phone that has not heard of the merge
 * is played by phone('phone-2'), often with an X-Base-Version from before it. Amounts are in
 * paise, so 100_00 is ₹100, and onHand counts in thousandths of a unit.
 */
import { expect, test } from 'vitest'
import type { ContactLedger } from '#/masters/parties/client'
import { AREAS } from '#server/areas/table'
import { bills } from '#server/core/bills/bills'
import { rxHistoryOf } from '#/trade/rules/eyePrescription'
import { trialBalance } from '#server/core/books/trialBalance'
import { KEPT_OF_ITEMS, KEPT_OF_PARTIES, OF_ITSELF } from '#server/core/merging/keptUnderId'
import { consentOn, setConsent } from '#server/core/messages/contactConsents'
import { contactLedger } from '#server/core/figures/contactLedger'
import { gstinOf } from '#server/core/expenses/input'
import { customerNamed } from '#server/core/parties/customerNamed'
import { contacts } from '#server/core/parties/parties'
import { payablesBySupplier } from '#server/core/purchases/payables'
import { recipeOf, saveRecipe } from '#server/core/restaurant/recipes'
import { onHand } from '#server/core/stock/stock'
import { levelsOf } from '#server/core/stock/stockLevels'
import { chooseAccess } from '#server/frame/access'
import { seedShop } from '#server/demo/seedShop'
import { testShop } from '#server/demo/testShop'
import { TRADES } from '#server/demo/trades'
import { testServer } from '#server/frame/testServer'

/**
 * One piece sold at this price makes a bill of ₹105: ₹100 and 5% on top. Sums in the tests below
 * count on it.
 */
const soap = {
  name: 'Soap',
  hsnCode: '3401',
  unit: 'PCS',
  sellingPricePaise: 100_00,
  defaultGstRateBps: 500,
}

/**
 * Sets up a shop for one test and adds helpers that work on it. make gives back the data of the
 * answer, send the whole answer with status, data and details, so a test for a refusal goes
 * through send. In merge the first id stays and the second goes.
 */
function open() {
  const server = testShop()
  const { make, send } = server
  const party = (displayName: string, more: object = {}) =>
    make('/contacts', { displayName, stateCode: '24', ...more })
  const sell = async (contactId: string, productId: string, quantity = '1') => {
    const lines = [{ productId, quantity }]
    const bill = { contactId, invoiceDate: '2026-12-22T06:00:00.000Z', lines }
    const { id } = await make('/invoices', bill)
    await send(`POST /invoices/${id}/issue`, {})
    return id
  }
  const merge = (kind: 'party' | 'item', keepId: string, removeId: string) =>
    send('POST /merge', { kind, keepId, removeId })
  /** Of the party itself: the address of a duplicate shows the account of the one who was kept. */
  const ledger = (id: string) => contactLedger(server.shop, id, {})
  return { ...server, party, sell, merge, ledger }
}

/** The same numbers in each run. */
function dice(seed: number) {
  // A multiplicative generator: a start that is not a multiple of the modulus keeps the state
  // between 1 and 2,147,483,646, while 0 would stay 0. The largest product is about 1.04e14, which
  // a double still holds exactly. Seed 7919 gives 382,258,049 first, so roll(3) is 2 and the first
  // party is 'BOTH'.
  let state = seed
  return (most: number) => {
    state = (state * 48_271) % 2_147_483_647
    return state % most
  }
}

test('whatever is merged into whatever, the shop’s sums stay', async () => {
  for (let seed = 1; seed <= 4; seed++) {
    const { shop, make, send, party, sell, merge, ledger } = open()
    const roll = dice(seed * 7919)
    const people: string[] = []
    for (let i = 0; i < 7; i++) {
      const type = ['CUSTOMER', 'VENDOR', 'BOTH'][roll(3)]
      const openingBalancePaise = (roll(9) - 4) * 100_00
      people.push((await party(`Party ${i}`, { type, openingBalancePaise })).id)
    }
    const items: string[] = []
    for (let i = 0; i < 4; i++) items.push((await make('/products', { ...soap, name: `I${i}` })).id)
    const anyone = () => people[roll(people.length)] ?? ''
    for (let i = 0; i < 25; i++) {
      const [contactId, productId] = [anyone(), items[roll(items.length)] ?? '']
      const invoiceId = await sell(contactId, productId, String(1 + roll(5)))
      if (roll(3) === 0) {
        const stock = { productId, type: 'OPENING', quantityDelta: String(1 + roll(30)) }
        await make('/stock-movements', stock)
      }
      if (roll(2) === 0) continue
      // Now and then somebody pays for another one.
      const amountPaise = 50_00 + roll(40) * 100
      const paid = await make('/payments', { source: 'CASH', amountPaise, contactId: anyone() })
      await send(`POST /payments/${paid.id}/allocate`, {
        allocations: [{ invoiceId, amountPaise: 50_00 }],
      })
    }
    // Reads the ledgers of all seven parties, the merged ones too, so that a balance lost on the
    // way or counted on both sides changes the total.
    const sums = async () => {
      const ledgers = people.map(ledger)
      const total = (of: (one: ContactLedger) => number) =>
        ledgers.reduce((sum, one) => sum + of(one), 0)
      const { rows } = trialBalance(shop, '2026-12-22')
      return {
        owed: total((one) => one.closingBalancePaise),
        stock: [...onHand(shop).values()].reduce((sum, millis) => sum + millis, 0),
        books: rows.reduce((sum, { debitPaise, creditPaise }) => sum + debitPaise - creditPaise, 0),
        bills: bills(shop).count({ status: 'ISSUED' }),
      }
    }
    const before = await sums()
    for (const [kind, ids] of [
      ['party', people],
      ['item', items],
    ] as const) {
      const left = [...ids]
      while (left.length > 2) {
        // Taken out before the keeper is drawn, so that no record is merged into itself. A keeper
        // may have taken in others already and may go later itself, which makes chains: seven
        // parties take five merges, four items two.
        const [gone] = left.splice(roll(left.length), 1)
        expect((await merge(kind, left[roll(left.length)] ?? '', gone ?? '')).status).toBe(200)
      }
      if (kind === 'party') {
        for (const id of people.filter((one) => !left.includes(one))) {
          expect(ledger(id)).toMatchObject({ lines: [], closingBalancePaise: 0 })
        }
      }
    }
    expect(await sums()).toEqual(before)
  }
})

test('a supplier who is owed 5,000 becomes one with the customer who owes 2,000', async () => {
  const { send, party, merge } = open()
  // For a supplier a positive opening balance is what the shop owes. On a party of both types
  // positive is what the party owes, so the merged one has 2,000 - 5,000 = -3,000.
  const supplier = await party('Ravi Traders', { type: 'VENDOR', openingBalancePaise: 5000_00 })
  const customer = await party('Ravi', { aliases: 'RT', openingBalancePaise: 2000_00 })
  const asked = { kind: 'party', keepId: customer.id, removeId: supplier.id }
  expect((await send('POST /merge/preview', asked)).data).toMatchObject({
    keep: { name: 'Ravi' },
    remove: { name: 'Ravi Traders' },
    notes: [
      'Opening balances are added together: you owe ₹3,000.00.',
      'It becomes a customer and a supplier.',
    ],
  })
  await merge('party', customer.id, supplier.id)
  expect((await send(`GET /contacts/${customer.id}`)).data).toMatchObject({
    type: 'BOTH',
    openingBalancePaise: -3000_00,
    aliases: 'RT, Ravi Traders',
  })
})

test('a desk, an expense and a bill that know the name of the duplicate alone mean the one who was kept', async () => {
  const { shop, party, merge, make } = open()
  const phone = '98250 11223'
  const [asha, old] = [await party('Asha Patel', { phone }), await party('Asha P', { phone })]
  await merge('party', asha.id, old.id)
  expect(customerNamed(shop, { name: 'asha p', phone: '+919825011223' })).toBe(asha.id)

  const supplier = { type: 'VENDOR', gstin: '24AAACC1206D1ZM' }
  const mills = await party('Pune Mills', supplier)
  await merge('party', mills.id, (await party('Pune', { type: 'VENDOR' })).id)
  expect(gstinOf(shop, 'Pune')).toBe(supplier.gstin)

  const lines = [{ description: 'Cloth', quantity: '1', unitCostPaise: 100_00, gstRateBps: 0 }]
  // vendorName is all that the bill says of the supplier: no id is sent. It has to land under Pune
  // Mills, with 1 × ₹100 at 0% making the ₹100 payable.
  await make('/purchases/bills', { vendorName: 'Pune', billDate: '2026-12-20', lines })
  const [owed] = payablesBySupplier(shop).items
  expect(owed).toMatchObject({ vendorName: 'Pune Mills', payablePaise: 100_00 })
})

test('an opening balance is not merged out of a closed year, nor into one', async () => {
  const { party, merge, send, shop } = open()
  // Names the party by its day and gives it an opening balance of ₹500. The year 2025-26 ends on
  // 31 March 2026, so 1 February and 1 March lie inside it and 1 December after it.
  const owing = (day: string, type = 'CUSTOMER') =>
    party(day, { type, openingBalancePaise: 500_00, openingBalanceDate: `${day}T06:00:00.000Z` })
  const old = await owing('2026-03-01')
  const alsoOld = await owing('2026-02-01')
  const fresh = await owing('2026-12-01')
  const mill = await owing('2026-03-01', 'VENDOR')
  const buyer = await party('Mill')
  expect((await send('POST /financial-year/close', { label: '2025-26' })).status).toBe(200)
  // Taken after the closing and compared at the end, to show that neither the refused merges nor
  // the allowed one moved a row of the closed year.
  const closed = trialBalance(shop, '2026-03-31')
  expect((await merge('party', fresh.id, old.id)).details?.['code']).toBe('YEAR_CLOSED')
  // What the mill was owed would stand among the customers' debts.
  expect((await merge('party', buyer.id, mill.id)).details?.['code']).toBe('YEAR_CLOSED')
  expect((await merge('party', old.id, alsoOld.id)).status).toBe(200)
  expect(trialBalance(shop, '2026-03-31').rows).toEqual(closed.rows)
})

test('who sees only their own still bills a customer who was merged into somebody else’s', async () => {
  const { make, shop, join, party, merge } = open()
  const meena = join(shop, 'sales', 'meena')
  chooseAccess(shop, meena.id, { recordScope: 'OWN' })
  const { id: productId } = await make('/products', soap)
  const kept = await party('Hansa Stores')
  // Made by Meena herself, which makes it hers under recordScope 'OWN'; Hansa Stores was made by
  // somebody else.
  const { data: hers } = await meena.send<{ id: string }>('POST /contacts', {
    displayName: 'Hansa',
  })
  await merge('party', kept.id, hers.id)
  const bill = (contactId: string) =>
    meena.send('POST /invoices', {
      contactId,
      invoiceDate: '2026-12-22T05:00:00Z',
      lines: [{ productId, quantity: '2' }],
    })
  expect((await bill(kept.id)).status).toBe(404)
  // The phone that printed it knows no other address.
  expect((await bill(hers.id)).data).toMatchObject({ contactId: kept.id })
})

test('what only the duplicate knew of somebody stays, whatever an old phone sends', async () => {
  const { send, phone, party, merge } = open()
  const tradeFields = { rxRightSph: '-2.00' }
  const asha = await party('Asha', { email: 'asha@example.in', tradeFields })
  const old = await party('Asha (old)', {
    phone: '9876543210',
    email: 'old@example.in',
    tradeFields: { allergy: 'Penicillin', rxRightSph: '-1.25', rxPd: '62' },
  })
  await merge('party', asha.id, old.id)
  // The phone read Asha before the merge, as its base version says. Its null for the number means
  // that it knew none, not that somebody took the number away.
  const late = { displayName: 'Asha Patel', phone: null, tradeFields }
  await phone('phone-2')(`PATCH /contacts/${asha.id}`, late, { 'X-Base-Version': asha.updatedAt })
  const { data } = await send(`GET /contacts/${asha.id}`)
  expect(data).toMatchObject({
    displayName: 'Asha Patel',
    phone: '9876543210',
    email: 'asha@example.in',
    tradeFields: { allergy: 'Penicillin', rxRightSph: '-2.00' },
  })
  // The duplicate's prescription goes into the history as a whole, the 62 together with its -1.25,
  // while the kept one's -2.00 stays current.
  expect(rxHistoryOf(data['tradeFields'])).toMatchObject([
    { rx: { rxRightSph: '-1.25', rxPd: '62' } },
  ])
})

test('of two customers, each known by half, nothing is lost unsaid', async () => {
  const { shop, make, send, phone, party, merge } = open()
  const lists = [
    await make('/price-lists', { name: 'Clinics' }),
    await make('/price-lists', { name: 'Old' }),
  ]
  const kanti = await party('Kanti', {
    creditLimitPaise: 5_000_00,
    tags: ['regular'],
    payoutUpiId: 'kanti@upi',
    payoutIfsc: 'HDFC0000001',
    priceListId: lists[0]?.id,
    tradeFields: { allergy: 'Sulfa', birthday: '1980-03-12' },
  })
  // Spread into the expectation at the end as well, so what stands here is what the merged party
  // must have, save for tags and priceListId, which are set again there.
  const twin = {
    creditLimitPaise: 2_000_00,
    paymentTermsDays: 15,
    interestRateBps: 1800,
    tags: ['Regular', 'mechanic'],
    contactPersons: [{ name: 'Meena', phone: '9825011223', role: 'Wife' }],
    msmeType: 'SMALL',
    priceListId: lists[1]?.id,
    payoutBankName: 'SBI',
    payoutIfsc: 'SBIN0000002',
    customFields: { box: 'By the temple' },
  }
  const kantibhai = await party('Kantibhai', {
    ...twin,
    tradeFields: {
      allergy: 'Penicillin, sulfa',
      chronicMeds: 'Metformin',
      birthday: '1981-03-12',
      isMechanic: true,
    },
  })
  // The duplicate alone has an account number. Its IFSC is expected to stay with that number,
  // though Kanti has an IFSC too: the two together name one account.
  await send(`PUT /contacts/${kantibhai.id}/payout-account`, { accountNumber: '123456789012' })
  for (const [id, status] of [
    [kanti.id, 'granted'],
    [kantibhai.id, 'opted_out'],
  ] as const) {
    setConsent(shop, id, { channel: 'whatsapp', status, source: 'shop', legalBasis: null })
  }
  const asked = { kind: 'party', keepId: kanti.id, removeId: kantibhai.id }
  // What stays is what the merged party will have, not what the kept one had: of the limits the
  // lower 2,000 stays, though it comes from the duplicate. Tags and allergies are joined instead,
  // so they are not listed.
  expect((await send('POST /merge/preview', asked)).data['differences']).toEqual([
    { field: 'creditLimitPaise', stays: 2_000_00, goes: 5_000_00 },
    { field: 'priceListId', stays: 'Clinics', goes: 'Old' },
    { field: 'payoutIfsc', stays: 'SBIN0000002', goes: 'HDFC0000001' },
    { field: 'birthday', stays: '1980-03-12', goes: '1981-03-12' },
  ])
  await merge('party', kanti.id, kantibhai.id)
  // A phone that has not heard of it sends all that it has.
  const late = { phone: '9825011224', tags: ['regular'], creditLimitPaise: 5_000_00 }
  // The limit of 5,000 and the single tag are what Kanti had before the merge. They must not undo
  // it: the limit stays at 2,000 and 'mechanic' remains, while the new phone number is taken.
  await phone('phone-2')(`PATCH /contacts/${kanti.id}`, late, { 'X-Base-Version': kanti.updatedAt })
  // 'Regular' and 'regular' count as one tag, and 'sulfa' as the 'Sulfa' already there. The
  // spelling of the kept one stays, and what is new follows it.
  expect((await send(`GET /contacts/${kanti.id}`)).data).toMatchObject({
    ...twin,
    phone: '9825011224',
    tags: ['regular', 'mechanic'],
    priceListId: lists[0]?.id,
    payoutUpiId: 'kanti@upi',
    payoutAccountLast4: '9012',
    tradeFields: {
      allergy: 'Sulfa, Penicillin',
      chronicMeds: 'Metformin',
      birthday: '1980-03-12',
      isMechanic: true,
    },
  })
  const { data: account } = await send(`GET /contacts/${kanti.id}/payout-account`)
  expect(account).toEqual({ accountNumber: '123456789012' })
  // A refusal outweighs a consent: granted on the kept party and opted_out on the duplicate leave
  // opted_out.
  expect(consentOn(shop, kanti.id, 'whatsapp')).toBe('opted_out')
})

test('of two medicines, each known by half, nothing is lost unsaid', async () => {
  const { shop, make, send, party, merge } = open()
  const box = { unit: 'BOX', factor: '12', ratePaise: 1000_00 }
  const medicine = { ...soap, hsnCode: '3004', gstVariant: 'default' }
  const alpraz = await make('/products', { ...medicine, drugSchedule: 'H', mrpPaise: 110_00 })
  const twin = {
    drugSchedule: 'H1',
    saltComposition: 'Alprazolam 0.5 mg',
    purchasePricePaise: 60_00,
    categoryId: 'sleep',
    unitRates: [box],
  }
  const autoPart = { partNo: 'A-1', fits: ['maruti/baleno'], rack: 'R2' }
  const old = await make('/products', { ...medicine, ...twin, mrpPaise: 120_00, autoPart })
  levelsOf(shop).add({ reorderLevel: '10', overstockLevel: null }, old.id)
  const list = await make('/price-lists', { name: 'Clinics' })
  const items = [
    { productId: alpraz.id, pricePaise: 90_00, minQuantity: 1 },
    { productId: old.id, pricePaise: 80_00, minQuantity: 1 },
  ]
  await make(`/price-lists/${list.id}/items`, { items })
  const [fromDay, ratePaise] = ['2027-01-01', 130_00]
  await make('/delivery/rates', { productId: old.id, fromDay, ratePaise })
  const { id: contactId } = await party('Asha')
  // Left as a draft, so that at the time of the merge a line still names the duplicate, and in
  // boxes.
  const draft = await make('/invoices', {
    contactId,
    invoiceDate: '2026-12-22T06:00:00.000Z',
    lines: [{ productId: old.id, quantity: '2', unit: 'BOX' }],
  })
  const asked = { kind: 'item', keepId: alpraz.id, removeId: old.id }
  // From 1 January 2027 the duplicate would cost ₹130. The kept one has no dated rate, so its
  // ordinary ₹100 is what stays for that day, and the list of dated rates is empty after the
  // merge.
  expect((await send('POST /merge/preview', asked)).data['differences']).toEqual([
    { field: 'mrpPaise', stays: 110_00, goes: 120_00 },
    { field: 'drugSchedule', stays: 'H1', goes: 'H' },
    { field: 'pricePaise', of: 'Clinics', stays: 90_00, goes: 80_00 },
    { field: 'ratePaise', of: fromDay, stays: 100_00, goes: ratePaise },
  ])
  await merge('item', alpraz.id, old.id)
  expect((await send<{ items: object[] }>('GET /delivery/rates')).data.items).toEqual([])
  expect((await send(`GET /products/${alpraz.id}`)).data).toMatchObject({ ...twin, autoPart })
  expect(levelsOf(shop).find(alpraz.id)).toMatchObject({ reorderLevel: '10' })
  await send(`POST /invoices/${draft.id}/issue`, {})
  // 2 boxes of 12 are 24 pieces, or 24,000 thousandths. The box came to the kept item with
  // unitRates, and with no stock entered before the sale the figure is negative.
  expect(onHand(shop).get(alpraz.id)).toBe(-24_000)

  // The kept item now has a box of 12. With a box of 10 beside it, a quantity in boxes would mean
  // two things, so the pair is refused.
  const tenInBox = { ...medicine, unitRates: [{ ...box, factor: '10' }] }
  const other = await make('/products', tenInBox)
  expect((await merge('item', alpraz.id, other.id)).details?.code).toBe('OTHER_PACKS')
})

test('a recipe goes along, and names each ingredient once', async () => {
  const { shop, make, send, merge } = open()
  const item = async (name: string) => (await make('/products', { ...soap, name })).id
  const [dal, dalOld, rice, riceOld] = [
    await item('Dal rice'),
    await item('Dal rice (old)'),
    await item('Rice'),
    await item('Rice (old)'),
  ]
  const cook = (dishId: string, ...ids: string[]) =>
    saveRecipe(shop, dishId, {
      lines: ids.map((ingredientProductId) => ({ ingredientProductId, quantity: '0.1' })),
    })
  cook(dalOld, rice, riceOld)
  // Rice is an ingredient of the old dish: as one item it would be made of itself.
  expect((await merge('item', rice, dalOld)).details?.code).toBe('MADE_OF_IT')
  await merge('item', dal, dalOld)
  await merge('item', rice, riceOld)
  // The dish has the recipe of its duplicate, and the two rice lines have become one: 0.1 + 0.1 =
  // 0.2, or 200 thousandths.
  expect(recipeOf(shop, dal)).toEqual([{ productId: rice, millis: 200 }])
  const third = await item('Dal rice (new)')
  cook(third, await item('Ghee'))
  const asked = { kind: 'item', keepId: dal, removeId: third }
  expect((await send('POST /merge/preview', asked)).data).toMatchObject({
    notes: [expect.anything(), 'Both have a recipe: that of the one you keep stays.'],
    differences: [],
  })
})

test('for all that a shop keeps under the id of a party or an item there is a rule', () => {
  const known = [...OF_ITSELF, ...Object.keys({ ...KEPT_OF_PARTIES, ...KEPT_OF_ITEMS })]
  for (const trade of TRADES) {
    const shop = seedShop(testServer(AREAS).database, trade)
    // Finds records of another kind whose id begins with that of a party or product: 36 characters
    // are the length of a UUID written out, and more may follow. A new kind stored that way in a
    // seeded shop fails the test until OF_ITSELF or one of the two KEPT_OF tables names it.
    const kinds = shop.rows<{ kind: string }>(
      `SELECT DISTINCT other.kind AS kind FROM records AS one JOIN records AS other
         ON other.business_id = one.business_id AND substr(other.id, 1, 36) = one.id
       WHERE one.business_id = :business AND one.kind IN ('contact', 'product')
         AND other.kind <> one.kind`,
    )
    expect(known).toEqual(expect.arrayContaining(kinds.map(({ kind }) => kind)))
  }
})

test('work of a phone that has not heard of a merge lands on the kept record', async () => {
  const { shop, make, send, phone, party, sell, merge, ledger } = open()
  const [asha, old] = [
    await party('Asha'),
    await party('Asha (old)', { openingBalancePaise: 10_00 }),
  ]
  const [item, twin] = [await make('/products', soap), await make('/products', soap)]
  const paid = { source: 'CASH', amountPaise: 5_00, contactId: old.id }
  // The same key with the same body stands for a repeat after a lost answer. The second call comes
  // after the merge and must give back the first payment, not make a new one on the kept party.
  const pay = () => send('POST /payments', paid, { 'Idempotency-Key': 'the answer was lost' })
  const { data: payment } = await pay()
  await merge('party', asha.id, old.id)
  await merge('item', item.id, twin.id)
  expect((await pay()).data['id']).toBe(payment['id'])

  await sell(old.id, twin.id, '2')
  // 10 opening - 5 paid + 2 × 105 sold = 215: the payment made before the merge and the sale made
  // after it both count here.
  expect(ledger(asha.id)).toMatchObject({ closingBalancePaise: 215_00 })
  expect(onHand(shop).get(item.id)).toBe(-2000)

  const away = phone('phone-2')
  // The fields as the phone knew them before the merge, with no alias and a balance of 0. Sent for
  // Asha, they must not wipe what the merge brought: the alias and the ₹10 are still there below.
  const every = { displayName: 'Asha', type: 'CUSTOMER', aliases: null, openingBalancePaise: 0 }
  const ofOld = { ...every, openingBalancePaise: 99_00, email: 'asha@example.in' }
  await away(`PATCH /contacts/${old.id}`, ofOld)
  // Both phones send all fields of a party: this one changes the number alone.
  const phoneNumber = { ...every, phone: '9876543210' }
  await away(`PATCH /contacts/${asha.id}`, phoneNumber, { 'X-Base-Version': asha.updatedAt })
  expect(contacts(shop).get(asha.id)).toMatchObject({
    phone: '9876543210',
    email: 'asha@example.in',
    aliases: 'Asha (old)',
    openingBalancePaise: 10_00,
  })
  expect(contacts(shop).get(old.id)).toMatchObject({ isActive: false, openingBalancePaise: 0 })
  // ₹10 have become ₹99 on that phone: the owner decides.
  const crossed = async () => {
    const asked = 'GET /sync/conflicts?resolution=UNRESOLVED'
    const { data } = await send<{ conflicts: { versions: object }[] }>(asked)
    return data.conflicts.map(({ versions }) => versions)
  }
  // The value that came from the phone stands under server, and the one that the kept party has
  // under client.
  const anew = { server: { openingBalancePaise: 99_00 }, client: { openingBalancePaise: 10_00 } }
  expect(await crossed()).toEqual([anew])
  const named = { ...every, type: 'VENDOR', aliases: 'Asha P', openingBalancePaise: 5_00 }
  await away(`PATCH /contacts/${asha.id}`, named, { 'X-Base-Version': asha.updatedAt })
  expect(await crossed()).toMatchObject([
    // She owed 10 and is owed 5 now: both are on the one party.
    { server: { type: 'BOTH', openingBalancePaise: 5_00, aliases: 'Asha (old), Asha P' } },
    anew,
  ])

  // Brought back, it is a party of its own again, and an empty one.
  await send(`POST /contacts/${old.id}/restore`, {})
  // The phone sends what it knew of it along.
  const known = { ...every, displayName: 'Asha (old)', openingBalancePaise: 10_00 }
  // The ₹10 went to Asha with the merge. If the phone could set them again here, they would be
  // owed twice.
  await send(`PATCH /contacts/${old.id}`, known, { 'X-Base-Version': old.updatedAt })
  expect(ledger(old.id)).toMatchObject({ lines: [], closingBalancePaise: 0 })
  await sell(old.id, item.id)
  expect(ledger(old.id)).toMatchObject({ closingBalancePaise: 105_00 })
})

test('what a phone changed on the duplicate meanwhile is the kept one’s, or asked about', async () => {
  const { make, send, phone, party, merge } = open()
  const asha = await party('Asha', {
    email: 'asha@example.in',
    tradeFields: { allergy: 'Dust', agentName: 'Ravi', rxRightSph: '-2.00' },
  })
  const old = await party('Asha (old)', { phone: '98', email: 'old@example.in' })
  const [item, twin] = [
    await make('/products', soap),
    await make('/products', { ...soap, sellingPricePaise: 90_00, priceIncludesTax: true }),
  ]
  const pictureOf = async (id: string) =>
    (await send<{ thumb: string }[]>('POST /products/thumbs', { ids: [id] })).data[0]?.thumb
  const take = (from: typeof send, id: string, imageDataUrl: string) =>
    from(`PUT /products/${id}/image`, { imageDataUrl })
  await take(send, twin.id, 'data:image/png;base64,AA==')
  await merge('party', asha.id, old.id)
  await merge('item', item.id, twin.id)
  expect(await pictureOf(item.id)).toBe('data:image/png;base64,AA==')

  const away = phone('phone-2')
  // The fields fare differently. The number had come from the duplicate, so 99 replaces 98; likes
  // is new and is added; allergies are joined; email and agentName differ from Asha's own and are
  // asked about; the prescription becomes the current one and sends -2.00 into the history.
  await away(`PATCH /contacts/${old.id}`, {
    phone: '99',
    email: 'new@example.in',
    tradeFields: {
      allergy: 'Penicillin',
      agentName: 'Kiran',
      likes: 'Tea',
      rxRightSph: '-2.25',
    },
  })
  const { data } = await send(`GET /contacts/${asha.id}`)
  expect(data).toMatchObject({
    displayName: 'Asha',
    phone: '99',
    email: 'asha@example.in',
    tradeFields: {
      allergy: 'Penicillin, Dust',
      agentName: 'Ravi',
      likes: 'Tea',
      rxRightSph: '-2.25',
    },
  })
  expect(rxHistoryOf(data['tradeFields'])).toMatchObject([{ rx: { rxRightSph: '-2.00' } }])

  // Of a price, what says whether GST is in it goes along.
  const price = { sellingPricePaise: 95_00, priceIncludesTax: true, sku: 'S1' }
  await away(`PATCH /products/${twin.id}`, price)
  await take(away, twin.id, 'data:image/png;base64,BB==')
  expect(await pictureOf(item.id)).toBe('data:image/png;base64,AA==')
  expect((await send(`GET /products/${item.id}`)).data).toMatchObject({
    sellingPricePaise: 100_00,
    sku: 'S1',
  })
  const crossed = await send<{ conflicts: { id: string; versions: object }[] }>(
    'GET /sync/conflicts?resolution=UNRESOLVED',
  )
  // The later conflict, on the price, comes first. That of the party is at index 1, which the
  // resolve below relies on.
  expect(crossed.data.conflicts.map(({ versions }) => versions)).toMatchObject([
    {
      server: { sellingPricePaise: 95_00, priceIncludesTax: true },
      client: { sellingPricePaise: 100_00 },
    },
    { server: { email: 'new@example.in', tradeFields: { agentName: 'Kiran' } } },
  ])
  // keepServer takes what the phone sent, since that stands under server. Likes and the
  // prescription were not in question and remain.
  await send(`POST /sync/conflicts/${crossed.data.conflicts[1]!.id}/resolve`, {
    resolution: 'keepServer',
  })
  expect((await send(`GET /contacts/${asha.id}`)).data).toMatchObject({
    email: 'new@example.in',
    tradeFields: { agentName: 'Kiran', likes: 'Tea', rxRightSph: '-2.25' },
  })
})

test('what is not one thing twice is refused', async () => {
  const { make, party, merge, join, shop } = open()
  const [asha, walkIn] = [await party('Asha'), await party('Walk-in')]
  const code = async (...pair: Parameters<typeof merge>) => (await merge(...pair)).details?.code
  expect(await code('party', asha.id, asha.id)).toBe('SAME_RECORD')
  expect(await code('party', asha.id, walkIn.id)).toBe('WALK_IN')
  const plain = await make('/products', soap)
  for (const [more, refused] of [
    [{ unit: 'BOX' }, 'OTHER_UNIT'],
    [{ tracksBatches: true }, 'OTHER_BATCHES'],
    [{ tracksSerials: true }, 'OTHER_SERIALS'],
  ] as const) {
    const other = await make('/products', { ...soap, ...more })
    expect(await code('item', plain.id, other.id)).toBe(refused)
  }
  const twin = await make('/products', soap)
  const asked = { kind: 'item', keepId: plain.id, removeId: twin.id }
  expect((await join(shop, 'sales').send('POST /merge', asked)).status).toBe(403)
  expect((await merge('item', plain.id, twin.id)).status).toBe(200)
  // The id of the merged item now leads to the kept one, so a second merge would be one of a
  // record with itself.
  expect(await code('item', plain.id, twin.id)).toBe('SAME_RECORD')
})

test('no part is replaced by itself once it is one with its successor', async () => {
  const { make, merge, send } = open()
  const part = async (partNo: string, replacedById: string | null) =>
    (await make('/products', { ...soap, name: partNo, autoPart: { partNo, replacedById } })).id
  const successorOf = async (id: string) =>
    (await send<{ autoPart: Record<string, unknown> }>(`GET /products/${id}`)).data.autoPart[
      'replacedById'
    ]
  const newest = await part('K-3', null)
  const newer = await part('K-2', newest)
  const old = await part('K-1', newer)
  // K-1 takes in its own successor and would point to itself, so it takes over the pointer of K-2
  // to K-3. The next merge puts K-1 into K-3, where no successor is left to point to.
  await merge('item', old, newer)
  expect(await successorOf(old)).toBe(newest)
  await merge('item', newest, old)
  expect(await successorOf(newest)).toBeNull()
})

test('a batch that both items had is one batch, wherever it lies', async () => {
  const { shop, make, send, merge } = open()
  const strips = { ...soap, hsnCode: '3004', gstVariant: 'default', tracksBatches: true }
  const [item, twin] = [await make('/products', strips), await make('/products', strips)]
  // Both items get the same batch number and expiry, so the merge has to join two batches and not
  // just move one. Together they hold 5 + 3 = 8.
  for (const [productId, quantityDelta] of [
    [item.id, '5'],
    [twin.id, '3'],
  ]) {
    const batch = { batchNo: 'A1', expDate: '2028-01-31' }
    await make('/stock-movements', { productId, type: 'OPENING', quantityDelta, ...batch })
  }
  const godown = await make('/godowns', { name: 'Back room' })
  await send(`POST /godowns/${godown.id}/place-all`, {})
  await merge('item', item.id, twin.id)
  // Reads the tables directly: an answer could look right by following the old id to the new one
  // while rows still named the duplicate.
  const rows = (table: string) =>
    shop.rows<{ product_id: string }>(
      `SELECT DISTINCT product_id FROM ${table} WHERE business_id = :business`,
    )
  for (const table of ['stock_moves', 'stock_batches', 'godown_moves']) {
    expect(rows(table)).toEqual([{ product_id: item.id }])
  }
  const { data } = await send<{ items: object[] }>(`GET /inventory/batches?productId=${item.id}`)
  expect(data.items).toMatchObject([{ batchNo: 'A1', quantityInStock: '8' }])
})
