import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '../../../billing/units'
import { getLang, tr, trf } from '../../../i18n/tr'
import { Btn } from '../../../ui/compact/Btn'
import { Card } from '../../../ui/compact/Card'
import { Label } from '../../../ui/compact/Label'
import { dateText } from '../../../ui/dates'
import { PickRow } from '../../../ui/signin/PickRow'
import { TextField } from '../../../ui/signin/TextField'
import { fonts, useTheme } from '../../../ui/theme/theme'
import type { ExpiryDesk, ExpiryRow } from '../client'
import { qtyText } from '../rules/countSheets'
import { daysLeftWords } from '../rules/daysLeftWords'
import { isReturnQuantity, type useExpiryPicks } from './useExpiryPicks'

interface ExpiryGroupProps {
  group: ExpiryDesk['items'][number]
  /** Absent where goods are only looked at. */
  picks?: ReturnType<typeof useExpiryPicks> | undefined
}

/** The goods that one supplier brought. */
export function ExpiryGroup({
  group: { supplierId, supplierName, rows },
  picks,
}: ExpiryGroupProps) {
  const chosen = picks ? rows.filter(picks.isPicked) : []
  const isReady = picks && chosen.every((row) => isReturnQuantity(picks.quantityOf(row), row))
  return (
    <Card>
      {picks && <Label>{supplierId ? supplierName : tr('No purchase bill found')}</Label>}
      {rows.map((row, at) => (
        <Row
          key={row.key}
          row={row}
          isBought={Boolean(supplierId)}
          first={at === 0}
          picks={picks}
        />
      ))}
      {picks && rows.some(({ returnable }) => returnable) && (
        <Btn
          label={
            chosen.length === 1
              ? tr('Make 1 draft return')
              : trf('Make {0} draft returns', chosen.length)
          }
          busy={picks.busy}
          disabled={chosen.length === 0 || !isReady}
          onPress={() => void picks.draft(chosen)}
        />
      )}
    </Card>
  )
}

interface RowProps extends Pick<ExpiryGroupProps, 'picks'> {
  row: ExpiryRow
  /** It came on a purchase bill. */
  isBought: boolean
  first: boolean
}

function Row({ row, isBought, first, picks }: RowProps) {
  const t = useTheme()
  const style = [styles.row, !first && { borderTopWidth: 1, borderColor: t.divider }]
  const words = <RowWords row={row} isBought={isBought} isWhole={picks !== undefined} />
  if (!picks) return <View style={style}>{words}</View>
  const isPicked = picks.isPicked(row)
  const quantity = picks.quantityOf(row)
  return (
    <View style={style}>
      <PickRow on={isPicked} disabled={!row.returnable} onToggle={() => picks.toggle(row)}>
        {words}
      </PickRow>
      {isPicked && (
        <TextField
          t={t}
          placeholder={tr('All of it')}
          name={tr('Quantity to return')}
          aria-label={`${row.productName}: ${tr('Quantity to return')}`}
          keyboardType="decimal-pad"
          value={quantity}
          flag={!isReturnQuantity(quantity, row)}
          editable={!picks.busy}
          onChangeText={(text) => picks.type(row, text)}
        />
      )}
    </View>
  )
}

interface RowWordsProps extends Pick<RowProps, 'row' | 'isBought'> {
  isWhole: boolean
}

function RowWords({ row, isBought, isWhole }: RowWordsProps) {
  const t = useTheme()
  const { kind, productName, batchNo, expDate, expired, daysLeft, quantityInStock, unit } = row
  const { valuePaise, returnable, billNumber } = row
  const stock = [qtyText(quantityInStock), unit].filter(Boolean).join(' ')
  const bill = returnable
    ? billNumber && trf('bill {0}', billNumber)
    : isBought
      ? tr('its return is drafted')
      : tr('no purchase bill — return by hand')
  return (
    <View style={styles.words}>
      <Text style={[styles.name, { color: t.textPrimary }]}>
        {[productName, kind === 'batch' && batchNo].filter(Boolean).join(' · ')}
      </Text>
      <Text style={[styles.facts, { color: expired ? t.danger : t.textSecondary }]}>
        {[
          expired ? tr('EXPIRED') : trf('Expires {0}', dateText(expDate, getLang())),
          daysLeftWords(daysLeft),
          trf('{0} in stock', stock),
          isWhole && valuePaise ? formatPaise(valuePaise) : '',
          isWhole ? bill : '',
        ]
          .filter(Boolean)
          .join(' · ')}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { paddingVertical: 10, gap: 8 },
  words: { flex: 1, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: 15 },
  facts: { fontFamily: fonts.medium, fontSize: 13, lineHeight: 18 },
})
