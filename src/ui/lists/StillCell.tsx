import { memo, type ReactNode } from 'react'
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native'
import { isSameRow } from './isSameRow'

interface StillCellProps {
  cellKey: string
  /** The row, and perhaps a separator beside it. */
  children: ReactNode
  style?: StyleProp<ViewStyle>
  onLayout?: ViewProps['onLayout']
  onFocusCapture?: ViewProps['onFocusCapture']
}

const rowOf = ({ children }: StillCellProps): ReactNode =>
  Array.isArray(children) ? (children[0] as ReactNode) : children

/**
 * A list gives all its cells new handlers with every row that it adds. This cell is drawn again only when
 * its own row has got something new, or a flung list would miss every tenth picture on a slow phone.
 */
export const StillCell = memo(
  function StillCell({ children, style, onLayout, onFocusCapture }: StillCellProps) {
    return (
      <View style={style} onLayout={onLayout} onFocusCapture={onFocusCapture}>
        {children}
      </View>
    )
  },
  (a, b) => a.cellKey === b.cellKey && isSameRow(rowOf(a), rowOf(b)),
)
