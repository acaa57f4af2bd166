import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { CustomerField } from '#/documents/parts/CustomerField'
import { Input } from '#/ui/doc/Input'
import type { PartyPick } from '#/documents/parts/partyPick'
import { DatePick } from '#/ui/form/DatePick'
import { useBooking } from '#/ui/page/useBooking'
import { filled } from '#/ui/form/filled'
import { addPickup } from '../client'
import type { PickupRequest, PickupSource } from '../records'
import { PICKUP_SOURCES } from '../rules/fleetWords'
import { Choice } from './Choice'
import { FormFoot } from './FormFoot'
import { Small } from './Small'
import { useTypedForm } from './useTypedForm'

const EMPTY = {
  contactName: '',
  contactPhone: '',
  pickupAddress: '',
  fromPlace: '',
  toPlace: '',
  goodsDescription: '',
  packages: '',
  weightKg: '',
}

interface PickupFormProps {
  onClose: () => void
  onSaved: () => Promise<void>
}

export function PickupForm({ onClose, onSaved }: PickupFormProps) {
  const [source, setSource] = useState<PickupSource>('PHONE')
  const [typed, setTyped] = useState(EMPTY)
  const [pickupOn, setPickupOn] = useState('')
  const [consignor, setConsignor] = useState<PartyPick | null>(null)
  const [consignee, setConsignee] = useState<PartyPick | null>(null)
  const form = useBooking<PickupRequest>({
    form: 'new pick-up',
    doing: tr('note a pick-up'),
    tell: ({ number }) => number,
  })
  useTypedForm(typed, onClose)
  const text = (key: keyof typeof EMPTY, label: string, maxLength: number) => ({
    placeholder: label,
    value: typed[key],
    maxLength,
    onChangeText: (value: string) => {
      form.clear()
      setTyped((now) => ({ ...now, [key]: value }))
    },
  })
  const { contactName, fromPlace, toPlace, goodsDescription, packages, ...others } = typed
  const needed = { contactName, fromPlace, toPlace, goodsDescription }
  const isComplete = Object.values(needed).every((value) => value.trim() !== '')
  const save = async () => {
    const saved = await form.book((keyed) =>
      addPickup(
        {
          source,
          ...needed,
          ...filled({ ...others, pickupOn }),
          ...(Number(packages) > 0 && { packages: Number(packages) }),
          ...(consignor && { consignorContactId: consignor.serverId }),
          ...(consignee && { consigneeContactId: consignee.serverId }),
        },
        keyed,
      ),
    )
    if (saved) await onSaved()
  }
  return (
    <Card gap={8}>
      <Choice of={PICKUP_SOURCES} meaning="pickup" value={source} onChange={setSource} />
      <Input {...text('contactName', tr('Name of the person asking'), 80)} />
      <Input {...text('contactPhone', tr('Phone'), 20)} keyboardType="phone-pad" />
      <Input {...text('pickupAddress', tr('Pick-up address'), 200)} />
      <Input {...text('fromPlace', tr('From place'), 80)} />
      <Input {...text('toPlace', tr('To place'), 80)} />
      <Input
        {...text('goodsDescription', tr('e.g. 40 bags cement'), 300)}
        name={tr('What is carried')}
      />
      <Input
        {...text('packages', tr('Packages'), 7)}
        keyboardType="number-pad"
        onChangeText={(value) =>
          setTyped((now) => ({ ...now, packages: value.replace(/\D/g, '') }))
        }
      />
      <Input {...text('weightKg', tr('Weight (kg)'), 13)} keyboardType="decimal-pad" />
      <DatePick
        value={pickupOn}
        onChange={setPickupOn}
        hint={tr('Pick up on')}
        label={tr('Pick up on')}
        style={{ marginBottom: 0 }}
      />
      <Small>{tr('Consignor (sender)')}</Small>
      <CustomerField value={consignor} onChange={setConsignor} disabled={form.busy} />
      <Small>{tr('Consignee (receiver)')}</Small>
      <CustomerField value={consignee} onChange={setConsignee} disabled={form.busy} />
      <Btn kind="ghost" label={tr('Not now')} disabled={form.busy} onPress={onClose} />
      <FormFoot
        label={tr('Save the request')}
        form={form}
        disabled={!isComplete}
        onPress={() => void save()}
      />
    </Card>
  )
}
