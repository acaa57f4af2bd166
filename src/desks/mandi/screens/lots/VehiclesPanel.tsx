import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { notSaved } from '#/ui/doc/notSaved'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useLoad } from '#/ui/page/useLoad'
import { mandiVehicles, saveMandiVehicle } from '#/desks/mandi/client'
import { Answered } from '#/desks/mandi/parts/Answered'
import { Line } from '#/desks/mandi/parts/Line'
import type { MandiVehicle } from '#/desks/mandi/types/lots'

interface Draft {
  /** Of a saved vehicle. */
  id?: string
  vehicleNo: string
  driverName: string
  driverPhone: string
}

const EMPTY: Draft = { vehicleNo: '', driverName: '', driverPhone: '' }
const SHORTEST_NUMBER = 4

const draftOf = ({ id, vehicleNo, driverName, driverPhone }: MandiVehicle): Draft => ({
  id,
  vehicleNo,
  driverName: driverName ?? '',
  driverPhone: driverPhone ?? '',
})

/** The lorries that bring produce, so that an arrival only picks one. */
export function VehiclesPanel() {
  const load = useLoad(() => mandiVehicles({ all: true }))
  const [first, setFirst] = useState<Draft | null>(null)
  const [draft, setDraft] = useState<Draft | null>(null)
  const [busy, setBusy] = useState(false)
  const edit = (next: Draft | null) => {
    setFirst(next)
    setDraft(next)
  }
  const close = useAskedBack(draft !== first, () => edit(null))

  async function save({ id, ...vehicle }: Draft, isActive?: boolean): Promise<void> {
    setBusy(true)
    try {
      await saveMandiVehicle({ ...vehicle, ...(isActive !== undefined && { isActive }) }, id)
      if (isActive === undefined) edit(null)
      await load.reload()
    } catch (error) {
      alert(tr('Could not save the vehicle'), notSaved(error))
    } finally {
      setBusy(false)
    }
  }
  const saveTyped = ({ id, vehicleNo, driverName, driverPhone }: Draft) =>
    save({
      ...(id && { id }),
      vehicleNo: vehicleNo.trim(),
      driverName: driverName.trim(),
      driverPhone: driverPhone.trim(),
    })
  return (
    <>
      <Section>{tr('Vehicles & drivers')}</Section>
      {draft ? (
        <VehicleForm
          draft={draft}
          busy={busy}
          onChange={(changes) => setDraft((now) => now && { ...now, ...changes })}
          onSave={() => void saveTyped(draft)}
          onClose={close}
        />
      ) : (
        <View style={styles.apart}>
          <Btn kind="ghost" label={tr('+ Add a vehicle')} onPress={() => edit(EMPTY)} />
        </View>
      )}
      <Answered load={load} rows={2}>
        {({ items }) =>
          items.length === 0 ? (
            <Note>
              {tr(
                'No vehicles yet. Add the ones that bring produce, then pick them when a lot arrives.',
              )}
            </Note>
          ) : (
            items.map((vehicle) => (
              <VehicleLine
                key={vehicle.id}
                vehicle={vehicle}
                busy={busy}
                // What is typed of another one does not go without a question.
                onEdit={() => (draft === first ? edit(draftOf(vehicle)) : close())}
                onTurn={() => void save(draftOf(vehicle), !vehicle.isActive)}
              />
            ))
          )
        }
      </Answered>
    </>
  )
}

interface VehicleFormProps {
  draft: Draft
  busy: boolean
  onChange: (changes: Partial<Draft>) => void
  onSave: () => void
  onClose: () => void
}

function VehicleForm({ draft, busy, onChange, onSave, onClose }: VehicleFormProps) {
  const { vehicleNo, driverName, driverPhone } = draft
  return (
    <Card gap={8}>
      <Input
        placeholder={tr('Vehicle no.')}
        value={vehicleNo}
        onChangeText={(text) => onChange({ vehicleNo: text.toUpperCase() })}
        autoCapitalize="characters"
        maxLength={20}
        editable={!busy}
      />
      <Input
        placeholder={tr('Driver')}
        value={driverName}
        onChangeText={(text) => onChange({ driverName: text })}
        maxLength={60}
        editable={!busy}
      />
      <Input
        placeholder={tr('Driver phone')}
        value={driverPhone}
        onChangeText={(text) => onChange({ driverPhone: text })}
        keyboardType="phone-pad"
        maxLength={15}
        editable={!busy}
      />
      <BtnRow>
        <Btn
          flex={1}
          label={busy ? tr('Saving…') : tr('Save vehicle')}
          disabled={busy || vehicleNo.trim().length < SHORTEST_NUMBER}
          onPress={onSave}
        />
        <Btn kind="ghost" label={tr('Not yet')} disabled={busy} onPress={onClose} />
      </BtnRow>
    </Card>
  )
}

interface VehicleLineProps {
  vehicle: MandiVehicle
  busy: boolean
  onEdit: () => void
  onTurn: () => void
}

function VehicleLine({ vehicle, busy, onEdit, onTurn }: VehicleLineProps) {
  const { vehicleNo, driverName, driverPhone, isActive } = vehicle
  return (
    <>
      <Line
        title={vehicleNo}
        sub={dotted([driverName, driverPhone])}
        tag={isActive ? undefined : { label: tr('Off the list'), tone: 'off' }}
        onPress={onEdit}
      />
      <View style={styles.apart}>
        <Btn
          kind="ghost"
          label={isActive ? tr('Take off the list') : tr('Put back on the list')}
          disabled={busy}
          onPress={onTurn}
        />
      </View>
    </>
  )
}

const styles = StyleSheet.create({ apart: { marginBottom: 12 } })
