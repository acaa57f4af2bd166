/*
 * Draws one job order of a vehicle's history as a card, and a press opens that order in the
 * jobOrders desk by its id. The state tag comes from the job desk's own stepWords.
 */
import { stateTag } from '#/desks/jobs/orders/rules/stepWords'
import { useDesk } from '#/desks/kit/Desk'
import { Line } from '#/desks/kit/Line'
import { trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import type { VehicleHistory } from '../client'

interface JobCardProps {
  job: VehicleHistory['jobs'][number]
}

export function JobCard({ job }: JobCardProps) {
  const { open } = useDesk()
  // A job not yet delivered has no deliveredAt, so the dim line then has only the day it was
  // received to show.
  const { id, number, status, problem, receivedAt, deliveredAt } = job
  return (
    <Card gap={4} onPress={() => open({ name: 'jobOrders', id })}>
      <Line first title={number} tag={stateTag(status)} />
      <Body>{problem}</Body>
      <Body dim>
        {dotted([
          trf('Received {0}', fmtDay(receivedAt)),
          deliveredAt && trf('Delivered on {0}', fmtDay(deliveredAt)),
        ])}
      </Body>
    </Card>
  )
}
