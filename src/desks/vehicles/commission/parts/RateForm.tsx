/*
 * Sets the commission rate of one person, picked by chip, with the percent typed as text. Saving
 * checks both inputs first, then runs saveMechanicRate through useDeed, which also supplies the
 * busy state and the problem text.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Err } from '#/desks/kit/Err'
import { useDeed } from '#/desks/kit/useDeed'
import { saveMechanicRate } from '#/desks/vehicles/client'
import { alert } from '#/platform/alert'
import { percentToBps } from '#/settings/business/rules/percent'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import type { Person } from './usePeople'

export function RateForm({ people }: { people: readonly Person[] }) {
  const { online } = useConnection()
  const [picked, setPicked] = useState<string | null>(null)
  const [percent, setPercent] = useState('')
  const { busy, problem, run, mayDo } = useDeed({
    sends: 'PUT /auto/mechanic-rates',
    record: 'rate',
    doing: tr('change this'),
  })
  const save = async () => {
    // A null here means that the text gave no usable rate, and nothing is sent. The test is
    // against null because a rate of 0 must not count as missing.
    const rateBps = percentToBps(percent)
    if (rateBps === null || !picked) {
      alert(tr('Pick a person or a category, and the %'))
      return
    }
    // Binding fixes the first three arguments and leaves keyed for run to fill in. The undefined
    // limit keeps the one the person already has.
    const send = saveMechanicRate.bind(null, picked, rateBps, undefined)
    // The percent is cleared only after a success, so a failed save keeps what was typed; the
    // picked person stays either way.
    if (await run(send, { step: picked })) setPercent('')
  }
  if (!mayDo) return null
  return (
    <Card>
      <Chips>
        {people.map(({ id, name }) => (
          <Chip key={id} label={name} active={id === picked} onPress={() => setPicked(id)} />
        ))}
      </Chips>
      <Field
        label={tr('Commission %')}
        placeholder="2"
        keyboardType="decimal-pad"
        value={percent}
        onChangeText={setPercent}
      />
      <Err text={problem} />
      <Btn label={tr('Save')} busy={busy} disabled={!online} onPress={() => void save()} />
    </Card>
  )
}
