/*
 * Offers the buttons that move a job to its next status. nextJobSteps says which steps can follow,
 * the person's rights narrow them down, and each button sends its own step through setJobStatus.
 * Delivery first puts the questions that beforeDelivery gathers. Cancelling has a control of its
 * own, because it takes a reason.
 */
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { askUnpaid } from '#/desks/kit/askUnpaid'
import { DeedButton } from '#/desks/kit/DeedButton'
import { tr } from '#/i18n/tr'
import { BtnRow } from '#/ui/doc/BtnRow'
import { setJobStatus } from '../../client'
import {
  awaitsBill,
  droppedPaise,
  hasBill,
  type JobOrder,
  partsStayInStock,
} from '../../rules/jobOrder'
import { useJobRights } from '../../parts/useJobRights'
import { WORK_STEPS } from '../../rules/jobRights'
import { nextJobSteps } from '../../rules/jobSteps'
import { STEP_BUTTONS } from '../rules/stepWords'

interface JobStepsProps {
  job: JobOrder
}

/** Nothing where all is as it should be. */
function beforeDelivery(job: JobOrder): string | undefined {
  // Each entry is a question or, where there is nothing to ask, false or undefined. Several can
  // hold at once: a job not yet ready whose bill is a draft brings up both questions, joined by a
  // blank line.
  const questions = [
    job.status !== 'READY' &&
      tr('This job is not marked ready yet. Once it is delivered, that cannot be taken back.'),
    awaitsBill(job) && tr('There is no bill yet. Deliver it without one?'),
    partsStayInStock(job) &&
      tr(
        'Its parts leave the stock only with a bill, also with one of ₹0. Deliver it without one?',
      ),
    job.invoice?.status === 'DRAFT' &&
      tr('The bill is still a draft. Deliver before it is issued?'),
    job.invoice?.status === 'ISSUED' && askUnpaid(job.toPayPaise ?? 0),
  ].filter((question) => question !== false && question !== undefined)
  // Gives undefined and not an empty text, the same as the steps that have nothing to ask.
  return questions.length > 0 ? questions.join('\n\n') : undefined
}

/** Moves a job on. It never goes back. */
export function JobSteps({ job }: JobStepsProps) {
  const { id, status, number } = job
  const { mayChange, mayWork } = useJobRights()
  // Whoever may change jobs gets all the steps; whoever may only work on them gets those in
  // WORK_STEPS; anyone else gets none.
  const steps = nextJobSteps(status, hasBill(job)).filter(
    (step) => mayChange || (mayWork && WORK_STEPS.includes(step)),
  )
  // The address is the same for every step, so it is record that tells one step from another.
  const sends = `POST /job-orders/${id}/status` as const
  const shared = { sends, doing: tr('change jobs'), tell: () => number, onSaved: () => undefined }
  const paise = droppedPaise(job)
  // With no step left, this avoids an empty box that would still take up its margin.
  if (steps.length === 0) return null
  // The first button is picked after CANCELLED is taken out, so the primary one is a step forward
  // wherever cancelling stands in the list.
  return (
    <View style={{ gap: 8, marginBottom: 8 }}>
      <BtnRow>
        {steps
          .filter((step) => step !== 'CANCELLED')
          .map((step, at) => (
            <DeedButton
              key={step}
              {...shared}
              record={step}
              kind={at === 0 ? 'primary' : 'ghost'}
              label={tr(STEP_BUTTONS[step] ?? step)}
              asks={step === 'DELIVERED' ? beforeDelivery(job) : undefined}
              send={(keyed) => setJobStatus(id, step, undefined, keyed)}
            />
          ))}
      </BtnRow>
      {steps.includes('CANCELLED') && (
        <CancelWithReason
          {...shared}
          record="CANCELLED"
          label={tr('Cancel job')}
          question={tr('Say why the job is cancelled. It stays on record.')}
          lowers={paise > 0 ? formatPaise(paise) : undefined}
          send={(reason, keyed) => setJobStatus(id, 'CANCELLED', reason, keyed)}
        />
      )}
    </View>
  )
}
