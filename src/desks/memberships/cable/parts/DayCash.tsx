/*
 * Shows for one day what each collector took and handed over, and lets a handover be recorded on
 * the collector's card. The chosen day drives the load and is passed down through the card to the
 * handover form, so cash is noted for the day on screen even when that isn't today. Amounts are in
 * paise until they are formatted for display.
 */
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useVisitDay } from '#/desks/kit/useVisitDay'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { HANDOVER } from '../../rules/cableBoxes'
import type { Collector, CollectorReceipt } from '../../rules/cableDesk'
import { paySourceWord } from '../../rules/fees'
import { collectorDay, recordHandover } from '../client'
import { Hint } from '../../parts/Hint'

/** What each collector took on a day, and what of the cash has come to the shop. */
export function DayCash() {
  // Emptying the date picker sets today, so the load isn't asked for a blank day.
  const [day, setDay] = useVisitDay('cash day')
  const load = useLoad(() => collectorDay({ day }), [day])
  return (
    <>
      <Section>{tr("The day's cash")}</Section>
      <DatePick label={tr('Day')} value={day} onChange={(next) => setDay(next || todayIso())} />
      <Answer load={load} rows={2}>
        {({ collectors }) =>
          collectors.length === 0 ? (
            <Hint>{tr('No receipt was taken on this day.')}</Hint>
          ) : (
            collectors.map((one) => (
              <CollectorCard key={one.collectorUserId} collector={one} day={day} />
            ))
          )
        }
      </Answer>
    </>
  )
}

/**
 * The sign tells who is ahead. 50000 means that 50000 paise are still with the collector; -2000
 * means 2000 too much was handed over, and it is negated so that the text shows no minus; 0 means
 * settled.
 */
function stillText(differencePaise: number): string {
  if (differencePaise > 0) {
    return trf('Still with the collector: {0}', formatPaise(differencePaise))
  }
  return differencePaise < 0
    ? trf('Handed over {0} more than collected', formatPaise(-differencePaise))
    : tr('All cash handed over.')
}

/**
 * Book "A" with number 17 gives "A 17", and a receipt without a book label gives just "17".
 * Without a number the whole part becomes a dash, and the label is left out too.
 */
const receiptText = (receipt: CollectorReceipt): string =>
  dotted([
    receipt.receiptNo === null
      ? '—'
      : [receipt.bookLabel, receipt.receiptNo].filter(Boolean).join(' '),
    receipt.customerName || '—',
    tr(paySourceWord(receipt.source)),
    formatPaise(receipt.amountPaise),
  ])

/**
 * The difference comes ready with the collector's record, next to the sums. Nothing is subtracted
 * here, so a change in how it is reckoned doesn't belong in this card.
 */
function CollectorCard({ collector, day }: { collector: Collector; day: string }) {
  const { name, collectedCashPaise, collectedOtherPaise, handedPaise, receipts } = collector
  return (
    <Card gap={4} label={name}>
      <Body strong>{name}</Body>
      <Words>
        {trf(
          'Cash collected {0} · other modes {1} · handed over {2}',
          formatPaise(collectedCashPaise),
          formatPaise(collectedOtherPaise),
          formatPaise(handedPaise),
        )}
      </Words>
      <Body strong>{stillText(collector.differencePaise)}</Body>
      {receipts.map((receipt) => (
        <Words key={receipt.id} tone="quiet">
          {receiptText(receipt)}
        </Words>
      ))}
      <HandoverForm collector={collector} day={day} />
    </Card>
  )
}

function HandoverForm({
  collector: { collectorUserId, name },
  day,
}: {
  collector: Collector
  day: string
}) {
  // The forms of several collectors stand on the screen together and post to the same path. The
  // record joins collector and day to keep them apart, also when the day changes.
  const form = useDeskForm({
    sends: 'POST /member-desk/cable/handover',
    record: `${collectorUserId} ${day}`,
    fields: HANDOVER,
    isEntry: true,
    doing: tr('note cash'),
    // Just the sum is typed; whose cash it is and for which day come from the card.
    send: ({ handedPaise }, keyed) => recordHandover({ collectorUserId, day, handedPaise }, keyed),
    tell: () => name,
    onSaved: () => undefined,
  })
  return (
    <>
      <TextBox {...form.of('handedPaise')} example="0" />
      <FormFoot form={form} kind="ghost" label={tr('Record the handover')} />
    </>
  )
}
