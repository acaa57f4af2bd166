/*
 * Edits the materials a job uses up, each a product with a typed quantity. The caller owns the
 * rows: adding, typing and removing each build a new array for `onChange`, and only the open state
 * of the picker is kept here.
 */
import { useState } from 'react'
import { quantity as quantityBox } from '#/desks/kit/rules/fields'
import { TextBox } from '#/desks/kit/TextBox'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { ProductPicker } from '#/sell/bill/parts/ProductPicker'
import type { Product } from '#/store/records/Product'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import type { MaterialRow } from '../rules/materials'

interface MaterialsBoxProps {
  rows: readonly MaterialRow[]
  onChange: (rows: readonly MaterialRow[]) => void
  disabled: boolean
}

/**
 * One field definition serves all rows; `OneMaterial` gives the label from the row's name.
 */
const QUANTITY = quantityBox('')

/** Paper and ink that a job uses up: they leave the stock when it is saved. */
export function MaterialsBox({ rows, onChange, disabled }: MaterialsBoxProps) {
  const [isPicking, setPicking] = useState(false)
  const pick = ({ serverId, name }: Product) => {
    setPicking(false)
    // A row refers to its product by server id, so a product without one cannot be added. The
    // picker is closed by then and the rows stay as they were.
    if (!serverId) {
      return alert(
        tr('Sync first'),
        tr('This item has not reached the server yet. Open Sync, then try again.'),
      )
    }
    // One more than the highest key, not the row count. With keys 1, 2 and 3 and row 2 removed,
    // the next is 4; counting would give 3 again, and typing in one row would change both. The 0
    // makes the first key 1, as `Math.max` of nothing is -Infinity.
    const key = Math.max(0, ...rows.map((row) => row.key)) + 1
    // Picking the same product again adds a second row, told apart by its key.
    onChange([...rows, { key, productId: serverId, name, quantity: '' }])
  }
  return (
    <>
      <Section>{tr('PAPER AND INK USED')}</Section>
      <Card gap={8}>
        <Words>
          {tr(
            'Taken out of your stock when you save. It is not billed — put what the customer pays for in Parts & labour.',
          )}
        </Words>
        {rows.map((row) => (
          <OneMaterial
            key={row.key}
            row={row}
            disabled={disabled}
            onChange={(quantity) =>
              onChange(rows.map((one) => (one.key === row.key ? { ...one, quantity } : one)))
            }
            onRemove={() => onChange(rows.filter(({ key }) => key !== row.key))}
          />
        ))}
        <Btn
          kind="ghost"
          label={tr('Add paper or ink…')}
          disabled={disabled}
          onPress={() => setPicking(true)}
        />
      </Card>
      <ProductPicker
        visible={isPicking}
        onClose={() => setPicking(false)}
        onPick={pick}
        forSale={false}
      />
    </>
  )
}

interface OneMaterialProps {
  row: MaterialRow
  disabled: boolean
  /**
   * Gives the text as typed; nothing here turns it into a number.
   */
  onChange: (quantity: string) => void
  onRemove: () => void
}

function OneMaterial({ row, disabled, onChange, onRemove }: OneMaterialProps) {
  const name = row.name || tr('Item')
  return (
    <>
      <TextBox
        field={QUANTITY}
        label={name}
        example={trf('How much {0} was used', name)}
        value={row.quantity}
        onChange={onChange}
      />
      <Btn kind="ghost" label={trf('Remove {0}', name)} disabled={disabled} onPress={onRemove} />
    </>
  )
}
