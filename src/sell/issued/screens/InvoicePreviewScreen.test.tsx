/*
 * Checks how the preview screen shows and prints one bill: as a page, as a slip for a receipt
 * printer, or by way of a printer app when that printer fails. `beforeEach` makes a real offline
 * bill through the store's own writes, with the seller's details and a number series kept on the
 * phone beforehand. The module mocks note pages and slip bytes in `phone`, where the tests count
 * or read them. Tests that need a server turn the network state on, and one of them also puts its
 * own `fetch` in place.
 */
import { render, screen } from '@testing-library/react'
import { until } from '#test/until'
import { userEvent } from '#test/userEvent'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { sellerCopy } from '#/billing/seller'
import { printed, textsOf } from '#test/receiptPrinter'
import { forgetPrinter, savePrinter } from '#/devices/print/printerSettings'
import { setSession } from '#/net/session'
import { setNetworkState } from '#/platform/network.node'
import { customers, database, invoices, payments } from '#/store/database'
import { keepOfflineLine } from '#/store/device/offlineLine'
import { fiscalYearOf } from '#/store/numbers/fiscalYear'
import type { Invoice } from '#/store/records/Invoice'
import { createLocalInvoice } from '#/store/writes/bills'
import { addProduct } from '#/store/writes/items'
import { addCustomer } from '#/store/writes/parties'
import { recordCashPayment } from '#/store/writes/payments'
import { holdTrade } from '#/trade/currentTrade'
import { InvoicePreviewScreen } from './InvoicePreviewScreen'

/**
 * Made with `vi.hoisted` because the mock factories below, which Vitest moves above the imports,
 * refer to it.
 */
const phone = vi.hoisted(() => ({
  printed: [] as { kind: string; bytes: Uint8Array }[],
  pages: [] as string[],
  printerAnswers: true,
}))

vi.mock('#/devices/print/printers', () => ({
  // The bytes are noted before the answer is given, so a slip that the printer refuses is recorded
  // too.
  printBytes: async (bytes: Uint8Array, { kind }: { kind: string }) => {
    phone.printed.push({ kind, bytes })
    return phone.printerAnswers ? { ok: true } : { ok: false, reason: 'failed', detail: 'Gone.' }
  },
}))
vi.mock('#/platform/printing', () => ({
  printService: async () => ({
    printHtml: async (html: string) => void phone.pages.push(html),
    printFile: async () => void phone.pages.push('file'),
  }),
}))
vi.mock('#/platform/share', () => ({
  canShareFiles: async () => true,
  shareFile: async () => {},
}))

const METRICS = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

/**
 * `open` reads this when it is called, so a test can put another bill here first.
 */
let bill: Invoice

const open = () =>
  render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <InvoicePreviewScreen invoiceId={bill.id} onBack={() => {}} />
    </SafeAreaProvider>,
  )

beforeEach(async () => {
  // Rejects with a `TypeError`, as `fetch` does when there is no network. A test that wants
  // answers has to stub it again.
  vi.stubGlobal('fetch', async () => {
    throw new TypeError('Failed to fetch')
  })
  phone.printed.length = 0
  phone.pages.length = 0
  await database.reset()
  await setSession(`x.${btoa(JSON.stringify({ sub: 'u1', businessId: 'b1' }))}.x`, 'refresh')
  const seller = { tradeName: 'Asha Kirana', stateCode: '24', registrationType: 'regular' }
  const shop = { ...seller, gstin: '24AAAAA0000A1Z5', industryType: 'textile' }
  // The seller's details and the number series are laid down before the bill is made, since no
  // request can fetch them here.
  await sellerCopy.take(async () => shop)
  await keepOfflineLine({
    series: 'INVP1',
    numberFormat: '{SERIES}/{YY}/{N:4}',
    fiscalYear: fiscalYearOf(),
    nextNumber: 7,
  })
  setNetworkState({ connected: false, reachable: false })
  // Buyer and seller share state code 24, so the sale stays within one state.
  const buyer = await addCustomer({ name: 'Meena', stateCode: '24' })
  const soap = { name: 'Soap', hsnCode: '3401', unit: 'PCS', sellingPricePaise: 2000 }
  const product = await addProduct({ ...soap, gstRateBps: 1800 })
  // Five at 2000 paise are 10,000, and 18% tax adds 1,800: the 11,800 that the cash payment below
  // settles in full, shown as ₹118.00.
  bill = await createLocalInvoice(buyer, [{ product, qty: '5' }])
  await recordCashPayment(bill, 11_800)
})

it('prints a bill that is on this phone alone', async () => {
  const user = userEvent.setup()
  await savePrinter({ id: 'p', name: 'PT-210', width: 58, kind: 'classic' })
  open()
  await screen.findByText('₹118.00')
  // No slip width has been pressed yet, so this print makes a whole page although a receipt
  // printer is saved.
  await user.click(screen.getByText('Print'))
  await until(() => expect(phone.pages).toHaveLength(1))
  // The number comes from the kept copy of the seller, as no request succeeds in this test.
  expect(phone.pages[0]).toContain('24AAAAA0000A1Z5')

  await user.click(await screen.findByText('58mm'))
  await user.click(screen.getByText('Print'))
  await screen.findByText('Slip sent to PT-210.')
  // Turns the bytes back into slips at the same width of 58, so that the text can be compared as
  // it would stand on paper.
  const [slip] = printed(phone.printed[0]?.bytes ?? new Uint8Array(), 58)
  expect(slip && textsOf(slip)).toEqual(
    expect.arrayContaining(['TOTAL  Rs.118.00', 'Paid by Cash           Rs.118.00']),
  )

  // A printer that fails does not end the print: the slip goes to the printer app, and the message
  // gives the printer's own detail, `Gone.`
  phone.printerAnswers = false
  await user.click(screen.getByText('Print'))
  await screen.findByText('The printer did not answer. Gone. Sent to your printer app instead.')
})

it('names what was paid on account, without a connection too', async () => {
  // Money tied to the customer and to no bill. The soap bill is already settled in cash, so the
  // 5,000 is free for the next one.
  const paid = { contact_id: bill.customerId, invoice_id: null, allocations: '[]' }
  await database.write(() =>
    payments.create({ ...paid, amount_paise: 5_000, unapplied_paise: 5_000 }),
  )
  const salt = { name: 'Salt', hsnCode: '2501', unit: 'PCS', sellingPricePaise: 8_000 }
  const product = await addProduct({ ...salt, gstRateBps: 0 })
  const buyer = await customers.find(bill.customerId)
  // Salt costs 8,000 without tax, so the money on account covers 50.00 of its 80.00.
  bill = await createLocalInvoice(buyer, [{ product, qty: '1' }])
  open()
  await screen.findByText('Paid on account')
  expect(screen.getByText('50.00')).toBeDefined()
})

it('prints no kept paper that asks for money which came on account since', async () => {
  const user = userEvent.setup()
  const drawn: string[] = []
  vi.stubGlobal('fetch', async (url: string) => {
    const { pathname } = new URL(url)
    if (!pathname.endsWith('/pdf')) return Response.json({ success: false }, { status: 404 })
    // Counts only the papers the server is asked to draw; whatever else is requested gets a 404.
    drawn.push(pathname)
    return new Response('%PDF-1.4')
  })
  setNetworkState({ connected: true, reachable: true })
  const done = { sync_status: 'synced' }
  await database.write(async () => {
    ;(await invoices.find(bill.id)).update({ ...done, server_id: 's1', invoice_number: 'INV/7' })
    // With the 11,800 in cash still there the bill would be settled, and later money on account
    // could not change what it asks for.
    for (const paid of await payments.query().fetch()) paid.deletePermanently()
  })
  // Opens the screen afresh for each print, so a paper used twice must have been kept outside the
  // mounted screen. Waiting for one more page keeps the prints from overlapping.
  const print = async () => {
    const before = phone.pages.length
    const { unmount } = open()
    await user.click(await screen.findByText('Print'))
    await until(() => expect(phone.pages).toHaveLength(before + 1))
    unmount()
  }
  await print()
  await print()
  // Two prints, one drawing: the second used the kept paper. After the 5,000 arrives that paper
  // would ask for too much, so the count must rise to two.
  expect(drawn).toHaveLength(1)
  const money = { contact_id: bill.customerId, invoice_id: null, allocations: '[]' }
  await database.write(() =>
    payments.create({ ...money, ...done, amount_paise: 5_000, unapplied_paise: 5_000 }),
  )
  await print()
  expect(drawn).toHaveLength(2)
})

it('makes a slip, and no whole sheet, where the server does not answer in time', async () => {
  await forgetPrinter()
  // The held trade outlives the test, so it is put back even if an expectation fails.
  onTestFinished(() => holdTrade({}))
  holdTrade({ industryType: 'kirana' })
  // The phone counts as connected while `fetch` from `beforeEach` still throws, so the screen has
  // reason to ask the server and gets nothing from it.
  setNetworkState({ connected: true, reachable: true })
  const done = { sync_status: 'synced' }
  await database.write(async () => {
    ;(await invoices.find(bill.id)).update({ ...done, server_id: 's1', invoice_number: 'INV/7' })
    for (const paid of await payments.query().fetch()) paid.update(done)
  })
  const user = userEvent.setup()
  open()
  await user.click(await screen.findByText('58mm'))
  await user.click(screen.getByText('Print'))
  await screen.findByText(/^Slip sent to your printer app/)
  // Neither a page nor a file reached the print service, so the slip was not replaced by a full
  // sheet.
  expect(phone.pages).toEqual([])
})

it('shows and hides a block with one press', async () => {
  const user = userEvent.setup()
  open()
  await screen.findByText(/HSN 3401/)
  screen.getByText('This is a sketch. The printed page has its own design.')
  await user.click(screen.getByRole('switch', { name: 'HSN codes' }))
  // Looked for without waiting: the block has to be gone as soon as the press is handled.
  expect(screen.queryByText(/HSN 3401/)).toBeNull()
  await user.click(screen.getByRole('switch', { name: 'HSN codes' }))
  await screen.findByText(/HSN 3401/)
})
