import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { depositToPayCash, toPayDue } from '../client'
import { OpenCard } from './OpenCard'
import { Rows } from './Rows'
import { Small } from './Small'
import { labelled } from './TripSums'
import { useRunner } from './useRunner'
import { Waiting } from './Waiting'
import { useDeskLoad } from './useDeskLoad'

/** The freight that is still to be taken at the destination, and the cash of it that has not come in. */
export function ToPay({ onOpenLr }: { onOpenLr: (id: string) => void }) {
  const due = useDeskLoad(toPayDue)
  const { busy, run } = useRunner(due.reload)
  const { data } = due
  return (
    <>
      <Note>
        {tr(
          'LRs booked as "To pay": the freight to take at the destination, oldest first. Open an LR to collect it.',
        )}
      </Note>
      <Waiting load={due} />
      {data && (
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
          {data.undeposited.length === 0 && <Note>{tr('All cash taken has been handed in.')}</Note>}
          {data.undeposited.map((taken) => (
            <Card key={taken.id} gap={6}>
              <Small strong>{dotted([taken.lrNumber, formatPaise(taken.amountPaise)])}</Small>
              <Small>
                {dotted([fmtDay(taken.collectedAt), taken.collectedByName, taken.branchName])}
              </Small>
              <Btn
                kind="ghost"
                label={tr('Handed in')}
                disabled={busy}
                onPress={() => void run(taken.id, () => depositToPayCash(taken.id))}
              />
            </Card>
          ))}
          <Note>{tr('Freight and charges before GST. The freight bill adds the GST.')}</Note>
        </>
      )}
    </>
  )
}
