/*
 * Loses and regains the connection while a unit's form is half filled: the list goes away, but
 * 'Dozen' must still be there when the short form is added.
 */
import { test } from './test'

test('a unit is added, and what is being typed outlives a lost connection', async ({ open }) => {
  const phone = await open('full', { signedIn: true, route: { name: 'units' } })
  await phone.sees('Piece (PCS)', '1 BOX = 12 PCS')
  await phone.press('+ Add unit')
  await phone.type('Name', 'Dozen')

  await phone.goOffline()
  await phone.sees(/^Units are kept on the server/)
  await phone.seesNo('Piece (PCS)')
  await phone.goOnline()

  await phone.type('Short form', 'doz')
  await phone.press('Add unit')
  await phone.sees('Dozen (DOZ)')
})
