/*
 * Lists party rows as a card in a LongList, with room at the top for a bar and at the bottom for
 * the safe area and the ask clearance.
 */
import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { ASK_CLEARANCE } from '#/ui/page/askRoom'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { LongList } from '#/ui/lists/LongList'
import type { PartyRow } from '../PartyRow'
import { column } from '#/ui/column'

interface PartyRowsProps extends Pick<
  ComponentProps<typeof LongList<PartyRow>>,
  'renderItem' | 'header' | 'empty' | 'footer'
> {
  rows: readonly PartyRow[] | undefined
  topHeight: number
}

/**
 * One array for all renders: a fresh [] each time would look like new data to the list while the
 * rows are still undefined.
 */
const NONE: readonly PartyRow[] = []
/**
 * Kept outside the component, so the list gets the same function at each render.
 */
const idOf = ({ id }: PartyRow): string => id

export function PartyRows({ rows = NONE, topHeight, ...parts }: PartyRowsProps) {
  const safe = useSafeAreaInsets()
  return (
    <LongList
      {...parts}
      data={rows}
      keyOf={idOf}
      isCard
      contentContainerStyle={[
        styles.body,
        { paddingTop: topHeight + 14, paddingBottom: safe.bottom + 26 + ASK_CLEARANCE },
      ]}
    />
  )
}

const styles = StyleSheet.create({
  body: {
    ...column,
    paddingHorizontal: 16,
  },
})
