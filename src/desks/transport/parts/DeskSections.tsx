import { type ReactNode, useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { tr } from '#/i18n/tr'
import { Chip } from '#/ui/doc/Chip'
import { DriverTrips } from '../fleet/parts/DriverTrips'
import { Fleet } from '../fleet/parts/Fleet'
import { PodPicker } from './PodPicker'
import { TruckSheets } from './TruckSheets'
import { LrBranches } from './LrBranches'

type Name = 'trucks' | 'branches' | 'fleet' | 'mine'

interface DeskSectionsProps {
  onOpenLr: (id: string) => void
  /** What is done with the receipts, in the same line. */
  children?: ReactNode
}

/** What belongs to the desk and has no screen of its own: each unfolds above the receipts. */
export function DeskSections({ onOpenLr, children }: DeskSectionsProps) {
  const [open, setOpen] = useState<readonly Name[]>([])
  const toggle = (name: Name) =>
    setOpen((now) => (now.includes(name) ? now.filter((one) => one !== name) : [...now, name]))
  const button = (name: Name, show: string, hide: string) => {
    const isOpen = open.includes(name)
    return (
      <Chip
        label={isOpen ? hide : show}
        isOn={isOpen}
        isOpen={isOpen}
        onPress={() => toggle(name)}
      />
    )
  }
  return (
    <>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.strip}
        contentContainerStyle={styles.buttons}
      >
        {children}
        {button('trucks', tr('Truck sheets'), tr('Hide truck sheets'))}
        {button('branches', tr('Branches'), tr('Hide branches'))}
        {button('fleet', tr('Fleet'), tr('Hide fleet'))}
        {button('mine', tr('My trips'), tr('Hide my trips'))}
      </ScrollView>
      {open.includes('trucks') && <TruckSheets />}
      {open.includes('branches') && <LrBranches />}
      {open.includes('fleet') && <Fleet onOpenLr={onOpenLr} />}
      {open.includes('mine') && <DriverTrips Pod={PodPicker} onOpenLr={onOpenLr} />}
    </>
  )
}

const styles = StyleSheet.create({
  // A scroll view cuts off the chips' shadows, so it reaches beyond them.
  strip: { flexGrow: 0, marginHorizontal: -6 },
  buttons: { gap: 8, padding: 6 },
})
