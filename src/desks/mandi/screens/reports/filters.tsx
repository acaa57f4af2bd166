import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '../../../../i18n/tr'
import { alert } from '../../../../platform/alert'
import { ProductPicker } from '../../../../sell/bill/parts/ProductPicker'
import { pushed } from '../../../../sell/issued/pushed'
import type { Product } from '../../../../store/records/Product'
import { Btn } from '../../../../ui/doc/Btn'
import { BtnRow } from '../../../../ui/doc/BtnRow'
import { CustomerField } from '../../../../ui/doc/CustomerField'
import { FormLabel } from '../../../../ui/form/FormLabel'
import { isProduceHsn } from '../../rules/produce'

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
      {value ? (
        <Chosen value={value} onChange={onChange} />
      ) : (
        <CustomerField
          side={side}
          farmer={side === 'VENDOR'}
          value={null}
          onChange={({ serverId, name }) => onChange({ id: serverId, name })}
        />
      )}
    </View>
  )
}

/** The item as a filter; null, once it was said why, for one that no farmer brings or the server lacks. */
async function produceOf(item: Product): Promise<FilterChoice | null> {
  const { id: localId, name, hsnCode, serverId } = item
  if (!isProduceHsn(hsnCode)) {
    alert(
      tr('Produce'),
      trf(
        '{0} (HSN {1}) is not farm produce: pick the produce the farmer brought.',
        name,
        hsnCode ?? '',
      ),
    )
    return null
  }
  const id = serverId ?? (await pushed('item', localId))
  if (id) return { id, name }
  alert(
    tr('Not synced yet'),
    trf('{0} has not reached the server yet. Try again once it has synced.', name),
  )
  return null
}

export function ProduceFilter({ value, onChange }: FilterProps) {
  const [isPicking, setPicking] = useState(false)
  const pick = async (item: Product) => {
    setPicking(false)
    const choice = await produceOf(item)
    if (choice) onChange(choice)
  }
  return (
    <View style={styles.filter}>
      <FormLabel>{tr('Produce')}</FormLabel>
      {value ? (
        <Chosen value={value} onChange={onChange} />
      ) : (
        <Btn kind="ghost" label={tr('Pick a produce')} onPress={() => setPicking(true)} />
      )}
      <ProductPicker
        visible={isPicking}
        onClose={() => setPicking(false)}
        onPick={(item) => void pick(item)}
      />
    </View>
  )
}

const styles = StyleSheet.create({ filter: { marginBottom: 12 } })
