/*
 * Gives a stock item small forms of one box: the number owned, the deposit and the penalty. They
 * write to the same stock path, and the record name keeps them apart. A save button appears once
 * there is something to save, is being saved or went wrong, so an untouched card stays short.
 */
import { FormFoot } from '#/desks/kit/FormFoot'
import { money, quantity } from '#/desks/kit/rules/fields'
import { asking } from '#/desks/kit/rules/fields'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trk } from '#/i18n/tr'
import { setRentalMoney, setRentalStock } from '../../client'
import type { RentalMoney, RentalStockItem } from '../../rules/booking'

/**
 * Kept outside the component, so the field is the same object on each render.
 */
const OWNED = { ownedQty: quantity(trk('You own'), 10) }

/** Each is saved by itself: what is typed in one row is no part of another. */
export function OwnedRow({ item: { serviceItemId, name, ownedQty } }: { item: RentalStockItem }) {
  const form = useDeskForm({
    sends: `PUT /rentals/stock/${serviceItemId}`,
    record: 'ownedQty',
    fields: OWNED,
    start: { ownedQty },
    doing: tr('change what is hired out'),
    // Sends the number alone; deposit and penalty are not touched.
    send: (sent, keyed) => setRentalStock(serviceItemId, sent.ownedQty, keyed),
    tell: () => name,
    onSaved: () => undefined,
  })
  // Measured against the item as loaded, so typing the old number again hides the button.
  const isChanged = form.values.ownedQty !== ownedQty
  return (
    <>
      <TextBox {...form.of('ownedQty')} example={tr('Not counted')} />
      {(isChanged || form.busy || form.problem !== '') && <FormFoot form={form} />}
    </>
  )
}

const ASK = trk('Type an amount in rupees, like 500 or 500.50')

/**
 * The keys are those of RentalMoney, so that MoneyRow can find its field by name.
 */
const MONEY = {
  depositPaise: asking(ASK, money(trk('Deposit asked per unit (₹)'), 12)),
  penaltyPaise: asking(ASK, money(trk('Penalty per damaged or missing unit (₹)'), 12)),
}

interface MoneyRowProps {
  item: RentalStockItem
  name: keyof RentalMoney
}

/**
 * Serves both amounts; the name picks the field, the record and the key that is sent.
 */
export function MoneyRow({ item, name }: MoneyRowProps) {
  const { serviceItemId } = item
  // Missing and null become one value, so the start and the later comparison agree.
  const paise = item[name] ?? null
  const form = useDeskForm({
    sends: `PUT /rentals/stock/${serviceItemId}`,
    record: name,
    fields: { paise: MONEY[name] },
    start: { paise },
    doing: tr('change what is hired out'),
    // One key goes out: 500 rupees as deposit is { depositPaise: 50000 }.
    send: (sent, keyed) => setRentalMoney(serviceItemId, { [name]: sent.paise }, keyed),
    tell: () => item.name,
    onSaved: () => undefined,
  })
  const box = form.of('paise')
  // Text that is no amount may leave the value as it was. The box's problem is looked at too, so
  // the row still counts as changed.
  const isChanged = form.values.paise !== paise || box.problem !== undefined
  return (
    <>
      <TextBox {...box} example="0" />
      {(isChanged || form.busy || form.problem !== '') && <FormFoot form={form} />}
    </>
  )
}
