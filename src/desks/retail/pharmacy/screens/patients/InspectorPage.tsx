/*
 * Builds the page on one medicine: its details and totals, its batches, and what was bought and
 * sold in the chosen period. The product and the period together drive both the load on screen and
 * the export, so the two cover the same range. Each record is turned into a row of text cells by a
 * rule function, and the page only places those cells into lines.
 */
import type { ReactNode } from 'react'
import { tr, trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { useLoad } from '#/ui/page/useLoad'
import { Line } from '#/desks/kit/Line'
import { Answer } from '#/desks/kit/Answer'
import { usePeriod } from '#/desks/kit/usePeriod'
import {
  exportInspector,
  getInspector,
  type InspectorAnswer,
} from '#/desks/retail/pharmacy/care/client'
import { ExportRow } from '#/desks/kit/ExportRow'
import { there } from '#/desks/retail/pharmacy/parts/there'
import {
  inspectorBatchCells,
  inspectorBuyCells,
  inspectorSaleCells,
} from '#/desks/retail/pharmacy/rules/inspectorCells'

/**
 * Returns false for a cell that there() rejects, so that the word 'Batch' never stands without a
 * number behind it.
 */
const batchWords = (cell: string): string | false => there(cell) && `${tr('Batch')} ${cell}`

/** All that a drug inspector asks of one medicine. */
export function InspectorPage({ productId }: { productId: string }) {
  const { range, key, picker } = usePeriod()
  // Nothing is loaded until there is a range, and the export is disabled for the same time. A
  // change of product or period loads again.
  const load = useLoad(range && (() => getInspector(productId, range)), [productId, key])
  return (
    <>
      <Body strong>{tr('Inspector page')}</Body>
      {picker}
      <ExportRow
        name="drug-inspector"
        disabled={!range}
        get={(format) => exportInspector(productId, range ?? {}, format)}
      />
      <Answer load={load}>{(page) => <Page page={page} />}</Answer>
    </>
  )
}

/**
 * Draws an answer that has already arrived, so it needs no loading or empty state for the page as
 * a whole. Each of the three lists has its own words for being empty.
 */
function Page({ page }: { page: InspectorAnswer }) {
  const { name, salt, maker, schedule, hsnCode, totals, batches, purchases, sales } = page
  return (
    <>
      <Card>
        <Body strong>{name}</Body>
        <Body dim>
          {dotted([
            salt,
            maker,
            schedule && trf('Schedule {0}', schedule),
            hsnCode && `${tr('HSN')} ${hsnCode}`,
            trf('Bought {0} · Sold {1} · In stock {2}', totals.bought, totals.sold, totals.onHand),
          ])}
        </Body>
      </Card>
      <Rows title={tr('Batches')} none={tr('No batch is kept for this medicine.')}>
        {batches.map((row, at) => {
          // Cells are taken by position. This order must match the one that inspectorBatchCells
          // gives, or a value would land under the wrong words. The same holds for the purchases
          // and sales below.
          const [batch, expiry, inStock, supplier, billNo, boughtOn] = inspectorBatchCells(
            row,
            shortDate,
          )
          return (
            <Line
              key={at}
              title={`${tr('Batch')} ${batch} · ${tr('Expiry')} ${expiry}`}
              sub={dotted([there(supplier), there(billNo), there(boughtOn)])}
              right={inStock}
            />
          )
        })}
      </Rows>
      <Rows title={tr('Bought in this period')} none={tr('Nothing was bought in this period.')}>
        {purchases.map((row, at) => {
          // Free goods are written behind the bought ones: a quantity of 10 with 2 free reads '10
          // + 2'. An empty free cell leaves the quantity alone.
          const [date, supplier, licence, billNo, batch, expiry, quantity, free] =
            inspectorBuyCells(row, shortDate)
          return (
            <Line
              key={at}
              title={`${date} · ${supplier}`}
              sub={dotted([there(licence), there(billNo), batchWords(batch), there(expiry)])}
              right={free ? `${quantity} + ${free}` : quantity}
            />
          )
        })}
      </Rows>
      <Rows title={tr('Sold in this period')} none={tr('Nothing was sold in this period.')}>
        {sales.map((row, at) => {
          // Date and patient make the title as they come, while bill number, doctor and batch pass
          // through there() first.
          const [date, billNo, patient, doctor, batch, quantity] = inspectorSaleCells(
            row,
            shortDate,
          )
          return (
            <Line
              key={at}
              title={`${date} · ${patient}`}
              sub={dotted([there(billNo), there(doctor), batchWords(batch)])}
              right={quantity}
            />
          )
        })}
      </Rows>
    </>
  )
}

interface RowsProps {
  title: string
  none: string
  /**
   * An array, because Rows tests its length to choose between the lines and the words for none.
   * Callers therefore pass the result of one map as the only child.
   */
  children: readonly ReactNode[]
}

const Rows = ({ title, none, children }: RowsProps) => (
  <Card>
    <Body strong>{title}</Body>
    {children.length === 0 ? <Body>{none}</Body> : children}
  </Card>
)
