/*
 * Plays two scenes at the till from the first touch to the typed PIN: somebody comes back to a
 * screen left open, and a cashier asks for a manager's leave. Who is at the till is module state,
 * so it is set before rendering and put back to null when a test ends. The PIN gate is the real
 * one, fed with people kept on the phone beforehand.
 */
import { act, screen, waitFor } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { expect, it, onTestFinished, vi } from 'vitest'
import { showScreen } from '#test/showScreen'
import { addHolding } from '#/ui/page/useAskedBack'
import { noteUse } from '#/platform/lastUse'
import { leaveTill, setAtTheTill } from './atTheTill'
import type { PosStaff } from './cleanStaff'
import { keep } from './keptStaff'
import { ManagerLeave } from './ManagerLeave'
import { ManagerQuestion } from './ManagerQuestion'
import { pbkdf2Hex } from './pbkdf2'
import { TillCover } from './TillCover'

const pin = { algo: '', salt: 'a1', hash: await pbkdf2Hex('730915', 'a1', 1), iterations: 1 }
const ravi: PosStaff = { id: 'r', name: 'Ravi', posRole: 'manager', pin, isActive: true }
const meena: PosStaff = { id: 'm', name: 'Meena', posRole: 'cashier', pin, isActive: true }

// Only a step down, from manager to cashier, closes what was open. The same person, or somebody
// who sees more, finds it as it was.
it.each([
  { left: ravi, next: meena, typed: false, closes: true },
  { left: ravi, next: meena, typed: true, closes: true },
  { left: ravi, next: ravi, typed: false, closes: false },
  { left: meena, next: ravi, typed: false, closes: false },
])(
  'what $left.name left open is closed for $next.name: $closes (after a question: $typed)',
  async (one) => {
    // Only the date is faked; real timers must go on, as waitFor and the typing need them.
    vi.useFakeTimers({ toFake: ['Date'] })
    onTestFinished(() => {
      setAtTheTill(null)
      vi.useRealTimers()
    })
    await keep('shop', [ravi, meena])
    const toStart = vi.fn<() => void>()
    setAtTheTill(one.left)
    leaveTill('shop', 60)
    // Something typed is held, so leaveForms has to ask before it closes anything. The returned
    // function lifts the hold after the test.
    if (one.typed) onTestFinished(addHolding({}, 'typed'))
    showScreen(<TillCover toStart={toStart} />)
    // 120 seconds are past the limit of 60, and the touch that follows makes watchIdle cover the
    // till.
    vi.setSystemTime(Date.now() + 120_000)
    act(noteUse)
    await userEvent.click(await screen.findByRole('button', { name: new RegExp(one.next.name) }))
    await userEvent.type(screen.getByLabelText('PIN'), '730915')
    await userEvent.click(screen.getByRole('button', { name: 'Unlock' }))
    await waitFor(() => expect(screen.queryByText('Who is at the counter?')).toBeNull())
    if (one.typed) {
      // The PIN alone closes nothing here; toStart waits for the answer "Leave".
      expect(toStart).not.toHaveBeenCalled()
      await userEvent.click(screen.getByText('Leave'))
    }
    expect(toStart).toHaveBeenCalledTimes(one.closes ? 1 : 0)
  },
)

it('lets a manager allow on another screen what the cashier may not do alone', async () => {
  onTestFinished(() => setAtTheTill(null))
  await keep('shop', [ravi, meena])
  setAtTheTill(meena)
  // With 0 seconds the shop is noted but no idle watch starts, so no cover can get in the way.
  leaveTill('shop', 0)
  const onAllowed = vi.fn<() => void>()
  showScreen(
    <>
      <ManagerLeave action="priceChange" about="Soap at ₹90" onAllowed={onAllowed} />
      <ManagerQuestion />
    </>,
  )
  await userEvent.click(screen.getByRole('button', { name: 'Ask a manager' }))
  await screen.findByText('Soap at ₹90')
  await userEvent.click(await screen.findByRole('button', { name: /Ravi/ }))
  await userEvent.type(screen.getByLabelText('PIN'), '730915')
  await userEvent.click(screen.getByRole('button', { name: 'Unlock' }))
  await waitFor(() => expect(onAllowed).toHaveBeenCalledOnce())
  // answerQuestion clears the question before it answers, so the manager's gate is gone.
  expect(screen.queryByLabelText('PIN')).toBeNull()
})
