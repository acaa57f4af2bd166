import type {
  AgentGuardrails,
  AgentProposal,
  ProposalKind,
} from '#/assistant/drafts/rules/proposals'
import { isExpired } from '#/assistant/drafts/rules/proposals'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import type { Call } from '../../frame/area'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

export type Proposal = Omit<AgentProposal, 'id' | 'createdAt'> & {
  /** Who agreed with it, or did not, and when. */
  decidedBy?: string
  decidedAt?: string
  /** Whom or what the server prepared it for. */
  about?: string
}

export const proposals = (shop: Shop): Records<Proposal> =>
  shop.records<Proposal>('agentProposal', 'Draft')

/** Until the owner chooses, the assistant drafts nothing. */
export const START_GUARDRAILS: AgentGuardrails = {
  autonomyLevel: 'DRAFT',
  allowedKinds: [],
  reviewAbovePaise: 0,
}

const guardrails = (shop: Shop): Records<AgentGuardrails> =>
  shop.records<AgentGuardrails>('agentGuardrails')

export function guardrailsOf(shop: Shop): AgentGuardrails {
  const { autonomyLevel, allowedKinds, reviewAbovePaise } =
    guardrails(shop).find(shop.id) ?? START_GUARDRAILS
  return { autonomyLevel, allowedKinds, reviewAbovePaise }
}

export function setGuardrails(shop: Shop, changes: Partial<AgentGuardrails>): AgentGuardrails {
  guardrails(shop).put(shop.id, changes, START_GUARDRAILS)
  return guardrailsOf(shop)
}

/** Whoever may write such a record themselves reads a draft of it, and decides on it. */
const BOXES: Readonly<Record<ProposalKind, AccessBox>> = {
  invoice_draft: 'billing.write',
  purchase_draft: 'purchases.write',
  // They are for suppliers: what those are owed is none of the till's business.
  payment_draft: 'purchases.write',
  reminder_draft: 'payments.write',
  contact_draft: 'contacts.write',
  item_draft: 'catalog.write',
}

export const DRAFT_BOXES: readonly AccessBox[] = [...new Set(Object.values(BOXES))]

const boxOf = (kind: string): AccessBox =>
  Object.hasOwn(BOXES, kind) ? BOXES[kind as ProposalKind] : 'billing.write'

/** The newest first. */
export const proposalsFor = ({ shop, can }: Pick<Call, 'shop' | 'can'>): Saved<Proposal>[] =>
  proposals(shop)
    .list({ newestFirst: true })
    .filter(({ kind }) => can(boxOf(kind)))

/** Those that still wait for whoever may decide on them, the newest first. */
export const waitingFor = (call: Pick<Call, 'shop' | 'can'>): Saved<Proposal>[] =>
  proposalsFor(call).filter(
    (one) => one.status === 'PENDING' && !isExpired(one, call.shop.db.now()),
  )

/** A draft is decided once, while it still holds, and what is worth much by the owner alone. */
export function decide(
  { shop, user, may }: Pick<Call, 'shop' | 'user' | 'may'>,
  id: string,
  status: 'APPROVED' | 'REJECTED',
  decisionNote: string | null,
): Saved<Proposal> {
  const proposal = proposals(shop).get(id)
  may(boxOf(proposal.kind))
  const now = shop.db.now()
  if (proposal.status !== 'PENDING') {
    refuse(409, 'DECIDED', 'Somebody has decided on this draft already. Read it again.')
  }
  if (isExpired(proposal, now)) {
    refuse(409, 'EXPIRED', 'This draft went stale before anybody decided. Ask the assistant again.')
  }
  const { reviewAbovePaise } = guardrailsOf(shop)
  const isLarge = reviewAbovePaise > 0 && proposal.valuePaise > reviewAbovePaise
  if (isLarge && user.role !== 'owner') {
    refuse(403, 'OWNER_DECIDES', 'This draft is worth so much that the owner decides on it.')
  }
  return proposals(shop).change(id, {
    status,
    decisionNote,
    decidedBy: user.id,
    decidedAt: new Date(now).toISOString(),
  })
}
