/*
 * Lists the enquiries with their counts, and offers the form to log a new one. Register does the
 * reading and calls back for the summary and for one EnquiryCard per enquiry. There is no filter
 * here, so the client call is passed as it is.
 */
import { tr, trc } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Register } from '#/desks/kit/Register'
import { listVehicleEnquiries, type VehicleEnquiryList } from '../client'
import { ENQUIRY_WORDS } from '../rules/words'
import { AddEnquiry } from './AddEnquiry'
import { EnquiryCard } from './EnquiryCard'

/**
 * The counts come from the server's summary, not from the entries on screen. Follow-ups due stand
 * first and strong, ahead of the counts by status.
 */
function Summary({ summary }: Pick<VehicleEnquiryList, 'summary'>) {
  return (
    <Card gap={4}>
      <KV strong label={tr('Follow-up due')} value={String(summary.followUpDue)} />
      <KV label={trc('enquiry', ENQUIRY_WORDS.OPEN)} value={String(summary.open)} />
      <KV label={trc('enquiry', ENQUIRY_WORDS.TEST_DRIVE)} value={String(summary.testDrive)} />
      <KV label={trc('enquiry', ENQUIRY_WORDS.BOOKED)} value={String(summary.booked)} />
      <KV label={trc('enquiry', ENQUIRY_WORDS.LOST)} value={String(summary.lost)} />
    </Card>
  )
}

/** People who have asked about a vehicle, and when to call them again. */
export const Enquiries = () => (
  <Register
    read={listVehicleEnquiries}
    offline={tr('The enquiry list needs the internet.')}
    add={{ label: tr('Log an enquiry'), form: <AddEnquiry /> }}
    empty={{
      of: 'people',
      title: tr('No enquiry yet'),
      body: tr('No enquiry yet. Press Log an enquiry when someone asks about a vehicle.'),
    }}
    renderSummary={({ summary }) => <Summary summary={summary} />}
    renderEntry={(enquiry) => <EnquiryCard key={enquiry.id} enquiry={enquiry} />}
  />
)
