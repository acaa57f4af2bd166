/*
 * Turns the figures of GST returns into tables for display, one builder for each report. Three
 * builders take the reply as unknown and read it field by field through the shared reply helpers;
 * the HSN table takes typed rows instead. Money stays in paise, and the columns that hold it are
 * marked as money. Cells belong to columns by position alone, so a column that is added or moved
 * needs the same change in its rows.
 */
import { trc } from '#/i18n/tr'
import { lateParty } from '#/tax/returns/rules/lateDocuments'
import { type Block, blockOf, blocksOf, dayOr, figureOf, textOr } from './replyFields'
import type { Cell, ReportTable, Translate } from './reportTable'

/**
 * For sums and tests against zero, where a figure that is not there counts as 0. Cells mostly use
 * figureOf directly, so that a missing figure stays null instead of showing as a zero.
 */
const amount = (value: unknown): number => figureOf(value) ?? 0

/** One amount for all taxes together: the reply does not split it. */
const inAll = (label: string, paise: number): Cell[] => [label, paise, null, null, null, null]

/**
 * Some rows are in the table whatever they hold, such as 3.1(a) to (c), 4(A) and the tax to pay.
 * The others appear only when their figure is not zero, so the number of rows differs from month
 * to month.
 */
export function gstr3bTable(
  reply: unknown,
  subtitle: string | undefined,
  tr: Translate,
): ReportTable {
  const all = blockOf(reply)
  const of = (name: string): Block => blockOf(all[name])
  // Callers pass five fields after the label, in column order: taxable value, IGST, CGST, SGST,
  // cess. A null field leaves its cell empty and keeps the later ones in their columns; leaving it
  // out would shift them to the left.
  const row = (label: string, block: Block, ...fields: (string | null)[]): Cell[] => [
    label,
    ...fields.map((field) => (field ? figureOf(block[field]) : null)),
  ]
  // The order has to match the IGST, CGST and SGST columns, since rows spread this list into their
  // cells.
  const TAXES = ['igstPaise', 'cgstPaise', 'sgstPaise'] as const
  const [nonGst, reverse] = [of('nonGstSupplies'), of('inwardReverseCharge')]
  const byApps = of('appSupplies')
  const [paidBack, brought] = [of('itcPaidBack'), of('creditBrought')]
  // Compares with zero instead of asking for more than zero, so a block with a negative tax still
  // gets its row.
  const hasTax = (block: Block): boolean => TAXES.some((tax) => amount(block[tax]) !== 0)

  const byClause = blockOf(of('itcBlocked')['byClause'])
  const [scheme, owner] = [amount(byClause['scheme']), amount(byClause['owner'])]
  // The blocked total includes the scheme and owner parts, which have rows of their own below. Of
  // 1000 blocked with 300 for the scheme and 200 for the owner, 500 is left as blocked by law, and
  // nothing is shown twice.
  const blocked = amount(of('itcBlocked')['paise']) - scheme - owner
  const unclaimed = amount(all['itcIneligiblePaise'])
  const review = textOr(all['commonItcReviewNote'], '')
  // One short text for each document, with empty parts dropped so that no double spaces appear.
  // The texts are joined with commas in the note.
  const late = blocksOf(all['fromFiled']).map((one) =>
    [
      lateParty(textOr(one['type'], ''), textOr(one['partyName'], ''), tr),
      one['number'],
      dayOr(one['day'], ''),
    ]
      .filter(Boolean)
      .join(' '),
  )
  const notAccepted = blocksOf(all['notAccepted']).map((one) =>
    [one['partyName'], one['number']].filter(Boolean).join(' '),
  )
  const note = tr(
    'Indicative: how IGST credit is set off against CGST and SGST is decided when filing, with your CA.',
  )

  // In the note, parts that do not apply are false or empty and get filtered out. The lists are
  // put in through a function because replace would read signs such as $& in a plain string as
  // patterns, and a party's name may contain them.
  return {
    status: 'return',
    title: 'GSTR-3B',
    subtitle,
    note: [
      note,
      review && tr(review),
      late.length > 0 &&
        tr('Of earlier months, whose returns were filed before: {0}.').replace('{0}', () =>
          late.join(', '),
        ),
      notAccepted.length > 0 &&
        tr('Claims credit on supplier bills that were not accepted: {0}.').replace('{0}', () =>
          notAccepted.join(', '),
        ),
    ]
      .filter(Boolean)
      .join(' '),
    columns: [
      { label: tr('Table') },
      { label: tr('Taxable value'), money: true },
      ...['IGST', 'CGST', 'SGST/UTGST'].map((label) => ({ label, money: true as const })),
      { label: tr('Cess'), money: true },
    ],
    rows: [
      row(
        tr('3.1(a) Outward taxable supplies'),
        of('outwardTaxableSupplies'),
        'taxableAmountPaise',
        ...TAXES,
        'cessPaise',
      ),
      row(
        tr('3.1(b) Zero-rated supplies (exports, SEZ)'),
        of('zeroRatedSupplies'),
        'taxableAmountPaise',
        'igstPaise',
        null,
        null,
        'cessPaise',
      ),
      row(
        tr('3.1(c) Nil-rated and exempt supplies'),
        of('exemptNilSupplies'),
        'taxableAmountPaise',
        null,
        null,
        null,
        null,
      ),
      ...(amount(nonGst['taxableAmountPaise']) === 0
        ? []
        : [
            row(
              tr('3.1(e) Non-GST outward supplies'),
              nonGst,
              'taxableAmountPaise',
              null,
              null,
              null,
              null,
            ),
          ]),
      ...(amount(byApps['taxableAmountPaise']) === 0
        ? []
        : [
            row(
              tr('3.1.1(ii) Sold through apps that pay the GST'),
              byApps,
              'taxableAmountPaise',
              null,
              null,
              null,
              null,
            ),
          ]),
      ...(amount(reverse['taxableAmountPaise']) === 0
        ? []
        : [
            row(
              tr('3.1(d) Inward supplies on reverse charge'),
              reverse,
              'taxableAmountPaise',
              ...TAXES,
              null,
            ),
          ]),
      row(tr('4(A) Eligible input tax credit'), of('eligibleItc'), null, ...TAXES, null),
      ...(hasTax(paidBack)
        ? [
            row(
              tr('4(B)(1) Paid back on lost stock, taken off above'),
              paidBack,
              null,
              ...TAXES,
              null,
            ),
          ]
        : []),
      ...(hasTax(brought)
        ? [row(tr('Credit left from earlier months'), brought, null, ...TAXES, null)]
        : []),
      ...[
        inAll(tr('Not claimable (supplier has no GSTIN)'), unclaimed),
        inAll(tr('Entered after the last day to claim its credit'), amount(all['itcTooLatePaise'])),
        inAll(tr('Credit blocked by law (s.17(5))'), blocked),
        inAll(tr('Credit not claimed (your choice)'), owner),
        inAll(tr('Credit not claimed (5% scheme)'), scheme),
      ].filter(([, paise]) => paise !== 0),
      row(tr('Tax to pay in cash (indicative)'), of('netPayable'), null, ...TAXES, null),
    ],
  }
}

/**
 * Pairs each label with the field it is read from. UTGST gets a row only when it is not zero; the
 * other rows stay even at zero.
 */
export function taxSummaryTable(
  reply: unknown,
  subtitle: string | undefined,
  tr: Translate,
): ReportTable {
  const all = blockOf(reply)
  const rows: [string, string][] = [
    [tr('Tax on invoices'), 'invoiceTaxPaise'],
    [tr('Tax on credit notes'), 'creditTaxPaise'],
    [tr('Net tax'), 'netTaxPaise'],
    ['CGST', 'cgstPaise'],
    ['SGST', 'sgstPaise'],
    ...(amount(all['utgstPaise']) === 0 ? [] : [['UTGST', 'utgstPaise'] as [string, string]]),
    ['IGST', 'igstPaise'],
  ]
  return {
    status: 'return',
    title: tr('GST Transaction Report'),
    subtitle,
    columns: [{ label: tr('Item') }, { label: tr('Amount'), money: true }],
    rows: rows.map(([label, field]) => [label, figureOf(all[field])]),
  }
}

/**
 * The count has a column of its own because the amount column is formatted as money. Each row
 * fills one of the two and leaves the other null.
 */
export function gstr1Table(
  reply: unknown,
  subtitle: string | undefined,
  tr: Translate,
): ReportTable {
  const all = blockOf(reply)
  return {
    status: 'return',
    title: 'GSTR-1',
    subtitle,
    columns: [{ label: tr('Item') }, { label: tr('Amount'), money: true }, { label: tr('Count') }],
    rows: [
      [tr('Invoices'), null, figureOf(all['invoiceCount'])],
      [tr('Taxable value'), figureOf(all['taxableValuePaise']), null],
      [tr('Total tax'), figureOf(all['totalTaxPaise']), null],
    ],
  }
}

/** One HSN or SAC code of a return, as the server adds it up. */
export interface HsnRow {
  code: string
  description?: string | null
  unit?: string | null
  /**
   * In hundredths of a percent: 1800 is 18%.
   */
  gstRateBps: number
  quantity?: string | number | null
  taxableAmountPaise: number
  igstPaise: number
  cgstPaise: number
  sgstPaise: number
  utgstPaise?: number
  cessPaise: number
}

/** 18 %, or with both places where the rate has any. */
function rateText(bps: number): string {
  // Padding keeps the places right: 305 gives whole 3 and rest 5, which must read 3.05% and not
  // 3.5%.
  const rest = bps % 100
  const whole = Math.floor(bps / 100)
  return rest === 0 ? `${whole}%` : `${whole}.${String(rest).padStart(2, '0')}%`
}

export function hsnTable(
  rows: readonly HsnRow[],
  subtitle: string | undefined,
  tr: Translate,
): ReportTable {
  // Decided once over all rows, because the heading and every row must have the same number of
  // cells. When one row has UTGST, the rows without it show 0.
  const hasUtgst = rows.some(({ utgstPaise = 0 }) => utgstPaise !== 0)
  const taxes = ['IGST', 'CGST', 'SGST', ...(hasUtgst ? ['UTGST'] : [])]
  return {
    status: 'return',
    title: tr('Sale Summary by HSN'),
    subtitle,
    note: tr(
      'The same figures as table 12 of your GSTR-1: issued bills in this month, less credit notes.',
    ),
    columns: [
      { label: 'HSN / SAC' },
      { label: tr('Description') },
      { label: 'UQC' },
      { label: trc('gst', 'Rate') },
      { label: tr('Total quantity') },
      { label: tr('Taxable value'), money: true },
      ...taxes.map((label) => ({ label, money: true as const })),
      { label: tr('Cess'), money: true },
    ],
    rows: rows.map((row) => {
      const unit = row.unit ?? 'OTH'
      // Tests for null and undefined, not for a falsy value, so a quantity of 0 is still shown.
      // With the unit NA the cell stays empty even if a quantity came along.
      const hasQuantity = unit !== 'NA' && row.quantity !== null && row.quantity !== undefined
      return [
        row.code,
        row.description ?? null,
        unit,
        rateText(row.gstRateBps),
        hasQuantity ? String(row.quantity) : null,
        row.taxableAmountPaise,
        row.igstPaise,
        row.cgstPaise,
        row.sgstPaise,
        ...(hasUtgst ? [row.utgstPaise ?? 0] : []),
        row.cessPaise,
      ]
    }),
  }
}
