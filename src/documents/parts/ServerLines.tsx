/*
 * Renders one card with a block per line: name and total on top, then quantity, price, tax and
 * discounts joined into one string by `detailOf`, then optional notes. Notes go through
 * `LineNote`, which draws nothing for empty, null or undefined text, so callers pass optional text
 * without checking it. Whether the shop charges GST is read once per render and handed to
 * `detailOf`, which therefore needs no hooks.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useNoGst } from '#/billing/useSeller'
import { tr, trf } from '#/i18n/tr'
import type { DocKind } from '#/trade/rules/tradeProfile'
import { useTradeView } from '#/trade/useTradeView'
import { dotted } from '#/ui/dotted'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Card } from '#/ui/doc/Card'
import { priceTyped, type ServerDocLine, trimQty } from '../rules/savedLine'
import { tradeNotes } from '../rules/tradeNotes'

/**
 * The type parameter keeps the caller's own line type, so `extra` can read fields that
 * `ServerDocLine` does not have.
 */
interface ServerLinesProps<Line extends ServerDocLine> {
  lines: readonly Line[]
  /** What kind of document it is, which decides what the shop's trade says of its lines. */
  doc?: DocKind | undefined
  /** One more thing to say of a line. */
  extra?: ((line: Line) => string | null | undefined) | undefined
}

/** The lines of a saved document, to be read. */
export function ServerLines<Line extends ServerDocLine>({
  lines,
  doc,
  extra,
}: ServerLinesProps<Line>) {
  const t = useTheme()
  const trade = useTradeView()
  const hasGst = !useNoGst()
  return (
    <Card>
      {lines.map((line, at) => (
        <View
          key={line.id}
          style={[styles.line, at > 0 && [styles.rule, { borderTopColor: t.divider }]]}
        >
          <View style={styles.row}>
            <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={2}>
              {line.sourceName}
            </Text>
            <Money paise={line.lineTotalPaise} style={[styles.total, { color: t.textPrimary }]} />
          </View>
          <LineNote text={line.description === line.sourceName ? null : line.description} />
          <Text style={[styles.detail, { color: t.textTertiary }]}>{detailOf(line, hasGst)}</Text>
          <LineNote text={extra?.(line)} />
          {tradeNotes(trade, line, doc).map((note) => (
            <LineNote key={note} text={note} />
          ))}
        </View>
      ))}
    </Card>
  )
}

/**
 * Builds the small print of a line. With quantity 2, unit BAG, 1800 basis points of GST and a
 * discount of 250, the parts are "2 BAG × price · GST 18%" and "2.5% off", since basis points
 * divided by 100 give the percentage. A discount that is zero or missing gives null instead of
 * text.
 */
function detailOf(line: ServerDocLine, hasGst: boolean): string {
  const unit = line.unit ? ` ${line.unit}` : ''
  const [quantity, price] = [trimQty(String(line.quantity)), formatPaise(priceTyped(line) ?? 0)]
  // A line saved with a rate keeps showing it even when the shop charges no GST now. Only a zero
  // rate in such a shop drops the tax wording, including "incl. GST".
  const isTaxed = hasGst || line.gstRateBps !== 0
  const detail = isTaxed
    ? trf('{0}{1} × {2} · GST {3}%', quantity, unit, price, line.gstRateBps / 100)
    : `${quantity}${unit} × ${price}`
  const { discountBps, flatDiscountPaise, priceIncludesTax } = line
  return dotted([
    detail,
    isTaxed && priceIncludesTax && tr('incl. GST'),
    discountBps ? trf('{0} off', `${discountBps / 100}%`) : null,
    flatDiscountPaise ? trf('{0} off', formatPaise(flatDiscountPaise)) : null,
  ])
}

function LineNote({ text }: { text: string | null | undefined }) {
  const t = useTheme()
  if (!text) return null
  return <Text style={[styles.detail, { color: t.textSecondary }]}>{text}</Text>
}

const styles = StyleSheet.create({
  line: { paddingVertical: 8, gap: 3 },
  rule: { borderTopWidth: StyleSheet.hairlineWidth },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flex: 1, fontFamily: fonts.semibold, fontSize: 13 },
  total: { fontFamily: fonts.bold, fontSize: 13 },
  detail: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
})
