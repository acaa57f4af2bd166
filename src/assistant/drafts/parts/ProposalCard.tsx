/*
 * Draws one assistant draft as a card that folds and unfolds, with its kind, day, status, worth
 * and summary on show in both states. Which card is open, which is being confirmed and what failed
 * live in the ProposalsState handed in; the card keeps no state of its own. Unfolding mounts
 * Opened, which lays out the payload. From there Reject decides at once, while Approve first sets
 * the confirming id, which swaps the buttons for Approval.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf, trk } from '#/i18n/tr'
import { said } from '#/net/said'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Note } from '#/ui/compact/Note'
import { dateText } from '#/ui/dates'
import { Money } from '#/ui/Money'
import { fonts, textSize, type ThemeTokens, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import { describePayload } from '../rules/describePayload'
import { type AgentProposal, isExpired, kindLabel } from '../rules/proposals'
import type { ProposalsState } from '../useProposals'
import { Approval } from './Approval'
import { DraftLayout } from './DraftLayout'

interface ProposalCardProps {
  proposal: AgentProposal
  state: ProposalsState
  /**
   * Settled by the caller. The card narrows it by staleness alone before passing it on as mayAct.
   */
  mayDecide: boolean
}

/**
 * Keyed by plain string, so a status that is not listed finds nothing and the card prints the raw
 * status instead. The words are translated by tr when the card is drawn.
 */
const STATUS: Readonly<Record<string, string>> = {
  PENDING: trk('Waiting for you'),
  APPROVED: trk('You approved this'),
  REJECTED: trk('You rejected this'),
  EXPIRED: trk('Expired unreviewed'),
}

/** How its worth is shown: by what became of the draft. */
function inkOf(t: ThemeTokens, status: string, isStale: boolean): string {
  // Approval can be tested first without hiding staleness, because isExpired is true for PENDING
  // drafts alone.
  if (status === 'APPROVED') return t.success
  return isStale || status === 'REJECTED' || status === 'EXPIRED' ? t.textTertiary : t.pending
}

/** One draft, folded until it is read. */
export function ProposalCard({ proposal, state, mayDecide }: ProposalCardProps) {
  const t = useTheme()
  const { id, kind, status, createdAt, valuePaise, summary } = proposal
  // Measured at the moment of drawing: a draft that passes its expiresAt while on screen changes
  // its look at the next draw.
  const isStale = isExpired(proposal, Date.now())
  const isOpen = state.open === id
  // A stale draft still carries the status PENDING, so staleness has to win here, or the card
  // would say it is waiting.
  const word = STATUS[isStale ? 'EXPIRED' : status]
  const day = dateText(createdAt, getLang(), { year: false })
  return (
    <Card style={styles.card}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => state.toggle(id)}
        style={styles.head}
      >
        <View style={styles.words}>
          <Text style={[styles.kind, { color: t.textPrimary }]}>{kindLabel(kind)}</Text>
          <Words tone="quiet">{`${day} · ${word ? tr(word) : status}`}</Words>
        </View>
        {valuePaise > 0 && (
          <Money style={[styles.kind, { color: inkOf(t, status, isStale) }]}>
            {formatPaise(valuePaise)}
          </Money>
        )}
      </Pressable>
      <Text style={[styles.summary, { color: t.textSecondary }]}>{said(summary)}</Text>
      {isOpen ? (
        <Opened proposal={proposal} state={state} mayAct={mayDecide && !isStale} />
      ) : (
        <Pressable role="link" onPress={() => state.toggle(id)} style={styles.read}>
          <Words tone="accent">{tr('Read what is in this draft')}</Words>
        </Pressable>
      )}
      {isOpen && isStale && (
        <Words>
          {tr(
            'Nobody looked at this in time, so it went stale. Ask the assistant again if you still want it.',
          )}
        </Words>
      )}
    </Card>
  )
}

interface OpenedProps {
  proposal: AgentProposal
  state: ProposalsState
  mayAct: boolean
}

/**
 * Mounted while the card is open, so a folded card never works out its payload.
 */
function Opened({ proposal, state, mayAct }: OpenedProps) {
  const { id, payload, decisionNote } = proposal
  // An unreadable view keeps Approve disabled, since nobody can agree to what they cannot see.
  // Reject stays usable.
  const view = describePayload(payload)
  // The empty string that decide writes before a new attempt is falsy, so an old failure
  // disappears as soon as the attempt starts.
  const failure = state.failures[id]
  // Compared by id, so a running decision disables the buttons of its own card and not those of
  // another.
  const isDeciding = state.deciding === id
  return (
    <>
      <DraftLayout view={view} />
      {decisionNote ? <Words>{trf('Your note: {0}', decisionNote)}</Words> : null}
      {failure ? <Note tone="danger">{failure}</Note> : null}
      {mayAct && state.confirming === id && <Approval proposal={proposal} state={state} />}
      {mayAct && state.confirming !== id && (
        <View style={styles.buttons}>
          <Btn
            kind="ghost"
            label={tr('Reject')}
            busy={isDeciding}
            disabled={isDeciding}
            onPress={() => void state.decide(id, false)}
            style={styles.button}
          />
          <Btn
            label={tr('Approve…')}
            disabled={isDeciding || view.kind === 'unreadable'}
            onPress={() => state.setConfirming(id)}
            style={styles.button}
          />
        </View>
      )}
    </>
  )
}

/**
 * Both pressable rows, head and read, keep a height of at least 44 however short their text is.
 */
const styles = StyleSheet.create({
  card: { marginBottom: 12, gap: 8 },
  head: { flexDirection: 'row', gap: 10, minHeight: 44, alignItems: 'center' },
  words: { flex: 1, minWidth: 0 },
  kind: { fontFamily: fonts.semibold, fontSize: textSize.body },
  summary: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18 },
  read: { minHeight: 44, justifyContent: 'center' },
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
})
