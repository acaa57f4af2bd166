/*
 * Records what a worker returns on an open job: finished pieces, the labour charge and the fate of
 * the material. The unit starts as that of the job's first unit, or MTR for a job without
 * material.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { type JobWork, receiveJobWork } from '../client'
import { GOODS_BACK } from '../rules/boxes'

/** Finished goods, and what became of the material. */
export function GoodsBack({ job }: { job: JobWork }) {
  const form = useDeskForm({
    sends: `POST /job-work/${job.id}/receive`,
    fields: GOODS_BACK,
    start: { unit: job.units[0]?.unit ?? 'MTR' },
    keeps: ['unit'],
    doing: tr('take back job work'),
    // The request type demands pieces and labour, so boxes left empty go out as 0; the other
    // fields pass through as they are.
    send: ({ finishedPieces = 0, labourPaise = 0, ...back }, keyed) =>
      receiveJobWork(job.id, { ...back, finishedPieces, labourPaise }, keyed),
    tell: ({ number }) => number,
  })
  return (
    <>
      <Body strong>{tr('Goods came back')}</Body>
      <Boxes
        of={form}
        names={[
          'finishedName',
          'finishedPieces',
          'unit',
          'used',
          'wastage',
          'returned',
          'labourPaise',
        ]}
      />
      <FormFoot form={form} />
    </>
  )
}
