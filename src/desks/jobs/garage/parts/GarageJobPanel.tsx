/*
 * Draws the progress of a garage job: its stage, start, pick-up and time worked, followed by the
 * approvals and the estimates. What can be edited depends on the user's right to work on jobs and
 * on the job's status; otherwise the same facts are plain lines. The stage and the minutes are
 * saved separately, each with its own request. Both pass the job from the server to onChange, so
 * the parent's job stays the one source for the panel.
 */
import { Err } from '#/desks/kit/Err'
import { FormFoot } from '#/desks/kit/FormFoot'
import { needed, whole } from '#/desks/kit/rules/fields'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeed } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import { setJobLabour, setJobStage } from '../../client'
import { useJobRights } from '../../parts/useJobRights'
import type { JobOrder } from '../../rules/jobOrder'
import { isWorkedOn } from '../../rules/jobSteps'
import { JOB_PICKUP_DROP, JOB_STAGES, minutesText } from '../rules/jobCodes'
import { ApprovalsCard } from './ApprovalsCard'
import { type EstimateWays, JobEstimates } from './JobEstimates'

interface OfJob {
  job: JobOrder
  /** Given the job as the server answers it after each change. */
  onChange: (job: JobOrder) => void
}

/** Where a vehicle's job stands, what the customer agreed to, and its estimates. */
export function GarageJobPanel({ job, onChange, ...ways }: OfJob & EstimateWays) {
  const { mayWork } = useJobRights()
  // Undefined when the job has no pick-up or an unknown code, and then the whole row is left out,
  // the address included.
  const pickup = JOB_PICKUP_DROP.find(([code]) => code === job.pickupDrop)
  return (
    <>
      <Section>{tr('WHERE THE JOB STANDS')}</Section>
      <Card gap={6}>
        <Stage job={job} onChange={onChange} />
        {job.startedAt && <KV label={tr('Work started')} value={fmtDay(job.startedAt)} />}
        {pickup && (
          <KV
            label={tr('Pick-up and drop')}
            value={[tr(pickup[1]), job.pickupAddress].filter(Boolean).join(' — ')}
          />
        )}
        {job.status === 'CANCELLED' || !mayWork ? (
          <Worked job={job} />
        ) : (
          <Minutes job={job} onChange={onChange} />
        )}
      </Card>
      <ApprovalsCard job={job} onChange={onChange} />
      <JobEstimates job={job} {...ways} />
    </>
  )
}

/**
 * Chips for a user who may work on a job that is being worked on, and a plain line for the others.
 */
function Stage({ job, onChange }: OfJob) {
  const { id, stage } = job
  const { busy, problem, run } = useDeed<JobOrder, `POST /${string}`>({
    sends: `POST /job-orders/${id}/stage`,
    doing: tr('change jobs'),
    tell: ({ number }) => number,
    onSaved: onChange,
  })
  // A job without a stage finds nothing here. The chips then fall back to '', "Being worked on",
  // while the plain line is not drawn at all.
  const now = JOB_STAGES.find(([code]) => code === stage)
  const { mayWork } = useJobRights()
  if (!mayWork || !isWorkedOn(job.status))
    return now && <KV label={tr('Stage')} value={tr(now[1])} />
  return (
    <>
      <Chips
        options={[
          ['', tr('Being worked on')],
          ...JOB_STAGES.map(([code, word]) => [code, tr(word)] as const),
        ]}
        value={now?.[0] ?? ''}
        onChange={(next) => {
          // A press while a change is still being sent is ignored. The '' chip stands for no
          // stage, so pressing "Being worked on" sends null, while another chip sends its own
          // code. The pressed code also goes along as the step of this deed.
          if (!busy) void run((keyed) => setJobStage(id, next || null, keyed), { step: next })
        }}
      />
      <Err text={problem} />
    </>
  )
}

/**
 * Loose comparison catches both null and undefined, while 0 minutes is a real entry and is still
 * shown.
 */
const Worked = ({ job: { labourMinutes } }: { job: JobOrder }) =>
  labourMinutes == null ? null : <KV label={tr('Time worked')} value={minutesText(labourMinutes)} />

/**
 * needed makes an empty box a problem, so send below gets a number of minutes.
 */
const MINUTES = { minutes: needed(whole(trk('Time worked'), 5)) }

/**
 * The saved time is shown in words under the box. It comes from the job, not from the box, so it
 * changes once the parent passes on the saved job.
 */
function Minutes({ job, onChange }: OfJob) {
  const { id, labourMinutes } = job
  const form = useDeskForm({
    sends: `POST /job-orders/${id}/labour`,
    fields: MINUTES,
    start: { minutes: labourMinutes },
    keeps: ['minutes'],
    doing: tr('change jobs'),
    // The number replaces the job's time and is not added to it: the box starts with the minutes
    // already saved, so 95 changed to 120 sends 120.
    send: ({ minutes }, keyed) => setJobLabour(id, minutes, keyed),
    tell: ({ number }) => number,
    onSaved: onChange,
  })
  return (
    <>
      <TextBox {...form.of('minutes')} example={tr('Minutes, e.g. 95')} />
      {labourMinutes != null && <Words>{minutesText(labourMinutes)}</Words>}
      <FormFoot form={form} label={tr('Save time')} kind="ghost" />
    </>
  )
}
