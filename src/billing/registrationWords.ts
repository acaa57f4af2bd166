/*
 * Chooses the texts that tell a shop what its GST registration demands or forbids. The rules take
 * plain facts about the shop or sale and return a text, or null when there is nothing to say. Most
 * texts are wrapped in `trk` here and translated later through a `tr` that the caller hands in;
 * the lapse line is filled in at once by the caller's `trf`. Registration types are compared
 * through one helper, so all rules read them alike.
 */
import { trk } from '../i18n/tr'
import { fyStartYear } from './lawDays'

type Translate = (text: string) => string
type Text = string | null | undefined

/** Whoever makes these cannot use the composition scheme. */
export const COMPOSITION_EXCLUDED_MAKERS: readonly string[] = ['ICE_CREAM', 'PAN_MASALA', 'TOBACCO']

const NO_MAKER = trk('None of these')

/**
 * The null code stands for a shop that makes none of these. The other codes must match
 * `COMPOSITION_EXCLUDED_MAKERS`, which decides the exclusion.
 */
export const MAKER_CHOICES: readonly { code: string | null; label: string }[] = [
  { code: null, label: NO_MAKER },
  { code: 'ICE_CREAM', label: trk('Ice cream or other edible ice') },
  { code: 'PAN_MASALA', label: trk('Pan masala') },
  { code: 'TOBACCO', label: trk('Tobacco products') },
]

export const COMPOSITION_LAPSE_NOTE = trk(
  'Your turnover has gone over the composition limit, so the composition option ends (CGST Act s.10(3)). Your next bill is a tax invoice with GST. File form CMP-04 within 7 days (Rule 6(2)).',
)

export const ODD_PAISA_NOTE = trk(
  'CGST and SGST are kept equal; the odd paisa of tax is in Round off.',
)

/**
 * Case and outer spaces are ignored, and a missing code is not excluded.
 */
export const isExcludedMaker = (code: Text): boolean =>
  COMPOSITION_EXCLUDED_MAKERS.includes((code ?? '').trim().toUpperCase())

/**
 * A missing code and one that is not in the list both read "None of these".
 */
export const makerLabel = (code: Text, tr: Translate): string =>
  tr(MAKER_CHOICES.find((choice) => choice.code === (code ?? null))?.label ?? NO_MAKER)

/**
 * A missing type becomes an empty text and so matches no named type.
 */
const isType = (registrationType: Text, type: string): boolean =>
  (registrationType ?? '').trim().toLowerCase() === type

/** Why an unregistered shop must register whatever its turnover. */
export function registerNowReason(shop: {
  registrationType: Text
  hasGoods: boolean
  viaApp: boolean
  interState: boolean
}): string | null {
  // Both reasons below concern goods, so a shop without any gets none.
  if (!isType(shop.registrationType, 'unregistered') || !shop.hasGoods) return null
  // Asked first, so a shop that sells both through an app and to another state is given the app's
  // reason.
  if (shop.viaApp) {
    return trk(
      'Goods sold through a delivery app or online shop need a GST registration from the first rupee (CGST Act s.24(ix)). Register now.',
    )
  }
  return shop.interState
    ? trk(
        'Goods sold to another state need a GST registration from the first rupee (CGST Act s.24(i)). Register now.',
      )
    : null
}

export const registerNowLine = (reason: string | null, tr: Translate): string | null =>
  reason && tr(reason)

/** Why a composition shop cannot make this sale. */
export function compositionBlock(sale: {
  registrationType: Text
  viaApp: boolean
  sellerState: Text
  placeOfSupply: Text
}): string | null {
  if (!isType(sale.registrationType, 'composition')) return null
  if (sale.viaApp) {
    return trk('A composition shop cannot sell through a delivery app or online shop. Ask your CA.')
  }
  // Both states must be known before they can differ; a blank one does not block the sale.
  const [from, to] = [(sale.sellerState ?? '').trim(), (sale.placeOfSupply ?? '').trim()]
  return from && to && from !== to
    ? trk('A composition shop cannot make a bill to another state. Ask your CA.')
    : null
}

/** Shown until the financial year of the lapse is over. */
export function lapseLine(
  lapsedOn: Text,
  today: Text,
  trf: (template: string, ...values: string[]) => string,
  formatDay: (day: string) => string,
): string | null {
  // The null check matters: without it, two days that both give no year would count as the same
  // year.
  const year = fyStartYear(lapsedOn)
  if (!lapsedOn || year === null || year !== fyStartYear(today)) return null
  // The formatted day of the lapse takes the place of {0}.
  return trf(
    'Your turnover went over the composition limit on {0}. The composition option ended that day (CGST Act s.10(3)): your bills are tax invoices with GST from now on. File form CMP-04 within 7 days (Rule 6(2)).',
    formatDay(lapsedOn),
  )
}

/** The state's own share is 0 under UTGST, and no note is shown there. */
export const showsOddPaisaNote = (
  cgstPaise: number,
  sgstPaise: number,
  roundOffPaise: number,
): boolean => roundOffPaise !== 0 && cgstPaise > 0 && sgstPaise > 0
