/*
 * Follows a batch of pieces through a hallmarking centre: waiting, passed or rejected one by one,
 * and then the centre's charge, or the cancelling of the whole batch. The status is not stored but
 * derived from cancelReason and the outcomes of the pieces. Results can come in over several
 * calls; the charge is paid only when no piece is pending, and a batch can be cancelled only while
 * no piece has a result. Tags change along with the batch, as tagged pieces are brought back and a
 * HUID is copied to its tag.
 */
import { indiaDay } from '#/billing/indiaDay'
import { mgToGrams } from '#/billing/jewelleryPrice'
import type { HallmarkBatch as SentBatch } from '#/desks/jewellery/pieces/client'
import type { PayMode } from '#/documents/purchases/rules/payModes'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { payOut } from '../expenses/payOut'
import type { PickedPiece } from './pickedPieces'
import { bringBack, checkHuid } from './places'
import { codeOf, HUID, tags } from './tags'

interface HallmarkPiece extends PickedPiece {
  outcome: 'PENDING' | 'PASSED' | 'REJECTED'
  rejectReason: string | null
}

/** Pieces that went to a hallmarking centre together, and come back with their HUIDs. */
export interface HallmarkBatch {
  number: string
  centre: string
  sentOn: string
  chargePaise: number
  notes: string | null
  pieces: HallmarkPiece[]
  /**
   * Null means not cancelled. The code compares with null, so even an empty reason counts as
   * cancelled.
   */
  cancelReason: string | null
  /** What the centre was paid, once all pieces are back. */
  expenseId?: string
}

export const hallmarkBatches = (shop: Shop): Records<HallmarkBatch> =>
  shop.records<HallmarkBatch>('hallmarkBatch', 'Batch')

export const waitingPiece = (piece: PickedPiece): HallmarkPiece => ({
  ...piece,
  outcome: 'PENDING',
  rejectReason: null,
})

export function sentBatch(batch: Saved<HallmarkBatch>): SentBatch {
  const { id, number, centre, sentOn, chargePaise, notes, pieces, cancelReason } = batch
  const countOf = (wanted: HallmarkPiece['outcome']) =>
    pieces.filter(({ outcome }) => outcome === wanted).length
  // Cancelling leaves the pieces PENDING, so the status below has to look at cancelReason first,
  // and a cancelled batch still counts them as pending.
  const pending = countOf('PENDING')
  return {
    id,
    number,
    centre,
    sentOn,
    chargePaise,
    notes,
    status: cancelReason !== null ? 'CANCELLED' : pending > 0 ? 'SENT' : 'RECEIVED',
    counts: {
      total: pieces.length,
      pending,
      passed: countOf('PASSED'),
      rejected: countOf('REJECTED'),
    },
    pieces: pieces.map(({ netMg, tagId: _tagId, ...piece }) => ({
      ...piece,
      netGrams: mgToGrams(netMg),
    })),
  }
}

export type HallmarkResult =
  | { pieceId: string; outcome: 'PASSED'; huid: string }
  | { pieceId: string; outcome: 'REJECTED'; rejectReason: string }

/** The HUID goes on the piece's tag, and the piece back into its tray. */
function takeBack(
  shop: Shop,
  batchId: string,
  piece: HallmarkPiece,
  result: HallmarkResult,
): HallmarkPiece {
  const { tagId, description } = piece
  if (tagId) bringBack(shop, tagId, batchId)
  if (result.outcome === 'REJECTED') {
    return { ...piece, outcome: 'REJECTED', rejectReason: result.rejectReason }
  }
  // The code is brought into its common form before it is tested, compared and stored, so that one
  // HUID typed in two ways is not taken for two.
  const huid = codeOf(result.huid)
  if (!HUID.test(huid)) refuse(422, 'BAD_HUID', `${description}: a HUID is 6 letters or digits.`)
  checkHuid(shop, huid, tagId ?? '')
  // A piece without a tag, or whose tag is not found, keeps its HUID in the batch alone.
  if (tagId && tags(shop).find(tagId)) tags(shop).change(tagId, { huid })
  return { ...piece, outcome: 'PASSED', huid }
}

/** Results come a few at a time: the other pieces keep waiting. */
export function receivePieces(
  shop: Shop,
  batch: Saved<HallmarkBatch>,
  results: readonly HallmarkResult[],
): Saved<HallmarkBatch> {
  // The pieces of a cancelled batch are still PENDING, so without this check they would take
  // results.
  if (batch.cancelReason !== null)
    refuse(409, 'BATCH_CANCELLED', `Batch ${batch.number} is cancelled.`)
  let pieces = batch.pieces
  for (const result of results) {
    const piece = pieces.find(({ id }) => id === result.pieceId)
    if (!piece) return refuse(404, 'NO_PIECE', 'That piece is not in this batch.')
    // A result that is sent again is passed over, and a piece that has passed cannot be turned
    // into a rejected one here.
    if (piece.outcome !== 'PENDING') continue
    // These include pieces settled earlier in this same call, because the list is renewed after
    // each result. If two results both bring AB12CD, the second is refused.
    const others = pieces.filter((one) => one.id !== piece.id && one.huid)
    if (result.outcome === 'PASSED' && others.some(({ huid }) => huid === codeOf(result.huid))) {
      refuse(422, 'HUID_TWICE', `HUID ${codeOf(result.huid)} is on two pieces.`)
    }
    const back = takeBack(shop, batch.id, piece, result)
    pieces = pieces.map((one) => (one.id === piece.id ? back : one))
  }
  return hallmarkBatches(shop).change(batch.id, { pieces })
}

/** Once the last piece is back the centre has its charge; what was rejected was tested, too. */
export function payCentre(
  shop: Shop,
  batch: Saved<HallmarkBatch>,
  mode: PayMode,
): Saved<HallmarkBatch> {
  const { number: notes, centre: partyName, chargePaise: amountPaise, expenseId, pieces } = batch
  const isBack = pieces.every(({ outcome }) => outcome !== 'PENDING')
  // The batch comes back unchanged while a piece is pending, when there is no charge, or once an
  // expense is noted, so calling this after every few results pays the centre once.
  if (!isBack || amountPaise === 0 || expenseId) return batch
  // The batch number goes into the notes of the expense, which ties the payment to its batch.
  const paid = { category: 'Hallmarking charges', partyName, amountPaise, mode, notes }
  const { id } = payOut(shop, { ...paid, day: today(shop) })
  return hallmarkBatches(shop).change(batch.id, { expenseId: id })
}

export function cancelBatch(
  shop: Shop,
  batch: Saved<HallmarkBatch>,
  reason: string,
): Saved<HallmarkBatch> {
  // One settled piece is enough to stop this: of five pieces with one passed, the other four need
  // results instead.
  if (batch.pieces.some(({ outcome }) => outcome !== 'PENDING')) {
    refuse(409, 'BATCH_BACK', 'Some pieces are back already: save the results of the others.')
  }
  for (const { tagId } of batch.pieces) if (tagId) bringBack(shop, tagId, batch.id)
  return hallmarkBatches(shop).change(batch.id, { cancelReason: reason })
}

export const today = (shop: Shop): string => indiaDay(shop.madeAt())
