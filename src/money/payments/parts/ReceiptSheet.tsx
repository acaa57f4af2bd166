/*
 * Shows a payment receipt as a sheet of paper and shares the same receipt as text. All figures
 * come from the snapshot that was frozen with the receipt, not from the payment as it is now. The
 * paper and the shared text are built apart, the one here and the other by receiptText, so a
 * change to what a receipt says has to be made in both.
 */
import { StyleSheet, Text, type TextStyle, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { shareText } from '#/platform/share'
import { dateText } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { PaymentReceipt, ReceiptSnapshot } from '../client'
import { modeWord } from '../rules/modes'
import { receiptText, restWords, sectionText } from '../rules/receiptText'

interface ReceiptSheetProps {
  receipt: PaymentReceipt | null
  onClose: () => void
}

export function ReceiptSheet({ receipt, onClose }: ReceiptSheetProps) {
  // The empty object stands in for a null receipt, which cannot be destructured; the sheet is then
  // hidden and has no content.
  const { documentSnapshot } = receipt ?? {}
  return (
    <Sheet visible={receipt !== null} title={tr('Receipt')} onClose={onClose}>
      {documentSnapshot && <ReceiptPaper snapshot={documentSnapshot} />}
    </Sheet>
  )
}

/**
 * Draws the head, a line for each bill, what is on account, what was kept back as TDS and the sum
 * received. An amount on account or TDS of null or 0 leaves its line out. The sum is cashPaise
 * where it is given, even if it is 0, and amountPaise otherwise: with 60000 set against bills and
 * cashPaise 100000, the last line shows 100000 paise.
 */
function ReceiptPaper({ snapshot }: { snapshot: ReceiptSnapshot }) {
  const t = useTheme()
  const { receivedAt, source, reference, payerName, allocations } = snapshot
  const { onAccountPaise, tdsPaise } = snapshot
  // Worked out once and given to receiptText too, so that the paper and the shared text carry the
  // same day.
  const day = dateText(receivedAt, getLang(), { pad: true })
  const ink = { color: t.bcInk.ink }
  const faint = [styles.faint, { color: t.bcInk.soft }]
  const rule = <View style={[styles.rule, { backgroundColor: t.bcInk.soft }]} />
  const line = (key: string, words: string, paise: number, style: TextStyle = styles.words) => (
    <View key={key} style={styles.line}>
      <Text style={[style, ink, styles.left]}>{words}</Text>
      <Text style={[style, ink, styles.figures]}>{formatPaise(paise)}</Text>
    </View>
  )
  return (
    <SheetScroll>
      <View style={[styles.paper, { backgroundColor: t.bcInk.paper }]}>
        <Text style={[styles.total, ink]}>{tr('PAYMENT RECEIPT')}</Text>
        <Text style={faint}>{[day, modeWord(source), reference].filter(Boolean).join(' · ')}</Text>
        {payerName ? (
          <Text style={[styles.words, ink]}>{trf('Received from {0}', payerName)}</Text>
        ) : null}
        {rule}
        {allocations.map(({ invoiceId, invoiceNumber, raBillNumber, amountPaise }, at) => {
          // Stays empty for a bill without an RA number, so nothing is added behind its name.
          const ra = raBillNumber ? ` · ${trf('RA bill {0}', raBillNumber)}` : ''
          // The position is part of the key because an invoice id alone would not be unique if a
          // receipt named the same bill twice.
          return line(`${invoiceId} ${at}`, `${invoiceNumber ?? tr('Bill')}${ra}`, amountPaise)
        })}
        {onAccountPaise ? line('account', restWords(snapshot), onAccountPaise) : null}
        {rule}
        {tdsPaise
          ? line('tds', trf('TDS kept by the payer{0}', sectionText(snapshot)), tdsPaise)
          : null}
        {line('all', tr('Received'), snapshot.cashPaise ?? snapshot.amountPaise, styles.total)}
      </View>
      <Btn
        label={tr('Share receipt')}
        onPress={() => void shareText(receiptText(snapshot, day)).catch(() => undefined)}
      />
      <Body dim style={styles.note}>
        {tr('Opens WhatsApp or any app — you send it yourself.')}
      </Body>
    </SheetScroll>
  )
}

const styles = StyleSheet.create({
  paper: { borderRadius: 10, padding: 16, gap: 6 },
  line: { flexDirection: 'row', gap: 10 },
  left: { flex: 1 },
  rule: { height: StyleSheet.hairlineWidth, marginVertical: 4 },
  words: { fontFamily: fonts.medium, fontSize: 13 },
  faint: { fontFamily: fonts.medium, fontSize: 11.5 },
  total: { fontFamily: fonts.heading, fontSize: 15 },
  figures: { fontVariant: ['tabular-nums'] },
  note: { marginTop: 8 },
})
