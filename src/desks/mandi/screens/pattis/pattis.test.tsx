/*
 * Runs the patti and farmer screens against a test shop whose records can be read directly, so a
 * test can compare what the screen says with what was stored. Each test starts from openYard,
 * which sells one lot and gives one advance, and the expected amounts follow from those figures.
 * Several tests switch the connection off and on, or lose an answer, to show that typed amounts
 * survive and nothing is recorded twice. The order of steps matters in these, since the connection
 * at the moment of a press decides the outcome.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { expenses } from '#server/core/expenses/entries'
import { pattis } from '#server/core/mandi/pattiRecords'
import { indiaDay } from '#/billing/indiaDay'
import { Desk } from '#/desks/kit/Desk'
import { getMandiPatti } from '#/desks/mandi/client'
import { sendKeptWrites } from '#/net/client'
import type { Again } from '#/net/keep/again'
import type { MandiPatti } from '#/desks/mandi/types/pattis'
import { syncNow } from '#/store/sync/syncNow'
import { holdTrade } from '#/trade/currentTrade'
import { FarmerDetail } from '../farmers/FarmerDetail'
import { PattiDetail } from './PattiDetail'
import { PattiForm } from './PattiForm'

/** A farmer whose 10 quintals went for 20,000, and who has had 1,500 ahead. */
async function openYard() {
  // The calls build on one another: the lot needs the farmer and the product, the sale needs the
  // lot and the buyer. Amounts are in paise, written with the last two digits apart, so 2_000_00
  // is ₹2,000.
  const yard = await openShop('mandi', new Date().toISOString())
  const { make, send } = yard
  const farmer = await make('/contacts', { displayName: 'Ramesh', type: 'VENDOR' })
  const buyer = await make('/contacts', { displayName: 'Asha Mills' })
  const wheat = await make('/products', { name: 'Wheat', unit: 'QTL', hsnCode: '1001' })
  const day = indiaDay()
  const lot = await make('/mandi/lots', {
    contactId: farmer.id,
    productId: wheat.id,
    bags: 20,
    netQty: '10',
    arrivalDate: day,
    moisturePct: '',
    sampleCut: '',
    grade: '',
    tarePerBagGm: 0,
    driverName: '',
    driverPhone: '',
  })
  // The whole lot is sold: 10 quintals at ₹2,000 make the ₹20,000 that the later amounts start
  // from.
  await make(`/mandi/lots/${lot.id}/sales`, {
    contactId: buyer.id,
    quantity: '10',
    bags: 20,
    ratePaise: 2_000_00,
    saleDate: day,
  })
  await make(`/mandi/farmers/${farmer.id}/advance`, {
    amountPaise: 1_500_00,
    source: 'CASH',
    paidOn: day,
  })
  // Left to the test to call, because some tests need the lot still unsettled. It takes back none
  // of the advance, so the patti comes to the full ₹20,000 although ₹1,500 was given ahead.
  const patti = async () => {
    const { data } = await send<MandiPatti>('POST /mandi/pattis', {
      contactId: farmer.id,
      lotIds: [lot.id],
      pattiDate: day,
      advanceRecoveredPaise: 0,
    })
    return data
  }
  return { ...yard, farmer, patti, day }
}

/**
 * Fills the callbacks that a test does not look at.
 */
const nothing = () => undefined

it('makes a patti of what is left after deductions and an advance', async () => {
  const { farmer } = await openYard()
  const onSaved = vi.fn<(id: string) => void>()
  const user = showScreen(
    <PattiForm farmerId={farmer.id} onSaved={onSaved} onCharges={nothing} onFarmer={nothing} />,
  )
  await user.click(await screen.findByRole('button', { name: '+ Kasar (quality cut)' }))
  await screen.findByText('No commission is set')
  const make = () => screen.getByRole('button', { name: 'Make the patti' })
  await user.type(screen.getByPlaceholderText('₹'), '50')
  // One of the two counts.
  await user.type(screen.getByPlaceholderText('%'), '20.01')
  // Typing a percent has emptied the rupee field, so the ₹50 typed before plays no part in the
  // result.
  expect(screen.getByPlaceholderText('₹')).toHaveProperty('value', '')
  await screen.findByText(/needs a name and either a percent/)
  // 20.01 percent is refused, and the form must not let a patti be made while a deduction is
  // invalid.
  expect(make()).toHaveProperty('disabled', true)
  await user.clear(screen.getByPlaceholderText('%'))
  await user.type(screen.getByPlaceholderText('%'), '1')
  await user.click(await screen.findByRole('button', { name: /^Take back ₹1,500.00/ }))
  // ₹20,000 less 1 percent kasar (₹200) less the advance of ₹1,500 leaves ₹18,300.
  await screen.findByText('₹18,300.00')
  await waitFor(() => expect(make()).toHaveProperty('disabled', false))
  await user.click(make())
  await waitFor(() => expect(onSaved).toHaveBeenCalledOnce())
  // Reads the patti back by the id that the form handed over, which proves that it was stored with
  // the same net. Nothing has been paid yet, so the due amount equals the net.
  expect(await getMandiPatti(onSaved.mock.calls[0]![0])).toMatchObject({
    netPaise: 18_300_00,
    duePaise: 18_300_00,
  })
})

it.each(['general', 'dairy'])('speaks of milk only where it is collected: %s', async (section) => {
  const { farmer } = await openYard()
  // Registered before the trade is changed, so that it is reset even when an expectation fails and
  // the next test does not inherit it.
  onTestFinished(() => holdTrade({}))
  holdTrade({ industryType: 'mandi', sections: [section] })
  showScreen(<FarmerDetail id={farmer.id} open={nothing} />)
  await screen.findByRole('button', { name: 'Record the advance' })
  // queryAllByText gives an empty list where getAllByText would throw, so one line can check both
  // the presence and the absence.
  expect(screen.queryAllByText(/off his milk/)).toHaveLength(section === 'dairy' ? 1 : 0)
})

// The amount is typed in two halves, before and after the farmer's page arrives. The same input
// element is used for both, so ₹4,500 comes out only if loading the page keeps the field and its
// text.
it('gives an advance without a signal to a farmer whose page was never read here', async () => {
  const { farmer, goOffline, goOnline } = await openYard()
  await syncNow()
  await goOffline()
  const user = showScreen(<FarmerDetail id={farmer.id} open={nothing} />)
  await screen.findByText('Ramesh')
  const amount = screen.getByLabelText('Amount (₹)')
  await user.type(amount, '45')
  // The signal comes for a moment, and with it his page.
  await goOnline()
  await screen.findByText('Advance left to recover')
  await goOffline()
  await user.type(amount, '00')
  await user.click(screen.getByRole('button', { name: 'Record the advance' }))
  await screen.findByText(/^Kept on this phone/)
  // Takes the page off the screen first, so the kept advance has to be sent without the form that
  // recorded it.
  cleanup()
  await goOnline()
  // Sending may update React state, hence act. Afterwards the advance stands at ₹1,500 + ₹4,500 =
  // ₹6,000, the amount the new form offers to take back.
  await act(sendKeptWrites)
  showScreen(
    <PattiForm farmerId={farmer.id} onSaved={nothing} onCharges={nothing} onFarmer={nothing} />,
  )
  // With what he has had before.
  await screen.findByRole('button', { name: 'Take back ₹6,000.00 of the advance' })
})

it('opens the patti whose answer was lost, also in the form that is opened again', async () => {
  const { farmer, shop, goOffline, goOnline } = await openYard()
  const onSaved = vi.fn<(id: string) => void>()
  const user = showScreen(
    <PattiForm farmerId={farmer.id} onSaved={onSaved} onCharges={nothing} onFarmer={nothing} />,
  )
  const make = () => screen.getByRole('button', { name: 'Make the patti' })
  await waitFor(() => expect(make()).toHaveProperty('disabled', false))
  // Held before the stub replaces it: the stub calls it to reach the server, and it is put back
  // later.
  const server = fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await server(url, init)
    // Thrown only after the server has answered, so the patti exists while the form sees a failed
    // request. Other requests pass through untouched.
    if (init?.method === 'POST' && url.endsWith('/mandi/pattis')) throw new TypeError('Lost')
    return answer
  })
  await user.click(make())
  await screen.findByText(/The answer got lost/, undefined, { timeout: 10_000 })
  vi.stubGlobal('fetch', server)
  await goOffline()
  await goOnline()
  // Whoever has left meanwhile finds out in the same form, though no lot waits any more.
  cleanup()
  const later = showScreen(
    <PattiForm farmerId={farmer.id} onSaved={onSaved} onCharges={nothing} onFarmer={nothing} />,
  )
  await screen.findByText(/^Your last press here got no answer/)
  await later.click(make())
  await waitFor(() => expect(onSaved).toHaveBeenCalledOnce())
  // Two presses, in two separate forms, have left a single patti.
  expect(pattis(shop).count()).toBe(1)
})

it('keeps a payment that was refused in its form, and one without a connection on the phone', async () => {
  const { patti, send, shop, day, goOffline } = await openYard()
  const { id } = await patti()
  const user = showScreen(<PattiDetail id={id} onFarmer={nothing} />)
  const amount = await screen.findByLabelText('Amount (₹)')
  // The field starts with all that is due, here the full ₹20,000.
  expect(amount).toHaveProperty('value', '20000')
  // Somebody else has paid a part meanwhile.
  const paid = { amountPaise: 15_000_00, source: 'CASH', paidOn: day }
  // Goes straight to the server, so the open page still believes that ₹20,000 is due. Of that,
  // ₹5,000 is really left, and the press below is refused.
  await send(`POST /mandi/pattis/${id}/pay`, paid)
  const record = () => screen.getByRole('button', { name: 'Record the payment' })
  await user.click(record())
  await screen.findByText(/Only ₹5,000.00 is still to pay on this patti/)
  expect(amount).toHaveProperty('value', '20000')

  // ₹2,000 of the remaining ₹5,000 is accepted, which leaves the ₹3,000 that is then paid offline.
  await user.clear(amount)
  await user.type(amount, '2000')
  await user.click(record())
  await screen.findByText('₹3,000.00')
  await goOffline()
  await user.type(amount, '3000')
  await user.click(record())
  // Nothing is left to pay, though the server has yet to hear of it.
  await waitFor(() => expect(screen.queryByLabelText('Amount (₹)')).toBeNull())
  // The server holds the ₹15,000 and the ₹2,000. The last ₹3,000 is still only on the phone.
  expect(expenses(shop).count({ pattiId: id })).toBe(2)
})

it('begins a refused payment with what was sent', async () => {
  const { patti, shop } = await openYard()
  const { id } = await patti()
  const path = `/mandi/pattis/${id}/pay`
  const write = { method: 'POST', path, label: 'Patti payment', reason: 'No', at: 1 }
  // The refused body travels beside the write, whose own body is null, and the form has to start
  // from it: ₹3,000 by UPI instead of the ₹20,000 due.
  const again: Again = {
    write: { ...write, key: 'k', body: null },
    body: { amountPaise: 3_000_00, source: 'UPI', paidOn: indiaDay(), notes: 'by Kiran' },
  }
  const shown = (
    <Desk inputs={{ again }} shell={{ back: nothing, open: nothing }}>
      <PattiDetail id={id} onFarmer={nothing} />
    </Desk>
  )
  const user = showScreen(shown)
  expect(await screen.findByLabelText('Amount (₹)')).toHaveProperty('value', '3000')
  expect(screen.getByRole('radio', { name: 'UPI', checked: true })).toBeTruthy()
  await user.click(screen.getByRole('button', { name: 'Record the payment' }))
  await screen.findByText('₹17,000.00')
  // The note was never typed in this test, so it can only have come from the refused body. The
  // ₹17,000 above is ₹20,000 less the ₹3,000 sent again.
  expect(expenses(shop).first({ pattiId: id })).toMatchObject({ mode: 'UPI', notes: 'by Kiran' })
})
