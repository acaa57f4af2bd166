/*
 * Lists the member tiers, each with a switch, above a form that adds another. Both ways send
 * through `salonSaveTier`: the form passes what was typed, while the switch passes the whole
 * existing tier, its id included, with `isActive` turned round.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { DocRow } from '#/ui/doc/DocRow'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { salonSaveTier } from '../client'
import { TIER } from '../rules/boxes'
import { bpsToPercent, type MemberTier } from '../rules/salon'

export function TiersCard({ tiers }: { tiers: readonly MemberTier[] }) {
  // The form's values go to `salonSaveTier` as they are, so the keys of `TIER` are also the names
  // in the request. The discount is held in basis points: 1250 is listed as "12.5%".
  const form = useDeskForm({
    sends: 'POST /salon/tiers',
    record: 'new',
    fields: TIER,
    doing: tr('change tiers'),
    send: salonSaveTier,
    onSaved: () => undefined,
  })
  // Each switch is keyed by `isActive`, so React builds a new button when the tier changes.
  // Nothing that the button held for "Switch off" is carried over to "Switch on".
  return (
    <>
      <Section>{tr('Member tiers')}</Section>
      <Note>
        {tr(
          'A tier takes a standing percentage off the services of a visit bill. Put a client on a tier in Clients.',
        )}
      </Note>
      {tiers.map((tier) => (
        <DocRow
          key={tier.id}
          title={dotted([tier.name, `${bpsToPercent(tier.discountBps)}%`])}
          tag={
            tier.isActive
              ? { label: tr('On'), tone: 'done' }
              : { label: tr('Switched off'), tone: 'off' }
          }
          right={
            <DeedButton
              key={String(tier.isActive)}
              label={tier.isActive ? tr('Switch off') : tr('Switch on')}
              sends="POST /salon/tiers"
              record={tier.id}
              doing={tr('change tiers')}
              send={(keyed) => salonSaveTier({ ...tier, isActive: !tier.isActive }, keyed)}
            />
          }
        />
      ))}
      <Boxes of={form} names={['name', 'discountBps']} />
      <FormFoot form={form} kind="ghost" label={tr('Add tier')} />
    </>
  )
}
