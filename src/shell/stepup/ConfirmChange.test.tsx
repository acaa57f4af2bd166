/*
 * Runs the confirmation dialog through real clicks and typing, with only the PIN check replaced. A
 * request goes in through currentConfirmer or askPinStepUp and comes back as a promise: an answer
 * with the reason and token, or null when it is dismissed, replaced or unmounted. The dialog must
 * be rendered before a request is made, since it is what registers the confirmer.
 */
import { render, screen, waitFor } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { beforeEach, expect, it, vi } from 'vitest'
import { stepUpWithPin } from '#/auth/client'
import { askPinStepUp, currentConfirmer, type ConfirmRequest } from '#/net/confirm'
import { Sheet } from '#/ui/surfaces/Sheet'
import { ConfirmChange, dismissConfirmChange } from './ConfirmChange'

vi.mock('../../auth/client', () => ({ stepUpWithPin: vi.fn() }))
const checkPin = vi.mocked(stepUpWithPin)

// The reset also drops one-time results left over from an earlier test; after it, any PIN is
// accepted.
beforeEach(() => checkPin.mockReset().mockResolvedValue({ stepUpToken: 'up' }))

/**
 * With initial metrics the provider renders its children at once instead of waiting for a native
 * measurement.
 */
const METRICS = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}
const show = () =>
  render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <ConfirmChange />
    </SafeAreaProvider>,
  )
const ask = (request: Partial<ConfirmRequest>) =>
  currentConfirmer()!({ needReason: false, needPin: false, message: '', ...request })
const press = (name: string) => userEvent.click(screen.getByRole('button', { name }))

it('takes a reason and a PIN, and says what is missing', async () => {
  show()
  const answer = ask({ needReason: true, needPin: true })
  await userEvent.type(await screen.findByLabelText('Reason'), '   ')
  await press('Confirm')
  expect(screen.getByText('Write a reason first.')).toBeTruthy()
  await userEvent.type(screen.getByLabelText('Reason'), 'wrong rate ')
  // Only 4, 8 and 2 count as digits, one short of the minimum; the 6 typed later makes four, and
  // the PIN goes to the check.
  await userEvent.type(screen.getByLabelText('Your app-lock PIN'), '4a8 2')
  await press('Confirm')
  expect(screen.getByText('Enter your 4 to 6 digit PIN.')).toBeTruthy()

  checkPin.mockRejectedValueOnce(new Error('That PIN is not right.'))
  await userEvent.type(screen.getByLabelText('Your app-lock PIN'), '6')
  await press('Confirm')
  expect(await screen.findByText('That PIN is not right.')).toBeTruthy()
  // A refused PIN is cleared, so the next attempt starts from an empty field.
  expect(screen.getByLabelText('Your app-lock PIN')).toHaveProperty('value', '')
  await userEvent.type(screen.getByLabelText('Your app-lock PIN'), '4827')
  await press('Confirm')
  // The reason comes back without the spaces typed around it.
  expect(await answer).toEqual({ reason: 'wrong rate', stepUpToken: 'up' })
  expect(screen.queryByRole('button', { name: 'Confirm' })).toBeNull()
})

it('leaves no request without an answer, and gives no late one to the next', async () => {
  const { unmount } = show()
  let checked: (answer: { stepUpToken: string }) => void = () => {}
  // Holds the PIN check open, so that its result can arrive after the next request has taken over.
  checkPin.mockReturnValueOnce(new Promise((resolve) => (checked = resolve)))
  const first = askPinStepUp('Ask saves this only after your app PIN.')
  expect(await screen.findByText('Ask saves this only after your app PIN.')).toBeTruthy()
  await userEvent.type(screen.getByLabelText('Your app-lock PIN'), '4827')
  await press('Confirm')
  const second = ask({ needReason: true })
  expect(await first).toBeNull()
  // The late token belongs to the first request, which already got null; the second must stay open
  // and unanswered.
  checked({ stepUpToken: 'late' })
  await waitFor(() => expect(screen.getByLabelText('Reason')).toBeTruthy())
  dismissConfirmChange()
  expect(await second).toBeNull()
  const third = ask({ needReason: true })
  unmount()
  expect(await third).toBeNull()
  expect(currentConfirmer()).toBeNull()
  // With nothing open, dismissing must simply do nothing.
  dismissConfirmChange()
})

it('lies above the sheet that the change comes from', async () => {
  render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <ConfirmChange />
      <Sheet visible title="Correct" onClose={() => {}}>
        {null}
      </Sheet>
    </SafeAreaProvider>,
  )
  void ask({ needReason: true })
  const reason = await screen.findByLabelText('Reason')
  // ConfirmChange is rendered before the sheet, yet its field has to come later in the document,
  // which places it on top.
  const below = screen.getByText('Correct').compareDocumentPosition(reason)
  expect(below & Node.DOCUMENT_POSITION_FOLLOWING).toBeTruthy()
})
