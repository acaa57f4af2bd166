/*
 * Shows the fridge readings of a chosen period under a form for adding a new one. The period
 * picker supplies the range for the load, and the answer brings the readings together with a count
 * of those out of range. That count decides whether the warning above the list and the red legend
 * below it appear, while each line takes its own mark from the state of its reading.
 */
import { tr, trf } from '#/i18n/tr'
import { shortDateTime } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import { useTheme } from '#/ui/theme/theme'
import type { LineProps } from '#/desks/kit/Line'
import { Answer } from '#/desks/kit/Answer'
import { usePeriod } from '#/desks/kit/usePeriod'
import { type FridgeReading, getFridgeLog } from '#/desks/retail/pharmacy/client'
import { Lines } from '#/desks/kit/Lines'
import { fridgeWords, tenthsText } from '#/desks/retail/pharmacy/rules/fridge'
import { ReadingForm } from './ReadingForm'

/** What the medicine fridges had, as an inspector asks to see it. */
export function FridgeLog() {
  const t = useTheme()
  const { range, key, picker } = usePeriod()
  // Without a range no loader is passed on. The dependency is key and not range, so the reload
  // follows the key of the period and not the identity of an object.
  const load = useLoad(range && (() => getFridgeLog(range)), [key])
  return (
    <>
      <ReadingForm />
      {picker}
      <Answer load={load}>
        {({ items, out }) => (
          <>
            {out > 0 && (
              <Note tone="warning">
                {out === 1
                  ? trf('{0} reading outside 2 to 8 degrees', out)
                  : trf('{0} readings outside 2 to 8 degrees', out)}
              </Note>
            )}
            <Lines
              title={tr('Readings')}
              none={tr('No reading in this period.')}
              items={items}
              lineOf={lineOf}
            />
            {out > 0 && (
              <Body dim style={{ color: t.danger }}>
                {`! ${tr('Too cold')} / ${tr('Too warm')}`}
              </Body>
            )}
          </>
        )}
      </Answer>
    </>
  )
}

/**
 * Any state other than 'OK' gets the '!' and the danger look. For 'OK' the spread receives false,
 * which adds no properties at all.
 */
const lineOf = ({ tempTenths, state, readAt, fridgeName, note }: FridgeReading): LineProps => ({
  title: `${tenthsText(tempTenths)} °C · ${tr(fridgeWords(state))}`,
  sub: dotted([shortDateTime(readAt), fridgeName, note]),
  ...(state !== 'OK' && { right: '!', danger: true }),
})
