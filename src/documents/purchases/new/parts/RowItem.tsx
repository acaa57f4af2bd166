/*
 * Draws the chips that tie a purchase row to one of the shop's items. Three cases are tried in
 * order: an item is picked, the row was left without one, or it is still being matched against
 * what is typed. No state is kept here: each press goes back through the desk with the row's key,
 * and the next row handed in decides what is drawn.
 */
import { useMemo } from 'react'
import { tr, trf } from '#/i18n/tr'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import { itemSearch } from '#/sell/bill/pickers/itemSearch'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Link } from '#/ui/Link'
import { Chip } from '#/ui/doc/Chip'
import { isRefused } from '../rules/priceRow'
import type { PurchaseRow } from '../rules/purchaseRow'
import type { RowDesk } from './RowDesk'

const MOST = 4

interface RowItemProps {
  row: PurchaseRow
  desk: RowDesk
  /** Somebody went on without an item, as for what is no goods. */
  isLeft: boolean
}

/** Which of the shop's items a row is: found by what is typed, chosen from the list, or new. */
export function RowItem({ row, desk, isLeft }: RowItemProps) {
  const { key, product } = row
  const mayAdd = canDo(useMyBoxes(), 'catalog.write')
  const typed = row.item.trim()
  // Looks up only where the matches can be shown, so a picked item, a left row, a blank name or
  // items not yet there give an empty list. The hook has to stay above the early returns, since
  // React needs the same hooks on each render.
  const found = useMemo(
    () =>
      product || isLeft || !typed || !desk.items
        ? []
        : itemSearch.find(desk.items, typed, { most: MOST }),
    [product, isLeft, typed, desk.items],
  )
  if (product) {
    return (
      <ChipWrap>
        <Chip isOn label={trf('Item: {0}', product.name)} onPress={() => desk.choose(key)} />
        {isRefused(product) && (
          <Chip
            label={tr('Take it off this row')}
            onPress={() => desk.change(key, { product: null })}
          />
        )}
      </ChipWrap>
    )
  }
  if (isLeft) {
    return <Link label={tr('Which of your items is this?')} onPress={() => desk.open(key)} />
  }
  return (
    <ChipWrap label={tr('Which of your items is this?')}>
      {found.map((item) => (
        <Chip key={item.id} label={item.name} onPress={() => desk.pick(key, item)} />
      ))}
      <Chip label={tr('All items')} onPress={() => desk.choose(key)} />
      {mayAdd && typed !== '' && (
        <Chip label={tr('+ New item')} onPress={() => desk.addItem(key)} />
      )}
    </ChipWrap>
  )
}
