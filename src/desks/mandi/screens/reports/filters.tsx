/*
 * Wraps the party and produce pickers so that both give and take the same small choice of id and
 * name, or null for no filter.
 */
import { PartyField } from '#/desks/kit/PartyField'
import { ProducePick } from '#/desks/mandi/parts/ProducePick'
import { tr } from '#/i18n/tr'

/** What a report is narrowed to, by its id on the server. */
export interface FilterChoice {
  id: string
  name: string
}

interface FilterProps {
  value: FilterChoice | null
  onChange: (choice: FilterChoice | null) => void
}

/**
 * Translates between the field's serverId and the filter's id in both directions. An emptied field
 * passes null on, which lifts the filter.
 */
export const PartyFilter = ({
  label,
  side,
  value,
  onChange,
}: FilterProps & { label: string; side: 'VENDOR' | 'CUSTOMER' }) => (
  <PartyField
    canEmpty
    withSuppliers={false}
    label={label}
    side={side}
    farmer={side === 'VENDOR'}
    value={value && { serverId: value.id, name: value.name }}
    onChange={(party) => onChange(party && { id: party.serverId, name: party.name })}
  />
)

export const ProduceFilter = ({ value, onChange }: FilterProps) => (
  <ProducePick value={value} onChange={onChange} hint={tr('Pick a produce')} />
)
