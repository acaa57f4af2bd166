import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { Card } from '#/ui/compact/Card'

/** A card with another one under it. */
export function TabCard({ children }: { children: ReactNode }) {
  return <Card style={styles.card}>{children}</Card>
}

const styles = StyleSheet.create({ card: { marginVertical: 6 } })
