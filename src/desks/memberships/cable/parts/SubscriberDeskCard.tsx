/*
 * Shows a cable subscriber's record as three stacked parts: the connection, the units they hold
 * and their complaints. A record of another section shows nothing. The parts share one set of card
 * props, and the complaints are fetched here by enrolment id, while the complaint form appears
 * only when `open` is set.
 */
import { Answer } from '#/desks/kit/Answer'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { ActRow } from '../../parts/ActRow'
import type { CardProps } from '../../parts/deskProps'
import { complaintStatusWord, complaintWord } from '../../rules/cableWords'
import type { BillRef } from '../../rules/enrolment'
import { listComplaints } from '../client'
import { ComplaintForm } from './ComplaintForm'
import { ConnectionCard } from './ConnectionCard'
import { SubscriberUnits } from './SubscriberUnits'
import { Hint } from '../../parts/Hint'

interface SubscriberDeskCardProps extends CardProps {
  /**
   * Goes to ConnectionCard alone. It is taken out before the other props are spread, so the units
   * and the complaints get plain card props.
   */
  openBill: (bill: BillRef) => void
}

/** The line of a subscriber: whether it works, what hangs on it, and what does not. */
export function SubscriberDeskCard({ openBill, ...card }: SubscriberDeskCardProps) {
  if (card.e.section !== 'subscription') return null
  return (
    <>
      <ConnectionCard {...card} openBill={openBill} />
      <SubscriberUnits {...card} />
      <Complaints {...card} />
    </>
  )
}

function Complaints({ e: { id }, open, onNote }: CardProps) {
  // The id is the reload key, so a change of enrolment fetches that one's complaints. Each
  // complaint's own id is renamed in the list below so that it does not shadow this one.
  const load = useLoad(() => listComplaints({ enrolmentId: id }), [id])
  return (
    <>
      <Section>{tr('Complaints')}</Section>
      <Answer load={load} rows={1}>
        {({ items }) =>
          items.length === 0 ? (
            <Hint>{tr('No complaint from this subscriber.')}</Hint>
          ) : (
            <Card>
              {items.map(({ id: complaint, number, category, status, description }, at) => (
                <ActRow
                  key={complaint}
                  first={at === 0}
                  title={dotted([
                    number,
                    tr(complaintWord(category)),
                    tr(complaintStatusWord(status)),
                  ])}
                  sub={description}
                />
              ))}
            </Card>
          )
        }
      </Answer>
      {open && <ComplaintForm enrolmentId={id} onNote={onNote} />}
    </>
  )
}
