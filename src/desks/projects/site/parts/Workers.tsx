import { paiseOrDash } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { createWorker, labourWorkers, updateWorker } from '../../client'
import type { SiteWorker } from '../../types/site'
import { WORKER } from '../rules/muster'

/** Everybody who works on the sites of this business. */
export function Workers() {
  const load = useLoad(labourWorkers)
  const form = useDeskForm({
    sends: 'POST /contract-projects/labour/workers',
    record: 'new',
    fields: WORKER,
    doing: tr('add workers'),
    send: createWorker,
    // The next one is added at once.
    onSaved: () => undefined,
  })
  return (
    <>
      <Answer load={load} rows={3}>
        {({ items }) => items.map((worker) => <Worker key={worker.id} worker={worker} />)}
      </Answer>
      <Boxes of={form} names={['name', 'skill', 'dailyWagePaise', 'otHourPaise']} />
      <Note>
        {tr(
          'A new wage applies from now. Days already marked keep the wage they were marked with. Without an overtime rate, overtime is the daily wage over 8 hours.',
        )}
      </Note>
      <FormFoot form={form} label={tr('Add worker')} />
    </>
  )
}

function Worker({ worker }: { worker: SiteWorker }) {
  const { id, name, skill, isActive, dailyWagePaise } = worker
  const about = [name, skill, !isActive && tr('switched off')]
  return (
    <Card gap={5} label={name}>
      <KV
        label={about.filter(Boolean).join(' · ')}
        value={trf('{0} a day', paiseOrDash(dailyWagePaise))}
      />
      <DeedButton
        label={isActive ? tr('Switch off') : tr('Switch on')}
        sends={`PATCH /contract-projects/labour/workers/${id}`}
        record={id}
        doing={tr('change workers')}
        send={(keyed) => updateWorker(id, { isActive: !isActive }, keyed)}
        onSaved={() => undefined}
      />
    </Card>
  )
}
