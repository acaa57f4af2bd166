/*
 * Asks for a last confirmation before a suggestion is booked, with wording taken from the card.
 * Confirming calls state.decide with true and cancelling sets confirming to null, so the component
 * holds no state of its own.
 */
import { tr, trf } from '#/i18n/tr'
import type { SuggestionCard } from '#/settings/team/rules/suggestions'
import { Confirm } from '#/ui/form/Confirm'
import { Say } from './Say'
import type { SuggestionsState } from './useSuggestions'

interface ApprovalQuestionProps {
  id: string
  card: SuggestionCard
  state: SuggestionsState
}

/** Says once more what is booked, before it is. */
export function ApprovalQuestion({ id, card, state }: ApprovalQuestionProps) {
  const { item, bill, from, to, effect, engineAgrees, warning } = card
  // Starts with a space because {5} follows {4} directly in the question; it is empty when the
  // engine agrees.
  const doubt = engineAgrees ? '' : tr(' The GST engine does not agree with this rate.')
  return (
    <Confirm
      text={trf(
        'Change {0} on {1} from {2} to {3}? {4}{5} Your name is recorded against it, and it cannot be undone from the phone.',
        ...([item, bill, from, to, effect, doubt] as const),
      )}
      confirmLabel={tr('Yes, approve')}
      busy={state.deciding === id}
      busyLabel={tr('Booking…')}
      danger={!engineAgrees || Boolean(warning)}
      onConfirm={() => void state.decide(id, true)}
      onCancel={() => state.setConfirming(null)}
    >
      {warning ? <Say as="danger">{warning}</Say> : null}
    </Confirm>
  )
}
