/*
 * Shows one recorded move with its day, kind, bill, note and deposit. While the move stands it can
 * also offer the way to its receipt, show the server's review and be voided with a reason. A
 * voided move loses these three and keeps its plain facts.
 */
import { formatPaise } from '#/billing/units'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { Entry } from '#/desks/kit/Entry'
import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { Btn } from '#/ui/doc/Btn'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { useWay } from '#/ui/page/ways'
import { Words } from '#/ui/Words'
import { voidEmptiesMove } from '../client'
import { type EmptiesMove, KEEP_AS, MOVE_KINDS } from '../rules/move'

/**
 * A key that the list does not know is shown as it is, so a kind this app has no words for still
 * leaves a readable row.
 */
const wordOf = (words: readonly (readonly [string, string])[], key: string): string =>
  tr(words.find(([one]) => one === key)?.[1] ?? key)

export function MoveRow({ move }: { move: EmptiesMove }) {
  const {
    id,
    contactName,
    containerName,
    kind,
    keepAs,
    billRef,
    qty,
    depositPaise,
    note,
    voidedAt,
    paymentId,
  } = move
  // Called for moves without a payment, too, since a hook has to run on each render. The button
  // below checks for the payment id itself.
  const toPayment = useWay({ name: 'paymentInbox', ...(paymentId && { paymentId }) })
  // A count of 0 is a move of the deposit alone, as RestMove sends it. It reads "Deposit" instead
  // of "× 0", and its kind becomes "Kept for damage" or "Given back", as the usual words speak of
  // containers.
  return (
    <Entry
      item={move}
      name={dotted([contactName, containerName])}
      what={qty > 0 ? `× ${qty}` : tr('Deposit')}
    >
      <Words tone="quiet">
        {dotted([
          fmtDay(move.onDate),
          ...(qty > 0
            ? [wordOf(MOVE_KINDS, kind), keepAs && wordOf(KEEP_AS, keepAs)]
            : [kind === 'KEEP' ? tr('Kept for damage') : tr('Given back')]),
          billRef && trf('bill {0}', billRef),
          note,
        ])}
      </Words>
      {depositPaise > 0 && <KV label={tr('Deposit')} value={formatPaise(depositPaise)} />}
      {!voidedAt && paymentId && toPayment && (
        <Btn kind="ghost" label={tr('Receipt')} onPress={toPayment} />
      )}
      {!voidedAt && move.review && <Note>{serverSentence(move.review, tr, trf)}</Note>}
      {!voidedAt && (
        <CancelWithReason
          label={tr('Void')}
          question={tr('Why is this entry wrong?')}
          least={3}
          most={120}
          sends={`POST /empties/moves/${id}/void`}
          doing={tr('record containers')}
          send={(reason, keyed) => voidEmptiesMove(id, reason, keyed)}
        />
      )}
    </Entry>
  )
}
