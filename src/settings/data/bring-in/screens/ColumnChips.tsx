/*
 * Lets the user match the columns of a chosen file to the fields of an item or a customer, with
 * one row of chips for each field. The list in view decides which column map is shown and which
 * setter gets the changed copy. Both maps are held by the work object, so a tap goes up through
 * onChange and comes back as a new map.
 */
import { View } from 'react-native'
import { tr, trk } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import {
  type ColumnMap,
  CUSTOMER_COLUMNS,
  type CustomerColumn,
  ITEM_COLUMNS,
  type ItemColumn,
} from '../rules/profiles'
import type { BringIn } from '../useBringIn'

/**
 * The texts are only marked here and are translated when a row of chips renders. The Record type
 * makes a new column without a label a type error.
 */
const LABELS: Readonly<Record<ItemColumn | CustomerColumn, string>> = {
  name: trk('Name'),
  hsn: trk('HSN code'),
  price: trk('Selling price'),
  gst: trk('GST rate'),
  unit: trk('Unit'),
  pack: trk('Pack size'),
  size: trk('Size'),
  colour: trk('Colour'),
  stock: trk('Opening stock'),
  phone: trk('Phone'),
  gstin: trk('GSTIN'),
}

/** Which column of the file is which field. */
export function ColumnChips({ work }: { work: BringIn }) {
  const { file, list, done } = work
  if (!file) return null
  // Both lists label their chips from the first row of file.items. Without such a row only the
  // "not in file" chip is left.
  const shared = { heading: file.items[0] ?? [], disabled: done !== null }
  return (
    <Card>
      <Body strong>{tr('Columns in your file')}</Body>
      {list === 'items'
        ? ITEM_COLUMNS.filter((field) => field !== 'pack' || work.hasPackSizes).map((field) => (
            <FieldChips
              key={field}
              {...shared}
              field={field}
              map={file.itemColumns}
              onChange={work.setItemColumns}
            />
          ))
        : CUSTOMER_COLUMNS.map((field) => (
            <FieldChips
              key={field}
              {...shared}
              field={field}
              map={file.customerColumns}
              onChange={work.setCustomerColumns}
            />
          ))}
    </Card>
  )
}

interface FieldChipsProps<Field extends ItemColumn | CustomerColumn> {
  field: Field
  heading: readonly string[]
  map: ColumnMap<Field>
  onChange: (map: ColumnMap<Field>) => void
  disabled: boolean
}

function FieldChips<Field extends ItemColumn | CustomerColumn>({
  field,
  heading,
  map,
  onChange,
  disabled,
}: FieldChipsProps<Field>) {
  const choose = (at: number | undefined) => {
    // The key is taken out, not set to undefined. With { name: 0, price: 2 }, column 3 for price
    // gives { name: 0, price: 3 }, and "not in file" gives { name: 0 }. Column 0 is a real choice,
    // so the next line compares with undefined instead of testing for truth.
    const { [field]: _old, ...others } = map
    onChange((at === undefined ? others : { ...others, [field]: at }) as ColumnMap<Field>)
  }
  return (
    <View style={{ marginTop: 12 }}>
      <Body>{tr(LABELS[field])}</Body>
      <Chips>
        <Chip
          label={tr('not in file')}
          active={map[field] === undefined}
          disabled={disabled}
          onPress={() => choose(undefined)}
        />
        {heading.map((cell, at) => (
          <Chip
            // A heading may stand there twice.
            key={`${at}${cell}`}
            label={cell.trim() || `column ${at + 1}`}
            active={map[field] === at}
            disabled={disabled}
            onPress={() => choose(at)}
          />
        ))}
      </Chips>
    </View>
  )
}
