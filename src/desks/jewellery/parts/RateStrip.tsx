/*
 * Shows a shop's kept gold-board rates above the counter, one cell for each metal and purity, with
 * a line below that says how fresh they are. That line turns to the warning colour when the phone
 * is offline or the board's rates belong to an earlier day. Without a board it shows one sentence
 * instead: null asks for a first connection, undefined says the reading still runs. It keeps no
 * state; all it shows follows from its props and the clock at render time.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { oldRatesDay } from '#/trade/rules/jewels/oldRatesDay'
import { dateText, indiaDayOf, shortDateTime } from '#/ui/dates'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import type { KeptBoard } from '#/trade/jewels/rateBoard'

interface RateStripProps {
  /** Undefined while the phone is still looking for it. */
  board: KeptBoard | null | undefined
  online: boolean
}

/**
 * Pads to two places, so five past nine reads 09:05 and not 9:5.
 */
const twoDigits = (value: number): string => String(value).padStart(2, '0')

/** The hour alone would pass the rates of last week for today's. */
function timeOf(at: number): string {
  // Calendar days in India are compared, not the age: a board set at 23:50 and looked at by 00:10
  // is only 20 minutes old, yet gets its date too.
  if (indiaDayOf(at) !== indiaDayOf(Date.now())) return shortDateTime(at)
  const time = new Date(at)
  return `${twoDigits(time.getHours())}:${twoDigits(time.getMinutes())}`
}

/** What a gram costs today. */
export function RateStrip({ board, online }: RateStripProps) {
  const t = useTheme()
  // Stays falsy while there is no board, and otherwise holds the day the rates belong to if that
  // is not today.
  const oldDay = board && oldRatesDay(board.board, indiaDayOf(Date.now()))
  return (
    <View
      role="group"
      aria-label={tr('Today’s rate board')}
      style={[styles.card, { backgroundColor: t.card, borderColor: t.cardBorder }, soft(t, 'edge')]}
    >
      {board ? (
        <>
          <View style={styles.rates}>
            {board.board.items.map(({ metal, purity, ratePerGramPaise }) => (
              <View key={`${metal} ${purity}`} style={styles.one}>
                <Text style={[styles.metal, { color: t.textSecondary }]}>
                  {`${metal} ${purity}`}
                </Text>
                <Text style={[styles.rate, { color: t.textPrimary }]}>
                  {`${formatPaise(ratePerGramPaise)}/g`}
                </Text>
              </View>
            ))}
          </View>
          <Text style={[styles.time, { color: online && !oldDay ? t.textTertiary : t.warning }]}>
            {oldDay
              ? trf(
                  // Without a signal nobody knows what was set since.
                  online ? 'Rates of {0}: not set today' : 'Offline — rates of {0}',
                  dateText(oldDay, getLang(), { year: false }),
                )
              : trf(online ? 'Rate as of {0}' : 'Offline — rate as of {0}', timeOf(board.at))}
          </Text>
        </>
      ) : (
        <Text
          style={[styles.metal, { color: board === null ? t.warning : t.textSecondary }]}
          aria-live="polite"
        >
          {board === null
            ? tr('Rate board not read yet — connect once to price an ornament.')
            : tr('Reading the rate board…')}
        </Text>
      )}
    </View>
  )
}

/**
 * Two cells need 130 + 16 + 130 = 276 of width to share a row; a third needs 422, else it wraps
 * and grows.
 */
const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 14, paddingHorizontal: 14, paddingVertical: 10, gap: 4 },
  rates: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 6 },
  // Two beside each other on a phone.
  one: { flexGrow: 1, flexBasis: 130 },
  metal: { fontFamily: fonts.medium, fontSize: 12.5, lineHeight: 17 },
  rate: { fontFamily: fonts.semibold, fontSize: 15, fontVariant: ['tabular-nums'] },
  time: { fontFamily: fonts.medium, fontSize: 12 },
})
