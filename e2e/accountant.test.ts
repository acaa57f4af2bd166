/*
 * Follows a wrong tax rate from bill to debit note: the books are prepared through the API, the
 * owner invites an accountant, who suggests 18% in place of 5%, and the owner approves. The answer
 * to the first approval is lost on purpose, and the second must not charge the customer again.
 */
import { expect } from 'vitest'
import { asOwner } from './asOwner'
import { test } from './test'

test('an accountant’s correction is charged once, though the answer got lost, and the phone knows', async ({
  open,
  outbox,
  server,
}) => {
  const read = await asOwner(server.address)
  const item = await read<{ id: string }>('POST', '/products', {
    name: 'Water heater',
    hsnCode: '8516',
    sellingPricePaise: 6400_00,
    defaultGstRateBps: 1800,
    priceIncludesTax: false,
  })
  const { items: parties } = await read<{ items: { id: string; displayName: string }[] }>(
    'GET',
    '/contacts?search=Kiran Patel',
  )
  // The line's own 5% stands against the 18% of the product: this is the mistake that the
  // accountant finds.
  const bill = await read<{ id: string }>('POST', '/invoices', {
    contactId: parties.find(({ displayName }) => displayName === 'Kiran Patel')?.id,
    invoiceDate: new Date().toISOString(),
    lines: [{ productId: item.id, quantity: '1', gstRateBps: 500 }],
  })
  const { invoiceNumber } = await read<{ invoiceNumber: string }>(
    'POST',
    `/invoices/${bill.id}/issue`,
    {},
  )

  const phone = await open('full', { signedIn: true, route: { name: 'caAccess' } })
  await phone.press('GST practitioner')
  await phone.type('Enrolment no.', '24gstp0917')
  await phone.press('Look up')
  await phone.press('Yes, this is my accountant')
  await phone.press('Look, and suggest GST corrections')
  await phone.press('Invite Paresh Joshi')
  await phone.sees(/^Invitation sent to Paresh Joshi/)
  // The newest message to the accountant counts. Its link follows the last ': ', and the colon
  // within the link has no space after it, so the link stays whole.
  const address = (await outbox())
    .findLast((line) => line.includes('paresh@'))
    ?.split(': ')
    .at(-1)
  const accountant = await phone.page.context().newPage()
  await accountant.goto(address ?? '')
  await accountant.getByRole('button', { name: 'Accept' }).click()
  await accountant.getByLabel('It should be, in per cent').fill('18')
  await accountant.getByLabel('Why').fill('A heater is taxed at 18%.')
  await accountant.getByRole('button', { name: 'Suggest it' }).click()
  // Taken, it leaves an empty form. Closed before, the page would take it along.
  await expect.poll(() => accountant.getByLabel('Why').inputValue()).toBe('')
  await accountant.close()

  await phone.press('Back')
  await phone.press('Menu')
  await phone.press('Compliance')
  await phone.press('CA suggestions')
  await phone.press('Read the full correction')
  // 18% of ₹6,400 is ₹1,152 and 5% is ₹320: the difference is ₹832.
  await phone.sees('Tax on this line goes up by ₹832.00. A debit note is booked against the bill.')
  await phone.press('Approve…')
  const approving = '**/gst-review/proposals/*/approve'
  // The request does reach the server, and its answer is then thrown away. Aborting without the
  // fetch would test a lost request, where nothing had been approved yet.
  await phone.page.route(approving, async (route) => {
    await route.fetch()
    await route.abort()
  })
  await phone.press('Yes, approve')
  await phone.sees(/^The answer got lost/)
  await phone.page.unroute(approving)
  await phone.press('Yes, approve')
  await phone.sees('Nothing from your CA')

  await phone.press('Back')
  await phone.press('Invoices')
  await phone.press(new RegExp(invoiceNumber))
  // The bill with its correction: 6,400 + 1,152 = 7,552.
  await phone.sees('₹7,552.00')
  // The whole list is compared, so a second note of the same amount would fail the test.
  const notes = await read<{ items: { totalPaise: number }[] }>('GET', '/sales-debit-notes')
  expect(notes.items.map(({ totalPaise }) => totalPaise)).toEqual([832_00])
})
