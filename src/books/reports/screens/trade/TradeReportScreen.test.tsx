/*
 * Runs the doctors' sales report of a clinic from an issued bill to the doctor's share, through
 * the real screen. The clock, the current trade, the business and the database are shared by
 * tests, so they are put back after each one.
 */
import { screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { database } from '#/store/database'
import { forgetBusiness } from '#/store/sync/business'
import { setCurrentTrade } from '#/trade/useTrade'
import { TradeReportScreen } from './TradeReportScreen'

const NOW = '2027-02-10T06:00:00Z'

// Only Date stands still. Real timers keep running, which the waiting findBy queries need.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(NOW) }))
afterEach(async () => {
  vi.useRealTimers()
  setCurrentTrade(null)
  forgetBusiness()
  await database.reset()
})

it('keeps the doctors of a clinic below what they brought, with the share of each', async () => {
  const { make } = await openShop('clinic', NOW)
  setCurrentTrade('clinic')
  const { id: contactId } = await make('/contacts', { displayName: 'Hetal', stateCode: '24' })
  const { id: serviceItemId } = await make('/service-items', {
    name: 'Thyroid profile',
    sacCode: '999316',
    defaultGstRateBps: 0,
    sellingPricePaise: 1_850_00,
  })
  const bill = { contactId, invoiceDate: NOW, lines: [{ serviceItemId, quantity: '1' }] }
  const { id } = await make('/invoices', { ...bill, doctorName: 'Dr Alpa Vora' })
  await make(`/invoices/${id}/issue`, {})

  const onBack = vi.fn()
  const user = showScreen(<TradeReportScreen reportKey="doctorSales" onBack={onBack} />)
  await user.click(await screen.findByRole('button', { name: 'Add a doctor' }))
  // The bill spells the name without the full stop; the sale must be matched to this doctor all
  // the same.
  await user.type(await screen.findByLabelText('Doctor name'), 'Dr. Alpa Vora')
  await user.click(screen.getByRole('button', { name: 'Back' }))
  // Back with a half-filled form asks first, and staying must leave onBack uncalled.
  await user.click(await screen.findByText('Not now'))
  expect(onBack).not.toHaveBeenCalled()
  await user.type(screen.getByLabelText('Cut on sales (%)'), '15')
  // 15% of the ₹1,850.00 bill is ₹277.50.
  await user.click(screen.getByRole('button', { name: 'Add doctor' }))
  // Each stands in its row, and in the total.
  expect(await screen.findAllByText('₹277.50')).toHaveLength(2)
})
