import { tr, trc } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Head } from '#/desks/vehicles/parts/register/Head'
import type { FormEvents } from '#/desks/vehicles/parts/register/Register'
import type { VehicleEnquiry } from '../client'
import { ENQUIRY_WORDS, SOURCE_WORDS } from '../rules/words'
import { EnquiryForm } from './EnquiryForm'

interface EnquiryCardProps {
  enquiry: VehicleEnquiry
  toggle: () => void
  form: FormEvents | null
}

const dayAnd = (day: string, more: string | false): string =>
  [fmtDay(day), more].filter(Boolean).join(' · ')

export function EnquiryCard({ enquiry, toggle, form }: EnquiryCardProps) {
  const { name, followUpOn, testDriveOn, lostReason, status } = enquiry
  return (
    <Card gap={4} label={name}>
      <Head name={name} what={enquiry.interest ?? '-'} />
      {enquiry.phone && <KV label={tr('Phone')} value={enquiry.phone} />}
      <KV
        label={tr('Asked on')}
        value={dayAnd(enquiry.enquiredOn, tr(SOURCE_WORDS[enquiry.source]))}
      />
      <KV label={tr('Status')} value={trc('enquiry', ENQUIRY_WORDS[status])} />
      {followUpOn && (
        <KV
          label={tr('Follow up on')}
          value={dayAnd(followUpOn, enquiry.followUpDue && tr('Due'))}
        />
      )}
      {testDriveOn && (
        <KV
          label={tr('Test drive on')}
          value={dayAnd(testDriveOn, enquiry.testDriveDone && tr('done'))}
        />
      )}
      {lostReason && <KV label={tr('Why lost')} value={lostReason} />}
      {status !== 'BOOKED' && (
        <BtnRow>
          <Btn flex={1} kind="ghost" label={form ? tr('Close') : tr('Update')} onPress={toggle} />
        </BtnRow>
      )}
      {form && <EnquiryForm e={enquiry} {...form} />}
    </Card>
  )
}
