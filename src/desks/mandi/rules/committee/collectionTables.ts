/*
 * Turns one collection list into two report tables: the buyers to collect from today, and the
 * bills of the buyers in the list. The first keeps only parties flagged collectToday; the second
 * takes the bills of each party without that filter. Amounts stay in paise, and rates are worded
 * from basis points. Cells belong to columns by position, eight in the first table and seven in
 * the second, so rows and totals must change along with the columns.
 */
import { percentOf } from '#/books/accounting/rules/percentOf'
import { tr, trc, trf } from '#/i18n/tr'
import type { CollectionList } from '#/desks/mandi/types/committee'
import { dayText, dayWords, type KeyedTable } from '../tables/common'
import { finite, sums, texts } from './common'

/** From whom to collect today, and the bills behind it. */
export function collectionTables(list: CollectionList): KeyedTable[] {
  // The totals come from the list and are not added up here; totals.duePaise closes both the total
  // due of the first table and the balance of the second.
  const { parties, totals, defaultRateBps } = list
  const subtitle = trf('As on {0}', dayWords(list.asOf))
  // Zero days late turn into null through ||, so a bill that is not overdue shows no 0. A credit
  // limit goes through ?? instead: a limit of 0 stays 0, and only a missing one becomes null.
  return [
    {
      key: 'collect',
      table: {
        title: tr('Collect today'),
        subtitle,
        note: trf(
          "Interest is simple interest on each overdue bill's balance, at the buyer's own rate or the shop rate of {0} a year. A bill that falls due today is not overdue and carries no interest.",
          percentOf(defaultRateBps),
        ),
        columns: [
          ...texts(tr('Buyer'), tr('Phone')),
          ...sums(tr('Overdue'), tr('Due today'), tr('Interest')),
          ...texts(tr('Oldest bill (days late)')),
          ...sums(tr('Credit limit'), tr('Total due')),
        ],
        rows: parties
          .filter(({ collectToday }) => collectToday)
          .map((party) => [
            party.buyerName ?? '',
            party.phone ?? '',
            party.overduePaise,
            party.dueTodayPaise,
            party.interestPaise,
            party.oldestDays || null,
            party.creditLimitPaise ?? null,
            party.duePaise,
          ]),
        totals: [
          tr('Total'),
          null,
          ...[totals.overduePaise, totals.dueTodayPaise, totals.interestPaise].map(finite),
          null,
          null,
          finite(totals.duePaise),
        ],
      },
    },
    {
      key: 'bills',
      table: {
        title: tr('Bills behind it'),
        subtitle,
        columns: [
          ...texts(tr('Buyer'), tr('Bill'), tr('Due day'), tr('Days late')),
          ...sums(tr('Balance'), tr('Interest')),
          ...texts(trc('interest', 'Rate')),
        ],
        rows: parties.flatMap((party) =>
          party.bills.map((bill) => [
            party.buyerName ?? '',
            bill.number ?? '',
            dayText(bill.dueDate),
            bill.daysOverdue || null,
            bill.balanceDuePaise,
            bill.interestPaise,
            party.rateSource === 'party'
              ? trf('{0} his own', percentOf(party.rateBps))
              : trf('{0} shop rate', percentOf(party.rateBps)),
          ]),
        ),
        totals: [
          tr('Total'),
          null,
          null,
          null,
          finite(totals.duePaise),
          finite(totals.interestPaise),
          null,
        ],
      },
    },
  ]
}
