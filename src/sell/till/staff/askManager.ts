import { useSyncExternalStore } from 'react'
import type { PosAction } from '../rules/roleCan'
import type { PosStaff } from './cleanStaff'

interface Question {
  action: PosAction
  /** The manager does not see what lies below. */
  about: string
  answer: (manager: PosStaff | null) => void
}

let question: Question | null = null
const listeners = new Set<() => void>()

function put(next: Question | null): void {
  question = next
  for (const listener of listeners) listener()
}

const subscribe = (listener: () => void): (() => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Null for no leave. */
export function answerQuestion(manager: PosStaff | null): void {
  const asked = question
  put(null)
  asked?.answer(manager)
}

/** Waits for a manager's PIN, on whatever screen of the till is open; null when nobody gives it. */
export function askManager(action: PosAction, about: string): Promise<PosStaff | null> {
  answerQuestion(null)
  return new Promise((answer) => put({ action, about, answer }))
}

export const useQuestion = (): Question | null => useSyncExternalStore(subscribe, () => question)
