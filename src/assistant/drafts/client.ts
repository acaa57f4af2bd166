/*
 * Wraps the server calls for reading and deciding proposals and for reading and changing the
 * guardrails.
 */
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { AgentGuardrails, AgentProposal } from './rules/proposals'

/**
 * Asks for one page of 25 and no further page, so the screen's two sections share those 25.
 */
export const listProposals = (): Promise<{ data: AgentProposal[] }> =>
  api.get('/agent/proposals?pageSize=25')

/**
 * Fixes the step first and returns the call for it, so both decisions send the same shape. A
 * missing or empty note is left out of the body.
 */
const decide =
  (step: 'approve' | 'reject') =>
  (id: string, keyed: Keyed, decisionNote?: string): Promise<AgentProposal> =>
    api.post(`/agent/proposals/${id}/${step}`, decisionNote ? { decisionNote } : {}, keyed)

export const approveProposal = decide('approve')
export const rejectProposal = decide('reject')

export const getGuardrails = (): Promise<AgentGuardrails> => api.get('/agent/guardrails')

/** @param patch only what changes */
export const saveGuardrails = (patch: Partial<AgentGuardrails>): Promise<AgentGuardrails> =>
  api.put('/agent/guardrails', patch)
