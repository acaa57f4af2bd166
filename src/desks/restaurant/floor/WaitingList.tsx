/*
 * Shows who is waiting and for how long, with the form for a new party below. Giving a table only
 * hands the party to onArrived. A party that left and a party that was added both end in the same
 * refresh, since the rows come from door.floor and no copy is held here. The minutes run from
 * joinedAt to door.now, so they grow as that clock ticks.
 */
import { tr, trf } from '#/i18n/tr'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { waitingLeft } from '../client'
import { SmallDeed } from '../parts/SmallDeed'
import { minutesSince } from '../rules/shopClock'
import { Guest } from './Guest'
import type { Party } from './SeatParty'
import type { useDoor } from './useDoor'
import { WaitingForm } from './WaitingForm'

interface WaitingListProps {
  door: ReturnType<typeof useDoor>
  /**
   * Gets the party with the kind 'waiting', by which SeatParty picks its request.
   */
  onArrived: (party: Party) => void
}

export function WaitingList({ door, onArrived }: WaitingListProps) {
  const waiting = door.floor?.waiting ?? []
  const refresh = () => void door.refresh()
  return (
    <>
      <Section>{tr('Waiting list')}</Section>
      {waiting.length === 0 && <Body>{tr('Nobody is waiting.')}</Body>}
      {waiting.map((party) => (
        <Guest
          key={party.id}
          name={party.guestName}
          when={trf('Waiting {0} min', minutesSince(Date.parse(party.joinedAt), door.now))}
          facts={[
            trf('{0} people', party.partySize),
            party.quotedMinutes !== null && trf('Told {0} min', party.quotedMinutes),
            party.phone,
          ]}
        >
          <Btn
            small
            label={tr('Give a table')}
            disabled={!door.online}
            onPress={() => onArrived({ kind: 'waiting', ...party })}
          />
          <SmallDeed
            label={tr('Party left')}
            sends={`PATCH /restaurant/waiting/${party.id}`}
            doing={tr('change the waiting list')}
            send={(keyed) => waitingLeft(party.id, keyed)}
            onSaved={refresh}
          />
        </Guest>
      ))}
      <WaitingForm onSaved={refresh} />
    </>
  )
}
