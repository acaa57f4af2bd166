import { createContext, useContext } from 'react'
import { StyleSheet, type TextStyle } from 'react-native'
import { themed } from '../theme/theme'

/**
 * Whether what is drawn stands on the dotted ground itself, and not on a card or a sheet: in a line with others, or
 * by itself.
 */
export const OnGround = createContext<boolean | 'inLine'>(false)

const plateOf = themed((t) => t.soft && [styles.plate, { backgroundColor: t.appBg }])
const ownLineOf = themed((t) => t.soft && [styles.plate, styles.own, { backgroundColor: t.appBg }])

/** The plate of a text that stands on the dotted ground, so that no dots run through its words. */
export function usePlate(): readonly TextStyle[] | undefined {
  const [inLine, ownLine] = [plateOf(), ownLineOf()]
  const isOnGround = useContext(OnGround)
  if (!isOnGround) return undefined
  return isOnGround === 'inLine' ? inLine : ownLine
}

const styles = StyleSheet.create({
  // Its words stay in line with the cards' edges.
  plate: { borderRadius: 7, paddingHorizontal: 7, marginHorizontal: -7 },
  own: { alignSelf: 'flex-start' },
})
