/*
 * Draws a row's background and, by its place in the list, either rounded top corners or a hairline
 * above it, so that stacked rows read as one card.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { OnGround } from '#/ui/surfaces/plate'
import { useTheme } from '#/ui/theme/theme'

interface RowPlateProps {
  /**
   * The first row gets round corners instead of a hairline. A list of one row needs `isFirst` and
   * `isLast` both true to be rounded on all four corners.
   */
  isFirst: boolean
  isLast: boolean
  children: ReactNode
}

/** One row of a list that is drawn row by row, and together looks like a card. */
export function RowPlate({ isFirst, isLast, children }: RowPlateProps) {
  const t = useTheme()
  return (
    <OnGround value={false}>
      <View
        style={[
          styles.row,
          { backgroundColor: t.surface },
          isFirst ? styles.first : [styles.ruled, { borderTopColor: t.divider }],
          isLast && styles.last,
        ]}
      >
        {children}
      </View>
    </OnGround>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 10, paddingLeft: 14 },
  first: { borderTopLeftRadius: 13, borderTopRightRadius: 13 },
  last: { borderBottomLeftRadius: 13, borderBottomRightRadius: 13 },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth },
})
