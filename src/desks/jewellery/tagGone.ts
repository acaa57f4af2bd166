import { trf } from '#/i18n/tr'
import type { OrnamentTag } from '#/trade/rules/jewels/ornamentTag'

/** Why the piece of a tag cannot be sold: the server would refuse the bill, after the customer has paid. */
export function tagGone({ tagNo, status, soldOnBill, away }: OrnamentTag): string | null {
  if (status === 'SOLD') return trf('Tag {0} is already sold on bill {1}.', tagNo, soldOnBill ?? '')
  return away === 'AT_CENTRE'
    ? trf(
        'Tag {0} is at the hallmarking centre. If it is back, save its result under Hallmarking first.',
        tagNo,
      )
    : null
}

/** Whoever has a piece on approval may buy it, and nobody else. */
export const tagHolder = ({ holderName }: OrnamentTag): string | null =>
  holderName
    ? trf(
        'On approval with {0}: the bill has to be theirs, or the piece has to come back first.',
        holderName,
      )
    : null
