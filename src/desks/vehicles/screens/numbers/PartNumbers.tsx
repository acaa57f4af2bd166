/*
 * Lists the items with their numbers, narrows them by a search, and opens a NumbersForm under the
 * row that is pressed. The items come from useItems; the list on screen is filtered, while the
 * form gets the whole list to choose a replacement from. The open row is kept by id in
 * useOpenForm, and the form closes itself through onDone.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Field } from '#/ui/page/Field'
import { Here } from '#/ui/page/leaving'
import { Note } from '#/ui/page/Note'
import { Line } from '#/desks/kit/Line'
import { useOpenForm } from '#/desks/kit/useOpenForm'
import { partOf } from '#/desks/vehicles/parts/partOf'
import { isFound, useItems } from '#/desks/vehicles/parts/useItems'
import { numbersOf } from '#/desks/vehicles/rules/partNumbers'
import { NumbersForm } from './NumbersForm'

/**
 * Bounds the rows that are drawn: of 60 matches the last 10 stay out until the search is narrower.
 */
const MOST_ROWS = 50

interface PartNumbersProps {
  onImport: (() => void) | undefined
}

/** Every number by which a part is asked for. */
export function PartNumbers({ onImport }: PartNumbersProps) {
  const items = useItems()
  const [search, setSearch] = useState('')
  const editing = useOpenForm()
  // A blank search keeps every item without asking isFound. As long as there are no items, found
  // is undefined and loading rows are shown; an empty array means that nothing matched and shows
  // the note.
  const found = items?.filter((item) => search.trim() === '' || isFound(item, search))
  const newerOf = (item: Product) => {
    const { replacedById } = partOf(item)
    // Looked up in all items, not in found, so the newer part is named even when the search hides
    // its row. An id that matches no item gives undefined, and the row shows the numbers alone.
    return replacedById ? items?.find(({ serverId }) => serverId === replacedById) : undefined
  }
  return (
    <>
      <Field
        label={tr('Search by any number')}
        autoCapitalize="none"
        value={search}
        onChangeText={setSearch}
      />
      {onImport && (
        <View style={styles.import}>
          <Btn small ghost label={tr('Import a number list')} onPress={onImport} />
        </View>
      )}
      {!found && <LoadingRows rows={4} />}
      {found?.length === 0 && <Note>{tr('No match')}</Note>}
      {found && found.length > 0 && (
        <Card>
          {found.slice(0, MOST_ROWS).map((item, at) => {
            const newer = newerOf(item)
            const numbers = numbersOf(item.autoPart).join(' · ') || '—'
            return (
              <View key={item.id}>
                <Line
                  first={at === 0}
                  title={item.name}
                  sub={newer ? `${numbers}\n${trf('Replaced by {0}', newer.name)}` : numbers}
                  onPress={() => editing.toggle(item.id)}
                />
                {editing.openId === item.id && (
                  <Here value={editing.place}>
                    <NumbersForm item={item} items={items ?? []} onDone={editing.close} />
                  </Here>
                )}
              </View>
            )
          })}
        </Card>
      )}
    </>
  )
}

const styles = StyleSheet.create({ import: { flexDirection: 'row', marginVertical: 10 } })
