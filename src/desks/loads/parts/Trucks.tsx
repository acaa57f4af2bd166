/*
 * Shows tile loads grouped by truck and day for a chosen period, with each load on a truck opening
 * its own page. The period picker supplies the range, loadTrucks brings the grouped days, and
 * OpenLoad swaps the list for the load that was pressed. The grouping and the totals come from the
 * server.
 */
import { Answer } from '#/desks/kit/Answer'
import { Line } from '#/desks/kit/Line'
import { usePeriod } from '#/desks/kit/usePeriod'
import { tr } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { loadTrucks, type TruckDay } from '../client'
import { totalsText } from './loadWords'
import { OpenLoad } from './OpenLoad'

export const Trucks = () => <OpenLoad renderList={(open) => <TruckDays onOpen={open} />} />

/** What each truck took, with the cartons that the driver counts by. */
function TruckDays({ onOpen }: { onOpen: (id: string) => void }) {
  const { range, key, picker } = usePeriod()
  // Without a range no reader is passed, so loadTrucks is not called until there is a period to
  // ask for.
  const load = useLoad(range && (() => loadTrucks('TILES', range)), [key])
  return (
    <>
      {picker}
      <Answer load={load} rows={3}>
        {({ items }) =>
          items.length === 0 ? (
            <EmptyState of="lorry" title={tr('No loads in these days.')} />
          ) : (
            items.map((truck) => (
              <Truck key={`${truck.day} ${truck.truckNo}`} truck={truck} onOpen={onOpen} />
            ))
          )
        }
      </Answer>
    </>
  )
}

/**
 * `||` is used for the truck number because an empty text must also lead to 'No truck given'; `??`
 * would let it through.
 */
const Truck = ({ truck, onOpen }: { truck: TruckDay; onOpen: (id: string) => void }) => (
  <Card gap={4}>
    <KV
      strong
      label={dotted([fmtDay(truck.day), truck.truckNo || tr('No truck given')])}
      value={truck.driverName ?? ''}
    />
    <Words tone="quiet">{totalsText(truck.totals, 'TILES')}</Words>
    {truck.loads.map(({ id, number, customerName }) => (
      <Line key={id} title={`${number} (${customerName})`} onPress={() => onOpen(id)} />
    ))}
  </Card>
)
