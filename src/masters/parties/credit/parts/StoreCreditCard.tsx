import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { syncNow } from '#/store/sync/syncNow'
import { dateText } from '#/ui/dates'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { Section } from '#/ui/doc/Section'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, useTheme } from '#/ui/theme/theme'
import { getStoreCredit, keepStoreCredit, type StoreCreditSummary } from '../client'

interface StoreCreditCardProps {
  /** The customer's id on the server; none before the first sync. */
  serverId: string | null
  online: boolean
}

const day = (date: string): string => dateText(date, getLang(), { yy: true })

/** What the shop holds for a customer, and what it could hold. */
export function StoreCreditCard({ serverId, online }: StoreCreditCardProps) {
  const { data, reload } = useLoad(serverId && online ? () => getStoreCredit(serverId) : null, [
    serverId,
    online,
  ])
  if (!data) return null
  const { balancePaise, keepable, vouchers, spent } = data
  if (balancePaise <= 0 && keepable.length + vouchers.length + spent.length === 0) return null
  return <Credit credit={data} onKept={reload} />
}

function Credit({ credit, onKept }: { credit: StoreCreditSummary; onKept: () => Promise<void> }) {
  const t = useTheme()
  const { name, isWalkIn, balancePaise, keepable, vouchers, spent } = credit
  const { busy, problem, book } = useBooking<unknown>({
    form: `keep credit of ${name}`,
    doing: tr('keep this as store credit'),
    tell: () => tr('Store credit'),
  })
  async function keep(creditNoteId: string): Promise<void> {
    const kept = await book(async (keyed) => {
      await keepStoreCredit(creditNoteId, keyed)
      return true
    })
    if (!kept) return
    void syncNow()
    await onKept()
  }
  return (
    <View>
      <Section>{tr('STORE CREDIT')}</Section>
      <Card gap={6}>
        <Text style={[styles.balance, { color: t.textPrimary }]}>{formatPaise(balancePaise)}</Text>
        {keepable.map(({ creditNoteId, creditNoteNumber, owedPaise }) => (
          <View key={creditNoteId} style={styles.note}>
            <Words>
              {trf(
                'Credit note {0} owes {1}',
                creditNoteNumber ?? tr('(draft)'),
                formatPaise(owedPaise),
              )}
            </Words>
            <Btn
              kind="ghost"
              label={tr('Keep as store credit')}
              disabled={busy || isWalkIn}
              onPress={() =>
                confirm(
                  tr('Keep as store credit'),
                  trf(
                    'Keep {0} as store credit for {1}? No cash moves.',
                    formatPaise(owedPaise),
                    name,
                  ),
                  tr('Yes, keep it'),
                  () => void keep(creditNoteId),
                )
              }
            />
          </View>
        ))}
        {isWalkIn && keepable.length > 0 && (
          <Words tone="quiet">
            {tr('Store credit is kept for a customer with a name. Pay this one back.')}
          </Words>
        )}
        {problem !== '' && (
          <Words tone="danger" alert>
            {problem}
          </Words>
        )}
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
  note: { gap: 6 },
})
