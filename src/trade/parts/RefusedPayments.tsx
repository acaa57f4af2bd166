import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { Payment } from '#/store/records/Payment'
import { discardRefusedPayment, retrySync } from '#/store/sync/retrySync'
import { Btn } from '#/ui/compact/Btn'
import { alpha, fonts, useTheme } from '#/ui/theme/theme'
import { isCashLimitText } from './isCashLimitText'

interface RefusedPaymentsProps {
  payments: readonly Payment[]
  /** Which bill and customer it was taken for, where the page does not say it. */
  of?: (payment: Payment) => string
}

/** Money that the books would not take, each with its own way on. */
export const RefusedPayments = ({ payments, of }: RefusedPaymentsProps) =>
  payments.map((payment) => (
    <RefusedPayment key={payment.id} payment={payment} name={of?.(payment)} />
  ))

function RefusedPayment({ payment, name }: { payment: Payment; name: string | undefined }) {
  const t = useTheme()
  const { syncError } = payment
  const amount = formatPaise(payment.amountPaise)
  const isForGood = isCashLimitText(syncError)
  return (
    <View
      style={[
        styles.banner,
        { backgroundColor: alpha(t.danger, 0.1), borderColor: alpha(t.danger, 0.35) },
      ]}
    >
      <Text style={[styles.heading, { color: t.danger }]}>
        {isForGood ? trf('{0} cash was not recorded', amount) : trf('{0} cash not applied', amount)}
      </Text>
      {name ? <Text style={[styles.text, { color: t.textPrimary }]}>{name}</Text> : null}
      <Text style={[styles.text, { color: t.textPrimary }]}>
        {isForGood
          ? tr(syncError ?? '')
          : trf(
              '{0} The money is still written down here — nothing has been lost.',
              syncError || tr('Your books would not accept this payment.'),
            )}
      </Text>
      <Btn
        kind="ghost"
        label={isForGood ? tr('OK') : tr('Try again')}
        onPress={() => void (isForGood ? discardRefusedPayment(payment) : retrySync(payment))}
        style={styles.button}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  banner: { borderWidth: 1, borderRadius: 12, padding: 13, gap: 6, marginBottom: 12 },
  heading: { fontFamily: fonts.bold, fontSize: 14 },
  text: { fontFamily: fonts.medium, fontSize: 13, lineHeight: 19 },
  button: { alignSelf: 'flex-start', marginTop: 4 },
})
