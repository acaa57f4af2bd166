/*
 * Shows GstScreen for a shop with one issued bill and checks two things: a code with two lawful
 * rates gets dashes for the rate and the difference, and the month's tax stands beside GSTR-3B
 * alone.
 */
import { screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { GstScreen } from './GstScreen'

it('names tax beside the return that it is paid with, and no rate where the law has two', async () => {
  // The shop is opened on a day in August and the bill is dated in July, so July's returns are the
  // ones coming up.
  const { make } = await openShop('retail', '2026-08-05T06:00:00Z')
  const item = { name: 'Rusk', hsnCode: '1905', sellingPricePaise: 1_000_00 }
  const { id: productId } = await make('/products', { ...item, defaultGstRateBps: 1800 })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const lines = [{ productId, quantity: '1' }]
  const bill = await make('/invoices', { contactId, invoiceDate: '2026-07-10T06:00:00Z', lines })
  await make(`/invoices/${bill.id}/issue`, {})

  showScreen(<GstScreen onBack={() => {}} onOpenDraft={() => {}} />)
  await screen.findByText('THE LAW SAYS')
  const columns = ['YOU BILLED', 'THE LAW SAYS', 'DIFFERENCE'].map(
    (label) => screen.getByText(label).parentElement?.textContent,
  )
  expect(columns).toEqual(['YOU BILLED18%', 'THE LAW SAYS—', 'DIFFERENCE—'])
  // 18% of 1_000_00 paise is ₹180.00. If the GSTR-1 row had the amount too, a second entry would
  // fail the list below.
  const taxed = await screen.findAllByText('₹180.00')
  const rows = taxed.map((tax) => tax.parentElement?.textContent)
  expect(rows).toEqual([expect.stringMatching(/^GSTR-3B · July 2026/)])
})
