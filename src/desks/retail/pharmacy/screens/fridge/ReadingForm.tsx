import { useEffect, useRef, useState } from 'react'
import { tr } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { isQueued } from '#/net/keep/model'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { useBooking } from '#/ui/page/useBooking'
import { addFridgeReading } from '#/desks/retail/pharmacy/client'
import { tenthsOf, tenthsText } from '#/desks/retail/pharmacy/rules/fridge'

interface ReadingFormProps {
  again?: Again | undefined
  onTyped: (isTyped: boolean) => void
  onAdded: () => void
}

const textIn = (value: unknown): string => (typeof value === 'string' ? value : '')

const startOf = (sent: Again['body'] = {}) => ({
  fridge: textIn(sent['fridgeName']),
  temperature: typeof sent['tempTenths'] === 'number' ? tenthsText(sent['tempTenths']) : '',
  note: textIn(sent['note']),
})

/** Writes down what a fridge has now. */
export function ReadingForm({ again, onTyped, onAdded }: ReadingFormProps) {
  const [form, setForm] = useState(() => startOf(again?.body))
  const [done, setDone] = useState('')
  // Of the first press: the same reading, sent again, has to be the same.
  const readAt = useRef(textIn(again?.body['readAt']))
  const { fridge, temperature, note } = form
  const { busy, problem, clear, book } = useBooking<Awaited<ReturnType<typeof addFridgeReading>>>({
    form: 'fridge reading',
    doing: tr('add this reading'),
    tell: (answer) => ('tempTenths' in answer ? `${tenthsText(answer.tempTenths)} °C` : ''),
    onFound: onAdded,
    again,
  })
  const tenths = tenthsOf(temperature)
  const isWrong = temperature.trim() !== '' && tenths === null
  const isTyped = temperature !== '' || note !== ''
  useEffect(() => onTyped(isTyped), [isTyped, onTyped])

  const type = (changes: Partial<typeof form>) => {
    setDone('')
    clear()
    setForm((now) => ({ ...now, ...changes }))
  }

  async function add(): Promise<void> {
    if (tenths === null) return
    readAt.current ||= new Date().toISOString()
    const [fridgeName, words] = [fridge.trim(), note.trim()]
    const reading = {
      tempTenths: tenths,
      readAt: readAt.current,
      ...(fridgeName && { fridgeName }),
      ...(words && { note: words }),
    }
    const answer = await book((keyed) => addFridgeReading(reading, keyed))
    if (!answer) return
    readAt.current = ''
    if (isQueued(answer)) {
      setDone(tr('Saved on this phone. It joins the log when the connection is back.'))
    }
    // The next reading is mostly of the same fridge.
    setForm({ fridge, temperature: '', note: '' })
    onAdded()
  }
  return (
    <Card>
      <Body strong>{tr('Fridge log')}</Body>
      <Body dim>
        {tr(
          'Type the fridge temperature when you check it. Insulin and vaccines must stay between 2 and 8 degrees. A reading outside that shows in red.',
        )}
      </Body>
      <Field
        label={tr('Fridge (optional)')}
        maxLength={60}
        value={fridge}
        onChangeText={(text) => type({ fridge: text })}
      />
      <Field
        label={tr('Temperature, e.g. 4.5')}
        maxLength={5}
        keyboardType="numbers-and-punctuation"
        value={temperature}
        onChangeText={(text) => type({ temperature: text })}
        danger={isWrong}
        hint={
          isWrong
            ? tr('Type a temperature between -40 and 60, with at most one decimal.')
            : undefined
        }
      />
      <Field
        label={tr('Note (optional)')}
        maxLength={200}
        value={note}
        onChangeText={(text) => type({ note: text })}
      />
      {problem !== '' && <Note tone="warning">{problem}</Note>}
      {done !== '' && <Note tone="accent">{done}</Note>}
      <Btn
        label={tr('Add reading')}
        busy={busy}
        disabled={tenths === null}
        onPress={() => void add()}
      />
    </Card>
  )
}
