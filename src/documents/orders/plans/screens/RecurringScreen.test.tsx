/*
 * Walks through the screen against a test shop: it makes a draft from a plan, then moves the
 * plan's date and checks that its items are unchanged on the server.
 */
import { screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { plans } from '#server/core/orders/plans'
import { RecurringScreen } from './RecurringScreen'

it('makes the next draft at once, and changes a plan without losing its items', async () => {
  const { make, shop } = await openShop()
  const { id: contactId } = await make('/contacts', { displayName: 'Hotel Sagar' })
  // Money is in paise and tax in basis points: 120_00 is ₹120.00 and 500 is 5%.
  const tea = { name: 'Tea', hsnCode: '0902', sellingPricePaise: 120_00, defaultGstRateBps: 500 }
  const { id: productId } = await make('/products', tea)
  // The price differs from the product's own, the quantity is a fraction and tax is included, so
  // losing any of these in the form would show in the last check.
  const lines = [{ productId, quantity: '2.5', unitPricePaise: 110_00, priceIncludesTax: true }]
  await make('/recurring/plans', {
    contactId,
    name: 'Tea',
    cycle: 'MONTHLY',
    nextRunAt: '2027-01-31T00:00:00.000Z',
    invoiceTemplate: { lines, notes: 'Ring twice' },
  })
  const onOpenInvoice = vi.fn<(id: string) => void>()
  const none = vi.fn<() => void>()
  const user = showScreen(
    <RecurringScreen visit={{}} onBack={none} onOpenInvoice={onOpenInvoice} />,
  )
  // Takes the last button of that name, and waits for each one, since a press may first have to
  // bring up the next.
  const press = async (...labels: string[]) => {
    for (const label of labels) {
      const found = await screen.findAllByRole('button', { name: label })
      await user.click(found.at(-1)!)
    }
  }
  await screen.findByText(/^Hotel Sagar · Monthly/)
  await user.click(screen.getByText('Tea'))
  // Ten customers may have a plan of this name.
  await screen.findByText('Hotel Sagar')
  screen.getByText('Ring twice')
  await press('Generate now', 'Make draft')
  // One month after 31 January is the last day of February, as 2027 has no 29th.
  await screen.findByText('Planned for 28 Feb 2027')
  const [made] = plans(shop).list()
  expect(onOpenInvoice).toHaveBeenCalledWith(made?.runs.at(-1)?.invoiceId)

  await press('Edit')
  const date = await screen.findByPlaceholderText('Next bill date (YYYY-MM-DD)')
  await user.clear(date)
  // Well formed, but no such day exists, so the form must refuse it and send nothing.
  await user.type(date, '2027-02-30')
  await press('Save plan')
  await screen.findByText('The first bill date must be a date like 2026-10-01.')
  await press('OK')
  await user.clear(date)
  await user.type(date, '2027-03-05')
  await press('Save plan')
  await screen.findByText('Planned for 05 Mar 2027')
  // Only the date was edited, so the lines must equal those first posted, field by field.
  expect(plans(shop).list()[0]?.invoiceTemplate.lines).toEqual(lines)
})
