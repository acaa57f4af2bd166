import { useCallback, useEffect, useRef, useState } from 'react'
import type { CourseMark, CourseMarks } from '../rules/courses'
import { readCourseMarks, writeCourseMarks } from './courseMarks'

const isUsual = (mark: CourseMark | null): boolean => !mark || (mark.course === 1 && !mark.held)

/** The courses of the dishes that have not gone to the kitchen. They outlive the screen. */
export function useCourseMarks() {
  const [marks, setMarks] = useState<CourseMarks>({})
  const [ready, setReady] = useState(false)
  /** What is shown is what is right: the next press may come before this one is drawn. */
  const now = useRef<CourseMarks>({})

  useEffect(() => {
    let gone = false
    void readCourseMarks().then((stored) => {
      if (gone) return
      now.current = { ...stored, ...now.current }
      setMarks(now.current)
      setReady(true)
    })
    return () => {
      gone = true
    }
  }, [])

  const keep = useCallback((next: CourseMarks) => {
    now.current = next
    setMarks(next)
    // A phone that cannot keep them has them until the screen closes.
    writeCourseMarks(next).catch(() => undefined)
  }, [])

  const clear = useCallback(
    (ids: readonly string[]) =>
      keep(Object.fromEntries(Object.entries(now.current).filter(([id]) => !ids.includes(id)))),
    [keep],
  )

  const set = useCallback(
    (id: string, mark: CourseMark | null) => {
      if (!mark || isUsual(mark)) clear([id])
      else keep({ ...now.current, [id]: mark })
    },
    [clear, keep],
  )

  return { marks, ready, set, clear }
}
