/*
 * Picks the customer or supplier of a card from the parties on this phone, with `findParty` making
 * the suggestions. Details and the warning about namesakes are worked out from that list at each
 * render, so both are missing until it has loaded.
 */
import { tr, trf } from '#/i18n/tr'
import { aboutParty } from '../../parts/aboutParty'
import { Pick } from '../../parts/Pick'
import type { CardParty } from '../rules/cardLine'
import { findParty, isOnSide, type Side, useParties } from './lists'

interface PartyPickProps {
  side: Side
  party: CardParty | null
  /** As it was said. */
  spoken: string
  live: boolean
  onPick: (party: CardParty | null) => void
  /** What it picks must be on the server; null once it is. */
  onProblem: (problem: string | null) => void
}

export const notSynced = (name: string): string =>
  trf('"{0}" has not synced to this phone yet.', name)

const plain = (name: string): string => name.trim().toLowerCase()

export function PartyPick({ side, party, spoken, live, onPick, onProblem }: PartyPickProps) {
  const parties = useParties()
  // Matches either id, since a row has its own as well as that of the server.
  const chosen = party && parties?.find(({ id, serverId }) => [id, serverId].includes(party.id))
  // The chosen party counts as one of these itself, so the warning needs at least two. "Gita " and
  // "gita" are the same name here.
  const namesakes = party
    ? (parties ?? []).filter((one) => isOnSide(one, side) && plain(one.name) === plain(party.name))
    : []
  return (
    <Pick
      value={party}
      start={spoken}
      label={side === 'supplier' ? tr('Type the supplier name') : tr('Type the customer name')}
      find={(text) => findParty(parties, side, text)}
      live={live}
      detail={chosen ? aboutParty(chosen) : undefined}
      warn={
        namesakes.length > 1
          ? trf(
              '{0} in your list have this name. Check the phone and GST number, or click the name to pick another.',
              namesakes.length,
            )
          : undefined
      }
      onPick={(row) => {
        // The party chosen before stays, as `onPick` is not reached.
        if (row && !row.serverId) return onProblem(notSynced(row.name))
        onProblem(null)
        return onPick(row?.serverId ? { id: row.serverId, name: row.name } : null)
      }}
    />
  )
}
