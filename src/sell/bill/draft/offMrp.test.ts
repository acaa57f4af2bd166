/*
 * Checks which prices medicines get on a bill, by sending rows through changeBill and, in one
 * test, a cart through draftFromCart. A blank price means that the row stays at its catalogue
 * price; a filled one was typed, remembered, or worked out from the customer's discount, the
 * pack's MRP or the strip's rate. Changes are reduced in the order given from the same starting
 * draft, so their order is part of what is tested.
 */
import { beforeEach, expect, it, onTestFinished } from 'vitest'
import { database } from '#/store/database'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { setCurrentTrade } from '#/trade/useTrade'
import { EMPTY_DRAFT } from './BillDraft'
import { newRow } from './billRow'
import { type BillChange, changeBill } from './changeBill'
import { draftFromCart } from './draftFromCart'

beforeEach(() => database.reset())

/**
 * The price equals the MRP, with 5% GST inside, so a discount shows in full. What is passed in
 * more overrides these fields, to take an item out of the rule.
 */
async function medicine(name: string, more: object = {}) {
  const item = await addProduct({
    name,
    hsnCode: '3004',
    unit: 'STRIP',
    sellingPricePaise: 9_99,
    gstRateBps: 500,
  })
  const fields = { mrp_paise: 9_99, price_includes_tax: true, ...more }
  await database.write(() => item.update(fields))
  return item
}

it('gives a customer the agreed part off the MRP of medicines, and the next one none', async () => {
  const asha = await addCustomer({ name: 'Asha', tradeFields: { mrpDiscountPct: 10 } })
  const bina = await addCustomer({ name: 'Bina' })
  const rows = await Promise.all([
    medicine('Dolo'),
    medicine('Alprazolam', { drug_schedule: 'H1' }),
    medicine('Soap', { hsn_code: '3401' }),
    medicine('Calpol', { selling_price_paise: 8_50 }),
    medicine('Without its tax', { price_includes_tax: false, selling_price_paise: 8_70 }),
  ])
  const [first, ...others] = rows.map((item) => newRow(item, '1', true))
  const prices = (draft: typeof EMPTY_DRAFT) => draft.rows.map(({ price }) => price)
  const begun = changeBill({ ...EMPTY_DRAFT, rows: [first!] }, { do: 'customer', customer: asha })
  const forAsha = changeBill(begun, { do: 'add', rows: others })
  // 10% off 9.99 is 8.991, so 8.99. The H1 medicine and the one under code 3401 get nothing off,
  // and 8.50 is already below 8.99. The last costs 8.70 before tax, about 9.14 with its 5%, and so
  // comes down to 8.99.
  expect(prices(forAsha)).toEqual(['8.99', '', '', '', '8.99'])
  expect(forAsha.rows[4]?.inclusive).toBe(true)

  const forBina = changeBill(forAsha, { do: 'customer', customer: bina })
  expect(prices(forBina)).toEqual(['', '', '', '', ''])
  // The discounted price was put in with its GST. When it goes, the row must go back to a price
  // without GST, or 8.70 would be read as having the tax inside.
  expect(forBina.rows[4]?.inclusive).toBe(false)

  const listed = { ...EMPTY_DRAFT, customer: asha, options: { priceListId: 'wholesale' } }
  expect(prices(changeBill(listed, { do: 'add', rows: [first!] }))).toEqual([''])
})

it('gives it on every way that a medicine comes to the bill, and in every unit', async () => {
  const asha = await addCustomer({ name: 'Asha', tradeFields: { mrpDiscountPct: 10 } })
  const strip = { unit: 'STRIP', factor: '10', ratePaise: 100_00, mrpPaise: null }
  const dolo = await medicine('Dolo', { unit: 'TAB', unit_rates: JSON.stringify([strip]) })
  const calpol = await medicine('Calpol')
  const lines = [{ productId: dolo.id, qty: '2' }]
  const { draft } = await draftFromCart({ customerId: asha.id, lines })
  const { rowId } = draft.rows[0]!
  const price = (...changes: BillChange[]) => changes.reduce(changeBill, draft).rows[0]?.price
  const unit = (name: string | null) =>
    ({ do: 'row', rowId, values: { unit: name, price: '' } }) as const

  expect(price()).toBe('8.99')
  expect(price({ do: 'replace', rowId, row: { ...newRow(calpol, '2', true), rowId } })).toBe('8.99')
  // Ten tablets at an MRP of 9.99 make 99.90, and 10% off that is 89.91. The strip has no MRP of
  // its own, and the discount is not taken from its rate of 100.00, which would give 90.
  expect(price(unit('STRIP'))).toBe('89.91')
  expect(price(unit('STRIP'), unit(null))).toBe('8.99')
  const list = (priceListId: string | undefined) =>
    ({ do: 'options', values: { priceListId } }) as const
  expect([price(list('a')), price(list('a'), list(undefined))]).toEqual(['', '8.99'])

  // An old batch has a lower MRP; a typed price stays whatever is printed.
  const packs = (mrpPaise: number) =>
    ({ do: 'packs', packMrps: { [dolo.id]: { mrpPaise, packMillis: null } } }) as const
  // 10% off 8.00 is 7.20. The second pack brings 8.99 back, so a price that was worked out is not
  // mistaken for a typed one.
  expect([price(packs(8_00)), price(packs(8_00), packs(9_99))]).toEqual(['7.20', '8.99'])
  expect(price({ do: 'row', rowId, values: { price: '9' } }, packs(8_00))).toBe('9')
})

it('asks of everybody what is printed on the pack, but of nobody who has a price of their own', async () => {
  const bina = await addCustomer({ name: 'Bina' })
  const [dolo, calpol] = [
    await medicine('Dolo'),
    await medicine('Calpol', { selling_price_paise: 8_50 }),
  ]
  const rows = [newRow(dolo, '1', true), newRow(calpol, '1', true)]
  const draft = { ...EMPTY_DRAFT, customer: bina, rows }
  const packs = (mrpPaise: number): BillChange => {
    const pack = { mrpPaise, packMillis: null }
    return { do: 'packs', packMrps: { [dolo.id]: pack, [calpol.id]: pack } }
  }
  const prices = (...changes: BillChange[]) =>
    changes.reduce(changeBill, draft).rows.map(({ price }) => price)
  // Calpol is sold below its MRP already.
  expect([prices(packs(12_00)), prices(packs(12_00), packs(8_00))]).toEqual([
    ['12', ''],
    ['8', '8'],
  ])
  const hers: BillChange = {
    do: 'remember',
    customerId: bina.id,
    prices: [{ rowId: rows[0]!.rowId, price: '7', inclusive: true }],
  }
  // The remembered 7 must win whether it arrives before or after the pack's MRP.
  expect([prices(packs(12_00), hers), prices(hers, packs(12_00))]).toEqual([
    ['7', ''],
    ['7', ''],
  ])
})

it('asks for tablets from a whole strip on what the strip costs, as the till does', async () => {
  const strip = { unit: 'STRIP', factor: '15', ratePaise: 61_75, mrpPaise: null }
  const more = { unit: 'PCS', selling_price_paise: 5_00, mrp_paise: null }
  const amlo = await medicine('Amlo', { ...more, unit_rates: JSON.stringify([strip]) })
  const row = newRow(amlo, '1', true)
  const { rowId } = row
  const price = (...changes: BillChange[]) =>
    changes.reduce(changeBill, { ...EMPTY_DRAFT, rows: [row] }).rows[0]?.price
  const typed = (values: object): BillChange => ({ do: 'row', rowId, values })
  // 61.75 over 15 tablets is 4.1166, cut to 4.11: at 4.12 they would come to 61.80, more than the
  // strip. With 14 there is no whole strip, and the price is blank again.
  expect(price(typed({ qty: '15' }))).toBe('4.11')
  expect(price(typed({ qty: '15' }), typed({ qty: '14' }))).toBe('')
  expect(price(typed({ price: '4.50' }), typed({ qty: '15' }))).toBe('4.50')
  expect(price(typed({ unit: 'STRIP', price: '' }), typed({ qty: '15' }))).toBe('')
  // A grocer's sachets hang in strips, too.
  setCurrentTrade('kirana')
  // The trade is shared state, so it is put back even when the expectation below fails.
  onTestFinished(() => setCurrentTrade(null))
  expect(price(typed({ qty: '15' }))).toBe('')
})

it('leaves a saved line its price when its quantity is corrected, whatever new packs cost', async () => {
  const syrup = await medicine('Syrup', { selling_price_paise: 88_40, mrp_paise: 88_40 })
  const stored = { pricePaise: 88_40, schemeId: null, free: '', discountPaise: 0 }
  const row = { ...newRow(syrup, '3', true), stored }
  const packMrps = { [syrup.id]: { mrpPaise: 92_00 } }
  const typed = (qty: string): BillChange => ({ do: 'row', rowId: row.rowId, values: { qty } })
  const saved = changeBill({ ...EMPTY_DRAFT, rows: [row] }, { do: 'packs', packMrps })
  // What is stored on the row closes it to new prices: emptying the quantity and typing 2 must not
  // raise 88.40 to the 92.00 of the newer packs.
  expect([typed(''), typed('2')].reduce(changeBill, saved).rows[0]?.price).toBe('')
})
