import { StyleSheet, Text, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { Btn } from '#/ui/compact/Btn'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { UpiBox } from '#/sell/till/client'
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

const SIDE = 200
/** Free paper around a code, without which phones do not find it. */
const QUIET = 16

/** The customer pays by scanning, or with an application on this phone. */
export function UpiPay({ pay, upi, shopName, onCode }: UpiPayProps) {
  if (!upi) {
    return (
      <Words>
        {tr(
          'The owner adds the UPI ID in Orvanta, under Menu › Invoice & print, to show it here. Meanwhile take the payment on your own UPI app.',
        )}
      </Words>
    )
  }
  const open = async () => {
    try {
      await openLink(upiLink(upi, shopName, pay.duePaise, 'Orvanta'))
    } catch {
      alert(tr('No UPI app'), tr('Show the customer the UPI ID and the amount.'))
    }
  }
  return (
    <View style={styles.column}>
      <Words>{trf('Customer pays {0} to {1}', formatPaise(pay.duePaise), upi)}</Words>
      <Code pay={pay} onCode={onCode} />
      <Btn
        kind="ghost"
        label={tr('Open a UPI app with this amount')}
        onPress={() => void open()}
        style={styles.button}
      />
    </View>
  )
}

function Code({ pay: { qr, readQrAgain }, onCode }: Pick<UpiPayProps, 'pay' | 'onCode'>) {
  switch (qr) {
    case 'idle':
      return null
    case 'waiting':
      return <Words>{tr('Reading the QR…')}</Words>
    case 'none':
      return (
        <>
          <Words>
            {tr('The QR is not ready. Use the UPI app button below, or wait and try again.')}
          </Words>
          <Btn kind="ghost" label={tr('Try again')} onPress={readQrAgain} style={styles.button} />
        </>
      )
    default:
      return <Drawn box={qr} onCode={onCode} />
  }
}

interface DrawnProps extends Pick<UpiPayProps, 'onCode'> {
  box: UpiBox
}

function Drawn({ box: { size, path, lines }, onCode }: DrawnProps) {
  const t = useTheme()
  return (
    <>
      <View
        role="img"
        aria-label={lines[0] ?? 'UPI'}
        onLayout={onCode}
        style={[styles.paper, { backgroundColor: t.bcInk.paper }]}
      >
        <Svg width={SIDE} height={SIDE} viewBox={`0 0 ${size} ${size}`}>
          <Path d={path} fill={t.bcInk.ink} />
        </Svg>
      </View>
      <Text style={[styles.warning, { color: t.textPrimary }]}>
        {tr('Confirm only when the money has arrived.')}
      </Text>
    </>
  )
}

const styles = StyleSheet.create({
  column: { gap: 10 },
  button: { minHeight: 48 },
  paper: { alignSelf: 'center', padding: QUIET, borderRadius: 12 },
  warning: { fontFamily: fonts.semibold, fontSize: 15, textAlign: 'center' },
})
