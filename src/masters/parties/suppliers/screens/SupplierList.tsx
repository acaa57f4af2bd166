/*
 * Finds the suppliers to list and hands them, with the money, to the rows below the list's frame.
 * The search, the tag and the rows come from one shared hook, and the sum that fits no supplier is
 * worked out here, because it needs the list and the bills side by side.
 */
import { useMemo } from 'react'
import { listSuppliers } from '#/documents/purchases/suppliers/client'
import { tr } from '#/i18n/tr'
import type { Customer } from '#/store/records/Customer'
import { tradeWordsOf } from '#/trade/rules/tradeWordsFor'
import { useTrade } from '#/trade/useTrade'
import { Btn } from '#/ui/compact/Btn'
import { PartyListFrame } from '#/masters/parties/parts/PartyListFrame'
import { useFoundParties } from '#/masters/parties/useFoundParties'
import type { RowActions } from '#/masters/parties/usePartyDesk'
import { unmatchedPaise } from '../rules/payableIndex'
import type { SupplierMoney } from '../useSupplierMoney'
import { SupplierRows } from './SupplierRows'

interface SupplierListProps extends RowActions {
  money: SupplierMoney
  onBack: () => void
}

/**
 * A party that is both customer and supplier belongs here too.
 */
const isSupplier = ({ type }: Customer): boolean => type === 'VENDOR' || type === 'BOTH'

/**
 * Stands outside the component, so it is the same function on each render.
 */
const ask = (search: string) => listSuppliers(search)

/** Whom the shop buys from, with what it owes each of them. */
export function SupplierList({ money, onBack, ...actions }: SupplierListProps) {
  const words = tradeWordsOf(useTrade())
  const found = useFoundParties({ isListed: isSupplier, ask })
  const { here, sought, tag } = found
  // Spaces alone do not count as a search.
  const isNarrowed = sought.trim() !== '' || tag !== null
  // Bills are held against the suppliers in `here`. Against a list cut short by a search or a tag,
  // bills of those left out could pass for unmatched, so the sum is 0 then, and also while `here`
  // is not loaded.
  const unmatched = useMemo(
    () => (here && !isNarrowed ? unmatchedPaise(money.items, here) : 0),
    [here, isNarrowed, money.items],
  )
  return (
    <PartyListFrame
      name="suppliers"
      title={tr(words.suppliers)}
      onBack={onBack}
      right={actions.onAdd && <Btn label={tr('Add a supplier')} onPress={actions.onAdd} />}
      found={found}
      tagged={here}
    >
      {(topHeight) => (
        <SupplierRows
          {...actions}
          money={money}
          unmatchedPaise={unmatched}
          rows={found.rows}
          isLoading={found.isLoading}
          online={found.online}
          error={found.error}
          onRetry={found.retry}
          isSearching={sought !== ''}
          topHeight={topHeight}
        />
      )}
    </PartyListFrame>
  )
}
