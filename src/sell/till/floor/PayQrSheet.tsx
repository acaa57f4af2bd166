/*
 * Turns a typed amount into a payment code on the phone's screen. The typed text is the only
 * state: the paise are worked out from it at each render and go into the link, the code and the
 * words beneath it. Without a UPI ID the sheet shows only a sentence on where to set one. Nothing
 * here learns whether the customer has paid, so the staff are told to look in the payment app.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise, paiseToInput, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, useTheme } from '#/ui/theme/theme'
import { MoneyInput } from '../parts/MoneyInput'
import { PayCode } from '../parts/PayCode'
import { Words } from '../parts/Words'
import { upiLink } from '../rules/upiLink'

interface PayQrSheetInputs {
  upi: string | null
  shopName: string
  startPaise?: number
  onClose: () => void
}

const SIDE = 230

/** A payment code that a customer scans from this phone. */
export function PayQrSheet({ upi, shopName, startPaise, onClose }: PayQrSheetInputs) {
  // The start amount is read once, when the sheet mounts; a later change of it does not reach the
  // field. Missing or 0 gives an empty field.
  const [typed, setTyped] = useState(startPaise ? paiseToInput(startPaise) : '')
  // Blank text gives null. Null and 0 both lead to the prompt below, so no code is drawn without
  // an amount.
  const paise = typed.trim() ? rupeesToPaise(typed) : null
  return (
    <Sheet visible title={tr('Payment QR')} onClose={onClose}>
      <SheetScroll>
        {upi ? (
          <>
            <MoneyInput label={tr('Amount')} large value={typed} onChangeText={setTyped} />
            <View style={styles.below}>
              {paise ? (
                <Code upi={upi} shopName={shopName} paise={paise} />
              ) : (
                <Words>{tr('Type the amount to show the QR.')}</Words>
              )}
            </View>
          </>
        ) : (
          <Words>
            {tr(
              'No UPI ID is set for this shop. The owner sets it in Orvanta, under Invoice & print.',
            )}
          </Words>
        )}
      </SheetScroll>
      <Btn kind="ghost" label={tr('Close')} onPress={onClose} style={styles.close} />
    </Sheet>
  )
}

/**
 * The link and both texts take the same paise, so the amount that is read out is the one in the
 * code.
 */
function Code({ upi, shopName, paise }: { upi: string; shopName: string; paise: number }) {
  const t = useTheme()
  return (
    <View style={styles.column}>
      <PayCode link={upiLink(upi, shopName, paise, 'Orvanta')} side={SIDE} />
      <Text style={[styles.amount, { color: t.textPrimary }]}>{formatPaise(paise)}</Text>
      <Words>{trf('Customer pays {0} to {1}', formatPaise(paise), upi)}</Words>
      <Words>
        {tr('Ask the customer to scan. Check your payment app, then tell the counter.')}
      </Words>
    </View>
  )
}

const styles = StyleSheet.create({
  below: { marginTop: 14 },
  column: { alignItems: 'center', gap: 8 },
  amount: { fontFamily: fonts.heading, fontSize: 30 },
  close: { marginTop: 12, minHeight: 52 },
})
