/*
 * Checks how a confirm card, the shared draft and the list of entries keep in step. The money and
 * draft cards are replaced by plain buttons, so that each test drives only the callbacks that
 * ConfirmCard hands them. Tests then read both the screen and the state of the talk.
 */
import { screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import type { DraftCardProps, MoneyCardProps } from '#/assistant/actions/parts/cardProps'
import { EXAMPLE_ACTIONS, replyWith } from '#/assistant/rules/exampleReplies'
import { onThisPhone } from '#/assistant/rules/guideReply'
import { pendingOf } from '#/assistant/rules/pendingOf'
import type { PreparedAction } from '#/assistant/rules/preparedAction'
import { Btn } from '#/ui/doc/Btn'
import { showScreen } from '#test/showScreen'
import { GuideTalk, InGuide, useGuideState } from '../GuideTalk'
import { Entry } from './Entry'

vi.mock('#/assistant/actions/money/MoneyCard', () => ({
  MoneyCard: ({ saved, onSaved }: MoneyCardProps) => (
    <Btn
      label={saved ? `Saved. ${saved.name}` : 'Pay'}
      onPress={() => onSaved({ name: 'Metro', queued: false })}
    />
  ),
}))
vi.mock('#/assistant/actions/records/DraftCard', () => ({
  // Drawn only while open is true, so a missing button shows that the card was closed. 45_00 is in
  // paise, which is ₹45.
  DraftCard: ({ open, onSuggest, onDecline }: DraftCardProps) =>
    open && (
      <>
        <Btn label="Take ₹45" onPress={() => onSuggest(45_00)} />
        <Btn label="Decline" onPress={onDecline} />
      </>
    ),
}))

/**
 * Reads entries through the hook, so a patch made by a card comes back to the screen as a new
 * render.
 */
function Talk() {
  const entries = useGuideState('entries')
  return entries.map((entry) => <Entry key={entry.id} entry={entry} />)
}

const showTalk = (talk: GuideTalk) =>
  showScreen(
    <InGuide value={talk}>
      <Talk />
    </InGuide>,
  )

function show(prepared: PreparedAction) {
  const talk = new GuideTalk()
  // The draft must carry the id that add returns: ConfirmCard compares the two to decide whether
  // the card is open.
  const entryId = talk.add({ q: 'Please', reply: replyWith(prepared), via: 'ai' })
  talk.set({ draft: { entryId, prepared } })
  return { talk, user: showTalk(talk) }
}

it('shows several settings under one another; a number means the newest', async () => {
  const talk = new GuideTalk()
  const change = { setting: 'theme', document: null, option: 'mode', value: null } as const
  const reply = onThisPhone('en', { kind: 'change', change, say: 'Choose' })
  // Two entries get the same reply, and the first id is skipped. The count told below must belong
  // to the second, whichever card reports last.
  const [, newest] = [1, 2].map(() => talk.add({ q: 'Dark', reply, via: 'map' }))
  showTalk(talk)
  expect(await screen.findAllByText(/Follow phone/)).toHaveLength(2)
  expect(talk.state.choices).toEqual({ entryId: newest, count: 3 })
})

it('forgets a card that was saved, so that the next question pays nothing more', async () => {
  const { talk, user } = show(EXAMPLE_ACTIONS.pay_supplier)
  await user.click(screen.getByText('Pay'))
  await screen.findByText('Saved. Metro')
  expect(talk.state.draft).toBeNull()
  await screen.findByText('Did this help?')
})

it('says of a card that the same was saved a moment ago', async () => {
  const { talk, user } = show(EXAMPLE_ACTIONS.pay_supplier)
  const again = { ...EXAMPLE_ACTIONS.pay_supplier, said: 'Once more, in other words' }
  // again differs from the first only in said, which the comparison ignores; other also has
  // another amount, ₹7. So once the first is saved, just one of the two warns.
  const other = { ...again, amountPaise: 7_00 }
  for (const prepared of [again, other]) talk.add({ q: 'Please', reply: replyWith(prepared) })
  expect(screen.queryByText(/a moment ago/)).toBeNull()
  await user.click(screen.getAllByText('Pay')[0]!)
  expect(await screen.findAllByText(/The same was saved a moment ago/)).toHaveLength(1)
})

it('tells the next question what was put right on the card', async () => {
  const { talk, user } = show(EXAMPLE_ACTIONS.edit_item)
  await user.click(screen.getByText('Take ₹45'))
  // Taking the price answers its check, and 4500 paise is handed to the next question as '45'.
  expect(talk.state.draft?.prepared.checks).toEqual([])
  expect(pendingOf(talk.state.draft?.prepared)?.fields).toMatchObject({ item: { price: '45' } })
  await user.click(screen.getByText('Decline'))
  expect(talk.state).toMatchObject({ draft: null, entries: [{ declined: true, finished: true }] })
  expect(screen.queryByText('Decline')).toBeNull()
})
