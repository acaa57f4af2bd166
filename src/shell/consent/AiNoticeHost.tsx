/*
 * Draws the AI notice from the shared gate state, so that code outside React can open it through
 * `askAiNotice`.
 */
import { useSyncExternalStore } from 'react'
import { aiGate, aiNoticeAgreed, closeAiNotice, onAiGateChange } from './aiGate'
import { AiNoticeModal } from './AiNoticeModal'

/** Mounted once by the shell, over every screen. */
export function AiNoticeHost() {
  const { asking } = useSyncExternalStore(onAiGateChange, aiGate, aiGate)
  return (
    <AiNoticeModal visible={asking !== null} onClose={closeAiNotice} onAgreed={aiNoticeAgreed} />
  )
}
