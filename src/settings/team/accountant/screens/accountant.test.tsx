/*
 * Plays the accountant screens against a shop opened by the test helpers, so a press in the screen
 * reaches the server code and its result can be read back from there. The three tests follow an
 * invitation from lookup to cancelling, a message thread whose answer gets lost, and a suggestion
 * that is replaced while it is being approved. Where the accountant's side is needed, the tests
 * call the server's functions directly.
 */
import { cleanup, screen, waitFor, within } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { writeAsProfessional } from '#server/core/accountants/chat'
import { grants } from '#server/core/accountants/grants'
import { propose } from '#server/core/accountants/proposals'
import { addUser } from '#server/core/signIn/users'
import { setSession } from '#/net/session'
import { CaAccessScreen } from './CaAccessScreen'
import { CaSuggestionsScreen } from './CaSuggestionsScreen'

const back = () => {}

/**
 * Opens a shop that already has an approved accountant, skipping the invitation, and returns the
 * grant so that tests can write or suggest in its name.
 */
async function withAccountant() {
  const server = await openShop('retail')
  const grant = grants(server.shop).add({
    professionalId: 'own-1',
    status: 'approved',
    accessLevel: 'review-gst',
    requestedAt: server.shop.db.stamp(),
    expiryAt: '2027-06-22T06:00:00.000Z',
    note: null,
    reason: null,
  })
  return { ...server, grant }
}

/**
 * Waits for the button to appear and fails if two share the name, so it also proves that a label
 * is not shown twice.
 */
const press = (name: string | RegExp) => screen.findByRole('button', { name })
/**
 * Looks at once, without waiting, and throws when there is no such button; await the screen's
 * change before calling it.
 */
const isOff = (name: string) =>
  screen.getByRole('button', { name }).getAttribute('aria-disabled') === 'true'

it('finds who is meant, says who vouches for them, and lets them in for a time', async () => {
  const { shop } = await openShop('retail')
  const dipti = { name: 'Dipti Shukla', email: 'dipti@accounts.example' }
  addUser(shop.db, { ...dipti, phone: null, password: null }, true)
  const user = showScreen(<CaAccessScreen onBack={back} />)
  await screen.findByText('Nobody has access')
  const number = () => screen.getByPlaceholderText('ICAI membership no.')
  await user.type(number(), '41234')
  // Five digits are too few, so there is no credential to look up; the sixth, typed next, switches
  // the button on.
  expect(isOff('Look up')).toBe(true)
  await user.type(number(), '6')
  await user.click(await press('Look up'))
  await screen.findByText(/^No verified professional has that number/)
  await user.clear(number())
  // Editing the number after a failed lookup has to clear the message, as it spoke of the old
  // number.
  expect(screen.queryByText(/^No verified professional/)).toBeNull()

  await user.click(screen.getByRole('radio', { name: 'My own accountant' }))
  // Typed with a capital letter although the account was added in lower case: the lookup must find
  // it all the same.
  await user.type(screen.getByPlaceholderText('Email address'), 'Dipti@accounts.example')
  await user.click(await press('Look up'))
  await screen.findByText(/you alone are saying you trust them with your books\.$/)
  await user.click(await press('Yes, I vouch for them'))
  // The person is confirmed but no access level is picked yet.
  expect(isOff('Invite Dipti Shukla')).toBe(true)
  await user.click(await screen.findByRole('radio', { name: /^Look at the books/ }))
  await user.click(screen.getByRole('radio', { name: '1 year' }))
  await user.click(await press('Invite Dipti Shukla'))
  await screen.findByText(/^Invitation sent to Dipti Shukla\./)
  await screen.findByText('Invited — waiting for your CA to accept')
  await user.click(await press('Cancel invite'))
  // The first press opened the confirmation, whose button has the same label and waits for a
  // reason.
  expect(isOff('Cancel invite')).toBe(true)
  await user.type(screen.getByLabelText('Reason (required)'), 'Wrong person')
  await user.click(await press('Cancel invite'))
  await screen.findByText('Removed')
  expect(grants(shop).list()).toMatchObject([{ status: 'revoked', reason: 'Wrong person' }])
})

it('writes to the accountant once, marks what was asked as done, and shows the list offline', async () => {
  const { shop, grant, goOffline, goOnline } = await withAccountant()
  writeAsProfessional(shop, grant, { body: 'Send the bank statement', kind: 'request' })
  const user = showScreen(<CaAccessScreen onBack={back} />)
  await screen.findByLabelText('New messages from your accountant')
  await user.click(await press('Messages'))
  const thread = within(await screen.findByRole('dialog'))
  await thread.findByText('Your accountant asks:')
  await user.click(thread.getByRole('button', { name: 'Mark done' }))
  await thread.findByText(/^Done /)
  await user.type(thread.getByLabelText('Message to your accountant'), ' Sent by e-mail ')
  // The answer gets lost on its way.
  const answering = globalThis.fetch
  // The request does reach the server and is carried out; just its answer is thrown away. The
  // sender cannot tell this from a message that never arrived.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await answering(url, init)
    if (init?.method === 'POST' && url.endsWith('/messages')) throw new TypeError('lost')
    return answer
  })
  await user.click(thread.getByRole('button', { name: 'Send' }))
  await thread.findByText(/^The answer got lost/)
  vi.stubGlobal('fetch', answering)
  // Sending again must not store a second message, which is why exactly one copy is expected
  // below.
  await user.click(thread.getByRole('button', { name: 'Send' }))
  await waitFor(() => expect(thread.getAllByText('Sent by e-mail')).toHaveLength(1))
  await user.click(thread.getByRole('button', { name: 'Back' }))
  // Coming back from the thread must also refresh the unread count, not just close the dialog.
  await waitFor(() =>
    expect(screen.queryByLabelText('New messages from your accountant')).toBeNull(),
  )
  // Offline, the list comes from what was seen before, while the buttons that change access are
  // switched off.
  await goOffline()
  expect(screen.getByText('Dipti Shukla')).toBeTruthy()
  expect(isOff('Pause')).toBe(true)
  await goOnline()
})

it('shows a correction whole before it is approved, and to whoever may not decide, too', async () => {
  const { shop, make, send, grant, join } = await withAccountant()
  const { id: productId } = await make('/products', {
    name: 'Heater',
    hsnCode: '8516',
    sellingPricePaise: 6400_00,
    defaultGstRateBps: 500,
  })
  const { id: contactId } = await make('/contacts', { displayName: 'Asha' })
  const made = await make('/invoices', {
    contactId,
    invoiceDate: '2026-12-22T06:00:00Z',
    lines: [{ productId, quantity: '1', gstRateBps: 500 }],
  })
  const { data: bill } = await send<{ id: string; lines: { id: string }[] }>(
    `POST /invoices/${made.id}/issue`,
    {},
  )
  const suggest = (correctedRateBps: number) =>
    propose(shop, grant, {
      billId: bill.id,
      lineId: bill.lines[0]!.id,
      correctedRateBps,
      reason: 'A heater is taxed at another rate.',
    })
  // 4000 basis points are 40%, against the 5% on the bill.
  suggest(4000)
  const look = async () => {
    const user = showScreen(<CaSuggestionsScreen onBack={back} />)
    await user.click(await screen.findByText('Read the full correction'))
    return user
  }
  await setSession(join(shop, 'viewer').token, 'for tests')
  const viewer = await look()
  // The screen learns that a viewer may not decide from the server's refusal, so Reject can be
  // pressed once before it is switched off.
  await viewer.click(await press('Reject'))
  await screen.findByText(/^You can read what your CA suggested, but/)
  expect(isOff('Reject')).toBe(true)
  // Takes the viewer's screen down; otherwise the owner's queries would find two of everything.
  cleanup()

  await setSession(join(shop).token, 'for tests')
  const owner = await look()
  // 40% less 5% is 35% of ₹6,400, which makes ₹2,240. It stands in the headline and again in the
  // opened correction.
  expect(screen.getAllByText('+₹2,240.00')).toHaveLength(2)
  await owner.click(await press('Approve…'))
  // Meanwhile the accountant has thought again: nobody approves what they have not read.
  suggest(1800)
  // The question on screen still belongs to the 40% suggestion, so the server must turn this
  // approval down.
  await owner.click(await press('Yes, approve'))
  await screen.findByText(/suggests another rate now/)
  // The newer suggestion has been opened in its place: 18% less 5% is 13% of ₹6,400, or ₹832.
  expect(screen.getAllByText('+₹832.00')).toHaveLength(2)
  expect(screen.getByText(/^Nobody has countersigned this/)).toBeTruthy()
  // The earlier consent does not carry over; the owner has to start again and is asked about 18%
  // this time.
  await owner.click(await press('Approve…'))
  await screen.findByText(/^Change Heater on INV.+ from 5% to 18%\?/)
  await owner.click(await press('Yes, approve'))
  await screen.findByText('Nothing from your CA')
  const after = await send<{ balanceDuePaise: number }>(`GET /invoices/${bill.id}`)
  // ₹6,400 with 18% tax of ₹1,152 comes to ₹7,552, counted in paise.
  expect(after.data.balanceDuePaise).toBe(7552_00)
})
