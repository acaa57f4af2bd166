import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import { useTradeView } from '#/trade/useTradeView'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { askToLeave } from '#/ui/page/useAskedBack'
import { useBooking } from '#/ui/page/useBooking'
import { createScrap, type NewScrap, type ScrapEntry } from '#/desks/vehicles/client'
import { kgToGrams, SCRAP_KINDS, SCRAP_WORDS, type ScrapKind } from '#/desks/vehicles/rules/scrap'
import { BillChips } from './BillChips'

interface Typed {
  kind: ScrapKind
  qty: string
  weight: string
  value: string
  invoiceId: string | null
  party: string
}

const START: Typed = {
  kind: 'BATTERY',
  qty: '1',
  weight: '',
  value: '',
  invoiceId: null,
  party: '',
}

/** What is sent of a form; null while a number in it cannot be read. */
function entryOf(direction: NewScrap['direction'], typed: Typed): NewScrap | null {
  const quantity = /^\d{1,6}$/.test(typed.qty.trim()) ? Number(typed.qty) : 0
  const weightGrams = typed.weight.trim() === '' ? undefined : kgToGrams(typed.weight)
  const valuePaise = typed.value.trim() === '' ? 0 : rupeesToPaise(typed.value)
  if (quantity < 1 || weightGrams === null || valuePaise === null) return null
  const partyName = typed.party.trim()
  return {
    direction,
    kind: typed.kind,
    quantity,
    valuePaise,
    entryDate: todayIso(),
    ...(weightGrams !== undefined && { weightGrams }),
    ...(direction === 'IN' && typed.invoiceId && { invoiceId: typed.invoiceId }),
    ...(partyName && { partyName }),
  }
}

interface ScrapFormProps {
  direction: NewScrap['direction']
  online: boolean
  onDone: () => void
}

export function ScrapForm({ direction, online, onDone }: ScrapFormProps) {
  const isIn = direction === 'IN'
  // Not every trade has the box on its bills.
  const hasBox = useTradeView().profile.header.includes('oldItemRs')
  const [typed, setTyped] = useState(START)
  const [isWrong, setWrong] = useState(false)
  const { busy, problem, book } = useBooking<ScrapEntry>({
    doing: tr('write down scrap'),
    tell: ({ quantity, valuePaise }) => `${quantity} · ${formatPaise(valuePaise)}`,
  })
  const put = (changes: Partial<Typed>) => setTyped((now) => ({ ...now, ...changes }))
  const reset = () => setTyped({ ...START, kind: typed.kind })
  const isTyped = [typed.weight, typed.value, typed.party].some((text) => text !== '')
  useBackGuard(isTyped, () => askToLeave(reset))

  const save = async () => {
    const entry = entryOf(direction, typed)
    setWrong(entry === null)
    if (!entry || !(await book((keyed) => createScrap(entry, keyed)))) return
    reset()
    onDone()
  }
  return (
    <Card>
      <Body strong>{isIn ? tr('Old item taken in') : tr('Sent to recycler')}</Body>
      <Chips>
        {SCRAP_KINDS.map((kind) => (
          <Chip
            key={kind}
            label={tr(SCRAP_WORDS[kind])}
            active={kind === typed.kind}
            onPress={() => put({ kind })}
          />
        ))}
      </Chips>
      <View style={styles.row}>
        <View style={styles.part}>
          <Field
            label={tr('Qty')}
            keyboardType="number-pad"
            value={typed.qty}
            onChangeText={(qty) => put({ qty })}
          />
        </View>
        <View style={styles.part}>
          <Field
            label={tr('Weight (kg)')}
            keyboardType="decimal-pad"
            value={typed.weight}
            onChangeText={(weight) => put({ weight })}
          />
        </View>
        <View style={styles.part}>
          <Field
            label={`${tr('Value')} ₹`}
            keyboardType="decimal-pad"
            value={typed.value}
            onChangeText={(value) => put({ value })}
          />
        </View>
      </View>
      <Field
        label={tr('Party')}
        maxLength={191}
        value={typed.party}
        onChangeText={(party) => put({ party })}
      />
      {isIn && (
        <>
          <BillChips value={typed.invoiceId} onChange={(invoiceId) => put({ invoiceId })} />
          {hasBox && (
            <Body dim>
              {tr(
                'On the bill, type what you allow for the old item in the old item box. It is not a discount: GST stays on the full price.',
              )}
            </Body>
          )}
          <Body dim>
            {tr(
              'After saving with a bill and a value, press Take off the bill to put the value against that bill as a payment.',
            )}
          </Body>
        </>
      )}
      {isWrong && <Note tone="warning">{tr('Enter an amount')}</Note>}
      {problem !== '' && <Note tone="warning">{problem}</Note>}
      <Btn label={tr('Save')} busy={busy} disabled={!online} onPress={() => void save()} />
    </Card>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  part: { flex: 1, minWidth: 0 },
})
