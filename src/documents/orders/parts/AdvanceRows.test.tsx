/*
 * Checks that money paid ahead shows its receipt voucher on two different desks, a jewellery
 * repair and a vehicle booking. Each case opens a test shop on a fixed day, posts a record with an
 * advance and hands back the card that displays it. The shared body then renders that card, waits
 * for the voucher's words and counts the PDF buttons. One case covers an advance with GST inside,
 * the other an advance for goods without tax.
 */
import { screen } from '@testing-library/react'
import type { ReactElement } from 'react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { RepairTicket } from '#/desks/jewellery/repairs/client'
import { RepairCard } from '#/desks/jewellery/repairs/parts/RepairCard'
import type { VehicleDeal } from '#/desks/vehicles/deals/client'
import { DealPapers } from '#/desks/vehicles/deals/parts/DealPapers'

/**
 * The advance of ₹200 sets the expected tax, not the estimate of ₹600. With 18% inside, the tax is
 * 200 × 18 / 118 = ₹30.51, which shows as ₹15.25 for each of CGST and SGST.
 */
const REPAIR = {
  customerName: 'Kavita',
  kind: 'REPAIR',
  description: 'Ring, stone loose',
  estimateRs: '600',
  advanceRs: '200',
}
/**
 * `bookedOn` is the same day as the clock that the vehicle case opens its shop with, so move the
 * two together.
 */
const BOOKING = { customerName: 'Kavita', bookedOn: '2026-12-24', bookingRs: '5000', kit: [] }

// The second entry is a function and not a finished element, because the record has to be posted
// before there is anything to render. The first pattern is anchored at both ends, so another tax
// head or a changed amount fails it; the second is left open after the words about goods.
it.each<[string, () => Promise<ReactElement>, RegExp]>([
  [
    'repair',
    async () => {
      // The kind of shop comes first, then the moment the test runs at, so the outcome doesn't
      // depend on the real date.
      const { send } = await openShop('jewellery', '2026-12-24T06:00:00Z')
      const { data } = await send<RepairTicket>('POST /jewellery/repairs', REPAIR)
      // The card gets the record that came back from the post, since the voucher is on that answer
      // and not in `REPAIR`.
      return <RepairCard ticket={data} mayWrite />
    },
    /^Receipt voucher RV\S+ · GST inside at 18%: CGST ₹15\.25 · SGST ₹15\.25$/,
  ],
  [
    'vehicle booking',
    async () => {
      const { send } = await openShop('automobile', '2026-12-24T06:00:00Z')
      const { data } = await send<VehicleDeal>('POST /vehicle-deals', BOOKING)
      return <DealPapers v={data} />
    },
    /^Receipt voucher RV\S+ · Nil tax: advance for goods/,
  ],
])('a customer who has paid ahead for a %s gets the voucher of it', async (_, show, words) => {
  showScreen(await show())
  // `findByText` waits until the words appear. It has to come before the count below, which looks
  // once and doesn't wait.
  await screen.findByText(words)
  // Exactly one button: nothing was given back in either case, so there is a receipt voucher and
  // no refund voucher to add a second.
  expect(screen.getAllByRole('button', { name: 'Voucher PDF' })).toHaveLength(1)
})
