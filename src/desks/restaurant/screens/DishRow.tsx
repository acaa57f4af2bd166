/*
 * Shows one dish of an order with its quantity, note, amount and kitchen state, and lets an unsent
 * dish be given a course or held. The row keeps no state: stateOf derives the text and colour from
 * the props, and a tap on a chip hands a whole new mark to onMark. The parent has to pass that
 * mark back before the chips change.
 */
import { StyleSheet, View } from 'react-native'
import { lineSubtotalPaise, formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { RestItem } from '#/store/records/restaurant'
import { Body } from '#/ui/page/Body'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Row } from '#/ui/page/Row'
import { type Colour, useTheme } from '#/ui/theme/theme'
import { COURSE_MAX, type CourseMark } from '../rules/courses'
import { NOT_IN_KITCHEN } from '../rules/kitchen'
import { qtyMillis } from '../rules/quantities'

interface DishRowProps {
  dish: RestItem
  first: boolean
  /**
   * Shown once the dish is past NEW, unless it is ready, cancelled or unheard.
   */
  kotName: string
  /** It was sent, and the kitchen has not heard of it. */
  isUnheard: boolean
  mark: CourseMark
  /** Null once the order is closed. */
  onMark: ((mark: CourseMark) => void) | null
  onPress: (() => void) | undefined
}

/**
 * Counts from 1: index 0 becomes course 1, and the last is COURSE_MAX itself.
 */
const COURSES = Array.from({ length: COURSE_MAX }, (_, at) => at + 1)

/**
 * The status decides first, so isUnheard counts only for a dish that is not new, ready or
 * cancelled. The colour is a key of the theme, which the row looks up when it renders.
 */
function stateOf({ dish, kotName, isUnheard, mark }: DishRowProps): {
  text: string
  colour: Colour
} {
  switch (dish.status) {
    case 'NEW':
      // The course is named only while the dish is held; otherwise it reads as not sent, whichever
      // course is chosen.
      return {
        text: mark.held ? trf('Held (course {0})', mark.course) : tr('Not sent'),
        colour: 'warning',
      }
    case 'READY':
      return { text: tr('Ready'), colour: 'success' }
    case 'VOID':
      return { text: trf('Cancelled — {0}', dish.voidReason ?? ''), colour: 'textTertiary' }
    default:
      if (isUnheard) return { text: tr(NOT_IN_KITCHEN), colour: 'danger' }
      return { text: trf('KOT {0}', kotName), colour: 'textTertiary' }
  }
}

/** A dish on an order, and how far the kitchen is with it. */
export function DishRow(props: DishRowProps) {
  const { dish, first, mark, onMark, onPress } = props
  const t = useTheme()
  const { qty, name, note, status, unitPricePaise, syncError } = dish
  // A cancelled dish stays on the list, struck through and without an amount, so that its reason
  // can still be read.
  const isGone = status === 'VOID'
  const state = stateOf(props)
  return (
    <>
      <Row first={first} onPress={onPress}>
        <View style={styles.words}>
          <Body
            strong={!isGone}
            dim={isGone}
            style={isGone && styles.gone}
          >{`${qty} × ${name}`}</Body>
          {note ? <Body dim>{note}</Body> : null}
          <Body dim style={{ color: t[state.colour] }}>
            {[state.text, syncError].filter(Boolean).join(' · ')}
          </Body>
        </View>
        {!isGone && (
          <Body strong>{formatPaise(lineSubtotalPaise(qtyMillis(qty), unitPricePaise))}</Body>
        )}
      </Row>
      {status === 'NEW' && onMark && (
        <View style={styles.courses}>
          <Body dim>{tr('Course')}</Body>
          <Chips>
            {COURSES.map((course) => (
              <Chip
                key={course}
                role="radio"
                label={String(course)}
                active={course === mark.course}
                onPress={() => onMark({ ...mark, course })}
              />
            ))}
            <Chip
              label={tr('Hold')}
              active={mark.held}
              onPress={() => onMark({ ...mark, held: !mark.held })}
            />
          </Chips>
        </View>
      )}
    </>
  )
}

/**
 * The negative top margin draws the course chips up to the dish they belong to.
 */
const styles = StyleSheet.create({
  words: { flex: 1, gap: 1 },
  gone: { textDecorationLine: 'line-through' },
  courses: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: -8, marginBottom: 8 },
})
