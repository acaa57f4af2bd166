/*
 * Draws one row per id with buttons to move it up, move it down or remove it. It keeps no state: a
 * press hands the complete new list to onChange, and the rows change only when the parent passes
 * new ids back.
 */
import { StyleSheet } from 'react-native'
import { trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Row } from '#/ui/page/Row'
import { moved } from '#/sell/till/rules/inOrder'
import { GlyphBtn } from './GlyphBtn'

interface OrderedListProps {
  ids: readonly string[]
  nameOf: (id: string) => string
  onChange: (ids: string[]) => void
  /** The last entry stays. */
  needsOne?: boolean
}

/** A list whose order the owner decides. */
export function OrderedList({ ids, nameOf, onChange, needsOne = false }: OrderedListProps) {
  // Ids must be unique. They are the row keys, and removal filters by id, so a duplicate would
  // take both entries away. An empty list draws nothing.
  return ids.map((id, at) => {
    const name = nameOf(id)
    return (
      <Row key={id} first={at === 0}>
        <Body strong style={styles.name}>
          {name}
        </Body>
        <GlyphBtn
          glyph="▲"
          label={trf('Move {0} up', name)}
          disabled={at === 0}
          onPress={() => onChange(moved(ids, at, -1))}
        />
        <GlyphBtn
          glyph="▼"
          label={trf('Move {0} down', name)}
          disabled={at === ids.length - 1}
          onPress={() => onChange(moved(ids, at, 1))}
        />
        <GlyphBtn
          glyph="✕"
          label={trf('Remove {0}', name)}
          disabled={needsOne && ids.length === 1}
          onPress={() => onChange(ids.filter((one) => one !== id))}
        />
      </Row>
    )
  })
}

const styles = StyleSheet.create({ name: { flex: 1 } })
