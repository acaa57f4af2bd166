/*
 * Lists above other content the payments that need somebody's attention: first RefusedMoney, then
 * one banner for each told payment in which overOf finds something kept over. Each banner looks up
 * its bill and then the bill's customer to word the warning. Pressing the text opens the bill,
 * while OK clears the payment's sync_error in a database write.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { oneOf } from '#/store/clauses'
import { customers, database, invoices } from '#/store/database'
import type { Payment } from '#/store/records/Payment'
import { type KeptOver, overOf, toldPayments } from '#/store/sync/keptOver'
import { useQuery } from '#/store/useQuery'
import { RefusedMoney } from '#/trade/parts/RefusedMoney'
import { Btn } from '#/ui/compact/Btn'
import { alpha, fonts, useTheme } from '#/ui/theme/theme'
import { overWords } from '../rules/overWords'

interface StrandedPaymentsProps {
  onOpen: (billId: string) => void
}

/** Money that is not where whoever took it believes it to be. */
export function StrandedPayments({ onOpen }: StrandedPaymentsProps) {
  // Date.now is passed uncalled, so React runs it once, on mount. Called on every render it would
  // give a new time, and with it a changed dependency for the query below.
  const [now] = useState(Date.now)
  const told = useQuery(() => toldPayments(now), [now], ['sync_status', 'sync_error', 'deleted_at'])
  return (
    <>
      <RefusedMoney />
      {told?.map((payment) => {
        const kept = overOf(payment)
        return kept && <Over key={payment.id} payment={payment} kept={kept} onOpen={onOpen} />
      })}
    </>
  )
}

interface OverProps extends StrandedPaymentsProps {
  payment: Payment
  kept: KeptOver
}

/** Another phone took money for the same bill, or lowered it: nobody here has heard of that. */
function Over({ payment, kept: { paise, billId }, onOpen }: OverProps) {
  const t = useTheme()
  // The query gives nothing until it has been read; the empty list then leaves bill undefined, and
  // destructuring does not throw.
  const [bill] = useQuery(() => invoices.query(oneOf('id', [billId])), [billId]) ?? []
  // The party's query hangs on the bill's answer, yet hooks must run in the same order on each
  // render. It is therefore called even before the bill is known, and again when partyId changes.
  const partyId = bill?.customerId ?? ''
  const [party] = useQuery(() => customers.query(oneOf('id', [partyId])), [partyId]) ?? []
  // Must stay below the hooks. No banner is drawn until both records are there, since its words
  // need the bill's number and the party.
  if (!bill || !party) return null
  const border = { backgroundColor: alpha(t.warning, 0.1), borderColor: alpha(t.warning, 0.35) }
  return (
    <View style={[styles.banner, border]}>
      <Pressable role="button" onPress={() => onOpen(billId)}>
        <Text style={[styles.text, { color: t.textPrimary }]}>
          {overWords({ paise, billNumber: bill.displayNumber, party })}
        </Text>
      </Pressable>
      <Btn
        kind="ghost"
        label={tr('OK')}
        onPress={() => void database.write(() => payment.update({ sync_error: null }))}
        style={styles.button}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  banner: { borderWidth: 1, borderRadius: 12, padding: 13, gap: 6, marginBottom: 12 },
  text: { fontFamily: fonts.medium, fontSize: 13, lineHeight: 19 },
  button: { alignSelf: 'flex-start', marginTop: 4 },
})
