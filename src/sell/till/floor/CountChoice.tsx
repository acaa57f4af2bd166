/*
 * Lets somebody pick one of the open stock counts, or start one when there is none. The list, the
 * flags and the actions all come from the caller's useOpenCounts, so the choice is kept there and
 * not here. The checks run in a fixed order: still reading, counts to pick from, offline, and last
 * the start buttons.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { countName } from '#/masters/stock/rules/countName'
import { Words } from '../parts/Words'
import { ListRow } from './ListRow'
import type { useOpenCounts } from './useOpenCounts'

interface CountChoiceProps {
  counts: ReturnType<typeof useOpenCounts>
  /** Of the item that somebody wants to count; a count may be of its category alone. */
  categoryId?: string | null
  online: boolean
}

/** Which of the open stock counts is meant, or the start of one. */
export function CountChoice({ counts, categoryId = null, online }: CountChoiceProps) {
  const { open, busy, error, choose, start } = counts
  // Missing means not read yet. An empty list is truthy and passes on to the checks for starting a
  // count.
  if (!open) return <Words>{tr('Reading…')}</Words>
  if (open.length > 0) {
    return (
      <>
        <Words>{tr('Which count is this for?')}</Words>
        {open.map(({ id, name }) => (
          <ListRow key={id} title={countName(name)} sub="" onPress={() => choose(id)} />
        ))}
      </>
    )
  }
  if (!online) {
    return (
      <Words>
        {tr(
          'No stock count is open on this phone. Starting one needs the internet once; after that it works offline.',
        )}
      </Words>
    )
  }
  // Reached only online and with no open count. With a category, its button is the main one and
  // shows the progress, while the button for all items is merely disabled; without one, the latter
  // takes both parts.
  return (
    <View style={styles.starts}>
      <Words>
        {tr(
          'No stock count is open. Start one, then count shelf by shelf. The shop can stay open.',
        )}
      </Words>
      {categoryId && (
        <Btn
          label={tr('Start a count for this item’s category')}
          onPress={() => start(categoryId)}
          busy={busy}
          style={styles.button}
        />
      )}
      <Btn
        kind={categoryId ? 'ghost' : 'primary'}
        label={tr('Start a count of all items')}
        onPress={() => start(null)}
        busy={busy && !categoryId}
        disabled={busy}
        style={styles.button}
      />
      {error ? <Words tone="danger">{error}</Words> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  starts: { gap: 10 },
  button: { minHeight: 52 },
})
