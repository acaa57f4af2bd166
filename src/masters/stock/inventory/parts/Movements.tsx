/*
 * Shows the stock history of an item from a load the parent owns: an explanation if the account
 * may not see it, otherwise a card with a row for each movement, in the order received. Loading,
 * failure and emptiness are left to the shared screen state.
 */
import { qtyText } from '#/billing/units'
import { StyleSheet, Text, View } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { Card } from '#/ui/compact/Card'
import { Note } from '#/ui/compact/Note'
import { ScreenState } from '#/ui/compact/ScreenState'
import { dateText } from '#/ui/dates'
import type { LoadState } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { MOVEMENT_LABEL, type StockMovement } from '#/masters/stock/client'
import { countName } from '#/masters/stock/rules/countName'
import { isShort } from '../rules/stockText'

/** The last movements of an item. */
export function Movements({ load }: { load: LoadState<StockMovement[]> }) {
  const { data, error, reload } = load
  // Comes before the general error state because trying again does not help against a missing
  // right. It also comes before any look at data, so a refusal on a later reload hides movements
  // loaded earlier.
  if (is403(error)) {
    return (
      <Note>
        {tr(
          'Your account can see stock levels but not the history behind them — that sits with the people who can change stock. Ask the owner if you need it.',
        )}
      </Note>
    )
  }
  // Once there is data an error is held back, so a failed reload leaves the old list standing.
  // Missing data and an empty list differ: the first is loading or an error, while a length of 0
  // gives the empty text.
  return (
    <ScreenState
      loading={!data && !error}
      error={data ? undefined : error}
      isEmpty={data?.length === 0}
      empty={{
        of: 'goods',
        title: tr('No movement recorded'),
        body: tr('Sales, purchases and corrections for this item will appear here.'),
      }}
      onRetry={() => void reload()}
      skeletonRows={4}
    >
      <Card>
        {data?.map((movement, at) => (
          <Movement key={movement.id} movement={movement} isFirst={at === 0} />
        ))}
      </Card>
    </ScreenState>
  )
}

/**
 * The balance shown is the one stored with the movement, not a sum made here, so it stays right
 * when just the last few movements are loaded.
 */
function Movement({ movement, isFirst }: { movement: StockMovement; isFirst: boolean }) {
  const t = useTheme()
  const { type, quantityDelta, balanceAfter, movementDate, notes } = movement
  // Quantities are text, and a leading "-" marks stock that went out. That sign is cut off and a
  // proper minus put in its place: "-2" becomes "2" and is shown as "−2", while "5" is shown as
  // "+5" in the success colour.
  const isLess = isShort(quantityDelta)
  return (
    <View style={[styles.row, !isFirst && [styles.line, { borderTopColor: t.divider }]]}>
      <View style={styles.words}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{tr(MOVEMENT_LABEL[type])}</Text>
        <Text style={[styles.facts, { color: t.textSecondary }]}>
          {trf(
            '{0} · left {1}{2}',
            dateText(movementDate, getLang(), { yy: true }),
            qtyText(balanceAfter),
            notes ? ` · ${countName(notes)}` : '',
          )}
        </Text>
      </View>
      <Text style={[styles.name, { color: isLess ? t.textPrimary : t.success }]}>
        {isLess ? `−${qtyText(quantityDelta.slice(1))}` : `+${qtyText(quantityDelta)}`}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 10 },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  facts: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
})
