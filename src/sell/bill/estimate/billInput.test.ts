import { expect, it } from 'vitest'
import { indiaDay } from '#/billing/indiaDay'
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
