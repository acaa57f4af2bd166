/*
 * Draws the export button of a centre and lends its busy flag to shareEvidence, which sets it
 * before reading and clears it however the export ends.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/page/Btn'
import { shareEvidence } from '../shareEvidence'

interface EvidenceButtonProps {
  /** What the name of the file begins with. */
  prefix: string
  read: () => Promise<unknown>
  online: boolean
}

export function EvidenceButton({ prefix, read, online }: EvidenceButtonProps) {
  const [busy, setBusy] = useState(false)
  return (
    <Btn
      ghost
      label={tr('Export evidence (JSON)')}
      disabled={!online}
      busy={busy}
      onPress={() => void shareEvidence(prefix, read, setBusy)}
    />
  )
}
