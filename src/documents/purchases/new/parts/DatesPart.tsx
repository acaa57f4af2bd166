/*
 * Shows the bill number, the bill date and the due date of a form that the parent holds, and
 * reports each edit as a partial change. Both dates can be given in two ways: as an exact day in
 * the picker, or as a count of days on a chip. Choosing one way clears the other in the same
 * change, so the two never compete, and no chip is lit while an exact day stands.
 */
import { StyleSheet, View } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { dateText } from '#/ui/dates'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { DatePick } from '#/ui/form/DatePick'
import {
  type BillForm,
  billDateOf,
  DAYS_BACK,
  doubtsDate,
  DUE_IN,
  dueDateOf,
} from '../rules/billForm'

interface DatesPartProps {
  form: BillForm
  change: (changes: Partial<BillForm>) => void
  now: number
}

/**
 * Names a chip by its distance from `now`. Only 0 and 1 get words; from 2 on, the day itself is
 * shown without its year. The empty billDate makes billDateOf go by the count.
 */
function dayWord(back: number, now: number): string {
  if (back === 0) return tr('Today')
  if (back === 1) return tr('Yesterday')
  const day = billDateOf({ billDate: '', daysBack: back }, now)
  return dateText(day, getLang(), { year: false })
}

/** The number and the dates that stand on the paper. */
export function DatesPart({ form, change, now }: DatesPartProps) {
  return (
    <View style={styles.column}>
      <Input
        placeholder={tr('Bill number on the paper')}
        autoCapitalize="characters"
        maxLength={60}
        value={form.billNumber}
        onChangeText={(billNumber) => change({ billNumber })}
      />
      <DatePick
        label={tr('Bill date')}
        hint={tr('Bill date')}
        value={billDateOf(form, now)}
        onChange={(billDate) => change({ billDate, daysBack: 0 })}
        style={styles.date}
      />
      {doubtsDate(form) && (
        <Words tone="warning">{trf('Please check: {0}', tr('Bill date'))}</Words>
      )}
      <Chips
        options={DAYS_BACK.map((back) => [String(back), dayWord(back, now)] as const)}
        value={form.billDate ? '' : String(form.daysBack)}
        onChange={(back) => change({ billDate: '', daysBack: Number(back) })}
      />
      <DatePick
        label={tr('Due date')}
        hint={tr('No due date')}
        value={dueDateOf(form, now)}
        onChange={(dueDate) => change({ dueDate, dueIn: null })}
        style={styles.date}
      />
      <Chips
        options={DUE_IN.map((days) => [String(days), trf('Pay in {0} days', days)] as const)}
        value={form.dueDate ? '' : String(form.dueIn ?? '')}
        onChange={(days) => change({ dueDate: '', dueIn: Number(days) })}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  // The column has its own gaps.
  date: { marginBottom: 0 },
})
