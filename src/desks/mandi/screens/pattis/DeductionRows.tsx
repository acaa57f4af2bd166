/*
 * Edits the deductions of a patti as rows that each hold a percent or an amount. The rows belong
 * to the caller: adding, changing and removing each build a new array and hand it to onChange, and
 * nothing is kept here. Rows with a key show a fixed heading, while the others let the name be
 * typed.
 */
import { StyleSheet, View } from 'react-native'
import { rs } from '#/billing/moneySymbol'
import { Err } from '#/desks/kit/Err'
import { type DeductionRow, newRow, quickLeft } from '#/desks/mandi/rules/deductions'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { FormLabel } from '#/ui/form/FormLabel'
import { Words } from '#/ui/Words'

interface DeductionRowsProps {
  label: string
  value: readonly DeductionRow[]
  /**
   * Gets the whole new list each time, not the one row that changed.
   */
  onChange: (rows: readonly DeductionRow[]) => void
  problem: string | undefined
}

export function DeductionRows({ label, value: rows, onChange, problem }: DeductionRowsProps) {
  // New rows go to the end with the last id plus one, so ids rise down the list and stay unique
  // even after a removal: with 1 and 3 left, the next is 4, where a count of rows would give 3
  // again. An empty list starts at 1.
  const add = (key: DeductionRow['key'], head: string) =>
    onChange([...rows, newRow(1 + (rows.at(-1)?.id ?? 0), key, head)])
  // The two number boxes use this to empty each other: typing 5 as the percent passes { rate: '5',
  // amount: '' }. Clearing a box passes its own '' alone, because an empty text spreads nothing,
  // so the other box keeps what it holds.
  const change = (id: number, changes: Partial<DeductionRow>) =>
    onChange(rows.map((row) => (row.id === id ? { ...row, ...changes } : row)))

  return (
    <>
      <FormLabel>{label}</FormLabel>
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
            />
            <Input
              style={styles.field}
              value={amount}
              onChangeText={(text) => change(id, { amount: text, ...(text && { rate: '' }) })}
              placeholder={rs()}
              keyboardType="decimal-pad"
            />
            <Btn
              kind="ghost"
              label={tr('Remove')}
              onPress={() => onChange(rows.filter((row) => row.id !== id))}
            />
          </View>
          {key === 'INTEREST' && (
            <Words tone="quiet">
              {tr(
                'A percent is of the whole sale. For interest on an advance, type the amount in rupees.',
              )}
            </Words>
          )}
        </View>
      ))}
      <View style={styles.adds}>
        {quickLeft(rows).map(({ key, word }) => (
          <Btn key={key} kind="ghost" label={`+ ${tr(word)}`} onPress={() => add(key, word)} />
        ))}
        <Btn kind="ghost" label={tr('+ Other deduction')} onPress={() => add(null, '')} />
      </View>
      <Err text={problem} />
    </>
  )
}

const styles = StyleSheet.create({
  row: { gap: 6 },
  amounts: { flexDirection: 'row', gap: 8 },
  field: { flex: 1 },
  adds: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})
