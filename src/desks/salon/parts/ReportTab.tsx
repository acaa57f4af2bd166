/*
 * Reports on a span of days: the tips for each person, the cost of products used, and the figures
 * of each visit. Two day pickers hold the span, and one request brings everything below them, so
 * totals and rows come from the same answer. Sums are shown as they arrive; nothing is added up
 * here. Tips without a name are listed under 'Not named'.
 */
import { todayIso } from '#/billing/calendarDay'
import { formatPaise, paiseOrDash } from '#/billing/units'
import { useFirst } from '#/books/reports/parts/useFirst'
import { Answer } from '#/desks/kit/Answer'
import { DatePick } from '#/desks/kit/DatePick'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trc } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { salonReport } from '../client'
import type { ReportVisit } from '../rules/salon'

/** Tips to pay out, and what each visit leaves after the products. */
export function ReportTab() {
  // The span starts at the first of the current month: the first seven characters of an ISO day
  // are its year and month, and '-01' is put behind them. On the 17th this gives the 1st of that
  // month.
  const [from, setFrom] = useVisitState('from', () => `${todayIso().slice(0, 7)}-01`)
  // Given as a function, like the start above, so today is read when the state is first needed and
  // not when the module loads.
  const [to, setTo] = useVisitState('to', () => todayIso())
  // Changing either day asks again for the whole report, tips and visits together.
  const load = useLoad(() => salonReport(from, to), [from, to])
  return (
    <>
      <DatePick label={trc('period', 'From')} value={from} onChange={setFrom} />
      <DatePick label={trc('period', 'To')} value={to} onChange={setTo} />
      <Answer load={load} rows={3}>
        {({ tipsTotalPaise, tipsByPerson, costTotalPaise, visits }) => (
          <>
            <Section>{`${tr('Tips')}: ${formatPaise(tipsTotalPaise)}`}</Section>
            {tipsByPerson.length === 0 ? (
              <Note>{tr('No tips in these days.')}</Note>
            ) : (
              <Card gap={6}>
                {tipsByPerson.map(({ name, paise }) => (
                  <KV key={name ?? ''} label={name || tr('Not named')} value={formatPaise(paise)} />
                ))}
              </Card>
            )}
            <Note>
              {tr(
                'Tips are the client’s gift and are not part of the bill. They are listed so you can pay them out.',
              )}
            </Note>
            <Section>{`${tr('Cost of products used')}: ${formatPaise(costTotalPaise)}`}</Section>
            <Visits visits={visits} />
          </>
        )}
      </Answer>
    </>
  )
}

/**
 * The bill and margin figures may be missing and then show as a dash, while the products cost is
 * always a number. The margin is taken from the report, not worked out from the two lines above
 * it. A visit without a tip has no tip line.
 */
function Visits({ visits }: { visits: readonly ReportVisit[] }) {
  // Called here and not in ReportTab, since the visits exist only once Answer has the report, and
  // a hook cannot run inside that callback.
  const { first, more } = useFirst(visits)
  return (
    <>
      {first.map((visit) => (
        <DocRow
          key={visit.id}
          title={dotted([fmtDay(visit.day), visit.client])}
          sub={dotted([visit.services.join(', '), visit.invoiceNumber ?? tr('No bill')])}
        >
          <KV label={tr('Bill (before GST)')} value={paiseOrDash(visit.earnedPaise)} />
          <KV label={tr('Products cost')} value={formatPaise(visit.costPaise)} />
          <KV label={tr('Left after products')} value={paiseOrDash(visit.marginPaise)} />
          {visit.tipPaise > 0 && <KV label={tr('Tip')} value={formatPaise(visit.tipPaise)} />}
        </DocRow>
      ))}
      {more}
    </>
  )
}
