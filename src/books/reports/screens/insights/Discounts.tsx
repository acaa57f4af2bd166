/*
 * Lists the discounts given in a chosen period, grouped by bill, customer or item. The grouping is
 * held here and goes into the request, into the params and into the wording of the counts.
 * PeriodReport owns the period, the loading and the frame, and hands the answer back here to be
 * turned into totals and rows.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { type DiscountGroup, getDiscounts } from '#/books/reports/client'
import { ChoiceChips } from '#/books/reports/parts/ChoiceChips'
import { Line } from '#/books/reports/parts/Line'
import { countText } from '#/books/reports/rules/countText'
import { rowLabel } from '#/books/reports/rules/rowLabel'
import { PeriodReport } from './PeriodReport'

export function Discounts() {
  // It has to stand in `params` as well as in `ask`: PeriodReport keys its load by the params, and
  // `ask` is a new function on each render. Only 'item' changes how countText words a row's count.
  const [by, setBy] = useState<DiscountGroup>('bill')
  return (
    <PeriodReport
      params={{ report: 'discounts', by }}
      ask={(range) => getDiscounts(by, range)}
      stats={({ totals }) => [
        { label: tr('Discount given'), value: formatPaise(totals.discountPaise) },
        { label: tr('Before discount'), value: formatPaise(totals.grossPaise) },
      ]}
      empty={tr('No discounts given in these dates.')}
      rows={({ rows }) =>
        rows.map((row) => (
          <Line
            key={row.key}
            title={rowLabel(row.label, tr)}
            note={row.sub ? rowLabel(row.sub, tr) : undefined}
            right={formatPaise(row.discountPaise)}
            rightNote={trf(
              'of {0} · {1}',
              formatPaise(row.grossPaise),
              countText(row.count, by === 'item'),
            )}
          />
        ))
      }
    >
      <ChoiceChips
        options={[
          ['bill', tr('By bill')],
          ['party', tr('By customer')],
          ['item', tr('By item')],
        ]}
        value={by}
        onChange={setBy}
      />
    </PeriodReport>
  )
}
