/*
 * Draws one bill as a row: number and buyer on top, then the date, the IRN state and the e-way
 * bill, with the total at the end. A pending bill also gets a tick box. It stands beside the
 * pressable part, not inside it, so a tick calls onTick and a press elsewhere calls onPress. The
 * row holds no state of its own; the parent says whether it is ticked.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { dateText } from '#/ui/dates'
import { Money } from '#/ui/Money'
import { PickRow } from '#/ui/signin/PickRow'
import { fonts, ripple, textSize, useTheme } from '#/ui/theme/theme'
import type { EInvoiceRow } from '../client'
import { irnWords, isLive } from '../rules/irnWords'

interface InvoiceLineProps {
  row: EInvoiceRow
  /**
   * Has an effect only while irnStatus is 'pending'; in other states no tick box is drawn.
   */
  isTicked: boolean
  onTick: () => void
  onPress: () => void
}

export function InvoiceLine({ row, isTicked, onTick, onPress }: InvoiceLineProps) {
  const t = useTheme()
  const { invoiceNumber, buyerName, invoiceDate, ewayBill, totalPaise } = row
  // An empty buyer name falls back to "Customer" just as a null one does, while the dash replaces
  // only a null or undefined number.
  const name = `${invoiceNumber ?? '—'} · ${buyerName || tr('Customer')}`
  // Only an ACTIVE e-way bill is named. Number 1234 made in sample mode adds " · e-way 1234
  // (sample)"; a live one leaves the bracket out.
  const eway =
    ewayBill?.status === 'ACTIVE'
      ? trf(
          ' · e-way {0}{1}',
          ewayBill.ewbNumber,
          isLive(ewayBill.mode) ? '' : ` (${tr('sample')})`,
        )
      : ''
  return (
    <View style={[styles.row, { borderBottomColor: t.divider }]}>
      {row.irnStatus === 'pending' && (
        <PickRow on={isTicked} onToggle={onTick} style={styles.tick} label={name} />
      )}
      <Pressable
        role="button"
        onPress={onPress}
        android_ripple={ripple(t.textPrimary)}
        style={styles.bill}
      >
        <View style={styles.words}>
          <Text numberOfLines={1} style={[styles.title, { color: t.textPrimary }]}>
            {name}
          </Text>
          <Text style={[styles.small, { color: t.textTertiary }]}>
            {`${dateText(invoiceDate, getLang())} · ${tr(irnWords(row))}${eway}`}
          </Text>
        </View>
        <Money style={[styles.title, { color: t.textPrimary }]}>{formatPaise(totalPaise)}</Money>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  tick: { paddingVertical: 14, paddingRight: 12 },
  bill: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 54 },
  words: { flex: 1, minWidth: 0 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.label },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, marginTop: 2 },
})
