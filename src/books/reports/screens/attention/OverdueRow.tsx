import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'
import { dueWords } from '#/money/dues/rules/dueWords'
import { reminderText, withPoweredBy } from '#/money/messages'
import { openChat } from '#/sell/issued/messages/openChat'
import { Money } from '#/ui/Money'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Row } from '#/ui/page/Row'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { OverdueCustomer } from '#/books/reports/client'

/** Who is late, by how much, and a message that asks for it. */
export function OverdueRow({ customer, shop }: { customer: OverdueCustomer; shop: string }) {
  const t = useTheme()
  const { name, phone, daysOverdue, invoiceCount, overduePaise } = customer
  const remind = () => {
    const amount = formatPaise(overduePaise)
    void openChat(phone, withPoweredBy(reminderText({ name, amount, shop })))
  }
  return (
    <Row>
      <View style={styles.words}>
        <Body strong lines={1}>
          {name}
        </Body>
        <Body dim style={{ color: t.danger }}>
          {trf('{0} · {1} bill{2}', dueWords(daysOverdue), invoiceCount, pluralS(invoiceCount))}
        </Body>
      </View>
      <Money paise={overduePaise} style={[styles.amount, { color: t.textPrimary }]} />
      {phone ? <Btn small ghost label={tr('Remind')} onPress={remind} /> : null}
    </Row>
  )
}

const styles = StyleSheet.create({
  words: { flex: 1 },
  amount: { fontFamily: fonts.semibold, fontSize: 14 },
})
