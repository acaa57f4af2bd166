/*
 * Lists how many bills and lines stand against each pharmacist, from rows its caller has already
 * loaded. Missing rows count as an empty list and give the sentence that there was no controlled
 * sale.
 */
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Line } from '#/desks/kit/Line'
import type { PharmacistRow } from '#/desks/retail/pharmacy/rules/registerRows'

/** Who stood behind the sales that a registered pharmacist has to answer for. */
export function Pharmacists({ rows = [] }: { rows?: readonly PharmacistRow[] | undefined }) {
  // The pharmacist is the React key, so a name may come only once in the rows. The text Not
  // recorded is a fixed value of the data and gets translated, while names are shown as they are.
  return (
    <Card>
      <Body strong>{tr('Pharmacist-wise record')}</Body>
      <Body dim>
        {tr(
          'Schedule H1, X and NDPS sales of the period, by the registered pharmacist named on the bill. A bill that names none is counted as Not recorded.',
        )}
      </Body>
      {rows.length === 0 && <Body>{tr('No controlled sale in this period.')}</Body>}
      {rows.map(({ pharmacist, bills, lines }) => (
        <Line
          key={pharmacist}
          title={pharmacist === 'Not recorded' ? tr('Not recorded') : pharmacist}
          sub={`${tr('Bills')}: ${bills} · ${tr('Lines')}: ${lines}`}
        />
      ))}
    </Card>
  )
}
