/*
 * Shows the lines of a document in a card, with a button that opens the picker for more. The rows
 * belong to the caller: edits and removals go through onChange here, while picked items and
 * services go through useItemPick, which leaves out one that is already on a line. Only whether
 * the picker is open is kept here.
 */
import { useState } from 'react'
import { serviceKey, type ServiceItem } from '../../billing/serviceItem'
import { useServices } from '../../billing/useServices'
import { tr } from '../../i18n/tr'
import { ProductPicker } from '../../sell/bill/parts/ProductPicker'
import { useBillingPrefs } from '../../settings/business/useBillingPrefs'
import type { Product } from '../../store/records/Product'
import { useConnection } from '../../store/useConnection'
import { AddButton } from './AddButton'
import { Card } from './Card'
import { LineRow } from './LineRow'
import type { DocLineRow } from './rules/docLine'
import { useItemPick } from './useItemPick'

interface LinesEditorProps {
  rows: readonly DocLineRow[]
  /** Given all rows after every change. */
  onChange: (rows: readonly DocLineRow[]) => void
  /** The document takes prices. */
  rate?: boolean | undefined
  /** For reading only. */
  disabled?: boolean | undefined
  /** Services stand beside the items. */
  services?: boolean | undefined
}

/** The lines of a document that is being written. */
export function LinesEditor({
  rows,
  onChange,
  rate = false,
  disabled = false,
  services = false,
}: LinesEditorProps) {
  const [picking, setPicking] = useState(false)
  const { online } = useConnection()
  // Services are asked for only where the document takes them and there is a connection.
  const known = useServices(services && online)
  const inclusive = useBillingPrefs()?.priceIncludesTaxDefault ?? false

  const { add, addItem } = useItemPick(rows, onChange)
  // An item's own answer wins, even when it is false; null falls back to the shop's default. A
  // document without prices gets no inclusive field at all.
  const priced = (own: boolean | null) => (rate ? { inclusive: own ?? inclusive } : {})

  const pickItem = (item: Product) => {
    setPicking(false)
    // Adding may have to wait for the server, so the picker is closed first and the promise is not
    // awaited.
    void addItem(item, priced(item.priceIncludesTax))
  }
  const pickService = (service: ServiceItem) => {
    setPicking(false)
    // Only null means that the rate is missing: a rate of 0 is billable, and so is an exempt
    // service without a rate. Otherwise the line is marked noRate and shows the warning.
    const billable = service.defaultGstRateBps !== null || service.isGstExempt
    add({
      productId: serviceKey(service.id),
      name: service.name,
      unit: service.unit ?? '',
      qty: '1',
      rate: '',
      ...priced(null),
      ...(!billable && { noRate: true }),
    })
  }
  // A row is replaced or dropped by identity, so LineRow must get the very object from rows. Its
  // productId is the key and has to be unique in the list.
  return (
    <>
      {rows.length > 0 && (
        <Card>
          {rows.map((row, at) => (
            <LineRow
              key={row.productId}
              row={row}
              first={at === 0}
              rate={rate}
              usuallyInclusive={inclusive}
              disabled={disabled}
              onChange={(changed) => onChange(rows.map((old) => (old === row ? changed : old)))}
              onRemove={() => onChange(rows.filter((old) => old !== row))}
            />
          ))}
        </Card>
      )}
      {!disabled && <AddButton label={tr('Add item')} onPress={() => setPicking(true)} />}
      <ProductPicker
        visible={picking}
        onClose={() => setPicking(false)}
        onPick={pickItem}
        {...(services && { services: known, onPickService: pickService })}
      />
    </>
  )
}
