/*
 * Picks the part that replaces another, by searching the shop's items. The parent owns the chosen
 * id, and only the search text is kept here. Choosing a chip reports the item's server id, and
 * Remove reports null.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { Body } from '#/ui/page/Body'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { isFound, isSearch, useItems } from './useItems'

/**
 * The most matches offered at once; a longer list is cut off, and typing more narrows it.
 */
const MOST = 6

export interface ReplacedByPickerProps {
  /** The server's id of the newer part. */
  value: string | null
  onChange: (id: string | null) => void
}

/** The newer part that takes a part's place. */
export function ReplacedByPicker({ value, onChange }: ReplacedByPickerProps) {
  const t = useTheme()
  const items = useItems()
  const [search, setSearch] = useState('')
  // The value is meant to be a server id, but an item's local id is matched as well, so a value
  // holding one still finds its name.
  const newer = value && items?.find(({ id, serverId }) => serverId === value || id === value)
  // Three cases: "…" while a value is set but the items are not loaded, the name once it is found,
  // and "—" when nothing is set or no item matches.
  const name = value && !items ? '…' : newer ? newer.name : '—'
  // Items without a server id are left out, because that id is what gets stored. The part already
  // chosen is left out too.
  const found = isSearch(search)
    ? (items ?? [])
        .filter((item) => item.serverId && item.serverId !== value && isFound(item, search))
        .slice(0, MOST)
    : []
  return (
    <View>
      <View style={styles.row}>
        <Body>{`${tr('Replaced by')}: ${name}`}</Body>
        {value && (
          <Pressable
            role="button"
            aria-label={tr('Remove')}
            hitSlop={12}
            onPress={() => onChange(null)}
          >
            <Text style={[styles.link, { color: t.accentInk }]}>{`× ${tr('Remove')}`}</Text>
          </Pressable>
        )}
      </View>
      <Input
        placeholder={tr('Search the newer part')}
        autoCapitalize="none"
        value={search}
        onChangeText={setSearch}
      />
      <Chips>
        {found.map((item) => (
          <Chip
            key={item.id}
            label={item.name}
            onPress={() => {
              // Emptying the search afterwards also takes the chips away, as found depends on the
              // text.
              onChange(item.serverId)
              setSearch('')
            }}
          />
        ))}
      </Chips>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 6 },
  link: { fontFamily: fonts.semibold, fontSize: textSize.label, paddingVertical: 4 },
})
