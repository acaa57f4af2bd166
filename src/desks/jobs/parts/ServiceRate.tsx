/*
 * Lets the user pick the GST rate of a service, within what the rate book allows. It holds no
 * state: the draft and the legal facts come from useServiceForm, and each pick goes back through
 * its change. The facts narrow the choice step by step, from the usual slabs to the lawful rates
 * of a code, and then to one fixed rate. Where the draft differs from the schedule, a card offers
 * to take over the schedule's values.
 */
import { StyleSheet, View } from 'react-native'
import { SALE_SLABS_BPS, slabsWith } from '#/billing/gstRates'
import { LegalRateNote } from '#/billing/parts/LegalRateNote'
import { SharedRates } from '#/billing/parts/SharedRates'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import { rateMismatch } from '../rules/serviceDraft'
import type { useServiceForm } from './useServiceForm'

/**
 * Rates are in basis points, hundredths of a percent: 1800 gives 18% and 25 gives 0.25%.
 */
const percent = (bps: number): string => `${bps / 100}%`

interface ServiceRateProps {
  form: ReturnType<typeof useServiceForm>
}

/** The GST rate of a service, which often the law alone decides. */
export function ServiceRate({ form }: ServiceRateProps) {
  // legalBps is the one rate that the law sets, shared the several it allows, and lawBps is
  // non-null where exemption is ruled out, which locks the switch.
  const { draft, change, lookup, legalBps, lawBps, shared } = form
  // While the form has a question to put about the code, no mismatch is worked out, so two prompts
  // do not argue over one rate.
  const mismatch = form.choice ? null : rateMismatch(draft, lookup)
  // An exempt draft marks the 0% chip, whatever rate it still carries.
  const shown = draft.exempt ? 0 : draft.rateBps
  // Null, not an empty list, when no rates are shared: the ?? below would keep an empty list and
  // draw no chips at all.
  const lawful = shared.length > 0 ? shared.map(({ rateBps }) => rateBps) : null
  return (
    <View style={styles.block}>
      <FieldLabel>{tr('GST rate')}</FieldLabel>
      <Card flush style={styles.exempt}>
        <SwitchRow
          first
          label={tr('Exempt from GST')}
          value={draft.exempt}
          disabled={lawBps !== null}
          onChange={(exempt) => change({ exempt, ...(exempt && { rateBps: 0 }) })}
        />
      </Card>
      {lawBps !== null && (
        <Foot style={styles.law}>
          {trf(
            'SAC {0} is {1}% by law, so it cannot be exempt.',
            draft.sac,
            (lawful ?? [lawBps]).map((bps) => bps / 100).join('% / '),
          )}
        </Foot>
      )}
      <Chips
        label={tr('GST rate')}
        items={(legalBps === null ? (lawful ?? slabsWith(draft.rateBps)) : [legalBps]).map(
          (bps) => ({ key: String(bps), label: percent(bps) }),
        )}
        value={String(shown)}
        onChange={(key) => {
          // The key is the rate written as text, so it converts straight back to basis points.
          const rateBps = Number(key)
          // A rate fixed by law ignores the tap. Otherwise a rate above zero also ends the
          // exemption, as "1800" gives rateBps 1800 and exempt false, while "0" leaves the switch
          // as it was: taxed at 0% and exempt are different things.
          if (legalBps === null) change({ rateBps, ...(rateBps !== 0 && { exempt: false }) })
        }}
      />
      {lawful && (
        <>
          <Foot style={styles.which}>
            {trf('SAC {0} has more than one rate — which is this service?', draft.sac)}
          </Foot>
          <SharedRates rates={shared} />
        </>
      )}
      {form.isUnknown && !draft.exempt && (
        <Note>
          {trf(
            'SAC {0} is not in our GST rate book yet. Pick its rate once - your CA will confirm it. Rates: {1}.',
            draft.sac,
            SALE_SLABS_BPS.map(percent).join(', '),
          )}
        </Note>
      )}
      {form.hasLegalRate && (
        <LegalRateNote
          sac
          isSet={legalBps !== null}
          code={draft.sac}
          draft={draft.askCa}
          onChange={(askCa) => change({ askCa })}
        />
      )}
      {mismatch && lookup && (
        <Card style={styles.mismatch}>
          <Foot style={styles.says}>
            {trf(
              'The GST schedule says {0} for SAC {1}{2}. You have {3}% selected.',
              mismatch.exempt ? tr('exempt (0%)') : percent(mismatch.rateBps),
              lookup.matchedPrefix,
              lookup.description ? ` — ${tr(lookup.description)}` : '',
              draft.rateBps / 100,
            )}
          </Foot>
          <Btn
            kind="ghost"
            label={mismatch.exempt ? tr('Mark exempt') : trf('Use {0}%', mismatch.rateBps / 100)}
            onPress={() => change(mismatch)}
          />
        </Card>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { marginBottom: 16 },
  exempt: { marginBottom: 10 },
  law: { marginTop: 0, marginBottom: 10 },
  which: { marginTop: 0 },
  mismatch: { gap: 10 },
  says: { marginTop: 0 },
})
