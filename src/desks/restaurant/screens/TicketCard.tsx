/*
 * Shows one kitchen ticket with its number, place, age and dishes. The ticket comes in ready made
 * and presses go out through callbacks, so nothing is saved here. Whether the ticket is stopped is
 * decided once from its dishes, and that changes the border, the warning text and the button
 * together. Each dish is a line that can be pressed by itself, and the button at the bottom speaks
 * for the whole ticket.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trc, trf } from '#/i18n/tr'
import type { RestItem } from '#/store/records/restaurant'
import { Tag } from '#/ui/doc/Tag'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { type Colour, fonts, useTheme } from '#/ui/theme/theme'
import { isBilledTable, ticketStopped } from '../rules/board'
import { kotName } from '../rules/numberNames'
import { placeOf } from '../rules/placeOf'
import { minutesSince } from '../rules/shopClock'
import type { Ticket } from './useTickets'

interface TicketCardProps {
  ticket: Ticket
  /**
   * Shown in the danger colour after two exclamation marks. A stopped ticket hides it, as the
   * cancellation is what the cook must read then.
   */
  flag: string | undefined
  now: number
  tableName: (tableId: string | null) => string
  onDishReady: (dish: RestItem) => void
  /**
   * Serves both wordings of the bottom button, "All ready" and "Clear". The caller has to tell the
   * two cases apart from the ticket itself.
   */
  onReady: () => void
}

/**
 * Both limits are in minutes and inclusive. LATE_MIN must stay above SLOW_MIN, or the warning
 * colour would not be reached.
 */
const LATE_MIN = 20
const SLOW_MIN = 10

/**
 * The later limit is tested first, since 25 minutes would pass the test for slow as well. So 9
 * gives success, 10 and 19 give warning, and 20 gives danger.
 */
const ageColour = (minutes: number): Colour =>
  minutes >= LATE_MIN ? 'danger' : minutes >= SLOW_MIN ? 'warning' : 'success'

/** A kitchen ticket, in letters that are read from the stove. */
export function TicketCard(props: TicketCardProps) {
  const { ticket, flag, now, tableName, onDishReady, onReady } = props
  const t = useTheme()
  const { kot, order, dishes } = ticket
  const isStopped = ticketStopped(dishes)
  // Counted from when the ticket was made, not from when the table was opened, so a second round
  // starts with an age of its own.
  const minutes = minutesSince(kot.createdAt, now)
  // The order may be missing. Its entry is then falsy and is filtered out before joining, so the
  // heading is the ticket's name without a trailing dot.
  const heading = [trf('KOT {0}', kotName(kot)), order && placeOf(order, tableName)]
  return (
    <Card style={isStopped && { borderColor: t.danger, borderWidth: 2 }}>
      <View style={styles.head}>
        <Text style={[styles.heading, { color: t.textPrimary }]} role="heading">
          {heading.filter(Boolean).join(' · ')}
        </Text>
        {isBilledTable(order) && <Tag tone="off" label={trc('ticket', 'Billed')} />}
        <Text style={[styles.age, { color: t[ageColour(minutes)] }]}>
          {trf('{0} min', minutes)}
        </Text>
      </View>
      {isStopped && (
        <Text style={[styles.loud, { color: t.danger }]}>{tr('Cancelled — do not cook')}</Text>
      )}
      {!isStopped && flag ? (
        <Text style={[styles.loud, { color: t.danger }]}>{`!! ${flag}`}</Text>
      ) : null}
      {dishes.map((dish) => (
        <DishLine key={dish.id} dish={dish} onReady={() => onDishReady(dish)} />
      ))}
      <Btn
        ghost={isStopped}
        label={isStopped ? trc('ticket', 'Clear') : tr('All ready')}
        onPress={onReady}
      />
    </Card>
  )
}

/**
 * Words and colour for a dish's state. Whatever is neither READY nor VOID gets the invitation to
 * tap.
 */
function stateOf(status: string): { text: string; colour: Colour } {
  if (status === 'READY') return { text: tr('Ready'), colour: 'success' }
  if (status === 'VOID') return { text: tr('Cancelled — stop'), colour: 'danger' }
  return { text: tr('Tap when ready'), colour: 'accentInk' }
}

/**
 * One dish of the ticket. It takes presses only while its status is SENT, so a dish that is ready
 * or cancelled cannot be reported again from here.
 */
function DishLine({ dish, onReady }: { dish: RestItem; onReady: () => void }) {
  const t = useTheme()
  const { qty, name, note, status } = dish
  // A cancelled dish stays in the list, dimmed and struck through, so that the cook sees what to
  // stop.
  const isGone = status === 'VOID'
  const state = stateOf(status)
  return (
    <Pressable
      role="button"
      disabled={status !== 'SENT'}
      onPress={onReady}
      style={({ pressed }) => [
        styles.dish,
        { borderTopColor: t.divider },
        pressed && { backgroundColor: t.hover },
      ]}
    >
      <View style={styles.words}>
        <Text
          style={[
            styles.name,
            { color: isGone ? t.textTertiary : t.textPrimary },
            isGone && styles.gone,
          ]}
        >
          {`${qty} × ${name}`}
        </Text>
        {note ? <Text style={[styles.note, { color: t.textSecondary }]}>{note}</Text> : null}
      </View>
      <Text style={[styles.state, { color: t[state.colour] }]}>{state.text}</Text>
    </Pressable>
  )
}

/**
 * The words take the free width and the state is capped at 110, so a long dish name wraps beside
 * the state and does not push it out.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'baseline', gap: 10, marginBottom: 6 },
  heading: { flex: 1, fontFamily: fonts.bold, fontSize: 15 },
  age: { fontFamily: fonts.bold, fontSize: 14 },
  loud: { fontFamily: fonts.bold, fontSize: 15, marginBottom: 6 },
  dish: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingVertical: 8,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  words: { flex: 1, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: 16, lineHeight: 22 },
  gone: { textDecorationLine: 'line-through' },
  note: { fontFamily: fonts.medium, fontSize: 13.5, lineHeight: 18 },
  state: { fontFamily: fonts.semibold, fontSize: 12, maxWidth: 110, textAlign: 'right' },
})
