import { useEffect, useState } from 'react'
import { mayOverrideRule } from '../../billing/ruleRefusal'
import { tr } from '../../i18n/tr'
import { BARCODE_ANSWER_KEY, getToken, store } from '../../net/session'
import { barcodeAnswerOf } from '../../sell/bill/rules/itemWords'
import { businessPreferences, saveBusinessPreferences } from '../../settings/business/client'
import { roleOf } from '../../store/roleOf'

/** Whether the shop puts barcodes on its items; null while nobody has said so. */
export type BarcodeAnswer = boolean | null

const readAnswer = async (): Promise<BarcodeAnswer> =>
  barcodeAnswerOf({ ...(await businessPreferences()) })

export async function cachedBarcodeAnswer(): Promise<BarcodeAnswer> {
  const kept = await store.get(BARCODE_ANSWER_KEY).catch(() => null)
  return kept === 'yes' ? true : kept === 'no' ? false : null
}

export async function rememberBarcodeAnswer(answer: BarcodeAnswer): Promise<void> {
  const written =
    answer === null
      ? store.del(BARCODE_ANSWER_KEY)
      : store.set(BARCODE_ANSWER_KEY, answer ? 'yes' : 'no')
  await written.catch(() => {
    // The next refresh keeps it.
  })
}

/** The server's answer, or the kept one where there is no telling. */
export async function refreshBarcodeAnswer(): Promise<BarcodeAnswer> {
  try {
    const answer = await readAnswer()
    await rememberBarcodeAnswer(answer)
    return answer
  } catch {
    return cachedBarcodeAnswer()
  }
}

export function useBarcodeAnswer(): BarcodeAnswer {
  const [answer, setAnswer] = useState<BarcodeAnswer>(null)
  useEffect(() => {
    let isWanted = true
    let isFresh = false
    void cachedBarcodeAnswer().then((kept) => {
      // A slow phone must not put the old answer over the new one.
      if (isWanted && !isFresh) setAnswer(kept)
    })
    void refreshBarcodeAnswer().then((told) => {
      isFresh = true
      if (isWanted) setAnswer(told)
    })
    return () => {
      isWanted = false
    }
  }, [])
  return answer
}

/** Asks whoever runs the shop, once, whether its items carry barcodes. */
export function useBarcodeQuestion() {
  const [due, setDue] = useState(false)
  const [error, setError] = useState<string | null>(null)
  useEffect(() => {
    let isWanted = true
    const look = async () => {
      if (!mayOverrideRule(roleOf(await getToken()))) return
      const answer = await readAnswer()
      if (isWanted) setDue(answer === null)
    }
    look().catch(() => {
      // Asked the next time.
    })
    return () => {
      isWanted = false
    }
  }, [])

  async function answer(enabled: boolean): Promise<void> {
    setError(null)
    try {
      await saveBusinessPreferences({ itemBarcodeEnabled: enabled })
      await rememberBarcodeAnswer(enabled)
      setDue(false)
    } catch (failure) {
      setError(failure instanceof Error ? failure.message : tr('Could not save that'))
    }
  }
  return { due, answer, error }
}
