/*
 * Works out what it costs to file a given return on a given day. The shop's scheme decides which
 * returns can be chosen, and the return decides which period is filled in first. Nothing is
 * computed here: the button sends return, period and day to the server, and Answer lays out the
 * fee, the interest and the total that come back. A change to any of the three inputs drops the
 * answer, so that a figure does not stand beside inputs it was not made for.
 */
import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { dateText } from '#/ui/dates'
import { Row } from '#/ui/form/Row'
import { useAsking } from '#/ui/page/useAsking'
import { FORM_LABEL, getLateFee, type LateFeeAnswer, type TaxForm } from '../client'
import { asKey, PeriodField } from '../parts/PeriodField'
import { lastFy, lastMonthKey, lastQuarterKey } from '../rules/lastPeriods'
import { TabCard } from '../parts/TabCard'

/**
 * The first form of each list is also the one that the tab starts with, so keep the two in step.
 */
const COMPOSITION_FORMS: readonly TaxForm[] = ['CMP08', 'GSTR4']
const REGULAR_FORMS: readonly TaxForm[] = ['GSTR3B', 'GSTR1', 'GSTR9']

/**
 * The form decides the kind of period: a financial year for GSTR9 and GSTR4, a quarter for CMP08,
 * a month for the rest.
 */
function lastPeriodOf(form: TaxForm): string {
  if (form === 'GSTR9' || form === 'GSTR4') return lastFy()
  return form === 'CMP08' ? lastQuarterKey() : lastMonthKey()
}

/** What filing a return late costs. */
export function LateFeeTab({ composition }: { composition: boolean }) {
  const [returnType, setReturnType] = useState<TaxForm>(composition ? 'CMP08' : 'GSTR3B')
  // The function runs on the first render alone; later changes of return set the period through
  // choose.
  const [period, setPeriod] = useState(() => lastPeriodOf(returnType))
  // Starts with today as a day in India, whatever time zone the phone is set to.
  const [filedOn, setFiledOn] = useState(() => indiaDay(Date.now()))
  // Null hides the result card.
  const [answer, setAnswer] = useState<LateFeeAnswer | null>(null)
  const { busy, problem, ask, clear } = useAsking(tr('see GST returns'))

  /** What was worked out says nothing of another return, period or day. */
  function restart(): void {
    setAnswer(null)
    clear()
  }

  // The period is replaced along with the return, because a month such as 082026 means nothing to
  // a yearly form. A period typed by hand is lost with it.
  function choose(next: TaxForm): void {
    restart()
    setReturnType(next)
    setPeriod(lastPeriodOf(next))
  }

  async function workOut(): Promise<void> {
    // Takes the old figures away before asking, so they are not on show while the new ones are on
    // their way.
    setAnswer(null)
    // The period goes through asKey first. A day left blank is sent as undefined, not as an empty
    // string.
    setAnswer(
      await ask(() =>
        getLateFee({
          returnType,
          period: asKey(period),
          filedOn: filedOn.trim() || undefined,
        }),
      ),
    )
  }

  return (
    <>
      <Chips
        label={trc('gst', 'Return')}
        items={(composition ? COMPOSITION_FORMS : REGULAR_FORMS).map((key) => ({
          key,
          label: FORM_LABEL[key],
        }))}
        value={returnType}
        onChange={choose}
      />
      <PeriodField
        label={tr('Period (082026, Q22026 or FY2025)')}
        value={period}
        onChange={(next) => {
          // Runs at each keystroke, so the card goes as soon as the period is touched and not at
          // the next press.
          restart()
          setPeriod(next)
        }}
      />
      <Field
        isDay
        label={tr('Filing / paying on (YYYY-MM-DD)')}
        value={filedOn}
        onChangeText={(next) => {
          restart()
          setFiledOn(next)
        }}
        inputMode="numeric"
        maxLength={10}
      />
      <Btn label={tr('Work out the cost')} busy={busy} onPress={() => void workOut()} />
      {problem !== '' && <Note tone="danger">{problem}</Note>}
      {answer && <Answer answer={answer} />}
    </>
  )
}

function Answer({ answer }: { answer: LateFeeAnswer }) {
  const { lateFee, interest } = answer
  // With no days of interest, both the interest row and its legal reference are left out, and the
  // late fee stands alone.
  const hasInterest = interest.days > 0
  // The total comes from the answer and is not added up here, so the rows above explain it but do
  // not make it.
  return (
    <TabCard>
      <Row label={tr('Due date')} value={dateText(answer.dueDate, getLang())} />
      <Row label={tr('Days late')} value={String(lateFee.daysLate)} />
      <Row label={tr('Late fee (CGST + SGST/UTGST)')} value={formatPaise(lateFee.totalPaise)} />
      {hasInterest && (
        <Row
          label={trf('Interest 18% a year on {0} tax', formatPaise(interest.cashTaxPaise))}
          value={formatPaise(interest.interestPaise)}
        />
      )}
      <Row strong label={tr('Total cost of the delay')} value={formatPaise(answer.totalPaise)} />
      {answer.alreadyFiled && (
        <Foot>{tr('This return is already filed — this is what the delay cost.')}</Foot>
      )}
      <Foot>{hasInterest ? `${lateFee.citation} · ${interest.citation}` : lateFee.citation}</Foot>
    </TabCard>
  )
}
