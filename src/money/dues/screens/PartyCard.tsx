import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'
import { initialsOf } from '#/masters/parties/rules/initialsOf'
import { Money } from '#/ui/Money'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { Avatar } from '#/ui/signin/Avatar'
import { alpha, fonts, useTheme } from '#/ui/theme/theme'
import { dueWords, overdueDays, type PartyDues, type UnpaidBill } from '../rules/partyDues'

interface PartyCardProps {
  party: PartyDues
  isOpen: boolean
  onToggle: (party: PartyDues) => void
  /** The bill whose reminder is being written. */
  reminding: string | null
  onRemind: (name: string, bill: UnpaidBill) => void
  onPaid?: (() => void) | undefined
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
  const { name, invoices, daysOverdue, outstandingPaise } = party
  const isLate = daysOverdue > 0
  const count = invoices.length
  return (
    <Card style={[styles.card, isLate && { borderColor: alpha(t.danger, 0.35) }]}>
      <Row first onPress={() => onToggle(party)}>
        <Avatar initials={initialsOf(name) || '??'} size={36} />
        <View style={styles.words}>
          <Body strong>{name}</Body>
          <Body dim style={isLate && { color: t.danger }}>
            {trf('{0} · {1} bill{2}', dueWords(daysOverdue), count, pluralS(count))}
          </Body>
        </View>
        <Money paise={outstandingPaise} style={[styles.owed, { color: t.textPrimary }]} />
      </Row>
      {isOpen &&
        invoices.map((bill) => (
          <Row key={bill.id}>
            <View style={styles.words}>
              <Body strong>{bill.invoiceNumber ?? tr('Draft number')}</Body>
              <Body dim>
                {dueWords(overdueDays(bill, Date.now()))}
                {bill.amountPaidPaise > 0
                  ? trf(' · {0} paid', formatPaise(bill.amountPaidPaise))
                  : ''}
              </Body>
            </View>
            <Money paise={bill.balanceDuePaise} style={[styles.due, { color: t.textPrimary }]} />
            <Btn
              small
              ghost
              label={reminding === bill.id ? '…' : tr('Remind')}
              disabled={reminding === bill.id}
              onPress={() => onRemind(name, bill)}
            />
          </Row>
        ))}
      {isOpen && onPaid && <Btn ghost label={tr('They paid — record it')} onPress={onPaid} />}
    </Card>
  )
})

const styles = StyleSheet.create({
  card: { paddingVertical: 6, marginBottom: 10 },
  words: { flex: 1 },
  owed: { fontFamily: fonts.heading, fontSize: 15 },
  due: { fontFamily: fonts.semibold, fontSize: 13.5 },
})
