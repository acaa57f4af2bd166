import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { overWords } from '#/sell/issued/rules/overWords'
import { oneOf } from '#/store/clauses'
import { customers, invoices } from '#/store/database'
import { overOf, toldPayments } from '#/store/sync/keptOver'

/** Only this phone knows of money that may have been written down twice: whoever leaves at once would never read it. */
export async function tellKeptOver(): Promise<void> {
  const told: string[] = []
  for (const payment of await toldPayments().fetch()) {
    const kept = overOf(payment)
    if (!kept) continue
    const [bill] = await invoices.query(oneOf('id', [kept.billId])).fetch()
    const [party] = bill ? await customers.query(oneOf('id', [bill.customerId])).fetch() : []
    if (!bill || !party) continue
    told.push(overWords({ paise: kept.paise, billNumber: bill.displayNumber, party }))
  }
  if (told.length > 0) alert(tr('Too much was taken'), told.join('\n\n'))
}
