/*
 * Lists the shop's own units and its conversions, or the units of its trade while it has none of
 * its own. Units, loading state, error and setForm are handed in from the useUnits result that the
 * parent holds; only the trade's units are looked up here. ScreenState stands around both lists
 * and gets the loading, error and empty cases, while Rows draws units and conversions alike.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { useTradeView } from '#/trade/useTradeView'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { ScreenState } from '#/ui/compact/ScreenState'
import { k } from '#/ui/compact/k'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { ShopUnits } from './useUnits'

/**
 * One unit of the shop's own is enough to replace the trade's list. The empty state needs both
 * lists to be empty: a shop with no units whose trade has six sees those six, not "No units yet".
 * Inactive units stay in the list, faded, and count as units here.
 */
export function UnitList({ units, conversions, loading, error, reload, setForm }: ShopUnits) {
  const { ready, profile } = useTradeView()
  // Until the trade view is ready this is an empty list, so a shop without units counts as empty
  // for that time.
  const tradeUnits = ready ? profile.units : []
  return (
    <>
      <Label>{tr('YOUR UNITS')}</Label>
      <ScreenState
        loading={loading}
        error={error}
        onRetry={() => void reload()}
        isEmpty={units.length === 0 && tradeUnits.length === 0}
        empty={{
          of: 'goods',
          title: tr('No units yet'),
          body: tr(
            'Pieces, kilograms, metres, boxes. Add the ones your trade uses and Orvanta can convert between them.',
          ),
          actionLabel: tr('Add a unit'),
          // Opens the unit form in the parent, which holds the one value that says which form is
          // shown.
          onAction: () => setForm('unit'),
        }}
      >
        {units.length > 0 ? (
          <Rows
            rows={units.map(({ id, name, symbol, precision, isActive }) => ({
              id,
              label: `${name} (${symbol})`,
              detail: decimalsText(precision),
              faded: !isActive,
            }))}
          />
        ) : (
          <TradeUnits units={tradeUnits} />
        )}
        {conversions.length > 0 && (
          <>
            <Label>{tr('CONVERSIONS')}</Label>
            <Rows
              rows={conversions.map(({ id, label, numerator, denominator }) => ({
                id,
                label,
                detail: `× ${numerator}/${denominator}`,
              }))}
            />
          </>
        )}
      </ScreenState>
    </>
  )
}

/**
 * Gives 0 and 1 wordings of their own, so that 3 becomes "3 decimals" but 1 never becomes "1
 * decimals".
 */
function decimalsText(precision: number): string {
  if (precision === 0) return tr('whole numbers')
  return precision === 1 ? tr('1 decimal') : trf('{0} decimals', precision)
}

/** What the shop can sell by before it has units of its own. */
function TradeUnits({ units }: { units: readonly string[] }) {
  const t = useTheme()
  return (
    <Card style={styles.card}>
      <Text style={[styles.label, { color: t.textPrimary }]}>{tr('Units your trade uses')}</Text>
      <Text style={[styles.tradeUnits, { color: t.textPrimary }]}>{units.join('  ·  ')}</Text>
      <Text style={[styles.detail, { color: t.textSecondary }]}>
        {tr(
          'These are offered on every item already. Add a unit here only to convert between two of them, like boxes into pieces.',
        )}
      </Text>
    </Card>
  )
}

/**
 * Conversions leave `faded` out and so are drawn at full strength; units set it from isActive. The
 * id serves as the React key and must be unique within one list.
 */
interface RowsProps {
  rows: readonly { id: string; label: string; detail: string; faded?: boolean }[]
}

/**
 * The line is drawn above a row and skipped for the first, so three rows have two lines between
 * them and none at the card's edge. The label takes the free width, which moves the detail to the
 * far side.
 */
function Rows({ rows }: RowsProps) {
  const t = useTheme()
  return (
    <Card flush style={styles.card}>
      {rows.map(({ id, label, detail, faded }, at) => (
        <View
          key={id}
          style={[
            k.row,
            at > 0 && [styles.line, { borderTopColor: t.divider }],
            faded && styles.faded,
          ]}
        >
          <Text style={[styles.label, styles.wide, { color: t.textPrimary }]}>{label}</Text>
          <Text style={[styles.detail, { color: t.textSecondary }]}>{detail}</Text>
        </View>
      ))}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 14 },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  faded: { opacity: 0.5 },
  wide: { flex: 1 },
  label: { fontFamily: fonts.semibold, fontSize: 13.5 },
  detail: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18 },
  tradeUnits: { fontFamily: fonts.medium, fontSize: 13.5, lineHeight: 22, marginVertical: 6 },
})
