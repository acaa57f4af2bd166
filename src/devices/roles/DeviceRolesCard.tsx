/*
 * Lists the devices that suit the shop's trade and sections, one row each, followed by what the
 * phone does not support. The roles decide both the rows and whether the scale sticker settings
 * appear.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { RoleRow } from './RoleRow'
import { NOT_SUPPORTED, rolesFor } from './rules/deviceRoles'
import { ScaleStickers } from './ScaleStickers'
import { useDeviceRoles } from './useDeviceRoles'

/** The printers and counter devices that a shop of this kind uses, each with a test. */
export function DeviceRolesCard() {
  // The trade picks the set and ROLE_ORDER the sequence: a restaurant gets bill, kitchen and
  // drawer, so no sticker settings, while a mandi gets them through its scale although it has no
  // scanner.
  const roles = rolesFor(useTrade(), useSections())
  // One instance serves all rows, which is how a running test in one row disables the test buttons
  // of the others.
  const use = useDeviceRoles()
  return (
    <>
      <Section>{tr('Printers and counter devices on this phone')}</Section>
      <Note>
        {tr(
          'Only the devices your kind of shop uses are listed. Test shows what happened on this phone just now; it does not prove the device works for every bill.',
        )}
      </Note>
      <Card>
        {roles.map((role) => (
          <RoleRow key={role} role={role} use={use} />
        ))}
      </Card>
      {(roles.includes('scanner') || roles.includes('scale')) && <ScaleStickers />}
      <Section>{tr('Not supported')}</Section>
      <View style={styles.limits}>
        {NOT_SUPPORTED.map((text) => (
          <Body key={text}>{tr(text)}</Body>
        ))}
      </View>
    </>
  )
}

const styles = StyleSheet.create({ limits: { gap: 8, marginBottom: 20 } })
