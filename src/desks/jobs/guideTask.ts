/*
 * Carries out two tasks that the assistant has prepared: taking in a new job and moving a job to
 * another step. Each save first needs the internet, then judges what was said, and writes to the
 * server last. What stands in the way is thrown as a GuideSaveError, with needsForm where a person
 * has to settle it on the screen. The screen and form functions say where to go for that.
 */
import { GuideSaveError, needInternet } from '#/trade/rules/guide/guideSave'
import type { GuideTasks } from '#/assistant/rules/guideTask'
import type { PreparedTask } from '#/assistant/rules/preparedAction'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { currentSections } from '#/trade/useSections'
import { currentTrade } from '#/trade/useTrade'
import { createJobOrder, getJobOrder, setJobStatus } from './client'
import type { JobStart } from './form/rules/fields'
import { awaitsBill, hasBill, partsStayInStock } from './rules/jobOrder'
import { jobStepProblem, nextJobSteps } from './rules/jobSteps'
import { kindsFor, onlyKind } from './rules/kindsFor'

/**
 * Null and undefined become '', which the callers turn into null with `||`; a number 0 stays "0".
 */
const textOf = (value: string | number | null | undefined): string => String(value ?? '').trim()

/** What was said of a new job, as far as it can be read. */
function startOf({ party, values }: PreparedTask<'job_new'>): JobStart {
  // The estimate is taken over only as a number and without conversion, so it has to be in paise
  // already.
  const { estimate } = values
  return {
    customer: party ? { serverId: party.contactId, name: party.name } : null,
    itemName: textOf(values.item) || null,
    problem: textOf(values.problem) || null,
    serialNo: textOf(values.serial) || null,
    estimatePaise: typeof estimate === 'number' ? estimate : null,
    dueDate: textOf(values.due) || null,
  }
}

export const jobsTasks: GuideTasks<'job_new' | 'job_status'> = {
  job_new: {
    async save(prepared, context) {
      needInternet(context)
      // `told` keeps what no rule below looks at, the estimate and the due date, and passes them
      // on even when they are null.
      const { customer, itemName, problem, serialNo, ...told } = startOf(prepared)
      if (!customer) throw new GuideSaveError(tr('Say who it is for.'))
      if (!itemName || !problem) {
        throw new GuideSaveError(tr('Say what was handed in and what is wrong.'), {
          needsForm: true,
        })
      }
      const [trade, sections] = [currentTrade(), currentSections()]
      const kind = onlyKind(trade, sections)
      // With several kinds to choose from, onlyKind settles on none and a person must pick. Where
      // the sections offer no kinds, the job goes in without one.
      if (trade === 'services' && !kind && kindsFor(trade, sections).length > 0) {
        throw new GuideSaveError(tr('Choose the kind of job on the form.'), { needsForm: true })
      }
      const job = {
        contactId: customer.serverId,
        itemName,
        problem,
        ...told,
        lines: [],
        ...(serialNo && { serialNo }),
        ...(kind && { kind }),
      }
      const { number } = await createJobOrder(job, context.keyed)
      // The customer's name stands in when the answer has no job number. Nothing is queued, since
      // the server has already replied.
      return { name: number || customer.name, queued: false }
    },
    screen: () => ({ name: 'jobOrders' }),
    form: (prepared) => ({ name: 'jobOrders', start: startOf(prepared) }),
  },

  job_status: {
    async save({ target, values }, context) {
      needInternet(context)
      if (!target) throw new GuideSaveError(tr('Say which job.'))
      // Read afresh, because the rules below depend on the status, the bill and the money owed at
      // this moment.
      const job = await getJobOrder(target.id)
      // An earlier press got there, and its answer was lost.
      if (job.status === values.status) return { name: job.number || target.label, queued: false }
      const facts = { hasBill: hasBill(job) }
      // Looking the wish up among the next steps refuses a step that cannot follow the present
      // one, and gives the value its exact type.
      const step = nextJobSteps(job.status, facts.hasBill).find((one) => one === values.status)
      // Its own page asks why a job is cancelled, and whether it may leave before its bill is issued: nobody is
      // asked for the money of a draft.
      const isDraft = step === 'DELIVERED' && job.invoice?.status === 'DRAFT'
      if (!step || step === 'CANCELLED' || isDraft || jobStepProblem(job.status, step, facts)) {
        throw new GuideSaveError(
          tr('This job cannot move to that step. Open the job to see where it stands.'),
          { needsForm: true },
        )
      }
      // Its own page asks whether it may leave without one.
      if (step === 'DELIVERED' && (awaitsBill(job) || partsStayInStock(job))) {
        throw new GuideSaveError(tr('There is no bill yet. Open the job to make it.'), {
          needsForm: true,
        })
      }
      const { toPayPaise } = job
      // Money owed holds back delivery and no other step; 0 or no amount lets the job go.
      if (step === 'DELIVERED' && toPayPaise) {
        const due = formatPaise(toPayPaise)
        throw new GuideSaveError(
          trf('{0} is still to pay. Open the job to deliver it all the same.', due),
          { needsForm: true },
        )
      }
      const { number } = await setJobStatus(target.id, step, undefined, context.keyed)
      return { name: number || target.label, queued: false }
    },
    // Opens the job itself when one was named, otherwise the list.
    screen: ({ target }) => ({ name: 'jobOrders', ...(target && { id: target.id }) }),
  },
}
