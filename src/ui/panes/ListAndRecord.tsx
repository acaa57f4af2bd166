import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { InRecord, useBackGuard } from '#/shell/backGuards'
import { Panes } from './Panes'
import { useIsWide } from './useIsWide'

interface ListAndRecordProps {
  list: ReactNode
  /** The chosen record's screen, while there is one. */
  record: ReactNode
  /** Back to the list alone; the phone's back button calls it, too. */
  onClose: () => void
}

/**
 * A list whose records have no route of their own: they open beside it, or on a phone over it.
 * The list keeps its place and its search meanwhile.
 */
export function ListAndRecord({ list, record, onClose }: ListAndRecordProps) {
  const isWide = useIsWide()
  const hasRecord = Boolean(record)
  useBackGuard(hasRecord, onClose)
  const shown = hasRecord ? <InRecord value>{record}</InRecord> : null
  const covered = hasRecord && !isWide
  return (
    <>
      <View style={covered ? styles.hidden : styles.all}>
        <Panes narrow="left" left={list} right={isWide && shown} />
      </View>
      {covered && shown}
    </>
  )
}

const styles = StyleSheet.create({ all: { flex: 1 }, hidden: { display: 'none' } })
