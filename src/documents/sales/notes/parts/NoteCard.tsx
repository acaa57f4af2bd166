/*
 * Draws the card of a single note, for customers and suppliers alike. The kind picks the fixed
 * sentences, and the status picks the tag, the explanation and which buttons may appear. The card
 * does nothing by itself: it calls the handlers that its parent gives, and a handler left out
 * takes its button away. Draft buttons and Withdraw never show together, and a cancelled note has
 * neither.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { DocActions } from '#/sell/issued/share/DocActions'
import type { DocRef } from '#/sell/issued/types'
import { dateText } from '#/ui/dates'
import { Card } from '#/ui/doc/Card'
import { Tag } from '#/ui/doc/Tag'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { tagOfNote } from '#/documents/sales/credit/parts/noteDoc'
import type { NoteStatus } from '../client'
import { DraftNoteButtons, WithdrawNote } from './DraftNoteButtons'

/**
 * 'moneyOff' is a supplier's note with an amount of its own; SupplierNotes picks it over 'debit'
 * when amountPaise is set.
 */
type Kind = 'credit' | 'salesDebit' | 'debit' | 'moneyOff'

/**
 * Marked with trk here and put through tr at render. The Record type makes the compiler ask for a
 * sentence when a kind is added.
 */
const KIND_LINES: Readonly<Record<Kind, string>> = {
  credit: trk('Credit note · money back to the customer'),
  salesDebit: trk('Debit note · customer owes more'),
  debit: trk('Debit note · goods returned to the supplier'),
  moneyOff: trk('Debit note · money off, the goods stay'),
}

/**
 * Read only for issued notes. These sentences tell whether Withdraw exists, so they must agree
 * with the kinds whose parent passes onWithdraw.
 */
const ISSUED_WORDS: Readonly<Record<Kind, string>> = {
  credit: trk(
    'Final. A credit note cannot be cancelled once issued — a mistake is fixed by a fresh document.',
  ),
  salesDebit: trk(
    'Final. Added to what the customer owes on the bill — it cannot be cancelled once issued.',
  ),
  debit: trk(
    'Stock and the amount you owe this supplier have both moved. Withdraw puts both back.',
  ),
  moneyOff: trk('What you owe this supplier has gone down. Withdraw puts it back.'),
}

/**
 * Cancelled and draft notes read the same for every kind. Whatever is neither falls through to the
 * issued words, so a new status needs its own case here.
 */
function statusWords(status: NoteStatus, kind: Kind): string {
  if (status === 'CANCELLED') return tr('This note no longer counts for anything.')
  return status === 'DRAFT'
    ? tr('Not sent, no number yet, nothing has moved. It can still be cancelled.')
    : tr(ISSUED_WORDS[kind])
}

interface NoteCardProps {
  kind: Kind
  number: string | null | undefined
  party: string
  date: string
  reason: string
  totalPaise: number
  status: NoteStatus
  /** The server took another GST rate than the bill had. */
  flagged?: boolean
  /**
   * Handed to DocActions whatever the status is. CustomerNotes leaves its id null until the note
   * is issued, with a `hold` text that says why.
   */
  doc: DocRef
  /** Absent for what is issued on a screen of its own. */
  onIssue?: (() => void) | undefined
  /**
   * Needed together with onIssue: if either is absent, a draft shows no buttons.
   */
  onCancel?: (() => void) | undefined
  /** For what can be undone once it is issued. */
  onWithdraw?: (() => void) | undefined
  /** Something is being done to this note, or to any. */
  busy: boolean
  /**
   * This is what stops a press; `busy` changes only the label. A parent must therefore set both
   * while it works on this note.
   */
  disabled: boolean
}

export function NoteCard(props: NoteCardProps) {
  const { kind, number, party, date, reason, totalPaise, status, flagged, doc } = props
  const { onIssue, onCancel, onWithdraw, busy, disabled } = props
  const t = useTheme()
  const day = dateText(date, getLang(), { pad: true })
  return (
    <Card gap={8}>
      <View style={styles.head}>
        <View style={styles.who}>
          <Text style={[styles.party, { color: t.textPrimary }]} numberOfLines={1}>
            {party}
          </Text>
          <Words>{`${number ?? tr('Not numbered yet')} · ${day}`}</Words>
          <Words tone="quiet">{tr(KIND_LINES[kind])}</Words>
        </View>
        <View style={styles.worth}>
          <Text style={[styles.total, { color: t.textPrimary }]}>{formatPaise(totalPaise)}</Text>
          <Tag {...tagOfNote(status)} />
        </View>
      </View>
      <Text
        style={[styles.reason, { color: t.textSecondary }]}
        // Each batch that goes back has a line of its own.
        numberOfLines={reason.includes('\n') ? undefined : 2}
      >
        {reason}
      </Text>
      <Words tone="quiet">{statusWords(status, kind)}</Words>
      <DocActions doc={doc} />
      {status === 'DRAFT' && onIssue && onCancel && (
        <DraftNoteButtons busy={busy} disabled={disabled} onIssue={onIssue} onCancel={onCancel} />
      )}
      {status === 'ISSUED' && onWithdraw && (
        <WithdrawNote busy={busy} disabled={disabled} onPress={onWithdraw} />
      )}
      {flagged && (
        <Words tone="danger">
          {tr(
            "The GST rate on the bill did not match the government's rate for this item. Orvanta used the government's rate here. Show this one to your CA.",
          )}
        </Words>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: 12 },
  who: { flex: 1, gap: 2 },
  worth: { alignItems: 'flex-end', gap: 6 },
  party: { fontFamily: fonts.semibold, fontSize: 14 },
  total: { fontFamily: fonts.bold, fontSize: 14 },
  reason: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
})
