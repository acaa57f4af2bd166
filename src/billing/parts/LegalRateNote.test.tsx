/*
 * Walks through asking the accountant about a rate: open the form, type a reason, drop it and open
 * it again. A small owner keeps the draft in state, so the test sees what `onChange` really
 * stores.
 */
import { render, screen } from '@testing-library/react'
import { userEvent } from '#test/userEvent'
import { useState } from 'react'
import { expect, it } from 'vitest'
import type { AskCaDraft } from '../legalRate'
import { LegalRateNote } from './LegalRateNote'

/**
 * The note takes its draft from outside; with a fixed null the form could not show what was typed.
 */
function Owner() {
  const [draft, setDraft] = useState<AskCaDraft | null>(null)
  return <LegalRateNote code="3004" sac={false} draft={draft} onChange={setDraft} />
}

it('opens a form for the accountant, and closes it with what was typed', async () => {
  const user = userEvent.setup()
  render(<Owner />)
  expect(screen.getByText(/Set by law for HSN 3004\./)).toBeTruthy()
  const ask = () => screen.getByText("Think it's different? Ask my CA")
  await user.click(ask())
  expect(document.activeElement).toBe(screen.getByLabelText('Why you think the rate is different'))
  await user.keyboard('no')
  // Two letters are too few; 'not loose' clears the message.
  expect(screen.getByText('A few words, please — your CA reads this.')).toBeTruthy()
  await user.keyboard('t loose')
  expect(screen.queryByText('A few words, please — your CA reads this.')).toBeNull()
  await user.click(screen.getByText("Don't ask"))
  await user.click(ask())
  // Closing discards the draft, so the reopened form starts empty.
  expect(screen.getByLabelText('Why you think the rate is different')).toHaveProperty('value', '')
})
