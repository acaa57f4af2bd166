/*
 * Draws one month's commission as a card: a line for each row of the sheet, the total, the names
 * on bills that the staff list lacks, and the sheet's own note. It keeps no state and sends no
 * payment itself. A press on a row opens a question, and only "Pay commission" there hands the row
 * to `onPay`.
 */
import { formatPaise } from '#/billing/units'
import { Line } from '#/desks/kit/Line'
import { earnedWords } from '#/desks/retail/garments/commission/words'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import type { StaffSheet, StaffSheetRow } from '../client'

interface MonthSheetProps {
  sheet: StaffSheet
  onPay: (row: StaffSheetRow) => void
}

/** Who did how much in a month, and what it earned them. */
export function MonthSheet({ sheet, onPay }: MonthSheetProps) {
  const { online } = useConnection()
  // Reached only while online, for a row with a `staffId` and something due; other rows get no
  // press handler.
  const ask = (row: StaffSheetRow) =>
    alert(row.name, undefined, [
      { text: tr('Close'), style: 'cancel' },
      { text: tr('Pay commission'), onPress: () => onPay(row) },
    ])
  // A row without a `staffId` is keyed by its name. The total line counts as first when there are
  // no rows.
  return (
    <Card>
      {sheet.items.length === 0 && (
        <Body dim>{tr('No bill lines with a "Done by" name in this month.')}</Body>
      )}
      {sheet.items.map((row, at) => (
        <Line
          key={row.staffId ?? row.name}
          first={at === 0}
          title={row.name}
          sub={trf('Lines {0} · sales {1}', row.lines, formatPaise(row.salesPaise))}
          right={earnedWords(row.commissionPaise, row.duePaise)}
          onPress={online && row.staffId && row.duePaise > 0 ? () => ask(row) : undefined}
        />
      ))}
      <Line
        first={sheet.items.length === 0}
        title={tr('Total commission')}
        right={earnedWords(sheet.totalCommissionPaise, sheet.totalDuePaise)}
      />
      {sheet.unknownNames.length > 0 && (
        <Body>
          {`${tr('Names on bills that are not on the staff list yet:')} ${sheet.unknownNames.join(', ')}`}
        </Body>
      )}
      <Body dim>{tr(sheet.note)}</Body>
    </Card>
  )
}
