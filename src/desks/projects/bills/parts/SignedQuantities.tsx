import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Note } from '#/ui/doc/Note'
import { useAsking } from '#/ui/page/useAsking'
import { listMeasurements } from '../../client'
import type { AbstractLine } from '../../types/project'
import { type Quantities, signedBeyond } from '../rules/raForm'

interface SignedQuantitiesProps {
  projectId: string
  abstract: readonly AbstractLine[]
  onFill: (signed: Quantities) => void
}

/** Takes the quantities that the client's engineer has signed: nobody types them twice. */
export function SignedQuantities({ projectId, abstract, onFill }: SignedQuantitiesProps) {
  const [message, setMessage] = useState('')
  const { busy, problem, ask } = useAsking(tr('measure work'))
  async function fill(): Promise<void> {
    setMessage('')
    const found = await ask(() => listMeasurements(projectId))
    if (!found) return
    const signed = signedBeyond(abstract, found.signedTotals)
    const count = Object.keys(signed).length
    if (count > 0) onFill(signed)
    setMessage(
      count === 0
        ? tr('Nothing more is signed than what is billed already.')
        : count === 1
          ? trf('{0} line filled from the signed sheets.', count)
          : trf('{0} lines filled from the signed sheets.', count),
    )
  }
  return (
    <>
      <Btn
        kind="ghost"
        label={tr('Use signed quantities')}
        disabled={busy}
        onPress={() => void fill()}
      />
      <Note>
        {message ||
          problem ||
          tr('Takes the quantity the client engineer has signed in the measurement book.')}
      </Note>
    </>
  )
}
