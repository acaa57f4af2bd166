/*
 * Lists the to-pay freight that is still owed at the destination, and below it the cash that was
 * taken there but not handed in. One load brings the total and both lists. A press on a receipt
 * hands its id to the caller through `onOpenLr`, as the collecting is not done in this list. Cash
 * is handed in from here, by a button on its own card that sends the id of that one collection.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { depositToPayCash, toPayDue } from '../client'
import { OpenCard } from './OpenCard'
import { Rows } from './Rows'
import { Small } from './Small'
import { labelled } from './TripSums'

/** The freight that is still to be taken at the destination, and the cash of it that has not come in. */
export function ToPay({ onOpenLr }: { onOpenLr: (id: string) => void }) {
  // The total and the two lists come in the same answer, so they speak of the same moment. No prop
  // or filter goes into the request.
  const due = useLoad(toPayDue)
  // The sum still to collect is the answer's `duePaise`, not a sum of the cards on the screen:
  // `Rows` starts with 30 of them, so with 45 receipts waiting the total would otherwise fall
  // short. The cash cards are drawn all at once, and each carries the collection's id in `sends`
  // as well as in the call, which keeps one card's deed apart from the next.
  return (
    <>
      <Note>
        {tr(
          'LRs booked as "To pay": the freight to take at the destination, oldest first. Open an LR to collect it.',
        )}
      </Note>
      <Answer load={due} rows={2}>
        {(data) => (
          <>
            <Card>
              <Small strong>{labelled(tr('Still to collect'), data.duePaise)}</Small>
            </Card>
            {data.items.length === 0 && <Note>{tr('No to-pay freight is waiting.')}</Note>}
            <Rows items={data.items}>
              {(lr) => (
                <OpenCard key={lr.id} onPress={() => onOpenLr(lr.id)}>
                  <Small strong>{dotted([lr.number, formatPaise(lr.duePaise)])}</Small>
                  <Small>
                    {dotted([
                      lr.partyName,
                      lr.toPlace,
                      lr.delivered ? tr('Delivered') : tr('Not delivered'),
                      lr.branchName,
                    ])}
                  </Small>
                  <Small>
                    {dotted([
                      `${tr('Days')}: ${lr.ageDays}`,
                      labelled(tr('Advance'), lr.advancePaise),
                      labelled(tr('Taken'), lr.collectedPaise),
                    ])}
                  </Small>
                </OpenCard>
              )}
            </Rows>
            <Section>{tr('Cash taken at the destination, not yet handed in')}</Section>
            {data.undeposited.length === 0 && (
              <Note>{tr('All cash taken has been handed in.')}</Note>
            )}
            {data.undeposited.map((taken) => (
              <Card key={taken.id} gap={6}>
                <Small strong>{dotted([taken.lrNumber, formatPaise(taken.amountPaise)])}</Small>
                <Small>
                  {dotted([fmtDay(taken.collectedAt), taken.collectedByName, taken.branchName])}
                </Small>
                <DeedButton
                  sends={`POST /fleet/to-pay/collections/${taken.id}/deposit`}
                  doing={tr('take this freight')}
                  label={tr('Handed in')}
                  send={(keyed) => depositToPayCash(taken.id, keyed)}
                />
              </Card>
            ))}
            <Note>{tr('Freight and charges, with the GST that the freight bill will carry.')}</Note>
          </>
        )}
      </Answer>
    </>
  )
}
