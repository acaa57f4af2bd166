/*
 * Shows the compact pieces together on one screen, in the states that they can be given: notes in
 * two tones, switches on and off, buttons idle, busy and disabled. The values are fixed, and most
 * handlers do nothing. Only the chosen chip and the first switch are kept in state, so those two
 * answer a tap.
 */
import { useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { Foot } from '#/ui/compact/Foot'
import { Header } from '#/ui/compact/Header'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { OfflineBar } from '#/ui/compact/OfflineBar'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import { k } from '#/ui/compact/k'
import { ThemeStatusButton } from '#/ui/page/ThemeStatusButton'
import { Backdrop } from '#/ui/surfaces/Backdrop'
import { fonts, useTheme } from '#/ui/theme/theme'

export function CompactPieces() {
  const t = useTheme()
  // This has to be one of the keys of the chips below, or none of them would match at the start.
  // The choice filters nothing: the counts and the rows stay as they are.
  const [filter, setFilter] = useState('low')
  // Drives “Sell below zero” alone. The other switch gets a fixed false and an empty handler, so
  // its value stays off.
  const [on, setOn] = useState(true)
  // React Native draws later siblings over earlier ones, so Backdrop comes before the header and
  // the list.
  return (
    <View style={{ flex: 1, backgroundColor: t.appBg }}>
      <Backdrop />
      <Header title="Stock" sub="214 items" onBack={() => {}} right={<ThemeStatusButton />} />
      <OfflineBar online={false} />
      <ScrollView contentContainerStyle={{ padding: 16 }}>
        <Chips
          items={[
            { key: 'all', label: 'All', count: 214 },
            { key: 'low', label: 'Running low', count: 9 },
            { key: 'out', label: 'Out of stock', count: 0 },
            { key: 'near', label: 'Near expiry', count: 3 },
          ]}
          value={filter}
          onChange={setFilter}
        />
        <Note>Counts are as of the last sync.</Note>
        <Note tone="danger">2 batches have expired.</Note>
        <Label>Counter</Label>
        <Card flush>
          <SwitchRow
            first
            label="Sell below zero"
            sub="The counter warns, and sells."
            value={on}
            onChange={setOn}
          />
          <SwitchRow label="Show stock on tiles" value={false} onChange={() => {}} />
          <View style={[k.row, { borderTopWidth: 1, borderTopColor: t.divider }]}>
            <Text style={{ flex: 1, color: t.textPrimary, fontFamily: fonts.semibold }}>
              Parle-G 800 g
            </Text>
            <Text style={{ color: t.textSecondary, fontFamily: fonts.medium }}>42 pcs</Text>
          </View>
        </Card>
        <Foot>Stock is counted in the unit of each item.</Foot>
        <Card style={{ marginTop: 14, gap: 10 }}>
          <FieldLabel>Reason</FieldLabel>
          <Btn label="Save count" />
          <Btn label="Save count" busy />
          <Btn label="Clear" kind="ghost" />
          <Btn label="Clear" kind="ghost" disabled />
          <Btn label="Discard count" kind="danger" />
        </Card>
      </ScrollView>
    </View>
  )
}
