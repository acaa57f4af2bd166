import { tr, trk } from '#/i18n/tr'

export const AGENT_PROPOSAL_KINDS = [
  'invoice_draft',
  'purchase_draft',
  'payment_draft',
  'reminder_draft',
  'contact_draft',
  'item_draft',
] as const
export type ProposalKind = (typeof AGENT_PROPOSAL_KINDS)[number]

const LABELS: Readonly<Record<ProposalKind, string>> = {
  invoice_draft: trk('Draft bill'),
  purchase_draft: trk('Draft purchase bill'),
  payment_draft: trk('Draft payment entry'),
  reminder_draft: trk('Draft reminder'),
  contact_draft: trk('Draft customer'),
  item_draft: trk('Draft item'),
}

const isKnown = (kind: string): kind is ProposalKind => Object.hasOwn(LABELS, kind)

export const kindLabel = (kind: string): string =>
  isKnown(kind) ? tr(LABELS[kind]) : kind.replaceAll('_', ' ')

export const AUTONOMY_LEVELS = ['SUGGEST_ONLY', 'DRAFT', 'DRAFT_AND_NOTIFY'] as const
export type AutonomyLevel = (typeof AUTONOMY_LEVELS)[number]

export const AUTONOMY_COPY: Readonly<Record<AutonomyLevel, string>> = {
  SUGGEST_ONLY: 'The assistant may answer questions only. It drafts nothing.',
  DRAFT: 'The assistant may prepare drafts for you to review here.',
  DRAFT_AND_NOTIFY: 'The assistant may prepare drafts and tell you one is waiting.',
}

/** What the assistant has drafted. Nothing of it is done before a person does it. */
export interface AgentProposal {
  readonly id: string
  /** One of `AGENT_PROPOSAL_KINDS`, or one that a newer server knows. */
  readonly kind: string
  readonly status: 'PENDING' | 'APPROVED' | 'REJECTED' | 'EXPIRED'
  readonly createdAt: string
  readonly expiresAt: string
  /** About what it is worth; 0 for nothing. */
  readonly valuePaise: number
  readonly summary: string
  readonly payload: unknown
  readonly decisionNote?: string | null
}

/** What the owner lets the assistant do. */
export interface AgentGuardrails {
  readonly autonomyLevel: AutonomyLevel
  readonly allowedKinds: readonly string[]
  /** What is worth more is decided by the owner; 0 for no such limit. */
  readonly reviewAbovePaise: number
}

/** Nobody looked at it in time. */
export const isExpired = (
  { status, expiresAt }: Pick<AgentProposal, 'status' | 'expiresAt'>,
  now: number,
): boolean => status === 'PENDING' && Date.parse(expiresAt) <= now
