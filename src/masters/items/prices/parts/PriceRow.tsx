/*
 * Shows one price of a list as a row, and as a small form while it is being edited. Whether it is
 * edited is decided by the parent, which also passes in the busy flag and the write function, so
 * that the rows share them. Changes go to the server first; the parent's rows are altered through
 * onSaved or onRemoved only after the call has succeeded.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { useServices } from '#/billing/services'
import { formatPaise, paiseToInput, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { eq } from '#/store/clauses'
import { products } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { Link } from '#/ui/Link'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { DocRow } from '#/ui/doc/DocRow'
import { Input } from '#/ui/doc/Input'
import { CardTitle } from './CardTitle'
import { CustomerPaysNote } from './CustomerPaysNote'
import {
  deletePriceListItem,
  type PriceListItem,
  type PriceListRecord,
  updatePriceListItem,
} from '../client'
import type { useWrite } from './useWrite'

export const sayWrongPrice = (): void =>
  alert(tr('Check the price'), tr('Enter the price in rupees, like 45 or 45.50.'))

interface PriceRowProps extends ReturnType<typeof useWrite> {
  list: PriceListRecord
  row: PriceListItem
  isEdited: boolean
  onEdit: (isOn: boolean) => void
  onSaved: (row: PriceListItem) => void
  onRemoved: () => void
}

/** One item's price on a list, from a quantity on. */
export function PriceRow({ isEdited, onEdit, ...rest }: PriceRowProps) {
  const { list, row, busy, write, onRemoved } = rest
  // A row is for a product or for a service; with neither name at hand, the texts below fall back
  // to general words.
  const name = row.product?.name ?? row.serviceItem?.name
  if (isEdited) return <EditedRow {...rest} name={name} onBack={() => onEdit(false)} />

  const hint = tr('Tap to change the price')
  const remove = () =>
    confirm(
      tr('Remove this price?'),
      trf(
        '{0} goes back to its own price on bills that use "{1}".',
        name ?? tr('This item'),
        list.name,
      ),
      tr('Remove'),
      () =>
        write(async (keyed) => {
          // If this call throws, the next line is not reached and the row stays in the list. The
          // row's id in the step keeps the removal of one price apart from that of another.
          await deletePriceListItem(list.id, row.id, keyed)
          onRemoved()
        }, `remove ${row.id}`),
      true,
    )
  return (
    <DocRow
      title={name ?? tr('Item')}
      sub={row.minQuantity > 1 ? `${trf('From {0} units', row.minQuantity)} · ${hint}` : hint}
      amount={formatPaise(row.pricePaise)}
      onPress={() => onEdit(true)}
      right={
        <View>
          <Link label={tr('Remove')} disabled={busy} onPress={remove} />
        </View>
      }
    />
  )
}

type EditedRowProps = Omit<PriceRowProps, 'isEdited' | 'onEdit' | 'onRemoved'> & {
  name: string | undefined
  onBack: () => void
}

function EditedRow({ list, row, busy, write, onSaved, name, onBack }: EditedRowProps) {
  // Read once, when the row opens for editing; a later change of the row prop does not overwrite
  // what is typed.
  const [price, setPrice] = useState(() => paiseToInput(row.pricePaise))
  const { productId = null, serviceItem } = row
  // Hooks cannot be skipped, so the query also runs for a service row, with null as the id; its
  // product is then kept from the note below. Until the query has a result, the empty array leaves
  // the product undefined.
  const [product] = useQuery(() => products.query(eq('server_id', productId)), [productId]) ?? []
  const service = useServices()?.find(({ id }) => id === serviceItem?.id)
  const save = () => {
    // Prices travel in paise, so 45.50 rupees go out as 4550. Text that cannot be read as a price
    // gives null, which brings up the alert and sends nothing.
    const paise = rupeesToPaise(price)
    if (paise === null) sayWrongPrice()
    else write(async () => onSaved(await updatePriceListItem(list.id, row.id, paise)))
  }
  return (
    <Card gap={8}>
      <CardTitle>{name ?? tr('Item')}</CardTitle>
      <Input
        placeholder={tr('Price ₹')}
        keyboardType="decimal-pad"
        autoFocus
        value={price}
        onChangeText={setPrice}
        onSubmitEditing={save}
        editable={!busy}
      />
      <CustomerPaysNote price={price} product={productId ? product : undefined} service={service} />
      <BtnRow>
        <Btn flex={1} kind="ghost" label={tr('Back')} disabled={busy} onPress={onBack} />
        <Btn
          flex={2}
          label={busy ? tr('Saving…') : tr('Save price')}
          disabled={busy}
          onPress={save}
        />
      </BtnRow>
    </Card>
  )
}
