/*
 * Shows a single unit found by its serial number: the product and its present status, whom it came
 * from and went to, and then its events in the order given. Status and event codes are put into
 * words through two tables and wordOf, and parties are left out where none is known.
 */
import { StyleSheet, Text } from 'react-native'
import { getLang, tr, trf, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/compact/Card'
import { dateText } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { fonts, useTheme } from '#/ui/theme/theme'
import { shownName } from '#/masters/parties/rules/partyName'
import type { FoundSerial } from '#/masters/stock/inventory/client'

/**
 * Partial makes a lookup come back as possibly undefined, so the compiler insists on a fallback
 * for codes that are not listed.
 */
const STATUS: Partial<Record<string, string>> = {
  IN_STOCK: trk('In stock'),
  SOLD: trk('Sold'),
}

const EVENT: Partial<Record<string, string>> = {
  PURCHASED: trk('Bought'),
  STOCK_IN: trk('Stock in'),
  SOLD: trk('Sold'),
  RETURNED: trk('Returned'),
}

/**
 * A code missing from its table reads 'Removed', for a status and an event alike. A new code
 * therefore needs an entry above, or it will be shown as a removal.
 */
const wordOf = (words: typeof STATUS, key: string): string => tr(words[key] ?? 'Removed')

/** One unit, where it is and how it got there. */
export function FoundUnit({ unit }: { unit: FoundSerial }) {
  const { serialNo, product, status, supplierName, customerName, events } = unit
  return (
    <Card style={styles.card}>
      <Text style={[styles.serial, { color: useTheme().textPrimary }]}>{serialNo}</Text>
      <Words>{dotted([product.name, wordOf(STATUS, status)])}</Words>
      {supplierName ? <Words>{trf('Bought from {0}', supplierName)}</Words> : null}
      {customerName ? <Words>{trf('Sold to {0}', shownName(customerName))}</Words> : null}
      {events.map(({ at, kind, documentNumber, partyName }) => (
        <Words key={`${at} ${kind}`} tone="quiet">
          {dotted([
            dateText(at, getLang()),
            wordOf(EVENT, kind),
            documentNumber,
            partyName && shownName(partyName),
          ])}
        </Words>
      ))}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 3 },
  serial: { fontFamily: fonts.bold, fontSize: 15 },
})
