/*
 * Draws the boxes for the thing left with the shop and binds each one to a field of the job form.
 * The form, the flags saying what kind of shop this is and the labels all arrive in one state
 * object, and nothing is kept here. The common boxes are shown for every job, with examples picked
 * from the flags; the repair and garage parts follow inside the same card when their flags are
 * set. Each edit goes back through the onChange of its own form field.
 */
import { StyleSheet, Text, View } from 'react-native'
import { Boxes } from '#/desks/kit/Boxes'
import { TextBox } from '#/desks/kit/TextBox'
import { tr } from '#/i18n/tr'
import { Fold } from '#/masters/items/form/sections/Fold'
import { scanValue } from '#/trade/rules/fieldScan'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, useTheme } from '#/ui/theme/theme'
import { DamageMarksEditor } from '../../garage/parts/DamageMarksEditor'
import { ClaimFields, PickupFields, VehicleFields } from '../../garage/parts/GarageExtrasFields'
import { LabourFields } from '../../garage/parts/LabourFields'
import type { JobFormState } from './useJobForm'

/**
 * Shared by all three components here: the repair and garage parts get the same state object as
 * their parent, so their edits land in the same form.
 */
interface HandedInProps {
  state: JobFormState
}

/**
 * Limits what a scan may put in the box; the scan handler below is the only place that uses it. A
 * scan that yields an empty string is turned into null.
 */
const LONGEST_SERIAL = 64

/** Nobody leaves a charger with a car, or with the cloth for a shirt. */
function examplesOf({ isGarage, isTailoring, isEvent, usesMaterials }: JobFormState['boxes']) {
  // The order decides: a garage that also uses materials gets the car examples, because this test
  // comes before the one for materials.
  if (isGarage) {
    return {
      problem: tr('e.g. brakes make a noise, oil change'),
      accessories: tr('e.g. spare wheel, jack (optional)'),
    }
  }
  // An empty problem example leaves that box without a hint, while the accessories box still says
  // that it may stay empty.
  if (isTailoring || isEvent || usesMaterials) return { problem: '', accessories: tr('Optional') }
  return {
    problem: tr('e.g. screen broken, does not charge'),
    accessories: tr('e.g. charger, back cover (optional)'),
  }
}

/** The thing that the customer leaves, and what is to be done with it. */
export function HandedIn({ state }: HandedInProps) {
  const { form, boxes, words } = state
  const examples = examplesOf(boxes)
  // The two flags are tested separately, so a job can show the repair boxes, the garage boxes,
  // both or neither.
  return (
    <>
      <Section>{tr('WHAT WAS HANDED IN')}</Section>
      <Card>
        <TextBox {...form.of('itemName')} label={words.item} example={words.itemHint} />
        <TextBox
          {...form.of('serialNo')}
          label={words.serial}
          example={tr('Optional')}
          scan={(code) => scanValue(code, { max: LONGEST_SERIAL, upper: true }) || null}
        />
        <TextBox {...form.of('problem')} label={words.problem} example={examples.problem} />
        <TextBox
          {...form.of('accessories')}
          label={words.accessories}
          example={examples.accessories}
        />
        <TextBox
          {...form.of('technician')}
          label={words.technician}
          example={tr('Who is doing the work')}
        />
        {boxes.isRepair && <Repair state={state} />}
        {boxes.isGarage && <Garage state={state} />}
      </Card>
    </>
  )
}

function Repair({ state: { form } }: HandedInProps) {
  const t = useTheme()
  // The field may have no value yet; the toggle then shows as off.
  const waiver = form.of('dataWaiver')
  return (
    <>
      <TextBox {...form.of('lockCode')} example={tr('Kept on the screen only, never printed')} />
      <TextBox
        {...form.of('warrantyDays')}
        example={tr('e.g. 30, counted from the day it is handed back')}
      />
      <ToggleLine value={waiver.value ?? false} onChange={waiver.onChange} disabled={form.busy}>
        <Text style={[styles.waiver, { color: t.textSecondary }]}>
          {tr('The customer agrees that data on the device may be lost during the repair')}
        </Text>
      </ToggleLine>
    </>
  )
}

/**
 * True when at least one value is filled in. Null, undefined, false, 0 and an empty string count
 * as empty, but the text '0' counts as filled, and so does an object or array, even an empty one.
 */
const holds = (...boxes: unknown[]): boolean => boxes.some(Boolean)

function Garage({ state: { form } }: HandedInProps) {
  const { busy } = form
  const [garage, labour, marks] = [form.of('garage'), form.of('labour'), form.of('damageMarks')]
  // The vehicle, claim and pick-up boxes all edit this one value through the same onChange. When
  // it is missing those three are left out, but the insurance fold stays, since the insurer and
  // the claim number are form fields of their own.
  const { value: extras } = garage
  const { insurerName, insuranceClaimNo } = form.values
  // The empty object keeps this from throwing when there are no extras. All four names are then
  // undefined, and the insurer or claim number alone decides whether the insurance fold starts
  // open.
  const { claimType, policy, surveyor, share } = extras ?? {}
  return (
    <>
      <TextBox {...form.of('kmReading')} example={tr('e.g. 45210')} />
      <Boxes of={form} names={['fuelLevel']} />
      {extras && <VehicleFields value={extras} onChange={garage.onChange} />}
      <View style={styles.folds}>
        <Fold
          title={tr('Insurance')}
          about={tr('Only for an insurance job')}
          startsOpen={holds(insurerName, insuranceClaimNo, claimType, policy, surveyor, share)}
        >
          <TextBox {...form.of('insurerName')} example="" />
          <TextBox {...form.of('insuranceClaimNo')} example="" />
          {extras && <ClaimFields value={extras} onChange={garage.onChange} />}
        </Fold>
        {extras && (
          <Fold
            title={tr('Pick-up and drop')}
            about={tr('Customer brings it and takes it')}
            startsOpen={holds(extras.pickupDrop, extras.pickupAddress)}
          >
            <PickupFields value={extras} onChange={garage.onChange} />
          </Fold>
        )}
        {labour.value && (
          <Fold
            title={tr('Warranty and next service')}
            about={tr('Days, km or months')}
            startsOpen={holds(...Object.values(labour.value))}
          >
            <LabourFields value={labour.value} onChange={labour.onChange} />
          </Fold>
        )}
      </View>
      <DamageMarksEditor value={marks.value ?? []} onChange={marks.onChange} disabled={busy} />
    </>
  )
}

const styles = StyleSheet.create({
  folds: { gap: 10, marginVertical: 8 },
  waiver: { flex: 1, fontFamily: fonts.medium, fontSize: 12.5 },
})
