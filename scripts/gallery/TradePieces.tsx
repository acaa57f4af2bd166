/*
 * Shows the fields of three trades, using the application's own rules: fieldsAt gives the fields
 * of a profile for one place, and the chips and boxes draw them. The field lists are worked out
 * once, when the module loads, while the values live in the component's state and are edited
 * through the setters passed along with them.
 */
import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { FieldBox } from '#/trade/parts/FieldBox'
import { FieldChip } from '#/trade/parts/FieldChip'
import { KeptNote } from '#/trade/parts/KeptNote'
import { LineFields } from '#/trade/parts/LineFields'
import { TradeSkeleton } from '#/trade/parts/TradeSkeleton'
import { fieldsAt } from '#/trade/rules/fieldsAt'
import { profileFor } from '#/trade/rules/profileFor'
import type { FieldValues } from '#/trade/rules/withField'
import { Card } from '#/ui/doc/Card'
import { Backdrop } from '#/ui/surfaces/Backdrop'
import { useTheme } from '#/ui/theme/theme'

const vehicle = fieldsAt(profileFor('automobile', ['workshop']), 'header', 'invoice')
const ornament = fieldsAt(profileFor('jewellery'), 'line', 'invoice')
/**
 * Fields of the type 'items' are taken out before drawing, as those of the type 'contact' are for
 * the vehicle box below.
 */
const dish = fieldsAt(profileFor('restaurant'), 'item').filter(({ type }) => type !== 'items')

export function TradePieces() {
  const t = useTheme()
  // The Vehicle chip and the box under it read and write this one state, so an edit in either
  // shows in both. The second chip gets null instead, to show one with nothing filled in.
  const [bill, setBill] = useState<FieldValues>({ vehicleRegNo: 'GJ01', kmReading: 42_000 })
  // The weight and the making charge are strings, while kmReading above is a number; FieldValues
  // takes both. Which fields are bad or locked is passed by name below and not judged from these
  // values.
  const [line, setLine] = useState<FieldValues>({
    metal: 'GOLD',
    purity: '22K',
    netWt: '10.25',
    making: '450',
    huid: 'AB12',
  })
  const [item, setItem] = useState<FieldValues>({ foodMark: 'veg', notePresets: ['Less oil'] })
  return (
    <View style={{ flex: 1, backgroundColor: t.appBg }}>
      <Backdrop />
      <ScrollView contentContainerStyle={{ padding: 16 }}>
        <Card gap={10}>
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 7 }}>
            <FieldChip title="Vehicle" fields={vehicle} value={bill} onChange={setBill} />
            <FieldChip title="EMI / finance" fields={vehicle} value={null} onChange={setBill} />
          </View>
          <FieldBox
            fields={vehicle.filter(({ type }) => type !== 'contact')}
            value={bill}
            onChange={setBill}
            showMore={false}
            suggest={{ vehicleMake: ['Honda', 'Hero', 'TVS', 'Bajaj', 'Maruti Suzuki'] }}
          />
        </Card>
        <Card>
          <LineFields
            fields={ornament}
            value={line}
            onChange={setLine}
            bad={['huid']}
            locked={['grossWt', 'netWt', 'metal']}
          />
        </Card>
        <Card>
          <FieldBox fields={dish} value={item} onChange={setItem} />
        </Card>
        <KeptNote what="Lorry receipts" online={false} />
        <TradeSkeleton />
      </ScrollView>
    </View>
  )
}
