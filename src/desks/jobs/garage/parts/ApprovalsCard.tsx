/*
 * Shows the answers a customer gave about a job and lets staff with the right to change jobs add
 * another while the job is open. The saved answers come from the job itself and are turned into
 * sentences by approvalText. A new one is typed in NewApproval, checked, and sent to the server.
 * The updated job then goes to the parent through onChange, and the list is drawn from the job the
 * parent passes back, as no copy is held here.
 */
import { View } from 'react-native'
import { rs } from '#/billing/moneySymbol'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { choice, money, words } from '#/desks/kit/rules/fields'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { Tag } from '#/ui/doc/Tag'
import { Body } from '#/ui/page/Body'
import { addJobApproval } from '../../client'
import { useJobRights } from '../../parts/useJobRights'
import type { JobOrder } from '../../rules/jobOrder'
import { isJobOpen } from '../../rules/jobSteps'
import {
  approvalProblem,
  JOB_APPROVAL_HOWS,
  JOB_APPROVAL_KINDS,
  type JobApproval,
} from '../rules/jobCodes'

interface ApprovalsCardProps {
  job: JobOrder
  /** Given the job as the server answers it after each change. */
  onChange: (job: JobOrder) => void
}

/**
 * The words finish the label of the choice, as in "The customer agreed". The codes are what is
 * sent and what approvalText compares.
 */
const DECISIONS = [
  ['APPROVED', trk('agreed')],
  ['DECLINED', trk('refused')],
] as const

/**
 * The third argument of a choice is one of its codes, here the commonest-looking start: the
 * estimate, agreed, by phone. The {0} in the money label is filled with the currency sign where
 * the box is drawn.
 */
const APPROVAL = {
  kind: choice(trk('About'), JOB_APPROVAL_KINDS, 'ESTIMATE'),
  decision: choice(trk('The customer'), DECISIONS, 'APPROVED'),
  how: choice(trk('Told us'), JOB_APPROVAL_HOWS, 'PHONE'),
  by: words(trk('Name of the person'), 80),
  note: words(trk('Extra work'), 300),
  amountPaise: money(trk('Said to cost ({0})')),
}

/**
 * Any decision other than 'APPROVED' reads as refused. The whole sentence is one translation key
 * for each outcome, so a translation can order the parts its own way.
 */
function approvalText({ kind, decision, how, by, note, amountPaise, at }: JobApproval): string {
  // Empty parts drop out before joining: a note with no amount, or an amount of 0, gives the note
  // alone without a stray comma.
  const extra = [note, amountPaise && formatPaise(amountPaise)].filter(Boolean).join(', ')
  // A code that is not in the table is shown as it stands, so the line still says something.
  const channel = JOB_APPROVAL_HOWS.find(([code]) => code === how)
  return trf(
    decision === 'APPROVED'
      ? '{0} — agreed by {1} ({2}) · {3}'
      : '{0} — refused by {1} ({2}) · {3}',
    kind === 'EXTRA' ? trf('Extra work: {0}', extra) : tr('The estimate'),
    by,
    channel ? tr(channel[1]) : how,
    fmtDay(at),
  )
}

/** What the customer agreed to or refused, who said it, and how. */
export function ApprovalsCard({ job, onChange }: ApprovalsCardProps) {
  const { approvals = [], estimateAnswer, status } = job
  const { mayChange } = useJobRights()
  const mayNote = mayChange && isJobOpen(status)
  // Without the right to add an answer, an empty card would tell the reader nothing, so the
  // section goes away altogether.
  if (!mayNote && approvals.length === 0 && !estimateAnswer) return null
  return (
    <>
      <Section>{tr('WHAT THE CUSTOMER AGREED TO')}</Section>
      <Card gap={6}>
        <View style={{ alignItems: 'flex-start' }}>
          {estimateAnswer === 'APPROVED' && <Tag label={tr('Estimate agreed')} tone="done" />}
          {estimateAnswer === 'DECLINED' && <Tag label={tr('Estimate refused')} tone="bad" />}
        </View>
        {approvals.length === 0 && (
          <Body dim>
            {tr(
              'Nothing written down yet. When the customer agrees to the estimate or to extra work, record it here.',
            )}
          </Body>
        )}
        {approvals.map((approval) => (
          <Body key={approval.at}>{approvalText(approval)}</Body>
        ))}
        {mayNote && <NewApproval job={job} onChange={onChange} />}
      </Card>
    </>
  )
}

/**
 * Drawn only when mayNote holds, so it does not ask about rights or the job's status again.
 */
function NewApproval({ job: { id, customerName }, onChange }: ApprovalsCardProps) {
  const form = useDeskForm({
    sends: `POST /job-orders/${id}/approvals`,
    fields: APPROVAL,
    start: { by: customerName },
    keeps: ['kind', 'decision', 'how', 'by'],
    doing: tr('change jobs'),
    // approvalProblem gets a string for the name even when the box is empty. Its answer is a
    // translation key, so it is translated here before the form shows it.
    check: ({ by, ...values }) => {
      const problem = approvalProblem({ ...values, by: by ?? '' })
      return problem && tr(problem)
    },
    send: ({ by = '', ...approval }, keyed) => addJobApproval(id, { ...approval, by }, keyed),
    tell: ({ number }) => number,
    onSaved: onChange,
  })
  return (
    <>
      <Boxes of={form} names={['kind', 'decision', 'how', 'by']} />
      {form.values.kind === 'EXTRA' && (
        <>
          <TextBox {...form.of('note')} example={tr('e.g. Replace the clutch plate')} />
          <TextBox {...form.of('amountPaise')} label={trf(APPROVAL.amountPaise.label, rs())} />
        </>
      )}
      <FormFoot form={form} label={tr('Write it down')} kind="ghost" />
    </>
  )
}
