import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Body } from '#/ui/page/Body'
import { Row } from '#/ui/page/Row'
import { Words } from '#/ui/Words'

interface ActRowProps {
  /** The first of its card has no line above it. */
  first?: boolean
  title: string
  sub?: string | undefined
  /** What can be done with it. */
  children?: ReactNode
}

/** One of a list in one card, with its button beside it. */
export const ActRow = ({ first = false, title, sub, children }: ActRowProps) => (
  <Row first={first}>
    <View style={styles.words}>
      <Body strong>{title}</Body>
      {sub ? <Words tone="quiet">{sub}</Words> : null}
    </View>
    {children ? <View style={styles.buttons}>{children}</View> : null}
  </Row>
)

const styles = StyleSheet.create({
  words: { flex: 1, minWidth: 0 },
  buttons: { flexDirection: 'row', flexShrink: 0, maxWidth: '55%' },
})
