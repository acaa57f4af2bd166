import { useMemo, useState } from 'react'
import { itemPlan } from '../../../../sell/bill/rules/itemPlan'
import { canDo } from '../../../../settings/team/rules/canDo'
import type { Product } from '../../../../store/records/Product'
import { syncNow } from '../../../../store/sync/syncNow'
import { useMyBoxes } from '../../../../trade/useMyBoxes'
import { useTradeView } from '../../../../trade/useTradeView'
import { ListAndRecord } from '../../../../ui/panes/ListAndRecord'
import type { ItemsInputs, NewItemStart } from '../../routes'
import { ItemPanel } from './ItemPanel'
import { ItemsList } from './ItemsList'
import { SizesPanel } from './SizesPanel'
import { useItemsList } from './useItemsList'

type ItemsScreenProps = ItemsInputs['items'] & { bottomPad: number }

/** What stands open beside the list. */
type Open =
  | { is: 'item'; id: string }
  | { is: 'new'; start?: NewItemStart | undefined }
  | { is: 'sizes'; id: string }

export function ItemsScreen({ bottomPad, newItem, editServerId }: ItemsScreenProps) {
  const { profile, prefOn } = useTradeView()
  const plan = useMemo(() => itemPlan(profile, prefOn), [profile, prefOn])
  const mayChange = canDo(useMyBoxes(), 'catalog.write')
  const list = useItemsList()
  const [open, setOpen] = useState<Open | null>(() =>
    newItem
      ? { is: 'new', start: newItem }
      : editServerId
        ? { is: 'item', id: editServerId }
        : null,
  )
  const [notice, setNotice] = useState('')
  const { items } = list
  const id = open && 'id' in open ? open.id : null
  const item = id === null ? undefined : items?.find((one) => one.id === id || one.serverId === id)

  const close = () => setOpen(null)
  const show = (next: Open) => {
    setNotice('')
    setOpen(next)
  }
  const done = (told: string) => {
    setNotice(told)
    close()
    void syncNow()
  }
  const addSizes = (parent: Product) => show({ is: 'sizes', id: parent.id })
  const record = () => {
    if (!mayChange || !open) return null
    if (open.is === 'sizes') {
      return (
        item && (
          <SizesPanel
            key={item.id}
            parent={item}
            plan={plan}
            onClose={close}
            onAdded={() => void syncNow()}
          />
        )
      )
    }
    // What the route named may still be on its way to this phone.
    if (open.is === 'item' && !item) return null
    return (
      <ItemPanel
        key={item?.id ?? 'new'}
        item={item}
        start={open.is === 'new' ? open.start : undefined}
        sizes={
          item && !item.parentProductId
            ? (items ?? []).filter(({ parentProductId }) => parentProductId === item.id).length
            : 0
        }
        onClose={close}
        onAddSizes={addSizes}
        onDone={done}
      />
    )
  }
  return (
    <ListAndRecord
      onClose={close}
      record={record()}
      list={
        <ItemsList
          list={list}
          plan={plan}
          bottomPad={bottomPad}
          notice={notice}
          mayChange={mayChange}
          onAdd={() => show({ is: 'new' })}
          onOpen={(one) => show({ is: 'item', id: one.id })}
          onSizes={addSizes}
        />
      }
    />
  )
}
