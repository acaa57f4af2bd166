/*
 * Ranks customers, items or suppliers by value over a period. The kind and the length of the list
 * are held here and go into both the request and the params, so a change of either loads a new
 * answer through PeriodReport.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { getTop, type TopKind } from '#/books/reports/client'
import { ChoiceChips } from '#/books/reports/parts/ChoiceChips'
import { Line } from '#/books/reports/parts/Line'
import { countText } from '#/books/reports/rules/countText'
import { rowLabel } from '#/books/reports/rules/rowLabel'
import { PeriodReport } from './PeriodReport'

/**
 * `as const` keeps the numbers as literal types, so `n` can only be one of these and the chips
 * cannot offer another.
 */
const COUNTS = [5, 10, 25, 50] as const

export function Top() {
  const [kind, setKind] = useState<TopKind>('customers')
  const [n, setN] = useState<(typeof COUNTS)[number]>(10)
  // The rank is the place in the reply, which is not sorted here: index 0 is written as '1.'.
  // Where a row has neither `sub` nor quantity, its note is an empty text.
  return (
    <PeriodReport
      params={{ report: 'top', kind, n }}
      ask={(range) => getTop(kind, n, range)}
      empty={
        kind === 'suppliers' ? tr('No purchases in these dates.') : tr('No sales in these dates.')
      }
      rows={({ rows }) =>
        rows.map((row, at) => (
          <Line
            key={row.key}
            title={`${at + 1}. ${rowLabel(row.label, tr)}`}
            note={[row.sub, row.quantity && trf('Qty {0}', row.quantity)]
              .filter(Boolean)
              .join(' · ')}
            right={formatPaise(row.valuePaise)}
            rightNote={countText(row.count, kind === 'items')}
          />
        ))
      }
    >
      <ChoiceChips
        options={[
          ['customers', tr('Customers')],
          ['items', tr('Items')],
          ['suppliers', tr('Suppliers')],
        ]}
        value={kind}
        onChange={setKind}
      />
      <ChoiceChips
        options={COUNTS.map((count) => [count, trf('Top {0}', count)] as const)}
        value={n}
        onChange={setN}
      />
    </PeriodReport>
  )
}
