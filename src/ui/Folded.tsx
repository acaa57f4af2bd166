import { type ReactNode, useState } from 'react'
import { StyleSheet, Text, type TextProps, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Link } from './Link'
import { useFontScale } from './useFontScale'

const SHOWN = 2
/** A single line more is shown at once: "More" would take as much room. */
const WORTH_IT = SHOWN + 1.5
/** Until it is measured: most texts of this length take more than two lines of a phone. */
const LONG = 150

interface FoldedProps extends Pick<TextProps, 'style'> {
  lineHeight: number
  /** It warns, refuses or answers a press: all of it is read. */
  whole: boolean
  children: ReactNode
}

/** An explanation: its first two lines, and the rest for whoever asks for it. */
export function Folded({ lineHeight, whole, style, children }: FoldedProps) {
  const fontScale = useFontScale()
  const [isOpen, setOpen] = useState(false)
  const [isLong, setLong] = useState(typeof children === 'string' && children.length > LONG)
  if (whole) return <Text style={style}>{children}</Text>
  const isFolded = isLong && !isOpen
  const line = lineHeight * fontScale
  return (
    <>
      <View style={isFolded && [styles.folded, { maxHeight: SHOWN * line }]}>
        <Text
          style={[styles.words, style]}
          onLayout={({ nativeEvent }) => setLong(nativeEvent.layout.height > WORTH_IT * line)}
        >
          {children}
        </Text>
      </View>
      {isFolded && <Link label={tr('More')} onPress={() => setOpen(true)} />}
    </>
  )
}

const styles = StyleSheet.create({
  folded: { overflow: 'hidden' },
  words: { flexShrink: 0 },
})
