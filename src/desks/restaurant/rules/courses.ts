/** Courses are numbered from 1. */
export const COURSE_MAX = 5

/** A dish without a mark is of the first course, and not held. */
export interface CourseMark {
  course: number
  held: boolean
}

export type CourseMarks = Readonly<Record<string, CourseMark>>

interface Dish {
  id: string
  /** An add-on comes with its dish. */
  comesOn?: string | null
}

/**
 * An add-on is looked up under its dish's id, so a mark stored under the add-on's own id has no
 * effect here.
 */
const markedAs = ({ id, comesOn }: Dish): string => comesOn ?? id

export const markOf = (dish: Dish, marks: CourseMarks): CourseMark =>
  marks[markedAs(dish)] ?? { course: 1, held: false }

/**
 * Anything but a whole number from 1 to 5 falls back to the first course: 0, 6, 2.5 and the text
 * "2" all give 1.
 */
export const cleanCourse = (value: unknown): number =>
  typeof value === 'number' && Number.isInteger(value) && value >= 1 && value <= COURSE_MAX
    ? value
    : 1

const courseOf = (dish: Dish, marks: CourseMarks): number => cleanCourse(markOf(dish, marks).course)
const isHeld = (dish: Dish, marks: CourseMarks): boolean => markOf(dish, marks).held

export const dishesToSend = <D extends Dish>(dishes: readonly D[], marks: CourseMarks): D[] =>
  dishes.filter((dish) => !isHeld(dish, marks))

/**
 * A dish of that course that is not held is left out, because `dishesToSend` already returns it.
 */
export const dishesOfCourse = <D extends Dish>(
  dishes: readonly D[],
  marks: CourseMarks,
  course: number,
): D[] => dishes.filter((dish) => isHeld(dish, marks) && courseOf(dish, marks) === course)

export function heldCourses(dishes: readonly Dish[], marks: CourseMarks): number[] {
  const held = dishes.filter((dish) => isHeld(dish, marks))
  // Held dishes of courses 3, 2 and 3 give [2, 3].
  return [...new Set(held.map((dish) => courseOf(dish, marks)))].sort((a, b) => a - b)
}

/** Holds back that course and all after it. */
export function holdFromCourse(
  dishes: readonly Dish[],
  marks: CourseMarks,
  first: number,
): CourseMarks {
  // With `first` 2, dishes of courses 2 and 3 are held, while a mark on course 1 stays as it was.
  const later = dishes.filter((dish) => courseOf(dish, marks) >= first)
  // An add-on and its dish write the same key with the same value, so the repeat does no harm.
  const held = later.map((dish) => [markedAs(dish), { course: courseOf(dish, marks), held: true }])
  return { ...marks, ...Object.fromEntries(held) }
}
