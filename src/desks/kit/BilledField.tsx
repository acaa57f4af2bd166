import { billedName, customerFor, type Guest } from '#/desks/restaurant/bills/customerFor'
import { CustomerField } from '#/documents/parts/CustomerField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { shownName } from '#/masters/parties/rules/partyName'
import { walkInParty } from '#/masters/parties/walkInParty'
import { NetworkError } from '#/net/errors'
import { pushed } from '#/sell/issued/pushed'

interface BilledFieldProps {
  /** Null for a walk-in. */
  value: PartyPick | null
  onChange: (customer: PartyPick | null) => void
  /** Who is billed where nobody was chosen, if that is no walk-in. */
  caller?: string | null | undefined
  /** Who came, as somebody typed it. */
  known?: { name: string; phone?: string | null | undefined } | undefined
}

/** Who is billed for what names no customer: a walk-in, since a queue waits for no choice. */
export const BilledField = ({ value, caller, onChange, known }: BilledFieldProps) => (
  <CustomerField
    value={value ?? { serverId: '', name: caller || shownName('Walk-in customer') }}
    onChange={onChange}
    onEmpty={value || caller ? () => onChange(null) : undefined}
    known={known}
  />
)

/** The server's id of whoever is billed: where nobody was chosen the caller, if there is one, or a walk-in. */
export async function billedId(customer: PartyPick | null, caller?: Guest | null): Promise<string> {
  if (customer) return customer.serverId
  const isKnown = caller && (await billedName(caller)) !== null
  const { id, serverId } = isKnown ? await customerFor(caller) : await walkInParty()
  const sent = serverId ?? (await pushed('party', id))
  if (!sent) throw new NetworkError()
  return sent
}
