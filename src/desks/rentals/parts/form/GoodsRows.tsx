/*
 * Edits the goods of a booking and offers further services to add. Rows, stock and services come
 * from the shared form state; GoodsRows finds for each row its service, its stock item and its
 * saved line, and GoodsBoxes draws it. Changes travel back up as a new list of rows. A shortage is
 * shown in red but does not stop anything here, for it may still be booked.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { AddService } from '#/desks/kit/AddService'
import { tr, trf } from '#/i18n/tr'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { Body } from '#/ui/page/Body'
import { Words } from '#/ui/Words'
import type { RentalBooking, RentalStockItem } from '../../rules/booking'
import { type GoodsRow, isShort, offeredServices } from '../../rules/goods'
import type { RateBasis } from '../../rules/rental'
import { PER_WORDS } from '../../rules/words'
import type { RentalFormState } from './useRentalForm'

interface GoodsRowsProps {
  state: RentalFormState
  /**
   * The booking being changed, if any; its lines supply names that the services cannot.
   */
  existing: RentalBooking | undefined
}

/** What goes out, and what else could. */
export function GoodsRows({ state, existing }: GoodsRowsProps) {
  // The services have three states before they can be used: undefined shows the loading row, null
  // says they are not on this phone, and an empty list asks the user to add some. The loading row
  // also stays until owned is there.
  const { form, boxes, stock, owned, isShort: isAnyShort, services } = state
  const { value: rows, onChange } = boxes.goods
  // Starts with the shorter offer. "Show every service" turns this on, and nothing here turns it
  // off again.
  const [isAll, setAll] = useState(false)
  // Without owned there is nothing to choose by, so the offer stays empty. With 10 services, 2
  // rows and 5 on offer, 7 is less than 10 and the button for the rest appears.
  const offered = owned ? offeredServices(services ?? [], rows, owned, isAll) : []
  // Serves the chips and a service just made with AddService alike. Quantity starts at 1, and the
  // other boxes start empty.
  const add = (serviceItemId: string) =>
    onChange([
      ...rows,
      { serviceItemId, quantity: '1', description: '', vendorName: '', vendorCost: '' },
    ])
  return (
    <Card gap={10}>
      {rows.map((row, at) => {
        // May find nothing while the services load, or for a service missing from the list. The
        // name then comes from the saved line, and the usual price is null.
        const service = services?.find(({ id }) => id === row.serviceItemId)
        const line = existing?.lines.find((one) => one.serviceItemId === row.serviceItemId)
        return (
          <GoodsBoxes
            key={`${row.serviceItemId} ${at}`}
            row={row}
            rows={rows}
            name={service?.name ?? line?.name ?? tr('Item')}
            usualPaise={service?.sellingPricePaise ?? null}
            item={stock.find(({ serviceItemId }) => serviceItemId === row.serviceItemId)}
            basis={form.values.rateBasis}
            disabled={form.busy}
            onChange={(next) => onChange(rows.toSpliced(at, 1, next))}
            onRemove={() => onChange(rows.toSpliced(at, 1))}
          />
        )
      })}
      <FormLabel>{tr('+ Add item')}</FormLabel>
      {(services === undefined || (services && !owned)) && <LoadingRows rows={1} />}
      {services === null && (
        <Note>{tr('The services are not on this phone yet. Connect once to load them.')}</Note>
      )}
      {services?.length === 0 && (
        <Note>
          {tr(
            'Add the things you rent out as services first (e.g. "Shamiyana 20x20 - per day", SAC 997319).',
          )}
        </Note>
      )}
      {offered.length > 0 && (
        <Chips options={offered.map(({ id, name }) => [id, name])} value="" onChange={add} />
      )}
      {!isAll && services && owned && offered.length + rows.length < services.length && (
        <Btn kind="ghost" label={tr('Show every service')} onPress={() => setAll(true)} />
      )}
      <AddService onMade={({ id }) => add(id)} />
      <Words tone="quiet">
        {tr(
          "An item hired from an outside vendor is billed to your customer like your own, but does not use your stock. Record the vendor's own bill in Purchases.",
        )}
      </Words>
      {isAnyShort && (
        <Words tone="danger">
          {tr(
            'More is wanted than you have free on these dates. You can still book it, but check first.',
          )}
        </Words>
      )}
      <Words tone="quiet">
        {tr(
          'The rate is the one booked when the booking was made, and the bill uses it (with GST). A price change after that does not change this booking.',
        )}
      </Words>
    </Card>
  )
}

interface GoodsBoxesProps {
  row: GoodsRow
  /**
   * The whole list and not just this row, because isShort weighs the wanted goods of all rows
   * against the item.
   */
  rows: readonly GoodsRow[]
  name: string
  /** Of the service, where its rate on these dates is not known. */
  usualPaise: number | null
  /**
   * Undefined where the stock has no entry for this service. The line about free pieces is then
   * left out.
   */
  item: RentalStockItem | undefined
  basis: RateBasis
  disabled: boolean
  /**
   * Gets the complete row with one field changed; the parent puts it in its place in the list.
   */
  onChange: (row: GoodsRow) => void
  onRemove: () => void
}

function GoodsBoxes({
  row,
  rows,
  name,
  usualPaise,
  item,
  basis,
  disabled,
  onChange,
  onRemove,
}: GoodsBoxesProps) {
  // The rate for these dates goes before the usual price: with 5000 paise on the item and 4500 on
  // the service, ₹50 is shown. A rate of 0 counts as a rate, as ?? passes over null and undefined
  // alone. If both are missing, the row says that there is no rate.
  const ratePaise = item?.ratePaise ?? usualPaise
  // Ties an input to one field of the row, as typed text. The vendor's cost has its box while a
  // vendor name is filled in; clearing the name hides the box but leaves the cost in the row.
  const box = (field: keyof GoodsRow) => ({
    value: row[field],
    onChangeText: (text: string) => onChange({ ...row, [field]: text }),
    editable: !disabled,
  })
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <View style={styles.grow}>
          <Body strong>{name}</Body>
        </View>
        <Input
          placeholder={tr('Qty')}
          aria-label={`${tr('Qty')}: ${name}`}
          {...box('quantity')}
          maxLength={12}
          keyboardType="decimal-pad"
          style={styles.qty}
        />
        <Btn kind="ghost" label="✕" disabled={disabled} onPress={onRemove} />
      </View>
      <Words>
        {dotted([
          ratePaise === null
            ? tr('No rate on this item')
            : `${formatPaise(ratePaise)} ${tr(PER_WORDS[basis])}`,
          item?.seasonLabel && trf('Season rate: {0}', item.seasonLabel),
        ])}
      </Words>
      {item?.freeQty != null && (
        <Words tone={isShort(rows, item) ? 'danger' : 'plain'}>
          {trf('Free on these dates: {0} of {1}', item.freeQty, item.ownedQty ?? '—')}
        </Words>
      )}
      <Input placeholder={tr('Details (colour, size…)')} {...box('description')} maxLength={300} />
      <Input
        placeholder={tr('Hired from an outside vendor (name, optional)')}
        {...box('vendorName')}
        maxLength={80}
      />
      {row.vendorName.trim() !== '' && (
        <Input
          placeholder={tr('Vendor charges per unit (₹)')}
          {...box('vendorCost')}
          maxLength={12}
          keyboardType="decimal-pad"
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1 },
  qty: { width: 84 },
})
