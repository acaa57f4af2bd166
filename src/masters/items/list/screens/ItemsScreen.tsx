/*
 * Holds which record stands open beside the list and what the last action told. The list asks for
 * a record through openItem, addSizes and add, which all go through show, where unsaved typing can
 * stop them. The state keeps an id and not the item, so the record is looked up in the current
 * items on each render and follows their changes. A finished record comes back through done, which
 * leaves a notice, closes the panel and starts a sync.
 */
import { useCallback, useMemo, useState } from 'react'
import { itemPlan } from '#/sell/bill/rules/itemPlan'
import { canDo } from '#/settings/team/rules/canDo'
import type { Product } from '#/store/records/Product'
import { runRecordGuards } from '#/shell/backGuards'
import { syncNow } from '#/store/sync/syncNow'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useTradeView } from '#/trade/useTradeView'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import type { ItemsInputs, NewItemStart } from '#/masters/items/routes'
import { ItemPanel } from './ItemPanel'
import { ItemsList } from './ItemsList'
import { SizesPanel } from './SizesPanel'
import { useItems } from './useItemSearch'

type ItemsScreenProps = ItemsInputs['items'] & { bottomPad: number }

/** What stands open beside the list. */
type Open =
  | { is: 'item'; id: string }
  | { is: 'new'; start?: NewItemStart | undefined }
  | { is: 'sizes'; id: string }

export function ItemsScreen({ bottomPad, newItem, editServerId }: ItemsScreenProps) {
  const { profile, prefOn } = useTradeView()
  // Kept between renders, since a new plan object would draw all of ItemRows again.
  const plan = useMemo(() => itemPlan(profile, prefOn), [profile, prefOn])
  const mayChange = canDo(useMyBoxes(), 'catalog.write')
  const items = useItems()
  // Read on the first render alone; a later change of the route's inputs opens nothing. A new item
  // goes before an item to edit when both are given.
  const [open, setOpen] = useState<Open | null>(() =>
    newItem
      ? { is: 'new', start: newItem }
      : editServerId
        ? { is: 'item', id: editServerId }
        : null,
  )
  const [notice, setNotice] = useState('')
  const id = open && 'id' in open ? open.id : null
  // The list opens items by their own id, but the route names one by its server id, so both are
  // compared.
  const item = id === null ? undefined : items?.find((one) => one.id === id || one.serverId === id)

  // Unlike show, this asks nothing and keeps the notice.
  const close = () => setOpen(null)
  // The same functions each time: the list is drawn anew only when something in it changes.
  const show = useCallback((next: Open) => {
    // What is typed in the record beside the list is asked about first.
    if (runRecordGuards()) return
    // The notice of the last action goes away when the next record opens.
    setNotice('')
    setOpen(next)
  }, [])
  const openItem = useCallback((one: Product) => show({ is: 'item', id: one.id }), [show])
  const addSizes = useCallback((one: Product) => show({ is: 'sizes', id: one.id }), [show])
  const add = useCallback(() => show({ is: 'new' }), [show])
  // The notice outlives the closing, because close does not touch it. The sync is not waited for.
  const done = (told: string) => {
    setNotice(told)
    close()
    void syncNow()
  }
  const record = () => {
    // Without the right to change items no record is drawn, even when the route named one.
    if (!mayChange || !open) return null
    if (open.is === 'sizes') {
      return (
        item && (
          <SizesPanel
            key={item.id}
            parent={item}
            plan={plan}
            bottomPad={bottomPad}
            onClose={close}
            onAdded={() => void syncNow()}
          />
        )
      )
    }
    // What the route named may still be on its way to this phone.
    if (open.is === 'item' && !item) return null
    // The key mounts a fresh panel for another item, so nothing typed for one is carried over to
    // the next. Sizes are counted for a main item; a size itself and a new item get 0.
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
        bottomPad={bottomPad}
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
          items={items}
          plan={plan}
          bottomPad={bottomPad}
          notice={notice}
          isInFront={open === null}
          mayChange={mayChange}
          onAdd={add}
          onOpen={openItem}
          onSizes={addSizes}
        />
      }
    />
  )
}
