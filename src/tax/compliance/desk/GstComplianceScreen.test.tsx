/*
 * Drives the GST screens the way a user does, against a shop opened for each test. Records are
 * made through the shop's own requests, a screen is shown, and the checks read what appears on it
 * or, for the TCS rate, what the billing cache holds. The find queries wait, so each press also
 * waits for the step before it to bring up its button. Where a test shows a second screen, it
 * calls cleanup first, so that the queries do not see both.
 */
import { cleanup, screen, waitFor } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { setOutbox } from '#server/core/alerts/outbox'
import { setRegistered } from '#server/core/business/registrations'
import { cachedTcsPrefs } from '#/billing/billingPrefs'
import { preferences } from '#/billing/preferences'
import { GstReturns } from '#/tax/returns/filings/GstReturns'
import { GstComplianceScreen } from './GstComplianceScreen'
import { TcsTab } from './TcsTab'

/**
 * vi.mock is lifted above the imports, so its factory can rely on an outside value only if that is
 * hoisted too. The text is read at each pick, so a test sets file.text just before it presses the
 * button.
 */
const file = vi.hoisted(() => ({ text: '' }))
vi.mock('#/books/reports/files/pickFiles', () => ({
  pickTextFile: async () => ({ name: 'GSTR2B.json', text: file.text }),
}))

const press = async (name: string | RegExp) =>
  userEvent.click(await screen.findByRole('button', { name }))

it('files a return, code by code, until the portal has given its number', async () => {
  const { shop } = await openShop('garments')
  setRegistered(shop, 'gstfiling')
  // Each message adds one entry, so the last one belongs to the latest message. The pattern takes
  // the six digits between a colon with a blank and a full stop: ": 123456." gives "123456", and a
  // message without a code gives an empty string.
  const codes: string[] = []
  setOutbox((_, text) => codes.push(/: (\d{6})\./.exec(text)?.[1] ?? ''))
  // Puts an outbox that does nothing back, even if the test fails, so that later tests do not
  // write into this list.
  onTestFinished(() => setOutbox(() => {}))
  showScreen(<GstComplianceScreen initialTab="file" onBack={() => {}} />)

  await userEvent.click(await screen.findByRole('radio', { name: 'GSTR-3B' }))
  await userEvent.type(await screen.findByLabelText('GST portal user name'), 'ravi_1')
  await press('Send OTP')
  await userEvent.type(await screen.findByLabelText('OTP'), codes.at(-1) ?? '')
  await press('Verify')
  await press('Upload GSTR-3B')
  await press('Submit and set off tax')
  // Sends a second code. The box is empty again by now, since a successful Verify clears it. A
  // code 123456 is then typed as "123 - 456" and has to come through as six digits.
  await press('Send filing OTP')
  // The portal's text message has blanks and dashes in it.
  await userEvent.type(
    await screen.findByLabelText('OTP'),
    (codes.at(-1) ?? '').replace(/^.../, '$& - '),
  )
  await press('File GSTR-3B')
  expect(await screen.findByText(/^Filed — ARN AA24/)).toBeTruthy()
})

it('sells with a new TCS rate from then on, and not from the next sync', async () => {
  await openShop('other')
  // Fills the cache before the first reading, so that the 0 below is a loaded rate.
  await preferences.refresh()
  const sold = async () => (await cachedTcsPrefs()).tcsRateBps
  expect(await sold()).toBe(0)
  showScreen(<TcsTab />)
  const rate = await screen.findByLabelText(/^TCS on every sale/)
  await userEvent.clear(rate)
  await userEvent.type(rate, '1')
  await press('Save')
  // 1 per cent is 100 basis points. No refresh is called after Save, so the new rate must have
  // reached the cache through the saving itself; waitFor allows for the time that takes.
  await waitFor(async () => expect(await sold()).toBe(100))
})

it('asks for what is left of a quarter’s tax, where its first months are paid', async () => {
  const { shop, send, make } = await openShop('garments')
  setRegistered(shop, 'gstfiling')
  await send(`PATCH /businesses/${shop.id}`, { gstFilingFrequency: 'QUARTERLY' })
  const { id: contactId } = await make('/contacts', { displayName: 'Ram', stateCode: '24' })
  // 1800 basis points are 18 per cent.
  const line = { description: 'Stitching', hsnCode: '998821', quantity: '1', gstRateBps: 1800 }
  // ₹30,000 in paise. At 18 per cent that is ₹5,400 of tax for the quarter.
  const lines = [{ ...line, unitPricePaise: 30_000_00 }]
  const bill = await make('/invoices', { contactId, invoiceDate: '2026-10-10T06:00:00Z', lines })
  await make(`/invoices/${bill.id}/issue`, {})
  // The ₹1,800 paid in November falls in the same quarter as the October bill, October to
  // December, so ₹3,600 is left.
  await make('/finance/expenses', {
    category: 'GST payment',
    taxablePaise: 1_800_00,
    gstRateBps: 0,
    expenseDate: '2026-11-24',
    paymentSource: 'BANK',
  })
  showScreen(<GstComplianceScreen initialTab="file" onBack={() => {}} />)
  await userEvent.click(await screen.findByRole('radio', { name: 'GSTR-3B' }))
  const period = await screen.findByLabelText('Month (082026) or quarter (Q22026)')
  await userEvent.clear(period)
  await userEvent.type(period, 'Q32026')
  // The preview loads on its own, after the filing; waiting for one of its rows lets the lookups
  // below run without waiting.
  await screen.findByText('Paid already')
  // Reads the whole row around each label, so an amount that stands beside the wrong label fails
  // the test.
  const rows = ['Net tax payable', 'Paid already', 'Tax to pay in cash'].map(
    (label) => screen.getByText(label).parentElement?.textContent,
  )
  expect(rows).toEqual([
    'Net tax payable₹5,400.00',
    'Paid already₹1,800.00',
    'Tax to pay in cash₹3,600.00',
  ])
})

it('takes in what suppliers told the portal, and rejects one of their bills', async () => {
  const { shop, send } = await openShop('garments')
  await send(`PATCH /businesses/${shop.id}`, { gstin: '24AAACC1206D1ZM' })
  // Amounts are in rupees here, not paise. The credit is 90 + 90 on M-1 and 2.49 + 2.49 on M-2,
  // together the ₹184.98 that the import reports.
  const inv = [
    { inum: 'M-1', dt: '05-11-2026', txval: 1000, cgst: 90, sgst: 90 },
    { inum: 'M-2', dt: '06-11-2026', txval: 99.5, cgst: 2.49, sgst: 2.49, itcavl: 'Y' },
  ]
  const b2b = [{ ctin: '24AAACC4175D1Z4', trdnm: 'Mill', inv }]
  const document = { data: { gstin: '24AAACC1206D1ZM', rtnprd: '112026', docdata: { b2b } } }
  showScreen(<GstReturns onBack={() => {}} />)
  await press(/^GSTR-2B — import from the portal/)
  await press(/^Input credit check/)
  await screen.findByText('On 2B, not in your books (0)')
  // Well-formed JSON without a GSTIN, a period or any bills: it must be turned down for what it
  // lacks, and the next pick must still work.
  file.text = JSON.stringify({ data: { docdata: {} } })
  await press('Pick the 2B JSON file')
  await screen.findByText(/^This is not a GSTR-2B file/)
  file.text = JSON.stringify(document)
  await press('Pick the 2B JSON file')
  await press('Import')
  await screen.findByText(/^Imported 2 supplier bills for November 2026: ₹184.98 /)
  await screen.findByText('On 2B, not in your books (2)')

  cleanup()
  showScreen(<GstComplianceScreen initialTab="ims" onBack={() => {}} />)
  await userEvent.click(await screen.findByRole('checkbox', { name: /M-2/ }))
  await press('Reject 1')
  await screen.findByText(/^Rejected · ITC lost/)
  // Once in the total of credit lost and once on the bill itself.
  expect(screen.getAllByText('₹4.98')).toHaveLength(2)
  // The label carries the number of ticked bills, so this shows that the choice was emptied after
  // the answer went through.
  expect(screen.getByRole('button', { name: 'Reject 0' })).toBeTruthy()
})

it('says when credit that was paid back on lost stock has changed since, and puts it right', async () => {
  const { make } = await openShop('retail')
  const { id: productId } = await make('/products', { name: 'Oil', defaultGstRateBps: 500 })
  // ₹1,300 a tin at 5 per cent is ₹65 of credit each: two lost tins make ₹130, three make ₹195.
  const tins = { productId, description: 'Oil', quantity: '20', unitCostPaise: 1_300_00 }
  const { id } = await make('/purchases/bills', {
    billDate: '2026-11-04',
    vendorName: 'Mill',
    vendorGstin: '24AAACC4175D1Z4',
    lines: [{ ...tins, gstRateBps: 500 }],
  })
  await make(`/purchases/bills/${id}/receive`, {})
  // The quantity is a signed change, so a loss is passed as a negative number.
  const lose = (quantityDelta: string, movementDate: string) =>
    make('/stock-movements', {
      productId,
      type: 'ADJUSTMENT',
      reason: 'DAMAGED',
      quantityDelta,
      movementDate,
    })
  await lose('-2', '2026-11-12')
  showScreen(<GstComplianceScreen initialTab="stock" onBack={() => {}} />)
  await press('Pay back ₹130.00 (confirm)')
  await screen.findByText(/₹130.00 is paid back in GSTR-3B/)
  cleanup()
  // A third tin is lost after the ₹130 was confirmed, which is what makes the confirmed amount out
  // of date.
  await lose('-1', '2026-11-13')
  showScreen(<GstComplianceScreen initialTab="stock" onBack={() => {}} />)
  await screen.findByText(/now it would be ₹195.00/)
  // The old amount is taken back first; the button for the new one is pressed after that.
  await press('Take this back')
  await press('Pay back ₹195.00 (confirm)')
  await screen.findByText(/₹195.00 is paid back in GSTR-3B/)
  // queryByText gives null where getByText would throw, so it can check that the remark is gone.
  expect(screen.queryByText(/now it would be/)).toBeNull()
})
