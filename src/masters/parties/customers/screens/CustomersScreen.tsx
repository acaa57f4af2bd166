/*
 * Connects the customers' list with the record beside it. usePartyDesk holds which party is open
 * and whether one is being added; its actions go down to the list, while close, done and added go
 * to the record, so both sides work on one state.
 */
import { tr } from '#/i18n/tr'
import type { FirstValues } from '#/shell/areaRoutes'
import { useConnection } from '#/store/useConnection'
import { tradeWordsOf } from '#/trade/rules/tradeWordsFor'
import { useTrade } from '#/trade/useTrade'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { AddParty } from '#/masters/parties/parts/AddParty'
import type { PartiesInputs } from '#/masters/parties/routes'
import { usePartyDesk } from '#/masters/parties/usePartyDesk'
import { CustomerDetail } from './CustomerDetail'
import { CustomerList } from './CustomerList'

type CustomersScreenProps = PartiesInputs['customers'] & {
  onBack: () => void
  onOpenGroups?: (() => void) | undefined
  /**
   * Handed on to CustomerDetail, which leaves out its payment button when this is undefined.
   */
  onReceivePayment?: ((prefill: FirstValues) => void) | undefined
}

/** Whom the shop sells to; whoever is picked stands beside the list, or on a phone over it. */
export function CustomersScreen(props: CustomersScreenProps) {
  const { onBack, onOpenGroups, onReceivePayment, startAdding = false, partyStart, openId } = props
  const { online } = useConnection()
  const words = tradeWordsOf(useTrade())
  const { open, isAdding, actions, close, done, added } = usePartyDesk(startAdding, openId)
  // Adding goes before an open party. The key gives each party a CustomerDetail of its own, so an
  // open edit form or a chosen history chip does not carry over to the next one picked.
  return (
    <ListAndRecord
      onClose={close}
      list={<CustomerList {...actions} onBack={onBack} onOpenGroups={onOpenGroups} />}
      record={
        isAdding ? (
          <AddParty title={tr(words.partyAdd)} start={partyStart} onBack={close} onSaved={added} />
        ) : (
          open && (
            <CustomerDetail
              key={open.id}
              row={open}
              online={online}
              onBack={close}
              onReceivePayment={onReceivePayment}
              onDone={done}
            />
          )
        )
      }
    />
  )
}
