import { expect, it } from 'vitest'
import type { PurchaseBill } from '#/documents/purchases/client'
import { billBody } from '#/documents/purchases/new/rules/billBody'
import { billFigures } from '#/documents/purchases/new/rules/billFigures'
import { type BillForm, startForm } from '#/documents/purchases/new/rules/billForm'
import { priceRow } from '#/documents/purchases/new/rules/priceRow'
import { newRow, type RowChange } from '#/documents/purchases/new/rules/purchaseRow'
import { testShop } from '../../demo/testShop'

const billDate = '2026-12-20'
const ROWS: RowChange[] = [
  { qty: '24', rate: '31.75', discountPct: '7.25', gstBps: 500 },
  { qty: '3.5', rate: '864.90', discountRs: '40', gstBps: 1800, free: '1' },
  { qty: '7', rate: '0.65', gstBps: 1800, packUnit: 'BOX', pack: '12' },
]
const reverseCharge = { isOn: true, category: 'GTA', priceIncludesGst: false }

it.each<[string, Partial<BillForm>, number]>([
  ['as the supplier charges it', {}, 443_200],
  ['under reverse charge', { reverseCharge }, 383_655],
])('books a bill %s with the total that the form has shown', async (_, changes, totalPaise) => {
  const form = {
    ...startForm({}),
    vendorName: 'Patel',
    freight: '120',
    tcs: '18',
    roundOff: '0.10',
    ...changes,
  }
  const rows = ROWS.map((row) =>
    priceRow(newRow({ item: 'Goods', ...row }), { billDate, knowsTrade: true, countsFree: true }),
  )
  const figures = billFigures(form, rows, {
    billDate,
    knowsTrade: true,
    isPharmacy: false,
    isScrap: false,
    gstSlabsBps: [],
    defaultGstBps: 1800,
  })
  const body = billBody(form, rows, figures, {
    billDate,
    dueDate: '',
    knowsTrade: true,
    trade: 'retail',
    hasLineFields: false,
    hasHeaderFields: false,
  })
  const { data } = await testShop().send<PurchaseBill>('POST /purchases/bills', body)
  expect([figures.totalPaise, data.totalPaise]).toEqual([totalPaise, totalPaise])
})

it('remembers what a distributor gave on an item the last time', async () => {
  const { make, send } = testShop('pharmacy')
  const { id: productId } = await make('/products', { name: 'Syrup', unit: 'BTL' })
  const { id: contactId } = await make('/contacts', { displayName: 'Patel', type: 'VENDOR' })
  const bill = (day: string, ptrPaise: number) => ({
    billDate: day,
    vendorName: 'Patel',
    contactId,
    cashDiscountBps: 200,
    lines: [
      {
        description: 'Syrup',
        quantity: '10',
        unitCostPaise: 4500,
        gstRateBps: 500,
        productId,
        ptrPaise,
        schemeText: '10+1',
      },
    ],
  })
  await make('/purchases/bills', bill('2026-12-20', 4800))
  await make('/purchases/bills', bill('2026-11-02', 4100))
  const termsOf = async (supplier: string) =>
    (await send(`GET /pharmacy/distributor-terms?contactId=${supplier}&productId=${productId}`))
      .data
  expect(await termsOf(contactId)).toMatchObject({
    terms: { fromDate: '2026-12-20', schemeText: '10+1', ptrPaise: 4800, cashDiscountBps: 200 },
  })
  expect(await termsOf('somebody')).toEqual({ terms: null })
})

it('tells in which pack each item came the last time', async () => {
  const { make, send } = testShop()
  const bill = (billDate: string, productId: string, unit?: string, unitFactor?: string) => {
    const line = { description: 'Goods', quantity: '3', unitCostPaise: 455_00, gstRateBps: 0 }
    const lines = [{ ...line, productId, unit, unitFactor }]
    return make('/purchases/bills', { billDate, vendorName: 'Patel', lines })
  }
  const [elbow, tape] = [
    await make('/products', { name: 'Elbow' }),
    await make('/products', { name: 'Tape' }),
  ]
  await bill('2026-12-20', elbow.id, 'BOX', '50')
  // Copied in later, of an older paper.
  await bill('2026-11-02', elbow.id, 'BAG', '200')
  await bill('2026-11-02', tape.id, 'BOX', '12')
  await bill('2026-12-20', tape.id)
  const wrong = await bill('2026-12-21', elbow.id, 'BOX', '5')
  await send(`DELETE /purchases/bills/${wrong.id}`, { reason: 'Typed twice' })
  expect((await send('GET /purchases/last-packs')).data).toEqual({
    items: [{ productId: elbow.id, unit: 'BOX', factor: '50' }],
  })
})
