import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '../../../billing/units'
import { tr, trf } from '../../../i18n/tr'
import { fonts, ripple, soft, useTheme } from '../../../ui/theme/theme'
import type { BillViewInputs } from '../inputs'

/** What is to pay, and the way there. It stays in sight while the lines scroll. */
export function BillFoot(bill: BillViewInputs) {
  const t = useTheme()
  const { priced, lines, preview, discountLabel, stopText, rx } = bill
  const isEmpty = lines.length === 0
  const total = priced && !isEmpty ? formatPaise(priced.bill.totalPaise) : null
  const canPay = !preview && total !== null && bill.count > 0 && !stopText
  return (
    <View
      style={[
        styles.foot,
        { backgroundColor: t.card, borderColor: t.cardBorder },
        soft(t, 'raise'),
      ]}
    >
      <View style={styles.totalRow}>
        <Text style={[styles.totalWord, { color: t.textSecondary }]}>{tr('Total')}</Text>
        <Text
          style={[styles.total, { color: t.textPrimary }]}
          numberOfLines={1}
          adjustsFontSizeToFit
          minimumFontScale={0.6}
        >
          {isEmpty ? formatPaise(0) : (total ?? '…')}
        </Text>
      </View>
      {rx !== null && (
        <Pressable
          role="button"
          disabled={preview}
          onPress={bill.onRx}
          android_ripple={ripple(t.accentInk)}
          style={[styles.rx, { backgroundColor: t.accentSoft }]}
        >
          <Text style={[styles.rxText, { color: t.accentInk }]}>
            {rx ? trf('Patient: {0} — tap to change', rx) : tr('Patient and doctor — tap to enter')}
          </Text>
        </Pressable>
      )}
      {stopText && (
        <Text style={[styles.stop, { color: t.danger }]} aria-live="polite">
          {stopText}
        </Text>
      )}
      <View style={styles.actions}>
        <Action
          accent
          label={discountLabel ? trf('Discount {0}', discountLabel) : tr('Discount')}
          disabled={preview || isEmpty}
          onPress={bill.onDiscount}
        />
        <Action label={tr('Hold')} disabled={preview || isEmpty} onPress={bill.onHold} />
        <Action label={tr('Clear')} disabled={preview || isEmpty} onPress={bill.onClear} />
      </View>
      <Pressable
        role="button"
        aria-disabled={!canPay}
        disabled={!canPay}
        onPress={bill.onPay}
        android_ripple={ripple(t.accentText)}
        style={[
          styles.pay,
          { backgroundColor: t.accent },
          canPay ? soft(t, 'raiseSm') : styles.off,
        ]}
      >
        <Text style={[styles.payText, { color: t.accentText }]}>
          {total ? trf('Pay {0}', total) : tr('Pay')}
        </Text>
      </Pressable>
    </View>
  )
}

interface ActionProps {
  label: string
  accent?: boolean
  disabled: boolean
  onPress: () => void
}

function Action({ label, accent = false, disabled, onPress }: ActionProps) {
  const t = useTheme()
  const ink = accent ? t.accentInk : t.textPrimary
  return (
    <Pressable
      role="button"
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      android_ripple={ripple(ink)}
      style={[
        styles.action,
        {
          backgroundColor: accent ? t.accentSoft : t.chipBg,
          borderColor: accent ? t.accentInk : t.cardBorder,
        },
        disabled && styles.off,
      ]}
    >
      <Text style={[styles.actionText, { color: ink }]} numberOfLines={2}>
        {label}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  foot: { borderWidth: 1, borderRadius: 18, padding: 12, gap: 10 },
  totalRow: { flexDirection: 'row', alignItems: 'baseline', gap: 12 },
  totalWord: { fontFamily: fonts.semibold, fontSize: 16 },
  total: {
    flex: 1,
    fontFamily: fonts.heading,
    fontSize: 30,
    lineHeight: 38,
    textAlign: 'right',
    fontVariant: ['tabular-nums'],
  },
  rx: { minHeight: 44, borderRadius: 12, paddingHorizontal: 12, justifyContent: 'center' },
  rxText: { fontFamily: fonts.semibold, fontSize: 14 },
  stop: { fontFamily: fonts.medium, fontSize: 13.5, lineHeight: 19 },
  actions: { flexDirection: 'row', gap: 8 },
  action: {
    flex: 1,
    minHeight: 46,
    borderWidth: 1,
    borderRadius: 12,
    paddingHorizontal: 6,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  actionText: { fontFamily: fonts.semibold, fontSize: 14, textAlign: 'center' },
  pay: {
    minHeight: 58,
    borderRadius: 14,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  payText: { fontFamily: fonts.semibold, fontSize: 19 },
  off: { opacity: 0.5 },
})
