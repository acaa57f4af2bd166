import { StyleSheet, Text } from 'react-native'
import { type Colour, fonts, useTheme } from '#/ui/theme/theme'
import { tr } from '#/i18n/tr'
import { ORDER_STATUS_LABEL, type PurchaseOrder } from '#/documents/purchases/client'

const INK: Readonly<Record<PurchaseOrder['status'], Colour>> = {
  OPEN: 'warning',
  PARTIALLY_RECEIVED: 'textSecondary',
  CLOSED: 'success',
  CANCELLED: 'textTertiary',
}

export const OrderStatus = ({ status }: Pick<PurchaseOrder, 'status'>) => (
  <Text style={[styles.text, { color: useTheme()[INK[status]] }]}>
    {tr(ORDER_STATUS_LABEL[status])}
  </Text>
)

const styles = StyleSheet.create({ text: { fontFamily: fonts.semibold, fontSize: 12 } })
