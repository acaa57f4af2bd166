/*
 * Draws the boxes that a new entry and an entry on a holding have in common, and picks them by the
 * kind of move.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { TextBox } from '#/desks/kit/TextBox'
import type { DeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { DEPOSIT_WORDS, type HELD_MOVE } from '../rules/boxes'
import { type MoveKind, movesMoney } from '../rules/move'

/**
 * The kind is left out because the two forms offer different choices of it; each draws that box
 * itself.
 */
type Shared = Omit<typeof HELD_MOVE, 'kind'>

/** What is asked of every entry, by its kind. */
export function MoveBoxes({ form, kind }: { form: DeskForm<Shared>; kind: MoveKind }) {
  // Undefined for an exchange, which therefore shows no deposit box.
  const deposit = DEPOSIT_WORDS[kind]
  return (
    <>
      <Boxes of={form} names={['qty']} />
      {deposit && <TextBox {...form.of('depositPaise')} label={tr(deposit)} />}
      {movesMoney(kind) && <Boxes of={form} names={['source']} />}
      {kind === 'KEEP' && <Boxes of={form} names={['keepAs']} />}
      {kind === 'EXCHANGE' && <Boxes of={form} names={['billRef']} />}
      <Boxes of={form} names={['note']} />
    </>
  )
}
