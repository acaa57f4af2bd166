/*
 * The quantity parts of the summary report: arrivals by day, sales by buyer and sales by produce.
 * It also defines the props that the money parts share. Every part is drawn from the report it is
 * given and holds no state; a tap on a buyer or a produce calls onOnly, and narrowing the report
 * is left to the caller.
 */
import type { ReportTable } from '#/books/reports/rules/reportTable'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { Lines } from '#/desks/kit/Lines'
import type { MandiReportFigures, WeightTotals } from '#/desks/mandi/types/reports'
import { qtyShown } from '#/desks/mandi/rules/quantities'
import { bagCount, lotCount, saleCount } from '#/desks/mandi/rules/counts'
import type { FilterChoice } from './filters'
import { SummaryPart } from './SummaryPart'

export interface PartProps {
  report: MandiReportFigures
  /**
   * Undefined is allowed, so a part can be drawn without a table to go with it.
   */
  table: ReportTable | undefined
}

/** Narrows the whole report to one party or produce. */
export interface OnlyProps extends PartProps {
  onOnly: (choice: FilterChoice) => void
}

/** Lots that were counted in boxes stand beside those that were weighed. */
function weightShown({
  weightKg,
  weightQtl,
  otherUnits = [],
}: Pick<WeightTotals, 'weightKg' | 'weightQtl' | 'otherUnits'>): string {
  // False when nothing was weighed, which the filter below drops. The test is for null, so a
  // weight of zero is still shown.
  const weighed =
    weightKg !== null &&
    `${qtyShown(weightQtl ?? '')} ${tr('quintals')} (${qtyShown(weightKg)} ${tr('kg')})`
  // Quantities in other units are listed one by one and never added to the weight, as boxes and
  // kilograms have no common sum.
  const others = otherUnits.map(({ quantity, unit }) => `${qtyShown(quantity)} ${unit}`)
  // For 250 kg given as 2.5 quintals, plus 12 of unit BOX, the English text is 2.5 quintals (250
  // kg) + 12 BOX. With neither a weight nor other units the result is an empty string.
  return [weighed, ...others].filter(Boolean).join(' + ')
}

export function ArrivalsPart({ report: { arrivals, arrivalTotals }, table }: PartProps) {
  // Day rows and the total row share this label, so both read as name, lots, bags in that order.
  const counted = (name: string, { lots, bags }: { lots: number; bags: number }) =>
    [name, lotCount(lots), bagCount(bags)].join(' · ')
  // A day can appear once per unit, so the row key joins day and unit; the day alone would repeat.
  // The total row depends on arrivalTotals being there, not on the number of rows.
  return (
    <SummaryPart
      title={tr('Arrivals')}
      table={table}
      none={arrivals.length === 0 && tr('No arrivals in this period.')}
    >
      <Card gap={8}>
        {arrivals.map((one) => (
          <KV
            key={`${one.day} ${one.unit}`}
            label={counted(fmtDay(one.day), one)}
            value={`${qtyShown(one.netQty)} ${one.unit}`}
          />
        ))}
        {arrivalTotals && (
          <KV
            label={counted(tr('Total'), arrivalTotals)}
            value={weightShown(arrivalTotals)}
            strong
          />
        )}
      </Card>
    </SummaryPart>
  )
}

export function BuyersPart({ report: { salesByBuyer, totals }, table, onOnly }: OnlyProps) {
  // The bottom line takes the sale value from the report's totals and does not add up the rows.
  return (
    <SummaryPart
      title={tr('Sales by buyer')}
      table={table}
      none={salesByBuyer.length === 0 && tr('No sales in this period.')}
    >
      <Lines
        items={salesByBuyer}
        none=""
        lineOf={({ contactId, buyerName, sales, valuePaise, unbilledPaise }) => ({
          title: buyerName || '—',
          sub: dotted([
            saleCount(sales),
            `${tr('Not billed')} ${formatPaise(unbilledPaise)}`,
            tr('Show only this one'),
          ]),
          right: formatPaise(valuePaise),
          // The id does the narrowing; the name goes along for display, with the same dash as in
          // the title when it is empty.
          onPress: () => onOnly({ id: contactId, name: buyerName || '—' }),
        })}
      >
        <KV label={tr('Total')} value={formatPaise(totals.saleValuePaise)} strong />
      </Lines>
    </SummaryPart>
  )
}

export function ProducePart({ report, table, onOnly }: OnlyProps) {
  const { salesByProduce, produceTotals } = report
  // Each row has a single unit, but the total may span several, so its label goes through
  // weightShown, which keeps weight and other units apart. Without produceTotals the total line is
  // left out.
  return (
    <SummaryPart
      title={tr('Sales by produce')}
      table={table}
      none={salesByProduce.length === 0 && tr('No sales in this period.')}
    >
      <Lines
        items={salesByProduce}
        none=""
        lineOf={({ productId, produce, unit, quantity, valuePaise }) => ({
          title: produce || '—',
          sub: dotted([`${qtyShown(quantity)} ${unit}`, tr('Show only this one')]),
          right: formatPaise(valuePaise),
          onPress: () => onOnly({ id: productId, name: produce || '—' }),
        })}
      >
        {produceTotals && (
          <KV
            label={`${tr('Total')} · ${weightShown(produceTotals)}`}
            value={formatPaise(produceTotals.valuePaise)}
            strong
          />
        )}
      </Lines>
    </SummaryPart>
  )
}
