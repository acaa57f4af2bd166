/*
 * Checks who gets to press a button that changes a record, and what happens between the press and
 * the sending. Rights decide whether the button is drawn at all. For a cashier at a till, some
 * deeds go straight out, others wait for a manager's answer, and one is not offered. The rights
 * and the person at the till are held outside the components, so each test puts them back when it
 * ends.
 */
import { act, renderHook, screen, waitFor } from '@testing-library/react'
import { expect, it, onTestFinished } from 'vitest'
import { showScreen } from '#test/showScreen'
import { answerQuestion, useQuestion } from '#/sell/till/staff/askManager'
import { setAtTheTill } from '#/sell/till/staff/atTheTill'
import { holdTrade } from '#/trade/currentTrade'
import { dotted } from '#/ui/dotted'
import { DeedButton } from './DeedButton'
import { GiveBack } from './GiveBack'
import { Removable } from './Removable'

it('offers no button that the server would only refuse', () => {
  // Registered before anything is drawn, so the rights are reset even if an expectation fails.
  onTestFinished(() => holdTrade({}))
  const holds = (...myBoxes: string[]) => holdTrade({ industryType: 'retail', myBoxes })
  holds('billing.read')
  showScreen(
    <>
      <DeedButton
        sends="POST /rentals/7/status"
        record="7"
        doing="change rentals"
        label="Hand it out"
        send={async () => null}
      />
      <Removable
        items={[{ id: '1' }]}
        none=""
        asks=""
        sends="DELETE /staff/rates"
        remove={async () => null}
        wordsOf={() => ({ title: 'Tailors' })}
      />
    </>,
  )
  // The row itself has to stay, so that a missing Remove comes from the rights and not from an
  // empty list.
  screen.getByText('Tailors')
  expect([screen.queryByText('Hand it out'), screen.queryByText('Remove')]).toEqual([null, null])
  // Nothing is drawn anew here: buttons already on the screen's components must follow a change of
  // rights.
  act(() => holds('billing.write', 'finance.write'))
  screen.getByText('Hand it out')
  screen.getByText('Remove')
})

it('asks a manager at a till for what gives money back or changes prices, whose account it ever is', async () => {
  const cashier = { id: 'm', name: 'Meena', posRole: 'cashier', pin: null, isActive: true } as const
  onTestFinished(() => {
    setAtTheTill(null)
    holdTrade({})
  })
  holdTrade({ industryType: 'retail' })
  setAtTheTill(cashier)
  const sent: string[] = []
  // The order matters: the first goes out without a question, the other four ask, and the
  // expectations below pick them by position.
  const deeds = [
    'POST /rentals/7/status',
    'POST /advances/7/give-back',
    'PATCH /rooms/7',
    'POST /rentals/7/return-deposit',
    'POST /delivery/wallets/7/pay-back',
  ] as const
  const user = showScreen(
    <>
      {deeds.map((sends) => (
        <DeedButton
          key={sends}
          sends={sends}
          record="7"
          doing={sends}
          label={sends}
          send={async () => void sent.push(sends)}
        />
      ))}
      <DeedButton
        sends="PUT /offers"
        record="7"
        doing="change offers"
        label="Offers"
        send={async () => null}
      />
    </>,
  )
  expect(screen.queryByText('Offers')).toBeNull()
  const { result } = renderHook(useQuestion)
  for (const sends of deeds) {
    await user.click(screen.getByText(sends))
    if (sends === deeds[0]) continue
    // `doing` is the same text as `sends`, so this tells whose question is open and not merely
    // that there is one.
    await waitFor(() => expect(result.current?.about).toBe(sends))
    // No manager means no: the deed is dropped, and the next button can ask.
    act(() => answerQuestion(null))
  }
  expect(sent).toEqual([deeds[0]])
  await user.click(screen.getByText(deeds[1]))
  // The press is still waiting for this answer; a manager's lets it go on to `send`.
  act(() => answerQuestion({ ...cashier, posRole: 'manager' }))
  await waitFor(() => expect(sent).toEqual(deeds.slice(0, 2)))
})

it('tells the manager how much a till gives back, also where the box is left empty for all of it', async () => {
  onTestFinished(() => {
    setAtTheTill(null)
    holdTrade({})
  })
  holdTrade({ industryType: 'retail' })
  setAtTheTill({ id: 'm', name: 'Meena', posRole: 'cashier', pin: null, isActive: true })
  const user = showScreen(
    <GiveBack
      sends="POST /advances/7/give-back"
      heldPaise={700_00}
      cameBy="CASH"
      send={async () => null}
    />,
  )
  const { result } = renderHook(useQuestion)
  const told = async (...sums: string[]) => {
    await user.click(screen.getByText('Record the refund'))
    // Only the sum follows the deed; the source, preset to cash, is not told.
    await waitFor(() => expect(result.current?.about).toBe(dotted(['give money back', ...sums])))
    act(() => answerQuestion(null))
  }
  // Nothing is typed yet, so the sum is the whole 70000 paise that are held.
  await told('₹700.00')
  // A refused question leaves the form as it was, so the same box can be filled in for the second
  // round.
  await user.type(screen.getByLabelText('Amount to give back (₹)'), '10')
  await told('Amount to give back (₹): 10')
})
