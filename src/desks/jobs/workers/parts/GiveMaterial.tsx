/*
 * Starts a job with an outside worker from one form. The fields come from NEW_WORK, and the kind
 * comes from the caller and goes out unchanged; only for JOB_WORK is the note about stock shown.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/page/Card'
import { Words } from '#/ui/Words'
import { createJobWork, type JobWorkKind } from '../client'
import { NEW_WORK } from '../rules/boxes'
import { WorkerPick } from './WorkerPick'

/** A new job for somebody outside, with the material that they take along. */
export function GiveMaterial({ kind }: { kind: JobWorkKind }) {
  const form = useDeskForm({
    sends: 'POST /job-work',
    record: 'new',
    fields: NEW_WORK,
    start: { unit: 'MTR' },
    keeps: ['unit'],
    doing: tr('give out job work'),
    // Material is optional, but named material needs a quantity: an empty text and "0" both become
    // 0 and are refused.
    check: ({ itemName, qty }) =>
      itemName && !Number(qty) ? tr('Give the quantity as a number with up to 3 decimals') : null,
    // With no itemName the issues key is left out altogether. The picked worker is cut down to the
    // id, which is what the request wants.
    send: ({ worker, title, itemName, qty = '', unit }, keyed) =>
      createJobWork(
        {
          contactId: worker.id,
          kind,
          title,
          ...(itemName && { issues: [{ itemName, unit, qty }] }),
        },
        keyed,
      ),
    tell: ({ number, workerName }) => `${number} · ${workerName}`,
  })
  return (
    <Card>
      <WorkerPick {...form.of('worker')} />
      <Boxes of={form} names={['title', 'itemName', 'qty', 'unit']} />
      {kind === 'JOB_WORK' && (
        <Words tone="quiet">
          {tr(
            'This moves no stock. Take the cloth out under “Stock in / out” as “Given to karigar”, and put the finished pieces in there. Their purchase price is what their cloth cost.',
          )}
        </Words>
      )}
      <FormFoot form={form} label={tr('Start job')} />
    </Card>
  )
}
