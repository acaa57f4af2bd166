/*
 * Draws one customer with overdue money: the name, the words for how late it is, the amount, and a
 * button that asks for it on WhatsApp. The figures come ready in `customer`; the row itself holds
 * only the busy state of the button. A press builds the message, turns it into a link for the
 * phone number and hands that over with the contact's id.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { owesSince } from '#/money/dues/rules/dueWords'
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
  // Reached only through the button below, which is drawn only when there is a phone, so no link
  // is built without a number.
  const remind = async () => {
    const text = reminderText({ name, lang, shop, amount: formatPaise(overduePaise) })
    // Set before the wait, so the button shows that it is busy until the hand-over to WhatsApp has
    // resolved.
    setOpening(true)
    await remindOnWhatsApp(contactId, waLink(phone, withPoweredBy(text)))
    setOpening(false)
  }
  return (
    <Row>
      <View style={styles.words}>
        <Body strong>{name}</Body>
        <View style={styles.owed}>
          <Body dim style={[styles.since, { color: t.danger }]}>
            {owesSince(daysOverdue, invoiceCount)}
          </Body>
          <Money paise={overduePaise} style={[styles.amount, { color: t.textPrimary }]} />
        </View>
      </View>
      {phone ? (
        <Btn small ghost label={tr('Remind')} busy={isOpening} onPress={() => void remind()} />
      ) : null}
    </Row>
  )
}

/**
 * `since` grows to push the amount to the far edge while both fit on one line.
 */
const styles = StyleSheet.create({
  words: { flex: 1 },
  // An amount in lakhs goes below, and takes nothing of the name.
  owed: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10 },
  since: { flexGrow: 1 },
  amount: { fontFamily: fonts.semibold, fontSize: 14 },
})
