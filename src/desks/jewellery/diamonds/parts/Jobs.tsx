/*
 * Offers a form for entering a job of cutting or polishing and, under it, the list of jobs already
 * recorded, from which several can be picked for one bill or a single one cancelled. The list
 * comes from its own load, and the form passes nothing to it on saving, as the two share no state
 * here.
 */
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { addDiamondJob, cancelDiamondJob, listDiamondJobs } from '../client'
import { brokerProblem, NEW_JOB } from '../rules/boxes'
import { BuyerBox, TermBoxes } from './ChargeBoxes'
import { ChargeList } from './ChargeList'
import { chargeText, ct } from './words'

/** Cutting and polishing for others. */
export function Jobs() {
  const load = useLoad(() => listDiamondJobs())
  return (
    <>
      <Note whole>
        {tr(
          'Cutting and polishing you do for others, billed per carat. GST on diamond job work is 1.5%.',
        )}
      </Note>
      <NewJob />
      <Section>{tr('Diamond job work')}</Section>
      <Answer load={load} rows={3}>
        {({ items }) =>
          items.length === 0 ? (
            <EmptyState
              title={tr('No job work yet')}
              body={tr('Add the work you did for a party.')}
            />
          ) : (
            <ChargeList
              items={items}
              titleOf={(job) => dotted([job.party, job.process, job.lotRef])}
              subOf={(job) => chargeText(job, job.jobOn, ct(job.points))}
              billLabel={tr('Make one bill for the picked jobs')}
              billed={(jobIds) => ({ jobIds })}
              cancel={{
                question: tr('Why is this job cancelled?'),
                path: 'jobs',
                send: cancelDiamondJob,
              }}
            />
          )
        }
      </Answer>
    </>
  )
}

function NewJob() {
  // The stored fields come from NEW_JOB, while BuyerBox, Boxes and TermBoxes only draw them, all
  // on this one form object.
  const form = useDeskForm({
    sends: 'POST /diamonds/jobs',
    record: 'new',
    fields: NEW_JOB,
    doing: tr('add job work'),
    keeps: ['contactId'],
    // brokerProblem gives back an untranslated key, so it goes through tr here; a null passes on
    // as it is and means there is no complaint.
    check: (values) => {
      const problem = brokerProblem(values)
      return problem && tr(problem)
    },
    // A named broker without a percentage is sent with a commission of 0. With no name the inner
    // spread adds nothing.
    send: (job, keyed) =>
      addDiamondJob({ ...job, ...(job.brokerName && { brokerBps: job.brokerBps ?? 0 }) }, keyed),
    tell: ({ process }) => process,
    onSaved: () => undefined,
  })
  return (
    <>
      <BuyerBox form={form} />
      <Boxes of={form} names={['process', 'lotRef', 'points']} />
      <TermBoxes form={form} rate="charge" />
      <FormFoot form={form} label={tr('Add the job')} />
    </>
  )
}
