/*
 * Lists, group by group, which roles may take each counter action freely and which need a
 * manager's PIN. The rows are worked out from managerPinFor on each render and nothing is stored
 * here, so a switch flipped in the parent shows at once.
 */
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { ACCESS_GROUPS, accessList, type AccessRow, rolesWith } from '#/sell/till/rules/accessList'
import { roleWord } from '#/sell/till/staff/roleWord'
import { actionWord } from './actionWord'
import { CardTitle } from './CardTitle'

/**
 * An empty part stays an empty string and is filtered out, so no separator is left over. With A
 * free and B on a PIN it gives "A · B: with a manager’s PIN"; with nobody free, only the second
 * half.
 */
function whoText(row: AccessRow): string {
  const free = rolesWith(row, 'yes').map(roleWord).join(', ')
  const asked = rolesWith(row, 'pin').map(roleWord).join(', ')
  return [free, asked && trf('{0}: with a manager’s PIN', asked)].filter(Boolean).join(' · ')
}

/** Who may do what at the counter; it follows the switches above it before they are saved. */
export function AccessList({ managerPinFor }: { managerPinFor: readonly string[] }) {
  return (
    <>
      <CardTitle>{tr('Who can do what')}</CardTitle>
      {accessList(managerPinFor).map(({ group, rows }) => (
        <View key={group} style={{ marginTop: 10, gap: 6 }}>
          <Body strong>{tr(ACCESS_GROUPS[group])}</Body>
          {rows.map((row) => (
            <View key={row.actions[0]}>
              <Body>{row.actions.map(actionWord).join(', ')}</Body>
              <Body dim>{whoText(row)}</Body>
            </View>
          ))}
        </View>
      ))}
      <Body dim style={{ marginTop: 10 }}>
        {tr(
          'The cashier follows your switches in Counter rules. Roles guide honest staff. They do not stop a person who tampers with the device itself.',
        )}
      </Body>
    </>
  )
}
