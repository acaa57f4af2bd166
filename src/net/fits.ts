import { isRecord } from './isRecord'

/**
 * An answer as it can be: each field that is always there, with any value of its kind, and one entry of each
 * list. Null stands for what may be null, and for what nobody looks into.
 */
export type Example<T> = T extends readonly (infer Entry)[]
  ? readonly [Example<Entry>] | null
  : T extends object
    ? { [Key in keyof T as undefined extends T[Key] ? never : Key]: Example<T[Key]> } | null
    : T | null

type Sample = string | number | boolean | null | readonly Sample[] | { [key: string]: Sample }

function holds(sample: Sample, answer: unknown): boolean {
  if (sample === null) return true
  if (Array.isArray(sample)) {
    return Array.isArray(answer) && answer.every((entry) => holds(sample[0] ?? null, entry))
  }
  // A figure may be null: not everybody sees all of them.
  if (typeof sample !== 'object') return answer === null || typeof answer === typeof sample
  return isRecord(answer) && Object.entries(sample).every(([key, part]) => holds(part, answer[key]))
}

/**
 * Whether an answer has what its screen reads. A server, or a network in front of it, that answers `{}` once
 * breaks the screen; kept on the phone, that answer breaks it again with every start.
 */
export const fits = <T>(example: Example<T>, answer: unknown): answer is T =>
  holds(example as Sample, answer)
