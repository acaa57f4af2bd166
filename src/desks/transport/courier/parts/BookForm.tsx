/*
 * Books a courier parcel and shows its price while the form is being filled. BookForm loads the
 * settings, then Form turns the current zone, weight and cash into a question that useQuote
 * answers, from the server when online and from the loaded chart when offline. Where there is no
 * price the clerk types the freight, which is stored together with the question it was typed for.
 * That pairing runs through the whole form: a typed amount counts only while the question is
 * unchanged, both in the check and in what is sent.
 */
import { said } from '#/net/said'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { money } from '#/desks/kit/rules/fields'
import type { Values } from '#/desks/kit/rules/form'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr, trf, trk } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import { Words } from '#/ui/Words'
import { bookCourierParcel, courierQuote, getCourierSettings } from '../client'
import { PARCEL } from '../rules/boxes'
import { type CourierSettings, type QuoteRequest, quoteFor } from '../rules/parcel'
import { WithGst } from './WithGst'

/**
 * Kept apart from PARCEL because this box is drawn by hand below; the check also borrows its `ask`
 * text for a freight that cannot be read.
 */
const FREIGHT = money(trk('Freight for this parcel'))

/**
 * The price for what stands on the form now; nothing while that is on its way. Without a signal the chart on this
 * phone says it: the sender stands at the counter.
 */
function useQuote(parcel: QuoteRequest | null, settings: CourierSettings | undefined) {
  const { online } = useConnection()
  // The question is compared as text, because `asked` builds a new object on each render. Offline
  // it becomes "null", so no request is made.
  const typed = JSON.stringify(online ? parcel : null)
  const asked = usePaused(typed, 300)
  const question = JSON.parse(asked) as QuoteRequest | null
  const { data } = useLoad(question ? () => courierQuote(question) : null, [asked])
  if (!online) return parcel && settings ? quoteFor(settings, parcel) : undefined
  // `data` answers the question in `asked`, which trails the form by the 300 ms pause. Until both
  // texts match, an older price could stand beside a newer weight, so nothing is returned.
  return typed === asked ? data : undefined
}

/** What a price is asked for. */
function asked({ zone, weightGrams, codPaise }: Values<typeof PARCEL>): QuoteRequest | null {
  // Zone and weight are both required, while empty cash counts as 0. With 0.8 kg and ₹900 in the
  // boxes the question holds weightGrams 800 and codPaise 90000.
  return zone !== null && weightGrams !== null
    ? { zone, weightGrams, codPaise: codPaise ?? 0 }
    : null
}

/** The freight that was typed for this very zone, weight and cash. */
const typedFor = (values: Values<typeof PARCEL>): string =>
  values.freight?.of === JSON.stringify(asked(values)) ? values.freight.text.trim() : ''

interface BookFormProps {
  onSaved: (id: string) => void
}

/** Without the rate chart a parcel can be booked, too: its freight is typed then. */
export function BookForm({ onSaved }: BookFormProps) {
  // If the settings fail to load, the form is still drawn, with `settings` undefined and no zones
  // to choose from.
  const { data, loading } = useLoad(getCourierSettings, [])
  // What the form begins with is not what somebody typed: it waits for the zones.
  return !data && loading ? <LoadingRows rows={4} /> : <Form settings={data} onSaved={onSaved} />
}

interface FormProps extends BookFormProps {
  settings: CourierSettings | undefined
}

function Form({ settings, onSaved }: FormProps) {
  const { online } = useConnection()
  const zones = settings?.chart.zones ?? []
  // The first zone of the chart is chosen beforehand; with an empty chart the zone starts blank
  // and is typed.
  const [usual] = zones
  const form = useDeskForm({
    sends: 'POST /courier/consignments',
    record: 'new',
    fields: PARCEL,
    start: { pieces: 1, ...(usual && { zone: usual.name }) },
    doing: tr('book parcels'),
    // The sender is checked first, then the typed freight, then a missing price. An amount typed
    // for an earlier weight reads as '' here, so it is neither faulted nor accepted as the price.
    check: (values) => {
      if (!values.sender && !values.walkIn) return tr('Choose the sender, or type a name.')
      const typed = typedFor(values)
      if (typed !== '' && rupeesToPaise(typed) === null) {
        return `${tr('Freight for this parcel')}: ${tr(FREIGHT.ask)}`
      }
      const parcel = asked(values)
      const isPriced = settings && parcel && quoteFor(settings, parcel).freightPaise !== null
      // Without a signal nobody could say later that there was no price.
      return typed === '' && !online && parcel && !isPriced
        ? tr('Type the freight: the rate chart has no price.')
        : null
    },
    // `quote` is declared further down, which works because this runs only after a render has set
    // it. `freight` is taken out so that its pair of question and text does not reach the body.
    // The typed amount is sent both when the quote has no price and when there is no quote at all;
    // otherwise the body names no freight. A chosen customer's name goes before a walk-in name.
    send: (parcel, keyed, values) => {
      const { sender, walkIn, freight: _typed, pieces = 1, codPaise, ...more } = parcel
      // Where the chart has a price, that is the one on the screen.
      const freightPaise = quote?.freightPaise == null ? rupeesToPaise(typedFor(values)) : null
      return bookCourierParcel(
        {
          ...more,
          consignorName: sender?.name ?? walkIn ?? '',
          ...(sender && { consignorContactId: sender.serverId }),
          pieces,
          ...(codPaise && { codPaise }),
          ...(freightPaise !== null && { freightPaise }),
        },
        keyed,
      )
    },
    onSaved: ({ id }) => onSaved(id),
  })
  const sender = form.of('sender')
  const zone = form.of('zone')
  const freight = form.of('freight')
  const question = asked(form.values)
  const quote = useQuote(question, settings)
  // Ties the freight box to the present question. Type 80 for 2 kg, then change the weight to 3
  // kg: the key differs, the box shows empty and the 80 is no longer used. Going back to 2 kg
  // brings it back, unless something else was typed meanwhile.
  const of = JSON.stringify(question)
  // Strictly null: an undefined quote is still on its way, and must not show the note that there
  // is no price.
  const isPriceless = quote?.freightPaise === null
  // Falls back to the typed freight, so the amounts with GST can also be shown for a parcel that
  // the chart cannot price.
  const freightPaise = quote?.freightPaise ?? rupeesToPaise(typedFor(form.values))
  return (
    <>
      {settings && zones.length === 0 && (
        <Note>
          {tr(
            'Your rate chart is empty. Add a zone and its prices on the Rate chart page, or type the freight for each parcel.',
          )}
        </Note>
      )}
      <Section>{tr('Sender')}</Section>
      <CustomerField
        value={sender.value}
        onChange={sender.onChange}
        onEmpty={() => sender.onChange(null)}
        disabled={form.busy}
      />
      {!sender.value && <Boxes of={form} names={['walkIn', 'consignorPhone']} />}
      <Section>{tr('Receiver')}</Section>
      <Boxes
        of={form}
        names={['consigneeName', 'consigneePhone', 'consigneePincode', 'consigneeAddress']}
      />
      <Section>{tr('Parcel')}</Section>
      {zones.length > 0 ? (
        <Chips
          options={zones.map(({ name }) => [name, name])}
          value={zone.value}
          onChange={zone.onChange}
        />
      ) : (
        <TextBox {...zone} />
      )}
      <Boxes of={form} names={['weightGrams', 'pieces', 'contents', 'partnerAwb', 'codPaise']} />
      {quote && quote.freightPaise !== null && (
        <Words>
          {dotted([
            trf('Freight {0}', formatPaise(quote.freightPaise)),
            quote.codFeePaise > 0 && trf('COD fee {0}', formatPaise(quote.codFeePaise)),
          ])}
        </Words>
      )}
      {quote && freightPaise !== null && <WithGst amounts={[freightPaise, quote.codFeePaise]} />}
      {isPriceless && (
        <Note>
          {quote.problem ? said(quote.problem) : tr('The rate chart cannot price this parcel.')}
        </Note>
      )}
      {(isPriceless || (!online && !quote)) && (
        <TextBox
          label={tr('Freight for this parcel')}
          value={freight.value?.of === of ? freight.value.text : ''}
          onChange={(next) => freight.onChange({ of, text: next })}
          field={FREIGHT}
        />
      )}
      <FormFoot form={form} label={tr('Book the parcel')} />
    </>
  )
}
