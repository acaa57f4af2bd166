/*
 * Drives the TDS block through the real screen and checks the last value it told its form.
 * openBlock draws it as a payment to a supplier with one linked bill and switches it on; the test
 * of the starting rate draws the customer's side itself. Amounts are in paise, grouped the Indian
 * way with the last two digits for paise, so 1_18_000_00 is ₹1,18,000.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import type { Business } from '#server/core/business/business'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { refreshSeller } from '#/billing/seller'
import { forgetBusiness } from '#/store/sync/business'
import type { TdsValue } from '#/documents/purchases/rules/tdsValue'
import { holdTrade } from '#/trade/currentTrade'
import { TdsBlock } from './TdsBlock'

/**
 * The usual case is a bill of ₹1,00,000 before GST and ₹1,18,000 with it, paid in full.
 */
async function openBlock(grossPaise = 1_18_000_00) {
  const shop = await openShop()
  const told = vi.fn<(value: TdsValue) => void>()
  const user = showScreen(
    <TdsBlock
      title="TDS deducted"
      netLabel="Paid to supplier"
      grossPaise={grossPaise}
      bills={[{ taxablePaise: 1_00_000_00, totalPaise: 1_18_000_00 }]}
      onChange={told}
    />,
  )
  await user.click(screen.getByLabelText('TDS deducted'))
  // Waits, because a value that needs a quote comes only after a pause and an answer. Only the
  // last call counts, so a waiting told in between does no harm.
  const isTold = (value: object | string) =>
    waitFor(() => expect(told.mock.lastCall?.[0]).toEqual(value))
  return { ...shop, user, isTold }
}
/**
 * 200 basis points are 2%, and 2% of ₹1,00,000 is ₹2,000, which leaves ₹1,16,000 of the gross.
 */
const usual = { tdsPaise: 2_000_00, tdsSection: '194C', tdsBasePaise: 1_00_000_00, tdsRateBps: 200 }

// The fourth letter of the PAN inside the GSTIN decides: H is a HUF, C a company. On ₹1,36,000
// that makes 1% or ₹1,360, and 2% or ₹2,720.
it.each([
  ['24ABCHK4821M1ZQ', 1_360_00, 100],
  ['24ABCCK4821M1ZQ', 2_720_00, 200],
])('begins with what is kept back from the owner of %s', async (gstin, tdsPaise, tdsRateBps) => {
  const { shop } = await openShop()
  // The seller has to be refreshed before the switch is pressed, as the rate is picked at that
  // moment.
  shop.records<Business>('business').change(shop.id, { gstin })
  forgetBusiness()
  await refreshSeller()
  const told = vi.fn<(value: TdsValue) => void>()
  const user = showScreen(
    <TdsBlock
      title="Customer deducted TDS"
      netLabel="Money received"
      grossPaise={1_42_800_00}
      allowDeclaration={false}
      bills={[{ taxablePaise: 1_36_000_00, totalPaise: 1_42_800_00 }]}
      onChange={told}
    />,
  )
  await user.click(screen.getByLabelText('Customer deducted TDS'))
  const kept = { tdsPaise, tdsRateBps, tdsSection: '194C' }
  await waitFor(() => expect(told.mock.lastCall?.[0]).toMatchObject(kept))
})

// On the whole amount 2% of ₹1,18,000 is ₹2,360, leaving ₹1,15,640.
it('cuts tax on what the bill shows without GST, and against that only with a reason', async () => {
  const { isTold, user } = await openBlock()
  await isTold({ ...usual, netPaise: 1_16_000_00 })
  await user.click(screen.getByText('Whole amount (GST not shown separately)'))
  await screen.findByText(/CBDT Circular/)
  await screen.findByText('₹2,360.00')
  // The quote is on screen already, but the value is held back until a reason is typed.
  await isTold('waiting')
  await user.type(
    screen.getByLabelText(/^WHY ARE YOU DOING THIS/),
    'The bill came without a break-up',
  )
  await isTold({
    ...usual,
    tdsPaise: 2_360_00,
    tdsBasePaise: 1_18_000_00,
    netPaise: 1_15_640_00,
    tdsOverrideCode: 'TDS_BASE_WITH_GST',
    tdsOverrideReason: 'The bill came without a break-up',
  })
  await user.click(screen.getByLabelText('TDS deducted'))
  await isTold('off')
})

it('takes a carrier’s declaration in place of tax, and a small payer’s own sections', async () => {
  const { goOffline, isTold, user } = await openBlock()
  await user.click(screen.getByLabelText(/^Owns up to 10 goods carriages/))
  // From here on nothing can be quoted, which shows that a declaration is settled without the
  // server.
  await goOffline()
  await user.type(screen.getByLabelText('PAN FROM THE DECLARATION'), 'abcde1234')
  await screen.findByText('Type the PAN like ABCDE1234F.')
  await isTold('waiting')
  await user.type(screen.getByLabelText('PAN FROM THE DECLARATION'), 'f')
  await isTold({
    tdsPaise: 0,
    tdsSection: '194C',
    tdsDeclaration: '194C6',
    netPaise: 1_18_000_00,
    tdsDeclarationPan: 'ABCDE1234F',
  })
  // Changing the payer moves the section away from 194C, so the declaration no longer counts and
  // the value waits for a quote.
  await user.click(screen.getByText('A person or HUF, not under tax audit'))
  screen.getByText('194-IB Rent (person or HUF)')
  expect(screen.queryByText('194C Contractor')).toBeNull()
  await isTold('waiting')
  await user.click(screen.getByText('Another section…'))
  await user.click(screen.getByText('194J Professional or technical fees'))
  screen.getByText(/deducts only under 194-IB and 194M/)
})

it('offers a builder what he keeps back for land, also where he is not under tax audit', async () => {
  holdTrade({ industryType: 'realty' })
  // The trade is held outside the component, so it is put back for the tests that follow.
  onTestFinished(() => holdTrade({}))
  const { user } = await openBlock(20_00_000_00)
  // Takes the code in front of each section's label, in the order shown.
  const sections = () =>
    screen.getAllByRole('radio', { name: /^19/ }).map((one) => one.textContent?.split(' ')[0])
  await user.click(screen.getByText('A firm, a company, or a person under tax audit'))
  expect(sections().slice(-3)).toEqual(['194-O', '194-IA', '194-IC'])
  await user.click(screen.getByText('A person or HUF, not under tax audit'))
  expect(sections()).toEqual(['194-IB', '194M', '194-IA', '194-IC'])
  await user.click(screen.getByText('194-IC Money under a development agreement'))
  screen.getByText(/^Needs a TAN\. Pay by the 7th/)
  // Neither the land section nor the base may bring up the rule about persons and HUFs.
  await user.click(screen.getByText('Whole amount (GST not shown separately)'))
  expect(screen.queryByText(/deducts only under 194-IB and 194M/)).toBeNull()
})
