/*
 * Drives the drafts screen as a user would, against a test shop, and checks the result in the
 * server's own store as well as on the screen. The first test follows the limits from nothing
 * allowed to a saved amount. The second takes one readable and one unreadable draft through
 * opening, confirming and going offline.
 */
import { screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { guardrailsOf, type Proposal, proposals } from '#server/core/agent/proposals'
import { AgentProposalsScreen } from './AgentProposalsScreen'

/**
 * Finds the button and leaves the click to the caller. findByRole waits for it, and fails if more
 * than one button matches.
 */
const press = (name: string | RegExp) => screen.findByRole('button', { name })
const show = () => showScreen(<AgentProposalsScreen onBack={() => {}} />)

it('lets the owner of a new shop allow drafts, and says why there is none', async () => {
  const { shop } = await openShop('kirana')
  const user = show()
  await screen.findByText(/^The assistant is allowed to draft nothing yet/)
  await user.click(await screen.findByRole('switch', { name: 'Draft bill' }))
  await screen.findByText(/^When the assistant prepares a draft/)
  const amount = screen.getByLabelText(/^BIGGER THAN THIS/)
  await user.clear(amount)
  // An emptied field is no number, so there is nothing to save.
  expect((await press('Save')).getAttribute('aria-disabled')).toBe('true')
  await user.type(amount, '500')
  await user.click(await press('Save'))
  // The click does not wait for the save to finish, so the store is polled. The typed 500 rupees
  // arrive as 50000 paise.
  await expect
    .poll(() => guardrailsOf(shop))
    .toMatchObject({ allowedKinds: ['invoice_draft'], reviewAbovePaise: 500_00 })
})

it('asks before a draft is approved, and shows what cannot be read as such', async () => {
  const { shop, goOffline } = await openShop('kirana')
  const draft: Proposal = {
    kind: 'payment_draft',
    status: 'PENDING',
    expiresAt: '2099-01-01T00:00:00.000Z',
    valuePaise: 500_00,
    summary: 'Kiran has sent money',
    payload: { amountPaise: 500_00 },
  }
  const { id } = proposals(shop).add(draft)
  // This payload takes the path for drafts that cannot be laid out, where approving must stay
  // disabled.
  proposals(shop).add({ ...draft, kind: 'item_draft', payload: { sizes: [1] }, valuePaise: 0 })
  const user = show()
  await user.click(await press(/^Draft item/))
  await screen.findByText('This draft cannot be shown in full on the phone')
  expect((await press('Approve…')).getAttribute('aria-disabled')).toBe('true')

  await user.click(await press(/^Draft payment entry/))
  // One match is required, so the item draft's own Approve… button must be gone by now.
  await user.click(await press('Approve…'))
  await screen.findByText(/^Approve this draft payment entry of about ₹500\.00\?/)
  // The first press only opens the question; the decision is recorded by the second.
  expect(proposals(shop).get(id).status).toBe('PENDING')
  await user.click(await press('Yes, I approve'))
  // Waiting for this heading ensures that the decision has come back before the store is read.
  await screen.findByText('ALREADY DECIDED')
  expect(proposals(shop).get(id).status).toBe('APPROVED')

  await goOffline()
  await screen.findByText(/^The assistant's drafts are kept on the server/)
  expect(screen.queryByText('Kiran has sent money')).toBeNull()
})
