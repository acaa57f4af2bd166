import { useState } from 'react'
import { tr, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { filled } from '#/ui/form/filled'
import { View } from 'react-native'
import { addFleetVehicle, editFleetVehicle, listFleetVehicles } from '../client'
import type { FleetVehicle, OwnerKind } from '../records'
import { OWNER_KINDS } from '../rules/fleetWords'
import { Choice } from './Choice'
import { FormFoot } from './FormFoot'
import { Small } from './Small'
import { type Runner, useRunner } from './useRunner'
import { Waiting } from './Waiting'
import { useTypedForm } from './useTypedForm'

/** The lorries, the shop's own and the hired ones. */
export function Vehicles() {
  const vehicles = useLoad(listFleetVehicles)
  const runner = useRunner(vehicles.reload)
  return (
    <>
      <Note>
        {tr(
          'Your own lorries and the hired (market) ones. A trip sheet and a hire bill start from a vehicle.',
        )}
      </Note>
      <Waiting load={vehicles} />
      {vehicles.data?.items.length === 0 && <Note>{tr('No vehicles yet.')}</Note>}
      {vehicles.data?.items.map((vehicle) => (
        <VehicleCard key={vehicle.id} vehicle={vehicle} runner={runner} />
      ))}
      <Section>{tr('Add a vehicle')}</Section>
      <NewVehicle onAdded={vehicles.reload} />
    </>
  )
}

function VehicleCard({ vehicle, runner }: { vehicle: FleetVehicle; runner: Runner }) {
  const { id, vehicleNo, kind, vehicleType, capacityKg, ownerName, isActive } = vehicle
  const { busy, run } = runner
  const isOwn = kind === 'OWN'
  const about = dotted([vehicleType, capacityKg ? `${capacityKg} kg` : null, ownerName])
  return (
    <Card gap={8}>
      <ToggleLine
        value={isActive}
        onChange={(on) => void run(`use ${id}`, () => editFleetVehicle(id, { isActive: on }))}
        disabled={busy}
        label={trf('{0} in use', vehicleNo)}
      >
        <View style={{ flex: 1 }}>
          <Small strong>{dotted([vehicleNo, isOwn ? tr('Own') : tr('Hired')])}</Small>
          {about ? <Small>{about}</Small> : null}
        </View>
      </ToggleLine>
      <Btn
        kind="ghost"
        label={isOwn ? tr('Mark as hired') : tr('Mark as own')}
        disabled={busy}
        onPress={() =>
          void run(`kind ${id}`, () => editFleetVehicle(id, { kind: isOwn ? 'MARKET' : 'OWN' }))
        }
      />
    </Card>
  )
}

const EMPTY = {
  vehicleNo: '',
  vehicleType: '',
  capacityKg: '',
  ownerName: '',
  ownerPan: '',
  upiId: '',
}
const SHORTEST_NUMBER = 4

function NewVehicle({ onAdded }: { onAdded: () => Promise<void> }) {
  const [typed, setTyped] = useState(EMPTY)
  const [kind, setKind] = useState<FleetVehicle['kind']>('OWN')
  const [ownerKind, setOwnerKind] = useState<OwnerKind>('INDIVIDUAL')
  const form = useBooking<FleetVehicle>({
    form: 'new vehicle',
    doing: tr('add a vehicle'),
    tell: ({ vehicleNo }) => vehicleNo,
  })
  const set = (change: Partial<typeof EMPTY>) => {
    form.clear()
    setTyped((now) => ({ ...now, ...change }))
  }
  useTypedForm(typed, () => setTyped(EMPTY))
  const add = async () => {
    const { vehicleNo, capacityKg, ...texts } = typed
    const added = await form.book((keyed) =>
      addFleetVehicle(
        {
          ...filled(texts),
          vehicleNo: vehicleNo.trim().toUpperCase(),
          kind,
          ownerKind,
          ...(capacityKg && { capacityKg: Number(capacityKg) }),
        },
        keyed,
      ),
    )
    if (!added) return
    setTyped(EMPTY)
    await onAdded()
  }
  return (
    <Card gap={8}>
      <Input
        placeholder={tr('Vehicle no.')}
        value={typed.vehicleNo}
        onChangeText={(text) => set({ vehicleNo: text.toUpperCase() })}
        autoCapitalize="characters"
        maxLength={20}
      />
      <Choice
        of={[
          ['OWN', trk('Own')],
          ['MARKET', trk('Hired (market)')],
        ]}
        value={kind}
        onChange={setKind}
      />
      <Input
        placeholder={tr('Type')}
        value={typed.vehicleType}
        onChangeText={(vehicleType) => set({ vehicleType })}
        maxLength={30}
      />
      <Input
        placeholder={tr('Capacity (kg)')}
        value={typed.capacityKg}
        onChangeText={(text) => set({ capacityKg: text.replace(/\D/g, '').slice(0, 6) })}
        keyboardType="number-pad"
      />
      <Input
        placeholder={tr('Owner')}
        value={typed.ownerName}
        onChangeText={(ownerName) => set({ ownerName })}
        maxLength={80}
      />
      <Input
        placeholder={tr('Owner PAN')}
        value={typed.ownerPan}
        onChangeText={(text) => set({ ownerPan: text.toUpperCase() })}
        autoCapitalize="characters"
        maxLength={10}
      />
      <Choice of={OWNER_KINDS} value={ownerKind} onChange={setOwnerKind} />
      <Input
        placeholder={tr('Owner UPI')}
        value={typed.upiId}
        onChangeText={(upiId) => set({ upiId })}
        autoCapitalize="none"
        maxLength={60}
      />
      <FormFoot
        label={tr('Add vehicle')}
        form={form}
        disabled={typed.vehicleNo.trim().length < SHORTEST_NUMBER}
        onPress={() => void add()}
      />
    </Card>
  )
}
