/*
 * Draws one supplier's expiring goods, either as a plain list or with boxes to tick, quantities to
 * type and a button that makes draft returns. Picks, quantities and the outcome live in the
 * returns object shared by the groups on the page, and each group takes from it what concerns its
 * own rows. The button hands the group's chosen rows and its supplier to draft.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise, qtyText } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Note } from '#/ui/compact/Note'
import { dateText } from '#/ui/dates'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { PickRow } from '#/ui/signin/PickRow'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { ExpiryDesk, ExpiryRow } from '../client'
import { canGoBack } from '../rules/canGoBack'
import { daysLeftWords } from '../rules/daysLeftWords'
import { originWords } from '../rules/originWords'
import { ToReturns } from './ToReturns'
import type { useExpiryReturns } from './useExpiryReturns'

type Returns = ReturnType<typeof useExpiryReturns>

interface ExpiryGroupProps {
  group: ExpiryDesk['items'][number]
  /** Null where nothing is sent back. */
  returns: Returns | null
  /** Shows what goes back to suppliers. */
  onReturns: (() => void) | undefined
}

/** What one supplier brought, to be picked and sent back together. */
export function ExpiryGroup({ group, returns, onReturns }: ExpiryGroupProps) {
  const t = useTheme()
  const { supplierId, supplierName, rows } = group
  // A read-only list: no supplier heading, no boxes and no button, and Facts leaves out value and
  // origin.
  if (!returns) {
    return (
      <Card>
        {rows.map((row, at) => (
          <View
            key={row.key}
            style={[styles.row, at > 0 && styles.line, { borderColor: t.divider }]}
          >
            <Facts row={row} floor />
          </View>
        ))}
      </Card>
    )
  }
  const { picked, quantities, busy, draft, toggle, type, outcome, pressedAt } = returns
  // The picked keys are those of all groups, so they are narrowed to this group's rows. With
  // Tablets ticked here and Syrup under another supplier, this button speaks of 1 draft return and
  // sends Tablets alone.
  const chosen = rows.filter(({ key }) => picked.has(key))
  // The length is checked first because every() is true for an empty list, which would enable the
  // button with nothing ticked. One quantity that cannot go back holds up the whole group: 50
  // typed against a stock of 20 disables the button until it is corrected, and the same check
  // turns that field's border red.
  const isReady =
    chosen.length > 0 && chosen.every((row) => canGoBack(quantities[row.key], row.quantityInStock))
  return (
    <Card>
      <Text role="heading" style={[styles.supplier, { color: t.textPrimary }]}>
        {supplierId ? supplierName : tr('No purchase bill found')}
      </Text>
      {rows.map((row) => {
        // The quantity field is there only while the row is ticked. Rows that are not returnable
        // cannot be ticked, and a group made up of such rows gets no button.
        const isOn = picked.has(row.key)
        return (
          <View key={row.key} style={[styles.row, styles.line, { borderColor: t.divider }]}>
            <PickRow on={isOn} disabled={!row.returnable} onToggle={() => toggle(row.key)}>
              <Facts row={row} />
            </PickRow>
            {isOn && (
              <Input
                placeholder={tr('All of it')}
                name=""
                aria-label={tr('Quantity to return')}
                keyboardType="decimal-pad"
                value={quantities[row.key] ?? ''}
                onChangeText={(text) => type(row.key, text)}
                editable={!busy}
                style={
                  !canGoBack(quantities[row.key], row.quantityInStock) && { borderColor: t.danger }
                }
              />
            )}
          </View>
        )
      })}
      {outcome !== '' && supplierId !== null && pressedAt === supplierId && (
        <>
          <Note whole>{outcome}</Note>
          {returns.hasDrafts && <ToReturns onOpen={onReturns} />}
        </>
      )}
      {rows.some(({ returnable }) => returnable) && (
        <Btn
          label={
            chosen.length === 1
              ? tr('Make 1 draft return')
              : trf('Make {0} draft returns', chosen.length)
          }
          busy={busy}
          disabled={!isReady}
          onPress={() => void draft(chosen, supplierId)}
        />
      )}
    </Card>
  )
}

/**
 * Puts the facts of a row into two lines. Parts that do not apply become false and are left to
 * dotted to drop, such as the batch number of a row that is not a batch. The value is compared
 * with null, so a value of 0 paise is still shown.
 */
function Facts({ row, floor = false }: { row: ExpiryRow; floor?: boolean }) {
  const t = useTheme()
  const { kind, productName, batchNo, expDate, expired, daysLeft, quantityInStock, unit } = row
  // Leaving out a missing unit before joining avoids a trailing space: "20 PCS" with a unit, "20"
  // without.
  const stock = [qtyText(quantityInStock), unit].filter(Boolean).join(' ')
  return (
    <View style={styles.facts}>
      <Text style={[styles.name, { color: t.textPrimary }]}>
        {dotted([productName, kind === 'batch' && batchNo])}
      </Text>
      <Text style={[styles.about, { color: expired ? t.danger : t.textSecondary }]}>
        {dotted([
          expired ? tr('EXPIRED') : trf('Expires {0}', dateText(expDate, getLang())),
          daysLeftWords(daysLeft),
          trf('{0} in stock', stock),
          !floor && row.valuePaise != null && formatPaise(row.valuePaise),
          !floor && originWords(row),
        ])}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  supplier: { fontFamily: fonts.semibold, fontSize: 15, paddingBottom: 8 },
  row: { paddingVertical: 10, gap: 8 },
  line: { borderTopWidth: 1 },
  facts: { flex: 1, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: 15 },
  about: { fontFamily: fonts.medium, fontSize: 13, lineHeight: 18 },
})
