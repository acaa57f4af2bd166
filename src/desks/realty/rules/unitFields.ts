/*
 * Describes the boxes of the form for a unit, by the names that the unit is sent with. Prices and
 * areas are typed as decimals and kept as whole hundredths, through the readers and writers of
 * typed. Each field carries its label, and those with a reading of their own also the words that
 * ask for a better entry.
 */
import { type Choice, choice, type Field, lines, needed, words } from '#/desks/kit/rules/fields'
import { trk } from '#/i18n/tr'
import type { RealtyKind } from '../types'
import { bigPaiseOfText, sqftX100OfText, textOfBigPaise, textOfSqftX100 } from './typed'

type Typed = Field<number, string, 'decimal'> & { readonly isNeeded: false }

const typed = (
  label: string,
  ask: string,
  read: (text: string) => number | null,
  write: (value: number) => string,
): Typed => ({
  kind: 'decimal',
  label,
  isNeeded: false,
  empty: '',
  // An empty box gives null and text that cannot be read gives undefined, so the two stay apart.
  // "0" is undefined, because the readers take nothing below one hundredth.
  read: (raw) => (raw.trim() === '' ? null : (read(raw) ?? undefined)),
  write,
  ask,
})

const rupees = (label: string) =>
  typed(label, trk('Type the amount in rupees, like 4500000.'), bigPaiseOfText, textOfBigPaise)

const yesNo = (label: string): Choice<boolean> =>
  choice<boolean>(
    label,
    [
      [false, trk('No')],
      [true, trk('Yes')],
    ],
    false,
  )

/**
 * The record type demands words for each kind, so a new kind does not compile until it has some.
 */
export const KIND_WORDS: Readonly<Record<RealtyKind, string>> = {
  FLAT: trk('Flat'),
  HOUSE: trk('House / bungalow'),
  SHOP: trk('Shop'),
  OFFICE: trk('Office'),
  PLOT: trk('Plot of land'),
}

/**
 * Only the base: siteStateCode below takes its label and length from it, and reads more strictly.
 */
const state = words(trk('State code of the site (if not your state)'), 2)

export const UNIT = {
  projectName: needed(words(trk('Project'), 80)),
  block: words(trk('Block / wing'), 30),
  unitNo: needed(words(trk('Unit no.'), 20)),
  floor: words(trk('Floor'), 10),
  kind: choice<RealtyKind>(
    trk('Kind of unit'),
    [
      ['FLAT', KIND_WORDS.FLAT],
      ['HOUSE', KIND_WORDS.HOUSE],
      ['SHOP', KIND_WORDS.SHOP],
      ['OFFICE', KIND_WORDS.OFFICE],
      ['PLOT', KIND_WORDS.PLOT],
    ],
    'FLAT',
    'realty',
  ),
  carpetSqftX100: typed(
    trk('Carpet area (sq ft)'),
    trk('Type the area without commas, like 839.59.'),
    sqftX100OfText,
    textOfSqftX100,
  ),
  ratePerSqftPaise: rupees(trk('Rate per sq ft (₹)')),
  agreementPaise: needed(rupees(trk('Amount in the agreement (₹)'))),
  reraNo: words(trk('RERA registration no.'), 40),
  siteStateCode: {
    ...state,
    kind: 'whole' as const,
    // The code stays text, so "07" keeps its zero. "4" gives undefined and an empty box null.
    read: (raw: string) =>
      raw.trim() === '' ? null : /^\d{2}$/.test(raw.trim()) ? raw.trim() : undefined,
    ask: trk('A state code has two digits, like 24.'),
  },
  notes: lines(trk('Notes'), 300),
  affordable: yesNo(trk('Affordable housing (GST 1% instead of 5%)')),
  metro: yesNo(trk('The project is in a metropolitan city (limit 60 sq m of carpet area, not 90)')),
  amongHomes: yesNo(
    trk(
      'Shops and offices are at most 15% of the carpet area of this project (GST 5% instead of 12%)',
    ),
  ),
  affordableReason: words(trk('Reason (only if the unit does not qualify)'), 160),
}

/**
 * The same rule as isHome in unitTax, but for a bare kind. The form and the tax agree only while
 * both name the same kinds.
 */
export const isHome = (kind: string): boolean => kind === 'FLAT' || kind === 'HOUSE'
