/*
 * Lets the user choose one of two records to merge. The choice itself belongs to the caller: with
 * a value PickOne shows it with a link to change it, without one it shows Choices. There the typed
 * text runs through filterPick and pickView, and the state that comes back decides which part is
 * drawn. Records not yet synced cannot be chosen, so Unsynced tells how many there are and offers
 * a sync.
 */
import { memo, useDeferredValue, useMemo, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { syncNow } from '#/store/sync/syncNow'
import { Btn } from '#/ui/compact/Btn'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Input } from '#/ui/doc/Input'
import { fonts, ripple, textSize, useTheme } from '#/ui/theme/theme'
import { filterPick, type PickChoice, pickView } from '../rules/pick'

interface PickOneProps {
  label: string
  /** Undefined while they load. */
  rows: readonly PickChoice[] | undefined
  /**
   * How many records are left out of the rows because they are not saved online yet.
   */
  unsynced: number
  online: boolean
  noun: 'item' | 'party'
  /**
   * Null opens the search and its rows.
   */
  value: PickChoice | null
  /**
   * Called with the row picked, or with null when the user wants to change it.
   */
  onChange: (choice: PickChoice | null) => void
  /** Never offered: the other one of the two. */
  exclude: string | undefined
}

export function PickOne(props: PickOneProps) {
  const { label, value, onChange } = props
  const t = useTheme()
  return (
    <View style={styles.part}>
      <FieldLabel>{label}</FieldLabel>
      {value ? (
        <View style={[styles.picked, { backgroundColor: t.chipBg, borderColor: t.accent }]}>
          <Text style={[styles.name, styles.wide, { color: t.textPrimary }]}>{value.name}</Text>
          <View>
            <Link label={tr('Change')} onPress={() => onChange(null)} />
          </View>
        </View>
      ) : (
        <Choices {...props} />
      )}
    </View>
  )
}

/**
 * Mounted while nothing is picked, so its search is empty again after a change.
 */
function Choices({ label, rows, unsynced, online, noun, onChange, exclude }: PickOneProps) {
  const [search, setSearch] = useState('')
  // The key is drawn first, what it finds a moment later.
  const sought = useDeferredValue(search)
  // Rows that are still undefined skip the filter and reach pickView as they are, which answers
  // "loading". The second argument tells whether anything was typed: with no rows left, that
  // separates "noMatch" from "empty".
  const view = useMemo(
    () => pickView(rows && filterPick(rows, sought), sought.trim() !== '', exclude),
    [rows, sought, exclude],
  )
  // The hint stands under any finished view while something is unsynced. With 3 unsynced it shows
  // even below a full list; with 0 it shows for "empty" alone, and not for a search without a
  // match.
  const isMissing = view.state !== 'loading' && (unsynced > 0 || view.state === 'empty')
  return (
    <>
      <Input
        placeholder={tr('Type a name…')}
        name=""
        aria-label={label}
        value={search}
        onChangeText={setSearch}
      />
      {view.state === 'loading' && <LoadingRows rows={2} />}
      {view.state === 'rows' && (
        <View>
          {view.rows.map((row) => (
            <ChoiceRow key={row.id} row={row} onPick={onChange} />
          ))}
          {view.more > 0 && (
            <Words tone="quiet">{trf('{0} more — type to narrow the list', view.more)}</Words>
          )}
        </View>
      )}
      {view.state === 'noMatch' && (
        <Words>{tr('No match. Try a different spelling, or part of the name.')}</Words>
      )}
      {view.state === 'empty' && (
        <Words>
          {noun === 'item'
            ? tr('No item saved online to pick yet.')
            : tr('No customer or supplier saved online to pick yet.')}
        </Words>
      )}
      {isMissing && <Unsynced unsynced={unsynced} online={online} noun={noun} />}
    </>
  )
}

interface ChoiceRowProps {
  row: PickChoice
  onPick: (row: PickChoice) => void
}

/**
 * Typing redraws Choices on each key. Rows whose object stays the same are skipped, as long as the
 * caller also passes the same onChange.
 */
const ChoiceRow = memo(function ChoiceRow({ row, onPick }: ChoiceRowProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      onPress={() => onPick(row)}
      android_ripple={ripple(t.textPrimary)}
      style={[styles.row, { borderBottomColor: t.divider }]}
    >
      <Text numberOfLines={2} style={[styles.name, { color: t.textPrimary }]}>
        {row.name}
      </Text>
      <Text numberOfLines={1} style={[styles.sub, { color: t.textTertiary }]}>
        {row.sub}
      </Text>
    </Pressable>
  )
})

function Unsynced({ unsynced, online, noun }: Pick<PickOneProps, 'unsynced' | 'online' | 'noun'>) {
  const [isSyncing, setSyncing] = useState(false)
  // The failure is swallowed so that the last line is reached. Otherwise the button would stay
  // disabled on "Syncing…" after a failed sync.
  const sync = async () => {
    setSyncing(true)
    // It says by itself what it could not do.
    await syncNow().catch(() => undefined)
    setSyncing(false)
  }
  // Filled in two steps: with 3 items the inner text becomes "3 items", and that is put into the
  // longer sentence.
  const names = noun === 'item' ? '{0} items' : '{0} customers or suppliers'
  // Offline the label gives the reason why the button is disabled.
  const idle = online ? tr('Sync now') : tr('Waiting for the internet')
  return (
    <>
      <Words>
        {unsynced > 0
          ? trf(
              '{0} not synced yet, so not listed. Only records already saved online can be merged.',
              trf(names, unsynced),
            )
          : tr('Not seeing your records? They may still be on their way.')}
      </Words>
      <Btn
        kind="ghost"
        label={isSyncing ? tr('Syncing…') : idle}
        disabled={!online || isSyncing}
        onPress={() => void sync()}
      />
    </>
  )
}

/**
 * In a row the second text has twice the shrink factor of the name, so a long one gives way more
 * and the name stays readable.
 */
const styles = StyleSheet.create({
  // Two of them stand beside each other where there is room.
  part: { flexGrow: 1, flexBasis: 300, gap: 8, marginBottom: 16 },
  picked: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 46,
    borderWidth: 1,
    borderRadius: 9,
    paddingHorizontal: 12,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 44,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  name: { flexShrink: 1, fontFamily: fonts.semibold, fontSize: textSize.body },
  wide: { flex: 1 },
  sub: { flexShrink: 2, fontFamily: fonts.medium, fontSize: textSize.label },
})
