/*
 * Lets a production entry be tied to an open work order for the same item. The choice is kept by
 * the parent as an id or null.
 */
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoad } from '#/ui/page/useLoad'
import { listWorkOrders } from '../../client'

interface ForOrderProps {
  productId: string | null
  value: string | null
  onChange: (orderId: string | null) => void
}

/** The open work orders for what is made. Nothing is asked where there are none. */
export function ForOrder({ productId, value, onChange }: ForOrderProps) {
  // Until an item is picked there is no reader, so no orders are asked for.
  const load = useLoad(productId ? () => listWorkOrders('OPEN') : null, [productId])
  // The server sends open orders for all items and the match is made here. While they load the
  // list is empty, so the question stays hidden.
  const orders = load.data?.items.filter((order) => order.productId === productId) ?? []
  if (orders.length === 0) return null
  // Chips work with text, so null goes in as '' for "Not for a work order", and '' is turned back
  // into null on the way out.
  return (
    <View style={{ marginTop: 4, marginBottom: 6 }}>
      <FormLabel>{tr('For work order')}</FormLabel>
      <Chips
        options={[
          ['', tr('Not for a work order')],
          ...orders.map(
            ({ id, number, customerName }) => [id, dotted([number, customerName])] as const,
          ),
        ]}
        value={value ?? ''}
        onChange={(id) => onChange(id || null)}
      />
    </View>
  )
}
