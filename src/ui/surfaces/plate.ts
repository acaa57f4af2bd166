import { createContext, useContext } from 'react'
import { StyleSheet, type TextStyle } from 'react-native'
import { themed } from '../theme/theme'

/** Whether what is drawn stands on the dotted ground itself, and not on a card or a sheet. */
export const OnGround = createContext(false)

const plateOf = themed((t) => t.soft && [styles.plate, { backgroundColor: t.appBg }])

/** The plate of a text that stands on the dotted ground, so that no dots run through its words. */
export function usePlate(): readonly TextStyle[] | undefined {
  const plate = plateOf()
  return useContext(OnGround) ? plate : undefined
}

const styles = StyleSheet.create({
  // Its words stay in line with the cards' edges.
  plate: { alignSelf: 'flex-start', borderRadius: 7, paddingHorizontal: 7, marginHorizontal: -7 },
})
