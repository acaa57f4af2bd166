import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type AgentProposal, kindLabel } from '../rules/proposals'
import type { ProposalsState } from '../useProposals'

interface ApprovalProps {
  proposal: AgentProposal
  state: ProposalsState
}

/** Says what an approval is, before it is given. */
export function Approval({ proposal: { id, kind, valuePaise }, state }: ApprovalProps) {
  const t = useTheme()
  const isDeciding = state.deciding === id
  const worth = valuePaise > 0 ? trf(' of about {0}', formatPaise(valuePaise)) : ''
  return (
    <View style={[styles.box, { borderColor: t.accent }]}>
      <Text style={[styles.question, { color: t.textPrimary }]}>
        {trf(
          'Approve this {0}{1}? Your name is recorded against it. Nothing is billed, paid or sent — you still make the document yourself.',
          kindLabel(kind).toLowerCase(),
          worth,
        )}
      </Text>
      <View style={styles.buttons}>
        <Btn
          kind="ghost"
          label={tr('Not now')}
          disabled={isDeciding}
          onPress={() => state.setConfirming(null)}
          style={styles.button}
        />
        <Btn
          label={isDeciding ? tr('Recording…') : tr('Yes, I approve')}
          disabled={isDeciding}
          onPress={() => void state.decide(id, true)}
          style={styles.button}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: 10, padding: 12, gap: 10 },
  question: { fontFamily: fonts.semibold, fontSize: textSize.label, lineHeight: 19 },
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
})
