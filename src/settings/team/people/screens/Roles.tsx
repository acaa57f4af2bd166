/*
 * Shows, for one role at a time, which permissions it holds, as a read-only reference. Two loads
 * have to meet: the groups of permission keys come from the parent, the matrix of grants per role
 * is loaded here. Picking a chip only changes which row of the matrix the groups are compared
 * with. Either load failing shows the error, and until both have arrived loading rows stand in.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, useTheme } from '#/ui/theme/theme'
import { type PermissionGroup, permissionMatrix } from '#/settings/team/client'
import { roleWord } from '../memberWords'
import { whyNotLoaded } from '#/settings/team/whyNotLoaded'

interface RolesProps {
  /**
   * Undefined until the parent's load has delivered. The parent holds this load, so the keys
   * survive a change of tab, while the matrix is asked for again each time this tab is mounted.
   */
  keys: readonly PermissionGroup[] | undefined
  keysError: unknown
  reloadKeys: () => Promise<void>
}

/** What each role may do, as the server checks it. */
export function Roles({ keys, keysError, reloadKeys }: RolesProps) {
  const { data: matrix, error, reload } = useLoad(permissionMatrix)
  // Cashiers are shown first. A role without an entry in the grants falls back to an empty list
  // and so shows a dash on every line.
  const [role, setRole] = useState('staff')
  // One message stands for both loads, and the matrix error wins if both failed. Retry runs both
  // again, since the message does not tell which one it was.
  const failure = error ?? keysError
  return (
    <>
      <Note>
        {tr(
          'This is a reference, not a form. What each role means is fixed — the same list the server checks on every request. To change one person, open them on the People tab and choose What they can do.',
        )}
      </Note>
      {failure ? (
        <ErrorState
          body={whyNotLoaded(failure)}
          onRetry={() => void Promise.all([reload(), reloadKeys()])}
        />
      ) : matrix && keys ? (
        <>
          <Chips>
            {matrix.roles.map((one) => (
              <Chip
                key={one}
                label={roleWord(one)}
                active={one === role}
                onPress={() => setRole(one)}
              />
            ))}
          </Chips>
          <View style={styles.groups}>
            {keys.map((group) => (
              <Group key={group.group} group={group} granted={matrix.grants[role] ?? []} />
            ))}
          </View>
        </>
      ) : (
        <LoadingRows rows={5} />
      )}
    </>
  )
}

/**
 * One card for a group of permissions, each marked as granted or not. The mark has a spoken Yes or
 * No, because a tick or a dash alone says little to a screen reader.
 */
function Group({ group, granted }: { group: PermissionGroup; granted: readonly string[] }) {
  const t = useTheme()
  return (
    <Card>
      <Body strong>{tr(group.group)}</Body>
      {group.permissions.map(({ key, label, description }) => {
        // Grants are compared by exact key, so the keys and the matrix must spell a permission
        // alike.
        const isGranted = granted.includes(key)
        // The description is a list of verbs and is translated word by word: 'see, add' is looked
        // up as 'see' and as 'add', then joined again. A verb that contained a comma and a space
        // would be cut in two.
        return (
          <View key={key} style={styles.permission}>
            <Text
              style={[styles.mark, { color: isGranted ? t.success : t.textTertiary }]}
              aria-label={isGranted ? tr('Yes') : tr('No')}
            >
              {isGranted ? '✓' : '–'}
            </Text>
            <View style={styles.words}>
              <Body style={{ color: isGranted ? t.textPrimary : t.textTertiary }}>{tr(label)}</Body>
              <Body dim>
                {description
                  .split(', ')
                  .map((verb) => tr(verb))
                  .join(', ')}
              </Body>
            </View>
          </View>
        )
      })}
    </Card>
  )
}

const styles = StyleSheet.create({
  groups: { marginTop: 14 },
  permission: { flexDirection: 'row', gap: 10, marginTop: 10 },
  mark: { width: 16, fontFamily: fonts.bold, fontSize: 14, textAlign: 'center' },
  words: { flex: 1 },
})
