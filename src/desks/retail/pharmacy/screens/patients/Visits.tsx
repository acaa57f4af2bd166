/*
 * Lists the bills of one patient in an indented block with an accent line at its left. It loads
 * its own data by patient id when it is drawn, so the list above it need not carry any visits.
 * Each visit is turned into text cells by visitCells, and MoreFound gets the number shown beside
 * the total.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { trf, tr } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { useTheme } from '#/ui/theme/theme'
import { Line } from '#/desks/kit/Line'
import { Answer } from '#/desks/kit/Answer'
import { getPatientVisits, type Patient } from '#/desks/retail/pharmacy/care/client'
import { MoreFound } from '#/desks/retail/pharmacy/parts/MoreFound'
import { visitCells } from '#/desks/retail/pharmacy/rules/visitCells'
import { DASH } from '#/desks/retail/pharmacy/rules/registerCells'

/** What one patient bought, bill by bill. */
export function Visits({ patient: { id, name, address } }: { patient: Patient }) {
  const t = useTheme()
  // Only the id is a dependency. A new patient object with the same id does not ask for the visits
  // again.
  const load = useLoad(() => getPatientVisits(id), [id])
  return (
    <View style={[styles.visits, { borderLeftColor: t.accent }]}>
      <Body strong>{dotted([trf('Visits of {0}', name), address])}</Body>
      <Answer load={load}>
        {({ items, total }) => (
          <>
            {items.length === 0 && <Body>{tr('No bill for this patient yet.')}</Body>}
            {items.map((visit, at) => {
              // The cells come by position, so this order must match visitCells, which is handed
              // the date and money formatters. A doctor cell equal to DASH is left out of the
              // line, so no lone dash stands before the medicines.
              const [date, billNo, doctor, medicines, amount] = visitCells(
                visit,
                shortDate,
                formatPaise,
              )
              return (
                <Line
                  key={visit.invoiceId}
                  first={at === 0}
                  title={`${date} · ${billNo}`}
                  sub={dotted([doctor !== DASH && doctor, medicines])}
                  right={amount}
                />
              )
            })}
            <MoreFound shown={items.length} total={total} />
          </>
        )}
      </Answer>
    </View>
  )
}

const styles = StyleSheet.create({
  visits: { borderLeftWidth: 2, paddingLeft: 12, marginBottom: 10 },
})
