/*
 * Shows a month of days or a page of twenty years, and reports a pressed day as an ISO string.
 * Calendar keeps the shown month as a single number and derives year, month and page from it.
 * Years writes a picked year back into that number, while Days passes a pressed day on to the
 * caller. The chosen day belongs to the caller; leafing changes only what is shown.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { MONTHS_LONG } from '#/i18n/months'
import { tr, trk } from '#/i18n/tr'
import { monthGrid, parseIso, pickedIso } from '../dates'
import { fonts, useTheme } from '../theme/theme'
import { Leaf } from './Leaf'
import { dayDigits } from '#/billing/dayDigits'

/**
 * Names and days are matched by column alone, so this order must agree with the order of the cells
 * from `monthGrid`.
 */
const WEEKDAYS = [trk('Su'), trk('Mo'), trk('Tu'), trk('We'), trk('Th'), trk('Fr'), trk('Sa')]

interface CalendarProps {
  /** The chosen day; its month is shown first. */
  value: string
  today: string
  min?: string | undefined
  /**
   * Inclusive, like `min`. Leave it undefined for no limit: every day sorts after an empty string,
   * so an empty `max` would shut them all.
   */
  max?: string | undefined
  onPick: (day: string) => void
}

/**
 * Sets the width of a year in the styles: 100 / 4 gives 25%, so twenty years fill five rows.
 */
const YEARS_PER_ROW = 4
/** As many as a sheet has room for. */
const YEARS = 20
/** As many as a month can touch: were there fewer rows, the sheet would shrink, and "‹" leave the finger. */
const WEEKS = 6

/** A month of days to press, with a way to the months beside it, and to the years. */
export function Calendar({ value, today, min, max, onPick }: CalendarProps) {
  const t = useTheme()
  // Months since the year 0, so that leafing needs no care at the turn of the year.
  const [shown, setShown] = useState(() => {
    // An empty or impossible value, such as "2026-02-31", falls back to the month of today. This
    // runs once per mount, so a later change of `value` does not move the shown month.
    const [year, month] = parseIso(value) ?? parseIso(today) ?? [0, 1]
    // January 2026 becomes 2026 * 12 + 1 - 1 = 24312. One step back is 24311, which reads below as
    // year 2025 and month 12.
    return year * 12 + month - 1
  })
  const [isByYear, setByYear] = useState(false)
  const year = Math.floor(shown / 12)
  const month = (shown % 12) + 1
  // Pages start at multiples of twenty: 2026 % 20 is 6, so the page runs from 2020 to 2039.
  const firstYear = year - (year % YEARS)
  // In the year view a step is 240 months, which keeps the month and the year's place on its page.
  // Two steps back from January 2026 lead to January 1986, on the page 1980 – 1999.
  const leaf = isByYear ? 12 * YEARS : 1
  return (
    <>
      <View style={styles.row}>
        <Leaf mark="‹" label={tr('Previous')} onPress={() => setShown(shown - leaf)} />
        <Pressable
          role="button"
          aria-expanded={isByYear}
          onPress={() => setByYear(!isByYear)}
          style={styles.title}
        >
          <Text style={[styles.month, { color: t.textPrimary }]} role="heading">
            {isByYear
              ? `${firstYear} – ${firstYear + YEARS - 1}`
              : `${tr(MONTHS_LONG[month - 1] ?? '')} ${year}`}
          </Text>
          <Text aria-hidden style={{ color: t.accent }}>
            {isByYear ? '▴' : '▾'}
          </Text>
        </Pressable>
        <Leaf mark="›" label={tr('Next')} onPress={() => setShown(shown + leaf)} />
      </View>
      {isByYear ? (
        <Years
          first={firstYear}
          shown={year}
          min={min}
          max={max}
          onPick={(picked) => {
            // The month stays as it was and no day is reported yet; the view goes back to days so
            // that one can be pressed.
            setShown(picked * 12 + month - 1)
            setByYear(false)
          }}
        />
      ) : (
        <Days {...{ year, month, value, today, min, max, onPick }} />
      )}
    </>
  )
}

interface YearsProps {
  first: number
  shown: number
  min: string | undefined
  max: string | undefined
  onPick: (year: number) => void
}

/** Whoever was born in 1990 is not looked for month by month. */
function Years({ first, shown, min = '', max, onPick }: YearsProps) {
  const t = useTheme()
  return (
    <View style={styles.years}>
      {Array.from({ length: YEARS }, (_, at) => first + at).map((year) => {
        // Only the year parts are compared, as text, which sorts like numbers while both have four
        // digits. A `min` of "1988-03-01" shuts 1987 but leaves 1988 open, since part of it is
        // allowed.
        const disabled =
          String(year) < min.slice(0, 4) || (max !== undefined && String(year) > max.slice(0, 4))
        const isShown = year === shown
        return (
          <Pressable
            key={year}
            role="button"
            aria-selected={isShown}
            aria-disabled={disabled}
            disabled={disabled}
            onPress={() => onPick(year)}
            style={[
              styles.year,
              isShown && { backgroundColor: t.accent },
              disabled && styles.disabled,
            ]}
          >
            <Text style={[styles.number, { color: isShown ? t.accentText : t.textPrimary }]}>
              {year}
            </Text>
          </Pressable>
        )
      })}
    </View>
  )
}

interface DaysProps extends CalendarProps {
  year: number
  month: number
}

function Days({ year, month, value, today, min = '', max, onPick }: DaysProps) {
  const t = useTheme()
  const cells = monthGrid(year, month)
  // Slicing past the end gives an empty array, so a shorter month still gets its sixth row, held
  // open by the minimum height of `styles.week`.
  const weeks = Array.from({ length: WEEKS }, (_, week) => cells.slice(week * 7, week * 7 + 7))
  return (
    <>
      <View style={styles.row}>
        {WEEKDAYS.map((name) => (
          <Text key={name} style={[styles.weekday, { color: t.textTertiary }]}>
            {tr(name)}
          </Text>
        ))}
      </View>
      {weeks.map((days, week) => (
        <View key={week} style={[styles.row, styles.week]}>
          {days.map((day, weekday) => {
            // A blank view fills the column, so that the days after it stay under their own
            // weekdays.
            if (!day) return <View key={weekday} style={styles.cell} />
            // ISO days sort as text in date order, so plain comparisons are enough for the limits
            // below.
            const iso = pickedIso(year, month, day)
            return (
              <View key={weekday} style={styles.cell}>
                <Day
                  day={iso}
                  chosen={iso === value}
                  isToday={iso === today}
                  disabled={iso < min || (max !== undefined && iso > max)}
                  onPick={onPick}
                />
              </View>
            )
          })}
        </View>
      ))}
    </>
  )
}

interface DayProps {
  day: string
  chosen: boolean
  isToday: boolean
  disabled: boolean
  onPick: (day: string) => void
}

/**
 * The spoken name is the whole date, "25-12-2025", while the face shows only 25; `Number` turns
 * "05" into 5. Today's ring gives way to the accent fill once that day is chosen.
 */
function Day({ day, chosen, isToday, disabled, onPick }: DayProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={dayDigits(day)}
      aria-selected={chosen}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={() => onPick(day)}
      style={[
        styles.day,
        chosen && { backgroundColor: t.accent },
        isToday && !chosen && { borderWidth: 1, borderColor: t.accent },
        disabled && styles.disabled,
      ]}
    >
      <Text style={[styles.number, { color: chosen ? t.accentText : t.textPrimary }]}>
        {Number(day.slice(-2))}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  title: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
  month: { fontFamily: fonts.semibold, fontSize: 15, textAlign: 'center' },
  weekday: {
    flex: 1,
    fontFamily: fonts.semibold,
    fontSize: 11,
    textAlign: 'center',
    marginVertical: 6,
  },
  week: { minHeight: 42 },
  cell: { flex: 1, alignItems: 'center', paddingVertical: 2 },
  day: { width: 38, height: 38, borderRadius: 19, alignItems: 'center', justifyContent: 'center' },
  number: { fontFamily: fonts.medium, fontSize: 13.5 },
  years: { flexDirection: 'row', flexWrap: 'wrap', paddingVertical: 6 },
  year: {
    width: `${100 / YEARS_PER_ROW}%`,
    minHeight: 46,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disabled: { opacity: 0.35 },
})
