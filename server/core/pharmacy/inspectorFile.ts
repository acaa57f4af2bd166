import type { FileFormat } from '../../../src/books/reports/rules/reportTable'
import {
  INSPECTOR_BATCH_HEAD,
  INSPECTOR_BUY_HEAD,
  INSPECTOR_SALE_HEAD,
  inspectorBatchCells,
  inspectorBuyCells,
  inspectorSaleCells,
} from '../../../src/desks/retail/pharmacy/rules/inspectorCells'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { businessOf } from '../business'
import { tablesFile } from '../reports/tableFile'
import { inspectorPage } from './inspector'

const dayText = (day: string | null | undefined): string =>
  day ? day.split('-').toReversed().join('-') : '—'

const columnsOf = (head: readonly string[]) => head.map((label) => ({ label }))

/** The page of one medicine, with the licence of the shop that hands it over. */
export function inspectorFile(shop: Shop, productId: string, days: Days, format: FileFormat) {
  const { name, salt, maker, schedule, hsnCode, totals, ...rows } = inspectorPage(
    shop,
    productId,
    days,
  )
  const { tradeName, legalName, drugLicenseNumber: licence } = businessOf(shop)
  const facts = [
    ...[salt, maker, schedule && `Schedule ${schedule}`, hsnCode && `HSN ${hsnCode}`],
    `Bought ${totals.bought} · Sold ${totals.sold} · In stock ${totals.onHand}`,
  ]
  return tablesFile({
    title: name,
    subtitle: [
      ...[tradeName || legalName, licence && `Drug licence ${licence}`],
      `${dayText(days.from)} to ${dayText(days.to)}`,
    ]
      .filter(Boolean)
      .join(' · '),
    note: facts.filter(Boolean).join(' · '),
    tables: [
      {
        ...{ title: 'Batches', columns: columnsOf(INSPECTOR_BATCH_HEAD) },
        rows: rows.batches.map((row) => inspectorBatchCells(row, dayText)),
      },
      {
        ...{ title: 'Bought in this period', columns: columnsOf(INSPECTOR_BUY_HEAD) },
        rows: rows.purchases.map((row) => inspectorBuyCells(row, dayText)),
      },
      {
        ...{ title: 'Sold in this period', columns: columnsOf(INSPECTOR_SALE_HEAD) },
        rows: rows.sales.map((row) => inspectorSaleCells(row, dayText)),
      },
    ],
    format,
  })
}
