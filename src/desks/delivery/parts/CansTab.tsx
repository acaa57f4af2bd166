/*
 * Lists the customers who hold cans, under a title with the total. The kept list feeds both the
 * note about its age and the lines, and pressing a line passes its subscription id to onOpen.
 */
import { Answer } from '#/desks/kit/Answer'
import { Lines } from '#/desks/kit/Lines'
import { tr, trf } from '#/i18n/tr'
import { dotted } from '#/ui/dotted'
import { deliveryCans } from '../client'
import { NOT_READ } from './customers/CustomersTab'
import { KeptNote } from './KeptNote'
import { useKept } from './useKept'

interface CansTabProps {
  online: boolean
  onOpen: (id: string) => void
}

/** Where the shop's cans are. */
export function CansTab({ online, onOpen }: CansTabProps) {
  // The read is not tied to `online`, which only changes the note, so a copy kept earlier can
  // still be shown without a connection.
  const load = useKept(['cans'], deliveryCans)
  return (
    <>
      <KeptNote at={load.at} online={online} />
      <Answer load={load} offline={tr(NOT_READ)}>
        {({ totalCansOut, items }) => (
          <Lines
            title={trf('{0} cans with customers', totalCansOut)}
            items={items}
            none={tr('No customer is counting cans.')}
            lineOf={({ subscriptionId, customerName, route, cansOut }) => ({
              title: dotted([customerName ?? '—', route]),
              right: trf('{0} cans with them', cansOut),
              onPress: () => onOpen(subscriptionId),
            })}
          />
        )}
      </Answer>
    </>
  )
}
