/*
 * Collects a name, a purpose, a base role and extra permissions, and saves them as a role template
 * that still waits for approval. Each text change reports through onTyped whether something is
 * typed, and a successful save clears the texts and the picks before it calls onDone. The base
 * role and the picks depend on each other: choosing viewer narrows both what can be picked and
 * what already is. The state outlives a closed sheet only while the parent keeps this component
 * mounted and switches visible.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { whyNotDone } from '#/money/parts/whyNotDone'
import { currentTrade } from '#/trade/useTrade'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { useBooking } from '#/ui/page/useBooking'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { createRoleTemplate } from '#/settings/team/client'
import {
  MEMBERSHIP_ROLES,
  TEMPLATE_MAX_PERMISSIONS,
  TEMPLATE_PERMISSIONS,
} from '#/settings/team/rules/memberRoles'
import { roleWord } from '../memberWords'

interface NewTemplateProps {
  visible: boolean
  onTyped: (isTyped: boolean) => void
  onClose: () => void
  onDone: () => void
}

const HEADING = { marginTop: 16 }
const NOTE = { marginVertical: 10 }

/**
 * Owner is never offered as a starting point, and captain joins the list only in a restaurant. The
 * trade is read on each render, not once at load.
 */
const baseRoles = (): string[] => {
  const given = MEMBERSHIP_ROLES.filter((role) => role !== 'owner')
  return currentTrade() === 'restaurant' ? [...given, 'captain'] : given
}

/** What was typed waits here while the sheet is closed. */
export function NewTemplate({ visible, onTyped, onClose, onDone }: NewTemplateProps) {
  const [name, setName] = useState('')
  const [description, setDescription] = useState('')
  const [baseRole, setBaseRole] = useState('staff')
  const [picked, setPicked] = useState<readonly string[]>([])
  const { busy, book } = useBooking({
    form: 'new template',
    why: (error) => whyNotDone(error, tr('templates')),
    failed: tr('Could not save'),
  })
  // At the limit only the chips that are off get locked. Those that are on can still be pressed,
  // so one pick can be swapped for another.
  const isFull = picked.length >= TEMPLATE_MAX_PERMISSIONS
  // The server lets nobody who only looks change anything, whatever a template adds.
  const looksOnly = baseRole === 'viewer'
  // With viewer as the base, 'billing.cancel' is useless and its chip is disabled, while a key
  // that ends in '.read' stays open.
  const isUseless = (key: string) => looksOnly && !key.endsWith('.read')

  const toggle = (key: string) =>
    setPicked((now) => (now.includes(key) ? now.filter((one) => one !== key) : [...now, key]))

  // Sends trimmed texts. An empty purpose spreads to nothing, so the description key is then
  // absent rather than an empty string.
  async function save(): Promise<void> {
    const purpose = description.trim()
    const template = {
      name: name.trim(),
      baseRole,
      permissions: picked,
      addsToRole: true,
      ...(purpose && { description: purpose }),
    }
    // A booking that did not succeed leaves here, before the clearing, so the texts and picks are
    // still there for another try.
    if (!(await book((keyed) => createRoleTemplate(template, keyed)))) return
    // The base role is not reset: the next template starts from the one used last.
    setName('')
    setDescription('')
    setPicked([])
    onTyped(false)
    onDone()
  }

  return (
    <Sheet visible={visible} title={tr('New template')} onClose={onClose}>
      <SheetScroll>
        <Field
          label={tr('Name')}
          placeholder={tr('e.g. Senior cashier')}
          maxLength={80}
          value={name}
          onChangeText={(text) => {
            setName(text)
            // The state setter has not taken effect yet at this point, so the new text is checked
            // itself, together with the other field from this render. Picks and the base role do
            // not count as typed.
            onTyped(Boolean(text || description))
          }}
        />
        <Field
          label={tr('What it is for (optional)')}
          maxLength={240}
          value={description}
          onChangeText={(text) => {
            setDescription(text)
            onTyped(Boolean(name || text))
          }}
        />
        <Body strong style={HEADING}>
          {tr('Starts from')}
        </Body>
        <Chips>
          {baseRoles().map((role) => (
            <Chip
              key={role}
              label={roleWord(role)}
              active={role === baseRole}
              onPress={() => {
                setBaseRole(role)
                // Drops picks a viewer cannot use. Their chips become disabled even when on, so a
                // pick left behind could no longer be taken off by hand and would be saved along.
                if (role === 'viewer') setPicked(picked.filter((key) => key.endsWith('.read')))
              }}
            />
          ))}
        </Chips>
        <Body strong style={HEADING}>
          {trf('Adds ({0}/{1})', picked.length, TEMPLATE_MAX_PERMISSIONS)}
        </Body>
        <Chips>
          {TEMPLATE_PERMISSIONS.map((key) => {
            const isOn = picked.includes(key)
            return (
              <Chip
                key={key}
                label={key}
                active={isOn}
                disabled={(isFull && !isOn) || isUseless(key)}
                onPress={() => toggle(key)}
              />
            )
          })}
        </Chips>
        {looksOnly && (
          <Body style={NOTE}>
            {tr('A viewer can only look. To allow more, start from another option.')}
          </Body>
        )}
        <Btn
          label={tr('Save for the owner to approve')}
          busy={busy}
          disabled={name.trim().length < 2 || picked.length === 0}
          onPress={() => void save()}
        />
      </SheetScroll>
    </Sheet>
  )
}
