/*
 * Puts together the register of used vehicles: the filter chips, the totals, the entries and the
 * form for a purchase. Its only state is the chosen status, which goes into the request and, as
 * question, to Register. One answer from listUsedVehicles feeds both renderSummary and
 * renderEntry.
 */
import { useState } from 'react'
import { USED_VEHICLE_MARGIN_NOTE } from '#/billing/marginScheme'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Register } from '#/desks/kit/Register'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { listUsedVehicles } from '../client'
import { AddForm } from './AddForm'
import { Row } from './Row'

/** Used vehicles from purchase to sale, with the papers that are still to come. */
export function UsedVehicleRegister() {
  // The empty string stands for no filter. It is turned into undefined for the request, as '' is
  // not a status that listUsedVehicles accepts.
  const [status, setStatus] = useState<'' | 'IN_STOCK' | 'SOLD'>('')
  // The margin line is left out when its sum is null, which is the answer for whoever may not see
  // earnings; a sum of 0 is shown.
  return (
    <Register
      read={() => listUsedVehicles(status || undefined)}
      question={[status]}
      offline={tr('The used vehicles register needs the internet.')}
      top={
        <>
          <Note>{tr(USED_VEHICLE_MARGIN_NOTE)}</Note>
          <Chips
            options={[
              ['', tr('All except void')],
              ['IN_STOCK', tr('In stock')],
              ['SOLD', tr('Sold')],
            ]}
            value={status}
            onChange={setStatus}
          />
        </>
      }
      add={{ label: tr('Buy a used vehicle'), form: <AddForm /> }}
      empty={{
        of: 'car',
        title: tr('No used vehicle recorded yet'),
        body: tr('No used vehicle recorded yet. Press Buy a used vehicle when you buy one.'),
      }}
      renderSummary={({ summary }) => (
        <Card gap={4}>
          <KV strong label={tr('In stock')} value={String(summary.inStock)} />
          <KV label={tr('Bought for')} value={formatPaise(summary.stockValuePaise)} />
          <KV label={tr('Papers pending')} value={String(summary.papersPending)} />
          {summary.soldMarginPaise !== null && (
            <KV
              label={tr('Margin on sold vehicles')}
              value={formatPaise(summary.soldMarginPaise)}
            />
          )}
        </Card>
      )}
      renderEntry={(vehicle) => <Row key={vehicle.id} vehicle={vehicle} />}
    />
  )
}
