/*
 * Draws a single bill line against a real draft and checks what it shows and changes: folding,
 * stock warnings, and GST on the margin of used goods. openLine joins the parts: a change runs
 * through changeBill, the new draft is drawn, and deriveBill reckons it anew. Items are written to
 * the local database, which is reset after each test. Tests that need old purchases open a shop
 * first and record them there.
 */
import { act, cleanup, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, it, onTestFinished, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { userEvent } from '#test/userEvent'
import { indiaDay } from '#/billing/indiaDay'
import { database, invoices } from '#/store/database'
import { addProduct } from '#/store/writes/items'
import { holdTrade } from '#/trade/currentTrade'
import { tradeView } from '#/trade/rules/tradeView'
import { type BillDraft, type BillRow, EMPTY_DRAFT } from '../draft/BillDraft'
import { newRow } from '../draft/billRow'
import { type BillChange, changeBill } from '../draft/changeBill'
import { deriveBill } from '../estimate/deriveBill'
import { testBillShop } from '../estimate/testBill'
import { LineCard } from './LineCard'
import { linePropsOf, lineSetting } from './linePropsOf'

// Items, invoices and stock of one test must not reach the next.
afterEach(() => database.reset())

/** One line that is not the last, and what can be done to its bill. */
function openLine(row: BillRow, shop = testBillShop(), bill: BillDraft['bill'] = null) {
  // The draft lives outside the component, so that a test can read the newest row without asking
  // the screen.
  let draft: BillDraft = { ...EMPTY_DRAFT, bill, rows: [row] }
  // Does nothing until the first drawing of Line puts its own setter here; showScreen therefore
  // has to come before a change.
  let show: (next: BillDraft) => void = () => {}
  // Keeps the new draft and draws it in one step. Tests that call it directly wrap it in act, so
  // that the screen has caught up before they look.
  const change = (next: BillChange) => show((draft = changeBill(draft, next)))
  function Line() {
    const [now, setNow] = useState(draft)
    show = setNow
    const bill = deriveBill(now, shop)
    // The same section feeds lineSetting and linePropsOf, so setting and line speak of one draft
    // and one reckoning.
    const section = { draft: now, shop, bill, preview: null, change, pick: () => {} }
    const line = linePropsOf(section, lineSetting(section), now.rows[0]!, 0)
    return <LineCard {...line} isLast={false} />
  }
  const user = showScreen(<Line />)
  // row is a function because draft is replaced with each change; a plain value would stay the
  // first row.
  return { user, change, row: () => draft.rows[0]! }
}

it('opens a line that was sold for fifty rupees when its price changes, and puts it right', async () => {
  const priced = { sellingPricePaise: 44_00, gstRateBps: 0 }
  const sugar = await addProduct({ ...priced, name: 'Sugar', hsnCode: '1701', unit: 'KGS' })
  // ₹50 at ₹44 a kilo gives 50 / 44 = 1.136 kilos, the quantity that the row starts with.
  const fifty = { ...newRow(sugar, '1.136', true), byAmount: '50' }
  const { change, row } = openLine(fifty)
  screen.getByRole('button', { name: 'Sugar', expanded: false })
  act(() => change({ do: 'row', rowId: fifty.rowId, values: { price: '40' } }))
  // The amount is what was agreed, so the quantity has to give way: 50 / 40 = 1.25.
  expect(row()).toMatchObject({ qty: '1.25', byAmount: '50' })
  screen.getByText('1.25 KGS for ₹50.00')
})

it('says of a closed line that its batch has to go soon', async () => {
  const priced = { sellingPricePaise: 44_00, gstRateBps: 500 }
  const syrup = await addProduct({
    ...priced,
    name: 'Syrup',
    unit: 'PCS',
    hsnCode: '3004',
    tracksBatches: true,
  })
  // Reckoned from today, so that the batch stays nine days from its expiry whenever the test runs.
  const expDate = indiaDay(Date.now() + 9 * 86_400_000)
  const batch = { batchId: 'B3', batchNo: 'B3', quantityInStock: '5', expDate }
  const batches = new Map([[syrup.id, [batch]]])
  const shop = { batches, now: Date.now() }
  openLine(newRow(syrup, '1', true), testBillShop('pharmacy', shop))
  screen.getByText(/^Short expiry - sell batch B3 first/)
  screen.getByRole('button', { name: /^Syrup/, expanded: false })

  const gone = { ...shop, batches: new Map([[syrup.id, [{ ...batch, quantityInStock: '0' }]]]) }
  // Counts the hits, so that a warning shown twice fails the test just as a missing one does.
  const soldOut = () => screen.queryAllByText(/^Out of stock/).length
  // The line drawn before would otherwise stay on the page and be counted, too.
  cleanup()
  openLine(newRow(syrup, '1', true), testBillShop('pharmacy', gone))
  expect(soldOut()).toBe(1)
  cleanup()
  // The last one went on this very bill.
  const bill = await database.write(() => invoices.create({ invoice_date: shop.now }))
  // The stock is zero as before; only the bill in the draft differs, and it alone has to silence
  // the warning.
  openLine(newRow(syrup, '1', true), testBillShop('pharmacy', gone), bill)
  expect(soldOut()).toBe(0)
})

it('tells what a used car costs once GST comes on top of its price', async () => {
  const priced = { sellingPricePaise: 310_000_00, gstRateBps: 1800 }
  const car = await addProduct({ ...priced, name: 'Swift', hsnCode: '8703', unit: 'NOS' })
  // The fields hold text as typed: cost in rupees, rate in percent. The margin is 3,10,000 −
  // 2,65,000 = 45,000, and 18% of it is 8,100, which makes the 3,18,100 below.
  const tradeFields = { vMarginCostRs: '265000', vMarginSource: 'PRIVATE', vMarginRate: '18' }
  const { user, change, row } = openLine(newRow(car, '1', true), testBillShop('automobile'))
  act(() => change({ do: 'row', rowId: row().rowId, values: { tradeFields } }))
  await user.click(screen.getByRole('button', { name: /^Swift/ }))
  screen.getByText('GST comes on top: the customer pays ₹3,18,100.00.')
})

it('offers GST on the margin of a phone that a customer had handed in, and says what the next one pays', async () => {
  const { make } = await openShop('retail')
  const imei = '356938031009013'
  const taken = { kind: 'ITEM', description: 'Redmi 9', valueRs: '4200' }
  // The number is recorded with a blank and sold without one; the two must still be matched.
  await make('/old-items', { ...taken, identifier: '356938 031009013' })
  const priced = { sellingPricePaise: 6500_00, gstRateBps: 1800, tracksSerials: true }
  const redmi = await addProduct({ ...priced, name: 'Redmi 9', hsnCode: '8517', unit: 'PCS' })
  const shop = testBillShop('retail', { trade: tradeView('retail', ['electronics'], {}) })
  const sold = { ...newRow(redmi, '1', true), serials: [imei] }
  const label = 'Taken for ₹4,200.00: GST on the margin alone, on top of the price'

  // The present fetch is kept first, so that the spy can pass requests on and the offer further
  // down gets its answer.
  const server = fetch
  const reads = vi.fn<typeof fetch>((...asked) => server(...asked))
  vi.stubGlobal('fetch', reads)
  // What was paid for it is nobody's business who may not read purchases.
  act(() => holdTrade({ industryType: 'retail', myBoxes: ['billing.write'] }))
  // Registered at once, so that the narrowed rights are lifted even when a later check fails.
  onTestFinished(() => act(() => holdTrade({})))
  openLine(sold, shop)
  await userEvent.click(screen.getByRole('button', { name: /^Redmi/ }))
  // A screen of another test may still ask for something else.
  expect(reads).not.toHaveBeenCalledWith(expect.stringContaining('/old-items'), expect.anything())

  // The line stays on screen while the rights widen, so the offer has to appear without opening
  // the line again.
  act(() => holdTrade({ industryType: 'retail' }))
  await userEvent.click(await screen.findByText(label))
  // The margin is 6,500 − 4,200 = 2,300, and 18% of it is 414: the customer pays 6,914.
  screen.getByText('GST comes on top: the customer pays ₹6,914.00.')
  expect(screen.queryByText(label)).toBeNull()
})

it('offers GST on the margin of a used scooter, by the chassis number that stands on the line now', async () => {
  const { make } = await openShop('automobile')
  const bought = { sellerName: 'Ketan', purchasedOn: '2026-04-02', rcReceived: true }
  // Unless told otherwise, a vehicle comes from a private seller and no input tax was claimed on
  // it. The three purchases below differ in just these points, besides number and price.
  const buy = (chassisNo: string, purchaseRs: string, source = 'PRIVATE', itcClaimed = false) =>
    make('/used-vehicles', { ...bought, chassisNo, purchaseRs, source, itcClaimed })
  await buy('MVG101 0001', '35000')
  await buy('MVG1010002', '28000', 'REGISTERED')
  await buy('MVG1010003', '30000', 'REGISTERED', true)
  const priced = { sellingPricePaise: 40_000_00, gstRateBps: 1800 }
  const used = await addProduct({ ...priced, name: 'Used scooter', hsnCode: '8711', unit: 'NOS' })
  const shop = testBillShop('automobile', { trade: tradeView('automobile', ['vehicles'], {}) })
  const { user, change, row } = openLine(newRow(used, '1', true), shop)
  await user.click(screen.getByRole('button', { name: /^Used scooter/ }))
  const type = (vChassisNo: string) => {
    // The other trade fields are carried over, so what an accepted offer has written stays on the
    // row when the chassis number changes.
    const tradeFields = { ...row().tradeFields, vChassisNo }
    act(() => change({ do: 'row', rowId: row().rowId, values: { tradeFields } }))
  }

  type('MVG1010001')
  await user.click(await screen.findByText(/^Taken for ₹35,000.00: GST on the margin alone/))
  // The margin is 40,000 − 35,000 = 5,000, and 18% of it is 900.
  screen.getByText('GST comes on top: the customer pays ₹40,900.00.')
  expect(screen.queryByText(/^Taken for/)).toBeNull()

  // The row still holds the cost of the first scooter. A new number has to bring the offer back,
  // and taking it has to replace that cost.
  type('MVG1010002')
  await user.click(screen.getByText(/^Taken for ₹28,000.00/))
  expect(row().tradeFields).toMatchObject({ vMarginCostRs: '28000', vMarginSource: 'REGISTERED' })
  // The tax on its purchase was taken back.
  type('MVG1010003')
  expect(screen.queryByText(/^Taken for/)).toBeNull()
})
