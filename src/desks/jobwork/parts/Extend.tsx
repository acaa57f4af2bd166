/*
 * Lets the day by which goods must be back be moved, in two steps: a quiet button first, then a
 * form under a warning. Extend keeps only whether the form is open, while ExtendForm holds the
 * values, checks them and sends them through extendJwDue.
 */
import { useState } from 'react'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { CloseForm } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Words } from '#/ui/Words'
import { extendJwDue } from '../client'
import { NEW_DUE_DAY } from '../rules/boxes'

/** The law's day stands, unless the Commissioner has moved it. */
export function Extend({ id, dueOn }: { id: string; dueOn: string }) {
  const [isOpen, setOpen] = useState(false)
  if (!isOpen) {
    return (
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Move the due day (owner or admin)')}
          onPress={() => setOpen(true)}
        />
      </BtnRow>
    )
  }
  // Closing is handed down twice: through CloseForm to what is inside it, and as onClose for the
  // Not now button. Both set the same state, which takes the whole form off the screen.
  return (
    <CloseForm value={() => setOpen(false)}>
      <Card gap={4}>
        <ExtendForm id={id} dueOn={dueOn} onClose={() => setOpen(false)} />
      </Card>
    </CloseForm>
  )
}

interface ExtendFormProps {
  id: string
  dueOn: string
  onClose: () => void
}

function ExtendForm({ id, dueOn, onClose }: ExtendFormProps) {
  const form = useDeskForm({
    sends: `POST /manufacturing/jobwork/${id}/extend`,
    fields: NEW_DUE_DAY,
    doing: tr('move the due day'),
    // Days are compared as text, which gives calendar order because they are written year first.
    // If the old day is 2026-03-31, that same day is refused and 2026-04-01 passes. A null day is
    // not judged here, as the field itself is marked as needed.
    check: ({ newDueOn }) =>
      newDueOn !== null && newDueOn <= dueOn
        ? tr('The new day has to be later than the old one.')
        : null,
    send: (move, keyed) => extendJwDue(id, move, keyed),
  })
  return (
    <>
      <Words tone="warning">
        {tr(
          'This breaks the one-year / three-year limit for goods to come back (CGST Act s.143). Only the Commissioner can extend it by law. You are responsible, and your CA will see this.',
        )}
      </Words>
      <Boxes of={form} names={['newDueOn', 'reason']} />
      <FormFoot form={form} kind="ghost" label={tr('Move the due day')}>
        <Btn kind="ghost" label={tr('Not now')} disabled={form.busy} onPress={onClose} />
      </FormFoot>
    </>
  )
}
