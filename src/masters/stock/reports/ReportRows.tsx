import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'

/** A part of a report under its heading; nothing at all without rows. */
export function ReportRows({
  title,
  children,
}: {
  title?: string
  children: readonly ReactNode[]
}) {
  if (children.length === 0) return null
  return (
    <View style={styles.part}>
      {title ? <Label>{title}</Label> : null}
      <Card style={styles.card}>{children}</Card>
    </View>
  )
}

const styles = StyleSheet.create({
  part: { marginTop: 16 },
  card: { paddingVertical: 5 },
})
