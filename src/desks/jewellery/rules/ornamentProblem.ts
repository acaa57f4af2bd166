/*
 * Finds the first fault in an ornament's boxes and names the box it belongs to. The HUID is looked
 * at first, then the weights, and last the making charge, stone value and wastage through
 * jewelBadBox. The order decides which message is seen when several boxes are wrong.
 */
import { gramsToMg } from '#/billing/jewelleryPrice'
import { tr } from '#/i18n/tr'
import { jewelBoxWords } from '#/trade/rules/jewels/jewelBoxWords'
import { isJewelItem, jewelBadBox } from '#/trade/rules/jewels/jewelLine'

type Fields = Readonly<Record<string, unknown>>

export interface OrnamentFault {
  /** The box to mend. */
  key: string
  text: string
}

/**
 * Missing values and those of other types read as empty, so later checks treat them as boxes not
 * filled in.
 */
function textOf(fields: Fields, key: string): string {
  const value = fields[key]
  return typeof value === 'string' || typeof value === 'number' ? String(value).trim() : ''
}

function weightFormat(key: 'grossWt' | 'stoneWt' | 'netWt'): string {
  switch (key) {
    case 'grossWt':
      return tr('The gross weight must be grams with up to 3 decimals, like 10.250')
    case 'stoneWt':
      return tr('The stone weight must be grams with up to 3 decimals, like 10.250')
    case 'netWt':
      return tr('The net weight must be grams with up to 3 decimals, like 10.250')
  }
}

function weightProblem(fields: Fields): OrnamentFault | null {
  // The format of all three weights is checked before any are compared, so a mistyped stone weight
  // is reported on its own box and not as a wrong net weight.
  for (const key of ['grossWt', 'stoneWt', 'netWt'] as const) {
    const text = textOf(fields, key)
    if (text && gramsToMg(text) === null) return { key, text: weightFormat(key) }
  }
  const mg = (key: string) => gramsToMg(textOf(fields, key))
  const [gross, stone, net] = [mg('grossWt'), mg('stoneWt'), mg('netWt')]
  // From here on each fault is laid on the net weight, so without one there is nothing to compare.
  // With a gross of 10.250 and a stone of 0.250 the net must be exactly 10.000; if the stone is
  // not known, any net above zero and up to the gross will do.
  if (net === null) return null
  const wrong = (text: string): OrnamentFault => ({ key: 'netWt', text })
  if (net === 0) return wrong(tr('The net weight must be more than zero'))
  if (gross === null) return null
  if (net > gross) return wrong(tr('The net weight cannot be more than the gross weight'))
  return stone !== null && net !== gross - stone
    ? wrong(tr('The net weight must be the gross weight less the stone weight'))
    : null
}

/** The first thing about an ornament that cannot be so. */
export function ornamentProblem(fields: Fields): OrnamentFault | null {
  // Items that are not jewels have no such boxes to mend.
  if (!isJewelItem(fields)) return null
  const huid = textOf(fields, 'huid')
  // An empty HUID is no fault here; only one that is filled in must have the right form.
  if (huid && !/^[a-z0-9]{6}$/i.test(huid)) {
    return { key: 'huid', text: tr('A HUID is 6 letters or digits.') }
  }
  const weights = weightProblem(fields)
  if (weights) return weights
  const text = (key: string) => textOf(fields, key)
  const bad = jewelBadBox({
    // Without one it is sold by the gram.
    netWt: text('netWt') || '1',
    makingMode: text('makingMode'),
    making: text('making'),
    stoneValue: text('stoneValue'),
    wastage: text('wastage'),
  })
  return bad && { key: bad.key, text: jewelBoxWords(bad) }
}
