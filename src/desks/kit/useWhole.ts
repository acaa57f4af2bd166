import { useState } from 'react'
import { sameInputs } from '#/store/sameInputs'
import { type LoadState, useLoad } from '#/ui/page/useLoad'
import { type Part, readWhole } from './rules/readWhole'

/** A list of the server to its end, which shows its first page while the others come. */
export function useWhole<Row extends { id: string }, Answer extends Part<Row>>(
  read: (page: number) => Promise<Answer>,
  question: readonly unknown[] = [],
): LoadState<Answer> {
  const [early, setEarly] = useState<{ question: readonly unknown[]; answer: Answer }>()
  const load = useLoad(
    () => readWhole<Row, Answer>(read, (answer) => setEarly({ question, answer })),
    question,
  )
  // An answer stands only under the question that it answers.
  const isShown = load.data === undefined && early && sameInputs(early.question, question)
  return isShown ? { ...load, data: early.answer } : load
}
