/*
 * Draws one customer's debt as a card that opens into the separate bills behind it. The closed
 * card needs only the `party` it is given; the bills are loaded by `Bills`, which is mounted only
 * while the card is open. Which card is open and which reminder is being written are both decided
 * by the caller. A press on a remind button goes out through `onRemind`, and the caller shows
 * progress by passing the same id back as `reminding`.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { type Lang, tr, trf } from '#/i18n/tr'
import { initialsOf } from '#/masters/parties/rules/initialsOf'
import { shownName } from '#/masters/parties/rules/partyName'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { dotted } from '#/ui/dotted'
import { Money } from '#/ui/Money'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { useLoad } from '#/ui/page/useLoad'
import { Avatar } from '#/ui/signin/Avatar'
import { alpha, fonts, useTheme } from '#/ui/theme/theme'
import { getPartyDues, type PartyDues } from '../client'
import { dueWords, owesSince } from '../rules/dueWords'
import { askForBill, askForOld, type ToAsk } from './useReminder'

interface PartyCardProps {
  party: PartyDues
  isOpen: boolean
  /**
   * It is handed the whole party, so one function can serve all the cards. It should keep its
   * identity between renders, or `memo` cannot skip the cards that did not change.
   */
  onToggle: (party: PartyDues) => void
  /** The `id` of what a reminder is being written for. */
  reminding: string | null
  /**
   * `remind` from `useReminder` fits this shape; there an undefined `lang` falls back to
   * `getLang()`.
   */
  onRemind: (name: string, what: ToAsk, lang: Lang | undefined) => void
  /**
   * Without it, an opened card shows its bills but no button to record a payment.
   */
  onPaid?: ((party: PartyDues) => void) | undefined
}

/** What one customer owes; opened, bill by bill. */
export const PartyCard = memo(function PartyCard({
  party,
  isOpen,
  onToggle,
  reminding,
  onRemind,
  onPaid,
}: PartyCardProps) {
  const t = useTheme()
  const { name, town, billCount, daysOverdue, owedPaise } = party
  // One day overdue is enough to turn the border and the words red; 0 days is not late.
  const isLate = daysOverdue > 0
  return (
    <Card style={[styles.card, isLate && { borderColor: alpha(t.danger, 0.35) }]}>
      <Row first onPress={() => onToggle(party)}>
        <Avatar initials={initialsOf(shownName(name)) || '??'} size={36} />
        <View style={styles.words}>
          <Body strong>{dotted([shownName(name), town])}</Body>
          <View style={styles.sum}>
            <Body dim style={[styles.since, isLate && { color: t.danger }]}>
              {owesSince(daysOverdue, billCount)}
            </Body>
            <Money paise={owedPaise} style={[styles.owed, { color: t.textPrimary }]} />
          </View>
        </View>
      </Row>
      {isOpen && <Bills party={party} reminding={reminding} onRemind={onRemind} />}
      {isOpen && onPaid && (
        <Btn ghost label={tr('They paid — record it')} onPress={() => onPaid(party)} />
      )}
    </Card>
  )
})

/**
 * Taken from the card's own props, so the two cannot drift apart when a type changes.
 */
type BillsProps = Pick<PartyCardProps, 'party' | 'reminding' | 'onRemind'>

function Bills({ party, reminding, onRemind }: BillsProps) {
  const t = useTheme()
  const { contactId, name, owedPaise } = party
  // Once they owe another sum, its bills are others, too.
  const { data, error, reload } = useLoad(() => getPartyDues(contactId), [contactId, owedPaise])
  // The error is tested before the missing data, otherwise a failed load would show loading rows
  // and never offer a retry. It counts only while there is no data, so bills that are at hand stay
  // visible beside an error.
  if (error && !data) return <ErrorState onRetry={() => void reload()} />
  if (!data) return <LoadingRows rows={1} />
  const money = (paise: number) => (
    <Money paise={paise} style={[styles.due, { color: t.textPrimary }]} />
  )
  // Gives `false`, which React renders as nothing, when the wallet covers the debt. Only the
  // button whose id matches `reminding` is disabled; the others stay pressable, though
  // `useReminder` ignores a second request while one is running. It reads `data`, so it has to
  // stay below the early returns.
  const remindButton = (what: ToAsk) =>
    !data.isInWallet && (
      <Btn
        small
        ghost
        label={reminding === what.id ? '…' : tr('Remind')}
        disabled={reminding === what.id}
        onPress={() => onRemind(name, what, data.lang)}
      />
    )
  // The old balance has no bill, so its reminder carries the contact's id where a bill's reminder
  // carries the bill's. A row shows `balanceDuePaise`, while `askForBill` asks for
  // `toRemindPaise`: they are separate fields, so the sum in the message need not equal the one in
  // the row.
  return (
    <>
      {data.isInWallet && <Body dim>{tr('Their wallet pays all that they owe.')}</Body>}
      {data.openingPaise > 0 && (
        <Row>
          <View style={styles.words}>
            <Body strong>{tr('Old balance')}</Body>
          </View>
          {money(data.openingPaise)}
          {remindButton(askForOld(contactId, data.openingPaise))}
        </Row>
      )}
      {data.bills.map((bill) => (
        <Row key={bill.id}>
          <View style={styles.words}>
            <Body strong>
              {dotted([bill.invoiceNumber ?? tr('Draft number'), bill.patientName])}
            </Body>
            <Body dim>
              {dueWords(bill.daysOverdue)}
              {bill.amountPaidPaise > 0
                ? trf(' · {0} paid', formatPaise(bill.amountPaidPaise))
                : ''}
            </Body>
          </View>
          {money(bill.balanceDuePaise)}
          {remindButton(askForBill(bill))}
        </Row>
      ))}
    </>
  )
}

const styles = StyleSheet.create({
  card: { paddingVertical: 6, marginBottom: 10 },
  words: { flex: 1 },
  // An amount in lakhs goes below, and takes nothing of the name.
  sum: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10 },
  since: { flexGrow: 1 },
  owed: { fontFamily: fonts.heading, fontSize: 15 },
  due: { fontFamily: fonts.semibold, fontSize: 13.5 },
})
