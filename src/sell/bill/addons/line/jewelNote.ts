import { formatPaise } from '#/billing/units'
import { jewelBoxWords } from '#/trade/rules/jewels/jewelBoxWords'
import type { JewelEstimate } from '#/trade/rules/jewels/jewelLine'
import { tr, trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { METAL_NAMES } from '#/sell/bill/rules/jewelBlock'
import { overCapWords } from '#/sell/bill/rules/jewelWords'
import type { LineNote } from './TradeLine'

export interface JewelFacts {
  estimate: JewelEstimate
  /** Why the piece cannot be on the bill so. */
  clash: string | undefined
  /** The most that staff may give, when more than that was given. */
  overCapBps: number | null
  /** The rate board has been read. */
  hasBoard: boolean
  /** The bill's. */
  day: string
}

const warning = (text: string): LineNote => ({ text, isWarning: true })

/** How the price of an ornament comes about. */
function breakup({ price, rateDay, heldRateId }: Extract<JewelEstimate, { ok: true }>): string {
  const some = (template: string, paise: number) =>
    paise === 0 ? '' : trf(template, formatPaise(paise))
  const parts = [
    trf('Rate {0}/g', formatPaise(price.ratePaise)),
    trf('Metal {0}', formatPaise(price.metalPaise)),
    some('Wastage {0}', price.wastagePaise),
    some('Making {0}', price.makingPaise),
    some('Less making discount {0}', price.makingDiscPaise),
    some('Stones {0}', price.stonePaise),
    `= ${formatPaise(price.unitPricePaise)}`,
    heldRateId === null
      ? rateDay && trf('(rate as of {0})', shortDate(rateDay))
      : tr('(rate held for this customer)'),
  ]
  // In a narrow column every amount stays with its word.
  return dotted(parts.map((part) => part?.replaceAll(' ', '\u00a0')))
}

/** Why an ornament has no price. */
export function unpricedWords(
  estimate: Extract<JewelEstimate, { ok: false }>,
  hasBoard: boolean,
): string {
  if (estimate.why === 'cannotPrice') {
    return estimate.bad
      ? jewelBoxWords(estimate.bad)
      : tr('Check the net weight, making charge and stone value')
  }
  const { why, metal, purity } = estimate
  if (why === 'noPurity') return tr('Say the purity of this ornament (22K, 18K, 925…)')
  return hasBoard
    ? trf(
        "No {0} rate on the board — set today's rate first.",
        `${METAL_NAMES[metal] ?? metal} ${purity}`,
      )
    : tr('Rate board not read yet — connect once to price this ornament.')
}

/** What the line of an ornament has to say: why it cannot be sold so, or what its price is made of. */
export function jewelNote({ estimate, clash, overCapBps, hasBoard, day }: JewelFacts): LineNote {
  if (overCapBps !== null) return warning(overCapWords(overCapBps))
  if (clash) return warning(clash)
  if (!estimate.ok) return warning(unpricedWords(estimate, hasBoard))
  // Nobody has typed today's. One that is held for the customer is meant to be older, and has no day.
  const isOld = Boolean(estimate.rateDay) && String(estimate.rateDay) < day
  return { text: breakup(estimate), isWarning: isOld }
}
