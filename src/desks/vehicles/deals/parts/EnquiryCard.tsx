/*
 * Shows one enquiry: who asked, when, and how it went on. Rows without a value are left out, and
 * the days carry a short remark where there is one.
 */
import { tr, trc } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { KV } from '#/ui/doc/KV'
import { Entry } from '#/desks/kit/Entry'
import type { VehicleEnquiry } from '../client'
import { ENQUIRY_WORDS, SOURCE_WORDS } from '../rules/words'
import { EnquiryForm } from './EnquiryForm'

/**
 * Drops an empty remark together with its dot. A follow-up that is due reads as the day, the dot
 * and Due, and one that is not reads as the day alone.
 */
const dayAnd = (day: string, more: string | false): string =>
  [fmtDay(day), more].filter(Boolean).join(' · ')

export function EnquiryCard({ enquiry }: { enquiry: VehicleEnquiry }) {
  const { name, followUpOn, testDriveOn, lostReason, status } = enquiry
  // A booked enquiry has no form, as it goes on as a deal. A lost one still has it.
  return (
    <Entry
      item={enquiry}
      name={name}
      what={enquiry.interest ?? '-'}
      form={status !== 'BOOKED' && <EnquiryForm e={enquiry} />}
    >
      {enquiry.phone && <KV label={tr('Phone')} value={enquiry.phone} />}
      <KV
        label={tr('Asked on')}
        value={dayAnd(enquiry.enquiredOn, tr(SOURCE_WORDS[enquiry.source]))}
      />
      <KV label={tr('Status')} value={trc('enquiry', ENQUIRY_WORDS[status])} />
      {followUpOn && (
        <KV
          label={tr('Follow up on')}
          value={dayAnd(followUpOn, enquiry.followUpDue && trc('enquiry', 'Due'))}
        />
      )}
      {testDriveOn && (
        <KV
          label={tr('Test drive on')}
          value={dayAnd(
            testDriveOn,
            dotted([enquiry.testDriveVehicle, enquiry.testDriveDone && tr('done')]),
          )}
        />
      )}
      {enquiry.feedback && <KV label={tr('What they said')} value={enquiry.feedback} />}
      {lostReason && <KV label={tr('Why lost')} value={lostReason} />}
    </Entry>
  )
}
