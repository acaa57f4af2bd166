/*
 * Adds a customer with an opening balance while offline, then edits, finds and deletes her with
 * the line up. The ₹750.00 owed stays the same, but the note beside it changes from the phone's
 * own bills to the books.
 */
import { test } from './test'

const CUSTOMERS = { signedIn: true, route: { name: 'customers' } }

test('“What do I owe you?” is answered without a connection, and by the books with one', async ({
  open,
}) => {
  const phone = await open('full', CUSTOMERS)
  await phone.sees('Kiran Patel')
  await phone.goOffline()
  await phone.press('Add customer')
  await phone.type('Customer name *', 'Bhavna Mehta')
  await phone.press('Credit and opening balance')
  await phone.type('They already owe you (₹)', '750')
  await phone.press('Add customer')
  await phone.sees('Bhavna Mehta added — they will sync when you are online.', 'Not synced')
  await phone.press('Bhavna Mehta')
  await phone.sees('₹750.00', 'By the bills and payments on this phone.')

  await phone.goOnline()
  await phone.sees('Owed on open bills and opening balance.', '₹750.00')
  await phone.press('Edit details')
  await phone.type('Other names (comma between)', 'Bhavu')
  await phone.press('Back')
  // Going back with an unsaved edit raises a question; this answer stays on the form, so the edit
  // can still be saved.
  await phone.press('Not now')
  await phone.press('Save changes')
  await phone.sees('Bhavna Mehta updated — it will sync when you are online.')
  // Her name does not contain “bhavu”, so only the new other name can find her.
  await phone.type('Search name, phone or GSTIN', 'bhavu')
  await phone.press('Bhavna Mehta')
  await phone.sees('Also called: Bhavu')
  await phone.press('Delete')
  await phone.page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click()
  await phone.sees('Bhavna Mehta deleted — they are in the recycle bin.', 'No match')
})
