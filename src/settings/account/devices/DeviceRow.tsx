/*
 * Draws one device of the shop with who uses it and when it was last seen, and offers to sign it
 * out or remove it. Both links lead to ask, which puts up a confirmation; nothing is sent until
 * its second button is pressed. The request then runs through the parent's onRun, which also
 * reloads the list, so the row changes by getting a new device and not by itself.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { removeDevice, type ShopDevice, signOutDevice } from '#/store/device/client'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { offlineSeriesName } from '#/settings/business/rules/deviceSeries'
import { platformWord } from './platformWord'
import { seenOf, seenText, whoAndTag } from './seenOf'

interface DeviceRowProps {
  device: ShopDevice
  /**
   * Takes both links away, so this phone cannot be signed out or removed from its own row.
   */
  isThisPhone: boolean
  first: boolean
  disabled: boolean
  onRun: (deed: string, send: (keyed: Keyed) => Promise<unknown>) => Promise<void>
}

/** A phone or counter of the shop, which the owner can sign out from here. */
export function DeviceRow({ device, isThisPhone, first, disabled, onRun }: DeviceRowProps) {
  const t = useTheme()
  const { id, label, platform, isActive, offlineTag } = device
  const word = platformWord(platform)
  const seen = seenText(seenOf(device, isThisPhone))
  // Parts that are empty or false are filtered out before joining, so a missing user or label
  // leaves no stray dot.
  const name = [whoAndTag(device), label ?? word, isThisPhone && tr('this phone')]

  // One dialog serves both deeds; the verb decides its title, its button and the call made.
  function ask(verb: 'signOut' | 'remove'): void {
    const isRemoval = verb === 'remove'
    // Unlike the name above, this also passes over an empty label, since the question has to name
    // something.
    const named = label || word || tr('this device')
    alert(
      isRemoval ? trf('Remove {0}?', named) : trf('Sign out {0}?', named),
      tr(
        'It stops syncing and signs itself out the next time it connects. Anything it has not synced yet stays on it until someone signs in there again.',
      ),
      [
        { text: tr('Cancel'), style: 'cancel' },
        {
          text: isRemoval ? tr('Remove') : tr('Sign out'),
          style: 'destructive',
          // The verb and id together name the deed, so signing out and removing the same device
          // stay apart. Cancel has no handler and sends nothing.
          onPress: () =>
            void onRun(`${verb} ${id}`, (keyed) =>
              (isRemoval ? removeDevice : signOutDevice)(id, keyed),
            ),
        },
      ],
    )
  }
  // The spoken name includes the device, as "Sign out: Meena’s phone", because the visible words
  // repeat from row to row. The tests find the links by it. While disabled, a link is faded and
  // takes no press.
  const link = (text: string, colour: string, onPress: () => void) => (
    <Pressable
      role="button"
      aria-label={`${text}: ${label ?? word}`}
      disabled={disabled}
      hitSlop={8}
      onPress={onPress}
      style={[styles.link, disabled && styles.faded]}
    >
      <Text style={[styles.linkText, { color: colour }]}>{text}</Text>
    </Pressable>
  )
  // Another device that is signed in gets both links, and one already signed out gets only
  // "Remove". A device with an offline tag also says how its offline bills are numbered, and there
  // the platform comes before the last-seen text instead of after it.
  return (
    <View style={[styles.row, !first && [styles.line, { borderTopColor: t.divider }]]}>
      <View style={styles.words}>
        <Text numberOfLines={1} style={[styles.name, { color: t.textPrimary }]}>
          {name.filter(Boolean).join(' · ')}
        </Text>
        <Text style={[styles.seen, { color: isActive ? t.textTertiary : t.danger }]}>
          {offlineTag
            ? trf(
                '{0} · {1} · bills made offline are numbered {2}',
                word,
                seen,
                offlineSeriesName(offlineTag),
              )
            : `${seen} · ${word}`}
        </Text>
      </View>
      {!isThisPhone && isActive && link(tr('Sign out'), t.danger, () => ask('signOut'))}
      {!isThisPhone && link(tr('Remove'), t.textTertiary, () => ask('remove'))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    minHeight: 60,
    paddingHorizontal: 14,
    paddingVertical: 10,
  },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  seen: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
  link: { minHeight: 44, justifyContent: 'center' },
  faded: { opacity: 0.5 },
  linkText: { fontFamily: fonts.semibold, fontSize: textSize.chip },
})
