/*
 * Lists the held bills from two sources, those sent from floor phones and those held here, and
 * hands the pressed one back to the parent. Both kinds are turned into a list of short texts that
 * Row joins into one line. The sheet changes no bill itself; recalling and closing are left to the
 * callbacks.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { timeText } from '#/ui/dates'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'
import type { ServerHeldBill } from '#/sell/till/client'
import { type HeldBill, heldParts } from '#/sell/till/rules/heldBills'

interface HeldSheetProps {
  here: readonly HeldBill[]
  sent: readonly ServerHeldBill[]
  /**
   * A bill held here is recalled by its id alone, while a sent one is handed over whole.
   */
  onRecall: (id: string) => void
  onRecallSent: (bill: ServerHeldBill) => void
  onClose: () => void
}

/** Two walk-ins with as many items look alike without them. */
const whenAndSum = ({
  heldAt,
  totalPaise,
}: Pick<ServerHeldBill, 'heldAt' | 'totalPaise'>): string[] => [
  ...(heldAt ? [timeText(heldAt)] : []),
  ...(totalPaise == null ? [] : [formatPaise(totalPaise)]),
]

/** Bills that wait: floor phones' baskets first, since their customers are on the way. */
export function HeldSheet({ here, sent, onRecall, onRecallSent, onClose }: HeldSheetProps) {
  const t = useTheme()
  return (
    <Sheet visible title={tr('Held bills')} onClose={onClose}>
      <SheetScroll>
        {here.length + sent.length === 0 && (
          <Text style={[styles.none, { color: t.textSecondary }]}>{tr('No bills on hold.')}</Text>
        )}
        {sent.map((bill) => (
          <Row
            key={bill.id}
            parts={[
              bill.label || tr('From the floor phone'),
              bill.customerName || tr('Walk-in'),
              trf('{0} items', bill.itemCount),
              ...whenAndSum(bill),
            ]}
            onPress={() => onRecallSent(bill)}
          />
        ))}
        {here.map((bill) => {
          const { who, lines } = heldParts(bill)
          // whenAndSum adds up to two parts. A missing time or sum is left out, so no empty place
          // stands between the dots, but a sum of 0 is still shown because only null and undefined
          // count as missing.
          return (
            <Row
              key={bill.id}
              parts={[who || tr('Walk-in'), trf('{0} items', lines), ...whenAndSum(bill)]}
              onPress={() => onRecall(bill.id)}
            />
          )
        })}
      </SheetScroll>
      <Btn kind="ghost" label={tr('Close')} onPress={onClose} style={styles.close} />
    </Sheet>
  )
}

/**
 * Joins the parts with dots, so "Walk-in" and "3 items" read "Walk-in · 3 items". An empty part
 * would leave two dots side by side, which is why the callers put fallback words in place of an
 * empty name or label.
 */
function Row({ parts, onPress }: { parts: readonly string[]; onPress: () => void }) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      android_ripple={ripple(t.textPrimary)}
      style={[
        styles.row,
        { backgroundColor: t.chipBg, borderColor: t.cardBorder },
        soft(t, 'raiseSm'),
      ]}
    >
      <Text style={[styles.text, { color: t.textPrimary }]}>{parts.join(' · ')}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  none: { fontFamily: fonts.medium, fontSize: 15, paddingVertical: 12 },
  row: {
    minHeight: 56,
    borderWidth: 1,
    borderRadius: 12,
    paddingHorizontal: 14,
    paddingVertical: 8,
    marginBottom: 10,
    justifyContent: 'center',
    overflow: 'hidden',
  },
  text: { fontFamily: fonts.semibold, fontSize: 15, lineHeight: 21 },
  close: { minHeight: 52, marginTop: 12 },
})
