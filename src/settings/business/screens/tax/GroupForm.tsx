/*
 * Collects a name and a set of ticked rates and creates a tax group from them. The name and the
 * ticked ids are held in state, while the booking supplies the busy flag and the problem text. On
 * success onAdded tells the parent; the form does not empty or close itself.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Field } from '#/ui/compact/Field'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { CheckRow } from '#/ui/signin/CheckRow'
import { useTheme } from '#/ui/theme/theme'
import { createTaxGroup, type TaxRate } from '#/settings/business/client'
import { pct } from '#/settings/business/rules/percent'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { useHeld } from '#/ui/page/leaving'
import { useBooking } from '#/ui/page/useBooking'

interface GroupFormProps {
  rates: readonly TaxRate[]
  onAdded: () => void
}

export function GroupForm({ rates, onAdded }: GroupFormProps) {
  const t = useTheme()
  const [name, setName] = useState('')
  const [chosen, setChosen] = useState<readonly string[]>([])
  const { busy, problem, book } = useBooking({
    form: 'POST /tax-groups',
    doing: tr('create tax groups'),
  })
  // Spaces alone do not count as typed, but a single ticked rate does.
  useHeld(name.trim() || chosen.length > 0 ? 'typed' : null)
  // The ids stay in the order of ticking: tick a and b, then untick a and tick it again, and the
  // list is b, a. That is also the order in which they are sent.
  const toggle = (id: string) =>
    setChosen((now) => (now.includes(id) ? now.filter((one) => one !== id) : [...now, id]))
  const create = async () => {
    const group = { name: name.trim(), taxRateIds: [...chosen] }
    // When the booking does not succeed, onAdded is not called, and the name and the ticks stay
    // for another try.
    if (await book((keyed) => createTaxGroup(group, keyed))) onAdded()
  }
  return (
    <Card style={{ marginBottom: 14 }}>
      <CannotSave form="POST /tax-groups" />
      <Field
        label={tr('Name')}
        placeholder={tr('Standard goods')}
        autoCapitalize="words"
        value={name}
        onChangeText={setName}
      />
      <FieldLabel>{tr('Rates in this group')}</FieldLabel>
      {rates.map((rate) => (
        <CheckRow
          key={rate.id}
          t={t}
          checked={chosen.includes(rate.id)}
          onToggle={() => toggle(rate.id)}
        >
          {`${rate.name} · ${pct(rate.rateBps)}`}
        </CheckRow>
      ))}
      <Foot style={{ marginBottom: 14 }}>
        {tr('The combined rate is worked out and shown once the group is saved.')}
      </Foot>
      {problem ? <Note tone="danger">{problem}</Note> : null}
      <Btn
        label={tr('Create group')}
        busy={busy}
        disabled={!name.trim()}
        onPress={() => void create()}
      />
    </Card>
  )
}
