/*
 * Shows the money side of one trip: the advances given, their total beside the recorded costs, and
 * the settlement. One sheet is loaded for the trip and handed down, so the parts agree on the same
 * figures. Its `settled` flag decides what can be done. Before settlement, advances can be given
 * or cancelled and the driver can be settled; afterwards those give way to the result, with a
 * further step if a difference is left.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { paidByWord } from '#/desks/kit/rules/paidBy'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { addFleetAdvance, getFleetAdvances, settleFleetDriver, voidFleetAdvance } from '../client'
import type { AdvanceSheet, DriverAdvance, DriverSettlement } from '../records'
import { ADVANCE, SETTLED } from '../rules/boxes'
import { SettleRest } from './SettleRest'
import { Small } from './Small'
import { labelled } from './TripSums'

/**
 * Without a driver the advances and totals still show, and so does a finished settlement; the two
 * forms are what is held back.
 */
interface AdvancesProps {
  tripId: string
  hasDriver: boolean
}

/** The money that the driver got for a trip, and how he accounted for it. */
export function Advances({ tripId, hasDriver }: AdvancesProps) {
  // Loaded again when tripId changes, so one trip's sheet does not stand under another.
  const sheet = useLoad(() => getFleetAdvances(tripId), [tripId])
  return (
    <>
      <Section>{tr('Driver advances and settlement')}</Section>
      {!hasDriver && <Note>{tr('Choose a driver for this trip to give him an advance.')}</Note>}
      <Answer load={sheet} rows={2}>
        {(data) => (
          <>
            {data.items.length === 0 && <Note>{tr('No advance given yet.')}</Note>}
            {data.items.map((advance) => (
              <Advance
                key={advance.id}
                advance={advance}
                tripId={tripId}
                isOpen={!data.settlement.settled}
              />
            ))}
            <Card>
              <Small>
                {dotted([
                  labelled(tr('Advances given'), data.advancesPaise),
                  data.costsPaise !== null &&
                    labelled(tr('Costs recorded on the trip'), data.costsPaise),
                ])}
              </Small>
            </Card>
            {data.settlement.settled ? (
              <Settled settlement={data.settlement} tripId={tripId} />
            ) : (
              hasDriver && (
                <>
                  <NewAdvance tripId={tripId} />
                  <Settle tripId={tripId} sheet={data} />
                </>
              )
            )}
          </>
        )}
      </Answer>
    </>
  )
}

/**
 * isOpen is false once the driver is settled, which takes the cancel button away: voiding an
 * advance then would change the sum the settlement was made on.
 */
interface AdvanceProps {
  advance: DriverAdvance
  tripId: string
  isOpen: boolean
}

function Advance({ advance, tripId, isOpen }: AdvanceProps) {
  // A voided advance stays in the list, marked as cancelled and without its button, so the record
  // remains readable.
  const { id, givenOn, mode, amountPaise, note, voided } = advance
  return (
    <Card gap={6}>
      <Small strong>
        {dotted([
          fmtDay(givenOn),
          tr(paidByWord(mode)),
          formatPaise(amountPaise),
          voided && tr('Cancelled'),
        ])}
      </Small>
      {note ? <Small>{note}</Small> : null}
      {!voided && isOpen && (
        <DeedButton
          sends={`POST /fleet/trips/${tripId}/advances/${id}/void`}
          doing={tr('give an advance')}
          label={tr('Cancel')}
          send={(keyed) => voidFleetAdvance(tripId, id, keyed)}
        />
      )}
    </Card>
  )
}

/**
 * Offered to a trip with a driver and no settlement yet; the parent checks both, not this form.
 */
function NewAdvance({ tripId }: { tripId: string }) {
  const form = useDeskForm({
    sends: `POST /fleet/trips/${tripId}/advances`,
    fields: ADVANCE,
    keeps: ['mode'],
    doing: tr('give an advance'),
    send: (advance, keyed) => addFleetAdvance(tripId, advance, keyed),
    tell: ({ amountPaise }) => formatPaise(amountPaise),
  })
  return (
    <Card>
      <Boxes of={form} names={['amountPaise', 'mode', 'note']} />
      <FormFoot form={form} label={tr('Give advance')} />
    </Card>
  )
}

/**
 * The sheet is passed in for its costs, which tell the user what an empty "Spent" box will stand
 * for.
 */
function Settle({ tripId, sheet }: { tripId: string; sheet: AdvanceSheet }) {
  const form = useDeskForm({
    sends: `POST /fleet/trips/${tripId}/settle`,
    fields: SETTLED,
    doing: tr('settle the driver'),
    // SettleBody must have both amounts, so a box left undefined becomes 0. spentPaise gets no
    // such default: left out, it means the recorded costs, whereas 0 would mean that the driver
    // spent nothing.
    send: ({ returnedPaise = 0, paidPaise = 0, ...spent }, keyed) =>
      settleFleetDriver(tripId, { returnedPaise, paidPaise, ...spent }, keyed),
    // Reads the sheet that the request answers with, not the one on the screen.
    tell: ({ advancesPaise }) => formatPaise(advancesPaise),
  })
  const { costsPaise, cashCostsPaise } = sheet
  // The part of the costs that did not go through the driver's hands. With costs of 500000 paise,
  // 300000 of them in cash, 200000 is left, and the note below names 2000 rupees. Unknown costs
  // count as 0, which gives no positive result and so no note.
  const byShopPaise = (costsPaise ?? 0) - (cashCostsPaise ?? 0)
  const spent = form.of('spentPaise')
  // The way of payment matters once money changes hands, so its box stays hidden while both
  // amounts are empty or 0.
  const movesMoney = Boolean(form.values.returnedPaise || form.values.paidPaise)
  return (
    <>
      <Section>{tr('Settle the driver')}</Section>
      <Card>
        <TextBox
          {...spent}
          // An empty field stands for this amount.
          label={
            cashCostsPaise === null
              ? spent.label
              : `${spent.label} (${formatPaise(cashCostsPaise)})`
          }
        />
        <Boxes of={form} names={['returnedPaise', 'paidPaise']} />
        {movesMoney && <Boxes of={form} names={['mode']} />}
        <Small>
          {tr(
            'Leave "Spent" empty to use the costs recorded on the trip. Orvanta shows what is left after you settle.',
          )}
        </Small>
        {byShopPaise > 0 && (
          <Small>
            {trf(
              '{0} was paid by UPI or bank. It does not count as spent by the driver.',
              formatPaise(byShopPaise),
            )}
          </Small>
        )}
        <FormFoot form={form} label={tr('Settle')} />
      </Card>
    </>
  )
}

/**
 * The sign tells who owes whom: above zero the driver holds shop money, below zero the shop owes
 * him. -25000 is shown as 250 rupees owed to him, with the sign turned because the words already
 * say the direction.
 */
function differenceWords(paise: number): string {
  if (paise === 0) return tr('Square: nothing is left with the driver or owed to him.')
  return paise > 0
    ? trf('The driver still holds {0} of your money.', formatPaise(paise))
    : trf('You owe the driver {0}.', formatPaise(-paise))
}

function Settled({ settlement, tripId }: { settlement: DriverSettlement; tripId: string }) {
  // A figure missing from the settlement is read as 0, so a missing difference reads as square and
  // offers no further step.
  const { spentPaise = 0, returnedPaise = 0, paidPaise = 0, differencePaise = 0 } = settlement
  return (
    <Card gap={4}>
      <Small strong>
        {dotted([
          tr('Settled'),
          `${tr('Spent')} ${formatPaise(spentPaise)}`,
          `${tr('Returned')} ${formatPaise(returnedPaise)}`,
          `${tr('Paid to him')} ${formatPaise(paidPaise)}`,
        ])}
      </Small>
      <Small bad={differencePaise !== 0}>{differenceWords(differencePaise)}</Small>
      {differencePaise !== 0 && (
        <SettleRest tripId={tripId} spentPaise={spentPaise} differencePaise={differencePaise} />
      )}
    </Card>
  )
}
