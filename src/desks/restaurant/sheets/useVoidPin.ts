import { useEffect, useState } from 'react'
import { getTrustSettings } from '#/auth/client'
import { store } from '#/net/session'

const KEY = 'kelmora.voidNeedsPin'

/** Who has to give his PIN before a dish leaves the bill again. */
type VoidPin = 'owner' | 'staff' | 'off'

const modeOf = (text: string | null): VoidPin =>
  text === 'owner' || text === 'staff' ? text : 'off'

async function askServer(): Promise<VoidPin> {
  const { requirePinToEdit, pinAlsoForOwner } = await getTrustSettings()
  const mode = !requirePinToEdit ? 'off' : pinAlsoForOwner ? 'owner' : 'staff'
  await store.set(KEY, mode).catch(() => undefined)
  return mode
}

/** Whether a PIN is needed: first as this phone knows the shop's rule, then as the server tells it. */
export function useVoidPin(role: string | null): boolean {
  const [mode, setMode] = useState<VoidPin>('off')
  useEffect(() => {
    let gone = false
    const take = (next: VoidPin) => {
      if (!gone) setMode(next)
    }
    const ask = async () => {
      take(modeOf(await store.get(KEY).catch(() => null)))
      take(await askServer())
    }
    ask().catch(() => {
      // Without an answer the rule last heard holds.
    })
    return () => {
      gone = true
    }
  }, [])
  return mode === 'owner' || (mode === 'staff' && role !== 'owner')
}
