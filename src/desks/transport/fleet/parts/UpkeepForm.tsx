import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { DatePick } from '#/ui/form/DatePick'
import { useBooking } from '#/ui/page/useBooking'
import { addUpkeep } from '../client'
import type { ChallanStatus, FleetVehicle, UpkeepEntry, UpkeepKind } from '../records'
import { CHALLAN_STATUS, UPKEEP_KINDS } from '../rules/fleetWords'
import { EMPTY_UPKEEP, upkeepBody } from '../rules/upkeepBody'
import { AmountInput } from './AmountInput'
import { Choice } from './Choice'
import { FormFoot } from './FormFoot'
import { useTypedForm } from './useTypedForm'

const KINDS = (Object.keys(UPKEEP_KINDS) as UpkeepKind[]).map(
  (kind) => [kind, UPKEEP_KINDS[kind].label] as const,
)

interface UpkeepFormProps {
  /** Those in use. */
  vehicles: readonly FleetVehicle[]
  onKept: () => Promise<void>
}

export function UpkeepForm({ vehicles, onKept }: UpkeepFormProps) {
  const [chosenId, setChosenId] = useState('')
  const [kind, setKind] = useState<UpkeepKind>('SERVICE')
  const [onDate, setOnDate] = useState(() => indiaDay())
  const [challanStatus, setChallanStatus] = useState<ChallanStatus>('OPEN')
  const [typed, setTyped] = useState(EMPTY_UPKEEP)
  const form = useBooking<UpkeepEntry>({
    form: 'new upkeep',
    doing: tr('add an entry'),
    tell: ({ title }) => title,
  })
  const vehicleId = chosenId || (vehicles[0]?.id ?? '')
  const words = UPKEEP_KINDS[kind]
  const set = (change: Partial<typeof EMPTY_UPKEEP>) => {
    form.clear()
    setTyped((now) => ({ ...now, ...change }))
  }
  useTypedForm(typed, () => setTyped(EMPTY_UPKEEP))
  const keep = async () => {
    const body = upkeepBody({ vehicleId, kind, onDate, challanStatus }, typed)
    if (!(await form.book((keyed) => addUpkeep(body, keyed)))) return
    setTyped(EMPTY_UPKEEP)
    await onKept()
  }
  const day = (key: 'nextDueOn' | 'paidOn', label: string) => (
    <DatePick
      value={typed[key]}
      onChange={(value) => set({ [key]: value })}
      hint={label}
      label={label}
      style={{ marginBottom: 0 }}
    />
  )
  const km = (key: 'odometerKm' | 'nextDueKm', label: string) => (
    <Input
      placeholder={label}
      value={typed[key]}
      onChangeText={(text) => set({ [key]: text.replace(/\D/g, '') })}
      keyboardType="number-pad"
      maxLength={7}
    />
  )
  return (
    <Card gap={8}>
      <Chips
        options={vehicles.map(({ id, vehicleNo }) => [id, vehicleNo] as const)}
        value={vehicleId}
        onChange={setChosenId}
      />
      <Choice of={KINDS} value={kind} onChange={setKind} />
      <DatePick
        value={onDate}
        onChange={(value) => setOnDate(value || indiaDay())}
        hint={tr('Date')}
        label={tr('Date')}
        style={{ marginBottom: 0 }}
      />
      <Input
        placeholder={tr(words.title)}
        name={tr(words.label)}
        value={typed.title}
        onChangeText={(title) => set({ title })}
        maxLength={80}
      />
      <AmountInput
        label={tr('Amount (₹)')}
        value={typed.amount}
        onChange={(amount) => set({ amount })}
      />
      {km('odometerKm', tr('Meter (km)'))}
      {kind === 'TYRE' && (
        <Input
          placeholder={tr('Position (FL, FR, RL...)')}
          value={typed.tyrePosition}
          onChangeText={(text) => set({ tyrePosition: text.toUpperCase() })}
          autoCapitalize="characters"
          maxLength={16}
        />
      )}
      {kind === 'FUEL' && (
        <Input
          placeholder={tr('Litres filled')}
          value={typed.litres}
          onChangeText={(litres) => set({ litres })}
          keyboardType="decimal-pad"
        />
      )}
      {kind === 'SERVICE' && km('nextDueKm', tr('Next service at (km)'))}
      {kind === 'SERVICE' && day('nextDueOn', tr('Next service on'))}
      {kind === 'CHALLAN' && (
        <Choice of={CHALLAN_STATUS} value={challanStatus} onChange={setChallanStatus} />
      )}
      {kind === 'CHALLAN' && challanStatus === 'PAID' && day('paidOn', tr('Paid on'))}
      <Input
        placeholder={tr(words.reference)}
        value={typed.refNo}
        onChangeText={(refNo) => set({ refNo })}
        maxLength={40}
      />
      <FormFoot
        label={tr('Keep this entry')}
        form={form}
        disabled={!vehicleId || !typed.title.trim() || (kind === 'FUEL' && !typed.litres.trim())}
        onPress={() => void keep()}
      />
    </Card>
  )
}
