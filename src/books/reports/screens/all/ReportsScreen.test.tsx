/*
 * Runs the reports page against a test shop with real bills in its books, and checks the month's
 * figures, the lists on offer and the rights of a member. The clock is fixed, because both the
 * bills and the choice of month depend on today. Each test opens its own shop, and the clean-up
 * afterwards resets the trade, the business and the database that the modules share.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { createDraft, issueBill } from '#server/core/bills/bills'
import { products } from '#server/core/items/items'
import { contacts } from '#server/core/parties/parties'
import { setSession } from '#/net/session'
import { forgetBusiness } from '#/store/sync/business'
import { runBackGuards } from '#/shell/backGuards'
import { database } from '#/store/database'
import { setCurrentTrade } from '#/trade/useTrade'
import { DashboardScreen } from '../home/DashboardScreen'
import { ReportsScreen } from './ReportsScreen'

/**
 * 11:30 in the morning in India.
 */
const NOW = '2026-04-25T06:00:00Z'

// Just Date is faked: timers still run, which the waiting `findBy` queries and waitFor need.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
afterEach(async () => {
  vi.useRealTimers()
  setCurrentTrade(null)
  forgetBusiness()
  await database.reset()
})

type Shop = Awaited<ReturnType<typeof openShop>>['shop']

/**
 * Issues a bill for one piece at the given price. With GST at 0 the total equals the price, so the
 * expected sums can be added up by hand. `at` is local time in India, without seconds.
 */
function sell(shop: Shop, rupees: number, at: string): void {
  const productId = products(shop).add({
    name: 'Bucket',
    hsnCode: '3924',
    sellingPricePaise: rupees * 100,
    defaultGstRateBps: 0,
    isActive: true,
  }).id
  const contactId = contacts(shop).add({ displayName: 'Kiran', isActive: true }).id
  // 00:15 on 1 April with this offset is 18:45 UTC on 31 March, which is what puts the bill on the
  // edge of the month.
  const invoiceDate = `${at}:00+05:30`
  issueBill(
    shop,
    createDraft(shop, { contactId, invoiceDate, lines: [{ productId, quantity: '1' }] }).id,
  )
}

/**
 * By default no route has an opener, so reports that need a desk stay out of the list.
 */
const showReports = (openerOf: Parameters<typeof ReportsScreen>[0]['openerOf'] = () => undefined) =>
  showScreen(<ReportsScreen onOpenReport={() => {}} openerOf={openerOf} />)

it('tells a month by the days of India, and comes back to it from a report', async () => {
  const { shop, goOffline } = await openShop('kirana', NOW)
  setCurrentTrade('kirana')
  sell(shop, 200, '2026-03-31T23:20')
  // In London it is still March.
  sell(shop, 300, '2026-04-01T00:15')
  const user = showReports()
  // What was sold, and what is owed for it.
  expect(await screen.findAllByText('₹200.00 the month before')).toHaveLength(2)

  // March now stands against February, which has no bills, so words take the place of a
  // percentage.
  await user.click(screen.getByRole('radio', { name: 'Last month' }))
  await screen.findAllByText('first month with figures')
  expect(screen.queryByText('₹200.00 the month before')).toBeNull()

  await user.click(screen.getByRole('button', { name: /^Sale Report/ }))
  await screen.findByText('Kiran')
  await user.click(screen.getByText('Last month'))
  await screen.findByText('31-03-2026')
  // Going back closes the report and must land on the month chosen before, not on the current one.
  act(() => void runBackGuards())
  await screen.findAllByText('first month with figures')

  // What was read of one month never stands under another.
  await goOffline()
  await user.click(screen.getByRole('radio', { name: 'This month' }))
  await screen.findByText(/^Reports come from your books on the server/)
  expect(screen.queryByText('first month with figures')).toBeNull()
})

// Home sets 1 and 2 January (₹600) against 1 and 2 December (₹500 + ₹300 = ₹800), a fall of 25%.
// The reports page takes all of December: 500 + 300 + 9,000 = ₹9,800, once for sales and once for
// what is outstanding.
it('names the whole month before, where home has only as many days of it', async () => {
  const now = '2027-01-02T06:00:00Z'
  vi.setSystemTime(new Date(now))
  const { shop } = await openShop('kirana', now)
  sell(shop, 500, '2026-12-01T11:00')
  sell(shop, 300, '2026-12-02T23:50')
  sell(shop, 9000, '2026-12-20T11:00')
  sell(shop, 600, '2027-01-02T11:00')
  showScreen(
    <DashboardScreen
      onNewInvoice={() => {}}
      onOpenInvoices={() => {}}
      onOpenInvoice={() => {}}
      canOpen={() => false}
      onSelect={() => {}}
    />,
  )
  await screen.findByText('▼ 25% vs last period')
  cleanup()
  showReports()
  expect(await screen.findAllByText('₹9,800.00 the month before')).toHaveLength(2)
})

it('offers what the shop has, and a member without the right no figures', async () => {
  const { shop, join, send } = await openShop('kirana', NOW)
  setCurrentTrade('kirana')
  showReports()
  await screen.findByText('Daily khata')
  await screen.findByText('Sale Summary by HSN')
  // Nothing opens the pharmacy desk here, to which it belongs.
  expect(screen.queryByText('Expiry returns')).toBeNull()
  cleanup()

  // Under composition the HSN summary has to leave the list.
  await send(`PATCH /businesses/${shop.id}`, { registrationType: 'composition' })
  forgetBusiness()
  // An opener for the pharmacy desk is enough to bring its report in.
  showReports((route) => (route.name === 'pharmacy' ? () => {} : undefined))
  await screen.findByText('Expiry returns')
  await waitFor(() => expect(screen.queryByText('Sale Summary by HSN')).toBeNull())
  cleanup()

  await setSession(join(shop, 'staff').token, 'for tests')
  showReports()
  await screen.findByText(/^Your account can bill but not see/)
})
