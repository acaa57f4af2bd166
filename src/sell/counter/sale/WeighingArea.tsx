import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { WeightFamily } from '#/desks/jewellery/parts/WeightFamily'
import { BAR_HEIGHT, BAR_ROOM } from '#/sell/till/look/barRoom'
import type { Sale } from './useSale'

interface WeighingAreaProps {
  sale: Sale
  isPhone: boolean
  /** The search, which floats over the ornaments on a phone. */
  children: ReactNode
}

/** A jeweller's items. The panel keeps its place in both layouts, and so a piece while the tablet turns. */
export function WeighingArea({ sale, isPhone, children }: WeighingAreaProps) {
  const safe = useSafeAreaInsets()
  return (
    <View style={styles.fill}>
      {!isPhone && <View style={styles.head}>{children}</View>}
      <View style={[styles.fill, !isPhone && styles.beside]}>
        <WeightFamily
          items={sale.shelf.items}
          online={sale.online}
          lines={sale.bill.lines}
          heldRates={sale.bill.held.rates}
          search={sale.search.text}
          tagCode={sale.scanning.tag}
          onTagFound={sale.search.clear}
          pad={isPhone ? BAR_ROOM : 0}
          footRoom={isPhone ? BAR_HEIGHT + safe.bottom : 0}
          floatTop={isPhone ? children : undefined}
          onAdd={sale.scanning.addAtPrice}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  head: { padding: 12, paddingBottom: 10, gap: 10 },
  beside: { paddingHorizontal: 12 },
})
