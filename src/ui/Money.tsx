import { StyleSheet, Text, type TextProps } from 'react-native'
import { formatPaise } from '../billing/units'

interface MoneyProps extends TextProps {
  /** Left out where the amount is given as it is read. */
  paise?: number | undefined
}

/** An amount. Its figures are equally wide, so that those under each other add up by eye. */
export function Money({ paise, style, children, ...text }: MoneyProps) {
  return (
    <Text {...text} style={[styles.figures, style]}>
      {paise === undefined ? null : formatPaise(paise)}
      {children}
    </Text>
  )
}

const styles = StyleSheet.create({ figures: { fontVariant: ['tabular-nums'] } })
