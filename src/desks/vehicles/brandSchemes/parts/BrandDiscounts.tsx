/*
 * Keeps one standing discount per brand and shows those already saved. Two paths end in
 * changeBrandDiscount: the form sends a brand name with basis points, and a Remove button sends
 * the saved name with 0. The saved list is read once through useLoad and walked twice, so the
 * figures stand together above the buttons.
 */
import {
  changeBrandDiscount,
  readBrandDiscounts,
} from '#/documents/purchases/suppliers/brandDiscounts'
import { tr, trf } from '#/i18n/tr'
import { bpsToPercentText } from '#/sell/counter/rules/discountText'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { STANDING } from '../rules/boxes'

/**
 * Shared by the form and the Remove buttons, because a removal here is a change to 0 and not a
 * DELETE. The record tells the two apart: 'new' for the form, the brandKey for a button.
 */
const SENDS = 'PUT /brand-schemes/discounts'

/** What a brand always takes off: a purchase bill has it on that brand's items from the start. */
export function BrandDiscounts() {
  const load = useLoad(readBrandDiscounts)
  const form = useDeskForm({
    sends: SENDS,
    record: 'new',
    fields: STANDING,
    doing: tr('add schemes'),
    // No id goes along, so the name is what picks the brand whose discount changes.
    send: ({ brandName, discountBps }, keyed) => changeBrandDiscount(brandName, discountBps, keyed),
  })
  return (
    <Card gap={4}>
      <Body strong>{tr('Standing discount by brand')}</Body>
      <Body dim>
        {tr(
          'The discount a brand always gives you. A purchase bill pre-fills it on that brand’s items; you can still type another figure on the line.',
        )}
      </Body>
      <Boxes of={form} names={['brandName', 'discountBps']} />
      <FormFoot form={form} />
      <Answer load={load} rows={1}>
        {(saved) => (
          <>
            {saved.length === 0 && <Body dim>{tr('No brand discount saved yet.')}</Body>}
            {saved.map(({ brandKey, brandName, discountBps }) => (
              <KV key={brandKey} label={brandName} value={`${bpsToPercentText(discountBps)}%`} />
            ))}
            {saved.map(({ brandKey, brandName }) => (
              <DeedButton
                key={brandKey}
                label={trf('Remove {0}', brandName)}
                sends={SENDS}
                record={brandKey}
                doing={tr('add schemes')}
                send={(keyed) => changeBrandDiscount(brandName, 0, keyed)}
              />
            ))}
          </>
        )}
      </Answer>
    </Card>
  )
}
