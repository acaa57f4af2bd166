import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { availableFleetLrs } from '../client'
import { LoneBtn } from './LoneBtn'
import { Rows } from './Rows'
import { Small } from './Small'
import { Waiting } from './Waiting'

interface LrPickerProps {
  tripId: string
  busy: boolean
  onAdd: (lrIds: readonly string[]) => void
}

/** Ticks receipts that are on no trip yet. */
export function LrPicker({ tripId, busy, onAdd }: LrPickerProps) {
  const lrs = useLoad(() => availableFleetLrs(tripId), [tripId])
  const [ticked, setTicked] = useState<readonly string[]>([])
  const items = lrs.data?.items ?? []
  const toggle = (id: string, on: boolean) =>
    setTicked((now) => (on ? [...now, id] : now.filter((one) => one !== id)))
  return (
    <>
      <Waiting load={lrs} />
      {lrs.data && items.length === 0 && <Note>{tr('Every live LR is on a trip already.')}</Note>}
      <Rows items={items} of={tripId}>
        {(lr) => (
          <Card key={lr.id}>
            <ToggleLine
              value={ticked.includes(lr.id)}
              onChange={(on) => toggle(lr.id, on)}
              disabled={busy}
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
      {items.length > 0 && (
        <LoneBtn
          label={tr('Put on this trip')}
          disabled={busy || ticked.length === 0}
          onPress={() => onAdd(ticked)}
        />
      )}
    </>
  )
}
