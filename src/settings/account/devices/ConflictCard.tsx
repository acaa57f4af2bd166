/*
 * Shows one crossed edit field by field, the earlier value beside the one in use, and lets the
 * user settle it. The fields come from conflictDiff and their wording from fieldWord and
 * valueWord. Both buttons go through settle, which hands the work to the parent's onRun; the card
 * keeps no state of its own and goes when the parent's reloaded list no longer has it.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { useCategories } from '#/masters/items/catalogue/useCategories'
import type { Keyed } from '#/net/requestHeaders'
import { resolveConflict } from '#/store/device/client'
import { conflictDiff, type SyncConflict } from '#/store/device/rules/conflictFields'
import { syncNow } from '#/store/sync/syncNow'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { fieldWord, valueWord } from './conflictWords'
import { platformWord } from './platformWord'

interface ConflictCardProps {
  /**
   * The parent sets disabled on all its cards and rows while any deed runs, so two cannot be
   * started together.
   */
  conflict: SyncConflict
  disabled: boolean
  /**
   * The deed names the action; send does it with the keyed value that onRun supplies.
   */
  onRun: (deed: string, send: (keyed: Keyed) => Promise<unknown>) => Promise<void>
}

/** An edit that another one overtook: what it said, and what is in use. */
export function ConflictCard({ conflict, disabled, onRun }: ConflictCardProps) {
  const t = useTheme()
  const { id, entity, label, deviceLabel, platform } = conflict
  // Nothing may be loaded yet; an empty list lets the values be worded meanwhile.
  const categories = useCategories() ?? []
  const small = [styles.small, { color: t.textSecondary }]
  // The deed holds both the choice and the conflict's id, so the two choices for one conflict are
  // different deeds, as is the same choice for another conflict.
  const settle = (resolution: 'keepClient' | 'keepServer') =>
    onRun(`${resolution} ${id}`, async (keyed) => {
      // Must finish before the sync, which otherwise could fetch the record as it was. If it
      // fails, the sync is skipped and the failure goes to onRun.
      await resolveConflict(id, resolution, keyed)
      // The next bill takes its price from this phone.
      await syncNow()
    })
  // A record without a label shows a dash. The source falls back from the device's label to its
  // platform, then to "another device".
  return (
    <Card style={[styles.card, { borderColor: t.warning }]}>
      <Text style={[styles.title, { color: t.textPrimary }]}>
        {[entity === 'contact' ? tr('Party') : tr('Item'), label || '—'].join(' · ')}
      </Text>
      <Text style={small}>
        {trf(
          'Changed from {0}',
          deviceLabel || (platform ? platformWord(platform) : tr('another device')),
        )}
      </Text>
      {conflictDiff(conflict).map(({ field, before, after }) => (
        <View key={field}>
          <Text style={[styles.field, { color: t.textPrimary }]}>{fieldWord(field)}</Text>
          <Text style={small}>{trf('Earlier: {0}', valueWord(field, before, categories))}</Text>
          <Text style={small}>{trf('In use: {0}', valueWord(field, after, categories))}</Text>
        </View>
      ))}
      <View style={styles.buttons}>
        <Btn
          label={tr('Keep what is in use')}
          disabled={disabled}
          onPress={() => void settle('keepClient')}
          style={styles.button}
        />
        <Btn
          kind="ghost"
          label={tr('Put the earlier back')}
          disabled={disabled}
          onPress={() => void settle('keepServer')}
          style={styles.button}
        />
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 8, marginBottom: 12 },
  title: { fontFamily: fonts.bold, fontSize: 15 },
  field: { fontFamily: fonts.semibold, fontSize: textSize.chip },
  small: { fontFamily: fonts.medium, fontSize: textSize.chip, lineHeight: 18 },
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
})
