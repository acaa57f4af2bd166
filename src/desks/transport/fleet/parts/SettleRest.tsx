import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { settleFleetDriver } from '../client'
import { REST } from '../rules/boxes'

interface SettleRestProps {
  tripId: string
  spentPaise: number
  /** Above zero the driver still holds it, below the shop owes it to him. */
  differencePaise: number
}

/** What was left when a driver settled, and comes or goes on another day. */
export function SettleRest({ tripId, spentPaise, differencePaise }: SettleRestProps) {
  const isHis = differencePaise < 0
  const form = useDeskForm({
    sends: `POST /fleet/trips/${tripId}/settle`,
    record: 'rest',
    fields: REST,
    start: { spentPaise },
    doing: tr('settle the driver'),
    send: ({ restPaise = 0, ...spent }, keyed) =>
      settleFleetDriver(
        tripId,
        { ...spent, returnedPaise: isHis ? 0 : restPaise, paidPaise: isHis ? restPaise : 0 },
        keyed,
      ),
    tell: ({ advancesPaise }) => formatPaise(advancesPaise),
  })
  return (
    <>
      <TextBox {...form.of('spentPaise')} />
      <TextBox
        {...form.of('restPaise')}
        label={isHis ? tr('Paid to him now (₹)') : tr('Cash he gave back (₹)')}
      />
      {form.values.restPaise ? <Boxes of={form} names={['mode']} /> : null}
      <FormFoot form={form} label={tr('Settle')} />
    </>
  )
}
