/*
 * Shows complaints of one status at a time, below a form that logs a new one. Pressing a row hands
 * its enrolment id to the caller. The buttons of a row either reopen a closed complaint at once or
 * put a step into the tab's state, and that step opens a sheet for giving or closing. The form in
 * the sheet sends its own request for the complaint held in the step.
 */
import { useState } from 'react'
import { useFirst } from '#/books/reports/parts/useFirst'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { Hint } from '../../parts/Hint'
import { CLOSE, GIVE_TO } from '../../rules/cableBoxes'
import type { CableComplaint } from '../../rules/cableDesk'
import { complaintStatusWord, complaintWord } from '../../rules/cableWords'
import { assignComplaint, closeComplaint, listComplaints, reopenComplaint } from '../client'
import { ComplaintForm } from './ComplaintForm'

interface ComplaintsTabProps {
  onOpenSubscriber: (enrolmentId: string) => void
}

/**
 * Which sheet is open, and for which complaint. Both kinds share one state value, so the two
 * sheets can't be open together, and null closes whichever is there.
 */
type Step = { kind: 'give' | 'close'; of: CableComplaint }

/** What does not work at whose place, and who mends it. */
export function ComplaintsTab({ onOpenSubscriber }: ComplaintsTabProps) {
  const [status, setStatus] = useState<'live' | 'CLOSED'>('live')
  // The last outcome told by ComplaintForm. An empty text draws no note, and a later outcome takes
  // the place of the earlier one.
  const [note, setNote] = useState('')
  const [step, setStep] = useState<Step | null>(null)
  // The status is both the filter of the request and a dependency of the load, so pressing the
  // other chip asks again. It also picks the words for an empty list.
  const load = useLoad(() => listComplaints({ status }), [status])
  const close = () => setStep(null)
  return (
    <>
      <Section>{tr('Log a complaint')}</Section>
      <ComplaintForm onNote={setNote} />
      {note !== '' && <Note whole>{note}</Note>}
      <Chips
        options={[
          ['live', trc('complaint', 'Waiting')],
          ['CLOSED', tr('Closed')],
        ]}
        value={status}
        onChange={setStatus}
      />
      <Answer load={load} rows={3}>
        {({ items }) =>
          items.length === 0 ? (
            <Hint>
              {status === 'live' ? tr('No complaint is waiting.') : tr('No closed complaint yet.')}
            </Hint>
          ) : (
            <Rows items={items} onOpen={onOpenSubscriber} onStep={setStep} />
          )
        }
      </Answer>
      {step?.kind === 'give' && (
        <FormSheet title={step.of.number} onClose={close}>
          <GiveTo complaint={step.of} />
        </FormSheet>
      )}
      {step?.kind === 'close' && (
        <FormSheet title={step.of.number} onClose={close}>
          <CloseForm complaint={step.of} />
        </FormSheet>
      )}
    </>
  )
}

interface RowsProps {
  items: readonly CableComplaint[]
  /**
   * Gets the enrolment id of the complaint, not the complaint's own id: what opens is the
   * subscriber.
   */
  onOpen: (enrolmentId: string) => void
  onStep: (step: Step) => void
}

function Rows({ items, onOpen, onStep }: RowsProps) {
  // A long list is cut by useFirst: its first part becomes rows, and what it returns as more is
  // drawn below them. A missing or empty customer name shows as a dash, so the title keeps its
  // second part.
  const { first, more } = useFirst(items)
  return (
    <>
      {first.map((one) => (
        <DocRow
          key={one.id}
          title={dotted([one.number, one.customerName || '—'])}
          sub={dotted([one.accountNo, one.area, one.phone])}
          onPress={() => onOpen(one.enrolmentId)}
          buttons={<Steps of={one} onStep={onStep} />}
        >
          <Words>
            {dotted([
              tr(complaintWord(one.category)),
              tr(complaintStatusWord(one.status)),
              one.assignedTo,
            ])}
          </Words>
          <Words tone="quiet">{one.description}</Words>
          {one.resolution ? <Words tone="quiet">{trf('Done: {0}', one.resolution)}</Words> : null}
        </DocRow>
      ))}
      {more}
    </>
  )
}

/**
 * A closed complaint gets one button, which sends straight away because reopening needs no words.
 * Whatever else the status is, the row gets the two buttons that open a sheet. They pass on the
 * whole complaint, so the sheet has its number and assignee without another load.
 */
function Steps({ of, onStep }: { of: CableComplaint; onStep: RowsProps['onStep'] }) {
  const { id, number, status } = of
  return (
    <BtnRow>
      {status === 'CLOSED' ? (
        <DeedButton
          label={tr('Reopen')}
          sends={`POST /member-desk/cable/complaints/${id}/reopen`}
          doing={tr('change complaints')}
          tell={() => number}
          send={(keyed) => reopenComplaint(id, keyed)}
        />
      ) : (
        <>
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Give to')}
            onPress={() => onStep({ kind: 'give', of })}
          />
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Close the complaint')}
            onPress={() => onStep({ kind: 'close', of })}
          />
        </>
      )}
    </BtnRow>
  )
}

/**
 * The box starts with whoever has the complaint now, so passing it on means changing that name: a
 * complaint with Imran opens with "Imran" filled in.
 */
function GiveTo({ complaint: { id, number, assignedTo } }: { complaint: CableComplaint }) {
  // The complaint id is part of the path, so two complaints differ in sends already. ComplaintForm
  // posts to one fixed path and gives a record for that reason.
  const form = useDeskForm({
    sends: `POST /member-desk/cable/complaints/${id}/assign`,
    fields: GIVE_TO,
    start: { who: assignedTo },
    doing: tr('change complaints'),
    send: ({ who }, keyed) => assignComplaint(id, who, keyed),
    tell: () => number,
  })
  return (
    <>
      <TextBox {...form.of('who')} example={tr('e.g. Imran, lineman')} />
      <FormFoot form={form} label={tr('Give the complaint')} />
    </>
  )
}

/**
 * Has no start values, so the box opens empty, unlike the one in GiveTo. What is typed goes to
 * closeComplaint as the words for what was done.
 */
function CloseForm({ complaint: { id, number } }: { complaint: CableComplaint }) {
  const form = useDeskForm({
    sends: `POST /member-desk/cable/complaints/${id}/close`,
    fields: CLOSE,
    doing: tr('change complaints'),
    send: ({ what }, keyed) => closeComplaint(id, what, keyed),
    tell: () => number,
  })
  return (
    <>
      <TextBox {...form.of('what')} example={tr('e.g. Cable joint replaced')} />
      <FormFoot form={form} label={tr('Close the complaint')} />
    </>
  )
}
