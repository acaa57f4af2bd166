/*
 * Edits the percent taken off for all items and for single brands. The fields are kept as typed
 * text and turned into a checked payload on each render, which decides the warning, the save
 * button and what is sent. The card save hook tracks unsaved typing and the words on the button,
 * and the parent gets the list merged with the answer.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { CardTitle } from './CardTitle'
import { type PriceListRecord, setPriceListRateCard } from '../client'
import { type BrandText, rateCardPayload, rateCardText } from '../rules/rateCard'
import { useCardSave } from './useCardSave'

/**
 * Shared with the season card, which takes the same three props.
 */
export interface ListCardProps {
  list: PriceListRecord
  /** Given the list with the server's answer. */
  onSaved: (list: PriceListRecord) => void
  onLeave: () => void
}

/**
 * Reached, it disables the button that adds a brand.
 */
const MOST_BRANDS = 200

/** What comes off the items' own prices, for those that the list does not name. */
export function RateCardCard({ list, onSaved, onLeave }: ListCardProps) {
  // Filled from the list on mount only, so a list prop that changes later does not disturb the
  // typed text.
  const [{ all, rows }, setText] = useState(() => rateCardText(list))
  const { saving, state, typed, save } = useCardSave(`rates of list ${list.id}`, onLeave)
  // A percent of "5" becomes 500 basis points. A row with both fields blank is dropped, so a
  // freshly added brand does not block saving, and a blank all-items percent becomes null.
  const check = rateCardPayload(all, rows)

  // All edits pass through here, adding and removing a row included, so each one marks the card as
  // unsaved. Merging into the current state keeps the half that was not changed.
  const change = (next: { all?: string; rows?: BrandText[] }) => {
    setText((now) => ({ ...now, ...next }))
    typed()
  }
  // Rows are found by their place, and a new array is built so that React sees the change.
  const changeRow = (at: number, next: Partial<BrandText>) =>
    change({ rows: rows.map((row, i) => (i === at ? { ...row, ...next } : row)) })
  const send = () => {
    // The button is already disabled for a bad payload; this check also lets TypeScript see the
    // fields of a good one.
    if (!check.ok) return
    // Picked one by one, so that the ok flag is not sent along.
    const { defaultOffBps, brandOffs } = check
    save(async () =>
      onSaved({ ...list, ...(await setPriceListRateCard(list.id, { defaultOffBps, brandOffs })) }),
    )
  }
  return (
    <Card gap={8}>
      <CardTitle>{tr('Rate card — percent off')}</CardTitle>
      <Words>
        {tr(
          'A customer on this list pays the item price less this percent. An item with its own price above keeps that price. A brand below beats the all-items percent.',
        )}
      </Words>
      <Input
        placeholder={tr('All items, % off')}
        keyboardType="decimal-pad"
        value={all}
        editable={!saving}
        onChangeText={(text) => change({ all: text })}
      />
      {rows.map(({ brand, percent }, at) => (
        // The rows have nothing of their own but their place.
        <View key={at} style={styles.row}>
          <Input
            placeholder={tr('Brand')}
            name=""
            aria-label={trf('Brand {0}', at + 1)}
            value={brand}
            editable={!saving}
            onChangeText={(text) => changeRow(at, { brand: text })}
            style={styles.brand}
          />
          <Input
            placeholder="%"
            name=""
            aria-label={trf('Percent off for brand {0}', at + 1)}
            keyboardType="decimal-pad"
            value={percent}
            editable={!saving}
            onChangeText={(text) => changeRow(at, { percent: text })}
            style={styles.percent}
          />
          <View>
            <Link
              // Pressed twice, it takes one row.
              key={rows.length}
              label={tr('Remove')}
              disabled={saving}
              onPress={() => change({ rows: rows.filter((_, i) => i !== at) })}
            />
          </View>
        </View>
      ))}
      {!check.ok && (
        <Words tone="danger">
          {check.problem === 'all'
            ? tr('The all-items percent must be from 0 to 100.')
            : tr('Each brand needs a name, once, and a percent from 0 to 100.')}
        </Words>
      )}
      <Btn
        kind="ghost"
        label={tr('Add a brand')}
        disabled={saving || rows.length >= MOST_BRANDS}
        onPress={() => change({ rows: [...rows, { brand: '', percent: '' }] })}
      />
      <Btn
        label={state ?? tr('Save rate card')}
        disabled={saving || !check.ok || !list.isActive}
        onPress={send}
      />
    </Card>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  brand: { flex: 1 },
  percent: { width: 76 },
})
