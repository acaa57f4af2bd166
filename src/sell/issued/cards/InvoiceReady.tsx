/*
 * Offers to tell the customer by WhatsApp when the goods of a bill can be fetched. The day comes
 * out of the bill's trade fields, and without a usable one the card is not drawn. Pressing the
 * button gathers the names, goods, balance and today's date, lets orderReadyText put the message
 * together from the sentences kept here, and hands it to openChat. The user still sends it by
 * hand.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { waNumber } from '#/money/messages'
import { useBusiness } from '#/settings/business/useBusiness'
import { indiaDayOf, shortDate } from '#/ui/dates'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { openChat } from '../messages/openChat'
import { billGoodsText, orderReadyText, type OrderReadyWords, readyOnOf } from '../rules/orderReady'

interface InvoiceReadyProps {
  /** Those of the bill's options. */
  tradeFields: Readonly<Record<string, unknown>> | null | undefined
  itemNames: readonly string[]
  number: string
  /** Unknown while the payments are being read. */
  owedPaise: number | undefined
  customerName: string
  phone: string | null | undefined
}

/**
 * Each sentence about the order has two forms, since a bill may yield no text for its goods. The
 * placeholders are numbered by position, so the bill number is {2} with goods and {1} without.
 */
const words: OrderReadyWords = {
  ready: (customer, goods, number) =>
    goods
      ? trf('Namaste {0}, your {1} (bill {2}) is ready for pickup.', customer, goods, number)
      : trf('Namaste {0}, your order (bill {1}) is ready for pickup.', customer, number),
  soon: (customer, goods, number, day) =>
    goods
      ? trf('Namaste {0}, your {1} (bill {2}) will be ready on {3}.', customer, goods, number, day)
      : trf('Namaste {0}, your order (bill {1}) will be ready on {2}.', customer, number, day),
  balance: (balanceText) => trf('Balance to pay: {0}.', balanceText),
  thanks: (shop) => trf('Thank you — {0}', shop),
}

/** Tells the customer that the order of the bill is ready, or when it will be. */
export function InvoiceReady({
  tradeFields,
  itemNames,
  number,
  owedPaise,
  customerName,
  phone,
}: InvoiceReadyProps) {
  const t = useTheme()
  const business = useBusiness()
  // The hooks stand above this return because React needs them in the same order at each render. A
  // day such as 2025-3-7, without its zeros, gives no card.
  const readyDay = readyOnOf(tradeFields)
  if (!readyDay) return null

  // The offset fixes the day to midnight in India. Without it the text would be read in the
  // phone's own time zone and could mean another instant.
  const readyDayText = shortDate(`${readyDay}T00:00:00+05:30`)
  // The same number that openChat is given is tried first, so that the button is off and a note
  // tells why when no WhatsApp number can be made of it.
  const hasPhone = waNumber(phone) !== null
  // Today is taken at the press and not at the render, as the card may stay open past midnight.
  // Both an unknown balance and one of 0 become null, so no amount is named; 50000 paise becomes
  // ₹500.00.
  const tell = () =>
    openChat(
      phone,
      orderReadyText(
        {
          customer: customerName,
          goods: billGoodsText(itemNames),
          number,
          balanceText: owedPaise ? formatPaise(owedPaise) : null,
          readyDay,
          readyDayText,
          today: indiaDayOf(Date.now()),
          shop: business?.tradeName || business?.legalName || '',
        },
        words,
      ),
    )
  const quiet = [styles.text, { color: t.textSecondary }]
  return (
    <View testID="invoice-ready">
      <Card gap={8}>
        <Text style={[styles.title, { color: t.textPrimary }]}>{tr('Tell the customer')}</Text>
        <Text style={quiet}>
          {trf(
            'Ready on {0}. WhatsApp opens with the message written — you press Send.',
            readyDayText,
          )}
        </Text>
        <Btn label={tr('WhatsApp: order ready')} disabled={!hasPhone} onPress={() => void tell()} />
        {!hasPhone && (
          <Text style={quiet}>
            {tr('This customer has no phone number — add one on the customer to send on WhatsApp.')}
          </Text>
        )}
      </Card>
    </View>
  )
}

const styles = StyleSheet.create({
  title: { fontFamily: fonts.semibold, fontSize: 13 },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
})
