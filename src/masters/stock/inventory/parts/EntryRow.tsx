/*
 * Draws an entry of the inventory list, whichever tab it comes from. The tag on the entry picks
 * the branch, and headings become labels while the other kinds are turned into texts and tones for
 * the shared list row. Stock rows and plain items can be opened, each through its own callback;
 * headings and batches cannot. Position flags come from the list, as an entry does not know its
 * neighbours.
 */
import { memo } from 'react'
import { formatPaise, qtyText } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { Label } from '#/ui/compact/Label'
import { dateText } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import type { ExpiringBatch, StockRow, StockViewItem } from '#/masters/stock/client'
import { daysLeft } from '#/masters/stock/rules/daysLeft'
import { expiryWords } from '#/masters/stock/rules/dayWords'
import { packsLine } from '../packsLine'
import { isShort, leftWords } from '../rules/stockText'
import { ListRow } from './ListRow'

/** What stands in the list of a tab. */
export type Entry =
  | { is: 'stock'; id: string; row: StockRow; isLow: boolean }
  | { is: 'item'; id: string; item: StockViewItem; view: 'out' | 'negative' }
  | { is: 'heading'; id: string; text: string }
  | { is: 'batch'; id: string; batch: ExpiringBatch; isExpired: boolean }

interface EntryRowProps {
  entry: Entry
  isFirst: boolean
  isLast: boolean
  /** What this phone knows of the item. */
  known: Product | undefined
  /**
   * Passed on to packsLine for the line under the quantity.
   */
  hasStrips: boolean
  today: string
  onOpen: (row: StockRow) => void
  onOpenItem: (item: StockViewItem) => void
}

/**
 * memo skips a render while the props are the same by identity. Callers should therefore keep the
 * entries and both callbacks stable, or the rows are drawn again each time the list is.
 */
export const EntryRow = memo(function EntryRow(props: EntryRowProps) {
  const { entry, isFirst, isLast, onOpenItem } = props
  // Testing the tag narrows the type, so the fields of that kind can be spread flat into the props
  // of its row. A field name shared by an entry and EntryRowProps would let the entry win, since
  // it is spread last.
  switch (entry.is) {
    case 'heading':
      return <Label>{entry.text}</Label>
    case 'stock':
      return <InStock {...props} {...entry} />
    case 'item': {
      const { item, view } = entry
      return (
        <ListRow
          name={item.name}
          facts={dotted([item.sku, item.unit])}
          value={view === 'out' ? tr('None left') : tr('Below zero')}
          valueTone={view === 'out' ? 'warning' : 'danger'}
          isFirst={isFirst}
          isLast={isLast}
          onPress={() => onOpenItem(item)}
        />
      )
    }
    case 'batch':
      return <ExpiryRowView {...props} {...entry} />
  }
})

/**
 * The common props plus the fields of one kind of entry: for 'batch' these are batch and
 * isExpired, for 'stock' row and isLow.
 */
type RowProps<Is extends Entry['is']> = EntryRowProps & Extract<Entry, { is: Is }>

/**
 * Below zero outranks running low: "-3" is shown as short and in danger even when isLow is set.
 * Without a known product there is no unit and no packs line, but the quantity still stands.
 */
function InStock({ row, isLow, isFirst, isLast, known, hasStrips, onOpen }: RowProps<'stock'>) {
  const { product, quantityOnHand, reorderLevel } = row
  // The level is text, so "0" counts as a level that was set, and null or an empty text as none.
  const level = reorderLevel
    ? trf('reorder at {0}', qtyText(reorderLevel))
    : tr('no reorder level set')
  const short = isShort(quantityOnHand)
  return (
    <ListRow
      name={product.name}
      facts={dotted([product.sku, level, product.isActive === false && tr('no longer sold')])}
      value={leftWords(quantityOnHand, known?.unit)}
      valueTone={short ? 'danger' : isLow ? 'warning' : 'plain'}
      below={known && packsLine(quantityOnHand, known, hasStrips)}
      isFirst={isFirst}
      isLast={isLast}
      onPress={() => onOpen(row)}
    />
  )
}

/**
 * Gets no onPress, which makes the row inert. Without a batch number the date stands alone. The
 * value is compared with null, so a value of 0 paise is still written out, and null or undefined
 * leaves the line off.
 */
function ExpiryRowView({ batch, isExpired, isFirst, isLast, today }: RowProps<'batch'>) {
  const { product, batchNo, expDate, quantityInStock, valuePaise } = batch
  const day = dateText(expDate, getLang(), { yy: true })
  return (
    <ListRow
      name={product}
      facts={dotted([
        batchNo ? trf('Batch {0} · {1}', batchNo, day) : day,
        expiryWords(daysLeft(expDate, today) ?? 0),
      ])}
      factsTone={isExpired ? 'danger' : 'warning'}
      value={qtyText(quantityInStock)}
      below={valuePaise == null ? undefined : formatPaise(valuePaise)}
      isFirst={isFirst}
      isLast={isLast}
    />
  )
}
