/*
 * Lets the assistant's level, the kinds of draft it may prepare and the review amount be changed,
 * each saved at once as a patch of its own. The controls show the limits from the props, not a
 * local copy: a change goes through save to the server, its answer goes up through onSaved, and
 * the new props come back down. Only the amount being typed is held locally, until it is saved.
 * While a save runs, all the controls are disabled, so no second patch is built from limits that
 * are about to change.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Field } from '#/ui/compact/Field'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import { errorText } from '#/ui/form/failures'
import { useBooking } from '#/ui/page/useBooking'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import { saveGuardrails } from '../client'
import {
  AGENT_PROPOSAL_KINDS,
  type AgentGuardrails,
  AUTONOMY_COPY,
  AUTONOMY_LEVELS,
  kindLabel,
} from '../rules/proposals'

interface LimitsProps {
  limits: AgentGuardrails
  online: boolean
  onSaved: (limits: AgentGuardrails) => void
}

/**
 * Resolves to true once the server has accepted the patch and its answer has been handed on, and
 * to false when offline or when the save failed.
 */
type Save = (patch: Partial<AgentGuardrails>) => Promise<boolean>

function useLimits({ online, onSaved }: LimitsProps): {
  busy: boolean
  problem: string
  save: Save
} {
  // A refusal for lack of permission gets its own wording, since the general text would not say
  // who can make the change.
  const { busy, problem, book } = useBooking({
    why: (error) =>
      is403(error)
        ? tr('Only the owner can change what the assistant may do.')
        : errorText(error, tr('That did not save.')),
  })
  async function save(patch: Partial<AgentGuardrails>): Promise<boolean> {
    // Nothing is sent while offline; the null then takes the same path as a failed save.
    const saved = online ? await book(() => saveGuardrails(patch)) : null
    // Hands up the server's full answer, not the patch, so the screen shows what was really
    // stored. This runs before save resolves, and ReviewAbove relies on that order.
    if (saved) onSaved(saved)
    return saved !== null
  }
  return { busy, problem, save }
}

/** What the owner lets the assistant do. */
export function Limits(props: LimitsProps) {
  const { autonomyLevel, allowedKinds, reviewAbovePaise } = props.limits
  const { busy, problem, save } = useLimits(props)
  // Anything but a list counts as nothing allowed, so the switches and the warning below can still
  // be drawn.
  const allowed = Array.isArray(allowedKinds) ? allowedKinds : []
  // The patch carries the whole list, not the one change. Switching on also removes the kind
  // before appending it, so it cannot appear twice: adding b to [a, b] gives [a, b] again. Kinds
  // that have no switch here are kept as they are.
  const without = (kind: string) => allowed.filter((one) => one !== kind)
  return (
    <>
      <Label>{tr('WHAT THE ASSISTANT MAY DO')}</Label>
      <Card>
        <View role="radiogroup" aria-label={tr('WHAT THE ASSISTANT MAY DO')} style={styles.levels}>
          {AUTONOMY_LEVELS.map((level) => (
            <Level
              key={level}
              label={AUTONOMY_COPY[level]}
              isChosen={level === autonomyLevel}
              disabled={busy}
              onPress={() => void save({ autonomyLevel: level })}
            />
          ))}
        </View>
        <FieldLabel>{tr('WHAT IT MAY PREPARE')}</FieldLabel>
        <View style={styles.kinds}>
          {AGENT_PROPOSAL_KINDS.map((kind, at) => (
            <SwitchRow
              key={kind}
              first={at === 0}
              label={kindLabel(kind)}
              value={allowed.includes(kind)}
              disabled={busy}
              onChange={(isOn) =>
                void save({ allowedKinds: isOn ? [...without(kind), kind] : without(kind) })
              }
            />
          ))}
        </View>
        {allowed.length === 0 && (
          <Words tone="warning">
            {tr(
              'Nothing ticked — the assistant prepares nothing at all, so this queue will stay empty.',
            )}
          </Words>
        )}
        <ReviewAbove paise={reviewAbovePaise} busy={busy} save={save} />
        {problem ? <Note tone="danger">{problem}</Note> : null}
      </Card>
      <Foot>
        {tr(
          'There is no setting anywhere that lets the assistant act without one of you approving it first.',
        )}
      </Foot>
    </>
  )
}

interface LevelProps {
  label: string
  isChosen: boolean
  disabled: boolean
  onPress: () => void
}

function Level({ label, isChosen, disabled, onPress }: LevelProps) {
  const t = useTheme()
  // The unchosen look sets no background, so the accent border and the filled background mark the
  // choice together.
  const look = isChosen
    ? { borderColor: t.accent, backgroundColor: t.chipBg }
    : { borderColor: t.cardBorder }
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={[styles.level, look]}
    >
      <Text style={[styles.levelText, { color: isChosen ? t.textPrimary : t.textSecondary }]}>
        {label}
      </Text>
    </Pressable>
  )
}

/** Whole rupees; null for what is no number. */
const paiseOf = (typed: string): number | null =>
  /^\d+$/.test(typed.trim()) ? Number(typed.trim()) * 100 : null

/**
 * Holds the amount while it is edited. typed is null until the first keystroke, and the field then
 * shows the saved amount in whole rupees, so 50050 paise reads as 501. Merely showing that rounded
 * figure cannot change the limit, because Save stays disabled until something is typed.
 */
function ReviewAbove({ paise, busy, save }: { paise: number; busy: boolean; save: Save }) {
  const [typed, setTyped] = useState<string | null>(null)
  // "500" becomes 50000, while "" and "4.5" become null. An emptied field is "" and not null, so
  // it stays empty instead of jumping back to the saved amount. Nine digits in paise still fit
  // exactly in a number.
  const wanted = typed === null ? null : paiseOf(typed)
  return (
    <>
      <View style={styles.amount}>
        <View style={styles.field}>
          <Field
            label={`${tr('BIGGER THAN THIS, ASK THE OWNER')} (₹)`}
            value={typed ?? String(Math.round(paise / 100))}
            onChangeText={setTyped}
            keyboardType="number-pad"
            maxLength={9}
            editable={!busy}
          />
        </View>
        <Btn
          style={styles.save}
          label={tr('Save')}
          disabled={busy || wanted === null || wanted === paise}
          onPress={() => {
            if (wanted === null) return
            // The typed text is dropped only after a successful save, so a failed one leaves it
            // there to try again. By then onSaved has already passed up the new amount, and the
            // field goes back to following the props.
            void save({ reviewAbovePaise: wanted }).then((isSaved) => isSaved && setTyped(null))
          }}
        />
      </View>
      <Words tone="quiet">
        {tr(
          'A draft worth more than this needs the owner to say yes, even if someone else may decide. 0 turns the extra step off.',
        )}
      </Words>
    </>
  )
}

const styles = StyleSheet.create({
  levels: { gap: 8, marginBottom: 12 },
  level: { borderWidth: 1, borderRadius: 10, padding: 12, minHeight: 48, justifyContent: 'center' },
  levelText: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18 },
  // Rows bring an edge of their own.
  kinds: { marginHorizontal: -14, marginBottom: 12 },
  amount: { flexDirection: 'row', alignItems: 'flex-end', gap: 10 },
  // As far up as the field ends.
  save: { marginBottom: 17 },
  field: { flex: 1 },
})
