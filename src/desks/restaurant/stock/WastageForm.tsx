/*
 * Records stock that was thrown away, with its kind, an optional note and the items. The rows come
 * from the parent and join the form's fields on sending. The saved entry is then shown back, with
 * a tax warning where it carries itcReview.
 */
import { useState } from 'react'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { choice, words } from '#/desks/kit/rules/fields'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf, trk } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Note } from '#/ui/page/Note'
import { recordWastage } from '../client'
import { useKnownItems } from '../parts/useItems'
import type { WastageKind } from '../rules/wastage'
import type { WastageEntry } from '../types/stock'
import { StockLines } from './StockLines'
import type { StockRows } from './useStockRows'

const WASTAGE = {
  kind: choice<WastageKind>(
    '',
    [
      ['COOKED_DISH', trk('A cooked dish (sent back or not wanted)')],
      ['SPOILED', trk('Spoiled')],
      ['SPILLED', trk('Spilled or broken')],
      ['EXPIRED', trk('Past its date')],
      ['OTHER', trk('Something else')],
    ],
    'COOKED_DISH',
  ),
  note: words(trk('Note'), 300),
}

/**
 * Puts goods on one line: Rice 2 and Oil 1.5 become "Rice 2, Oil 1.5", and an empty list gives an
 * empty text. ChallanForm uses it too.
 */
export const listed = (items: readonly { name: string; quantity: string }[]): string =>
  items.map(({ name, quantity }) => `${name} ${quantity}`).join(', ')

/** What was thrown away. */
export function WastageForm({ rows, setRows, problem, lines }: StockRows) {
  // Unfiltered, unlike the challan's list, since a cooked dish can be thrown away as well.
  const products = useKnownItems()
  const [entry, setEntry] = useState<WastageEntry | null>(null)
  const form = useDeskForm({
    sends: 'POST /restaurant/wastage',
    record: 'new',
    fields: WASTAGE,
    keeps: ['kind'],
    doing: tr('record wastage'),
    // The rows lie outside the form's fields, so this is how a fault in them reaches the form.
    check: () => problem,
    // A note left undefined goes out as an explicit null.
    send: ({ kind, note = null }, keyed) => {
      // Takes away the previous result and its tax warning before the new attempt, which may fail.
      setEntry(null)
      return recordWastage({ kind, note, lines }, keyed)
    },
    tell: ({ items }) => listed(items),
    onSaved: (saved) => {
      // Empties the rows so that a second press does not record the same loss again.
      setRows([])
      setEntry(saved)
    },
  })
  return (
    <>
      <Body>
        {tr(
          'Stock thrown away. For a cooked dish its recipe’s ingredients leave stock; a dish never goes back into stock.',
        )}
      </Body>
      <Boxes of={form} names={['kind']} />
      <StockLines rows={rows} setRows={setRows} products={products} />
      <Boxes of={form} names={['note']} />
      <FormFoot form={form} label={tr('Record wastage')} />
      {entry && <Body strong>{trf('Wastage recorded: {0}', listed(entry.items))}</Body>}
      {entry?.itcReview && (
        <Note tone="warning">
          {tr(
            'This shop takes input tax credit. Credit on goods thrown away has to be reversed: show this entry to your CA.',
          )}
        </Note>
      )}
    </>
  )
}
