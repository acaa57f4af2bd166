/*
 * Shows the proof of delivery of a receipt and, where allowed, lets the user add or change it. The
 * pictures on view come from the receipt, while changes are made on local copies that reach the
 * server through run.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { setLorryReceiptPod } from '../client'
import type { LorryReceipt } from '../rules/lorryReceipt'
import type { RunLr } from './LrDetail'
import { PodPicker, PodPictures } from './PodPicker'

interface PodCardProps {
  lr: LorryReceipt
  busy: boolean
  /** Else it is only looked at. */
  mayChange: boolean
  /**
   * Runs the save on behalf of the card and hands it the keyed argument to pass on; its result
   * tells whether to close the editor.
   */
  run: RunLr
}

/** The proof of a delivery, which may come days after the goods. */
export function PodCard({ lr, busy, mayChange, run }: PodCardProps) {
  const [isChanging, setChanging] = useState(false)
  // Working copies for the picker. They start from what the receipt has, so changing the photo
  // alone sends the present signature along with it.
  const [podPhoto, setPhoto] = useState(lr.podPhoto ?? null)
  const [podSignature, setSignature] = useState(lr.podSignature ?? null)
  // Either a photo or a signature is enough to count as proof.
  const hasPod = Boolean(lr.podPhoto ?? lr.podSignature)
  const save = async () => {
    const saved = await run(
      'pod',
      (keyed) => setLorryReceiptPod(lr.id, { podPhoto, podSignature }, keyed),
      tr('Could not keep the proof of delivery'),
    )
    // After a failed save the picker stays open with the chosen pictures, ready for another try.
    if (saved) setChanging(false)
  }
  // With no proof and no right to add one, the heading is left out as well.
  if (!hasPod && !mayChange) return null
  return (
    <>
      <Section>{tr('PROOF OF DELIVERY')}</Section>
      <Card gap={8}>
        {isChanging ? (
          <>
            <PodPicker
              photo={podPhoto}
              signature={podSignature}
              onPhoto={setPhoto}
              onSignature={setSignature}
              busy={busy}
            />
            <Btn label={tr('Save')} disabled={busy} onPress={() => void save()} />
          </>
        ) : (
          <>
            <PodPictures photo={lr.podPhoto ?? null} signature={lr.podSignature ?? null} />
            {mayChange && (
              <Btn
                kind="ghost"
                label={hasPod ? tr('Change the proof of delivery') : tr('Add a proof of delivery')}
                disabled={busy}
                onPress={() => setChanging(true)}
              />
            )}
          </>
        )}
      </Card>
    </>
  )
}
