/*
 * Lists the site workers, lets one row at a time be opened for changes, and has a form below the
 * list for adding another. Workers holds which row is open and gives each Worker its own toggle;
 * an open row swaps its buttons for ChangeWorker. Adding and changing share the same four boxes
 * and differ in their rules and request. Both the change form and the on/off button end in
 * updateWorker.
 */
import { paiseOrDash } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import type { BoxSource } from '#/desks/kit/boxOf'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { CloseForm } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useOpenForm } from '#/desks/kit/useOpenForm'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Here } from '#/ui/page/leaving'
import { useLoad } from '#/ui/page/useLoad'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { Words } from '#/ui/Words'
import { createWorker, labourWorkers, updateWorker } from '../../client'
import type { SiteWorker } from '../../types/site'
import { CHANGED_WORKER, WORKER } from '../rules/muster'

/** Everybody who works on the sites of this business. */
export function Workers() {
  // labourWorkers takes no arguments and is the same function at each render, so it is passed as
  // it is, with no list of dependencies.
  const load = useLoad(labourWorkers)
  // One openId for the whole list means that opening a row closes the one that was open. The same
  // toggle serves "Change" and "Not now". The value close reaches the forms in the rows through
  // CloseForm; the form for adding is created above that provider and does not get it.
  const { place, openId, toggle, close } = useOpenForm()
  // There is no id before the worker is saved, so the record is named "new". The rules are WORKER
  // and not CHANGED_WORKER: a new worker has no past days to ask about.
  const form = useDeskForm({
    sends: 'POST /contract-projects/labour/workers',
    record: 'new',
    fields: WORKER,
    doing: tr('add workers'),
    send: createWorker,
    // The next one is added at once.
    onSaved: () => undefined,
  })
  // The form for adding stands outside Answer, so it is drawn even while the list has not been
  // read.
  return (
    <>
      <Note>
        {tr(
          'A new wage applies from now. Days already marked keep the wage they were marked with. Without an overtime rate, overtime is the daily wage over 8 hours.',
        )}
      </Note>
      <Answer costs load={load} rows={3}>
        {({ items }) => (
          <Here value={place}>
            <CloseForm value={close}>
              {items.map((worker) => (
                <Worker
                  key={worker.id}
                  worker={worker}
                  isOpen={worker.id === openId}
                  onToggle={() => toggle(worker.id)}
                />
              ))}
            </CloseForm>
          </Here>
        )}
      </Answer>
      <WorkerBoxes form={form} />
      <FormFoot form={form} label={tr('Add worker')} />
    </>
  )
}

/**
 * A form built on CHANGED_WORKER fits here too, because those rules spread WORKER. The extra
 * pastDays is left out of the names: ChangeWorker draws it itself as a toggle.
 */
const WorkerBoxes = ({ form }: { form: BoxSource<typeof WORKER> }) => (
  <Boxes of={form} names={['name', 'skill', 'dailyWagePaise', 'otHourPaise']} />
)

interface WorkerProps {
  worker: SiteWorker
  isOpen: boolean
  onToggle: () => void
}

/**
 * Mounted only while its row is open, which is why isOpen is left out of its props. onToggle is
 * already bound to this worker and closes the row without sending anything.
 */
function ChangeWorker({ worker, onToggle }: Omit<WorkerProps, 'isOpen'>) {
  const form = useDeskForm({
    sends: `PATCH /contract-projects/labour/workers/${worker.id}`,
    fields: CHANGED_WORKER,
    start: worker,
    doing: tr('change workers'),
    send: (changes, keyed) => updateWorker(worker.id, changes, keyed),
  })
  // A yes or no and not a text box, so its value and onChange are wired by hand to the toggle.
  const past = form.of('pastDays')
  // The toggle and "Not now" are both disabled while the form is busy, so the choice cannot be
  // flipped, nor the row closed from here, in the middle of sending.
  return (
    <>
      <WorkerBoxes form={form} />
      <ToggleLine value={past.value} onChange={past.onChange} disabled={form.busy}>
        <Words>{tr('Use this wage also for days of past weeks that are not marked yet')}</Words>
      </ToggleLine>
      <FormFoot form={form}>
        <Btn flex={1} kind="ghost" label={tr('Not now')} disabled={form.busy} onPress={onToggle} />
      </FormFoot>
    </>
  )
}

/**
 * The on/off button is drawn only in a closed row, so a worker is never offered both kinds of
 * change at once. Its label and the value it sends come from the same flag: an active worker reads
 * "Switch off" and sends isActive false.
 */
function Worker({ worker, isOpen, onToggle }: WorkerProps) {
  const { id, name, skill, isActive, dailyWagePaise } = worker
  // For an active worker the last entry is false, and filter(Boolean) removes it along with an
  // empty skill. An active mason is shown as the name and "Mason", without a dangling dot.
  const about = [name, skill, !isActive && tr('switched off')]
  return (
    <Card gap={5} label={name}>
      <KV
        label={about.filter(Boolean).join(' · ')}
        value={trf('{0} a day', paiseOrDash(dailyWagePaise))}
      />
      {isOpen ? (
        <ChangeWorker worker={worker} onToggle={onToggle} />
      ) : (
        <BtnRow>
          <Btn flex={1} kind="ghost" label={tr('Change')} onPress={onToggle} />
          <DeedButton
            label={isActive ? tr('Switch off') : tr('Switch on')}
            sends={`PATCH /contract-projects/labour/workers/${id}`}
            record={id}
            doing={tr('change workers')}
            send={(keyed) => updateWorker(id, { isActive: !isActive }, keyed)}
            onSaved={() => undefined}
          />
        </BtnRow>
      )}
    </Card>
  )
}
