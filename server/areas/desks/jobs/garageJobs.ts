/*
 * Gives a workshop its board of open jobs and records what happens while a job is worked on: its
 * stage, the minutes spent and what the customer agreed to. The board is built afresh from the
 * saved jobs on each request. The other routes check the input and the state of the job, write
 * through noteOnJob and answer with the job as sentJob shows it.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import {
  approvalProblem,
  BOARD_GROUPS,
  boardGroup,
  JOB_APPROVAL_HOWS,
  JOB_APPROVAL_KINDS,
  JOB_STAGES,
} from '#/desks/jobs/garage/rules/jobCodes'
import type { BoardItem, JobBoard } from '#/desks/jobs/client'
import { isJobOpen, isWorkedOn, JOB_OPEN } from '#/desks/jobs/rules/jobSteps'
import { codesOf } from '#server/core/jobs/jobInput'
import { jobs } from '#server/core/jobs/jobs'
import { sentJob } from '#server/core/jobs/sentJob'
import { noteOnJob } from '#server/core/jobs/writeJob'
import { contacts } from '#server/core/parties/parties'
import { area } from '#server/frame/area'
import { paise, text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { may, mayWorkOnJobs } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

const approvalInput = z.object({
  kind: codesOf(JOB_APPROVAL_KINDS),
  decision: z.enum(['APPROVED', 'DECLINED']),
  how: codesOf(JOB_APPROVAL_HOWS),
  by: text(80),
  note: z.string().trim().max(300).optional(),
  amountPaise: paise.optional(),
})

function boardOf(shop: Shop): JobBoard {
  const today = indiaDay(shop.db.now())
  // Jobs are read once for each open status, so finished ones do not reach the board.
  const open = JOB_OPEN.flatMap((status) => jobs(shop).list({ where: { status } })).map(
    ({ id, number, contactId, itemName, serialNo, dueDate, status, stage }): BoardItem => ({
      id,
      number,
      customerName: contacts(shop.whole).find(contactId)?.displayName ?? null,
      itemName,
      serialNo: serialNo ?? null,
      dueDate: dueDate ?? null,
      status,
      stage: stage ?? null,
    }),
  )
  // ISO dates sort rightly as text, and a job without a date counts as "9999", which puts it after
  // the dated ones. Grouping comes after the sort and so keeps this order inside each group.
  const byDay = open.toSorted((a, b) => ((a.dueDate ?? '9999') < (b.dueDate ?? '9999') ? -1 : 1))
  const groups = Map.groupBy(byDay, (job) => boardGroup(job, today))
  return {
    groups: BOARD_GROUPS.map(([group, label]) => {
      // A group without jobs is still sent, with count 0, so the columns of the board stay the
      // same.
      const items = groups.get(group) ?? []
      return { group, label, count: items.length, items }
    }),
  }
}

export const answers = area({
  answers: {
    'GET /job-orders/board': may('billing.read', ({ shop }) => boardOf(shop)),

    'POST /job-orders/{id}/stage': mayWorkOnJobs(({ shop, params, body }) => {
      // A null stage is accepted and clears what the job was waiting for.
      const { stage } = body(z.object({ stage: codesOf(JOB_STAGES).nullable() }))
      if (!isWorkedOn(jobs(shop).get(params.id).status)) {
        refuse(409, 'JOB_STAGE', 'Nobody works on this job any more.')
      }
      return sentJob(shop, noteOnJob(shop, params.id, { stage }))
    }),
    'POST /job-orders/{id}/labour': mayWorkOnJobs(({ shop, params, body }) => {
      const { minutes } = body(z.object({ minutes: z.int().min(0).max(99_999) }))
      // The minutes replace the earlier total and are not added to it: 95 sent twice stays 95.
      return sentJob(shop, noteOnJob(shop, params.id, { labourMinutes: minutes }))
    }),
    'POST /job-orders/{id}/approvals': may('billing.write', ({ shop, params, body }) => {
      const { amountPaise = null, ...sent } = body(approvalInput)
      // The rules see the amount as null when none was sent, just as it is stored below.
      const problem = approvalProblem({ ...sent, amountPaise })
      if (problem) refuse(422, 'APPROVAL', problem)
      const { status, approvals = [] } = jobs(shop).get(params.id)
      if (!isJobOpen(status)) refuse(409, 'JOB_CLOSED', 'This job is over.')
      const approval = { ...sent, amountPaise, at: new Date(shop.madeAt()).toISOString() }
      // The list is written as a whole, so the earlier approvals are copied in front of the new
      // one, and a job without any starts from an empty list.
      return sentJob(shop, noteOnJob(shop, params.id, { approvals: [...approvals, approval] }))
    }),
  },

  costs: ['printCosting'],

  deeds: {
    'said what a job waits for': ['POST /job-orders/{id}/stage'],
    'noted the time worked on a job': ['POST /job-orders/{id}/labour'],
    'wrote down what a customer agreed to': ['POST /job-orders/{id}/approvals'],
  },
})
