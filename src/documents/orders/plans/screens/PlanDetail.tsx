/*
 * Shows one plan with its items, its state and its runs, and offers the steps that pause, resume
 * or cancel it. It holds no copy of the plan: an answer from the server goes up through onChanged
 * and comes back as the `plan` prop. Steps on the plan and steps on its runs are booked apart, so
 * one kind does not disable the buttons of the other. A cancelled plan loses its own buttons, but
 * its runs are still listed.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { planState } from '#/documents/rules/documentStates'
import { usePriceListWords } from '#/documents/parts/usePriceLists'
import type { DocLineRow } from '#/documents/rules/docLine'
import { Section } from '#/ui/doc/Section'
import { Tag } from '#/ui/doc/Tag'
import { fonts, useTheme } from '#/ui/theme/theme'
import {
  cancelPlan,
  pausePlan,
  type RecurringRun,
  type RecurringPlan,
  resumePlan,
} from '#/documents/orders/client'
import type { Keyed } from '#/net/requestHeaders'
import { errText } from '#/ui/doc/errText'
import { useBooking } from '#/ui/page/useBooking'
import { RunCard } from '../parts/RunCard'
import { usePlanRows } from '../parts/usePlanRows'
import { cycleText, planTag } from '../rules/planTags'

interface PlanDetailProps {
  plan: RecurringPlan
  onEdit: () => void
  /**
   * Gets the whole plan, even when a single run is what changed.
   */
  onChanged: (plan: RecurringPlan) => void
  onOpenInvoice: (invoiceId: string) => void
}

/**
 * A rate of 110 that includes tax gives " × ₹110 incl. GST". A row without a rate gives an empty
 * text, so the quantity stands alone.
 */
const rateText = ({ rate, inclusive }: DocLineRow): string =>
  rate ? ` × ₹${rate}${inclusive ? ` ${tr('incl. GST')}` : ''}` : ''

export function PlanDetail({ plan, onEdit, onChanged, onOpenInvoice }: PlanDetailProps) {
  const t = useTheme()
  const rows = usePlanRows(plan)
  const state = planState(plan)
  const { priceListId, notes } = plan.invoiceTemplate
  const prices = usePriceListWords(priceListId)
  // The name holds the plan's id and is the same one that PlanForm builds for an existing plan, so
  // a change to one needs a look at the other.
  const steps = useBooking({ form: `plan ${plan.id}`, stands: state, why: errText })
  // One booking for all the cards below, which is what lets a working card disable the rest. The
  // list of all runs books under the same name.
  const runSteps = useBooking({ form: 'runs', why: errText })
  const isBusy = steps.running !== null

  // Pause, resume and cancel share this path and differ only in the word and the client call. The
  // answer is a full plan and replaces the old one; with a falsy result nothing is handed up, and
  // the plan stays as shown.
  const move = async (step: string, send: (id: string, keyed: Keyed) => Promise<RecurringPlan>) => {
    const changed = await steps.book((keyed) => send(plan.id, keyed), {
      // Paused and resumed since, the same press is another.
      step: `${step} ${plan.updatedAt}`,
      failed: tr('That did not go through'),
    })
    if (changed) onChanged(changed)
  }
  // Swaps in the run with the same id and leaves the order of the others alone. A run that the
  // server added meanwhile is not in this list; it arrives when the parent loads the plans again.
  const changedRun = (changed: RecurringRun) =>
    onChanged({ ...plan, runs: plan.runs.map((run) => (run.id === changed.id ? changed : run)) })

  // This return must stay below the hooks, because React needs the same hooks to run on every
  // render. An empty list of rows is truthy and passes, so a plan without items still gets its
  // warning.
  if (!rows) return <LoadingRows rows={3} />
  return (
    <>
      <Card gap={6}>
        <View style={styles.head}>
          <Text style={[styles.name, { color: t.textPrimary }]}>{plan.name}</Text>
          <Tag {...planTag(plan)} />
        </View>
        {plan.customerName && <KV label={tr('Customer')} value={plan.customerName} />}
        <KV label={tr('Every')} value={cycleText(plan.cycle)} />
        <KV label={tr('Next bill')} value={plan.isActive ? fmtDay(plan.nextRunAt) : '—'} />
      </Card>
      <Section>{tr('ITEMS ON EACH BILL')}</Section>
      <Card gap={6}>
        {rows.map((row) => (
          <View key={row.lineId}>
            <KV
              label={row.name}
              value={`${row.qty}${row.unit ? ` ${row.unit}` : ''}${rateText(row)}`}
            />
            {row.description ? <Words>{row.description}</Words> : null}
          </View>
        ))}
        {rows.length === 0 && (
          <Words tone="danger">{tr('No items — a run will fail until items are added.')}</Words>
        )}
        <Words>{prices}</Words>
        {notes ? <Words>{notes}</Words> : null}
      </Card>
      {steps.problem !== '' && <Note whole>{steps.problem}</Note>}
      {state !== 'cancelled' && (
        <View style={styles.buttons}>
          <BtnRow>
            <Btn flex={1} kind="ghost" label={tr('Edit')} disabled={isBusy} onPress={onEdit} />
            {state === 'active' ? (
              <Btn
                flex={1}
                kind="ghost"
                label={tr('Pause')}
                disabled={isBusy}
                onPress={() => void move('pause', pausePlan)}
              />
            ) : (
              <Btn
                flex={1}
                label={tr('Resume')}
                disabled={isBusy}
                onPress={() => void move('resume', resumePlan)}
              />
            )}
          </BtnRow>
          <Btn
            kind="danger"
            label={tr('Cancel plan')}
            disabled={isBusy}
            onPress={() =>
              confirm(
                tr('Cancel this plan?'),
                tr(
                  'No more bills are made from it, and runs waiting to fall due are cancelled. This cannot be undone.',
                ),
                tr('Cancel plan'),
                () => void move('cancel', cancelPlan),
                true,
              )
            }
          />
        </View>
      )}
      <Section>{tr('RUNS')}</Section>
      {plan.runs.map((run) => (
        <RunCard
          key={run.id}
          run={run}
          planName={plan.name}
          steps={runSteps}
          onChanged={changedRun}
          onOpenInvoice={onOpenInvoice}
        />
      ))}
      {plan.runs.length === 0 && <Note>{tr('No runs yet.')}</Note>}
    </>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontFamily: fonts.semibold, fontSize: 15 },
  buttons: { gap: 8 },
})
