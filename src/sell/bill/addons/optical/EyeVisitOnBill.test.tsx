/*
 * Walks one visit through its whole life on an issued bill: offered, linked, unlinked and removed,
 * against the test shop's own routes. The steps build on each other, as each button appears after
 * the one before has done its work.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { EyeVisitOnBill } from './EyeVisitOnBill'

it('links a bill to the eye test that it came from, and takes it off again', async () => {
  const { make } = await openShop('retail')
  const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
  const frame = {
    name: 'Frame',
    hsnCode: '9003',
    sellingPricePaise: 900_00,
    defaultGstRateBps: 500,
  }
  const { id: productId } = await make('/products', frame)
  const { id: invoiceId } = await make('/invoices', {
    contactId,
    invoiceDate: '2026-12-22T06:00:00.000Z',
    lines: [{ productId, quantity: '1' }],
  })
  const rx = { rxRightSph: '-1.25' }
  // Recorded without a bill, so it is open to be linked.
  await make(`/optical/visits/customer/${contactId}`, { visitedOn: '2026-12-20', rx })

  const bill = { invoiceId, contactId }
  const user = showScreen(
    <>
      <EyeVisitOnBill {...bill} status="DRAFT" />
      <EyeVisitOnBill {...bill} status="ISSUED" />
    </>,
  )
  // A draft is not offered any: there is one panel.
  await user.click(await screen.findByText('Link to this bill'))
  await user.click(await screen.findByText('Unlink'))
  await user.click(await screen.findByText('Remove'))
  // The row has a Remove button too; the last one belongs to the question that the first click
  // opened.
  await user.click(screen.getAllByText('Remove').at(-1)!)
  await waitFor(() => expect(screen.queryByText('EYE-TEST VISIT')).toBeNull())
})
