import { useState } from 'react'
import { answers, kindOf, motorSparesAnswer, questionFor } from '../../billing/gstQuestions'
import { optionForName } from '../../billing/legalRate'
import type { GstAnswerOption } from '../../billing/rateBook'
import { useGstQuestions } from '../../billing/useGstQuestions'
import { HSN_RE } from '../../store/writes/items'
import { useConnection } from '../../store/useConnection'
import { useTrade } from '../../trade/useTrade'

/**
 * What a new item's code leaves open about its GST rate. Without the answer neither the item nor any
 * bill with it could leave the phone. The trade or the item's name may give it.
 */
export function useGstAnswer(code: string, name: string) {
  const { online } = useConnection()
  const trade = useTrade()
  const questions = useGstQuestions(online) ?? []
  const [picked, setPicked] = useState<string | null>(null)
  const question = HSN_RE.test(code) ? questionFor(questions, code, kindOf(code)) : null
  const variant =
    question &&
    (answers(question, picked)
      ? picked
      : (motorSparesAnswer(trade, code, question) ??
        optionForName(question.options, name)?.variant))
  return {
    question,
    answer: question?.options.find((option) => option.variant === variant) ?? null,
    pick: ({ variant: chosen }: GstAnswerOption) => setPicked(chosen),
  }
}
