/*
 * Holds the sections under which tax is deducted at source, with their rates, hints, TAN need and
 * due dates, and answers questions about them. `TDS_TABLE` feeds the choices of a form, while the
 * two rows about property stand apart from it and are not among those choices. Lookups by code go
 * through `tdsRow`, and `tdsNotes` and `tdsOutsideRule` build on its answer.
 */
import { trk } from '#/i18n/tr'
import { CONTRACT_TDS } from './contractTds'

export interface TdsRow {
  code: string
  label: string
  /**
   * In hundredths of a percent: 1000 is 10%, 200 is 2% and 10 is 0.1%. Where a hint names two
   * rates the row carries only one: 194J has 1000, though its hint gives 2% for technical fees.
   */
  rateBps: number
  hint: string
  /** Paid with a form of its own: by a person or HUF not under tax audit, or by whoever buys a flat. */
  smallDuty: boolean
  /** The payer needs a TAN. */
  tan: boolean
  /**
   * 'seventh' is the 7th of the next month, 'thirty' is 30 days from the month end; `tdsNotes`
   * turns it into the sentence.
   */
  due: 'seventh' | 'thirty'
  act1961: string
  /** Empty while the new act has no place for it. */
  act2025: string
}

/** The first row is what a form starts with. */
export const TDS_TABLE: readonly TdsRow[] = [
  {
    code: '194C',
    label: trk('Contractor'),
    rateBps: CONTRACT_TDS.othersBps,
    hint: trk('Above ₹30,000 a bill or ₹1 lakh in the year. 1% to a person or HUF, 2% to others.'),
    smallDuty: false,
    tan: true,
    due: 'seventh',
    act1961: '194C',
    act2025: 's.393(1) Table Sl. 6(i)',
  },
  {
    code: '194J',
    label: trk('Professional or technical fees'),
    rateBps: 1000,
    hint: trk('Above ₹50,000 in the year. 10% professional, 2% technical or call centre.'),
    smallDuty: false,
    tan: true,
    due: 'seventh',
    act1961: '194J',
    act2025: 's.393(1) Table Sl. 6(iii)',
  },
  {
    code: '194H',
    label: trk('Commission'),
    rateBps: 200,
    hint: trk('Above ₹20,000 in the year. 2%.'),
    smallDuty: false,
    tan: true,
    due: 'seventh',
    act1961: '194H',
    act2025: 's.393(1) Table Sl. 1(ii)',
  },
  {
    code: '194I',
    label: trk('Rent'),
    rateBps: 1000,
    hint: trk('Above ₹50,000 a month. 10% land, building or furniture, 2% machinery.'),
    smallDuty: false,
    tan: true,
    due: 'seventh',
    act1961: '194-I',
    act2025: 's.393(1) Table Sl. 2(ii)',
  },
  {
    code: '194-IB',
    label: trk('Rent (person or HUF)'),
    rateBps: 200,
    hint: trk('Rent above ₹50,000 a month, paid by a person or HUF not under tax audit. 2%.'),
    smallDuty: true,
    tan: false,
    due: 'thirty',
    act1961: '194-IB',
    act2025: 's.393(1) Table Sl. 2(i)',
  },
  {
    code: '194M',
    label: trk('Contract, fees or commission (person or HUF)'),
    rateBps: 200,
    hint: trk(
      'Above ₹50 lakh in the year to one person, paid by a person or HUF not under tax audit. 2%.',
    ),
    smallDuty: true,
    tan: false,
    due: 'thirty',
    act1961: '194M',
    act2025: 's.393(1) Table Sl. 6(ii)',
  },
  {
    code: '194T',
    label: trk('Pay to a partner of your firm'),
    rateBps: 1000,
    hint: trk(
      'Salary, interest, commission or bonus to a partner above ₹20,000 in the year. 10%. From 1 April 2025.',
    ),
    smallDuty: false,
    tan: true,
    due: 'seventh',
    act1961: '194T',
    act2025: 's.393(3) Table Sl. 7',
  },
  {
    code: '194A',
    label: trk('Interest'),
    rateBps: 1000,
    hint: trk(
      'Interest other than on securities. 10%. The limit depends on who is paid, ask your CA.',
    ),
    smallDuty: false,
    tan: true,
    due: 'seventh',
    act1961: '194A',
    act2025: 's.393(1) Table Sl. 5',
  },
  {
    code: '194Q',
    label: trk('Purchase of goods'),
    rateBps: 10,
    hint: trk(
      'Goods bought from one seller above ₹50 lakh in the year, when your turnover was above ₹10 crore. 0.1%.',
    ),
    smallDuty: false,
    tan: true,
    due: 'seventh',
    act1961: '194Q',
    act2025: '',
  },
  {
    code: '194-O',
    label: trk('E-commerce'),
    rateBps: 10,
    hint: trk('Paid through your e-commerce platform. 0.1%.'),
    smallDuty: false,
    tan: true,
    due: 'seventh',
    act1961: '194-O',
    act2025: '',
  },
]

/** What the buyer of a flat or of land keeps back from its seller. */
export const TDS_OF_BUYERS: TdsRow = {
  code: '194-IA',
  label: trk('Sale of a flat, house or land'),
  rateBps: 100,
  hint: trk('For a price of ₹50 lakh or more. 1%.'),
  smallDuty: true,
  tan: false,
  due: 'thirty',
  act1961: '194-IA',
  act2025: '',
}

/** What a builder keeps back from the owner of the land that he builds on. */
export const TDS_OF_DEVELOPERS: TdsRow = {
  code: '194-IC',
  label: trk('Money under a development agreement'),
  rateBps: 1000,
  hint: trk('Paid to the owner of the land that you build on. 10%.'),
  smallDuty: false,
  tan: true,
  due: 'seventh',
  act1961: '194-IC',
  act2025: '',
}

export const TDS_TAN_YES = trk('Needs a TAN.')
export const TDS_TAN_NO = trk('No TAN needed. Your PAN is enough.')
export const TDS_DUE_SEVENTH = trk('Pay by the 7th of the next month (30 April for March).')
export const TDS_DUE_THIRTY = trk(
  'Pay within 30 days of the month end with Form 141 (earlier Form 26QC or 26QD).',
)
export const TDS_PAYER_SMALL = trk('A person or HUF, not under tax audit')
export const TDS_PAYER_OTHER = trk('A firm, a company, or a person under tax audit')
export const TDS_PAYER_ASK = trk('Who is paying?')
export const TDS_ANOTHER = trk('Another section…')
/**
 * Goes into the middle of the sentence of `tdsRedLine`, hence the small first letter and no full
 * stop. It names the table's rows with `smallDuty`, so a change of those flags must be carried
 * over here and into the citation.
 */
export const TDS_SECTION_BREAKS =
  'a person or HUF not under tax audit deducts only under 194-IB and 194M'
export const TDS_SECTION_CITATION =
  'Income-tax Act 1961 ss.194-IB, 194M; Income-tax Act 2025 s.393(1) Table Sl. 2(i), 6(ii)'

/**
 * 'small' is a person or HUF not under tax audit, 'other' is a firm, a company or a person under
 * audit.
 */
export type TdsPayer = 'small' | 'other'

/** What the form of a payment offers of each row. */
export const TDS_SECTIONS = TDS_TABLE.map(({ code, label, rateBps, hint }) => ({
  section: code,
  label,
  rateBps,
  hint,
}))

/**
 * Only capitals and digits remain, so '194-ib' becomes '194IB' and still differs from '194I'. Both
 * sides of a comparison must go through it, because the rows themselves write some codes with a
 * hyphen.
 */
const bare = (code: string): string => code.toUpperCase().replace(/[^A-Z0-9]/g, '')

/** "194IB" and "194-ib" are one section. */
export const tdsRow = (code: string): TdsRow | undefined =>
  [...TDS_TABLE, TDS_OF_BUYERS, TDS_OF_DEVELOPERS].find((row) => bare(row.code) === bare(code))

/**
 * Splits the table without overlap and keeps its order: 'small' gets 194-IB and 194M, 'other' gets
 * the remaining rows.
 */
export const tdsSectionsFor = (payer: TdsPayer): TdsRow[] =>
  TDS_TABLE.filter(({ smallDuty }) => smallDuty === (payer === 'small'))

/**
 * The other half of the same split, so together with `tdsSectionsFor` it covers each row of the
 * table once.
 */
export const tdsOtherSections = (payer: TdsPayer): TdsRow[] =>
  tdsSectionsFor(payer === 'small' ? 'other' : 'small')

/** The rule is about the rows of the table: whoever pays for land keeps back of it, whatever he is. */
export const tdsOutsideRule = (payer: TdsPayer, code: string): boolean => {
  // An unknown code gives no row, and `undefined === false` is false, so it does not count as
  // outside the rule. `includes` compares by identity, which works because `tdsRow` hands out the
  // table's own objects. For 'small', 194C gives true and 194-IB false; 194-IC gives false too, as
  // it stands outside the table.
  const row = tdsRow(code)
  return payer === 'small' && row?.smallDuty === false && TDS_TABLE.includes(row)
}

/**
 * Null for a code that has no row, so a caller must be ready to show no notes. The `||` also
 * catches an empty `act2025`, which `??` would let through as a blank.
 */
export function tdsNotes(code: string): { tan: string; due: string; acts: string } | null {
  const row = tdsRow(code)
  if (!row) return null
  return {
    tan: row.tan ? TDS_TAN_YES : TDS_TAN_NO,
    due: row.due === 'thirty' ? TDS_DUE_THIRTY : TDS_DUE_SEVENTH,
    acts: `1961: s.${row.act1961} · 2025: ${row.act2025 || 'ask your CA'}`,
  }
}

export const tdsRedLine = (): string =>
  `This breaks the rule that ${TDS_SECTION_BREAKS} (${TDS_SECTION_CITATION}). You are responsible.`
