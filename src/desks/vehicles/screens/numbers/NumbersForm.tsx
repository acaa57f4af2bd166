/*
 * Edits the part numbers of one item and the choice of the item that replaces it. The fields start
 * from the item's part record, gather in one values object, and on saving are laid over that
 * record and handed to useItemWrite. The last field only searches: a pressed row puts that item's
 * server id into the values and empties the search. Leaving is held from the first change until a
 * write succeeds; then the hold is let go and onDone is called.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { useHeld } from '#/ui/page/leaving'
import { Line } from '#/desks/kit/Line'
import { partOf } from '#/desks/vehicles/parts/partOf'
import { isFound, isSearch } from '#/desks/vehicles/parts/useItems'
import { numbersOf, splitNos } from '#/desks/vehicles/rules/partNumbers'
import { useItemWrite } from '../useItemWrite'

const LONGEST_NUMBER = 40
const MOST_FOUND = 6

interface NumbersFormProps {
  item: Product
  items: readonly Product[]
  onDone: () => void
}

/** It is written on this phone, and needs no connection. */
export function NumbersForm({ item, items, onDone }: NumbersFormProps) {
  const { writing, write } = useItemWrite()
  const part = partOf(item)
  const [search, setSearch] = useState('')
  // Built once, so first stays the same object while the form is open, even if item is rendered
  // anew. The test for changes below rests on that identity.
  const [first] = useState(() => ({
    partNo: part.partNo ?? '',
    oemNo: part.oemNo ?? '',
    others: (part.otherNos ?? []).join(', '),
    newerId: part.replacedById ?? null,
  }))
  const [values, setValues] = useState(first)
  const put = (changes: Partial<typeof first>) => setValues((now) => ({ ...now, ...changes }))
  // Each put makes a new object, so a number typed and then typed back still counts as a change.
  // Text in the search alone does not.
  const letGo = useHeld(values === first ? null : 'typed')
  // Without the null check, an item that has no server id yet would match an empty choice and show
  // as the replacement.
  const newer = items.find(({ serverId }) => serverId !== null && serverId === values.newerId)
  // The link is stored as a server id, so items without one are not offered, nor is the item
  // itself.
  const found = isSearch(search)
    ? items
        .filter((one) => one.serverId && one.id !== item.id && isFound(one, search))
        .slice(0, MOST_FOUND)
    : []
  const save = async () => {
    // The spread keeps the part's other fields. A number of blanks trims to '' and is written as
    // null.
    const isSaved = await write(item, {
      ...part,
      partNo: values.partNo.trim() || null,
      oemNo: values.oemNo.trim() || null,
      otherNos: splitNos(values.others),
      replacedById: values.newerId,
    })
    // After a failed write the form stays open with what was typed.
    if (!isSaved) return
    // The values still differ from first after a save, so the hold has to be let go before
    // closing.
    letGo()
    onDone()
  }
  return (
    <View style={styles.form}>
      <Field
        label={tr('Part no.')}
        autoCapitalize="characters"
        maxLength={LONGEST_NUMBER}
        value={values.partNo}
        onChangeText={(partNo) => put({ partNo })}
      />
      <Field
        label={tr('OEM no.')}
        autoCapitalize="characters"
        maxLength={LONGEST_NUMBER}
        value={values.oemNo}
        onChangeText={(oemNo) => put({ oemNo })}
      />
      <Field
        label={tr('Other numbers')}
        hint={tr('Comma-separated')}
        autoCapitalize="characters"
        value={values.others}
        onChangeText={(others) => put({ others })}
      />
      <Field
        label={tr('Replaced by')}
        hint={newer?.name}
        autoCapitalize="none"
        value={search}
        onChangeText={setSearch}
      />
      {found.map((one, at) => (
        <Line
          key={one.id}
          first={at === 0}
          title={one.name}
          sub={numbersOf(one.autoPart)[0]}
          onPress={() => {
            put({ newerId: one.serverId })
            setSearch('')
          }}
        />
      ))}
      {values.newerId && (
        <View style={styles.remove}>
          <Btn small ghost label={tr('Remove')} onPress={() => put({ newerId: null })} />
        </View>
      )}
      <Btn label={tr('Save')} busy={writing !== null} onPress={() => void save()} />
    </View>
  )
}

const styles = StyleSheet.create({
  form: { paddingBottom: 14, gap: 4 },
  remove: { flexDirection: 'row', marginTop: 6 },
})
