/*
 * Edits one custom box, new or existing, and sends the result to the server. The inputs live in
 * local state seeded from field; saveBox and the confirmed delete both go through run, which books
 * the request, closes the editor and starts a sync. A booking that fails leaves the editor open
 * with what was typed. Saving and deleting need a connection, Cancel does not.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import type { CustomFieldDef } from '#/store/records/CustomFieldDef'
import { syncNow } from '#/store/sync/syncNow'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { Note } from '#/ui/compact/Note'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import { useBooking } from '#/ui/page/useBooking'
import { createField, deleteField, type FieldEntity, type FieldType, updateField } from '../client'

interface FieldEditorProps {
  entity: FieldEntity
  /** Null for a new box. */
  field: CustomFieldDef | null
  online: boolean
  onClose: () => void
}

const TYPES: readonly FieldType[] = ['TEXT', 'NUMBER', 'DATE']

export function FieldEditor({ entity, field, online, onClose }: FieldEditorProps) {
  const [label, setLabel] = useState(field?.label ?? '')
  // The find narrows the stored type to one that the chips offer; a new box, or a type outside
  // TYPES, starts as TEXT.
  const [fieldType, setFieldType] = useState<FieldType>(
    TYPES.find((type) => type === field?.fieldType) ?? 'TEXT',
  )
  const [printOnBill, setPrintOnBill] = useState(field?.printOnBill ?? false)
  // The form name tells the boxes apart: “box 7” for the one with id 7, “box new ITEM” for a new
  // item box.
  const { busy, problem, book } = useBooking({
    form: `box ${field?.id ?? `new ${entity}`}`,
    doing: tr('change extra details'),
  })

  // The step tells saving from deleting, and replaces is true just for a box that already exists.
  // Both changes hand on the keyed value that book gives them.
  const run = async (step: string, change: (keyed: Keyed) => Promise<unknown>) => {
    if (!(await book(change, { step, replaces: field !== null }))) return
    onClose()
    // Not awaited: the editor is closed by now, and the list, which is read from the phone's
    // database, catches up when the change arrives there.
    void syncNow()
  }
  const saveBox = () => {
    // “ Shelf ” is sent as “Shelf”. A name made of spaces does not get here, since Save is
    // disabled while the trimmed label is empty.
    const typed = label.trim()
    void run('save', (keyed) =>
      field
        ? updateField(field.id, { label: typed, fieldType, printOnBill }, keyed)
        : createField(entity, typed, fieldType, printOnBill, keyed),
    )
  }
  // This only asks. The request starts from the onPress of “Delete”; “Keep it” has no handler and
  // so changes nothing.
  const askDelete = (box: CustomFieldDef) =>
    alert(
      trf('Delete {0}?', box.label),
      tr(
        'The box leaves every form. Values already typed stay in your books but are no longer shown.',
      ),
      [
        { text: tr('Keep it'), style: 'cancel' },
        {
          text: tr('Delete'),
          style: 'destructive',
          onPress: () => void run('delete', (keyed) => deleteField(box.id, keyed)),
        },
      ],
    )
  return (
    <Card style={{ marginBottom: 14 }}>
      <CannotSave form="POST /custom-fields" />
      <Field
        label={tr('Name of the box')}
        placeholder={
          entity === 'ITEM' ? tr('Brand, size, shelf…') : tr('Birthday, area, salesman…')
        }
        maxLength={40}
        value={label}
        onChangeText={setLabel}
      />
      <FieldLabel>{tr('What goes in it')}</FieldLabel>
      <Chips
        label={tr('What goes in it')}
        items={[
          { key: 'TEXT', label: tr('Text') },
          { key: 'NUMBER', label: tr('Number') },
          { key: 'DATE', label: tr('Date') },
        ]}
        value={fieldType}
        onChange={setFieldType}
      />
      <SwitchRow
        first
        label={tr('Print on bill')}
        sub={tr('Shown on the printed bill when it has a value.')}
        value={printOnBill}
        onChange={setPrintOnBill}
      />
      {problem ? <Note tone="danger">{problem}</Note> : null}
      <Btn
        label={tr('Save')}
        busy={busy}
        disabled={!online || !label.trim()}
        onPress={saveBox}
        style={{ marginVertical: 8 }}
      />
      {field && (
        <Btn
          label={tr('Delete')}
          kind="danger"
          disabled={!online || busy}
          onPress={() => askDelete(field)}
          style={{ marginBottom: 8 }}
        />
      )}
      <Btn label={tr('Cancel')} kind="ghost" onPress={onClose} />
    </Card>
  )
}
