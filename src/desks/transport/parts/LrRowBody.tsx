/*
 * Draws the inside of one list row: route, party and papers on the left, amount and state on the
 * right. It brings no card or press handling, so the same body serves in a plain card and inside a
 * tick row. The amount comes from lrAmountPaise, as the total in the receipt's own freight card
 * does.
 */
import { StyleSheet, Text, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { tr, trc, trf } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Tag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type LorryReceipt, lrAmountPaise } from '../rules/lorryReceipt'
import { daysOverdue } from '../rules/lrList'
import { PAYMENT_BASIS_WORDS } from '../rules/lrWords'
import { statusWord } from '../rules/statusWords'
import { billToName } from './billToName'

/** One receipt of a list. */
export function LrRowBody({ lr }: { lr: LorryReceipt }) {
  const t = useTheme()
  const small = [styles.small, { color: t.textTertiary }]
  // statusWord gives an untranslated label, which goes through tr when drawn, and the tone that
  // colours the tag.
  const { label, tone } = statusWord(lr.status)
  // Counted afresh at each render against the day from indiaDay. A result of 0 or less draws
  // nothing, 1 gives "1 day late" and 3 gives "3 days late"; the singular has its own text because
  // the other one has a fixed plural.
  const daysLate = daysOverdue(lr, indiaDay())
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <Text style={[styles.route, { color: t.textPrimary }]} numberOfLines={1}>
          {`${lr.fromPlace} → ${lr.toPlace}`}
        </Text>
        <Text style={[styles.small, { color: t.textSecondary }]} numberOfLines={2}>
          {dotted([trf('Bill to {0}', billToName(lr)), lr.vehicleNo])}
        </Text>
        <Text style={small} numberOfLines={2}>
          {dotted([
            lr.number,
            fmtDay(lr.lrDate.slice(0, 10)),
            tr(PAYMENT_BASIS_WORDS[lr.paymentBasis]),
          ])}
        </Text>
      </View>
      <View style={styles.figures}>
        <Money style={[styles.amount, { color: t.textPrimary }]}>
          {formatPaise(lrAmountPaise(lr))}
        </Money>
        <Tag label={tr(label)} tone={tone} />
        {daysLate > 0 && (
          <Text style={[styles.small, { color: t.danger }]}>
            {daysLate === 1 ? tr('1 day late') : trf('{0} days late', daysLate)}
          </Text>
        )}
        {lr.invoiceId ? (
          <Tag
            label={lr.isDraft ? tr('Draft') : trc('sale', 'Billed')}
            tone={lr.isDraft ? 'wait' : 'done'}
          />
        ) : null}
      </View>
    </View>
  )
}

/**
 * The words take all the width that the figures leave, so a long route is cut to one line and
 * doesn't push the amount out.
 */
const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  words: { flex: 1, gap: 3 },
  figures: { alignItems: 'flex-end', gap: 4 },
  route: { fontFamily: fonts.semibold, fontSize: 13.5 },
  small: { fontFamily: fonts.medium, fontSize: textSize.small },
  amount: { fontFamily: fonts.heading, fontSize: 14 },
})
