/*
 * Shows one approval memo as an entry with its pieces, a printed slip and, while it is open, the
 * ways to settle or cancel it. The memo comes in from outside and is not copied into state; the
 * only state here is the bill number typed for a single piece. The right to write and the status
 * of the memo are joined into one flag, which is passed down to the lines. Each line then sends
 * its own settlement, and the whole memo can be cancelled only as long as no piece has been
 * settled.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Entry } from '#/desks/kit/Entry'
import { tr, trc, trf } from '#/i18n/tr'
import { BtnRow } from '#/ui/doc/BtnRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { Body } from '#/ui/page/Body'
import { PrintSlip } from '#/desks/jewellery/slips/PrintSlip'
import { cancelMemo, type Memo, type MemoLine, settleMemoPiece } from '../client'

/**
 * Overdue is tested before the status, so an open memo past its day reads 'Overdue' and not 'Out
 * on approval'.
 */
function statusText({ status, overdue }: Memo): string {
  if (overdue) return tr('Overdue')
  if (status === 'OPEN') return tr('Out on approval')
  return status === 'CLOSED' ? tr('Settled') : tr('Cancelled')
}

/**
 * Parts that do not apply become false or empty and are filtered out before joining. An open memo
 * with 2 out, 1 returned, 0 billed and no due day reads '2 out · 1 returned · 0 billed · 12.500 g
 * out' for an outGrams of 12.500; once closed, it keeps only the counts.
 */
function summaryText({ counts, status, outGrams, dueOn }: Memo): string {
  const parts = [
    trf('{0} out · {1} returned · {2} billed', counts.out, counts.returned, counts.billed),
    status === 'OPEN' && trf('{0} g out', outGrams),
    dueOn && trf('memo|due {0}', fmtDay(dueOn)),
  ]
  return parts.filter(Boolean).join(' · ')
}

/** One hand-over, piece by piece. */
export function MemoCard({ memo, mayWrite }: { memo: Memo; mayWrite: boolean }) {
  const { id, number, partyName, lines, counts, status } = memo
  // Holds more than the status: it is also false for a user who may not write. Settling, the hint
  // about tags and cancelling depend on it, while printing is open to every reader of the card.
  // Cancelling also needs out to equal total: with 1 of 3 pieces returned, 2 is not 3 and the
  // button is gone.
  const isOpen = mayWrite && status === 'OPEN'
  return (
    <Entry
      item={memo}
      name={`${number} · ${partyName}`}
      what={statusText(memo)}
      label={tr('Pieces')}
      form={
        <View style={{ gap: 8 }}>
          {lines.map((line) => (
            <Line key={line.id} memoId={id} line={line} maySettle={isOpen} />
          ))}
          {isOpen && lines.some(({ tagId, status: is }) => tagId !== null && is === 'OUT') && (
            <Body dim>
              {tr(
                'A piece with a tag is marked billed only once an issued bill carries its tag number.',
              )}
            </Body>
          )}
          <PrintSlip
            label={tr('Print memo')}
            title={tr('Approval memo')}
            number={number}
            sections={() => sectionsOf(memo)}
            signatures={[tr('Given by'), tr('Received by')]}
            footer={[
              tr('These pieces are on approval and remain the property of the shop until billed.'),
            ]}
          />
          {isOpen && counts.out === counts.total && (
            <CancelWithReason
              label={tr('Cancel memo')}
              question={tr('Why is the memo cancelled?')}
              least={3}
              most={240}
              sends={`POST /jewellery/memos/${id}/cancel`}
              doing={tr('send pieces on approval')}
              send={(reason, keyed) => cancelMemo(id, reason, keyed)}
            />
          )}
        </View>
      }
    >
      <Body dim>{summaryText(memo)}</Body>
    </Entry>
  )
}

/**
 * Builds the printed slip from the memo as it stands: first the label and value pairs, then a
 * table of the pieces. Only lines that are still OUT are printed, so a slip printed after a return
 * lists what the customer still has. A missing purity or HUID becomes an empty cell, which keeps
 * four cells in every row under the four headings.
 */
function sectionsOf({ partyName, sentOn, dueOn, notes, counts, outGrams, lines }: Memo) {
  return [
    {
      kv: [
        [tr('Customer'), partyName],
        [tr('Sent on'), fmtDay(sentOn)],
        [tr('Due back by'), fmtDay(dueOn)],
        [tr('Pieces out'), String(counts.out)],
        [tr('Weight out (g)'), outGrams],
        ...(notes ? [[tr('Note'), notes] as const] : []),
      ] as const,
    },
    {
      head: [tr('Piece'), tr('Purity'), tr('Net grams'), tr('HUID')],
      rows: lines
        .filter(({ status }) => status === 'OUT')
        .map((line) => [line.description, line.purity ?? '', line.netGrams, line.huid ?? '']),
    },
  ]
}

interface LineProps {
  memoId: string
  line: MemoLine
  /**
   * True only for an open memo and a user who may write. The line must also be OUT before its
   * buttons appear.
   */
  maySettle: boolean
}

function Line({ memoId, line, maySettle }: LineProps) {
  const { id, description, purity, netGrams, status, tagId, invoiceNumber, settledOn } = line
  // Used only for a piece without a tag. A tagged piece shows no box, and its request carries no
  // invoiceNumber.
  const [bill, setBill] = useState('')
  // Both buttons post to this one path; the outcome in the body tells them apart.
  const sends = `POST /jewellery/memos/${memoId}/lines/${id}/settle` as const
  // Built for every line but shown only when the status is not OUT, which is why anything other
  // than RETURNED may read as billed here. A returned piece without a bill shows just 'Returned'
  // and its day.
  const settled = [
    status === 'RETURNED' ? tr('Returned') : trc('sale', 'Billed'),
    invoiceNumber,
    settledOn && fmtDay(settledOn),
  ]
  // An OUT line that may not be settled shows only its description and weight. For an untagged
  // piece, 'Billed' stays disabled until a bill number is typed, whereas 'Came back' needs no
  // input.
  return (
    <View style={{ gap: 4 }}>
      <KV
        label={purity ? `${description} (${purity})` : description}
        value={trf('{0} g', netGrams)}
      />
      {status !== 'OUT' && <Body dim>{settled.filter(Boolean).join(' · ')}</Body>}
      {status === 'OUT' && maySettle && (
        <>
          {tagId === null && (
            <Input
              placeholder={tr('Bill no.')}
              aria-label={trf('Bill no. of {0}', description)}
              autoCapitalize="characters"
              value={bill}
              onChangeText={setBill}
            />
          )}
          <BtnRow>
            <DeedButton
              label={tr('Came back')}
              sends={sends}
              doing={tr('send pieces on approval')}
              send={(keyed) => settleMemoPiece(memoId, id, { outcome: 'RETURNED' }, keyed)}
              onSaved={stayOpen}
            />
            <DeedButton
              kind="primary"
              label={trc('sale', 'Billed')}
              disabled={tagId === null && bill.trim() === ''}
              sends={sends}
              doing={tr('send pieces on approval')}
              send={(keyed) =>
                settleMemoPiece(
                  memoId,
                  id,
                  { outcome: 'BILLED', ...(tagId === null && { invoiceNumber: bill.trim() }) },
                  keyed,
                )
              }
              onSaved={stayOpen}
            />
          </BtnRow>
        </>
      )}
    </View>
  )
}

/** The next piece of the memo is settled there, too. */
const stayOpen = (): void => undefined
