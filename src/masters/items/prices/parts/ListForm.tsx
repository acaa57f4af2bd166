/*
 * Makes a new price list, or renames one when it is given an existing list. What is typed stays in
 * local state until it is saved; the booking hook sends it, tells of a failure and holds the
 * fields and the button while busy. The saved record is handed to onSaved, and leaving with
 * changed text is asked about first.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useBooking } from '#/ui/page/useBooking'
import { createPriceList, type PriceListRecord, updatePriceList } from '../client'

interface ListFormProps {
  /** The list that gets another name; absent for a new one. */
  existing?: PriceListRecord
  onSaved: (list: PriceListRecord) => void
  onLeave: () => void
}

/** Its key keeps a list from being made twice when the first answer was lost. */
export function ListForm({ existing, onSaved, onLeave }: ListFormProps) {
  const [name, setName] = useState(existing?.name ?? '')
  const [description, setDescription] = useState(existing?.description ?? '')
  // Compared untrimmed, so even an added space counts as typed.
  const isTyped = name !== (existing?.name ?? '') || description !== (existing?.description ?? '')
  const doing = tr('change price lists')
  const { busy, problem, book } = useBooking<PriceListRecord>({
    form: `price list ${existing?.id ?? 'new'}`,
    doing,
    tell: (list) => list.name,
  })
  useAskedBack(isTyped, onLeave)

  async function save(): Promise<void> {
    // Trimmed before the check, so a name of spaces alone is refused and nothing is sent.
    const [title, about] = [name.trim(), description.trim()]
    if (!title) {
      alert(tr('Name the list'), tr('For example "Wholesale" or "Hotel rate".'))
      return
    }
    const saved = await book(async (keyed) => {
      if (!existing) {
        // An empty description spreads to nothing, so the field is left out of the request.
        return createPriceList({ name: title, ...(about && { description: about }) }, keyed)
      }
      // An emptied description is sent as emptied.
      const changes = { name: title, description: about || null }
      const { itemCount } = existing
      // Order matters: the answer overrides the old fields, and the old count, put last, overrides
      // the one in the answer.
      return { ...existing, ...(await updatePriceList(existing.id, changes)), itemCount }
    })
    // Without a saved record the form stays open with its text.
    if (saved) onSaved(saved)
  }
  const label = existing ? tr('Save') : tr('Create list')
  return (
    <Card gap={10}>
      <CannotSave form="POST /price-lists" />
      <Input
        placeholder={tr('Name (e.g. Wholesale)')}
        name={tr('Name')}
        maxLength={120}
        value={name}
        onChangeText={setName}
        editable={!busy}
      />
      <Input
        placeholder={tr('Description (optional)')}
        maxLength={500}
        value={description}
        onChangeText={setDescription}
        editable={!busy}
      />
      <Btn label={busy ? tr('Saving…') : label} disabled={busy} onPress={() => void save()} />
      <ErrorNote message={problem} />
    </Card>
  )
}
