/*
 * Runs the challan page against a test shop, once for goods sent out and once for goods taken in.
 * It checks that each direction has its own wording, that no more can be returned than is left,
 * and that a bill for the work is offered only for others' goods and only to somebody who may
 * write bills.
 */
import { act, cleanup, screen, waitFor } from '@testing-library/react'
import { expect, it, onTestFinished, vi } from 'vitest'
import { pageText } from '#test/pageText'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { Desk } from '#/desks/kit/Desk'
import { draftFromCart } from '#/sell/bill/draft/draftFromCart'
import type { Shell } from '#/shell/areaRoutes'
import { syncNow } from '#/store/sync/syncNow'
import { holdTrade } from '#/trade/currentTrade'
import type { Direction, JwChallanDetail } from './client'
import { ChallanPage } from './parts/ChallanPage'

it('says of others’ goods that they go back, and opens a bill for the work on them', async () => {
  const now = '2027-02-09T05:00:00Z'
  // Only Date is faked. The real timers keep running, which findBy and waitFor need for their
  // retries.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(now) })
  onTestFinished(() => void vi.useRealTimers())
  const { make, send } = await openShop('manufacturing', now)
  const { id: contactId } = await make('/contacts', { displayName: 'Harsh Textiles' })
  await syncNow()
  const open = vi.fn<Shell['open']>()
  const bill = () => screen.queryByRole('button', { name: 'Bill your work' })
  /** Of 340 m, 215 are given back. */
  async function given(direction: Direction) {
    const goods = { description: 'Grey cloth', unit: 'MTR', quantity: '340' }
    const sent = { direction, contactId, goodsKind: 'INPUTS', sentOn: '2027-02-01', lines: [goods] }
    const { data } = await send<JwChallanDetail>('POST /manufacturing/jobwork', sent)
    const shell = { back: () => {}, open, mayShow: () => true }
    const user = showScreen(
      <Desk inputs={{ name: 'jobwork' }} shell={shell}>
        <ChallanPage id={data.id} onBack={() => {}} />
      </Desk>,
    )
    const quantity = await screen.findByLabelText('Quantity')
    // Nothing has been returned yet, so there is no work to bill in either direction.
    expect(bill()).toBeNull()
    const save = async (typed: string) => {
      await user.clear(quantity)
      await user.type(quantity, typed)
      await user.click(screen.getByRole('button', { name: 'Save entry' }))
    }
    // One metre more than the 340 sent, so it must be refused.
    await save('341')
    // Taken before the next save, while the refusal is still on the page; it is joined to the
    // later text so that both can be checked.
    const refused = pageText(document.body)
    await save('215')
    // 340 less 215 leaves 125.
    await waitFor(() => expect(pageText(document.body)).toContain('125'))
    return { user, text: refused + pageText(document.body) }
  }

  const sentOut = await given('OUT')
  // [^] matches line breaks too, so the two figures may stand far apart but must come in this
  // order.
  expect(sentOut.text).toMatch(/Came back\n215[^]*Still out\n125/)
  expect(sentOut.text).toContain('More than is still with the job worker')
  expect(sentOut.text).not.toMatch(/Given back|with you/)
  expect(bill()).toBeNull()
  // Takes the first page away; otherwise the second round would find the boxes and buttons of
  // both.
  cleanup()

  const cameIn = await given('IN')
  expect(cameIn.text).toMatch(/Given back\n215[^]*Still with you\n125/)
  expect(cameIn.text).toContain('More than is still with you')
  expect(cameIn.text).not.toMatch(/Came back|Still out|job worker’s place/)
  // Changes the permissions while the page is showing; act lets React render again before the next
  // check.
  const holds = (...myBoxes: string[]) =>
    act(() => holdTrade({ industryType: 'manufacturing', myBoxes }))
  onTestFinished(() => holdTrade({}))
  holds('inventory.read', 'inventory.write')
  expect(bill()).toBeNull()
  holds('billing.write')
  await cameIn.user.click(bill()!)
  // The throw also narrows the route type, so that route.cart can be read below.
  const [route] = open.mock.lastCall!
  if (route.name !== 'newInvoice' || !route.cart) throw new Error(`It opened ${route.name}.`)
  // The cart names the customer and has no lines, so the draft starts without rows.
  expect((await draftFromCart(route.cart)).draft).toMatchObject({
    customer: { name: 'Harsh Textiles' },
    rows: [],
  })
})
