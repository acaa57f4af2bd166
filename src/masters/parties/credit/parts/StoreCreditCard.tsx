/*
 * Loads what the shop holds for one customer and shows it as a card: the balance, the notes that
 * could be kept, the vouchers with what is left of them, and the bills it was used on.
 * `StoreCreditCard` decides whether there is anything to show, and `Credit` draws it. The `reload`
 * of the same load goes down to `KeepCredit`, so the figures are asked for again after a note was
 * kept.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { dateText } from '#/ui/dates'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, useTheme } from '#/ui/theme/theme'
import { getStoreCredit, type StoreCreditSummary } from '../client'
import { KeepCredit } from './KeepCredit'

interface StoreCreditCardProps {
  /** The customer's id on the server; none before the first sync. */
  serverId: string | null
  online: boolean
}

/**
 * Asks for the language at each call, not once when the module loads, so the dates follow a change
 * of language at the next drawing.
 */
const day = (date: string): string => dateText(date, getLang(), { yy: true })

/** What the shop holds for a customer, and what it could hold. */
export function StoreCreditCard({ serverId, online }: StoreCreditCardProps) {
  // Without a server id or a connection there is no loader, so nothing is requested. Both values
  // are dependencies: a first sync or a connection that comes back starts the load.
  const { data, reload } = useLoad(serverId && online ? () => getStoreCredit(serverId) : null, [
    serverId,
    online,
  ])
  if (!data) return null
  const { balancePaise, keepable, vouchers, spent } = data
  // A balance of 0 alone does not hide the card: with one bill in `spent` the lengths add up to 1,
  // and the history stays visible. Only with all three lists empty and no balance is there nothing
  // to tell.
  if (balancePaise <= 0 && keepable.length + vouchers.length + spent.length === 0) return null
  return <Credit credit={data} onKept={reload} />
}

function Credit({ credit, onKept }: { credit: StoreCreditSummary; onKept: () => Promise<void> }) {
  const t = useTheme()
  const { balancePaise, vouchers, spent } = credit
  // The key of a spent row joins bill and date, so a bill that took credit on two days gives two
  // different keys.
  return (
    <View>
      <Section>{tr('STORE CREDIT')}</Section>
      <Card gap={6}>
        <Text style={[styles.balance, { color: t.textPrimary }]}>{formatPaise(balancePaise)}</Text>
        <KeepCredit credit={credit} onKept={onKept} />
        {vouchers.map(({ paymentId, date, reference, leftPaise, amountPaise }) => (
          <Words key={paymentId}>
            {[
              day(date),
              reference || tr('Store credit'),
              trf('{0} of {1} left', formatPaise(leftPaise), formatPaise(amountPaise)),
            ].join(' · ')}
          </Words>
        ))}
        {spent.map(({ invoiceId, invoiceNumber, date, amountPaise }) => (
          <Words key={`${invoiceId} ${date}`} tone="danger">
            {[
              day(date),
              trf('Used on bill {0}', invoiceNumber ?? ''),
              `− ${formatPaise(amountPaise)}`,
            ].join(' · ')}
          </Words>
        ))}
        {balancePaise > 0 && (
          <Words tone="quiet">
            {tr('Spend it from the bill: open an issued bill and press Use store credit.')}
          </Words>
        )}
      </Card>
    </View>
  )
}

const styles = StyleSheet.create({
  balance: { fontFamily: fonts.heading, fontSize: 22 },
})
