/*
 * Cuts a length off one roll in two steps inside a single sheet. `CutForm` posts the typed length,
 * and the `Cut` that comes back goes through `onCut` into state, which swaps the form for a
 * sentence about it. The measured, debited and remaining metres are taken from that answer;
 * nothing is worked out here.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Body } from '#/ui/page/Body'
import { type Cut, cutRoll } from '../client'
import type { ClothRoll } from '../types'
import { CUT } from './boxes'

interface CutSheetProps {
  roll: ClothRoll
  onClose: () => void
}

/** Cuts a length off a roll, and says what the shop's rule made of it. */
export function CutSheet({ roll, onClose }: CutSheetProps) {
  // Null while the length is being asked for. Once set it is not cleared, so one opening of the
  // sheet makes one cut.
  const [cut, setCut] = useState<Cut | null>(null)
  return (
    <FormSheet title={`${trc('cloth', 'Cut')} · ${roll.rollNo}`} onClose={onClose}>
      {cut ? (
        <View style={{ gap: 12 }}>
          <Body>
            {trf(
              'Cut {0} m; the roll is debited {1} m by your cut rule. {2} m left.',
              cut.measured,
              cut.debited,
              cut.remaining,
            )}
          </Body>
          <Btn label={tr('Done')} onPress={onClose} />
        </View>
      ) : (
        <CutForm roll={roll} onCut={setCut} />
      )}
    </FormSheet>
  )
}

/**
 * The metres left are those of the `roll` handed in, so they are as old as the list it was pressed
 * in.
 */
function CutForm({ roll, onCut }: { roll: ClothRoll; onCut: (cut: Cut) => void }) {
  const form = useDeskForm({
    sends: `POST /garments/wholesale/rolls/${roll.id}/cut`,
    record: roll.id,
    fields: CUT,
    doing: tr('cut rolls'),
    send: (body, keyed) => cutRoll(roll.id, body, keyed),
    tell: ({ measured }) => trf('{0} m', measured),
    onSaved: onCut,
  })
  return (
    <>
      <Body>{trf('{0} m left on this roll.', roll.remaining)}</Body>
      <TextBox {...form.of('length')} autoFocus />
      <FormFoot form={form} label={trc('cloth', 'Cut')} />
    </>
  )
}
