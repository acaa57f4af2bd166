/*
 * Asks for the terms of an invitation: the access level, the period and an optional note, followed
 * by the button that sends it. Nothing is stored here; each choice goes into the invite state
 * through `choose`, which merges it with the others, and `send` later reads them from there. The
 * level starts empty, so the button stays off until one is picked, whereas the period already has
 * a value.
 */
import { Pressable, StyleSheet } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { Label } from '#/ui/compact/Label'
import { useTheme } from '#/ui/theme/theme'
import { type CaLevel, inviteLevels } from '#/settings/team/rules/grants'
import type { CaLookup } from '../client'
import { periodChips } from '../grantWords'
import { Say } from './Say'
import type { InviteState } from './useInvite'

interface InviteTermsProps {
  invite: InviteState
  found: CaLookup
  /**
   * Null until the levels have been read; a line of text stands in for the choices, and without a
   * level nothing can be sent.
   */
  levels: readonly CaLevel[] | null
  online: boolean
}

/** How far somebody may go, and for how long. */
export function InviteTerms({ invite, found, levels, online }: InviteTermsProps) {
  // The chips work with text and the state with a number, so `months` is converted both ways: 3 is
  // shown as the chip '3', and picking '3' stores 3 again.
  const { chosen, choose, busy } = invite
  return (
    <>
      <Label>{tr('WHAT THEY MAY DO')}</Label>
      {levels ? (
        inviteLevels(levels).map((one) => (
          <Level
            key={one.level}
            level={one}
            isChosen={one.level === chosen.level}
            onPress={() => choose({ level: one.level })}
          />
        ))
      ) : (
        <Say>{tr('Reading the access levels…')}</Say>
      )}
      <Label>{tr('FOR HOW LONG')}</Label>
      <Chips
        label={tr('FOR HOW LONG')}
        items={periodChips()}
        value={String(chosen.months)}
        onChange={(months) => choose({ months: Number(months) })}
      />
      <Field
        label={tr('Note for your CA (optional)')}
        value={chosen.note}
        onChangeText={(note) => choose({ note })}
        maxLength={240}
        editable={!busy}
      />
      <Btn
        label={trf('Invite {0}', found.name ?? '')}
        disabled={!chosen.level || !online}
        busy={busy}
        onPress={() => void invite.send()}
        style={{ marginTop: 10 }}
      />
      {!chosen.level && <Say>{tr('Choose what they may do first.')}</Say>}
    </>
  )
}

interface LevelProps {
  level: CaLevel
  isChosen: boolean
  onPress: () => void
}

/**
 * One level as a radio button. A level without a label or description gets an empty text, which
 * keeps `tr` from being handed undefined.
 */
function Level({ level: { label = '', description = '' }, isChosen, onPress }: LevelProps) {
  const t = useTheme()
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      onPress={onPress}
      style={[
        styles.level,
        {
          borderColor: isChosen ? t.accent : t.cardBorder,
          backgroundColor: isChosen ? t.chipBg : t.surface,
        },
      ]}
    >
      <Say as="strong">{tr(label)}</Say>
      <Say>{tr(description)}</Say>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  level: { borderWidth: 1, borderRadius: 10, padding: 12, marginBottom: 8 },
})
