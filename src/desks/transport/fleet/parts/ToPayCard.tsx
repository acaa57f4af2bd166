/*
 * Shows the money side of one to-pay lorry receipt and takes what is still due on it. The sheet is
 * loaded by the receipt's id and gives the sums, the collections made so far and the amount due.
 * That amount is passed down to the form, where it serves both as the hint and as the amount sent
 * when the box is left empty.
 */
import { formatPaise } from '#/billing/units'
import { modeLabel } from '#/books/reports/rules/modeLabels'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { collectToPay, lrCollections } from '../client'
import type { ToPayCollection } from '../records'
import { COLLECT } from '../rules/boxes'
import { Small } from './Small'
import { labelled } from './TripSums'

/** What a "To pay" receipt still brings at the destination, and where it is taken. */
export function ToPayCard({ lrId }: { lrId: string }) {
  const sheet = useLoad(() => lrCollections(lrId), [lrId])
  // A receipt that is not to-pay draws nothing here. The bill total appears only where it differs
  // from freight and charges: 1050000 against 1049960 paise shows both, equal sums show one. With
  // nothing left due the form is not drawn.
  return (
    <Answer load={sheet} rows={1}>
      {(data) =>
        data.toPay && (
          <>
            <Section>{tr('To-pay freight at the destination')}</Section>
            <Card gap={8}>
              <Small strong>
                {dotted([
                  labelled(tr('Freight and charges'), data.totalPaise),
                  data.billedPaise !== data.totalPaise &&
                    labelled(tr('Bill total'), data.billedPaise),
                  labelled(tr('Advance taken'), data.advancePaise),
                ])}
              </Small>
              <Small strong>
                {dotted([
                  labelled(tr('Collected'), data.collectedPaise),
                  labelled(tr('Still due'), data.duePaise),
                ])}
              </Small>
              {data.items.map((taken) => (
                <Small key={taken.id}>{takenWords(taken)}</Small>
              ))}
              {data.duePaise > 0 && <CollectForm lrId={lrId} duePaise={data.duePaise} />}
            </Card>
          </>
        )
      }
    </Answer>
  )
}

/**
 * Whether money was handed in is told for cash alone; other modes end with the collector's name.
 */
const takenWords = (taken: ToPayCollection): string =>
  dotted([
    fmtDay(taken.collectedAt),
    modeLabel(taken.mode),
    formatPaise(taken.amountPaise),
    taken.collectedByName,
    taken.mode === 'CASH' && (taken.deposited ? tr('handed in') : tr('with the branch')),
  ])

function CollectForm({ lrId, duePaise }: { lrId: string; duePaise: number }) {
  const form = useDeskForm({
    sends: 'POST /fleet/to-pay/collect',
    record: lrId,
    fields: COLLECT,
    keeps: ['mode', 'collectedByName'],
    doing: tr('take this freight'),
    // An empty box means all of it: with 1250000 paise due, no amount sends 1250000, and a typed
    // 500000 sends 500000. The default stands in for undefined only, so a zero would go out as
    // zero. `lrId` is added here because it is not a field of the form.
    send: ({ amountPaise = duePaise, ...taken }, keyed) =>
      collectToPay({ ...taken, amountPaise, lrId }, keyed),
    // The amount is read from the answer, so it is right even when the box was empty.
    tell: ({ amountPaise }) => formatPaise(amountPaise),
    // The collection is already saved when this runs. The alert informs and does not stop or undo
    // it, and whether it is due is decided by the answer, not worked out here.
    onSaved: ({ cashWarning }) => {
      if (!cashWarning) return
      alert(
        tr('Cash limit'),
        tr(
          'Cash of Rs 2,00,000 or more from one person in a day is not allowed by Income-tax s.269ST. Ask your CA.',
        ),
      )
    },
  })
  return (
    <>
      <TextBox
        {...form.of('amountPaise')}
        hint={trf('Empty = all of it ({0}).', formatPaise(duePaise))}
      />
      <Boxes of={form} names={['mode', 'collectedByName', 'receivedFrom']} />
      <FormFoot form={form} label={tr('Collect')} />
      <Small>
        {tr(
          "This is a receipt in the bill-to party's name. It goes against the freight bill when the bill is issued.",
        )}
      </Small>
    </>
  )
}
