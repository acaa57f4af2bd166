import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { percentToBps } from '#/settings/business/rules/percent'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { problemText } from '#/ui/page/failures'
import { Field } from '#/ui/page/Field'
import { saveMechanicRate } from '#/desks/vehicles/client'
import type { Person } from './usePeople'

interface RateFormProps {
  people: readonly Person[]
  online: boolean
  onSaved: () => void
}

export function RateForm({ people, online, onSaved }: RateFormProps) {
  const [picked, setPicked] = useState<string | null>(null)
  const [percent, setPercent] = useState('')
  const [busy, setBusy] = useState(false)
  const save = async () => {
    const rateBps = percentToBps(percent)
    if (rateBps === null || !picked) {
      alert(tr('Pick a person or a category, and the %'))
      return
    }
    setBusy(true)
    try {
      await saveMechanicRate(picked, rateBps)
      setPercent('')
      onSaved()
    } catch (error) {
      alert(tr('Could not save'), problemText(error))
    } finally {
      setBusy(false)
    }
  }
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
      <Btn label={tr('Save')} busy={busy} disabled={!online} onPress={() => void save()} />
    </Card>
  )
}
