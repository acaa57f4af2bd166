/*
 * Takes the name and note of a customer group and either creates it or saves the changes,
 * depending on whether a group was given. The fields start from that group, leaving with changed
 * text goes through useAskedBack, and the saved group is handed to onDone.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Field } from '#/ui/compact/Field'
import { Note } from '#/ui/compact/Note'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useBooking } from '#/ui/page/useBooking'
import { type ContactGroup, createGroup, updateGroup } from '../client'

interface GroupFormProps {
  /** Absent for a new one. */
  group?: ContactGroup
  /**
   * Gets the group as the server answered it, not the text as typed.
   */
  onDone: (group: ContactGroup) => void
  onLeave: () => void
}

export function GroupForm({ group, onDone, onLeave }: GroupFormProps) {
  const [name, setName] = useState(group?.name ?? '')
  const [note, setNote] = useState(group?.description ?? '')
  const { busy, problem, book } = useBooking<ContactGroup>({
    form: `customer group ${group?.id ?? 'new'}`,
    doing: group ? tr('rename groups') : tr('create groups'),
    tell: (made) => made.name,
  })
  // A missing note counts as empty, so a form nobody touched is unchanged. The text is compared
  // untrimmed: even one added space is a change.
  useAskedBack(name !== (group?.name ?? '') || note !== (group?.description ?? ''), onLeave)

  // A name typed as " Hotels " is sent as "Hotels", and a note of nothing but spaces is sent as
  // null.
  const save = async () => {
    // An emptied note is sent as emptied.
    const text = { name: name.trim(), description: note.trim() || null }
    const saved = await book(
      (keyed) => (group ? updateGroup(group.id, text, keyed) : createGroup(text, keyed)),
      { replaces: group !== undefined },
    )
    // On a refusal the form stays open with what was typed.
    if (saved) onDone(saved)
  }
  return (
    <Card style={{ marginBottom: 14 }}>
      <CannotSave form="POST /contact-groups" />
      <Field
        label={tr('Group name')}
        placeholder={tr('Wholesale customers')}
        autoCapitalize="words"
        maxLength={120}
        value={name}
        onChangeText={setName}
      />
      <Field
        label={tr('Note (optional)')}
        placeholder={tr('Gets trade prices')}
        maxLength={500}
        value={note}
        onChangeText={setNote}
      />
      {problem ? <Note tone="danger">{problem}</Note> : null}
      <Btn
        label={group ? tr('Save') : tr('Create group')}
        busy={busy}
        disabled={name.trim() === ''}
        onPress={() => void save()}
      />
    </Card>
  )
}
