/*
 * Puts a card with a warning border on the page when there are unseen GST rate notices for the
 * shop's items. It reads the kept copy of the notices, boils it down to one summary, and words it
 * either as a correction or as a change from a given date. Pressing it only calls onOpen; marking
 * a notice as seen happens elsewhere.
 */
import { Pressable, StyleSheet } from 'react-native'
import { unseenSummary } from '#/billing/rateNotices'
import { useNoGst } from '#/billing/useSeller'
import { dateText } from '#/ui/dates'
import { getLang, tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { useTheme } from '#/ui/theme/theme'
import { rateNotices } from './rateNotices'

/** Tells on the home page that goods of the shop get another GST rate, until somebody has looked. */
export function GstRateCard({ onOpen }: { onOpen: () => void }) {
  // All the hooks run before the early return below, because React needs the same hooks in the
  // same order on each render.
  const t = useTheme()
  // Before there is a copy the list is null and counts as empty.
  const unseen = unseenSummary(rateNotices.useCopy() ?? [])
  const noGst = useNoGst()
  // A shop without GST gets no card, even with notices that nobody has seen.
  if (!unseen || noGst) return null
  return (
    <Card style={{ borderColor: t.warning }}>
      <Pressable role="button" onPress={onOpen} style={styles.row}>
        <Body strong style={styles.words}>
          {unseen.correction
            ? trf('GST corrected to the legal rate on {0} of your items', unseen.itemCount)
            : trf(
                'GST rate change from {0}: {1} of your items',
                dateText(unseen.from, getLang()),
                unseen.itemCount,
              )}
        </Body>
        <Body>{`${tr('See items')} →`}</Body>
      </Pressable>
    </Card>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1 },
})
