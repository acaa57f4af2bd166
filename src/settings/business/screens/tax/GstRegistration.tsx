/*
 * Shows and edits how a business is registered for GST and its turnover, with the facts that
 * follow from them. Control narrows in three steps: first the business must be known, then its
 * registration is loaded by id, and then the fields are drawn from what was loaded. The
 * useRegistration hook supplies the form values, the checks and the save, so the fields just pass
 * changes on through set. Questions about the starting day and about prices appear when the chosen
 * type calls for them.
 */
import { StyleSheet, Text } from 'react-native'
import { tr, trk } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/compact/Note'
import { ScreenState } from '#/ui/compact/ScreenState'
import { k } from '#/ui/compact/k'
import { useTheme } from '#/ui/theme/theme'
import { EINVOICE_EXEMPT_CLASSES } from '#/settings/business/rules/gstProfile'
import { useBusiness } from '#/settings/business/useBusiness'
import { DAY_EXAMPLE_WORDS } from '#/settings/business/rules/businessDetails'
import {
  beginsGst,
  beginsToCharge,
  GST_IN_PRICES,
} from '#/settings/business/rules/registrationForm'
import { OverrideForm } from '#/settings/business/parts/OverrideForm'
import { GstFacts } from './GstFacts'
import { type Registration, useRegistration } from './useRegistration'

/**
 * Each key is what the form holds as registrationType; the labels are translated when the chips
 * are drawn.
 */
const TYPES = [
  ['regular', trk('Regular')],
  ['composition', trk('Composition')],
  ['unregistered', trk('Not registered')],
] as const

/** How the shop is registered for GST and how large it is, with what follows from that. */
export function GstRegistration() {
  const business = useBusiness()
  // Null ends here with nothing drawn, while undefined goes on to the loading rows, so the two
  // must not be merged into one falsy check.
  if (business === null) return null
  return business ? <Loaded businessId={business.id} /> : <LoadingRows rows={2} />
}

/**
 * A component of its own, so that useRegistration runs with a real id. Hooks may not be called
 * after a condition, which rules out calling it in the parent once the business is there.
 */
function Loaded({ businessId }: { businessId: string }) {
  const t = useTheme()
  const { loaded, loading, error, reload } = useRegistration(businessId)
  return (
    <>
      <Label>{tr('GST registration')}</Label>
      <Card style={{ marginBottom: 18 }}>
        <Text style={[k.foot, { color: t.textTertiary, marginBottom: 14 }]}>
          {tr('How this business is registered and how large it is. The GST rules read both.')}
        </Text>
        <ScreenState
          loading={loading}
          error={error}
          onRetry={() => void reload?.()}
          skeletonRows={2}
        >
          {loaded && <RegistrationFields {...loaded} />}
        </ScreenState>
      </Card>
    </>
  )
}

/**
 * A wrong starting day is marked only after something is typed; until then the hint stays. When
 * the save leads to a question, asked is set and OverrideForm takes the place of the save button.
 * Without the right to edit, a line tells who may change these.
 */
function RegistrationFields(registration: Registration) {
  const { profile, form, isWrong, note, busy, asked, mayEdit, canEdit, canSave, set, save } =
    registration
  // The chips get no disabled flag here, so a tap still arrives while editing is closed and is
  // dropped at this point. The text boxes use editable for the same purpose and call set directly.
  const choose = (next: Parameters<typeof set>[0]) => {
    if (canEdit) set(next)
  }
  // Chips work with text keys, so the yes or no about prices travels as 'true' or 'false' and is
  // turned back into a boolean by comparing with 'true'.
  return (
    <>
      <FieldLabel>{tr('Registration type')}</FieldLabel>
      <Chips
        label={tr('Registration type')}
        items={TYPES.map(([key, label]) => ({ key, label: tr(label) }))}
        value={form.registrationType as (typeof TYPES)[number][0]}
        onChange={(registrationType) => choose({ registrationType })}
      />
      {beginsGst(profile, form) && (
        <>
          <Field
            label={tr('GST starts on')}
            isDay
            placeholder="2026-11-01"
            maxLength={10}
            editable={canEdit}
            value={form.gstDay}
            onChangeText={(gstDay) => set({ gstDay })}
          />
          {isWrong.gstDay && form.gstDay !== '' ? (
            <Note tone="danger">{tr(DAY_EXAMPLE_WORDS)}</Note>
          ) : (
            <Foot style={styles.hint}>
              {tr(
                'The "valid from" date on your GST certificate. Bills before this date stay bills of supply.',
              )}
            </Foot>
          )}
        </>
      )}
      {beginsToCharge(profile, form) && (
        <>
          <FieldLabel>{tr('Do your prices include GST?')}</FieldLabel>
          <Chips
            label={tr('Do your prices include GST?')}
            items={GST_IN_PRICES.map(([isIn, label]) => ({ key: String(isIn), label: tr(label) }))}
            value={String(form.isGstInPrices)}
            onChange={(key) => choose({ isGstInPrices: key === 'true' })}
          />
        </>
      )}
      <Field
        label={tr('Aggregate annual turnover (₹ crore)')}
        placeholder={tr('e.g. 0.4 for ₹40 lakh')}
        keyboardType="decimal-pad"
        editable={canEdit}
        value={form.turnover}
        onChangeText={(turnover) => set({ turnover })}
      />
      {isWrong.turnover && <WrongCrore />}
      <Field
        label={tr('Highest turnover of any year since 2017-18 (₹ crore, all GSTINs of your PAN)')}
        keyboardType="decimal-pad"
        editable={canEdit}
        value={form.highest}
        onChangeText={(highest) => set({ highest })}
      />
      {isWrong.highest ? (
        <WrongCrore />
      ) : (
        // In the box itself a phone would cut it.
        <Foot style={styles.hint}>
          {tr('e.g. 6 — over ₹5 crore in any year means e-invoicing for good')}
        </Foot>
      )}
      <FieldLabel>{tr('Exempt class (e-invoicing does not apply)')}</FieldLabel>
      <Chips
        label={tr('Exempt class (e-invoicing does not apply)')}
        items={[
          { key: '', label: tr('None') },
          ...EINVOICE_EXEMPT_CLASSES.map(([key, label]) => ({ key, label: tr(label) })),
        ]}
        value={form.exemptClass}
        onChange={(exemptClass) => choose({ exemptClass })}
      />
      {profile.gstProfile && <GstFacts gst={profile.gstProfile} />}
      {note ? <Note whole>{note}</Note> : null}
      {asked && <OverrideForm {...asked} busy={busy} />}
      {!asked && mayEdit && (
        <Btn label={tr('Save registration')} busy={busy} disabled={!canSave} onPress={save} />
      )}
      {!mayEdit && <Foot>{tr('Only the owner or an admin can change these.')}</Foot>}
    </>
  )
}

/**
 * The negative top margin pulls a hint up towards the box it explains.
 */
const styles = StyleSheet.create({ hint: { marginTop: -6, marginBottom: 14 } })

/**
 * Shared by both turnover boxes. Being a const, it exists only once the module has run to here,
 * which is early enough because the fields use it at render time.
 */
const WrongCrore = () => (
  <Note tone="danger">{tr('Type the turnover in crore, like 0.4 or 12.5.')}</Note>
)
