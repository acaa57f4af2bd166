/*
 * Shows a newer release as a card that is one large button: a press anywhere on its words hands
 * the download address to openDownload. It keeps no state and leaves to its parent whether there
 * is a release to show.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { openDownload } from '#/app/updates/download'
import type { LatestRelease } from '#/app/updates/releases'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

/** Offers a newer version of the application. */
export function UpdateCard({ release }: { release: NonNullable<LatestRelease['latest']> }) {
  const t = useTheme()
  // The default covers a missing address, so openDownload gets null both for that and for one that
  // is null already.
  const { name, version, notes, downloadUrl = null } = release
  // Name and note are optional, and only the first note is shown. An empty name, or an empty list
  // of notes, leaves its line out.
  return (
    <Card style={[styles.card, { borderColor: t.accent }]}>
      <Pressable role="button" onPress={() => void openDownload(downloadUrl)} style={styles.words}>
        <Text style={[styles.small, { color: t.accentInk }]}>{tr('UPDATE AVAILABLE')}</Text>
        {name ? <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text> : null}
        {notes?.[0] ? (
          <Text style={[styles.small, { color: t.textSecondary }]}>{notes[0]}</Text>
        ) : null}
        <Text style={[styles.small, { color: t.accentInk }]}>
          {`${trf('Get version {0}', version)} →`}
        </Text>
      </Pressable>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 14 },
  words: { gap: 4 },
  name: { fontFamily: fonts.bold, fontSize: 15 },
  small: { fontFamily: fonts.semibold, fontSize: textSize.label },
})
