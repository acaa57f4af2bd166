/*
 * Shows one salon service as a row that unfolds into two separate forms, one for its prices per
 * group and one for the touch-up interval and the products a sitting uses. The parent says which
 * row is open, so nothing here remembers it. Each form is saved by its own PUT, so saving prices
 * leaves the typed days and products unsent. In the second form a product goes from the pick and
 * the quantity box into the form's `usage` by pressing Add, and only from there to the server.
 */
import { useState } from 'react'
import { paiseOrDash } from '#/billing/units'
import { ItemPick } from '#/desks/kit/ItemPick'
import type { PickedItem } from '#/desks/kit/rules/picks'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { quantity } from '#/desks/kit/rules/fields'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { DocRow } from '#/ui/doc/DocRow'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { useHeld } from '#/ui/page/leaving'
import { Words } from '#/ui/Words'
import { salonSaveRates, salonSaveServiceSetup } from '../client'
import { RATES, SERVICE } from '../rules/boxes'
import {
  type ProductUsage,
  type SalonServiceSetup,
  type SalonSetup,
  TOUCH_UP_DAYS,
  VARIANTS,
} from '../rules/salon'

interface ServiceRowProps {
  service: SalonServiceSetup
  products: SalonSetup['products']
  isOpen: boolean
  onToggle: () => void
}

export function ServiceRow({ service, products, isOpen, onToggle }: ServiceRowProps) {
  const { name, sellingPricePaise, rates, touchUpDays } = service
  return (
    <DocRow
      title={name}
      sub={dotted([
        paiseOrDash(sellingPricePaise),
        rates.length > 0 && trf('{0} rates', rates.length),
        touchUpDays !== null && trf('every {0} days', touchUpDays),
      ])}
      onPress={onToggle}
      // Not inside the row that is pressed: a touch beside a box would close the form.
      buttons={
        isOpen && (
          <>
            <RateCard service={service} />
            <Setup service={service} products={products} />
          </>
        )
      }
    />
  )
}

function RateCard({ service: { id, rates } }: { service: SalonServiceSetup }) {
  // The boxes are named by variant, so the list of rates is turned into a record first: a MEN rate
  // of 30000 paise starts as `{ MEN: 30000 }`. A variant without a rate gets no start value.
  const form = useDeskForm({
    sends: `PUT /salon/services/${id}/rates`,
    fields: RATES,
    start: Object.fromEntries(rates.map(({ variant, pricePaise }) => [variant, pricePaise])),
    doing: tr('change prices'),
    // Walks through `VARIANTS` and not through the rates that exist, so a price that was cleared
    // is still part of the request.
    send: (typed, keyed) =>
      salonSaveRates(
        id,
        VARIANTS.map((variant) => ({ variant, pricePaise: typed[variant] })),
        keyed,
      ),
    onSaved: () => undefined,
  })
  return (
    <>
      <Boxes of={form} names={VARIANTS} />
      <FormFoot form={form} label={tr('Save the rate card')} />
    </>
  )
}

/**
 * Used both to read the typed text and as the rule of the box, so the Add button and the box judge
 * by the same rule.
 */
const QUANTITY = quantity(trk('Quantity used'))

function Setup({ service, products }: Pick<ServiceRowProps, 'service' | 'products'>) {
  const { id } = service
  const [picked, setPicked] = useState<PickedItem | null>(null)
  const [typed, setTyped] = useState('')
  // `usage` holds product ids only, so the names for the rows are kept here. The function runs on
  // the first render; the name of a product picked later is put in by `add`.
  const [names, setNames] = useState<Readonly<Record<string, string>>>(() =>
    Object.fromEntries(products.map((one) => [one.id, one.name])),
  )
  // The pick and the quantity are not fields of the form, so they are reported on their own as
  // long as either is filled.
  useHeld(picked || typed ? 'typed' : null)
  const form = useDeskForm({
    sends: `PUT /salon/services/${id}/setup`,
    fields: SERVICE,
    start: service,
    doing: tr('change prices'),
    check: ({ touchUpDays }) => {
      // Only `usage` is sent, so a product that was picked but not added would be left out of the
      // save unnoticed.
      if (picked || typed) return tr('Press “Add” for the product first.')
      // Both ends are allowed: 7 and 730 pass, 6 and 731 do not. Null passes too, as a service may
      // have no touch-up.
      const { least, most } = TOUCH_UP_DAYS
      return touchUpDays !== null && (touchUpDays < least || touchUpDays > most)
        ? tr('Type 7 to 730 days.')
        : null
    },
    send: (setup, keyed) => salonSaveServiceSetup(id, setup, keyed),
    onSaved: () => undefined,
  })
  const usage = form.of('usage')
  const used: readonly ProductUsage[] = usage.value ?? []
  const amount = QUANTITY.read(typed)
  // `Number` serves the comparison only. The quantity itself stays decimal text, as `ProductUsage`
  // keeps it.
  const isAmount = typeof amount === 'string' && Number(amount) > 0
  const add = () => {
    if (!picked || !isAmount) return
    setNames({ ...names, [picked.id]: picked.name })
    // A product added again replaces its old row and moves to the end: A × 2, B × 1 and then A × 5
    // gives B × 1, A × 5. The rows use the product id as their key, so it must not occur twice.
    usage.onChange([
      ...used.filter(({ productId }) => productId !== picked.id),
      { productId: picked.id, quantity: amount },
    ])
    // Both are emptied together, or `check` would go on refusing the save.
    setPicked(null)
    setTyped('')
  }
  return (
    <>
      <Boxes of={form} names={['touchUpDays']} />
      <FormLabel>{tr('Products used in one sitting')}</FormLabel>
      {used.map(({ productId, quantity: of }) => (
        <BtnRow key={productId}>
          <Words>{`${names[productId] ?? ''} × ${of}`}</Words>
          <Btn
            kind="ghost"
            label={tr('Remove')}
            onPress={() => usage.onChange(used.filter((one) => one.productId !== productId))}
          />
        </BtnRow>
      ))}
      <ItemPick label={tr('— pick a product —')} value={picked} onChange={setPicked} />
      <TextBox
        label={picked?.unit ? `${tr('Quantity used')} (${picked.unit})` : tr('Quantity used')}
        value={typed}
        onChange={setTyped}
        field={QUANTITY}
      />
      <Btn kind="ghost" label={tr('Add')} disabled={!picked || !isAmount} onPress={add} />
      <FormFoot form={form} label={tr('Save touch-up and products')} />
    </>
  )
}
