/*
 * Closes a sale with a box that shows the total, the change for cash, what stays unpaid and the
 * bill's number. The sale itself is fixed, but its number, unpaid rest and printing trouble come
 * from hooks and may change while the box is open. Codes from a barcode reader are passed to
 * onCode meanwhile, so the next customer's goods can be scanned without closing the box by hand.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Check } from '#/ui/icons/Check'
import { ReaderField } from '#/ui/reader/ReaderField'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'
import { Over } from '#/ui/surfaces/Over'
import { fonts, useTheme } from '#/ui/theme/theme'
import { Words } from '#/sell/till/parts/Words'
import { useUnprinted } from '../slip/slips'
import { useBillNumber } from '../pay/useBillNumber'
import { useLeftUnpaid } from './useLeftUnpaid'
import type { PosRules } from '#/sell/till/rules/posConfig'
import type { PaidSale } from '../pay/PaidSale'
import { Fitted } from '#/ui/Fitted'

interface PaidBoxProps {
  sale: PaidSale
  /**
   * Only 'never' takes the print button away; a practice sale has no bill to print and lacks the
   * button too.
   */
  printAfterPay: PosRules['printAfterPay']
  onRecord: (leftPaise: number) => void
  onPrint: () => void
  /** The next customer's first packet was read. */
  onCode: (code: string) => void
  onClose: () => void
}

/** The end of a sale. The change to give stays until the cashier has given it. */
export function PaidBox({ sale, printAfterPay, onRecord, onPrint, onCode, onClose }: PaidBoxProps) {
  const t = useTheme()
  useReaderCodes(onCode)
  const { invoiceId, mode } = sale
  // The number looked up by the invoice's id goes before the one the sale came with, so a number
  // that arrives later replaces the waiting text.
  const number = useBillNumber(invoiceId) ?? sale.number
  // This may be about another bill, so it is compared by id before it is shown. With nothing
  // unprinted the optional chain gives undefined, which does not equal the null id of a practice
  // sale.
  const unprinted = useUnprinted()
  // Without a result both sums count as 0, which hides their lines and the payment button.
  const { onAccountPaise, leftPaise } = useLeftUnpaid(sale) ?? { onAccountPaise: 0, leftPaise: 0 }
  // Decides only about the payment button. With 5000 paise left in mode CREDIT the line "Stays
  // unpaid" is still shown, but no payment is offered; in another mode such as a digital one, the
  // button hands those 5000 to onRecord.
  const isOwed = leftPaise > 0 && mode !== 'CASH' && mode !== 'CREDIT'
  return (
    <Over onClose={onClose}>
      <View style={styles.screen}>
        <View style={[styles.card, { backgroundColor: t.surface, borderColor: t.cardBorder }]}>
          <ReaderField />
          <View style={[styles.coin, { backgroundColor: t.successBg }]}>
            <Check c={t.success} s={34} />
          </View>
          <Text style={[styles.title, { color: t.textSecondary }]} role="heading">
            {tr('Sale saved')}
          </Text>
          <Fitted style={[styles.total, { color: t.textPrimary }]} least={0.6}>
            {formatPaise(sale.totalPaise)}
          </Fitted>
          {mode === 'CASH' && (
            <View style={[styles.change, { backgroundColor: t.successBg }]}>
              <Text style={[styles.changeText, { color: t.success }]}>
                {trf('Change to give: {0}', formatPaise(sale.changePaise))}
              </Text>
            </View>
          )}
          {onAccountPaise > 0 && (
            <Text style={[styles.words, { color: t.textPrimary }]}>
              {trf('Already paid on account: {0}', formatPaise(onAccountPaise))}
            </Text>
          )}
          {leftPaise > 0 && (
            <Text style={[styles.words, { color: t.textPrimary }]}>
              {trf('Stays unpaid: {0}', formatPaise(leftPaise))}
            </Text>
          )}
          <Text style={[styles.words, { color: t.textSecondary }]}>
            {numberText(invoiceId, number)}
          </Text>
          {unprinted?.invoiceId === invoiceId && (
            <Words tone="danger">{trf('The bill was not printed. {0}', unprinted.why)}</Words>
          )}
          {isOwed && (
            <Btn
              kind="ghost"
              label={tr('Receive payment')}
              onPress={() => onRecord(leftPaise)}
              style={styles.button}
            />
          )}
          {invoiceId !== null && printAfterPay !== 'never' && (
            <Btn kind="ghost" label={tr('Print / share')} onPress={onPrint} style={styles.button} />
          )}
          <Btn label={tr('New sale')} onPress={onClose} style={styles.button} />
        </View>
      </View>
    </Over>
  )
}

/**
 * The missing id has to be tested first: a practice sale also may have no number, and would
 * otherwise be told that one is coming from the server.
 */
function numberText(invoiceId: string | null, number: string | null): string {
  if (invoiceId === null) return tr('Practice sale: nothing was saved.')
  return number
    ? trf('Bill {0}', number)
    : tr('The bill gets its number when it reaches the server.')
}

/**
 * The screen style fills the space with a half-dark ground and centres the card, which grows no
 * wider than 420.
 */
const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 20,
    backgroundColor: 'rgba(0,0,0,0.45)',
  },
  card: { width: '100%', maxWidth: 420, borderWidth: 1, borderRadius: 24, padding: 20, gap: 10 },
  coin: {
    alignSelf: 'center',
    width: 64,
    height: 64,
    borderRadius: 32,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { fontFamily: fonts.semibold, fontSize: 16, textAlign: 'center' },
  total: {
    fontFamily: fonts.heading,
    fontSize: 40,
    lineHeight: 50,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
  },
  change: { borderRadius: 14, paddingVertical: 14, paddingHorizontal: 12 },
  changeText: { fontFamily: fonts.semibold, fontSize: 21, textAlign: 'center' },
  words: { fontFamily: fonts.medium, fontSize: 14, lineHeight: 20, textAlign: 'center' },
  button: { minHeight: 54 },
})
