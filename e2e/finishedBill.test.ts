/*
 * Follows one bill across three parties: a till issues it, a customer pays part of it on the
 * payment page, and a second phone sees the payment and edits the bill. Direct reads from the
 * server supply what the screens do not give the test, namely the bill's id and the link's
 * address. The sums tie the steps together: ₹10 stays paid while the total falls from ₹139 to
 * ₹105.
 */
import { expect } from 'vitest'
import { signInToDemo } from '../scripts/lib/demo'
import { test } from './test'

test('a finished bill is paid in part through its link, then changed, and remembers both', async ({
  open,
  server,
}) => {
  const { accessToken } = await signInToDemo(server.address)
  const read = async <Data>(path: string): Promise<Data> => {
    const headers = { authorization: `Bearer ${accessToken}` }
    const reply = await fetch(`${server.address}/api/v1${path}`, { headers })
    return ((await reply.json()) as { data: Data }).data
  }
  const till = await open('full', { signedIn: true, route: { name: 'newInvoice' } })
  await till.press('Select or add customer')
  await till.press('Anand Canteen Services')
  for (const item of ['Almonds 100 g', 'AA cells 2 pcs']) {
    await till.press('Add item')
    await till.type('Search items…', item)
    await till.press(item)
  }
  await till.press('Save Invoice · ₹139.00')
  const newest = async () =>
    (await read<{ items: { id: string; invoiceNumber: string }[] }>('/invoices?limit=1')).items[0]
  // It has its number once it is issued.
  await expect.poll(async () => (await newest())?.invoiceNumber).toMatch(/^INV/)
  const bill = (await newest())!

  // Another phone, which has the bill from the server.
  const phone = await open('full', { signedIn: true, route: { name: 'invoices' } })
  await phone.press(new RegExp(bill.invoiceNumber))
  await phone.press('Collect online')
  await phone.sees('₹139.00 · Waiting for payment')
  // The phone's waiting message comes first, so the link exists by the time it is read.
  const [link] = await read<{ url: string }[]>(`/payment-links/invoices/${bill.id}`)
  const customer = await phone.page.context().newPage()
  await customer.goto(link!.url)
  await customer.getByLabel('Amount in rupees').fill('10')
  await customer.getByRole('button', { name: 'Pay a part' }).click()
  // Waiting for the page's own confirmation keeps the phone from checking before the payment is
  // through.
  await customer.getByText('Part of it is paid.').waitFor()
  await customer.close()
  await phone.press('Check payment')
  await phone.sees('Part paid ₹10.00 of ₹139.00')

  await phone.press('Edit')
  await phone.press('Remove AA cells 2 pcs')
  await phone.type('Note (optional)', 'The cells were empty')
  await phone.press('Save changes')
  // Taking off the cells lowers the total by ₹34, and the part payment must survive the edit.
  await phone.sees('Part paid ₹10.00 of ₹105.00', 'The cells were empty')
  await phone.press('History')
  await phone.sees('Version 2 · Edited')
})
