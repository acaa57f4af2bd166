/*
 * These tests make debit notes on a received purchase bill, once for goods that go back and once
 * for money only. The alert is replaced by a mock, so that a test can read the question and press
 * its last button itself. The bill must be received first, because the stock that is checked at
 * the end comes from that step. Sums are in paise and stock in thousandths.
 */
import { act, screen, waitFor, within } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { supplierReturns } from '#server/core/purchases/returns'
import { onHandOf } from '#server/core/stock/stock'
import type { AlertButton } from '#/platform/alert'
import type { PurchaseBill } from '#/documents/purchases/client'
import { BillDetail } from './BillDetail'
import { SupplierReturnScreen } from './SupplierReturnScreen'

/**
 * vi.mock is moved above the imports, so the mock that it hands out has to be made by vi.hoisted
 * or it would not exist yet.
 */
const alert = vi.hoisted(() =>
  vi.fn<(title: string, message: string, buttons?: readonly AlertButton[]) => void>(),
)
vi.mock('#/platform/alert', () => ({ alert }))

it('drafts each line once when an answer gets lost, and moves the goods when a draft is issued', async () => {
  const { make, send, shop } = await openShop('kirana', '2026-11-14T06:00:00Z')
  const soap = (await make('/products', { name: 'Soap', hsnCode: '3401' })).id
  const line = { quantity: '4', unitCostPaise: 100_00, gstRateBps: 1800 }
  const { data: bill } = await send<PurchaseBill>('POST /purchases/bills', {
    billDate: '2026-11-02',
    vendorName: 'Shakti',
    lines: [
      { ...line, description: 'Soap', productId: soap },
      { ...line, description: 'Rope', unit: 'DOZ', unitFactor: '12' },
    ],
  })
  await send(`POST /purchases/bills/${bill.id}/receive`, {})
  const onChanged = vi.fn<() => void>()
  const user = showScreen(
    <SupplierReturnScreen bill={bill} onBack={() => {}} onChanged={onChanged} />,
  )
  await user.type(await screen.findByLabelText('Soap: Items going back'), '1')
  await user.click(screen.getByRole('radio', { name: 'pieces' }))
  // The rope was bought by the dozen and is counted here in pieces: 5 / 12 = 0.41666…, which goes
  // to the server as 0.417.
  await user.type(screen.getByLabelText('Rope: Items going back'), '5')
  await user.click(screen.getByText('Other — type your own'))
  await user.type(screen.getByPlaceholderText('Reason (e.g. damaged in transit)'), 'Damaged')

  // The first draft is answered; the server books the second, and its answer gets lost.
  const answered = globalThis.fetch
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await answered(url, init)
    // Each line gets its own draft, and only the rope's request has this quantity. The test
    // therefore knows which of the two answers is lost.
    const isSecond = typeof init?.body === 'string' && init.body.includes('"quantity":"0.417"')
    if (isSecond) throw new TypeError('Network request failed')
    return answer
  })
  await user.click(screen.getByText('Create 2 draft notes'))
  await screen.findByText(/^1 of 2 drafts made\. The answer got lost/)
  // The line that was answered is emptied, so a second press cannot draft the soap again.
  expect(screen.getByLabelText('Soap: Items going back')).toHaveProperty('value', '')
  vi.stubGlobal('fetch', answered)
  // Only the rope is left, so the button no longer speaks of two notes.
  await user.click(screen.getByText('Create draft'))
  await waitFor(() => expect(alert.mock.lastCall?.[0]).toBe('Issue this debit note?'))
  // One note for soap and one for rope. The rope was sent twice, but its repeat must not add a
  // third.
  expect(supplierReturns(shop).count()).toBe(2)

  screen.getByText('Rope × 5 · Damaged')
  const draft = screen.getByText('Soap × 1 · Damaged').parentElement!
  await user.click(within(draft).getByText('Issue debit note'))
  // Presses the last button of the question. It is wrapped in act because the mock is called
  // outside the user's events, and React has to finish its updates.
  await act(async () => alert.mock.lastCall?.[2]?.at(-1)?.onPress?.())
  // One soap at ₹100.00 with 18% GST is ₹118.00.
  await waitFor(() => expect(alert.mock.lastCall?.[1]).toBe('DN/26-27/0001 · ₹118.00'))
  // Four soaps less one are three. Drafts move nothing, so the bill was reported as changed just
  // once, by the issue.
  expect([onHandOf(shop, soap), onChanged.mock.calls.length]).toEqual([3000, 1])

  await user.click(await screen.findByText('They allowed less'))
  await user.type(screen.getByPlaceholderText('Allowed ₹'), '100')
  await user.click(screen.getByText('Save'))
  // The supplier allows ₹100 of the ₹118.00, so ₹18.00 is owed again.
  await screen.findByText('₹18.00 of it is not allowed: you owe that again.')
})

it('takes money off for a price that fell, and never takes rupees for pieces', async () => {
  const { make, send, shop } = await openShop('kirana', '2026-11-14T06:00:00Z')
  const ghee = (await make('/products', { name: 'Ghee', hsnCode: '0405' })).id
  const line = { quantity: '20', unitCostPaise: 500_00, gstRateBps: 500 }
  const { data: bill } = await send<PurchaseBill>('POST /purchases/bills', {
    billDate: '2026-11-02',
    vendorName: 'Shakti',
    lines: [{ ...line, description: 'Ghee', productId: ghee }],
  })
  await send(`POST /purchases/bills/${bill.id}/receive`, {})
  const user = showScreen(<BillDetail id={bill.id} onBack={() => {}} onChanged={() => {}} />)
  await user.click(await screen.findByRole('button', { name: 'More actions' }))
  await user.click(await screen.findByText('Supplier’s credit note'))
  // Looked up anew each time, since the field changes its label between rupees and pieces.
  const rupees = () => screen.findByLabelText('Ghee: Rupees that come off')
  await user.type(await rupees(), '5')
  await user.click(screen.getByText('Yes, goods went back'))
  // The 5 was meant as rupees. Carried over, it would send back five pieces of ghee.
  expect(screen.getByLabelText('Ghee: Items going back')).toHaveProperty('value', '')
  await user.click(screen.getByText('No, only money'))
  await user.type(await rupees(), '630')
  await user.click(screen.getByText('Create draft'))
  // Without an answer on GST no draft is made, because the tax inside the ₹630 would be unknown.
  expect(alert.mock.lastCall?.[1]).toBe('Say whether there is GST on the credit note.')
  await user.click(screen.getByText('Yes'))
  await user.click(screen.getByText('Create draft'))
  await waitFor(() => expect(alert.mock.lastCall?.[0]).toBe('Issue this debit note?'))
  // The sum is exactly what was typed last. Had the earlier 5 come back into the field, it would
  // not be ₹630.00.
  expect(alert.mock.lastCall?.[1]).toMatch(/^What you owe Shakti goes down by ₹630.00\. No goods/)
  screen.getByText('Ghee · Rate difference')
  await act(async () => alert.mock.lastCall?.[2]?.at(-1)?.onPress?.())
  await screen.findByText('Issued. What you owe this supplier has gone down.')
  // The ₹630 includes 5% GST: 630 × 5 / 105 = 30 of tax on a value of 600. The quantity is 0
  // because only money comes off.
  expect(supplierReturns(shop).list()).toMatchObject([{ totalTaxPaise: 30_00, quantity: '0' }])
  // All twenty are still there.
  expect(onHandOf(shop, ghee)).toBe(20_000)
})
