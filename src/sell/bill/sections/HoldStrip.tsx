/*
 * Lets the user put the current bill aside and later bring it back or throw it away. The work is
 * done by useHeldBills, which gets latest to read the draft and onBegin to start another; this
 * code shows its list, its message and the buttons. Bringing back acts at once, while discarding
 * goes through a question first.
 */
import { memo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { timeText } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { fonts, useTheme } from '#/ui/theme/theme'
import { type HeldBill, heldParts } from '#/sell/till/rules/heldBills'
import type { BillDraft } from '../draft/BillDraft'
import { useHeldBills } from '../hooks/useHeldBills'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'

interface HoldStripProps {
  /**
   * Blocks just the hold button; bills that already wait can still be opened, brought back or
   * discarded.
   */
  canHold: boolean
  /** The bill with its last key, which the screen may not show yet. */
  latest: () => BillDraft
  /** Starts the next bill. */
  onBegin: (draft: BillDraft) => void
}

/** Puts the bill aside for the next customer, and brings back one that waits. */
export const HoldStrip = memo(function HoldStrip({ canHold, latest, onBegin }: HoldStripProps) {
  // latest is handed on as a function so that the draft can be read at the moment of holding, not
  // at the last render. The buttons do not wait for the promises of hold, bringBack and discard;
  // what there is to tell comes back as message.
  const { held, isListOpen, toggleList, message, hold, bringBack, discard } = useHeldBills(
    latest,
    onBegin,
  )
  // The bill is discarded from the second button alone, so Cancel leaves it in the list.
  const askToDiscard = (id: string) =>
    alert(tr('Discard this held bill?'), undefined, [
      { text: tr('Cancel'), style: 'cancel' },
      { text: tr('Discard'), style: 'destructive', onPress: () => void discard(id) },
    ])
  return (
    <View style={styles.strip}>
      <View style={styles.row}>
        <Btn
          kind="ghost"
          label={tr('Hold this bill')}
          disabled={!canHold}
          onPress={() => void hold()}
        />
        {held.length > 0 && (
          <Btn kind="ghost" label={trf('Held bills ({0})', held.length)} onPress={toggleList} />
        )}
      </View>
      {message !== null && (
        <Words tone="warning" alert>
          {message}
        </Words>
      )}
      {isListOpen &&
        held.map((bill) => (
          <HeldCard
            key={bill.id}
            bill={bill}
            onBack={() => void bringBack(bill.id)}
            onDiscard={() => askToDiscard(bill.id)}
          />
        ))}
    </View>
  )
})

interface HeldCardProps {
  bill: HeldBill
  onBack: () => void
  onDiscard: () => void
}

/**
 * An empty name reads as a walk-in. A held bill without a total shows just its time, whereas a
 * total of 0 is still written out, because the check is for undefined.
 */
function HeldCard({ bill, onBack, onDiscard }: HeldCardProps) {
  const t = useTheme()
  const { who, lines } = heldParts(bill)
  // One line has its own sentence, so that a translation can treat singular and plural apart; 0
  // takes the plural.
  const count = lines === 1 ? trf('{0} line', lines) : trf('{0} lines', lines)
  return (
    <Card>
      <View style={styles.card}>
        <View style={styles.words}>
          <Text style={[styles.who, { color: t.textPrimary }]}>
            {`${who || tr('Walk-in')} · ${count}`}
          </Text>
          <Words tone="quiet">
            {dotted([
              timeText(bill.heldAt),
              bill.totalPaise === undefined ? null : formatPaise(bill.totalPaise),
            ])}
          </Words>
        </View>
        <Link label={tr('Bring back')} onPress={onBack} />
        <Link label={tr('Discard')} onPress={onDiscard} />
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  strip: { gap: 8, marginBottom: 4 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  words: { flex: 1, gap: 2 },
  who: { fontFamily: fonts.semibold, fontSize: 13.5 },
})
