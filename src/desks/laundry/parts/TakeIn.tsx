/*
 * Takes a bag in over the counter and shows its price while the form is being filled. The form's
 * values are read into priceable lines, which `useQuote` turns into a quote from the server or,
 * offline, from the loaded rate list. That quote is for display only: saving sends the form's own
 * fields, without the shown amounts. The rate list also feeds the chips, decides which rows need a
 * typed price and backs the check before saving.
 */
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Rows } from '#/desks/kit/Rows'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr, trf } from '#/i18n/tr'
import { isLost } from '#/net/refusals'
import { serverSentence } from '#/net/serverSentence'
import { useConnection } from '#/store/useConnection'
import { Chip } from '#/ui/doc/Chip'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { Words } from '#/ui/Words'
import { getLaundrySettings, laundryQuote, takeLaundryIn } from '../client'
import {
  type LaundryQuote,
  type LaundrySettings,
  listedRate,
  priceBag,
  type QuoteRequest,
  UNPRICED,
  unpriced,
} from '../rules/bag'
import { BAG } from '../rules/boxes'

/**
 * Stands in while the settings are loading or could not be loaded. With no listed rates, each item
 * then needs a typed price.
 */
const NO_RATES: Pick<LaundrySettings, 'rates'> = { rates: [] }

/**
 * What the server says the bag comes to, as long as it is asked about what stands on the form. The customer asks
 * without a signal, too: then the rate list of this phone tells it.
 */
function useQuote(
  bag: QuoteRequest | null,
  list: LaundrySettings | undefined,
): { quote?: LaundryQuote | undefined; isLost?: boolean } {
  const { online } = useConnection()
  // The bag is a new object on each render, so its JSON text is what gets paused, compared and
  // used as the load's dependency. A null bag travels as 'null' and comes back as null, which asks
  // nothing.
  const typed = JSON.stringify(bag)
  const asked = usePaused(typed, 300)
  const question = JSON.parse(asked) as QuoteRequest | null
  const { data, error } = useLoad(question ? () => laundryQuote(question) : null, [asked])
  // Offline the price follows the form at once, without the pause. With no list loaded, this falls
  // through to the server's answer or error. Example: lines of 12345 paise at 2500 `expressBps`
  // give a surcharge of 3086.25, rounded to 3100, and a total of 15445 without handling.
  if (!online && bag && list) return { quote: { problem: null, ...priceBag(list, bag) } }
  // While the form is ahead of the question, nothing is returned, so the price of one shirt
  // doesn't stay on the screen after the quantity becomes 2.
  return typed === asked ? { quote: data, isLost: error !== undefined && isLost(error) } : {}
}

/** A bag comes over the counter: whose it is, what is in it, and what it comes to. */
export function TakeIn({ onSaved }: { onSaved: (id: string) => void }) {
  const settings = useLoad(getLaundrySettings, [])
  const list = settings.data ?? NO_RATES
  const form = useDeskForm({
    sends: 'POST /laundry/tickets',
    record: 'new',
    fields: BAG,
    start: { lines: [{ item: '', quantity: 1 }] },
    doing: tr('take bags in'),
    // The first failing rule gives the message. A walk-in's name is enough without a chosen
    // customer, and an item passes if its price is either listed or typed.
    check: ({ customer, walkIn, lines }) => {
      if (!customer && !walkIn) return tr('Choose the customer, or type a name.')
      if (lines.length === 0) return tr('Add what is in the bag.')
      const item = unpriced(list, lines)
      return item === undefined ? null : trf(UNPRICED, item)
    },
    // `customer` and `walkIn` exist only on the form, so they are taken out of what is sent. A
    // chosen customer gives both the contact id and the name, and wins over a typed walk-in name.
    send: ({ customer, walkIn, ...bag }, keyed) =>
      takeLaundryIn(
        {
          ...bag,
          ...(customer && { contactId: customer.serverId }),
          customerName: customer?.name ?? walkIn ?? '',
        },
        keyed,
      ),
    onSaved: ({ id }) => onSaved(id),
  })
  const customer = form.of('customer')
  const lines = form.of('lines')
  const express = form.of('express')
  const pickup = form.of('pickup')
  const delivery = form.of('delivery')
  const read = form.fields.lines.read(lines.value) ?? []
  const handling = pickup.value || delivery.value
  // `priceBag` counts a missing rate as 0, so a bag with an unpriced item is not quoted at all
  // rather than quoted too low. Lines that can't be read have become [] above and give no quote
  // either.
  const isPriced = read.length > 0 && unpriced(list, read) === undefined
  const priced = useQuote(
    isPriced ? { express: express.value, handling, lines: read } : null,
    settings.data,
  )

  const add = (name: string) => {
    const row = { ...form.fields.lines.blank, item: name }
    const [only] = lines.value
    // The form starts with one blank row, which the first chip fills instead of leaving it empty
    // above. Later chips append, so tapping 'Shirt' twice gives two rows.
    const isFresh = lines.value.length === 1 && only?.['item'] === ''
    lines.onChange(isFresh ? [row] : [...lines.value, row])
  }

  return (
    <>
      {settings.data?.rates.length === 0 && (
        <Note>
          {tr(
            'Your rate list is empty. Add your items and prices on the Rate list page, or type the price for each item here.',
          )}
        </Note>
      )}
      <Section>{tr('Customer')}</Section>
      <CustomerField
        value={customer.value}
        onChange={customer.onChange}
        onEmpty={() => customer.onChange(null)}
        disabled={form.busy}
      />
      {!customer.value && <Boxes of={form} names={['walkIn', 'customerPhone']} />}
      <Section>{tr('The bag')}</Section>
      <Boxes of={form} names={['tagNo']} />
      {list.rates.length > 0 && (
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginVertical: 6 }}>
          {list.rates.map(({ name }, at) => (
            <Chip key={at} label={name} onPress={() => add(name)} />
          ))}
        </View>
      )}
      <Rows {...lines} addLabel={tr('+ Add an item')}>
        {(row) => {
          const { item } = row.values
          // The price box appears only for items off the list, because `priceBag` takes a listed
          // rate before a typed one. Case and outer spaces don't count: ' shirt' finds 'Shirt' and
          // hides the box.
          const isUnlisted = item !== null && listedRate(list, item) === undefined
          return (
            <Boxes
              of={row}
              names={isUnlisted ? ['item', 'quantity', 'ratePaise'] : ['item', 'quantity']}
            />
          )
        }}
      </Rows>
      <ToggleLine value={express.value} onChange={express.onChange} style={{ marginTop: 10 }}>
        <Words>{tr('Express')}</Words>
      </ToggleLine>
      <ToggleLine value={pickup.value} onChange={pickup.onChange}>
        <Words>{tr('Pickup')}</Words>
      </ToggleLine>
      <ToggleLine value={delivery.value} onChange={delivery.onChange}>
        <Words>{tr('Delivery')}</Words>
      </ToggleLine>
      {handling && <Boxes of={form} names={['address']} />}
      <Boxes of={form} names={['notes']} />
      {priced.isLost && (
        <Note>{tr('No connection: the price is worked out once you are back online.')}</Note>
      )}
      {priced.quote && <Price quote={priced.quote} />}
      <FormFoot form={form} label={tr('Take the bag in')} />
    </>
  )
}

function Price({ quote }: { quote: LaundryQuote }) {
  const { problem, pieces, subtotalPaise, expressPaise, handlingPaise, totalPaise } = quote
  if (problem) return <Note whole>{serverSentence(problem, tr, trf)}</Note>
  const parts = [
    trf('{0} pieces: {1}', pieces, formatPaise(subtotalPaise)),
    ...(expressPaise > 0 ? [`${tr('express')} ${formatPaise(expressPaise)}`] : []),
    ...(handlingPaise > 0 ? [`${tr('pickup and delivery')} ${formatPaise(handlingPaise)}`] : []),
  ]
  // A single part already shows the total, so the sum is added only when there is a surcharge or
  // fee: 20000 paise plus 5000 express ends in the formatted 25000.
  const sum = parts.length > 1 ? ` = ${formatPaise(totalPaise)}` : ''
  return <Words>{parts.join(' + ') + sum}</Words>
}
