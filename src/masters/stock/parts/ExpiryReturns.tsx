import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { getLang, tr, trf } from '../../../i18n/tr'
import { Card } from '../../../ui/compact/Card'
import { Chips } from '../../../ui/compact/Chips'
import { Note } from '../../../ui/compact/Note'
import { whyFailed } from '../../../ui/compact/whyFailed'
import { dateText } from '../../../ui/dates'
import { useLoad } from '../../../ui/page/useLoad'
import { fonts, textSize, useTheme } from '../../../ui/theme/theme'
import { type ExpiryDesk, type ExpiryRow, getExpiryDesk } from '../client'
import { qtyText } from '../rules/countSheets'
import { daysLeftWords } from '../rules/daysLeftWords'

const WINDOWS = ['15', '30', '60', '90'] as const

/** What is past its day on the shelves or will be soon, with the batches that only the server knows. */
export function ExpiryReturns() {
  const [days, setDays] = useState<(typeof WINDOWS)[number]>('30')
  const { data, error } = useLoad(() => getExpiryDesk(Number(days)), [days])
  if (error) return <Note tone="danger">{whyFailed(error, tr('see stock'))}</Note>
  return (
    <View style={styles.desk}>
      <Chips
        label={tr('Near expiry')}
        items={WINDOWS.map((key) => ({ key, label: trf('{0} days', key) }))}
        value={days}
        onChange={setDays}
      />
      {!data ? <Note>{tr('Reading…')}</Note> : <Found desk={data} days={days} />}
    </View>
  )
}

function Found({ desk: { counts, items }, days }: { desk: ExpiryDesk; days: string }) {
  const t = useTheme()
  if (items.length === 0) return <Note>{trf('Nothing expires in the next {0} days.', days)}</Note>
  return (
    <>
      <Text style={[styles.counts, { color: t.textSecondary }]}>
        {`${trf('{0} expired', counts.expired)} · ${trf('{0} expire within {1} days', counts.soon, days)}`}
      </Text>
      {items.map(({ supplierName, rows }) => (
        <Card key={supplierName}>
          {rows.map((row, at) => (
            <Row key={row.key} row={row} first={at === 0} />
          ))}
        </Card>
      ))}
    </>
  )
}

function Row({ row, first }: { row: ExpiryRow; first: boolean }) {
  const t = useTheme()
  const { kind, productName, batchNo, expDate, expired, daysLeft, quantityInStock, unit } = row
  const stock = [qtyText(quantityInStock), unit].filter(Boolean).join(' ')
  return (
    <View style={[styles.row, !first && { borderTopWidth: 1, borderColor: t.divider }]}>
      <Text style={[styles.name, { color: t.textPrimary }]}>
        {[productName, kind === 'batch' && batchNo].filter(Boolean).join(' · ')}
      </Text>
      <Text style={[styles.facts, { color: expired ? t.danger : t.textSecondary }]}>
        {[
          expired ? tr('EXPIRED') : trf('Expires {0}', dateText(expDate, getLang())),
          daysLeftWords(daysLeft),
          trf('{0} in stock', stock),
        ].join(' · ')}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  desk: { gap: 10 },
  counts: { fontFamily: fonts.medium, fontSize: textSize.body },
  row: { paddingVertical: 10, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: 15 },
  facts: { fontFamily: fonts.medium, fontSize: 13, lineHeight: 18 },
})
