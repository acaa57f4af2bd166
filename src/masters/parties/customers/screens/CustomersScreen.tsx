import { useCallback, useState } from 'react'
import { trf } from '../../../../i18n/tr'
import { canDo } from '../../../../settings/team/rules/canDo'
import { runRecordGuards } from '../../../../shell/backGuards'
import { syncNow } from '../../../../store/sync/syncNow'
import { useConnection } from '../../../../store/useConnection'
import { useMyBoxes } from '../../../../trade/useMyBoxes'
import { ListAndRecord } from '../../../../ui/panes/ListAndRecord'
import type { PartiesInputs } from '../../routes'
import type { CustomerRow } from '../CustomerRow'
import { AddCustomer } from './AddCustomer'
import { CustomerDetail } from './CustomerDetail'
import { CustomerList } from './CustomerList'

type CustomersScreenProps = PartiesInputs['customers'] & {
  onBack: () => void
  onOpenGroups?: (() => void) | undefined
}

const ADDING = 'adding'

/** Whom the shop sells to; whoever is picked stands beside the list, or on a phone over it. */
export function CustomersScreen(props: CustomersScreenProps) {
  const { onBack, onOpenGroups, startAdding = false, partyStart } = props
  const { online } = useConnection()
  const mayAdd = canDo(useMyBoxes(), 'contacts.write')
  const [open, setOpen] = useState<CustomerRow | typeof ADDING | null>(startAdding ? ADDING : null)
  const [notice, setNotice] = useState('')

  const close = () => setOpen(null)
  // The same functions each time: the list is drawn anew only when something in it changes.
  const show = useCallback((next: CustomerRow | typeof ADDING) => {
    // What is typed beside the list does not go without a question.
    if (runRecordGuards()) return
    setNotice('')
    setOpen(next)
  }, [])
  const add = useCallback(() => show(ADDING), [show])
  const read = useCallback(() => setNotice(''), [])
  const done = (message: string) => {
    setNotice(message)
    close()
  }
  const record = open === ADDING && (
    <AddCustomer
      start={partyStart}
      onBack={close}
      onSaved={({ name }) => {
        void syncNow()
        done(trf('{0} added — they will sync when you are online.', name))
      }}
    />
  )
  return (
    <ListAndRecord
      onClose={close}
      record={
        record ||
        (open && open !== ADDING && (
          <CustomerDetail key={open.id} row={open} online={online} onBack={close} onDone={done} />
        ))
      }
      list={
        <CustomerList
          onBack={onBack}
          onOpenGroups={onOpenGroups}
          notice={notice}
          onNoticeRead={read}
          openId={open && open !== ADDING ? open.id : null}
          onOpen={show}
          onAdd={mayAdd ? add : undefined}
        />
      }
    />
  )
}
