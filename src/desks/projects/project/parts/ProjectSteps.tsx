/*
 * Offers a button for each status a project can go to next and sends the chosen one to the server.
 * A press takes one of two paths: a step that needs a reason opens a sheet whose small form sends
 * the change with a note, and the other steps ask for a confirmation and send it without one. Both
 * paths end in setProjectStatus for the same project. The rules module decides which steps are
 * offered and which need a reason, so this code holds the wording and the flow.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { Err } from '#/desks/kit/Err'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { needed, words } from '#/desks/kit/rules/fields'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeed } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { confirm } from '#/ui/doc/confirm'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { setProjectStatus } from '../../client'
import { nextProjectSteps, type ProjectStep, stepNeedsReason } from '../../rules/steps'
import { PROJECT_STATUS_WORDS } from '../../rules/words'
import type { ContractProject } from '../../types/project'

/**
 * Leaving CLOSED has one wording whatever the target, so the old status is tested first: CLOSED to
 * ACTIVE reads "Reopen project", not the words of the ACTIVE button.
 */
const buttonWords = (from: ProjectStep, to: ProjectStep): string =>
  from === 'CLOSED' ? tr('Reopen project') : tr(PROJECT_STATUS_WORDS[to].button)

/** What is still open when a project is closed: nobody is kept from it. */
function closingWords({ figures }: ContractProject): string {
  // Points that do not apply become false, and filter(Boolean) drops them before the lines are
  // joined. dueOnBillsPaise can be null, which adds no line, just as 0 does. The last sentence has
  // no condition, so the text is never empty: with nothing held, due or left and 2 unbilled RA
  // bills, it has two lines.
  const { retentionOutstandingPaise, dueOnBillsPaise, workLeftPaise, unbilledRaBills } = figures
  return [
    retentionOutstandingPaise > 0 &&
      trf('The client still holds {0} of retention.', formatPaise(retentionOutstandingPaise)),
    dueOnBillsPaise !== null &&
      dueOnBillsPaise > 0 &&
      trf('{0} is still due on issued bills.', formatPaise(dueOnBillsPaise)),
    workLeftPaise > 0 &&
      trf('{0} of the contract value is not billed yet.', formatPaise(workLeftPaise)),
    unbilledRaBills > 0 && trf('{0} RA bill(s) have no bill yet.', unbilledRaBills),
    tr(
      'A closed project takes no new RA bills or advances. You can open it again later, for example to collect retention.',
    ),
  ]
    .filter(Boolean)
    .join('\n')
}

/** Moves a project on, or back. */
export function ProjectSteps({ project }: { project: ContractProject }) {
  const { id, name, status, completedOn } = project
  // The step whose reason is being asked for; null keeps the sheet closed. The sheet's title knows
  // two cases, ON_HOLD and reopening, so a further step that needs a reason would also need its
  // own title.
  const [asking, setAsking] = useState<ProjectStep | null>(null)
  const { running, busy, problem, run } = useDeed<ContractProject, `POST /${string}`>({
    sends: `POST /contract-projects/${id}/status`,
    record: id,
    doing: tr('move a project on'),
  })

  function press(step: ProjectStep): void {
    if (stepNeedsReason(status, step)) {
      setAsking(step)
      return
    }
    // Built here but run only when the user agrees in the dialog. The note is undefined because
    // steps that need one have returned above.
    const move = () => void run((keyed) => setProjectStatus(id, step, undefined, keyed), { step })
    const label = buttonWords(status, step)
    if (step === 'CLOSED') {
      const question = tr('Close this project?')
      confirm(question, closingWords(project), tr('Yes, close the project'), move, true)
    } else {
      const to = trc('project', PROJECT_STATUS_WORDS[step].label)
      // Only a return to ACTIVE with a completion day on record gets this second line, since that
      // handover then stops holding. For any other step the dialog shows just the name and the new
      // status.
      const ends =
        step === 'ACTIVE' && completedOn
          ? trf(
              'The handover of {0} and its certificate no longer hold. Record it again once the work is complete.',
              fmtDay(completedOn),
            )
          : ''
      confirm(label, [`${name} — ${to}`, ends].filter(Boolean).join('\n'), label, move)
    }
  }

  return (
    <>
      <Section>{tr('Status')}</Section>
      <BtnRow>
        {nextProjectSteps(status).map((step) => (
          <Btn
            key={step}
            flex={1}
            kind={step === 'CLOSED' ? 'danger' : 'ghost'}
            label={running === step ? tr('Working…') : buttonWords(status, step)}
            disabled={busy}
            onPress={() => press(step)}
          />
        ))}
      </BtnRow>
      <Err text={problem} />
      {asking && (
        <FormSheet
          title={
            asking === 'ON_HOLD'
              ? tr('Why is the project put on hold?')
              : tr('Why is the project opened again?')
          }
          onClose={() => setAsking(null)}
        >
          <Reason id={id} step={asking} label={buttonWords(status, asking)} />
        </FormSheet>
      )}
    </>
  )
}

const REASON = { note: needed(words(trk('Reason'), 300)) }

function Reason({ id, step, label }: { id: string; step: ProjectStep; label: string }) {
  const form = useDeskForm({
    sends: `POST /contract-projects/${id}/status`,
    record: id,
    fields: REASON,
    doing: tr('move a project on'),
    send: ({ note }, keyed) => setProjectStatus(id, step, note, keyed),
  })
  return (
    <>
      <TextBox
        {...form.of('note')}
        example={
          step === 'ON_HOLD'
            ? tr('e.g. Client has not released the site')
            : tr('e.g. Retention is still to be collected')
        }
      />
      <FormFoot form={form} label={label} />
    </>
  )
}
