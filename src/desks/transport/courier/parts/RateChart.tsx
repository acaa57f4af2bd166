/*
 * Edits the shop's prices by zone and weight, its commission and its COD fee. The loaded settings
 * become a draft in which weights and prices are text as typed; draftOfZones makes it, and
 * zonesOfDraft reads it back for the check and for the send. A zone card keeps no draft of its
 * own: each edit builds a new zone and passes it up, until the form holds a new list.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { Cross } from '#/desks/jobs/form/parts/Cross'
import { tr } from '#/i18n/tr'
import { type CourierZoneDraft, draftOfZones, zonesOfDraft } from '#/trade/rules/courierZones'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { getCourierSettings, saveCourierSettings } from '../client'
import { CHART } from '../rules/boxes'
import type { CourierSettings } from '../rules/parcel'

/** Prices by zone and weight, the shop's share, and what collecting cash costs. */
export function RateChart() {
  const load = useLoad(getCourierSettings, [])
  return (
    <Answer load={load} rows={3}>
      {(settings) => <Form settings={settings} />}
    </Answer>
  )
}

/**
 * One weight slab is there from the start, with 0.5 kg filled in and its price left blank. The
 * same object is added on each press, which works because edits copy a zone and do not change it.
 */
const NEW_ZONE: CourierZoneDraft = {
  name: '',
  slabs: [{ upToKg: '0.5', price: '' }],
  extraKg: '',
  extraPrice: '',
}

function Form({ settings }: { settings: CourierSettings & { updatedAt?: string } }) {
  const form = useDeskForm({
    sends: 'PUT /courier/settings',
    record: 'chart',
    fields: CHART,
    start: { ...settings, zones: draftOfZones(settings.chart.zones) },
    began: settings.updatedAt,
    doing: tr('change the rate chart'),
    // zonesOfDraft answers with a problem or with the zones. The problem is translated into the
    // form's message; null means that the draft can be read.
    check: ({ zones }) => {
      const read = zonesOfDraft(zones ?? [])
      return 'problem' in read ? tr(read.problem) : null
    },
    // The draft is read a second time because check hands back only a message, not the zones. The
    // commission and the two COD fee figures travel in `shares` and need no such reading.
    send: ({ zones, ...shares }, keyed) => {
      const read = zonesOfDraft(zones)
      return saveCourierSettings(
        { ...shares, chart: { zones: 'zones' in read ? read.zones : [] } },
        keyed,
      )
    },
  })
  const zones = form.of('zones')
  // The edits below start from this list and pass on a copy, made with `with`, `toSpliced` or a
  // spread. The form's value must not be changed in place.
  const all = zones.value ?? []
  return (
    <>
      <Note>
        {tr(
          'Prices by zone and weight. A parcel is priced once when it is booked: changing the chart later never changes a parcel already booked.',
        )}
      </Note>
      {all.map((zone, at) => (
        <Zone
          key={at}
          zone={zone}
          count={all.length}
          onChange={(next) => zones.onChange(all.with(at, next))}
          onRemove={() => zones.onChange(all.toSpliced(at, 1))}
        />
      ))}
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('+ Add a zone')}
          onPress={() => zones.onChange([...all, NEW_ZONE])}
        />
      </BtnRow>
      <Section>{tr('Your share and the COD fee')}</Section>
      <Boxes of={form} names={['commissionBps', 'codFeeBps', 'codFeeMinPaise']} />
      <FormFoot form={form} label={tr('Save the rate chart')} />
    </>
  )
}

/**
 * A parcel finds its price by this name, so the 40 agrees with the figure for the zone box in
 * PARCEL.
 */
const NAME = { kind: 'words', most: 40 } as const
const FIGURE = { kind: 'decimal' } as const

interface ZoneProps {
  zone: CourierZoneDraft
  /** How many zones there are: pressed twice, "Remove" takes one. */
  count: number
  /**
   * Expects the whole zone, not just the changed fields, because it replaces the entry in the
   * list.
   */
  onChange: (zone: CourierZoneDraft) => void
  onRemove: () => void
}

/**
 * Zones are keyed by their place, so after a removal the next zone moves into the same card.
 * `count` is the key of the remove button: it changes with the number of zones, and React then
 * puts a new button there.
 */
function Zone({ zone, count, onChange, onRemove }: ZoneProps) {
  const { slabs } = zone
  // Lays the changed fields over the zone, so that the others survive: typing a name keeps the
  // slabs and the extra price.
  const type = (changes: Partial<CourierZoneDraft>) => onChange({ ...zone, ...changes })
  return (
    <Card gap={4}>
      <TextBox
        label={tr('Zone name')}
        value={zone.name}
        onChange={(name) => type({ name })}
        field={NAME}
      />
      {slabs.map((slab, at) => {
        // Copies the slab, then the list around it, and lets `type` put the list into the zone.
        // Typing 90 as the price of the second slab leaves the first as it is.
        const change = (changes: Partial<typeof slab>) =>
          type({ slabs: slabs.with(at, { ...slab, ...changes }) })
        // Pair takes its children by position: weight, price, cross. Swapping them would move the
        // cross into a wide box, and a fourth child would not be drawn.
        return (
          <Pair key={at}>
            <TextBox
              label={tr('Up to (kg)')}
              value={slab.upToKg}
              onChange={(upToKg) => change({ upToKg })}
              field={FIGURE}
            />
            <TextBox
              label={tr('Price')}
              value={slab.price}
              onChange={(price) => change({ price })}
              field={FIGURE}
            />
            <Cross
              // Pressed twice, it takes one row.
              key={slabs.length}
              label={tr('Remove this weight')}
              onPress={() => type({ slabs: slabs.toSpliced(at, 1) })}
            />
          </Pair>
        )
      })}
      <Btn
        kind="ghost"
        label={tr('+ Add a weight slab')}
        onPress={() => type({ slabs: [...slabs, { upToKg: '', price: '' }] })}
      />
      <TextBox
        label={tr('Above the last slab, every extra (kg)')}
        value={zone.extraKg}
        onChange={(extraKg) => type({ extraKg })}
        field={FIGURE}
      />
      <TextBox
        label={tr('costs')}
        value={zone.extraPrice}
        onChange={(extraPrice) => type({ extraPrice })}
        field={FIGURE}
      />
      <Btn key={count} kind="danger" label={tr('Remove zone')} onPress={onRemove} />
    </Card>
  )
}

/** A weight with its price, and what takes them away: a chart has dozens of them. */
const Pair = ({ children: [weight, price, cross] }: { children: readonly ReactNode[] }) => (
  <View style={styles.pair}>
    <View style={styles.box}>{weight}</View>
    <View style={styles.box}>{price}</View>
    {cross}
  </View>
)

/**
 * minWidth 0 lets both boxes shrink below the width of their content, so that the cross keeps its
 * room in a narrow row.
 */
const styles = StyleSheet.create({
  pair: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  box: { flex: 1, minWidth: 0 },
})
