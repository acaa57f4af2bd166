/*
 * Drives the mandi desk through its buttons and boxes, then checks both what the screen says and
 * what the shop's server modules hold. Every test begins with openYard, which opens a shop with
 * one farmer and one produce and puts the screen on show. The tests without a signal follow a
 * fixed order: have the needed records on the phone, go offline, act, and, where the result must
 * reach the server, go online and send the kept writes.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { lots } from '#server/core/mandi/lots'
import { sales } from '#server/core/mandi/sales'
import { mandiSettingsOf } from '#server/core/mandi/settings'
import { dayPlus } from '#/billing/lawDays'
import { indiaDay } from '#/billing/indiaDay'
import { Desk } from '#/desks/kit/Desk'
import { sendKeptWrites } from '#/net/client'
import type { Again } from '#/net/keep/again'
import { setSession } from '#/net/session'
import { giveCode } from '#/platform/readerCodes'
import { syncNow } from '#/store/sync/syncNow'
import type { ArrivalStart } from '../rules/arrivalStart'
import { lotQrText } from '../rules/lotQr'
import { MandiScreen } from './MandiScreen'

interface Visit {
  tab?: string
  /**
   * An empty object is not the same as leaving this out: {} opens the arrival form filled with the
   * defaults from openYard, while undefined leaves the choice to the tab.
   */
  start?: Partial<ArrivalStart>
  again?: Again
}

/**
 * The screen is already drawn when this returns, so a contact made afterwards has to be synced
 * before a test can count on finding it offline.
 */
async function openYard(visit: Visit = {}) {
  const yard = await openShop('mandi', new Date().toISOString())
  const { make } = yard
  const farmer = await make('/contacts', { displayName: 'Ramesh', type: 'VENDOR' })
  const wheat = await make('/products', {
    name: 'Wheat',
    unit: 'QTL',
    hsnCode: '1001',
    sellingPricePaise: 2400_00,
  })
  const start = {
    farmer: { id: farmer.id, name: 'Ramesh' },
    produce: { id: wheat.id, name: 'Wheat', unit: 'QTL' },
    bags: '50',
    net: '25',
  }
  const onBack = vi.fn<() => void>()
  // The defaults are merged in only when a start is given, and the given fields win: { bags: '65',
  // net: '32.5' } keeps Ramesh and Wheat but replaces the 50 bags and the 25.
  const show = (inputs: Visit) =>
    showScreen(
      <Desk inputs={inputs} shell={{ back: onBack, open: vi.fn() }}>
        <MandiScreen tab={inputs.tab} start={inputs.start && { ...start, ...inputs.start }} />
      </Desk>,
    )
  const user = show(visit)
  const press = async (...labels: string[]) => {
    for (const label of labels) {
      // Takes the last button of that name, since a question opened over the page can repeat the
      // label of the button that raised it. Labels are pressed one after another, each awaited
      // until it appears.
      const found = await screen.findAllByRole('button', { name: label })
      await user.click(found.at(-1)!)
    }
  }
  return { ...yard, show, user, press, onBack, start }
}

it('enters a lot with the bags taken off, and goes on to its page', async () => {
  const { shop, user, press, onBack } = await openYard({ start: {} })
  await user.type(await screen.findByLabelText('Gross weight'), '25.5')
  await user.type(screen.getByLabelText('Tare per bag (grams)'), '600')
  // 50 bags of 600 g are 30,000 g, and a QTL is 100,000 g, so the bags weigh 0.3 QTL. The net
  // becomes 25.5 − 0.3 = 25.2, kept as 25,200 thousandths in place of the 25 that the form started
  // with.
  await screen.findByText('Bags weigh 0.3 QTL: the net is worked out for you')
  await press('Save lot')
  await screen.findByText('Slips and tag for this lot')
  expect(lots(shop).list()).toMatchObject([{ lotNo: 1, netMilli: 25_200, grossMilli: 25_500 }])

  // Back leads to the list, not to the form that is done with.
  await press('Back')
  await screen.findByText('Arrivals')
  await press('Back')
  expect(onBack).toHaveBeenCalledOnce()
})

it('keeps what was typed until somebody says that it may go', async () => {
  const { user, press } = await openYard({ start: {} })
  await user.type(await screen.findByLabelText('Grade'), 'FAQ')
  await press('Back', 'Not now')
  expect(screen.getByLabelText('Grade')).toHaveProperty('value', 'FAQ')
  await press('Back', 'Leave')
  await screen.findByPlaceholderText('Farmer, produce or vehicle')
})

it('keeps an arrival on the phone while the line is down, and lists it once it is sent', async () => {
  const { shop, press, goOffline, goOnline } = await openYard({ start: {} })
  await screen.findByLabelText('Grade')
  await goOffline()
  await press('Save lot')
  await screen.findByText(/waiting to be sent: New arrival/)
  // The server must know nothing yet; otherwise the message about waiting would prove nothing.
  expect(lots(shop).count()).toBe(0)

  await goOnline()
  // Sent inside act so that React applies the updates this sets off before the list is searched
  // for the lot.
  await act(sendKeptWrites)
  await screen.findByText(/^Lot 1/)
})

it('asks before the same lot is entered twice', async () => {
  const { shop, press, send, start } = await openYard({ start: {} })
  const { farmer, produce } = start
  // The weight is written '25.0' here and '25' in the form, so the question comes up only if the
  // two are compared as weights and not as text.
  await send('POST /mandi/lots', {
    contactId: farmer.id,
    productId: produce.id,
    bags: 50,
    netQty: '25.0',
    arrivalDate: indiaDay(),
  })
  await screen.findByLabelText('Grade')
  await press('Save lot', 'Not now')
  expect(lots(shop).count()).toBe(1)
  await press('Save lot', 'Save it anyway')
  await screen.findByText('Slips and tag for this lot')
  expect(lots(shop).count()).toBe(2)
})

it('saves the charges, and a GST against the rule only with its reason', async () => {
  const { shop, user, press } = await openYard({ tab: 'settings' })
  const commission = await screen.findByLabelText('Commission from the farmer (%)')
  await user.clear(commission)
  // Just over the limit of 20, so the save must be refused with a message that names the box.
  await user.type(commission, '20.01')
  await press('Save')
  await screen.findByText(/^Commission from the farmer \(%\): .* Up to 20%/)
  await user.clear(commission)
  await user.type(commission, '2.5')
  await press("+ Rule for the farmer's patti")
  await user.type(screen.getByPlaceholderText('Commission (%)'), '3')
  await user.click(screen.getAllByRole('radio', { name: 'Taxable' })[0]!)
  await press('Save')
  // Without a reason the whole save is held back: even the rule for the patti, which needs no
  // reason itself, is not stored.
  expect(mandiSettingsOf(shop)).toMatchObject({ commissionRules: [], chargeGst: {} })
  const reason = 'Why do you choose the GST yourself? (at least 10 letters)'
  await user.type(screen.getByLabelText(reason), 'as our CA says')
  await press('Save')
  await screen.findByText('Reason on file: as our CA says')
  // Percentages are stored in hundredths of a percent: 2.5 becomes 250 and 3 becomes 300. The rule
  // was typed without an upper amount, so it is one slab with upToPaise null.
  expect(mandiSettingsOf(shop)).toMatchObject({
    farmerCommissionBps: 250,
    commissionRules: [{ side: 'FARMER', slabs: [{ upToPaise: null, bps: 300 }] }],
    chargeGst: { commission: 'TAXABLE' },
  })
})

it('opens an arrival that the server refused with all that was typed of it', async () => {
  const write = { method: 'POST', path: '/mandi/lots', key: 'a', label: '', at: 0, body: null }
  const body = { bags: 50, netQty: '25', grossQty: '', vehicleNo: 'GJ23AT4410', tarePerBagGm: 0 }
  // No start is passed, so the values in the boxes come from the refused body. Its bags are the
  // number 50, which the box must show as the text '50'.
  await openYard({ again: { write: { ...write, reason: 'No unit' }, body } })
  expect(await screen.findByLabelText('Net weight')).toHaveProperty('value', '25')
  expect(screen.getByLabelText('Bags')).toHaveProperty('value', '50')
  expect(screen.getByLabelText('Vehicle no.')).toHaveProperty('value', 'GJ23AT4410')
})

it('opens the lot whose tag a reader reads, and says what is no tag', async () => {
  const { send, start } = await openYard()
  const { data } = await send<{ id: string }>('POST /mandi/lots', {
    contactId: start.farmer.id,
    productId: start.produce.id,
    bags: 50,
    netQty: '25',
  })
  // A wrong code comes first to show that it leaves the screen ready for the next one.
  act(() => giveCode('8901030865278'))
  await screen.findByText('This is not the code of a lot tag')
  // The tag is given in capitals, so opening the lot also shows that the case of the text does not
  // matter.
  act(() => giveCode(lotQrText(data.id).toUpperCase()))
  await screen.findByText('Slips and tag for this lot')
})

it('lists what is left to sell of earlier days, too', async () => {
  const { user, send, start } = await openYard()
  await send('POST /mandi/lots', {
    contactId: start.farmer.id,
    productId: start.produce.id,
    bags: 50,
    netQty: '25',
    arrivalDate: dayPlus(indiaDay(), -1),
  })
  // The lot arrived yesterday, so the list for today is empty until the filter for lots still to
  // sell reaches past the day.
  await screen.findByText(/^No arrivals on/)
  await user.click(screen.getByRole('button', { name: /^Filters: / }))
  await user.click(screen.getByRole('radio', { name: 'To sell' }))
  await screen.findByText(/^Lot 1/)
})

it('shows a lot as cancelled while the word of it still waits for the line', async () => {
  const { shop, user, press, goOffline } = await openYard({ start: {} })
  await screen.findByLabelText('Grade')
  await press('Save lot')
  await screen.findByText('Sell at the auction')
  await goOffline()
  await press('Cancel lot')
  await user.type(screen.getByLabelText('Why is it cancelled?'), 'entered twice')
  // The first press above opened the box for the reason; these two send it and confirm it, each
  // taking the last button of that name.
  await press('Cancel lot', 'Cancel lot')
  await waitFor(() => expect(screen.queryByText('Sell at the auction')).toBeNull())
  // The server's lot is still uncancelled, so what vanished from the screen did so on the strength
  // of the waiting write alone.
  expect(lots(shop).list()).toMatchObject([{ cancelReason: null }])
})

it('reaches a farmer before his first lot, also without a signal', async () => {
  const { make, press, user, show, goOffline } = await openYard()
  await make('/contacts', { displayName: 'Devji Solanki', type: 'VENDOR' })
  await syncNow()
  // The first round runs online and the second offline, on the contact synced above. Each round
  // clears the old screen first, or its texts would be found twice.
  for (const start of [() => undefined, goOffline]) {
    await start()
    cleanup()
    show({ tab: 'pattis' })
    await user.click(await screen.findByText('Choose farmer'))
    await user.click(await screen.findByText('Devji Solanki'))
    await press("Farmer's page")
    await screen.findByRole('button', { name: 'Record the advance' })
  }
})

it('enters and sells a lot on a morning without a signal, once', async () => {
  // Only Date is faked. Real timers keep running, which the waiting done by the find calls depends
  // on.
  vi.useFakeTimers({ toFake: ['Date'] })
  onTestFinished(() => void vi.useRealTimers())
  const yard = await openYard()
  const { shop, owner, clock, make, show, user, press, goOffline, goOnline } = yard
  await make('/contacts', { displayName: 'Asha Mills' })
  await syncNow()
  await screen.findByText(/^No arrivals on/)
  await goOffline()
  const morning = dayPlus(indiaDay(), 1)
  // 01:00 UTC is 06:30 in India, so the Indian day is already the new morning. The shop's clock is
  // set to match, keeping phone and server on the same day.
  vi.setSystemTime(`${morning}T01:00:00Z`)
  clock.now = Date.now()

  const visit = async (inputs: Visit) => {
    cleanup()
    // Nobody enters two lots in the same moment.
    vi.setSystemTime(Date.now() + 60_000)
    show(inputs)
  }
  const enter = async () => {
    await visit({ start: { bags: '65', net: '32.5' } })
    await screen.findByLabelText('Grade')
    await press('Save lot')
  }
  await enter()
  await screen.findByText('1 lot · 65 bags · 32.500 QTL')
  await enter()
  await screen.findByText('Same lot again?')
  // The second entry is turned down here, which is why only one lot may reach the server at the
  // end.
  await press('Not now')

  await visit({ tab: 'sales' })
  await press('Quick auction floor')
  await screen.findByText('Lot being called')
  await user.click((await screen.findAllByText(/Wheat$/)).at(-1)!)
  await user.click(screen.getByText('Choose customer'))
  await user.click(await screen.findByText('Asha Mills'))
  await user.type(screen.getByLabelText('Rate (₹)'), '2450')
  await press('Save sale')
  await screen.findByText(/^Saved on this phone: 32.5 QTL to Asha Mills/)

  // The clocks have moved on a day since the shop was opened, so a new session is put in place
  // before the kept writes go out.
  const { accessToken, refreshToken } = owner.signIn('phone-1')
  await setSession(accessToken, refreshToken)
  await goOnline()
  await act(sendKeptWrites)
  expect(lots(shop).list()).toMatchObject([{ bags: 65, arrivalDate: morning }])
  // 32.5 QTL at ₹2,450 is ₹79,625, or 79,625,00 paise. A single match in each list shows that
  // neither the lot nor the sale was sent twice.
  expect(sales(shop).list()).toMatchObject([{ quantityMilli: 32_500, amountPaise: 79_625_00 }])
})
