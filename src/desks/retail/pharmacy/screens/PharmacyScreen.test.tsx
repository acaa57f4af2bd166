/*
 * Drives the whole pharmacy screen as a user would, against a shop opened for each test. Data is
 * mostly set up through the shop's own routes with make and send, then the screen is shown in a
 * Desk and judged by its texts. The tests cover the register filters, draft returns of expiring
 * stock, the short set of tabs for other trades, and fridge readings that are kept offline or
 * entered again after a refusal. The shop has to be open before the screen is shown.
 */
import { act, screen, within } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { supplierReturns } from '#server/core/purchases/returns'
import { Desk } from '#/desks/kit/Desk'
import { sendKeptWrites } from '#/net/client'
import { setCurrentTrade } from '#/trade/useTrade'
import { PharmacyScreen } from './PharmacyScreen'

/**
 * The inputs reach the Desk and not the screen itself; a refused change is handed over there under
 * the name again.
 */
const open = (tab?: string, back = vi.fn<() => void>(), inputs = {}) =>
  showScreen(
    <Desk inputs={inputs} shell={{ back, open: vi.fn<() => void>() }}>
      <PharmacyScreen tab={tab} />
    </Desk>,
  )

it('shows the register of the period and the schedule that are chosen', async () => {
  // Only Date is faked, so the timers that the queries wait on keep running.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-12-22T06:00Z') })
  onTestFinished(() => void vi.useRealTimers())
  const { make, send } = await openShop('pharmacy', '2026-12-22T06:00Z')
  const contactId = (await make('/contacts', { displayName: 'Kiran Patel' })).id
  // Two sales fall in December and one in November, so the last needs another period as well as
  // another schedule to appear.
  for (const [name, drugSchedule, day] of [
    ['Alprazolam', 'H1', '2026-12-22'],
    ['Amoxicillin', 'H', '2026-12-21'],
    ['Tramadol', 'NDPS', '2026-11-15'],
  ] as const) {
    const item = { name, drugSchedule, hsnCode: '3004', unit: 'TAB', sellingPricePaise: 10_00 }
    const productId = (await make('/products', { ...item, defaultGstRateBps: 0 })).id
    const { id } = await make('/invoices', {
      contactId,
      invoiceDate: `${day}T06:00:00.000Z`,
      lines: [{ productId, quantity: '5' }],
    })
    await send(`POST /invoices/${id}/issue`, {})
  }
  const user = open()
  await screen.findByText('Alprazolam · H1')
  // Exactly one line may match: the Schedule H sale may go without a prescriber, while the H1 sale
  // shows a dash instead of these words.
  screen.getByText(/Kiran Patel.*Not asked$/)
  expect(screen.getAllByText('5 TAB')).toHaveLength(2)
  // One of the two needs a pharmacist, and the bill names none.
  screen.getByText('Bills: 1 · Lines: 1')

  const openFilters = () => user.click(screen.getByRole('button', { name: /^Filters: / }))
  await openFilters()
  await user.click(screen.getByRole('radio', { name: 'Schedule X' }))
  await screen.findByText('Schedule X register')
  await screen.findByText('No scheduled medicine was sold in this period.')
  await user.click(screen.getByRole('radio', { name: 'Last month' }))
  await user.click(screen.getByRole('radio', { name: 'All' }))
  await screen.findByText('Tramadol · NDPS')
  expect(screen.queryByText('Alprazolam · H1')).toBeNull()

  await user.click(screen.getByRole('radio', { name: 'Monthly H1 return' }))
  // The register was left at last month, yet the sale of 22 December is counted: the return goes
  // by a month of its own.
  await screen.findByText('Sold 5')
  await openFilters()
  await user.clear(screen.getByLabelText('Month'))
  await screen.findByText('Pick a month.')
  expect(screen.queryByText('Sold 5')).toBeNull()
  await user.click(screen.getByRole('button', { name: 'File' }))
  expect(screen.getByRole('button', { name: 'PDF' }).getAttribute('aria-disabled')).toBe('true')
})

it('drafts the return of what expires, and opens there for a tab that it does not know', async () => {
  const { make, send, shop } = await openShop('pharmacy', '2026-12-22T06:00Z')
  const { id: productId } = await make('/products', {
    name: 'Insulin',
    hsnCode: '3004',
    tracksBatches: true,
  })
  // The batch expires 40 days after the day on which the shop is opened, and its 6 units are the
  // most that can go back.
  const { id } = await make('/purchases/bills', {
    billDate: '2026-12-20',
    vendorName: 'Medico',
    billNumber: 'M/1',
    lines: [
      {
        productId,
        description: 'Insulin',
        quantity: '6',
        unitCostPaise: 90_00,
        gstRateBps: 500,
        batchNo: 'A1',
        batchExpDate: '2027-01-31',
      },
    ],
  })
  await send(`POST /purchases/bills/${id}/receive`, { serials: [] })
  const user = open('anything')
  await user.click(await screen.findByRole('checkbox'))
  const quantity = screen.getByLabelText('Quantity to return')
  const button = screen.getByRole('button', { name: 'Make 1 draft return' })
  // One more than the 6 in the batch, nothing at all, and a number with four decimals.
  for (const wrong of ['7', '0', '1.2345']) {
    await user.clear(quantity)
    await user.type(quantity, wrong)
    expect(button.getAttribute('aria-disabled')).toBe('true')
  }
  // An emptied field stands for the whole batch: the draft made below carries a quantity of 6.
  await user.clear(quantity)
  await user.click(button)
  await screen.findByText(/^1 draft return made/)
  await screen.findByText(/its return is drafted$/)
  expect(supplierReturns(shop).list()).toMatchObject([{ status: 'DRAFT', quantity: '6' }])
})

it('shows a dealer in pesticide what goes back, and nothing of a pharmacy', async () => {
  await openShop('retail')
  setCurrentTrade('retail')
  // The trade is shared by the tests of this file, so it is put back even when this one fails.
  onTestFinished(() => setCurrentTrade(null))
  // This trade has no register tab, and the screen is expected to show expiry returns instead.
  open('register')
  await screen.findByText('No stock expires in this time.')
  const tabs = within(screen.getByRole('radiogroup', { name: 'Expiry returns' }))
  const names = tabs.getAllByRole('radio').map(({ textContent }) => textContent)
  expect(names).toEqual(['Expiry returns', 'Credit from distributors'])
  expect(screen.queryByText('Pharmacy')).toBeNull()
})

it('keeps a fridge reading that was typed without a connection', async () => {
  const { goOffline, goOnline } = await openShop('pharmacy', '2026-12-22T06:00Z')
  const onBack = vi.fn()
  const user = open('fridge', onBack)
  await screen.findByText('No reading in this period.')
  await goOffline()
  await user.type(screen.getByLabelText('Fridge (optional)'), 'Insulin')
  // A text that is no temperature still counts as typed, so Back has to ask before leaving.
  await user.type(screen.getByLabelText('Temperature, e.g. 4.5'), '9,x')
  await screen.findByText(/^Type a temperature between -40 and 60/)
  await user.click(screen.getByRole('button', { name: 'Back' }))
  await screen.findByText('Leave without saving?')
  await user.click(screen.getByText('Not now'))
  await user.clear(screen.getByLabelText('Temperature, e.g. 4.5'))
  // The comma is read as a decimal point: 93 tenths, above the limit of 80, and so too warm.
  await user.type(screen.getByLabelText('Temperature, e.g. 4.5'), '9,3')
  await user.click(screen.getByRole('button', { name: 'Add reading' }))
  await screen.findByText(/^Kept on this phone/)
  // The name of the fridge stays in the form after the reading is kept.
  expect(screen.getByLabelText<HTMLInputElement>('Fridge (optional)').value).toBe('Insulin')

  await goOnline()
  // Sending changes what the mounted screen shows, so it runs inside act.
  await act(sendKeptWrites)
  await screen.findByText('9.3 °C · Too warm')
  await screen.findByText('1 reading outside 2 to 8 degrees')
  await user.click(screen.getByRole('button', { name: 'Back' }))
  // Once means that the first press of Back, answered with "Not now", did not leave, and that the
  // fridge name still standing in the form raises no question.
  expect(onBack).toHaveBeenCalledOnce()
})

it('opens the form of a refused reading with what was typed, and keeps the hour of it', async () => {
  const { send } = await openShop('pharmacy', '2026-12-22T06:00Z')
  // A day before the shop's clock, so a reading stamped anew on sending would be noticed.
  const readAt = '2026-12-21T03:30:00.000Z'
  const write = {
    method: 'POST',
    path: '/pharmacy/fridge-log',
    key: 'k',
    at: Date.parse(readAt),
    body: null,
    label: 'Fridge temperature',
    reason: 'Your role does not allow this.',
  }
  const again = { write, body: { tempTenths: 45, fridgeName: 'Vaccines', readAt } }
  // No tab is named: the refused change itself has to bring up the fridge form, where 45 tenths
  // are shown as 4.5.
  const user = open(undefined, vi.fn(), { again })
  const temperature = screen.getByLabelText<HTMLInputElement>('Temperature, e.g. 4.5')
  expect(temperature.value).toBe('4.5')
  await user.click(screen.getByRole('button', { name: 'Add reading' }))
  await screen.findByText('4.5 °C · In range')
  expect((await send('GET /pharmacy/fridge-log')).data).toMatchObject({
    items: [{ readAt, fridgeName: 'Vaccines' }],
  })
})
