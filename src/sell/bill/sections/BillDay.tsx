import { StyleSheet } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { useFiledReturnNote } from '#/desks/delivery/parts/useFiledReturnNote'
import { isReturnOver } from '#/desks/delivery/rules/filedReturn'
import { tr } from '#/i18n/tr'
import { hasGst } from '#/store/numbers/documentKind'
import { DatePick } from '#/ui/form/DatePick'
import { Words } from '#/ui/Words'
import { isOfEarlierDay } from '../estimate/billModes'
import type { SectionProps } from './SectionProps'

/** For what was sold on an earlier day and is typed today. Which years are still open the server alone knows. */
export function BillDay({ shop, bill, change }: SectionProps) {
  const today = indiaDay(shop.now)
  const isEarlier = isOfEarlierDay(bill, shop)
  const filed = useFiledReturnNote(isEarlier ? bill.day : null)
  if (!shop.mayDateBack || !(shop.online || isEarlier)) return null
  const mayBeMissing = isEarlier && hasGst(shop.seller, bill.day) && isReturnOver(bill.day, today)
  const note =
    filed ??
    (mayBeMissing
      ? tr('If the GST return of this month is filed, this bill is missing there. Tell your CA.')
      : null)
  return (
    <>
      <Words>{tr('Bill date')}</Words>
      <DatePick
        style={styles.pick}
        label={tr('Bill date')}
        hint={tr('Today')}
        name=""
        max={today}
        value={isEarlier ? bill.day : ''}
        onChange={(day) => change({ do: 'day', from: bill.day, to: day || today, today })}
      />
      {note && (
        <Words tone="warning" alert>
          {note}
        </Words>
      )}
    </>
  )
}

// The box keeps room below itself, which a column with gaps has already.
const styles = StyleSheet.create({ pick: { marginBottom: 0 } })
