/*
 * Runs both centre screens against a shop opened for the test, and checks what the user sees as
 * well as what the server's own store holds. Every test opens its own shop; those about roles then
 * change the session to a member of staff.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { privacyRequests } from '#server/core/centres/requests'
import { setSession } from '#/net/session'
import { ComplianceCentreScreen } from './ComplianceCentreScreen'
import { SecurityCentreScreen } from './SecurityCentreScreen'

const back = () => {}
/**
 * Waits for the button to appear, whereas isOff below looks at once and throws if it is not there.
 */
const press = (name: string) => screen.findByRole('button', { name })
const isOff = (name: string) =>
  screen.getByRole('button', { name }).getAttribute('aria-disabled') === 'true'

it('records a request, works on it, and asks before it is called resolved', async () => {
  const { shop } = await openShop('retail')
  const user = showScreen(<ComplianceCentreScreen onBack={back} />)
  await screen.findByText('No requests')
  await user.click(await screen.findByRole('checkbox', { name: 'Data correction' }))
  const field = screen.getByLabelText('Who is it about, and what do they want?')
  // Four characters are typed, but only two are left after trimming, one short of what the form
  // asks.
  await user.type(field, ' ab ')
  expect(isOff('Record the request')).toBe(true)
  // The field now holds " ab dul: the name is wrong ". The blanks at both ends go and the one
  // inside stays, as the stored subject shows further down.
  await user.type(field, 'dul: the name is wrong ')
  await user.click(await press('Record the request'))
  await user.click(await press('OK'))
  await screen.findByText('Data correction · Open')
  expect(privacyRequests(shop).list()).toMatchObject([{ subject: 'ab dul: the name is wrong' }])

  await user.click(await press('Start'))
  await screen.findByText('Data correction · Being looked at')
  // Start belongs to open requests alone, so it has to go once this one is being looked at.
  expect(screen.queryByRole('button', { name: 'Start' })).toBeNull()
  await user.click(await press('Resolved'))
  await user.click(await press('Cancel'))
  // Asked of the store and not of the screen, to show that Cancel sent nothing through.
  expect(privacyRequests(shop).count({ status: 'resolved' })).toBe(0)
  await user.click(await press('Resolved'))
  await screen.findByText('Mark resolved?')
  // The row and the dialog both have a button of this name. Waiting for the title makes sure that
  // the dialog is there, and the last match is the one in it.
  await user.click(screen.getAllByRole('button', { name: 'Resolved' }).at(-1)!)
  await screen.findByText('Data correction · Resolved')
  await screen.findByText(/^Raised .+ by owner · resolved .+ · Resolved from the phone$/)
})

it('lets whoever may not see the requests raise one, and says offline what is missing', async () => {
  const { shop, join, goOffline, goOnline } = await openShop('retail')
  // The session changes before the screen is drawn, so its first reads already go out as staff.
  await setSession(join(shop, 'staff').token, 'for tests')
  const user = showScreen(<ComplianceCentreScreen onBack={back} />)
  await screen.findByText(/^Your role cannot see the shop's privacy requests/)
  expect(screen.queryByText('Export evidence (JSON)')).toBeNull()
  await user.click(await screen.findByRole('checkbox', { name: 'Complaint' }))
  await user.type(screen.getByLabelText('Who is it about, and what do they want?'), 'Me')
  await goOffline()
  await screen.findByText(/^This lives on the server/)
  expect(isOff('Record the request')).toBe(true)
  await goOnline()
  // Added to the "Me" from before the connection went, which makes "Me, too", long enough to send.
  await user.type(screen.getByLabelText('Who is it about, and what do they want?'), ', too')
  await user.click(await press('Record the request'))
  // Staff cannot see the list, so the store has to tell whether the request arrived.
  await waitFor(() => expect(privacyRequests(shop).count()).toBe(1))
})

it('shows who signed in, and to whom it may not, nothing else', async () => {
  const { shop, join } = await openShop('retail')
  showScreen(<SecurityCentreScreen onBack={back} />)
  await screen.findByText('Signed in')
  // An "info" entry ends with its kind; a graver one would have its severity after that.
  await screen.findByText(/ · user-owner-shop-1 · sign-in$/)
  await setSession(join(shop, 'staff').token, 'for tests')
  showScreen(<SecurityCentreScreen onBack={back} />)
  await screen.findByText(/^Your role cannot see the shop's security log/)
})
