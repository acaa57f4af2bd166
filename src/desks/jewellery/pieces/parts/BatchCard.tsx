/*
 * Draws one hallmark batch and takes down what the centre made of its pieces. The card shows a
 * summary, and its form lists the pieces; what is chosen there is kept by piece id and turned into
 * results on each render. Those results decide whether saving is possible, whether this is the
 * last return and so whether the centre's payment is asked for. Part of a batch can be saved, and
 * the rest later. Choices can be made only by someone who may write, and only while the batch is
 * SENT.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Entry } from '#/desks/kit/Entry'
import { tr, trc, trf } from '#/i18n/tr'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { Body } from '#/ui/page/Body'
import { useHeld } from '#/ui/page/leaving'
import { useTheme } from '#/ui/theme/theme'
import { PrintSlip } from '#/desks/jewellery/slips/PrintSlip'
import { cancelHallmark, type HallmarkBatch, type HallmarkResult, receiveHallmark } from '../client'

type Piece = HallmarkBatch['pieces'][number]

/**
 * A function, so that the words are looked up at each render and not once when the module loads.
 */
const STATUS = (status: HallmarkBatch['status']): string =>
  ({ SENT: tr('At the centre'), RECEIVED: tr('Back'), CANCELLED: tr('Cancelled') })[status]

/**
 * With 5 pieces, 2 pending, 2 passed and 1 rejected it reads "5 pieces · 2 waiting · 2 hallmarked
 * · 1 rejected". A charge of zero gives `false`, which the filter drops.
 */
function summaryText({ counts, chargePaise }: HallmarkBatch): string {
  const { total, pending, passed, rejected } = counts
  const parts = [
    trf('{0} pieces', total),
    trf('{0} waiting · {1} hallmarked · {2} rejected', pending, passed, rejected),
    chargePaise > 0 && trf('centre charge {0}', formatPaise(chargePaise)),
  ]
  return parts.filter(Boolean).join(' · ')
}

/** Pieces that went to the centre together. */
export function BatchCard({ batch, mayWrite }: { batch: HallmarkBatch; mayWrite: boolean }) {
  const { number, centre, status } = batch
  return (
    <Entry
      item={batch}
      name={`${number} · ${centre}`}
      what={STATUS(status)}
      label={tr('Pieces')}
      form={<Pieces batch={batch} mayWrite={mayWrite && status === 'SENT'} />}
    >
      <Body dim>{summaryText(batch)}</Body>
    </Entry>
  )
}

/** What was chosen and typed for a piece that waits. Both texts stay while another outcome is chosen. */
interface Typed {
  outcome: '' | 'PASSED' | 'REJECTED'
  huid: string
  reason: string
}

/**
 * Stands in for pieces not yet touched, so `typed` needs no entry for each piece at the start.
 */
const NOTHING: Typed = { outcome: '', huid: '', reason: '' }

/**
 * Only the text that belongs to the chosen outcome is sent: a HUID typed before switching to
 * REJECTED stays in the box's state but not in the result. Null means still waiting.
 */
function resultOf(pieceId: string, { outcome, huid, reason }: Typed): HallmarkResult | null {
  if (outcome === 'PASSED') return { pieceId, outcome, huid: huid.trim() }
  return outcome === 'REJECTED' ? { pieceId, outcome, rejectReason: reason.trim() } : null
}

/**
 * The texts are trimmed by then, so a reason of spaces alone counts as empty.
 */
const isFilled = (result: HallmarkResult): boolean =>
  (result.outcome === 'PASSED' ? result.huid : result.rejectReason) !== ''

function Pieces({ batch, mayWrite }: { batch: HallmarkBatch; mayWrite: boolean }) {
  const { id, number, pieces, counts, chargePaise } = batch
  const [chargeMode, setChargeMode] = useState<'CASH' | 'UPI' | 'BANK'>('CASH')
  // Keyed by piece id, and a piece's entry stays when it goes back to waiting.
  const [typed, setTyped] = useState<Readonly<Record<string, Typed>>>({})
  // Pieces the server has already settled, and those left waiting, give an empty list and vanish.
  // Of 5 pieces with 1 settled and 3 chosen, 3 results remain.
  const results = pieces.flatMap(
    (piece) =>
      (piece.outcome === 'PENDING' && resultOf(piece.id, typed[piece.id] ?? NOTHING)) || [],
  )
  // True when the choices cover every piece still pending: 3 results with 3 pending, even if the
  // batch had 10. It opens the payment choice, adds `chargeMode` to the request and closes the
  // form after saving. The first test keeps a batch with nothing pending from counting as last.
  const isLast = results.length > 0 && results.length === counts.pending
  // Chosen results are reported as typed work that is not saved yet; with none there is nothing to
  // hold.
  useHeld(results.length > 0 ? 'typed' : null)
  const doing = tr('send pieces for hallmarking')
  return (
    <View style={{ gap: 8 }}>
      {pieces.map((piece) => (
        <PieceRow
          key={piece.id}
          piece={piece}
          typed={typed[piece.id] ?? NOTHING}
          onType={
            mayWrite && piece.outcome === 'PENDING'
              ? (next) => setTyped((all) => ({ ...all, [piece.id]: next }))
              : undefined
          }
        />
      ))}
      <PrintSlip
        label={tr('Print list')}
        title={tr('Sent for hallmarking')}
        number={number}
        sections={() => sectionsOf(batch)}
        signatures={[tr('Given by'), tr('Centre')]}
      />
      {mayWrite && isLast && chargePaise > 0 && (
        <>
          <Body dim>{trf('The centre is paid {0} now, by', formatPaise(chargePaise))}</Body>
          <Chips
            options={[
              ['CASH', tr('Cash')],
              ['UPI', 'UPI'],
              ['BANK', tr('Bank')],
            ]}
            value={chargeMode}
            onChange={setChargeMode}
          />
        </>
      )}
      {mayWrite && (
        <BtnRow>
          <DeedButton
            kind="primary"
            label={tr('Save results')}
            disabled={results.length === 0 || !results.every(isFilled)}
            sends={`POST /jewellery/hallmark-batches/${id}/receive`}
            doing={doing}
            send={(keyed) => receiveHallmark(id, { results, ...(isLast && { chargeMode }) }, keyed)}
            onSaved={(_saved, close) => {
              // The saved choices are dropped, so they cannot be sent again with the next return.
              // The form stays open unless that was the last of the batch.
              setTyped({})
              if (isLast) close()
            }}
          />
          {counts.pending === counts.total && (
            <DeedButton
              kind="danger"
              label={tr('Cancel the batch')}
              asks={tr('The pieces are back in their trays, without a HUID.')}
              sends={`POST /jewellery/hallmark-batches/${id}/cancel`}
              doing={doing}
              send={(keyed) => cancelHallmark(id, tr('Cancelled on the phone'), keyed)}
            />
          )}
        </BtnRow>
      )}
    </View>
  )
}

/**
 * The printed list: facts of the batch first, then a table with a row for each piece. It is built
 * from the saved batch, so choices not yet saved do not appear on it.
 */
function sectionsOf({ centre, sentOn, notes, counts, pieces }: HallmarkBatch) {
  // The HUID if there is one, else the word for rejected, else an empty cell for a piece that
  // waits.
  const huidText = ({ huid, outcome }: Piece) =>
    huid ?? (outcome === 'REJECTED' ? trc('hallmark', 'Rejected') : '')
  return [
    {
      kv: [
        [tr('Centre'), centre],
        [tr('Sent on'), fmtDay(sentOn)],
        [tr('Pieces'), String(counts.total)],
        ...(notes ? [[tr('Note'), notes] as const] : []),
      ] as const,
    },
    {
      head: [tr('Piece'), tr('Purity'), tr('Net grams'), tr('HUID')],
      rows: pieces.map((piece) => [
        piece.description,
        piece.purity ?? '',
        piece.netGrams,
        huidText(piece),
      ]),
    },
  ]
}

interface PieceRowProps {
  piece: Piece
  typed: Typed
  /**
   * Undefined makes the row read-only: the chips and both inputs are then not drawn.
   */
  onType: ((typed: Typed) => void) | undefined
}

/**
 * The saved outcome comes from `piece`, the unsaved one from `typed`. Each change hands up a whole
 * new Typed, spread from the old one, so the text of the other outcome survives.
 */
function PieceRow({ piece, typed, onType }: PieceRowProps) {
  const t = useTheme()
  const { description, purity, netGrams, outcome, huid, rejectReason } = piece
  return (
    <View style={{ gap: 4 }}>
      <KV
        label={purity ? `${description} (${purity})` : description}
        value={trf('{0} g', netGrams)}
      />
      {outcome === 'PASSED' && <Body dim>{`${tr('Hallmarked')} · ${huid}`}</Body>}
      {outcome === 'REJECTED' && (
        <Body
          style={{ color: t.danger }}
        >{`${trc('hallmark', 'Rejected')} · ${rejectReason}`}</Body>
      )}
      {onType && (
        <>
          <Chips<Typed['outcome']>
            options={[
              ['', tr('Still waiting')],
              ['PASSED', tr('Hallmarked')],
              ['REJECTED', trc('hallmark', 'Rejected')],
            ]}
            value={typed.outcome}
            onChange={(next) => onType({ ...typed, outcome: next })}
          />
          {typed.outcome === 'PASSED' && (
            <Input
              placeholder={tr('HUID')}
              aria-label={trf('HUID of {0}', description)}
              maxLength={6}
              autoCapitalize="characters"
              value={typed.huid}
              onChangeText={(text) => onType({ ...typed, huid: text.toUpperCase() })}
            />
          )}
          {typed.outcome === 'REJECTED' && (
            <Input
              placeholder={tr('Why rejected')}
              aria-label={trf('Why {0} was rejected', description)}
              maxLength={120}
              value={typed.reason}
              onChangeText={(reason) => onType({ ...typed, reason })}
            />
          )}
        </>
      )}
    </View>
  )
}
