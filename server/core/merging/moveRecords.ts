import type { Kind } from '../../frame/kinds'
import { saved, type RecordRow } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { withKept } from './merged'
import { OF_ITSELF } from './keptUnderId'

/** As the preview names them; whatever is rare goes by one name. */
const LABELS: Readonly<Record<string, string>> = {
  invoice: 'Bills',
  payment: 'Payments',
  purchaseBill: 'Purchase bills',
  supplierPayment: 'Payments to suppliers',
  purchaseOrder: 'Purchase orders',
  creditNote: 'Credit notes',
}
const OTHERS = 'Other entries'

interface Move {
  label: string
  count: number
}

/** Every record of the shop that names one of them, of whatever kind. */
const naming = (shop: Shop, ids: readonly string[]) =>
  shop.rows<RecordRow & { kind: Kind }>(
    `SELECT * FROM records
     WHERE business_id = :business AND kind NOT IN (SELECT value FROM json_each(:own))
       AND EXISTS (SELECT 1 FROM json_each(:ids) WHERE instr(data, value) > 0)`,
    { ids: JSON.stringify(ids.map((id) => `"${id}"`)), own: JSON.stringify(OF_ITSELF) },
  )

export function movesOf(shop: Shop, id: string): Move[] {
  const labels = [...Object.values(LABELS), 'Stock entries', OTHERS]
  const counts = new Map(labels.map((label) => [label, 0]))
  const add = (label: string, count: number) => counts.set(label, (counts.get(label) ?? 0) + count)
  for (const { kind } of naming(shop, [id])) add(LABELS[kind] ?? OTHERS, 1)
  const stock = shop.row<{ count: number }>(
    'SELECT count(*) AS count FROM stock_moves WHERE business_id = :business AND product_id = :id',
    { id },
  )
  add('Stock entries', stock?.count ?? 0)
  return [...counts].map(([label, count]) => ({ label, count }))
}

/** Each record is changed, so that phones pull it and their copies follow. */
export function moveRecords(shop: Shop, keptIds: ReadonlyMap<string, string>): void {
  for (const row of naming(shop, [...keptIds.keys()])) {
    const moved = withKept(saved<object>(row), keptIds)
    if (moved && typeof moved === 'object') shop.records(row.kind).replace(row.id, moved)
  }
}
