/*
 * Runs the messages screen against a test shop and follows two whole journeys: changing the
 * sending settings, and rewording a message. Both act through labels and buttons as a person
 * would, then check either the settings the server holds or the dialogs shown. The alert module is
 * replaced by a mock, so a dialog is only recorded and none of its buttons is pressed. Steps
 * within a test build on each other, so their order counts.
 */
import { screen, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { messagingOf } from '#server/core/messages/settings'
import type { AlertButton } from '#/platform/alert'
import { MessagesScreen } from './MessagesScreen'

/**
 * vi.mock is moved above the imports when the test runs, so the mock it hands out has to be
 * created in vi.hoisted to exist by then.
 */
const alert = vi.hoisted(() =>
  vi.fn<(title: string, message?: string, buttons?: readonly AlertButton[]) => void>(),
)
vi.mock('#/platform/alert', () => ({ alert }))

/**
 * Both links to other screens are left undefined, so the buttons that open them are not drawn.
 */
const show = (onBack = vi.fn<() => void>()) =>
  showScreen(
    <MessagesScreen onBack={onBack} onIntegrations={undefined} onPrintSettings={undefined} />,
  )

it('sends what is switched on for a connected channel, and keeps what was typed while the line was gone', async () => {
  const { shop, goOffline, goOnline } = await openShop()
  const user = show()
  const replies = await screen.findByLabelText('Replies go to')
  await user.type(replies, 'us@example.com')
  // Double spaces, a missing comma and a trailing comma are typed on purpose: the saved list must
  // still come out as three clean addresses.
  await user.type(
    screen.getByLabelText('Copy to (CC)'),
    'a@example.com,  b@example.com c@example.com,',
  )
  // Losing the connection locks Save but must not reset the fields; the reply address typed before
  // this is expected in the saved settings below.
  await goOffline()
  expect(screen.getByRole('button', { name: 'Save' })).toHaveProperty('disabled', true)
  await goOnline()
  // Only e-mail has a sender here: its switches alone can be moved.
  const [, , bills] = screen.getAllByRole('switch', { name: 'Bill' })
  // Each channel card has a switch named "Bill", so the third one found belongs to email.
  await user.click(bills!)
  // The From and To fields are drawn only after this switch is on.
  await user.click(screen.getByRole('switch', { name: 'Quiet hours' }))
  const from = screen.getByLabelText('From')
  await user.clear(from)
  // One digit for the hour is refused, so the save stops at a dialog about the format.
  await user.type(from, '9:00')
  await user.click(screen.getByText('Save'))
  expect(alert).toHaveBeenLastCalledWith('Quiet hours', 'Write the times like 21:00 and 08:00.')
  await user.clear(from)
  await user.type(from, '22:00')
  await user.click(screen.getByText('Save'))
  await waitFor(() => expect(alert.mock.lastCall?.[0]).toBe('Saved'))
  // The end time was never typed here, so 08:00 comes from what the form starts with.
  expect(messagingOf(shop)).toMatchObject({
    autoSend: { invoice: ['email'] },
    emailReplyTo: 'us@example.com',
    emailCc: ['a@example.com', 'b@example.com', 'c@example.com'],
    quietStart: '22:00',
    quietEnd: '08:00',
  })
})

it('saves no wording with an unknown word, and lets none go without a question', async () => {
  await openShop()
  const user = show()
  await user.click(screen.getByText('Wording'))
  const message = await screen.findByLabelText('Message')
  await user.clear(message)
  await user.click(screen.getByText('{party}'))
  // Doubled opening braces are how user-event types a single literal one, so the field receives
  // {who}.
  await user.type(message, '{{who}')
  await screen.findByText('Not a known word: {who}')
  const save = screen.getByRole('button', { name: 'Save wording' })
  expect(save).toHaveProperty('disabled', true)

  await user.click(screen.getByText('Sent log'))
  // The mocked dialog presses nothing, which counts as not leaving: the wording tab and its text
  // must still be there.
  expect(alert.mock.lastCall?.[0]).toBe('Leave without saving?')
  expect(screen.getByLabelText('Message')).toHaveProperty('value', '{party}{who}')
  await user.clear(message)
  await user.type(message, 'Dear {{party}')
  await screen.findByText('Dear Meera Shah')
  await user.click(save)
  await waitFor(() => expect(alert.mock.lastCall?.[0]).toBe('Saved'))
  // Putting the standard back is possible only now, because the save above made the wording the
  // shop's own.
  await user.click(screen.getByText('Back to standard wording'))
  await screen.findByText('Standard wording')
})
