/*
 * Shows the plan before anything is saved: rows left out with their reasons, and for items also
 * the facts of what comes in, corrected rates and open GST questions. It plans nothing itself but
 * reads itemPlan, customerPlan and rateCheck from the work object, and sends answers and the wish
 * to compare rates back to it. Customers take an early return, since no rate concerns them.
 */
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { ComingInFacts } from '#/settings/data/tools/parts/ComingInFacts'
import { RateReviewCard } from '#/settings/data/tools/parts/RateReviewCard'
import type { SkippedRow } from '../rules/planItems'
import type { BringIn } from '../useBringIn'

/**
 * A limit for each list of rows, not for the page.
 */
const MOST_SHOWN = 30

/** What will come in, what stays out and why. */
export function PlanCards({ work }: { work: BringIn }) {
  const { list, itemPlan, asked, customerPlan, answers, answer, rateCheck } = work
  if (list === 'customers') {
    return (
      <>
        <Rows
          title={trf('{0} left out', customerPlan.skipped.length)}
          rows={customerPlan.skipped}
        />
        <Rows
          title={tr('These come in without their GSTIN, which is not a valid one')}
          rows={customerPlan.wrongGstins.map(({ gstin, ...row }) => ({ ...row, reason: gstin }))}
        />
      </>
    )
  }
  // Puts the waiting questions into the shape RateReviewCard takes. The code ties each one to its
  // pick in answers.
  const questions = asked.map(({ code, question, rows }) => ({
    code,
    rowCount: rows.length,
    question: question.question ?? '',
    options: question.options,
  }))
  // Corrections come from two places: the plan itself, and the comparison with the law once there
  // is one.
  const corrected = [...itemPlan.changed, ...(rateCheck?.corrected ?? [])]
  const { unchecked = [], shared = [] } = rateCheck ?? {}
  return (
    <>
      {work.file?.backup === null && itemPlan.ready.length > 0 && (
        <Card>
          <ComingInFacts coming={work.itemsComing()} />
        </Card>
      )}
      <RateReviewCard
        review={{
          correctedCount: corrected.length,
          corrected,
          uncheckedCount: unchecked.length,
          unchecked,
          questions,
          shared,
        }}
        picks={answers}
        onPick={answer}
      />
      {work.online && work.hasGst && itemPlan.ready.length > 0 && <CompareRates work={work} />}
      <Rows title={trf('{0} left out', itemPlan.skipped.length)} rows={itemPlan.skipped} />
    </>
  )
}

function CompareRates({ work: { rateCheck, compareRates, done } }: { work: BringIn }) {
  // rateCheck is null while a comparison runs, which makes the button busy. An object without
  // checked means that it failed, so the button stays for another try.
  if (rateCheck?.checked) {
    const { corrected, unchecked, shared } = rateCheck
    // When something was found, this part shows nothing, because the review card above already
    // lists it.
    const isRight = corrected.length + unchecked.length + shared.length === 0
    return isRight ? <Note tone="accent">{tr('The GST rates are those of the law.')}</Note> : null
  }
  return (
    <View style={{ marginBottom: 14 }}>
      {rateCheck && (
        <Body>{tr('The GST rates could not be compared. Try again, or go on without it.')}</Body>
      )}
      <Btn
        ghost
        label={tr('Compare the GST rates with the law')}
        busy={rateCheck === null}
        disabled={done !== null}
        onPress={() => void compareRates()}
      />
    </View>
  )
}

function Rows({ title, rows }: { title: string; rows: readonly SkippedRow[] }) {
  if (rows.length === 0) return null
  // With 42 rows, 30 are shown and the last line says 12 more. With exactly 30 it is 0 and the
  // line is left out.
  const more = rows.length - MOST_SHOWN
  return (
    <Card>
      <Body strong>{title}</Body>
      {rows.slice(0, MOST_SHOWN).map(({ row, name, reason }) => (
        <View key={row} style={{ marginTop: 6 }}>
          <Body>{`${trf('Row {0}:', row)} ${name}`}</Body>
          <Body dim>{reason}</Body>
        </View>
      ))}
      {more > 0 && <Body style={{ marginTop: 6 }}>{trf('…and {0} more.', more)}</Body>}
    </Card>
  )
}
