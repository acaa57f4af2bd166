/*
 * Lets one pick a recent purchase bill and passes on a label count for each item it brought. The
 * first press loads the list, a press on a row reads that bill in full and matches its lines with
 * the known items, and the counts go to the parent through onCounts. Both requests share one busy
 * flag and one message.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import {
  getPurchaseBill,
  listPurchaseBills,
  type PurchaseBillSummary,
} from '#/documents/purchases/client'
import { getLang, tr } from '#/i18n/tr'
import { receivedLabelCounts } from '#/sell/bill/rules/labelLines'
import type { Product } from '#/store/records/Product'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Note } from '#/ui/compact/Note'
import { dateText } from '#/ui/dates'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

const MOST_BILLS = 15

interface PurchaseBillsProps {
  items: readonly Product[]
  /**
   * Called with label counts by product id, and only when at least one item matched.
   */
  onCounts: (counts: Record<string, number>) => void
}

/** Counts a label for each piece that a purchase brought. */
export function PurchaseBills({ items, onCounts }: PurchaseBillsProps) {
  // Null while the list is closed. An empty array means that it was asked for and there are no
  // bills, in which case no card is drawn.
  const [bills, setBills] = useState<readonly PurchaseBillSummary[] | null>(null)
  const [busy, setBusy] = useState(false)
  const [message, setMessage] = useState('')

  // Swallows the failure and shows the given text instead, so busy is switched off either way.
  async function run(work: () => Promise<void>, failed: string): Promise<void> {
    setBusy(true)
    setMessage('')
    await work().catch(() => setMessage(failed))
    setBusy(false)
  }
  const ask = () =>
    run(async () => {
      const { items: newest } = await listPurchaseBills()
      setBills(newest.slice(0, MOST_BILLS))
      if (newest.length === 0) setMessage(tr('No purchase bills yet'))
    }, tr('Purchase bills need the internet.'))
  const take = (id: string) =>
    run(async () => {
      const { lines } = await getPurchaseBill(id)
      const counts = receivedLabelCounts(lines, items)
      // The list stays open here, so that another bill can be tried. It closes only once counts
      // have been handed over.
      if (counts.size === 0) {
        setMessage(tr('None of the items on that bill can be labelled.'))
        return
      }
      onCounts(Object.fromEntries(counts))
      setBills(null)
    }, tr('Could not read that purchase bill.'))

  return (
    <>
      <Btn
        kind="ghost"
        label={tr('Labels for a purchase bill')}
        busy={busy}
        onPress={() => (bills ? setBills(null) : void ask())}
        style={styles.button}
      />
      {message !== '' && <Note whole>{message}</Note>}
      {bills && bills.length > 0 && (
        <Card flush style={styles.card}>
          {bills.map((bill, at) => (
            <BillRow
              key={bill.id}
              bill={bill}
              first={at === 0}
              onPress={() => void take(bill.id)}
            />
          ))}
        </Card>
      )}
    </>
  )
}

interface BillRowProps {
  bill: PurchaseBillSummary
  first: boolean
  onPress: () => void
}

function BillRow({ bill, first, onPress }: BillRowProps) {
  const t = useTheme()
  // A bill without a number shows the word for a bill in its place, and an empty vendor name is
  // left out together with its separator.
  const { billNumber, vendorName, billDate } = bill
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        !first && [styles.line, { borderTopColor: t.divider }],
        pressed && { backgroundColor: t.hover },
      ]}
    >
      <Text style={[styles.text, { color: t.textPrimary }]}>
        {[billNumber || tr('Bill'), vendorName, dateText(billDate, getLang())]
          .filter(Boolean)
          .join(' · ')}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: { marginBottom: 12 },
  card: { marginBottom: 12 },
  row: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 14, paddingVertical: 8 },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  text: { fontFamily: fonts.medium, fontSize: textSize.body },
})
