import { beforeEach, expect, it } from 'vitest'
import { database } from '#/store/database'
import { addProduct } from '#/store/writes/items'
import { EMPTY_DRAFT } from '../draft/BillDraft'
import { newRow } from '../draft/billRow'
import { deriveBill } from './deriveBill'
import { testBillShop } from './testBill'

beforeEach(() => database.reset())

it('reckons the margin of a used item from what was paid for it', async () => {
  const phone = await addProduct({
    name: 'Phone',
    hsnCode: '8517',
    unit: 'PCS',
    sellingPricePaise: 1499_00,
    gstRateBps: 1800,
  })
  await database.write(() => phone.update({ purchase_price_paise: 1300_00 }))
  const [fresh, used] = [newRow(phone, '1', false), newRow(phone, '1', false)]
  const tradeFields = { uMarginCostRs: '1200', uMarginItc: true }
  const rows = [fresh, { ...used, tradeFields }]
  const { views, totals } = deriveBill({ ...EMPTY_DRAFT, rows }, testBillShop('retail'))
  expect(views.map(({ marginPaise }) => marginPaise)).toEqual([199_00, 299_00])
  expect(totals.marginPaise).toBe(498_00)
})
