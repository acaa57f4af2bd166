/*
 * Draws an order's status as a coloured word and decides which orders are drafts. A draft still
 * has the status OPEN, so it takes that colour and only its word differs.
 */
import { StyleSheet, Text } from 'react-native'
import { type Colour, fonts, useTheme } from '#/ui/theme/theme'
import { tr } from '#/i18n/tr'
import { ORDER_STATUS_LABEL, type PurchaseOrder } from '#/documents/purchases/client'

/**
 * Keyed by the full status type, so a new status does not compile without a colour.
 */
const INK: Readonly<Record<PurchaseOrder['status'], Colour>> = {
  OPEN: 'warning',
  PARTIALLY_RECEIVED: 'textSecondary',
  CLOSED: 'success',
  CANCELLED: 'textTertiary',
}

/** Nobody has said yet that the supplier is to send this. */
export const isDraftOrder = ({ status, confirmed }: PurchaseOrder): boolean =>
  status === 'OPEN' && confirmed === false

export const OrderStatus = ({ order }: { order: PurchaseOrder }) => (
  <Text style={[styles.text, { color: useTheme()[INK[order.status]] }]}>
    {isDraftOrder(order) ? tr('Draft') : tr(ORDER_STATUS_LABEL[order.status])}
  </Text>
)

const styles = StyleSheet.create({ text: { fontFamily: fonts.semibold, fontSize: 12 } })
