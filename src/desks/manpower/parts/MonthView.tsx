/*
 * Shows the months of one contract, one at a time. MonthView holds the month and the chosen rates
 * and loads by them; Shown draws the answer; Attendance tells the bill beneath it whether typed
 * man-days are still unsaved. Changing month or rates goes through `place.leave`, since either
 * brings a new answer. The figures of the bill come from the server, and only the warnings about
 * odd man-days are worked out here.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { BillButton, draftWords } from '#/desks/kit/BillButton'
import { ShareSlip } from '#/desks/kit/ShareSlip'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { shiftMonth } from '#/trade/rules/months'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { fmtMonth } from '#/ui/doc/fmtMonth'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Here, usePlace } from '#/ui/page/leaving'
import { useLoad } from '#/ui/page/useLoad'
import { billManpowerMonth, getManpowerMonth, manpowerSheetSource } from '../client'
import {
  daysGone,
  isRunning,
  kindWord,
  type ManpowerMonth,
  type MonthRates,
  overworked,
  paidDays,
} from '../rules/contract'
import { Attendance } from './Attendance'

interface MonthViewProps {
  id: string
  /** The month to begin with. */
  first?: string | undefined
}

/** The man-days of one month, and what they come to. */
export function MonthView({ id, first }: MonthViewProps) {
  // The first seven characters of the day are its month: "2025-03-14" gives "2025-03". Months in
  // this form sort rightly as text, which the check on the ">" button relies on.
  const thisMonth = todayIso().slice(0, 7)
  // The key holds the contract and the month it was opened with, so the month reached in one
  // contract is not taken for another. Without `first`, the current month is the start.
  const [month, setMonth] = useVisitState(`month ${id} ${first}`, () => first ?? thisMonth)
  const place = usePlace()
  const [rates, setRates] = useState<MonthRates>()
  // Loads again when the contract, the month or the rates change. Until a choice is made `rates`
  // is undefined and the request names none.
  const load = useLoad(() => getManpowerMonth(id, month, rates), [id, month, rates])
  // What is typed for one month does not go unasked with the next.
  const go = (next: string) =>
    place.leave(() => {
      setMonth(next)
      // Rates chosen for one month must not price the next, so the choice is dropped along with
      // the month.
      setRates(undefined)
    })
  // Going back has no limit, going forward ends at the current month, and pressing the month's
  // name returns to it. Shown is keyed by month, so another month mounts fresh boxes instead of
  // keeping figures typed for the last one.
  return (
    <>
      <BtnRow>
        <Btn kind="ghost" label="<" onPress={() => go(shiftMonth(month, -1))} />
        <Btn flex={1} kind="ghost" label={fmtMonth(month)} onPress={() => go(thisMonth)} />
        <Btn
          kind="ghost"
          label=">"
          disabled={month >= thisMonth}
          onPress={() => go(shiftMonth(month, 1))}
        />
      </BtnRow>
      <Here value={place}>
        <Answer load={load}>
          {(answer) => (
            <Shown
              key={month}
              month={month}
              answer={answer}
              onRates={(next) => place.leave(() => setRates(next))}
            />
          )}
        </Answer>
      </Here>
    </>
  )
}

/** What looks wrong about the bill of a month; whoever means it bills it all the same. */
function oddities(month: string, { contract, mandays }: ManpowerMonth): string[] {
  const today = todayIso()
  // For the current month this is today's day number, for a past one its full length: on
  // 2025-03-14, March gives 14 and February 28.
  const days = daysGone(month, today)
  // Empty when nothing is odd. With 2 heads and 14 days, 28 man-days pass and 29 bring a warning.
  // On the last day of a month the first sentence is already gone, because isRunning asks for a
  // day before it.
  return [
    ...(isRunning(month, today)
      ? [trf('{0} is not over: its last days will be on no bill.', fmtMonth(month))]
      : []),
    ...overworked({ posts: contract.posts, mandays }, days).map(({ post, heads }) =>
      trf('{0}: more man-days than {1} heads can work in {2} days.', post, heads, days),
    ),
  ]
}

interface ShownProps {
  month: string
  answer: ManpowerMonth
  /**
   * Leads to a new load of the same month with the chosen rates, once `place.leave` lets it
   * through.
   */
  onRates: (rates: MonthRates) => void
}

/**
 * A problem is shown only where there is no bill. With a bill come its lines and the button; with
 * neither, just the attendance and the sheet. Once there is an invoice the heading changes and the
 * oddities are no longer noted above the button.
 */
function Shown({ month, answer, onRates }: ShownProps) {
  // `changed.rates` tells by which rates this answer was priced. The chips show it and billing
  // sends it, not the parent's own state, which stays undefined until a chip is pressed; so the
  // bill is asked for by the rates on screen.
  const { contract, invoiceId, problem, bill, changed } = answer
  const { id, clientName, siteName, kind, reverseCharge } = contract
  // Reckoned from the saved man-days, not from what is being typed. The bill button is off while
  // something is typed, so warnings, lines and bill speak of the same figures. The sentences
  // appear in the note and again in front of the draft words in `asks`.
  const odd = oddities(month, answer)
  return (
    <>
      <Card gap={6}>
        <KV strong label={tr('Site')} value={dotted([clientName, siteName])} />
        <KV label={tr('Kind of service')} value={tr(kindWord(kind))} />
        <KV label={tr('Working days in a month')} value={String(paidDays(contract))} />
      </Card>
      {changed && (
        <>
          <Note>
            {trf(
              'The rates changed in {0}. Which rates apply to this month?',
              fmtMonth(changed.month),
            )}
          </Note>
          <Chips
            options={[
              ['BEFORE', tr('The old rates')],
              ['NEW', tr('The new rates')],
            ]}
            value={changed.rates}
            onChange={onRates}
          />
        </>
      )}
      <Section>{tr('Man-days worked')}</Section>
      <Note>{tr('Days present added up over all heads of the post.')}</Note>
      <Attendance month={month} answer={answer}>
        {(isTyped) => (
          <>
            {problem && !bill && <Note whole>{serverSentence(problem, tr, trf)}</Note>}
            {bill && (
              <>
                <Section>{invoiceId ? tr('On the bill') : tr('The bill for this month')}</Section>
                <Card gap={6}>
                  {bill.lines.map(({ label, paise }, at) => (
                    <KV
                      key={at}
                      label={serverSentence(label, tr, trf)}
                      value={formatPaise(paise)}
                    />
                  ))}
                  <KV strong label={tr('Total before GST')} value={formatPaise(bill.totalPaise)} />
                </Card>
                <Note>
                  {reverseCharge
                    ? tr('Reverse charge: the GST is paid by the client.')
                    : tr("GST is added by the bill at the law's rate.")}
                </Note>
                {!invoiceId && odd.length > 0 && <Note whole>{odd.join(' ')}</Note>}
                <BtnRow>
                  <BillButton
                    item={{ id: `${id} ${month}`, invoiceId: invoiceId ?? null }}
                    label={tr('Make the monthly bill')}
                    sends="POST /manpower/bill"
                    make={(keyed) => billManpowerMonth(id, month, changed?.rates, keyed)}
                    asks={[...odd, draftWords()].join('\n\n')}
                    disabled={isTyped}
                  />
                </BtnRow>
              </>
            )}
          </>
        )}
      </Attendance>
      <Section>{tr('Attendance sheet')}</Section>
      <ShareSlip name={`attendance-${month}`} source={() => manpowerSheetSource(id, month)} />
    </>
  )
}
