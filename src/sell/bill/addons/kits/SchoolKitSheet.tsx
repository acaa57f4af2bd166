/*
 * Lists the shop's school kits, puts a chosen one on the bill, and swaps itself for the form while
 * a kit is made or changed. The kits come from the copy kept on the phone, so adding to the bill
 * works offline, while the buttons for making and changing need both the catalogue right and a
 * connection. When the form is done, the list is read again before it returns.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { canDo } from '#/settings/team/rules/canDo'
import { useConnection } from '#/store/useConnection'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { dotted } from '#/ui/dotted'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import { kitReady, type SchoolKit } from '#/sell/bill/rules/kitDiscounts'
import { KitForm } from './KitForm'
import { refreshKits, useKits } from './keptKits'

interface SchoolKitSheetProps {
  onAdd: (kit: SchoolKit) => void
  onClose: () => void
}

/**
 * A kit price of null or 0 reads as items at their own prices. Three lines at 55000 paise with
 * class 5 give "Class 5", "3 items" and the kit price as the three facts.
 */
const factsOf = ({ classLabel, lines, kitPricePaise }: SchoolKit): string =>
  dotted([
    classLabel && trf('Class {0}', classLabel),
    trf('{0} items', lines.length),
    kitPricePaise
      ? trf('Kit price {0}', formatPaise(kitPricePaise))
      : tr('Items at their own prices'),
  ])

/** The shop's book lists, to put on the bill as a set. */
export function SchoolKitSheet({ onAdd, onClose }: SchoolKitSheetProps) {
  const t = useTheme()
  const { online } = useConnection()
  // Three states in one: null shows the list, 'new' opens an empty form, and a kit opens the form
  // filled with it.
  const [editing, setEditing] = useState<SchoolKit | 'new' | null>(null)
  // Undefined shows the reading line, null asks for a connection when offline, and an empty list
  // says that there are no kits yet.
  const kits = useKits()
  const mayChange = canDo(useMyBoxes(), 'catalog.write')
  // The form takes the place of the whole sheet. This return has to stay below the hooks, since
  // React needs the same hooks in the same order on every render.
  if (editing) {
    return (
      <KitForm
        kit={editing === 'new' ? null : editing}
        onClose={() => setEditing(null)}
        // First the list: a kit added to the bill right away would go in at its old price.
        onDone={() => void refreshKits().then(() => setEditing(null))}
      />
    )
  }
  return (
    <Sheet visible title={tr('School kits')} onClose={onClose}>
      <SheetScroll>
        <View style={styles.intro}>
          <Words tone="quiet">
            {tr(
              'A kit is a class-wise book list sold as one set at one price. Each book keeps its own GST on the bill.',
            )}
          </Words>
        </View>
        {kits === undefined && <Words tone="quiet">{tr('Reading…')}</Words>}
        {kits === null && !online && (
          <Note tone="warning">{tr('Connect once to read your school kits.')}</Note>
        )}
        {kits?.length === 0 && <Words>{tr('No school kits yet.')}</Words>}
        {kits?.map((kit) => {
          // A kit with missing books is still offered: the warning names them, and the button
          // below stays in use.
          const { missing } = kitReady(kit)
          return (
            <Card key={kit.id}>
              <Text style={[styles.name, { color: t.textPrimary }]}>{kit.name}</Text>
              <Words tone="quiet">{factsOf(kit)}</Words>
              {missing.length > 0 && (
                <Words tone="warning">{trf('Not available now: {0}', missing.join(', '))}</Words>
              )}
              <View style={styles.buttons}>
                <Btn
                  small
                  label={tr('Add to bill')}
                  onPress={() => {
                    // The kit is handed over whole, with its missing books too, so leaving those
                    // out is up to the receiver. The sheet then closes without waiting, as onAdd
                    // gives back no promise to wait for.
                    onAdd(kit)
                    onClose()
                  }}
                />
                {mayChange && (
                  <Btn
                    small
                    ghost
                    disabled={!online}
                    label={tr('Change')}
                    onPress={() => setEditing(kit)}
                  />
                )}
              </View>
            </Card>
          )
        })}
        {mayChange && (
          <Btn
            ghost
            disabled={!online}
            label={tr('+ New school kit')}
            onPress={() => setEditing('new')}
          />
        )}
        {mayChange && !online && (
          <View style={styles.after}>
            <Words tone="quiet">{tr('Needs the internet')}</Words>
          </View>
        )}
      </SheetScroll>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  intro: { marginBottom: 12 },
  after: { marginTop: 8 },
  name: { fontFamily: fonts.semibold, fontSize: 14.5 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8 },
})
