/*
 * Shows whether a receipt's goods need an e-way bill, what its Part A still lacks, and the number
 * linked to it. The need and the gaps are worked out from the receipt at each render; only the
 * typed number is state here. Linking and taking off both go through the parent's run, which hands
 * the changed receipt back as a new lr.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { setLorryReceiptEway } from '../client'
import { EWAY_WORDS, ewayNeed, ewayPartAMissing } from '../rules/eway'
import type { LorryReceipt } from '../rules/lorryReceipt'
import type { RunLr } from './LrDetail'

/**
 * Busy is shared with the rest of the receipt's screen, so the box and its buttons are also shut
 * while another step is on its way.
 */
interface EwayCardProps {
  lr: LorryReceipt
  busy: boolean
  /** Else it is only looked at. */
  mayChange: boolean
  run: RunLr
}

/** Whether the goods need an e-way bill, and the number that it got on the portal. */
export function EwayCard({ lr, busy, mayChange, run }: EwayCardProps) {
  const { id, ewayBillNo = '', ewayAlsoOn = [] } = lr
  // The saved number fills the box on the first render only; a later lr does not refill it. The
  // parent therefore gives the card a key with the receipt's id, so that another receipt starts
  // with its own number.
  const [number, setNumber] = useState(ewayBillNo)
  // NEEDED is the one answer that is shown in red.
  const need = ewayNeed(lr)
  // Each label is translated by itself before joining. An empty result means that nothing is
  // lacking, which the text below tests for.
  const missing = ewayPartAMissing(lr)
    .map((label) => tr(label))
    .join(', ')
  // Null takes the number off. A number gets here only with all 12 digits and if it differs from
  // the saved one, as the button is disabled otherwise. If sending fails, lr is unchanged and what
  // was typed stays in the box.
  const link = (next: string | null) =>
    void run(
      'eway',
      (keyed) => setLorryReceiptEway(id, next, keyed),
      tr('Could not link the e-way bill'),
    )
  return (
    <>
      <Section>{tr('E-WAY BILL')}</Section>
      <Card gap={10}>
        <Words tone={need === 'NEEDED' ? 'danger' : 'plain'}>{tr(EWAY_WORDS[need])}</Words>
        {ewayAlsoOn.length > 0 && (
          <Words tone="danger">{trf('This number is also on {0}.', ewayAlsoOn.join(', '))}</Words>
        )}
        <Words>
          {missing === ''
            ? tr('Part A is complete: ready to raise on the e-way bill portal.')
            : // The last one may end with the point of "no.".
              trf('Part A still lacks: {0}.', missing.replace(/\.$/, ''))}
        </Words>
        {mayChange ? (
          <>
            <Btn label={tr('Raise on the e-way bill portal')} kind="ghost" disabled />
            <Words tone="quiet">
              {`${tr('Available after registration')}. ${tr(
                "Raise it on the e-way bill portal for now, then type the 12-digit number it gives below. The e-way bill belongs to the consignor's goods invoice, not to your freight bill. State rules and exempt goods may differ.",
              )}`}
            </Words>
            <Input
              placeholder={tr('12-digit number')}
              value={number}
              onChangeText={(text) => setNumber(text.replace(/\D/g, ''))}
              keyboardType="number-pad"
              maxLength={12}
              editable={!busy}
            />
            <BtnRow>
              <Btn
                label={tr('Link the number')}
                disabled={busy || number.length !== 12 || number === ewayBillNo}
                onPress={() => link(number)}
                flex={1}
              />
              {ewayBillNo !== '' && (
                <Btn
                  label={tr('Take off')}
                  kind="ghost"
                  disabled={busy}
                  onPress={() => {
                    // The box is emptied without waiting for the answer. "Take off" goes by the
                    // saved number, so it stays until the receipt comes back without one and can
                    // be pressed again after a failure.
                    setNumber('')
                    link(null)
                  }}
                  flex={1}
                />
              )}
            </BtnRow>
          </>
        ) : (
          ewayBillNo !== '' && <Words>{ewayBillNo}</Words>
        )}
      </Card>
    </>
  )
}
