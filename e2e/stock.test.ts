/*
 * Moves stock on a phone without a signal and compares the server's count at each stage. Two moves
 * wait on the phone, one that the server can take and one that it must refuse. The count is read
 * through the owner's session, independent of what the phone shows.
 */
import { expect } from 'vitest'
import { asOwner } from './asOwner'
import { test } from './test'

interface Listed {
  items: { product: { name: string }; quantityOnHand: string }[]
}

test('stock that moves without a signal arrives later; what is refused is entered again', async ({
  open,
  server,
}) => {
  const ask = await asOwner(server.address)
  const soap = async () => {
    const { items } = await ask<Listed>('GET', '/inventory-items?search=soap')
    return Number(items.find(({ product }) => product.name === 'Soap')?.quantityOnHand)
  }
  const before = await soap()
  const phone = await open('full', { signedIn: true, route: { name: 'stockPro' } })
  const move = async (quantity: string, button: string) => {
    await phone.type('Add item — name, code or scan', 'soap')
    await phone.press('Soap')
    await phone.type('Quantity (PCS)', quantity)
    await phone.press(button)
    // The question has a button of the same name.
    await phone.page.getByRole('alertdialog').getByText(button, { exact: true }).click()
  }
  // The phone has to know its items before the signal goes.
  await phone.type('Add item — name, code or scan', 'soap')
  await phone.sees('Soap')
  await phone.goOffline()
  await move('30', 'Add stock')
  await phone.sees(/^Saved on this phone\. The stock changes when it reaches the server/)
  await phone.press('− Stock out')
  await phone.press('Damaged')
  // More than the shop has. The phone still takes it down, because the server decides only when
  // the move arrives.
  await move('5000', 'Take out')
  await phone.sees(/^2 saved on this phone, waiting to be sent/)
  // Nothing may have reached the server yet.
  expect(await soap()).toBe(before)

  await phone.goOnline()
  await phone.sees(/There is not enough stock of "Soap"/)
  // The refused move does not undo the one before it: the 30 pieces are in, the 5000 are not out.
  expect(await soap()).toBe(before + 30)
  await phone.press('Enter it again')
  // Only the quantity is typed: the item and the reason are still those of the refused entry.
  await phone.type('Quantity (PCS)', '5')
  await phone.press('Take out')
  await phone.page.getByRole('alertdialog').getByText('Take out', { exact: true }).click()
  await phone.sees('Done — 1 item recorded.')
  await phone.seesNo(/There is not enough stock of "Soap"/)
  // 30 in and 5 out leave 25 more than at the start.
  expect(await soap()).toBe(before + 25)
})
