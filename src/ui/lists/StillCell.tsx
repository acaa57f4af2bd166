import { isValidElement, memo, type ReactNode } from 'react'
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native'

interface StillCellProps {
  cellKey: string
  /** The row, and perhaps a separator beside it. */
  children: ReactNode
  style?: StyleProp<ViewStyle>
  onLayout?: ViewProps['onLayout']
  onFocusCapture?: ViewProps['onFocusCapture']
}

function inputsOf(children: ReactNode): Readonly<Record<string, unknown>> {
  const row: unknown = Array.isArray(children) ? children[0] : children
  return isValidElement<Record<string, unknown>>(row) ? row.props : {}
}

function isSameRow(a: StillCellProps, b: StillCellProps): boolean {
  const [before, now] = [inputsOf(a.children), inputsOf(b.children)]
  const names = Object.keys(now)
  return (
    a.cellKey === b.cellKey &&
    names.length > 0 &&
    names.length === Object.keys(before).length &&
    names.every((name) => Object.is(before[name], now[name]))
  )
}

/**
 * A list gives all its cells new handlers with every row that it adds. This cell is drawn again only when
 * its own row has got something new, or a flung list would miss every tenth picture on a slow phone.
 */
export const StillCell = memo(function StillCell({
  children,
  style,
  onLayout,
  onFocusCapture,
}: StillCellProps) {
  return (
    <View style={style} onLayout={onLayout} onFocusCapture={onFocusCapture}>
      {children}
    </View>
  )
}, isSameRow)
