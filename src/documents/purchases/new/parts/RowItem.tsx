import { useMemo } from 'react'
import { tr, trf } from '../../../../i18n/tr'
import { ChipWrap } from '../../../../masters/items/parts/ChipWrap'
import { itemSearch } from '../../../../sell/bill/pickers/itemSearch'
import { Chip } from '../../../../ui/doc/Chip'
import type { PurchaseRow } from '../rules/purchaseRow'
import type { RowDesk } from './RowDesk'

const MOST = 4

/** Which of the shop's items a row is: found by what is typed, chosen from the list, or new. */
export function RowItem({ row, desk }: { row: PurchaseRow; desk: RowDesk }) {
  const { key, product } = row
  const typed = row.item.trim()
  const found = useMemo(
    () =>
      product || !typed || !desk.items ? [] : itemSearch.find(desk.items, typed, { most: MOST }),
    [product, typed, desk.items],
  )
  if (product) {
    return (
      <ChipWrap>
        <Chip isOn label={trf('Item: {0}', product.name)} onPress={() => desk.choose(key)} />
      </ChipWrap>
    )
  }
  return (
    <ChipWrap label={tr('Which of your items is this?')}>
      {found.map((item) => (
        <Chip key={item.id} label={item.name} onPress={() => desk.pick(key, item)} />
      ))}
      <Chip label={tr('All items')} onPress={() => desk.choose(key)} />
      {typed !== '' && <Chip label={tr('+ New item')} onPress={() => desk.addItem(key)} />}
    </ChipWrap>
  )
}
