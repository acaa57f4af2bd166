/*
 * Takes down one complaint through a desk form and hands the outcome to the caller as a sentence
 * through onNote. With an enrolmentId the complaint belongs to that subscriber from the start;
 * without one, SubscriberPick fills the same field.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { isQueued } from '#/net/keep/model'
import { Card } from '#/ui/doc/Card'
import { COMPLAINT } from '../../rules/cableBoxes'
import { createComplaint } from '../client'
import { SubscriberPick } from './SubscriberPick'

interface ComplaintFormProps {
  /** Without one, somebody is looked for. */
  enrolmentId?: string
  onNote: (text: string) => void
}

export function ComplaintForm({ enrolmentId, onNote }: ComplaintFormProps) {
  const form = useDeskForm({
    sends: 'POST /member-desk/cable/complaints',
    record: enrolmentId ?? 'new',
    fields: COMPLAINT,
    start: { enrolmentId },
    isEntry: true,
    keeps: ['category'],
    doing: tr('log complaints'),
    // A queued answer means the complaint still waits on this phone, so the note says so instead
    // of giving a number. The answer is returned in both cases, as the form hook needs it to
    // finish the send.
    send: async (complaint, keyed) => {
      const logged = await createComplaint(complaint, keyed)
      if (isQueued(logged)) {
        onNote(tr('Saved on this phone — the complaint is logged once you are back online.'))
      }
      return logged
    },
    tell: ({ number }) => number,
    onSaved: ({ number }) => onNote(trf('Complaint {0} logged.', number)),
  })
  return (
    <Card gap={4} label={tr('Log a complaint')}>
      {enrolmentId === undefined && <SubscriberPick {...form.of('enrolmentId')} />}
      <Boxes of={form} names={['category', 'description']} />
      <FormFoot form={form} kind="ghost" label={tr('Log the complaint')} />
    </Card>
  )
}
