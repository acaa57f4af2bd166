/*
 * Lists pick-up requests, narrowed by status if wanted, with a folded form for noting a new one
 * above them. The chosen status is the one piece of state: it marks the chip, decides what is
 * loaded and is passed on to Rows. Each row gets onOpenLr, so a request already booked can open
 * its LR.
 */
import { useState } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { Unfold } from '#/desks/kit/Unfold'
import { tr, trc } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { listPickups } from '../client'
import type { PickupStatus } from '../records'
import { PICKUP_STATUS } from '../rules/fleetWords'
import { PickupForm } from './PickupForm'
import { PickupRow } from './PickupRow'
import { Rows } from './Rows'

/** The goods that customers want fetched. */
export function Pickups({ onOpenLr }: { onOpenLr: (id: string) => void }) {
  // The empty text stands for all requests, as chips need a value for that choice too.
  const [status, setStatus] = useState<PickupStatus | ''>('')
  // The empty choice becomes undefined, so no status is asked for, while 'CONFIRMED' is passed on
  // as it is. With status as a dependency, each new choice loads again; without it the list would
  // stay on the first one.
  const requests = useLoad(() => listPickups(status || undefined), [status])
  return (
    <>
      <Note>
        {tr(
          'A customer asks for a pick-up by phone, WhatsApp or at the counter. Note it here, confirm the day and the vehicle, then book the LR from it.',
        )}
      </Note>
      <Chips
        options={[
          ['', tr('All requests')],
          ...PICKUP_STATUS.map(([value, word]) => [value, trc('pickup', word)] as const),
        ]}
        value={status}
        onChange={setStatus}
      />
      <Unfold label={tr('New pick-up request')}>
        <PickupForm />
      </Unfold>
      <Answer load={requests} rows={2}>
        {({ items }) =>
          items.length === 0 ? (
            <Note>{tr('No pick-up requests.')}</Note>
          ) : (
            <Rows items={items} of={status}>
              {(request) => <PickupRow key={request.id} request={request} onOpenLr={onOpenLr} />}
            </Rows>
          )
        }
      </Answer>
    </>
  )
}
