/*
 * Turns a server's replies about stock into tables: a summary of value and counts, the single
 * items, and the batches by expiry. The readers of replyFields take each figure, so a missing one
 * becomes a blank and a real zero stays zero. Quantities remain texts and are never added up; the
 * total value comes from the reply.
 */
import { type Block, blockOf, blocksOf, dayOr, figureOf, textOr } from './replyFields'
import type { Cell, ReportTable, Translate } from './reportTable'

export function stockTable(
  reply: unknown,
  subtitle: string | undefined,
  tr: Translate,
): ReportTable {
  const all = blockOf(reply)
  // Pairs of label and reply field, in the order of the rows. A new count needs only a new pair.
  const counts: [string, string][] = [
    [tr('Items valued'), 'itemsValued'],
    [tr('No cost recorded'), 'itemsMissingCost'],
    [tr('Negative stock'), 'itemsNegative'],
    [tr('Low stock'), 'lowCount'],
    [tr('Out of stock'), 'outCount'],
    [tr('Near expiry'), 'nearExpiryCount'],
    [tr('Expired'), 'expiredCount'],
  ]
  return {
    title: tr('Stock Summary'),
    subtitle,
    note: tr('Items with no cost recorded are not in the stock value.'),
    columns: [{ label: tr('Item') }, { label: tr('Amount'), money: true }, { label: tr('Count') }],
    rows: [
      [tr('Stock value'), figureOf(all['stockValuePaise']), null],
      ...counts.map(([label, field]): Cell[] => [label, null, figureOf(all[field])]),
    ],
  }
}

export function stockItemsTable(
  reply: unknown,
  subtitle: string | undefined,
  tr: Translate,
): ReportTable {
  const { items, itemsTruncated, stockValuePaise } = blockOf(reply)
  // The server's own total, also when the list is cut short. Summing the rows would miss the items
  // left out.
  const total = figureOf(stockValuePaise)
  return {
    title: tr('Stock Summary - items'),
    subtitle,
    note:
      itemsTruncated === true
        ? tr('Only the first items are listed here. The total covers all of them.')
        : tr(
            'A blank cost means none is recorded for the item. The total is worked out once over all items, so it can differ from the rows by a paisa or two.',
          ),
    columns: [
      ...[tr('Item'), tr('Unit'), tr('Quantity')].map((label) => ({ label })),
      ...[tr('Cost'), tr('Value')].map((label) => ({ label, money: true as const })),
    ],
    rows: blocksOf(items).map((item) => [
      textOr(item['name'], ''),
      textOr(item['unit'], null),
      textOr(item['quantity'], ''),
      figureOf(item['costPaise']),
      figureOf(item['stockValuePaise']),
    ]),
    totals: total === null ? undefined : [tr('Total'), null, null, null, total],
  }
}

/**
 * A batch with no cost gets a dash as text, which cellText shows as it is; a value of 0 stays an
 * amount. Missing days stay null, because a text among them would stop columnLooks from treating
 * the column as numbers.
 */
const batchRow = (batch: Block): Cell[] => [
  textOr(batch['product'], ''),
  textOr(batch['batchNo'], ''),
  dayOr(batch['expDate'], null),
  figureOf(batch['daysLeft']),
  textOr(batch['quantityInStock'], ''),
  figureOf(batch['valuePaise']) ?? '-',
]

/** The batches themselves; only how many there are, where these could not be read. */
export function expiryTable(
  reply: unknown,
  subtitle: string | undefined,
  tr: Translate,
): ReportTable {
  const { batches, nearExpiry, expired } = blockOf(reply)
  const title = tr('Stock Expiry / Near-Expiry')
  // An empty list is still a list: it gives the full table with no rows. The two counts are used
  // only where no list came at all.
  if (!Array.isArray(batches)) {
    return {
      title,
      subtitle,
      columns: [{ label: tr('Item') }, { label: tr('Count') }],
      rows: [
        [tr('Near expiry'), figureOf(nearExpiry)],
        [tr('Expired'), figureOf(expired)],
      ],
    }
  }
  return {
    title,
    subtitle,
    note: tr(
      'Days left is below zero once a batch has expired. Value is at cost; a batch with no cost shows a dash.',
    ),
    columns: [
      ...[tr('Item'), tr('Batch'), tr('Expires'), tr('Days left'), tr('Quantity')].map((label) => ({
        label,
      })),
      { label: tr('Value'), money: true },
    ],
    rows: blocksOf(batches).map(batchRow),
  }
}
