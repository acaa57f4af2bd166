/*
 * Shows either the chosen name or a search field, depending on `value`, which the parent owns.
 * Typing changes only the local text, which is trimmed and given to `find`; pressing a row hands
 * it up through `onPick`. Changing a choice hands up null, which brings the search back once the
 * parent has cleared `value`.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { Link } from '#/ui/Link'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'

/**
 * Further matches are not shown or announced; a longer search text has to bring them up.
 */
const SHOWN = 6

export interface Found<Row> {
  key: string
  name: string
  /** What tells it from others of its name; may be empty. */
  hint: string
  /**
   * Handed back untouched by `onPick`; the list itself reads only the other fields.
   */
  row: Row
}

interface PickProps<Row> {
  value: { name: string } | null
  /** What was said, to begin the search with. */
  start: string
  label: string
  /** Nothing while the list is still being read. */
  find: (text: string) => readonly Found<Row>[] | undefined
  /**
   * Gets null when the present choice is given up, so the parent has to be able to stand without
   * one.
   */
  onPick: (row: Row | null) => void
  /** Whether it takes input. */
  live: boolean
  detail?: string | undefined
  warn?: string | undefined
}

/** A name of the shop's own records: looked for while it is typed, and changed with one press. */
export function Pick<Row>({
  value,
  start,
  label,
  find,
  onPick,
  live,
  detail,
  warn,
}: PickProps<Row>) {
  const t = useTheme()
  // `start` counts on the first render only. A later change of it does not overwrite what was
  // typed.
  const [text, setText] = useState(start)
  if (value) {
    const change = () => {
      // The search begins again with the old name, so its namesakes are listed at once.
      setText(value.name)
      onPick(null)
    }
    return (
      <View style={styles.column}>
        <View style={styles.chosen}>
          <Pressable
            role="button"
            disabled={!live}
            accessibilityHint={tr('Change')}
            onPress={change}
            style={styles.grow}
          >
            <Text style={[styles.name, { color: t.textPrimary }]}>{value.name}</Text>
          </Pressable>
          {live && (
            <View>
              <Link label={tr('Change')} onPress={change} />
            </View>
          )}
        </View>
        {detail ? <Words tone="quiet">{detail}</Words> : null}
        {warn && live ? <Words tone="danger">{warn}</Words> : null}
      </View>
    )
  }
  const sought = text.trim()
  // Undefined means that the list is still being read, an empty array that nothing matches. A
  // blank text is not searched for, and the check on `sought` below keeps it from being called
  // "not in your list".
  const found = live && sought ? find(sought) : []
  return (
    <View style={styles.column}>
      <Input placeholder={label} value={text} onChangeText={setText} editable={live} />
      {live && sought && !found ? <Words tone="quiet">{tr('Reading your list…')}</Words> : null}
      {live && sought && found?.length === 0 ? (
        <Words tone="quiet">{tr('Not in your list. Open the form to add it.')}</Words>
      ) : null}
      {found?.slice(0, SHOWN).map(({ key, name, hint, row }) => (
        <Pressable
          key={key}
          role="button"
          onPress={() => onPick(row)}
          style={[styles.row, { borderTopColor: t.divider }]}
        >
          <Text style={[styles.found, { color: t.textPrimary }]}>
            {name}
            {hint ? <Text style={{ color: t.textTertiary }}>{` · ${hint}`}</Text> : null}
          </Text>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 4 },
  chosen: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  grow: { flex: 1, justifyContent: 'center', minHeight: 32 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  row: { minHeight: 40, justifyContent: 'center', borderTopWidth: StyleSheet.hairlineWidth },
  found: { fontFamily: fonts.medium, fontSize: textSize.label },
})
