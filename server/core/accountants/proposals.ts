/*
 * Keeps the GST rates that professionals suggest for lines of bills, and takes each from pending
 * to its end. propose adds a record and retires the person's earlier one for the same line;
 * pendingProposals works out afresh, from the bill as it stands, what the shop is to decide.
 * approve books a note through correctRate, while reject only changes the record. Both ask decided
 * first, so pressing a button again returns the earlier result.
 */
import { baseQtyMillis, qtyToMillis } from '#/billing/units'
import type { CaProposal } from '#/settings/team/rules/suggestions'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import type { BillLine } from '../bills/price'
import { textOf } from '../books/bills'
import { bearsGst, changeAtRate, chargedNow, correctRate, taxOf } from '../notes/correctRate'
import { rateOfItem } from '../rates/itemRate'
import { slabsOf } from '../rates/rateBook'
import { lawfulRatesOf, rateAnswers } from '../returns/rateQuestions'
import { type Grant, grants, personOf } from './grants'

/** Another GST rate for one line of a bill, as a professional suggests it. */
export interface Proposal {
  grantId: string
  /**
   * Copied from the grant. An earlier suggestion is looked for by this and not by the grant, so a
   * person with a newer grant still replaces their own.
   */
  professionalId: string
  billId: string
  lineId: string
  /**
   * In hundredths of a per cent: 500 is 5%.
   */
  correctedRateBps: number
  reason: string
  /**
   * Only a pending one can still change; the other three are final.
   */
  status: 'pending' | 'approved' | 'rejected' | 'replaced'
  /**
   * The id of the later suggestion, set together with the status "replaced".
   */
  replacedBy?: string
  /** What the shop noted when it decided. */
  note: string | null
  /**
   * The note that correctRate booked; null unless the suggestion was approved.
   */
  noteId: string | null
}

export const proposals = (shop: Shop): Records<Proposal> =>
  shop.records<Proposal>('rateProposal', 'Suggestion')

/** The line as it is now; nothing when its bill was cancelled, or bears that tax already. */
function subjectOf(shop: Shop, { billId, lineId, correctedRateBps }: Proposal) {
  const bill = bills(shop).find(billId)
  const line = bill?.lines.find(({ id }) => id === lineId)
  if (!bill || !line || bill.status !== 'ISSUED' || !bearsGst(bill, line)) return null
  // Goes by the tax and not by the rate, so a change that comes to 0 paise counts as nothing to
  // correct.
  const changePaise = taxOf(changeAtRate(shop, bill, line, correctedRateBps))
  return changePaise === 0 ? null : { bill, line, changePaise }
}

/** Of clothes and shoes the law's rate goes by what one piece was sold for, however many of them came back. */
function rightRates(shop: Shop, line: BillLine): number[] {
  const { hsnCode, quantity, freeQuantity, unitFactor, taxableAmountPaise } = line
  // Without slabs there may be several lawful rates; with them, the price of a piece settles on
  // one.
  if (!slabsOf(hsnCode)) return lawfulRatesOf(shop, line)
  // Free pieces count too and lower the price of each: 10 sold and 2 free for ₹12,000 make 12,000
  // thousandths, or ₹1,000 a piece. A quantity that cannot be read counts as 0.
  const sold = (qtyToMillis(quantity) ?? 0) + (qtyToMillis(freeQuantity ?? '') ?? 0)
  // In thousandths like the quantity; a line without a factor gets 1, which is 1000 here.
  const factorMillis = Math.round(Number(unitFactor ?? 1) * 1000)
  return [rateOfItem({ hsnCode }, taxableAmountPaise, baseQtyMillis(sold, factorMillis))]
}

function sentProposal(
  shop: Shop,
  proposal: Saved<Proposal>,
  { bill, line, changePaise }: { bill: Saved<Bill>; line: BillLine; changePaise: number },
): CaProposal {
  const { id, createdAt, lineId, correctedRateBps, reason } = proposal
  const person = personOf(grants(shop).get(proposal.grantId))
  const now = chargedNow(shop, bill, line)
  // A single lawful rate is passed on as the engine's own. With several, say 500 and 1800,
  // engineRateBps is null, yet a suggestion of 1800 still counts as agreed.
  const rates = rightRates(shop, line)
  const signedBy = person.supervisedBy
  // The change is never 0 here, since subjectOf has dropped those, so CREDIT means that the tax
  // goes down. The countersigning fields are absent, not null, where nobody supervises.
  return {
    id,
    createdAt,
    invoiceLineId: lineId,
    correctedRateBps,
    reason,
    kind: changePaise > 0 ? 'DEBIT' : 'CREDIT',
    submittedRateBps: now.rateBps,
    engineRateBps: rates.length === 1 ? (rates[0] ?? null) : null,
    engineAgreed: rates.includes(correctedRateBps),
    deltaTotalTaxPaise: changePaise,
    hsnCode: line.hsnCode,
    itemName: line.sourceName,
    taxableAmountPaise: now.taxablePaise,
    currentTaxPaise: taxOf(now),
    invoiceNumber: bill.invoiceNumber,
    partyName: textOf(bill.buyerSnapshot['displayName']),
    proposedByName: person.name,
    proposedByType: person.professionalType,
    ...(signedBy && { countersignedByName: signedBy, countersignedByType: 'ca' }),
    uncountersigned: person.professionalType === 'unlicensed' && !signedBy,
  }
}

export const pendingProposals = (shop: Shop): CaProposal[] =>
  proposals(shop)
    .list({ where: { status: 'pending' }, newestFirst: true })
    .flatMap((proposal) => {
      // A suggestion without a subject is only left out of the list. Its record stays pending.
      const subject = subjectOf(shop, proposal)
      return subject ? sentProposal(shop, proposal, subject) : []
    })

/**
 * One line has one open suggestion of a person: a later one takes its place. It is another one, since the
 * shop may be reading the first, and approves what it has read.
 */
export function propose(
  shop: Shop,
  grant: Saved<Grant>,
  suggested: Pick<Proposal, 'billId' | 'lineId' | 'correctedRateBps' | 'reason'>,
): Saved<Proposal> {
  const { professionalId } = grant
  const proposal: Proposal = {
    ...suggested,
    grantId: grant.id,
    professionalId,
    status: 'pending',
    note: null,
    noteId: null,
  }
  // The same test as for the shop's list, made before anything is stored, so that a suggestion
  // with nothing to correct is not added.
  if (!subjectOf(shop, proposal)) {
    refuse(409, 'RATE_IS_RIGHT', 'This item bears that GST already. There is nothing to correct.')
  }
  // Looked up before the new one is added, which would match the same search.
  const before = proposals(shop).first({
    professionalId,
    lineId: suggested.lineId,
    status: 'pending',
  })
  // Added first because the older record has to name its id.
  const added = proposals(shop).add(proposal)
  if (before) proposals(shop).change(before.id, { status: 'replaced', replacedBy: added.id })
  return added
}

/**
 * Null means that the decision is still open. The same decision made before gives the record back,
 * and a different one is refused.
 */
function decided(shop: Shop, id: string, as: 'approved' | 'rejected'): Saved<Proposal> | null {
  const proposal = proposals(shop).get(id)
  if (proposal.status === 'pending') return null
  if (proposal.status === as) return proposal
  if (proposal.status === 'replaced') {
    refuse(
      409,
      'SUGGESTION_REPLACED',
      'Your accountant suggests another rate now. Read that first.',
      { replacedBy: proposal.replacedBy },
    )
  }
  return refuse(409, 'DECIDED_OTHERWISE', 'This suggestion was decided already.')
}

/** Books the note, once: the answer may be lost, and the button pressed again. */
export function approve(shop: Shop, id: string, note: string | null): Saved<Proposal> {
  const before = decided(shop, id, 'approved')
  if (before) return before
  const { billId, lineId, correctedRateBps: rateBps, reason } = proposals(shop).get(id)
  // Comes before the status is changed: the record needs the id of the note, and if booking fails
  // the suggestion stays pending.
  const booked = correctRate(shop, { billId, lineId, rateBps, reason })
  // Kept under the id of the line, and an answer that is there already is not overwritten. Without
  // a note from the shop, the professional's reason stands in.
  if (!rateAnswers(shop).find(lineId)) rateAnswers(shop).add({ note: note || reason }, lineId)
  return proposals(shop).change(id, { status: 'approved', note, noteId: booked.id })
}

export const reject = (shop: Shop, id: string, note: string | null): Saved<Proposal> =>
  decided(shop, id, 'rejected') ?? proposals(shop).change(id, { status: 'rejected', note })
