/*
 * Lets a user book a hand correction of one item's stock, in or out, as a new ledger movement.
 * Closed, it shows a button; open, it gathers direction, quantity, note and, where they apply,
 * reason, project and batch. The fields feed the checks on the submit button, which opens a
 * confirmation, and the confirmed choice runs the booking. A booking that returns a movement
 * clears and closes the form and hands the movement to the parent; one that returns none leaves
 * the form as typed, with the problem shown in it.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { qtyToMillis } from '#/billing/units'
import { ProjectCharge } from '#/desks/projects/parts/ProjectCharge'
import { getLang, tr, trc, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import type { StockBatch } from '#/sell/bill/rules/fefoPick'
import { hasExpiry } from '#/trade/rules/expiryDay'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { dateText } from '#/ui/dates'
import { Input } from '#/ui/doc/Input'
import { useBooking } from '#/ui/page/useBooking'
import { adjustStock, type StockMovement, type StockRow } from '#/masters/stock/client'
import type { StockReason } from '#/masters/stock/rules/stockReason'
import { UsedInVisits } from '#/masters/stock/parts/UsedInVisits'
import { reasonLabel, stockOutChoices } from '#/masters/stock/stockReasons'
import { quantityTyped } from '#/masters/stock/rules/quantityTyped'
import { unitSuffix } from '../rules/stockText'

interface AdjustStockProps {
  row: StockRow
  unit: string | undefined
  online: boolean
  batches: readonly StockBatch[]
  /**
   * Shows the batch chooser and holds the submit button until the chosen id is found in batches.
   * With an empty list there is nothing to choose, so nothing can be posted.
   */
  mustPickBatch: boolean
  /** What has to be known before stock is added. */
  addNote: ReactNode
  /** Whether something is typed that leaving would lose. */
  onTyped: (isTyped: boolean) => void
  /**
   * Called after a posting from this form, and also given to useBooking as onFound, so it must
   * cope with a movement that did not come straight from post.
   */
  onPosted: (movement: StockMovement) => void
}

/**
 * What one posting uses up. Direction and reason have state of their own, so resetting to this
 * leaves them as they were. The type of the typed state is taken from here too.
 */
const EMPTY = { quantity: '', note: '', batchId: '', project: '' }

/**
 * A batch without an expiry is told by its number alone, so no date is formatted for it.
 */
const batchLabel = ({ batchNo, expDate }: StockBatch): string =>
  hasExpiry(expDate) ? `${batchNo} · ${dateText(expDate, getLang(), { yy: true })}` : batchNo

/** Corrects the stock of one item by hand. */
export function AdjustStock(props: AdjustStockProps) {
  const { row, unit, online, batches, mustPickBatch, addNote, onTyped, onPosted } = props
  const [isOpen, setOpen] = useState(false)
  const [isOut, setOut] = useState(false)
  const [reason, setReason] = useState<StockReason | ''>('')
  const [{ quantity, note, batchId, project }, setTyped] = useState(EMPTY)
  // Merges into the newest state rather than the one of this render, so two changes made in one
  // event both hold and the other fields stay.
  const change = (changes: Partial<typeof EMPTY>) => setTyped((now) => ({ ...now, ...changes }))
  // The form name carries the product id, which keeps the bookings of different items apart.
  const { busy, problem, book } = useBooking<StockMovement>({
    form: `adjust ${row.productId}`,
    doing: tr('adjust stock'),
    onFound: onPosted,
    // The delta already bears its sign: "-2" with the unit PCS reads "-2 PCS".
    tell: ({ quantityDelta }) => `${quantityDelta}${unitSuffix(unit)}`,
  })
  // Counts quantity and note untrimmed, so even one space counts as typed. A project or batch
  // choice alone does not, and a closed form reports false whatever it still holds.
  const isTyped = isOpen && `${quantity}${note}` !== ''
  // Runs after the first render and whenever isTyped or onTyped changes, so the parent should pass
  // a stable function or the effect runs again with each new one.
  useEffect(() => onTyped(isTyped), [isTyped, onTyped])

  // A project can be named for stock coming in, or for stock going out with the reason
  // ISSUED_SITE. This governs both the picker and what is sent, so a project left over from
  // another reason stays out of the request.
  const isOfProject = !isOut || reason === 'ISSUED_SITE'
  const typed = quantity.trim()
  // The amount is checked without a sign; the sign is added from the direction when posting.
  const isValid = qtyToMillis(typed) !== null
  // Undefined when nothing is chosen, and also when the chosen id has dropped out of batches, so a
  // stale choice is not sent.
  const batch = batches.find((one) => one.batchId === batchId)
  const needsConnection = tr(
    'Adjusting stock needs a connection — it is never saved to send later.',
  )

  // Runs after the confirmation. Optional fields are spread in when they have a value and are
  // otherwise absent from the request, not sent blank. Stock going out names an existing batch by
  // its id; stock coming in gives the batch number and, if there is one, the expiry. The quantity
  // stays text throughout: "1.5" going out is sent as "-1.5".
  async function post(): Promise<void> {
    const movement = await book((keyed) =>
      adjustStock(
        {
          productId: row.productId,
          quantityDelta: isOut ? `-${typed}` : typed,
          notes: note.trim(),
          ...(isOut && reason && { reason }),
          ...(isOfProject && project && { contractProjectId: project }),
          ...(batch && isOut && { batchId: batch.batchId }),
          ...(batch &&
            !isOut && {
              batchNo: batch.batchNo,
              ...(batch.expDate && { expDate: batch.expDate }),
            }),
        },
        keyed,
      ),
    )
    // Without a movement the form must keep its contents, so that the user can read the problem
    // and try again.
    if (!movement) return
    setTyped(EMPTY)
    setOpen(false)
    onPosted(movement)
  }

  // Puts the whole entry into words before it is booked. In English, taking off 2 PCS of batch B7
  // for "counted shelf" reads "Remove 2 PCS from batch B7." and then "Reason: counted shelf". The
  // unit and batch parts bring their own leading space, so an absent one leaves no gap.
  const ask = () =>
    alert(
      isOut ? tr('Take stock off?') : tr('Add stock?'),
      trf(
        '{0} {1}{2}{3}.\nReason: {4}\n\nThis goes into the stock ledger and cannot be edited — only corrected by another entry.',
        isOut ? tr('Remove') : tr('Add'),
        typed,
        unitSuffix(unit),
        batch
          ? trf(' {0} batch {1}', isOut ? trc('batch', 'from') : trc('batch', 'to'), batch.batchNo)
          : '',
        note.trim(),
      ),
      [
        { text: tr('Go back'), style: 'cancel' },
        {
          text: isOut ? tr('Remove') : tr('Add'),
          style: isOut ? 'destructive' : 'default',
          // The alert does not wait for the promise, hence void; progress and problems reach the
          // user through busy and problem.
          onPress: () => void post(),
        },
      ],
    )

  // This early return has to stay below the hooks, which must run in the same order whether the
  // form is open or closed.
  if (!isOpen) {
    return (
      <View style={styles.closed}>
        <Btn
          kind="ghost"
          label={tr('Adjust stock')}
          disabled={!online}
          onPress={() => setOpen(true)}
        />
        {!online && <Foot whole>{needsConnection}</Foot>}
      </View>
    )
  }
  return (
    <Card style={styles.card}>
      <Label>{tr('ADJUST STOCK')}</Label>
      <Chips
        label={tr('ADJUST STOCK')}
        items={[
          { key: 'in', label: tr('+ Add') },
          { key: 'out', label: tr('− Remove') },
        ]}
        value={isOut ? 'out' : 'in'}
        onChange={(direction) => {
          setOut(direction === 'out')
          // The picker means "issued to" one way and "back from" the other, so a project chosen
          // for one direction must not carry over.
          change({ project: '' })
        }}
        style={styles.chips}
      />
      {!isOut && addNote}
      <Input
        placeholder={trf('How many{0}', unitSuffix(unit))}
        keyboardType="decimal-pad"
        value={quantity}
        onChangeText={(text) => change({ quantity: quantityTyped(text) })}
      />
      {typed !== '' && !isValid && (
        <Words tone="danger">
          {tr('A quantity above zero, like 2 or 1.5 — up to 3 decimals.')}
        </Words>
      )}
      {isOut && (
        <Chips<StockReason | ''>
          label={tr('Reason')}
          items={stockOutChoices().map((key) => ({ key, label: reasonLabel(key) }))}
          value={reason}
          onChange={(next) => {
            setReason(next)
            // Fills the note from the reason while the note is blank, which also meets the rule
            // that a note is required. Words already there are kept.
            if (!note.trim()) change({ note: reasonLabel(next) })
          }}
          style={styles.chips}
        />
      )}
      {isOut && <UsedInVisits />}
      {isOfProject && (
        <ProjectCharge
          value={project}
          onChange={(next) => change({ project: next })}
          label={isOut ? tr('Issued to project / site') : tr('Back from project / site')}
          isBack={!isOut}
        />
      )}
      <Input
        placeholder={tr('Why? (required) e.g. counted shelf, 2 damaged')}
        autoCapitalize="sentences"
        maxLength={500}
        value={note}
        onChangeText={(text) => change({ note: text })}
      />
      {mustPickBatch && (
        <>
          <Label>{tr('WHICH BATCH')}</Label>
          {batches.length > 0 ? (
            <Chips
              label={tr('WHICH BATCH')}
              items={batches.map((one) => ({ key: one.batchId, label: batchLabel(one) }))}
              value={batchId}
              onChange={(next) => change({ batchId: next })}
              style={styles.chips}
            />
          ) : (
            <Words>
              {tr(
                'This item is tracked by batch and has none on record. A new batch comes in on a purchase bill.',
              )}
            </Words>
          )}
        </>
      )}
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
      <View style={styles.buttons}>
        <Btn
          kind={isOut ? 'danger' : 'primary'}
          label={isOut ? tr('Remove…') : tr('Add…')}
          disabled={!online || !isValid || !note.trim() || (mustPickBatch && !batch)}
          busy={busy}
          onPress={ask}
          style={styles.button}
        />
        <Btn
          kind="ghost"
          label={tr('Cancel')}
          disabled={busy}
          onPress={() => setOpen(false)}
          style={styles.button}
        />
      </View>
      <Words tone="quiet">{needsConnection}</Words>
    </Card>
  )
}

const styles = StyleSheet.create({
  closed: { marginTop: 10 },
  card: { marginTop: 10, gap: 10 },
  chips: { marginBottom: 0 },
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
})
