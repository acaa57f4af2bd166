/*
 * The screen of one lorry receipt: its facts, the steps it can take next, its freight bill,
 * papers, e-way bill and claims. LrDetail loads the receipt and holds it; Loaded shows it and
 * sends the changes. Steps and papers go through run, whose answer is the whole changed receipt:
 * it replaces the held one, and the list beside is told. A new freight bill makes the receipt load
 * again instead. One busy flag, joined from three sources, shuts the buttons while something is on
 * its way.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr } from '#/i18n/tr'
import { namesNew } from '#/net/keep/model'
import type { Keyed } from '#/net/requestHeaders'
import { HistoryButton } from '#/sell/issued/history/HistoryButton'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { errText } from '#/ui/doc/errText'
import { Section } from '#/ui/doc/Section'
import { asBooked, useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { getLorryReceipt, type LrMove, setLorryReceiptStatus } from '../client'
import { ClaimsCard } from '../fleet/parts/Claims'
import { ToPayCard } from '../fleet/parts/ToPayCard'
import type { LorryReceipt, LrStatus } from '../rules/lorryReceipt'
import { nextLrSteps } from '../rules/lrSteps'
import { LR_STEP_WORDS } from '../rules/statusWords'
import { billToName } from './billToName'
import { CancelSheet } from './CancelSheet'
import { EwayCard } from './EwayCard'
import { LrFacts } from './LrFacts'
import { LrPapers } from './LrPapers'
import { mayLowerPaid } from './mayLowerPaid'
import { tellParty } from './lrChat'
import { MovePanel } from './MovePanel'
import { PodCard } from './PodCard'
import { useFreightBill } from './useFreightBill'

/** Whether it was done. Each step of a receipt has a key of its own. */
export type RunLr = (
  step: string,
  send: (keyed: Keyed) => Promise<LorryReceipt>,
  failed: string,
) => Promise<boolean>

/**
 * Editing is done by the parent; this screen only asks for it.
 */
interface LrDetailProps {
  id: string
  onEdit: () => void
  /** Something changed that the list beside it shows. */
  onChanged: () => void
}

/** One receipt, from its booking until the goods are there and billed. */
export function LrDetail({ id, onEdit, onChanged }: LrDetailProps) {
  const { data: lr, error, reload, setData } = useLoad(() => getLorryReceipt(id), [id])
  // The receipt is looked at before the error, so the error page comes only when there is nothing
  // to show.
  if (!lr) {
    if (!error) return <LoadingRows rows={3} />
    return <ErrorState error={error} body={errText(error)} onRetry={() => void reload()} />
  }
  // The answer to a change is already the full receipt, so it is put in place without loading
  // again.
  const changed = (after: LorryReceipt) => {
    setData(after)
    onChanged()
  }
  return <Loaded lr={lr} onEdit={onEdit} onTaken={changed} onBilled={reload} />
}

/**
 * The callbacks differ in what they know: onTaken brings the changed receipt with it, onBilled
 * brings nothing and has to fetch it.
 */
interface LoadedProps {
  lr: LorryReceipt
  onEdit: () => void
  onTaken: (after: LorryReceipt) => void
  onBilled: () => Promise<void>
}

function Loaded({ lr, onEdit, onTaken, onBilled }: LoadedProps) {
  // The receipt's id is part of the form's name, which keeps the steps of one receipt apart from
  // those of another.
  const steps = useBooking<LorryReceipt>({ form: `steps of ${lr.id}`, why: errText })
  // Covers only the WhatsApp messages; steps and bill bring their own busy.
  const [isBusy, setBusy] = useState(false)
  // The step whose panel is open, not one already taken. While it is set the step buttons are
  // hidden. Cancelling has a sheet and a flag of its own, so it is not among the values.
  const [step, setStep] = useState<'IN_TRANSIT' | 'DELIVERED' | null>(null)
  const [isCancelling, setCancelling] = useState(false)
  const openBill = useOpenBill()
  // Loading again brings the invoiceId, and with it "Open the freight bill" takes the place of
  // "Make freight bill".
  const bill = useFreightBill(() => void onBilled())
  // One permission, asked for this very receipt, decides on the step buttons and on editing, and
  // is handed to the delivery proof and the e-way card. Making a freight bill has its own,
  // bill.mayMake.
  const mayChange = useMayDo(`PATCH /consignment-notes/${lr.id}`)
  const busy = isBusy || steps.busy || bill.busy
  const { id, status, invoiceId } = lr

  /** Whether it was done; what was typed for it stays if not. */
  const run: RunLr = async (step, send, failed) => {
    // The step's name picks the way it is booked: "DELIVERED" is a key of LR_STEP_WORDS and goes
    // with asBooked, while the e-way card's "eway" goes with replaces. A new paper must therefore
    // not be named like a status.
    const after = await steps.book(send, {
      step,
      failed,
      // A step is taken once, whatever was said of it since; a paper is what was typed last.
      ...(step in LR_STEP_WORDS ? { change: asBooked } : { replaces: true }),
    })
    // The new receipt is in place before true is returned, so a caller that then closes its panel
    // does not uncover the old status.
    if (after) onTaken(after)
    return after !== null
  }
  // For IN_TRANSIT and DELIVERED, with what was typed in the panel. Cancelling does not come
  // through here, as it needs a reason and a question first.
  const move = async (to: LrStatus, said: LrMove) => {
    // The undefined is the place of the reason, which only a cancellation fills.
    const moved = await run(
      to,
      (keyed) => setLorryReceiptStatus(id, to, undefined, said, keyed),
      tr('Could not change the step'),
    )
    // After a failure the panel stays open, and what was typed in it is not lost.
    if (moved) setStep(null)
  }
  // CancelSheet has checked and trimmed the reason before this is called.
  const cancel = async (reason: string) => {
    // Asked before anything is sent. On a no the sheet stays open with its reason, and the receipt
    // is untouched.
    if (!(await mayLowerPaid(lr))) return
    // The other way round from move: a reason, and an empty object where the panel's details would
    // be.
    const cancelled = await run(
      'CANCELLED',
      (keyed) => setLorryReceiptStatus(id, 'CANCELLED', reason, {}, keyed),
      tr('Could not cancel it'),
    )
    if (cancelled) setCancelling(false)
  }
  // Serves consignee and consignor alike. The number may be missing; it is passed on as it is, and
  // tellParty has to deal with that.
  const tell = async (phone: string | null | undefined) => {
    // Set before the wait, so that a second tap cannot start the same message twice.
    setBusy(true)
    await tellParty(lr, phone)
    setBusy(false)
  }
  return (
    <>
      <LrFacts lr={lr} />
      <View style={styles.buttons}>
        {mayChange &&
          !step &&
          nextLrSteps(status, Boolean(invoiceId)).map((next, at) => (
            <Btn
              key={next}
              kind={next === 'CANCELLED' ? 'danger' : at === 0 ? 'primary' : 'ghost'}
              label={tr(LR_STEP_WORDS[next])}
              disabled={busy}
              onPress={() =>
                next === 'IN_TRANSIT' || next === 'DELIVERED' ? setStep(next) : setCancelling(true)
              }
            />
          ))}
      </View>
      {step && (
        <MovePanel
          key={step}
          lr={lr}
          step={step}
          busy={busy}
          onMove={(said) => void move(step, said)}
          onClose={() => setStep(null)}
        />
      )}
      {isCancelling && (
        <CancelSheet
          lr={lr}
          visible
          onCancel={(reason) => void cancel(reason)}
          onClose={() => setCancelling(false)}
        />
      )}
      {status === 'DELIVERED' && (
        <PodCard key={id} lr={lr} busy={busy} mayChange={mayChange} run={run} />
      )}

      {(invoiceId || (status !== 'CANCELLED' && (bill.mayMake || mayChange))) && (
        <Section>{tr('FREIGHT BILL')}</Section>
      )}
      <View style={styles.buttons}>
        {invoiceId ? (
          <Btn
            label={tr('Open the freight bill')}
            disabled={busy}
            onPress={() => openBill(invoiceId)}
          />
        ) : (
          bill.mayMake &&
          status !== 'CANCELLED' && (
            <Btn
              label={busy ? tr('Working…') : tr('Make freight bill')}
              disabled={busy}
              onPress={() => bill.ask([id], billToName(lr))}
            />
          )
        )}
        {mayChange && status !== 'CANCELLED' && (
          <Btn
            kind="ghost"
            label={tr('Change this lorry receipt')}
            disabled={busy}
            onPress={onEdit}
          />
        )}
      </View>
      {/* The server knows nothing yet of what waits on this phone. */}
      {!namesNew(id) && (
        <>
          <ToPayCard lrId={id} />

          <Section>{tr('SEND AND PRINT')}</Section>
          <View style={styles.pair}>
            <Btn
              kind="ghost"
              flex={1}
              label={tr('WhatsApp the consignee')}
              disabled={busy}
              onPress={() => void tell(lr.consigneePhone)}
            />
            <Btn
              kind="ghost"
              flex={1}
              label={tr('WhatsApp the consignor')}
              disabled={busy}
              onPress={() => void tell(lr.consignorPhone)}
            />
          </View>
          <LrPapers lr={lr} />
          <EwayCard key={`eway ${id}`} lr={lr} busy={busy} mayChange={mayChange} run={run} />
          <ClaimsCard lrId={id} />
          <HistoryButton type="consignment_note" id={id} />
        </>
      )}
    </>
  )
}

/**
 * The buttons have no direction and so stand one below the other, as is usual in React Native;
 * only the pair of WhatsApp buttons shares a row.
 */
const styles = StyleSheet.create({
  buttons: { gap: 8, marginTop: 4, marginBottom: 10 },
  pair: { flexDirection: 'row', gap: 8, marginBottom: 10 },
})
