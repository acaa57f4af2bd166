import { View } from 'react-native'
import { usePartyName } from './usePartyName'
import { CustomerField } from '#/documents/parts/CustomerField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { FormLabel } from '#/ui/form/FormLabel'
import { Words } from '#/ui/Words'

interface PartyFieldProps {
  label: string
  value: PartyPick | null
  onChange: (party: PartyPick | null) => void
  problem?: string | undefined
  side?: 'CUSTOMER' | 'VENDOR'
  /** The suppliers are farmers. */
  farmer?: boolean
  /** False where somebody is only looked up: see `CustomerField`. */
  withSuppliers?: false
  /** It may be taken back. */
  canEmpty?: boolean
}

/** A customer or a supplier under a name of its own: `<PartyField {...form.of('contactId')} />`. */
export function PartyField({
  label,
  value,
  onChange,
  problem,
  farmer = false,
  side = farmer ? 'VENDOR' : 'CUSTOMER',
  canEmpty,
  withSuppliers,
}: PartyFieldProps) {
  const name = usePartyName(value, null)
  return (
    <View style={{ marginTop: 4, marginBottom: 6, gap: 3 }}>
      <FormLabel>{label}</FormLabel>
      <CustomerField
        value={value && { ...value, name }}
        onChange={onChange}
        side={side}
        farmer={farmer}
        withSuppliers={withSuppliers}
        onEmpty={canEmpty ? () => onChange(null) : undefined}
      />
      {problem !== undefined && <Words tone="danger">{problem}</Words>}
    </View>
  )
}
