/*
 * Shows the running bill at the bottom of the scanner, beside the buttons for typing a code and
 * for finishing.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { CounterScanInputs } from './CounterScan'
import { Fitted } from '#/ui/Fitted'

interface ScanFootProps extends Pick<CounterScanInputs, 'count' | 'total' | 'onDone'> {
  onType: () => void
}

/**
 * A `count` of 0 is still shown, because only undefined hides the bill. A total that is not there
 * yet reads '…'. Without `onDone` there is no button for finishing.
 */
export function ScanFoot({ count, total, onType, onDone }: ScanFootProps) {
  const t = useTheme()
  return (
    <View style={styles.bar}>
      <View style={styles.bill}>
        {count !== undefined && (
          <>
            <Text style={[styles.count, { color: t.textSecondary }]}>
              {trf('{0} items in the bill', count)}
            </Text>
            <Fitted style={[styles.total, { color: t.textPrimary }]} least={0.5}>
              {total ?? '…'}
            </Fitted>
          </>
        )}
      </View>
      <Btn kind="ghost" label={tr('Type a code')} onPress={onType} style={styles.button} />
      {onDone && <Btn label={tr('Done')} onPress={onDone} style={styles.button} />}
    </View>
  )
}

/**
 * `bill` takes the free width even when it is empty, which keeps the buttons at the right edge.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 56 },
  bill: { flex: 1 },
  count: { fontFamily: fonts.medium, fontSize: 12.5 },
  total: { fontFamily: fonts.semibold, fontSize: 20, fontVariant: ['tabular-nums'] },
  button: { minHeight: 52, paddingHorizontal: 14 },
})
