/*
 * Offers a UPI payment for the amount due, as a code to scan and as a button that opens an app on
 * this phone. Both use one link, built anew on each render, so they carry the same amount. Without
 * a UPI ID only a hint is shown.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { Btn } from '#/ui/compact/Btn'
import { fonts, useTheme } from '#/ui/theme/theme'
import { PayCode } from '#/sell/till/parts/PayCode'
import { upiLink } from '#/sell/till/rules/upiLink'
import type { Payment } from './usePayment'
import { Words } from '#/sell/till/parts/Words'

interface UpiPayProps {
  pay: Payment
  upi: string | null
  shopName: string
  /** The code is on the screen now, wherever the sheet was scrolled to. */
  onCode: () => void
}

const SIDE = 232

/** The customer pays by scanning, or with an application on this phone. */
export function UpiPay({ pay, upi, shopName, onCode }: UpiPayProps) {
  // Has to stay above the early return: hooks must run in the same order on every render, even if
  // `upi` is filled in later.
  const t = useTheme()
  if (!upi) {
    return (
      <Words>
        {tr(
          'The owner adds the UPI ID in Orvanta, under Menu › Invoice & print, to show it here. Meanwhile take the payment on your own UPI app.',
        )}
      </Words>
    )
  }
  // Until the bill has a number, a fixed word takes its place in the link.
  const link = upiLink(upi, shopName, pay.duePaise, pay.billNumber ?? 'Orvanta')
  const open = async () => {
    try {
      // The `await` keeps a rejected open inside this `try`; without it the alert would not show,
      // as the button discards the promise.
      await openLink(link)
    } catch {
      alert(tr('No UPI app'), tr('Show the customer the UPI ID and the amount.'))
    }
  }
  return (
    <View style={styles.column}>
      <Words>{trf('Customer pays {0} to {1}', formatPaise(pay.duePaise), upi)}</Words>
      {pay.showsQr && (
        <>
          <PayCode link={link} side={SIDE} onCode={onCode} />
          <Text style={[styles.warning, { color: t.textPrimary }]}>
            {tr('Confirm only when the money has arrived.')}
          </Text>
        </>
      )}
      <Btn
        kind="ghost"
        label={tr('Open a UPI app with this amount')}
        onPress={() => void open()}
        style={styles.button}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 10 },
  button: { minHeight: 48 },
  warning: { fontFamily: fonts.semibold, fontSize: 15, textAlign: 'center' },
})
