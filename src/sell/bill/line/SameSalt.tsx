/*
 * Lets a medicine on the bill be swapped for another with the same salt. A chip opens a sheet,
 * which asks the server for substitutes while it is open. A pick closes the sheet, finds that item
 * on the phone and replaces the line with a row built from the old one. The substitutes go by the
 * server's ids, so the pick has to be looked up here before it can become a row.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getSubstitutes } from '#/desks/retail/client'
import { priceGapKind } from '#/desks/retail/rules/priceGap'
import { tr, trf, trk } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { problemText } from '#/ui/page/failures'
import { useLoad } from '#/ui/page/useLoad'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, useTheme } from '#/ui/theme/theme'
import { rowInsteadOf } from '../draft/billRow'
import { findLocalProduct } from '../localFinders'
import { Chip } from '#/ui/doc/Chip'
import type { LineProps } from './LineProps'
import { Words } from '#/ui/Words'

/** Medicines with the same salt, to put one in place of the line's. */
export function SameSalt({ row, setting, short, change }: LineProps) {
  const [isOpen, setOpen] = useState(false)
  const { product } = row
  const { online, inclusiveDefault } = setting
  // The list comes from the server and is asked for by serverId, so offline, or for an item that
  // has none yet, there is nothing to offer. The check stands below useState because hooks must
  // run in the same order on every render.
  if (!online || !product?.saltComposition || !product.serverId) return null

  async function pick(id: string): Promise<void> {
    // Closed before the lookup is awaited, so the list cannot be pressed a second time meanwhile.
    setOpen(false)
    const found = await findLocalProduct(id)
    // An item that is not on this phone, or is deleted here, leaves the line as it was.
    if (!found || found.deletedAt !== null) return
    const made = rowInsteadOf(row, found, inclusiveDefault)
    // The old rowId says which line gives way to the new row.
    change({ do: 'replace', rowId: row.rowId, row: made })
  }
  return (
    <>
      <Chip
        label={short ? tr('Out of stock — same salt') : tr('Same salt')}
        {...(short && { tone: 'warning' as const })}
        onPress={() => setOpen(true)}
      />
      {isOpen && (
        <SubstituteSheet
          product={product}
          onPick={(id) => void pick(id)}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  )
}

interface SubstituteSheetProps {
  product: Product
  onPick: (serverId: string) => void
  onClose: () => void
}

/**
 * Mounted only while open, so each opening loads the list afresh. Until data is there it shows the
 * error or "Reading…"; an empty list gets a sentence of its own.
 */
function SubstituteSheet({ product, onPick, onClose }: SubstituteSheetProps) {
  const t = useTheme()
  const { serverId } = product
  // SameSalt opens the sheet only for a product with a serverId, so the fallback merely satisfies
  // the type.
  const { data: found, error } = useLoad(() => getSubstitutes(serverId ?? ''), [serverId])
  const title = found?.salt ? trf('Same salt: {0}', found.salt) : tr('Same salt')
  return (
    <Sheet visible title={title} onClose={onClose}>
      {!found && <Words>{error ? problemText(error) : tr('Reading…')}</Words>}
      {found?.items.length === 0 && (
        <Words>{tr('No other item with this salt is in stock.')}</Words>
      )}
      <SheetScroll>
        {found?.items.map((item) => (
          <Pressable
            key={item.id}
            role="button"
            onPress={() => onPick(item.id)}
            style={[styles.row, { borderBottomColor: t.divider }]}
          >
            <View style={styles.words}>
              <Text style={[styles.name, { color: t.textPrimary }]}>{item.name}</Text>
              <Words>
                {gapText(item.sellingPricePaise, product.sellingPricePaise) +
                  trf('{0} in stock', item.quantityOnHand)}
              </Words>
            </View>
            {item.sellingPricePaise !== null && (
              <Text style={[styles.name, { color: t.textPrimary }]}>
                {formatPaise(item.sellingPricePaise)}
              </Text>
            )}
          </Pressable>
        ))}
      </SheetScroll>
    </Sheet>
  )
}

/**
 * Compares a substitute's price with that of the line's product: 4500 paise against 5000 hands
 * −500 to priceGapKind. The text ends in a dot of separation because the stock count follows it;
 * with no price or the same price it is empty, and the count stands alone.
 */
function gapText(pricePaise: number | null, ownPaise: number): string {
  const gap = priceGapKind(pricePaise === null ? null : pricePaise - ownPaise)
  if (!gap || gap[0] === 'same') return ''
  const words = gap[0] === 'cheaper' ? trk('{0} cheaper') : trk('{0} more')
  return `${trf(words, formatPaise(gap[1]))} · `
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 54,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  words: { flex: 1, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: 13.5 },
})
