/*
 * Asks for the second, deciding press on a draft. Confirming records the approval through the
 * shared state, and cancelling clears the confirmation there without deciding anything.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Confirm } from '#/ui/form/Confirm'
import { type AgentProposal, kindLabel } from '../rules/proposals'
import type { ProposalsState } from '../useProposals'

interface ApprovalProps {
  proposal: AgentProposal
  state: ProposalsState
}

/** Says what an approval is, before it is given. */
export function Approval({ proposal: { id, kind, valuePaise }, state }: ApprovalProps) {
  // Brings its own leading space, because the sentence joins {0} and {1} directly. 50000 paise
  // gives " of about ₹500.00"; a draft worth 0 gets no amount at all.
  const worth = valuePaise > 0 ? trf(' of about {0}', formatPaise(valuePaise)) : ''
  return (
    <Confirm
      text={trf(
        'Approve this {0}{1}? Your name is recorded against it. Nothing is billed, paid or sent — you still make the document yourself.',
        kindLabel(kind).toLowerCase(),
        worth,
      )}
      confirmLabel={tr('Yes, I approve')}
      busy={state.deciding === id}
      busyLabel={tr('Recording…')}
      onConfirm={() => void state.decide(id, true)}
      onCancel={() => state.setConfirming(null)}
    />
  )
}
