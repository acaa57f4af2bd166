/*
 * Drives the whole team screen against a test server and checks the outcome both on the screen and
 * in what the server holds. Each test starts with open, which sets up a shop with an owner, a
 * cashier and an admin and renders the screen as the owner or the admin. Alerts and sharing are
 * replaced by recorders, so a test reads the last question with told and answers it with agree.
 * The order matters: agree acts on whichever alert came last.
 */
import { screen, waitFor, within } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { accessOf, chosenAccess } from '#server/frame/access'
import { setSession } from '#/net/session'
import type { AlertButton } from '#/platform/alert'
import { forgetBusiness } from '#/store/sync/business'
import { TeamScreen } from './TeamScreen'

/**
 * The mock factories below are moved above the imports when the tests run, so what they use has to
 * be hoisted as well.
 */
const phone = vi.hoisted(() => ({
  alert: vi.fn<(title: string, message?: string, buttons?: readonly AlertButton[]) => void>(),
  shared: [] as string[],
}))
vi.mock('#/platform/alert', () => ({ alert: phone.alert }))
vi.mock('#/platform/share', () => ({
  shareText: async (text: string) => void phone.shared.push(text),
}))

/**
 * Waits, because many alerts come only after a request has been answered.
 */
const told = (title: string) => waitFor(() => expect(phone.alert.mock.lastCall?.[0]).toBe(title))
/** Presses the last button of the question that stands open. */
const agree = () => phone.alert.mock.lastCall?.[2]?.at(-1)?.onPress?.()

/**
 * Opens the screen as one of two people, and returns the server's helpers, both members and the
 * user's actions for the test to go on with.
 */
async function open(as: 'owner' | 'admin' = 'owner') {
  const server = await openShop()
  const { join, shop } = server
  const people = { meena: join(shop, 'staff', 'meena'), kavita: join(shop, 'admin', 'kavita') }
  forgetBusiness()
  // The session has to change before the screen is rendered, or its first requests would still go
  // out as the owner.
  if (as === 'admin') await setSession(people.kavita.token, 'for tests')
  const user = showScreen(<TeamScreen onBack={() => {}} />)
  const press = async (name: string | RegExp) =>
    user.click(await screen.findByRole('button', { name }))
  // Three are the owner, Meena and Kavita. Waiting for this line means the members are loaded
  // before a test presses anything.
  await screen.findByText('3 ACTIVE · 3 IN TOTAL')
  return { ...server, ...people, user, press }
}

it('gives a cashier more and fewer boxes after saying which, and their own records alone', async () => {
  const { meena, shop, user, press } = await open()
  await press(/user-meena/)
  await press('What they can do')
  expect(screen.getByText(/^Nobody has chosen for this person yet/)).toBeTruthy()
  // The same words, such as Add, stand on many lines, so a search is kept within the group of one
  // label.
  const line = (label: string) => within(screen.getByRole('group', { name: label }))
  await user.click(line('Customers and suppliers').getByText('✓ See'))
  await user.click(line('GST summaries and returns').getByText('Add'))
  await user.click(screen.getByText('Only their own'))
  await press('Save')
  await told('Save these changes?')
  // The message has one line per change; its order and any further lines are left open.
  expect(phone.alert.mock.lastCall?.[1]?.split('\n')).toEqual(
    expect.arrayContaining([
      expect.stringMatching(/will no longer be able to see \/ add: Customers and suppliers$/),
      expect.stringMatching(/will now be able to see \/ add: GST summaries and returns$/),
      expect.stringMatching(/will see only their own customers and bills$/),
    ]),
  )
  agree()
  // The editor closes only once the change is saved, so its heading going away is the sign to look
  // at the server.
  await waitFor(() => expect(screen.queryByText('Start from')).toBeNull())
  await screen.findByText(/^Custom · joined/)
  // Asks the server rather than the screen. With Customers and suppliers no longer seen,
  // billing.write is expected to be gone too, and the GST box shows up as gst.file.
  const { boxes, recordScope } = accessOf(shop, meena.id, 'staff')
  expect(boxes).toContain('gst.file')
  expect(boxes).not.toContain('billing.write')
  expect(recordScope).toBe('OWN')
})

it('invites by link, keeps what was typed when that fails, and sends one link at a time', async () => {
  const { user, press, goOffline, goOnline, send } = await open()
  await press('+ Add a team member')
  await user.type(screen.getByLabelText('Their email'), ' kiran@example.in ')
  await user.click(screen.getByText('Cashier (suggested)'))
  await goOffline()
  const button = () => screen.getByRole('button', { name: 'Send invitation' })
  // Offline the button is locked but the form stays filled: after coming back online it is sent
  // without typing anything again.
  expect(button().getAttribute('aria-disabled')).toBe('true')
  await goOnline()
  await press('Send invitation')
  await told('Invitation emailed')
  agree()
  expect(phone.shared.at(-1)).toMatch(/^Join my shop on Orvanta: orvanta:.+token=.{40}/)

  await screen.findByText('kiran@example.in')
  await press('Share link')
  // By now two links were shared, one after the invitation and one from the list, and they must be
  // equal: sharing again makes no new link.
  expect(phone.shared.at(-1)).toBe(phone.shared.at(-2))
  await press('Resend')
  await screen.findByText(/ · sent 2 times$/)
  agree()
  // Resending does make a new one, so the third link differs from the second.
  expect(phone.shared.at(-1)).not.toBe(phone.shared.at(-2))
  const all = await send<{ status: string }[]>('GET /businesses/team-invitations')
  // A resent invitation must not leave a second one behind: the server lists exactly one, still
  // pending.
  expect(all.data.map(({ status }) => status)).toEqual(['pending'])
  await press('Cancel')
  await waitFor(() => expect(screen.queryByText('kiran@example.in')).toBeNull())
})

it('lets the owner alone change an admin, hand the shop on, and let others delete it', async () => {
  const { kavita, shop, user, press } = await open()
  await press(/user-kavita/)
  await user.click(screen.getByRole('switch', { name: 'Can delete the business' }))
  await told('Let this admin delete the business?')
  // Moving the switch only asks. The right must still be missing on the server until the question
  // is agreed to.
  expect(chosenAccess(shop, kavita.id).canDeleteBusiness).toBeFalsy()
  agree()
  await waitFor(() => expect(chosenAccess(shop, kavita.id).canDeleteBusiness).toBe(true))
  await press(/^Make .+ an owner$/)
  await told('Make user-kavita-shop-1 an owner?')
  agree()
  // Ownership is shared, not passed on: the first owner keeps the word beside their name and
  // Kavita gains it.
  await waitFor(() => expect(screen.getAllByText('OWNER')).toHaveLength(2))
})

it('lets an admin remove others, but no admin', async () => {
  const { meena, press } = await open('admin')
  await press(/user-kavita/)
  // Kavita is the one signed in here, so she is looking at her own entry, and being an admin
  // herself does not let her change it.
  await screen.findByText('Only the owner can change an admin.')
  expect(screen.queryByText('Remove from this shop')).toBeNull()
  // Her sheet need not be closed first, as opening another member replaces the one that was open.
  await press(/user-meena/)
  await press('Remove from this shop')
  await told('Remove user-meena-shop-1?')
  agree()
  await screen.findByText('user-meena-shop-1 · removed')
  // The token Meena already had stops working at once; she is not merely hidden from the list.
  expect((await meena.send('GET /businesses/me')).status).toBe(401)
})

it('gives what a template adds on top of what its role may do', async () => {
  const { meena, shop, user, press } = await open()
  await user.click(screen.getByText('Templates'))
  await press('+ New template')
  // The base role is left alone, so the template builds on staff, the default of the form.
  await user.type(screen.getByLabelText('Name'), 'Senior cashier')
  await user.click(screen.getByText('billing.cancel'))
  await press('Save for the owner to approve')
  await press('Approve')
  await screen.findByText('Senior cashier · approved')
  await user.click(screen.getByText('People'))
  await press(/user-meena/)
  await press('What they can do')
  await user.click(within(await screen.findByRole('dialog')).getByText('Senior cashier'))
  await press('Save')
  await told('Save these changes?')
  // A template adds to its role, so moving a cashier to it must not announce any loss.
  expect(phone.alert.mock.lastCall?.[1]).not.toContain('no longer')
  agree()
  await screen.findByText(/^Senior cashier · joined/)
  const { boxes } = accessOf(shop, meena.id, 'staff')
  // The first box comes with the staff role and the second from the template; both together show
  // that neither replaced the other.
  expect(boxes).toEqual(expect.arrayContaining(['billing.write', 'billing.cancel']))
})

it('shows in the log what was done a moment ago, and by whom', async () => {
  const { user, meena, send } = await open()
  // Made as Meena, while the template is made as the owner, so the log has entries from two people
  // to tell apart.
  await meena.send('POST /contacts', { displayName: 'Asha' })
  await send('POST /businesses/team-role-templates', {
    name: 'Night till',
    baseRole: 'staff',
    permissions: ['billing.cancel'],
  })
  await user.click(screen.getByText('Templates'))
  await user.click(await screen.findByText('Approve'))
  await screen.findByText('Night till · approved')
  await user.click(screen.getByText('Roles'))
  // Lets the Roles tab finish loading before going on, which also proves that its groups are
  // drawn.
  await screen.findByText('Cost & profit')
  await user.click(screen.getByText('Log'))
  await screen.findByText('user-meena-shop-1 created a customer or supplier')
})
