import { StyleSheet, Text, View } from 'react-native'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Row } from '#/ui/page/Row'
import { Section } from '#/ui/page/Section'
import { useTheme } from '#/ui/theme/theme'

export interface ReportRow {
  key: string
  label: string
  onPress: () => void
}

interface ReportListProps {
  title?: string
  rows: readonly ReportRow[]
}

export function ReportList({ title, rows }: ReportListProps) {
  const t = useTheme()
  if (rows.length === 0) return null
  return (
    <>
      {title ? <Section>{title}</Section> : null}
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
  label: { flex: 1 },
})
