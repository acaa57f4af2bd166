import { expect, it } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
import type { Customer } from '#/store/records/Customer'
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
  expect(due({ dueDays: 7 })).toBe(indiaDay(shop.now + 7 * 86_400_000))
})

it('is due by the customer’s terms, until somebody says otherwise', () => {
  const shop = { ...testBillShop('retail'), now: Date.parse('2027-01-05T22:00:00+05:30') }
  const customer = { paymentTermsDays: 20 } as unknown as Customer
  const due = (more: Partial<BillDraft>) => {
    const { dueDate } = billInput({ ...EMPTY_DRAFT, customer, ...more }, shop)
    return dueDate == null ? null : indiaDay(dueDate)
  }
  expect([
    due({}),
    due({ dueDays: 30 }),
    due({ dueDay: '2027-01-09' }),
    // On receipt is said, too: the server would else take the terms.
    due({ dueDays: 0 }),
    due({ dueDays: 0, customer: null }),
  ]).toEqual(['2027-01-25', '2027-02-04', '2027-01-09', '2027-01-05', null])
})
