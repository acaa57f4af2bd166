/*
 * Shows a bill's total beside a pill with its state. Cancellation wins over the badge that comes
 * with the bill, so a cancelled bill is not shown by its payment state. The row wraps, which lets
 * the pill drop below a long total on a narrow screen.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Money } from '#/ui/Money'
import { StatusPill } from '#/ui/signin/StatusPill'
import { usePlate } from '#/ui/surfaces/plate'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { IssuedBill } from './useIssuedBill'

/** What most people open a bill for: how much it was, and whether it is paid. */
export function BillHead({ issued: { bill, badge, isCancelled } }: { issued: IssuedBill }) {
  const t = useTheme()
  return (
    <View style={styles.head}>
      <Money paise={bill.totalPaise} style={[styles.total, { color: t.textPrimary }, usePlate()]} />
      <StatusPill badge={isCancelled ? { label: tr('Cancelled'), tone: 'danger' } : badge} />
    </View>
  )
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    marginBottom: 12,
  },
  total: { fontFamily: fonts.heading, fontSize: 24 },
})
