/*
 * Draws one GST rate notice: its heading, the items it touches with their old and new rates, and a
 * warning if bills went out at the old rate. The reason of the notice picks between two layouts,
 * one for a correction of a wrongly saved rate and one for a change from a certain day. The small
 * functions at the end turn the rates of an item into words for both. The card keeps no state;
 * whether it counts as seen is read from the notice, and the button reports to the caller.
 */
import { StyleSheet, Text, View } from 'react-native'
import type { RateNotice, RateNoticeItem } from '#/billing/rateNotices'
import { codeName } from '#/billing/codeName'
import { dateText } from '#/ui/dates'
import { getLang, tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

interface RateNoticeCardProps {
  notice: RateNotice
  busy: boolean
  /**
   * Offered only while the notice has no seenAt; after that the word "Seen" takes the button's
   * place.
   */
  onSeen: () => void
}

export function RateNoticeCard({ notice, busy, onSeen }: RateNoticeCardProps) {
  const t = useTheme()
  const { reason, effectiveFrom, notification, seenAt, items, billsAtOldRate } = notice
  // Any other reason is drawn as a dated change. A correction explains itself in a sentence under
  // the item's name, while a change puts the two rates at the end of the row, such as "12% → 5%".
  const isCorrection = reason === 'correction'
  // Serves both the heading of a change and the line on bills at the old rate, so the two name the
  // same day. A correction has no date in its heading, but still has it in that line.
  const since = dateText(effectiveFrom, getLang())
  const small = [styles.small, { color: t.textTertiary }]
  return (
    <Card style={[styles.card, !seenAt && { borderColor: t.warning }]}>
      <View style={styles.row}>
        <View style={styles.words}>
          <Text role="heading" style={[styles.title, { color: t.textPrimary }]}>
            {isCorrection ? tr('GST rate corrected') : trf('Starts {0}', since)}
          </Text>
          {notification && <Text style={small}>{trf('Notification {0}', notification)}</Text>}
        </View>
        {seenAt ? (
          <Text style={small}>{tr('Seen')}</Text>
        ) : (
          <Btn label={tr('Got it')} kind="ghost" busy={busy} onPress={onSeen} />
        )}
      </View>
      {items.map((item) => (
        <View key={item.productId} style={styles.row}>
          <View style={styles.words}>
            <Text style={[styles.name, { color: t.textPrimary }]}>{item.name}</Text>
            {item.hsnCode && <Text style={small}>{codeName(item.hsnCode)}</Text>}
            {isCorrection && (
              <Text style={small}>
                {trf(
                  'Your saved rate was not the legal rate — set to {0} (was {1})',
                  newRate(item),
                  oldRate(item) ?? tr('no rate'),
                )}
              </Text>
            )}
          </View>
          {!isCorrection && (
            <Text style={[styles.name, { color: t.textPrimary }]}>
              {`${oldRate(item) ?? tr('No GST rate')} → ${newRate(item)}`}
            </Text>
          )}
        </View>
      ))}
      {billsAtOldRate > 0 && (
        <Text style={[styles.small, { color: t.danger }]}>
          {billsAtOldRate === 1
            ? trf(
                '{0} bill since {1} charged the old rate — your CA has it for a correction note',
                1,
                since,
              )
            : trf(
                '{0} bills since {1} charged the old rate — your CA has them for a correction note',
                billsAtOldRate,
                since,
              )}
        </Text>
      )}
    </Card>
  )
}

/**
 * Rates are in hundredths of a percent: 1800 gives "18%" and 250 gives "2.5%". This constant and
 * the next stand below the component that needs them, which works because they are called on
 * rendering, when the module has already been loaded.
 */
const percent = (bps: number): string => `${bps / 100}%`

/**
 * Exempt is tested first, so the rate of an exempt item is never shown. It is not the same as a
 * rate of 0, which reads "0%".
 */
const newRate = ({ toExempt, toRateBps }: RateNoticeItem): string =>
  toExempt ? tr('Exempt') : percent(toRateBps)

/**
 * Null means that no rate was saved before. It is left to the caller to word this, since a
 * correction writes "no rate" inside a sentence and a change writes "No GST rate" on its own. A
 * saved rate of 0 is not null and gives "0%".
 */
function oldRate({ fromExempt, fromRateBps }: RateNoticeItem): string | null {
  if (fromExempt) return tr('Exempt')
  return fromRateBps === null ? null : percent(fromRateBps)
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, gap: 2 },
  title: { fontFamily: fonts.bold, fontSize: 15 },
  name: { fontFamily: fonts.medium, fontSize: textSize.body },
  small: { fontFamily: fonts.medium, fontSize: textSize.chip, lineHeight: 18 },
})
