import { useEffect, useSyncExternalStore } from 'react'
import {
  aiGate,
  type AiGateState,
  onAiGateChange,
  passAiGate,
  refreshAiConsent,
  syncBusiness,
} from './aiGate'

/** For a control that leads to something that AI does: whether it is switched off, and its gate. */
export function useAiGate(): {
  state: AiGateState['state']
  off: boolean
  guard: (action: () => void) => () => void
} {
  const { state } = useSyncExternalStore(onAiGateChange, aiGate, aiGate)
  useEffect(() => {
    void (state === 'unknown' ? refreshAiConsent() : syncBusiness())
  }, [state])
  return { state, off: state === 'off', guard }
}

const guard = (action: () => void) => () => void passAiGate(action)
