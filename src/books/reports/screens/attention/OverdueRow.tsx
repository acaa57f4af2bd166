import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { pluralS } from '#/i18n/pluralS'
import { tr, trf } from '#/i18n/tr'
import { dueWords } from '#/money/dues/rules/dueWords'
import { reminderText, waLink, withPoweredBy } from '#/money/messages'
import { remindOnWhatsApp } from '#/money/messaging/remindOnWhatsApp'
import { Money } from '#/ui/Money'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Row } from '#/ui/page/Row'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { OverdueCustomer } from '#/books/reports/client'

/** Who is late, by how much, and a message that asks for it. */
export function OverdueRow({ customer, shop }: { customer: OverdueCustomer; shop: string }) {
  const t = useTheme()
  const { contactId, name, phone, lang, daysOverdue, invoiceCount, overduePaise } = customer
  const [isOpening, setOpening] = useState(false)
  const remind = async () => {
    const text = reminderText({ name, lang, shop, amount: formatPaise(overduePaise) })
    setOpening(true)
    await remindOnWhatsApp(contactId, waLink(phone, withPoweredBy(text)))
    setOpening(false)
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
      {phone ? (
        <Btn small ghost label={tr('Remind')} busy={isOpening} onPress={() => void remind()} />
      ) : null}
    </Row>
  )
}

const styles = StyleSheet.create({
  words: { flex: 1 },
  amount: { fontFamily: fonts.semibold, fontSize: 14 },
})
