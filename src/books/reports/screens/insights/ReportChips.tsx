import { useRef } from 'react'
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native'
import { tr } from '../../../../i18n/tr'
import { Chip } from '../../../../ui/page/Chip'
import { Chips } from '../../../../ui/page/Chips'
import { useIsWide } from '../../../../ui/panes/useIsWide'
import type { InsightReport } from '../../rules/insightReports'

interface ReportChipsProps {
  reports: readonly { key: InsightReport; label: string }[]
  chosen: string
  onChoose: (key: InsightReport) => void
}

/** The other reports. On a phone they stand in one line: six lines of them would hide the figures. */
export function ReportChips({ reports, chosen, onChoose }: ReportChipsProps) {
  const isWide = useIsWide()
  const strip = useRef<ScrollViewInstance>(null)
  const chips = reports.map(({ key, label }) => (
    <View
      key={key}
      onLayout={({ nativeEvent }) => {
        if (key !== chosen) return
        strip.current?.scrollTo({ x: nativeEvent.layout.x - EDGE, animated: false })
      }}
    >
      <Chip label={tr(label)} active={key === chosen} onPress={() => onChoose(key)} />
    </View>
  ))
  if (isWide) return <Chips>{chips}</Chips>
  return (
    <ScrollView
      ref={strip}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.inside}
    >
      {chips}
    </ScrollView>
  )
}

const EDGE = 16

const styles = StyleSheet.create({
  // The last chip that is seen is cut by the edge of the screen: there are more.
  strip: { marginHorizontal: -EDGE, flexGrow: 0 },
  inside: { gap: 7, paddingHorizontal: EDGE, paddingTop: 8, paddingBottom: 10 },
})
