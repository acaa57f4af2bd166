import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { DriverTrips } from '../fleet/parts/DriverTrips'
import { Fleet } from '../fleet/parts/Fleet'
import { PodPicker } from './PodPicker'
import { TruckSheets } from './TruckSheets'
import { LrBranches } from './LrBranches'

type Name = 'trucks' | 'branches' | 'fleet' | 'mine'

/** What belongs to the desk and has no screen of its own: each unfolds above the receipts. */
export function DeskSections({ onOpenLr }: { onOpenLr: (id: string) => void }) {
  const [open, setOpen] = useState<readonly Name[]>([])
  const toggle = (name: Name) =>
    setOpen((now) => (now.includes(name) ? now.filter((one) => one !== name) : [...now, name]))
  const button = (name: Name, show: string, hide: string) => (
    <View style={styles.half}>
      <Btn kind="ghost" label={open.includes(name) ? hide : show} onPress={() => toggle(name)} />
    </View>
  )
  return (
    <>
      <View style={styles.buttons}>
        {button('trucks', tr('Truck sheets'), tr('Hide truck sheets'))}
        {button('branches', tr('Branches'), tr('Hide branches'))}
        {button('fleet', tr('Fleet'), tr('Hide fleet'))}
        {button('mine', tr('My trips'), tr('Hide my trips'))}
      </View>
      {open.includes('trucks') && <TruckSheets />}
      {open.includes('branches') && <LrBranches />}
      {open.includes('fleet') && <Fleet onOpenLr={onOpenLr} />}
      {open.includes('mine') && <DriverTrips Pod={PodPicker} onOpenLr={onOpenLr} />}
    </>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginVertical: 10 },
  half: { flexBasis: '45%', flexGrow: 1 },
})
