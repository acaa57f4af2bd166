/*
 * Lists what was said but is not among the shop's items, each as a row to press. It keeps no
 * state: a press hands the item to onAdd, the cross calls onClose, and a row goes away when the
 * caller passes a shorter list.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fonts, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import type { SpokenItem } from '../rules/handOver'
import { CloseCross } from './CloseCross'

interface VoiceLeftoversProps {
  /** What was said and is not among the shop's items. */
  leftovers: readonly SpokenItem[]
  /**
   * Gets the item just as it was spoken. A blank quantity shows as 1 in the row, but is still
   * blank in what is handed over.
   */
  onAdd: (item: SpokenItem) => void
  onClose: () => void
}

export function VoiceLeftovers({ leftovers, onAdd, onClose }: VoiceLeftoversProps) {
  const t = useTheme()
  // With nothing left over, the card goes too, with its heading and cross. The check comes after
  // useTheme because a hook may not be skipped between renders.
  if (leftovers.length === 0) return null
  return (
    <Card gap={8}>
      <View style={styles.head}>
        <View style={styles.words}>
          <Words>
            {trf(
              'You said {0} not in your items yet. Tap to add — the name and quantity are already filled in.',
              leftovers.length > 1 ? tr('these, and they are') : tr('this, and it is'),
            )}
          </Words>
        </View>
        <CloseCross onPress={onClose} />
      </View>
      {leftovers.map((item, at) => (
        <Pressable
          key={at}
          role="button"
          onPress={() => onAdd(item)}
          style={[styles.item, { borderColor: t.cardBorder }]}
        >
          <View style={styles.words}>
            <Text style={[styles.name, { color: t.textPrimary }]}>{item.name}</Text>
            <Words tone="quiet">
              {trf(
                '{0}{1} · not in your items',
                item.qty.trim() || '1',
                item.unit ? ` ${item.unit}` : '',
              )}
            </Words>
          </View>
          <Text style={[styles.name, { color: t.accentInk }]}>{tr('Add this')}</Text>
        </Pressable>
      ))}
    </Card>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: 10 },
  words: { flex: 1 },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 9,
  },
  name: { fontFamily: fonts.semibold, fontSize: 13.5 },
})
