import { StyleSheet, Text } from 'react-native'
import { Note } from '#/ui/page/Note'
import { fonts } from '#/ui/theme/theme'

interface TroubleProps {
  title: string
  /** Empty while there is none. */
  problem: string
}

/** Why the last press did not do what it says, beside the button that was pressed. */
export function Trouble({ title, problem }: TroubleProps) {
  if (!problem) return null
  return (
    <Note tone="warning">
      <Text style={styles.title}>{title}</Text>
      {'\n'}
      {problem}
    </Note>
  )
}

const styles = StyleSheet.create({ title: { fontFamily: fonts.semibold } })
