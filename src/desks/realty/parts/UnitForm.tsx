/*
 * Adds a unit or changes one, with the same fields for both. The form state is made once in
 * UnitForm and passed down to the smaller cards, which read and write their fields through form.of
 * and keep nothing themselves. Which cards appear follows from the kind of unit: homes get the
 * affordable-housing switch, shops and offices the one about standing among homes. UnitEdit mounts
 * it with a unit that has been read; without one it starts empty and creates.
 */
import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import type { Values } from '#/desks/kit/rules/form'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { Words } from '#/ui/Words'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { createRealtyUnit, updateRealtyUnit } from '../client'
import { isHome, UNIT } from '../rules/unitFields'
import { nameOfUnit } from '../rules/unitWords'
import type { RealtyUnit, RealtyUnitBody } from '../types'

/**
 * Without existing the form creates a unit; with it, the same form changes that one.
 */
interface UnitFormProps {
  existing?: RealtyUnit
  /** Where it leads to, if not back. */
  onSaved?: (unit: RealtyUnit) => void
}

/** What is sold, and for how much. Whether it counts as affordable is for the server to say. */
export function UnitForm({ existing, onSaved }: UnitFormProps) {
  // The call, the record key and the starting values all follow from existing, so they must agree:
  // PATCH with the unit's own id, or POST under the key 'new'.
  const form = useDeskForm({
    sends: existing ? (`PATCH /realty/units/${existing.id}` as const) : 'POST /realty/units',
    record: existing?.id ?? 'new',
    fields: UNIT,
    start: existing ?? {},
    began: existing?.updatedAt,
    doing: tr('change units'),
    // A change may send part of the fields, so it is typed as a partial body; a new unit is sent
    // as a complete one.
    send: (sent: Partial<Values<typeof UNIT>>, keyed: Keyed) =>
      existing
        ? updateRealtyUnit(existing.id, sent as Partial<RealtyUnitBody>, keyed)
        : // Nothing needed is missing: the form has seen to it.
          createRealtyUnit(sent as RealtyUnitBody, keyed),
    tell: nameOfUnit,
    onSaved,
  })
  // Read from the live form and not from existing, so the cards and the price warning follow the
  // typing at once.
  const { kind, agreementPaise } = form.values
  // Spread into its own box instead of going through Boxes, so that non-digits can be dropped
  // while typing: "2a4" becomes "24".
  const state = form.of('siteStateCode')
  // Empty for a new unit, which therefore never shows the price warning.
  const billedBefore = existing?.stages.filter((stage) => stage.billedBefore) ?? []
  // True once the typed price differs from the saved one; an emptied box (null) does not count.
  // With Rs 31,20,000 saved, 25% billed before and Rs 51,20,000 typed, the warning says that those
  // stages keep Rs 7,80,000. That sum comes from their saved amounts, not from the new price.
  const isOtherPrice = agreementPaise !== null && agreementPaise !== existing?.agreementPaise
  return (
    <>
      <Card gap={4}>
        <Boxes of={form} names={['projectName', 'block', 'unitNo', 'floor', 'kind']} />
      </Card>
      <Card gap={4}>
        <Boxes of={form} names={['carpetSqftX100', 'ratePerSqftPaise', 'agreementPaise']} />
        {billedBefore.length > 0 && isOtherPrice && (
          <Words tone="warning">
            {trf(
              'The stages billed before keep {0}. If the price was typed wrong, save the schedule again.',
              formatPaise(sumOf(billedBefore, (stage) => stage.amountPaise)),
            )}
          </Words>
        )}
        <Note>
          {tr(
            "The amount is everything the agreement charges for the unit: price, parking, club and maintenance deposit. GST is not included. The buyer's TDS is worked out on it.",
          )}
        </Note>
      </Card>
      <Card gap={4}>
        <Boxes of={form} names={['reraNo']} />
        <TextBox {...state} onChange={(text) => state.onChange(text.replace(/\D/g, ''))} />
        <Boxes of={form} names={['notes']} />
      </Card>
      {isHome(kind) && <Affordable form={form} />}
      {(kind === 'SHOP' || kind === 'OFFICE') && <AmongHomes form={form} />}
      <FormFoot form={form} label={tr('Save the unit')} guide="realty.save" />
    </>
  )
}

/**
 * Taken from useDeskForm itself, so that the cards below know the exact fields of UNIT and a
 * misspelt field name does not compile.
 */
type UnitFormState = ReturnType<typeof useDeskForm<typeof UNIT, 'POST /', RealtyUnit>>

/**
 * The metro switch and the reason are drawn only while the unit is marked affordable, since the
 * size limit and the reason have no meaning without it.
 */
function Affordable({ form }: { form: UnitFormState }) {
  const affordable = form.of('affordable')
  return (
    <Card gap={4}>
      <ToggleRow
        first
        label={affordable.label}
        value={affordable.value}
        onChange={affordable.onChange}
      />
      {affordable.value && <Metro form={form} />}
    </Card>
  )
}

/**
 * Only drawn for the kinds SHOP and OFFICE; UnitForm decides that, not this card.
 */
function AmongHomes({ form }: { form: UnitFormState }) {
  const { label, value, onChange } = form.of('amongHomes')
  return (
    <Card gap={4}>
      <ToggleRow first label={label} value={value} onChange={onChange} />
    </Card>
  )
}

/**
 * The metro switch matters because it lowers the size limit: 78 sq m passes elsewhere but not in a
 * metropolitan city. The reason is for a unit that breaks the rule.
 */
function Metro({ form }: { form: UnitFormState }) {
  const metro = form.of('metro')
  return (
    <>
      <ToggleRow label={metro.label} value={metro.value} onChange={metro.onChange} />
      <Note>
        {tr(
          'Affordable housing means a carpet area up to 90 sq m (60 sq m in a metropolitan city) and an amount up to Rs 45 lakh. If this unit does not qualify, only the owner or an admin can go on, with a reason, and the CA is told.',
        )}
      </Note>
      <Boxes of={form} names={['affordableReason']} />
    </>
  )
}
