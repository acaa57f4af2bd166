/*
 * Shows tax cut at source by buyers in two places: a yearly table with a row for each buyer, and a
 * sentence for a bill that is about to be made. The table takes its limit and rate from the year's
 * figures, while the sentence has them in its wording and fills in only the three amounts. Without
 * figures the sentence is an empty string.
 */
import { percentOf } from '#/books/accounting/rules/percentOf'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { BuyerBillPreview } from '#/desks/mandi/types/bills'
import type { Tds194qYear } from '#/desks/mandi/types/committee'
import { type KeyedTable } from '../tables/common'
import { finite, sums, texts } from './common'

function stateWord(state: string): string {
  // Any state other than these two reads as below the limit, so a new state needs a branch of its
  // own.
  if (state === 'CUT') return tr('TDS cut')
  return state === 'ASK_BUYER' ? tr('Ask the buyer') : tr('Below the limit')
}

/** Who has bought so much this year that he may have to cut tax from what he pays. */
export function tds194qTable(year: Tds194qYear): KeyedTable {
  // The note gets its second sentence only when TCS does not apply. In the totals, three sums pass
  // through finite, so one that is missing or not a number leaves an empty cell; the null cells
  // hold the places of columns that have no total, and keep the eight cells in step with the
  // headings.
  const { label, thresholdPaise, rateBps, tcs, rows, totals } = year
  return {
    key: 'tds194q',
    table: {
      title: tr('TDS 194Q on buyers'),
      subtitle: trf('Financial year {0}', label),
      note: [
        trf(
          'Applies only to a buyer whose own turnover last year was above Rs 10 crore, on his purchases above {0} from you in the year, at {1}. Ask the buyer; record the TDS he cuts on his receipt under section 194Q.',
          formatPaise(thresholdPaise),
          percentOf(rateBps),
        ),
        ...(tcs.applies
          ? []
          : [tr('No TCS under 206C(1H) is collected on a sale after 31 March 2025.')]),
      ].join(' '),
      columns: [
        ...texts(tr('Buyer'), tr('Bills')),
        ...sums(tr('Purchases (without GST)'), tr('Above the limit'), tr('TDS to expect')),
        ...sums(tr('TDS recorded'), tr('Difference')),
        ...texts(tr('Status')),
      ],
      rows: rows.map((row) => [
        row.buyerName ?? '',
        row.bills,
        row.purchasesPaise,
        row.aboveThresholdPaise,
        row.expectedTdsPaise,
        row.recordedTdsPaise,
        row.differencePaise,
        stateWord(row.state),
      ]),
      totals: [
        tr('Total'),
        null,
        finite(totals.purchasesPaise),
        null,
        finite(totals.expectedTdsPaise),
        finite(totals.recordedTdsPaise),
        null,
        null,
      ],
    },
  }
}

/** Before a bill is made: the buyer may pay less than it says. */
export const tds194qNote = (figures: BuyerBillPreview['tds194q']): string =>
  figures
    ? trf(
        "TDS 194Q: this buyer's purchases from you reach {0} this year, above Rs 50 lakh. If his turnover was above Rs 10 crore he cuts 0.1% on {1} = {2} from what he pays you.",
        formatPaise(figures.afterPaise),
        formatPaise(figures.excessPaise),
        formatPaise(figures.tdsPaise),
      )
    : ''
