/*
 * Shows the wage sheet of one week and offers what its status allows: a draft can be paid or
 * cancelled, and a sheet with a number can be printed. The sheet is loaded once by id and handed
 * down whole, so the cards, the cancel request and the payment form all speak of the same record.
 * Sums are shown as the sheet carries them and are not added up again here. The payment form opens
 * over the sheet and takes only the id and the net sum from it.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { paiseOrDash } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { Stack } from '#/desks/kit/Stack'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { cancelWageSheet, getWageSheet, payWageSheet, wageSheetPdfSource } from '../../client'
import { PaperButton } from '../../parts/PaperButton'
import { Titled } from '../../parts/Titled'
import { markLetter } from '../../rules/wages'
import type { WageSheet } from '../../types/site'
import { WAGE_PAYMENT } from '../rules/muster'
import { siteTag } from '../rules/siteTag'

interface WageSheetViewProps {
  id: string
  onBack: () => void
}

/** The wages of one week. */
export function WageSheetView({ id, onBack }: WageSheetViewProps) {
  // The getter is a new closure at each render, so the id is listed beside it as the thing the
  // load depends on.
  const load = useLoad(() => getWageSheet(id), [id])
  // The back button stands outside Answer, so it is there whatever the state of the load.
  return (
    <>
      <Answer load={load} rows={3}>
        {(sheet) => <Wages sheet={sheet} />}
      </Answer>
      <BtnRow>
        <Btn flex={1} kind="ghost" label={tr('← Back')} onPress={onBack} />
      </BtnRow>
    </>
  )
}

/** One that still waits on this phone has no lines: the server works out who earned what. */
function Wages({ sheet }: { sheet: WageSheet }) {
  // An empty number hides the print button, and through isPaidWithNothing it also keeps a paid
  // sheet from being offered for cancelling.
  const { id, number, weekFrom, weekTo, status, paidOn, cancelReason, lines, netPaise } = sheet
  // The payment form hangs on this flag alone and not on the status: it stays mounted until
  // onClose clears the flag.
  const [isPaying, setPaying] = useState(false)
  // All of it was taken in advance: no expense could be voided to take the payment back. What waits on this phone has
  // neither number nor sum yet.
  const isPaidWithNothing = status === 'PAID' && netPaise === 0 && number !== ''
  // flatMap drops a missing day, so with only weekFrom the first piece is that one day without a
  // dash. Pieces that come out empty are filtered away where they are joined, and a draft with no
  // cancel reason shows just its week.
  const about = [
    [weekFrom, weekTo].flatMap((day) => (day ? fmtDay(day) : [])).join(' – '),
    paidOn && trf('Paid on {0}', fmtDay(paidOn)),
    cancelReason,
  ]
  // The advance rows use a ternary that ends in null and not "&&": a deduction of 0 would
  // otherwise be drawn by React as a bare 0. The overtime test may use "&&" because "> 0" already
  // gives a boolean.
  return (
    <>
      <Card>
        <Titled title={number} sub={about.filter(Boolean).join(' · ')} tag={siteTag(status)} />
      </Card>
      {lines.map((line) => (
        <Card key={line.workerId} gap={4}>
          <Titled
            title={line.workerName}
            sub={sheet.days
              .map((day) => {
                // The key has the shape that markKey builds in the muster rules, worker first and
                // then the day. A day without an entry counts as 0 half days, so every day of the
                // sheet still gets its place in the row.
                const half = sheet.grid[`${line.workerId}|${day}`] ?? 0
                // Needs days written as YYYY-MM-DD: slice(8) leaves the day of the month, so
                // 2026-12-21 becomes "21:" followed by the letter of the mark.
                return `${day.slice(8)}:${markLetter(half)}`
              })
              .join('  ')}
          />
          {line.otMinutes > 0 && (
            <Words>{trf('{0} hours overtime', (line.otMinutes / 60).toFixed(1))}</Words>
          )}
          <KV label={trc('wages', 'Earned')} value={paiseOrDash(line.earnedPaise)} />
          {line.deductionPaise ? (
            <KV label={tr('Advance')} value={paiseOrDash(line.deductionPaise)} />
          ) : null}
          <KV strong label={trc('wages', 'Net')} value={paiseOrDash(line.netPaise)} />
        </Card>
      ))}
      <Card gap={4}>
        <KV label={trc('wages', 'Earned')} value={paiseOrDash(sheet.earnedPaise)} />
        {sheet.deductionPaise ? (
          <KV label={tr('Advance')} value={paiseOrDash(sheet.deductionPaise)} />
        ) : null}
        <KV strong label={tr('Net wages')} value={paiseOrDash(sheet.netPaise)} />
      </Card>
      {status === 'DRAFT' && (
        <BtnRow>
          <Btn flex={1} label={tr('Pay the wages')} onPress={() => setPaying(true)} />
        </BtnRow>
      )}
      {(status === 'DRAFT' || isPaidWithNothing) && (
        <Stack>
          <CancelWithReason
            label={tr('Cancel sheet')}
            note={tr('The sheet stays on record, cancelled.')}
            sends={`POST /contract-projects/wage-sheets/${id}/cancel`}
            record={id}
            doing={tr('cancel sheets')}
            send={(reason, keyed) => cancelWageSheet(id, reason, keyed)}
            onSaved={() => undefined}
          />
        </Stack>
      )}
      {number ? (
        <Stack>
          <PaperButton
            label={tr('Print / PDF')}
            name={number}
            source={() => wageSheetPdfSource(id)}
          />
        </Stack>
      ) : null}
      {isPaying && (
        <FormSheet title={tr('Pay the wages')} onClose={() => setPaying(false)}>
          <Pay sheet={sheet} />
        </FormSheet>
      )}
    </>
  )
}

/**
 * The net sum is only shown on the button. WAGE_PAYMENT has no field for an amount, so what is
 * sent is the source and the day, and the sheet is named by its id.
 */
function Pay({ sheet: { id, netPaise } }: { sheet: WageSheet }) {
  // Only the day is started here, as today; the source is left to the CASH given in WAGE_PAYMENT.
  const form = useDeskForm({
    sends: `POST /contract-projects/wage-sheets/${id}/pay`,
    fields: WAGE_PAYMENT,
    start: { paidOn: todayIso() },
    doing: tr('pay wages'),
    send: (payment, keyed) => payWageSheet(id, payment, keyed),
    tell: ({ number }) => number,
  })
  // The day is taken out of the form by hand because its onChange is wrapped below. The wrapper
  // has to come after the spread, as the later prop wins. Clearing the picker puts today back,
  // worked out at that moment, so this box is not left empty by it.
  const paid = form.of('paidOn')
  return (
    <>
      <Boxes of={form} names={['source']} />
      <DatePick {...paid} onChange={(day) => paid.onChange(day || todayIso())} />
      <Words tone="quiet">
        {tr('The wages are booked as ONE expense, "Labour wages", charged to this project.')}
      </Words>
      <FormFoot form={form} label={trf('wages|Pay {0}', paiseOrDash(netPaise))} />
    </>
  )
}
