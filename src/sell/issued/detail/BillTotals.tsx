/*
 * Writes out the sum of a bill and, below a rule, its total and what is still to be paid. rowsOf
 * builds pairs of label and amount from the stored bill and its lines; BillTotals draws them and
 * adds the rows for later changes and payments. Amounts stay in paise until they are formatted for
 * a row. A cancelled bill keeps its total and its debit and credit rows, but loses those about
 * money still to change hands.
 */
import { StyleSheet, Text, View } from 'react-native'
import { decodeOptions } from '#/billing/billOptions'
import { marginFactsOf } from '#/billing/marginScheme'
import { paidOnBehalfLabel } from '#/billing/paidOnBehalf'
import { othersPayNote } from '#/billing/reverseCharge'
import { formatPaise, formatRoundOff } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Money } from '#/ui/Money'
import { fonts, useTheme } from '#/ui/theme/theme'
import { liquorTotalPaise } from '#/sell/bill/rules/liquorBand'
import { pureAgentOfStoredBill, untaxedCostOfStoredBill } from '../render/storedAmounts'
import { landLabel } from '../render/totalRows'
import type { IssuedBill } from './useIssuedBill'

type Row = readonly [label: string, amount: string]

function rowsOf({ bill, lines }: IssuedBill): Row[] {
  // Stands above the subtotal as information, and is not to be subtracted again.
  const discount = lines.reduce((sum, { discountPaise }) => sum + discountPaise, 0)
  const liquor = liquorTotalPaise(
    lines.map(({ isLiquor, lineSubtotalPaise }) => ({
      isLiquor,
      taxableAmountPaise: lineSubtotalPaise,
    })),
  )
  // Charges are left out, and a line without margin facts adds nothing, so the list holds just the
  // facts that were found.
  const margins = lines.flatMap((line) =>
    line.isCharge ? [] : (marginFactsOf(line.tradeFields) ?? []),
  )
  const onMargin = margins.length > 0
  // every() is true for an empty list, hence the check of onMargin first. One line of kind GOODS
  // and one of another kind give true for onMargin and false here.
  const onMarginGoods = onMargin && margins.every(({ kind }) => kind === 'GOODS')
  // Gives a list of one row or none, so that it can be spread in place. Negative amounts are
  // dropped like zero, which is why the round off, which may go below zero, has a test of its own
  // further down.
  const unlessNone = (label: string, paise: number): Row[] =>
    paise > 0 ? [[label, formatPaise(paise)]] : []
  return [
    ...unlessNone(tr('Discount, taken off already'), discount),
    [tr('Subtotal'), formatPaise(bill.subtotalPaise)],
    ...unlessNone(tr('Liquor, in the subtotal'), liquor),
    ...unlessNone('GST', bill.taxPaise),
    ...unlessNone(tr('Cess'), bill.cessPaise),
    ...unlessNone(
      tr(landLabel({ onMargin, onMarginGoods })),
      untaxedCostOfStoredBill(bill, lines, onMargin),
    ),
    ...unlessNone(tr(paidOnBehalfLabel(lines)), pureAgentOfStoredBill(lines)),
    ...unlessNone('TCS', bill.tcsPaise),
    ...(bill.roundOffPaise === 0
      ? []
      : [[tr('Round off'), formatRoundOff(bill.roundOffPaise)] as const]),
  ]
}

interface BillTotalsProps {
  issued: IssuedBill
  /** What was handed in is worth more than the bill. */
  toCustomerPaise: number
}

/** What a bill came to, and what of it is still to be paid. */
export function BillTotals({ issued, toCustomerPaise }: BillTotalsProps) {
  const t = useTheme()
  // An undefined owedPaise gives no balance row, whereas 0 is shown as a balance of nothing. The
  // asked sum gets its row only where it differs: with 118000 owed and 100000 asked, both stand.
  const { bill, owedPaise, askedPaise, onAccountPaise, isCancelled } = issued
  const row = ([label, amount]: Row, isGrand = false) => (
    <View key={label} style={styles.row}>
      <Text
        style={[
          isGrand ? styles.grand : styles.text,
          { color: isGrand ? t.textPrimary : t.textSecondary },
        ]}
      >
        {label}
      </Text>
      <Money style={[isGrand ? styles.grand : styles.text, { color: t.textPrimary }]}>
        {amount}
      </Money>
    </View>
  )
  // The arrow keeps the index that map passes out of isGrand, where 1 and up would count as true.
  return (
    <Card style={styles.card}>
      {rowsOf(issued).map((one) => row(one))}
      <View style={[styles.rule, { backgroundColor: t.divider }]} />
      {row([tr('Total'), formatPaise(bill.totalPaise)], true)}
      {/* Else the sum above would look wrong. */}
      {bill.reverseCharge && bill.taxPaise > 0 && (
        <Text style={[styles.text, { color: t.textSecondary }]}>
          {tr(othersPayNote(decodeOptions(bill.billOptions)))}
        </Text>
      )}
      {bill.debitedPaise > 0 && row([tr('Debited'), formatPaise(bill.debitedPaise)])}
      {bill.creditedPaise > 0 && row([tr('Credited'), formatPaise(-bill.creditedPaise)])}
      {!isCancelled && owedPaise !== undefined && row([tr('Balance due'), formatPaise(owedPaise)])}
      {!isCancelled &&
        onAccountPaise > 0 &&
        row([tr('Paid on account'), formatPaise(-onAccountPaise)])}
      {!isCancelled &&
        askedPaise !== undefined &&
        askedPaise !== owedPaise &&
        row([tr('Customer pays now'), formatPaise(askedPaise)], true)}
      {!isCancelled &&
        toCustomerPaise > 0 &&
        row([tr('To be paid to the customer'), formatPaise(toCustomerPaise)], true)}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 14, gap: 7 },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  text: { fontFamily: fonts.medium, fontSize: 13.5 },
  grand: { fontFamily: fonts.heading, fontSize: 17 },
  rule: { height: 1, marginVertical: 3 },
})
