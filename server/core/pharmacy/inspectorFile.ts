/*
 * Lays out what `inspectorPage` gathers for one medicine as a file with three tables: batches,
 * purchases and sales. The single facts are joined into the note above them, the tables go through
 * `pageOf` with the language asked for, and `tablesFile` builds the result in the format asked
 * for.
 */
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
import type { AskedFile } from '../reports/askedFile'
import { tablesFile } from '../reports/tableFile'
import { inspectorPage } from './inspector'
import { pageOf, subtitleOf, writeDay } from './registerFiles'

/**
 * Given to the cells of all three tables, so that days are written alike and a missing one goes
 * through `orDash`.
 */
const dayText = (day: string | null | undefined): string => orDash(writeDay(day))

/** The page of one medicine, with the licence of the shop that hands it over. */
export function inspectorFile(shop: Shop, productId: string, asked: AskedFile) {
  const { trf } = asked.language
  // What is left in `rows` are the three lists: `batches`, `purchases` and `sales`.
  const { name, salt, maker, schedule, hsnCode, totals, ...rows } = inspectorPage(
    shop,
    productId,
    asked.days,
  )
  // A fact that is missing leaves an empty value here, which `filter(Boolean)` drops before the
  // join, so no separator stands alone. With only a salt and a code the note has three parts: the
  // salt, the HSN and the totals.
  const facts = [
    salt,
    maker,
    schedule && trf('Schedule {0}', schedule),
    hsnCode && `HSN ${hsnCode}`,
    trf('Bought {0} · Sold {1} · In stock {2}', totals.bought, totals.sold, totals.onHand),
  ]
  return tablesFile({
    title: name,
    subtitle: subtitleOf(shop, asked),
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
    ].map(pageOf(asked.language)),
    format: asked.format,
  })
}
