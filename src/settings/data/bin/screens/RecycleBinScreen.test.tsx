/*
 * Plays a restore through the real screen against a test shop, once where a listed customer has
 * the same number and once where nobody has.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { contacts } from '#server/core/parties/parties'
import { pushNowAndWait, syncNow } from '#/store/sync/syncNow'
import { RecycleBinScreen } from './RecycleBinScreen'

it('asks before one customer owes an old balance twice', async () => {
  const { shop, make, send } = await openShop()
  // The deleted customer has this number with +91 and blanks, the listed one has it bare, so the
  // match has to see past the way it is written.
  const owing = { phone: '+91 98250 11223', openingBalancePaise: 1_42_650_00 }
  const gone = await make('/contacts', { displayName: 'Ramesh', ...owing })
  const other = await make('/contacts', { displayName: 'Lata', phone: '9825011224' })
  await syncNow()
  for (const { id } of [gone, other]) await send(`DELETE /contacts/${id}`)
  await make('/contacts', { displayName: 'Ramesh Traders', ...owing, phone: '9825011223' })
  await syncNow()
  const user = showScreen(<RecycleBinScreen onBack={() => {}} />)
  await user.click(screen.getByText('Customers & suppliers'))
  await screen.findByText('Ramesh')
  const isBack = ({ id }: { id: string }) => contacts(shop).get(id).isActive
  const names = screen.getAllByText(/^(Ramesh|Lata)$/).map((row) => row.textContent)
  const buttons = screen.getAllByRole('button', { name: 'Restore' })
  // Names and buttons are both read in row order, so the place of a name finds its button,
  // whichever row comes first.
  const [lata, ramesh] = ['Lata', 'Ramesh'].map((name) => buttons[names.indexOf(name)])
  await user.click(ramesh!)
  await screen.findByText(/^Ramesh Traders is in your list already. Bring back the deleted one/)
  await user.click(screen.getByRole('button', { name: 'Not now' }))
  await user.click(lata!)
  await waitFor(() => expect(screen.queryByText('Lata')).toBeNull())
  await pushNowAndWait()
  // Ramesh is still inactive on the server because "Not now" was tapped; Lata came back without a
  // question.
  await waitFor(() => expect([gone, other].map(isBack)).toEqual([false, true]))
})
