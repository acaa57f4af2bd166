/*
 * Shows a debit note as a card: number, status, reason and amounts, and below them what its status
 * allows. A draft gets the buttons to issue or cancel it. An issued note gets its sentence, the
 * caller's extra content and the document actions, with withdrawal only where a handler is given.
 * With another status the card ends after the amounts and the warning about the rate. It keeps no
 * state, and each action is a callback of the caller.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise, formatRoundOff } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { DocActions } from '#/sell/issued/share/DocActions'
import type { DocRef } from '#/sell/issued/types'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Tag } from '#/ui/doc/Tag'
import { fonts, useTheme } from '#/ui/theme/theme'
import { tagOfNote } from '#/documents/sales/credit/parts/noteDoc'
import type { NoteStatus } from '#/documents/sales/notes/client'
import {
  DraftNoteButtons,
  type DraftNoteButtonsProps,
  WithdrawNote,
} from '#/documents/sales/notes/parts/DraftNoteButtons'

interface NoteRowProps extends DraftNoteButtonsProps {
  /**
   * The words for a draft stand in whenever this is null or absent; the status is not asked.
   */
  number?: string | null | undefined
  status: NoteStatus
  reason: string
  taxable: number
  tax: number
  cess?: number | undefined
  /**
   * May be below zero, so its row is hidden only at exactly 0, while cess is shown only above 0.
   * With -40 the row for rounding appears.
   */
  roundOff?: number | undefined
  /**
   * Shown as it is given, like the other amounts: nothing is added up here, so the caller has to
   * pass figures that agree.
   */
  total: number
  /** The server took another GST rate than the bill had. */
  flagged?: boolean | undefined
  /**
   * Reaches only an issued note, and is withheld while the card is disabled; a draft has no edit
   * action here.
   */
  onEdit?: (() => void) | undefined
  /** For what can be undone once it is issued. */
  onWithdraw?: (() => void) | undefined
  /** What is said of a note that is issued. */
  issuedNote: string
  doc: DocRef
  /** What else can be said of it. */
  more?: ReactNode
}

/** One debit note, with what can be done to it. */
export function NoteRow(props: NoteRowProps) {
  const { number, status, reason, taxable, tax, cess = 0, roundOff = 0, total, flagged } = props
  const { busy, disabled, onIssue, onCancel, onEdit, onWithdraw, issuedNote, doc, more } = props
  const t = useTheme()
  return (
    <Card gap={6}>
      <View style={styles.head}>
        <Text style={[styles.number, { color: t.textPrimary }]}>
          {number ?? tr('Draft · not numbered yet')}
        </Text>
        <Tag {...tagOfNote(status)} />
      </View>
      <Text numberOfLines={2} style={[styles.reason, { color: t.textSecondary }]}>
        {reason}
      </Text>
      <KV label={tr('Value')} value={formatPaise(taxable)} />
      <KV label={tr('GST')} value={formatPaise(tax)} />
      {cess > 0 && <KV label={tr('Cess')} value={formatPaise(cess)} />}
      {roundOff !== 0 && <KV label={tr('Round off')} value={formatRoundOff(roundOff)} />}
      <KV strong label={tr('Total')} value={formatPaise(total)} />
      {flagged && (
        <Words tone="danger">
          {tr(
            "The GST rate on the bill did not match the government's rate for this item. Orvanta used the government's rate here. Show this one to your CA.",
          )}
        </Words>
      )}
      {status === 'DRAFT' && (
        <DraftNoteButtons busy={busy} disabled={disabled} onIssue={onIssue} onCancel={onCancel} />
      )}
      {status === 'ISSUED' && (
        <>
          <Words tone="quiet">{issuedNote}</Words>
          {more}
          <DocActions doc={doc} onEdit={disabled ? undefined : onEdit} />
          {onWithdraw && <WithdrawNote busy={busy} disabled={disabled} onPress={onWithdraw} />}
        </>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  number: { flex: 1, fontFamily: fonts.semibold, fontSize: 13.5 },
  reason: { fontFamily: fonts.medium, fontSize: 12, lineHeight: 17 },
})
