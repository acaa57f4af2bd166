import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { useTheme } from '#/ui/theme/theme'
import type { SuggestionCard } from '#/settings/team/rules/suggestions'
import { Say } from './Say'
import type { SuggestionsState } from './useSuggestions'

interface ApprovalQuestionProps {
  id: string
  card: SuggestionCard
  state: SuggestionsState
}

/** Says once more what is booked, before it is. */
export function ApprovalQuestion({ id, card, state }: ApprovalQuestionProps) {
  const t = useTheme()
  const { item, bill, from, to, effect, engineAgrees, warning } = card
  const isDeciding = state.deciding === id
  const doubt = engineAgrees ? '' : tr(' The GST engine does not agree with this rate.')
  return (
    <View style={[styles.box, { borderColor: engineAgrees && !warning ? t.accent : t.danger }]}>
      <Say as="strong">
        {trf(
          'Change {0} on {1} from {2} to {3}? {4}{5} Your name is recorded against it, and it cannot be undone from the phone.',
          ...([item, bill, from, to, effect, doubt] as const),
        )}
      </Say>
      {warning ? <Say as="danger">{warning}</Say> : null}
      <View style={styles.buttons}>
        <Btn
          kind="ghost"
          label={tr('Not now')}
          disabled={isDeciding}
          onPress={() => state.setConfirming(null)}
          style={styles.button}
        />
        <Btn
          label={isDeciding ? tr('Booking…') : tr('Yes, approve')}
          disabled={isDeciding}
          onPress={() => void state.decide(id, true)}
          style={styles.button}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: 10, padding: 12, marginTop: 12 },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 10 },
  button: { flex: 1 },
})
