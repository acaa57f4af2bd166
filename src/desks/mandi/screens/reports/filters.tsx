import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { CustomerField } from '#/documents/parts/CustomerField'
import { FormLabel } from '#/ui/form/FormLabel'
import { ProducePicker } from '#/desks/mandi/parts/ProducePicker'

/** What a report is narrowed to, by its id on the server. */
export interface FilterChoice {
  id: string
  name: string
}

interface FilterProps {
  value: FilterChoice | null
  onChange: (choice: FilterChoice | null) => void
}

function Chosen({ value, onChange }: FilterProps) {
  return (
    <BtnRow>
      <Btn kind="ghost" flex={3} label={value?.name ?? ''} />
      <Btn kind="ghost" flex={1} label={tr('Clear')} onPress={() => onChange(null)} />
    </BtnRow>
  )
}

export function PartyFilter({
  label,
  side,
  value,
  onChange,
}: FilterProps & { label: string; side: 'VENDOR' | 'CUSTOMER' }) {
  return (
    <View style={styles.filter}>
      <FormLabel>{label}</FormLabel>
      <CustomerField
        side={side}
        farmer={side === 'VENDOR'}
        value={value && { serverId: value.id, name: value.name }}
        onChange={({ serverId, name }) => onChange({ id: serverId, name })}
        onEmpty={() => onChange(null)}
      />
    </View>
  )
}

export function ProduceFilter({ value, onChange }: FilterProps) {
  const [isPicking, setPicking] = useState(false)
  return (
    <View style={styles.filter}>
      <FormLabel>{tr('Produce')}</FormLabel>
      {value ? (
        <Chosen value={value} onChange={onChange} />
      ) : (
        <Btn kind="ghost" label={tr('Pick a produce')} onPress={() => setPicking(true)} />
      )}
      <ProducePicker
        visible={isPicking}
        onClose={() => setPicking(false)}
        onPick={({ id, name }) => onChange({ id, name })}
      />
    </View>
  )
}

const styles = StyleSheet.create({ filter: { marginBottom: 12 } })
