/*
 * Turns the figures of a patti into labelled rows, from the sale value through what is taken off
 * to the net and the payments. No sum is reckoned here: the net is shown as it was given, not
 * worked out from the rows above it. Each basis, such as a percent or a rate times a count, is put
 * into the label, so a row carries one amount.
 */
import { formatPaise } from '#/billing/units'
import { percentOf } from '#/books/accounting/rules/percentOf'
import type { PaperLanguage } from '#/i18n/languageOf'
import type { MandiPatti, PattiPreview } from '../types/pattis'

export interface ShownFigures {
  grossPaise: number
  commissionPaise: number
  commissionBps: number
  commissionParts?: PattiPreview['commissionParts'] | undefined
  hamaliPaise: number
  hamaliPerBagPaise: number
  bags: number
  hamaliPerQtlPaise?: number | undefined
  hamaliQtl?: string | null | undefined
  marketFeePaise: number
  marketFeeBps: number
  otherDeductionsPaise: number
  otherNote?: string | null | undefined
  deductionLines?: MandiPatti['deductionLines'] | undefined
  advanceRecoveredPaise: number
  netPaise: number
  previousBalancePaise?: number | undefined
}

export interface FigureRow {
  label: string
  paise: number
  strong?: true
}

const withBasis = (label: string, basis: string | null | undefined | false): string =>
  basis ? `${label} · ${basis}` : label

/**
 * With parts, each one's own amount is listed in place of the single percent.
 */
function commissionBasis({ commissionBps, commissionParts = [] }: ShownFigures): string {
  if (commissionParts.length === 0) return percentOf(commissionBps)
  return commissionParts.map(({ label, paise }) => `${label}: ${formatPaise(paise)}`).join(' · ')
}

/**
 * A lot can be charged by the bag, by the quintal or both, joined by a plus. The bag part also
 * stands when both rates are 0, so the basis is not empty.
 */
function hamaliBasis(p: ShownFigures, { trf }: PaperLanguage): string {
  const { hamaliPerBagPaise, bags, hamaliPerQtlPaise = 0, hamaliQtl } = p
  return [
    (hamaliPerBagPaise > 0 || hamaliPerQtlPaise === 0) &&
      trf('{0} a bag × {1}', formatPaise(hamaliPerBagPaise), bags),
    hamaliPerQtlPaise > 0 &&
      trf('{0} a quintal × {1}', formatPaise(hamaliPerQtlPaise), hamaliQtl ?? '—'),
  ]
    .filter(Boolean)
    .join(' + ')
}

/**
 * Without separate lines the total makes one row, even at 0, which pattiRows then drops. With
 * lines, a total of 0 gives no rows. A line whose bps is null is a fixed amount and shows no
 * percent.
 */
function otherRows(p: ShownFigures, { tr }: PaperLanguage): FigureRow[] {
  const { otherDeductionsPaise: paise, deductionLines = [], otherNote } = p
  if (deductionLines.length === 0) {
    return [{ label: withBasis(tr('Other deductions'), otherNote), paise }]
  }
  return paise > 0
    ? deductionLines.map(({ head, bps, paise: own }) => ({
        label: withBasis(tr(head), bps !== null && percentOf(bps)),
        paise: own,
      }))
    : []
}

/** A patti from what the lots sold for down to what the farmer gets, on the screen as on paper. */
export function pattiRows(
  p: ShownFigures,
  language: PaperLanguage,
  { paidPaise, duePaise }: { paidPaise?: number | undefined; duePaise?: number | undefined } = {},
): FigureRow[] {
  const { tr } = language
  const { previousBalancePaise = 0 } = p
  const taken: FigureRow[] = [
    { label: withBasis(tr('Commission (aadhat)'), commissionBasis(p)), paise: p.commissionPaise },
    { label: withBasis(tr('Hamali (loading)'), hamaliBasis(p, language)), paise: p.hamaliPaise },
    {
      label: withBasis(tr('Market fee (mandi shulk)'), percentOf(p.marketFeeBps)),
      paise: p.marketFeePaise,
    },
    ...otherRows(p, language),
    { label: tr('Advance recovered'), paise: p.advanceRecoveredPaise },
  ]
  // The sign tells who owes: above 0 the farmer is to be paid, below 0 the farmer owes. The row
  // shows the amount without its sign, so the label alone carries the direction.
  const earlier =
    previousBalancePaise > 0
      ? tr('Earlier balance (to pay the farmer)')
      : tr('Earlier balance (farmer owes)')
  // Rows of what is taken off vanish at 0, but paid and due vanish only when they are not passed,
  // so a due of 0 is still shown.
  return [
    { label: tr('Sale value'), paise: p.grossPaise, strong: true },
    ...taken.filter(({ paise }) => paise > 0),
    { label: tr('Net to farmer'), paise: p.netPaise, strong: true },
    ...(paidPaise === undefined ? [] : [{ label: tr('Paid'), paise: paidPaise }]),
    ...(duePaise === undefined
      ? []
      : [{ label: tr('Still to pay'), paise: duePaise, strong: true as const }]),
    ...(previousBalancePaise === 0
      ? []
      : [{ label: earlier, paise: Math.abs(previousBalancePaise) }]),
  ]
}
