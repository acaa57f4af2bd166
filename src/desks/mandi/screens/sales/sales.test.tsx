/*
 * Runs the sale screens against a test shop and checks both what the user reads and what the
 * shop's own records hold afterwards. `openYard` sets up a farmer, a buyer and one lot through
 * requests, and `openForm` builds on it by mounting the sale form with a refused sale to take up
 * again. The tests cover rates called per 20 kg, saving while offline, changing a rate and billing
 * a buyer beyond his credit limit.
 */
import { act, screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { bills } from '#server/core/bills/bills'
import { mandiSettingsOf } from '#server/core/mandi/settings'
import { sales } from '#server/core/mandi/sales'
import { indiaDay } from '#/billing/indiaDay'
import { Desk } from '#/desks/kit/Desk'
import { tellNews } from '#/desks/kit/news'
import { getMandiLot } from '#/desks/mandi/client'
import { BuyerBills } from '../bills/BuyerBills'
import type { MandiSale } from '#/desks/mandi/types/sales'
import { SaleForm } from './SaleForm'
import { SaleRow } from './SaleRow'

/**
 * Shared by the tests that mount a `Desk`. The last test expects exactly one call of `open`, so an
 * earlier test that opens something would upset that count unless mocks are cleared in between.
 */
const shell = { back: vi.fn(), open: vi.fn() }

/** A farmer's 1,000 kg of onions in 40 bags, and a buyer. */
async function openYard() {
  const yard = await openShop('mandi', new Date().toISOString())
  const { make } = yard
  const farmer = await make('/contacts', { displayName: 'Ramesh', type: 'VENDOR' })
  const buyer = await make('/contacts', { displayName: 'Shah Traders', creditLimitPaise: 1000_00 })
  const onions = await make('/products', {
    name: 'Onions',
    unit: 'KGS',
    hsnCode: '0703',
    defaultGstRateBps: 0,
  })
  // One day serves for the arrival and the sales, so they agree within a test.
  const day = indiaDay()
  const lot = await make('/mandi/lots', {
    contactId: farmer.id,
    productId: onions.id,
    bags: 40,
    netQty: '1000',
    arrivalDate: day,
    moisturePct: '',
    sampleCut: '',
    grade: '',
    tarePerBagGm: 0,
    driverName: '',
    driverPhone: '',
  })
  // The rate is ₹20 a kg: `sell('100')` makes ₹2,000 and `sell('50')` makes ₹1,000.
  const sell = (quantity: string) =>
    make(`/mandi/lots/${lot.id}/sales`, {
      contactId: buyer.id,
      quantity,
      bags: 10,
      ratePaise: 20_00,
      saleDate: day,
    })
  return { ...yard, buyer, lotId: lot.id, sell, day }
}

/** The form of a sale of the whole lot, which the server refused before. */
async function openForm() {
  const yard = await openYard()
  const path = `/mandi/lots/${yard.lotId}/sales`
  const write = { method: 'POST', path, key: 'k', label: '', at: 0, body: null, reason: 'No' }
  // There is no rate or rate unit in the body, so each test has to choose the unit and type the
  // rate itself.
  const body = { contactId: yard.buyer.id, quantity: '1000', bags: 40, saleDate: yard.day }
  const lot = await getMandiLot(yard.lotId)
  const user = showScreen(
    <Desk inputs={{ again: { write, body } }} shell={shell}>
      <SaleForm lot={lot} />
    </Desk>,
  )
  const type = async (label: string, text: string) => {
    const field = screen.getByLabelText(label)
    await user.clear(field)
    await user.type(field, text)
  }
  const save = async () => user.click(screen.getByRole('button', { name: 'Save sale' }))
  return { ...yard, user, type, save }
}

it('sells a part of a lot at the rate as it was called', async () => {
  const { shop, user, type, save } = await openForm()
  // The comma is part of the test: the text must be read as 1250, which is more than the 1000 in
  // the lot.
  await type('Quantity (KGS)', '1,250')
  await screen.findByText('Only 1000 of this lot is left to sell')
  await type('Quantity (KGS)', '500')
  await screen.findByText(/^Reckoned by weight/)
  await user.click(screen.getByRole('radio', { name: 'Per 20 kg (mann)' }))
  // ₹490.01 for 20 kg is 2450.05 paise a kg, which is no whole number. ₹490 gives 2450 paise, and
  // 500 kg at that rate come to ₹12,250.
  await type('Rate (₹)', '490.01')
  await save()
  // What cannot be billed to the paisa stays in the form, to be typed another way.
  await screen.findByText(/does not come to a whole number of paise per KGS/)
  expect(screen.getByLabelText('Rate (₹)')).toHaveProperty('value', '490.01')
  await type('Rate (₹)', '490')
  await save()
  await screen.findByText('Sold 500 KGS to Shah Traders for ₹12,250.00.')
  // Nobody typed the bags: the form began with 40 for 1000 kg, and half the weight has to bring
  // them down to 20.
  expect(sales(shop).list()).toMatchObject([
    { quantityMilli: 500_000, bags: 20, rateTypedPaise: 490_00, amountPaise: 12_250_00 },
  ])
})

it('keeps a sale on the phone while the line is down', async () => {
  const { shop, user, type, save, goOffline } = await openForm()
  // The line goes down before anything is typed, so the refusal of 490.01 has to come from the
  // phone itself.
  await goOffline()
  await user.click(screen.getByRole('radio', { name: 'Per 20 kg (mann)' }))
  await type('Rate (₹)', '490.01')
  await save()
  // The buyer would be gone before the server says so.
  await screen.findByText(/does not come to a whole number of paise per KGS/)
  await type('Rate (₹)', '490')
  await save()
  await screen.findByText(/^Kept on this phone/)
  // The kept sale must not have reached the shop's records yet.
  expect(sales(shop).count()).toBe(0)
})

it('puts a called rate right in the unit in which it was called', async () => {
  const { shop, send, lotId, buyer, day } = await openYard()
  const { data: sale } = await send<MandiSale>(`POST /mandi/lots/${lotId}/sales`, {
    contactId: buyer.id,
    quantity: '100',
    bags: 4,
    saleDate: day,
    ratePaise: 352_00,
    rateUnit: 'KG20',
  })
  const user = showScreen(<SaleRow sale={sale} />)
  await user.click(screen.getByRole('button', { name: 'Change rate' }))
  await user.type(screen.getByLabelText('New rate (₹)'), '362')
  await user.click(screen.getByRole('button', { name: 'Save the rate' }))
  // The new rate is per 20 kg like the old one: ₹362 / 20 is ₹18.10 a kg, and 100 kg make ₹1,810.
  // Taken as a rate per kg it would give ₹36,200.
  await waitFor(() => expect(sales(shop).list()).toMatchObject([{ amountPaise: 1810_00 }]))
})

it('makes one bill of a buyer’s day, beyond his limit only with the owner’s reason', async () => {
  const { shop, send, sell } = await openYard()
  // With `BLOCK`, the two sales of ₹3,000 together stand against the buyer's limit of ₹1,000, so
  // the bill needs a reason.
  await send('PUT /business-preferences', { creditLimitAction: 'BLOCK' })
  await sell('100')
  await sell('50')
  const onCharges = vi.fn<() => void>()
  const user = showScreen(
    <Desk inputs={{}} shell={shell}>
      <BuyerBills onCharges={onCharges} />
    </Desk>,
  )
  await screen.findByText('2 sales')
  await user.click(screen.getByRole('button', { name: 'Preview the bill' }))
  await screen.findByText('No commission is set')
  await user.click(screen.getByRole('button', { name: 'Commission & charges' }))
  expect(onCharges).toHaveBeenCalledOnce()
  await send('PUT /mandi/settings', { ...mandiSettingsOf(shop), buyerCommissionBps: 100 })
  // The settings were changed by a direct request, not through the screen, so the open screen has
  // to be told to read them again. `act` lets React finish the updates this sets off.
  act(tellNews)
  await waitFor(() => expect(screen.queryByText('No commission is set')).toBeNull())
  await screen.findByText(/^Shah Traders owes ₹0.00. With this bill it is ₹3,000.00/)
  // A function, so that the button is looked up afresh at each use and not held from before a
  // redraw.
  const make = () => screen.getByRole('button', { name: 'Make the draft bill' })
  expect(make()).toHaveProperty('disabled', true)
  await user.type(screen.getByPlaceholderText(/^Owner only/), ' Pays tonight ')
  await user.click(make())
  await waitFor(() => expect(shell.open).toHaveBeenCalledOnce())
  // The reason was typed with spaces around it and must be stored without them.
  expect(bills(shop).list()).toMatchObject([
    { origin: 'MANDI', status: 'DRAFT', creditOverrideReason: 'Pays tonight' },
  ])
  await screen.findByText(/^Every sale of .* is billed\.$/)
})
