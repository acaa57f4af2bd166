import { type Dispatch, type SetStateAction, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { rs } from '#/billing/moneySymbol'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { FormLabel } from '#/ui/form/FormLabel'
import { Words } from '#/ui/Words'
import { type DeductionRow, newRow, quickLeft } from '#/desks/mandi/rules/deductions'

interface DeductionRowsProps {
  rows: readonly DeductionRow[]
  setRows: Dispatch<SetStateAction<readonly DeductionRow[]>>
  invalid: boolean
  busy: boolean
}

export function DeductionRows({ rows, setRows, invalid, busy }: DeductionRowsProps) {
  const nextId = useRef(1)
  const add = (key: DeductionRow['key'], head: string) => {
    const row = newRow(nextId.current, key, head)
    nextId.current += 1
    setRows((now) => [...now, row])
  }
  const change = (id: number, changes: Partial<DeductionRow>) =>
    setRows((now) => now.map((row) => (row.id === id ? { ...row, ...changes } : row)))

  return (
    <>
      <FormLabel>{tr('Deductions from the farmer')}</FormLabel>
      <Words tone="quiet">
        {tr(
          'Dalali, kasar, cash discount, bardana, cartage, interest or your own. On each line type a percent of the sale value or an amount in rupees.',
        )}
      </Words>
      {rows.map(({ id, key, head, rate, amount }) => (
        <View key={id} style={styles.row}>
          {key ? (
            <FormLabel>{tr(head)}</FormLabel>
          ) : (
            <Input
              value={head}
              onChangeText={(text) => change(id, { head: text })}
              placeholder={tr('e.g. Unloading')}
              name={tr('Deduction')}
              maxLength={40}
              editable={!busy}
            />
          )}
          <View style={styles.amounts}>
            <Input
              style={styles.field}
              value={rate}
              // It is one or the other.
              onChangeText={(text) => change(id, { rate: text, ...(text && { amount: '' }) })}
              placeholder="%"
              keyboardType="decimal-pad"
              editable={!busy}
            />
            <Input
              style={styles.field}
              value={amount}
              onChangeText={(text) => change(id, { amount: text, ...(text && { rate: '' }) })}
              placeholder={rs()}
              keyboardType="decimal-pad"
              editable={!busy}
            />
            <Btn
              kind="ghost"
              label={tr('Remove')}
              onPress={() => setRows((now) => now.filter((row) => row.id !== id))}
            />
          </View>
        </View>
      ))}
      <View style={styles.adds}>
        {quickLeft(rows).map(({ key, word }) => (
          <Btn key={key} kind="ghost" label={`+ ${tr(word)}`} onPress={() => add(key, word)} />
        ))}
        <Btn kind="ghost" label={tr('+ Other deduction')} onPress={() => add(null, '')} />
      </View>
      {invalid && (
        <Words tone="danger" alert>
          {tr('Each deduction needs a name and either a percent (up to 20) or an amount.')}
        </Words>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  row: { gap: 6 },
  amounts: { flexDirection: 'row', gap: 8 },
  field: { flex: 1 },
  adds: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})
