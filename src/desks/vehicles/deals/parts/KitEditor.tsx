/*
 * Edits the accessory rows of a vehicle without keeping any state of its own. A change in a row
 * travels up as a partial row, is merged into a copy of the list, and the whole new list goes to
 * the parent's onChange. The parent has to pass that list back as rows for the edit to show.
 */
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { type KitRow, NEW_KIT_ROW } from '../rules/kit'

interface KitEditorProps {
  /**
   * Read only: adding, changing and removing build a new array and leave this one as it was.
   */
  rows: readonly KitRow[]
  onChange: (rows: readonly KitRow[]) => void
}

/** What is fitted to a vehicle before its buyer gets it. */
export function KitEditor({ rows, onChange }: KitEditorProps) {
  // Replaces the row at one position and keeps the others as the same objects. With rows [a, b],
  // put(1, { name: 'Helmet' }) hands on [a, { ...b, name: 'Helmet' }].
  const put = (at: number, changes: Partial<KitRow>) =>
    onChange(rows.map((row, index) => (index === at ? { ...row, ...changes } : row)))
  return (
    <>
      <Section>{tr('Accessories kit')}</Section>
      {rows.map((row, at) => (
        // A row has nothing of its own before it is filled in, and keeps its place.
        <Row
          key={at}
          row={row}
          onChange={(changes) => put(at, changes)}
          onRemove={() => onChange(rows.filter((_, index) => index !== at))}
        />
      ))}
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Add an accessory')}
          onPress={() => onChange([...rows, NEW_KIT_ROW])}
        />
      </BtnRow>
    </>
  )
}

interface RowProps {
  row: KitRow
  /**
   * Takes just the fields that changed; put fills in the rest from the row.
   */
  onChange: (changes: Partial<KitRow>) => void
  onRemove: () => void
}

/**
 * Doesn't know its position, which the callbacks from KitEditor already hold. Chips works with the
 * strings 'yes' and 'no' here, so fitted is turned into one of them and back into a boolean.
 */
function Row({ row, onChange, onRemove }: RowProps) {
  return (
    <>
      <TextBox
        label={tr('Accessory')}
        max={60}
        value={row.name}
        onChange={(name) => onChange({ name })}
      />
      <TextBox
        kind="whole"
        label={tr('Quantity')}
        max={4}
        value={row.qty}
        onChange={(qty) => onChange({ qty })}
      />
      <TextBox
        kind="money"
        label={tr('Price (Rs)')}
        value={row.priceRs}
        onChange={(priceRs) => onChange({ priceRs })}
      />
      <Chips
        options={[
          ['no', tr('Not fitted')],
          ['yes', tr('Fitted')],
        ]}
        value={row.fitted ? 'yes' : 'no'}
        onChange={(answer) => onChange({ fitted: answer === 'yes' })}
      />
      <BtnRow>
        <Btn flex={1} kind="ghost" label={tr('Remove')} onPress={onRemove} />
      </BtnRow>
    </>
  )
}
