/*
 * Turns one aamad form into two report tables under the same subtitle, the first by lot and the
 * second by produce. The figures come ready in the form; the code here words days, weights and
 * missing values. Cells belong to columns by position, twelve in the first table and seven in the
 * second, so a column that is added, moved or removed needs the same change in the rows and in the
 * totals.
 */
import { tr, trf } from '#/i18n/tr'
import type { AamadForm } from '#/desks/mandi/types/committee'
import { dayText, type KeyedTable, withUnit } from '../tables/common'
import { finite, formHeadline, span, sums, texts } from './common'

/** What arrived in the yard, lot by lot, and by produce. */
export function aamadTables(form: AamadForm): KeyedTable[] {
  // truncated only adds a note to the first table. The totals are taken from the form and are not
  // added up from the rows listed, so they do not depend on how many rows are shown.
  const { header, rows, totals, jins, truncated } = form
  const subtitle = formHeadline(header, span(form))
  // Stands under the net weight column as one text in quintals and kilograms, because each row
  // words its weights in its own unit. Sold and balance get no total.
  const weight = trf('{0} quintals ({1} kg)', totals.weightQtl, totals.weightKg)
  return [
    {
      key: 'aamad',
      table: {
        title: tr('Aamad register'),
        subtitle,
        ...(truncated && {
          note: tr(
            'Only the first 2,000 lots are listed here. Narrow the days or pick a farmer or produce.',
          ),
        }),
        columns: [
          ...texts(tr('Sr'), tr('Day'), tr('Lot')),
          // On a phone the row is his.
          { label: tr('Farmer'), main: true },
          ...texts(tr('Village'), tr('Vehicle'), tr('Produce'), tr('Bags'), tr('Gross weight')),
          ...texts(tr('Net weight'), tr('Sold'), tr('Balance')),
        ],
        rows: rows.map((row) => [
          row.sr,
          dayText(row.day),
          row.carried ? trf('{0} (carried on)', row.lot) : row.lot,
          row.farmerName ?? '',
          row.village ?? '',
          row.vehicleNo ?? '',
          row.produce,
          row.bags,
          row.grossQty ? withUnit(row.grossQty, row.unit) : '',
          ...[row.netQty, row.soldQty, row.balanceQty].map((qty) => withUnit(qty, row.unit)),
        ]),
        totals: [
          tr('Total'),
          null,
          totals.lots,
          null,
          null,
          null,
          null,
          totals.bags,
          null,
          weight,
          null,
          null,
        ],
      },
    },
    {
      key: 'jins',
      table: {
        title: tr('Jins register'),
        subtitle,
        note: tr(
          'Arrived = new arrivals in these days (a part carried on is not counted again). Sold = sales in these days. Difference = arrived less sold.',
        ),
        columns: [
          ...texts(tr('Produce'), tr('Lots'), tr('Bags'), tr('Arrived'), tr('Sold')),
          ...sums(tr('Sale value')),
          ...texts(tr('Difference')),
        ],
        rows: jins.map((one) => [
          one.produce,
          one.lots,
          one.bags,
          withUnit(one.arrivedQty, one.unit),
          withUnit(one.soldQty, one.unit),
          one.valuePaise,
          withUnit(one.differenceQty, one.unit),
        ]),
        totals: [
          tr('Total'),
          totals.lots,
          totals.bags,
          null,
          null,
          finite(totals.valuePaise),
          null,
        ],
      },
    },
  ]
}
