/*
 * Tests two ways of settling a questioned rate with ResolveFlag: booking a correction, and
 * cancelling the bill to reissue it. `questioned` makes a product, issues a bill, fetches its flag
 * and shows the component; each test then presses the buttons and asks the server what came of it.
 * The weight lies on what must not happen twice or get lost: one correction despite a lost answer,
 * and a corrected draft that can be found again until it is issued.
 */
import { cleanup, screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { DraftInstead } from '#/sell/issued/detail/DraftInstead'
import type { FlagPage, GstFlag } from '../client'
import { ResolveFlag } from './ResolveFlag'

/**
 * `item` needs a rate that the engine disputes for its HSN code. Otherwise no flag with a line
 * comes back and the setup throws, so a test cannot pass without its question.
 */
async function questioned(item: object) {
  const shop = await openShop('retail', '2026-08-05T06:00:00Z')
  const { make, send } = shop
  const { id: productId } = await make('/products', item)
  const { id: contactId } = await make('/contacts', { displayName: 'Asha', stateCode: '24' })
  const lines = [{ productId, quantity: '1' }]
  const bill = await make('/invoices', { contactId, invoiceDate: '2026-08-05T06:00:00Z', lines })
  await send(`POST /invoices/${bill.id}/issue`, {})
  const { data } = await send<{ items: GstFlag[] }>('GET /gst-review/flags')
  const [flag] = data.items
  if (!flag?.line) throw new Error('The rate was not questioned.')

  const [onDone, onDraft] = [vi.fn<(sentence: string) => void>(), vi.fn<(id: string) => void>()]
  // `line` is set again by hand because the check above narrowed flag.line but not the type of the
  // whole flag.
  const user = showScreen(
    <ResolveFlag flag={{ ...flag, line: flag.line }} onDone={onDone} onDraft={onDraft} />,
  )
  return { ...shop, billId: bill.id, user, onDraft }
}

it('books one correction of a rate, though its answer gets lost and another rate is typed', async () => {
  const { send, user } = await questioned({
    name: 'Cement',
    hsnCode: '2523',
    sellingPricePaise: 1_000_00,
    defaultGstRateBps: 500,
  })
  const reach = globalThis.fetch
  // The request does reach the server and just its answer is lost. Throwing before the call would
  // test a request that never arrived, where a second booking would be right.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    await reach(url, init)
    throw new TypeError('Network request failed')
  })
  await user.click(screen.getByText('Correct it'))
  await user.click(screen.getByText('Book correction'))
  await screen.findByText(/not confirmed yet. Press again/)
  vi.stubGlobal('fetch', reach)
  // Typing adds to the end of the field, so the second press carries another rate than the first.
  await user.type(screen.getByLabelText('CORRECT GST RATE, %'), '.5')
  await user.click(screen.getByText('Book correction'))
  await screen.findByText(/^Your first press was booked: SDN\S+\. What you changed/)
  // The sentence alone would not prove it: the books must hold one note, not one for each press.
  expect((await send<{ items: unknown[] }>('GET /sales-debit-notes')).data.items).toHaveLength(1)
})

it('leads to the corrected bill until it is issued, also from the cancelled one', async () => {
  const { send, user, billId, onDraft } = await questioned({
    name: 'Tea',
    hsnCode: '0902',
    sellingPricePaise: 2_400_00,
    defaultGstRateBps: 1800,
  })
  await user.click(screen.getByText('Cancel & reissue'))
  await user.click(screen.getByText('Cancel & reissue'))
  await waitFor(() => expect(onDraft).toHaveBeenCalledOnce())

  // The application was closed at once.
  cleanup()
  // Nothing is left of ResolveFlag after the unmount, so DraftInstead has to find the draft by the
  // id of the cancelled bill.
  const onOpen = vi.fn<(id: string) => void>()
  const again = showScreen(<DraftInstead cancelledId={billId} onOpen={onOpen} />)
  await again.click(await screen.findByText('Open the corrected bill'))
  // Both ways must lead to the same draft, with one call each.
  expect(onOpen.mock.calls).toEqual(onDraft.mock.calls)
  const [draftId] = onOpen.mock.lastCall ?? []
  const waiting = async () => (await send<FlagPage>('GET /gst-review/flags')).data.drafts
  expect(await waiting()).toMatchObject([{ draftId }])

  const { data: issued } = await send(`POST /invoices/${draftId}/issue`, {})
  // 5% on 2_400_00 paise is 120_00, which makes 2_520_00. At the first rate of 18% it would be
  // 2_832_00.
  expect(issued).toMatchObject({ totalPaise: 2_520_00 })
  const month = 'from=2026-08-01&to=2026-08-31'
  const { data: gstr1 } = await send(`GET /billing-reports/gstr-1?${month}`)
  expect(gstr1).toMatchObject({ b2cs: [{ rateBps: 500, taxablePaise: 2_400_00 }] })
  const { data: tax } = await send(`GET /billing-reports/tax-summary?${month}`)
  // The tax of the new bill alone; the cancelled one, with 432_00 at 18%, must not count in the
  // month.
  expect(tax).toMatchObject({ netTaxPaise: 120_00 })
  // Once issued, the draft leaves the waiting list, and the cancelled bill no longer points to it.
  expect(await waiting()).toEqual([])
  expect((await send(`GET /invoices/${billId}`)).data).toMatchObject({ draftInsteadId: null })
})
