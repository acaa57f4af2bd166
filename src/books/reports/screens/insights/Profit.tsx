/*
 * Shows sales, cost, profit and margin for a period, with rows grouped by the `by` it is given.
 * PeriodReport does the loading, and the functions here turn its answer into figures and lines.
 * Sold lines without a purchase price are marked twice: in a warning above the rows and in the
 * note of each row concerned.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useSections } from '#/trade/useSections'
import { Note } from '#/ui/page/Note'
import { getProfit, type ProfitGroup, type ProfitInsight } from '#/books/reports/client'
import { Line } from '#/books/reports/parts/Line'
import { marginText } from '#/books/reports/rules/insightWords'
import { rowLabel } from '#/books/reports/rules/rowLabel'
import { PeriodReport } from './PeriodReport'

/**
 * Zero counts as good; only a loss, from -1 paise down, is bad. The rows draw the same border with
 * `danger`.
 */
const toneOf = (paise: number) => (paise < 0 ? 'bad' : 'good')

/**
 * Parts that do not apply come out falsy and are dropped before the join, so no dot is left
 * hanging. A quantity of 3 with one line lacking a cost and no `sub` gives 'Qty 3 · no purchase
 * price'; a row with none of the three gives an empty text.
 */
const noteOf = ({ sub, quantity, missingCostLines }: ProfitInsight['rows'][number]): string =>
  [
    sub && rowLabel(sub, tr),
    quantity && trf('Qty {0}', quantity),
    missingCostLines > 0 && tr('no purchase price'),
  ]
    .filter(Boolean)
    .join(' · ')

/** Each can has a price of its own, and no item has it. */
const MilkNote = () =>
  useSections()?.includes('dairy') ? (
    <Note>{tr('What farmers get for milk is taken off in “Profit & Loss”.')}</Note>
  ) : null

/**
 * PeriodReport asks renderInstead first, so an answer that is not `available` shows only the
 * warning. The notes about missing cost go in the same list as the rows, under keys of their own:
 * two missing lines and three rows make a list of five. MilkNote takes its place there even when
 * it draws nothing, as it looks up the sections itself.
 */
export const Profit = ({ by }: { by: ProfitGroup }) => (
  <PeriodReport
    params={{ report: 'profit', by }}
    ask={(range) => getProfit(by, range)}
    note={tr(
      'Profit uses the average purchase price of each item up to the day it was sold. Items with no purchase bill use the purchase price saved on the item. Returns are taken off. Amounts are before GST.',
    )}
    renderInstead={({ available }) =>
      available ? null : (
        <Note tone="warning">
          {tr(
            'Item categories are not set up on this server yet, so profit cannot be grouped by category. Use item-wise profit for now.',
          )}
        </Note>
      )
    }
    stats={({ totals }) => [
      { label: tr('Sales'), value: formatPaise(totals.salesPaise) },
      { label: tr('Cost'), value: formatPaise(totals.costPaise) },
      {
        label: tr('Profit'),
        value: formatPaise(totals.profitPaise),
        tone: toneOf(totals.profitPaise),
      },
      { label: tr('Margin'), value: marginText(totals.marginBps) },
    ]}
    empty={tr('No sales in these dates.')}
    rows={({ rows, lines }) => [
      ...(lines.missing > 0
        ? [
            <Note key="missing" tone="warning">
              {trf(
                '{0} sold line(s) have no purchase price, so their whole sale shows as profit. Add a purchase bill or a purchase price on the item.',
                lines.missing,
              )}
            </Note>,
            <MilkNote key="milk" />,
          ]
        : []),
      ...rows.map((row) => (
        <Line
          key={row.key}
          title={rowLabel(row.label, tr)}
          note={noteOf(row)}
          right={formatPaise(row.profitPaise)}
          rightNote={trf('{0} sales · {1}', formatPaise(row.salesPaise), marginText(row.marginBps))}
          danger={row.profitPaise < 0}
        />
      )),
    ]}
  />
)
