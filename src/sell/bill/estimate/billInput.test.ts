/*
 * Checks two things that billInput works out from a draft: the due date, and the value of old gold
 * in the trade fields. Each test lays a few changed fields over EMPTY_DRAFT and a test shop, then
 * compares days or fields, so the database is not needed.
 */
import { expect, it } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import { type BillDraft, EMPTY_DRAFT } from '../draft/BillDraft'
import { billInput } from './billInput'
import { testBillShop } from './testBill'

it('is due at the harvest, unless another day is picked', () => {
  const shop = testBillShop('retail')
  const harvestOn = '2090-04-01'
  const due = (more: Partial<BillDraft>) => {
    const { dueDate } = billInput(
      { ...EMPTY_DRAFT, options: { tradeFields: { harvestOn } }, ...more },
      shop,
    )
    return dueDate == null ? null : indiaDay(dueDate)
  }
  expect([due({}), due({ dueDay: '2090-01-31' }), due({ options: {} })]).toEqual([
    harvestOn,
    '2090-01-31',
    null,
  ])
  // Days that are typed leave the harvest out of account and count from the moment of the bill, 7
  // times 86,400,000 ms after shop.now.
  expect(due({ dueDays: 7 })).toBe(indiaDay(shop.now + 7 * 86_400_000))
})

it('is due by the customer’s terms, until somebody says otherwise', () => {
  const shop = { ...testBillShop('retail'), now: Date.parse('2027-01-05T22:00:00+05:30') }
  const customer = { paymentTermsDays: 20 } as unknown as Customer
  const due = (more: Partial<BillDraft>) => {
    const { dueDate } = billInput({ ...EMPTY_DRAFT, customer, ...more }, shop)
    return dueDate == null ? null : indiaDay(dueDate)
  }
  // From 5 January the agreed 20 days end on the 25th and a typed 30 on 4 February. A picked day
  // goes before the terms.
  expect([
    due({}),
    due({ dueDays: 30 }),
    due({ dueDay: '2027-01-09' }),
    // On receipt is said, too: the server would else take the terms.
    due({ dueDays: 0 }),
    due({ dueDays: 0, customer: null }),
  ]).toEqual(['2027-01-25', '2027-02-04', '2027-01-09', '2027-01-05', null])
})

it('keeps what the customer gets for old gold, also when the day’s rates have moved', () => {
  const at = (rupees: number) => {
    const row = { metal: 'GOLD', purity: '22K', ratePerGramPaise: rupees * 100, rateDay: '' }
    return { ...testBillShop('jewellery'), rateBoard: { items: [row], buyingItems: [row] } }
  }
  const told = (draft: Partial<BillDraft>, rupees: number) =>
    billInput({ ...EMPTY_DRAFT, ...draft }, at(rupees)).options?.tradeFields
  const typed = { oldPurity: '916', oldWt: '3.250', oldDeduct: '2' }
  // 3.250 g less 2 percent is 3.185 g; at 11,737 rupees that makes 37,382.345, and the half paisa
  // is dropped.
  const sold = { ...typed, oldValuePaise: 37_382_34 }
  expect(told({ options: { tradeFields: typed } }, 11_737)).toEqual(sold)

  const bill = { billOptions: JSON.stringify({ tradeFields: sold }) } as unknown as Invoice
  // At the new rate 3.185 g would be worth 38,220 rupees, but the fields equal the stored ones, so
  // the old value stays.
  expect(told({ bill, options: { tradeFields: sold } }, 12_000)).toEqual(sold)
  // Another weight is valued anew: 4 g without a deduction, at 12,000 rupees each.
  const heavier = { ...sold, oldWt: '4', oldDeduct: '' }
  expect(told({ bill, options: { tradeFields: heavier } }, 12_000)).toEqual({
    ...heavier,
    oldValuePaise: 48_000_00,
  })
  // Without a weight nothing was handed in.
  expect(told({ bill, options: { tradeFields: { ...sold, oldWt: '' } } }, 12_000)).toEqual({
    ...typed,
    oldWt: '',
  })
})
