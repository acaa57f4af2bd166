/*
 * Shows the totals of one financial year and, below them, the one step towards closing it that its
 * state allows. The preview decides which: a closed year gets a plain sentence, a year with
 * blockers gets the list of them, and a year without gets the button and then the question.
 * Closing and marking go through the actions passed in, which also report whether one is running.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { said } from '#/net/said'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { Button } from '#/ui/form/Button'
import { Confirm } from '#/ui/form/Confirm'
import { Row } from '#/ui/form/Row'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { CloseBlocker, ClosePreview } from '../client'
import { dayOf } from '../parts/dayOf'
import type { YearActions } from './useYearActions'

/**
 * Shared by the card and its closing part, which receive the same two values.
 */
interface CloseYearProps {
  preview: ClosePreview
  actions: YearActions
}

/** What a year holds, and what stands in the way of closing it. */
export function CloseYear({ preview, actions }: CloseYearProps) {
  // The snapshot is shown as it came. Nothing is totalled here.
  const { startDate, endDate, snapshot } = preview
  return (
    <Card>
      <Label>{`${dayOf(startDate)} – ${dayOf(endDate)}`}</Label>
      <Row
        label={trf('Bills issued ({0})', snapshot.issuedInvoiceCount)}
        value={formatPaise(snapshot.salesTotalPaise)}
      />
      <Row label={tr('GST collected')} value={formatPaise(snapshot.taxCollectedPaise)} />
      <Row label={tr('Payments received')} value={formatPaise(snapshot.paymentsReceivedPaise)} />
      <Row label={tr('Purchases')} value={formatPaise(snapshot.purchaseTotalPaise)} />
      <Row
        strong
        label={tr('Carried into next year (to collect)')}
        value={formatPaise(snapshot.carriedForwardReceivablePaise)}
      />
      <Closing preview={preview} actions={actions} />
    </Card>
  )
}

/**
 * The order of the checks matters. A closed year answers first, so blockers are never listed for
 * it, and blockers come before the question, so the confirm button can't be reached while even one
 * remains.
 */
function Closing({ preview, actions }: CloseYearProps) {
  // An answer without notTakenInCount counts as 0, which hides the warning about purchase bills.
  // Above 0 it warns but does not block: the close button stays below it.
  const { label, status, blockers, notTakenInCount = 0 } = preview
  const t = useTheme()
  // Local to this component, so it starts again at false when the card is mounted under another
  // key.
  const [asking, setAsking] = useState(false)
  if (status === 'CLOSED') {
    return (
      <Text style={[styles.text, { color: t.textSecondary }]}>
        {tr('This year is already closed.')}
      </Text>
    )
  }
  if (blockers.length > 0) {
    return (
      <>
        <Text style={[styles.text, { color: t.warning }]}>{tr('Not ready to close yet:')}</Text>
        {blockers.map((blocker) => (
          <Blocker key={blocker.code} blocker={blocker} actions={actions} />
        ))}
      </>
    )
  }
  if (!asking) {
    return (
      <>
        {notTakenInCount > 0 && (
          <Text style={[styles.text, { color: t.warning }]}>
            {trf(
              'Purchase bills not taken into stock: {0}. Once the year is closed, their goods count as used up in it. Take them in first.',
              notTakenInCount,
            )}
          </Text>
        )}
        <Button label={trf('Close {0}', label)} onPress={() => setAsking(true)} />
      </>
    )
  }
  // The close action resolves to true or false. Only true puts the question away; after a failure
  // it stays open, so the same year can be tried again or the question cancelled.
  return (
    <Confirm
      text={trf(
        'Close {0}? It is locked against new bills, payments and entries dated in it. Nothing already in it changes, and the owner can reopen it with a written reason.',
        label,
      )}
      confirmLabel={trf('Close {0}', label)}
      busy={actions.busy}
      onConfirm={() => void actions.close(label).then((isDone) => isDone && setAsking(false))}
      onCancel={() => setAsking(false)}
    />
  )
}

interface BlockerProps {
  blocker: CloseBlocker
  actions: YearActions
}

/**
 * One blocker can split into several reasons, each with its own count, renamed flagged to keep it
 * apart from the blocker's total. A blocker with count 5 and reasons of 3 and 2 prints "(5)" after
 * its description and then a sentence for each reason. A count of 0 prints no brackets, and
 * without byReason the description stands alone. The button to mark a reason appears only where
 * markSeenAllowed is set, and it sends the reason's code, not the number on its label.
 */
function Blocker({ blocker: { description, count, byReason = [] }, actions }: BlockerProps) {
  const t = useTheme()
  const text = [styles.text, { color: t.textSecondary }]
  return (
    <View>
      <Text style={text}>{`• ${said(description)}${count === 0 ? '' : ` (${count})`}`}</Text>
      {byReason.map(({ reasonCode, count: flagged, markSeenAllowed }) => (
        <View key={reasonCode}>
          <Text style={text}>
            {reasonCode === 'ITC_NO_SUPPLIER_GSTIN'
              ? trf(
                  '{0} small bills have input tax but no supplier GSTIN — it is not being claimed.',
                  flagged,
                )
              : trf('{0} more are for your CA to look at.', flagged)}
          </Text>
          {markSeenAllowed && (
            <Btn
              kind="ghost"
              label={trf('Mark these {0} as not claimable', flagged)}
              busy={actions.busy}
              onPress={() => void actions.mark(reasonCode)}
              style={styles.mark}
            />
          )}
        </View>
      ))}
    </View>
  )
}

/**
 * Both the notes and the blockers use the text style and take their spacing from its top margin.
 */
const styles = StyleSheet.create({
  text: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 8 },
  mark: { marginTop: 8 },
})
