/*
 * Draws a stored bill on the screen as a sheet of paper, from the shop's head through the buyer,
 * the lines and the totals to the signature. Nearly all wording comes from the render helpers, and
 * this code decides the order and which optional blocks appear. Empty texts vanish in Small, so
 * most parts are passed without a check of their own. The colours come from the fixed paper
 * palette and not from the current theme.
 */
import { StyleSheet, Text, View } from 'react-native'
import { codeName } from '#/billing/codeName'
import { amount } from '#/devices/print/amount'
import { fonts, paper } from '#/ui/theme/theme'
import { LIQUOR_BAND, splitLiquor } from '#/sell/bill/rules/liquorBand'
import type { PrintOption } from '../delivery/rules/documentTables'
import {
  billDayText,
  cancelledText,
  legalNameOf,
  numberLabelOf,
  percentText,
  placeOfSupplyText,
  reverseChargeText,
  shopNameOf,
  termsText,
  titleOf,
  totalInWordsText,
  zeroRatedText,
} from '../render/billHead'
import { COMPOSITION_DECLARATION, showsCompositionDeclaration } from '../render/documentTitle'
import { textsUnderLine } from '../render/textsUnderLine'
import { totalRows } from '../render/totalRows'
import type { LocalBill, LocalBillLine, PrintFurniture } from '../types'
import { Row } from './Row'

/**
 * The bill must be complete when it comes in; nothing is loaded here.
 */
interface PaperBillProps {
  bill: LocalBill
  /**
   * Of these, "hsn", "words", "bank" and "sign" are looked at here; other options change nothing
   * on this sheet.
   */
  options: readonly PrintOption[]
  /**
   * While this is null the bank block stays empty, and the signature falls back to "Authorised
   * signatory".
   */
  furniture: PrintFurniture | null
  /** As narrow as a receipt. */
  strip: boolean
}

/**
 * Null, undefined and the empty string draw nothing, not even an empty row. Callers rely on this
 * when they pass joined lists that may have no parts.
 */
function Small({ children }: { children: string | null | undefined }) {
  return children ? <Text style={styles.small}>{children}</Text> : null
}

/**
 * One line of the bill in up to three rows: the name with its total, then quantity, tax and code,
 * then the texts that belong under it.
 */
function Line({ line, bill, hsn }: { line: LocalBillLine; bill: LocalBill; hsn: boolean }) {
  // A charge has no quantity to show. Only the quantity and unit are trimmed, so a line without a
  // unit reads "2 × " and its price, without a double space.
  const sold = line.isCharge
    ? ''
    : `${line.qty} ${line.unit}`.trim() + ` × ${amount(line.unitPricePaise)}`
  // The rate is in hundredths of a percent: 300 stands for 3%. A rate of zero leaves the tax text
  // out.
  const gst = line.gstRateBps > 0 ? `GST ${percentText(line.gstRateBps)}%` : ''
  const code = hsn && line.hsnCode ? codeName(line.hsnCode) : ''
  return (
    <View style={styles.line}>
      <Row label={line.name} value={amount(line.totalPaise)} />
      <Small>{[sold, gst, code].filter(Boolean).join(' · ')}</Small>
      <Small>{textsUnderLine(line, bill).join(' · ')}</Small>
    </View>
  )
}

/** The bill as its paper will say it, by day and by night on paper. */
export function PaperBill({ bill, options, furniture, strip }: PaperBillProps) {
  const { seller, buyer } = bill
  const shopName = shopNameOf(bill)
  // Liquor is printed after the other lines and under a band of its own, which appears only when
  // there is some.
  const { food, liquor } = splitLiquor(bill.lines)
  const hsn = options.includes('hsn')
  // The index is enough as a key because the lines are only displayed. The two groups are separate
  // arrays, so both may begin at 0 without a clash.
  const lineOf = (line: LocalBillLine, i: number) => (
    <Line key={i} line={line} bill={bill} hsn={hsn} />
  )
  // Several rows use their label as key, so two registrations, trade pairs, buyer facts or totals
  // with the same label would clash. A total without a value is a remark and is drawn small,
  // without a figure. The signature needs a shop name, because its first line is "For" and that
  // name.
  return (
    <View style={[styles.sheet, strip && styles.strip]}>
      <Text style={styles.shop}>{shopName}</Text>
      <Small>{legalNameOf(bill)}</Small>
      <Small>{seller.address}</Small>
      <Small>{seller.phone}</Small>
      <Small>{seller.gstin && `GSTIN ${seller.gstin}`}</Small>
      {(seller.registrations ?? []).map((pair) => (
        <Small key={pair[0]}>{pair.join(' ')}</Small>
      ))}
      <Text style={styles.title}>{titleOf(bill)}</Text>
      {bill.cancelled && <Text style={styles.text}>{cancelledText(bill)}</Text>}
      <Row label={`${numberLabelOf(bill)} ${bill.number}`} value={billDayText(bill)} />
      <Small>{placeOfSupplyText(bill)}</Small>
      <Small>{bill.reverseCharge ? reverseChargeText(bill) : null}</Small>
      <Small>{zeroRatedText(bill)}</Small>
      {bill.tradePairs.map((pair) => (
        <Small key={pair[0]}>{pair.join(': ')}</Small>
      ))}
      {showsCompositionDeclaration(bill.sellerRegistrationType) && (
        <Small>{COMPOSITION_DECLARATION}</Small>
      )}
      <View style={styles.rule} />
      <Text style={styles.text}>{buyer.name}</Text>
      <Small>{[buyer.address, buyer.phone].filter(Boolean).join(' · ')}</Small>
      <Small>{buyer.gstin && `GSTIN ${buyer.gstin}`}</Small>
      {(buyer.facts ?? []).map((pair) => (
        <Small key={pair[0]}>{pair.join(': ')}</Small>
      ))}
      <View style={styles.rule} />
      {food.map(lineOf)}
      {liquor.length > 0 && <Text style={styles.text}>{LIQUOR_BAND}</Text>}
      {liquor.map(lineOf)}
      <View style={styles.rule} />
      {totalRows(bill).map(({ label, value, strong }) =>
        value ? (
          <Row key={label} label={label} value={value} strong={strong} />
        ) : (
          <Small key={label}>{label}</Small>
        ),
      )}
      <Small>{options.includes('words') ? totalInWordsText(furniture) : null}</Small>
      <Small>{options.includes('bank') ? furniture?.bank?.join('\n') : null}</Small>
      <Small>{termsText(bill)}</Small>
      {options.includes('sign') && shopName !== '' && (
        <Text style={styles.sign}>
          {[`For ${shopName}`, furniture?.signatory?.name ?? 'Authorised signatory'].join('\n\n')}
        </Text>
      )}
    </View>
  )
}

/**
 * In the sheet's style list strip comes after sheet, so its width of 300 replaces 560. It narrows
 * only the side padding to 12; above and below, the 16 of the sheet remains.
 */
const styles = StyleSheet.create({
  sheet: {
    backgroundColor: paper.bg,
    borderRadius: 4,
    padding: 16,
    marginBottom: 14,
    gap: 2,
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
  },
  strip: { maxWidth: 300, paddingHorizontal: 12 },
  shop: { color: paper.ink, fontFamily: fonts.heading, fontSize: 17 },
  title: { color: paper.ink, fontFamily: fonts.semibold, fontSize: 14, marginTop: 8 },
  text: { color: paper.ink, fontFamily: fonts.semibold, fontSize: 13 },
  small: { color: paper.inkMuted, fontFamily: fonts.medium, fontSize: 11, lineHeight: 16 },
  rule: { height: 1, backgroundColor: paper.inkMuted, opacity: 0.4, marginVertical: 6 },
  line: { marginBottom: 4 },
  sign: {
    color: paper.ink,
    fontFamily: fonts.medium,
    fontSize: 11,
    textAlign: 'right',
    marginTop: 14,
  },
})
