/*
 * Adds one item or service with its price to a price list. The picker fills chosen, which swaps
 * the add button for a small card with price and starting quantity; add checks both and sends them
 * through the write it was given. Only after the server has taken the row does the card close and
 * onAdded run. A list that is switched off shows a note instead.
 */
import { useState } from 'react'
import type { ServiceItem } from '#/billing/serviceItem'
import { useServices } from '#/billing/services'
import { rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { ProductPicker } from '#/sell/bill/parts/ProductPicker'
import type { Product } from '#/store/records/Product'
import { AddButton } from '#/ui/doc/AddButton'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { CardTitle } from './CardTitle'
import { CustomerPaysNote } from './CustomerPaysNote'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { addPriceListItem, type PricedThing, type PriceListRecord } from '../client'
import { fromQuantity } from '../rules/fromQuantity'
import { sayWrongPrice } from './PriceRow'
import type { useWrite } from './useWrite'

interface AddPriceProps extends ReturnType<typeof useWrite> {
  list: PriceListRecord
  onAdded: () => Promise<void>
  onLeave: () => void
}

/**
 * The thing is what gets sent. The product or service is kept beside it only so that
 * CustomerPaysNote can work out its tax and usual price.
 */
interface Chosen {
  name: string
  thing: PricedThing
  product?: Product
  service?: ServiceItem
}

export function AddPrice({ list, busy, write, onAdded, onLeave }: AddPriceProps) {
  const [isPicking, setPicking] = useState(false)
  const [chosen, setChosen] = useState<Chosen | null>(null)
  const [price, setPrice] = useState('')
  const [from, setFrom] = useState('1')
  const services = useServices()
  // Leaving is asked about only once a price is typed; a chosen item alone is no loss.
  useAskedBack(chosen !== null && price !== '', onLeave)

  // The price is cleared with every choice, so one typed for an item cannot end up on the next.
  // The starting quantity is not touched here and survives going back.
  const choose = (next: Chosen | null) => {
    setChosen(next)
    setPrice('')
  }
  const pick = (product: Product) => {
    const { serverId, name } = product
    setPicking(false)
    // The list lives on the server and names products by server id, so a product without one is
    // refused with an alert and the card does not open.
    if (serverId) choose({ name, thing: { productId: serverId }, product })
    else alert(tr('Not synced yet'), trf('{0} has not reached the server yet.', name))
  }
  const add = () => {
    // Typed rupees become paise, 12.50 becoming 1250, and null means the text is no price. The
    // price is checked before the quantity, so with both wrong only the price is complained about.
    const pricePaise = rupeesToPaise(price)
    const minQuantity = fromQuantity(from)
    if (!chosen || pricePaise === null) {
      sayWrongPrice()
      return
    }
    if (minQuantity === null) {
      alert(tr('Check the quantity'), tr('Type a whole number from 1, like 1 or 501.'))
      return
    }
    // The order matters: if the request fails, the lines after it do not run, and the typed price
    // and quantity stay for another try. onAdded is waited for, so it belongs to the same write.
    write(async (keyed) => {
      await addPriceListItem(list.id, { ...chosen.thing, pricePaise, minQuantity }, keyed)
      choose(null)
      setFrom('1')
      await onAdded()
    }, 'add')
  }

  // Stands after the hooks, which have to run in every render, also when the list is switched on
  // or off.
  if (!list.isActive) return <Note>{tr('Switch the list on to add prices to it.')}</Note>
  return (
    <>
      {chosen ? (
        <Card gap={8}>
          <CardTitle>{chosen.name}</CardTitle>
          <Input
            placeholder={tr('Price on this list ₹')}
            keyboardType="decimal-pad"
            autoFocus
            value={price}
            onChangeText={setPrice}
            editable={!busy}
          />
          <CustomerPaysNote price={price} product={chosen.product} service={chosen.service} />
          <Input
            placeholder={tr('From quantity (pages)')}
            keyboardType="number-pad"
            value={from}
            onChangeText={setFrom}
            onSubmitEditing={add}
            editable={!busy}
          />
          <Words tone="quiet">
            {tr(
              'The quantity this price starts from — 1 for every sale, higher for a bulk rate. For a copy shop it is the number of pages: add one row per slab.',
            )}
          </Words>
          <BtnRow>
            <Btn
              flex={1}
              kind="ghost"
              label={tr('Back')}
              disabled={busy}
              onPress={() => choose(null)}
            />
            <Btn
              flex={2}
              label={busy ? tr('Adding…') : tr('Add price')}
              disabled={busy}
              onPress={add}
            />
          </BtnRow>
        </Card>
      ) : (
        <AddButton label={tr('Add an item')} onPress={() => setPicking(true)} />
      )}
      <ProductPicker
        visible={isPicking}
        onClose={() => setPicking(false)}
        onPick={pick}
        services={services}
        onPickService={(service) => {
          setPicking(false)
          // A service is named by its own id and needs no check for a server id as a product does.
          choose({ name: service.name, thing: { serviceItemId: service.id }, service })
        }}
      />
    </>
  )
}
