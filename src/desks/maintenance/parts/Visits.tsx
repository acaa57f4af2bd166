/*
 * Shows the visits of one contract and lets an open one be closed or skipped. Visits holds which
 * form is open and passes each Visit only its own flag and a toggle; Visit then shows either the
 * buttons or the CloseVisit form. Both writes go out under the id of the visit, not that of the
 * contract.
 */
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Rows } from '#/desks/kit/Rows'
import { CloseForm } from '#/desks/kit/useDeed'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { useOpenForm } from '#/desks/kit/useOpenForm'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { Here } from '#/ui/page/leaving'
import { doAmcVisit, skipAmcVisit } from '../client'
import { VISIT } from '../rules/boxes'
import type { AmcVisit } from '../rules/contract'
import { statusTag } from './statusTag'

/** The visits of a contract; one at a time is being closed. */
export function Visits({ visits }: { visits: readonly AmcVisit[] }) {
  // There is a single openId, so opening one visit folds up the one that was open before. The
  // place goes to Here and close to CloseForm, which wrap all the rows.
  const { place, openId, toggle, close } = useOpenForm()
  return (
    <Here value={place}>
      <CloseForm value={close}>
        {visits.map((visit) => (
          <Visit
            key={visit.id}
            visit={visit}
            isOpen={visit.id === openId}
            onToggle={() => toggle(visit.id)}
          />
        ))}
      </CloseForm>
    </Here>
  )
}

interface VisitProps {
  visit: AmcVisit
  isOpen: boolean
  onToggle: () => void
}

/**
 * The form and the buttons both need the status DUE, so a visit that is done or skipped shows
 * neither, even if its id is still the open one. Two parts read like "Filter x2, Gas x1", followed
 * by the total stored with the visit, which is not added up again here.
 */
function Visit({ visit, isOpen, onToggle }: VisitProps) {
  const { id, ticketNo, status, doneOn, parts, invoiceId } = visit
  const openBill = useOpenBill()
  return (
    <DocRow
      title={dotted([ticketNo, visit.kind === 'CALL' && tr('Breakdown call')])}
      sub={dotted([
        fmtDay(visit.dueOn),
        doneOn && `${tr('Done')} ${fmtDay(doneOn)}`,
        visit.technician,
      ])}
      tag={statusTag(status)}
    >
      {visit.notes ? <Note>{visit.notes}</Note> : null}
      {parts.length > 0 && (
        <Note>
          {dotted([
            parts.map(({ name, quantity }) => `${name} x${quantity}`).join(', '),
            formatPaise(visit.partsTotalPaise),
          ])}
        </Note>
      )}
      {invoiceId && (
        <Btn kind="ghost" label={tr('Open the bill')} onPress={() => openBill(invoiceId)} />
      )}
      {status === 'DUE' && isOpen && <CloseVisit visit={visit} onToggle={onToggle} />}
      {status === 'DUE' && !isOpen && (
        <BtnRow>
          <Btn flex={1} label={tr('Close the visit')} onPress={onToggle} />
          <DeedButton
            label={tr('Skip')}
            title={tr('Skip this visit?')}
            asks={dotted([ticketNo, fmtDay(visit.dueOn)])}
            sends={`POST /amc/visits/${id}/skip`}
            doing={tr('close visits')}
            send={(keyed) => skipAmcVisit(id, keyed)}
            onSaved={() => undefined}
          />
        </BtnRow>
      )}
    </DocRow>
  )
}

interface CloseVisitProps {
  visit: AmcVisit
  onToggle: () => void
}

/**
 * Only id and notes are taken from the visit, which leaves the name visit free for the typed
 * values in send.
 */
function CloseVisit({ visit: { id, notes }, onToggle }: CloseVisitProps) {
  const form = useDeskForm({
    sends: `POST /amc/visits/${id}/done`,
    fields: VISIT,
    // What is typed takes the place of what the customer complained of.
    start: { notes },
    doing: tr('close visits'),
    // No onSaved is given, unlike in the other forms here: the CloseForm around the list carries
    // close. A visit that is no longer DUE also loses this form, by the check in Visit.
    send: (visit, keyed) => doAmcVisit(id, visit, keyed),
  })
  // The rows of parts are fields within the same form, so they go out in one request with the
  // technician and the note. "Not now" just folds the form up and is disabled while the form is
  // busy, so that it cannot vanish in the middle of a save.
  return (
    <>
      <Boxes of={form} names={['technician', 'notes']} />
      <Rows {...form.of('parts')} addLabel={tr('+ Add a part')}>
        {(row) => <Boxes of={row} names={['name', 'quantity', 'ratePaise']} />}
      </Rows>
      <FormFoot form={form} label={tr('Save the visit')}>
        <Btn flex={1} kind="ghost" label={tr('Not now')} disabled={form.busy} onPress={onToggle} />
      </FormFoot>
    </>
  )
}
