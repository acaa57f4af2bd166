/*
 * Shows the form for a new scheme on one item: buy some and get some free, or a number together
 * for one price. The item comes from a picker that opens over the form, the rest from boxes that
 * change with the kind. On sending, the values become a body with a name made up from them.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import type { Values } from '#/desks/kit/rules/form'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { ProductPicker } from '#/sell/bill/parts/ProductPicker'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { ChoiceBox } from '#/ui/doc/ChoiceBox'
import { Body } from '#/ui/page/Body'
import { Section } from '#/ui/page/Section'
import { type SchemeBody, saveScheme } from '../client'
import { SCHEME } from './boxes'

/**
 * There is no box for the name, so it is built from the terms: 2 and 1 give "Buy 2 get 1 free",
 * while the other kind gives "2 for" and the price. Only the free quantity or the price goes
 * along, whichever the kind uses.
 */
function bodyOf(scheme: Values<typeof SCHEME>): SchemeBody {
  const { item, kind, bundlePricePaise } = scheme
  const buyQty = scheme.buyQty ?? ''
  const freeQty = scheme.freeQty ?? ''
  const of = { kind, productId: item?.productId ?? '', buyQty }
  return kind === 'BUY_X_GET_Y'
    ? { ...of, name: trf('Buy {0} get {1} free', buyQty, freeQty), freeQty }
    : {
        ...of,
        name: trf('{0} for {1}', buyQty, formatPaise(bundlePricePaise ?? 0)),
        bundlePricePaise,
      }
}

export function SchemeForm() {
  const [isPicking, setPicking] = useState(false)
  // Quantities are kept as text, so the starting values are strings too.
  const form = useDeskForm({
    sends: 'POST /offers/schemes',
    record: 'new',
    fields: SCHEME,
    start: { buyQty: '2', freeQty: '1' },
    doing: tr('change the offers'),
    keeps: ['kind', 'buyQty', 'freeQty', 'bundlePricePaise'],
    send: (_, keyed, values) => saveScheme(bodyOf(values), null, keyed),
    tell: ({ name }) => name,
  })
  // The item is not among the boxes, so its problem has to be shown by hand below the choice.
  const item = form.of('item')
  return (
    <>
      <Section>{tr('New scheme')}</Section>
      <Card>
        <ChoiceBox
          text={item.value?.name}
          hint={tr('Pick the item')}
          disabled={form.busy}
          onPress={() => setPicking(true)}
        />
        {item.problem !== undefined && <Words tone="danger">{item.problem}</Words>}
        <Boxes of={form} names={['kind', 'buyQty']} />
        {form.values.kind === 'BUY_X_GET_Y' ? (
          <Boxes of={form} names={['freeQty']} />
        ) : (
          <Boxes of={form} names={['bundlePricePaise']} />
        )}
        <Body dim>
          {tr(
            'The bill applies it by itself when the item is added. A scheme on an item covers all its sizes and colours.',
          )}
        </Body>
        <FormFoot form={form} label={tr('Add scheme')} />
      </Card>
      <ProductPicker
        visible={isPicking}
        onClose={() => setPicking(false)}
        onPick={({ serverId, name }) => {
          setPicking(false)
          // The scheme is saved under the server's id for the item, which one that has not synced
          // lacks. Such a pick only brings a message, and an item picked earlier stays.
          if (serverId) item.onChange({ productId: serverId, name })
          else alert(tr('Pick an item that has synced'))
        }}
      />
    </>
  )
}
