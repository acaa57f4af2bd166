/*
 * Turns a suggested GST correction into a card of ready texts, or into a reason why it cannot be
 * shown. describeSuggestion first finds the bill line, from the suggestion itself or else from the
 * review flag, then checks the kind and the figures, and only then formats. Amounts are whole
 * paise and rates are hundredths of a percent until they become text.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { typeLabel } from './professionals'

/** A correction of the GST on one line of a bill, as a professional suggests it. */
export interface CaProposal {
  id: string
  createdAt?: string
  invoiceLineId?: string
  /** "DEBIT" for more tax, "CREDIT" for less. */
  kind: string
  /**
   * In hundredths of a percent: 500 is 5%.
   */
  submittedRateBps: number
  correctedRateBps: number
  /** What the GST rate book says; missing where it has no rate. */
  engineRateBps?: number | null
  engineAgreed: boolean
  /**
   * Its sign is not relied on; the direction comes from the kind.
   */
  deltaTotalTaxPaise: number
  hsnCode?: string | null
  reason?: string | null
  proposedByName?: string | null
  proposedByType?: string | null
  countersignedByName?: string | null
  countersignedByType?: string | null
  uncountersigned?: boolean
  itemName?: string | null
  taxableAmountPaise?: number | null
  currentTaxPaise?: number | null
  invoiceNumber?: string | null
  partyName?: string | null
}

/** The review flag of the same line: it knows the bill when the suggestion does not. */
export interface ProposalFlag {
  invoice: { invoiceNumber?: string | null; party?: string | null }
  line: {
    item: string
    hsnCode?: string | null
    taxableAmountPaise: number
    currentTaxPaise: number
  }
}

/**
 * Tell it from the unreadable result by its shape before reading on: reason here is the proposer's
 * own note and may be null, there it says why no card could be made.
 */
export interface SuggestionCard {
  shape: 'full'
  item: string
  bill: string
  hsn: string | null
  taxable: string
  currentTax: string
  from: string
  to: string
  difference: string
  effect: string
  engineAgrees: boolean
  engineLine: string
  reason: string | null
  proposedBy: string | null
  countersignedBy: string | null
  warning: string | null
}

/**
 * Kept untranslated, as it is made once on loading; describeSuggestion translates it for each
 * card.
 */
export const UNCOUNTERSIGNED_WARNING = trk(
  'Nobody has countersigned this — no CA has checked and signed it. The person who suggested it is not a registered CA. If you approve it, the correction goes on your bill on your word alone.',
)

/**
 * The division keeps fractions: 1800 gives “18%” and 250 gives “2.5%”.
 */
const rateText = (bps: number): string => `${bps / 100}%`

function lineOf(proposal: CaProposal, flag: ProposalFlag | null | undefined): ProposalFlag | null {
  const { itemName, hsnCode, taxableAmountPaise, currentTaxPaise, invoiceNumber, partyName } =
    proposal
  // Item, taxable amount and current tax have to come together. If one is missing, the whole line
  // is taken from the flag instead of being mixed from both. An amount of 0 is a whole number and
  // passes.
  if (!itemName || !Number.isInteger(taxableAmountPaise) || !Number.isInteger(currentTaxPaise)) {
    return flag ?? null
  }
  // The amounts are known to be whole numbers by now; the zeros below only satisfy the type
  // checker, which Number.isInteger does not help.
  return {
    invoice: { invoiceNumber: invoiceNumber ?? null, party: partyName ?? null },
    line: {
      item: itemName,
      hsnCode: hsnCode ?? null,
      taxableAmountPaise: taxableAmountPaise ?? 0,
      currentTaxPaise: currentTaxPaise ?? 0,
    },
  }
}

function engineLine({ engineAgreed, engineRateBps, correctedRateBps }: CaProposal): string {
  const proposed = rateText(correctedRateBps)
  if (engineAgreed) return trf('The GST engine agrees: {0} is the rate for this HSN.', proposed)
  // Tests for a missing rate rather than a falsy one, so that a rate of 0 is still reported as 0%.
  if (engineRateBps === null || engineRateBps === undefined) {
    return trf('The GST engine has no rate for this HSN, so it cannot confirm {0}.', proposed)
  }
  return trf(
    'The GST engine says {0}, not {1}. Ask your CA why before approving.',
    rateText(engineRateBps),
    proposed,
  )
}

/**
 * A blank name gives null even when the kind is known; an unknown kind leaves the name alone.
 */
function personText(name: string | null | undefined, type: string | null | undefined) {
  if (!name?.trim()) return null
  const label = typeLabel(type)
  return label ? `${name.trim()} · ${tr(label)}` : name.trim()
}

/** What a suggestion would change, in the user's language, or why it cannot be told. */
export function describeSuggestion(
  proposal: CaProposal,
  flag?: ProposalFlag | null,
): SuggestionCard | { shape: 'unreadable'; reason: string } {
  const unreadable = (reason: string) => ({ shape: 'unreadable' as const, reason })
  const { kind, submittedRateBps, correctedRateBps, deltaTotalTaxPaise } = proposal
  const found = lineOf(proposal, flag)
  // Happens when the suggestion lacks its line details and no flag was passed either.
  if (!found) return unreadable(tr('The bill this correction belongs to did not come with it.'))
  // Has to come before the wording below, which treats whatever is not DEBIT as less tax.
  if (kind !== 'DEBIT' && kind !== 'CREDIT') {
    return unreadable(tr('This correction is of a kind the phone does not know.'))
  }
  // Also turns away null, NaN and fractions such as 12.5 paise, which would otherwise end up in
  // the texts.
  if (![submittedRateBps, correctedRateBps, deltaTotalTaxPaise].every(Number.isInteger)) {
    return unreadable(tr('The figures on this correction are incomplete.'))
  }
  const { invoice, line } = found
  // The sign is dropped here and set again from the kind: −83200 with DEBIT reads “+₹832.00”.
  const change = formatPaise(Math.abs(deltaTotalTaxPaise))
  const isMore = kind === 'DEBIT'
  return {
    shape: 'full',
    item: line.item,
    bill: [invoice.invoiceNumber || tr('Bill without a number'), invoice.party]
      .filter(Boolean)
      .join(' · '),
    hsn: proposal.hsnCode || line.hsnCode || null,
    taxable: formatPaise(line.taxableAmountPaise),
    currentTax: formatPaise(line.currentTaxPaise),
    from: rateText(submittedRateBps),
    to: rateText(correctedRateBps),
    difference: `${isMore ? '+' : '−'}${change}`,
    effect: isMore
      ? trf('Tax on this line goes up by {0}. A debit note is booked against the bill.', change)
      : trf('Tax on this line goes down by {0}. A credit note is booked against the bill.', change),
    engineAgrees: proposal.engineAgreed,
    engineLine: engineLine(proposal),
    reason: proposal.reason?.trim() || null,
    proposedBy: personText(proposal.proposedByName, proposal.proposedByType),
    countersignedBy: personText(proposal.countersignedByName, proposal.countersignedByType),
    warning: proposal.uncountersigned === true ? tr(UNCOUNTERSIGNED_WARNING) : null,
  }
}
