import type { FileFormat } from '#/books/reports/rules/reportTable'
import {
  INSPECTOR_BATCH_HEAD,
  INSPECTOR_BUY_HEAD,
  INSPECTOR_SALE_HEAD,
  inspectorBatchCells,
  inspectorBuyCells,
  inspectorSaleCells,
} from '#/desks/retail/pharmacy/rules/inspectorCells'
import { orDash } from '#/desks/retail/pharmacy/rules/registerCells'
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { tablesFile } from '../reports/tableFile'
import { inspectorPage } from './inspector'
import { pageOf, subtitleOf, writeDay } from './registerFiles'

const dayText = (day: string | null | undefined): string => orDash(writeDay(day))

/** The page of one medicine, with the licence of the shop that hands it over. */
export function inspectorFile(shop: Shop, productId: string, days: Days, format: FileFormat) {
  const { name, salt, maker, schedule, hsnCode, totals, ...rows } = inspectorPage(
    shop,
    productId,
    days,
  )
  const facts = [
    salt,
    maker,
    schedule && `Schedule ${schedule}`,
    hsnCode && `HSN ${hsnCode}`,
    `Bought ${totals.bought} · Sold ${totals.sold} · In stock ${totals.onHand}`,
  ]
  return tablesFile({
    title: name,
    subtitle: subtitleOf(shop, days),
    note: facts.filter(Boolean).join(' · '),
    tables: [
      {
        title: 'Batches',
        head: INSPECTOR_BATCH_HEAD,
        rows: rows.batches.map((row) => inspectorBatchCells(row, dayText)),
      },
      {
        title: 'Bought in this period',
        head: INSPECTOR_BUY_HEAD,
        rows: rows.purchases.map((row) => inspectorBuyCells(row, dayText)),
      },
      {
        title: 'Sold in this period',
        head: INSPECTOR_SALE_HEAD,
        rows: rows.sales.map((row) => inspectorSaleCells(row, dayText)),
      },
    ].map(pageOf),
    format,
  })
}
