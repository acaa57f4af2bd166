/*
 * Edits a plan's customers as a row of chips with a field for adding more. It keeps no state: a
 * change hands the caller a new array and leaves `value` as it was.
 */
import { CustomerField } from '#/documents/parts/CustomerField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { tr } from '#/i18n/tr'
import { FormLabel } from '#/ui/form/FormLabel'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'

interface PlanCustomersProps {
  value: readonly PartyPick[]
  onChange: (customers: readonly PartyPick[]) => void
}

/** Who is on a plan: a press takes somebody off it. */
export function PlanCustomers({ value, onChange }: PlanCustomersProps) {
  // Used for adding too: a customer picked twice is first taken out and then put at the end, so
  // that each `serverId` stays single, as the chips' keys need.
  const without = (serverId: string) => value.filter((one) => one.serverId !== serverId)
  return (
    <>
      <FormLabel>{tr('Customers on this plan')}</FormLabel>
      {value.length > 0 && (
        <Chips>
          {value.map(({ serverId, name }) => (
            <Chip key={serverId} label={`${name} ×`} onPress={() => onChange(without(serverId))} />
          ))}
        </Chips>
      )}
      <CustomerField
        value={null}
        onChange={(party) => onChange([...without(party.serverId), party])}
      />
    </>
  )
}
