/*
 * Shows a return against one bill, lets the user correct the quantities and the reason, and books
 * it in two steps. The hook turns the kept inputs into request lines, works out what is still
 * missing, and gives the card its save, issue and form actions. Saving comes first and makes a
 * draft without number or total; issuing then works on that draft's id and version and brings back
 * both. The shared money state decides whether the inputs can still be edited.
 */
import { formatPaise, qtyToMillis } from '#/billing/units'
import type { PreparedOf } from '#/assistant/rules/preparedAction'
import { tr, trf } from '#/i18n/tr'
import { labelOf } from '#/trade/rules/triLabel'
import { profileFor } from '#/trade/rules/profileFor'
import { currentSections } from '#/trade/useSections'
import { currentTrade } from '#/trade/useTrade'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { Words } from '#/ui/Words'
import type { MoneyCardProps } from '../parts/cardProps'
import { useKept } from '../parts/useKept'
import { Ending } from './parts/Ending'
import { Labelled } from '../parts/Labelled'
import { cardOfflineWord } from './rules/cardOfflineWord'
import { issueReturn, saveReturn } from './saves/saveDocs'
import { useMoneySave } from './useMoneySave'

type ReturnAction = PreparedOf<'credit_note'>

interface ReturnCardProps extends MoneyCardProps {
  p: ReturnAction
}

/** The usual reason of the trade, to begin with. */
const usualReason = (): string => {
  // A trade without return reasons gives an empty text, so the card then asks for a reason before
  // it can be saved. The 'en' label is taken whatever language the card is shown in.
  const [first] = profileFor(currentTrade(), currentSections()).returnReasons
  return first ? labelOf(first, 'en') : ''
}

/**
 * Keyed by the bill's line id, not by position. Spoken lines without a match get no entry, and
 * when two lines match the same bill line the later quantity stands: L1 with '2' and then L1 with
 * '3' gives { L1: '3' }.
 */
const startQuantities = ({ lines }: ReturnAction): Readonly<Record<string, string>> =>
  Object.fromEntries(
    lines.flatMap(({ match, quantity }) => (match ? [[match.invoiceLineId, quantity]] : [])),
  )

function useReturnCard(props: ReturnCardProps) {
  const { p, onOpenForm } = props
  const [quantities, setQuantities] = useKept('quantities', () => startQuantities(p))
  const [reason, setReason] = useKept('reason', usualReason)
  const { invoice } = p
  // The text carries the invoice id, so returns against different bills are told apart.
  const money = useMoneySave(props, `guide credit_note ${invoice?.id ?? ''}`)

  const matched = p.lines.flatMap(({ match }) => (match ? [match.invoiceLineId] : []))
  // The Set keeps a bill line from being sent twice when several spoken lines match it. An emptied
  // field leaves its line out instead of sending a blank: ids L1, L1, L2 with quantities ' 3 ' and
  // '' give one line, L1 with '3'.
  const lines = [...new Set(matched)].flatMap((originalInvoiceLineId) => {
    const quantity = quantities[originalInvoiceLineId]?.trim()
    return quantity ? [{ originalInvoiceLineId, quantity }] : []
  })
  // The length check is needed because every() is true for an empty list, which would let a return
  // without lines through. One unreadable quantity holds back the whole return.
  const isCounted =
    lines.length > 0 && lines.every(({ quantity }) => qtyToMillis(quantity) !== null)
  // One problem is named at a time, quantities before the reason; null means that nothing is
  // missing.
  const problem = !isCounted
    ? tr('Type how many came back.')
    : reason.trim()
      ? null
      : tr('Type the reason.')

  // While offline the notice is the offline wording instead of the input problem, so it is never
  // null on account of complete inputs alone.
  return {
    money,
    quantities,
    // Updates from the latest map, so that quick edits to two lines don't overwrite each other.
    setQuantity: (lineId: string, text: string) =>
      setQuantities((now) => ({ ...now, [lineId]: text })),
    reason,
    setReason,
    notice: money.online ? problem : cardOfflineWord(p.action),
    save: () =>
      void money.book(async (context) => {
        // Sends the lines worked out above, already trimmed and without duplicates, while the
        // reason goes as it was typed. The result is marked as a draft, which makes the ending
        // offer the issue step, and updatedAt is handed back as its version.
        const asked = { invoiceId: invoice?.id ?? '', reason, lines }
        const { id, updatedAt } = await saveReturn(asked, context)
        return {
          name: invoice?.number ?? '',
          made: { kind: 'credit_note', id, number: null, totalPaise: null, draft: true },
          version: updatedAt,
        }
      }),
    issue: () =>
      money.issue(async (id, version, keyed) => {
        // The default turns a missing number into null, the same "no number" value that the draft
        // carries.
        const { creditNoteNumber = null, totalPaise } = await issueReturn(id, version, keyed)
        return { number: creditNoteNumber, totalPaise }
      }),
    // Takes the edits along to the form. A field the user emptied stays empty, because ?? falls
    // back to the spoken quantity only for null or undefined, as with a line that has no match.
    openForm: () =>
      onOpenForm({
        ...p,
        reason,
        lines: p.lines.map((line) => ({
          ...line,
          quantity: (line.match && quantities[line.match.invoiceLineId]) ?? line.quantity,
        })),
      }),
  }
}

/** Goods of a bill that come back. */
export function ReturnCard(props: ReturnCardProps) {
  const { p, declined, onDecline, onOpenDoc } = props
  const card = useReturnCard(props)
  const { money, quantities } = card
  // Undefined until something is booked. A draft has a null total, so the total row below appears
  // only once the credit note is issued.
  const made = money.done?.made
  // Uses || so that an empty name on the bill also falls back to the party's name. If neither
  // exists, the filter in the heading drops it and no stray separator is left.
  const party = p.invoice?.partyName || p.party?.name
  return (
    <Card gap={10}>
      <KV label={tr('Bill')} value={[p.invoice?.number, party].filter(Boolean).join(' · ')} />
      {p.lines.map(({ match, spokenName }, at) =>
        match ? (
          <Labelled
            key={match.invoiceLineId}
            label={`${match.name} · ${trf('billed {0}', match.billedQuantity)}`}
          >
            <Input
              placeholder={tr('Quantity coming back')}
              keyboardType="decimal-pad"
              value={quantities[match.invoiceLineId] ?? ''}
              onChangeText={(text) => card.setQuantity(match.invoiceLineId, text)}
              editable={money.live}
            />
          </Labelled>
        ) : (
          // The same words may have been said twice.
          <Words key={`${at} ${spokenName}`}>{trf('"{0}" is not on this bill.', spokenName)}</Words>
        ),
      )}
      <Input
        placeholder={tr('Reason')}
        value={card.reason}
        onChangeText={card.setReason}
        editable={money.live}
      />
      {made && !made.draft && made.totalPaise !== null && (
        <KV strong label={tr('Credit note total')} value={formatPaise(made.totalPaise)} />
      )}
      <Ending
        money={money}
        notice={card.notice}
        declined={declined}
        saveLabel={tr('Save return')}
        onSave={card.save}
        issue={{
          label: tr('Issue credit note'),
          say: tr('Saved as a draft. Press Issue credit note to give it its number.'),
          press: card.issue,
        }}
        onDecline={onDecline}
        formLabel={tr('Open the form')}
        onOpenForm={card.openForm}
        onOpenDoc={onOpenDoc}
        tell={({ number }) => trf('Credit note {0} is issued.', number ?? '')}
      />
    </Card>
  )
}
