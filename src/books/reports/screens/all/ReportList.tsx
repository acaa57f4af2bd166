/*
 * Shows a card of pressable report names, under a heading with a picture if a title is given. The
 * caller decides what each row opens, so the list holds no state.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import { EmptySpot } from '#/ui/surfaces/EmptySpot'
import type { PictureName } from '#/ui/surfaces/pictures'
import { useTheme } from '#/ui/theme/theme'

export interface ReportRow {
  key: string
  /**
   * Shown as it is, so the caller translates it first.
   */
  label: string
  onPress: () => void
}

interface ReportListProps {
  title?: string
  /**
   * Drawn beside the title; without a title it has no effect.
   */
  picture?: PictureName
  rows: readonly ReportRow[]
}

export function ReportList({ title, picture, rows }: ReportListProps) {
  const t = useTheme()
  // Hides the heading as well, so no title stands over an empty card.
  if (rows.length === 0) return null
  return (
    <>
      {title ? (
        <View style={styles.head}>
          <EmptySpot of={picture} width={44} />
          <Section>{title}</Section>
        </View>
      ) : null}
      <Card style={styles.card}>
        {rows.map(({ key, label, onPress }, at) => (
          <Row key={key} first={at === 0} onPress={onPress}>
            <View style={styles.label}>
              <Body strong>{label}</Body>
            </View>
            <Text aria-hidden style={{ color: t.textTertiary }}>
              ›
            </Text>
          </Row>
        ))}
      </Card>
    </>
  )
}

const styles = StyleSheet.create({
  card: { paddingVertical: 2 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { flex: 1 },
})
