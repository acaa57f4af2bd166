import { Pressable, StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { dangerBox } from '#/shell/notices/noticeBox'
import { fonts, ripple, useTheme } from '#/ui/theme/theme'
import { forgetKeptBill, type KeptBill, useKeptBill } from '../pay/withdrawBill'
import { forgetUnprinted, useUnprinted } from '../slip/slips'

const keptWords = ({ number, totalPaise, refusal }: KeptBill): string =>
  refusal === null
    ? trf('Bill {0} for {1} was paid after all, and stays.', number, formatPaise(totalPaise))
    : trf('Bill {0} for {1} could not be taken back. {2}', number, formatPaise(totalPaise), refusal)

/** What went otherwise than the till had said, when its customer may still be there. */
export function LastSaleNews({
  onOpenBill,
}: {
  onOpenBill: ((invoiceId: string) => void) | undefined
}) {
  const unprinted = useUnprinted()
  const kept = useKeptBill()
  return (
    <>
      {unprinted && (
        <Band
          text={trf('The last bill was not printed. {0}', unprinted.why)}
          action={tr('Print / share')}
          onPress={() => {
            forgetUnprinted()
            onOpenBill?.(unprinted.invoiceId)
          }}
        />
      )}
      {kept && (
        <Band
          text={keptWords(kept)}
          action={tr('View bill')}
          onPress={() => {
            forgetKeptBill()
            onOpenBill?.(kept.invoiceId)
          }}
        />
      )}
    </>
  )
}

interface BandProps {
  text: string
  action: string
  onPress: () => void
}

function Band({ text, action, onPress }: BandProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      android_ripple={ripple(t.textPrimary)}
      style={[styles.box, dangerBox(t)]}
    >
      <Text style={[styles.words, { color: t.danger }]} aria-live="polite">
        {text}
      </Text>
      <Text style={[styles.words, styles.action, { color: t.accentInk }]}>{action}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 48,
    borderRadius: 12,
    paddingHorizontal: 14,
    paddingVertical: 8,
  },
  words: { flexShrink: 1, fontFamily: fonts.semibold, fontSize: 14, lineHeight: 20 },
  action: { flexShrink: 0 },
})
