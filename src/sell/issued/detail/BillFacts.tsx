/*
 * Lists the extra details of a bill as rows of label and value, and draws nothing when none has a
 * value. Values come from the bill, its options, its trade fields and the lookups of store,
 * cashier and team names. The pairs are built in display order and the empty ones filtered out
 * after, so a source with nothing to tell needs only to yield null, undefined or an empty string.
 */
import { StyleSheet, Text, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { getLang, tr } from '#/i18n/tr'
import { useTeamNames } from '#/settings/team/useTeamNames'
import { Card } from '#/ui/compact/Card'
import { dateText } from '#/ui/dates'
import { fonts, useTheme } from '#/ui/theme/theme'
import { useCashierName } from '../useCashierName'
import { useStoreName } from '../useStoreName'
import type { IssuedBill } from './useIssuedBill'
import { headTexts } from '../rules/headTexts'

/** What else was noted on a bill. */
export function BillFacts({ issued }: { issued: IssuedBill }) {
  const t = useTheme()
  const { team } = useTeamNames()
  const { options, bill, owedPaise, tradeFields } = issued
  const store = useStoreName(options.storeId)
  const cashier = useCashierName(options.counterStaffId)
  const insurer = tradeFields?.['insurerPays']
  // Trade fields may hold other things than text: a value that is not a string becomes null, and
  // its row drops out. The order of the names must match the destructuring, the first for
  // discounted and the second for carrier.
  const [discounted, carrier] = ['discountReason', 'deliveryPerson'].map((name) => {
    const text = tradeFields?.[name]
    return typeof text === 'string' ? text : null
  })
  // Without an id the row goes; an id that the team list does not hold still shows, under a
  // general name.
  const seller = options.salespersonUserId
  // As on paper: who has paid has no day to keep.
  const isLater =
    owedPaise !== 0 && bill.dueDate !== null && indiaDay(bill.dueDate) > indiaDay(bill.invoiceDate)
  // The label is also the React key below, so no two rows may share one.
  const facts = [
    [tr('Due date'), isLater ? dateText(bill.dueDate, getLang()) : null],
    [tr('Insurer pays'), typeof insurer === 'string' ? insurer : null],
    ...headTexts(options).map(([label, text]) => [tr(label), text]),
    [
      tr('Salesperson'),
      seller && (team.find(({ userId }) => userId === seller)?.name ?? tr('A team member')),
    ],
    [tr('Cashier'), cashier],
    [tr('Store'), store],
    // These three are for the shop alone, and stand on no paper.
    [tr('Delivery person'), carrier],
    [tr('Why the discount was given'), discounted],
    [tr('Billed over the credit limit, because'), options.creditOverrideReason],
    [tr('Notes'), bill.notes],
  ].filter(([, value]) => value)
  if (facts.length === 0) return null
  return (
    <Card style={styles.card}>
      {facts.map(([label, value]) => (
        <View key={label} style={styles.row}>
          <Text style={[styles.text, { color: t.textTertiary }]}>{label}</Text>
          <Text style={[styles.text, styles.value, { color: t.textPrimary }]}>{value}</Text>
        </View>
      ))}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 14, gap: 7 },
  row: { flexDirection: 'row', gap: 14 },
  text: { fontFamily: fonts.medium, fontSize: 13.5, lineHeight: 19 },
  value: { flex: 1, textAlign: 'right' },
})
