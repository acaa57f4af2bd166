/*
 * Shows one suggested correction, folded to a headline until it is pressed, then in full with the
 * buttons to decide on it. `describeSuggestion` sorts a proposal into one that can be shown whole
 * and one that cannot; the latter gives its reason and can be rejected but not approved. Which
 * card is open, which one is being confirmed, the notes and the failures all live in the shared
 * suggestions state, keyed by id. Approving takes two steps: the first press just opens the
 * question that leads to the decision.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Field } from '#/ui/compact/Field'
import { Note } from '#/ui/compact/Note'
import { alpha } from '#/ui/theme/alpha'
import { useTheme } from '#/ui/theme/theme'
import {
  describeSuggestion,
  type SuggestionCard as FullCard,
} from '#/settings/team/rules/suggestions'
import { dayText } from '../grantWords'
import type { CaSuggestion } from '../keptAnswers'
import { ApprovalQuestion } from './ApprovalQuestion'
import { Correction } from './Correction'
import { Say } from './Say'
import type { SuggestionsState } from './useSuggestions'

interface SuggestionCardProps {
  suggestion: CaSuggestion
  state: SuggestionsState
}

/**
 * Gives the card a red border. Either reason is enough: the engine disagrees, or there is a
 * warning, even one that is an empty text, since it is compared with null.
 */
export const isDoubtful = ({ engineAgrees, warning }: FullCard): boolean =>
  !engineAgrees || warning !== null

/** One suggestion, folded until it is read. */
export function SuggestionCard({ suggestion: { proposal, flag }, state }: SuggestionCardProps) {
  const t = useTheme()
  const { id, createdAt } = proposal
  const card = describeSuggestion(proposal, flag)
  // Null for a card that cannot be shown whole. The headline then falls back to a general title,
  // and `Decision` keeps Approve switched off.
  const full = card.shape === 'full' ? card : null
  // The state holds a single open id, so opening this card folds whichever was open before.
  const isOpen = state.open === id
  return (
    <Card
      style={[
        { marginBottom: 12 },
        full && isDoubtful(full) && { borderColor: alpha(t.danger, 0.4) },
      ]}
    >
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => state.toggle(id)}
        style={styles.head}
      >
        <View style={styles.words}>
          <Say as="strong">{full ? full.item : tr('Suggested GST correction')}</Say>
          <Say as="dim">{full ? `${full.bill} · ${dayText(createdAt)}` : dayText(createdAt)}</Say>
          {!isOpen && <Say style={{ color: t.accentInk }}>{tr('Read the full correction')}</Say>}
        </View>
        {full && <Say as="strong">{full.difference}</Say>}
      </Pressable>
      {isOpen && (
        <>
          {card.shape === 'full' ? (
            <Correction card={card} />
          ) : (
            <>
              <Say as="strong">{tr('This correction cannot be shown in full on the phone')}</Say>
              <Say>
                {trf('{0} You will not be asked to approve something you cannot see.', card.reason)}
              </Say>
            </>
          )}
          <Decision id={id} card={full} state={state} />
        </>
      )}
    </Card>
  )
}

interface DecisionProps {
  id: string
  /** Null for what cannot be shown, and so cannot be approved. */
  card: FullCard | null
  state: SuggestionsState
}

/**
 * Holds what stands under an opened correction: the last failure, the note, the warning, and then
 * either the two buttons or the approval question in their place.
 */
function Decision({ id, card, state }: DecisionProps) {
  // `failures` and `notes` are looked up by this id. An emptied failure is falsy, so its box goes
  // away when a new attempt starts.
  const { online, isReadOnly, deciding, failures, notes, note, decide, setConfirming } = state
  // Losing the connection while the question is open hides it without clearing `confirming`, so it
  // returns once the phone is online again.
  const mayAct = online && !isReadOnly
  // One decision runs at a time for the whole list; this tells whether it is the one for this
  // card.
  const isDeciding = deciding === id
  return (
    <>
      {failures[id] ? <Note tone="danger">{failures[id]}</Note> : null}
      {mayAct && (
        <View style={styles.note}>
          <Field
            label={tr('Note for your records (optional)')}
            value={notes[id] ?? ''}
            onChangeText={(text) => note(id, text)}
            maxLength={500}
            editable={!isDeciding}
          />
        </View>
      )}
      {card?.warning ? (
        <View style={{ marginTop: 10 }}>
          <Note tone="danger">{card.warning}</Note>
        </View>
      ) : null}
      {state.confirming === id ? (
        card && mayAct && <ApprovalQuestion card={card} id={id} state={state} />
      ) : (
        <View style={styles.buttons}>
          <Btn
            kind="ghost"
            label={tr('Reject')}
            disabled={!mayAct}
            busy={isDeciding}
            onPress={() => void decide(id, false)}
            style={styles.button}
          />
          <Btn
            label={tr('Approve…')}
            disabled={!mayAct || isDeciding || !card}
            onPress={() => setConfirming(id)}
            style={styles.button}
          />
        </View>
      )}
      {!online && (
        <Say as="dim">
          {tr('Reconnect to approve or reject — it books a document on your bill.')}
        </Say>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  note: { marginTop: 12 },
  head: { flexDirection: 'row', gap: 10 },
  words: { flex: 1 },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 12 },
  button: { flex: 1 },
})
