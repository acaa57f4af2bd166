/*
 * Serves the assistant's drafts and the limits that the owner sets for it. A job run each minute
 * prepares the drafts; listing and approving first let them follow what has happened in the shop
 * since, so nobody decides on stale work. Rejecting skips that step, as does reading the limits.
 * Members with a right to a draft box may read and decide, while the limits are changed by the
 * owner alone.
 */
import { z } from 'zod'
import { AGENT_PROPOSAL_KINDS, AUTONOMY_LEVELS } from '#/assistant/drafts/rules/proposals'
import { draftWork, followWork } from '../../core/agent/draftWork'
import {
  decide,
  DRAFT_BOXES,
  guardrailsOf,
  proposals,
  proposalsFor,
  setGuardrails,
} from '../../core/agent/proposals'
import { seedDrafts } from '../../demo/seedDrafts'
import { area } from '../../frame/area'
import { paise, text } from '../../frame/input'
import { pageOf } from '../../frame/pages'
import { refuse } from '../../frame/refusal'
import { everyMember, may, only } from '../../frame/rights'

const decision = z.object({ decisionNote: text(500).nullish() })

/**
 * Partial, so a caller may send a single limit and leave the others as they are. An empty list of
 * kinds is valid and allows nothing.
 */
const limits = z
  .object({
    autonomyLevel: z.enum(AUTONOMY_LEVELS),
    allowedKinds: z.array(z.enum(AGENT_PROPOSAL_KINDS)).max(AGENT_PROPOSAL_KINDS.length),
    reviewAbovePaise: paise,
  })
  .partial()

export const answers = area({
  everyMinute: draftWork,

  answers: {
    'GET /agent/proposals': may(DRAFT_BOXES, (call) => {
      followWork(call.shop)
      return {
        data: pageOf({ ...call.query, limit: call.query.pageSize }, proposalsFor(call)).items,
      }
    }),
    'POST /agent/proposals/{id}/approve': may(DRAFT_BOXES, (call) => {
      const { shop, params, body } = call
      // Must be read before `followWork`, which may rewrite the draft or remove it. A draft that
      // is gone gives undefined below, which differs from the value, too, and is refused.
      const { valuePaise } = proposals(shop).get(params.id)
      followWork(shop)
      // Whoever agrees to pay a bill has read that it is unpaid.
      if (proposals(shop).find(params.id)?.valuePaise !== valuePaise) {
        refuse(409, 'DRAFT_CHANGED', 'Some of this was done meanwhile. Read the drafts again.')
      }
      return decide(call, params.id, 'APPROVED', body(decision).decisionNote ?? null)
    }),
    'POST /agent/proposals/{id}/reject': may(DRAFT_BOXES, (call) =>
      decide(call, call.params.id, 'REJECTED', call.body(decision).decisionNote ?? null),
    ),
    'GET /agent/guardrails': everyMember(({ shop }) => guardrailsOf(shop)),
    'PUT /agent/guardrails': only(['owner'], ({ shop, body }) => setGuardrails(shop, body(limits))),
  },

  deeds: {
    'agreed with a draft of the assistant': ['POST /agent/proposals/{id}/approve'],
    'rejected a draft of the assistant': ['POST /agent/proposals/{id}/reject'],
    'changed what the assistant may do': ['PUT /agent/guardrails'],
  },

  seed: seedDrafts,
})
