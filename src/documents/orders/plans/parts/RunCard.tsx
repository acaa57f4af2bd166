/*
 * Shows one run of a recurring plan as a card with its day, its state and at most one button. The
 * run decides what that button does: open the bill it already has, make the draft now, or retry
 * after a failure. Both server calls go through the `steps` that the parent passes in, and the
 * changed run is handed up through onChanged. The card keeps no copy of the run, so it looks
 * different only once the parent passes the new one down.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Tag } from '#/ui/doc/Tag'
import { fonts, useTheme } from '#/ui/theme/theme'
import { generateRunDraft, type RecurringRun, retryRun } from '#/documents/orders/client'
import { said } from '#/net/said'
import type { Booking } from '#/ui/page/useBooking'
import { runTag } from '../rules/planTags'

interface RunCardProps {
  run: RecurringRun
  planName: string | undefined
  /** Shared by all cards: one of them works at a time. */
  steps: Booking<unknown>
  onChanged: (run: RecurringRun) => void
  onOpenInvoice: (invoiceId: string) => void
}

/** One day on which a plan fell due, or will. */
export function RunCard({ run, planName, steps, onChanged, onOpenInvoice }: RunCardProps) {
  const t = useTheme()
  const { id, status, invoiceId, failureReason } = run
  // Both calls are booked under the run's id, so this card alone reads "Working…" although the
  // others are disabled with it.
  const isWorking = steps.running === id

  // A falsy result ends here: the run stays as it was and no bill is opened. The status is set by
  // hand because only invoiceId is taken from the answer.
  const generate = async () => {
    const made = await steps.book((keyed) => generateRunDraft(id, keyed), {
      step: id,
      failed: tr('Could not make the draft'),
    })
    if (!made) return
    onChanged({ ...run, status: 'DRAFT_CREATED', invoiceId: made.invoiceId })
    onOpenInvoice(made.invoiceId)
  }
  // The answer is spread over the run, so its fields win and the ones it lacks keep their old
  // value. No bill is opened afterwards.
  const retry = async () => {
    const tried = await steps.book((keyed) => retryRun(id, keyed), {
      step: id,
      failed: tr('Could not retry it'),
    })
    if (tried) onChanged({ ...run, ...tried })
  }
  const button = (label: string, onPress: () => void) => (
    <Btn
      kind="ghost"
      label={isWorking ? tr('Working…') : label}
      disabled={steps.running !== null}
      onPress={onPress}
    />
  )
  return (
    <Card gap={8}>
      <View style={styles.head}>
        <View style={styles.words}>
          <Text style={[styles.name, { color: t.textPrimary }]}>{planName ?? tr('Run')}</Text>
          <Words>{trf('plan|Planned for {0}', fmtDay(run.scheduledFor))}</Words>
        </View>
        <Tag {...runTag(status)} />
      </View>
      {failureReason ? <Words tone="danger">{said(failureReason)}</Words> : null}
      {invoiceId && button(tr('Open the draft bill'), () => onOpenInvoice(invoiceId))}
      {!invoiceId &&
        (status === 'SCHEDULED' || status === 'RETRY_SCHEDULED') &&
        button(tr('Generate now'), () =>
          confirm(
            tr('Make this draft bill now?'),
            tr(
              'A DRAFT invoice is made from the plan, priced today, and the next run is scheduled. Nothing is billed until you issue it.',
            ),
            tr('Make draft'),
            () => void generate(),
          ),
        )}
      {!invoiceId && status === 'FAILED' && button(tr('Retry'), () => void retry())}
    </Card>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  words: { flex: 1, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: 13.5 },
})
