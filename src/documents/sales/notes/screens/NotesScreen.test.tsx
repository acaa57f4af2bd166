/*
 * Runs the notes screen against a test shop from openShop, first offline, then online with the
 * supplier side refused. A bill is issued and a draft charge made against it before the screen
 * opens, so that one draft waits to be issued. The test then issues it through the mocked alert
 * and checks the bill's balance and the words on the other tab.
 */
import { act, screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { bills } from '#server/core/bills/bills'
import type { AlertButton } from '#/platform/alert'
import type { BillForNote } from '../client'
import { NotesScreen } from './NotesScreen'

/**
 * The mock's factory is lifted above the imports, so the function that it hands out has to be
 * lifted with it.
 */
const alert = vi.hoisted(() =>
  vi.fn<(title: string, message: string, buttons?: readonly AlertButton[]) => void>(),
)
vi.mock('#/platform/alert', () => ({ alert }))

it('charges a customer by a draft that waits, and shows one side when the other cannot be read', async () => {
  const { make, send, shop, goOffline, goOnline } = await openShop()
  const contactId = (await make('/contacts', { displayName: 'Asha Patel' })).id
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 100_00, defaultGstRateBps: 0 }
  const productId = (await make('/products', tea)).id
  const draft = await make('/invoices', {
    contactId,
    invoiceDate: '2026-12-20T06:00:00.000Z',
    lines: [{ productId, quantity: '2' }],
  })
  const { data: bill } = await send<BillForNote>(`POST /invoices/${draft.id}/issue`, {})
  await make('/sales-debit-notes', {
    originalInvoiceId: bill.id,
    reason: 'Interest',
    lines: [{ originalInvoiceLineId: bill.lines[0]?.id, additionalUnitPricePaise: 5_00 }],
  })
  await goOffline()
  const user = showScreen(<NotesScreen onBack={() => {}} />)
  await screen.findByText(/^Returns are kept on the server/)
  const answered = globalThis.fetch
  // The leading slash matters: '/sales-debit-notes?' does not match, so only the supplier side
  // gets the 403.
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    url.includes('/debit-notes?')
      ? Promise.resolve(
          Response.json({ success: false, error: 'Module is disabled' }, { status: 403 }),
        )
      : answered(url, init),
  )
  await goOnline()
  await user.click(await screen.findByText('Issue debit note'))
  expect(alert.mock.lastCall?.[1]).toMatch(/^It adds ₹10\.00 to what Asha Patel owes\./)
  await act(async () => alert.mock.lastCall?.[2]?.at(-1)?.onPress?.())
  await waitFor(() => expect(screen.queryByText('Issue debit note')).toBeNull())
  // No quantity was given, so both units cost more: 2 × ₹100 billed and 2 × ₹5 extra, at 0% GST,
  // make ₹210.
  expect(bills(shop).get(bill.id).balanceDuePaise).toBe(210_00)
  await user.click(screen.getByText('From suppliers'))
  screen.getByText(/^Purchases is not switched on for this business/)
})
