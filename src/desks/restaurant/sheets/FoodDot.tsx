/*
 * Draws a small outlined square in a theme colour with a dot in it, or a J for "jain", which
 * shares its colour with "veg". An empty, null or unknown mark draws nothing.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { type Colour, fonts, useTheme } from '#/ui/theme/theme'

export interface FoodDotProps {
  /** "veg", "jain", "egg" or "nonveg". */
  mark: string | null | undefined
}

/**
 * satisfies checks the colours but keeps the four keys as a type. A mark added here does not
 * compile until wordOf has a word for it.
 */
const COLOURS = {
  veg: 'success',
  jain: 'success',
  egg: 'warning',
  nonveg: 'danger',
} satisfies Record<string, Colour>

/**
 * Only own keys count, so a text such as "toString" is no mark.
 */
const isMark = (mark: string): mark is keyof typeof COLOURS => Object.hasOwn(COLOURS, mark)

/**
 * Built on each call, so tr is not asked once and for all when the module loads.
 */
const wordOf = (mark: keyof typeof COLOURS): string =>
  ({ veg: tr('Veg'), jain: tr('Jain'), egg: tr('Egg'), nonveg: tr('Non-veg') })[mark]

/** The small mark that says what is in a dish. */
export function FoodDot({ mark }: FoodDotProps) {
  const t = useTheme()
  if (!mark || !isMark(mark)) return null
  const ink = t[COLOURS[mark]]
  return (
    <View role="img" aria-label={wordOf(mark)} style={[styles.square, { borderColor: ink }]}>
      {mark === 'jain' ? (
        <Text style={[styles.letter, { color: ink }]}>J</Text>
      ) : (
        <View style={[styles.dot, { backgroundColor: ink }]} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  square: {
    width: 14,
    height: 14,
    borderWidth: 1.5,
    borderRadius: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 6, height: 6, borderRadius: 3 },
  letter: { fontFamily: fonts.bold, fontSize: 9, lineHeight: 11 },
})
