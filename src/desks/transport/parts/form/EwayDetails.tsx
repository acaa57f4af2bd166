import { StyleSheet } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { DatePick } from '#/ui/form/DatePick'
import { amountOf } from '#/billing/amountOf'
import { EWAY_WORDS, ewayNeed } from '#/desks/transport/rules/eway'
import type { LrDraft } from '#/desks/transport/rules/lrDraft'
import { Labelled, Pair } from './Labelled'
import { LrInput } from './LrInput'
import type { LrFormState } from './useLrForm'

function needOf(draft: LrDraft) {
  const { goodsHsn, ewayBillNo, consignorInvoiceValue, declaredValue } = draft
  const [invoiced, declared] = [amountOf(consignorInvoiceValue), amountOf(declaredValue)]
  return ewayNeed({
    goodsHsn,
    ewayBillNo,
    ...(invoiced !== null && { consignorInvoiceValuePaise: invoiced }),
    ...(declared !== null && { declaredValuePaise: declared }),
  })
}

export function EwayDetails({ form }: { form: LrFormState }) {
  const { draft, change } = form
  const optional = tr('Optional')
  const need = needOf(draft)
  return (
    <>
      <Section>{tr('E-WAY BILL DETAILS (PART A)')}</Section>
      <Card gap={10}>
        <Words>
          {tr(
            "The e-way bill belongs to the consignor's goods invoice, not to your freight bill. Fill what the e-way bill portal asks for; raising it there is a separate step.",
          )}
        </Words>
        <Words tone={need === 'NEEDED' ? 'danger' : 'plain'}>{tr(EWAY_WORDS[need])}</Words>
        <Pair>
          <LrInput
            form={form}
            field={'consignorInvoiceNo'}
            label={tr("Consignor's invoice no.")}
            placeholder={optional}
            maxLength={40}
          />
          <Labelled label={tr("Consignor's invoice date")}>
            <DatePick
              value={draft.consignorInvoiceDate}
              onChange={(consignorInvoiceDate) => change({ consignorInvoiceDate })}
              hint={optional}
              label={tr("Consignor's invoice date")}
              name=""
              style={styles.pick}
            />
          </Labelled>
        </Pair>
        <LrInput
          form={form}
          field={'consignorInvoiceValue'}
          keyboardType={'decimal-pad'}
          label={tr("Value on the consignor's invoice (₹, with GST)")}
          placeholder={optional}
        />
        <Words tone="quiet">{tr('The ₹50,000 e-way bill limit is judged on this value.')}</Words>
        <LrInput
          form={form}
          field={'goodsHsn'}
          label={tr('HSN of the goods')}
          maxLength={8}
          placeholder={optional}
          digits
        />
        <Pair>
          <LrInput
            form={form}
            field={'fromPin'}
            label={tr('Pin code, from')}
            maxLength={6}
            placeholder={optional}
            digits
          />
          <LrInput
            form={form}
            field={'toPin'}
            label={tr('Pin code, to')}
            maxLength={6}
            placeholder={optional}
            digits
          />
        </Pair>
      </Card>
    </>
  )
}

const styles = StyleSheet.create({ pick: { marginBottom: 0 } })
