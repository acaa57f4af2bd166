/*
 * Takes the cash for a sale as a typed sum, the exact amount or one of the quick sums. The field
 * and the buttons all write the same cash text, which the payment holds, so the last one used
 * wins.
 */
import type { Ref } from 'react'
import { StyleSheet, type TextInputInstance, View } from 'react-native'
import { formatPaise, paiseToInput } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { MoneyInput } from '#/sell/till/parts/MoneyInput'
import { Pick } from './Pick'
import type { Payment } from './usePayment'

interface CashPayProps {
  pay: Payment
  quickCashPaise: readonly number[]
  field: Ref<TextInputInstance>
  onFocus: () => void
}

/** The notes that are handed over. */
export function CashPay({ pay, quickCashPaise, field, onFocus }: CashPayProps) {
  const { duePaise, tenderedPaise } = pay
  // The payment keeps cash as typed text, so a button's paise become such text first: 11800 is
  // given as 118.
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
          // Enter does not go through a button that could be off, so the same condition is asked
          // here.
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
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 10 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})
