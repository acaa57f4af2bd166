/*
 * Builds a screen from a glass top, which holds header and offline bar, and a body that runs
 * beneath it. The body is either a note or the list, never both. The top's measured height flows
 * back through useTopInset into the body's padding, so the first row starts clear of the glass
 * however tall the top grows.
 */
import type { ReactNode } from 'react'
import { FlatList, type FlatListProps, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ASK_CLEARANCE } from '../page/askRoom'
import { Backdrop } from '../surfaces/Backdrop'
import { GlassTop } from '../surfaces/GlassTop'
import { OnGround } from '../surfaces/plate'
import { useTopInset } from '../surfaces/useTopInset'
import { useTheme } from '../theme/theme'
import { Header } from './Header'
import { Note } from './Note'
import { OfflineBar } from './OfflineBar'
import { flung } from '../lists/flung'
import { column } from '../column'

type ListProps<Row> = Pick<
  FlatListProps<Row>,
  'data' | 'renderItem' | 'onEndReached' | 'extraData'
> & {
  /**
   * Must give each row its own lasting key: FlatList tells rows apart by it when data changes.
   */
  keyOf: (row: Row) => string
  /** Above, in place of and under the rows. */
  header?: FlatListProps<Row>['ListHeaderComponent']
  /**
   * Stands there while data is empty or missing; header and footer are still drawn around it.
   */
  empty?: FlatListProps<Row>['ListEmptyComponent']
  footer?: FlatListProps<Row>['ListFooterComponent']
}

interface ListScreenProps<Row> extends ListProps<Row> {
  title: string
  sub?: string | undefined
  onBack: () => void
  right?: ReactNode
  online: boolean
  /** Why there is no list at all. */
  note?: ReactNode
}

/** A whole compact screen around a list of any length: only the rows in view are drawn. */
export function ListScreen<Row>({
  online,
  note,
  data,
  renderItem,
  onEndReached,
  extraData,
  keyOf,
  header,
  empty,
  footer,
  ...top
}: ListScreenProps<Row>) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  const [topHeight, onTopHeight] = useTopInset()
  // Shared by note and list, so both begin at the same height: a top of 100 gives a padding of
  // 116. The bottom adds the safe inset, 26 and the room kept by ASK_CLEARANCE, so that the last
  // row can be scrolled free.
  const body = [
    styles.body,
    { paddingTop: topHeight + 16, paddingBottom: safe.bottom + 26 + ASK_CLEARANCE },
  ]
  // Header gets what the parameters left over in "top": title, sub, onBack and right. A new prop
  // of this screen has to be taken out by name above, or it ends up there too.
  return (
    <View style={[styles.screen, { backgroundColor: t.appBg }]}>
      <Backdrop />
      <GlassTop onHeight={onTopHeight}>
        <Header {...top} />
        <OfflineBar online={online} />
      </GlassTop>
      <OnGround value>
        {note ? (
          <View style={body}>{typeof note === 'string' ? <Note>{note}</Note> : note}</View>
        ) : (
          <FlatList
            data={data}
            renderItem={renderItem}
            keyExtractor={keyOf}
            extraData={extraData}
            onEndReached={onEndReached}
            initialNumToRender={12}
            {...flung}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={body}
            ListHeaderComponent={header}
            ListEmptyComponent={empty}
            ListFooterComponent={footer}
          />
        )}
      </OnGround>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  body: { ...column, paddingHorizontal: 16 },
})
