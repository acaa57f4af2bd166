/*
 * Reads the HUID and tag number of the piece on a bill row and words the messages about clashing
 * pieces and too high a discount on making. The HUID falls back to that of the item, the tag
 * number does not; both are '' when absent.
 */
import type { PieceClash } from '#/trade/rules/jewels/huidClash'
import { capText } from '#/trade/rules/jewels/jewelLocks'
import { tr, trf } from '#/i18n/tr'
import type { BillRow } from '../draft/BillDraft'
import { textIn } from './given'

/** Of an ornament, its own or that of its item. */
export const huidOf = ({
  product,
  tradeFields,
}: Pick<BillRow, 'product' | 'tradeFields'>): string =>
  textIn(tradeFields?.['huid']) ?? textIn(product?.tradeFields['huid']) ?? ''

export const overCapWords = (capBps: number): string =>
  trf('You may give at most {0}% off the making charge.', capText(capBps))

/** What a scan or somebody wrote of the piece's tag. */
export const tagNoOf = ({ tradeFields }: Pick<BillRow, 'tradeFields'>): string =>
  textIn(tradeFields?.['tagNo']) ?? ''

/**
 * Whatever is neither 'tag' nor 'twice' gets the message about quantity, so a new kind of clash
 * needs a branch of its own here.
 */
export function pieceClashWords(
  clash: PieceClash,
  row: Pick<BillRow, 'product' | 'tradeFields'>,
): string {
  if (clash === 'tag') {
    return tr('One tag is one piece: it can be on only one line, with quantity 1.')
  }
  return clash === 'twice'
    ? trf(
        'HUID {0} is on two lines - one HUID is one piece. Bill each piece on its own line.',
        huidOf(row).toUpperCase(),
      )
    : tr('A line with a HUID is one piece: its quantity must be 1. Two pieces need two lines.')
}
