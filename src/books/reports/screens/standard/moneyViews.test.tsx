/*
 * Checks the explanations that the cash sheet and the profit and loss add to their figures, and
 * the language of a refund reason. Each test fills a shop through its server routes and then
 * renders the view. Where a note must be absent, the figures are awaited first, since a report
 * still loading has no note either.
 */
import { cleanup, screen } from '@testing-library/react'
import { afterEach, expect, it, onTestFinished, vi } from 'vitest'
import { setLang } from '#/i18n/tr'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { CashSheetView, ProfitLossView } from './moneyViews'

const TODAY = '2026-12-24T06:00:00Z'

/**
 * The clock is set before the shop is opened, so the shop and the views agree on the day. Only
 * Date is faked; the timers stay real.
 */
const openToday: typeof openShop = (trade) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(TODAY) })
  return openShop(trade, TODAY)
}

afterEach(() => void vi.useRealTimers())

it('says why the cash of a day ends below zero, until an account tells what lay there', async () => {
  const { make } = await openToday()
  // 1,940 rupees leave the drawer and nothing comes in, so the sheet ends at -1,940.
  await make('/finance/expenses', {
    category: 'Rent',
    taxablePaise: 1_940_00,
    gstRateBps: 0,
    paymentSource: 'CASH',
    expenseDate: TODAY,
  })
  const why = /^What lay in the drawer at the start is not in this sheet/
  showScreen(<CashSheetView />)
  await screen.findByText(why)
  // Takes the first sheet off the page; its note would otherwise still be found after the second
  // one is shown.
  cleanup()

  await make('/bank-accounts', { name: 'Drawer', type: 'CASH', openingBalancePaise: 4_200_00 })
  showScreen(<CashSheetView />)
  // 4,200 - 1,940 = 2,260 rupees. The pattern takes the figure with or without its comma.
  await screen.findAllByText(/2,?260/)
  expect(screen.queryByText(why)).toBeNull()
})

it('says in the language of the shop why money went back, for goods of any trade', async () => {
  await setLang('gu')
  // Registered before the steps that may fail, so the language goes back to English however the
  // test ends.
  onTestFinished(() => setLang('en'))
  const { make } = await openToday('garments')
  const paid = await make('/payments', { amountPaise: 649_00, source: 'CASH', payerName: 'Asha' })
  // The reason is sent in English and expected in Gujarati, in brackets after the name of the
  // payer.
  await make(`/payments/${paid.id}/refund`, { amountPaise: 649_00, reason: 'Colour issue' })
  showScreen(<CashSheetView />)
  await screen.findByText(/Asha \(રંગની તકલીફ\)/)
})

it('says why all that was sold is profit, where nothing was bought and no stock is entered', async () => {
  const why = /^No purchases and no stock are entered/
  // Sells one line for 9,400 rupees, issues the bill and waits for that figure, so the caller goes
  // on with a loaded report.
  const sold = async (line: object, { make }: Awaited<ReturnType<typeof openShop>>) => {
    const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
    const lines = [{ ...line, quantity: '1', unitPricePaise: 9_400_00 }]
    const { id } = await make('/invoices', { contactId, lines })
    await make(`/invoices/${id}/issue`, {})
    showScreen(<ProfitLossView />)
    await screen.findAllByText(/9,?400/)
  }
  const hardware = await openToday('kirana')
  // The item has a purchase price, but no purchase bill and no stock are entered, and the note is
  // still expected.
  const { id: productId } = await hardware.make('/products', {
    name: 'Drill',
    hsnCode: '8467',
    defaultGstRateBps: 0,
    purchasePricePaise: 6_000_00,
  })
  await sold({ productId }, hardware)
  await screen.findByText(why)
  cleanup()

  const salon = await openToday('services')
  const { id: serviceItemId } = await salon.make('/service-items', {
    name: 'Haircut',
    sacCode: '999721',
    defaultGstRateBps: 0,
  })
  await sold({ serviceItemId }, salon)
  // The note could come later than the figures, so its absence is checked after 200 ms of real
  // time.
  await new Promise((resolve) => setTimeout(resolve, 200))
  expect(screen.queryByText(why)).toBeNull()
})
