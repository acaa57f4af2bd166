/*
 * Shows one batch of an item as a row: its number, expiry and prices at the left, the quantity in
 * stock at the right. Small helpers turn the batch into lines of text, and a helper with nothing
 * to say gives an empty string, which makes the row leave that line out. Ages and days left are
 * counted from the day passed in, so rows given the same day agree.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise, qtyText } from '#/billing/units'
import { mrpMargin } from '#/documents/purchases/rules/packPrices'
import { ageMonths, tyreIsOld } from '#/documents/purchases/rules/tyreAge'
import { getLang, tr, trf } from '#/i18n/tr'
import type { StockBatch } from '#/sell/bill/rules/fefoPick'
import { hasExpiry } from '#/trade/rules/expiryDay'
import { dateText } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { daysLeft } from '#/masters/stock/rules/daysLeft'
import { expiryWords } from '#/masters/stock/rules/dayWords'
import { ageParts } from '#/masters/stock/rules/tyreCode'

interface BatchRowProps {
  batch: StockBatch
  /**
   * The day from which both the days to expiry and the age of the lot are counted.
   */
  today: string
  /** Tyres get old, and what they earn is told by the lot. */
  isAutomobile: boolean
  /**
   * The first row has no divider above it.
   */
  isFirst: boolean
}

/**
 * Under a year the years are left out: 0 years and 5 months reads "made 5 months ago", while 2
 * years and 3 months names both. The remark on old tyres is wrapped around the finished words, so
 * translators can place it.
 */
function ageWords(months: number): string {
  const age = ageParts(months)
  const words =
    age.years > 0
      ? trf('made {0} years {1} months ago', age.years, age.months)
      : trf('made {0} months ago', age.months)
  return tyreIsOld(months) ? trf('{0} - an old tyre', words) : words
}

/**
 * Margin and age are independent, and either may be missing.
 */
function lotWords({ mrpPaise, ptrPaise, mfgDate }: StockBatch, today: string): string {
  const margin = mrpMargin(mrpPaise ?? null, ptrPaise ?? null)
  // Cuts a timestamp down to its day: "2024-03-05T10:00:00Z" becomes "2024-03-05". A missing date
  // goes in as an empty string.
  const months = ageMonths(mfgDate?.slice(0, 10) ?? '', today)
  // Months are compared with null because 0 is a real age and has to be shown. The margin is
  // tested as an object, so a margin of 0 paise still appears.
  return dotted([
    margin && trf('Margin {0}', formatPaise(margin.marginPaise)),
    months !== null && ageWords(months),
  ])
}

/**
 * PTR and PTS hang on the MRP: without one, or with 0, the whole line is empty. Both bring their
 * own separator, so leaving one out leaves no stray dot.
 */
const priceWords = ({ mrpPaise, ptrPaise, ptsPaise }: StockBatch): string =>
  mrpPaise
    ? [
        trf('MRP {0} on the pack', formatPaise(mrpPaise)),
        ptrPaise ? trf(' · PTR {0}', formatPaise(ptrPaise)) : '',
        ptsPaise ? trf(' · PTS {0}', formatPaise(ptsPaise)) : '',
      ].join('')
    : ''

export function BatchRow({ batch, today, isAutomobile, isFirst }: BatchRowProps) {
  const t = useTheme()
  const { batchNo, expDate, quantityInStock } = batch
  // Null stands for no expiry and is kept apart from 0, since the row tests for null before it
  // looks at the sign. Red starts below 0, so a batch with 0 days left keeps the usual colour.
  const days = hasExpiry(expDate) ? daysLeft(expDate, today) : null
  const lot = isAutomobile ? lotWords(batch, today) : ''
  const prices = priceWords(batch)
  // Kept as a list so that the expiry line can add the danger colour after it; in React Native the
  // later style wins.
  const facts = [styles.facts, { color: t.textSecondary }]
  return (
    <View style={[styles.row, !isFirst && [styles.line, { borderTopColor: t.divider }]]}>
      <View style={styles.words}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{trf('Batch {0}', batchNo)}</Text>
        <Text style={[facts, days !== null && days < 0 && { color: t.danger }]}>
          {days === null
            ? tr('no expiry')
            : dotted([expiryWords(days), dateText(expDate, getLang(), { yy: true })])}
        </Text>
        {lot !== '' && <Text style={facts}>{lot}</Text>}
        {prices !== '' && <Text style={facts}>{prices}</Text>}
      </View>
      <Text style={[styles.name, { color: t.textPrimary }]}>{qtyText(quantityInStock)}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 10 },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  facts: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
})
