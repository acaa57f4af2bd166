/*
 * Tells the reader which period the home figures cover and how fresh they are. Without a report it
 * is a single message: a tap to retry after an error while online, else that the books are being
 * read, or that they wait for a connection. With one it gives the age of a cached copy, then the
 * period with returns and advances.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { asOfLabel, asOfNote } from '#/books/reports/parts/asOf'
import { periodText } from './periodText'
import type { BusinessFigures } from './useBusinessFigures'

/** From when the figures are, and what they leave out. */
export function PeriodNote({ figures, online }: { figures: BusinessFigures; online: boolean }) {
  const { report, cachedAt, refreshing, error, reload } = figures
  // Only a missing report leads here: an error beside a report that is already there is not shown.
  if (!report) {
    return (
      <View style={styles.note}>
        {online && error ? (
          <Pressable role="button" onPress={reload} hitSlop={12}>
            <Body dim>{tr('Could not load. Tap to try again.')}</Body>
          </Pressable>
        ) : (
          <Body dim>
            {online
              ? tr('Reading your books…')
              : tr(
                  'These figures come from your books — they will fill in when you are back online.',
                )}
          </Body>
        )}
      </View>
    )
  }
  const { period, returns, advancesHeldPaise } = report
  // What does not apply is null and is filtered out before the join, so no stray dot is left
  // behind. Zero returns and zero advances count as not applying.
  const parts = [
    periodText(period),
    returns && returns.currentPaise > 0
      ? trf('after returns {0}', formatPaise(returns.currentPaise))
      : null,
    advancesHeldPaise ? trf('Advances held {0}', formatPaise(advancesHeldPaise)) : null,
  ]
  return (
    <View style={styles.note}>
      {cachedAt !== null && (
        <Body dim>{trf('As of {0}{1}', asOfLabel(cachedAt), asOfNote(online, refreshing))}</Body>
      )}
      <Body dim>{parts.filter(Boolean).join(' · ')}</Body>
    </View>
  )
}

const styles = StyleSheet.create({ note: { marginTop: -4, marginBottom: 10 } })
