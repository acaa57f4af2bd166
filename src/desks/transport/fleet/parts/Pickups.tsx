import { useState } from 'react'
import { tr, trc } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { listPickups } from '../client'
import type { PickupStatus } from '../records'
import { PICKUP_STATUS } from '../rules/fleetWords'
import { LoneBtn } from './LoneBtn'
import { PickupForm } from './PickupForm'
import { PickupRow } from './PickupRow'
import { Rows } from './Rows'
import { useRunner } from './useRunner'
import { Waiting } from './Waiting'
import { useDeskLoad } from './useDeskLoad'

/** The goods that customers want fetched. */
export function Pickups({ onOpenLr }: { onOpenLr: (id: string) => void }) {
  const [status, setStatus] = useState<PickupStatus | ''>('')
  const [isWriting, setWriting] = useState(false)
  const requests = useDeskLoad(() => listPickups(status || undefined), [status])
  const runner = useRunner(requests.reload)
  const { data } = requests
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
      <LoneBtn
        kind="ghost"
        label={isWriting ? tr('Not now') : tr('New pick-up request')}
        onPress={() => setWriting((was) => !was)}
      />
      {isWriting && (
        <PickupForm
          onClose={() => setWriting(false)}
          onSaved={async () => {
            setWriting(false)
            await requests.reload()
          }}
        />
      )}
      <Waiting load={requests} />
      {data?.items.length === 0 && <Note>{tr('No pick-up requests.')}</Note>}
      <Rows items={data?.items} of={status}>
        {(request) => (
          <PickupRow
            key={request.id}
            request={request}
            runner={runner}
            onBooked={requests.reload}
            onOpenLr={onOpenLr}
          />
        )}
      </Rows>
    </>
  )
}
