import type { Ref } from 'react'
import { StyleSheet, Text, type TextInputInstance, View } from 'react-native'
import { formatPaise, paiseToInput } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { fonts, useTheme } from '#/ui/theme/theme'
import { MoneyInput } from '#/sell/till/parts/MoneyInput'
import { Pick } from './Pick'
import type { Payment } from './usePayment'
import { Words } from '#/sell/till/parts/Words'

interface CashPayProps {
  pay: Payment
  quickCashPaise: readonly number[]
  field: Ref<TextInputInstance>
  onFocus: () => void
}

/** Notes handed over, and what goes back. */
export function CashPay({ pay, quickCashPaise, field, onFocus }: CashPayProps) {
  const t = useTheme()
  const { duePaise, tenderedPaise, blocked } = pay
  const give = (paise: number) => pay.setCash(paiseToInput(paise))
  return (
    <View style={styles.column}>
      <MoneyInput
        ref={field}
        large
        label={tr('Cash given')}
        value={pay.cash}
        onChangeText={pay.setCash}
        onFocus={onFocus}
        onSubmitEditing={() => {
          if (pay.canPress) pay.press()
        }}
      />
      <View style={styles.row}>
        <Pick
          label={tr('Exact')}
          suggested={tenderedPaise === null}
          onPress={() => give(duePaise)}
        />
        {quickCashPaise.map((paise, i) => (
          <Pick key={`${i} ${paise}`} label={formatPaise(paise)} onPress={() => give(paise)} />
        ))}
      </View>
      {tenderedPaise !== null && tenderedPaise < duePaise && (
        <Words tone="danger">{tr('The cash given is less than the total.')}</Words>
      )}
      {blocked !== 'CASH_SHORT' && (
        <View style={[styles.change, { backgroundColor: t.successBg }]} aria-live="polite">
          <Text style={[styles.changeText, { color: t.success }]}>
            {trf('Change to give: {0}', formatPaise(pay.changePaise))}
          </Text>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 10 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  change: { borderRadius: 12, paddingVertical: 14, paddingHorizontal: 12 },
  changeText: { fontFamily: fonts.semibold, fontSize: 20, textAlign: 'center' },
})
