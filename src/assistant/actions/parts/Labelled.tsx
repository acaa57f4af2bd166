/*
 * Sets a quiet label closely above whatever it wraps, and keeps no state of its own.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Words } from '#/ui/Words'

export const Labelled = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.column}>
    <Words tone="quiet">{label}</Words>
    {children}
  </View>
)

const styles = StyleSheet.create({ column: { gap: 3 } })
