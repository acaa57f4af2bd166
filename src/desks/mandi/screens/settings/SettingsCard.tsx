/*
 * Loads the shop's saved charges and edits them in one form that goes back with a PUT. The form is
 * built only once the load has answered, so its start values come from the saved record. Two lists
 * of names feed one helper that draws the plain text boxes, while the rules, the choices and the
 * GST part take their fields from the same form. Where useRunsIt says no, everything can still be
 * read, but neither the fields nor the save button can be used.
 */
import { View } from 'react-native'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { Choices } from '#/desks/kit/Choices'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { mandiSettings, saveMandiSettings } from '#/desks/mandi/client'
import { needsReason, reasonOk } from '#/desks/mandi/rules/chargeGst'
import { SETTINGS } from '#/desks/mandi/rules/settingsForm'
import type { MandiSettings } from '#/desks/mandi/types/settings'
import { tr } from '#/i18n/tr'
import { useRunsIt } from '#/settings/team/useMaySave'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { ChargeGstFields } from './ChargeGstFields'
import { RulesEditor } from './RulesEditor'

/** What the shop takes on every buyer's bill and every patti. */
export const SettingsCard = () => (
  <Answer load={useLoad(mandiSettings)}>{(saved) => <SettingsForm saved={saved} />}</Answer>
)

/**
 * The names stay literal, so one that SETTINGS does not know fails to compile in typed. Their
 * order here is their order on the screen.
 */
const SHARES = ['farmerCommissionBps', 'buyerCommissionBps', 'marketFeeBps'] as const
/**
 * Drawn after the choice of who pays the market fee. The PerQtl names get a start of 0 in
 * SettingsForm, for a saved record that lacks them.
 */
const AMOUNTS = [
  'farmerHamaliPerBagPaise',
  'buyerHamaliPerBagPaise',
  'weighingPerBagPaise',
  'farmerHamaliPerQtlPaise',
  'buyerHamaliPerQtlPaise',
  'weighingPerQtlPaise',
] as const

function SettingsForm({ saved }: { saved: MandiSettings }) {
  // Used twice below: the fields take no touches or clicks, and the foot is disabled too, since
  // pointerEvents does not hold back a keyboard.
  const isLocked = !useRunsIt()
  // The GST choices as they were loaded, kept apart from the form so that check can compare them
  // with what is chosen now. No saved choices count as an empty set.
  const before = saved.chargeGst ?? {}
  // The order inside start matters. The zeros come before the saved record, so a saved amount wins
  // over them, and the null reason comes after it, so an old reason is not taken for a new change.
  const form = useDeskForm({
    sends: 'PUT /mandi/settings',
    record: 'settings',
    fields: SETTINGS,
    // Each choice against the rule has a reason of its own.
    start: {
      farmerHamaliPerQtlPaise: 0,
      buyerHamaliPerQtlPaise: 0,
      weighingPerQtlPaise: 0,
      ...saved,
      chargeGstReason: null,
    },
    began: saved.updatedAt,
    doing: tr('change the charges'),
    // A save is stopped only when needsReason finds that these choices call for a reason and
    // reasonOk turns the typed one down. An empty reason is judged as an empty text. The message
    // is the label of the reason field itself.
    check: ({ chargeGst, chargeGstReason }) =>
      needsReason(before, chargeGst ?? {}) && !reasonOk(chargeGstReason ?? '')
        ? tr(SETTINGS.chargeGstReason.label)
        : null,
    send: saveMandiSettings,
  })
  // Read from the form and not from the saved record, so the choice of farmerOnBill narrows to
  // true as soon as FARMER is picked, before anything is saved.
  const isFarmers = form.values.billIssuedBy === 'FARMER'
  // Handed straight to map for both lists, so it has to set the key itself. Only the farmer's
  // commission gets a guide.
  const typed = (name: (typeof SHARES | typeof AMOUNTS)[number]) => (
    <TextBox
      key={name}
      {...form.of(name)}
      hint={tr(SETTINGS[name].ask)}
      guide={name === 'farmerCommissionBps' ? 'mandi.commission' : undefined}
    />
  )
  return (
    <>
      <Note>
        {tr(
          "Your commission, the market fee and the hamali the buyer's bill and the farmer's patti take. Every amount on them is worked out from these.",
        )}
      </Note>
      {/* Nobody types what only somebody else may save. */}
      <View style={{ pointerEvents: isLocked ? 'none' : 'auto' }}>
        <Card gap={6}>
          {SHARES.map(typed)}
          <Boxes of={form} names={['marketFeePaidBy']} />
          {AMOUNTS.map(typed)}
          <RulesEditor {...form.of('commissionRules')} />
          <Boxes of={form} names={['billIssuedBy']} />
          {/* A farmer's own bill cannot keep him private. */}
          <Choices {...form.of('farmerOnBill')} {...(isFarmers && { value: true, only: [true] })} />
          <Words tone="quiet">
            {tr(
              "Off keeps the farmer private: the lines carry the lot, bags and vehicle only. A bill issued on the farmer's behalf always names him.",
            )}
          </Words>
          <Boxes of={form} names={['marketFeePassThrough']} />
          <Words tone="quiet">
            {tr(
              'Tick only if all are true: written authority from the buyer, you hold no title, you recover only the actual amount, and the fee is shown separately. Otherwise the fee is part of the taxable value.',
            )}
          </Words>
          <ChargeGstFields form={form} saved={saved} />
        </Card>
      </View>
      <Note>
        {tr(
          'Only the owner or an admin can change these. On exempt produce the commission and hamali carry no GST (entry 54 of 12/2017-CT(Rate)); on other goods they are 18%. Weighing billed on its own is 18%.',
        )}
      </Note>
      <FormFoot
        form={form}
        saved={tr('Saved. New buyer bills and pattis use these.')}
        disabled={isLocked}
      />
    </>
  )
}
