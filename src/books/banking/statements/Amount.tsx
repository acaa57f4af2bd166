/*
 * Shows one sum as money in or money out, with its sign and colour, from a pair of amounts in
 * paise.
 */
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Money } from '#/ui/Money'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface AmountProps {
  inPaise: number
  outPaise: number
}

/** Money that came in stands out. */
export function Amount({ inPaise, outPaise }: AmountProps) {
  const t = useTheme()
  // `inPaise` alone decides: when it is above zero, `outPaise` is not looked at.
  const isIn = inPaise > 0
  return (
    <Money style={[styles.text, { color: isIn ? t.success : t.textPrimary }]}>
      {isIn ? `+${formatPaise(inPaise)}` : `−${formatPaise(outPaise)}`}
    </Money>
  )
}

const styles = StyleSheet.create({
  text: { fontFamily: fonts.semibold, fontSize: textSize.body },
})
