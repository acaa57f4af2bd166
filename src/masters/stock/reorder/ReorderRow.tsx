/*
 * Draws a row for something to be ordered, with a tick and a quantity field, and the box for its
 * distributor's pack size. The tick and the quantity live in the desk, keyed by product id, so the
 * row only reads them and reports changes. The pack box differs: it holds its text itself and
 * hands it to the desk when the field is left.
 */
import { qtyText } from '#/billing/units'
import { type ReactNode, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { PickRow } from '#/ui/signin/PickRow'
import { TextField } from '#/ui/signin/TextField'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { ReorderItem } from '../inventory/client'
import { reorderQtyOk } from './rules/reorderView'
import type { ReorderDesk } from './useReorder'

interface OrderRowProps {
  name: string
  facts: string
  /**
   * Only these two fields are needed, which lets a plain item and a size of an article share the
   * row.
   */
  row: { productId: string; suggested: string }
  /** Nobody is known who sells it. */
  isClosed?: boolean
  /**
   * Leaves out the hairline above the row.
   */
  first: boolean
  desk: ReorderDesk
  children?: ReactNode
}

/** One item, or one size of an article, with how much of it is ordered. */
export function OrderRow({
  name,
  facts,
  row,
  isClosed = false,
  first,
  desk,
  children,
}: OrderRowProps) {
  const t = useTheme()
  const { productId, suggested } = row
  const isOut = desk.isLeftOut(productId)
  const quantity = desk.quantityOf(row)
  // Built once, because the same words stand bare in a closed row and inside the tickable
  // `PickRow` in an open one.
  const words = (
    <View style={styles.words}>
      <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
      <Text style={[styles.facts, { color: t.textSecondary }]}>{facts}</Text>
    </View>
  )
  // A closed row has neither tick nor field, just the suggested quantity as text, and is faded
  // like a row that was left out. In an open row an unreadable quantity is flagged, but a blank
  // one is not.
  return (
    <View
      style={[
        styles.row,
        !first && [styles.ruled, { borderTopColor: t.divider }],
        (isOut || isClosed) && styles.faded,
      ]}
    >
      <View style={styles.line}>
        {isClosed ? (
          words
        ) : (
          <PickRow on={!isOut} onToggle={() => desk.toggle(productId)} style={styles.pick}>
            {words}
          </PickRow>
        )}
        {isClosed ? (
          <Text style={[styles.name, { color: t.textPrimary }]}>{qtyText(suggested)}</Text>
        ) : (
          <View style={styles.quantity}>
            <TextField
              t={t}
              name=""
              aria-label={`${name}: ${tr('Quantity')}`}
              keyboardType="decimal-pad"
              value={quantity}
              flag={!reorderQtyOk(quantity) && quantity.trim() !== ''}
              onChangeText={(text) => desk.type(productId, text)}
            />
          </View>
        )}
      </View>
      {children}
    </View>
  )
}

/** What its distributor sells together: the order is rounded up to it. */
export function PackBox({ item, desk }: { item: ReorderItem; desk: ReorderDesk }) {
  const t = useTheme()
  const { packSize, packs, name } = item
  // Null means untouched, so the box follows the item's saved pack size. From the first keystroke
  // the typed text wins, also when it is empty, and it goes on winning after the item is read
  // again.
  const [typed, setTyped] = useState<string | null>(null)
  // This is also what goes to `savePack` on each blur, so the desk is called even if nothing was
  // changed.
  const value = typed ?? qtyText(packSize ?? '')
  return (
    <View style={styles.line}>
      <Text style={[styles.facts, { color: t.textSecondary }]}>{tr('Distributor pack of')}</Text>
      <View style={styles.pack}>
        <TextField
          t={t}
          name=""
          placeholder={tr('none')}
          aria-label={`${name}: ${tr('Distributor pack of')}`}
          keyboardType="decimal-pad"
          value={value}
          onChangeText={setTyped}
          onBlur={() => desk.savePack(item, value)}
        />
      </View>
      {packs ? (
        <Text style={[styles.facts, { color: t.textSecondary }]}>
          {packs === 1 ? tr('1 pack') : trf('{0} packs', packs)}
        </Text>
      ) : null}
    </View>
  )
}

/**
 * The fixed widths of `quantity` and `pack` leave the remaining room to the words, whose
 * `minWidth: 0` lets long names shrink and wrap.
 */
const styles = StyleSheet.create({
  row: { paddingVertical: 10, gap: 6 },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth },
  faded: { opacity: 0.5 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  pick: { flex: 1, minWidth: 0, minHeight: 44 },
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  facts: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
  // A field keeps room below itself for the next one, and here none follows.
  quantity: { width: 92, marginBottom: -13 },
  pack: { width: 84, marginBottom: -13 },
})
