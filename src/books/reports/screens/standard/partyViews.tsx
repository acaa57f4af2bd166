/*
 * Shows what parties owe or are owed, and what was traded with them over a period. Both views
 * start with customers and switch to suppliers by chips, and the chosen kind decides the request.
 * The balances have no period and load here; the totals leave period and loading to PeriodView.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { AdvancesHeldList } from '#/money/dues/parts/AdvancesHeldList'
import { useLoad } from '#/ui/page/useLoad'
import { getPartyBalances, getPartyTotals, type PartyKind } from '#/books/reports/client'
import { ChoiceChips } from '#/books/reports/parts/ChoiceChips'
import { Loaded } from '#/books/reports/parts/Loaded'
import { TableCard } from '#/books/reports/parts/TableCard'
import { partyBalancesTable, partyTotalsTable } from '#/books/reports/rules/partyTables'
import { PeriodView } from './PeriodView'

export function AllParties() {
  const [kind, setKind] = useState<PartyKind>('customers')
  // The kind is the only key, so switching the chips is what asks for the other balances.
  const load = useLoad(() => getPartyBalances(kind), [kind])
  // Decides the words for an empty table and whether the advances are listed. That list stands
  // outside Loaded, so it shows even while the balances load.
  const isCustomers = kind === 'customers'
  return (
    <>
      <ChoiceChips
        options={[
          ['customers', tr('Customers')],
          ['suppliers', tr('Suppliers')],
        ]}
        value={kind}
        onChange={setKind}
      />
      <Loaded load={load}>
        {(reply) => (
          <TableCard
            table={partyBalancesTable(reply, tr)}
            empty={
              isCustomers
                ? tr('No customer owes you anything.')
                : tr('You owe no supplier anything.')
            }
          />
        )}
      </Loaded>
      {isCustomers && <AdvancesHeldList />}
    </>
  )
}

export function PartyTotalsView() {
  const [kind, setKind] = useState<PartyKind>('customers')
  // The kind is passed to PeriodView twice over: inside `ask` for the request, and as `kind` to
  // key the load, since a new `ask` alone is not a key. PeriodView stays mounted when the chips
  // change, so the picked period holds for customers and suppliers alike.
  return (
    <>
      <ChoiceChips
        options={[
          ['customers', tr('Sale by Party')],
          ['suppliers', tr('Purchase by Party')],
        ]}
        value={kind}
        onChange={setKind}
      />
      <PeriodView
        kind={kind}
        ask={(days) => getPartyTotals(kind, days)}
        renderReport={(reply, caption) => (
          <TableCard
            table={partyTotalsTable(reply, caption, tr)}
            empty={tr('Nothing in this period.')}
          />
        )}
      />
    </>
  )
}
