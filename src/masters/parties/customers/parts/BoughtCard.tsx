/*
 * Lists the items a customer has bought, from bills stored on the phone. One query finds the
 * customer's bills and a second finds the lines of those bills; `billsWith` joins the two into the
 * shape that `itemsBought` sums up by item. The card then draws one row per item.
 */
import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { getLang, tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { oneOf } from '#/store/clauses'
import { invoiceLines, invoices } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import type { InvoiceLine } from '#/store/records/InvoiceLine'
import { useQuery } from '#/store/useQuery'
import { notDeleted } from '#/store/writes/bills'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { dateText } from '#/ui/dates'
import { type BoughtBill, itemsBought } from '../rules/itemsBought'
import { FactRow } from '#/masters/parties/parts/FactRow'

const MOST_ITEMS = 40

/**
 * Groups lines under their bills in one pass. The result is built from the lines, so a bill
 * without lines drops out, and the bills come in the order in which their first line was met.
 */
function billsWith(bills: readonly Invoice[], lines: readonly InvoiceLine[]): BoughtBill[] {
  const dates = new Map(bills.map(({ id, invoiceDate }) => [id, indiaDay(invoiceDate)]))
  const ofBill = new Map<string, InvoiceLine[]>()
  for (const line of lines) {
    const own = ofBill.get(line.invoiceId)
    if (own) own.push(line)
    else ofBill.set(line.invoiceId, [line])
  }
  // A line whose bill is not in `bills` gets an empty date. Empty product ids and units become
  // null here, which is why these use `||` and not `??`.
  return [...ofBill].map(([id, own]) => ({
    date: dates.get(id) ?? '',
    lines: own.map(({ productId, name, qty, unit, isCharge }) => ({
      productId: productId || null,
      name,
      quantity: qty,
      unit: unit || null,
      isCharge,
    })),
  }))
}

/** What the customer has bought, by the bills on this phone. */
export function BoughtCard({ party }: { party: Customer }) {
  const { id, serverId } = party
  // A bill may name its customer by the phone's id or by the server's, so both are looked for once
  // the server's id is known.
  const bills = useQuery(
    () => invoices.query(oneOf('customer_id', serverId ? [id, serverId] : [id]), notDeleted),
    [id, serverId],
    ['customer_id', 'deleted_at'],
  )
  // Until the bills have arrived this asks for the lines of no bill at all; the change of `bills`
  // then runs it again with the real ids.
  const lines = useQuery(
    () => invoiceLines.query(oneOf('invoice_id', bills?.map((bill) => bill.id) ?? [])),
    [bills],
    ['qty', 'name'],
  )
  // Stays undefined until both queries have answered, which the card shows as checking, while an
  // empty list means that there are no items. The cut to `MOST_ITEMS` comes after the summing, so
  // it limits items and not the bills counted in them.
  const items = useMemo(
    () => bills && lines && itemsBought(billsWith(bills, lines)).slice(0, MOST_ITEMS),
    [bills, lines],
  )
  return (
    <View style={styles.section}>
      <Label>{tr('WHAT THEY BOUGHT')}</Label>
      <Card flush>
        {(items?.length ?? 0) === 0 && (
          <View style={styles.none}>
            <Words tone="quiet">
              {items ? tr('No bills with items on this phone yet.') : tr('Checking…')}
            </Words>
          </View>
        )}
        {items?.map((item, at) => (
          <FactRow
            key={item.key}
            isFirst={at === 0}
            label={item.name}
            about={`${trf('Last bought {0}', dateText(item.lastBought, getLang(), { yy: true }))} · ${
              item.bills === 1 ? tr('1 bill') : trf('{0} bills', item.bills)
            }`}
            figure={[item.quantity, item.unit].filter(Boolean).join(' ')}
          />
        ))}
      </Card>
    </View>
  )
}

const styles = StyleSheet.create({ section: { marginTop: 20 }, none: { padding: 14 } })
