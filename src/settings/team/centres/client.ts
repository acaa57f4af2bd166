import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { Severity } from './rules/securityEvents'

interface Evidence {
  key: string
  label: string
  detail?: string
  value: string | number
}

/** How ready a centre is, and what that is read from. */
export interface CentreFoundation {
  readinessScore: number
  /** "ready" or "partial"; anything else counts as locked. */
  status: string
  /** What keeps it from being ready, a sentence each. */
  blockers: readonly string[]
  evidence: readonly Evidence[]
}

export interface ComplianceRequest {
  id: string
  type: string
  /** "open", "in-review" or "resolved". */
  status: string
  /** Who it is about and what they want, as it was typed. */
  subject: string
  createdAt: string
  requestedByRole: string
  resolvedAt?: string
  comment?: string
}

export interface SecurityLogEntry {
  id: string
  severity: Severity
  summary: string
  /** Whom or what it was done to. */
  subject?: string
  occurredAt: string
  actor: string
  kind: string
}

const COMPLIANCE = '/compliance-centre'
const SECURITY = '/security-centre'

export const complianceFoundation = () => api.get<CentreFoundation>(`${COMPLIANCE}/foundation`)
export const complianceRequests = () => api.get<ComplianceRequest[]>(`${COMPLIANCE}/requests`)
export const complianceRequestTypes = async (): Promise<readonly string[]> =>
  (await api.get<{ types: readonly string[] }>(`${COMPLIANCE}/request-types`)).types
export const raiseComplianceRequest = (type: string, subject: string, keyed: Keyed) =>
  api.post(`${COMPLIANCE}/requests`, { type, subject }, keyed)
export const updateComplianceRequest = (id: string, status: string, comment?: string) =>
  api.patch(`${COMPLIANCE}/requests/${id}`, { status, ...(comment && { comment }) })
export const complianceEvidence = () => api.get<unknown>(`${COMPLIANCE}/evidence-export`)

export const securityFoundation = () => api.get<CentreFoundation>(`${SECURITY}/foundation`)
export const securityLogs = () => api.get<SecurityLogEntry[]>(`${SECURITY}/logs`)
export const securityEvidence = () => api.get<unknown>(`${SECURITY}/evidence-export`)
