/*
 * Draws a priced bill: a row for each line, then the taxable amount, the tax heads, cess and
 * round-off where they are not zero, and the total. Nothing is added up here; the amounts arrive
 * in paise and are only formatted. headsOf chooses the tax rows and the words of the heading
 * together, so the two agree.
 */
import { StyleSheet, Text, View } from 'react-native'
import type { PricedPreview } from '#/billing/pricedPreview'
import { UTGST_STATES } from '#/billing/taxSplit'
import { formatPaise, formatRoundOff } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface EnginePricingProps {
  priced: PricedPreview
  /** Of the lines and then the charges, in the order in which they were sent. */
  names: readonly string[]
}

/**
 * Three cases, tried in this order: a bill between states has IGST alone, one within a union
 * territory CGST and UTGST, and the rest CGST and SGST.
 */
function headsOf({ interState, placeOfSupplyStateCode, totals }: PricedPreview) {
  const { cgstPaise, sgstPaise, utgstPaise, igstPaise } = totals
  if (interState) return { words: tr('INTER-STATE · IGST'), heads: [['IGST', igstPaise] as const] }
  // A UTGST amount above 0 settles it; failing that, SGST other than 0 rules the territory out.
  // When both are 0, as on a bill without tax, the amounts tell nothing and the place of supply
  // decides: a code in UTGST_STATES gives a UTGST row of 0, any other an SGST row of 0.
  const isUnion =
    utgstPaise > 0 || (sgstPaise === 0 && UTGST_STATES.includes(placeOfSupplyStateCode))
  return isUnion
    ? {
        words: tr('WITHIN THE UT · CGST + UTGST'),
        heads: [['CGST', cgstPaise] as const, ['UTGST', utgstPaise] as const],
      }
    : {
        words: tr('INTRA-STATE · CGST + SGST'),
        heads: [['CGST', cgstPaise] as const, ['SGST', sgstPaise] as const],
      }
}

/** The bill as the server prices and taxes it. */
export function EnginePricing({ priced, names }: EnginePricingProps) {
  const t = useTheme()
  const { lines, totals } = priced
  const { words, heads } = headsOf(priced)
  return (
    <View style={[styles.block, { borderTopColor: t.divider }]}>
      <Text style={[styles.heading, { color: t.textTertiary }]}>
        {trf('PRICED BY THE GST ENGINE · {0}', words)}
      </Text>
      {lines.map(({ index, quantity, unitPricePaise, discountPaise = 0, lineTotalPaise }) => (
        <KV
          key={index}
          label={dotted([
            names[index] || 'Item',
            `${quantity} × ${formatPaise(unitPricePaise)}`,
            discountPaise > 0 && trf('{0} off', formatPaise(discountPaise)),
          ])}
          value={formatPaise(lineTotalPaise)}
        />
      ))}
      <KV label={tr('Taxable')} value={formatPaise(totals.taxableAmountPaise)} />
      {heads.map(([name, paise]) => (
        <KV key={name} label={name} value={formatPaise(paise)} />
      ))}
      {totals.cessPaise > 0 && <KV label="Cess" value={formatPaise(totals.cessPaise)} />}
      {totals.roundOffPaise !== 0 && (
        <KV label={tr('Round off')} value={formatRoundOff(totals.roundOffPaise)} />
      )}
      <View style={styles.total}>
        <Text style={[styles.totalText, { color: t.textPrimary }]}>{tr('Total')}</Text>
        <Text style={[styles.totalText, { color: t.textPrimary }]}>
          {formatPaise(totals.totalPaise)}
        </Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { gap: 5, marginTop: 6, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth },
  heading: { fontFamily: fonts.semibold, fontSize: textSize.small, marginBottom: 2 },
  total: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 4 },
  totalText: { fontFamily: fonts.bold, fontSize: 17 },
})
