import { useEffect, useState } from 'react'
import { getBusinessPreferences, updateBusinessPreferences } from '#/billing/client'
import { preferences } from '#/billing/preferences'
import { mayOverrideRule } from '#/billing/ruleRefusal'
import { tr } from '#/i18n/tr'
import { getToken } from '#/net/session'
import { barcodeAnswerOf } from '#/sell/bill/rules/itemWords'
import { roleOf } from '#/store/roleOf'

/** Whether the shop puts barcodes on its items; null while nobody has said so. */
export const useBarcodeAnswer = (): boolean | null => barcodeAnswerOf(preferences.useCopy())

/** Asks whoever runs the shop, once, whether its items carry barcodes. */
export function useBarcodeQuestion() {
  const [due, setDue] = useState(false)
  const [error, setError] = useState<string | null>(null)
  useEffect(() => {
    let isWanted = true
    const look = async () => {
      if (!mayOverrideRule(roleOf(await getToken()))) return
      // Somebody may have answered on another phone since this one looked.
      const answer = barcodeAnswerOf(await preferences.take(getBusinessPreferences))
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
      await preferences.take(async () => ({
        ...(await preferences.kept()),
        ...(await updateBusinessPreferences({ itemBarcodeEnabled: enabled })),
        itemBarcodeAnswer: enabled,
      }))
      setDue(false)
    } catch (failure) {
      setError(failure instanceof Error ? failure.message : tr('Could not save that'))
    }
  }
  return { due, answer, error }
}
