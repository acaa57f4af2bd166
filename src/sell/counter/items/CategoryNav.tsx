import { ScrollView, StyleSheet } from 'react-native'
import { tr } from '../../../i18n/tr'
import { Chips } from '../../../ui/compact/Chips'
import type { CategoryNavInputs } from '../inputs'

const ALL = ''

/** Narrows the items to one category. */
export function CategoryNav({ cats, active, onPick, mode }: CategoryNavInputs) {
  if (cats.length === 0) return null
  const items = [
    { key: ALL, label: tr('All') },
    ...cats.map(({ id, name }) => ({ key: id, label: name })),
  ]
  return (
    <ScrollView
      horizontal={mode === 'top'}
      showsHorizontalScrollIndicator={false}
      style={mode === 'side' ? styles.side : styles.top}
    >
      <Chips items={items} value={active ?? ALL} onChange={(id) => onPick(id || null)} />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  top: { flexGrow: 0 },
  side: { flexGrow: 0, width: 150, padding: 10 },
})
