import { useEffect, useState } from 'react'
import { cachedGstQuestions, refreshGstQuestions } from './gstAnswers'
import type { GstQuestion } from './gstQuestions'

/** The GST questions; undefined until the first answer, null where the phone has none. */
export function useGstQuestions(online: boolean): GstQuestion[] | null | undefined {
  const [questions, setQuestions] = useState<GstQuestion[] | null>()
  useEffect(() => {
    let wanted = true
    const load = async () => {
      const fresh = online ? await refreshGstQuestions() : null
      const found = fresh ?? (await cachedGstQuestions())
      if (wanted) setQuestions(found)
    }
    void load()
    return () => {
      wanted = false
    }
  }, [online])
  return questions
}
