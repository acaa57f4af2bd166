/*
 * Lays out a record's trade fields in a grid, each as an editor or, if it is read-only, as a plain
 * value. Hidden fields are dropped first, and those marked more wait for showMore or a tap on the
 * button. The values stay with the caller: a Box is given the whole set and passes the whole
 * changed set to onChange.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { TradeFieldDef, TradeValues } from '../rules/tradeField'
import type { FieldValues } from '../rules/withField'
import { Box } from './Box'
import { BoxGrid } from './BoxGrid'
import { ValueBox } from './ValueBox'

export interface FieldBoxProps {
  fields: readonly TradeFieldDef[]
  value: FieldValues
  onChange: (value: TradeValues | null) => void
  /** Shows further details at once, not behind "More details". */
  showMore?: boolean
  /** Words to offer, by key. */
  suggest?: Readonly<Record<string, readonly string[] | undefined>>
  selfIds?: readonly string[] | undefined
}

/** The boxes of a record's trade fields. */
export function FieldBox({
  fields,
  value,
  onChange,
  showMore = true,
  suggest = {},
  selfIds,
}: FieldBoxProps) {
  const t = useTheme()
  // Nothing sets this back, so once opened the further details stay open for as long as the
  // component is mounted.
  const [asked, setAsked] = useState(false)
  const all = showMore || asked
  // The button is decided from this list too: if the only field marked more is also hidden, no
  // button appears that would open nothing.
  const seen = fields.filter(({ hidden }) => !hidden)
  return (
    <View style={styles.column}>
      <BoxGrid
        fields={seen.filter(({ more }) => all || !more)}
        isText={({ readOnly = false }) => readOnly}
        suggest={suggest}
      >
        {(field) =>
          field.readOnly ? (
            <ValueBox field={field} value={value?.[field.key]} />
          ) : (
            <Box
              field={field}
              value={value}
              onChange={onChange}
              suggest={suggest[field.key]}
              selfIds={selfIds}
            />
          )
        }
      </BoxGrid>
      {!all && seen.some(({ more }) => more) && (
        <Pressable role="button" hitSlop={8} onPress={() => setAsked(true)} style={styles.more}>
          <Text style={[styles.moreText, { color: t.accentInk }]}>{tr('More details')}</Text>
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  more: { alignSelf: 'flex-start', minHeight: 28, justifyContent: 'center' },
  moreText: { fontFamily: fonts.semibold, fontSize: 13 },
})
