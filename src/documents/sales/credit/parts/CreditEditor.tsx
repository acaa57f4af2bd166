/*
 * Lets the user say how much of each line of a bill is returned, then saves that as a new draft or
 * over an existing credit note. The rows start from the bill, the existing note and any values
 * handed in, and stay in the same order as the bill's lines, because the two are paired by
 * position. `save` checks the rows, the serials and the reason before anything is sent. A
 * jewellery return may instead be valued as an exchange, and then `ExchangeCard` takes the place
 * of the reason and the save button.
 */
import { useState } from 'react'
import { useAsksWhy } from '#/auth/parts/useAsksWhy'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { indiaDay } from '#/billing/indiaDay'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { useSections } from '#/trade/useSections'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { buildCreditLines, type CreditLineRow } from '#/documents/rules/creditLine'
import { Section } from '#/ui/doc/Section'
import { useBooking } from '#/ui/page/useBooking'
import { createCreditNote, type CreditNote, updateCreditNote } from '#/documents/sales/client'
import type { BillToReturn } from '#/documents/sales/notes/client'
import {
  type ChosenPieces,
  creditRows,
  needsPieces,
  piecesComplete,
  piecesToChoose,
} from '../rules/creditRows'
import { isMandiBill } from '../rules/mandi'
import { CreditRow } from './CreditRow'
import { DeadlineNote } from './DeadlineNote'
import { ExchangeCard, type Valuation, ValuationChips } from './ExchangeCard'
import type { Exchange } from './CreditForm'
import { tellSavedElsewhere } from '#/documents/sales/parts/savedElsewhere'
import { stateWord } from '../rules/noteTag'
import { ReasonField } from './ReasonField'
import { useMandiCharges } from './useMandiCharges'

interface CreditEditorProps {
  bill: BillToReturn
  existing: CreditNote | undefined
  returnStart: Readonly<Record<string, unknown>> | undefined
  online: boolean
  reason: string
  onReason: (reason: string) => void
  onTyped: () => void
  onBusy: (isBusy: boolean) => void
  onSaved: (note: CreditNote) => void
  /**
   * Undefined where no exchange can follow; the choice of valuation is then not offered, even to a
   * jeweller.
   */
  onExchange: ((exchange: Exchange) => void) | undefined
}

/** The words of a return differ: nobody brings back a dish, or a farmer's onions. */
function wordsFor(isMandi: boolean, isRestaurant: boolean) {
  // The bill's origin is asked before the trade, so a mandi bill gets these words whatever trade
  // the shop has.
  if (isMandi) {
    return {
      heading: tr('WHAT THE BUYER IS CREDITED FOR'),
      hint: tr(
        'Enter the quantity to credit. The commission and market fee follow the produce you credit; you can change them.',
      ),
      asks: tr('Qty credited'),
    }
  }
  return isRestaurant
    ? {
        heading: tr('WHAT IS BEING REFUNDED'),
        hint: tr(
          'Enter how many of each dish are refunded. The service charge cannot be refunded on its own.',
        ),
        asks: tr('Qty refunded'),
      }
    : {
        heading: tr('WHAT CAME BACK'),
        hint: tr('Enter how many came back. Leave an item blank if none did.'),
        asks: tr('Qty returned'),
      }
}

/** The lines of one bill, and how much of each comes back. */
export function CreditEditor(props: CreditEditorProps) {
  const { bill, existing, returnStart, online, reason, onReason, onTyped, onBusy } = props
  const { onSaved, onExchange } = props
  const { ready, trade } = useTradeView()
  // Sections that are not there yet count as not textile.
  const isTextile = useSections()?.includes('textile') ?? false
  const isMandi = isMandiBill(bill.origin)
  // The last rupees of a khata are often let go. A farmer would bear what is let go of his produce.
  const isOwed = !isMandi && (bill.balanceDuePaise ?? 0) > 0
  // A note that already credits money without goods keeps that choice when it is edited, even if
  // the bill has since been paid and `isOwed` is false. Without this the user could not change the
  // amount.
  const hadMoneyOff = existing?.lines.some(({ quantity }) => Number(quantity) === 0) ?? false
  // Built once, when the editor opens. A later change of `bill` or `existing` does not reset the
  // rows, so nothing typed is lost, but a different bill needs a freshly mounted editor.
  const [rows, setRows] = useState<readonly CreditLineRow[]>(() =>
    creditRows(bill.lines, existing, returnStart),
  )
  // Kept as it was at opening. If a newer `existing` arrives while the user types, the save still
  // names the version the form was filled from, and a change made elsewhere is not taken for one
  // the user has seen.
  const [began] = useState(existing?.updatedAt)
  // Keyed by the id of the bill line. A line without an entry has no pieces chosen.
  const [chosen, setChosen] = useState<ChosenPieces>({})
  const [valuation, setValuation] = useState<Valuation>('SOLD')
  const noteTyped = useMandiCharges({ bill, rows, setRows })
  // Named after the note when editing and after the bill when new, so a new return and an edit of
  // a saved note are booked under different names.
  const booking = useBooking<CreditNote>({
    form: existing ? `credit note ${existing.id}` : `return of bill ${bill.id}`,
    doing: tr('save this return'),
    tell: ({ reason: given }) => given,
    onFound: onSaved,
  })
  const { busy } = booking
  const asksWhy = useAsksWhy()

  // Stands below the hooks on purpose: React needs them called in the same order on each render,
  // so this early return must not move above them.
  if (bill.status !== 'ISSUED') {
    return (
      <Note>
        {trf('Only an issued bill can take a return. This one is {0}.', stateWord(bill.status))}
      </Note>
    )
  }
  const isRestaurant = trade === 'restaurant'
  const words = wordsFor(isMandi, isRestaurant)
  // Pairs each row with the bill line at the same position, and drops a row that has none. In a
  // restaurant the charge is hidden too: two dishes and a service charge give two rows on screen.
  // The hidden row stays in `rows`, so `save` still passes it to `buildCreditLines`.
  const shown = rows.flatMap((row, at) => {
    const line = bill.lines[at]
    return line && !(isRestaurant && line.isCharge) ? { row, line } : []
  })
  // For new returns alone: a note that is already saved has its value and is edited as an ordinary
  // return.
  const mayExchange = !existing && ready && trade === 'jewellery' && onExchange !== undefined
  const isExchange = mayExchange && valuation === 'RATE'

  // Each failed check tells the user and returns before the busy state is set, so the form stays
  // open for correction. `isOver` is true when the user has chosen to save over a version written
  // elsewhere; the save then goes out without `began`.
  async function save(isOver = false): Promise<void> {
    const built = buildCreditLines(rows)
    if (!built.ok) return alert(tr('Check the return'), built.error)
    if (!piecesComplete(rows, bill.lines, chosen)) {
      return alert(
        tr('Check the return'),
        tr('Choose which pieces are coming back — one serial for each.'),
      )
    }
    if (!reason.trim()) {
      return alert(tr('Add a reason'), tr('Say why the goods came back — it prints on the note.'))
    }
    // Serials are added to a line if its row still needs them. Pieces that stay in `chosen` from
    // an earlier quantity are otherwise left behind and not sent.
    const lines = built.value.map((line) => {
      const one = shown.find(({ row }) => row.originalInvoiceLineId === line.originalInvoiceLineId)
      const serialNumbers = one && needsPieces(one.row, one.line) ? chosen[one.line.id] : undefined
      return serialNumbers ? { ...line, serialNumbers } : line
    })
    const content = { reason: reason.trim(), lines }
    // Tells the parent before the request goes out, and is undone below once `book` has answered,
    // whether or not a note came back.
    onBusy(true)
    const note = await booking.book(
      (keyed) =>
        existing
          ? updateCreditNote(existing.id, content, isOver ? undefined : began, keyed)
          : createCreditNote({ originalInvoiceId: bill.id, ...content }, keyed),
      existing
        ? {
            replaces: true,
            // If `tellSavedElsewhere` takes the error as its own, the plain message is skipped so
            // that the user is not told twice. Its callback runs `save` again with `isOver` true,
            // which checks the form afresh and then lets this save win.
            failed: (why, error) =>
              tellSavedElsewhere(error, () => void save(true)) ||
              alert(tr('Could not save it'), why),
          }
        : {},
    )
    onBusy(false)
    if (note) onSaved(note)
  }
  return (
    <>
      <DeadlineNote invoiceDate={bill.invoiceDate} day={indiaDay(Date.now())} />
      {mayExchange && <ValuationChips value={valuation} onChange={setValuation} />}
      <Section>{words.heading}</Section>
      <Card gap={4}>
        <Words>{words.hint}</Words>
        {shown.map(({ row, line }, at) => (
          <CreditRow
            key={line.id}
            row={row}
            line={line}
            first={at === 0}
            disabled={busy}
            asks={words.asks}
            hasMoneyOff={isTextile || isOwed || hadMoneyOff}
            pieces={piecesToChoose(line, existing)}
            chosen={chosen[line.id] ?? []}
            onChange={(next) => {
              onTyped()
              // `row` is still the one from this render, so this compares the new quantity with
              // the one shown before. Typing an amount alone does not mark the quantity as typed.
              if (next.qty !== row.qty) noteTyped(line.id)
              // Works on the latest rows and not on those of this render, because
              // `useMandiCharges` also holds `setRows` and may have changed them. It replaces one
              // row in place, which keeps the order that the pairing with the bill's lines depends
              // on.
              setRows((now) =>
                now.map((one) =>
                  one.originalInvoiceLineId === line.id ? { ...one, ...next } : one,
                ),
              )
            }}
            onChoose={(pieces) => setChosen((now) => ({ ...now, [line.id]: pieces }))}
          />
        ))}
      </Card>
      {!isExchange && <ReasonField value={reason} onChange={onReason} disabled={busy} />}
      {existing?.status === 'ISSUED' && (
        <Note>
          {tr(
            asksWhy
              ? "The number and date of issue stay. You will be asked why, and the change is kept in the note's history."
              : "The number and date of issue stay, and the change is kept in the note's history.",
          )}
        </Note>
      )}
      {booking.problem !== '' && (
        <Words tone="danger" alert>
          {booking.problem}
        </Words>
      )}
      {isExchange && onExchange ? (
        <ExchangeCard bill={bill} rows={rows} disabled={busy} onExchange={onExchange} />
      ) : (
        <BtnRow>
          <Btn
            flex={1}
            label={busy ? tr('Saving…') : existing ? tr('Save changes') : tr('Create draft')}
            disabled={busy || !online}
            onPress={() => void save()}
          />
        </BtnRow>
      )}
      <View style={styles.foot}>
        <Words tone="quiet">
          {tr(
            "The value and GST of the return come from the bill's own lines, worked out by the server and shown on the draft before you issue it.",
          )}
        </Words>
      </View>
    </>
  )
}

const styles = StyleSheet.create({ foot: { marginTop: 10 } })
