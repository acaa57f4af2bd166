/*
 * Shows one prepared trade task and lets the user save it, decline it or go on to a form.
 * TradeCard gets its state from useTradeWork and passes that one work object to the input boxes
 * and to Ending, so an answer typed in a box decides at the next render whether Save can be
 * pressed. What was understood is printed above, and Ending below chooses between the result, the
 * declined text and the buttons. Booking happens only through work.save.
 */
import type { TradeTaskAction } from '#/assistant/rules/preparedAction'
import { taskFields, TRADE_TASKS, TRADE_VALUE_WORDS } from '#/assistant/rules/tradeTasks'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Words } from '#/ui/Words'
import { CardFoot } from '../parts/CardFoot'
import { SaveBtn } from '../parts/SaveBtn'
import { CardTitle } from '../parts/CardTitle'
import type { TradeCardProps } from '../parts/cardProps'
import { CheckInBoxes } from './CheckInBoxes'
import { LorryBoxes } from './LorryBoxes'
import { formOf, standingOf, type TradeWork, useTradeWork } from './useTradeWork'

/** Work of a trade desk: shown as it was understood, and booked where the desk itself books it. */
export function TradeCard(props: TradeCardProps) {
  // Called before the early return, because React needs the same hooks in the same order at each
  // render, also when has is false.
  const work = useTradeWork(props)
  if (!props.has) return null
  const { p, say } = props
  const { title, party } = TRADE_TASKS[p.task]
  // Of these, missing is shown only while the card is live and canSave holds, so a card that is
  // held up for another reason does not ask for answers as well.
  const { mayDo, notice, live, problem, canSave, missing } = work
  return (
    <Card gap={8}>
      <CardTitle>{tr(title)}</CardTitle>
      {p.need.length > 0 && <Words>{say}</Words>}
      {party !== null && <KV label={tr(party)} value={p.party?.name || p.spokenParty || '—'} />}
      {p.target && <KV label={tr('Record')} value={p.target.label} />}
      <Said p={p} />
      {p.task === 'lr_new' && <LorryBoxes work={work} spoken={p.values.consignee} />}
      {p.task === 'room_checkin' && <CheckInBoxes work={work} />}
      <Lines lines={p.lines ?? []} />
      {p.task === 'rental_return' && (
        <Words>
          {tr('Everything comes back in good order. Something damaged or missing? Open the form.')}
        </Words>
      )}
      {!mayDo && (
        <Words>{tr('Your login cannot do this. Ask the owner for the box under Team.')}</Words>
      )}
      {notice !== null && !props.saved && <Words>{notice}</Words>}
      {live && canSave && missing !== null && <Words>{missing}</Words>}
      {problem && (
        <Words alert tone="danger">
          {problem.text}
        </Words>
      )}
      <Ending {...props} work={work} />
    </Card>
  )
}

/** What is typed on the card itself. */
const ASKED: readonly string[] = ['consignee', 'goods']

/**
 * Prints the task's fields in the order taskFields gives them. For a lorry receipt the consignee
 * and goods are left out, because LorryBoxes shows them as boxes.
 */
function Said({ p }: { p: TradeTaskAction }) {
  // The wider type lets the values of every task be read by a field's key.
  const values: Readonly<Record<string, string | number | null | undefined>> = p.values
  return taskFields(p.task).map(({ key, label, isMoney }) => {
    const value = values[key]
    // Null, undefined and empty text are skipped, while a 0 is still shown.
    if (value == null || value === '' || (p.task === 'lr_new' && ASKED.includes(key))) return null
    // Looked up by the value and not by the field. A word found here is shown in place of the
    // plain text.
    const word = TRADE_VALUE_WORDS[value]
    // Only a number is formatted as money; a money field that holds text is shown as it stands.
    const text = isMoney && typeof value === 'number' ? formatPaise(value) : String(value)
    return <KV key={key} label={tr(label)} value={word ? tr(word) : text} />
  })
}

/**
 * Matched lines get a row each under the product's name. The position is part of the key because
 * one product may be said twice, and equal keys would confuse React.
 */
function Lines({ lines }: { lines: NonNullable<TradeTaskAction['lines']> }) {
  // Lines without a product have no row of their own. They are joined into one sentence, so '2' of
  // 'jeera' reads 'Not found: 2 jeera'.
  const unknown = lines.filter(({ match }) => !match)
  return (
    <>
      {lines.map(
        ({ match, quantity }, at) =>
          match && (
            <KV key={`${match.productId} ${at}`} label={match.name} value={quantity || '—'} />
          ),
      )}
      {unknown.length > 0 && (
        <Words>
          {trf(
            'Not found: {0}',
            unknown.map(({ quantity, spokenName }) => `${quantity} ${spokenName}`).join(', '),
          )}
        </Words>
      )}
    </>
  )
}

function Ending({ work, ...props }: TradeCardProps & { work: TradeWork }) {
  const { p, saved, declined, onDecline, onOpen } = props
  // The order of these checks matters: a saved result wins over declined, and both come before
  // live, which is false in either case and would leave the card without an ending.
  if (saved) return <Words tone="success">{standingOf(p.task, saved)}</Words>
  if (declined) return <Words>{tr('Declined. Nothing was saved.')}</Words>
  const { live, busy, isOpen, problem, canSave, missing, orderId, save } = work
  // Neither saved nor declined, but no longer open and with no press unsettled: there is nothing
  // to offer.
  if (!live) return null
  const isMandi = p.task === 'mandi_arrival'
  // An empty name becomes null, so no button offers to add a nameless party. While the party is
  // needed canSave is false, so this button and Save do not appear together.
  const newParty = p.need.includes('party') ? p.spokenParty || null : null
  const form = formOf(p, { orderId, today: todayIso() })
  // Three ways to the form: the problem can only be settled there, the table has no open order, or
  // the task is one of three that can also be filled in by hand. The last way is closed while a
  // press is unsettled, so the same work is not begun again in the form.
  const hasForm =
    problem?.needsForm === true ||
    (p.task === 'table_order' && orderId === null) ||
    (canSave && !isOpen && ['lr_new', 'room_checkin', 'rental_return'].includes(p.task))
  return (
    <CardFoot
      busy={busy}
      isOpen={isOpen}
      onDecline={onDecline}
      hint={canSave && tr('Nothing is saved until you press Save.')}
    >
      {canSave && !problem?.needsForm && (
        <SaveBtn
          flex={1}
          label={tr('Save')}
          busy={busy}
          disabled={missing !== null}
          onPress={save}
        />
      )}
      {newParty !== null && (
        <Btn
          flex={1}
          label={isMandi ? tr('Add this farmer') : tr('Add this customer')}
          disabled={busy}
          onPress={() =>
            onOpen({
              name: isMandi ? 'suppliers' : 'customers',
              startAdding: true,
              partyStart: { name: newParty, phone: '', gstin: '' },
            })
          }
        />
      )}
      {hasForm && (
        <Btn
          flex={1}
          kind="ghost"
          label={
            p.task !== 'table_order'
              ? tr('Open the form')
              : orderId === null
                ? tr('Open the tables')
                : tr('Open the table')
          }
          disabled={busy}
          onPress={() => onOpen(form)}
        />
      )}
    </CardFoot>
  )
}
