/*
 * Shows the boxes for the goods invoice behind an e-way bill and says whether such a bill is
 * needed. The need is worked out afresh from the form's values on each render, so the sentence
 * follows the typing. Nothing is sent to the portal from here.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { InRow } from '#/desks/kit/InRow'
import { EWAY_WORDS, ewayNeed } from '#/desks/transport/rules/eway'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import type { LrFormState } from './LrForm'

export function EwayDetails({ form }: { form: LrFormState }) {
  // Of these four the e-way bill number has no box in this section, yet it counts for the need.
  const { goodsHsn, ewayBillNo, consignorInvoiceValuePaise, declaredValuePaise } = form.values
  // An amount not typed is left out instead of being passed as null, while 0 is passed on as a
  // real value. Missing texts become ''.
  const need = ewayNeed({
    goodsHsn: goodsHsn ?? '',
    ewayBillNo: ewayBillNo ?? '',
    ...(consignorInvoiceValuePaise !== null && { consignorInvoiceValuePaise }),
    ...(declaredValuePaise !== null && { declaredValuePaise }),
  })
  // The sentence comes from the same need as its tone, so the two cannot disagree; just 'NEEDED'
  // is shown as danger.
  return (
    <>
      <Section>{tr('E-WAY BILL DETAILS (PART A)')}</Section>
      <Card>
        <Words>
          {tr(
            "The e-way bill belongs to the consignor's goods invoice, not to your freight bill. Fill what the e-way bill portal asks for; raising it there is a separate step.",
          )}
        </Words>
        <Words tone={need === 'NEEDED' ? 'danger' : 'plain'}>{tr(EWAY_WORDS[need])}</Words>
        <InRow>
          <Boxes of={form} names={['consignorInvoiceNo']} />
          <Boxes of={form} names={['consignorInvoiceDate']} />
        </InRow>
        <Boxes of={form} names={['consignorInvoiceValuePaise']} />
        <Words tone="quiet">{tr('The ₹50,000 e-way bill limit is judged on this value.')}</Words>
        <Boxes of={form} names={['goodsHsn']} />
        <InRow>
          <Boxes of={form} names={['fromPin']} />
          <Boxes of={form} names={['toPin']} />
        </InRow>
      </Card>
    </>
  )
}
