import { useEffect, useRef, useState } from 'react'
import { alert } from '#/platform/alert'
import { confirm } from '#/ui/doc/confirm'
import { errText } from '#/ui/doc/errText'
import { type BilledFrom, getAlreadyBilled } from '../client'
import { alreadyWords } from '../rules/billedAlready'

interface Question {
  title: string
  words: string
  label: string
  /** The title, where nobody could find out what to ask. */
  failed: string
  onYes: () => void
}

/** Asks before something is billed. The same goods may have reached a bill on another way: that is told first. */
export function useBillQuestion(from: BilledFrom, id: string) {
  const [isAsking, setAsking] = useState(false)
  const isLeft = useRef(false)
  useEffect(() => {
    isLeft.current = false
    return () => void (isLeft.current = true)
  }, [])

  async function ask({ title, words, label, failed, onYes }: Question): Promise<void> {
    setAsking(true)
    try {
      const told = alreadyWords(await getAlreadyBilled(from, id))
      if (!isLeft.current) confirm(title, [...told, words].join('\n\n'), label, onYes)
    } catch (error) {
      if (!isLeft.current) alert(failed, errText(error))
    } finally {
      setAsking(false)
    }
  }
  return { isAsking, ask: (question: Question) => void ask(question) }
}
