/*
 * Checks who ends up on the bill that `BillTo` makes for a record without a customer. Both tests
 * create a real record through the test shop, render the component with that record's id, press
 * its button, and then read the record, its invoice and the invoice's contact back from the
 * server. The contact is what counts: the name on the screen alone would not show who was billed.
 * One test covers the walk-in default, the other the match by phone number and the way out of it.
 */
import { render, screen } from '@testing-library/react'
import { afterEach, expect, it } from 'vitest'
import { until } from '#test/until'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { userEvent } from '#test/userEvent'
import { database } from '#/store/database'
import { billLaundry } from '../laundry/client'
import type { LaundryTicket } from '../laundry/rules/bag'
import type { CourierParcel } from '../transport/courier/rules/parcel'
import { billCourierParcels } from '../transport/courier/client'
import { BillTo } from './BillTo'

// Parties kept locally by one test must not be found by the next, which opens a shop of its own.
afterEach(() => database.reset())

it('bills whoever gave no name as a walk-in, with one press', async () => {
  const { make, send } = await openShop('transport', new Date().toISOString())
  const sent = { consignorName: 'Ravi', consigneeName: 'Meena', zone: 'Local', weightGrams: 400 }
  const parcel = await make('/courier/consignments', { ...sent, pieces: 1, freightPaise: 60_00 })
  // `isByPhone` is left out, so the typed name Ravi is only passed on as `known` and does not
  // decide who is billed.
  const user = showScreen(
    <BillTo
      item={{ id: parcel.id }}
      known={{ name: 'Ravi' }}
      sends="POST /courier/bill"
      make={(contactId, keyed) => billCourierParcels([parcel.id], keyed, contactId)}
    />,
  )
  screen.getByText('Walk-in customer')
  await user.click(screen.getByRole('button', { name: 'Make the bill' }))
  // Read afresh on each call, since the parcel carries no invoice until the press has gone
  // through.
  const bill = async () =>
    (await send<CourierParcel>(`GET /courier/consignments/${parcel.id}`)).data.invoice
  // The press returns before the walk-in has a server id and the draft is made, so the parcel is
  // asked until its invoice appears.
  await until(async () => expect(await bill()).toBeTruthy())
  const { data } = await send<{ contactId: string }>(`GET /invoices/${(await bill())?.id}`)
  const billed = await send(`GET /contacts/${data.contactId}`)
  expect(billed.data).toMatchObject({ displayName: 'Walk-in customer' })
})

it('bills whoever is known by the phone number, unless somebody says that it is a walk-in’s', async () => {
  const { make, send } = await openShop('services', new Date().toISOString())
  const user = userEvent.setup()
  // Runs one ticket from creation to bill and returns the contact's id, name and phone, so that
  // runs can be compared. `shown` is the name expected on the screen, which may differ from the
  // typed `name`.
  const billed = async (name: string, phone: string, shown: string, isWalkIn = false) => {
    const lines = [{ item: 'Shirt', quantity: 4, ratePaise: 35_00 }]
    const known = { customerName: name, customerPhone: phone, lines }
    const usual = { express: false, pickup: false, delivery: false }
    const { id } = await make('/laundry/tickets', { ...usual, ...known, tagNo: phone.slice(-3) })
    const { unmount } = render(
      <BillTo
        item={{ id }}
        known={{ name, phone }}
        sends="POST /laundry/bill"
        make={(contactId, keyed) => billLaundry([id], keyed, contactId)}
        isByPhone
      />,
    )
    // The name is looked up by phone after the first render, so it has to be waited for before
    // anything is pressed.
    await screen.findByText(shown)
    if (isWalkIn) {
      // Clearing sets the customer to null rather than undefined, which also drops the caller: the
      // phone number no longer decides.
      await user.click(screen.getByRole('button', { name: 'Clear' }))
      screen.getByText('Walk-in customer')
    }
    await user.click(screen.getByRole('button', { name: 'Make the bill' }))
    const bag = async () => (await send<LaundryTicket>(`GET /laundry/tickets/${id}`)).data
    await until(async () => expect((await bag()).invoiceId).toBeTruthy())
    // Without this the next run would find two "Make the bill" buttons and the query would fail.
    unmount()
    const path = `GET /invoices/${(await bag()).invoiceId}`
    const { data: bill } = await send<{ contactId: string; totalPaise: number }>(path)
    // 4 shirts at 35_00 paise make 140_00.
    expect(bill.totalPaise).toBe(140_00)
    const { data } = await send<{ displayName: string; phone: string }>(
      `GET /contacts/${bill.contactId}`,
    )
    return [bill.contactId, data.displayName, data.phone]
  }
  // Nobody has this number yet, so the contact is added with the name and phone as typed.
  const [nilesh, ...told] = await billed('Nilesh Dave', '98240 77777', 'Nilesh Dave')
  expect(told).toEqual(['Nilesh Dave', '98240 77777'])
  // The same number with +91 and a shorter name leads to the same contact id, and the stored name
  // and phone stay as they were first written.
  expect(await billed('Nilesh', '+91 98240 77777', 'Nilesh Dave')).toEqual([nilesh, ...told])
  // The number is known by now, yet clearing the field still bills the walk-in.
  const [, name] = await billed('Nilesh', '98240 77777', 'Nilesh Dave', true)
  expect(name).toBe('Walk-in customer')
})
