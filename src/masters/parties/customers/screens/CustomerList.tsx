/*
 * Joins the search for parties to the frame and rows that show them. The result of useFoundParties
 * goes two ways: whole to PartyListFrame, and piece by piece to CustomerRows, together with the
 * caller's actions. Buttons for groups and for a new party appear where their handlers are given.
 */
import { useMemo } from 'react'
import { tr } from '#/i18n/tr'
import { tradeWordsOf } from '#/trade/rules/tradeWordsFor'
import { useTrade } from '#/trade/useTrade'
import { Btn } from '#/ui/compact/Btn'
import { listContacts } from '#/masters/parties/client'
import { PartyListFrame } from '#/masters/parties/parts/PartyListFrame'
import { useFoundParties } from '#/masters/parties/useFoundParties'
import type { RowActions } from '#/masters/parties/usePartyDesk'
import { CustomerRows } from './CustomerRows'

interface CustomerListProps extends RowActions {
  onBack: () => void
  onOpenGroups: (() => void) | undefined
}

/**
 * Kept outside the component, so useFoundParties gets the same function at each render.
 */
const everybody = (): boolean => true

/** All parties of the shop, found by name, phone or GSTIN. */
export function CustomerList({ onBack, onOpenGroups, ...actions }: CustomerListProps) {
  const words = tradeWordsOf(useTrade())
  const found = useFoundParties({
    isListed: everybody,
    ask: async (search, tag) => (await listContacts(search, 1, tag ?? undefined)).items,
  })
  const { here } = found
  // The frame's tagged list leaves out parties of type VENDOR, while the rows below are not
  // filtered here. useMemo keeps the same array until here changes.
  const customersHere = useMemo(() => here?.filter(({ type }) => type !== 'VENDOR'), [here])
  return (
    <PartyListFrame
      name="customers"
      title={tr(words.customers)}
      onBack={onBack}
      right={
        <>
          {onOpenGroups && <Btn kind="ghost" label={tr('Groups')} onPress={onOpenGroups} />}
          {actions.onAdd && (
            <Btn label={`+ ${tr('New')}`} name={tr(words.partyAdd)} onPress={actions.onAdd} />
          )}
        </>
      }
      found={found}
      tagged={customersHere}
    >
      {(topHeight) => (
        <CustomerRows
          {...actions}
          rows={found.rows}
          isLoading={found.isLoading}
          online={found.online}
          error={found.error}
          onRetry={found.retry}
          isSearching={found.sought !== ''}
          topHeight={topHeight}
        />
      )}
    </PartyListFrame>
  )
}
