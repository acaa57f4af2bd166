/*
 * Drives the payout card from download to recorded payment against a test shop. The records are
 * made in the order in which they need each other: farmer and product, lot, sale, patti. Only then
 * is the card drawn, as it shows nothing while no payout is waiting.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { indiaDay } from '#/billing/indiaDay'
import { Desk } from '#/desks/kit/Desk'
import type { MandiPayouts } from '#/desks/mandi/types/bills'
import { PayoutCard } from './PayoutCard'

it('asks whether the bank has paid the pattis of its file, and records them', async () => {
  const { make, send } = await openShop('mandi', new Date().toISOString())
  const day = indiaDay()
  const farmer = await make('/contacts', {
    displayName: 'Ramesh Patel',
    type: 'VENDOR',
    payoutIfsc: 'SBIN0001234',
  })
  // The account is saved under the farmer's id, so the contact must exist first. It makes this a
  // patti to pay by bank, which the download button needs.
  await send(`PUT /contacts/${farmer.id}/payout-account`, { accountNumber: '123456789012' })
  const buyer = await make('/contacts', { displayName: 'Shah Traders' })
  const onions = await make('/products', { name: 'Onions', hsnCode: '0703', unit: 'KGS' })
  const lot = await make('/mandi/lots', {
    contactId: farmer.id,
    productId: onions.id,
    arrivalDate: day,
    netQty: '1000',
    bags: 20,
    moisturePct: '',
    sampleCut: '',
    grade: '',
    tarePerBagGm: 0,
    driverName: '',
    driverPhone: '',
  })
  // Sells the whole lot, the same 1000 and 20 bags that arrived, at 20_00 paise, which is 20
  // rupees.
  const sale = { contactId: buyer.id, quantity: '1000', bags: 20, ratePaise: 20_00, saleDate: day }
  await make(`/mandi/lots/${lot.id}/sales`, sale)
  await make('/mandi/pattis', {
    contactId: farmer.id,
    lotIds: [lot.id],
    pattiDate: day,
    advanceRecoveredPaise: 0,
  })
  const user = showScreen(
    <Desk inputs={{}} shell={{ back: vi.fn(), open: vi.fn() }}>
      <PayoutCard />
    </Desk>,
  )
  // findByRole waits for its button, so the second press can follow a question that appears only
  // after the download.
  const press = async (name: string) => user.click(await screen.findByRole('button', { name }))
  await press('Download bank transfer file')
  await press('Yes, record them')
  const rows = async () => (await send<MandiPayouts>('GET /mandi/payouts')).data.rows
  await waitFor(async () => expect(await rows()).toEqual([]))
  await waitFor(() => expect(screen.queryByText(/Has the bank paid/)).toBeNull())
})
