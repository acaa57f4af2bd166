import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { atLeast, notEq, oneOf } from '#/store/clauses'
import { customers, database, invoices, payments } from '#/store/database'
import type { Payment } from '#/store/records/Payment'
import { SYNC_SYNCED } from '#/store/schema'
import { keptOver, type KeptOver } from '#/store/sync/keptOver'
import { useQuery } from '#/store/useQuery'
import { RefusedMoney } from '#/trade/parts/RefusedMoney'
import { Btn } from '#/ui/compact/Btn'
import { alpha, fonts, useTheme } from '#/ui/theme/theme'

/** Older payments are left unread: there are tens of thousands. */
const SHOWN_MS = 60 * 86_400_000

interface StrandedPaymentsProps {
  onOpen: (billId: string) => void
}

/** Money that is not where whoever took it believes it to be. */
export function StrandedPayments({ onOpen }: StrandedPaymentsProps) {
  const [since] = useState(() => Date.now() - SHOWN_MS)
  const told = useQuery(
    () => payments.query(atLeast('received_at', since), notEq('sync_error', null)),
    [since],
    ['sync_status', 'sync_error', 'deleted_at'],
  )
  const over = told?.filter((one) => one.syncState === SYNC_SYNCED && one.deletedAt === null)
  return (
    <>
      <RefusedMoney />
      {over?.map((payment) => {
        const kept = keptOver(payment)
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
  const [bill] = useQuery(() => invoices.query(oneOf('id', [billId])), [billId]) ?? []
  const partyId = bill?.customerId ?? ''
  const [party] = useQuery(() => customers.query(oneOf('id', [partyId])), [partyId]) ?? []
  if (!bill || !party) return null
  const [amount, number] = [formatPaise(paise), bill.displayNumber]
  const border = { backgroundColor: alpha(t.warning, 0.1), borderColor: alpha(t.warning, 0.35) }
  return (
    <View style={[styles.banner, border]}>
      <Pressable role="button" onPress={() => onOpen(billId)}>
        <Text style={[styles.text, { color: t.textPrimary }]}>
          {isWalkInParty(party)
            ? trf(
                '{0} more than bill {1} had to pay. Give it back, or correct the payment.',
                amount,
                number,
              )
            : trf(
                '{0} more than bill {1} had to pay. It is kept for {2}.',
                amount,
                number,
                party.name,
              )}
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
