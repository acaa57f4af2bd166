/*
 * Runs InsightsScreen against a test shop with the date held at 25 April 2026. One test opens a
 * shop without stock, the other goes from a customer reminder to the profit of typed dates. The
 * shop and the trade are set before the screen is shown, because the screen settles its first
 * report when it mounts.
 */
import { act, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { createDraft, issueBill } from '#server/core/bills/bills'
import { products } from '#server/core/items/items'
import { contacts } from '#server/core/parties/parties'
import { database } from '#/store/database'
import { holdTrade } from '#/trade/currentTrade'
import { setCurrentTrade } from '#/trade/useTrade'
import { InsightsScreen } from './InsightsScreen'

beforeEach(() => {
  // Only Date is faked, so the timers that findBy and waitFor poll with go on running.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-04-25T06:00:00Z') })
})
afterEach(async () => {
  vi.useRealTimers()
  // The trade and the database live outside the rendered tree, so without these two steps the next
  // test would start with what this one left.
  setCurrentTrade(null)
  await database.reset()
})

const show = (report: string) => showScreen(<InsightsScreen report={report} onBack={() => {}} />)

it('a shop that keeps no stock is told no profit on goods', async () => {
  await openShop('transport', '2026-04-25T06:00:00Z')
  setCurrentTrade('transport')
  show('profit-bill')
  // Finding this text shows that 'profit-bill' gave way to the comparison. Both spans are 25 days
  // long: 1 to 25 April, and 7 to 31 March just before it.
  await screen.findByText(/^1 Apr 2026 to 25 Apr 2026 compared with 7 Mar 2026 to 31 Mar 2026$/)
  expect(screen.queryByText('Item-wise Profit')).toBeNull()
})

it('asks back who has not bought for long, and tells the profit of the days that are typed', async () => {
  const { shop } = await openShop('kirana', '2026-04-25T06:00:00Z')
  setCurrentTrade('kirana')
  // The price is 100 rupees in paise. No purchase price is given, which is what later brings the
  // warning about one sold line.
  const item = { name: 'Soap', hsnCode: '3401', sellingPricePaise: 100_00, defaultGstRateBps: 0 }
  const productId = products(shop).add({ ...item, isActive: true }).id
  const party = { displayName: 'Kiran', phone: '9825000001', isActive: true }
  const contactId = contacts(shop).add(party).id
  const lines = [{ productId, quantity: '1' }]
  const invoiceDate = '2026-01-05T11:00:00+05:30'
  issueBill(shop, createDraft(shop, { contactId, invoiceDate, lines }).id)

  const user = show('customers')
  // From 5 January to 25 April is 26 + 28 + 31 + 25 = 110 days.
  await screen.findByText('Last bill 5 Jan 2026 · 110 days ago')
  const opened = vi.spyOn(window, 'open').mockReturnValue(null)
  await user.click(screen.getByRole('button', { name: 'Remind' }))
  // Until window.open is called, the optional chain gives undefined and the text is 'undefined',
  // so the check fails and is tried again instead of throwing. The number is expected with 91 in
  // front.
  await waitFor(() => expect(String(opened.mock.calls[0]?.[0])).toContain('919825000001'))
  opened.mockRestore()

  await user.click(screen.getByText('Item-wise Profit'))
  // The only bill is of 5 January, outside the days the report starts with.
  await screen.findByText('No sales in these dates.')
  await user.click(screen.getByText('Pick dates'))
  await user.type(screen.getByLabelText('From'), '2026-01-01')
  await user.type(screen.getByLabelText('To'), '2026-01-31')
  await screen.findByText('1 Jan 2026 to 31 Jan 2026')
  screen.getByText(
    '1 sold line(s) have no purchase price, so their whole sale shows as profit. Add a purchase bill or a purchase price on the item.',
  )
  // Each can of milk has a price of its own.
  const ofMilk = 'What farmers get for milk is taken off in “Profit & Loss”.'
  // The milk note needs a line without cost and the dairy section. The first already holds here,
  // so the change of trade below is all that brings it. That change comes from outside React,
  // hence `act`.
  expect(screen.queryByText(ofMilk)).toBeNull()
  act(() => holdTrade({ industryType: 'mandi', sections: ['dairy'] }))
  screen.getByText(ofMilk)
})
