/*
 * Lists the receipts that can go on a trip, each with a tick, and attaches the ticked ones in a
 * single request. The ticks are kept as ids apart from the loaded list, and at each render they
 * are narrowed to those the list still holds. The marks, the button and the request all use that
 * narrowed set, never the raw ticks.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { attachFleetLrs, availableFleetLrs } from '../client'
import { Rows } from './Rows'
import { Small } from './Small'

/** Ticks receipts that are on no trip yet. */
export function LrPicker({ tripId }: { tripId: string }) {
  // The trip is a dependency, so another trip loads its own receipts.
  const lrs = useLoad(() => availableFleetLrs(tripId), [tripId])
  // Nothing empties this after a request. Ids that have been attached drop out of the chosen ones
  // once a fresh list no longer holds them.
  const [ticked, setTicked] = useState<readonly string[]>([])
  // Works from the latest state, so two quick ticks are both kept.
  const toggle = (id: string, on: boolean) =>
    setTicked((now) => (on ? [...now, id] : now.filter((one) => one !== id)))
  return (
    <Answer load={lrs} rows={2}>
      {({ items }) => {
        if (items.length === 0) return <Note>{tr('Every live LR is on a trip already.')}</Note>
        // One that went on another trip meanwhile is ticked no more.
        const chosen = ticked.filter((id) => items.some((lr) => lr.id === id))
        // With A and B ticked and B gone from the list, chosen is A alone and only A is sent. The
        // record is built from a sorted copy, so ticking B then A gives the same text as A then B,
        // and chosen itself keeps its order. With nothing chosen the button is disabled.
        return (
          <>
            <Rows items={items} of={tripId}>
              {(lr) => (
                <Card key={lr.id}>
                  <ToggleLine
                    value={chosen.includes(lr.id)}
                    onChange={(on) => toggle(lr.id, on)}
                    label={lr.number}
                  >
                    <View style={{ flex: 1 }}>
                      <Small strong>
                        {dotted([
                          lr.number,
                          formatPaise(lr.totalPaise),
                          lr.sameVehicle && tr('same vehicle'),
                        ])}
                      </Small>
                      <Small>
                        {dotted([
                          `${lr.fromPlace} → ${lr.toPlace}`,
                          `${lr.consignorName ?? ''} → ${lr.consigneeName ?? ''}`,
                          lr.vehicleNo,
                        ])}
                      </Small>
                    </View>
                  </ToggleLine>
                </Card>
              )}
            </Rows>
            <DeedButton
              sends={`POST /fleet/trips/${tripId}/lrs`}
              // After a lost answer others may be ticked: they are not on the trip.
              record={[...chosen].sort().join(' ')}
              doing={tr('start a trip')}
              kind="primary"
              label={tr('Put on this trip')}
              disabled={chosen.length === 0}
              send={(keyed) => attachFleetLrs(tripId, chosen, keyed)}
            />
          </>
        )
      }}
    </Answer>
  )
}
