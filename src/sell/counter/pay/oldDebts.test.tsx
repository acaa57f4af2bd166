/*
 * Checks that a customer's debt from before the books weighs equally in four credit checks: the
 * bill editor, the payment at the till, the server's month list and the server's own figure. The
 * customer is made on the server and synced into the local database, so both sides work from the
 * same debt. Each check is then asked about one sale just at the limit and one just above it.
 */
import { renderHook, waitFor } from '@testing-library/react'
import { afterEach, expect, it } from 'vitest'
import type { Bill } from '#server/core/bills/bills'
import { limits } from '#server/core/delivery/monthList'
import { creditFor } from '#server/core/figures/credit'
import type { Saved } from '#server/frame/records'
import { openShop } from '#test/shop'
import { preferences } from '#/billing/preferences'
import { creditProblem } from '#/sell/bill/checks/creditProblem'
import { EMPTY_DRAFT } from '#/sell/bill/draft/BillDraft'
import { newRow } from '#/sell/bill/draft/billRow'
import { deriveBill } from '#/sell/bill/estimate/deriveBill'
import { testBillShop } from '#/sell/bill/estimate/testBill'
import { useDebts } from '#/sell/bill/hooks/useDebts'
import { completeBillingPrefs } from '#/settings/business/rules/billingPrefs'
import { customers, database } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { addProduct } from '#/store/writes/items'
import { useCredit } from './useCredit'

afterEach(async () => {
  clearQueryCache()
  await database.reset()
})

it('counts a debt from before the books for the credit limit, wherever something is sold', async () => {
  const shop = await openShop('kirana', new Date().toISOString())
  const { id: contactId } = await shop.make('/contacts', {
    displayName: 'Meena',
    openingBalancePaise: 7_400_00,
    creditLimitPaise: 6_000_00,
  })
  // Bound to no bill, so it lowers the opening balance: 7,400 less 1,900 rupees leaves 5,500 owed.
  await shop.make('/payments', { source: 'CASH', amountPaise: 1_900_00, contactId })
  // Without BLOCK, useCredit would still return a stop, but with isStop false, and the till would
  // answer false for 501 rupees.
  await shop.send('PUT /business-preferences', { creditLimitAction: 'BLOCK' })
  await syncNow()
  const [meena] = await customers.query().fetch()
  const goods = { name: 'Rice', hsnCode: '1006', unit: 'KGS', gstRateBps: 0 }
  const rice = await addProduct({ ...goods, sellingPricePaise: 100 })

  const debts = renderHook(() => useDebts(meena ?? null, null)).result
  // The debts load asynchronously, and inEditor reads debts.current directly, so they must be
  // there before the first question.
  await waitFor(() => expect(debts.current?.openingPaise).toBe(5_500_00))
  const prefs = completeBillingPrefs((await preferences.kept()) ?? {})
  const inEditor = (rupees: number) => {
    // At 100 paise apiece and no GST, the quantity equals the bill's total in rupees.
    const rows = [newRow(rice, String(rupees), false)]
    const draft = { ...EMPTY_DRAFT, customer: meena ?? null, rows }
    const facts = testBillShop('kirana', { debts: debts.current, prefs, isOwner: false })
    return creditProblem({ draft, shop: facts, bill: deriveBill(draft, facts) }) !== null
  }
  const atTill = async (rupees: number) => {
    const { result } = renderHook(() => useCredit(meena ?? null, null, rupees * 100))
    await waitFor(() => expect(result.current.stop !== null).toBe(rupees > 500))
    return result.current.stop?.isStop ?? false
  }
  const ofMonth = (rupees: number) =>
    limits(shop.shop)({ contactId, totalPaise: rupees * 100 } as Saved<Bill>)?.blocked ?? false
  const ofDesk = (rupees: number) => creditFor(shop.shop, contactId, rupees * 100).blocked
  // With 5,500 owed and a limit of 6,000, a sale of 500 lands exactly on the limit and passes; 501
  // makes 6,001 and is blocked.
  for (const rupees of [500, 501]) {
    const asked = [inEditor(rupees), await atTill(rupees), ofMonth(rupees), ofDesk(rupees)]
    expect(asked).toEqual(asked.map(() => rupees > 500))
  }
})
