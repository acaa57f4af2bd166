/*
 * Joins the list of suppliers with the record beside it. The money is read once here and given to
 * both sides, so they count from the same figures, while the desk hook holds who is open and
 * whether one is being added.
 */
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { AddParty } from '#/masters/parties/parts/AddParty'
import type { PartiesInputs } from '#/masters/parties/routes'
import { usePartyDesk } from '#/masters/parties/usePartyDesk'
import { useSupplierMoney } from '../useSupplierMoney'
import { SupplierDetail } from './SupplierDetail'
import { SupplierList } from './SupplierList'

type SuppliersScreenProps = PartiesInputs['suppliers'] & { onBack: () => void }

/** Whom the shop buys from; whoever is picked stands beside the list, or on a phone over it. */
export function SuppliersScreen(props: SuppliersScreenProps) {
  const { onBack, startAdding = false, partyStart, openId } = props
  const { online } = useConnection()
  const money = useSupplierMoney()
  // `close` and `done` both reach the record: one for going back, the other with a message once a
  // supplier was changed or deleted.
  const { open, isAdding, actions, close, done, added } = usePartyDesk(startAdding, openId)
  // Adding wins over an open supplier. The key starts the details afresh for each supplier, so an
  // open form or typed text never carries over to the next.
  return (
    <ListAndRecord
      onClose={close}
      list={<SupplierList {...actions} money={money} onBack={onBack} />}
      record={
        isAdding ? (
          <AddParty
            title={tr('New supplier')}
            type="VENDOR"
            start={partyStart}
            onBack={close}
            onSaved={added}
          />
        ) : (
          open && (
            <SupplierDetail
              key={open.id}
              row={open}
              online={online}
              money={money}
              onBack={close}
              onDone={done}
            />
          )
        )
      }
    />
  )
}
