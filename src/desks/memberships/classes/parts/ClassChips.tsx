/*
 * Loads the classes, shows them as chips and renders its children with the name of the chosen one.
 * The children are a function and run only when there is a class, so they never have to deal with
 * a missing name.
 */
import type { ReactNode } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { useLoad } from '#/ui/page/useLoad'
import { listEnrolmentClasses } from '../../client'
import { Hint } from '../../parts/Hint'

interface ClassChipsProps {
  /** What belongs to the class that is chosen. */
  children: (className: string) => ReactNode
}

/** The classes that go on, of which one is always chosen. */
export function ClassChips({ children }: ClassChipsProps) {
  const load = useLoad(() => listEnrolmentClasses(true))
  const [asked, setAsked] = useVisitState<string>('class', () => '')
  return (
    <Answer load={load} rows={3}>
      {({ items }) => {
        // A remembered name may no longer be in the list, or none was picked yet; the first class
        // then stands in. The stored name is not overwritten, so it counts again if that class
        // returns.
        const chosen = items.find(({ name }) => name === asked) ?? items[0]
        if (!chosen) {
          return (
            <Hint>{tr('Add your classes first (under Students), then make the timetable.')}</Hint>
          )
        }
        return (
          <>
            <Chips
              options={items.map(({ name }) => [name, name] as const)}
              value={chosen.name}
              onChange={setAsked}
            />
            {children(chosen.name)}
          </>
        )
      }}
    </Answer>
  )
}
