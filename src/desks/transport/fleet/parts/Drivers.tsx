import { useState } from 'react'
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { filled } from '#/ui/form/filled'
import { addFleetDriver, editFleetDriver, listFleetDrivers } from '../client'
import type { FleetDriver } from '../records'
import { FormFoot } from './FormFoot'
import { Small } from './Small'
import { useRunner } from './useRunner'
import { Waiting } from './Waiting'
import { useTypedForm } from './useTypedForm'

export function Drivers() {
  const drivers = useLoad(listFleetDrivers)
  const { busy, run } = useRunner(drivers.reload)
  return (
    <>
      <Waiting load={drivers} />
      {drivers.data?.items.length === 0 && <Note>{tr('No drivers yet.')}</Note>}
      {drivers.data?.items.map(({ id, name, phone, licenceNo, isActive }) => (
        <Card key={id}>
          <ToggleLine
            value={isActive}
            onChange={(on) => void run(id, () => editFleetDriver(id, { isActive: on }))}
            disabled={busy}
            label={trf('{0} in use', name)}
          >
            <View style={{ flex: 1 }}>
              <Small strong>{name}</Small>
              {(phone ?? licenceNo) ? <Small>{dotted([phone, licenceNo])}</Small> : null}
            </View>
          </ToggleLine>
        </Card>
      ))}
      <Section>{tr('Add a driver')}</Section>
      <NewDriver onAdded={drivers.reload} />
    </>
  )
}

const EMPTY = { name: '', phone: '', licenceNo: '' }

function NewDriver({ onAdded }: { onAdded: () => Promise<void> }) {
  const [typed, setTyped] = useState(EMPTY)
  const form = useBooking<FleetDriver>({
    form: 'new driver',
    doing: tr('add a driver'),
    tell: ({ name }) => name,
  })
  const set = (change: Partial<typeof EMPTY>) => {
    form.clear()
    setTyped((now) => ({ ...now, ...change }))
  }
  useTypedForm(typed, () => setTyped(EMPTY))
  const add = async () => {
    const { name, ...others } = typed
    const added = await form.book((keyed) =>
      addFleetDriver({ name: name.trim(), ...filled(others) }, keyed),
    )
    if (!added) return
    setTyped(EMPTY)
    await onAdded()
  }
  return (
    <Card gap={8}>
      <Input
        placeholder={tr('Driver name')}
        value={typed.name}
        onChangeText={(name) => set({ name })}
        maxLength={80}
      />
      <Input
        placeholder={tr('Phone')}
        value={typed.phone}
        onChangeText={(phone) => set({ phone })}
        keyboardType="phone-pad"
        maxLength={15}
      />
      <Input
        placeholder={tr('Licence no.')}
        value={typed.licenceNo}
        onChangeText={(text) => set({ licenceNo: text.toUpperCase() })}
        autoCapitalize="characters"
        maxLength={30}
      />
      <FormFoot
        label={tr('Add driver')}
        form={form}
        disabled={typed.name.trim() === ''}
        onPress={() => void add()}
      />
    </Card>
  )
}
