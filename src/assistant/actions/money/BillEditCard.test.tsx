/*
 * Runs the card that changes an issued bill against a test shop, from typing to the stored total.
 * `billedRice` makes one issued bill and mounts the card on it; the tests type into it and compare
 * what the screen says with what the server holds. One test loses the answer to a change that
 * arrived, the other lets a second phone change the bill first.
 */
import { screen, waitFor } from '@testing-library/react'
import { afterEach, expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { SaveResult } from '#/trade/rules/guide/guideSave'
import { setConfirmer } from '#/net/confirm'
import { database } from '#/store/database'
import { pushNowAndWait } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { CardMemory, InCard } from '../parts/CardMemory'
import { BillEditCard } from './BillEditCard'

// Waiting writes are pushed before the cache and the database are emptied, so that none of them is
// left to run into the next test.
afterEach(async () => {
  await pushNowAndWait()
  clearQueryCache()
  await database.reset()
})

/** Three kilo of rice at ₹60 with 5 % GST, billed to Gita. */
async function billedRice() {
  const shop = await openShop()
  const { make, send } = shop
  const contactId = (await make('/contacts', { displayName: 'Gita', stateCode: '24' })).id
  // The rate is in basis points, so 500 is 5 %. Three kilo make ₹180.00, GST adds ₹9.00, and the
  // bill starts at ₹189.00.
  const tax = { hsnCode: '1006', defaultGstRateBps: 500, unit: 'KGS', sellingPricePaise: 60_00 }
  const productId = (await make('/products', { name: 'Chawal', ...tax })).id
  await make('/stock-movements', { productId, type: 'OPENING', quantityDelta: '100' })
  const { id } = await make('/invoices', { contactId, lines: [{ productId, quantity: '3' }] })
  await make(`/invoices/${id}/issue`, {})
  await pushNowAndWait()
  // Reads the bill from the server at each call, so an expectation on it tests what is stored and
  // not what the card shows.
  const bill = async () =>
    (await send<{ invoiceNumber: string; totalPaise: number }>(`GET /invoices/${id}`)).data
  const { invoiceNumber } = await bill()
  const saved: SaveResult[] = []
  const user = showScreen(
    <InCard value={new CardMemory()}>
      <BillEditCard
        target={{ id, number: invoiceNumber, partyName: 'Gita' }}
        open
        saved={undefined}
        declined={false}
        onSaved={(result) => void saved.push(result)}
        onDecline={() => {}}
        onOpenBill={() => {}}
      />
    </InCard>,
  )
  // The box is cleared first, since typing adds to the text that is already there.
  const type = async (label: string, text: string) => {
    const box = await screen.findByLabelText(label)
    await user.clear(box)
    await user.type(box, text)
  }
  return { ...shop, id, bill, saved, user, type }
}

it('changes a bill once its new total is known and a reason is given', async () => {
  const { bill, saved, user, type } = await billedRice()
  // Stands in for the person who is asked why, and what `setConfirmer` returns is run when the
  // test ends.
  onTestFinished(setConfirmer(async () => ({ reason: 'Weighed wrongly' })))
  await screen.findByText('Change something on the bill first.')
  // '3.000' is the same quantity as the billed 3, so it must not count as a change.
  await type('Qty', '3.000')
  await screen.findByText('Change something on the bill first.')
  // A third decimal is a fraction of a paisa, which no price can hold.
  await type('Item price', '12.345')
  await screen.findByText('Check the price of Chawal.')
  await type('Item price', '60')
  await type('Qty', '4')
  // No Save is offered until the new total is there: 4 × ₹60.00 is ₹240.00, and 5 % makes it
  // ₹252.00. The server still has ₹189.00 then.
  await screen.findByText('Pricing the bill…')
  expect(screen.queryByText('Save changes')).toBeNull()
  await screen.findByText('₹252.00')
  expect((await bill()).totalPaise).toBe(189_00)

  // The change gets there, and its answer does not come back: another press tells the same.
  const answered = globalThis.fetch
  // The request is let through before the error is thrown, so the change is stored while the card
  // sees a failed network.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await answered(url, init)
    if (init?.method === 'PATCH' && answer.ok) throw new TypeError('Network request failed')
    return answer
  })
  await user.click(screen.getByText('Save changes'))
  await screen.findByText(/not confirmed yet/)
  vi.stubGlobal('fetch', answered)
  await user.click(screen.getByText('Save changes'))
  await screen.findByText(/is changed: Chawal: 3 → 4. New total ₹252.00.$/)
  // Two presses, but one result: the press without an answer must not be reported as saved.
  expect(saved).toEqual([{ name: '', queued: false }])
  expect((await bill()).totalPaise).toBe(252_00)
})

it('undoes nothing that another phone has changed meanwhile', async () => {
  const { id, bill, phone, user, type } = await billedRice()
  onTestFinished(setConfirmer(async () => ({ reason: 'Weighed wrongly' })))
  await type('Qty', '4')
  await screen.findByText('₹252.00')
  // The second phone needs the bill's present `updatedAt`, which it sends back as the version that
  // its change is based on.
  const { data: now } = await phone('phone-2')<{ lines: object[]; updatedAt: string }>(
    `GET /invoices/${id}`,
  )
  // Ten kilo come to ₹600.00 and GST to ₹30.00. The ₹630.00 at the end shows that the first card's
  // 4 kilo did not overwrite them.
  const lines = now.lines.map((line) => ({ ...line, quantity: '10' }))
  const headers = { 'X-Base-Version': now.updatedAt, 'X-Edit-Reason': 'More' }
  const { error } = await phone('phone-2')(`PATCH /invoices/${id}`, { lines }, headers)
  expect(error).toBeUndefined()
  await user.click(screen.getByText('Save changes'))
  await screen.findByText(/^This bill was changed on another device/)
  await waitFor(() => expect(screen.queryByText('Save changes')).toBeNull())
  expect((await bill()).totalPaise).toBe(630_00)
})
