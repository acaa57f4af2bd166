/*
 * Shows the form for a new coupon and sends what is typed to the server. The kind decides which
 * value boxes show, and on sending it also decides which value goes into the body. The customer
 * has a field of its own beside the boxes, tied to the same form.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import type { Values } from '#/desks/kit/rules/form'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { FormLabel } from '#/ui/form/FormLabel'
import { Section } from '#/ui/page/Section'
import { type CouponBody, saveCoupon } from '../client'
import { COUPON } from './boxes'

/** The last second of the day in India. */
const endOfDay = (day: string): string => `${day}T18:29:59.000Z`

/**
 * Builds the request from the typed values, with only the value that belongs to the kind. Optional
 * parts that are blank or zero are left out altogether, except the least bill, which goes as 0.
 */
function bodyOf(coupon: Values<typeof COUPON>): CouponBody {
  const { kind, lastDay, customer, maxDiscountPaise } = coupon
  // A coupon for one customer works once unless a limit is typed: with a customer and a blank
  // limit this is 1, with neither it is null and no limit is sent.
  const usageLimit = coupon.usageLimit ?? (customer ? 1 : null)
  return {
    code: coupon.code ?? '',
    isActive: true,
    minBillPaise: coupon.minBillPaise ?? 0,
    ...(kind === 'FLAT'
      ? { kind, valuePaise: coupon.valuePaise ?? 0 }
      : {
          kind,
          valueBps: coupon.valueBps ?? 0,
          ...(maxDiscountPaise && { maxDiscountPaise }),
        }),
    ...(usageLimit && { usageLimit }),
    ...(lastDay && { validTo: endOfDay(lastDay) }),
    ...(customer && { contactId: customer.serverId }),
  }
}

export function CouponForm() {
  const form = useDeskForm({
    sends: 'POST /offers/coupons',
    record: 'new',
    fields: COUPON,
    doing: tr('change the offers'),
    keeps: ['kind'],
    send: (_, keyed, values) => saveCoupon(bodyOf(values), null, keyed),
    tell: ({ code }) => code,
  })
  // The customer is picked, not typed, so its label, value and handler are passed on by hand.
  const { label, value, onChange } = form.of('customer')
  return (
    <>
      <Section>{tr('New coupon')}</Section>
      <Card>
        <TextBox {...form.of('code')} example={tr('e.g. DIWALI50')} />
        <Boxes of={form} names={['kind']} />
        {form.values.kind === 'FLAT' ? (
          <Boxes of={form} names={['valuePaise']} />
        ) : (
          <Boxes of={form} names={['valueBps', 'maxDiscountPaise']} />
        )}
        <Boxes of={form} names={['minBillPaise', 'usageLimit', 'lastDay']} />
        <FormLabel>{label}</FormLabel>
        <CustomerField
          value={value}
          onChange={onChange}
          onEmpty={() => onChange(null)}
          disabled={form.busy}
        />
        <FormFoot form={form} label={tr('Add coupon')} />
      </Card>
    </>
  )
}
